using System.Net.WebSockets;
using System.Threading.Channels;
using Zanpari.Engine;

namespace Zanpari.Model;

/// <summary>A WebSocket on the real network. It sends and receives in the background.</summary>
internal sealed class NetworkSocket : ISocket
{
    private static readonly TimeSpan CloseTime = TimeSpan.FromSeconds(2);

    private readonly Channel<byte[]> _outbox = System.Threading.Channels.Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private readonly CancellationTokenSource _abort = new();

    public static ISocket Open(string url, ISocketListener listener)
    {
        var socket = new NetworkSocket();
        _ = Task.Run(() => socket.Run(url, listener));
        return socket;
    }

    public void Send(ReadOnlySpan<byte> message) => _outbox.Writer.TryWrite(message.ToArray());

    public void Close()
    {
        if (_outbox.Writer.TryComplete()) _abort.CancelAfter(CloseTime);
    }

    private async Task Run(string url, ISocketListener listener)
    {
        using var socket = new ClientWebSocket { Options = { Proxy = RemoteProxy.Instance } };
        var sending = Task.CompletedTask;
        try
        {
            await socket.ConnectAsync(new Uri(url), _abort.Token);
            listener.OnOpen();
            var receiving = Receive(socket, listener);
            sending = SendAll(socket);
            await await Task.WhenAny(receiving, sending);
            await receiving;
        }
        catch (Exception e)
            when (e is WebSocketException or OperationCanceledException or IOException or UriFormatException or ArgumentException)
        {
            // Whatever ended the link, its owner hears of it as a close.
        }
        finally
        {
            _outbox.Writer.TryComplete();
            listener.OnClose();
            // It still says goodbye, which needs the socket, and fails if the other end has gone.
            await sending.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    private async Task SendAll(ClientWebSocket socket)
    {
        await foreach (var message in _outbox.Reader.ReadAllAsync(_abort.Token))
            await socket.SendAsync(message, WebSocketMessageType.Binary, true, _abort.Token);
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _abort.Token);
    }

    private async Task Receive(ClientWebSocket socket, ISocketListener listener)
    {
        var buffer = new byte[NotifyConst.RECEIVE_BYTE_SIZE];
        var is_start = true;
        while (true)
        {
            var piece = await socket.ReceiveAsync(buffer.AsMemory(), _abort.Token);
            if (piece.MessageType == WebSocketMessageType.Close) return;

            // Packets may be cut anywhere, so a long message is passed on in pieces. An empty last piece is not an empty message.
            if (piece.Count > 0 || (is_start && piece.EndOfMessage))
                listener.OnMessage(buffer.AsSpan(0, piece.Count), piece.MessageType == WebSocketMessageType.Binary);
            is_start = piece.EndOfMessage;
        }
    }
}
