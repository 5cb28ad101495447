/*
 * Plays battles to their end and checks what follows: the banner and result windows, the requests
 * sent, the rewards, the chapter progress and the red dots. A test typically starts a battle,
 * reads the values that the end will change, and then sets Battle.stage, which sets the ending
 * going without a fight. Opened then yields the window that comes up, while Play lets game time
 * pass and Until waits for a condition. The outage tests also stop the server or replace answers
 * in Network.Answers, and follow the results kept in the "unsent_results" preference until a login
 * or a restored link delivers them. Tests that provoke errors clear Logged.Errors when they are
 * done with them.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class BattleResultTests : BattleGame
{
    [BothLanguages]
    public void A_won_chapter_is_settled_once_and_opens_the_next()
    {
        Me.PassChapters(5);
        StartBattle();
        var chapter = Battle.room_id;
        var last = Waves.waves[^1];
        SetMoney(500);
        Summon(4);
        SkipToWave(Waves.waves.Count);
        // Read before the stage changes, because the settlement adds the rewards and the later
        // comparison needs the old count.
        var owned = Me.Count(last.end_rewards[0]);
        Battle.stage = BattleWaveStage.Success;
        // The pause button is tapped when the battle is already won but the result is not yet up.
        // No pause window may open in that gap.
        Tap(Page, "Pause_Btn");
        Assert.False(UI.IsOpening<UIBattleStandalonePauseWindow>());

        var result = Opened<UIBattleStandaloneFinishWindow>();
        Play(1);
        Shot("won");
        Assert.Equal([true, true, true], Stars(result));
        Assert.Equal($"{Waves.waves.Count}", TextOf(result, "wave_txt"));
        Assert.Equal(last.end_rewards.Length, Rows<UIThingTpl>(result).Count);
        Assert.True(Me.Count(last.end_rewards[0]) > owned);
        Assert.Equal(chapter + 1, StandaloneComponent.Instance.cur_id);
        // Assert.Single fails on a second request as well as on none, so this is what proves that
        // the chapter is settled once.
        Assert.Single(Sent(SERVER_API_STANDALONE_SETTLEMENT));
        var report = Assert.Single(Sent(SERVER_API_ADVENTURE_REPORT_STATISTIC));
        // The "4" is the four heroes summoned above, and "1" stands for the win. The form carries
        // numbers as text, so the chapter is formatted before it is compared.
        Assert.Equal(("4", "1", $"{chapter}"), (report["summon"], report["success"], report["room_cfg_id"]));
    }

    [Fact]
    public void The_kill_that_wins_a_battle_is_in_its_reports()
    {
        SignIn();
        foreach (var with_partner in new[] { false, true })
        {
            StartBattle(with_partner ? Adventure : 0, with_partner: with_partner);
            SkipToWave(Waves.waves.Count);
            Until(() => UnitComponent.Instance.monster_count > 0);
            var bosses = new List<Unit>();
            // The bosses go into a list of their own, so the hits below do not land while the
            // component's own collection is being enumerated.
            UnitComponent.Instance.all_monsters.CopyTo(bosses);
            bosses.RemoveAll(unit => unit.monster!.monster_type != MonsterType.Boss);
            var killer = UnitFactory.CreateHero(new HeroInfo(AnyHero(UnitRare.Common), 0, 0, 1, false), Own)!;
            foreach (var boss in bosses)
            {
                var hit = new SkillEffectParam(killer, boss, 0, 0, SkillEffectSource.Skill, SkillEffectSource.Buff);
                // The damage is about 922 trillion, enough to kill with one hit. The division
                // leaves room for a later factor of up to 10,000 before a long would overflow.
                BattleFormula.Instance.Settlement(hit, DamageType.None, long.MaxValue / 10_000, out _);
            }
            // No time has passed since the hits, so the stage must change within Settlement
            // itself. The score is read at this same moment, and the one sent must match it.
            Assert.Equal(BattleWaveStage.Success, Battle.stage);
            var score = BattleStatisticComponent.Instance!.GetScore();
            Play(1);
            // The index from the end picks the request of this pass, as the second pass may find
            // those of the first still in the list.
            Assert.Equal($"{bosses.Count}", Sent(SERVER_API_ADVENTURE_REPORT_STATISTIC)[^1]["kill_boss"]);
            if (with_partner) Assert.Equal($"{score}", Sent(SERVER_API_ADVENTURE_END)[^1]["score"]);
            Leave();
        }
        Logged.Errors.Clear();
    }

    [Fact]
    public void In_the_record_of_a_battle_a_cell_holds_one_kind_of_heroes()
    {
        StartBattle(DungeonRoom, with_partner: true);
        var kinds = HeroConfigCategory.Instance.GetAll().Values.Where(hero => hero.rare == UnitRare.Common && !hero.Hide).Take(3).ToList();
        var left = Place(kinds[0].id);
        Finish(Own.MoveIntoDungeon(left));
        Assert.Equal([(left, kinds[0].id, 1)], Recorded());
        // Place returns the cell it used. The check that it is the same one matters, since heroes
        // on different cells would not compete for one entry.
        Assert.Equal(left, Place(kinds[1].id));
        Finish(Own.MoveIntoDungeon(left));
        Assert.Equal([(left, kinds[0].id, 1)], Recorded());
        Assert.Equal(left, Place(kinds[2].id, 2));
        Assert.Equal([(left, kinds[2].id, 2)], Recorded());

        static IEnumerable<(Vector2Int, int, int)> Recorded() =>
            BattleRecordUtil.GetOnePlayerHeros(Own).Select(hero => (new Vector2Int(hero.cell_x, hero.cell_y), hero.config_id, hero.count));
    }

    [Theory]
    [InlineData("Hero_Btn", typeof(UIHeroPage))]
    [InlineData("Artifact_Btn", typeof(UIArtifactPage))]
    [InlineData("Talent_Btn", typeof(UITrainerNewPage))]
    public void The_ways_to_grow_lead_out_of_the_battle(string button, Type page)
    {
        Me.PassChapters(7);
        StartBattle();
        // The test backend's speaker plays nothing aloud but remembers its tune, so the same
        // object can be asked before and after leaving.
        var speaker = (Silence)Loop.Backend.Speaker;
        Assert.Equal(nameof(BgmType.quorrelan_ingame_default), speaker.Tune);
        Battle.stage = BattleWaveStage.Finish;
        Tap(Opened<UIBattleStandaloneFinishWindow>(), button);
        Until(() => UI.IsOpening(page));
        Play(1);
        Assert.Equal(nameof(BgmType.quorrel_outgame), speaker.Tune);
        Assert.Null(Room.Instance);
        Assert.False(UI.IsOpening<UIBattleStandaloneFinishWindow>());
        Assert.True(UI.IsOpening(page));
        Shot(button);
    }

    [Theory]
    [InlineData(4, BattleWaveStage.Success)]
    [InlineData(2, BattleWaveStage.MaxMonsterFailed)]
    public void The_talents_open_with_the_fifth_battle_won_or_lost(int chapters, BattleWaveStage end)
    {
        Me.PassChapters(chapters);
        Me.SetBattleCount(4);
        StartBattle();
        Battle.stage = end;
        var result = Opened<UIBattleStandaloneFinishWindow>();
        Play(1);
        Tap(result, "Talent_Btn");
        // Opened is the check here: the test fails if the page does not come up.
        Opened<UITrainerNewPage>();
    }

    [Fact]
    public void The_result_stays_under_a_finger_that_is_still_summoning()
    {
        StartBattle(Adventure, with_partner: true);
        // The position is taken while the button can still be reached. Later clicks go to the same
        // spot on the screen, whatever window lies there by then.
        var place = Reach(Find(Page, "Summon_Btn"));
        Battle.stage = BattleWaveStage.Success;
        // Clicks every 0.2 seconds from before the result appears, but counts only those after
        // which the window is open. The loop therefore ends after four taps that could have closed
        // it, however long the window takes to come.
        for (var late_taps = 0; late_taps < 4; Play(0.2))
        {
            Hand.Click(place);
            if (UI.IsOpening<UIBattleFinishWindow>()) late_taps++;
        }
        Assert.True(UI.IsOpening<UIBattleFinishWindow>());
    }

    [Fact]
    public void A_pass_level_won_in_a_battle_has_its_dot_at_home()
    {
        // Leaves the player one point short of the first level-up, so the experience from this
        // battle is enough to cross it. The dot must be off before the win, or its later state
        // would prove nothing.
        Me.Give(new ThingBattlePassExpParam(BattlePassLevelConfigCategory.Instance.Get(1)!.level_up_exp - 1));
        StartBattle();
        Assert.False(RedDotManager.GetState("BattlePass"));
        Battle.stage = BattleWaveStage.Success;
        Tap(Opened<UIBattleStandaloneFinishWindow>(), "Close_Btn");
        Opened<UIHomePage>();
        Until(() => RedDotManager.GetState("BattlePass"));
    }

    [Fact]
    public void A_ball_found_early_gets_its_dot_with_the_chapter_that_opens_the_balls()
    {
        Me.PassChapters(5);
        Me.Give(new ThingSpriteBallParam(SpriteBallConfigCategory.Instance.GetAll().Keys.First(), 1));
        StartBattle();
        Assert.False(RedDotManager.GetState("TrainerSpriteBall"));
        Battle.stage = BattleWaveStage.Success;
        Until(() => RedDotManager.GetState("TrainerSpriteBall"));
    }

    [BothLanguages]
    public void A_pause_holds_the_battle_and_giving_up_counts_the_waves_passed()
    {
        var page = StartBattle();
        var first_box = BattleStandloneConfigCategory.Instance.Get(Battle.room_id)!.box1_wave;
        // Goes one wave past the first box, so that the box's wave counts as passed. With a box at
        // wave 10, the battle would stand in wave 11 and giving up would record 10, which earns
        // the first star only.
        SkipToWave(first_box + 1);
        var stage = Battle.stage;
        Tap(page, "Pause_Btn");
        var pause = Opened<UIBattleStandalonePauseWindow>();
        // Read only once the pause window is open, since frames may still pass while it opens. The
        // counter runs down, so after resuming it must be below this value.
        var left = Waves.round_frame;
        Shot("open");
        Assert.Equal(left, Waves.round_frame);
        Tap(pause, "Btn_Cancel");
        Play(0.5);
        Assert.Equal(stage, Battle.stage);
        Assert.True(Waves.round_frame < left);

        Tap(page, "Pause_Btn");
        Tap(Opened<UIBattleStandalonePauseWindow>(), "Btn_out");
        var result = Opened<UIBattleStandaloneFinishWindow>();
        Shot("lost");
        Assert.Equal([true, false, false], Stars(result));
        Assert.Equal(first_box, StandaloneComponent.Instance.cur_wave);

        // Talents come in a later chapter.
        Tap(result, "Talent_Btn");
        Play(1);
        // The room still exists, so the tap on the closed feature has not thrown the player out of
        // the battle.
        Assert.NotNull(Room.Instance);
    }

    [BothLanguages]
    public void Each_defeat_has_its_banner_and_leaving_under_it_opens_nothing()
    {
        Lose<UIBattleMaxCountFinishWindow>(BattleWaveStage.MaxMonsterFailed);
        Opened<UIBattleStandaloneFinishWindow>();
        Assert.False(UI.IsOpening<UIBattleMaxCountFinishWindow>());
        Leave();

        Lose<UIBattleBossFinishWindow>(BattleWaveStage.BossTimeoutFailed);
        Leave();
        Lose<UIBattleDungeonFinishWindow>(BattleWaveStage.InGameTimeoutFailed);
        Play(2);
        Leave();
        StartBattle();
        Play(5);
        Assert.False(UI.IsOpening<UIBattleStandaloneFinishWindow>());
        AssertNoFaults(Logged.Errors);

        // The type argument is the banner expected for the given stage; Opened fails if another
        // one comes instead.
        void Lose<T>(BattleWaveStage how) where T : Entity
        {
            StartBattle();
            SkipToWave(Waves.waves.Count);
            Battle.stage = how;
            Opened<T>();
            Shot("shown");
        }
    }

    [BothLanguages]
    public void A_settlement_that_fails_shows_no_rewards()
    {
        StartBattle();
        SkipToWave(Waves.waves.Count);
        Break(SERVER_API_STANDALONE_SETTLEMENT);
        Battle.stage = BattleWaveStage.Success;
        Opened<UIWaitingTop>();
        Play(15);
        var result = Opened<UIBattleStandaloneFinishWindow>();
        // The network alert has to be gone before the window is checked and pictured, or it would
        // lie over the result.
        Until(() => !UI.IsOpening<UIAutoAlert>());
        Assert.Empty(Rows<UIThingTpl>(result));
        Assert.True(IsVisible(result, "unsettled_txt"));
        Logged.Errors.Clear();
        Shot("unsettled");
    }

    [Fact]
    public void A_chapter_won_while_the_server_restarts_is_paid_and_counted()
    {
        StartBattle();
        var chapter = Battle.room_id;
        var coins = Me.Count(MoneyType.Coin);
        var battles = Me.Read(Zanpari.Server.Battles.Fought);
        SkipToWave(Waves.waves.Count);
        // The server goes down before the win, so the first attempt to settle cannot get through.
        // It is back after three seconds, and the result window must then show the rewards as if
        // nothing had happened.
        Server.Stop();
        Battle.stage = BattleWaveStage.Success;
        Play(3);
        Server.Start();

        var result = Opened<UIBattleStandaloneFinishWindow>();
        Until(() => !UI.IsOpening<UIWaitingTop>());
        Assert.NotEmpty(Rows<UIThingTpl>(result));
        Assert.False(IsVisible(result, "unsettled_txt"));
        Assert.True(Me.Count(MoneyType.Coin) > coins);
        Assert.Equal(chapter + 1, StandaloneComponent.Instance.cur_id);
        // The settlement and the statistics are separate requests, so the battle count may rise a
        // little later than the coins and is waited for.
        Until(() => Me.Read(Zanpari.Server.Battles.Fought) == battles + 1);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_chapter_whose_game_ends_before_the_result_is_shown_is_paid_and_counted_once_at_the_next_login(bool is_only_the_reply_lost)
    {
        StartBattle();
        var chapter = Battle.room_id;
        var coins = Me.Count(MoneyType.Coin);
        var battles = Me.Read(Zanpari.Server.Battles.Fought);
        SkipToWave(Waves.waves.Count);
        foreach (var path in (string[])[SERVER_API_STANDALONE_SETTLEMENT, SERVER_API_ADVENTURE_REPORT_STATISTIC])
            Network.Answers[path] = form =>
            {
                // Lets the server do its work before the exception hides the answer from the game.
                // Each handler captures the path of its own pass through the loop.
                if (is_only_the_reply_lost) Server.Game.Answer(path, form);
                throw new HttpRequestException("Connection reset");
            };
        Battle.stage = BattleWaveStage.Success;
        Play(0.2);
        Assert.False(UI.IsOpening<UIBattleStandaloneFinishWindow>());
        Network.Answers.Clear();

        // The first login delivers what was kept. The second must change nothing, which shows that
        // the delivered results are not paid again.
        for (var logins = 0; logins < 2; logins++)
        {
            SignIn();
            Assert.Equal(chapter + 1, StandaloneComponent.Instance.cur_id);
            Assert.Equal((coins + Due(), battles + 1), (Me.Count(MoneyType.Coin), Me.Read(Zanpari.Server.Battles.Fought)));
        }

        // Asks the server's own reward calculation for the coins of this chapter, so the expected
        // sum follows the configuration instead of a fixed number.
        long Due() => Zanpari.Server.Battles.EndRewards(chapter, 0, win: true)
            .OfType<ThingMoneyParam>().Where(money => money.money_type == MoneyType.Coin).Sum(money => money.count);
    }

    /// <summary>A game that is killed just then would else leave a battle that counts and is never paid.</summary>
    [Fact]
    public void The_first_report_of_a_battle_leaves_when_all_are_kept()
    {
        StartBattle();
        var kept = new List<string>();
        var gate = new Gate(Network, () => kept.Add(Preferences.Get("unsent_results", "")));
        // Installed after the battle has started, so kept[0] is the state of the preference when
        // the first request of the ending leaves. Both paths must be in it by then. Once the
        // answers are in, the list is empty again.
        Transport.Current = new Transport(gate, Network.Transport.OpenSocket);
        Battle.stage = BattleWaveStage.Success;
        Play(1);
        Assert.Contains(SERVER_API_ADVENTURE_REPORT_STATISTIC, kept[0]);
        Assert.Contains(SERVER_API_STANDALONE_SETTLEMENT, kept[0]);
        Assert.Equal("[]", Preferences.Get("unsent_results", ""));
    }

    [Fact]
    public void A_chapter_won_on_a_full_disk_is_paid_and_counted()
    {
        StartBattle();
        var chapter = Battle.room_id;
        var battles = Me.Read(Zanpari.Server.Battles.Fought);
        // A directory takes the name of the file that is written before it becomes
        // preferences.json, so saving fails as it would on a full disk. The result then cannot be
        // kept and has to reach the server directly.
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, $"preferences.json.{Environment.ProcessId}.new"));
        Battle.stage = BattleWaveStage.Success;
        Opened<UIBattleStandaloneFinishWindow>();
        Assert.Equal((chapter + 1, battles + 1), (StandaloneComponent.Instance.cur_id, Me.Read(Zanpari.Server.Battles.Fought)));
        // Passes with no errors too, but any error that was logged must concern the preferences
        // file.
        Assert.All(Logged.Errors, error => Assert.Contains("preferences.json", error));
        Logged.Errors.Clear();
    }

    [Fact]
    public void A_login_goes_on_only_when_the_kept_result_has_been_taken()
    {
        var chapter = WinWhileServerIsAway();
        Break(SERVER_API_STANDALONE_SETTLEMENT);
        var title = Start();
        Logged.Errors.Clear();
        // EnterGame must refuse while the settlement cannot be delivered, and tell the player why.
        // The same title screen is used for the second try, so no restart is needed once the
        // answers work again.
        Assert.False(Finish(title.EnterGame()));
        Assert.Equal(LocalizeKey.popup_network_unstable, Alert());

        Network.Answers.Clear();
        Assert.True(Finish(title.EnterGame()));
        Assert.Equal(chapter + 1, StandaloneComponent.Instance.cur_id);
    }

    [Fact]
    public void A_result_for_a_newer_server_waits_for_it_and_holds_up_no_other()
    {
        var chapter = WinWhileServerIsAway();
        const string Path = "/api/standalone/of_tomorrow";
        var kept = Preferences.Get("unsent_results", "");
        // Renames the statistics request in the stored text to a path this server does not know.
        // The settlement beside it must still be delivered, and the unknown request is tried but
        // stays in the list.
        Preferences.Set("unsent_results", kept.Replace(SERVER_API_ADVENTURE_REPORT_STATISTIC, Path));
        SignIn();
        Logged.Errors.Clear();
        Assert.Equal(chapter + 1, StandaloneComponent.Instance.cur_id);
        Assert.NotEmpty(Sent(Path));
        Assert.Contains(Path, Preferences.Get("unsent_results", ""));
    }

    /// <summary>
    /// Apart from the first, these are valid JSON of the wrong shape: null instead of a list, an
    /// entry without members, a null entry, and an entry with nothing but an id.
    /// </summary>
    [Theory, InlineData(""), InlineData("null"), InlineData("[{}]"), InlineData("[null]"), InlineData("[{\"id\":7}]")]
    public void Whoever_has_a_damaged_list_of_kept_results_gets_in_and_keeps_his_next_one(string list)
    {
        Preferences.Set("unsent_results", list);
        StartBattle();
        var chapter = Battle.room_id;
        // With the server away, the new result has to be kept on top of the damaged list. Only the
        // login after the restart can deliver it, so the next chapter proves that it was stored
        // and read back.
        Server.Stop();
        Battle.stage = BattleWaveStage.Success;
        Opened<UIBattleStandaloneFinishWindow>();
        Server.Start();
        SignIn();
        Assert.Equal(chapter + 1, StandaloneComponent.Instance.cur_id);
    }

    [Fact]
    public void A_chapter_won_in_a_long_outage_is_passed_once_the_link_is_back()
    {
        StartBattle();
        var chapter = Battle.room_id;
        Server.Stop();
        Battle.stage = BattleWaveStage.Success;
        var result = Opened<UIBattleStandaloneFinishWindow>();
        Play(60);
        Tap(result, "Close_Btn");
        var home = Opened<UIHomePage>();
        Server.Start();
        // No new login happens here: the running game must deliver the result by itself and
        // refresh the home page that is already open. The line after it checks the server's own
        // progress, not just the display.
        Until(() => home.stanalone.config?.id == chapter + 1);
        Assert.Equal(chapter + 1, Me.Get<Zanpari.Server.ChapterProgress>().current_id);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_report_that_hangs_keeps_nobody_from_going_on(bool with_partner)
    {
        StartBattle(with_partner ? Adventure : 0, with_partner: with_partner);
        // Set after the battle has started, so only the requests of the ending are slowed. The
        // result must open and the waiting overlay must go although each answer takes a minute.
        Network.Latency = TimeSpan.FromMinutes(1);
        Battle.stage = BattleWaveStage.Success;
        Opened<UIWaitingTop>();
        if (with_partner) Opened<UIBattleFinishWindow>();
        else Opened<UIBattleStandaloneFinishWindow>();
        Play(0.5);
        Assert.False(UI.IsOpening<UIWaitingTop>());
    }

    [Fact]
    public void A_refused_advertisement_doubles_nothing()
    {
        StartBattle();
        Battle.stage = BattleWaveStage.Finish;
        var result = Opened<UIBattleStandaloneFinishWindow>();
        Finish(result.OnClickAd_Btn());
        Assert.True(result.x2_txt.Active);

        // The server pays only once for a battle.
        result.x2_txt.Active = false;
        Finish(result.OnClickAd_Btn());
        Assert.False(result.x2_txt.Active);
    }

    [BothLanguages]
    public void An_adventure_reports_both_sides_and_shows_their_shares()
    {
        SignIn();
        StartBattle(Adventure, with_partner: true);
        var cell = Place(AnyHero(UnitRare.Rare), 3);
        SkipToWave(4);
        var statistics = BattleStatisticComponent.Instance!;
        // The figures are set directly so that the shares can be worked out. Kills of 100 and 200
        // give a third and two thirds, while the damage of 700 and 300 would give 70 and 30
        // percent, so the expected shares show which figure counts.
        statistics.player.normal_kill = 100;
        statistics.mirror.normal_kill = 200;
        statistics.player.damage = 700;
        statistics.mirror.damage = 300;
        statistics.player.rare_gamble_success = 3;
        statistics.player.rare_gamble_count = 4;
        (statistics.player.mythic_hero_times[5001], statistics.player.mythic_hero_times[5005]) = (2, 1);
        Battle.stage = BattleWaveStage.Finish;

        var result = Opened<UIBattleFinishWindow>();
        var end = Sent(SERVER_API_ADVENTURE_END)[0];
        var records = ProtobufHelper.FromBytes<MsgBattleRecordDetailList>(Convert.FromBase64String(end["detail"])).list;
        // Shares are sent as whole ten-thousandths, cut off and not rounded: 100 of 300 gives 3333
        // and 200 of 300 gives 6666. The window shows 66.67% for the second, so the text is not
        // simply this number with a decimal point.
        Assert.Equal([(Me.Uid, 3333), ("ai", 6666)], records.Select(record => (record.uid, record.percent)));
        Assert.Equal([(3, cell.x, cell.y)], records[0].hero.Select(stack => (stack.count, stack.cell_x, stack.cell_y)));
        // The battle stands in wave 4, so three waves are reported as passed.
        Assert.Equal(("3", "Pip|7|0"), (end["wave"], end["ai_info"]));
        Assert.Equal("5001:2|5005:1", Sent(SERVER_API_ADVENTURE_REPORT_STATISTIC)[0]["mythic_hero_times"]);
        // The rewards are not there when the window opens but appear within the next two seconds.
        Assert.Empty(Rows<UIThingTpl>(result));
        Play(2);
        Assert.NotEmpty(Rows<UIThingTpl>(result));
        Assert.Equal(("33.33%", "66.67%"), (TextOf(result, "left"), TextOf(result, "right")));
        // The server refuses this battle, for which it gave no seat. The result is shown all the same.
        Play(30);
        Logged.Errors.Clear();
        Shot("lost");

        Tap(result, "tip_btn");
        var window = Opened<UIBattleStatisticsWindow>();
        Shot("partner");
        // Row 0 is damage, 700 of 1000 for both sides together. Row 10 is a rate of the player's
        // own, 3 successes in 4 tries, so the partner has no part in it.
        Assert.Equal((0.7f, "700"), Bar(window, 0));
        Assert.Equal((0.75f, "75.00%"), Bar(window, 10));
        Tap(window, "close_btn");
        Finish(UI.Close(result.ui));

        var players = new[] { Me.Uid, "ai" }.Select(uid => new PlayerInfo(uid, "WWWWWWWWWWWWWWW", 7, "0", Own.info.owned_hero));
        // The last two numbers are the score before and after, so the window must show 507 - 495 =
        // +12.
        var won = new UIBattleFinishWindow.OpenParam(true, Battle.wave_group, 80, [.. players], 0.625f, 495, 507);
        result = Finish(UI.Open<UIBattleFinishWindow>(won))!;
        Play(2);
        Shot("won");
        Assert.Equal("(+12)", TextOf(result, "Text_score_add"));
        Finish(UI.Close(result.ui));
        // Opened once more and left without letting time pass. The three seconds afterwards give
        // anything the window had started a chance to fail on the closed battle.
        Finish(UI.Open<UIBattleFinishWindow>(won));
        Leave();
        Play(3);
        AssertNoFaults(Logged.Errors);
    }

    [BothLanguages]
    public void The_statistics_follow_a_battle_and_show_a_record()
    {
        var page = StartBattle();
        SetMoney(2000);
        Summon(12);
        Tap(page, "extra_menu_btn");
        Tap(page, "stastics_btn");
        var window = Opened<UIBattleStatisticsWindow>();
        var damage = Bar(window, 0);
        Play(15);
        Shot("alone");
        // The window stays open while the battle runs, so a changed bar shows that it follows the
        // figures and does not just copy them on opening.
        Assert.NotEqual(damage, Bar(window, 0));
        Assert.False(IsVisible(window, "mirror_side"));
        Leave();

        window = Finish(UI.Open<UIBattleStatisticsWindow>(new UIBattleStatisticsWindow.OpenParam(
            new() { uid = "other" }, new() { uid = Me.Uid }, new() { statistic = new() { normal_kill = 2801 } }, null)))!;
        // Only one side has statistics here, so its 2801 kills are the whole total and the bar is
        // full.
        Assert.Equal(1, Bar(window, 1).fill);
        Assert.Equal((false, true), (IsVisible(window, "obj_tip"), IsVisible(window, "obj_anothertip")));
    }

    private static bool[] Stars(Entity result) => [IsVisible(result, "star_1"), IsVisible(result, "star_2"), IsVisible(result, "star_3")];

    /// <summary>
    /// The row is the position among elements of the same name, counted from 0. Both parts are read
    /// from the player's side.
    /// </summary>
    private static (float fill, string text) Bar(Entity window, int row) =>
        (Find(window, "player_progress", row).Get<Image>()!.FillAmount, TextOf(window, "player_txt", row));

    /// <summary>The result stays on the device. Returns the chapter.</summary>
    private int WinWhileServerIsAway()
    {
        StartBattle();
        var chapter = Battle.room_id;
        Server.Stop();
        Battle.stage = BattleWaveStage.Success;
        // Long enough for the result to be kept, yet the server is back before any later login.
        // Callers have to sign in themselves to have it delivered.
        Play(0.2);
        Server.Start();
        return chapter;
    }

    /// <summary>Tells of each request that leaves.</summary>
    private sealed class Gate(HttpMessageHandler network, Action leaves) : DelegatingHandler(network)
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            // Called before the request is passed on, so the action sees the state before the
            // server can have answered.
            leaves();
            return base.SendAsync(request, token);
        }
    }
}
