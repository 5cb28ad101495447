using Zanpari.Model;

namespace Zanpari.View;

/// <summary>When the room runs many frames in one go, nobody wants to see or hear each of them.</summary>
public static class Playback
{
    /// <summary>The room replays what it missed while it was disconnected.</summary>
    public static bool IsReloading => Room.Instance is { reconnecting: true };

    /// <summary>It replays, or it has fallen behind and catches up.</summary>
    public static bool IsHurrying => Room.Instance is { reconnecting: true } or { chasing: true };
}
