namespace Zanpari.Framework;

[FoundBy(typeof(InvokeAttribute))]
public interface IInvoke
{
    Type Type { get; }
}

/// <summary>
/// Handles <see cref="EventSystem.Invoke{A}(long, A)"/> for one argument record, under the keys of its <see cref="InvokeAttribute"/>s.
/// </summary>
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
