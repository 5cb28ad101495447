/*
 * Keeps a side's balances in all_money and works out what prices come to. Checks and payments
 * given as an InGameMoneyParam first go through GetSellPrice, which turns Summon2Coin into coins.
 * The public UpdateMoney then changes the balance and publishes two events about it.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class PlayerShareSystem
{
    /// <summary>From a place in the dungeon to where the screen shows it.</summary>
    private static readonly TSVector DungeonOffset = new(100, 4, 0);

    public static float GetMoneyCount(this Player self, InGameMoneyType money_type) => self.all_money.GetValueOrDefault(money_type);

    /// <summary>
    /// Rises by a fixed step per summon: 20 at first with a step of 2 gives 30 after 5 summons.
    /// _BuyHero has to pay before it raises summon_times, or the hero would cost one step more.
    /// </summary>
    public static float GetSummonPrice(this Player self) =>
        Room.Instance.summon_cost_init + Room.Instance.summon_cost_increase * self.summon_times;

    /// <summary>What a price or a reward comes to now, in money that can be held.</summary>
    public static void GetSellPrice(this Player self, InGameMoneyParam param, out InGameMoneyType money_type, out float count) =>
        (money_type, count) = param.Type == InGameMoneyType.Summon2Coin
            ? (InGameMoneyType.Coin, self.GetSummonPrice() / 5)
            : (param.Type, param.count);

    public static bool IsMoneyEnough(this Player self, InGameMoneyType type, float count) => self.GetMoneyCount(type) >= count;

    public static bool IsMoneyEnough(this Player self, InGameMoneyParam param)
    {
        self.GetSellPrice(param, out var type, out var count);
        return self.IsMoneyEnough(type, count);
    }

    public static void UpdateMoney(
        this Player self, InGameMoneyParam param, DataSyncType sync_type, MoneyChangeReason reason, Unit? reason_unit = null)
    {
        self.GetSellPrice(param, out var type, out var count);
        self.UpdateMoney(type, sync_type, count, reason, reason_unit);
    }

    /// <summary>The one way to change money in a running battle. It never refuses: a balance that is short ends at 0.</summary>
    public static void UpdateMoney(
        this Player self, InGameMoneyType money_type, DataSyncType sync_type, float count, MoneyChangeReason reason,
        Unit? reason_unit = null)
    {
        // The balance changes before the events, so handlers read the new one. The events carry
        // the count as asked, not as taken: a cost of 5 from a balance of 3 leaves 0 but is
        // reported as 5.
        self._UpdateMoney(money_type, sync_type, count);
        EventSystem.Instance.PublishSync(new InGameMoneyChange4Mission(self, money_type, count, self.GetMoneyCount(money_type)));
        var pos = reason_unit?.pos ?? TSVector.zero;
        if (reason_unit is { in_dungeon: true }) pos += DungeonOffset;
        EventSystem.Instance.PublishSync(new InGameMoneyChange(self, money_type, sync_type, count, reason, pos));
    }

    private static void _UpdateMoney(this Player self, InGameMoneyType type, DataSyncType sync_type, float count)
    {
        // A negative count leaves the balance alone, yet UpdateMoney still publishes both events.
        if (count < 0) return;
        var balance = self.GetMoneyCount(type);
        self.all_money[type] = sync_type == DataSyncType.Reduce ? Math.Max(0, balance - count) : balance + count;
    }
}
