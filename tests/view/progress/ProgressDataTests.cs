/*
 * Checks what the signed-in client holds of missions, chapters, activities and idle rewards
 * against the account on the server, and with it the dots in RedDotManager. A test prepares the
 * account through Me, signs in, then either changes the account again and has it synchronized, or
 * calls a component and waits for the answer with Finish. What is done to the account before
 * SignIn has to arrive with the login, while later changes come by Sync, a push or a reply. Some
 * tests rewrite the server's answers, or move its clock, to reach states that play alone wouldn't
 * give.
 */
using Xunit;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;
using static Zanpari.Model.StandaloneComponent.BoxState;
using HolidayConfig = Zanpari.Model.ActivityHolidayConfigManager;

namespace Zanpari.View.Tests;

/// <summary>What the client holds of chapters, missions and activities, and the red dots that follow from it.</summary>
public sealed class ProgressDataTests : RealGame
{
    /// <summary>
    /// Place counts from zero among the group's rows with this condition. ElementAt throws if the
    /// config has fewer, so a changed table fails here and not in a later assertion.
    /// </summary>
    private static MissionConfig Mission(MissionGroup group, MissionCondition condition, int place = 0) =>
        Missions.Of(group).Where(row => row.condition == condition).ElementAt(place);

    /// <summary>
    /// The key of a dot is put together from the group's config and the row's id, so a mission can
    /// only be looked up by way of its group.
    /// </summary>
    private static bool HasDot(MissionConfig row)
    {
        var group = MissionGroupConfigCategory.Instance.Get(row.group)!;
        return RedDotManager.GetState(group.reddot, $"{row.id}", group.reddot_group);
    }

    /// <summary>
    /// The component's list is disposed on return, so its rows are copied into a list that the
    /// caller may keep.
    /// </summary>
    private static List<MissionConfig> Shown(MissionGroup group)
    {
        using var shown = MissionComponent.Instance.GetSortedShowConfigs(group);
        return [.. shown.List];
    }

    /// <summary>
    /// The counter belongs to the condition and not to the row: missions that share a condition
    /// share their progress.
    /// </summary>
    private void Reach(MissionConfig row)
    {
        Me.Edit(player => Counters.Set(player, row.condition, row.target_condition_value));
        Sync();
    }

    private void EndAdventure(int cfg_id, int wave) => Me.EndBattle(wave, adventure_cfg_id: cfg_id);

    [Fact]
    public void A_chain_shows_its_next_mission_and_lists_go_from_claimable_to_locked()
    {
        SignIn();
        var first = Mission(MissionGroup.Main, MissionCondition.Summon_Main);
        var second = Mission(MissionGroup.Main, MissionCondition.Summon_Main, 1);
        Assert.False(HasDot(first));
        Reach(first);
        Assert.True(HasDot(first));
        Assert.True(Finish(MissionComponent.Instance.GetAward(first.id)));
        Assert.False(HasDot(first));
        // The links of a chain have the same pre. Exactly one of them is listed, and claiming the
        // first puts the second in its place.
        Assert.Equal([second], Shown(MissionGroup.Main).Where(row => row.pre == first.pre));

        var login = Mission(MissionGroup.Daily, MissionCondition.Login_Daily);
        var kills = Mission(MissionGroup.Daily, MissionCondition.KillMonster_Daily);
        // One mission of each kind is needed for the order: kills is reached and left unclaimed,
        // so it comes first, and login is claimed, so it is the last before the locked ones. The
        // sign-in itself has fulfilled login.
        Reach(kills);
        Finish(MissionComponent.Instance.GetAward(login.id));
        var daily = Shown(MissionGroup.Daily);
        Assert.Equal(kills, daily[0]);
        Assert.Equal(login, daily.Last(MissionComponent.Instance.IfUnlock));
        Assert.False(MissionComponent.Instance.IfUnlock(Shown(MissionGroup.Mainline6)[^1]));
    }

