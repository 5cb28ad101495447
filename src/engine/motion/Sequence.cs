/*
 * Runs its parts on one clock: each keeps its start within the sequence, and Apply goes on from
 * the first unfinished one. Appended tweens leave the list in Tweens, so that nothing else steps
 * them. A new part begins where the length so far ends.
 */
namespace Zanpari.Engine;

/// <summary>Tweens, pauses and calls, one after the other.</summary>
public sealed class Sequence() : Tween(0)
{
    private readonly List<Part> _parts = [];
    private int _next;

    private readonly record struct Part(double Start, double Seconds, Tween? Tween, Action? Call);

    /// <summary>Begins, and reads its start value, only in its turn.</summary>
    public Sequence Append(Tween tween)
    {
        var (delay, seconds) = tween.JoinSequence();
        return AppendPause(delay).Append(seconds, tween, null);
    }

    public Sequence AppendPause(double seconds) => Append(seconds, null, null);

    public Sequence AppendCall(Action call) => Append(0, null, call);

    private Sequence Append(double seconds, Tween? tween, Action? call)
    {
        // A pause of 0.5 and then a tween of 1 start at 0 and 0.5, and make Seconds 1.5.
        _parts.Add(new Part(Seconds, seconds, tween, call));
        Seconds += seconds;
        return this;
    }

    internal override bool Changes(object target) => _parts.Exists(part => part.Tween?.Changes(target) == true);

    private protected override bool IsAlive => true;

    private protected override void Begin() { }

    internal override void NextTurn()
    {
        _next = 0;
        foreach (var part in _parts) part.Tween?.NextTurn();
    }

    private protected override bool Apply(double time, bool always)
    {
        while (_next < _parts.Count)
        {
            var part = _parts[_next];
            // A part whose target is gone or taken over ends the whole sequence.
            if (part.Tween?.ApplyAsPart(time - part.Start, always) == false) return false;
            if (time < part.Start + part.Seconds) return true;
            // Moves on first, so that a call which completes this sequence doesn't run twice.
            _next++;
            part.Call?.Invoke();
        }
        return true;
    }
}
