/*
 * Checks payments and grants made directly on the player through Me.Edit, and power, tickets and
 * boxes through their requests. What reaches the client is read from Me.Link, whose codes keep the
 * order of the messages, and from Me.Rewards. Many expected values are worked out from the config
 * tables, so they follow a change there. Tests about time move the server's clock between two
 * requests.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>Paying and granting, what recovers with time, and the way of both to the client.</summary>
public sealed class ThingTests : ServerRules
{
    [Fact]
    public void A_grant_is_one_sync_then_the_reward_then_a_push_for_each_level()
    {
        // Just enough to go from level 1 to level 3, hence two level pushes.
        var exp = LevelConfigCategory.Instance.Get(1)!.exp + LevelConfigCategory.Instance.Get(2)!.exp;
        // Read only for its effect: the link has to be there before the grant whose messages are
        // examined.
        _ = Me.Link;
        Me.Edit(player => player.Grant(ReasonId.MISSION, new ThingExpParam(exp), Gold(1), Gold(2)));
        Assert.Equal(
            [ProcDefination.UserDataSync, ProcDefination.ThingGive, ProcDefination.UserLevelUpgrade, ProcDefination.UserLevelUpgrade],
            Me.Link.Codes.Take(4));
        Assert.Equal([1, 2], Me.Link.Pushed<MsgUserLevelUpgrade>(ProcDefination.UserLevelUpgrade).Select(push => push.level_from));
        Assert.Equal(Me.Count(MoneyType.Gold), Me.Link.Synced<MsgUserMoney>().Single(money => money.type == MoneyType.Gold).count);
        // The two grants of gold arrive as one entry of 1 + 2 = 3.
        Assert.Contains("ThingMoneyParam:2:3", Me.Rewards.Single().Things);
    }

    [Fact]
    public void Each_lack_has_its_code_and_undoes_what_was_paid_before()
    {
        var gold = Me.Count(MoneyType.Gold);
        var ticket = TicketConfigCategory.Instance.GetAll().Keys.First();
        (ThingParam Price, int Code)[] lacks =
        [
            (Gold(gold), 12), (Coins(1_000_000), 13), (new ThingGoodsParam(GameConst.PAY_TICKET, 1), 13),
                (new ThingTicketParam(ticket, 99), 14),
            (new ThingPowerParam(999), 15), (new ThingHeroDebrisParam(5016, 1), 140), (Gold(-1), 7),
        ];
        // One gold is paid first. That alone makes the first price, all the gold he had, too high
        // by one, and in each case it has to come back.
        foreach (var (price, code) in lacks)
            Assert.Equal(code, (int)Assert.Throws<ResultCodeException>(() => Me.Edit(player => player.Pay(Gold(1), price))).code);
        Assert.Equal(gold, Me.Count(MoneyType.Gold));
        // A payment that was undone must not have told the client anything.
        Assert.Empty(Me.Link.Codes);
    }

    [Fact]
    public void Power_recovers_by_whole_periods_and_rests_at_the_cap()
    {
        var cap = GlobalConfigCategory.Single.max_power;
        var period = GlobalConfigCategory.Single.recover_one_power_time;
        Me.Edit(player => player.Pay(new ThingPowerParam(3)));
        var start = Server.Now;
        // The times add up. After period - 1 seconds nothing has come; after 2 * period + 1 two
        // have, and the start moves by two whole periods, so the odd second isn't lost. At the cap
        // the start is 0.
        foreach (var (seconds, count, since) in new[] { (period - 1, cap - 3, start), (period + 2, cap - 1, start + 2 * period),
            (9 * period, cap, 0) })
        {
            Server.Skip(seconds: seconds);
            var power = Me.Post<MsgUserPower>(SERVER_API_USER_CHECK_POWER);
            Assert.Equal((count, since), (power.count, power.recover_start_time));
        }
    }

    [Fact]
    public void Tickets_are_bought_at_rising_prices_until_the_day_is_over()
    {
        var row = TicketConfigCategory.Instance.GetAll().Values.First();
        var form = new { cfg_id = row.id };
        // Exactly the sum of all prices, so a purchase at a wrong price would fail or leave gold
        // over.
        Me.Set(Gold(row.buy_price.Sum(price => price.GetCount())));
        foreach (var _ in row.buy_price) Me.Post(SERVER_API_TICKET_BUY, form);
        for (var ad = 0; ad < row.ad_limit_count; ad++) Me.Post(SERVER_API_TICKET_WATCH_AD, form);
        Assert.Equal(0, Me.Count(MoneyType.Gold));
        // With the first price in hand again, the refusal is due to the day's limit and not to a
        // lack of gold.
        Me.Give(row.buy_price[0]);
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_TICKET_BUY, form));
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_TICKET_WATCH_AD, form));

        Server.SkipToNextDay();
        var ticket = Me.Post<MsgUserTicket>(SERVER_API_TICKET_BUY, form);
        // Bought tickets go beyond max_count. The extra purchase is today's, paid with the gold
        // that the refusal left.
        Assert.Equal(row.max_count + (row.buy_price.Length + 1) * row.buy_give_count + row.ad_limit_count * row.ad_give_count,
            ticket.count);
        Assert.Equal((1, 0), (ticket.buy_count, ticket.watch_ad_count));
    }

    [Fact]
    public void A_box_gives_what_was_chosen_as_often_as_it_is_held()
    {
        var box = GoodsBoxConfigCategory.Instance.GetAll().Values.First();
        var prize = box.thing_list[1].thing;
        var before = Me.Count(prize);
        Me.Give(new ThingGoodsParam(box.id, 2));
        // The args are a place in the list, counted from 0, and a number. Refused are more boxes
        // than the two held, a number that differs from the count, and places before and after the
        // list.
        foreach (var (count, args) in new[] { (3, "1:3"), (2, "1:9"), (2, "-1:2"), (2, $"{box.thing_list.Length}:2") })
            Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_GOODS_USE, new { cfg_id = box.id, count, args }));

        Me.Post(SERVER_API_GOODS_USE, new { cfg_id = box.id, count = 2, args = "1:2" });
        Assert.Equal(before + 2 * prize.GetCount(), Me.Count(prize));
        Assert.Equal((ReasonId.USE_GOODS, 0), (Me.Rewards.Single().Reason, Me.Link.Synced<MsgUserGoods>().Single().count));
    }

    [Theory]
    [InlineData(59, 1)]
    [InlineData(61, 0)]
    public void A_reward_waits_a_minute_for_a_lost_link_and_the_totals_for_ever(int seconds, int shown)
    {
        // The link is dropped before the grant, so the reward has to wait for the next connection.
        Me.Link.Drop();
        Me.Edit(player => player.Grant(ReasonId.MISSION, Gold(5)));
        Server.Play(seconds);
        Me.Connect();
        Assert.Equal((ProcDefination.UserDataSync, shown), (Me.Link.Codes.First(), Me.Rewards.Count));
        // The total arrives in both cases, even when the reward itself is no longer shown.
        Assert.Equal(Me.Count(MoneyType.Gold), Me.Link.Synced<MsgUserMoney>().Single(money => money.type == MoneyType.Gold).count);
    }

    [Fact]
    public void The_rehearsed_login_leaves_no_account()
    {
        WarmUp.Run(Server.Game);
        // Me stays unused in this test, as a player of its own would be counted here.
        Assert.Equal(0,
            Server.Game.Run(call => call.Db.Number($"SELECT (SELECT count(*) FROM passports) + (SELECT count(*) FROM characters)")));
    }
}
