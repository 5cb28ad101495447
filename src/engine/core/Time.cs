namespace Zanpari.Engine;

/// <summary>The clocks of the running frame, in seconds.</summary>
public static class Time
{
    public const float FixedStep = 1f / 30;

    /// <summary>How fast game time runs: 2 is twice as fast, at 0 steps, scaled waits and tweens pause.</summary>
    public static float Scale { get; set; } = 1;

    public static int Frame { get; internal set; }

    /// <summary>Game time since the start.</summary>
    public static double Now { get; internal set; }

    /// <summary>Game time since the last frame.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Real time since the last frame; never 0, so a speed can be divided by it.</summary>
    public static float RealDelta { get; internal set; } = 1f / 60;

    /// <summary>Real time since the start.</summary>
    public static double Real { get; internal set; }

    /// <summary>How long there has been something to see: what a long frame makes is only seen after it.</summary>
    internal static double Looked { get; set; }

    /// <summary>The same time for .NET's own waits and for everything that asks for the date.</summary>
    public static TimeProvider Provider { get; } = new LoopTime();

    /// <summary>What the date is taken from: the device's clock, or in tests a fixed start plus the time played.</summary>
    public static Func<DateTimeOffset> Date { get; set; } = () => DateTimeOffset.UtcNow;

    internal static void Reset()
    {
        Scale = 1;
        Frame = 0;
        Now = Real = Looked = 0;
        Delta = 0;
    }

    private sealed class LoopTime : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => (long)(Real * TimeSpan.TicksPerSecond);
        public override DateTimeOffset GetUtcNow() => Date();
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            new Wait.Timer(callback, state, dueTime, period);
    }
}
