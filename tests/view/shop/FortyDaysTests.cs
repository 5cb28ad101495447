/*
 * Lives through forty days in one account, running the same round of checks each day: missions,
 * shops, month card, battle pass, summed payments and holiday. Each check first compares the
 * client's state with what the day number predicts, then claims what is due and tries to claim it
 * again. The steps build on each other: a day's claims are what the next day's expectations count
 * on, and the gifts bought in Shops are the payments that PaySum needs. A skipped claim therefore
 * shows up as a failure on a later day.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>
/// An account's first forty days, from Wednesday 13 January on. The client runs through all nights.
/// </summary>
public sealed class FortyDaysTests : ShopGame
{
    /// <summary>
    /// Day numbers count from 1 on 13 January, so 1 February is day 13 + 19 - 31 + 19 = 20, and the
    /// other three are lengths in days.
    /// </summary>
    private const int FirstOfFebruary = 20, CardDays = 30, PaySumDays = 14, PassDays = 28;

    private static MonthCardConfig Card => MonthCardConfigCategory.Instance.Get(MonthCardType.VideoCard)!;

    [Fact]
    public void Everything_turns_over_on_its_day_and_no_reward_comes_twice()
    {
        Me.PassChapters(6);
        SignIn();
        Purchase(Card.iap_id, (int)Card.type);
        Purchase(BattlePassConfigCategory.Instance.Get(BattlePassType.AdvancedBattlePass)!.iap_id, 0);
        // Sleep, which opens the letters on later days, isn't called for day 1.
        OpenLetters();
        for (var day = 1; day <= 40; day++)
        {
            if (day > 1) Sleep(day);
            Missions();
            // Day 1 is a Wednesday, so Mondays are days 6, 13, 20 and so on, all with remainder 6.
            // Day 1 counts as a new week because nothing has been used yet.
            Shops(is_new_week: day == 1 || day % 7 == 6);
            MonthCard(day);
            Pass(day);
            PaySum(day);
            Holiday(day);
            CloseRewards();
            Assert.Equal(Me.Count(MoneyType.Gold), MoneyComponent.Instance.GetCount(MoneyType.Gold));
            // Every refusal is logged.
            AssertNoFaults(Logged.Errors.Where(error => !error.Contains("[HttpComponent] Error!")));
        }
    }

    /// <summary>The night brings the card's letter and no other crystals.</summary>
    private void Sleep(int day)
    {
        var gold = Me.Count(MoneyType.Gold);
        Server.SkipToNextDay();
        Play(2);
        OpenLetters();
        // Days 2 to 30 bring the card's daily reward, and from day 31 on gold must stay as it was.
        Assert.Equal(gold + (day <= CardDays ? Card.day_reward[0].GetCount() : 0), MoneyComponent.Instance.GetCount(MoneyType.Gold));
    }

    private static void OpenLetters()
    {
        var mails = MailComponent.Instance;
        Finish(mails.GetMailListPost());
        var letters = mails.GetMailDic().Values.Where(mail => mail is { title: "#MONTH_VIDEO_CARD_REWARD_TITLE", reward_received: false });
        // The query is lazy and reads reward_received, which claiming is meant to change, so the
        // letters are listed before the first claim.
        foreach (var letter in letters.ToList()) Finish(mails.ReceiveReward(letter.mail_id));
        Sync();
    }

    private void Missions()
    {
        var missions = MissionComponent.Instance;
        var points = ActiveComponent.Instance;
        var login = MissionConfigCategory.Instance.GetAll().Values.First(row => row.condition == MissionCondition.Login_Daily);
        var box = ActiveAwardConfigCategory.Instance.Get(ActiveType.Daily)!.Values.First();
        // Signing in counts once for the new day, and yesterday's claim must be forgotten.
        Assert.Equal((1, MissionState.NONE), (missions.GetConditionValue(login), missions.GetState(login.id)));
        Assert.Equal((0, false), (points.GetActiveValue(ActiveType.Daily), points.GetState(box.id)));

        OnlyOnce(() => missions.GetAward(login.id));
        // Gives just the points the first box asks for, since the check above found them back at
        // 0.
        Give(new ThingActiveParam(ActiveType.Daily, box.value));
        OnlyOnce(() => ActiveCommand.GetAward(box.id));
    }

    private void Shops(bool is_new_week)
    {
        var shops = ShopComponent.Instance;
        var gifts = ShopChaoZhiComponent.Instance;
        Finish(ShopCommand.Get(ShopType.Daily));
        Assert.True(RedDotManager.GetState("ShopDailyFree"));
        // Picks the free item by the same test that lights the red dot, so buying it and using the
        // refresh must put the dot out.
        var free = shops.Get(ShopType.Daily)!.items.First(shops._CheckReddot);
        Assert.Equal(ResultCode.Success, Finish(ShopCommand.Buy(ShopType.Daily, free.id)));
        OnlyOnce(() => ShopCommand.Refresh(ShopType.Daily, ad: true).Succeeded());
        Assert.False(RedDotManager.GetState("ShopDailyFree"));
        // This refresh is granted once a week. On other days the use from the week's first day
        // still stands, and the refusal is expected.
        Assert.Equal(is_new_week, Finish(ShopCommand.Refresh(ShopType.MythicStone, ad: true).Succeeded()));
        OnlyOnce(() => PowerBuyCommand.Buy(PowerBuyComponent.Instance.GetPowerBuyItem(PowerBuyType.FREE)!.item_config.id).Succeeded());

        Finish(ShopChaoZhiCommand.CheckWeekDayGiftInitialize());
        Assert.True(RedDotManager.GetState("WeekDayFreeGift"));
        OnlyOnce(() => ShopChaoZhiCommand.RequestWeekDayFreeReward().Succeeded());
        // One gift stands for each refresh cycle. Buying it whenever it is restocked brings its
        // count to 0, so a 1 on a later day proves a new stock.
        foreach (var row in WeekDayGiftConfigCategory.Instance.GetAll().Values.DistinctBy(row => row.refresh_cycle))
        {
            var is_restocked = is_new_week || row.refresh_cycle == RefreshCycle.Daily;
            Assert.Equal(is_restocked ? 1 : 0, gifts.GetWeekDayGiftItem(row.gift_id)!.buy_count);
            if (is_restocked) Purchase(row.iap_id, row.gift_id);
        }
    }

    private static void MonthCard(int day)
    {
        // Only the purchase is fetched by hand, as the card's tab does.
        Finish(MonthCardComponent.Instance.CheckData(check_initialized: day > 1));
        // Shows 30 on day 1, 1 on day 30 and 0 from day 31 on.
        Assert.Equal(Math.Max(0, CardDays + 1 - day), MonthCardComponent.Instance.video_card_remain_day);
        Assert.Equal(day <= CardDays, PowerComponent.Instance.GetMaxPower() > GlobalConfigCategory.Single.max_power);
    }

    /// <summary>A level a day.</summary>
    private void Pass(int day)
    {
        var pass = BattlePassComponent.Instance;
        // Levels start at 0 and begin again with each season: day 28 gives 27, day 29 gives 0.
        var level = (day - 1) % PassDays;
        Finish(pass.CheckData(true));
        // Yesterday's level was gained and picked, so both numbers agree. The advanced track was
        // bought once and ends with the first season.
        Assert.Equal((level, level, day <= PassDays), (pass.level, pass.free_picked, pass.if_advanced_unlock));
        // Exactly the experience for one level, which gives PickAward one new level to claim.
        Give(new ThingBattlePassExpParam(BattlePassLevelConfigCategory.Instance.Get(level + 1)!.level_up_exp));
        OnlyOnce(async () => await pass.PickAward() != "");
        // The free track's vouchers would pay without the stand-in's question.
        Me.Set(new ThingGoodsParam(GameConst.PAY_TICKET, 0));
        Sync();
    }

    /// <summary>Each day's gift has cost enough for the day to count.</summary>
    private void PaySum(int day)
    {
        var sum = PaySumComponent.Instance;
        // Runs from 1 to 14 and starts over: day 14 gives 14, day 15 gives 1.
        var days = (day - 1) % PaySumDays + 1;
        Finish(PaySumCommand.CheckInitialize());
        Assert.Equal(days, sum.GetPayDays((int)PaySumType.Pay6Day));
        foreach (var row in PaySumConfigCategory.Instance.GetAll().Values.Where(row => row.type == PaySumType.Pay6Day))
        {
            // The pair is whether the reward can be claimed and whether it has been. A row is due
            // on the day its count is reached, and as it is claimed at once, it must be marked as
            // taken on later days of the period.
            Assert.Equal((days == row.need_count, days > row.need_count), sum.CheckItemRewardState(row, false));
            if (days == row.need_count) OnlyOnce(() => PaySumCommand.GetReward(row.id, false).Succeeded());
        }
    }

    private void Holiday(int day)
    {
        var holiday = ActivityHolidayComponent.Instance;
        // February has its own activity, whose login days start over: day 19 is login day 19, day
        // 20 is login day 1.
        var login_day = day < FirstOfFebruary ? day : day - FirstOfFebruary + 1;
        Assert.Equal((day < FirstOfFebruary ? 202701 : 202702, true), (ActivityHolidayConfigManager.activity_id, holiday.IsOpen()));
        // Today's reward isn't claimed yet, so the count is one behind, and it stops at 7, the
        // last day with a login reward.
        Assert.Equal(Math.Min(login_day - 1, 7), holiday.GetMaxReceivedRewardDay());
        if (login_day <= 7)
        {
            Assert.Equal(TaskState.COMPLETE, holiday.GetLoginTaskState(login_day));
            Finish(holiday.RequestGetLoginReward(login_day));
        }

        var gift = ActivityHolidayConfigManager.dic__cfg_id__gift_config.Values.First(row => row is { price: 0, charge_cfg_id: 0 });
        Assert.Equal(1, holiday.GetGiftsLeft(gift));
        var coins = Me.Count(MoneyType.Coin);
        // Bought twice on purpose: the check below allows the coins of one gift only.
        for (var i = 0; i < 2; i++) Finish(holiday.BuyFreeGift(gift.gift_id));
        var reward = ThingParamUtil.ParseFromListString(gift.reward).OfType<ThingMoneyParam>().Single();
        Assert.Equal((0, coins + reward.count), (holiday.GetGiftsLeft(gift), Me.Count(MoneyType.Coin)));
    }

    /// <summary>The claim succeeds, and a second one is refused and pays nothing.</summary>
    private void OnlyOnce(Func<Task<bool>> claim)
    {
        // The claim is passed as a function, so that each call makes a new attempt instead of
        // awaiting the first one's result again.
        Assert.True(Finish(claim()));
        // Taken after the first claim, so its pay is included and only the second could make a
        // difference.
        var wallet = Me.Get<Zanpari.Server.Wallet>().counts;
        Assert.False(Finish(claim()));
        Assert.Equal(wallet, Me.Get<Zanpari.Server.Wallet>().counts);
    }
}
