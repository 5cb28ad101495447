using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Stamina. The client never adds what has recovered: it asks the server when a point is due.</summary>
[SceneComponent(32)]
public sealed class PowerComponent : SceneComponent<PowerComponent>
{
    public long Count;

    /// <summary>When the next point began to recover, in server time; 0 while none does.</summary>
    public int Recover_Start_Time;

    /// <summary>In real time: the server's may be put right meanwhile.</summary>
    internal double _no_check_before;
}

public static class PowerComponentSystem
{
    /// <summary>A failed check shows an alert, so it isn't repeated every second.</summary>
    private const int RetrySeconds = 60;

    public static void Unpack(this PowerComponent self, MsgUserPower? msg)
    {
        if (msg == null) return;
        self.Count = msg.count;
        self.Recover_Start_Time = msg.recover_start_time;
        self._no_check_before = 0;
        EventSystem.Instance.PublishSync(new UserPowerChange(self.Count));
    }

    public static bool IsEnough(this PowerComponent self, long count) => self.Count >= count;

    public static int GetMaxPower(this PowerComponent self)
    {
        var has_card = MonthCardComponent.Instance.IfMonthCardUnlock(MonthCardType.VideoCard);
        return GlobalConfigCategory.Single.max_power + (has_card ? GlobalConfigCategory.Single.video_card_add_max_power : 0);
    }

    /// <summary>Asks the server if a point is due. The top bar calls it once a second.</summary>
    public static Task Refresh(this PowerComponent self)
    {
        var now = TimeUtil.Now();
        var is_due = self.Recover_Start_Time > 0 && now - self.Recover_Start_Time >= GlobalConfigCategory.Single.recover_one_power_time;
        if (!is_due || Time.Real < self._no_check_before) return Task.CompletedTask;
        self._no_check_before = Time.Real + RetrySeconds;
        return self.CheckPower();
    }

    public static async Task CheckPower(this PowerComponent self) => self.Unpack(await UserCommand.CheckPower());
}
