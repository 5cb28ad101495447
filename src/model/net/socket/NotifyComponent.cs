/*
 * Keeps a link to one of several push nodes: it picks a node, proves who the player is, sends
 * heartbeats and hands pushes to their handlers. Connect starts the link and waits on
 * connect_result, which OnVerified completes with true and _Reset with false. Packets arrive
 * through data_que, possibly from another thread, and Update handles them together with the
 * connection's events and the two deadlines. Replies find their callback in reply_succ_map by
 * client order. Awake has to run before Connect, because it attaches the handlers that move the
 * link from one step to the next.
 */
using System.Collections.Concurrent;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The socket on which the server pushes. It never reconnects: a loss publishes <see cref="NotifyNodeDisconnected"/>.</summary>
public sealed class NotifyComponent : Entity
{
    public const int reconect_retry_count = 3;

    // Who the player is. The passport hands these in.
    public Func<string?>? GetPid;
    public Func<string?>? GetUid;
    public Func<string?>? GetToken;

    /// <summary>
    /// Kept from one connect to the next; Connect loads it only while it is empty.
    /// </summary>
    public readonly List<MsgNotifyNode> node_list = [];

    internal readonly WssConnection con = new("NotifyComponent");
    internal readonly ConcurrentQueue<NetData> data_que = [];
    /// <summary>
    /// Keyed by client order. An entry goes when its successful reply arrives or the link closes,
    /// and closing doesn't run the callback.
    /// </summary>
    internal readonly Dictionary<int, Action<NetData?>> reply_succ_map = [];
    internal TaskCompletionSource<bool>? connect_result;
    internal int reconect_count;
    /// <summary>
    /// -1 matches no index, so the first pick is free. Close leaves it alone, so the next connect
    /// also avoids the last node if it can.
    /// </summary>
    internal int pre_node_index = -1;
    internal bool connected;
    internal bool dumplicate;
    internal int _heartbeat_no_relay_count;

    /// <summary>How many pushes there have been that can change the account. Chat never rests.</summary>
    public int push_count;

    // Deadlines in real time; infinite while nothing is due.
    internal double heartbeat_time = double.PositiveInfinity;
    internal double verify_deadline = double.PositiveInfinity;

    public static NotifyComponent Instance { get; internal set; }
}

public static class NotifyComponentSystem
{
    /// <summary>
    /// A longer queue waits for the next frame, which bounds the work of one Update.
    /// </summary>
    private const int PacketsPerFrame = 11;
    private const int MaxUnansweredHeartbeats = 4;
    private const double VerifySeconds = 5;

    // Heartbeats go out at twice the nominal interval; the server's silence limit allows for that.
    private const double HeartbeatSeconds = 2 * NotifyConst.HEARTBEAT_INTERVAL_MILLSECONDS / 1000.0;

    /// <summary>Returns true once a node has accepted the player. An earlier connect that still waits is cancelled.</summary>
    public static async Task<bool> Connect(this NotifyComponent self)
    {
        // A failed load returns false without an event, and an earlier connect goes on
        // undisturbed.
        if (self.node_list.Count == 0 && !await self.LoadNodes()) return false;
        // The component may have been disposed during the load, and a link opened now would
        // outlive its Destroy.
        if (self.IsDisposed) return false;

        var earlier = self.connect_result;
        var result = new TaskCompletionSource<bool>();
        self.Close();
        // Set before the earlier wait is cancelled, because that may run the earlier caller's code
        // on the spot, and before _Reconnect, which can already fail and complete it.
        self.connect_result = result;
        earlier?.TrySetCanceled();
        self._Reconnect();
        // Waits on the local variable, since Complete clears the field.
        return await result.Task;
    }

    /// <summary>
    /// True only after verification. Send checks the socket instead, as the verify call itself must
    /// go out before this is true.
    /// </summary>
    public static bool IsConnected(this NotifyComponent self) => self.connected;

    /// <summary>Sends a call and takes the packet over. When the socket isn't open, the callback gets null at once.</summary>
    public static bool Send(this NotifyComponent self, NetData data, Action<NetData?>? on_reply = null)
    {
        var is_open = self.con.Connected;
        if (is_open)
        {
            // getClientOder gives the packet its number here, and Pack then writes the same one
            // into the header.
            if (on_reply is not null) self.reply_succ_map[data.getClientOder()] = on_reply;
            self.con.Send(data.Pack(PackType.PACK_TYPE__PROC));
        }
        // Pack's span points into this packet's buffer, so the connection must be done with it by
        // now.
        NetData.push(data);
        if (!is_open) on_reply?.Invoke(null);
        return is_open;
    }

