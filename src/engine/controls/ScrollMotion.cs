using System.Numerics;

namespace Zanpari.Engine;

public enum MovementType
{
    /// <summary>The content goes as far as it is dragged.</summary>
    Unrestricted,

    /// <summary>Beyond its ends it resists, and springs back.</summary>
    Elastic,

    /// <summary>It stops at its ends.</summary>
    Clamped,
}

/// <summary>How content moves that is let go of, or pulled beyond its ends.</summary>
public static class ScrollMotion
{
    /// <summary>How far content lags behind a finger that pulls it this far beyond its end.</summary>
    public static float RubberDelta(float overStretching, float viewSize) =>
        (1 - 1 / (MathF.Abs(overStretching) * 0.55f / viewSize + 1)) * viewSize * (overStretching < 0 ? -1 : 1);

    /// <summary>One step of a spring that comes to rest without swinging.</summary>
    public static float Spring(float from, float to, ref float velocity, float time, float delta)
    {
        var speed = 2 / Math.Max(1e-4f, time);
        var decay = MathF.Exp(-speed * delta);
        var offset = from - to;
        var pull = (velocity + speed * (from - to)) * delta;
        velocity = (velocity - speed * pull) * decay;
        var next = to + (offset + pull) * decay;
        // Never past the goal.
        if (offset > 0 != next > to && offset != 0)
        {
            next = to;
            velocity = 0;
        }
        return next;
    }

    /// <summary>The speed of content that follows a finger, smoothed over a few frames.</summary>
    public static Vector2 Follow(Vector2 velocity, Vector2 moved, float delta) =>
        Vector2.Lerp(velocity, moved / delta, Math.Clamp(delta * 10, 0, 1));
}
