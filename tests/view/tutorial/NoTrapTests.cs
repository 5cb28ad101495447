/*
 * Interrupts the guided battles and the tour at a chosen step, by a new sign-in, a lost battle, a
 * broken request or an untimely tap, and checks that the player can go on. ArriveAt and
 * StartSecondBattle prepare the account; FollowUntil then does what the hand shows until a
 * condition on Pointed, Followed or Overlay holds. Followed keeps growing until a test clears it,
 * so clearing it before the second sign-in limits the checks to the steps after the interruption.
 * Failures and battle results are forced through Break and Battle.stage.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>Quitting, losing and a failing server leave nobody behind an overlay.</summary>
public sealed class NoTrapTests : Pupil
{
    [Theory]
    [InlineData("Merge_Btn")]
    [InlineData("drag")]
    public void The_first_battle_starts_over_after_a_quit(string step)
    {
        SignInAsNewPlayer();
        FollowUntil(() => Pointed == step);
        Followed.Clear();

        SignIn();
        FollowUntil(() => Pointed == "Gamble_Btn");
        // Nine steps lead up to Gamble_Btn in a first battle played without a break, ending in the
        // drag; the same nine here show that it began from the start.
        Assert.Equal((9, "drag"), (Followed.Count, Followed[^1]));
        AssertNoFaults(Logged.Errors);
    }

    [Theory]
    [InlineData(2, "Box_1")]
    [InlineData(2, "Right_Btn")]
    [InlineData(3, "btn_click")]
    [InlineData(3, "Btn_up")]
    [InlineData(4, "btn_Dig")]
    [InlineData(5, "btn_recruit")]
    [InlineData(6, "Btn_Bg")]
    public void A_group_of_the_tour_runs_again_after_a_quit(int group, string step)
    {
        ArriveAt(group);
        FollowUntil(() => Pointed == step);
        Followed.Clear();

        SignIn();
        FollowUntil(() => IsFinished(group));
        // The step was pointed at but not taken before the quit, so it has to come up again. Steps
        // finished earlier may be left out, which is why the whole list is not compared.
        Assert.Contains(step, Followed);
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void Whoever_leaves_among_the_chests_comes_back_to_the_same_ones()
    {
        ArriveAt(2);
        FollowUntil(() => Pointed == "Box_3");
        Followed.Clear();

        SignIn();
        FollowUntil(() => IsFinished(2));
        // Box_1 and Box_2 were opened before the quit and are not offered again.
        Assert.Equal("Left_Btn Box_3 Right_Btn", string.Join(' ', Followed.Take(3)));
        var chapters = StandaloneComponent.Instance;
        Assert.Equal((FirstChapter + 2, FirstChapter + 2), (chapters.cur_id, chapters.cur_select_id));
        // A single chapter has a record of chests, and its index 3 says that the three of them are
        // taken.
        Assert.Equal((FirstChapter + 1, 3), (Assert.Single(chapters.all_box).Key, chapters.all_box[FirstChapter + 1].box_index));
    }

    [Fact]
    public void A_tap_on_the_home_tab_just_before_the_tour_leaves_the_new_entry_at_home()
    {
        ArriveAt(6);
        var title = Start();
        title.ui_toggle.IsOn = true;
        // Not awaited, so that the frames below run while the game is still being entered and the
        // tap hits the home page as soon as it is active.
        var entering = title.EnterGame();
        UIHomePage? first = null;
        while (first is not { ui.gameobject.Active: true })
        {
            Frame();
            first = UI.stack.Last!.Value.page.GetComponent<UIHomePage>();
        }
        Hand.Click(first.ui_menu.btn_fight.Node);
        Finish(entering);
        FollowUntil(() => IsFinished(6));
        CloseWindows();
        Assert.True(first.IsDisposed && IsVisible(Opened<UIHomePage>(), "Menu_Exploer"));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void No_page_leads_to_a_tab_that_has_yet_to_appear()
    {
        ArriveAt(3);
        FollowUntil(() => IsFinished(3));
        CloseWindows();
        var heroes = Opened<UIHeroPage>();
        Assert.All(["Btn_Shop", "Btn_Artifact", "Btn_Trainer"], key => Assert.False(IsVisible(heroes, key), key));

        Tap(Finish(UI.ResetStack<UIArtifactPage>())!, "btn_return");
        Opened<UIHomePage>();
    }

    [Fact]
    public void The_artifacts_appear_after_the_shop_and_both_stay_when_the_tour_breaks_off_for_good()
    {
        ArriveAt(4);
        Until(() => Overlay is { fx_ui_lockglow.Active: true });
        var home = Opened<UIHomePage>();
        // The button is there but scaled to 0, caught just before it grows into view.
        Assert.Equal((true, 0), (home.ui_menu.btn_artifact.Node.Active, home.ui_menu.btn_artifact.Node.LocalScale.X));

        // Closing the overlay breaks the group off, and without an artifact box it cannot start
        // again. Deactivating and activating the home page makes it set itself up once more, after
        // which the artifact button must take a tap.
        Finish(UI.Close(Overlay!.ui));
        Me.Set(new ThingMoneyParam(MoneyType.ArtifactBox, 0));
        Sync();
        Finish(UI.Deactive(home.ui));
        Finish(UI.Active(home.ui));
        FollowUntil(() => IsFreeAtHome);
        TapToOpen<UIArtifactPage>(home, "Btn_Artifact");
    }

    [Fact]
    public void Features_whose_groups_cannot_run_are_there_all_the_same()
    {
        // Without means the shop and recruit groups have nothing to spend, so they count as
        // finished without a step and group 6 adds the single Btn_Bg.
        ArriveAt(4, with_means: false);
        FollowUntil(() => IsFinished(6));
        Assert.Equal(["Btn_Bg"], Followed);

        SignIn();
        var home = Opened<UIHomePage>();
        Assert.All(["Btn_Guardian", "Btn_Shop", "Btn_Artifact", "Btn_Recruit"], key => Assert.True(IsVisible(home, key), key));
    }

    [Fact]
    public void The_tip_steps_aside_for_what_opens_below_it()
    {
        StartSecondBattle();
        var tip = Opened<UITutorialTipWindow>();
        Tap(Page, "extra_menu_btn");
        AssertTip(false);
        Tap(Page, "close_menu");
        AssertTip(true);
        var waves = Opened<UIBattleWaveTpl>();
        Tap(waves, "Info_Btn");
        AssertTip(false);
        Tap(waves, "Info_Btn");
        AssertTip(true);

        // The menu turns to the hero who is left, and goes with a tap on empty ground.
        Tap(Place(AnyHero(UnitRare.Common), 2));
        Tap(Page, "Sell_Btn");
        Play(0.5);
        Assert.True(Page.menu.active_self);
        AssertTip(false);
        Tap(new Vector2Int(6, 1));
        Assert.False(Page.menu.active_self);
        AssertTip(true);

        void AssertTip(bool shown)
        {
            Play(0.1);
            Assert.Equal(shown, IsVisible(tip, "Tip_Txt"));
        }
    }

    [Fact]
    public void A_lesson_puts_away_what_the_player_opens_and_no_announcement()
    {
        SignInAsNewPlayer();
        FollowUntil(() => Followed.Contains("Merge_Btn") && IsFreeInBattle);
        Until(() => Waves.round_frame == 2 * BattleClock.FramesPerSecond + 2);
        UIBattleAlert.SummonAlert(AnyHero(UnitRare.Legend), "");
        // The window is still coming when the lesson is due.
        DelayLoads();
        Tap(Page, "mission_btn");
        Until(() => Overlay is { msg_close_btn.Node.Active: true });
        Play(0.5);
        // The window the player asked for is put away although it was still loading; the summon
        // alert stays.
        Assert.False(UI.IsOpening<UIBattleMissionWindow>());
        Assert.True(UI.IsOpening<UIBattleSpawnLegendAlertWindow>());
    }

    [Fact]
    public void A_lesson_lets_the_player_take_his_card_first()
    {
        StartSecondBattle();
        FollowUntil(() => Waves.cur_wave_index == 4 && Boss() != null);
        // With 1 health left the boss falls to the next hit, which brings up the choice of cards.
        Boss()!.numeric.Set(NumericType.HpBase, 1, true);
        Opened<UIBattleSelectWindow>();
        Play(1);
        Assert.True(IsFreeInBattle);

        var heroes = Own.GetHeroCount();
        FollowUntil(() => Pointed == "Levelup_Btn");
        // One hero more by the time the hand reaches Levelup_Btn: the card was taken before the
        // lesson went on.
        Assert.Equal(heroes + 1, Own.GetHeroCount());

        static Unit? Boss() => UnitComponent.Instance.GetOneMonsterUnitByID(Waves.cur_config.monster_id);
    }

    [Fact]
    public void A_lesson_makes_way_for_the_cards_when_its_boss_falls()
    {
        StartSecondBattle();
        FollowUntil(() => Pointed == "Legend_Btn");
        UnitComponent.Instance.GetOneMonsterUnitByID(Waves.cur_config.monster_id)!.numeric.Set(NumericType.HpBase, 1, true);
        FollowUntil(UI.IsOpening<UIBattleSelectWindow>);
        Play(1);
        // The boss fell while the lesson was already pointing, so the overlay must have gone for
        // the click on the card to arrive.
        Assert.Null(Overlay);
        Hand.Click(UI.GetOne<UIBattleSelectWindow>()!.card_3);
        Play(0.3);
        Tap(Opened<UIBattleSelectWindow>(), "Submit_Btn");
    }

    [BothLanguages]
    public void A_merge_that_a_lesson_offers_too_early_names_what_is_missing()
    {
        StartSecondBattle();
        Tap(Page, "Mythic_Btn");
        Tap(Opened<UIBattleMythicHeroWindow>(), "Submit_Btn");
        Assert.Equal(Say("让配方里的精灵全部上场，就能合成", "Get every sprite in the recipe onto the field to merge them"), Alert());
    }

    [Fact]
    public void A_lesson_asks_for_no_more_than_the_player_can_pay()
    {
        StartSecondBattle();
        FollowUntil(() => Followed.Contains("btn_quick_mythic_Summon") && IsFreeInBattle);
        SetMoney(0, chips: 2);
        Tap(Page, "Levelup_Btn");
        Tap(Opened<UIBattleEnhanceWindow>(), "Legend_Btn");
        FollowUntil(() => Overlay == null);
        // The player's own press of Legend_Btn is the first; the lesson asks for two more, which
        // makes level 3.
        Assert.Equal(["Levelup_Btn", "Legend_Btn", "Legend_Btn"], Followed[^3..]);
        Assert.Equal(3, Own.enhance_level[EnhanceType.Legend]);
    }

    [Fact]
    public void A_first_battle_lost_between_lessons_still_leads_home_and_on()
    {
        SignInAsNewPlayer();
        FollowUntil(() => Followed.Contains("Merge_Btn"));
        Play(1);
        Battle.stage = BattleWaveStage.MaxMonsterFailed;

        FollowUntil(() => IsFinished(1));
        // A lost first battle still finishes group 1, so the hand closes the result and goes on to
        // the next battle.
        Assert.Equal(["Close_Btn", "Btn_match"], Followed[^2..]);
        Opened<UIBattlePage>();
        Assert.Null(Overlay);
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_second_battle_lost_before_its_lessons_takes_tip_and_overlay_with_it()
    {
        StartSecondBattle();
        Opened<UITutorialTipWindow>();
        Shot("tip");
        Battle.stage = BattleWaveStage.MaxMonsterFailed;

        Tap(Opened<UIBattleStandaloneFinishWindow>(), "Close_Btn");
        Until(() => IsFreeAtHome);
        Assert.False(UI.IsOpening<UITutorialTipWindow>());
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_tap_on_the_hand_in_a_lesson_that_is_being_left_opens_nothing_over_home()
    {
        StartSecondBattle();
        FollowUntil(() => Pointed == "Levelup_Btn");
        var page = Page;
        Finish(UI.Open<UIBattleMissionWindow>());
        // Not awaited: the click has to land after the battle page went inactive and before the
        // way home is finished, while the overlay still shows its hand.
        var leaving = UI.ResetStack<UIHomePage>();
        Until(() => !page.ui.is_active);
        Hand.Click(Overlay!.indicator_hand);
        Finish(leaving);
        Until(() => IsFreeAtHome);
        Assert.False(UI.IsOpening<UIBattleEnhanceWindow>());
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_group_that_the_server_has_not_heard_of_frees_the_screen_and_comes_again()
    {
        ArriveAt(6);
        Break(ServerCommon.SERVER_API_ADD_GUIDE);
        FollowUntil(() => Followed.Count == 1 && Overlay == null);
        // The group has left the screen but is not recorded, as its report failed; it is therefore
        // due again at the next sign-in.
        Assert.True(GuideComponent.Instance.CheckRun(6));

        Network.Answers.Clear();
        SignIn();
        FollowUntil(() => IsFinished(6));
        Assert.Equal(["Btn_Bg", "Btn_Bg"], Followed);
    }

    [Fact]
    public void The_overlay_steps_aside_for_the_question_after_a_lost_server()
    {
        ArriveAt(6);
        FollowUntil(() => Pointed != null);
        Server.Stop();
        for (var start = Time.Real; !UI.IsOpening<UIPopupWindow>() && Time.Real - start < 120;) Play(1);
        Server.Start();
        Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        // Either outcome frees the player: the hand is back at the tour's step, or the login page
        // is open with no overlay on it.
        Until(() => Pointed == "Btn_Bg" || UI.IsOpening<UILoginPage>() && Overlay == null);
    }

    [Fact]
    public void A_first_battle_that_cannot_be_settled_still_leads_home()
    {
        SignInAsNewPlayer();
        FollowUntil(() => Followed.Contains("Merge_Btn"));
        Play(1);
        Break(ServerCommon.SERVER_API_STANDALONE_SETTLEMENT);
        Battle.stage = BattleWaveStage.Success;
        FollowUntil(UI.IsOpening<UIHomePage>);
        Assert.Equal(FirstChapter, StandaloneComponent.Instance.cur_id);
    }

    [Fact]
    public void A_script_that_fails_in_a_pause_lets_the_battle_go_on()
    {
        SignIn();
        Assert.True(new FailingScript().NeedTutorial());
        Opened<UIBattlePage>();
        FollowUntil(() => Overlay == null);

        Assert.Contains("at 0:5", Assert.Single(Logged.Errors));
        Assert.Equal(BattleWaveStage.NormalSpawn, Battle.stage);
    }

    /// <summary>
    /// False without an overlay as well; true means that one is present but neither dims, masks nor
    /// asks to be closed.
    /// </summary>
    private static bool IsFreeInBattle =>
        Overlay is { bg_white.Active: false, bg_black.Active: false, bg_mask.Active: false, msg_close_btn.Node.Active: false };

    private void StartSecondBattle()
    {
        Me.PassChapters(1);
        Tap(GoHome(), "Btn_match");
        Opened<UIBattlePage>();
    }

    private static bool IsFinished(int group) => !GuideComponent.Instance.CheckRun(group) && !TutorialMain.is_running;

    /// <summary>Signs in a player who has just fought the battles that this group waits for.</summary>
    private void ArriveAt(int group, bool with_means = true)
    {
        // With means the account gets the chapters that the group waits for; without, it gets five
        // and nothing to spend.
        Me.PassChapters(with_means ? TutorialMainConfigCategory.Instance.GetCondition(group) : 5);
        // Marks the groups before this one as done, so group 4 stores 1, 2, 3.
        Me.Edit(player => player.Profile.guides = [.. Enumerable.Range(1, group - 1)]);
        if (with_means) Me.Give(Coins(2000), new ThingMoneyParam(MoneyType.ArtifactBox, 1), new ThingMoneyParam(MoneyType.RecruitToken, 1));
        SignIn();
    }

    private sealed class FailingScript : ATutorialBattleBase
    {
        protected override int _room_id => FirstChapter;

        protected override bool _NeedTutorial() => true;

        protected override async Task _Run()
        {
            await _WaitWave(0);
            await _WaitWaveSecond(5);
            // Paused twice before the throw, so that the end of the script has to cope with more
            // than one open pause.
            _PauseBattle();
            _PauseBattle();
            // The message records how far the script had got: wave index 0 and, with the frames
            // divided down to whole seconds, 5, which gives "at 0:5".
            throw new InvalidOperationException($"at {Waves.cur_wave_index}:{Waves.round_frame / BattleClock.FramesPerSecond}");
        }
    }
}
