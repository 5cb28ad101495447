using System.Numerics;

namespace Zanpari.Engine;

public enum ScreenOrientation { AutoRotation, Portrait, Landscape }

/// <summary>
/// The view: always 720 x 1280 points from its lower left corner, whatever the window's size. It keeps its shape inside the
/// window, with bars beside it. Cameras, pointers and the safe area all count in these points.
/// </summary>
public static class Screen
{
    public const float Width = 720, Height = 1280;

    public static Vector2 Size => new(Width, Height);

    public static ScreenOrientation Orientation => ScreenOrientation.Portrait;

    /// <summary>The part that no notch or bar of the device covers.</summary>
    public static Box SafeArea => new(Vector2.Zero, Size);

    /// <summary>Window pixels for each point of the view.</summary>
    public static float Scale => Math.Min(Loop.Backend.Size.X / Width, Loop.Backend.Size.Y / Height);

    /// <summary>Where the view lies in the window, in pixels from the window's upper left corner.</summary>
    public static Box InWindow
    {
        get
        {
            var size = Size * Scale;
            return new Box((Loop.Backend.Size - size) / 2, size);
        }
    }

    /// <summary>From pixels counted from the window's upper left corner to a point of the view.</summary>
    public static Vector2 FromWindow(Vector2 pixel)
    {
        var view = InWindow;
        var point = (pixel - view.Min) / Scale;
        return new Vector2(point.X, Height - point.Y);
    }

    /// <summary>The other way.</summary>
    public static Vector2 ToWindow(Vector2 point) => InWindow.Min + new Vector2(point.X, Height - point.Y) * Scale;
}