    [Fact]
    public void A_mission_that_a_chapter_has_unlocked_has_its_dot_right_after_the_login()
    {
        // Both the chapters and the recruits are in the account before the client exists. No Sync
        // follows the login, so the dot has to come from what the login loads.
        var recruit = Mission(MissionGroup.Daily, MissionCondition.Recruit_Daily);
        Me.PassChapters(8);
        Me.Report(MissionConditionType.Recruit, recruit.target_condition_value);
        SignIn();
        Assert.True(HasDot(recruit));
    }

    [Fact]
    public void A_running_client_follows_into_the_next_day()
    {
        var summons = Mission(MissionGroup.Daily, MissionCondition.Summon_Daily);
        var of_day_two = Mission(MissionGroup.SevenDay2, MissionCondition.Login_Main);
        var box = ActiveAwardConfigCategory.Instance.Get(ActiveType.Daily)!.Values.First();
        // Home has an entry to the holiday by then.
        Me.SetBattleCount(50);
        SignIn();
        Reach(summons);
        // Gives exactly the points that the first box asks for, which is enough to light its dot.
        Give(new ThingActiveParam(ActiveType.Daily, box.value));
        // The holiday component answers for the activity that is set as shown, so this comes
        // before its calls. Single also makes sure that there is just one.
        HolidayConfig.SetCurShowActivityId(HolidayConfig.dic__global_id__global_config.Keys.Single());
        // Today's login reward and free gift are taken so that their dots are out, and can only be
        // lit again by the new day.
        Finish(ActivityHolidayComponent.Instance.RequestGetLoginReward(1));
        Finish(ActivityHolidayComponent.Instance.BuyFreeGift(1));
        // In the order of Dots: the summon mission, the daily box, the mission of day two, the
        // holiday's login and its gift. The first two go out overnight, and the other three come
        // on.
        Assert.Equal([true, true, false, false, false], Dots());

        Server.SkipToNextDay();
        // The device's timers haven't run through the night: have them look at the clock, as a sign-in does.
        Framework.EventSystem.Instance.PublishSync(new EventType.TimeInitialize());
        Play(4);
        Assert.Equal([false, false, true, true, true], Dots());
        Assert.Equal(0, ActiveComponent.Instance.GetActiveValue(ActiveType.Daily));

        bool[] Dots() =>
        [
            HasDot(summons), RedDotManager.GetState("DailyActive", $"{box.id}"), HasDot(of_day_two),
            RedDotManager.GetState("ActivityHolidayLogin"), RedDotManager.GetState("ActivityHolidayGift"),
        ];
    }

    [Fact]
    public void Points_that_arrive_before_the_load_do_not_make_an_opened_box_claimable()
    {
        var box = ActiveAwardConfigCategory.Instance.Get(ActiveType.Daily)!.Values.First();
        SignIn();
        Give(new ThingActiveParam(ActiveType.Daily, box.value));
        Finish(ActiveCommand.GetAward(box.id));
        var points = ActiveComponent.Instance;
        // Drops what the client knows of points and opened boxes, while the server still has the
        // box as opened.
        points.Forget();

        // The account has the box's value and one point more, so by points alone the box would
        // look claimable. Until the load the client can't tell that it was opened, and must not
        // light the dot.
        Give(new ThingActiveParam(ActiveType.Daily, 1));
        Assert.False(RedDotManager.GetState("DailyActive", $"{box.id}"));
        Finish(points.Load(ActiveType.Daily));
        Assert.True(points.GetState(box.id));
    }

