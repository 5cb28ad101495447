/*
 * Follows a deed from the request that does it to the counter it advances, the mission that
 * watches the counter and the reward that is claimed. Value reads counters through the endpoint,
 * Reach sets one straight to a mission's target, and Claim returns the result code, so a test can
 * separate a missing target from a closed group, a locked feature or a claim out of order.
 * Missions are looked up in the config by group and condition, not by id. Daily state and the
 * opening of groups depend on the test clock.
 */
using Xunit;
using static Zanpari.Model.MissionCondition;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>Counters, missions, activity points and the mainline.</summary>
public sealed class MissionTests : ServerRules
{
    /// <summary>
    /// Place counts the rows of one condition within the group, so 1 is the second link of a chain.
    /// A row that does not exist fails the test here.
    /// </summary>
    private static MissionConfig Mission(MissionGroup group, MissionCondition condition, int place = 0) =>
        Missions.Of(group).Where(row => row.condition == condition).ElementAt(place);

    /// <summary>
    /// The sub-condition narrows a counter, for example to one room or to a hero level; 0 asks for
    /// the plain counter.
    /// </summary>
    private long Value(MissionCondition condition, int sub_condition = 0) =>
        Me.Post<MsgUserMissionCondition>(SERVER_API_MISSION_LOAD_CONDITION, new { condition, sub_condition }).value;

    /// <summary>
    /// Skips the deeds themselves. Missions with the same condition share the counter, so this
    /// meets their lower targets too.
    /// </summary>
    private void Reach(MissionConfig row) => Me.Edit(player => Counters.Set(player, row.condition, row.target_condition_value));

    private ResultCode Claim(MissionConfig row) => Me.Try(SERVER_API_MISSION_GET, new { row.id });

    [Fact]
    public void A_battle_report_advances_its_counters_and_pushes_the_missions_that_watch_them()
    {
        // The numbers below differ from one another, so two fields that were mixed up would show
        // in the counters.
        var room_cfg_id = AdventureConfigCategory.Instance.Get(1)!.room_cfg_id;
        Me.Post(SERVER_API_ADVENTURE_REPORT_STATISTIC, new
        {
            room_cfg_id,
            passed_wave = 30,
            success = 0,
            summon = 7,
            kill_monster = 60,
            kill_boss = 3,
            gamble = 4,
            summon_rare = 5,
            summon_legend = 6,
            compose_mythic = 8,
            battle_mission_complete = 9,
            enhance_attack = 10,
            enhance_summon_pool = 11,
            summon_boss_kill = 2,
        });
        // Missions and counters must arrive together in a single push for the whole report.
        var push = Me.Link.Pushed<MsgUserMissionAndCondition>(ProcDefination.MissionPush).Single();
        Assert.Contains(push.mission!.list, record => record.mission_id == Mission(MissionGroup.Daily, Summon_Daily).id);
        Assert.Contains(push.condition!.list, record => record is { condition: Battle_Main, value: 1 });

        MissionCondition[] plain =
        [
            Summon_Main, Summon_Daily, KillMonster_Main, KillBoss_Main, Gamble_Main, SummonRare_Main, SummonLegend_Main, ComposeMythic_Main,
            BattleMissionComplete_Main, BattleEnhanceAttack_Main, BattleEnhanceSummonPool_Main, BattleHuntingBoss_Main,
            AdventureBattle_Main, StandaloneBattle_Main,
        ];
        // The values stand in the order of the conditions above. The room belongs to an adventure,
        // so that counter is 1 and the one for chapters stays 0.
        Assert.Equal([7, 7, 60, 3, 4, 5, 6, 8, 9, 10, 11, 2, 1, 0], plain.Select(condition => Value(condition)));
        MissionCondition[] by_room = [PassBattleWave20_Main, PassBattleWave30_Main, PassBattleWave40_Main, PassBattle_Main];
        // Wave 30 passes the marks at 20 and 30 but not the one at 40, and a lost battle does not
        // count as passed.
        Assert.Equal([1, 1, 0, 0], by_room.Select(condition => Value(condition, room_cfg_id)));

        // A chapter's room is counted as a chapter battle, and the win is kept under that room's
        // own id.
        var chapter = BattleStandloneConfigCategory.Instance.GetAll().Keys.First();
        Me.Post(SERVER_API_ADVENTURE_REPORT_STATISTIC, new { room_cfg_id = chapter, passed_wave = 1, success = 1 });
        Assert.Equal((1, 1), (Value(StandaloneBattle_Main), Value(PassBattle_Main, chapter)));
        // A negative count would lower a counter, so the report is refused as invalid.
        Assert.Equal(
            ResultCode.InvalidParam,
            Me.Try(SERVER_API_ADVENTURE_REPORT_STATISTIC, new { room_cfg_id, passed_wave = 1, success = 1, summon = -1 }));
    }

