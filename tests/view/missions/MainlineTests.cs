/*
 * Leads a player through the mainline: missions are claimed one by one, then the step's award,
 * then the promotion to the next step. Open enters the window from the home entry, and FinishStep
 * plays all missions of the step that the window shows. Progress is made on the server, by Do or
 * by editing the player, and reaches the client by Sync or by MainlineComponent.Load. One test
 * leaves the window aside and claims from the home entry while that is still loading.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class MainlineTests : MissionGame
{
    private UIMainlineWindow Open()
    {
        // The entry has two buttons for the window, and the tap goes to whichever is visible.
        var entry = Rows<UIMainlineEntryTpl>(GoHome()).Single();
        Tap(entry, IsVisible(entry, "btn_open_window_1") ? "btn_open_window_1" : "btn_open_window_2");
        return Opened<UIMainlineWindow>();
    }

    /// <summary>
    /// Steps count from 1, so step 10 uses the group Mainline1 + 9. The window must already show
    /// this step, because its buttons are claimed until none is left.
    /// </summary>
    private void FinishStep(UIMainlineWindow window, int step)
    {
        foreach (var mission in MissionConfigCategory.Instance.Get(MissionGroup.Mainline1 + step - 1)!.GetAll())
            Do(mission.Category().category, mission.target_condition_value);
        while (IsVisible(window, "btn_operation")) Claim(window, "btn_operation");
        // Claiming the missions is not enough: the promotion stays shut until the award has been
        // taken.
        Assert.False(IsVisible(window, "btn_upgrade_enable"));
        Tap(window, "btn_step_award");
        Opened<UICommonRewardWindow>();
        CloseRewards();
    }

    [BothLanguages]
    public void Missions_then_the_award_then_the_promotion()
    {
        Me.PassChapters(8);
        var window = Open();
        Do(MissionConditionType.HeroLevelUp, 5);
        Do(MissionConditionType.ArtifactDig, 1);
        // Missions that are done but not claimed do not count, so the text stays at 0/4 until the
        // claim below.
        Assert.Equal("0/4", TextOf(window, "text_progress"));
        Claim(window, "btn_operation");
        Assert.Equal("1/4", TextOf(window, "text_progress"));
        Shot("under-way");
        // Before the missions are claimed this button only shows a preview, and no award may be
        // requested.
        Tap(window, "btn_step_award");
        var preview = Opened<UICommonRewardPreviewWindow>();
        Play(1);
        Finish(UI.Close(preview.ui));
        Assert.Empty(Sent(ServerCommon.SERVER_API_MAINLINE_AWARD));

        FinishStep(window, 1);
        Tap(window, "btn_upgrade_enable");
        var promotion = Opened<UIMainlineNextStepSuccessWindow>();
        Shot("promoted");
        Assert.Equal(("0.0%", "2.0%"), (TextOf(promotion, "text_atk_before"), TextOf(promotion, "text_atk_after")));
        Tap(promotion, "Bg_Btn");
        Play(1);
        Assert.Equal(("1.5%", "0/4"), (TextOf(window, "text_crit_growth"), TextOf(window, "text_progress")));
        Assert.Equal(2, Rows<UIMainlineEntryTpl>(Opened<UIHomePage>()).Single().mainline_config!.id);

        // step_tpls counts from 0: [0] is step 1, already passed, and [2] is step 3, still ahead
        // of the player, who is at step 2.
        Tap(window.step_tpls[0], "Empty_Btn");
        Do(MissionConditionType.HeroLevelUp, 1);
        Shot("passed");
        Assert.All(Rows<UIMainlineMissionItemTpl>(window), row => Assert.True(IsVisible(row, "btn_done")));
        Assert.False(window.img_award_reddot.Active);
        Tap(window.step_tpls[2], "Empty_Btn");
        Shot("ahead");
        // Loading the data again must not throw the window back to the current step.
        Finish(MainlineComponent.Instance.Load());
        Play(1);
        Assert.Equal((true, "4.0%"), (IsVisible(window, "Group_Lock"), TextOf(window, "text_atk")));
        // Ten steps have nine gaps between them, so the third sits at 2 / 9, about 0.22 of the
        // way.
        Assert.Equal(2 / 9f, window.step_scrollview.HorizontalNormalizedPosition, 0.01);
    }

    [Fact]
    public void A_mission_is_claimed_once_though_its_entry_still_shows_it()
    {
        var entry = Rows<UIMainlineEntryTpl>(GoHome()).Single();
        Do(MissionConditionType.HeroLevelUp, 5);
        // The spot is looked up once and clicked again and again, whatever the entry shows
        // meanwhile.
        var place = Reach(Find(entry, "btn_mission_award"));
        // A picture that loads holds the entry like this.
        var picture = new TaskCompletionSource();
        var loading = UIVisitor.VisitOne<UIMainlineEntryTpl>(_ => picture.Task);
        // The slow answer leaves time for several clicks before the reward window opens; only one
        // of them may become a request.
        Network.Latency = TimeSpan.FromMilliseconds(100);
        do Hand.Click(place);
        while (!UI.IsOpening<UICommonRewardWindow>());
        picture.SetResult();
        Finish(loading);
        AssertNoFaults(Logged.Errors);
        Assert.Single(Sent(ServerCommon.SERVER_API_MISSION_GET));
    }

    [BothLanguages]
    public void The_last_award_ends_the_mainline()
    {
        Me.PassChapters(8);
        var window = Open();
        // The step is set on the server only, so the client has to load it before FinishStep can
        // use the window.
        Me.Edit(player => player.Get<Zanpari.Server.MainlineState>().step = 10);
        Finish(MainlineComponent.Instance.Load());
        FinishStep(window, 10);
        Shot("finished");
        Assert.Equal((true, false, 1), (IsVisible(window, "Group_Done"), IsVisible(window, "Group_During"), window.step_prograss.Value));
    }
}
