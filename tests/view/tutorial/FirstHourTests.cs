/*
 * Follows the tutorial hand through a new player's first battles and the tour of the home page,
 * once winning, once losing and once leaving early. FollowUntil gathers in Followed the names of
 * the buttons the hand led to until its condition holds. AssertFollowed compares that list and
 * empties it, so a later check covers just the steps since the previous one. Looks and ShowsHints
 * are set before the sign-in.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class FirstHourTests : Pupil
{
    [BothLanguages]
    public void The_hand_leads_from_the_title_through_both_battles_and_the_whole_tour()
    {
        Looks = true;
        SignInAsNewPlayer();

        FollowUntil(UI.IsOpening<UIHomePage>);
        Assert.Equal(FirstChapter + 1, StandaloneComponent.Instance.cur_id);
        AssertFollowed(
            "Summon_Btn Summon_Btn Summon_Btn Summon_Btn Summon_Btn Empty_Button Merge_Btn Summon_Btn drag",
            "Gamble_Btn Btn_cost Btn_cost Mythic_Btn Submit_Btn drag Close_Btn");

        // Overlay can be null before a lesson begins as well as after the last, so the condition
        // also asks for more than one followed button.
        FollowUntil(() => Followed.Count > 1 && Overlay == null);
        // Three presses of Legend_Btn bring the enhancement from 0 to 3.
        Assert.Equal((4, 3), (Own.summon_level, Own.enhance_level[EnhanceType.Legend]));
        Assert.NotNull(UnitComponent.Instance.GetOnePlayerUnitByID(TutorialSecondBattleConfigCategory.Single.step_2_summon_mythic_id));
        AssertFollowed(
            "Btn_match Levelup_Btn Summon_Btn Summon_Btn Summon_Btn Close_Btn Summon_Btn Summon_Btn Summon_Btn Summon_Btn",
            "btn_quick_mythic_Summon Levelup_Btn Legend_Btn Legend_Btn Legend_Btn");

        FollowGroups(3, "Left_Btn Box_1 Box_2 Box_3 Right_Btn Btn_Guardian btn_click Btn_up");
        Assert.Equal((FirstChapter + 2, FirstChapter + 2), (StandaloneComponent.Instance.cur_id, StandaloneComponent.Instance.cur_select_id));
        Assert.True(HeroComponent.Instance.GetHero(3007)!.level > 1);

        WinChapter();
        FollowGroups(4, "Btn_Shop btn_Dig");
        Assert.NotEmpty(ArtifactComponent.Instance.GetAll());

        WinChapter();
        FollowGroups(5, "Btn_Recruit btn_recruit");
        // Two of the chests had one each.
        Assert.Equal(1, Me.Count(new ThingMoneyParam(MoneyType.RecruitToken, 0)));

        WinChapter();
        FollowGroups(6, "Btn_Bg");
        // One report per group, in order; a group sent twice or skipped would show here.
        Assert.Equal(["1", "2", "3", "4", "5", "6"], Sent(ServerCommon.SERVER_API_ADD_GUIDE).Select(form => form["guide_id"]));
        Assert.Null(Overlay);
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void Whoever_loses_still_gets_the_reward_of_all_that_the_tour_has_him_do()
    {
        ShowsHints = true;
        SignInAsNewPlayer();
        FollowUntil(UI.IsOpening<UIHomePage>);
        // The buttons of the first battle would satisfy Count > 1 at once, so the list is emptied
        // before the second.
        Followed.Clear();
        FollowUntil(() => Followed.Count > 1 && Overlay == null);
        Followed.Clear();
        FollowGroups(3, "Left_Btn Box_1 Box_2 Box_3 Right_Btn Btn_Guardian btn_click Btn_up");
        // Few stop enhancing when the lesson ends. The next mission then asks for the ruins, which come with the third battle.
        Me.Report(MissionConditionType.BattleEnhanceAttack);
        ClaimMissions(MissionCondition.HeroLevelUp_Mainline, MissionCondition.BattleEnhanceAttack_Mainline);
        Tap(ReturnHome(), "btn_link_tutorial");
        Assert.Equal(Say("再打1场战斗就会开放", "This opens after your next battle"), Alert());
        // After the alert the pointer turns to Btn_match, which starts the battle that is missing.
        Until(() => UI.GetOne<UITutorialSoftTop>() is { clickable.Node.Name: "Btn_match" });

        LoseChapter();
        FollowGroups(4, "Btn_Shop btn_Dig");
        ClaimMissions(MissionCondition.ArtifactDig_Mainline);
        Finish(UILinkHelper.Open(LinkType.Shop));
        Opened<UIShopPage>();

        LoseChapter();
        FollowGroups(5, "Btn_Recruit btn_recruit");
        ClaimMissions(MissionCondition.Recruit_Mainline);

        LoseChapter();
        // The three losses have not moved the chapter on from where the second battle left it.
        Assert.Equal(FirstChapter + 2, StandaloneComponent.Instance.cur_id);
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void Whoever_leaves_the_second_lesson_hears_when_he_can_do_what_he_is_asked_for()
    {
        ShowsHints = true;
        SignInAsNewPlayer();
        FollowUntil(() => Room.Instance?.room_id == FirstChapter + 1 && UI.IsOpening<UIBattlePage>());
        var home = ReturnHome();
        Assert.False(home.ui_menu.btn_guardian.Node.Active);
        Tap(home, "btn_link_tutorial");
        Assert.Equal(Say("再打1场战斗就会开放", "This opens after your next battle"), Alert());
    }

    /// <summary>Claims at home whatever is done, which has to be this.</summary>
    private static void ClaimMissions(params MissionCondition[] done)
    {
        var home = ReturnHome();
        var entry = Rows<UIMainlineEntryTpl>(home).Single();
        List<MissionCondition> claimed = [];
        while (IsVisible(home, "btn_mission_award"))
        {
            // Noted before the tap, because claiming moves the entry on to its next mission.
            claimed.Add(entry.unreceived_mission_config!.condition);
            Tap(home, "btn_mission_award");
            Opened<UICommonRewardWindow>();
            ReturnHome();
        }
        // Order counts too, and a mission that was claimable but not expected fails here.
        Assert.Equal(done, claimed);
    }

    private void FollowGroups(int last, string buttons)
    {
        // Holds once the group counts as done and the tour is at rest, so no button of it is still
        // to come when the list is compared.
        FollowUntil(() => !GuideComponent.Instance.CheckRun(last) && !TutorialMain.is_running);
        AssertFollowed(buttons);
    }

    private void AssertFollowed(params string[] buttons)
    {
        // Both sides become one string, so a long sequence may be split over several arguments at
        // any space.
        Assert.Equal(string.Join(' ', buttons), string.Join(' ', Followed));
        Followed.Clear();
    }
}
