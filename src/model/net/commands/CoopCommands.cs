using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class MatchCommand
{
    /// <summary>
    /// Returns the address of a battle in which the player still has a seat. The empty string means that he is queued, and a
    /// <see cref="MatchResult"/> will follow; null is a failure.
    /// </summary>
    public static Task<string?> RequestMatchStart(int adventure_cfg_id) =>
        Fetch<string>(
            SERVER_API_MATCH_START, ("adventure_cfg_id", adventure_cfg_id), ("client_version", $"{AppConfig.app_config.version}"));

    public static Task<string?> RequestFakeMatchStart(int adventure_cfg_id) =>
        Fetch<string>(SERVER_API_MATCH_START_FAKE, ("adventure_cfg_id", adventure_cfg_id));

    public static Task<ResultCode> RequestMatchCancel() => Send(SERVER_API_MATCH_CANCEL);
}

/// <summary>The room in which two players gather before a battle.</summary>
public static class RoomCommand
{
    public static async Task<MsgRoomInfo?> Create(int adventure_cfg_id) =>
        await BattleCommand.MayLeaveSeat() ? (await Enter(SERVER_API_ROOM_CREATE, ("adventure_cfg_id", adventure_cfg_id))).data : null;

    public static async Task<MsgRoomInfo?> Join(string room_id) =>
        await BattleCommand.MayLeaveSeat() ? (await JoinAtOnce(room_id)).data : null;

    /// <summary>For a player who has already agreed to leave his battle.</summary>
    public static Task<HttpResponse<MsgRoomInfo>> JoinAtOnce(string room_id) => Enter(SERVER_API_ROOM_JOIN, ("room_id", room_id));

    public static Task<ResultCode> Leave(string room_id) => Send(SERVER_API_ROOM_LEAVE, ("room_id", room_id));

    public static Task<bool> Prepare(string room_id, bool value) =>
        Send(SERVER_API_ROOM_PREPARE, ("room_id", room_id), ("value", value)).Succeeded();

    public static Task<bool> Start(string room_id) => Send(SERVER_API_ROOM_START, ("room_id", room_id)).Succeeded();

    /// <param name="level">The least that a guest must have; 0 lets everybody in.</param>
    public static Task SetCondition(string room_id, int level) => Send(SERVER_API_ROOM_CONDITION, ("room_id", room_id), ("level", level));

    /// <summary>
    /// Repeats what the player has set in the room, which the server takes from its members only. Returns false if it refuses, and the
    /// player has been told; without an answer he may still be one.
    /// </summary>
    public static async Task<bool> IsMember(string room_id, bool is_owner, int level, bool prepared) => ResultCode.Reject != await (is_owner
        ? Send(SERVER_API_ROOM_CONDITION, ("room_id", room_id), ("level", level))
        : Send(SERVER_API_ROOM_PREPARE, ("room_id", room_id), ("value", prepared)));

    /// <param name="target_uids">Joined by '|'.</param>
    public static Task<bool> InviteFreids(int room_id, string target_uids) =>
        Send(SERVER_API_ROOM_INVITE, ("room_id", room_id), ("target_uids", target_uids)).Succeeded();

    /// <summary>Removes an invitation, also one that has been accepted.</summary>
    /// <param name="target_uid">The inviter.</param>
    public static Task RejectInviteFreids(int room_id, string target_uid)
    {
        RoomInviteComponent.Instance.RemoveRoomInvite(target_uid);
        return Send(SERVER_API_ROOM_REJECT_INVITE, ("room_id", room_id), ("target_uid", target_uid));
    }

    /// <summary>
    /// Without an answer the player may be in the room all the same. Asked once more, the server lets him into it, or into one in its place.
    /// </summary>
    private static async Task<HttpResponse<MsgRoomInfo>> Enter(string path, (string, object?) field)
    {
        var response = await Post<MsgRoomInfo>(path, field);
        return response.code.IsAnswer() ? response : await Post<MsgRoomInfo>(path, field);
    }

    /// <summary>Asks once after a login, whatever comes of it. Later invitations are pushed.</summary>
    public static Task GetBeInviteInfo()
    {
        var invitations = RoomInviteComponent.Instance;
        if (invitations._is_init_invite_info) return Task.CompletedTask;
        invitations._is_init_invite_info = true;
        return LoadInvitations();
    }

    public static Task LoadInvitations() => Post<MsgBattleInviteInfo>(SERVER_API_ROOM_BE_INVITE_INFO).Then(reply =>
    {
        var invitations = RoomInviteComponent.Instance;
        invitations.dic.Clear();
        invitations.RefreshRoomInvite(reply);
    });
}