    public static void UnpackNotdes(this NotifyComponent self, IEnumerable<MsgNotifyNode> nodes)
    {
        self.node_list.Clear();
        self.node_list.AddRange(nodes.Where(node => node.node_type == (int)NotifyNodeType.WSS));
    }

    /// <summary>Ends the link without an event.</summary>
    public static void Destroy(this NotifyComponent self)
    {
        // A Connect that still waits gets false. Closing leaves data_que alone, so it is emptied
        // separately.
        self._Reset(NodeDisconnectedReason.None);

        // The next sign-in may be another account's.
        while (self.data_que.TryDequeue(out var data)) NetData.push(data);
    }

    internal static void Awake(this NotifyComponent self)
    {
        NotifyComponent.Instance = self;
        // The connection is reused for every connect, so the handlers are attached once, here.
        self.con.receive_event += self.data_que.Enqueue;
        self.con.connect_succ_event += self.Verify;
        self.con.connect_fail_event += self._OnConnectFail;
        self.con.connect_timeout_event += self._OnConnectFail;
        self.con.disconnect_event += () => self._Reset(NodeDisconnectedReason.Disconnect);
    }

    internal static void Update(this NotifyComponent self)
    {
        // Packets first: a refusal that the server follows with a close must not look like a plain loss.
        for (var left = PacketsPerFrame; left > 0 && self.data_que.TryDequeue(out var data); left--)
        {
            try
            {
                self.Process(data);
            }
            finally
            {
                // Runs even if a handler throws. A handler must not keep the packet after it
                // returns.
                NetData.push(data);
            }
        }
        self.con.Update();
        // If an earlier step of this frame ended the link, Close has set both deadlines to
        // infinity, so the same loss isn't reported again.
        if (Time.Real >= self.verify_deadline) self.FailVerify();
        if (Time.Real >= self.heartbeat_time) self.Heartbeat();
    }

    private static async Task<bool> LoadNodes(this NotifyComponent self)
    {
        var response = await HttpComponent.Post<MsgNotifyNodeList>(ServerCommon.SERVER_API_NODE_LIST);
        if (!response.is_success || response.data.list.Count == 0)
        {
            Log.Error(response.is_success ? "NotifyComponent Get NodeList Success but count == 0" : "NotifyComponent Get NodeList Failed");
            return false;
        }
        // The count above includes nodes of other types. If none is WSS the list ends up empty,
        // and _Reconnect then fails with TargetInvalid.
        self.UnpackNotdes(response.data.list);
        return true;
    }

    private static void _Reconnect(this NotifyComponent self)
    {
        var count = self.node_list.Count;
        if (count == 0)
        {
            self.Fail(NodeDisconnectedReason.TargetInvalid, "List == null");
            return;
        }
        int index;
        // Draws again until the node differs from the last one. With a single node that could
        // never end, hence the test of count.
        do index = RandomHelper.RandomNumber(0, count);
        while (count > 1 && index == self.pre_node_index);
        self.pre_node_index = index;
        self.con.Connect(self.node_list[index].ip);
    }

    private static void _OnConnectFail(this NotifyComponent self)
    {
        // The first try counts: failures one and two pick another node, and the third gives up.
        if (++self.reconect_count < NotifyComponent.reconect_retry_count) self._Reconnect();
        else self._Reset(NodeDisconnectedReason.ConnectFailReachMaxTime);
    }

    private static void Verify(this NotifyComponent self)
    {
        // Set before Send, which calls OnVerified with null at once if the socket has closed. Set
        // afterwards, the deadline would outlast that failure and raise a second one.
        self.verify_deadline = Time.Real + VerifySeconds;
        var call = NetData.pop((int)NotifyProc.NOTIFY_NODE_CLIENT_VERIFY);
        call.writeString(self.GetPid?.Invoke() ?? "");
        call.writeString(self.GetUid?.Invoke() ?? "");
        call.writeString(self.GetToken?.Invoke() ?? "");
        self.Send(call, self.OnVerified);
    }

