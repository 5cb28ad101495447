using System.Net;
using System.Web;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.Tests;

/// <summary>
/// Joins the real client to a test's server without a network. Whatever is sent arrives when the server's clock next moves.
/// </summary>
public sealed class MemoryShell : HttpMessageHandler
{
    private readonly TestServer _server;
    private readonly List<Connection> _connections = [];
    private readonly Queue<(long Due, Action Arrive)> _on_the_way = [];

    public MemoryShell(TestServer server)
    {
        _server = server;
        Transport = new Transport(this, (url, listener) => new Connection(this, new Uri(url).AbsolutePath, listener));
        server.Stopped += DropLinks;
    }

    public Transport Transport { get; }

    /// <summary>How long a request, and a socket message in each direction, is on its way.</summary>
    public TimeSpan Latency { get; set; }

    /// <summary>Nothing gets through, and links that are open break.</summary>
    public bool IsDown
    {
        get;
        set
        {
            field = value;
            if (value) DropLinks();
        }
    }

    /// <summary>The next request never arrives.</summary>
    public bool LosesNextRequest { get; set; }

    /// <summary>The rule for the next request is carried out, and its answer never arrives.</summary>
    public bool LosesNextReply { get; set; }

    /// <summary>What was in the replies that were lost.</summary>
    public List<(string Path, ResultCode Code)> Lost { get; } = [];

    /// <summary>Above 0, socket messages arrive in pieces of this many bytes.</summary>
    public int PieceSize { get; set; }

    /// <summary>Every request that has been sent.</summary>
    public List<(string Path, Dictionary<string, string> Form)> Requests { get; } = [];

    /// <summary>
    /// Replies that replace the rules' for a path, such as a <see cref="Wire.Refusal"/>. One that throws is a failed transfer.
    /// </summary>
    public Dictionary<string, Func<Dictionary<string, string>, byte[]>> Answers { get; } = [];

    /// <summary>From now on the rules' replies at this path are changed on their way.</summary>
    public void Change<T>(string path, Action<T> change) => Answers[path] = form =>
    {
        var reply = new BinaryReader(new MemoryStream(_server.Game.Answer(path, form)));
        Xunit.Assert.Equal(ResultCode.Success, (ResultCode)reply.Read7BitEncodedInt());
        var message = ScriptedPlayer.ReadPayload<T>(reply);
        change(message);
        return Wire.Success(message);
    };

    /// <summary>Breaks the client's sockets.</summary>
    public void DropLinks()
    {
        foreach (var connection in _connections.ToArray()) connection.End();
    }

    /// <summary>Lets arrive what is due, in the order in which it was sent.</summary>
    public void Deliver()
    {
        while (_on_the_way.TryPeek(out var next) && next.Due <= _server.Clock.GetTimestamp()) _on_the_way.Dequeue().Arrive();
    }

    /// <summary>The client is gone: its requests are never answered.</summary>
    public void Abandon()
    {
        _on_the_way.Clear();
        DropLinks();
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        var query =
            HttpUtility.ParseQueryString(request.Content == null ? "" : new StreamReader(request.Content.ReadAsStream()).ReadToEnd());
        var path = request.RequestUri!.AbsolutePath;
        var form = query.AllKeys.ToDictionary(key => key!, key => query[key]!);
        Requests.Add((path, form));
        var never_arrives = LosesNextRequest;
        var is_lost = LosesNextReply;
        LosesNextRequest = false;
        LosesNextReply = false;
        var answer = new TaskCompletionSource<HttpResponseMessage>();
        token.Register(() => Inline(() => answer.TrySetCanceled(token)));
        Send(() => Inline(() =>
        {
            try
            {
                if (IsDown || !_server.IsRunning) throw new HttpRequestException("Connection refused");
                if (never_arrives) throw new HttpRequestException("Connection reset");
                var body = Answers.TryGetValue(path, out var other) ? other(form) : _server.Game.Answer(path, form);
                if (is_lost)
                {
                    Lost.Add((path, (ResultCode)new BinaryReader(new MemoryStream(body)).Read7BitEncodedInt()));
                    throw new HttpRequestException("Connection reset");
                }
                answer.TrySetResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(body) });
            }
            catch (Exception error)
            {
                answer.TrySetException(error);
            }
        }));
        return answer.Task;
    }

    /// <summary>
    /// Under a synchronisation context HttpClient would go on in the thread pool, and real time would decide when it ends.
    /// </summary>
    private static void Inline(Action complete)
    {
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        complete();
        SynchronizationContext.SetSynchronizationContext(context);
    }

    private void Send(Action arrive) => _on_the_way.Enqueue((_server.Clock.GetTimestamp() + Latency.Ticks, arrive));

    private sealed class Connection : ISocket, ILinkTransport
    {
        private readonly MemoryShell _shell;
        private readonly ISocketListener _listener;
        private Link? _link;
        private bool _ended;

        public Connection(MemoryShell shell, string path, ISocketListener listener)
        {
            _shell = shell;
            _listener = listener;
            shell._connections.Add(this);
            shell.Send(() =>
            {
                if (_ended || shell.IsDown || !shell._server.IsRunning || !GameServer.HasSocket(path))
                {
                    End();
                    return;
                }
                _link = shell._server.Game.Accept(path, this);
                listener.OnOpen();
            });
        }

        public void End()
        {
            if (_ended) return;
            _ended = true;
            _shell._connections.Remove(this);
            _link?.Lost();
            _listener.OnClose();
        }

        public void Close() => _shell.Send(End);

        void ISocket.Send(ReadOnlySpan<byte> message) => Carry(message.ToArray(), piece => _link!.Receive(piece));
        void ILinkTransport.Send(byte[] packet) => Carry(packet, piece => _listener.OnMessage(piece, is_binary: true));

        private void Carry(byte[] message, Action<byte[]> arrive) => _shell.Send(() =>
        {
            foreach (var piece in message.Chunk(_shell.PieceSize > 0 ? _shell.PieceSize : message.Length))
                if (!_ended)
                    arrive(piece);
        });
    }
}
