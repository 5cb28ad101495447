using System.Net.Sockets;
using System.Threading.Channels;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Packets over plain TCP, for nodes of that kind. The local server has none. Connecting takes as long as the system lets it.
/// </summary>
public sealed class TcpConnection() : PacketConnection("NotifyNode")
{
    private string? _failure;

    /// <param name="host">An address or a name.</param>
    public void Connect(string host, int port) => Open(
        (address, listener) => new TcpSocket(address, port, listener, error => _failure = $"connect to '{address}:{port}' fail, {error}"),
        host);

    public override void Update()
    {
        // Connecting runs in the background, but the log belongs to this thread.
        if (Interlocked.Exchange(ref _failure, null) is { } failure) Log.Error("[NotifyNode] {0}", failure);
        base.Update();
    }

    /// <summary>Sends and receives in the background.</summary>
    private sealed class TcpSocket : ISocket
    {
        private static readonly TimeSpan CloseTime = TimeSpan.FromSeconds(2);

        private readonly Channel<byte[]> _outbox = System.Threading.Channels.Channel.CreateUnbounded<byte[]>();
        private readonly CancellationTokenSource _abort = new();

        public TcpSocket(string host, int port, ISocketListener listener, Action<SocketError> refused) =>
            Task.Run(() => Run(host, port, listener, refused)).ForgetLog();

        public void Send(ReadOnlySpan<byte> message) => _outbox.Writer.TryWrite(message.ToArray());

        public void Close()
        {
            if (_outbox.Writer.TryComplete()) _abort.CancelAfter(CloseTime);
        }

        private async Task Run(string host, int port, ISocketListener listener, Action<SocketError> refused)
        {
            using var client = new TcpClient { NoDelay = true };
            try
            {
                await client.ConnectAsync(host, port, _abort.Token);
                listener.OnOpen();
                await await Task.WhenAny(Receive(client.GetStream(), listener), SendAll(client.GetStream()));
            }
            catch (Exception e) when (EndsLink(e))
            {
                // The owner hears of it as a close. Sending and receiving catch their own errors, so this one is the connect's.
                if (e is SocketException { SocketErrorCode: var error }) refused(error);
            }
            finally
            {
                _outbox.Writer.TryComplete();
                listener.OnClose();
            }
        }

        private async Task SendAll(NetworkStream stream)
        {
            try
            {
                await foreach (var message in _outbox.Reader.ReadAllAsync(_abort.Token)) await stream.WriteAsync(message, _abort.Token);
            }
            catch (Exception e) when (EndsLink(e)) { }
        }

        private async Task Receive(NetworkStream stream, ISocketListener listener)
        {
            var buffer = new byte[NotifyConst.RECEIVE_BYTE_SIZE];
            try
            {
                while (await stream.ReadAsync(buffer, _abort.Token) is > 0 and var count) listener.OnMessage(buffer.AsSpan(0, count), true);
            }
            catch (Exception e) when (EndsLink(e)) { }
        }

        /// <summary>Sending and receiving each catch their own: the one that ends second is awaited by nobody.</summary>
        private static bool EndsLink(Exception e) =>
            e is SocketException or IOException or OperationCanceledException or ObjectDisposedException or ArgumentException;
    }
}
