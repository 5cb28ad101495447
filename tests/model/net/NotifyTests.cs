/*
 * Tests the link to a push node from the choice of a node through the verify call and the
 * heartbeats to its loss. Most tests play the server through in-memory sockets and move time by
 * hand with Play and Frame; one runs against a real WebSocket. LossListener and ProbeHandler write
 * what the client reports into two static lists, which the tests then compare.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.EventType.NodeDisconnectedReason;

namespace Zanpari.Model.Tests;

public sealed class NotifyTests : ScriptedNetwork
{
    // No part of the game handles this code.
    private const ProcDefination Probe = ProcDefination.RefreshSurvey;

    /// <summary>
    /// Static, because the test never creates the listener and the handler and so can't hand them a
    /// list. xunit builds a new NotifyTests for each test, and its constructor empties both lists.
    /// </summary>
    private static readonly List<NodeDisconnectedReason> Losses = [];
    private static readonly List<byte> Pushed = [];

    public NotifyTests()
    {
        Losses.Clear();
        Pushed.Clear();
        Notify.GetPid = () => "pid";
        Notify.GetUid = () => "uid";
        Notify.GetToken = () => "token";
    }

    [Fact]
    public void Without_nodes_it_asks_for_them_and_verifies_with_a_WebSocket_node()
    {
        // An empty list replaces the node that the base constructor gave. A refused request for
        // nodes and a list with just a TCP node both make the connect return false, yet the two
        // together report a single TargetInvalid.
        Notify.UnpackNotdes([]);
        Refuse();
        Assert.False(Finish(Notify.Connect()));
        Reply(new MsgNotifyNodeList { list = [Node("tcp://x", NotifyNodeType.TCP)] });
        Assert.False(Finish(Notify.Connect()));
        Assert.Equal([TargetInvalid], Losses);

        Reply(new MsgNotifyNodeList { list = [Node("tcp://x", NotifyNodeType.TCP), Node("ws://b:1")] });
        Connect();
        // The verify call is read in the order of its body: the pid, the uid and then the token.
        // Each read moves the position on, so the order within the tuple matters.
        var verify = Socket.Calls[0];
        Assert.Equal(("ws://b:1/websocket", 5001), (Socket.Url, verify.getProc()));
        Assert.Equal(("pid", "uid", "token"), (verify.readString(), verify.readString(), verify.readString()));
        Assert.True(Notify.IsConnected());
    }

    [Fact]
    public void Three_attempts_alternate_between_nodes_and_time_out_in_a_paused_game()
    {
        Notify.UnpackNotdes([Node("ws://a"), Node("ws://b")]);
        Time.Scale = 0;
        var connect = Notify.Connect();
        // The first attempt ends at once through OnClose, so two are left to time out. They are
        // still running after 9.5 s and over after 10.5 s, which fits about 5 s each, though
        // Time.Scale is 0.
        Socket.Client.OnClose();
        Play(9.5);
        Assert.False(connect.IsCompleted);
        Play(1);
        Assert.False(Finish(connect));
        Assert.Equal([ConnectFailReachMaxTime], Losses);
        Assert.Equal([true, true, true], Sockets.Select(socket => socket.IsClosed));
        // Only neighbours are compared, because either of the two nodes may come first: a, b, a is
        // as good as b, a, b.
        Assert.True(Sockets[0].Url != Sockets[1].Url && Sockets[1].Url != Sockets[2].Url);
    }

    /// <summary>
    /// The accepted reply is 1, 1, as Connect() sends it. Here the second flag is 0 or missing, the
    /// first is 0, or the body is empty. With null no reply comes at all, and the wait of 5.5 s has
    /// to end the call.
    /// </summary>
    [Theory]
    [InlineData("0100")]
    [InlineData("01")]
    [InlineData("00")]
    [InlineData("")]
    [InlineData(null)]
    public void A_verify_call_that_is_not_accepted_fails_the_connect(string? reply)
    {
        var connect = Open();
        if (reply is not null) Socket.Answer(Convert.FromHexString(reply));
        Play(5.5);
        Assert.True(connect.IsCompleted);
        Assert.False(connect.Result);
        Assert.Equal([VerifyFail], Losses);
    }

    [Fact]
    public void Answered_heartbeats_keep_the_link_and_four_unanswered_ones_end_it()
    {
        Connect();
        // One heartbeat goes out right after the connect and one more in each step of 10.2 s, so 1
        // + 6 = 7. The seventh gets no answer, and the loss follows between 38 s and 41 s later,
        // which is room for four heartbeats about 10 s apart.
        for (var beat = 0; beat < 6; beat++)
        {
            Socket.Answer(1, 1);
            Play(10.2);
        }
        Assert.Equal(7, Socket.Calls.Count(call => call.getProc() == 5002));
        Play(38);
        Assert.Empty(Losses);
        Play(3);
        Assert.Equal([HeartbeatFail], Losses);
    }

    [Theory]
    [InlineData(0, HeartbeatHalt)]
    [InlineData(2, Dumplicate)]
    public void A_heartbeat_reply_can_end_the_link(byte state, NodeDisconnectedReason reason)
    {
        Connect();
        Socket.Answer(1, state);
        // The close comes before the next frame, yet the only reason reported is the one that the
        // reply gave, not Disconnect.
        Socket.Client.OnClose();
        Play(1);
        Assert.Equal([reason], Losses);
        Assert.False(Notify.IsConnected());
    }

    [Fact]
    public void The_first_duplicate_login_is_reported_to_the_server()
    {
        // Both rounds use the same component. After the first duplicate reply its last call is
        // 5050; after the second it is still the heartbeat, 5002, so the report isn't sent again.
        foreach (var last_call in (int[])[5050, 5002])
        {
            Connect();
            Socket.Answer(1, 2);
            Frame();
            Assert.Equal(last_call, Socket.Calls[^1].getProc());
        }
    }

    [Fact]
    public void Nothing_of_a_lost_link_reaches_the_next()
    {
        Connect();
        var old = Socket;
        // Three bytes are only the start of an 18-byte header, so they wait for more. If they were
        // carried over, the next link's packets would be read out of step.
        old.Client.OnMessage([3, 0, 1], true);
        old.Client.OnClose();
        Play(4);
        Assert.Equal([Disconnect], Losses);

        Connect();
        // The old socket now answers its heartbeat with state 0, which would end a live link, then
        // pushes and closes once more. None of it may count: only the new socket's 2 arrives, and
        // in 19 s the new link sends its usual two heartbeats, at the start and after about 10 s.
        old.Answer(1, 0);
        old.Push(Probe, 1);
        old.Client.OnClose();
        Socket.Push(Probe, 2);
        Play(19);
        Assert.Equal([2], Pushed);
        Assert.True(Notify.IsConnected());
        Assert.Equal(2, Socket.Calls.Count(call => call.getProc() == 5002));
    }

    [Fact]
    public void A_second_connect_cancels_the_first_and_destroying_raises_no_event()
    {
        var first = Notify.Connect();
        Connect();
        // The replaced connect ends as cancelled rather than with false, and its socket is closed.
        Assert.True(first.IsCanceled && Sockets[0].IsClosed);
        Notify.Dispose();
        Assert.True(Socket.IsClosed);
        Assert.Empty(Losses);
    }

    /// <summary>
    /// The cases are a text message, an empty binary message, and a full header whose last four
    /// bytes give a body size of -1.
    /// </summary>
    [Theory]
    [InlineData("61", false)]
    [InlineData("", true)]
    [InlineData("0300000000000000000000000000FFFFFFFF", true)]
    public void Bytes_that_are_no_packets_count_as_a_lost_link(string bytes, bool is_binary)
    {
        Connect();
        Socket.Client.OnMessage(Convert.FromHexString(bytes), is_binary);
        Frame();
        Assert.Equal([Disconnect], Losses);
        Assert.True(Socket.IsClosed);
    }

    [Fact]
    public void Eleven_packets_are_handled_a_frame_and_a_failing_handler_stops_none()
    {
        Connect();
        // The empty Probe makes ProbeHandler's readByte fail, and FriendPoint has no handler. Both
        // still count towards the 11 of the first frame, which leaves 9 of the 13 numbered ones;
        // the second frame handles the other 4, in order.
        Socket.Push(Probe);
        Socket.Push(ProcDefination.FriendPoint);
        for (byte i = 0; i < 13; i++) Socket.Push(Probe, i);
        Frame();
        Assert.Equal(9, Pushed.Count);
        Frame();
        Assert.Equal(Enumerable.Range(0, 13).Select(i => (byte)i), Pushed);
        Assert.Contains("out of range", Assert.Single(Logged.Errors));
        Assert.Equal("[push] nothing handles FriendPoint (10014)", Assert.Single(Logged.Others));
    }

    [Fact]
    public void A_real_socket_carries_calls_a_long_push_and_the_close()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        var port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Stop();
        using var listener = new HttpListener { Prefixes = { $"http://127.0.0.1:{port}/" } };
        listener.Start();
        Transport.Current = Transport.Network;
        Notify.UnpackNotdes([Node($"ws://127.0.0.1:{port}")]);

        var server = Task.Run(async () =>
        {
            using var socket = (await (await listener.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;
            var call = new byte[100];
            await socket.ReceiveAsync(call, default);
            // The client's order number stands at offset 6, after the 2-byte type and the 4-byte
            // code. The reply repeats it, as ScriptedSocket.Answer does.
            var reply = ScriptedSocket.Packet(PackType.PACK_TYPE__PROCREPLY, 5001, BitConverter.ToInt32(call, 6), 1, 1);
            await socket.SendAsync(reply, WebSocketMessageType.Binary, true, default);
            // Waiting for the next call holds the push back until the client has taken the verify
            // reply.
            await socket.ReceiveAsync(call, default);
            // With its header of 18 bytes the packet is exactly 3 * 10240 bytes long. ProbeHandler
            // reads just the first byte of the body, 42.
            var push = ScriptedSocket.Packet(PackType.PACK_TYPE__DISPATCH, (int)Probe, 1, [42, .. new byte[3 * 10240 - 19]]);
            await socket.SendAsync(push, WebSocketMessageType.Binary, true, default);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
            Assert.Equal(WebSocketMessageType.Close, (await socket.ReceiveAsync(call, default)).MessageType);
        });
        var connect = Notify.Connect();

        // The game's time stands still, so that nothing times out while the other threads work.
        Assert.True(SpinWait.SpinUntil(() => RunFrame() && Pushed.Count > 0, TimeSpan.FromSeconds(20)));
        // Waiting for the server's task brings out a failed assertion in it, such as a client that
        // doesn't answer the close.
        Finish(server);
        Assert.True(Finish(connect));
        Assert.Equal([42], Pushed);
        Assert.Equal([Disconnect], Losses);

        static bool RunFrame()
        {
            Frame(1e-6);
            return Losses.Count > 0;
        }
    }

    [ProcHandler(Probe)]
    public sealed class ProbeHandler : IProcHandler
    {
        public Task Handle(NetData data)
        {
            Pushed.Add(data.readByte());
            return Task.CompletedTask;
        }
    }

    public sealed class LossListener : AEvent<NotifyNodeDisconnected>
    {
        protected override Task Run(NotifyNodeDisconnected args)
        {
            Losses.Add(args.reason);
            return Task.CompletedTask;
        }
    }
}
