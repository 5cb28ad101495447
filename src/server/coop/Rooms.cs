using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The rooms in which an owner waits for a guest. They live in memory, and their invitations with them.</summary>
public sealed class Rooms : Area
{
    private const int LowestId = 100_000, HighestId = 999_999;

    private readonly Dictionary<string, Room> _rooms = [];

    /// <summary>The timers of members whose link is down.</summary>
    private readonly Dictionary<string, IDisposable> _absent = [];

    /// <summary>A client that has just started shows no room.</summary>
    public override void OnLogin(Player player, string inviter) => Remove(player.Call, player.Uid);

    public override void OnPresence(Player player, bool online)
    {
        var uid = player.Uid;
        var server = player.Call.Server;
        if (_absent.Remove(uid, out var timer)) timer.Dispose();
        if (!online && RoomOf(uid) != null)
            _absent[uid] = server.After(TimeSpan.FromSeconds(server.Settings.Coop.room_offline), call => Remove(call, uid));
    }

    [Endpoint(SERVER_API_ROOM_CREATE)]
    public MsgRoomInfo Create(Call call, Player player, int adventure_cfg_id)
    {
        var adventure = Adventures.Admit(player, adventure_cfg_id);
        KeepBattle(player);
        Arena.Withdraw(player);
        int id;
        do id = call.Random.Next(LowestId, HighestId + 1);
        while (_rooms.ContainsKey($"{id}"));
        var room = new Room(id, adventure, player.Uid);
        call.AfterCommit(() => _rooms[$"{id}"] = room);
        return room.Info(Member(player));
    }

    [Endpoint(SERVER_API_ROOM_JOIN)]
    public MsgRoomInfo Join(Call call, Player player, string room_id)
    {
        var room = Find(room_id);
        if (room.Owner == player.Uid || (room.Guest ?? player.Uid) != player.Uid) throw Refuse.Because("server/room_full");
        if (player.Profile.level < room.LeastLevel) throw Refuse.Because("server/room_level");
        if (Blacklist.Between(call, room.Owner, player.Uid)) throw Refuse.Because("server/room_barred");
        // Joining by number, the client has checked whichever adventure it was showing.
        Adventures.Admit(player, room.Adventure.id);
        KeepBattle(player);

        if (room.Guest == null) Arena.Withdraw(player);
        call.AfterCommit(() => (room.Guest, room.IsPrepared) = (player.Uid, false));
        Tell(call, room.Owner, player.Uid, Member(player));
        return room.Info(Member(call.Get(room.Owner)), Member(player));
    }

    [Endpoint(SERVER_API_ROOM_PREPARE)]
    public void Prepare(Call call, Player player, string room_id, bool value)
    {
        var room = Find(room_id);
        if (room.Guest != player.Uid) throw Refuse.Because();
        call.AfterCommit(() => room.IsPrepared = value);
        Tell(call, room.Owner, player.Uid, Member(player, value));
    }

    [Endpoint(SERVER_API_ROOM_CONDITION)]
    public void SetCondition(Player player, string room_id, int level) => Owned(player, room_id).LeastLevel = level;

    /// <summary>A late request for a former room leaves the present one alone.</summary>
    [Endpoint(SERVER_API_ROOM_LEAVE)]
    public void Leave(Call call, Player player, string room_id)
    {
        if (RoomOf(player.Uid) == _rooms.GetValueOrDefault(room_id)) Remove(call, player.Uid);
    }

    [Endpoint(SERVER_API_ROOM_START)]
    public void Start(Call call, Player player, string room_id)
    {
        var room = Owned(player, room_id);
        if (room is not { Guest: { } guest, IsPrepared: true }) throw Refuse.Because("server/room_unprepared");
        if (!call.IsOnline(guest) || !call.IsOnline(player.Uid)) throw Refuse.Because("server/room_offline");
        var battle = call.Server.Area<Arena>().Create(call, room.Adventure, "room", [player, call.Get(guest)]);
        foreach (var seat in battle.Seats)
            call.Push(seat.Uid, ProcDefination.BattleRoomStart,
                new MsgRoomStart { battle_id = battle.Id, battle_node_host = seat.Address });
        call.AfterCommit(() => _rooms.Remove(room_id));
    }

