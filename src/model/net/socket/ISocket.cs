namespace Zanpari.Model;

/// <summary>Starts connecting to a WebSocket address and returns at once. Tests hand in one that works in memory.</summary>
public delegate ISocket SocketOpener(string url, ISocketListener listener);

/// <summary>The client's end of one connection.</summary>
public interface ISocket
{
    /// <summary>Sends one binary message. The bytes are copied before the call returns; messages leave in order.</summary>
    void Send(ReadOnlySpan<byte> message);

    /// <summary>Closes the connection after what has been sent, or gives up connecting. Safe to call twice.</summary>
    void Close();
}

/// <summary>Hears what happens to one connection. May be called on any thread, even before the opener has returned.</summary>
public interface ISocketListener
{
    void OnOpen();

    /// <summary>The bytes are valid only during the call.</summary>
    void OnMessage(ReadOnlySpan<byte> message, bool is_binary);

    /// <summary>Connecting failed, or the open connection ended.</summary>
    void OnClose();
}