    [Fact]
    public void A_tenfold_recruit_counts_ten_times()
    {
        // Exactly the price of one single and one tenfold recruit, which must count 1 + 10 = 11.
        Me.Set(new ThingMoneyParam(MoneyType.RecruitToken, 11));
        foreach (var type in new[] { RecruitType.One, RecruitType.Ten })
            Me.Post(SERVER_API_USER_RECRUIT, new { type = (int)type, wave = 0 });
        Assert.Equal(11, Value(Recruit_Daily));
    }

    /// <summary>The deeds of battles have a report of their own.</summary>
    [Fact]
    public void Every_deed_counts_where_it_is_done()
    {
        // Opens the features and pays for everything below. These gifts do not disturb the
        // results, since Counts compares values just before and after a call.
        Me.PassChapters(9);
        Me.Give([.. TestAccount.Things(99_999)]);
        // One form serves both levelling and the star; the latter needs only the hid.
        var hero = new { Me.Get<HeroCollection>().heroes[3007].hid, level_add = 1 };
        var artifact = new { id = 3 };
        // The id belongs to the shop's present list, so the purchase below comes before the
        // refresh.
        var goods = Me.Post<MsgShop>(SERVER_API_SHOP_GET, new { shop_type = ShopType.Daily }).items[0];
        var skin = ShopHeroSkinConfigCategory.Instance.GetAll().Values.First(row => row.param is HeroSkinBuyParam_SkinCurrency);
        var talent = TalentConfigCategory.Instance.Get(1)!.activate_consume.OfType<ThingMoneyParam>();
        var ticket = TicketConfigCategory.Instance.Get(1)!;
        var pack = IapProductConfigCategory.Instance.Get(ShopDiamondConfigCategory.Instance.Get(1)!.iap_id)!;

        Counts(SERVER_API_USER_HATCH_OPEN_EGG, new { cid = 1, count = 10 }, (Hatch_Main, 10));
        Counts(SERVER_API_SHOP_BUY, new { shop_type = ShopType.Daily, goods.id }, (ShopPurchase_Main, 1));
        Counts(SERVER_API_SHOP_BUY_SKIN, new { skin.id }, (ShopPurchase_Main, 1));
        Counts(SERVER_API_SHOP_REFRESH, new { shop_type = ShopType.Daily, ad = true }, (WatchAd_Main, 1));
        // The tenfold recruit counts ten recruits but only one start.
        Counts(SERVER_API_USER_RECRUIT, new { type = (int)RecruitType.Ten, wave = 0 }, (Recruit_Main, 10), (RecruitBattleStart_Main, 1));
        Counts(SERVER_API_HERO_LEVEL_UP, hero, (HeroLevelUp_Main, 1));
        Counts(SERVER_API_HERO_STAR_UP, hero, (HeroStarUpgrade_Main, 1));
        // The expected 0 matters: a dig without an advertisement must leave that counter alone,
        // while the next call advances both.
        Counts(SERVER_API_ARTIFACT_DIG, new { ad = false, count = 10 }, (ArtifactDig_Main, 10), (WatchAd_Main, 0));
        Counts(SERVER_API_ARTIFACT_DIG, new { ad = true, count = 1 }, (ArtifactDig_Main, 1), (WatchAd_Main, 1));
        Counts(SERVER_API_ARTIFACT_UPGRADE_LEVEL, artifact, (ArtifactLevelUp_Main, 1));
        Counts(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, artifact, (ArtifactStarUp_Main, 1));
        Counts(SERVER_API_TRAINER_TALENT_ACTIVATE, new { id = 1 },
            (UpgradeTalent_Main, 1), (ConsumeCoin_Main, talent.Single(price => price.money_type == MoneyType.Coin).count));
        // The battle is lost at wave 1 and still takes its 5 stamina.
        Counts(SERVER_API_STANDALONE_SETTLEMENT, new { id = 100001, passed_wave = 1, success = false }, (ConsumePower_Main, 5));
        Counts(SERVER_API_TICKET_BUY, new { cfg_id = 1 }, (ConsumeDiamond_Main, ticket.buy_price[0].GetCount()));
        Counts(SERVER_API_TICKET_WATCH_AD, new { cfg_id = 1 }, (WatchAd_Main, 1));
        // What counts is the configured price, without its fraction, and not the money field of
        // the form.
        Counts(SERVER_API_BUY_TEST, new { order_id = "1", productId = pack.product_id_googleplay, param = $"{pack.id}|1", money = 1 },
            (Charge_Main, (long)pack.price));
        // Claiming the login mission brings 15 activity points, and these are a deed of their own.
        Counts(SERVER_API_MISSION_GET, new { Mission(MissionGroup.Daily, Login_Daily).id }, (GetMissionDayActive_Main, 15));

        void Counts(string path, object form, params (MissionCondition Condition, long By)[] deeds)
        {
            // ToList is needed to read the counters before the request. Left lazy, they would be
            // read after it and each difference would be 0.
            var before = deeds.Select(deed => Value(deed.Condition)).ToList();
            Me.Post(path, form);
            Assert.Equal(deeds, deeds.Zip(before, (deed, start) => (deed.Condition, Value(deed.Condition) - start)));
        }
    }

