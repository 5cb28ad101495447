using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An offer that waits to be shown.</summary>
/// <param name="type">The class of its window.</param>
public readonly record struct AutoPopItem(Type type, IUIParam? param, GiftTriggerType trigger_type);

/// <summary>Holds back offers while the player is busy, and opens them one at a time at calm moments.</summary>
[SceneComponent(56)]
public sealed class AutoPopComponent : SceneComponent<AutoPopComponent>
{
    /// <summary>Counts checks and offers; the first check after the login is the one for the daily gift.</summary>
    public int check_chance;
    public int last_duration_gift_time;

    /// <summary>The oldest first.</summary>
    public readonly List<AutoPopItem> popup_list = [];
}

public static class AutoPopComponentSystem
{
    private const int DayStartHour = 5;

    public static void Load(this AutoPopComponent self) =>
        self.last_duration_gift_time = LocalData.GetUIDValue(LocalDataKey.DurationGiftLastPopTime, 0);

    public static void Enqueue(this AutoPopComponent self, AutoPopItem item)
    {
        self.check_chance++;
        self.popup_list.Add(item);
    }

    public static void Clear(this AutoPopComponent self) => self.popup_list.Clear();

    public static Task Check(this AutoPopComponent self) => self.check_chance++ == 0 ? self._CheckLogin() : self.Next();

    /// <summary>Opens the oldest offer that suits the page: any on the home page, elsewhere only those about that page.</summary>
    public static async Task Next(this AutoPopComponent self)
    {
        var at_home = UIComponent.Instance.IsOpening<UIHomePage>();
        foreach (var item in self.popup_list.ToArray())
        {
            // The new hero's own window comes first.
            if (!at_home && item.trigger_type == GiftTriggerType.MythicHero) await Wait.Seconds(0.5);
            // An overlapping check may have taken the offer during that wait.
            if (!(at_home || SuitsPage(item.trigger_type)) || !self.popup_list.Remove(item)) continue;
            await UIComponent.Instance.Open(item.type.Name, item.param);
            return;
        }
    }

    private static bool SuitsPage(GiftTriggerType trigger) => trigger switch
    {
        GiftTriggerType.MythicHero =>
            UIComponent.Instance.IsOpening<UIHeroPage>() && !UIComponent.Instance.IsOpening<UICommonSpecialRewardWindow>(),
        GiftTriggerType.MythicHeroUp => UIComponent.Instance.IsOpening<UIHeroPage>(),
        GiftTriggerType.ArtifactUp => UIComponent.Instance.IsOpening<UIArtifactPage>(),
        _ => false,
    };

    /// <summary>Once a game day, offers each timed gift that is on sale.</summary>
    private static async Task _CheckLogin(this AutoPopComponent self)
    {
        var gifts = DurationGiftComponent.Instance;
        var was_today = TimeUtil.GetTimeOfUserDay(self.last_duration_gift_time, DayStartHour) >= TimeUtil.GetTimeOfUserToday(DayStartHour);
        if (!gifts.open || was_today || SignedIn.passport.IsIOSReview()) return;
        foreach (var (id, gift) in gifts.item_info.ToArray())
        {
            if (!gifts.CanBuy(id) || !gifts.IsOpen(id)) continue;
            await UIComponent.Instance.Open<UIDurationGiftWindow>(new UIDurationGiftWindow.OpenParam(gift));
            self.last_duration_gift_time = TimeUtil.Now();
            LocalData.SetUIDValue(LocalDataKey.DurationGiftLastPopTime, self.last_duration_gift_time);
        }
    }
}

public sealed class AutoPopComponentDestroySystem : DestroySystem<AutoPopComponent>
{
    protected override void Destroy(AutoPopComponent self)
    {
        self.check_chance = 0;
        self.last_duration_gift_time = 0;
        self.Clear();
    }
}

[EventOrder(100)]
public sealed class LoginLoadData_AutoPopComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        AutoPopComponent.Instance.Load();
        return Task.CompletedTask;
    }
}

public sealed class AutoPopComponent_RoomCreating : AEvent<RoomCreating>
{
    protected override Task Run(RoomCreating args)
    {
        AutoPopComponent.Instance.Clear();
        return Task.CompletedTask;
    }
}
