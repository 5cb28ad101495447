namespace Zanpari.Engine;

/// <summary>Who listens to a control. One that fails is reported; the others still hear.</summary>
public abstract class Listeners<T> where T : Delegate
{
    private readonly List<(T? Listener, bool Authored)> _all = [];
    private int _raising;
    private bool _gaps;

    public void Add(T listener) => _all.Add((listener, false));

    /// <summary>For a component of the same asset, when it is created: hears as long as the control lives, whatever code removes.</summary>
    public void AddAuthored(T listener) => _all.Add((listener, true));

    public void Remove(T listener)
    {
        for (var i = 0; i < _all.Count; i++)
        {
            if (_all[i] is not { Authored: false, Listener: { } found } || found != listener) continue;
            Drop(i);
            return;
        }
    }

    /// <summary>Removes what code has added.</summary>
    public void RemoveAll()
    {
        for (var i = _all.Count - 1; i >= 0; i--)
            if (!_all[i].Authored)
                Drop(i);
    }

    // While the event is raised the places of the others must not move.
    private void Drop(int index)
    {
        if (_raising == 0) _all.RemoveAt(index);
        else (_all[index], _gaps) = (default, true);
    }

    private protected void Raise<TArgument>(TArgument argument, Action<T, TArgument> call)
    {
        _raising++;
        for (int i = 0, count = _all.Count; i < count; i++)
        {
            if (_all[i].Listener is { } listener)
                Loop.Guard((call, listener, argument), static turn => turn.call(turn.listener, turn.argument));
        }
        if (--_raising > 0 || !_gaps) return;
        _all.RemoveAll(static entry => entry.Listener == null);
        _gaps = false;
    }
}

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

/// <summary>A value has changed.</summary>
public class ValueEvent<T> : Listeners<Action<T>>
{
    private const int MostTurns = 8;

    private T? _told, _latest;
    private bool _telling;

    public void Raise(T value) => Raise(value, static (listener, value) => listener(value));

    /// <summary>Raises the event if the value isn't the one that was told last. What a listener makes of it is told after it has returned.</summary>
    public void Tell(T value)
    {
        _latest = value;
        if (_telling) return;
        _telling = true;
        for (var turn = 0; turn < MostTurns && !EqualityComparer<T>.Default.Equals(_told, _latest); turn++)
        {
            _told = _latest;
            Raise(_told!);
        }
        _telling = false;
    }

    /// <summary>The value has changed, and nobody needs to know.</summary>
    public void Assume(T value) => _told = _latest = value;
}