    private static void OnVerified(this NotifyComponent self, NetData? reply)
    {
        // Process has already read the result byte, so this is the body's second: 1 then 1
        // accepts, while 1 then 0, or 1 alone, refuses.
        if (reply is not { has_more: true } || !reply.readBool())
        {
            self.FailVerify();
            return;
        }
        self.verify_deadline = double.PositiveInfinity;
        self.connected = true;
        self._heartbeat_no_relay_count = 0;
        self.Heartbeat();
        // Last, because the waiting caller may go on right here and should find the link ready.
        self.Complete(true);
    }

    private static void FailVerify(this NotifyComponent self) => self.Fail(NodeDisconnectedReason.VerifyFail, "VerifyFail");

    private static void Heartbeat(this NotifyComponent self)
    {
        // Without answers, heartbeats go out 0, 10, 20 and 30 seconds after verification, and the
        // call at 40 finds a count of 4 and ends the link.
        if (self._heartbeat_no_relay_count++ >= MaxUnansweredHeartbeats)
        {
            self.Fail(NodeDisconnectedReason.HeartbeatFail, "HeartbeatFail Many Times");
            return;
        }
        self.heartbeat_time = Time.Real + HeartbeatSeconds;
        var call = NetData.pop((int)NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT);
        call.writeString(self.GetUid?.Invoke() ?? "");
        self.Send(call, self.OnHeartbeat);
    }

    private static void OnHeartbeat(this NotifyComponent self, NetData? reply)
    {
        // A reply with nothing behind its result byte doesn't count as an answer.
        if (reply is not { has_more: true }) return;
        self._heartbeat_no_relay_count = 0;
        switch ((NotifyProc)reply.readByte())
        {
            case NotifyProc.REPLY_STATE_DEAD:
                self.Fail(NodeDisconnectedReason.HeartbeatHalt, "HeartbeatHalt");
                break;
            case NotifyProc.REPLY_STATE_DUMPLICATE:
                // Sent before Fail, which closes the socket.
                if (!self.dumplicate) self.Send(NetData.pop((int)NotifyProc.NOTIFY_NODE_CLIENT_DISCONNECT));
                self.dumplicate = true;
                self.Fail(NodeDisconnectedReason.Dumplicate, "Dumplicate");
                break;
        }
    }

    private static void Process(this NotifyComponent self, NetData data)
    {
        switch (data.getPackType())
        {
            case PackType.PACK_TYPE__DISPATCH:
                if (data.getProc() != (int)ProcDefination.ChatMessage) self.push_count++;
                ProcHandler.Dispatch(data);
                break;
            // The test consumes the result byte, so callbacks read from the second byte on.
            case PackType.PACK_TYPE__PROCREPLY when data.has_more && data.readByte() == NotifyConst.REPLY_RESULT_SUCC:
                if (self.reply_succ_map.Remove(data.getClientOder(), out var on_reply)) on_reply(data);
                break;
        }
    }

    private static void Fail(this NotifyComponent self, NodeDisconnectedReason reason, string message)
    {
        Log.Error("[NotifyComponent] " + message);
        self._Reset(reason);
    }

    private static void _Reset(this NotifyComponent self, NodeDisconnectedReason reason)
    {
        // Close and Complete come before the event, so that a handler that connects again starts
        // clean and its new wait isn't completed with false.
        self.Close();
        self.Complete(false);
        if (reason != NodeDisconnectedReason.None) EventSystem.Instance.PublishSync(new NotifyNodeDisconnected(reason));
    }

    private static void Close(this NotifyComponent self)
    {
        self.con.Reset();
        self.connected = false;
        self.reconect_count = 0;
        self.heartbeat_time = self.verify_deadline = double.PositiveInfinity;

        // A late reply of the old link must not verify or halt the next one.
        self.reply_succ_map.Clear();
    }

    // The waiting caller may connect again right away, so the field is cleared first.
    private static void Complete(this NotifyComponent self, bool is_connected)
    {
        var result = self.connect_result;
        self.connect_result = null;
        result?.TrySetResult(is_connected);
    }
}

public sealed class NotifyComponentAwakeSystem : AwakeSystem<NotifyComponent>
{
    protected override void Awake(NotifyComponent self) => self.Awake();
}

public sealed class NotifyComponentUpdateSystem : UpdateSystem<NotifyComponent>
{
    protected override void Update(NotifyComponent self) => self.Update();
}

public sealed class NotifyComponentDestroySystem : DestroySystem<NotifyComponent>
{
    protected override void Destroy(NotifyComponent self) => self.Destroy();
}
