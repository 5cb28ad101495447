namespace Zanpari.Engine;

/// <summary>
/// A change over time. It begins by itself in the next tween phase, where it reads its start value, and ends quietly when
/// its target is destroyed, its token is cancelled or somebody else sets the property.
/// </summary>
public abstract class Tween
{
    private double _start, _delay;
    private int _turns = 1, _turn;
    private bool _paused;
    private CancellationToken _token;
    private Action? _completed;
    private TaskCompletionSource? _task;

    private protected Tween(double seconds)
    {
        Seconds = Math.Max(0, seconds);
        _start = Now;
        Tweens.Add(this);
    }

    public bool Running { get; private set; } = true;
    internal bool Begun { get; private set; }

    /// <summary>Length of one loop.</summary>
    private protected double Seconds { get; set; }

    /// <summary>Each loop goes on from where the one before stopped.</summary>
    private protected bool Incremental { get; private set; }

    private protected Ease Pace { get; private set; }
    private bool InRealTime { get; set; }
    private double Now => InRealTime ? Time.Real : Time.Now;

    public Tween Eased(Ease ease)
    {
        Pace = ease;
        return this;
    }

    /// <summary>Waits before it begins.</summary>
    public Tween After(double seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Plays it again and again: from the start value, or onwards. Without a count it has no end.</summary>
    public Tween Loop(int turns = int.MaxValue, bool onwards = false)
    {
        _turns = turns < 0 ? int.MaxValue : Math.Max(1, turns);
        Incremental = onwards;
        return this;
    }

    /// <summary>Takes no notice of the game's speed.</summary>
    public Tween RealTime()
    {
        InRealTime = true;
        _start = Now;
        return this;
    }

    /// <summary>Ends with this token, where the value then is; who awaits it is told so.</summary>
    public Tween With(CancellationToken token)
    {
        _token = token;
        return this;
    }

    /// <summary>Runs when it has come to its end, not when it was stopped on the way.</summary>
    public Tween Then(Action completed)
    {
        _completed += completed;
        return this;
    }

    /// <summary>Keeps it from beginning until <see cref="Play"/>, or until its turn in a sequence.</summary>
    public Tween Pause()
    {
        _paused = true;
        return this;
    }

    public Tween Play()
    {
        if (_paused) _start = Now;
        _paused = false;
        return this;
    }

    /// <summary>Ends it at once: where it is, or with its end value and callbacks. One without an end just stops.</summary>
    public void Kill(bool complete = false)
    {
        if (!Running) return;
        if (!complete || _turns == int.MaxValue)
        {
            End(false);
            return;
        }
        BeginOnce();
        for (; _turn < _turns - 1 && Incremental; _turn++) NextTurn();
        Apply(Seconds, always: true);
        End(true);
    }

    /// <summary>Ends when the tween does, whatever ended it; fails as cancelled with the tween's token.</summary>
    public Task Task
    {
        get
        {
            _task ??= new TaskCompletionSource();
            if (!Running) Settle();
            return _task.Task;
        }
    }

    /// <summary>The node or component that it changes, or something below or on it.</summary>
    internal abstract bool Changes(object target);

    private protected abstract bool IsAlive { get; }

    /// <summary>Reads the start value.</summary>
    private protected abstract void Begin();

    /// <summary>
    /// Shows the state at a time of the running loop; false when somebody else has taken over, unless it is to hold always.
    /// </summary>
    private protected abstract bool Apply(double time, bool always = false);

    internal abstract void NextTurn();

    /// <summary>Plays as a part of a sequence, which does the timing.</summary>
    internal bool ApplyAsPart(double time, bool always)
    {
        BeginOnce();
        if (!IsAlive || !Apply(Math.Min(time, Seconds), always)) return false;
        if (time >= Seconds) _completed?.Invoke();
        return true;
    }

    private void BeginOnce()
    {
        if (Begun) return;
        Begun = true;
        Begin();
    }

    internal void Step()
    {
        if (_token.IsCancellationRequested || !IsAlive)
        {
            End(false);
            return;
        }
        if (_paused) return;
        var time = Now - _start - _delay + 1e-6;
        if (time < 0) return;
        BeginOnce();

        var turn = Seconds <= 0 ? _turns - 1 : (int)Math.Min(time / Seconds, _turns);
        for (; _turn < Math.Min(turn, _turns - 1) && Running; _turn++)
        {
            // Of loops that a long frame has skipped only the last is seen.
            if (_turn == turn - 1 && !Apply(Seconds)) End(false);
            NextTurn();
        }
        if (!Running) return;
        var done = turn >= _turns || Seconds <= 0;
        if (!Apply(done ? Seconds : time - turn * Seconds)) End(false);
        else if (done) End(true);
    }

    /// <summary>Leaves the timing to a sequence, and says what it is.</summary>
    internal (double Delay, double Seconds) JoinSequence()
    {
        Running = false;
        Tweens.Remove(this);
        return (_delay, Seconds);
    }

    internal void End(bool completed)
    {
        if (!Running) return;
        Running = false;
        Tweens.Remove(this);
        if (completed) _completed?.Invoke();
        Settle();
    }

    private void Settle()
    {
        if (_token.IsCancellationRequested) _task?.TrySetCanceled(_token);
        else _task?.TrySetResult();
    }
}
