/*
 * Plays chapters, adventures and the idle pile through their endpoints and compares the replies
 * and payments with the config tables. Most tests settle a battle first, through Settle or
 * EndAdventure, because boxes, advertisements and awards depend on the wave that was reached.
 * Me.Rewards holds what the latest call paid, so it has to be read before the next request. Time
 * moves only when a test skips it, which lets expected timestamps be exact. Expected amounts are
 * worked out from config rows, so a change of balance in the tables seldom needs a change here.
 */
using Xunit;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>Chapters, adventures and idle rewards.</summary>
public sealed class ChapterTests : ServerRules
{
    /// <summary>
    /// The zero is no amount: the object only tells Me.Count which thing to look up.
    /// </summary>
    private static readonly ThingPowerParam Stamina = new(0);

    /// <summary>
    /// Takes a place in config order, not an id: 0 is the first chapter, 2 the third and ^1 the
    /// last.
    /// </summary>
    private static BattleStandloneConfig Chapter(Index place) => BattleStandloneConfigCategory.Instance.GetAll().Values.ElementAt(place);

    /// <summary>
    /// Sends no battle_key, so settling the same chapter twice counts as two battles and pays
    /// twice.
    /// </summary>
    private MsgStandaloneProgress Settle(BattleStandloneConfig chapter, int passed_wave, bool success = false) =>
        Me.Post<MsgStandaloneInfo>(SERVER_API_STANDALONE_SETTLEMENT, new { chapter.id, passed_wave, success }).progress!;

    /// <summary>
    /// The score is tied to the wave, so wave 25 must show up later as a record of 2500.
    /// </summary>
    private MsgAdventure EndAdventure(string battle_id, int wave) =>
        Me.Post<MsgAdventure>(SERVER_API_ADVENTURE_END, new { battle_id, cfg_id = 1, wave, score = 100 * wave, win = false });

