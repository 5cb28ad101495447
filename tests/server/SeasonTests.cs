/*
 * Plays through the battle pass and the holiday by sending requests as a signed-in player, and
 * takes the expected rewards and prices from the game's config tables instead of fixed amounts.
 * The clock stands still until a test skips it, so the test decides which day, pass or holiday the
 * next request meets. Order counts within a test, because its steps build on the counters, money
 * and claims that earlier steps left.
 */
using Xunit;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>The battle pass and the holiday.</summary>
public sealed class SeasonTests : ServerRules
{
    private const string Info = LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO, Login = LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_LOGIN_REWARD;
    private const string Gift = LOBBY_SERVER_API__ACTIVITY_HOLIDAY_BUY_FREE_GIFT,
        Shop = LOBBY_SERVER_API__ACTIVITY_HOLIDAY_SUMMON_SHOP_BUY_ITEM;

    /// <summary>The holiday in which the test's clock begins.</summary>
    private const int global_id = 202701;

    /// <summary>
    /// Asks the server anew on each use, so after a skip of the clock it gives the rows of the
    /// holiday then running.
    /// </summary>
    private MsgConfigActivityHolidayResult Rows => Me.Post<MsgConfigActivityHolidayResult>(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG);

    private static BattlePassLevelConfig Level(int level) => BattlePassLevelConfigCategory.Instance.Get(level)!;

    private static string Merged(params ThingParam?[] things) => ThingText.Join(ThingParamUtil.Merge(things.OfType<ThingParam>(), false));

    private void NextDay()
    {
        // The login check must follow the skip, since it, and not the passing of a day, raises the
        // login count.
        Server.SkipToNextDay();
        Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
    }

