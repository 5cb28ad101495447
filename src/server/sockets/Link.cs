namespace Zanpari.Server;

/// <summary>
/// The class, a <see cref="Link"/>, serves the sockets that open at this path, in which '*' stands for any text. The client ends every
/// path with "/websocket".
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SocketAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}

/// <summary>A shell's side of a socket. Neither call waits, and neither calls back into the server.</summary>
public interface ILinkTransport
{
    void Send(byte[] packet);

    /// <summary>Closes after what has been sent. The shell calls <see cref="Link.Lost"/> afterwards.</summary>
    void Close();
}

/// <summary>The server's end of one socket. Each call is a turn of its own; a stream that makes no sense closes this link only.</summary>
public abstract class Link
{
    private const int LargestCall = 8 * 1024;
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(45), SilenceCheck = TimeSpan.FromSeconds(1);

    private readonly NetworkArgs _stream = new(LargestCall);
    private GameServer _server;
    private ILinkTransport _transport;
    private IDisposable _watch;
    private long _last_heard;
    private bool _lost;

    /// <summary>Who has verified the link; null before.</summary>
    public string? Uid { get; protected set; }

    public bool IsClosed { get; private set; }

    /// <summary>The path that the client has asked for.</summary>
    protected string OpenedAt { get; private set; }

    /// <summary>The only call that is allowed before <see cref="Uid"/> is set.</summary>
    protected abstract NotifyProc VerifyCall { get; }

    /// <summary>For the shell: bytes have arrived.</summary>
    public void Receive(ReadOnlySpan<byte> bytes)
    {
        if (IsClosed) return;
        Interlocked.Exchange(ref _last_heard, _server.Time.GetTimestamp());
        if (!_stream.DecodeBuffer(bytes, Handle)) Close();
    }

    /// <summary>For the shell: the socket has ended, whoever ended it.</summary>
    public void Lost()
    {
        if (_lost) return;
        _lost = IsClosed = true;
        _watch.Dispose();
        if (Uid != null) _server.RunAndLog(GetType().Name, OnLost);
    }

    /// <summary>Sends at once. A turn that may still fail wraps it in <see cref="Call.AfterCommit"/>.</summary>
    public void Push(ProcDefination code, ReadOnlySpan<byte> body)
    {
        var packet = NetData.pop((int)code);
        packet.writeBytes(body);
        Send(packet, PackType.PACK_TYPE__DISPATCH);
    }

    public void Close()
    {
        IsClosed = true;
        _transport.Close();
    }

    /// <summary>
    /// Reads a call and writes what follows the result byte of its reply. Returns false for a call that gets no reply. A refusal is
    /// answered with result 0 and its text.
    /// </summary>
    protected abstract bool Answer(Call call, NotifyProc proc, NetData packet, NetData reply);

    /// <summary>A verified link has ended.</summary>
    protected abstract void OnLost(Call call);

    internal void Open(GameServer server, string path, ILinkTransport transport)
    {
        _server = server;
        OpenedAt = path;
        _transport = transport;
        _last_heard = server.Time.GetTimestamp();
        _watch = server.Every(SilenceCheck, _ =>
        {
            if (server.Time.GetElapsedTime(Interlocked.Read(ref _last_heard)) >= LongestSilence) Close();
        });
    }

    private void Handle(NetData packet)
    {
        var proc = (NotifyProc)packet.getProc();
        try
        {
            if (IsClosed || packet.getPackType() != PackType.PACK_TYPE__PROC || (Uid == null) != (proc == VerifyCall)) Close();
            else _server.Run(call =>
            {
                var reply = StartReply(packet, NotifyConst.REPLY_RESULT_SUCC);
                if (Answer(call, proc, packet, reply)) call.Reply = () => Send(reply, PackType.PACK_TYPE__PROCREPLY);
                else NetData.push(reply);
            });
        }
        catch (OverflowException)
        {
            // The body is shorter than its call needs.
            Close();
        }
        catch (Exception error)
        {
            var reply = StartReply(packet, NotifyConst.REPLY_RESULT_FAIL);
            reply.writeString(_server.ToRefusal(error, $"{GetType().Name} {proc}").Message);
            Send(reply, PackType.PACK_TYPE__PROCREPLY);
        }
        NetData.push(packet);
    }

    private static NetData StartReply(NetData packet, byte result)
    {
        var reply = NetData.pop(packet.getProc());
        reply.setClientOder(packet.getClientOder());
        reply.writeByte(result);
        return reply;
    }

    private void Send(NetData packet, PackType type)
    {
        if (!IsClosed) _transport.Send(packet.Pack(type).ToArray());
        NetData.push(packet);
    }
}
