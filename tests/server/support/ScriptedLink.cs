using Xunit;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.Tests;

/// <summary>A test's end of a socket. Calls are answered before they return, and pushes pile up in their order.</summary>
public sealed class ScriptedLink : ILinkTransport
{
    private readonly TestServer _server;
    private readonly Link _link;
    private readonly NetworkArgs _stream = new();
    private NetData? _reply;

    public ScriptedLink(TestServer server, string path = NotifyLink.Path)
    {
        _server = server;
        _link = server.Game.Accept(path, this);
        server.Stopped += () => IsClosed = true;
    }

    public List<NetData> Pushes { get; } = [];
    public bool IsClosed { get; private set; }

    public IEnumerable<ProcDefination> Codes => Pushes.Select(push => (ProcDefination)push.getProc());

    /// <summary>The messages of the pushes with this code.</summary>
    public List<T> Pushed<T>(ProcDefination code) => [.. Bodies(code).Select(NetUtils.ReadMessage<T>)];

    /// <summary>The records of this class in all sync pushes.</summary>
    public List<T> Synced<T>() => [.. Bodies(ProcDefination.UserDataSync).SelectMany(NetUtils.ReadMessages).OfType<T>()];

    /// <summary>Returns the reply at its result byte, or null if none has come.</summary>
    public NetData? TryCall(NotifyProc proc, Action<NetData>? write = null)
    {
        var packet = NetData.pop((int)proc);
        write?.Invoke(packet);
        _reply = null;
        SendBytes(packet.Pack(PackType.PACK_TYPE__PROC));
        if (_reply != null) Assert.Equal(packet.getClientOder(), _reply.getClientOder());
        return _reply;
    }

    /// <summary>A call that must succeed. Returns the reply behind its result byte.</summary>
    public NetData Call(NotifyProc proc, Action<NetData>? write = null)
    {
        var reply = TryCall(proc, write);
        Assert.True(reply?.readByte() == NotifyConst.REPLY_RESULT_SUCC, $"{proc} has failed");
        return reply;
    }

    public void SendBytes(ReadOnlySpan<byte> bytes)
    {
        if (!IsClosed) _link.Receive(bytes);
    }

    /// <summary>The connection breaks.</summary>
    public void Drop()
    {
        IsClosed = true;
        _link.Lost();
    }

    void ILinkTransport.Send(byte[] packet) => _stream.DecodeBuffer(packet, data =>
    {
        if (data.getPackType() == PackType.PACK_TYPE__DISPATCH) Pushes.Add(data);
        else _reply = data;
    });

    void ILinkTransport.Close()
    {
        IsClosed = true;
        _server.Clock.CreateTimer(_ => _link.Lost(), null, TimeSpan.Zero, Timeout.InfiniteTimeSpan);
    }

    private IEnumerable<NetData> Bodies(ProcDefination code) =>
        Pushes.Where(push => push.getProc() == (int)code).Select(push => push.Clone());
}
