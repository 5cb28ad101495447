/*
 * Checks what a battle lays over its page: alerts for waves, bosses and crowds, and the cards with
 * their roulette. Tests bring these about by publishing events, by calling UIBattleAlert or by
 * setting the battle's stage and frame counter, then play on and look at which windows are open.
 * Alerts can wait for one another, so some tests let one close before they go for the next. Round
 * time is counted in frames, 30 to the second, and runs down.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class BattleAlertTests : BattleGame
{
    [BothLanguages]
    public void Waves_bosses_and_dangers_are_announced_and_let_taps_through()
    {
        StartBattle();
        Assert.Equal("WAVE 1", TextOf(Opened<UIBattleWaveStartAlertWindow>(), "Wave_Count_Txt"));
        Shot("wave");
        Until(() => !UI.IsOpening<UIBattleWaveStartAlertWindow>());

        // FindIndex counts from 0 and SkipToWave from 1, hence the + 1.
        SkipToWave(Waves.waves.ToList().FindIndex(wave => wave.is_boss) + 1);
        var boss = Opened<UIBattleBossStartAlertWindow>();
        Assert.Contains(MonsterConfigCategory.Instance.Get(Waves.cur_config.monster_id)!.name, TextOf(boss, "title_txt"));
        Assert.Equal(BattleClock.Minutes(Battle.boss_kill_limit_frames / 30), TextOf(boss, "time_countdown_txt"));
        // 901 frames are just over 30 seconds, so the clock of the hurry alert starts at 00:30,
        // and 1.1 seconds later it must read 00:29.
        Waves.round_frame = 901;
        var hurry = Opened<UIBattleBossAlertWindow>();
        Assert.Equal("00:30", TextOf(hurry, "countdown_txt"));
        Play(1.1);
        Assert.Equal("00:29", TextOf(hurry, "countdown_txt"));
        UIBattleAlert.SummonAlert(AnyHero(UnitRare.Rare), "Pip");
        var skill = TrainerSkinSkillConfigCategory.Instance.GetAll().Values.First();
        Publish(new LeadingSkinTriggered(false, skill));
        Play(0.4);
        SavePicture($"alerts-boss-{Say("zh", "en")}");
        Assert.Equal(skill.name, TextOf(Opened<UIBattleTrainerSkinSkillMineWindow>(), "skill_name"));
        // Probes the column x = 360 every 40 units. If a node of the window layer were hit, an
        // open alert would take the taps meant for the battle.
        var hits = new List<Node>();
        for (var y = 0; y < 1280; y += 40)
        {
            HitTest.GetAll(new(360, y), hits);
            Assert.DoesNotContain(hits, node => node.GetAbove<UIConfig>()?.property.ui_layer == UILayer.Window);
        }

        Publish(new MonsterCountChange(Battle.monster_alert_count));
        var crowd = Opened<UIBattleHpAlertWindow>();
        Assert.False(UI.IsOpening<UIBattleBossAlertWindow>());
        Publish(new MonsterCountChange(24));
        Assert.Equal($"24/ {Battle.max_monster_count}", TextOf(crowd, "coundt_txt"));
        UIBattleAlert.SummonAlert(AnyHero(UnitRare.Legend), "Pip");
        Publish(new LeadingSkinTriggered(true, skill));
        Shot("crowd");
    }

    [Fact]
    public void A_finished_mission_can_be_read_once_the_boss_or_the_roulette_over_it_has_gone()
    {
        StartBattle(FirstChapter + 2);
        Opened<UIBattleWaveStartAlertWindow>();
        Until(() => !UI.IsOpening<UIBattleWaveStartAlertWindow>());
        var boss = Waves.waves.First(wave => wave.is_boss).monster_id;
        UIBattleAlert.Show(new UIBattleBossStartAlertWindow.OpenParam(BattleAlertType.BossStart, boss, 60, 10));
        AssertReadableAfter<UIBattleBossStartAlertWindow>();

        var cards = Deal(300, BattleCardType.GoldGamble, BattleCardType.Blue, BattleCardType.Blue);
        Tap(cards, "Bg_Swapper");
        Tap(cards, "Submit_Btn");
        AssertReadableAfter<UIBattleFullScreenGambleWindow>();

        // Publishes the mission while T covers the screen or is about to. Counted from the moment
        // T has gone, the banner must still be there after 2 seconds and be gone after 3.
        // hidden_too finds it even when inactive, so that Active can be checked.
        static void AssertReadableAfter<T>() where T : Entity
        {
            Publish(new BattleMissionComplete(Own, BattleMissionType.AllCommon));
            Opened<T>();
            Until(() => !UI.IsOpening<T>());
            var banner = All<UIBattleMissionTipTpl>(hidden_too: true).Single().ui.gameobject;
            Play(2);
            Assert.True(banner.Active);
            Play(1);
            Assert.False(banner.Active);
        }
    }

    [BothLanguages]
    public void A_quick_kill_names_both_rewards_one_after_the_other()
    {
        StartBattle();
        Publish(new BossFactKill([new InGameCoinParam(50), new InGameChipParam(3)], new InGameCoinParam(20.9f), false));
        Assert.Matches("^<sprite=1>.*3$", Opened<UIBattleArchiveAlertWindow>().content_txt.Value);
        Shot("kill");
        // The second alert uses the same window class, so the wait goes by the title; the ?.
        // covers frames in which none is open. Its 20.9 coins must show as 20, cut and not
        // rounded.
        Until(() => UI.GetOne<UIBattleArchiveAlertWindow>()?.title_txt.Value == Say("快速击杀", "Quick kill"));
        Assert.Matches("^<sprite=0>.*20$", Opened<UIBattleArchiveAlertWindow>().content_txt.Value);
    }

    [Fact]
    public void A_warning_pauses_for_ten_seconds_but_not_into_the_next_battle()
    {
        StartBattle();
        Play(5);
        Assert.True(Warns());
        // About three seconds after the first warning, so still within the pause. False also means
        // that the first window has closed by now.
        Play(3);
        Assert.False(Warns());
        Leave();
        StartBattle();
        Assert.True(Warns());

        // Asking has an effect: a call publishes a full crowd, and the warning it brings starts
        // the pause.
        static bool Warns()
        {
            Publish(new MonsterCountChange(Battle.monster_alert_count));
            Play(0.3);
            return UI.IsOpening<UIBattleHpAlertWindow>();
        }
    }

    [BothLanguages]
    public void A_card_waits_for_its_answer_and_brings_its_hero()
    {
        StartBattle();
        var cards = Deal(300, BattleCardType.Blue, BattleCardType.Purple, BattleCardType.GoldGamble);
        var hero = Own.hero_cards[1].hero!.id;
        Play(3);
        Assert.False(IsVisible(cards, "Submit_Btn"));
        // Card 2 is the gamble and shows its rate. The later change to card 1 must take the rate
        // away and bring that card's hero.
        Tap(cards, "Bg_Swapper", 2);
        Assert.Contains("25%", TextOf(cards, "Gamble_Rate_Txt"));
        Shot("cards");
        // The cards are out of sight only while the button is held, so press and release are
        // separate steps.
        Hand.Press(Find(cards, "Hide_Btn"));
        Play(1.4);
        Assert.Equal(0, cards.cg.Alpha);
        Hand.Release();
        Frame();
        Assert.Equal(1, cards.cg.Alpha);

        Tap(cards, "Bg_Swapper", 1);
        Assert.False(IsVisible(cards, "Gamble_Rate_Txt"));
        Tap(cards, "Submit_Btn");
        Until(() => UnitComponent.Instance.GetHeroCount(false, hero) == 1);
        Assert.False(UI.IsOpening<UIBattleSelectWindow>());
    }

    [BothLanguages]
    public void A_card_that_completes_both_merges_shows_both_marks()
    {
        StartBattle();
        var cards = Deal(300, BattleCardType.Blue, BattleCardType.Purple, BattleCardType.Gold);
        var tpl = cards.tpls[0];
        var card = Own.hero_cards[0];
        // Sets both merges by hand, so that the test does not depend on the deal. The cell was
        // filled before this change and has to show the card again.
        card.is_3_1_merge = true;
        card.is_mythic_merge = true;
        card.mythic_merge_id = AnyHero(UnitRare.Mythic);
        Finish(tpl.Show(0, card));
        Tap(cards, "Bg_Swapper");
        Shot("marks");
        Assert.True(IsVisible(cards, "mythic_root") && tpl.compose_1.Active && tpl.compose_2.Active);
        // At least one height apart, so that neither mark covers the other.
        Assert.True(tpl.compose_1.LocalPosition.Y - tpl.compose_2.LocalPosition.Y >= tpl.compose_1.Rect.Height);
    }

    [Fact]
    public void Cards_that_nobody_has_answered_go_with_the_battle()
    {
        StartBattle();
        Deal(60, BattleCardType.PurpleGamble, BattleCardType.Blue, BattleCardType.Blue);
        Own.hero_cards[0].hero = Own.owned_hero[AnyHero(UnitRare.Rare)];
        // Ends the battle with the cards still open. The first is a gamble: if the end took it as
        // the answer, its roulette would show in the time played below.
        Battle.stage = BattleWaveStage.Success;
        Play(0.3);
        Assert.False(UI.IsOpening<UIBattleSelectWindow>());
        Opened<UIBattleStandaloneFinishWindow>();
        Play(1);
        Assert.False(UI.IsOpening<UIBattleFullScreenGambleWindow>());
    }

    [Fact]
    public void The_cards_can_be_looked_past_without_a_click_for_every_step()
    {
        StartBattle();
        var cards = Deal(300, BattleCardType.Blue, BattleCardType.Purple, BattleCardType.Gold);
        var heard = new List<string>();
        ((Silence)Loop.Backend.Speaker).Heard = heard.Add;
        Hand.Press(Find(cards, "Hide_Btn"));
        Play(1.4);
        Hand.Release();
        // The hold makes exactly 5 sounds of its own, and neither press nor release adds the
        // ordinary click.
        Assert.Equal(5, heard.Count(sound => sound.EndsWith(nameof(SoundType.ingame_ui_reward_lookoff))));
        Assert.DoesNotContain("event:/UI/click_btn", heard);
    }

    /// <summary>
    /// 90 frames leave three seconds to answer, 20 only two thirds of one.
    /// </summary>
    [Theory, InlineData(90), InlineData(20)]
    public void Without_an_answer_the_first_card_is_taken(int frames)
    {
        StartBattle();
        Battle.stage = BattleWaveStage.Prepare;
        Waves.round_frame = frames;
        Own.GenHeroCardData([BattleCardType.Blue, BattleCardType.Purple, BattleCardType.Gold]);
        var hero = Own.hero_cards[0].hero!.id;
        // Not before the round is over.
        Until(() => Waves.round_frame <= 1 || Battle.stage != BattleWaveStage.Prepare);
        // The player could have chosen until now, so no hero may have come yet.
        Assert.Equal(0, Own.GetHeroCount());
        Play(1.5);
        Assert.Equal(1, UnitComponent.Instance.GetHeroCount(false, hero));
        Assert.False(UI.IsOpening<UIBattleSelectWindow>());
    }

    [BothLanguages]
    public void A_gamble_card_shows_its_roulette_before_its_hero_comes()
    {
        StartBattle();
        var cards = Deal(300, BattleCardType.PurpleGamble, BattleCardType.Blue, BattleCardType.Blue);
        // Gives the gamble a hero by hand, so that the count of 1 below does not depend on the
        // deal.
        Own.hero_cards[0].hero = Own.owned_hero[AnyHero(UnitRare.Rare)];
        Tap(cards, "Bg_Swapper");
        Tap(cards, "Submit_Btn");
        Opened<UIBattleFullScreenGambleWindow>();
        Play(1);
        SavePicture($"roulette-{Say("zh", "en")}");
        Assert.Equal(0, Own.GetHeroCount());
        Until(() => Own.GetHeroCount() == 1 && !UI.IsOpening<UIBattleFullScreenGambleWindow>());
    }

    [Fact]
    public void An_alert_that_fails_does_not_hold_up_the_next()
    {
        StartBattle();
        UIBattleAlert.Show(new UIBattleWaveStartAlertWindow.OpenParam(BattleAlertType.WaveStart, 41));
        // The boss id -1 makes this alert fail. The third must still come, and the one logged
        // error must name the failed window; it is expected, so it is cleared at the end.
        UIBattleAlert.Show(new UIBattleBossStartAlertWindow.OpenParam(BattleAlertType.BossStart, boss_id: -1, 60, 42));
        UIBattleAlert.Show(new UIBattleWaveStartAlertWindow.OpenParam(BattleAlertType.WaveStart, 43));
        Until(() => UI.GetOne<UIBattleWaveStartAlertWindow>()?.wave_count_txt.Value == "WAVE 43");
        Assert.Contains(nameof(UIBattleBossStartAlertWindow), Assert.Single(Logged.Errors));
        Logged.Errors.Clear();
    }

    [Fact]
    public void Leaving_ends_every_alert_and_those_that_wait()
    {
        StartBattle();
        var cards = Deal(300, BattleCardType.GoldGamble, BattleCardType.Blue, BattleCardType.Blue);
        Tap(cards, "Bg_Swapper");
        Tap(cards, "Submit_Btn");
        // Three more alerts behind the roulette, so that leaving meets an open window as well as
        // waiting ones. The 3 seconds at the end give a leftover alert time to show itself by an
        // error.
        for (var i = 0; i < 3; i++) UIBattleAlert.SummonAlert(AnyHero(UnitRare.Legend), "Pip");
        Play(0.4);
        Leave();
        Play(0.5);
        using var windows = ListComponent<UIBase>.Create();
        UI.GetAll(UILayer.Window, windows);
        Assert.Empty(windows.List);
        Play(3);
        Assert.Empty(Logged.Errors);
    }

    private static void Publish<T>(T happened) where T : struct => EventSystem.Instance.PublishSync(happened);

    /// <summary>
    /// Starts a round of preparation with these cards and so many frames to answer, 300 being ten
    /// seconds. Once they run out the first card is taken, so a test that wants to choose needs
    /// enough of them.
    /// </summary>
    private static UIBattleSelectWindow Deal(int frames, params BattleCardType[] types)
    {
        Battle.stage = BattleWaveStage.Prepare;
        Waves.round_frame = frames;
        Own.GenHeroCardData(types);
        return Opened<UIBattleSelectWindow>();
    }
}
