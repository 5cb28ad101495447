namespace Zanpari.Framework;

public interface IEvent
{
    Type GetEventType();
}

/// <summary>The base of every event handler. One object serves every publish, so a handler keeps no state.</summary>
[Event]
public abstract class AEvent<A> : IEvent where A : struct
{
    public Type GetEventType() => typeof(A);

    /// <summary>Runs the handler. Its failure ends in the log, not at the publisher.</summary>
    public async Task Handle(A a)
    {
        try
        {
            await Run(a);
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }

    protected abstract Task Run(A args);
}

public interface IInvoke
{
    Type Type { get; }
}

/// <summary>Answers <see cref="EventSystem.Invoke{A}(long, A)"/> for one argument record, under the keys of its <see cref="InvokeAttribute"/>s.</summary>
public abstract class AInvokeHandler<A> : IInvoke
{
    public Type Type => typeof(A);
    public abstract void Handle(A args);
}

public abstract class AInvokeHandler<A, T> : IInvoke
{
    public Type Type => typeof(A);
    public abstract T Handle(A args);
}
