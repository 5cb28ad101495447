using System.Security.Cryptography;

namespace Zanpari.Server;

/// <summary>A human's place in a battle. It outlasts his links, so that he can come back.</summary>
internal sealed class Seat
{
    /// <summary>A verify carries nothing but a uid, so the address holds a secret that only this player is told.</summary>
    private readonly string _path = $"/battle/{RandomNumberGenerator.GetHexString(32, lowercase: true)}";

    public Seat(GameServer server, LiveBattle battle, string uid)
    {
        Battle = battle;
        Uid = uid;
        Address = server.SocketAddress + _path;
    }

    public LiveBattle Battle { get; }
    public string Uid { get; }
    public string Address { get; }
    public bool IsOpen { get; private set; } = true;

    /// <summary>The newest that has been verified, while it lasts.</summary>
    public BattleLink? Link { get; set; }

    /// <summary>The battle's beat in which the seat was last ready.</summary>
    public long LastReady { get; set; }

    /// <summary>In seconds since 1970.</summary>
    public int LastChat { get; set; }

    public bool IsReady => IsOpen && Link is { IsReady: true };

    /// <summary>The player is there, or on his way into the new battle.</summary>
    public bool IsInUse => Link != null || (LastReady == 0 && Battle.AwaitsPlayers);

    /// <summary>Null beside the computer.</summary>
    public Seat? Partner => Array.Find(Battle.Seats, seat => seat != this);

    public bool IsAt(string socket_path) => socket_path == _path + NotifyLink.Path;

    /// <summary>The link stays: its client would take a closed one for a fault, reconnect, be refused and show a loss.</summary>
    public void Close() => IsOpen = false;
}