    [Endpoint(SERVER_API_ROOM_INVITE)]
    public void Invite(Call call, Player player, string room_id, string target_uids)
    {
        var room = Owned(player, room_id);
        // Friends may leave a battle to come, and mustn't do so in vain. Meanwhile somebody else may have taken the place.
        if (room.Guest != null) throw Refuse.Because("server/room_full");
        var friends = target_uids.Split('|').Distinct()
            .Where(uid => Friends.Are(call, player.Uid, uid) && !Blacklist.Between(call, player.Uid, uid)).ToList();
        var invited = friends.FindAll(uid => call.Get(uid).Profile.level >= room.LeastLevel);
        if (friends.Count > 0 && invited.Count == 0) throw Refuse.Because("server/room_friend_level");
        foreach (var uid in invited)
        {
            call.AfterCommit(() => room.Invited.Add(uid));
            call.Push(uid, ProcDefination.ROOM_INVITE, Invitation(call, room));
        }
    }

    [Endpoint(SERVER_API_ROOM_BE_INVITE_INFO)]
    public MsgBattleInviteInfo Invitations(Call call, Player player) => new()
    {
        incite_items = [.. _rooms.Values
            .Where(room => room.Invited.Contains(player.Uid) && !Blacklist.Between(call, room.Owner, player.Uid))
            .Select(room => Invitation(call, room))],
    };

    /// <summary>The client also sends this after it has accepted.</summary>
    [Endpoint(SERVER_API_ROOM_REJECT_INVITE)]
    public void DropInvitation(Player player, string target_uid)
    {
        if (RoomOf(target_uid) is { } room && room.Owner == target_uid) room.Invited.Remove(player.Uid);
    }

    /// <summary>Takes a player out of his room, if he is in one. It ends with its owner.</summary>
    internal void Remove(Call call, string uid)
    {
        if (RoomOf(uid) is not { } room) return;
        if ((room.Owner == uid ? room.Guest : room.Owner) is { } other) Tell(call, other, uid, null);
        call.AfterCommit(() =>
        {
            if (room.Owner == uid) _rooms.Remove($"{room.Id}");
            else
            {
                room.Guest = null;
                room.IsPrepared = false;
            }
        });
    }

    internal bool IsOwner(string uid, string room_id, int adventure_id) =>
        _rooms.GetValueOrDefault(room_id) is { } room && room.Owner == uid && room.Adventure.id == adventure_id;

    /// <summary>
    /// A chat's call for partners can be tapped in the middle of a battle, and a new room made while the last one's battle is starting.
    /// Either would cost the player that battle and its ticket.
    /// </summary>
    private static void KeepBattle(Player player)
    {
        if (player.Call.Server.Area<Arena>().OpenSeat(player.Uid) is { IsInUse: true }) throw Refuse.Because("server/room_in_battle");
    }

    private Room? RoomOf(string uid) => _rooms.Values.FirstOrDefault(room => room.Owner == uid || room.Guest == uid);

    private Room Find(string room_id) => _rooms.GetValueOrDefault(room_id) ?? throw Refuse.Because("server/room_unknown");

    private Room Owned(Player player, string room_id)
    {
        var room = Find(room_id);
        return room.Owner == player.Uid ? room : throw Refuse.Because();
    }

    /// <summary>The push names no room, so only a present member may get it. Without a member it says that he has left.</summary>
    private static void Tell(Call call, string whom, string about, MsgRoomMember? member) =>
        call.Push(whom, ProcDefination.BattleRoomMemberChange, new MsgRoomMemberChange { uid = about, info = member });

    private static MsgRoomMember Member(Player player, bool prepared = false) => new()
    {
        user = player.Profile.ToUser(player.Uid),
        cooperation_rank_score = player.Get<CooperationScore>().score,
        prepared = prepared,
    };

    private static MsgBattleInviteItem Invitation(Call call, Room room) => new()
    {
        uid = room.Owner,
        invite_user_info = call.Get(room.Owner).Profile.ToBasicInfo(),
        room_id = room.Id,
        adventure_cfg_id = room.Adventure.id,
    };

    private sealed class Room(int id, AdventureConfig adventure, string owner)
    {
        public readonly int Id = id;
        public readonly AdventureConfig Adventure = adventure;
        public readonly string Owner = owner;
        public readonly HashSet<string> Invited = [];
        public string? Guest;
        public bool IsPrepared;
        public int LeastLevel;

        public MsgRoomInfo Info(params List<MsgRoomMember> members) =>
            new() { room_id = Id, adventure_cfg_id = Adventure.id, owner_uid = Owner, member_list = members };
    }
}
