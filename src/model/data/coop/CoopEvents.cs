using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The queue has found a partner, and the battle waits at this address; or the player can no longer pay.</summary>
public readonly record struct MatchResult(bool success, string battle_node_host);

/// <summary>An invitation to a room has come or gone.</summary>
public readonly record struct RoomInviteEvent;

/// <summary>A friend is inviting the player at this moment.</summary>
public readonly record struct RoomInvitedEvent(MsgBattleInviteItem invitation);

public readonly record struct CooperationRankRefreshEvent;

/// <summary>The other member of the room has joined or changed; without <c>info</c>, he has left.</summary>
public readonly record struct RoomMemberChangeEvent(MsgRoomMemberChange change);

/// <summary>The room's owner has started the battle, which waits at this address.</summary>
public readonly record struct RoomStartEvent(string battle_node_host);
