namespace Zanpari.Engine;

/// <summary>A value has changed.</summary>
public class ValueEvent<T> : Listeners<Action<T>>
{
    private const int MostTurns = 8;

    private T? _told, _latest;
    private bool _telling;

    public void Raise(T value) => Raise(value, static (listener, value) => listener(value));

    /// <summary>
    /// Raises the event if the value isn't the one that was told last. What a listener makes of it is told after it has returned.
    /// </summary>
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
