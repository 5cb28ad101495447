/*
 * Sells gifts in limited numbers per refresh cycle and hands out one free reward a day. Both the
 * list and a purchase go through Stock, which renews an outdated entry the moment it is read, so
 * no timer is needed.
 */
namespace Zanpari.Server;

/// <summary>The gifts that are restocked every day or week, and the day's free one.</summary>
public sealed class WeekDayGifts : Offer
{
    [Section("week_day_gifts")]
    public sealed class State
    {
        public int last_free_time;

        /// <summary>By gift. As in the client, <c>buy_count</c> is the number of purchases left.</summary>
        public Dictionary<int, MsgWeekDayGiftItem> stock = [];
    }

    public override IapProductType Type => IapProductType.ShopChaoZhi_WeekDayGift;

    [Endpoint(ServerCommon.SERVER_API_WEEKDAY_GIFT_GET_ALL)]
    public static MsgWeekDayGift GetAll(Player player) => new()
    {
        last_free_time = player.Get<State>().last_free_time,
        items = [.. WeekDayGiftConfigCategory.Instance.GetAll().Values.OrderBy(row => row.order).Select(row => Stock(player, row))],
    };

    [Endpoint(ServerCommon.SERVER_API_WEEKDAY_GIFT_FREE)]
    public static MsgWeekDayGift TakeFree(Player player)
    {
        var state = player.Get<State>();
        var clock = player.Clock;
        // Days are compared, not hours: a reward taken late in the evening can be followed by the
        // next one as soon as a new day starts.
        if (clock.DayOf(state.last_free_time) >= clock.DayOf(clock.Now)) throw Refuse.Claimed();
        state.last_free_time = clock.Now;
        player.Grant(ReasonId.WEEKDAY_GIFT_FREE, GlobalConfigCategory.Single.weekday_gift_free_reward);
        return GetAll(player);
    }

    public override string Deliver(Player player, IapProductConfig product, int gift_id)
    {
        if (WeekDayGiftConfigCategory.Instance.Get(gift_id) is not { } row || row.iap_id != product.id) throw NotOnSale();
        var stock = Stock(player, row);
        // The test uses the count before the decrement: with 1 left the purchase goes through and
        // the returned text ends in "#0".
        if (stock.buy_count-- <= 0) throw SoldOut();
        player.Grant(ReasonId.SHOP_CHAOZHI_WEEKDAY_GIFT_BUY, row.rewards);
        return $"{gift_id}#{stock.buy_count}";
    }

    /// <summary>
    /// Returns the stored entry itself, so a decrement by the caller lasts. A missing entry, or one
    /// whose refresh time has come, is replaced by a full one that holds until the current cycle
    /// ends.
    /// </summary>
    private static MsgWeekDayGiftItem Stock(Player player, WeekDayGiftConfig row)
    {
        var all = player.Get<State>().stock;
        if (all.TryGetValue(row.gift_id, out var stock) && player.Now < stock.next_refresh_time) return stock;
        return all[row.gift_id] =
            new() { gift_id = row.gift_id, buy_count = row.limit_count, next_refresh_time = player.Clock.End(row.refresh_cycle) };
    }
}
