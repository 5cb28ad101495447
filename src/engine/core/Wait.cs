namespace Zanpari.Engine;

/// <summary>Where in the frame a wait ends.</summary>
public enum WaitPhase { FixedStep, Update, Due, LateUpdate }

/// <summary>By which clock a wait counts: game time, or real time.</summary>
public enum WaitClock { Game, Real }

/// <summary>
/// Tasks that end in a later frame. Each takes a token; a cancelled wait fails with <see cref="OperationCanceledException"/>,
/// or returns that behind <see cref="OrCancelled"/>.
/// </summary>
public static class Wait
{
    private static readonly List<Waiter>[] Waiters = [[], [], [], []];
    private static readonly int[] Rounds = new int[4];

    /// <summary>Any length, 0 too, ends in the next frame at the earliest.</summary>
    public static Task Seconds(double seconds, CancellationToken token = default, WaitClock clock = WaitClock.Game) =>
        Start(new TimeWaiter(clock, seconds), WaitPhase.Due, token);

    public static Task Milliseconds(long milliseconds, CancellationToken token = default, WaitClock clock = WaitClock.Game) =>
        Seconds(milliseconds / 1000.0, token, clock);

    public static Task Frames(int count, CancellationToken token = default, WaitPhase phase = WaitPhase.Update) =>
        Start(new TurnWaiter(count), phase, token);

    public static Task NextFrame(CancellationToken token = default) => Frames(1, token);

    public static Task FixedSteps(int count, CancellationToken token = default) => Frames(count, token, WaitPhase.FixedStep);

    /// <summary>Asks once a frame, or once a step, until the condition holds. One that holds already doesn't wait.</summary>
    public static Task Until(Func<bool> condition, CancellationToken token = default, WaitPhase phase = WaitPhase.Update) =>
        !token.IsCancellationRequested && condition() ? Task.CompletedTask : Start(new ConditionWaiter(condition), phase, token);

    /// <summary>Returns whether the task was cancelled, instead of failing with it.</summary>
    public static async Task<bool> OrCancelled(this Task task)
    {
        try
        {
            await task;
            return false;
        }
        catch (OperationCanceledException)
        {
            return true;
        }
    }

    private static Task Start(TaskWaiter waiter, WaitPhase phase, CancellationToken token)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        waiter.CancelWith(token);
        Enter(waiter, phase);
        return waiter.Task;
    }

    private static void Enter(Waiter waiter, WaitPhase phase)
    {
        waiter.Born = Rounds[(int)phase];
        Waiters[(int)phase].Add(waiter);
    }

    internal static void BeginFrame()
    {
        for (var phase = WaitPhase.Update; phase <= WaitPhase.LateUpdate; phase++) Rounds[(int)phase] = Time.Frame;
    }

    internal static void Run(WaitPhase phase)
    {
        if (phase == WaitPhase.FixedStep) Rounds[0]++;
        var round = Rounds[(int)phase];
        var waiters = Waiters[(int)phase];
        var count = waiters.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var waiter = waiters[i];
            if (waiter.Born == round || !waiter.Turn()) waiters[kept++] = waiter;
        }
        // Whoever ended may have started new waits behind the ones just asked.
        for (var i = count; i < waiters.Count; i++) waiters[kept++] = waiters[i];
        waiters.RemoveRange(kept, waiters.Count - kept);
    }

    internal static void Clear()
    {
        foreach (var waiters in Waiters) waiters.Clear();
        Array.Clear(Rounds);
    }

    private abstract class Waiter
    {
        /// <summary>The round in which it began; it is first polled in a later one.</summary>
        public int Born;

        /// <summary>True when the wait is over.</summary>
        public abstract bool Turn();
    }

    private abstract class TaskWaiter : Waiter
    {
        private readonly TaskCompletionSource _source = new();
        private CancellationTokenRegistration _cancelling;

        public Task Task => _source.Task;

        public void CancelWith(CancellationToken token) =>
            _cancelling = token.UnsafeRegister(static (state, token) => ((TaskWaiter)state!)._source.TrySetCanceled(token), this);

        public override bool Turn()
        {
            if (_source.Task.IsCompleted) return true;
            try
            {
                if (!IsDue()) return false;
            }
            catch (Exception error)
            {
                _source.TrySetException(error);
            }
            _cancelling.Dispose();
            _source.TrySetResult();
            return true;
        }

        protected abstract bool IsDue();
    }

    private sealed class TimeWaiter(WaitClock clock, double seconds) : TaskWaiter
    {
        private readonly double _until = Now(clock) + seconds;

        protected override bool IsDue() => Now(clock) >= _until - 1e-6;

        private static double Now(WaitClock clock) => clock == WaitClock.Game ? Time.Now : Time.Real;
    }

    private sealed class TurnWaiter(int turns) : TaskWaiter
    {
        private int _left = turns;

        protected override bool IsDue() => --_left <= 0;
    }

    private sealed class ConditionWaiter(Func<bool> condition) : TaskWaiter
    {
        protected override bool IsDue() => condition();
    }

    /// <summary>.NET's own timers on the loop's real time: time-outs and delays of the libraries run in virtual time too.</summary>
    internal sealed class Timer : ITimer
    {
        private readonly TimerCallback _callback;
        private readonly object? _state;
        private Alarm? _alarm;

        public Timer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            _callback = callback;
            _state = state;
            Change(dueTime, period);
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            if (_alarm != null) _alarm.Off = true;
            _alarm = null;
            if (dueTime == Timeout.InfiniteTimeSpan) return true;
            _alarm = new Alarm(this, Time.Real + dueTime.TotalSeconds, period);
            Enter(_alarm, WaitPhase.Due);
            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }

        private sealed class Alarm(Timer timer, double due, TimeSpan period) : Waiter
        {
            public bool Off;
            private double _due = due;

            public override bool Turn()
            {
                if (Off) return true;
                if (Time.Real < _due - 1e-6) return false;
                Loop.Guard(timer, static timer => timer._callback(timer._state));
                if (period <= TimeSpan.Zero) return true;
                _due += period.TotalSeconds;
                return false;
            }
        }
    }
}
