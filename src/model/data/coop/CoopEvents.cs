namespace Zanpari.EventType;

/// <summary>The queue has found a partner, and the battle waits at this address; or the player can no longer pay.</summary>
public readonly record struct MatchResult(bool success, string battle_node_host);

/// <summary>An invitation to a room has come or gone.</summary>
public readonly record struct RoomInviteEvent;

public readonly record struct CooperationRankRefreshEvent;
