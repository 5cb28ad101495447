/*
 * Checks the pointer that leads a player from the home page to a feature or mission, and what
 * makes it go away or stay out. A test prepares the account, opens home and then either starts a
 * group through TutorialSoft or lets the page bring up its own pointer. Follow checks the button
 * pointed at and clicks the hand, so a chain of calls walks a whole route.
 */
using System.Numerics;
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class HintTests : RealGame
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so hints are on before any of them signs in.
    /// </summary>
    public HintTests() => ShowsHints = true;

    /// <summary>
    /// A window without a clickable points at nothing and counts as no pointer.
    /// </summary>
    private static UITutorialSoftTop? Pointer => UI.GetOne<UITutorialSoftTop>() is { clickable: not null } pointer ? pointer : null;

    [Theory]
    [InlineData(TutorialGroup.HeroLevelUp_3007, "Btn_Guardian btn_click Btn_up")]
    [InlineData(TutorialGroup.HeroStarUp_3007, "Btn_Guardian btn_click Btn_up_star Btn_up_star")]
    [InlineData(TutorialGroup.Hatch, "Btn_Bg btn_open")]
    [InlineData(TutorialGroup.Adventure, "btn_EndlessAdventure Btn_match")]
    [InlineData(TutorialGroup.Recruit, "Btn_Recruit btn_recruit")]
    [InlineData(TutorialGroup.ArtifactDig, "Btn_Shop btn_Dig")]
    [InlineData(TutorialGroup.ArtifactLevelUp, "Btn_Artifact Btn_Bg Button_Upgrade")]
    [InlineData(TutorialGroup.TalentUpgrade, "Btn_Trainer btn_activate")]
    [InlineData(TutorialGroup.Standalone, "Btn_match")]
    public void A_group_leads_from_home_to_its_button(TutorialGroup group, string buttons)
    {
        Me.PassChapters(7);
        Me.Give(new ThingArtifactParam(5, 1), new ThingHatchEggParam(1, 1));
        GoHome();
        Play(1);
        // The group is chosen first; the trigger for the home page then shows it.
        TutorialSoft.SetDuringTutorial(group);
        Finish(TutorialSoft.Trigger(nameof(UIHomePage)));

        foreach (var button in buttons.Split(' ')) Follow(button, $"{group}");
        AssertNoFaults(Logged.Errors);
    }

    [BothLanguages]
    public void The_mainline_entry_leads_to_its_mission_and_a_press_elsewhere_ends_the_pointer()
    {
        Me.PassChapters(4);
        GoHome();
        Follow("btn_link_tutorial", "mainline");
        Follow("Btn_Guardian", "mainline");
        Follow("btn_click", "mainline");
        Play(1);
        Shot("hint");
        Assert.NotNull(Pointer);

        Hand.Click(new Vector2(360, 800));
        Play(1);
        Assert.Null(Pointer);
    }

    [Theory]
    [InlineData(TutorialGroup.MainlineMissionAward)]
    [InlineData(TutorialGroup.Standalone)]
    public void On_the_home_page_the_bubble_leaves_entries_and_chests_free(TutorialGroup group)
    {
        Me.PassChapters(4);
        Me.Report(MissionConditionType.HeroLevelUp, 5);
        var home = GoHome();
        Play(1);
        TutorialSoft.SetDuringTutorial(group);
        Finish(TutorialSoft.Trigger(nameof(UIHomePage)));
        Play(1);
        var bubble = Pointer!.indicator_bubble;
        Assert.True(bubble.Active);
        // Menu entries, the mainline entry and the three chests are measured in the bubble's own
        // space, where an overlap with its rectangle would mean that it covers them.
        foreach (var button in Rows<UIMenuBtnTpl>(home).Select(entry => entry.ui.gameobject)
            .Append(home.mainline_entry).Concat(new[] { "Box_1", "Box_2", "Box_3" }.Select(box => Find(home, box))))
            Assert.False(Pointing.BoxIn(bubble, button).Overlaps(bubble.Rect), button.Name);
    }

    [Fact]
    public void The_wheel_ends_a_pointer_before_its_button_is_scrolled_away()
    {
        Me.PassChapters(4);
        GoHome();
        Play(2);
        Assert.NotNull(Pointer);
        Hand.Wheel(new Vector2(360, 800), -1);
        Play(1);
        Assert.Null(Pointer);
    }

    [Fact]
    public void A_mission_whose_lesson_is_learnt_is_reached_by_its_link()
    {
        Me.PassChapters(4);
        var home = GoHome();
        // At level 2 the level-up lesson counts as learnt, so the link opens the hero page itself.
        HeroComponent.Instance.GetHero(3007)!.level = 2;
        Tap(home, "btn_link_tutorial");
        Opened<UIHeroPage>();
    }

    [Fact]
    public void No_pointer_comes_while_the_tour_runs()
    {
        // With just groups 1 and 2 recorded the tour is unfinished and starts after the sign-in.
        Me.Edit(player => player.Profile.guides = [1, 2]);
        SignIn();
        Until(() => TutorialMain.is_running);
        Play(5);
        Assert.Null(Pointer);
    }

    private static void Follow(string button, string group)
    {
        Play(1.5);
        Assert.Equal(button, Pointer?.clickable!.Node.Name);
        SavePicture($"hint-{group}-{button}-{Say("zh", "en")}");
        // Clicks where the hand is, not the button, so a misplaced hand breaks the route as well.
        Hand.Click(Pointer!.indicator_hand);
    }
}
