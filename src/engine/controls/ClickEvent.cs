namespace Zanpari.Engine;

/// <summary>Something was clicked.</summary>
public sealed class ClickEvent : Listeners<Action>
{
    private TaskCompletionSource? _next;
    private bool _closed;

    public void Raise()
    {
        var next = _next;
        _next = null;
        Raise(0, static (listener, _) => listener());
        next?.SetResult();
    }

    /// <summary>Ends with the next click, or as cancelled when the control is destroyed first.</summary>
    public Task Next(CancellationToken token = default) =>
        _closed ? Task.FromCanceled(new CancellationToken(true)) : (_next ??= new TaskCompletionSource()).Task.WaitAsync(token);

    /// <summary>The control is gone: who waits for its next click is told so.</summary>
    public void Close()
    {
        _closed = true;
        _next?.TrySetCanceled();
    }
}
