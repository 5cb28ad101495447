/*
 * Checks the rooms in which two players meet before a battle: who may join, prepare, invite and
 * start, and when a place or the whole room is given up. The owner creates the room, a guest joins
 * by its number and prepares, and the owner's start takes the tickets and opens a seat for both.
 * The other member learns of each step through pushed changes, which the tests read with Changes.
 * Refused calls are made with Try, so that their result code can be compared.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class RoomTests : CoopRules
{
    private static List<MsgRoomMemberChange> Changes(ScriptedPlayer player) =>
        player.Link.Pushed<MsgRoomMemberChange>(ProcDefination.BattleRoomMemberChange);

    [Fact]
    public void The_owner_starts_once_his_guest_is_prepared_and_both_pay_once()
    {
        var room_id = Ann.CreateRoom();
        var tickets = Bob.Count(Tickets());
        // An owner alone can't start, and after Bob has joined he still can't until Bob is
        // prepared.
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_START, new { room_id }));
        Assert.Equal([Ann.Uid, Bob.Uid], Bob.JoinRoom(room_id).member_list.Select(member => member.user!.uid));
        Assert.False(Changes(Ann).Single().info!.prepared);
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_START, new { room_id }));
        // Preparing is for the guest, as starting is for the owner; each is refused the other's
        // call.
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_PREPARE, new { room_id, value = true }));
        Bob.Prepare(room_id);
        Assert.True(Changes(Ann).Single().info!.prepared);
        Assert.Equal(ResultCode.Reject, Bob.Try(SERVER_API_ROOM_START, new { room_id }));

        // The owner's ticket is taken first, and must come back.
        Bob.Set(Tickets(0));
        Assert.Equal(ResultCode.TicketNotEnough, Ann.Try(SERVER_API_ROOM_START, new { room_id }));
        Bob.Set(Tickets((int)tickets));
        Ann.StartRoom(room_id);
        Assert.Empty(Changes(Bob));
        foreach (var player in new[] { Ann, Bob })
        {
            var address = player.Link.Pushed<MsgRoomStart>(ProcDefination.BattleRoomStart).Single().battle_node_host;
            // Both start with the same number of tickets. One less for Ann shows that the failed
            // start before gave hers back, and the pushed address must be the one her seat is
            // found at.
            Assert.Equal((address, tickets - 1), (player.SeatAddress(), player.Count(Tickets())));
        }
        // A room that has started can't be started a second time and take further tickets.
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_START, new { room_id }));
    }

    [Fact]
    public void A_guest_needs_the_number_a_place_the_level_the_adventure_and_a_ticket()
    {
        var room_id = Ann.CreateRoom(adventure_cfg_id: 2);
        var form = new { room_id };
        Assert.Equal(ResultCode.Reject, Bob.Try(SERVER_API_ROOM_JOIN, new { room_id = "no number" }));
        Me.PassChapters(4);
        // No level is asked for yet, so four passed chapters alone are not enough for adventure 2.
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ROOM_JOIN, form));
        Eve.Set(AdventureConfigCategory.Instance.Get(2)!.cost[0].Clone(0));
        Assert.Equal(ResultCode.TicketNotEnough, Eve.Try(SERVER_API_ROOM_JOIN, form));

        Ann.Post(SERVER_API_ROOM_CONDITION, new { room_id, level = 11 });
        Assert.Equal(ResultCode.Reject, Bob.Try(SERVER_API_ROOM_JOIN, form));
        // Only the owner sets the condition. Had Bob's 0 been taken, the room would be open to any
        // level.
        Assert.Equal(ResultCode.Reject, Bob.Try(SERVER_API_ROOM_CONDITION, new { room_id, level = 0 }));
        // The level is an inclusive bound: 10 lets Bob in where 11 kept him out.
        Ann.Post(SERVER_API_ROOM_CONDITION, new { room_id, level = 10 });
        Bob.JoinRoom(room_id);
        // Eve has no ticket either, but the full room is answered first, with Reject instead of
        // TicketNotEnough.
        Assert.Equal(ResultCode.Reject, Eve.Try(SERVER_API_ROOM_JOIN, form));
    }

    [Fact]
    public void Invitations_go_to_friends_and_last_as_long_as_the_room_and_a_blocked_friend_stays_out()
    {
        foreach (var friend in new[] { Bob, Eve })
        {
            Ann.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = friend.Uid });
            friend.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = Ann.Uid });
        }
        Block(Eve, Ann);
        // Names one friend twice, one who has blocked Ann, one who is no friend and a uid that
        // doesn't exist. The call still succeeds and only Bob gets an invitation, just one.
        var form = new { room_id = Ann.CreateRoom(), target_uids = $"{Bob.Uid}|{Eve.Uid}|{Me.Uid}|nobody|{Bob.Uid}" };
        Ann.Post(SERVER_API_ROOM_INVITE, form);
        var invitation = Bob.Link.Pushed<MsgBattleInviteItem>(ProcDefination.ROOM_INVITE).Single();
        Assert.Equivalent(new { uid = Ann.Uid, form.room_id, adventure_cfg_id = 1, invite_user_info = new { level = 10 } }, invitation);
        Assert.Equal([1, 0, 0], new[] { Bob, Eve, Me }.Select(Pending));
        // The block also holds when Eve knows the number and tries to join by herself.
        Assert.Equal(ResultCode.Reject, Eve.Try(SERVER_API_ROOM_JOIN, form));

        Bob.Post(SERVER_API_ROOM_REJECT_INVITE, new { form.room_id, target_uid = Ann.Uid });
        Assert.Equal(0, Pending(Bob));
        var stranger = Server.SignInPartner("stranger");
        stranger.JoinRoom(form.room_id);
        // With the stranger inside there is no place to invite anyone to; after he leaves,
        // inviting is possible again.
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_INVITE, form));
        stranger.LeaveRoom(form.room_id);
        Ann.Post(SERVER_API_ROOM_CONDITION, new { form.room_id, level = 11 });
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_INVITE, form));
        Ann.Post(SERVER_API_ROOM_CONDITION, new { form.room_id, level = 10 });
        // Me becomes a friend now but is one level short of 10, so only the level can keep the
        // invitation away.
        Me.Edit(player => player.Profile.level = 9);
        Ann.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Me.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = Ann.Uid });
        Ann.Post(SERVER_API_ROOM_INVITE, form);
        Assert.Equal([1, 0], new[] { Bob, Me }.Select(Pending));
        Ann.LeaveRoom(form.room_id);
        // The room goes with its owner, and the open invitation to it goes too.
        Assert.Equal(0, Pending(Bob));

        static int Pending(ScriptedPlayer player) => player.Post<MsgBattleInviteInfo>(SERVER_API_ROOM_BE_INVITE_INFO).incite_items.Count;
    }

    [Fact]
    public void Nobody_loses_the_battle_that_he_is_in_or_that_is_just_starting_to_another_room()
    {
        var room_id = Eve.CreateRoom();
        Ann.StartRoom(FullRoom());
        // He closed the room before he heard of its start.
        StaysInBattle();
        // Ann never takes her seat. Thirty seconds outlast the wait for a partner, so Bob is now
        // in a running battle.
        var seat = Bob.TakeSeat().Ready();
        Server.Play(30);
        StaysInBattle();

        // Without a link Bob is no longer held: joining the other room is allowed and gives up his
        // seat.
        seat.Link.Drop();
        Bob.JoinRoom(room_id);
        Assert.Equal("", Bob.SeatAddress());

        // Tries both ways into another room and checks that the refused calls left the seat as it
        // was.
        void StaysInBattle()
        {
            Assert.Equal(ResultCode.Reject, Bob.Try(SERVER_API_ROOM_JOIN, new { room_id }));
            Assert.Equal(ResultCode.Reject, Bob.Try(SERVER_API_ROOM_CREATE, new { adventure_cfg_id = 1 }));
            Assert.NotEqual("", Bob.SeatAddress());
        }
    }

    [Theory, InlineData("leaves"), InlineData("queues"), InlineData("creates"), InlineData("restarts"), InlineData("stays offline")]
    public void A_guest_frees_his_place_when_he(string does)
    {
        var room = FullRoom();
        // Bob's joining and preparing were pushed to Ann as well and would be counted with the one
        // change expected below.
        Ann.Link.Pushes.Clear();
        if (does == "leaves") Bob.LeaveRoom(room);
        else if (does == "queues") Bob.Match("1");
        else if (does == "creates") Bob.CreateRoom();
        else if (does == "restarts") Server.SignIn("bob");
        else Bob.Link.Drop();
        // Only the offline case needs the time: 15 seconds without a link cost the place, while
        // the next test shows that 10 don't.
        Server.Play(15);
        // A change without info means that the member has left.
        Assert.Equal([(Bob.Uid, true)], Changes(Ann).Select(change => (change.uid, change.info == null)));
        Eve.JoinRoom(room);
        // The place is free but not prepared: Eve doesn't take over Bob's readiness.
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_START, new { room_id = room }));
    }

    [Fact]
    public void A_room_outlasts_a_short_loss_and_a_stray_leave_but_not_its_owner()
    {
        var room_id = FullRoom();
        Bob.Link.Drop();
        // Bob keeps his place while offline, but no battle starts without him.
        Assert.Equal(ResultCode.Reject, Ann.Try(SERVER_API_ROOM_START, new { room_id }));
        Server.Play(10);
        Bob.Connect();
        Server.Play(20);
        // Bob names a room he isn't in and Eve one she never joined; neither may empty a place in
        // Ann's room.
        Bob.LeaveRoom(1);
        Eve.LeaveRoom(room_id);
        Assert.Empty(Changes(Ann));

        Ann.LeaveRoom(room_id);
        Assert.Equal(Ann.Uid, Changes(Bob).Single().uid);
        Assert.Equal(ResultCode.Reject, Eve.Try(SERVER_API_ROOM_JOIN, new { room_id }));
    }
}
