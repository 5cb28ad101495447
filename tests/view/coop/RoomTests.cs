/*
 * Plays the life of a two-player room through the client's windows, from creating, joining and
 * inviting to starting and leaving. The tested player acts mostly by taps, while Partner and other
 * adventurers act straight on the server, so a test lets the client catch up with Sync, Play or
 * Until before it looks at a window. Sent shows which requests the client made, and Break,
 * Latency, LosesNextReply and DropLinks disturb the network at a chosen moment. CreateFullRoom
 * supplies a room that its owner can start at once.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class RoomTests : CoopScreens
{
    [BothLanguages]
    public void The_owner_sets_a_level_calls_for_a_partner_and_may_start_once_the_guest_is_ready()
    {
        var room = CreateRoom(Adventure());
        // The number is read from the window, so the partner's calls below also prove that the
        // number shown is the one the server knows.
        var room_id = int.Parse(TextOf(room, "room_id_text"));
        Assert.False(IsVisible(room, "btn_start") || IsVisible(room, "btn_share"));
        Shot("alone");
        Press(room, "btn_copy");
        Assert.Equal($"{room_id}", Loop.Backend.Clipboard);
        Play(3);

        Press(room, "btn_condition");
        // Indices count from zero. Index 10 is turned down before any request goes out, while
        // index 9 sets level 10, the last part of the message checked below.
        Press(room, "select_btn", 10);
        Assert.Empty(Sent(SERVER_API_ROOM_CONDITION));
        Shot("levels");
        Press(room, "select_btn", 9);
        Tap(room, "btn_Recruit");
        Assert.Equal("发布成功".Text(), Alert());
        Assert.Equal($"41|{room_id}|10", Assert.Single(Sent(SERVER_API_CHAT_MESSAGE_SEND))["message"]);
        Tap(room, "btn_Recruit");
        Assert.Equal("请勿频繁发布".Text(), Alert());

        // One level below the limit of 10, so the server refuses him. He gets in only after
        // btn_unlimit has lifted the limit.
        Partner.Edit(player => player.Profile.level = 9);
        Assert.Equal(ResultCode.Reject, Partner.Try(SERVER_API_ROOM_JOIN, new { room_id }));
        Press(room, "btn_condition");
        Press(room, "btn_unlimit");
        Partner.JoinRoom(room_id);
        Sync();
        Assert.Equal(("Mika", false), (TextOf(room, "Text_Name_invite"), room.btn_start.Interactable));
        Partner.Prepare(room_id);
        Sync();
        Assert.True(room.btn_start.Interactable);
        Shot("ready");

        Partner.LeaveRoom(room_id);
        Sync();
        Assert.Equal((true, false), (IsVisible(room, "empty_invite"), IsVisible(room, "btn_start")));
        Press(room, "btn_Dissolve");
        Assert.False(UI.IsOpening<UIRoomWindow>());
        Assert.Equal(ResultCode.Reject, Partner.Try(SERVER_API_ROOM_JOIN, new { room_id }));
    }

    [Fact]
    public void No_half_row_of_the_levels_is_left_under_the_first()
    {
        var room = CreateRoom(Adventure());
        Press(room, "btn_condition");
        Drag(room, "select_btn", 0, 190, 3);
        Play(2);
        float Height(string key, int index = 0) => Hand.PlaceOf(Find(room, key, index)).Y;
        var row = Height("select_btn") - Height("select_btn", 1);
        // The distance from the first level to btn_unlimit, counted in rows. A whole number from 1
        // to 4 passes; 2.5 would mean that half a row is left over, and it misses its rounded
        // value by 0.5.
        var rows = (Height("select_btn") - Height("btn_unlimit")) / row;
        Assert.InRange(rows, 0.9f, 4.1f);
        Assert.Equal(MathF.Round(rows), rows, 0.01f);

        // Nor does a strip of another row show at the ends.
        var shares = from drawn in Settle()
                     where drawn.Graphic.Node.Name == "select_btn"
                     let place = drawn.Place.Around(drawn.Graphic.Node.Rect)
                     select MathF.Round(place.And(drawn.Clip).Height / place.Height, 1);
        Assert.Equal([1, 1, 1, 1, 1], shares.Where(share => share > 0));
    }

    [Fact]
    public void A_call_that_did_not_go_out_is_not_said_to_be_posted()
    {
        var room = CreateRoom(Adventure());
        Break(SERVER_API_CHAT_MESSAGE_SEND);
        Tap(room, "btn_Recruit");
        // An alert may come and go, so the texts are looked at thirty times with a short stretch
        // of play between. While no alert exists the list is empty and the check passes.
        for (var i = 0; i < 30; i++, Play(0.2))
            Assert.DoesNotContain(
                UI.GetOne<UIAutoAlert>()?.ui.gameobject.GetAllBelow<Text>() ?? [], text => text.PlainValue == "发布成功");
        // Without this the loop would also pass if the tap had sent nothing at all.
        Assert.NotEmpty(Sent(SERVER_API_CHAT_MESSAGE_SEND));
    }

    [BothLanguages]
    public void A_guest_joins_by_number_and_the_room_goes_with_its_owner()
    {
        var room_id = Partner.CreateRoom();
        var door = TapToOpen<UICreateRoomWindow>(Adventure(), "Btn_Invite");
        Shot("door");
        // A number with a letter in it is refused with an alert. The same number field accepts
        // spaces around the digits, as the next entry shows.
        Type(door, "text_room_id_input", "12x");
        Tap(door, "btn_join");
        Assert.Equal("房间号错误".Text(), Alert());
        Type(door, "text_room_id_input", $" {room_id} ");
        var room = TapToOpen<UIRoomWindow>(door, "btn_join");
        Assert.Equal("Mika", TextOf(room, "Text_Name_main"));
        Shot("guest");
        Press(room, "btn_Prepare");
        Assert.Equal("已准备".Text(), TextOf(room, "Text_prepare"));
        // This second press takes the readiness back, which is why the server then refuses the
        // owner's start.
        Press(room, "btn_Prepared");
        Assert.Equal(ResultCode.Reject, Partner.Try(SERVER_API_ROOM_START, new { room_id }));

        Partner.LeaveRoom(room_id);
        Play(1);
        Assert.False(UI.IsOpening<UIRoomWindow>());
        // The guest's window closes because the room has ended, so the client has nothing to leave
        // and must not ask for it.
        Assert.Empty(Sent(SERVER_API_ROOM_LEAVE));
    }

    [BothLanguages]
    public void Only_friends_who_are_online_have_the_rooms_level_and_are_ticked_are_invited()
    {
        var away = Adventurer("Bob");
        var other = Adventurer("Eve");
        // The value is dropped; the property is read for what its getter does before Befriend
        // runs.
        _ = Me;
        foreach (var friend in new[] { away, Partner, other }) Befriend(friend);
        // Bob loses his link and the server moves on by two hours, so he counts as offline and is
        // sorted to the end. With three friends that is index 2, which the first tap uses.
        away.Link.Drop();
        Server.Skip(seconds: 7200);
        other.Edit(player => player.Profile.level = 9);
        var room = CreateRoom(Adventure());
        Press(room, "btn_condition");
        Press(room, "select_btn", 9);
        var window = TapToOpen<UIRoomInviteWindow>(room, "btn_invite");
        var names = Texts<RoomFriendInviteItemUITpl>(window, "Text_Name");
        Assert.Equal("Bob", names[^1]);
        Tap(window, "btn_select", 2);
        Assert.Equal("该好友未上线，去邀请其他人吧".Text(), Alert());
        // The order of Eve and Mika is not taken for granted, so their buttons are found through
        // the names on show. Eve's level 9 is one short of the room's 10.
        Tap(window, "btn_select", names.IndexOf("Eve"));
        Assert.Equal(Say("好友等级不够，进不了这个房间", "Your friend's level is too low for this room"), Alert());
        Tap(window, "btn_invite");
        Assert.Equal("邀请不能为空".Text(), Alert());

        Press(window, "btn_select", names.IndexOf("Mika"));
        Shot("friends");
        Tap(window, "btn_invite");
        Assert.Equal("邀请已发送".Text(), Alert());
        Assert.False(UI.IsOpening<UIRoomInviteWindow>());
        // Bob and Eve were tapped too, but their ticks were refused, so the single request names
        // the partner alone.
        Assert.Equal(Partner.Uid, Assert.Single(Sent(SERVER_API_ROOM_INVITE))["target_uids"]);
    }

    [Fact]
    public void One_tap_too_many_on_the_invitation_does_not_close_the_room()
    {
        _ = Me;
        Befriend(Partner);
        var window = TapToOpen<UIRoomInviteWindow>(CreateRoom(Adventure()), "btn_invite");
        Press(window, "btn_select");
        // The place is measured while the window is open, because the first press closes it. The
        // second click then falls where the button was, one unit inside its edge, on whatever the
        // room shows there.
        var button = Camera.For(window.btn_invite.Node)!.Project(window.btn_invite.Node).Around(window.btn_invite.Node.Rect);
        Press(window, "btn_invite");
        Hand.Click(new System.Numerics.Vector2(button.Centre.X, button.Min.Y + 1));
        Play(1);
        Assert.True(UI.IsOpening<UIRoomWindow>());
    }

    [Fact]
    public void A_friend_who_has_signed_in_after_the_player_can_be_invited_at_once()
    {
        _ = Me;
        Befriend(Partner);
        // The partner is away while the client starts and makes the room, and back before the
        // invite window opens. A state remembered from the start would still call him offline and
        // refuse the tick.
        Partner.Link.Drop();
        var room = CreateRoom(Adventure());
        Partner.Connect();
        Network.Latency = TimeSpan.FromMilliseconds(50);
        var window = TapToOpen<UIRoomInviteWindow>(room, "btn_invite");
        Press(window, "btn_select");
        Press(window, "btn_invite");
        Assert.Equal(Partner.Uid, Assert.Single(Sent(SERVER_API_ROOM_INVITE))["target_uids"]);
    }

    /// <summary>
    /// The number of seconds is not waited out but picks the case. 5 sets room_offline to 15, so
    /// the membership outlasts the lost link; 20 sets it to 0, so it does not; 0 restarts the
    /// server, and the room is gone with it.
    /// </summary>
    [Theory]
    [InlineData(true, 5, true)]
    [InlineData(false, 5, true)]
    [InlineData(true, 20, false)]
    [InlineData(false, 20, false)]
    [InlineData(true, 0, false)]
    [InlineData(false, 0, false)]
    public void After_a_lost_link_the_room_window_stays_only_while_the_player_is_a_member(bool is_owner, int seconds, bool stays)
    {
        var page = Adventure();
        UIRoomWindow room;
        if (is_owner) room = CreateRoom(page);
        else
        {
            Finish(UIRoomWindowSystem.Open(Finish(RoomCommand.Join($"{Partner.CreateRoom()}"))));
            room = Opened<UIRoomWindow>();
            Press(room, "btn_Prepare");
        }
        if (seconds == 0) RestartServer();
        else
        {
            // The first question comes after a pause of its own.
            Server.Settings.Coop = Server.Settings.Coop with { room_offline = seconds == 5 ? 15 : 0 };
            Network.DropLinks();
        }
        Play(2);
        Assert.Equal(stays, UI.IsOpening<UIRoomWindow>());
        // The server refuses a start while the guest is not prepared, so this also shows that his
        // readiness has outlived the lost link.
        if (stays && !is_owner) Partner.StartRoom(int.Parse(room.room_id));
    }

    [Fact]
    public void A_leave_without_an_answer_keeps_the_window_and_a_refused_one_closes_it()
    {
        var room = CreateRoom(Adventure());
        Break(SERVER_API_ROOM_LEAVE);
        Press(room, "btn_Dissolve");
        Play(2);
        Assert.True(UI.IsOpening<UIRoomWindow>());
        // A refusal is an answer, unlike the broken request before it. With no answer the client
        // cannot tell whether it is still a member and keeps the window; once refused, it has no
        // reason to stay.
        Network.Answers[SERVER_API_ROOM_LEAVE] = _ => Zanpari.Server.Wire.Refusal(ResultCode.Reject, "server/not_now");
        Press(room, "btn_Dissolve");
        Until(() => !UI.IsOpening<UIRoomWindow>());
    }

    [Fact]
    public void A_leave_whose_answer_was_lost_closes_the_window_all_the_same()
    {
        var room = CreateRoom(Adventure());
        // Only the reply is lost, so the server has already carried out the leave when the client
        // finds itself without an answer.
        Network.LosesNextReply = true;
        Press(room, "btn_Dissolve");
        Until(() => !UI.IsOpening<UIRoomWindow>());
    }

    [Fact]
    public void An_invitation_that_waited_for_the_login_shows_at_once()
    {
        _ = Me;
        Befriend(Partner);
        // Sent before Home brings the player in, so the client has to fetch the invitation at
        // login and cannot count on being told of it live.
        Partner.Post(SERVER_API_ROOM_INVITE, new { room_id = Partner.CreateRoom(), target_uids = Me.Uid });
        Assert.True(IsVisible(Home(), "btn_room_invite"));
    }

    [BothLanguages]
    public void Invitations_wait_at_home_until_they_are_answered()
    {
        var other = Adventurer("Eve");
        Me.PassChapters(4);
        foreach (var friend in new[] { Partner, other }) Befriend(friend);
        var home = Home();
        Assert.False(IsVisible(home, "btn_room_invite"));
        // Four passed chapters open Forest but not Volcano. Eve's invitation comes first, so the
        // first btn_agree is hers and is refused; once she is turned down, the same button belongs
        // to Mika.
        Invite(other, Volcano);
        var room_id = Invite(Partner, Forest);
        var window = TapToOpen<UIRoomBeInviteWindow>(home, "btn_room_invite");
        Assert.Equal(["Eve", "Mika"], Texts<UIRoomBeInviteItemUITpl>(window, "invite_name"));
        Shot("invitations");

        Tap(window, "btn_agree");
        Assert.Equal("难度未解锁".Text(), Alert());
        Press(window, "btn_disagree");
        var room = TapToOpen<UIRoomWindow>(window, "btn_agree");
        Assert.Equal($"{room_id}", TextOf(room, "room_id_text"));
        Press(room, "btn_Exit");
        Assert.False(UI.IsOpening<UIRoomBeInviteWindow>() || IsVisible(home, "btn_room_invite"));
        Assert.False(IsVisible(Home(), "btn_room_invite"));
    }

    [Fact]
    public void An_invitation_that_goes_while_its_window_opens_leaves_no_window()
    {
        Me.UnlockAdventures();
        Befriend(Partner);
        var home = Home();
        DelayLoads();
        // Loads are delayed, and each round takes the invitation away one frame later, from 0 to 4
        // frames after the click, to hit different stages of the opening.
        for (var frames = 0; frames < 5; frames++)
        {
            Invite(Partner, Forest);
            Play(0.5);
            Hand.Click(Hand.PlaceOf(Find(home, "btn_room_invite")));
            for (var i = 0; i < frames; i++) Frame();
            RoomInviteComponent.Instance.RemoveRoomInvite(Partner.Uid);
            Play(1);
            // The dictionary is asked instead of IsOpening because a window is entered there while
            // it is still loading, so a half-opened one left behind is found too.
            Assert.False(UI.uibases.ContainsKey(nameof(UIRoomBeInviteWindow)));
        }
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_room_that_ends_while_its_guest_comes_in_closes()
    {
        Me.UnlockAdventures();
        Befriend(Partner);
        var home = Home();
        var room_id = Invite(Partner, Forest);
        DelayLoads();
        Tap(TapToOpen<UIRoomBeInviteWindow>(home, "btn_room_invite"), "btn_agree");
        // The room must end after the join request has gone out and before its window is ready;
        // leaving earlier would only test a refused join.
        Until(() => Sent(SERVER_API_ROOM_JOIN).Count > 0);
        Partner.LeaveRoom(room_id);
        Play(2);
        Assert.False(UI.IsOpening<UIRoomWindow>());
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_room_that_ends_while_a_shared_card_leads_into_it_lets_the_login_end()
    {
        Me.UnlockAdventures();
        var room_id = Partner.CreateRoom();
        var title = Start();
        U8SDKManager.query_room_id = $"{room_id}";
        LocalData.SetValue(LocalDataKey.LoginAgreement, true);
        title.ui_toggle.IsOn = true;
        // The login is started but not finished here. Frames are run by hand until the room window
        // is entered in the dictionary, so that the room ends in the middle of the login, which
        // must still return true.
        var entering = title.EnterGame();
        while (!UI.uibases.ContainsKey(nameof(UIRoomWindow))) Frame();
        Partner.LeaveRoom(room_id);
        Assert.True(Finish(entering));
        Play(1);
        Assert.False(UI.IsOpening<UIRoomWindow>());
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_room_that_closes_while_it_opens_has_used_up_its_invitation()
    {
        Me.UnlockAdventures();
        Befriend(Partner);
        var home = Home();
        Invite(Partner, Forest);
        Tap(TapToOpen<UIRoomBeInviteWindow>(home, "btn_room_invite"), "btn_agree");
        Until(() => UI.uibases.ContainsKey(nameof(UIRoomWindow)));
        Finish(UI.CloseAll(UILayer.Window));
        Play(2);
        Assert.False(IsVisible(home, "btn_room_invite"));
    }

    [BothLanguages]
    public void An_invitation_is_announced_where_home_does_not_show_it()
    {
        var announced = Say("Mika邀请你组队，回主页就能接受", "Mika invites you. Accept at home.");
        Me.UnlockAdventures();
        Befriend(Partner);
        var home = Home();
        var room_id = Invite(Partner, Forest);
        Play(1);
        // At home the invitation button is notice enough, so no alert appears. The same invitation
        // is announced once the chat covers home, and again from the adventure page.
        Assert.False(UI.IsOpening<UIAutoAlert>());
        var chat = TapToOpen<UIChatWindow>(home, "Btn_Message");
        Partner.Post(SERVER_API_ROOM_INVITE, new { room_id, target_uids = Me.Uid });
        Assert.Equal(announced, Alert());
        Press(chat, "Btn_Close");

        TapToOpen<UIEndlessAdventurePage>(home, "btn_EndlessAdventure");
        Partner.Post(SERVER_API_ROOM_INVITE, new { room_id, target_uids = Me.Uid });
        Assert.Equal(announced, Alert());
    }

    /// <summary>
    /// Forest is open after four chapters and needs a ticket, so it calls with one and stays silent
    /// with none. Volcano is still locked, so a ticket does not help.
    /// </summary>
    [Theory]
    [InlineData(Forest, 1, true)]
    [InlineData(Forest, 0, false)]
    [InlineData(Volcano, 1, false)]
    public void Only_an_adventure_that_the_player_can_enter_calls_him_out_of_his_battle(int adventure, int tickets, bool is_called)
    {
        Me.PassChapters(4);
        Me.Set(Tickets(tickets));
        Befriend(Partner);
        Tap(GoHome(), "Btn_match");
        Opened<UIBattlePage>();
        Play(2);
        Invite(Partner, adventure);
        Play(1);
        Assert.Equal(is_called, UI.IsOpening<UIAutoAlert>());
    }

    [Theory]
    [InlineData("full")]
    [InlineData("level")]
    public void An_invitation_that_the_room_refuses_is_used_up(string reason)
    {
        ShowsHints = true;
        Me.UnlockAdventures();
        Befriend(Partner);
        var home = Home();
        Opened<UITutorialSoftTop>();
        var room_id = Invite(Partner, Forest);
        // Eve takes the second place, or the level is raised to 99. Either change comes after the
        // invitation was sent, so the client learns of it only from the refused join.
        if (reason == "full") Adventurer("Eve").JoinRoom(room_id);
        else Partner.Post(SERVER_API_ROOM_CONDITION, new { room_id, level = 99 });
        Tap(TapToOpen<UIRoomBeInviteWindow>(home, "btn_room_invite"), "btn_agree");
        Refusal(ResultCode.Reject);
        Assert.False(UI.IsOpening<UIRoomBeInviteWindow>() || IsVisible(home, "btn_room_invite"));
        Opened<UITutorialSoftTop>();
        // Loading the list afresh shows that the invitation is gone on the server as well, not
        // just from the client's own list.
        Finish(RoomCommand.LoadInvitations());
        Assert.Equal(0, RoomInviteComponent.Instance.GetCount());
    }

    [Fact]
    public void An_invitation_whose_answer_does_not_get_through_can_be_accepted_again()
    {
        Me.UnlockAdventures();
        Befriend(Partner);
        var home = Home();
        Invite(Partner, Forest);
        var window = TapToOpen<UIRoomBeInviteWindow>(home, "btn_room_invite");
        Break(SERVER_API_ROOM_JOIN);
        Tap(window, "btn_agree");
        Alert();
        // The join is answered again from here on, and the window that stayed open must still hold
        // the invitation.
        Network.Answers.Remove(SERVER_API_ROOM_JOIN);
        TapToOpen<UIRoomWindow>(window, "btn_agree");
        Logged.Errors.Clear();
    }

    /// <summary>The room ends with the first tap, and the battle's banner comes later.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Further_taps_in_a_room_whose_battle_is_starting_are_no_fault(bool is_owner)
    {
        UIRoomWindow room;
        if (is_owner) room = CreateFullRoom();
        else
        {
            Adventure();
            Finish(UIRoomWindowSystem.Open(Finish(RoomCommand.Join($"{Partner.CreateRoom()}"))));
            room = Opened<UIRoomWindow>();
            Press(room, "btn_Prepare");
            Partner.StartRoom(int.Parse(room.room_id));
            Sync();
        }
        Network.Latency = TimeSpan.FromMilliseconds(100);
        // The place is taken once, before the loop, because the button vanishes with its window
        // while the clicks go on, up to a hundred of them.
        var place = Hand.PlaceOf(Find(room, is_owner ? "btn_start" : "btn_Prepared"));
        for (var i = 0; i < 100 && UI.IsOpening<UIRoomWindow>(); i++)
        {
            Hand.Click(place);
            Run(0.1);
        }
        AssertNoFaults(Logged.Errors);
        Opened<UIBattlePage>();
    }

    [Fact]
    public void A_room_whose_battle_cannot_be_entered_can_be_left()
    {
        var room = CreateFullRoom();
        var network = Transport.Current;
        // Only addresses with /battle/ in them are changed, so the lobby keeps working while the
        // battle cannot be reached. The old transport is held in a variable because reading
        // Transport.Current inside the lambda would make it call itself.
        Transport.Current = new Transport(Network, (url, listener) => network.OpenSocket(url.Replace("/battle/", "/nowhere/"), listener));
        Tap(room, "btn_start");
        var failure = Opened<UIPopupWindow>();
        Assert.Equal("进入战斗失败".Text(), TextOf(failure, "Title_Text"));
        Press(failure, "Submit_Btn");
        Press(room, "btn_Dissolve");
        Assert.False(UI.IsOpening<UIRoomWindow>());
    }

    [Fact]
    public void The_mission_hand_makes_way_for_an_invitation_and_comes_back_when_it_is_answered()
    {
        ShowsHints = true;
        _ = Me;
        Befriend(Partner);
        var home = Home();
        Opened<UITutorialSoftTop>();
        Invite(Partner, Forest);
        Until(() => !UI.IsOpening<UITutorialSoftTop>());
        Play(3);
        Assert.False(UI.IsOpening<UITutorialSoftTop>());
        Press(TapToOpen<UIRoomBeInviteWindow>(home, "btn_room_invite"), "btn_disagree");
        // The hand comes back only after the invitation is answered and the windows over home are
        // closed.
        CloseWindows();
        Opened<UITutorialSoftTop>();
    }

    [Fact]
    public void Whoever_asks_for_the_way_to_his_mission_is_shown_it_though_an_invitation_waits()
    {
        _ = Me;
        Befriend(Partner);
        ShowsHints = true;
        var home = Home();
        Invite(Partner, Forest);
        Play(3);
        Assert.False(UI.IsOpening<UITutorialSoftTop>());
        // The hand stays away by itself while the invitation waits, but a direct request through
        // this button overrides that.
        Tap(home, "btn_link_tutorial");
        Opened<UITutorialSoftTop>();
    }

    [Fact]
    public void An_invitation_leaves_home_soon_after_its_room_has_ended()
    {
        _ = Me;
        Befriend(Partner);
        var home = Home();
        var room_id = Invite(Partner, Forest);
        // The first stretch shows that time alone does not remove the invitation while its room
        // lives. The second, of the same length, gives the client time to notice that the room has
        // ended.
        Play(61);
        Assert.True(IsVisible(home, "btn_room_invite"));
        Partner.LeaveRoom(room_id);
        Play(61);
        Assert.False(IsVisible(home, "btn_room_invite"));
    }

    [Fact]
    public void A_room_opens_though_the_first_answer_gets_lost()
    {
        var door = TapToOpen<UICreateRoomWindow>(Adventure(), "Btn_Invite");
        Network.LosesNextReply = true;
        var room = TapToOpen<UIRoomWindow>(door, "btn_Create");
        // The partner can join only a room that exists on the server, so the number on show must
        // be a real one although the first reply was lost. The member count proves that the client
        // follows that same room.
        Partner.JoinRoom(int.Parse(room.room_id));
        Until(() => room.members.Count == 2);
    }

    /// <summary>It could not be accepted any more.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_invitation_goes_when_one_of_the_two_blocks_the_other(bool by_me)
    {
        Me.PassChapters(4);
        Befriend(Partner);
        var home = Home();
        Invite(Partner, Forest);
        Until(() => IsVisible(home, "btn_room_invite"));
        if (by_me) Finish(BlacklistComponent.Instance.AddToBlacklist(Partner.Uid));
        else Partner.Post(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
        Until(() => !IsVisible(home, "btn_room_invite"));
        // Signing in again loads the invitations anew, so one that had only been hidden on the
        // client would come back here.
        SignIn();
        Play(2);
        Assert.Equal(0, RoomInviteComponent.Instance.GetCount());
    }

    [Fact]
    public void In_the_mini_game_a_shared_card_leads_into_its_room_and_a_room_can_be_shared()
    {
        Define.IsWebGL = true;
        Me.UnlockAdventures();
        var room_id = U8SDKManager.query_room_id = $"{Partner.CreateRoom()}";
        SignIn();
        var room = Opened<UIRoomWindow>();
        // The number from the card is used up when the room opens, so that it does not lead the
        // player in again later.
        Assert.Equal((room_id, ""), (TextOf(room, "room_id_text"), U8SDKManager.query_room_id));
        Press(room, "btn_Exit");
        // The player left as a guest, so the partner's room is still there and the same number
        // leads into it a second time.
        Finish(U8SDKManager._CheckRoomId(room_id));
        U8SDKManager.query_room_id = "";
        Press(Opened<UIRoomWindow>(), "btn_Exit");

        room = CreateRoom(Opened<UIEndlessAdventurePage>());
        Press(room, "btn_share");
        Shot("share");
        Press(room, "btn_weixin");
        Assert.Contains(PalvexWxSDKBridge.Instance.requests.Values, request => request.Contains($"room_id={room.room_id}"));
    }

    /// <summary>
    /// The partner joins and prepares on the server, and Sync then brings that to the window, so
    /// btn_start can be pressed as soon as this returns.
    /// </summary>
    private UIRoomWindow CreateFullRoom()
    {
        var room = CreateRoom(Adventure());
        Partner.JoinRoom(int.Parse(room.room_id));
        Partner.Prepare(int.Parse(room.room_id));
        Sync();
        return room;
    }
}
