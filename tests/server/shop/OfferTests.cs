/*
 * Checks that paid and timed offers open, pay out and close at the right moment, from first-charge
 * gifts and month cards to the pay sum and time gifts. The tests act as the player Me: they send
 * requests, move the server's clock with the Skip calls and compare result codes, pushes and
 * rewards. Buy and Gain come from ShopRules, while Settle, Announced and TimeGiftsOnOffer serve
 * the time gifts. Many expected amounts are read from the config tables, so they follow a change
 * of those tables.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class OfferTests : ShopRules
{
    private List<MsgShopChaoZhiGiftItem> TimeGiftsOnOffer() => Me.Post<MsgShopChaoZhi>(SERVER_API_SHOP_CHAOZHI_GET_ALL).items;

    /// <summary>
    /// Rows without a trigger are passed over. First throws if no row has the type, so the test
    /// then fails before it checks anything.
    /// </summary>
    private static ShopChaoZhiGiftConfig TimeGift(GiftTriggerType type) =>
        ShopChaoZhiGiftConfigCategory.Instance.GetAll().Values.First(row => row.trigger?.type == type);

    private List<int> Announced() =>
        [.. Me.Link.Pushed<MsgShopChaoZhiGiftItemList>(ProcDefination.TriggerTimeGift)
            .SelectMany(push => push.pop_list).Select(gift => gift.gift_id)];

    private void Settle(int id, bool success) => Me.Post(SERVER_API_STANDALONE_SETTLEMENT, new { id, passed_wave = 1, success });

    [Fact]
    public void First_charge_and_duration_gifts_open_with_one_push_each_at_their_number_of_battles()
    {
        Assert.False(Me.Login.new_charge!.info!.open || Me.Login.duration_gift!.open);
        List<(int, ProcDefination)> pushes = [];
        // Ten battles must cover both limits in the table. Each push is kept with the number of
        // its battle, so one that comes early, late or twice breaks the comparison.
        for (var battle = 1; battle <= 10; battle++)
        {
            Me.Post(SERVER_API_ADVENTURE_REPORT_STATISTIC, new { room_cfg_id = ChapterProgress.First, passed_wave = 1, success = false });
            pushes.AddRange(
                from code in Me.Link.Codes
                where code is ProcDefination.ShopNewChangeUnlock or ProcDefination.DurationGiftUnlock
                select (battle, code));
        }
        Assert.Equal(
            [
                (Global.show_first_charge_challenge_limit, ProcDefination.ShopNewChangeUnlock),
                (Global.duartion_gift_challenge_limit, ProcDefination.DurationGiftUnlock),
            ],
            pushes);
        var login = Server.SignIn("me").Login;
        Assert.True(login.new_charge!.info!.open && login.duration_gift!.open);
    }

    [Fact]
    public void A_first_charge_gift_pays_each_day_once_it_is_reached_in_any_order()
    {
        var row = NewChargeConfigCategory.Instance.Get(1)!;
        ResultCode Claim(int day) => Me.Try(SERVER_API_GIFT_GET_NEW_CHARGE_REWARD, new { gift_id = row.id, day });
        Assert.Equal(ResultCode.Reject, Claim(1));
        Buy(row.iap_id, row.id);
        Assert.Empty(Me.Rewards);
        // The claims run from left to right, so their order counts: day 0 is out of range, day 2
        // is not reached, day 1 pays, and day 1 again is refused.
        Assert.Equal(
            [ResultCode.InvalidParam, ResultCode.Reject, ResultCode.Success, ResultCode.Reject], [Claim(0), Claim(2), Claim(1), Claim(1)]);

        // The purchase was made on day 1, so this is day 2 and day 3 is still shut. Later day 3
        // pays although day 2 was left unclaimed, while 4 is out of range.
        Server.SkipToNextDay();
        Assert.Equal(ResultCode.Reject, Claim(3));
        Server.Skip(days: 5);
        Assert.Equal([ResultCode.InvalidParam, ResultCode.Success], [Claim(4), Claim(3)]);
        Assert.Equal([(ReasonId.Purchase, ThingText.Join(row.day3))], Me.Rewards);
        Assert.Equal("1#5", Me.Post<MsgNewCharge>(SERVER_API_GIFT_GET_NEW_CHARGE_INFO).gift_info);
    }

    /// <summary>
    /// With true the day is reported before the card is bought again, with false the purchase comes
    /// first. Both must pay the same, so a renewal may not lose days the old card still owes.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_month_card_pays_thirty_days_in_all_however_long_the_player_is_away(bool reports_the_day)
    {
        var row = MonthCardConfigCategory.Instance.Get(MonthCardType.WelfareCard)!;
        var once = row.buy_reward[0].GetCount();
        var daily = row.day_reward[0].GetCount();
        Assert.Equal(once, Gain(MoneyType.Gold, () => Buy(row.iap_id, 0)));
        Assert.Equal(daily, Gain(MoneyType.Gold, OpenLetters));
        Server.Skip(days: 4);
        Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
        Assert.Equal(4 * daily, Gain(MoneyType.Gold, OpenLetters));
        Assert.Equal(ResultCode.PayFail, Buy(row.iap_id, 0));

        Server.Skip(days: 100);
        // One day and then four have been paid, which leaves 30 - 5 = 25 of the old card, though
        // 100 days have passed. The new card adds its purchase reward and its own first day.
        Assert.Equal(25 * daily + once + daily, Gain(MoneyType.Gold, () =>
        {
            if (reports_the_day) Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
            Buy(row.iap_id, 0);
            Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
            OpenLetters();
        }));

        void OpenLetters()
        {
            // Other mail and letters already claimed are skipped, so the measured gold comes from
            // newly claimed card letters alone.
            foreach (var letter in Me.Post<MsgUserMailResultNew>(SERVER_API_MAIL_LOAD).mail_result!.mail_list)
                if (letter is { title: "#MONTH_WELFARE_CARD_REWARD_TITLE", reward_received: false })
                    Me.Post(SERVER_API_MAIL_RECEIVE_REWARD, new { letter.mail_id });
        }
    }

    [Fact]
    public void The_video_cards_one_trial_raises_the_cap_of_power_for_an_hour()
    {
        var trial = new { type = MonthCardType.VideoCard };
        var card = Me.Post<MsgUserMonthCard>(SERVER_API_MONTH_CARD_TRY_OUT, trial);
        Assert.Equal(
            (Server.Now + Clock.Hour, 0, 1),
            (card.video_card_try_out_overdate, card.can_try_out_video_card, card.can_try_out_welfare_card));
        Assert.Empty(Me.Rewards);

        // Two recovery periods bring two points of power above the usual maximum, which is
        // possible only while the cap is raised.
        Server.Skip(seconds: 2 * Global.recover_one_power_time);
        Assert.Equal(Global.max_power + 2, Me.Post<MsgUserPower>(SERVER_API_USER_CHECK_POWER).count);
        // With the periods above, more than an hour has passed since the trial began, so the cap
        // is back and no second trial is granted.
        Server.Skip(hours: 1);
        Assert.Equal(Global.max_power, Me.Read(Power.Cap));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MONTH_CARD_TRY_OUT, trial));
    }

    [Fact]
    public void The_welfare_card_lifts_the_limit_on_idle_sweeps()
    {
        Me.PassChapters(6);
        Me.Give(new ThingPowerParam(1000));
        for (var i = 0; i < Global.max_afk_sweep_reward_free_count; i++) Me.Post(SERVER_API_AFK_SWEEP_REWARD_GET);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_AFK_SWEEP_REWARD_GET));
        Me.Post(SERVER_API_MONTH_CARD_TRY_OUT, new { type = MonthCardType.WelfareCard });
        Assert.Equal(ResultCode.Success, Me.Try(SERVER_API_AFK_SWEEP_REWARD_GET));
    }

    [Fact]
    public void The_next_round_of_the_pay_sum_opens_when_all_steps_are_claimed_and_what_was_paid_beyond_carries_over()
    {
        var steps = PaySumConfigCategory.Instance.GetAll().Values.Where(row => row.type == PaySumType.PaySum).ToList();
        ResultCode Claim(PaySumConfig row, bool is_extra = false) => Me.Try(SERVER_API_PAY_SUM_GET_REWARD, new { row.id, is_extra });
        Assert.Equal(ResultCode.Reject, Claim(steps[0]));

        // Pays for a whole round and the first step of the next. With a base of 100 and a first
        // step of 10, say, 110 is paid and 10 remains once the round is closed.
        Me.Edit(player => PaySum.Add(player, PaySumConfigCategory.Instance.round_sum_base + steps[0].need_count));
        Assert.Equal([ResultCode.Reject, ResultCode.Success, ResultCode.Reject], [Claim(steps[0], true), Claim(steps[0]), Claim(steps[0])]);
        Assert.All(steps[1..], row => Assert.Equal(ResultCode.Success, Claim(row)));
        // The claims above closed the round, so the first step can be claimed anew, once, from the
        // carried sum. That sum does not reach the second step.
        Assert.Equal([ResultCode.Success, ResultCode.Reject, ResultCode.Reject], [Claim(steps[0]), Claim(steps[0]), Claim(steps[1])]);

        var days = PaySumConfigCategory.Instance.GetAll().Values.Where(row => row.type == PaySumType.Pay30Day).ToList();
        // Everything was paid on one day, so the first day's step is open and the next is not. Its
        // reward and its extra reward are claimed separately.
        Assert.Equal([ResultCode.Reject, ResultCode.Success, ResultCode.Success], [Claim(days[1]), Claim(days[0]), Claim(days[0], true)]);
        Assert.Equal([(ReasonId.PAY_SUM_REWARD_EXTRA, ThingText.Write(days[0].extra_rewards!))], Me.Rewards);
        Assert.Equal([ResultCode.Reject, ResultCode.Reject], [Claim(days[0]), Claim(days[0], true)]);
    }

    [Fact]
    public void A_time_gift_is_offered_once_a_day_until_it_is_bought_or_runs_out()
    {
        var row = TimeGift(GiftTriggerType.StandaloneFail);
        Assert.Equal(ResultCode.PayFail, Buy(row.iap_id, row.gift_id));
        Settle(ChapterProgress.First, success: false);
        Assert.Equal([row.gift_id], Announced());

        // The offer has run out, and a new loss may not bring it back on the same day. This holds
        // only while trigger_hour does not carry the clock past midnight.
        Server.Skip(hours: row.trigger_hour);
        Assert.Empty(TimeGiftsOnOffer());
        Assert.Equal(ResultCode.PayFail, Buy(row.iap_id, row.gift_id));
        Settle(ChapterProgress.First, success: false);
        Assert.Empty(Announced());

        Server.SkipToNextDay();
        Settle(ChapterProgress.First, success: false);
        Assert.Equal([ResultCode.Success, ResultCode.PayFail], [Buy(row.iap_id, row.gift_id), Buy(row.iap_id, row.gift_id)]);
        Assert.Empty(TimeGiftsOnOffer());
    }

    [Fact]
    public void Time_gifts_wait_for_their_room_wave_and_level_and_only_so_many_run_at_once()
    {
        var win = TimeGift(GiftTriggerType.StandaloneWin);
        var record = TimeGift(GiftTriggerType.NewRecord);
        var level = TimeGift(GiftTriggerType.UserUp);
        var room = ((GiftTriggerParam_Battle)win.trigger!).room_cfg_id;
        var wave = ((GiftTriggerParam_BattleRecord)record.trigger!).wave;
        Me.PassChapters(room - ChapterProgress.First);
        Settle(room - 1, success: true);
        Assert.Empty(Announced());
        Settle(room, success: true);
        Assert.Equal([win.gift_id], Announced());

        // Three near misses: a record one wave short, a different first number, and a record that
        // already stood at the wave. The gift opens when the record rises from below the wave up
        // to it, as in the later call with wave - 1 and wave.
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.NewRecord, 1, 0, wave - 1));
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.NewRecord, 2, 0, wave));
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.NewRecord, 1, wave, wave + 1));
        Assert.Single(TimeGiftsOnOffer());
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.NewRecord, 1, wave - 1, wave));
        Me.Give(new ThingExpParam(1_000_000));
        // A loss is what opens the StandaloneFail gift, but three gifts are running already, so
        // the list must stay at those three.
        Settle(room, success: false);
        Assert.Equal([win.gift_id, record.gift_id, level.gift_id], TimeGiftsOnOffer().Select(gift => gift.gift_id));
    }

    [Fact]
    public void A_duration_gift_is_gone_after_its_window()
    {
        var row = DurationGiftConfigCategory.Instance.Get(1)!;
        // Moves to one second past the end given at sign-in. Comparing the day as well ties the
        // refusal to the first day after row.close.
        Server.Skip(seconds: Me.Login.duration_gift!.item_info[0].end - Server.Now + 1);
        Assert.Equal((row.close + 1, ResultCode.PayFail), (Me.Read(player => player.Day), Buy(row.iap_id, row.gift_id)));
    }

    [Theory]
    [InlineData(SERVER_API_GET_WX_SUB_REWARD, ReasonId.WX_SUB_REWARD)]
    [InlineData(SERVER_API_GET_WX_COLLET_REWARD, ReasonId.WX_COLLET_REWARD)]
    public void A_reward_of_the_mini_game_is_paid_once(string path, ReasonId reason)
    {
        var flags = Me.Post<MsgUserSubCollet>(path);
        // The expected flags are derived from the reason, so each case also checks that claiming
        // one reward leaves the other open.
        Assert.Equal(
            (reason == ReasonId.WX_SUB_REWARD, reason == ReasonId.WX_COLLET_REWARD), (flags.is_sub_reward, flags.is_collet_reward));
        Assert.Equal(reason, Me.Rewards.Single().Reason);
        Assert.Equal(ResultCode.Reject, Me.Try(path));
    }
}
