namespace Zanpari.Tests;

/// <summary>Time that passes only when a test says so. It begins on a Wednesday at noon, in a zone that isn't UTC.</summary>
public sealed class TestClock : TimeProvider
{
    private static readonly TimeZoneInfo Zone = TimeZoneInfo.CreateCustomTimeZone("Test", TimeSpan.FromHours(8), null, null);

    private readonly List<Timer> _timers = [];
    private DateTimeOffset _start = new DateTimeOffset(2027, 1, 13, 12, 0, 0, Zone.BaseUtcOffset).ToUniversalTime();
    private long _ticks;
    private TimeZoneInfo _zone = Zone;

    public override TimeZoneInfo LocalTimeZone => _zone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => _ticks;
    public override DateTimeOffset GetUtcNow() => _start.AddTicks(_ticks);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>Moves the date alone: no timer fires, and no link falls silent.</summary>
    public void Skip(TimeSpan time) => _start += time;

    /// <summary>The machine is set to another zone. Real programs learn of it at their next start.</summary>
    public void SetZone(int hours_ahead) =>
        _zone = TimeZoneInfo.CreateCustomTimeZone("Other", TimeSpan.FromHours(hours_ahead), null, null);

    /// <summary>Lets time pass; each timer fires at its own moment.</summary>
    public void Play(TimeSpan time)
    {
        var end = _ticks + time.Ticks;
        while (_timers.MinBy(timer => timer.Due) is { } next && next.Due <= end)
        {
            _ticks = next.Due;
            next.Fire();
        }
        _ticks = end;
    }

    private sealed class Timer(TestClock clock, Action work) : ITimer
    {
        private TimeSpan _period;

        public long Due { get; private set; }

        public void Fire()
        {
            Change(_period > TimeSpan.Zero ? _period : Timeout.InfiniteTimeSpan, _period);
            work();
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            Dispose();
            Due = clock._ticks + dueTime.Ticks;
            _period = period;
            if (dueTime != Timeout.InfiniteTimeSpan) clock._timers.Add(this);
            return true;
        }

        public void Dispose() => clock._timers.Remove(this);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
