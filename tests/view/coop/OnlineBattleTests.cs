/*
 * Puts the real client into battles of a real server and upsets the link, the server or the client
 * itself, to check that the state, the reward and the seat come out right. StartRoom signs in and
 * starts a room for two, and BeginTogether also seats the scripted partner and waits until the
 * battle runs. During an online battle Recorder stores a hash of the state after a tick in Ticks
 * and carries out the action that Script holds for that frame. A client that rejoins plays the
 * missed frames again, so Script acts there too and Ticks can be compared with an earlier run.
 * Several tests swap Transport.Current to count, block or spoil sockets.
 */
using MemoryPack;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The real client in a battle of the real server, beside a scripted partner or the computer's.</summary>
public sealed class OnlineBattleTests : RealGame
{
    /// <summary>The state after each tick, of whichever client has run it.</summary>
    private static readonly List<(long Frame, ulong Hash)> Ticks = [];

    /// <summary>What happens after a tick, in whichever client runs it.</summary>
    private static readonly Dictionary<long, Action> Script = [];

    private readonly ScriptedPlayer _partner;

    /// <summary>
    /// The test framework builds this class anew for a test, but the two static collections live
    /// on, so what an earlier test left in them has to go first.
    /// </summary>
    public OnlineBattleTests()
    {
        Ticks.Clear();
        Script.Clear();
        Me.UnlockAdventures();
        _partner = Server.SignInPartner();
        _partner.FinishTutorials();
        _partner.UnlockAdventures();
    }

    private static OnlineBattleAdapter Adapter => OnlineBattleAdapter.Instance;

    [Fact]
    public void Over_a_link_that_delays_splits_stalls_and_breaks_the_battle_ends_alike_on_both_sides()
    {
        var partner = BeginTogether();
        // A fixed seed repeats the same delays from run to run.
        var dice = new Random(1);
        Network.PieceSize = 7;
        for (var second = 0; !Room.Instance.is_over; second++)
        {
            Assert.True(second < 900, "the battle doesn't end");
            // In seconds 8, 17, 26 and so on the link stalls for 2500 ms; otherwise the delay is 0
            // to 149 ms. Links break in seconds 12, 25, 38 and so on.
            Network.Latency = TimeSpan.FromMilliseconds(second % 9 == 8 ? 2500 : dice.Next(150));
            if (second % 13 == 12) Network.DropLinks();
            if (second == 20) partner.Send(new SpeedUpCommand { speed_up = true });
            if (second is 1 or 30) partner.Send(new SummonCommand());
            // A summon may get lost when the link breaks, so it is asked for again until two have
            // counted.
            if (Own.summon_times < 2) Own.SummonHero_Send().ForgetLog();
            Run(1);
        }
        // Without a reload the link would have been too good to test anything.
        Assert.True(Own.summon_times >= 2 && Mirror.summon_times == 2 && OnlineBattleStatistics.reload > 0);
        var seen = Ticks.ToList();
        var outcome = Room.Instance.stage;
        Network.Latency = TimeSpan.Zero;
        Until(() => Me.Read(player => player.Call.Server.Area<Zanpari.Server.Arena>().Address(player)) == "");

        // The partner's seat is still open, so his own client finds the battle and plays it from the first frame.
        Ticks.Clear();
        // The same client now signs in with the partner's account, so Own becomes the partner and
        // the list of ticks must match the one from the other side.
        Preferences.Set(LocalPlatform.Account, "partner");
        SignIn();
        RunUntil(() => Room.Instance is { is_over: true });
        Assert.Equal((_partner.Uid, outcome), (Own.info.uid, Room.Instance.stage));
        Assert.Equal(seen, Ticks);
        RunUntil(() => UI.IsOpening<UIBattleFinishWindow>(), 20);
    }

