using System.Collections.Concurrent;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The socket to the battle server. Every loss publishes <see cref="BattleNodeDisconnected"/>.</summary>
public sealed class BattleConnectionComponent : Entity
{
    public const int reconect_retry_count = 3;

    internal readonly WssConnection con = new("BattleConnectionComponent");
    internal readonly ConcurrentQueue<NetData> data_que = [];
    internal readonly Dictionary<int, Action<NetData?>> reply_succ_map = [];
    internal TaskCompletionSource<bool>? connect_result;
    internal string host = "", uid = "";
    internal int reconect_count;
    internal int _heartbeat_no_relay_count;
    internal bool connected;
    internal bool _reseting;

    /// <summary>Goes with every heartbeat, by which the server knows that a new link continues a running battle.</summary>
    internal bool _game_ready;

    /// <summary>The address of the battle in which the player has a seat, as far as he has heard. It outlasts the link.</summary>
    public string seat = "";

    /// <summary>The latest entry into a battle. Whoever else wants to enter meanwhile waits for its outcome.</summary>
    public Task<bool>? entry;

    /// <summary>From a connect until the link is ended on purpose. Only so long is a lost one restored.</summary>
    internal bool is_needed;

    /// <summary>The server has ended the battle, or never heard of it: another link would be refused as well.</summary>
    internal bool is_closed;

    /// <summary>The last pause before a reconnect; 0 once a link has been verified.</summary>
    internal int pause_ms;

    /// <summary>In real time; infinite while none is due.</summary>
    internal double heartbeat_time = double.PositiveInfinity;

    public static BattleConnectionComponent Instance { get; internal set; }
}

public static class BattleConnectionComponentSystem
{
    public const int TimeoutMs = 5000;

    private const int PacketsPerFrame = 11;
    private const int MaxUnansweredHeartbeats = 4;
    private const double HeartbeatSeconds = 5;

    public static bool IsConnected(this BattleConnectionComponent self) => self.connected;

    public static void SetGameReady(this BattleConnectionComponent self, bool value) => self._game_ready = value;

    public static Task<bool> Connect(this BattleConnectionComponent self, string uid, string host, int timeout_ms)
    {
        self.uid = uid;
        self.host = host;
        return self.Reconnect(timeout_ms);
    }

    /// <summary>Returns whether a fresh link has been verified in time. A time-out ends the wait, not the attempts.</summary>
    public static async Task<bool> Reconnect(this BattleConnectionComponent self, int timeout_ms)
    {
        self._Reset(NodeDisconnectedReason.None);
        self.is_needed = true;
        var result = self.connect_result = new TaskCompletionSource<bool>();
        self.con.Connect(self.host);
        var is_verified = await result.Task.Within(timeout_ms) && await result.Task;
        // The caller may connect again right away, which must not happen in the middle of a reset.
        await Task.Yield();
        return is_verified;
    }

    /// <summary>Sends a call and takes the packet over. The callback gets null if the call fails, maybe at once.</summary>
    public static bool Send(this BattleConnectionComponent self, NetData data, Action<NetData?>? reply_succ_callback)
    {
        if (self._reseting) Log.Error("[BattleConnectionComponent] Send Failed Because Reseting");
        var is_open = !self._reseting && self.con.Connected;
        if (is_open)
        {
            if (reply_succ_callback != null) self.reply_succ_map[data.getClientOder()] = reply_succ_callback;
            self.con.Send(data.Pack(PackType.PACK_TYPE__PROC));
        }
        NetData.push(data);
        if (!is_open) reply_succ_callback?.Invoke(null);
        return is_open;
    }

    /// <summary>Ends the link without an event, and for good.</summary>
    public static void Destroy(this BattleConnectionComponent self)
    {
        self.is_needed = false;
        self._Reset(NodeDisconnectedReason.None);
    }

    /// <summary>Returns whether the task has ended in time. The server answers no sooner while the battle runs at double speed.</summary>
    internal static async Task<bool> Within(this Task task, int timeout_ms)
    {
        using var timer = new CancellationTokenSource();
        await Task.WhenAny(task, Wait.Milliseconds(timeout_ms, timer.Token, WaitClock.Real));
        timer.Cancel();
        return task.IsCompleted;
    }

    internal static void Awake(this BattleConnectionComponent self)
    {
        BattleConnectionComponent.Instance = self;
        self.con.receive_event += self.data_que.Enqueue;
        self.con.connect_succ_event += self._OnConnectSuccess;
        self.con.connect_fail_event += self._OnConnectFail;
        self.con.connect_timeout_event += self._OnConnectFail;
        self.con.disconnect_event += () => self._Reset(NodeDisconnectedReason.Disconnect);
    }

    internal static void Update(this BattleConnectionComponent self)
    {
        self.con.Update();
        for (var left = PacketsPerFrame; left > 0 && self.data_que.TryDequeue(out var data); left--)
        {
            self.ProcessReceive(data);
            NetData.push(data);
        }
        if (Time.Real >= self.heartbeat_time) self._HeartbeatSendTo();
    }