    [Fact]
    public void The_pass_pays_each_level_of_each_open_track_once()
    {
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_BATTLEPASS_PICK_AWARD));
        // The pass begins at level 0, and Level(n) holds the cost of reaching level n. Paying for
        // two levels and 7 more therefore gives level 2 with 7 left over.
        Me.Give(new ThingBattlePassExpParam(Level(1).level_up_exp + Level(2).level_up_exp + 7));
        var pick = Me.Post<MsgBattlePickAward>(SERVER_API_BATTLEPASS_PICK_AWARD);
        Assert.Equal(Merged(Level(1).normal_reward, Level(2).normal_reward), pick.pick_thing_res);
        Assert.Equivalent(new { level = 2, exp = 7, free_picked = 2, luxury_picked = 0 }, pick.battle_pick_info);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_BATTLEPASS_PICK_AWARD));

        // Opening a track late still pays its levels 1 and 2, because each track has its own count
        // of picked levels.
        Me.Give(new ThingBattlePassParam(BattlePassType.LuxuryBattlePass, 1));
        pick = Me.Post<MsgBattlePickAward>(SERVER_API_BATTLEPASS_PICK_AWARD);
        Assert.Equal(Merged(Level(1).luxury_reward, Level(2).luxury_reward), pick.pick_thing_res);
        Assert.Equivalent(new { advanced_picked = 0, luxury_picked = 2 }, pick.battle_pick_info);
    }

    [Fact]
    public void The_pass_stops_at_its_top_and_starts_from_nothing_after_28_days()
    {
        // Half the largest long is more than all levels cost together, yet leaves room for adding
        // it to experience already there. What goes beyond the top level is dropped, so exp reads
        // 0.
        Me.Give(new ThingBattlePassExpParam(long.MaxValue / 2), new ThingBattlePassParam(BattlePassType.AdvancedBattlePass, 1));
        Server.Skip(days: 27);
        var pass = Me.Post<MsgBattlePass>(SERVER_API_BATTLEPASS_GET);
        Assert.Equivalent(new { level = BattlePassLevelConfigCategory.Instance.Max_Level, exp = 0, advanced_unlock = 1 }, pass);
        // Lands exactly on end_time, which already belongs to the next pass. Everything but the
        // new end_time is expected at its default, so level, exp and opened tracks are gone.
        Server.Skip(seconds: pass.end_time - Server.Now);
        Assert.Equivalent(
            new MsgBattlePass { end_time = pass.end_time + 28 * Clock.Day }, Me.Post<MsgBattlePass>(SERVER_API_BATTLEPASS_GET));
    }

    [Fact]
    public void A_login_day_pays_with_the_unclaimed_ones_before_it()
    {
        var days = Rows.arr_config_login.ConvertAll(row => ThingParamUtil.ParseFromString(row.reward));
        Assert.Equal(ResultCode.ACTIVITY_HOLIDAY_LOGIN_NOT_ENOUGH, Me.Try(Login, new { global_id, day = 2 }));
        Me.Post(Login, new { global_id, day = 1 });
        NextDay();
        // Days without a login don't count: the login on the sixth day is only the third.
        Server.Skip(days: 3);
        NextDay();
        Me.Post(Login, new { global_id, day = 3 });
        Assert.Equal([(ReasonId.ACTIVITY_HOLIDAY_LOGIN, Merged(days[1], days[2]))], Me.Rewards);
        Assert.Equal(ResultCode.Reject, Me.Try(Login, new { global_id, day = 2 }));
        Assert.Equivalent(
            new { login_count = 3, login_reward_get = "1|2|3" }, Me.Post<MsgActivityHolidayInfoResult>(Info, new { global_id }));
    }

    [Fact]
    public void Gifts_keep_their_prices_and_limits()
    {
        var gifts = Rows.arr_config_gift;
        var daily = gifts[0];
        var priced = gifts[1];
        var paid = gifts[2];
        Assert.Equal(ResultCode.InvalidParam, Me.Try(Gift, new { global_id, paid.gift_id }));
        Me.Set(Gold(priced.price - 1));
        Assert.Equal(ResultCode.MoneyNotEnough, Me.Try(Gift, new { global_id, priced.gift_id }));
        // Enough for one purchase more than allowed. With a price of 100 and a limit of 3, 400
        // gold shrink to 100, so the refusals in the loop below are due to the limit and not to
        // lack of money.
        Me.Set(Gold(priced.price * (priced.buy_count + 1)));
        for (var i = 0; i < priced.buy_count; i++) Me.Post(Gift, new { global_id, priced.gift_id });
        Assert.Equal(priced.price, Me.Count(MoneyType.Gold));

        // NextDay runs after each round, so the second round shows that the daily gift can be
        // bought again while the other's count stays.
        for (var day = 1; day <= 2; day++, NextDay())
        {
            var counts = Me.Post<MsgBuyFreeDayGiftResult>(Gift, new { global_id, daily.gift_id });
            Assert.Equal(($"{daily.gift_id}:1", $"{priced.gift_id}:{priced.buy_count}"), (counts.every_day_gift_buy, counts.gift_buy));
            Assert.Equal(ResultCode.ACTIVITY_HOLIDAY_DAY_GIFT_NOT_ENOUGH, Me.Try(Gift, new { global_id, daily.gift_id }));
            Assert.Equal(ResultCode.ACTIVITY_HOLIDAY_GIFT_NOT_ENOUGH, Me.Try(Gift, new { global_id, priced.gift_id }));
        }
    }

    [Fact]
    public void The_shop_opens_layer_by_layer()
    {
        var entries = Rows.arr_config_summon_shop;
        var low = entries.First(row => row.layer == 1);
        var middle = entries.First(row => row.layer == 2);
        var high = entries.First(row => row.layer == 3);
        Assert.Equal(ResultCode.GoodsNotEnough, Buy(low, 1));
        Me.Give(HolidayRows.Candy(1000));
        Assert.Equal(
            [ResultCode.Reject, ResultCode.InvalidParam, ResultCode.Reject], [Buy(middle, 1), Buy(low, 0), Buy(low, low.limit_count + 1)]);
        Assert.Equal(ResultCode.Success, Buy(low, 2));
        Assert.Equal(
            [(ReasonId.ACTIVITY_HOLIDAY_SUMMON_SHOP, Merged(ThingParamUtil.ParseFromString(low.thing_des)!.Times(2)))], Me.Rewards);
        Assert.Equal(1000 - 2 * low.cost_score, Me.Count(HolidayRows.Candy(0)));
        // The list is filled from left to right: layer 3 is refused, the purchase from layer 2
        // opens it, and the same request then succeeds.
        Assert.Equal([ResultCode.Reject, ResultCode.Success, ResultCode.Success], [Buy(high, 1), Buy(middle, 1), Buy(high, 1)]);

        ResultCode Buy(MsgCfgActivityHolidaySummonShop entry, int count) => Me.Try(Shop, new { global_id, entry.cfg_id, count });
    }

    [Fact]
    public void The_next_month_brings_a_fresh_holiday_and_turns_leftover_candy_into_coins()
    {
        var mission = Missions.Of(MissionGroup.ActivityHoliday)[0];
        Me.Edit(player => Counters.Set(player, mission.condition, mission.target_condition_value));
        Me.Post(SERVER_API_MISSION_GET, new { mission.id });
        Me.Post(Login, new { global_id, day = 1 });
        var candy = Me.Count(HolidayRows.Candy(0));
        var coins = Me.Count(MoneyType.Coin);

        Server.Skip(days: 19);
        Assert.Equal(ResultCode.ACTIVITY_END, Me.Try(Login, new { global_id, day = 1 }));
        // After this check the candy must be gone, and one letter names its amount. The coins come
        // only when that letter's reward is received: 30 candy at a rate of 10 would make 300.
        Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
        Assert.Equal(0, Me.Count(HolidayRows.Candy(0)));
        var letter = Assert.Single(Me.Post<MsgUserMailResultNew>(SERVER_API_MAIL_LOAD).mail_result!.mail_list);
        Assert.Equal($"{candy}", letter.extra_param);
        Me.Post(SERVER_API_MAIL_RECEIVE_REWARD, new { letter.mail_id });
        Assert.Equal(coins + candy * GlobalConfigCategory.Single.activity_holiday_summon_shop_goods_convert_coin, Me.Count(MoneyType.Coin));
        Assert.Equal((false, 0), Me.Read(player => (Missions.IsClaimed(player, mission), Counters.Value(player, mission.condition))));
        var info = Me.Post<MsgActivityHolidayInfoResult>(Info, new { global_id = Rows.config_global.Single().activity_id });
        Assert.Equivalent(new { login_count = 1, login_reward_get = "" }, info);
    }
}