    [Fact]
    public void A_loss_keeps_the_best_wave_and_a_win_opens_the_next_chapter()
    {
        var first = Chapter(0);
        var second = Chapter(1);
        // A chapter that is not open yet is rejected, while an impossible wave in an open one is
        // an invalid parameter.
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_STANDALONE_SETTLEMENT, new { second.id, passed_wave = 1, success = true }));
        Assert.Equal(
            ResultCode.InvalidParam, Me.Try(SERVER_API_STANDALONE_SETTLEMENT, new { first.id, passed_wave = 999, success = true }));

        Settle(first, 3);
        // The payment is the row of the wave reached in the chapter's wave group, not a sum over
        // waves 1 to 3.
        var paid = BattleWaveConfigCategory.Instance.Get(RoomConfigCategory.Instance.Get(first.id)!.wave_group, 3)!.end_rewards;
        Assert.Equal([(ReasonId.BATTLE_END, ThingText.Join(paid))], Me.Rewards);
        Assert.Equivalent(new { current_id = first.id, current_wave = 3 }, Settle(first, 1));
        Assert.Equivalent(new { current_id = second.id, select_id = second.id, current_wave = 0 }, Settle(first, first.box3_wave, true));
        // Winning an old chapter again must not move the player on a second time.
        Assert.Equivalent(new { current_id = second.id, current_wave = 0 }, Settle(first, first.box3_wave, true));
    }

    [Fact]
    public void The_last_chapter_stays_current_and_counts_as_passed()
    {
        var last = Chapter(^1);
        Me.Post(SERVER_API_DEV, new { command = $"setstandalone {last.id} 0" });
        // Jumping to the last chapter counts one battle for each chapter before it.
        Assert.Equal(BattleStandloneConfigCategory.Instance.GetAll().Count - 1, Me.Read(Battles.Fought));
        // The win is sent one wave short, yet the record shows the full box3_wave: with no next
        // chapter to open, a win fills up the last one.
        Assert.Equivalent(new { current_id = last.id, current_wave = last.box3_wave }, Settle(last, last.box3_wave - 1, true));
        Assert.Equal(last.id, Me.Read(player => Counters.Value(player, MissionCondition.PassStandalone_Main)));
    }

    /// <summary>
    /// A battle costs 5. With 3 left the price is cut to 3 and the battle is still settled, so
    /// stamina ends at zero and not below.
    /// </summary>
    [Theory, InlineData(20, 15), InlineData(3, 0), InlineData(0, 0)]
    public void A_battle_takes_its_stamina_or_what_there_is(int before, int after)
    {
        Me.Set(new ThingPowerParam(before));
        Settle(Chapter(0), 0);
        Assert.Equal(after, Me.Count(Stamina));
    }

    [Fact]
    public void Boxes_open_in_order_once_their_wave_is_reached()
    {
        var chapter = Chapter(0);
        var form = new { chapter_id = chapter.id };
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_STANDALONE_OPENBOX, form));
        // Reaching exactly the first box's wave is enough for that box, and the second attempt
        // fails because the next box asks for a later wave.
        Settle(chapter, chapter.box1_wave);
        Me.Post(SERVER_API_STANDALONE_OPENBOX, form);
        Assert.Equal([(ReasonId.STANDALONE_BOX, ThingText.Join(chapter.box1_reward))], Me.Rewards);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_STANDALONE_OPENBOX, form));

        Settle(chapter, chapter.box3_wave, true);
        // The form names no box; the server takes the next one in order. This call opens the
        // second and the following one the third, whose reward alone is left in Me.Rewards.
        Me.Post(SERVER_API_STANDALONE_OPENBOX, form);
        Assert.Equal(3, Me.Post<MsgStandaloneInfo>(SERVER_API_STANDALONE_OPENBOX, form).all_box.Single().box_index);
        Assert.Equal([(ReasonId.STANDALONE_BOX, ThingText.Join(chapter.box3_reward))], Me.Rewards);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_STANDALONE_OPENBOX, form));
    }

    [Fact]
    public void An_advertisement_doubles_a_battle_once_and_three_battles_a_day()
    {
        // ad_count is what remains of the day: the three rounds expect 2, 1 and 0.
        for (var left = 2; left >= 0; left--)
        {
            Settle(Chapter(0), 2);
            var paid = Me.Rewards.Single().Things;
            Assert.Equal(left, Me.Post<MsgStandaloneInfo>(SERVER_API_STANDALONE_WATCHAD).progress!.ad_count);
            // The advertisement pays the same things as the battle did, under a reason of its own,
            // and a second viewing for that battle is refused.
            Assert.Equal([(ReasonId.STANDALONE_AD, paid)], Me.Rewards);
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_STANDALONE_WATCHAD));
        }
        // The fourth battle has not been doubled, so only the daily limit refuses it. The next day
        // the same battle can still be doubled without a new one.
        Settle(Chapter(0), 2);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_STANDALONE_WATCHAD));
        Server.SkipToNextDay();
        Me.Post(SERVER_API_STANDALONE_WATCHAD);
    }

    [Fact]
    public void A_result_that_is_sent_again_pays_and_counts_nothing_even_after_a_restart_and_many_battles()
    {
        var room_cfg_id = ChapterProgress.First;
        // The report and the settlement share this key. The report counts the battle and the
        // settlement pays it, and each must recognise a repeat by itself.
        var battle_key = "6b1f";
        var settlement = new { id = room_cfg_id, passed_wave = 3, success = false, battle_key };
        var report = new { room_cfg_id, passed_wave = 3, success = false, battle_key };
        for (var i = 0; i < 3; i++)
        {
            Me.Post(SERVER_API_ADVENTURE_REPORT_STATISTIC, report);
            Assert.Equal(3, Me.Post<MsgStandaloneInfo>(SERVER_API_STANDALONE_SETTLEMENT, settlement).progress!.current_wave);
            Assert.Equal(i == 0 ? 1 : 0, Me.Rewards.Count);
            // The second round repeats within one run of the server, the third after the restart,
            // so the key must outlive the process. The player has to connect again before the next
            // call.
            if (i != 1) continue;
            Server.Restart();
            Me.Connect();
        }
        Assert.Equal(1, Me.Read(Battles.Fought));

        // The keys "0" to "99" are new, so the count rises from 1 to 101. The first key must still
        // be known after that many others.
        for (var battle = 0; battle < 100; battle++)
            Me.Post(SERVER_API_ADVENTURE_REPORT_STATISTIC, report with { battle_key = $"{battle}" });
        Assert.Equal(101, Me.Read(Battles.Fought));
        Me.Post(SERVER_API_ADVENTURE_REPORT_STATISTIC, report);
        Assert.Equal(101, Me.Read(Battles.Fought));
        // The length is checked too: a key of 65 characters is refused.
        Assert.Equal(ResultCode.InvalidParam,
            Me.Try(SERVER_API_STANDALONE_SETTLEMENT, settlement with { battle_key = new string('1', 65) }));
    }

    [Fact]
    public void An_adventure_pays_once_a_battle_and_each_award_once()
    {
        var claim = new { adventure_cfg_id = 1 };
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ADVENTURE_AWARD, claim));
        // The battle has to be recorded first; its id is what makes the end payable once.
        var battle = Me.RecordBattle();
        EndAdventure(battle, 25);
        Assert.Equal(ReasonId.BATTLE_END, Me.Rewards.Single().Reason);
        // The same battle is sent again with a better wave. Neither the payment nor the record may
        // follow it, so the maximum stays 25.
        Assert.Equal(25, EndAdventure(battle, 40).max_wave);
        Assert.Empty(Me.Rewards);
        Assert.Equal(25, EndAdventure(Me.RecordBattle(), 12).max_wave);

        // Wave 25 covers the award rows at 10 and 20, and one claim takes both. The reply holds
        // the highest row claimed in each of the two series.
        Assert.Equivalent(new { award_one_time = 20, award_season = 20 }, Me.Post<MsgAdventure>(SERVER_API_ADVENTURE_AWARD, claim));
        AdventureAwardConfig[] rows =
            [AdventureAwardConfigCategory.Instance.Get(1, 10)!, AdventureAwardConfigCategory.Instance.Get(1, 20)!];
        // The one-time and the season awards of both rows arrive as one merged payment, so the
        // expected list has to be merged the same way.
        var due = ThingParamUtil.Merge([.. rows.Select(row => row.one_time_award!), .. rows.Select(row => row.season_award!)], false);
        Assert.Equal([(ReasonId.Adventure, ThingText.Join(due))], Me.Rewards);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ADVENTURE_AWARD, claim));

        // The card shows 100 * 25 = 2500; the repeated battle with wave 40 would have left 4000.
        var card = Me.Post<MsgProvideData>(SERVER_API_CHECK_USER_BASIC_INFO, new { check_uid = Me.Uid }).battle_record_data;
        Assert.Equivalent(new { normal_max_wave = 25, normal_best_record = 2500L, hard_max_wave = 0 }, card);
    }

    [Fact]
    public void A_new_season_starts_from_wave_zero_and_keeps_the_one_time_awards_due()
    {
        var season_end = EndAdventure(Me.RecordBattle(), 10).refresh_time;
        // Stops on the very second at which the season ends, which already belongs to the new one.
        Server.Skip(seconds: season_end - Server.Now);
        var record = Me.Post<MsgAdventureList>(SERVER_API_ADVENTURE_GET).list[0];
        Assert.Equivalent(new { max_wave = 0, history_max_wave = 10, award_season = 0, refresh_time = season_end + Clock.Week }, record);

        // Only the one-time award is paid. It is measured by history_max_wave, still 10, while the
        // season award is measured by the new season's wave, which is 0.
        Me.Post(SERVER_API_ADVENTURE_AWARD, new { adventure_cfg_id = 1 });
        Assert.Equal(
            [(ReasonId.Adventure, ThingText.Write(AdventureAwardConfigCategory.Instance.Get(1, 10)!.one_time_award!))], Me.Rewards);
    }

    /// <summary>
    /// Beyond twelve hours nothing is added, so 5000 minutes count as 720.
    /// </summary>
    [Theory, InlineData(90, 90), InlineData(5000, 720)]
    public void The_idle_pile_grows_by_the_minute_for_twelve_hours(int away, int counted)
    {
        Me.PassChapters(2);
        // The 59 seconds must be dropped: 90 minutes and 59 seconds count as 90.
        Server.Skip(minutes: away, seconds: 59);
        var hourly = MythicAfkRewardConfigCategory.Instance.Get(Chapter(2).id)!.reward;
        var pile = Me.Post<MsgAfkReward>(SERVER_API_AFK_REWARD_REFRESH).reward_already_get;
        // The pile is shown in thousandths. An hourly 4 over 90 minutes gives 4 * 90 * 1000 / 60 =
        // 6000, which is paid below as 6. Multiplying before dividing keeps the fraction of an
        // hour.
        Assert.Equal(ThingText.Join(hourly.Select(thing => thing.Clone(thing.GetCount() * counted * 1000 / 60))), pile);

        Assert.Equal(Server.Now, Me.Post<MsgAfkReward>(SERVER_API_AFK_REWARD_GET).last_pick_reward_time);
        Assert.Equal(
            [(ReasonId.AFK_REWARD, ThingText.Join(hourly.Select(thing => thing.Clone(thing.GetCount() * counted / 60))))], Me.Rewards);
        // The claim moved the pick-up time to now, so there is nothing left to take.
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_AFK_REWARD_GET));
    }

    [Theory, InlineData(7), InlineData(59), InlineData(110)]
    public void The_pile_brings_as_much_however_often_it_is_picked_up(int minutes)
    {
        Me.PassChapters(9);
        // Dates the last pick-up back by 60 minutes, so the next call has something to pay. That
        // claim empties the pile and starts the count at this moment, before the balance is noted.
        Me.Post(SERVER_API_DEV, new { command = "afk_reward_time 60" });
        Me.Post(SERVER_API_AFK_REWARD_GET);
        var before = Me.Count(MoneyType.MythicStone);
        for (var pick = 0; pick < 60; pick++)
        {
            Server.Skip(minutes: minutes);
            Me.Post(SERVER_API_AFK_REWARD_GET);
        }
        var hourly = MythicAfkRewardConfigCategory.Instance.GetConfig(Me.Get<ChapterProgress>().current_id)!.reward
            .Single(thing => thing is ThingMoneyParam { money_type: MoneyType.MythicStone }).GetCount();
        // Sixty picks of 7 minutes are 420 minutes or 7 hours, hence hourly * 7. This holds only
        // if each pick carries its remainder over: with an hourly 5, seven minutes alone would
        // round down to nothing.
        Assert.Equal(hourly * minutes, Me.Count(MoneyType.MythicStone) - before);
    }

    [Fact]
    public void Sweeps_need_the_feature_and_stamina_and_are_limited_without_the_welfare_card()
    {
        var global = GlobalConfigCategory.Single;
        // Ten hours are waiting, so the two refusals can only come from the feature being closed
        // until chapters are passed.
        Me.Post(SERVER_API_DEV, new { command = "afk_reward_time 600" });
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_AFK_REWARD_GET));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_AFK_SWEEP_REWARD_GET));
        Me.PassChapters(2);
        Me.Set(new ThingPowerParam(global.afk_sweep_reward_need_power - 1));
        Assert.Equal(ResultCode.PowerNotEnough, Me.Try(SERVER_API_AFK_SWEEP_REWARD_GET));

        Me.Set(new ThingPowerParam(1000));
        for (var sweeps = 1; sweeps <= global.max_afk_sweep_reward_free_count; sweeps++)
        {
            var state = Me.Post<MsgAfkReward>(SERVER_API_AFK_SWEEP_REWARD_GET);
            // A sweep leaves the pile alone: the last pick-up stays ten hours back while the day's
            // count rises by one.
            Assert.Equal((sweeps, Server.Now - 10 * Clock.Hour), (state.today_advertisement_count, state.last_pick_reward_time));
        }
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_AFK_SWEEP_REWARD_GET));
        // The card lifts the limit that has just refused the sweep.
        Me.Post(SERVER_API_MONTH_CARD_TRY_OUT, new { type = MonthCardType.WelfareCard });
        Me.Post(SERVER_API_AFK_SWEEP_REWARD_GET);
        // Sweeps are counted in today_advertisement_count, yet they do not advance the counter of
        // watched advertisements.
        Assert.Equal(0, Me.Read(player => Counters.Value(player, MissionCondition.WatchAd_Main)));
    }
}