    private static void _OnConnectFail(this BattleConnectionComponent self)
    {
        if (++self.reconect_count < BattleConnectionComponent.reconect_retry_count) self.con.Connect(self.host);
        else self._Reset(NodeDisconnectedReason.ConnectFailReachMaxTime);
    }

    private static void _OnConnectSuccess(this BattleConnectionComponent self)
    {
        var call = NetData.pop((int)NotifyProc.BATTLE_VERIFY);
        call.writeString(self.uid);
        if (!self.Send(call, self.OnVerified)) Log.Error("[BattleConnectionComponent] ConnectSuccess But Suddenly Disconnect");
    }

    private static void OnVerified(this BattleConnectionComponent self, NetData? reply)
    {
        if (reply == null) return;
        if (!reply.readBool())
        {
            self.Fail(NodeDisconnectedReason.VerifyFail, "VerifyFail: " + reply.readString());
            return;
        }
        self.connected = true;
        self.pause_ms = 0;
        self.Complete(true);
        self._heartbeat_no_relay_count = 0;
        self._HeartbeatSendTo();
    }

    private static void _HeartbeatSendTo(this BattleConnectionComponent self)
    {
        if (self._heartbeat_no_relay_count++ >= MaxUnansweredHeartbeats)
        {
            self.Fail(NodeDisconnectedReason.HeartbeatFail, "HeartbeatFail Many Times");
            return;
        }
        self.heartbeat_time = Time.Real + HeartbeatSeconds;
        var call = NetData.pop((int)NotifyProc.BATTLE_HEART_BEAT);
        call.writeString(self.uid);
        call.writeBool(self._game_ready);
        self.Send(call, self._OnHeartbeatReply);
    }

    private static void _OnHeartbeatReply(this BattleConnectionComponent self, NetData? reply)
    {
        if (reply == null) return;
        self._heartbeat_no_relay_count = 0;
        var status = (NotifyProc)reply.readByte();
        if (status == NotifyProc.REPLY_STATE_DUMPLICATE) self.Fail(NodeDisconnectedReason.Dumplicate, "Dumplicate");
        else if (status == NotifyProc.REPLY_STATE_DEAD) self.Fail(NodeDisconnectedReason.HeartbeatHalt, "HeartbeatHalt");
    }

    private static void ProcessReceive(this BattleConnectionComponent self, NetData data)
    {
        if (data.getPackType() == PackType.PACK_TYPE__DISPATCH) ProcHandler.Dispatch(data);
        else if (data.getPackType() == PackType.PACK_TYPE__PROCREPLY && self.reply_succ_map.Remove(data.getClientOder(), out var callback))
            Answer(callback, data.has_more && data.readByte() == NotifyConst.REPLY_RESULT_SUCC ? data : null, "ProcessReceive");
    }

    private static void Fail(this BattleConnectionComponent self, NodeDisconnectedReason reason, string message)
    {
        Log.Error("[BattleConnectionComponent] " + message);
        self._Reset(reason);
    }

    private static void _Reset(this BattleConnectionComponent self, NodeDisconnectedReason reason)
    {
        self.reconect_count = 0;
        self.connected = false;
        self.is_closed = reason is NodeDisconnectedReason.VerifyFail or NodeDisconnectedReason.HeartbeatHalt;
        self.heartbeat_time = double.PositiveInfinity;
        self.con.Reset();
        self.Complete(false);

        var unanswered = self.reply_succ_map.Values.ToArray();
        self.reply_succ_map.Clear();
        self._reseting = true;
        foreach (var callback in unanswered) Answer(callback, null, "Reset");
        self._reseting = false;

        if (reason != NodeDisconnectedReason.None) EventSystem.Instance.PublishSync(new BattleNodeDisconnected(reason));
    }

    private static void Complete(this BattleConnectionComponent self, bool is_connected)
    {
        self.connect_result?.TrySetResult(is_connected);
        self.connect_result = null;
    }

    private static void Answer(Action<NetData?> callback, NetData? reply, string where)
    {
        try
        {
            callback(reply);
        }
        catch (Exception e)
        {
            Log.Error($"[BattleConnectionComponent] {where}, Callback Exception: {e}");
        }
    }
}

public sealed class BattleConnectionComponentAwakeSystem : AwakeSystem<BattleConnectionComponent>
{
    protected override void Awake(BattleConnectionComponent self) => self.Awake();
}

public sealed class BattleConnectionComponentUpdateSystem : UpdateSystem<BattleConnectionComponent>
{
    protected override void Update(BattleConnectionComponent self) => self.Update();
}

public sealed class BattleConnectionComponentDestroySystem : DestroySystem<BattleConnectionComponent>
{
    protected override void Destroy(BattleConnectionComponent self) => self.Destroy();
}
