using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Calls back after a number of the room's frames, so in the same frame on both clients.</summary>
public sealed class LSTimer : LSEntity
{
    internal readonly List<(int tick, Action call_back)> timers = [];

    public static LSTimer Instance { get; internal set; }
}

public static class LSTimerSystem
{
    /// <summary>The current frame counts as the first, unless the timers have had their turn in it already.</summary>
    public static void AddTimer(this LSTimer self, int tick, Action call_back) => self.timers.Add((tick, call_back));

    internal static void Update(this LSTimer self)
    {
        var timers = self.timers;
        var kept = 0;
        for (var i = 0; i < timers.Count; i++)
        {
            var (tick, call_back) = timers[i];
            if (tick > 1) timers[kept++] = (tick - 1, call_back);
            else Fire(call_back);
        }
        timers.RemoveRange(kept, timers.Count - kept);
    }

    private static void Fire(Action call_back)
    {
        try
        {
            call_back();
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }
}

public sealed class LSTimerAwakeSystem : AwakeSystem<LSTimer>
{
    protected override void Awake(LSTimer self) => LSTimer.Instance = self;
}

public sealed class LSTimerDestroySystem : DestroySystem<LSTimer>
{
    protected override void Destroy(LSTimer self) => LSTimer.Instance = null!;
}

public sealed class LSTimerLSUpdate : LSUpdateSystem<LSTimer>
{
    protected override void Update(LSTimer self) => self.Update();
}