    [Fact]
    public void A_killed_client_rejoins_catches_up_and_plays_on_while_its_partner_notices_nothing()
    {
        var partner = BeginTogether();
        Assert.True(Finish(Own.SummonHero_Send()));
        Run(20);
        var before = Ticks.ToList();

        Start();
        partner.Send(new SummonCommand());
        Run(10);
        // From here Ticks takes in just the replay and what follows it, and its beginning has to
        // repeat the ticks noted before the client was killed.
        Ticks.Clear();
        SignIn();
        RunUntil(() => Room.Instance is { reconnecting: true });
        // While the client catches up a command is refused, and it doesn't count later:
        // summon_times ends at 2, one before the kill and one after the return.
        Assert.False(Finish(Own.SummonHero_Send()));
        RunUntil(() => !Room.Instance.reconnecting);
        Assert.Equal(before, Ticks.Take(before.Count));
        // Three ticks belong to one frame of the server. With 100 frames at the partner the client
        // may stand between tick 294 and 301.
        Assert.InRange(3 * partner.Frames.Count - Adapter.frame, -1, 6);
        Frame();
        Assert.Equal($"{(int)Own.GetMoneyCount(InGameMoneyType.Coin)}", TextOf(UIBattlePage.Instance!, "text_coin"));

        Assert.True(Finish(Own.SummonHero_Send()));
        Until(() => !UI.IsOpening<UIBattleLoadingTop>());
        Assert.Equal((2, 1), (Own.summon_times, Mirror.summon_times));
        // The partner's frames must run 1, 2, 3 without a gap or a repeat, which shows that the
        // absence didn't touch him.
        Assert.Equal(Enumerable.Range(1, partner.Link.Pushes.Count), partner.Frames.Select(frame => frame.frame));
    }

    /// <summary>Home, where the cards are loaded, is not on his way.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Double_speed_is_unlocked_for_a_card_owner_who_rejoins(bool first_request_is_lost)
    {
        Server.SignIn(Passport).Post(ServerCommon.SERVER_API_MONTH_CARD_TRY_OUT, new { type = MonthCardType.WelfareCard });
        BeginTogether();
        // The first request for the cards fails, and Network.Answers.Clear later lets a repeated
        // one through. The button has to become active without the home page being opened.
        if (first_request_is_lost) Break(ServerCommon.SERVER_API_MONTH_CARD_GET);
        SignIn();
        RunUntil(() => Room.Instance is { frame: > 0, reconnecting: false });
        Run(2);
        Network.Answers.Clear();
        var page = Opened<UIBattlePage>();
        RunUntil(() => page.speed_btn.State == ButtonExState.ActivateClick, seconds: 10);
        Tap(page, "Speed_Btn");
        RunUntil(() => TextOf(page, "Speed_Txt") == "x2", seconds: 3);
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(0, true, false)]
    [InlineData(12, false, false)]
    public void Whoever_rejoins_gets_a_choice_that_is_still_open_and_no_old_news(int more_seconds_away, bool is_taken, bool is_open)
    {
        BeginTogether();
        // Thirty ticks ahead, and Start follows at once, so it is the rejoining client that plays
        // the boss's death.
        var death = Room.Instance.frame + 30;
        Script[death] = static () =>
        {
            Own.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, 10_000, MoneyChangeReason.Tutorial);
            EventSystem.Instance.PublishSync(new SummonBossKill(Room.Instance.boss_fast_kill!));
            KillBoss();
        };
        if (is_taken) Script[death + 10] = static () => Own.SelectCard(FirstCard());

        Start();
        Run(more_seconds_away);
        SignIn();
        RunUntil(() => Room.Instance is { frame: > 0, reconnecting: false });
        Run(1);
        Assert.Equal(is_open, UI.IsOpening<UIBattleSelectWindow>());
        var page = Opened<UIBattlePage>();
        // The finished mission proves that the client went through the event. The tips and
        // messages must be empty all the same, since they would be old news.
        Assert.True(Own.mission.IsFinished(BattleMissionType.CoinCount));
        Assert.Empty(All<UIBattleMissionTipTpl>(hidden_too: true).Single().tips);
        Assert.DoesNotContain(page.msg_panel.all_texts, static line => line.Value != "");
        if (!is_open) return;

