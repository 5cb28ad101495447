using Zanpari.Engine;

namespace Zanpari.Framework;

public enum TimerClass
{
    None = 0,
    OnceTimer = 1,
    RepeatedTimer = 2,
}

/// <summary>One timer. Its child key is the timer's id.</summary>
public sealed class TimerAction : Entity
{
    internal TimerClass timer_class;
    internal Action? call_back;

    /// <summary>When a once timer is due; the interval of a repeated one.</summary>
    internal long time;
}

/// <summary>Fires timers, once a frame, in the order in which they are due.</summary>
public sealed class TimerComponent : Entity
{
    internal bool _use_server_time;

    /// <summary>The ids of the waiting timers by due time. Timers of one time keep the order of their coming.</summary>
    internal readonly PriorityQueue<long, (long time, long order)> _time_id = new();

    /// <summary>What is due in the current pass.</summary>
    internal readonly Queue<long> _timeout_timer_ids = [];

    internal long _order;

    public static TimerComponent Instance { get; set; } = null!;

    /// <summary>The steady clock, so that a change of the device's date moves no timer, or the server's.</summary>
    public long now => _use_server_time ? TimeInfo.Instance.server_now : TimeInfo.Instance.steady_now;

    public override void Dispose()
    {
        base.Dispose();
        Instance = null!;
    }
}

public static class TimerComponentSystem
{
    /// <summary>Fires once, after twice the given milliseconds.</summary>
    public static long NewOnceTimer(this TimerComponent self, long till_time, Action? action)
    {
        var due = self.now + 2 * till_time;
        if (due < self.now) Log.Error("new once time too small: {0}", due);
        return self._AddTimer(due, self.AddChild<TimerAction, TimerClass, long, Action?>(TimerClass.OnceTimer, due, action, true));
    }

    /// <summary>Fires again and again, the given milliseconds after each firing.</summary>
    public static long NewRepeatedTimer(this TimerComponent self, long till_time, Action? action)
    {
        var timer = self.AddChild<TimerAction, TimerClass, long, Action?>(TimerClass.RepeatedTimer, till_time, action, true);
        return self._AddTimer(self.now + till_time, timer);
    }

    /// <summary>Fires in every frame.</summary>
    public static long NewFrameTimer(this TimerComponent self, Action? action) => self.NewRepeatedTimer(1, action);

    public static bool Remove(this TimerComponent self, long id)
    {
        if (self.GetChild<TimerAction>(id) is not { } timer) return false;
        timer.Dispose();
        return true;
    }

    public static bool Remove(this TimerComponent self, ref long id)
    {
        var removed = self.Remove(id);
        id = 0;
        return removed;
    }

    /// <summary>Returns whether the wait was cancelled.</summary>
    public static Task<bool> Wait1Frame(this TimerComponent self, WaitPhase loop_timing, CancellationToken token = default) =>
        self.WaitFrame(1, loop_timing, token);

    public static Task<bool> WaitFrame(
        this TimerComponent self, int frame, WaitPhase loop_timing, CancellationToken token = default) =>
        Wait.Frames(frame, token, loop_timing).OrCancelled();

    internal static void Update(this TimerComponent self)
    {
        if (self._time_id.Count > 0)
        {
            var now = self.now;
            while (self._time_id.TryPeek(out var id, out var due) && due.time <= now)
            {
                self._time_id.Dequeue();
                self._timeout_timer_ids.Enqueue(id);
            }
        }

        // A callback that fails ends the pass; the timers behind it run in the next.
        while (self._timeout_timer_ids.TryDequeue(out var id))
        {
            if (self.GetChild<TimerAction>(id) is { } timer) self._Run(timer);
        }
    }

    private static void _Run(this TimerComponent self, TimerAction timer)
    {
        var call_back = timer.call_back;
        if (timer.timer_class == TimerClass.RepeatedTimer) self._AddTimer(self.now + timer.time, timer);
        else timer.Dispose();
        call_back?.Invoke();
    }

    private static long _AddTimer(this TimerComponent self, long till_time, TimerAction timer)
    {
        self._time_id.Enqueue(timer.ChildKeyId, (till_time, self._order++));
        return timer.ChildKeyId;
    }
}

public sealed class TimerComponentAwakeSystem : AwakeSystem<TimerComponent, bool>
{
    protected override void Awake(TimerComponent self, bool use_server_time)
    {
        TimerComponent.Instance = self;
        self._use_server_time = use_server_time;
    }
}

public sealed class TimerComponentUpdateSystem : UpdateSystem<TimerComponent>
{
    protected override void Update(TimerComponent self) => self.Update();
}

public sealed class TimerActionAwakeSystem : AwakeSystem<TimerAction, TimerClass, long, Action?>
{
    protected override void Awake(TimerAction self, TimerClass timer_class, long time, Action? call_back)
    {
        self.timer_class = timer_class;
        self.time = time;
        self.call_back = call_back;
    }
}

public sealed class TimerActionDestorySystem : DestroySystem<TimerAction>
{
    protected override void Destroy(TimerAction self)
    {
        self.call_back = null;
        self.timer_class = TimerClass.None;
        self.time = 0;
    }
}
