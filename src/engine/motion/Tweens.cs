namespace Zanpari.Engine;

/// <summary>Runs every tween once a frame.</summary>
public static class Tweens
{
    internal static void Step() { }
}
