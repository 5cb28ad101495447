using Zanpari.Engine;

namespace Zanpari.Model;

/// <summary>Packets over a WebSocket: the way of the notify socket and of the battle socket.</summary>
public sealed class WssConnection(string name) : PacketConnection(name)
{
    public const float TIMEOUT_TIME = 5;

    private float _connect_time;

    public event Action? connect_timeout_event;

    /// <param name="host">Scheme, host and port, and maybe a path.</param>
    public void Connect(string host)
    {
        _connect_time = 0;
        Open(Transport.Current.OpenSocket, host + "/websocket");
    }

    public override void Update()
    {
        // Real time: a paused game must not wait for ever.
        if (IsConnecting && (_connect_time += Time.RealDelta) >= TIMEOUT_TIME) End(connect_timeout_event);
        else base.Update();
    }
}
