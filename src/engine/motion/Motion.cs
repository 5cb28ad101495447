/*
 * Turns elapsed time into a pose through a table of named movements. Show reduces the time to a
 * share of the length and hands it to the motion's Shape, which changes the pose in place. Shapes
 * multiply scale and alpha and add to move, turn and flip, so motions combine, but the caller must
 * clear the pose before each new moment, as Animator does. Motions that play once stay at their
 * last pose, so whatever should leave no trace has to end at rest.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A movement that any node can make. It only adds to the pose it is given, so several can run together.</summary>
/// <param name="Shape">Called with the share of the time from 0 to 1, and the length of a canvas unit in the node's space.</param>
public sealed record Motion(string Name, float Seconds, bool Loops, Action<Pose, float, float> Shape)
{
    /// <summary>Adds the pose at a time since the beginning.</summary>
    internal void Show(Pose pose, double time, float unit)
    {
        // A motion without length counts as finished at once, which also avoids dividing by zero.
        var share = Seconds <= 0 ? 1 : time / Seconds;
        // A loop of 1.6 seconds is at 0.5 after 4 seconds, as 2.5 rounds keep only their fraction;
        // a single play stays at 1. The fraction is taken in double, so long-running loops stay
        // smooth.
        Shape(pose, (float)(Loops ? share - Math.Floor(share) : Math.Clamp(share, 0, 1)), unit);
    }
}

/// <summary>The movements that UI files and models name.</summary>
public static class Motions
{
    /// <summary>
    /// Names must be unique: ToDictionary throws on a duplicate, and then the whole class fails to
    /// initialize.
    /// </summary>
    private static readonly Dictionary<string, Motion> All = new Motion[]
    {
        new("still", 0, false, static (_, _, _) => { }),
        new("hidden", 0, false, static (pose, _, _) => pose.Hidden = true),

        // Once: come, go, draw the eye.
        new("pop", 0.2f, false, static (pose, t, _) =>
        {
            // Starts at 0.9, swells to about 1.01 and settles at 1.
            pose.Scale *= 0.9f + 0.1f * Ease.OutBack.At(t);
            pose.Alpha *= Math.Min(1, t * 2);
        }),
        new("burst", 0.35f, false, static (pose, t, _) => pose.Scale *= Math.Max(0, Ease.OutBack.At(t))),
        new("appear", 0.2f, false, static (pose, t, _) => pose.Alpha *= t),
        new("vanish", 0.12f, false, static (pose, t, _) => Fade(pose, t)),
        new("rise", 0.25f, false, static (pose, t, unit) => Slide(pose, t, new Vector2(0, -60) * unit)),
        new("drop", 0.35f, false, static (pose, t, unit) =>
        {
            pose.Move.Y += 160 * (1 - Ease.OutBounce.At(t)) * unit;
            pose.Alpha *= Math.Min(1, t * 4);
        }),
        new("from-left", 0.25f, false, static (pose, t, unit) => Slide(pose, t, new Vector2(-120, 0) * unit)),
        new("from-right", 0.25f, false, static (pose, t, unit) => Slide(pose, t, new Vector2(120, 0) * unit)),
        new("sink", 0.2f, false, static (pose, t, unit) =>
        {
            pose.Move.Y -= 60 * t * t * unit;
            Fade(pose, t);
        }),
        new("float-away", 0.9f, false, static (pose, t, unit) =>
        {
            pose.Move.Y += 80 * Ease.OutQuad.At(t) * unit;
            // Stays opaque for the first half, then fades: at t = 0.75 half of the alpha is left.
            Fade(pose, Math.Max(0, t * 2 - 1));
        }),
        new("punch", 0.25f, false, static (pose, t, _) => pose.Scale *= 1 + 0.2f * MathF.Sin(t * MathF.PI)),
        new("shake", 0.4f, false, static (pose, t, unit) => pose.Move.X += MathF.Sin(t * MathF.PI * 8) * (1 - t) * 12 * unit),
        new("turn-over", 0.4f, false, static (pose, t, _) => pose.Flip += 360 * Ease.InOutQuad.At(t)),

        // For as long as they are seen.
        new("breathe", 1.6f, true, static (pose, t, _) => pose.Scale *= 1 + 0.04f * Wave(t)),
        new("float", 2.4f, true, static (pose, t, unit) => pose.Move.Y += 8 * Wave(t) * unit),
        new("sway", 2, true, static (pose, t, _) => pose.Turn += 5 * Wave(t)),
        new("spin", 12, true, static (pose, t, _) => pose.Turn -= 360 * t),
        new("whirl", 0.8f, true, static (pose, t, _) => pose.Turn -= 360 * t),
        new("shine", 1.2f, true, static (pose, t, _) => pose.Alpha *= 0.75f + 0.25f * Wave(t)),
        new("ring", 1.5f, true, static (pose, t, _) => pose.Turn += 12 * MathF.Sin(t * MathF.PI * 10) * Math.Max(0, 1 - t * 2.5f)),
        new("tap", 0.9f, true, static (pose, t, unit) => pose.Move += new Vector2(-10, 10) * (MathF.Abs(Wave(t)) * unit)),

        // Creatures. They stand on the node's origin and look to the left.
        new("idle", 1.6f, true, static (pose, t, _) => Squash(pose, 0.03f * Wave(t))),
        new("walk", 0.5f, true, static (pose, t, unit) =>
        {
            // The absolute wave gives two hops a round, while the signed one below leans the body
            // one way on the first and the other way on the second.
            var hop = MathF.Abs(Wave(t));
            pose.Move.Y += 9 * hop * unit;
            pose.Turn += 5 * Wave(t);
            // Runs from -0.04 on the ground, a little flat, to 0.02 at the top of the hop, a
            // little stretched.
            Squash(pose, 0.06f * hop - 0.04f);
        }),
        new("attack", 0.45f, false, static (pose, t, unit) => Lunge(pose, t, unit, 22, 10)),
        new("cast", 0.6f, false, static (pose, t, unit) =>
        {
            Lunge(pose, t, unit, 10, 6);
            pose.Scale *= 1 + 0.18f * MathF.Sin(t * MathF.PI);
        }),
        new("hurt", 0.25f, false, static (pose, t, unit) =>
        {
            // Three swings that die down to nothing, so the creature ends where it stood.
            pose.Move.X += MathF.Sin(t * MathF.PI * 6) * (1 - t) * 6 * unit;
            if (t < 0.15f) pose.White = 1;
        }),
        new("spawn", 0.55f, false, static (pose, t, unit) =>
        {
            pose.Move.Y += 140 * (1 - Ease.OutBounce.At(t)) * unit;
            pose.Alpha *= Math.Min(1, t * 5);
            // The bounce first touches the ground at about 0.36, so the body flattens from there
            // on and then wobbles; the last factor brings it back to its shape at the end.
            if (t > 0.36f) Squash(pose, -0.2f * MathF.Sin((t - 0.36f) * 3 * MathF.PI) * (1 - t));
        }),
        new("dead", 0.6f, false, static (pose, t, unit) =>
        {
            pose.Move.Y += 50 * Ease.OutQuad.At(t) * unit;
            pose.Turn += 540 * t * t;
            pose.Scale *= 1 - t;
            // Squaring the share delays the fade: halfway through, 0.75 of the alpha is left. At
            // the end the node is hidden.
            Fade(pose, t * t);
        }),
    }.ToDictionary(static motion => motion.Name);

    public static IEnumerable<string> Names => ThemeExtensions.Complete(All).Keys;

    public static Motion? Find(string name) => ThemeExtensions.Find(All, name);

    /// <summary>For an <see cref="IThemeExtension"/>.</summary>
    public static void Add(Motion motion) => All.Add(motion.Name, motion);

    public static Motion Get(string name) => Find(name) ?? throw new KeyNotFoundException($"there is no motion '{name}'");

    /// <summary>
    /// One full sine per round, 0 at both ends, so loops built on it join without a jump.
    /// </summary>
    public static float Wave(float t) => MathF.Sin(t * MathF.PI * 2);

    private static void Fade(Pose pose, float t)
    {
        pose.Alpha *= 1 - t;
        // Only ever sets the flag, so it can't show again what another motion has hidden.
        pose.Hidden |= t >= 1;
    }

    private static void Slide(Pose pose, float t, Vector2 from)
    {
        pose.Move += from * (1 - Ease.OutQuad.At(t));
        pose.Alpha *= t;
    }

    /// <summary>Higher and as much narrower, or the other way round.</summary>
    private static void Squash(Pose pose, float by) => pose.Scale *= new Vector2(1 - by, 1 + by);

    // Back, forward with a flash, and home again.
    private static void Lunge(Pose pose, float t, float unit, float way, float degrees)
    {
        // Reach goes from 0 back to -0.4, shoots to 1 at half time and returns to 0. The pieces
        // meet at their borders; at t = 0.425 it is -0.4 + 1.4 * 0.5 = 0.3.
        var reach = t switch
        {
            < 0.35f => -0.4f * Ease.OutQuad.At(t / 0.35f),
            < 0.5f => -0.4f + 1.4f * (t - 0.35f) / 0.15f,
            _ => 1 - Ease.InOutQuad.At((t - 0.5f) * 2),
        };
        // Forward is to the left, hence the minus: with a way of 22, the attack draws back 8.8
        // units and then strikes 22 ahead.
        pose.Move.X -= way * reach * unit;
        pose.Turn += degrees * reach;
        // The larger value stays, so a stronger flash from another motion isn't dimmed.
        if (t is > 0.45f and < 0.6f) pose.White = Math.Max(pose.White, 0.25f);
    }
}
