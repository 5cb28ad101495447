using System.Numerics;

namespace Zanpari.Engine;

/// <summary>The player's hands in the running frame.</summary>
public static class Input
{
    private static readonly InputState State = new();

    internal static void Update(IBackend backend)
    {
        State.Wheel = Vector2.Zero;
        State.Touches.Clear();
        State.Typed.Clear();
        State.Keys.Clear();
        backend.Read(State);
    }
}