    [Fact]
    public void Counters_of_states_follow_what_is_owned()
    {
        // The level to reach is stored as text in the mission's sub-condition.
        var level = Mission(MissionGroup.Main, HeroCountWithLevel_Main).sub_condition.ToInt();
        Assert.Equal((1, 0), (Value(Level_Main), Value(HeroCountWithLevel_Main, level)));
        // Exactly the experience of the first row lifts the player from level 1 to 2.
        Me.Give(new ThingExpParam(LevelConfigCategory.Instance.Get(1)!.exp));
        Me.Give(new ThingArtifactParam(ArtifactConfigCategory.Instance.GetAll().Keys.First(), 3));
        // The level is written without a request that could report it, so the counter must be
        // worked out from the heroes owned. The artifact counts as 1 unlocked although 3 are
        // given.
        Me.Edit(player => player.Get<HeroCollection>().heroes.Values.First().level = level);
        Assert.Equal((2, 1, 1), (Value(Level_Main), Value(HeroCountWithLevel_Main, level), Value(ArtifactUnlock_Main)));
    }

    [Fact]
    public void A_daily_mission_and_its_box_pay_once_a_day()
    {
        var login = Mission(MissionGroup.Daily, Login_Daily);
        var box = ActiveAwardConfigCategory.Instance.Get(ActiveType.Daily)!.Values.First();
        // The second round proves that the claims and the activity points of the first day are
        // gone, since the box is refused again before it is earned.
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ACTIVE_GET, new { box.id }));
            Assert.Equal(ResultCode.Success, Claim(login));
            Assert.Equal([(ReasonId.MISSION, ThingText.Join(login.reward))], Me.Rewards);
            // The synced value equals this reward alone, so the day's points started from zero.
            Assert.Equal(login.reward.OfType<ThingActiveParam>().Single().count, Me.Link.Synced<MsgUserActive>().Single().value);
            Assert.Equal(ResultCode.Reject, Claim(login));

            // Tops the points up by the box's full threshold, so it is reached whatever the login
            // mission gave.
            Me.Give(new ThingActiveParam(ActiveType.Daily, box.value));
            Assert.True(Me.Post<MsgUserActiveAward>(SERVER_API_ACTIVE_GET, new { box.id }).state);
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ACTIVE_GET, new { box.id }));

            Server.SkipToNextDay();
            // The new day has cleared the counter, and no login is counted until the check below.
            Assert.Equal(ResultCode.Reject, Claim(login));
            Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
            // The second check on the same day must add nothing: after the first round the total
            // is 2 and the daily counter 1.
            Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
            Assert.Equal((day + 1, 1), (Value(Login_Main), Value(Login_Daily)));
        }
    }

    [Fact]
    public void A_chain_is_claimed_in_order_and_a_locked_feature_pays_nothing()
    {
        var first = Mission(MissionGroup.Main, Summon_Main);
        var second = Mission(MissionGroup.Main, Summon_Main, 1);
        // The shared counter now satisfies both links, so the second is refused only because the
        // first is unclaimed.
        Reach(second);
        Assert.Equal(ResultCode.Reject, Claim(second));
        // Claiming the group takes the links in order, so both are paid by one call. A repeat
        // finds nothing to pay and is refused.
        var claimed = Me.Post<MsgUserMissionList>(SERVER_API_MISSION_GET_GROUP, new { group = MissionGroup.Main }).list;
        Assert.Equal([first.id, second.id], claimed.Select(record => record.mission_id));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MISSION_GET_GROUP, new { group = MissionGroup.Main }));

        // Opens the sixth step's group and meets the target, which leaves the locked feature as
        // the only reason for the refusal. Passing the chapters alone then makes the claim
        // succeed.
        Me.Edit(player => player.Get<MainlineState>().step = 6);
        var hatch = Mission(MissionGroup.Mainline6, Hatch_Mainline);
        Reach(hatch);
        Assert.Equal(ResultCode.Reject, Claim(hatch));
        Me.PassChapters(8);
        Assert.Equal(ResultCode.Success, Claim(hatch));
    }

    /// <summary>
    /// The rows lie on both sides of each boundary: closed on day 1, open from 2 to 14, closed on
    /// 15.
    /// </summary>
    [Theory, InlineData(1, false), InlineData(2, true), InlineData(14, true), InlineData(15, false)]
    public void The_second_days_missions_are_open_from_that_day_to_the_fourteenth(int day, bool open)
    {
        var mission = Mission(MissionGroup.SevenDay2, Summon_Main);
        Reach(mission);
        // The account's first day is day 1, so day 2 is one day ahead. The target was met before,
        // so the calendar alone decides.
        Server.Skip(days: day - 1);
        Assert.Equal(open, Me.Post<MsgGroupEnable>(SERVER_API_ENABLE_GROUP_LOAD_ONE, new { group = 2 }).enable);
        var pushed = Me.Link.Pushed<MsgGroupEnable>(ProcDefination.EnableGroupPush);
        // The client is told by a push only when the group is open; on the closed days no enabling
        // record may appear.
        Assert.Equal(open, pushed.Any(record => record is { group: EnableGroup.SevenDayMission2, enable: true }));
        Assert.Equal(open ? ResultCode.Success : ResultCode.Reject, Claim(mission));
    }

    [Fact]
    public void The_mainline_is_climbed_step_by_step()
    {
        Me.PassChapters(8);
        var steps = MainlineConfigCategory.Instance.GetAll().Values.ToList();
        // Rows of different steps can share a counter that Reach sets anew. Ascending order leaves
        // it at the highest target: 10 and then 30 ends at 30, which meets both.
        foreach (var row in steps.SelectMany(step => Missions.Of(step.mission_group)).OrderBy(row => row.target_condition_value))
            Reach(row);
        // The target is met, but the group belongs to the second step while the player is on the
        // first.
        Assert.Equal(ResultCode.Reject, Claim(Missions.Of(steps[1].mission_group)[0]));

        foreach (var step in steps)
        {
            Assert.Equivalent(new { step = step.id, received = false }, Me.Post<MsgMainline>(SERVER_API_MAINLINE_LOAD));
            // The order within a step is fixed: claim its missions, take its award, move on. Each
            // refused call here tries to jump ahead or to repeat the award.
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MAINLINE_AWARD));
            Me.Post(SERVER_API_MISSION_GET_GROUP, new { group = step.mission_group });
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MAINLINE_NEXT));
            Me.Post(SERVER_API_MAINLINE_AWARD);
            Assert.Equal([(ReasonId.MISSION, ThingText.Join(step.award))], Me.Rewards);
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_MAINLINE_AWARD));
            // A next of 0 marks the last step, from which there is no way on. Otherwise this call
            // moves the player to the step that the following round expects.
            Assert.Equal(step.next == 0 ? ResultCode.Reject : ResultCode.Success, Me.Try(SERVER_API_MAINLINE_NEXT));
        }
    }
}
