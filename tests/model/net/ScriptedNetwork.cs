/*
 * Puts an in-memory transport in place of the real one, then adds the HTTP and notify components
 * that work through it. HTTP requests are recorded and answered from a queue, first in, first out,
 * so a test queues its replies before it runs the command. Each connect attempt adds a
 * ScriptedSocket, which decodes what the client sends and plays the node's side. Dispose restores
 * the real transport, since Transport.Current is static.
 */
using Xunit;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>A client whose network is in memory. The test plays the server.</summary>
public abstract class ScriptedNetwork : World
{
    protected readonly List<ScriptedSocket> Sockets = [];

    /// <summary>Path and form of each request.</summary>
    protected readonly List<string> Requests = [];
    protected readonly Queue<byte[]> Replies = [];
    protected readonly NotifyComponent Notify;

    protected ScriptedNetwork()
    {
        Transport.Current = new Transport(new Handler(this), (url, listener) =>
        {
            Sockets.Add(new ScriptedSocket(url, listener));
            return Socket;
        });
        Game.Scene.AddComponent<HttpComponent, HttpComponentConfig>(new(null, false, TimeSpan.FromSeconds(30), TimeSpan.FromSeconds(1)));
        Notify = Game.Scene.AddComponent<NotifyComponent>();
        Notify.UnpackNotdes([Node("ws://a")]);
    }

    /// <summary>
    /// The newest socket, which changes with each connect attempt. A test that needs an earlier one
    /// must keep it or take it from Sockets; before the first attempt this throws.
    /// </summary>
    protected ScriptedSocket Socket => Sockets[^1];

    public override void Dispose()
    {
        // The world is torn down while the scripted transport is still in place.
        base.Dispose();
        Transport.Current = Transport.Network;
    }

    protected static MsgNotifyNode Node(string ip, NotifyNodeType type = NotifyNodeType.WSS) => new() { ip = ip, node_type = (int)type };

    protected void Reply(IMessage message)
    {
        using var body = new MemoryStream();
        using var writer = new BinaryWriter(body);
        var bytes = ProtobufHelper.ToBytes<object>(message);
        // A reply is the result code in one byte, the length as a 7-bit encoded integer, and then
        // the message. Refuse() sends the same form with a length of 0.
        writer.Write((byte)ResultCode.Success);
        writer.Write7BitEncodedInt(bytes.Length);
        writer.Write(bytes);
        Replies.Enqueue(body.ToArray());
    }

    protected void Refuse() => Replies.Enqueue([(byte)ResultCode.Reject, 0]);

    /// <summary>Goes as far as the verify call.</summary>
    protected Task<bool> Open()
    {
        var connect = Notify.Connect();
        // Notify.Connect() has already created its socket when it returns, so Socket is the new
        // one here. The frame lets the client act on the opening; the returned task still waits
        // for the verify reply.
        Socket.Client.OnOpen();
        Frame();
        return connect;
    }

    protected void Connect()
    {
        var connect = Open();
        // The reply 1, 1 is the one that the verify call accepts. Once Finish returns, the first
        // heartbeat is the latest call, so the next Answer replies to that.
        Socket.Answer(1, 1);
        Assert.True(Finish(connect));
    }

    private sealed class Handler(ScriptedNetwork network) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            network.Requests.Add($"{request.RequestUri!.AbsolutePath} {await request.Content!.ReadAsStringAsync(token)}");
            // An empty queue gives the code 0 and the length 0, which the commands take as success
            // with an empty message.
            return new HttpResponseMessage { Content = new ByteArrayContent(network.Replies.TryDequeue(out var body) ? body : [0, 0]) };
        }
    }
}

public sealed class ScriptedSocket(string url, ISocketListener client) : ISocket
{
    private readonly NetworkArgs _stream = new();

    public string Url => url;
    public ISocketListener Client => client;
    public List<NetData> Calls { get; } = [];
    public bool IsClosed { get; private set; }

    /// <summary>
    /// Builds the bytes of a packet through NetData itself, so the tests share the client's own
    /// header format.
    /// </summary>
    public static byte[] Packet(PackType type, int proc, int order, params byte[] body)
    {
        var packet = NetData.pop(proc);
        packet.setClientOder(order);
        packet.writeBytes(body);
        return packet.Pack(type).ToArray();
    }

    /// <summary>
    /// A send after the close fails the test, and so do bytes that don't decode as packets.
    /// </summary>
    public void Send(ReadOnlySpan<byte> message) => Assert.True(!IsClosed && _stream.DecodeBuffer(message, Calls.Add));
    public void Close() => IsClosed = true;

    /// <summary>Replies to the latest call.</summary>
    public void Answer(params byte[] body) =>
        client.OnMessage(Packet(PackType.PACK_TYPE__PROCREPLY, Calls[^1].getProc(), Calls[^1].getClientOder(), body), true);

    public void Push(ProcDefination code, params byte[] body) =>
        client.OnMessage(Packet(PackType.PACK_TYPE__DISPATCH, (int)code, 1, body), true);
}