        var cards = Opened<UIBattleSelectWindow>();
        Tap(cards, "Bg_Swapper", FirstCard());
        Tap(cards, "Submit_Btn");
        RunUntil(() => Own.GetHeroCount() == 1, seconds: 5);

        static int FirstCard() => Own.hero_cards.Index().First(static card => card.Item.is_valid).Index;
    }

    [Fact]
    public void A_lost_wish_brings_no_second_choice_to_whoever_starts_anew()
    {
        BeginTogether();
        Script[Room.Instance.frame + 30] = static () =>
        {
            KillBoss();
            // The third card loses its hero at the same frame in the replay as well, so both runs
            // meet the same choice.
            Own.hero_cards[2].hero = null;
        };
        var cards = Opened<UIBattleSelectWindow>();
        Tap(cards, "Bg_Swapper", 2);
        Tap(cards, "Submit_Btn");
        RunUntil(() => UI.IsOpening<UIBattleFullScreenGambleWindow>());

        SignIn();
        RunUntil(() => Room.Instance is { frame: > 0, reconnecting: false });
        Run(1);
        Assert.Equal(BattleWaveStage.Prepare, Room.Instance.stage);
        Assert.False(UI.IsOpening<UIBattleSelectWindow>());
    }

    [Fact]
    public void A_lone_player_fights_beside_the_computer_enters_the_dungeon_and_is_paid_once()
    {
        SignIn();
        Assert.Equal("", Finish(MatchCommand.RequestMatchStart(2)));
        Run(5.5);
        // The matching window does this when the push comes.
        if (!BattleConnectionComponent.Instance.IsConnected()) Finish(UIUtils.StartBattle(Finish(BattleCommand.ReconnectIfNeed())!));
        RunUntil(() => Room.Instance is { frame: > 30 });
        Run(10);
        Assert.True(Mirror is { info.is_ai: true, summon_times: > 2 });
        Assert.True(Finish(Own.SummonHero_Send()));
        var heroes = new List<Unit>();
        Own.GetAllUnits().CopyTo(heroes);
        Assert.True(Finish(Own.MoveIntoDungeon(heroes[0].cell)));
        RunUntil(() => heroes[0].in_dungeon);

        var room = Room.Instance;
        var coins = Me.Count(MoneyType.Coin);
        // The expected sum comes from the server's own reward rule for wave 0 and a lost battle,
        // so the test needs no fixed number.
        var due = Zanpari.Server.Battles.EndRewards(room.room_id, 0, win: false)
            .OfType<ThingMoneyParam>().Where(money => money.money_type == MoneyType.Coin).Sum(money => money.count);
        room.stage = BattleWaveStage.MaxMonsterFailed;
        Opened<UIBattleFinishWindow>();
        Assert.True(due > 0);
        Assert.Equal(coins + due, Me.Count(MoneyType.Coin));
        // A second report of the same battle_id is answered with success but pays nothing, so the
        // account stays at coins + due.
        Assert.True(Finish(AdventureComponent.Instance.AdventureEnd(room.battle_id, "ai_1", 2, 0, 0, "", new(), win: false)));
        Assert.Equal(coins + due, Me.Count(MoneyType.Coin));
        Assert.Null(Finish(BattleCommand.ReconnectIfNeed()));
        Assert.False(BattleConnectionComponent.Instance.IsConnected());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_battle_that_ends_in_an_outage_counts_once_for_missions_and_ladder(bool is_only_the_reply_lost)
    {
        BeginTogether();
        var ladder = CooperationRankComponent.Instance.score;
        var battles = Me.Read(Zanpari.Server.Battles.Fought);
        string[] paths = [ServerCommon.SERVER_API_ADVENTURE_REPORT_STATISTIC, ServerCommon.SERVER_API_COOPERATION_RANK_UPDATE];
        foreach (var path in paths)
            Network.Answers[path] = form =>
            {
                // The handler takes itself out first, so just one request per path fails. If only
                // the reply is lost the server has already counted the battle and must not count
                // the repeat; otherwise the repeat is the first it hears of it.
                Network.Answers.Remove(path);
                if (is_only_the_reply_lost) Server.Game.Answer(path, form);
                throw new HttpRequestException("Connection reset");
            };
        Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
        var result = Opened<UIBattleFinishWindow>();
        Play(1);

        Assert.All(paths, path => Assert.True(Sent(path).Count > 1));
        Assert.Equal(battles + 1, Me.Read(Zanpari.Server.Battles.Fought));
        var change = CooperationRankConfigCategory.Instance.Get(CooperationRank.Bronze)!.score_change_wave_0[0];
        // The window shows the sign as well: a change of 10 reads (+10), one of -5 reads (-5).
        Assert.Equal((ladder + change, $"({change:+0;-0})"), (CooperationRankComponent.Instance.score, TextOf(result, "Text_score_add")));
    }

    /// <summary>What ends the game in between then leaves either the seat, from which the battle can be ended again, or the result.</summary>
    [Fact]
    public void The_seat_is_given_up_only_when_the_result_is_kept()
    {
        BeginTogether();
        Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
        RunUntil(() => Sent(ServerCommon.SERVER_API_BATTLE_CLOSE).Count > 0);
        // TakeLast(4) also fails the test if some other request slips in between these or follows
        // the close.
        Assert.Equal(
            [
                ServerCommon.SERVER_API_COOPERATION_RANK_UPDATE, ServerCommon.SERVER_API_ADVENTURE_REPORT_STATISTIC,
                ServerCommon.SERVER_API_ADVENTURE_END, ServerCommon.SERVER_API_BATTLE_CLOSE,
            ],
            Network.Requests.TakeLast(4).Select(request => request.Path));
        Until(() => Me.Read(player => player.Call.Server.Area<Zanpari.Server.Arena>().Address(player)) == "");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_battle_that_ends_as_the_server_restarts_is_paid_before_the_next_one_is_looked_for(bool wants_partner)
    {
        BeginTogether();
        var battles = Me.Read(Zanpari.Server.Battles.Fought);
        var coins = Me.Count(MoneyType.Coin);
        // The server is gone before the battle ends, so the result has to wait in the client. Both
        // ways to a next battle, the button and FindSeat, must deliver it first.
        Server.Stop();
        Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
        Frame();
        Finish(UI.ResetStack<UIEndlessAdventurePage>());
        Server.Start();
        if (wants_partner) TapToOpen<UIMatchWindow>(Opened<UIEndlessAdventurePage>(), "Btn_match");
        else Assert.Equal("", Finish(BattleCommand.FindSeat()));
        Assert.True(Me.Count(MoneyType.Coin) > coins);
        Assert.Equal(battles + 1, Me.Read(Zanpari.Server.Battles.Fought));
        // An empty mailbox shows that the ticket wasn't given back on top of the reward.
        Assert.Empty(Me.Read(Zanpari.Server.Mailbox.Load).mail_result!.mail_list);
    }

    [Fact]
    public void After_a_result_that_came_late_the_next_battle_is_a_new_one()
    {
        BeginTogether();
        Network.IsDown = true;
        Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
        Play(3);
        Network.IsDown = false;
        Tap(Opened<UIBattleFinishWindow>(), "Submit_Btn");
        TapToOpen<UIMatchWindow>(Opened<UIEndlessAdventurePage>(), "Btn_match");
        // The old battle still has the partner's seat, yet the player was taken to a new match and
        // not back into it.
        Assert.NotEqual("", _partner.SeatAddress());
    }

    [Fact]
    public void A_battle_that_is_left_under_its_banner_counts_for_the_ladder()
    {
        BeginTogether();
        Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
        // This banner comes before the result window. Leaving under it must send the ladder's
        // update although the result window doesn't open.
        Opened<UIBattleMaxCountFinishWindow>();
        Finish(UI.ResetStack<UIHomePage>());
        Play(1);
        Assert.NotEmpty(Sent(ServerCommon.SERVER_API_COOPERATION_RANK_UPDATE));
        Assert.False(UI.IsOpening<UIBattleFinishWindow>());
    }

    [Fact]
    public void The_platform_is_told_the_players_share_of_the_damage_in_percent()
    {
        BeginTogether();
        var statistics = BattleStatisticComponent.Instance!;
        // 300 of 300 + 700 is 30 percent.
        statistics.player.damage = 300;
        statistics.mirror.damage = 700;
        // The flag is static, so it is put back in finally; left on, it would follow into later
        // tests.
        U8SDKManager._is_u8_open = true;
        try
        {
            Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
            Opened<UIBattleFinishWindow>();
            Assert.Contains("\"output_percentage\":30,", PalvexWxSDKBridge.Instance.requests["SsReport"]);
        }
        finally
        {
            U8SDKManager._is_u8_open = false;
        }
    }

    [Fact]
    public void Stale_and_damaged_frames_are_dropped_and_the_battle_goes_on()
    {
        var partner = BeginTogether();
        var key = partner.Reload().key;
        var next = partner.Frames.Count + 1;
        // The command is in the player's own name, so a frame wrongly taken would show in
        // Own.summon_times.
        var summon = new MsgBattleFrameCommand { player1_uid = Own.info.uid, player1_command = [ScriptedSeat.Pack(new SummonCommand())] };
        // The right number with a wrong key, then the right key with frame 1, which has long been
        // played. The third body below is the second one without its last 9 bytes.
        var stale = MemoryPackSerializer.Serialize(new MsgBattleFrame { frame = next, key = key + 1, command = summon });
        var repeated = MemoryPackSerializer.Serialize(new MsgBattleFrame { frame = 1, key = key, command = summon });
        foreach (var body in new[] { stale, repeated, repeated[..^9] })
        {
            var push = NetData.pop((int)ProcDefination.BattleFrame);
            push.writeBytes(body);
            ProcHandler.Dispatch(push);
        }
        partner.Send(new SummonCommand());
        Run(2);
        Assert.Equal((0, 1), (Own.summon_times, Mirror.summon_times));
        Assert.InRange(3 * partner.Frames.Count - Adapter.frame, -1, 6);
    }

    [Fact]
    public void After_a_restart_of_the_server_the_player_is_told_and_the_battle_is_lost()
    {
        BeginTogether();
        var room = Room.Instance;
        RestartServer();
        var notice = Opened<UIPopupWindow>();
        Assert.Equal("服务器关闭了当前战斗".Text(), TextOf(notice, "Title_Text"));
        Assert.False(IsVisible(notice, "Cancel_Btn"));
        Tap(notice, "Submit_Btn");
        Until(() => room.stage == BattleWaveStage.MaxMonsterFailed);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_battle_that_the_server_has_stopped_under_brings_its_result_or_the_ticket(bool has_result)
    {
        BeginTogether();
        RestartServer();
        var notice = Opened<UIPopupWindow>();
        if (has_result)
        {
            // Confirming leads to the result, which is reported once and leaves the mailbox empty.
            // Leaving without an answer sends no end, and the ticket comes back as one mail.
            Tap(notice, "Submit_Btn");
            Tap(Opened<UIBattleFinishWindow>(), "Submit_Btn");
        }
        else Finish(UI.ResetStack<UIHomePage>());
        Play(5);
        Assert.Equal(has_result ? 0 : 1, Me.Read(Zanpari.Server.Mailbox.Load).mail_result!.mail_list.Count);
        Assert.Equal(has_result ? 1 : 0, Sent(ServerCommon.SERVER_API_ADVENTURE_END).Count);
    }

    [Fact]
    public void A_battle_that_the_server_closes_while_it_opens_says_so_once_and_leads_home()
    {
        StartRoom();
        Until(() => UI.IsOpening<UIBattleStartPage>());
        RestartServer();
        var notice = Opened<UIPopupWindow>();
        Assert.Equal("服务器关闭了当前战斗".Text(), TextOf(notice, "Title_Text"));
        Press(notice, "Submit_Btn");
        Until(() => UI.Peak() == nameof(UIHomePage));
        Play(2);
        Assert.False(UI.IsOpening<UIPopupWindow>());
    }

    [Fact]
    public void Who_leaves_the_battle_need_not_answer_its_question()
    {
        BeginTogether();
        RestartServer();
        Opened<UIPopupWindow>();
        // The question is still open when its window is torn down. If the wait for its answer is
        // cancelled, that must not reach the log as an error.
        Finish(UI.ResetStack<UIHomePage>());
        Play(1);
        Assert.DoesNotContain(Logged.Errors, static error => error.Contains(nameof(TaskCanceledException)));
    }

    [Fact]
    public void At_double_speed_the_server_has_as_long_to_answer()
    {
        BeginTogether();
        Assert.True(Finish(Own.SpeedUp_Send(true)));
        // The time limit must not run by the battle's doubled clock: with 1.5 seconds of latency
        // the answer is late, but the command still has to succeed.
        Network.Latency = TimeSpan.FromSeconds(1.5);
        var summon = Own.SummonHero_Send();
        Run(8);
        Assert.True(summon is { IsCompletedSuccessfully: true, Result: true });
    }

    [Fact]
    public void A_command_waits_for_a_partner_who_is_still_loading()
    {
        StartRoom();
        RunUntil(() => UI.IsOpening<UIBattlePage>());
        Run(1);
        var speed_up = Own.SpeedUp_Send(true);
        // Eight seconds without the partner must neither fail the command nor complete it; it goes
        // through after he is ready.
        Run(8);
        Assert.False(speed_up.IsCompleted);
        _partner.TakeSeat().Ready();
        Run(3);
        Assert.True(speed_up is { IsCompletedSuccessfully: true, Result: true });
    }

    [Fact]
    public void A_command_that_is_on_its_way_when_the_battle_is_left_is_no_fault()
    {
        BeginTogether();
        Network.Latency = TimeSpan.FromSeconds(1);
        var summon = Own.SummonHero_Send();
        Run(0.2);
        Finish(UI.ResetStack<UIHomePage>());
        // The command must end with false when its battle goes, not hang or throw.
        Assert.False(Finish(summon));
        Assert.DoesNotContain(Logged.Errors, static error => error.Contains(nameof(SummonCommand)));
    }

    [Fact]
    public void A_command_just_after_the_end_of_the_battle_is_no_fault()
    {
        BeginTogether();
        Network.Latency = TimeSpan.FromSeconds(0.5);
        Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
        Run(0.1);
        Assert.False(Finish(Own.SummonHero_Send()));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void Whoever_is_killed_while_a_battle_opens_gets_into_it_at_the_next_login()
    {
        StartRoom();
        DelayLoads();
        // The page is registered but not yet open, which is the moment while it loads. Signing in
        // here interrupts the client in the middle of the entry.
        Until(() => UI.uibases.ContainsKey(nameof(UIBattleStartPage)));
        Assert.False(UI.IsOpening<UIBattleStartPage>());
        SignIn();
        RunUntil(() => UI.IsOpening<UIBattlePage>());
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_silent_link_is_reported_and_the_player_may_go_on()
    {
        BeginTogether();
        // What travels in these 0.2 seconds is held up for 26, so the link falls silent without
        // being broken.
        Network.Latency = TimeSpan.FromSeconds(26);
        Run(0.2);
        Network.Latency = TimeSpan.Zero;
        Run(27);
        var question = Opened<UIPopupWindow>();
        Assert.Equal("与战斗服务器断开连接".Text(), TextOf(question, "Title_Text"));
        Tap(question, "Submit_Btn");
        Run(4);
        Assert.True(Finish(Own.SummonHero_Send()));
    }

    [Fact]
    public void A_failed_entry_leaves_no_link_that_keeps_trying()
    {
        SignIn();
        var network = Transport.Current;
        var opened = 0;
        Transport.Current = new Transport(Network, (url, listener) =>
        {
            // Sockets still open as usual and are counted. The 5 seconds after the failure give a
            // stray attempt time to show, but the count has to stay at 3.
            opened++;
            return network.OpenSocket(url, listener);
        });
        Assert.Null(Finish(BattleCommand.ReconnectIfNeed("ws://127.0.0.1/nowhere")));
        Run(5);
        Assert.Equal(3, opened);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void While_the_server_is_out_of_reach_the_pauses_between_reconnects_grow_until_the_player_is_asked(bool has_partner)
    {
        if (has_partner) BeginTogether();
        else
        {
            StartRoom();
            RunUntil(() => UI.IsOpening<UIBattlePage>());
            Run(1);
        }
        var road = BlockSockets();
        // The bounds below are 12 and 24 attempts, or 4 to 8 rounds in 20 seconds.
        Run(20);
        // Three attempts a round; without growing pauses there would be a hundred rounds.
        Assert.InRange(road.Attempts, 3 * 4, 3 * 8);
        var question = Opened<UIPopupWindow>();
        Assert.Equal("与服务器断开连接".Text(), TextOf(question, "Title_Text"));

        road.IsOpen = true;
        Tap(question, "Submit_Btn");
        Run(2);
        Assert.True(Finish(Own.SummonHero_Send()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_cannot_get_in_may_try_again_or_go_home_and_keep_the_seat(bool tries_again)
    {
        BeginTogether();
        Start();
        SignIn();
        RunUntil(() => UI.IsOpening<UIBattleLoadingTop>());
        var road = BlockSockets();
        RunUntil(() => UI.IsOpening<UIPopupWindow>());
        var question = Opened<UIPopupWindow>();
        Assert.Equal("网络异常".Text(), TextOf(question, "Title_Text"));

        // With the road open Submit gets in; with it closed Cancel goes home. The seat's address
        // is checked after both.
        road.IsOpen = tries_again;
        Tap(question, tries_again ? "Submit_Btn" : "Cancel_Btn");
        RunUntil(() => !UI.IsOpening<UIBattleLoadingTop>());
        Run(2);
        Assert.Equal(tries_again ? nameof(UIBattlePage) : nameof(UIHomePage), UI.Peak());
        Assert.Equal(tries_again, Room.Instance is { frame: > 30, is_over: false });
        Assert.NotEqual("", Me.Read(player => player.Call.Server.Area<Zanpari.Server.Arena>().Address(player)));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_battle_that_could_not_be_loaded_says_so_and_can_be_entered_again(bool after_the_intro)
    {
        StartRoom();
        // Either the room's own resource or the battle page is sent to a path that can't be
        // loaded. The redirect has to go before the second entry, or that would fail the same way.
        var lost = after_the_intro ? nameof(UIBattlePage) : RoomConfigCategory.Instance.Get(1)!.res_path;
        YooAssetComponent.Instance.ChangeRedirect(path => path == lost ? "gone" : path);
        var notice = Opened<UIPopupWindow>();
        Assert.Equal("进入战斗失败".Text(), TextOf(notice, "Title_Text"));
        YooAssetComponent.Instance.ChangeRedirect(null);
        Press(notice, "Submit_Btn");
        Finish(UI.ResetStack<UIEndlessAdventurePage>());
        Tap(Opened<UIEndlessAdventurePage>(), "Btn_match");
        RunUntil(() => UI.IsOpening<UIBattlePage>(), seconds: 10);
    }

    [Fact]
    public void A_short_outage_while_a_battle_opens_is_no_question_for_the_player()
    {
        StartRoom();
        _partner.TakeSeat().Ready();
        Until(() => UI.IsOpening<UIBattleStartPage>());
        var road = BlockSockets();
        Until(() => Room.Instance != null);
        Run(1);
        road.IsOpen = true;
        Run(2);
        Assert.False(UI.IsOpening<UIPopupWindow>());
        Assert.True(Room.Instance is { frame: > 0 });
    }

    [Fact]
    public void A_reply_that_cannot_be_read_fails_the_entry_and_ends_its_link()
    {
        BeginTogether();
        Finish(UI.ResetStack<UIHomePage>());
        var network = Transport.Current;
        Transport.Current = new Transport(Network, (url, listener) => network.OpenSocket(url, new Garbler(listener)));
        Assert.Null(Finish(BattleCommand.ReconnectIfNeed()));
        Assert.False(BattleConnectionComponent.Instance.IsConnected());
    }

    /// <summary>Breaks the battle's socket, and lets no new one reach the server until the road is open again.</summary>
    private Road BlockSockets()
    {
        var network = Transport.Current;
        var road = new Road();
        // Sockets to other addresses pass through. Those of the battle go nowhere and are counted
        // while the road is closed, and the flag is read at each attempt, so a test can open the
        // road at a later time.
        Transport.Current = new Transport(Network, (url, listener) =>
        {
            if (road.IsOpen || !url.Contains("/battle/")) return network.OpenSocket(url, listener);
            road.Attempts++;
            return network.OpenSocket("ws://127.0.0.1/nowhere", listener);
        });
        // Last, so that the reconnect which follows already meets the block.
        Network.DropLinks();
        return road;
    }

    /// <summary>Spoils the second half of every long message.</summary>
    private sealed class Garbler(ISocketListener client) : ISocketListener
    {
        public void OnOpen() => client.OnOpen();
        public void OnClose() => client.OnClose();

        public void OnMessage(ReadOnlySpan<byte> message, bool is_binary)
        {
            var bytes = message.ToArray();
            // Messages up to 100 bytes stay whole. Of 201 bytes, those from index 100 on become
            // 0xFF, in a copy, as the span can't be written to.
            if (bytes.Length > 100) bytes.AsSpan(bytes.Length / 2).Fill(0xFF);
            client.OnMessage(bytes, is_binary);
        }
    }

    private sealed class Road
    {
        public bool IsOpen;
        public int Attempts;
    }

    private ScriptedSeat BeginTogether()
    {
        StartRoom();
        var seat = _partner.TakeSeat().Ready();
        RunUntil(() => Room.Instance is { frame: > 30 });
        return seat;
    }

    private static void KillBoss()
    {
        var waves = Room.Instance.GetComponent<BattleWaveComponent>();
        // The current wave is moved to the first boss wave before BossKill, which takes no
        // argument and so depends on the state it finds.
        waves.cur_wave_index = waves.waves.Index().First(static wave => wave.Item.is_boss).Index;
        waves.BossKill();
    }

    private void StartRoom()
    {
        // The partner has joined and prepared before the room is started. The method returns
        // without waiting for the battle's pages, so callers do that themselves.
        SignIn();
        var room_id = Finish(RoomCommand.Create(1))!.room_id;
        _partner.JoinRoom(room_id);
        _partner.Prepare(room_id);
        Assert.True(Finish(RoomCommand.Start($"{room_id}")));
    }

    [EventOrder(100)]
    public sealed class Recorder : AEvent<BattleTickEvent>
    {
        protected override Task Run(BattleTickEvent args)
        {
            if (Room.Instance is not { adapter: OnlineBattleAdapter } room) return Task.CompletedTask;
            // The hash is taken before the script acts, so what an action changes shows from the
            // next tick on. Battles with another adapter are left out above.
            Ticks.Add((room.frame, BattleState.Hash(room)));
            if (Script.TryGetValue(room.frame, out var act)) act();
            return Task.CompletedTask;
        }
    }
}
