namespace Zanpari.EventType;

public enum NodeDisconnectedReason
{
    None = 0,
    Disconnect = 1001,
    ConnectFailReachMaxTime = 1002,
    VerifyFail = 1003,
    HeartbeatFail = 1004,
    HeartbeatHalt = 1005,
    Dumplicate = 1006,
    TargetInvalid = 1007,
}

/// <summary>A request failed, or the server refused it.</summary>
public readonly record struct HttpError(
    int wxdata_perf_cost_time, string url, string error, string code, string wxdata_perf_monitor_id);

public readonly record struct NotifyNodeDisconnected(NodeDisconnectedReason reason);
public readonly record struct BattleNodeDisconnected(NodeDisconnectedReason reason);

/// <summary>The server adds a word to the word filter, or takes one out.</summary>
public readonly record struct DirtyWordChangeEvent(bool is_delete, string content);

public readonly record struct WXSubEvent;
public readonly record struct WXVoiceChangeEvent(bool state);
