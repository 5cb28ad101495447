/*
 * Plays co-op battles through the screens, with taps, against a real server and beside a scripted
 * partner or the computer. A test goes from Adventure into a match or a room, waits in Begun until
 * the battle runs, and then looks at the room's state, the pages or the server's account. Many
 * leave the battle with UI.ResetStack and check what becomes of the seat that stays behind: the
 * way back, the refusal once it has gone, or the question before it is given up.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>Battles of the real server, from the adventure's page back to it, played by taps.</summary>
public sealed class CoopJourneyTests : CoopScreens
{
    private static MapDataEdit Map => RoomKeeper.Instance.data;

    [BothLanguages]
    public void Two_friends_talk_fight_to_the_end_and_find_their_battle_in_the_rank_list()
    {
        var room = CreateRoom(Adventure());
        var room_id = int.Parse(room.room_id);
        Partner.JoinRoom(room_id);
        Partner.Prepare(room_id);
        Tap(room, "btn_start");
        Assert.Equal("Mika", TextOf(Opened<UIBattleStartPage>(), "mirror_name"));
        var seat = Partner.TakeSeat().Ready();
        var battle = Begun();
        Assert.False(UI.IsOpening<UIRoomWindow>() || UI.IsOpening<UICreateRoomWindow>());
        seat.Send(new SummonCommand());
        Summon(battle, 3);
        Assert.Equal((3, 1), (Own.summon_times, Mirror.summon_times));

        var phrases = BattleChatConfigCategory.Instance.GetAll().Values.ToList();
        Tap(Map._player_btn.Node);
        var window = Opened<UIBattleChatWindow>();
        var said = TextOf(window, "txt_content", 2);
        Tap(window, "btn_send", 2);
        Assert.True(seat.Chat(phrases[0].id));
        Run(1.2);
        Assert.Single(seat.Link.Codes, code => code == ProcDefination.BattleChat);
        Assert.True(Map._player_msg.Node.ActiveInHierarchy && Map._mirror_msg.Node.ActiveInHierarchy);
        Assert.Equal((said, phrases[0].content), (Map._player_msg.Value, Map._mirror_msg.Value));
        SavePicture($"Coop-chat-{Say("zh", "en")}");

        seat.Send(new SpeedUpCommand { speed_up = true });
        var result = FightToTheEnd();
        Assert.True(IsVisible(result, "btn_addfriend"));
        Tap(result, "btn_addfriend");
        Play(1);
        Partner.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Play(1);
        Assert.False(IsVisible(result, "btn_addfriend"));
        // The wave is read here once and then looked for on the adventure's page and in the rank
        // record, so the three screens have to agree.
        var wave = int.Parse(TextOf(result, "wave_txt"));
        Shot("result");
        var page = TapToOpen<UIEndlessAdventurePage>(result, "Submit_Btn");
        Assert.True(wave > 0);
        Assert.Equal((new LocalizeKey("{0}波").Format(wave), "2/3"), (TextOf(page, "test_max_wave"), TextOf(page, "Text_Count")));
        Assert.Equal($"{CooperationRankComponent.Instance.score}", TextOf(page, "Text_score"));

        var ranks = TapToOpen<UIRankPage>(page, "btn_rank");
        Press(ranks.ui_toggle_normal, "Btn_Click");
        var record = TapToOpen<UIRankDetailWindow>(ranks.mine_info, "btn_bg");
        Assert.Equal(($"{wave}", "Mika"), (TextOf(record, "txt_wave"), TextOf(record.head_r, "Text_Name")));
        // The partner summoned once, which fills one cell. After the player's three summons at
        // least one cell must be filled.
        Assert.Single(record.mirror_map_grids, cell => cell.ChildCount > 0);
        Assert.Contains(record.player_map_grids, cell => cell.ChildCount > 0);
        Shot("fought");
    }

    [BothLanguages]
    public void A_lone_player_gets_the_computer_and_sends_a_hero_into_the_dungeon_and_back()
    {
        var page = Adventure();
        // This leads on to the second adventure, and the title at the end of the test shows that
        // the result returns there and not to the first.
        Press(page, "btn_next");
        TapToOpen<UIMatchWindow>(page, "Btn_match");
        var battle = Begun();
        Assert.False(UI.IsOpening<UIMatchWindow>());
        RunUntil(() => IsVisible(battle, "Ingame_Btn"));
        Summon(battle, 1);
        var hero = Enumerable.First<Unit>([.. Own.GetAllUnits()]);
        Hand.Click(Global.main_camera.WorldToScreen(Room.Instance.Cell2Position(hero.cell).ToVector()).AsVector2());
        Tap(battle, "MoveInto_Btn");
        RunUntil(() => hero.in_dungeon);
        Tap(battle, "Ingame_Btn");
        Run(4);
        SavePicture($"Coop-dungeon-{Say("zh", "en")}");
        Tap(battle, "OutAll_Btn");
        RunUntil(() => !hero.in_dungeon);
        Tap(battle, "Close_Btn");
        Assert.True(Mirror is { info.is_ai: true, summon_times: > 0 });

        var coins = Me.Count(MoneyType.Coin);
        // The computer would hold out for minutes.
        Room.Instance.stage = BattleWaveStage.MaxMonsterFailed;
        var result = FightToTheEnd();
        Shot("robot");
        // The window must show what was paid: the coin entry is taken from its rewards and has to
        // equal the growth of the account, with a single end request sent.
        var shown = result.award_config!.end_rewards.OfType<ThingMoneyParam>().Single(money => money.money_type == MoneyType.Coin);
        Assert.Equal(coins + shown.count, Me.Count(MoneyType.Coin));
        Assert.Single(Sent(SERVER_API_ADVENTURE_END));
        Assert.Equal("无尽火山".Text(), TextOf(TapToOpen<UIEndlessAdventurePage>(result, "Submit_Btn"), "Text_title"));
    }

    [BothLanguages]
    public void After_quitting_the_match_button_leads_back_into_the_battle_under_a_cover()
    {
        // The battle takes his last one.
        Me.Set(Tickets(1));
        var page = Adventure();
        // The partner is waiting for a match before the player taps, so the two are paired and the
        // start page opens.
        Partner.Match($"{AppConfig.app_config.version}");
        Tap(page, "Btn_match");
        Opened<UIBattleStartPage>();
        var seat = Partner.TakeSeat().Ready();
        var battle = Begun();
        Summon(battle, 2);
        var heroes = Drawings();
        Tap(battle, "extra_menu_btn");
        Tap(battle, "quit_btn");
        Shot("leave");
        var home = TapToOpen<UIHomePage>(Opened<UIPopupWindow>(), "Submit_Btn");
        // This summon falls into the time the player is away. It has to show up in
        // Mirror.summon_times after his return.
        seat.Send(new SummonCommand());
        Run(40);
        Assert.True(IsVisible(home, "battle_goes_on"));
        Shot("left");

        page = TapToOpen<UIEndlessAdventurePage>(home, "btn_EndlessAdventure");
        Assert.Equal((true, false), (IsVisible(page, "match_back"), IsVisible(page, "match_new")));
        Shot("left");
        Tap(page, "Btn_match");
        var cover = Opened<UIBattleLoadingTop>();
        RunUntil(() => cover.progress_slider.FillAmount > 0);
        Assert.InRange(cover.progress_slider.FillAmount, 0, 0.99f);
        SavePicture($"Coop-cover-{Say("zh", "en")}");
        RunUntil(() => !UI.IsOpening<UIBattleLoadingTop>());
        Assert.False(UI.IsOpening<UIMatchWindow>());
        battle = Begun();
        Run(1);
        Assert.Equal(heroes, Drawings());
        Summon(battle, 1);
        // Two summons before leaving and one after make 3, the partner's summon made in the
        // meantime is the 1, and the single ticket went at the first entry, so returning has to
        // work with 0.
        Assert.Equal((3, 1, 0), (Own.summon_times, Mirror.summon_times, Me.Count(Tickets(0))));
        SavePicture($"Coop-rejoined-{Say("zh", "en")}");
        AssertNoFaults(Logged.Errors);

        // Where each of the player's heroes is drawn, and how large.
        static List<(Vector3, Vector3)> Drawings()
        {
            using var units = ListComponent<Unit>.Create();
            foreach (var unit in Own.GetAllUnits()) units.Add(unit);
            // Sorted by idx, so that the lists from before and after the return can be compared
            // whatever order GetAllUnits has.
            return [.. units.List.OrderBy(unit => unit.idx).Select(unit => unit.GetComponent<GameObjectComponent>().go!.Get<UnitPropertyBinder>()!)
                .Select(model => (model.Node.Child(0).Position, model.animator.Node.LocalScale))];
        }
    }

    [Fact]
    public void The_way_back_ends_with_the_seat_and_costs_no_ticket()
    {
        Me.Set(Tickets(2));
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        Finish(UI.ResetStack<UIEndlessAdventurePage>());
        var page = Opened<UIEndlessAdventurePage>();
        Assert.True(IsVisible(page, "match_back"));
        // The seat is now kept for 1 and Play(2) outlasts it, so the tap meets a battle that has
        // gone. The ticket count of 1 shows that this failed return was free: 2 at the start, one
        // spent on the first match.
        Server.Settings.Coop = Server.Settings.Coop with { seat_kept = 1 };
        Play(2);
        Tap(page, "Btn_match");
        Assert.Equal("那场战斗已经结束了".Text(), Alert());
        Assert.True(IsVisible(page, "match_new"));
        Assert.Equal(1, Me.Count(Tickets(0)));
        TapToOpen<UIMatchWindow>(page, "Btn_match");
    }

    [Fact]
    public void The_page_can_be_left_while_it_asks_whether_the_battle_goes_on()
    {
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        // Five seconds of latency are more than the 3 allowed below, so the page can't have waited
        // for an answer. ResetStack isn't waited for either, as that could take longer than the
        // page needs to open.
        Network.Latency = TimeSpan.FromSeconds(5);
        UI.ResetStack<UIEndlessAdventurePage>().ForgetLog();
        var start = Time.Real;
        Opened<UIEndlessAdventurePage>();
        Assert.InRange(Time.Real - start, 0, 3);
    }

    [Fact]
    public void Whoever_comes_back_finds_the_same_partner_and_sees_nobody_arrive()
    {
        var page = Adventure();
        TapToOpen<UIMatchWindow>(page, "Btn_match");
        Summon(Begun(), 2);
        var partner = Mirror.info.name;
        Finish(UI.ResetStack<UIEndlessAdventurePage>());
        Tap(Opened<UIEndlessAdventurePage>(), "Btn_match");
        Begun();
        RunUntil(() => !UI.IsOpening<UIBattleLoadingTop>());
        // Just a short while, so that an arrival effect started by the catching up would have
        // little time to vanish before it is looked for.
        Run(0.2);
        Assert.Equal(partner, Mirror.info.name);
        foreach (var hero in Own.GetAllUnits())
        {
            Assert.True(hero.TryGetSlotTransform(UnitSlot.Foot, out var foot));
            Assert.Null(foot.Find("HeroArrival"));
        }
    }

    [BothLanguages]
    public void A_battle_that_was_left_is_given_up_for_a_room_only_if_the_player_wants_it()
    {
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        Finish(UI.ResetStack<UIEndlessAdventurePage>());
        var door = TapToOpen<UICreateRoomWindow>(Opened<UIEndlessAdventurePage>(), "Btn_Invite");
        var question = TapToOpen<UIPopupWindow>(door, "btn_Create");
        Shot("give-up");
        Press(question, "Cancel_Btn");
        Assert.False(UI.IsOpening<UIRoomWindow>());
        // Cancel must change nothing: no room opens and the seat can still be found. The second
        // time Submit opens the room and the seat is gone.
        Assert.NotEqual("", Finish(BattleCommand.FindLeftSeat()));

        TapToOpen<UIRoomWindow>(TapToOpen<UIPopupWindow>(door, "btn_Create"), "Submit_Btn");
        Assert.Equal("", Finish(BattleCommand.FindLeftSeat()));
    }

    [Fact]
    public void Whoever_would_rather_keep_his_battle_may_accept_the_invitation_later()
    {
        _ = Me;
        Befriend(Partner);
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        Finish(UI.ResetStack<UIHomePage>());
        Invite(Partner, Forest);
        var invitations = TapToOpen<UIRoomBeInviteWindow>(Opened<UIHomePage>(), "btn_room_invite");
        // Saying no to giving up the battle must not use up the invitation, which is accepted from
        // the same window right after.
        Press(TapToOpen<UIPopupWindow>(invitations, "btn_agree"), "Cancel_Btn");
        TapToOpen<UIRoomWindow>(TapToOpen<UIPopupWindow>(invitations, "btn_agree"), "Submit_Btn");
    }

    [Fact]
    public void A_battle_that_was_to_be_given_up_for_a_room_is_kept_if_the_room_is_full()
    {
        _ = Me;
        Befriend(Partner);
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        Finish(UI.ResetStack<UIHomePage>());
        // Invite runs before JoinRoom, as its result is the argument. The player therefore holds
        // an invitation to a room whose second place Eve has taken since.
        Adventurer("Eve").JoinRoom(Invite(Partner, Forest));
        var invitations = TapToOpen<UIRoomBeInviteWindow>(Opened<UIHomePage>(), "btn_room_invite");
        Tap(TapToOpen<UIPopupWindow>(invitations, "btn_agree"), "Submit_Btn");
        Refusal(ResultCode.Reject);
        Assert.True(IsVisible(Opened<UIHomePage>(), "battle_goes_on"));
        Assert.NotEqual("", Finish(BattleCommand.FindLeftSeat()));
    }

    [Fact]
    public void A_battle_that_has_ended_with_the_server_is_no_longer_offered()
    {
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        Finish(UI.ResetStack<UIHomePage>());
        var home = Opened<UIHomePage>();
        Assert.True(IsVisible(home, "battle_goes_on"));
        // The home page stays open throughout, so it has to notice by itself that the battle has
        // gone.
        Server.Restart();
        Run(10);
        Assert.False(IsVisible(home, "battle_goes_on"));
    }

    [BothLanguages]
    public void A_player_who_closes_the_game_and_with_it_the_server_finds_his_ticket_in_the_mail()
    {
        Me.Set(Tickets(1));
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        // The ticket was spent on a battle that ends with the server. The count gets back to 1
        // through the mail that is confirmed below.
        Server.Restart();
        var home = GoHome();
        Tap(home, "Btn_sym_menu");
        var mail = TapToOpen<UIMailDetailWindow>(TapToOpen<UIMailWindow>(home, "Btn_mail"), "Button_detail");
        Shot("ticket");
        Press(mail, "Button_confirm");
        Assert.Equal(1, Me.Count(Tickets(0)));
    }

    /// <summary>On a slow link the start's push, a reload of the account and the player's taps overlap.</summary>
    [Theory, InlineData(0.1), InlineData(0.4), InlineData(0.7), InlineData(1), InlineData(1.5), InlineData(2.5)]
    public void Whoever_finds_a_starting_battle_at_once_shares_one_entry_and_one_ticket(double seconds)
    {
        var page = Adventure();
        var room_id = Partner.CreateRoom();
        Finish(RoomCommand.Join($"{room_id}"));
        Finish(RoomCommand.Prepare($"{room_id}", true));
        // The delay lets the start's push, the reload and the tap run into one another; the reload
        // isn't waited for, and seconds shifts the moment of the tap.
        Network.Latency = TimeSpan.FromMilliseconds(300);
        Partner.StartRoom(room_id);
        AccountReloadComponent.Instance!.Run().ForgetLog();
        Run(seconds);
        // If the push has already taken the page away there is no button left to tap, and the
        // entry under way is the one to be checked.
        if (UI.IsOpening<UIEndlessAdventurePage>()) Tap(page, "Btn_match");
        Partner.TakeSeat().Ready();
        Begun();
        Run(5);
        // Two tickets left means that one was spent, and without a close request nobody gave the
        // seat up on the way.
        Assert.Equal((2, 0), (Me.Count(Tickets(0)), Sent(SERVER_API_BATTLE_CLOSE).Count));
        Assert.False(UI.IsOpening<UIPopupWindow>() || UI.IsOpening<UIMatchWindow>());
        Assert.True(Finish(Own.SummonHero_Send()));
        AssertNoFaults(Logged.Errors);
    }

    /// <summary>The computer acts on this client, and must wait while the client has frames to catch up on.</summary>
    [Fact]
    public void Hitches_never_make_the_computer_command_in_vain()
    {
        TapToOpen<UIMatchWindow>(Adventure(), "Btn_match");
        Begun();
        // Enough coins for the computer to go on summoning, so that a refused command can't come
        // from an empty purse.
        Mirror.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, 10_000, MoneyChangeReason.Tutorial);
        while (Mirror.summon_times < 20)
        {
            // Latency of 0.8 for half a second and none for the next lets frames pile up and then
            // arrive together, over and over until the computer has summoned 20 times.
            Network.Latency = TimeSpan.FromSeconds(0.8);
            Run(0.5);
            Network.Latency = TimeSpan.Zero;
            Run(0.5);
        }
        AssertNoFaults(Logged.Errors);
    }

    private static UIBattlePage Begun()
    {
        // A client that rejoins can pass frame 30 while it is still catching up, so reconnecting
        // has to be false as well.
        RunUntil(() => Room.Instance is { frame: > 30, reconnecting: false });
        return Opened<UIBattlePage>();
    }

    private static void Summon(UIBattlePage battle, int times)
    {
        for (var i = 0; i < times; i++)
        {
            Tap(battle, "Summon_Btn");
            // Time for the command to go through, as callers compare summon_times right
            // afterwards.
            Run(0.6);
        }
    }

    private static UIBattleFinishWindow FightToTheEnd()
    {
        // A whole battle may be played out here, hence the long limit of 1200 seconds.
        RunUntil(() => Room.Instance.is_over, seconds: 1200);
        var result = Opened<UIBattleFinishWindow>();
        Run(3);
        return result;
    }
}
