/*
 * Registers motions and sprays under names such as "trap.spring". A motion has a length in seconds
 * and a static function that holds no state: it changes the pose it is given by the progress t,
 * from 0 to 1.
 */
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>The motions and particles of traps, hatching eggs and summons.</summary>
public sealed class SummonTheme : IThemeExtension
{
    public void Register()
    {
        AddTraps();
        AddEggs();
        Sprays.Add(new Spray("summon.stars")
        {
            Picture = "glint", Size = 34, Count = 22, Life = 2.6f, Loops = true, Area = new Vector2(340, 230), Speed = 8,
            Growth = new Curve((0, 0), (0.5f, 1), (1, 0)), Colors = Sprays.Fade("#fffbe6", "#ffe9a8"),
        });
    }

    private static void AddTraps()
    {
        Motions.Add(new Motion("trap.spring", 0.45f, false, static (pose, t, unit) =>
        {
            // One and a half waves, damped to nothing at the end. At t = 1/6 the stretch is about
            // 0.9, at t = 0.5 it is about -0.33, a squash.
            var stretch = 1.3f * MathF.Sin(t * MathF.PI * 3) * (1 - t) * (1 - t);
            pose.Scale.Y *= 1 + stretch;
            pose.Move.Y += 60 * stretch * unit;
        }));
        // The bat is down after 0.2 seconds, when the unit is there.
        Motions.Add(new Motion("trap.swing", 0.45f, false, static (pose, t, _) =>
            pose.Turn += 170 * (t < 0.45f ? t * t / (0.45f * 0.45f) : 1 - Ease.OutQuad.At((t - 0.45f) / 0.55f))));
        // The cap keeps it fully visible from about t = 0.08 to 0.92, with a short fade at either
        // end.
        Motions.Add(new Motion("trap.beam", 0.75f, false, static (pose, t, _) => pose.Alpha *= Math.Min(1, 4 * MathF.Sin(t * MathF.PI))));
        Motions.Add(new Motion("trap.bang", 0.45f, false, static (pose, t, _) =>
        {
            // Appears at 0.4 * 0.45 = 0.18 seconds, and the |= leaves a pose hidden that was so
            // before.
            pose.Hidden |= t is < 0.4f or >= 1;
            pose.Scale *= 0.5f + t;
        }));
    }

    /// <summary>The parts of a hatching egg run side by side, so they all take the same time.</summary>
    private static void AddEggs()
    {
        const float Seconds = 1.5f;
        Motions.Add(new Motion("egg.hatch", Seconds, false, static (pose, t, unit) =>
        {
            // The wave's negative half is cut off, so the egg hops but doesn't sink.
            var jolt = Math.Max(0, Motions.Wave(t * 3));
            pose.Turn += 16 * t * MathF.Sin(t * MathF.PI * 18) * (0.3f + jolt);
            pose.Move.Y += 36 * t * jolt * unit;
            pose.Scale *= 1 + 0.3f * t * t;
            // Stays 0 up to t = 0.8, or 1.2 seconds, then rises to 1.
            pose.White = Math.Max(0, t * 5 - 4);
        }));
        // Invisible up to t = 0.375 and full from t = 0.5.
        Motions.Add(new Motion("egg.crack", Seconds, false, static (pose, t, _) => pose.Alpha *= Math.Clamp(t * 8 - 3, 0, 1)));
        Motions.Add(new Motion("egg.shine", Seconds, false, static (pose, t, _) =>
        {
            pose.Scale *= 0.4f + 1.2f * t * t;
            pose.Turn -= 90 * t * t;
        }));
        Sprays.Add(new Spray("egg.shells")
        {
            Picture = "egg-shard", Size = 76, Count = 14, Life = 0.9f, Area = new Vector2(70), Speed = 760, Pull = new Vector2(0, -1300),
            Spin = 420, Growth = new Curve((0, 1), (1, 0.7f)),
        });
    }
}
