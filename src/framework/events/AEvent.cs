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
        catch (OperationCanceledException)
        {
            // What it has waited for has gone, such as a window that was closed while it opened.
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }

    protected abstract Task Run(A args);
}
