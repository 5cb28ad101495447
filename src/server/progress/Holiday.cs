/*
 * Runs a monthly activity and keeps what a player has taken from it in HolidayState. CatchUp
 * brings that state up to the current day and month, OnNewDay raises the login count, and the
 * endpoints report or change the rest. Calls that carry a global_id and touch the state pass
 * through Running, which refuses an id other than the current month's. The rows come from
 * HolidayRows through Config, so a claim or purchase is checked against what the client is shown.
 * Gold gifts and paid products meet in HasLeft and HandOver.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("holiday")]
public sealed class HolidayState
{
    /// <summary>
    /// activity_id starts at 0, below a year-and-month id such as 202701, so the first CatchUp
    /// opens an activity for a new player.
    /// </summary>
    public int activity_id, login_count;

    /// <summary>The login days up to this one have been claimed.</summary>
    public int claimed_day;

    /// <summary>Purchases by gift, and by entry of the shop.</summary>
    public Dictionary<int, int> gifts = [], gifts_today = [], shop = [];

    /// <summary>The start of the day that <see cref="gifts_today"/> belongs to.</summary>
    public int gift_day;
}

/// <summary>The holiday: a new activity each month, with login days, gifts and a shop that takes candy.</summary>
public sealed class Holiday : Area
{
    /// <summary>
    /// HolidayRows takes the opening, the end and the id from this period. The id holds only year
    /// and month, so with a shorter period two activities could share one id and the second would
    /// reset nothing.
    /// </summary>
    public const RefreshTime Period = RefreshTime.MonthlyRefresh;

    public override void CatchUp(Player player)
    {
        var state = player.Get<HolidayState>();
        // Daily counts have their own reset, ahead of the early return below, because the day
        // changes many times within one activity.
        if (player.Clock.Today > state.gift_day)
        {
            state.gift_day = player.Clock.Today;
            state.gifts_today = [];
        }

        var id = HolidayRows.ActivityId(player.Clock);
        // Ids grow with time, so a clock that steps back into an earlier month resets nothing.
        if (id <= state.activity_id) return;
        state.activity_id = id;
        state.login_count = 0;
        state.claimed_day = 0;
        state.gifts = [];
        state.shop = [];
        var leftover = player.Count(HolidayRows.Candy(0));
        if (leftover == 0) return;
        // Candy doesn't carry over into the next activity: the whole balance is taken, and its
        // count times the configured rate arrives as coins by mail.
        player.Pay(HolidayRows.Candy(leftover));
        var coins = leftover * GlobalConfigCategory.Single.activity_holiday_summon_shop_goods_convert_coin;
        Mailbox.Send(
            player, "#ACTIVITY_HOLIDAY_EXCHANGE_COIN_TITLE", "#ACTIVITY_HOLIDAY_EXCHANGE_COIN_CONTENT",
            [new ThingMoneyParam(MoneyType.Coin, coins)], leftover);
    }

    /// <summary>
    /// On the opening day this has to follow CatchUp, whose reset would otherwise wipe out the day
    /// just counted.
    /// </summary>
    public override void OnNewDay(Player player) => player.Get<HolidayState>().login_count++;

    [Endpoint(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG)]
    public static MsgConfigActivityHolidayResult Config(Player player) => HolidayRows.At(player.Clock);

    [Endpoint(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO)]
    public static MsgActivityHolidayInfoResult Info(Player player, int global_id)
    {
        var state = Running(player, global_id);
        // Claims leave no gaps, so claimed_day alone yields the list: 3 is written as "1|2|3", and
        // 0 as an empty string.
        return new MsgActivityHolidayInfoResult
        {
            login_count = state.login_count,
            login_reward_get = string.Join('|', Enumerable.Range(1, state.claimed_day)),
            gift_buy = NumberText.WriteCounts(state.gifts),
            every_day_gift_buy = NumberText.WriteCounts(state.gifts_today),
            next_refresh_day_gift_timestamp = player.Clock.Tomorrow,
            summon_shop_info = NumberText.WriteCounts(state.shop),
        };
    }

    /// <summary>Pays all unclaimed days up to this one, since the client marks them all.</summary>
    [Endpoint(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_LOGIN_REWARD)]
    public static bool ClaimLogin(Player player, int global_id, int day)
    {
        var state = Running(player, global_id);
        var days = Config(player).arr_config_login;
        if (!days.Exists(row => row.login_day == day)) throw Refuse.Invalid();
        if (day > state.login_count) throw new ResultCodeException(ResultCode.ACTIVITY_HOLIDAY_LOGIN_NOT_ENOUGH, "server/not_due");
        if (day <= state.claimed_day) throw Refuse.Claimed();
        // With claimed_day 2 and day 4, the rows of days 3 and 4 are due. The query is lazy and
        // reads claimed_day when it is enumerated, so claimed_day must not move before the grant.
        var due = days.Where(row => row.login_day > state.claimed_day && row.login_day <= day);
        player.Grant(ReasonId.ACTIVITY_HOLIDAY_LOGIN, due.SelectMany(row => ThingParamUtil.ParseFromListString(row.reward)));
        state.claimed_day = day;
        return true;
    }

    /// <summary>For the gifts that are free or cost gold.</summary>
    [Endpoint(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_BUY_FREE_GIFT)]
    public static MsgBuyFreeDayGiftResult BuyGift(Player player, int global_id, int gift_id)
    {
        Running(player, global_id);
        // A gift tied to a product is refused here as invalid; otherwise it could be had for its
        // gold price, which is 0.
        var gift = Config(player).arr_config_gift.Find(row => row.gift_id == gift_id && row.charge_cfg_id == 0) ?? throw Refuse.Invalid();
        if (!HasLeft(player, gift))
            throw new ResultCodeException(
                IsDaily(gift) ? ResultCode.ACTIVITY_HOLIDAY_DAY_GIFT_NOT_ENOUGH : ResultCode.ACTIVITY_HOLIDAY_GIFT_NOT_ENOUGH, "剩余次数不足");
        player.Pay(new ThingMoneyParam(MoneyType.Gold, gift.price));
        HandOver(player, gift);
        var info = Info(player, global_id);
        return new MsgBuyFreeDayGiftResult { gift_buy = info.gift_buy, every_day_gift_buy = info.every_day_gift_buy };
    }

    /// <summary>For the gifts that cost money.</summary>
    public sealed class Delivery : Offer
    {
        public override IapProductType Type => IapProductType.ActivityHoliday;

        public override string Deliver(Player player, IapProductConfig product, int gift_id)
        {
            // The product alone picks the gift; gift_id is not consulted. No payment is taken
            // here, only the limit is checked.
            var gift = Config(player).arr_config_gift.Find(row => row.charge_cfg_id == product.id) ?? throw NotOnSale();
            if (!HasLeft(player, gift)) throw SoldOut();
            HandOver(player, gift);
            return "";
        }
    }

    [Endpoint(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_SUMMON_SHOP_BUY_ITEM)]
    public static bool BuyInShop(Player player, int global_id, int cfg_id, [Range(1, int.MaxValue)] int count)
    {
        var bought = Running(player, global_id).shop;
        var entries = Config(player).arr_config_summon_shop;
        var entry = entries.Find(row => row.cfg_id == cfg_id) ?? throw Refuse.Invalid();
        // The highest layer in which anything has been bought, whatever the amount. The appended 0
        // stands for no purchases and keeps Max from throwing on an empty sequence.
        var reached = entries.Where(row => bought.ContainsKey(row.cfg_id)).Select(row => row.layer).Append(0).Max();
        // Locked while a layer lies strictly between the reached one and the entry's. With nothing
        // bought, layer 1 is open and layer 2 is not; one purchase in layer 1 opens layer 2, but
        // layer 3 still waits for layer 2.
        if (entries.Exists(row => reached < row.layer && row.layer < entry.layer)) throw Refuse.Because("server/locked");
        bought[cfg_id] = bought.GetValueOrDefault(cfg_id) + count;
        // A limit below 1 means no limit, as in the rows marked Unlimited.
        if (entry.limit_count >= 1 && bought[cfg_id] > entry.limit_count) throw Refuse.UsedUp();
        // Widened before multiplying: 500,000,000 pieces at 5 candy make 2,500,000,000, more than
        // an int holds.
        player.Pay(HolidayRows.Candy((long)count * entry.cost_score));
        player.Grant(ReasonId.ACTIVITY_HOLIDAY_SUMMON_SHOP, ThingParamUtil.ParseFromString(entry.thing_des)!.Times(count));
        return true;
    }

    private static HolidayState Running(Player player, int global_id) => global_id == HolidayRows.ActivityId(player.Clock)
        ? player.Get<HolidayState>()
        : throw new ResultCodeException(ResultCode.ACTIVITY_END, "server/activity_over");

    private static bool IsDaily(MsgCfgActivityHolidayGift gift) => gift.gift_type == (int)ActivityHolidayGiftType.DAY_GIFT;

    /// <summary>
    /// Returns the live dictionary, which HandOver writes to. CatchUp replaces these dictionaries,
    /// so a reference shouldn't be kept.
    /// </summary>
    private static Dictionary<int, int> Purchases(Player player, MsgCfgActivityHolidayGift gift) =>
        IsDaily(gift) ? player.Get<HolidayState>().gifts_today : player.Get<HolidayState>().gifts;

    private static bool HasLeft(Player player, MsgCfgActivityHolidayGift gift) =>
        Purchases(player, gift).GetValueOrDefault(gift.gift_id) < gift.buy_count;

    /// <summary>
    /// Counts one purchase and grants its reward without checking anything, so callers test HasLeft
    /// first.
    /// </summary>
    private static void HandOver(Player player, MsgCfgActivityHolidayGift gift)
    {
        var purchases = Purchases(player, gift);
        purchases[gift.gift_id] = purchases.GetValueOrDefault(gift.gift_id) + 1;
        player.Grant(
            IsDaily(gift) ? ReasonId.ACTIVITY_HOLIDAY_DAY_GIFT : ReasonId.ACTIVITY_HOLIDAY_GIFT,
            ThingParamUtil.ParseFromListString(gift.reward));
    }
}
