using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// A socket that carries packets, reused for every connect. <see cref="receive_event"/> may run on any thread; all other events run
/// in <see cref="Update"/>, one a frame.
/// </summary>
public abstract class PacketConnection(string name) : IDisposable
{
    private Link? _link;
    private bool _is_announced;

    /// <summary>A whole packet with its header parsed. The receiver gives it back to the pool.</summary>
    public event Action<NetData>? receive_event;
    public event Action? connect_succ_event;
    public event Action? connect_fail_event;
    public event Action? disconnect_event;

    public bool Connected => _link is { is_opened: true, is_closed: false };

    protected bool IsConnecting => _link is { is_opened: false, is_closed: false };

    public void Send(ReadOnlySpan<byte> bytes)
    {
        if (Connected) _link!.Send(bytes);
        else Log.Error("[" + name + "] send failed case of socket disconnect");
    }

    /// <summary>Closes the socket without raising an event.</summary>
    public void Reset()
    {
        _link?.Close();
        _link = null;
        _is_announced = false;
    }

    public void Dispose() => Reset();

    /// <summary>The owner calls this once a frame.</summary>
    public virtual void Update()
    {
        if (_link is { is_closed: true })
        {
            End(_is_announced ? disconnect_event : connect_fail_event);
        }
        else if (Connected && !_is_announced)
        {
            _is_announced = true;
            connect_succ_event?.Invoke();
        }
    }

    protected void Open(SocketOpener open, string address)
    {
        Reset();
        _link = new Link(Receive);
        _link.Open(open, address);
    }

    protected void End(Action? notify)
    {
        Reset();
        notify?.Invoke();
    }

    private void Receive(NetData data) => receive_event?.Invoke(data);

    /// <summary>One socket with its own state and reassembly, so that nothing of a replaced socket reaches the next.</summary>
    private sealed class Link(Action<NetData> receive) : ISocketListener
    {
        public volatile bool is_opened;
        public volatile bool is_closed;

        private readonly Lock _lock = new();
        private readonly NetworkArgs _network_args = new();
        private ISocket? _socket;

        public void Open(SocketOpener open, string address) => _socket = open(address, this);
        public void Send(ReadOnlySpan<byte> bytes) => _socket!.Send(bytes);

        public void Close()
        {
            OnClose();
            _socket?.Close();
        }

        public void OnOpen() => is_opened = true;

        public void OnClose()
        {
            lock (_lock)
            {
                is_closed = true;
                _network_args.Reset();
            }
        }

        public void OnMessage(ReadOnlySpan<byte> message, bool is_binary)
        {
            lock (_lock)
            {
                if (is_closed) return;

                // Anything but packets counts as a lost link, so that the owner learns of it and connects again.
                if (!is_opened || !is_binary || message.IsEmpty || !_network_args.DecodeBuffer(message, receive)) OnClose();
            }
        }
    }
}
