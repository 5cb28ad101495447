using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A handler that shows something at once, without waiting for a load.</summary>
public abstract class SceneEvent<T> : AEvent<T> where T : struct
{
    protected abstract void Show(T args);

    protected sealed override Task Run(T args)
    {
        Show(args);
        return Task.CompletedTask;
    }
}

/// <summary>When the room runs many frames in one go, nobody wants to see or hear each of them.</summary>
public static class Playback
{
    /// <summary>The room replays what it missed while it was disconnected.</summary>
    public static bool IsReloading => Room.Instance is { reconnecting: true };

    /// <summary>It replays, or it has fallen behind and catches up.</summary>
    public static bool IsHurrying => Room.Instance is { reconnecting: true } or { chasing: true };
}
