using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The value gifts: those that the server offers for a few hours, and those that are restocked every day or week.</summary>
[SceneComponent(46)]
public sealed class ShopChaoZhiComponent : SceneComponent<ShopChaoZhiComponent>, IAccountData
{
    public bool initialize_time_gift;

    /// <summary>On offer now, by gift.</summary>
    public readonly Dictionary<int, MsgShopChaoZhiGiftItem> time_gift_items = [];

    /// <summary>How often each time gift was bought.</summary>
    public readonly Dictionary<int, int> gift_info_map = [];

    /// <summary>The time gifts that the player hasn't seen yet.</summary>
    public readonly HashSet<int> new_time_gift = [];

    public bool initizlize_weekday_gift;
    public int last_free_time;

    /// <summary>By gift. Their <c>buy_count</c> is the number of purchases left.</summary>
    public readonly Dictionary<int, MsgWeekDayGiftItem> weekday_gift_items = [];

    internal UpdateOnTime<int> expiry, restock;

    public void Forget()
    {
        initialize_time_gift = false;
        initizlize_weekday_gift = false;
        last_free_time = 0;
        time_gift_items.Clear();
        gift_info_map.Clear();
        new_time_gift.Clear();
        weekday_gift_items.Clear();
        RedDotManager.Set("NewTimeGift", false);
        RedDotManager.Set("WeekDayFreeGift", false);
    }
}

public static class ShopChaoZhiGiftComponentSystem
{
    public static void UnpackTimeGift(this ShopChaoZhiComponent self, MsgShopChaoZhi msg)
    {
        self.initialize_time_gift = true;
        self.time_gift_items.Clear();
        msg.items.ForEach(self.Offer);
        IdCounts.Read(msg.gift_info, self.gift_info_map, allow_more: true);
    }

    /// <summary>Adds the gifts of a push to those on offer.</summary>
    public static void UnpackTimeGiftByDispatch(this ShopChaoZhiComponent self, MsgShopChaoZhiGiftItemList msg)
    {
        msg.pop_list.ForEach(self.Offer);
        msg.other_list.ForEach(self.Offer);
    }

    public static void BoughtTimeGift(this ShopChaoZhiComponent self, int gift_id)
    {
        self.Withdraw(gift_id);
        self.gift_info_map[gift_id] = self.gift_info_map.GetValueOrDefault(gift_id) + 1;
    }

    public static void UnpackWeekDayGift(this ShopChaoZhiComponent self, MsgWeekDayGift msg)
    {
        self.initizlize_weekday_gift = true;
        self.weekday_gift_items.Clear();
        foreach (var item in msg.items)
        {
            self.weekday_gift_items[item.gift_id] = item;
            // A day's first second still counts as the day before, also for the free gift's red dot.
            if (item.next_refresh_time is > 0 and < int.MaxValue) self.restock.Regist(item.gift_id, item.next_refresh_time + 1);
        }
        self.SetLastFreeTime(msg.last_free_time);
    }

    public static MsgWeekDayGiftItem? GetWeekDayGiftItem(this ShopChaoZhiComponent self, int gift_id) =>
        self.weekday_gift_items.GetValueOrDefault(gift_id);

    /// <summary>Today's free gift has been taken.</summary>
    public static bool IsTodayWeekDayFreeReward(this ShopChaoZhiComponent self) =>
        TimeUtil.GetTimeOfUserDay(self.last_free_time, DayWatch.UserDayHour) >= TimeUtil.GetTimeOfUserToday(DayWatch.UserDayHour);

    internal static void SetLastFreeTime(this ShopChaoZhiComponent self, int time)
    {
        self.last_free_time = time;
        RedDotManager.Set("WeekDayFreeGift", !self.IsTodayWeekDayFreeReward());
    }

    /// <summary>The server has restocked a week-day gift since the list was fetched.</summary>
    internal static bool IsWeekDayGiftStale(this ShopChaoZhiComponent self) =>
        self.weekday_gift_items.Values.Any(item => item.next_refresh_time > 0 && item.next_refresh_time <= TimeUtil.Now());

    internal static Task DropExpired(this ShopChaoZhiComponent self)
    {
        var expired = self.time_gift_items.Values.Where(item => item.disppear_time <= TimeUtil.Now()).ToList();
        foreach (var item in expired) self.Withdraw(item.gift_id);
        return expired.Count > 0 ? EventSystem.Instance.Publish(new ShopChaoZhiGiftsChange()) : Task.CompletedTask;
    }

    internal static async Task Restock(this ShopChaoZhiComponent self)
    {
        if (self.IsWeekDayGiftStale() && await ShopChaoZhiCommand.CheckWeekDayGiftInitialize() == ResultCode.Success)
            await EventSystem.Instance.Publish(new ShopChaoZhiGiftsChange());
    }

    private static void Offer(this ShopChaoZhiComponent self, MsgShopChaoZhiGiftItem item)
    {
        self.time_gift_items[item.gift_id] = item;
        self.expiry.Regist(item.gift_id, Math.Max(item.disppear_time, TimeUtil.Now()));
    }

    private static void Withdraw(this ShopChaoZhiComponent self, int gift_id)
    {
        self.time_gift_items.Remove(gift_id);
        // The tab goes with its last gift, and nobody could switch the dot off.
        if (self.new_time_gift.Remove(gift_id) && self.new_time_gift.Count == 0) RedDotManager.Set("NewTimeGift", false);
    }
}

public sealed class ShopChaoZhiComponentAwakeSystem : AwakeSystem<ShopChaoZhiComponent>
{
    protected override void Awake(ShopChaoZhiComponent self)
    {
        self.expiry = new(_ => self.DropExpired());
        self.restock = new(_ => self.Restock());
    }
}

public sealed class ShopChaoZhiComponentDestroySystem : DestroySystem<ShopChaoZhiComponent>
{
    protected override void Destroy(ShopChaoZhiComponent self)
    {
        self.expiry.Destroy();
        self.restock.Destroy();
    }
}

[EventOrder(130)]
public sealed class LoginLoadData_ShopChaoZhiComponent()
    : AccountLoad(AtLogin.Start, ServerCommon.SERVER_API_WEEKDAY_GIFT_GET_ALL, ServerCommon.SERVER_API_SHOP_CHAOZHI_GET_ALL)
{
    public override async Task Load()
    {
        await ShopChaoZhiCommand.WeekDayGiftGetAll();
        // The others aren't fetched before a screen shows them.
        if (ShopChaoZhiComponent.Instance.initialize_time_gift) await ShopChaoZhiCommand.TimeGiftGetAll();
    }

    protected override Task LoadAtLogin() => ShopChaoZhiCommand.CheckWeekDayGiftInitialize();
}