    /// <summary>
    /// Step 1 has a successor and step 10 has none, which is the only difference in what is
    /// expected.
    /// </summary>
    [Theory, InlineData(1, true), InlineData(10, false)]
    public void A_claimed_mainline_step_keeps_its_dot_only_if_another_follows(int step, bool follows)
    {
        Me.PassChapters(8);
        Me.Edit(player => player.Get<MainlineState>().step = step);
        SignIn();
        var mainline = MainlineComponent.Instance;
        var rows = Missions.Of(MainlineConfigCategory.Instance.Get(step)!.mission_group);
        Reach(rows[0]);
        // One reached mission lights the dot for missions, but the step's own award needs all of
        // its rows claimed.
        Assert.Equal((false, true), Dots());
        rows.ForEach(Reach);
        rows.ForEach(row => Finish(mainline.GetMissionAward(row.id)));
        Assert.Equal((true, false), Dots());
        Assert.True(Finish(mainline.GetStepAward()));
        // With the award taken, the step's dot now stands for moving on. It stays for step 1 and
        // goes out for step 10.
        Assert.Equal((follows, false), Dots());
        if (!follows) return;
        Assert.True(Finish(mainline.NextStep()));
        Assert.Equal((step + 1, false), (mainline.mainline!.step, Dots().Step));

        static (bool Step, bool Mission) Dots() =>
            (RedDotManager.GetState("MainlineStepAward"), RedDotManager.GetState("MainlineMissionAward"));
    }

    [Fact]
    public void Boxes_follow_the_settlement_and_a_refused_one_says_so()
    {
        SignIn();
        var chapters = StandaloneComponent.Instance;
        var third = BattleStandloneConfigCategory.Instance.Get(chapters.cur_id)!;
        // The battle ends at the wave of the second box, so two of the three boxes are reached.
        Assert.Equal(
            ResultCode.Success, Finish(chapters.Settlement(third.id, third.box2_wave, false, 0, "standalone", new(), "1")));
        // The call names the chapter and not a box. With two boxes reached, it opens the first and
        // leaves the second Active.
        Finish(chapters.OpenBox(third.id));
        Finish(chapters.OpenBox(third.prev_id));
        Assert.Equal([Opend, Active, Locked], chapters.GetBoxState(third.id));
        Assert.Equal([Locked, Locked, Locked], chapters.GetBoxState(third.next_id));
        Assert.Equal([(3, 1), (5, 0), (6, 0)], new[] { third.prev_id, third.id, third.next_id }.Select(chapters.GetBoxRewardCount));

        // The next chapter is still locked. The client may look at it, but the choice stays with
        // the client and no request is sent.
        Finish(chapters.SetSelectedID(third.next_id));
        Assert.Equal(third.next_id, chapters.cur_select_id);
        Assert.Empty(Sent(SERVER_API_STANDALONE_SELECTID));
        Assert.Equal(ResultCode.Reject, Finish(chapters.Settlement(third.next_id, 1, true, 0, "standalone", new(), "2")));
    }

    [Fact]
    public void The_chosen_adventure_outlasts_a_restart_and_old_awards_keep_their_dot_in_a_new_season()
    {
        // Fought before the first login and followed by seven days, so the client starts in a new
        // season: its best wave is 0 again, while the chosen adventure and the unclaimed award
        // remain.
        EndAdventure(2, 10);
        Server.Skip(days: 7);
        SignIn();
        var adventures = AdventureComponent.Instance;
        Assert.Equal((2, 0), (adventures.GetSelectTarget(), adventures.Get(2)!.max_wave));
        Assert.True(RedDotManager.GetState("Adventure", "2", "2"));
        Assert.True(Finish(adventures.GetReward(2)));
        Assert.False(RedDotManager.GetState("Adventure", "2", "2"));

        adventures.SetSelectTarget(1);
        SignIn();
        // The instance is read anew, since the variable was filled before the second sign-in.
        Assert.Equal(1, AdventureComponent.Instance.GetSelectTarget());
    }

    [Fact]
    public void The_idle_pile_shows_whole_things_and_has_a_dot_after_an_hour()
    {
        // The reply counts in thousandths. 2500 of money shows as 2, and 999 of experience is less
        // than one whole and is left out of the list.
        Network.Change<MsgAfkReward>(
            SERVER_API_AFK_REWARD_REFRESH, reply => reply.reward_already_get = "ThingExpParam:999+ThingMoneyParam:1:2500");
        SignIn();
        var idle = AfkRewardComponent.Instance;
        Assert.Equal("ThingMoneyParam:1:2", ThingText.Join(idle.Afk_Reward_List));
        Assert.False(RedDotManager.GetState("AfkReward"));
        Server.Skip(hours: 1);
        // Calls the check directly, since skipping the server's clock doesn't make the client's
        // timers run.
        idle._CheckReddot();
        Assert.True(RedDotManager.GetState("AfkReward"));
        Finish(idle.GetAfkReward());
        Assert.False(RedDotManager.GetState("AfkReward"));
    }

