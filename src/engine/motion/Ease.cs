/*
 * Maps a share of time to a share of the way, with one formula per named ease. Motion shapes call
 * At with shares that they have already scaled to their own phase. OutQuad has no case of its own
 * and is what the default arm computes, so a new member without a case behaves like it.
 */
namespace Zanpari.Engine;

/// <summary>How a motion spreads over its time.</summary>
public enum Ease { OutQuad, Linear, InQuad, InOutQuad, OutQuart, OutSine, InOutSine, InOutExponential, InBack, OutBack, OutBounce }

public static class Eases
{
    /// <summary>
    /// With this value InBack dips to about -0.1 and OutBack peaks at about 1.1.
    /// </summary>
    private const float Overshoot = 1.70158f;

    /// <summary>How much of the way is done at a share of the time, both from 0 to 1; the backs go beyond.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.OutQuart => 1 - MathF.Pow(1 - t, 4),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InOutExponential when t is <= 0 or >= 1 => t,
        Ease.InOutExponential => t < 0.5f ? MathF.Pow(2, 20 * t - 10) / 2 : 1 - MathF.Pow(2, 10 - 20 * t) / 2,
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.OutBack => 1 + (t - 1) * (t - 1) * ((Overshoot + 1) * (t - 1) + Overshoot),
        Ease.OutBounce => Bounce(t),
        _ => 1 - (1 - t) * (1 - t),
    };

    private static float Bounce(float t)
    {
        // Strength is the square of length, so the first arc reaches exactly 1 at t = 1 / 2.75,
        // where the next begins.
        const float strength = 7.5625f, length = 2.75f;
        return t switch
        {
            < 1 / length => strength * t * t,
            < 2 / length => strength * Square(t - 1.5f / length) + 0.75f,
            < 2.5f / length => strength * Square(t - 2.25f / length) + 0.9375f,
            _ => strength * Square(t - 2.625f / length) + 0.984375f,
        };
    }

    private static float Square(float value) => value * value;
}
