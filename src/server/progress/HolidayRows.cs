/*
 * Builds the month's login days, gifts and shop entries in code, from the clock and one product of
 * the config. At computes the id and the opening and closing times once, and its local functions
 * stamp them on the rows. Holiday sends the result to the client and looks up the same rows when
 * it pays or charges. Rewards are written as text here and parsed again there, so both forms must
 * agree.
 */
using static Zanpari.Model.ActivityHolidayGiftType;

namespace Zanpari.Server;

/// <summary>What the holiday offers, the same each month. No table holds these rows: the client is sent them.</summary>
public static class HolidayRows
{
    /// <summary>
    /// Holiday.BuyInShop applies a limit only from 1 upwards.
    /// </summary>
    private const int Unlimited = 0;

    /// <summary>What the holiday's shop takes.</summary>
    public static ThingGoodsParam Candy(long count) => new(GlobalConfigCategory.Single.activity_holiday_summon_shop_goods_id, count);

    /// <summary>The year and month in which it opens: 202701.</summary>
    public static int ActivityId(Clock clock)
    {
        // The offset moves the start to the server's own calendar before year and month are read.
        // At eight hours ahead of UTC, January 2027 opens on 31 December 2026 at 16:00 UTC, which
        // would otherwise give 202612.
        var opening = DateTime.UnixEpoch.AddSeconds(clock.Start(Holiday.Period) + clock.Offset);
        return opening.Year * 100 + opening.Month;
    }

    /// <summary>
    /// Saved purchases are keyed by gift_id and cfg_id, so renumbering a row during a month would
    /// hand its count to another row.
    /// </summary>
    public static MsgConfigActivityHolidayResult At(Clock clock)
    {
        var id = ActivityId(clock);
        var open = clock.Start(Holiday.Period);
        var end = clock.Next(Holiday.Period);
        // Throws if the config has no such product, and then nothing that reads these rows works,
        // login claims included.
        var product =
            IapProductConfigCategory.Instance.GetAll().Values.First(row => row.iap_product_type == IapProductType.ActivityHoliday);
        return new MsgConfigActivityHolidayResult
        {
            config_global =
            [
                new()
                {
                    activity_id = id, open_time = open, end_time = end, icon = "jack-o-lantern",
                    login = true, task = true, gift = true, summon_shop = true,
                },
            ],
            arr_single_config = [.. Enum.GetValues<ActivityHolidayTab>().Where(tab => tab != ActivityHolidayTab.NONE).Select(Tab)],
            arr_config_login =
            [
                Day(1, Candy(20)), Day(2, Coins(3000)), Day(3, Gold(50)), Day(4, Candy(40)), Day(5, new ThingPowerParam(30)),
                Day(6, Money(MoneyType.RecruitToken, 5)), Day(7, Gold(200)),
            ],
            arr_config_gift =
            [
                Gift(1, "每日糖果袋", DAY_GIFT, 1, [Candy(5), Coins(500)]),
                Gift(2, "捣蛋礼盒", CYCLE_GIFT, 5, [Candy(30), Coins(5000)], gold: 120),
                // Its crystals and coins alone cost as much in the shop.
                Gift(3, product.product_name, CYCLE_GIFT, 3, [Candy(120), Gold(300), Coins(20000)], product.id, worth: "160"),
            ],
            arr_config_summon_shop =
            [
                Entry(1, 1, Coins(2000), 10, 5),
                Entry(2, 1, new ThingPowerParam(20), 15, 3),
                Entry(3, 1, Money(MoneyType.TalentPart, 20), 20, 3),
                Entry(4, 2, Gold(50), 30, 3),
                Entry(5, 2, Money(MoneyType.RecruitToken, 3), 40, 3),
                Entry(6, 2, Money(MoneyType.ArtifactBox, 2), 40, 3),
                Entry(7, 3, Money(MoneyType.MythicStone, 10), 120, 2),
                Entry(8, 3, Money(MoneyType.SkinCurrency, 20), 150, 1),
                Entry(9, 3, Coins(500), 5, Unlimited),
            ],
        };

        // The tab's number serves as id, type and sort order. Its end is the last second of the
        // period, while the activity's own end_time is the first second of the next.
        MsgCfgActivityHolidaySingle Tab(ActivityHolidayTab tab) =>
            new() { cfg_id = (int)tab, global_id = id, tab_type = (int)tab, sort_id = (int)tab, open_time = open, end_time = end - 1 };

        MsgCfgActivityHolidayLogin Day(int day, ThingParam reward) =>
            new() { cfg_id = day, global_id = id, login_day = day, reward = ThingText.Write(reward) };

        // A product_id of 0 sends the gift through BuyGift for its gold price, where 0 gold makes
        // it free; any other value leaves it to Delivery. The limit counts per day for DAY_GIFT
        // and per activity otherwise.
        MsgCfgActivityHolidayGift Gift(
            int gift, string name, ActivityHolidayGiftType type, int limit, ThingParam[] reward, int product_id = 0, int gold = 0,
            string worth = "") => new()
            {
                cfg_id = gift,
                gift_id = gift,
                global_id = id,
                name = name,
                gift_type = (int)type,
                buy_count = limit,
                reward = ThingText.Join(reward),
                charge_cfg_id = product_id,
                price = gold,
                old_price = worth,
            };

        // Price and thing are for one purchase: three of entry 5 cost 3 × 40 = 120 candy and bring
        // 9 recruit tokens. The thing must be a single one, since the shop doesn't parse it as a
        // list.
        MsgCfgActivityHolidaySummonShop Entry(int entry, int layer, ThingParam thing, int candy, int limit) => new()
        {
            cfg_id = entry, global_id = id, layer = layer, thing_des = ThingText.Write(thing), cost_score = candy, limit_count = limit,
        };
    }

    private static ThingMoneyParam Money(MoneyType type, long count) => new(type, count);
    private static ThingMoneyParam Coins(long count) => Money(MoneyType.Coin, count);
    private static ThingMoneyParam Gold(long count) => Money(MoneyType.Gold, count);
}