    [Fact]
    public void The_pass_has_a_dot_while_an_open_track_has_something_to_claim()
    {
        Me.Give(new ThingBattlePassExpParam(1000));
        SignIn();
        var pass = BattlePassComponent.Instance;
        Finish(pass.CheckData(true));
        Assert.True(RedDotManager.GetState("BattlePass"));
        Assert.NotEmpty(Finish(pass.PickAward()));
        Assert.False(RedDotManager.GetState("BattlePass"));
        // The levels were reached before, but the first claim could only empty the open track.
        // Opening the advanced one makes its awards for the same levels claimable, and the dot
        // returns.
        Give(new ThingBattlePassParam(BattlePassType.AdvancedBattlePass, 1));
        Finish(pass.CheckData(false));
        Assert.True(RedDotManager.GetState("BattlePass"));
    }

    [Fact]
    public void Two_holidays_keep_their_own_states_and_shops()
    {
        const int Other = 7;
        // The second holiday exists only in the client's config, with one row in its shop and an
        // end that doesn't come.
        Network.Change<MsgConfigActivityHolidayResult>(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG, rows =>
        {
            rows.config_global.Add(new() { activity_id = Other, end_time = int.MaxValue });
            rows.arr_config_summon_shop.Add(new() { cfg_id = 99, global_id = Other, layer = 1 });
        });
        // The server knows only its own holiday, so it is asked about that one, and the answer is changed for the other.
        var own = Me.Read(player => HolidayRows.ActivityId(player.Clock));
        var asked = 0;
        Network.Change<MsgActivityHolidayInfoResult>(
            LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO, info => info.login_count = asked == own ? 1 : 5);
        // Taken after Network.Change, so that the wrapper below calls the answer that already
        // includes the change to login_count.
        var answer = Network.Answers[LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO];
        Network.Answers[LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO] = form =>
        {
            // The id has to be noted before it is replaced, because the change above reads it
            // while the answer is made: 7 gives 5 logins, and the server's own id gives 1.
            asked = int.Parse(form["global_id"]);
            return answer(new(form) { ["global_id"] = $"{own}" });
        };
        SignIn();

        var holiday = ActivityHolidayComponent.Instance;
        HolidayConfig.SetCurShowActivityId(Other);
        Assert.Equal((5, 1), (holiday.login_count, holiday.GetHolidaySummonShopLayerItemCountList().Sum()));
        HolidayConfig.SetCurShowActivityId(own);
        Assert.Equal((1, 3), (holiday.login_count, holiday.GetHolidaySummonShopConfigsByLayer(1).Count));

        Assert.False(RedDotManager.GetState("ActivityHolidaySummonShop"));
        Give(HolidayRows.Candy(100));
        Assert.True(RedDotManager.GetState("ActivityHolidaySummonShop"));

        // Without the rewriting, the server is asked about a holiday that it doesn't know, and the
        // client has to pass on the failure.
        Network.Answers.Clear();
        Assert.False(Finish(holiday.RequestInfo(Other)));
    }

    [Fact]
    public void Guides_are_remembered_and_hints_last_for_one_login()
    {
        ShowsHints = true;
        SignInAsNewPlayer();
        Assert.True(GuideComponent.Instance.CheckRun(77));
        Assert.True(GuideComponent.Instance.CanSkipGuide());
        Finish(UserCommand.SendGuide(77));
        Assert.False(GuideComponent.Instance.CanSkipGuide());
        TutorialSoftComponent.Instance.SetDone(TutorialGroup.Hatch);
        Assert.Equal([true, false], new[] { TutorialGroup.Hatch, TutorialGroup.Recruit }.Select(TutorialSoftComponent.Instance.IsDone));

        // A finished guide is kept with the account and so survives the new login. A hint that is
        // done is only held by the client and starts over.
        SignIn();
        Assert.False(GuideComponent.Instance.CheckRun(77));
        Assert.False(TutorialSoftComponent.Instance.IsDone(TutorialGroup.Hatch));
    }

