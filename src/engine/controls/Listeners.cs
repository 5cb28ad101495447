namespace Zanpari.Engine;

/// <summary>The listeners of a control. One that throws is reported; the others are still called.</summary>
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
        else
        {
            _all[index] = default;
            _gaps = true;
        }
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
