using System.Net;
using System.Net.WebSockets;
using System.Threading.Channels;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Zanpari.Server;

/// <summary>Puts a server on a port of this machine: forms and WebSocket messages in, bytes out.</summary>
public sealed class WebShell : IAsyncDisposable
{
    private const int LargestRequest = 1 << 20;

    /// <summary>
    /// Whoever plays with a shared server keeps one POST to this path open. A web page could send a GET without telling its origin.
    /// </summary>
    private const string PlayerPath = "/player";

    private static readonly TimeSpan WaitForFirstPlayer = TimeSpan.FromSeconds(30);

    private readonly GameServer _server;
    private readonly WebApplication _app;
    private readonly Lock _door = new();
    private readonly TaskCompletionSource _deserted = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private int _players;

    private WebShell(GameServer server)
    {
        _server = server;
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, server.Settings.Port);
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
        });
        _app = builder.Build();
        _app.UseWebSockets();
        _app.Run(Serve);
    }

    /// <summary>Cancelled when the process is asked to end.</summary>
    public CancellationToken Stopping => _app.Lifetime.ApplicationStopping;

    /// <summary>
    /// Completes when the last player of a shared server has gone, or none has come. From then on it takes no more, so that a game which
    /// starts in that moment knows that it needs a server of its own.
    /// </summary>
    public Task Deserted => _deserted.Task;

    /// <exception cref="IOException">The port is in use.</exception>
    public static async Task<WebShell> Start(GameServer server)
    {
        var shell = new WebShell(server);
        try
        {
            await shell._app.StartAsync();
        }
        catch
        {
            await shell._app.DisposeAsync();
            throw;
        }
        server.Settings.Port = new Uri(shell._app.Urls.Single()).Port;
        if (server.Settings.Shared) _ = shell.WaitForPlayers();
        return shell;
    }

    public async ValueTask DisposeAsync()
    {
        await _app.StopAsync();
        await _app.DisposeAsync();
    }

    private async Task Serve(HttpContext context)
    {
        var request = context.Request;
        var response = context.Response;
        var path = request.Path.Value ?? "";
        // Requests prove nothing but a uid, so no web page that the player has open may send one, nor read anything under a name of its
        // own that leads here.
        if (request.Headers.Origin.Count > 0 || !IsThisMachine(request.Host.Host)) response.StatusCode = StatusCodes.Status403Forbidden;
        else if (path == PlayerPath && HttpMethods.IsPost(request.Method)) await Host(context);
        else if (context.WebSockets.IsWebSocketRequest && GameServer.HasSocket(path)) await Converse(context, path);
        else if (HttpMethods.IsPost(request.Method))
        {
            var reply = await ReadForm(request) is { } form
                ? _server.Answer(path, form) : Wire.Refusal(ResultCode.InvalidParam, Refuse.Invalid().Message);
            response.ContentLength = reply.Length;
            await response.Body.WriteAsync(reply);
        }
        else if (Updates.FindFile(_server.Settings, path) is { } file)
        {
            response.ContentLength = new FileInfo(file).Length;
            await response.SendFileAsync(file);
        }
        else response.StatusCode = StatusCodes.Status404NotFound;
    }

    private static bool IsThisMachine(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || IPAddress.TryParse(host, out var ip) && IPAddress.IsLoopback(ip);

    private async Task WaitForPlayers()
    {
        await Task.Delay(WaitForFirstPlayer);
        lock (_door)
            if (_players == 0)
                _deserted.TrySetResult();
    }

    /// <summary>The answer begins at once, and ends with the connection.</summary>
    private async Task Host(HttpContext context)
    {
        lock (_door)
        {
            if (_deserted.Task.IsCompleted)
            {
                context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
                return;
            }
            _players++;
        }
        try
        {
            await context.Response.Body.FlushAsync();
            using var end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, Stopping);
            await Task.Delay(Timeout.Infinite, end.Token);
        }
        catch (OperationCanceledException)
        {
            // The player has gone, or the server ends.
        }
        finally
        {
            lock (_door)
                if (--_players == 0 && _server.Settings.Shared)
                    _deserted.TrySetResult();
        }
    }

    private static async Task<Dictionary<string, string>?> ReadForm(HttpRequest request)
    {
        try
        {
            return request.HasFormContentType
                ? (await request.ReadFormAsync()).ToDictionary(field => field.Key, field => field.Value[^1] ?? "") : [];
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            return null;
        }
    }

    private async Task Converse(HttpContext context, string path)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        using var end = CancellationTokenSource.CreateLinkedTokenSource(Stopping);
        var outbox = new Outbox(socket);
        var link = _server.Accept(path, outbox);
        var sending = outbox.SendAll(end);
        try
        {
            var buffer = new byte[16 * 1024];
            while (await socket.ReceiveAsync(buffer.AsMemory(), end.Token) is { MessageType: WebSocketMessageType.Binary } received)
                link.Receive(buffer.AsSpan(0, received.Count));
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException)
        {
            // A link that breaks ends like any other.
        }
        finally
        {
            link.Lost();
            await end.CancelAsync();
            await sending;
        }
    }

    /// <summary>A link's own queue of what is to be sent, so that a slow client holds nobody up.</summary>
    private sealed class Outbox(WebSocket socket) : ILinkTransport
    {
        private const int MostWaiting = 10_000;

        private readonly Channel<byte[]> _waiting = System.Threading.Channels.Channel.CreateBounded<byte[]>(MostWaiting);

        public void Send(byte[] packet)
        {
            if (!_waiting.Writer.TryWrite(packet) && _waiting.Writer.TryComplete()) socket.Abort();
        }

        public void Close() => _waiting.Writer.TryComplete();

        public async Task SendAll(CancellationTokenSource end)
        {
            try
            {
                await foreach (var packet in _waiting.Reader.ReadAllAsync(end.Token))
                    await socket.SendAsync(packet, WebSocketMessageType.Binary, endOfMessage: true, end.Token);
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end.Token);
                // The other end has a moment to read the last packets and to close as well.
                end.CancelAfter(TimeSpan.FromSeconds(2));
            }
            catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException)
            {
                await end.CancelAsync();
            }
        }
    }
}