    [Fact]
    public void A_group_is_claimed_at_once_and_a_refused_claim_fetches_it_again()
    {
        var kills = Mission(MissionGroup.Daily, MissionCondition.KillMonster_Daily);
        MissionConfig[] due = [Mission(MissionGroup.Daily, MissionCondition.Login_Daily), kills];
        SignIn();
        var missions = MissionComponent.Instance;
        Reach(kills);
        Assert.True(Finish(missions.GetAwardGroup(MissionGroup.Daily)));
        Assert.All(due, row => Assert.Equal((MissionState.AWARD_RECEIVED, false), (missions.GetState(row.id), HasDot(row))));
        // A claim that succeeds updates the states from its own reply, without loading the group.
        Assert.Empty(Sent(SERVER_API_MISSION_LOAD));

        Assert.False(Finish(missions.GetAwardGroup(MissionGroup.Daily)));
        Assert.False(Finish(missions.GetAward(kills.id)));
        // One load for the refused group and one for the refused single mission.
        Assert.Equal(2, Sent(SERVER_API_MISSION_LOAD).Count(form => form["group"] == $"{(int)MissionGroup.Daily}"));
    }

    [Fact]
    public void A_group_is_claimable_by_its_switch_and_counts_by_its_window()
    {
        const EnableGroup Group = EnableGroup.SevenDayMission1;
        SignIn();
        var groups = EnableGroupComponent.Instance;
        // Claimable needs the switch on and the end not yet past, even before the start. Counting
        // ignores the switch and needs the time within the window, both ends included. So a window
        // from now to now passes both, and one that starts a second later can be claimed but
        // doesn't count.
        var now = TimeUtil.Now();
        (bool Switch, int Start, int End, bool Claimable, bool Counts)[] cases =
        [
            (true, now, now, true, true),
            (true, now - 9, now - 1, false, false),
            (false, now, now + 9, false, true),
            (true, now + 1, now + 9, true, false),
            (false, 0, 0, false, false),
        ];
        foreach (var (enable, start, end, claimable, counts) in cases)
        {
            groups.Update(new MsgGroupEnable { group = Group, enable = enable, start_timestamp = start, end_timestamp = end });
            Assert.Equal((claimable, counts), (groups.IfEnable(Group), groups.IfEnable(Group, now)));
        }

        // This push only names the group.
        Me.Edit(player => player.Push(ProcDefination.EnableGroupPull, new MsgGroupEnablePull { group = Group }));
        // The last case has left the group switched off, so it can only come on through the row
        // that the client fetches after the push.
        Until(() => groups.IfEnable(Group));
        Assert.Equal($"{(int)Group}", Sent(SERVER_API_ENABLE_GROUP_LOAD_ONE)[0]["group"]);
    }

    [Fact]
    public void A_refused_idle_reward_changes_nothing_and_a_granted_level_is_noted()
    {
        SignIn();
        var idle = AfkRewardComponent.Instance;
        Assert.Equal((false, false), (Finish(idle.GetAfkRewardAdvertisement()), Finish(idle.GetAfkLevelReward(2))));
        // The two refusals must not have wiped the time of the last pick.
        Assert.NotEqual(0, idle.Last_Pick_Afk_Reward_Time);

        // The levels come as a text with bars between them. For level 5 it is "1|x|5": the part
        // that is no number is passed over, and 1 and 5 count as received while 2 does not.
        Network.Answers[SERVER_API_AFK_LEVEL_REWARD_GET] =
            form => Wire.Success(new MsgAfkReward { get_level_reward = "1|x|" + form["level"] });
        Assert.True(Finish(idle.GetAfkLevelReward(5)));
        Assert.Equal([true, false, true], new[] { 1, 2, 5 }.Select(idle.IsReceiveLevelReward));
    }
}
