/*
 * Registers by name the pictures, panels, motions and sprays that the battle's scene draws with.
 * Register runs one step for shapes, one for motions and two for sprays, and the results live in
 * Theme, Motions and Sprays, not here. The name is the link to the users: Effects.Quake asks
 * Motions for "fx.quake", so a renamed entry must be renamed there too. A motion is a function of
 * t, which goes from 0 to 1 over its seconds, and is mostly built from the easing helpers Out,
 * Spring, Ending, Late and Swell.
 */
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>The shapes, motions and sprays of the battle's scene. Most shapes are white, and are tinted where they are used.</summary>
public sealed class SceneTheme : IThemeExtension
{
    /// <summary>
    /// Unseen is white without alpha, so a fill between the two changes in alpha alone and does not
    /// darken on its way out.
    /// </summary>
    private static readonly Color White = Color.White, Unseen = Color.White.WithAlpha(0);

    public void Register()
    {
        AddShapes();
        AddMotions();
        AddBursts();
        AddStreams();
    }

    private static void AddShapes()
    {
        Theme.AddPicture("fx.disc", 128, 128, brush => brush.Ellipse(White));
        Theme.AddPicture("fx.ring", 128, 128, brush => brush.Ring(White, 7));
        Theme.AddPicture("fx.oval", 128, 56, brush => brush.Ellipse(White));
        Theme.AddPicture("fx.halo", 128, 56, brush => brush.Ring(White, 6));
        // Painted from back to front: a faint fill, a soft wide edge, and last the thin opaque
        // line, which would be dulled if it came earlier.
        Theme.AddPicture("fx.area", 128, 128, brush =>
        {
            brush.Ellipse(White.WithAlpha(0.2f));
            brush.Ring(White.WithAlpha(0.25f), 7);
            brush.Ring(White, 2);
        });
        Theme.AddPicture("fx.base", 128, 56, brush =>
        {
            brush.Ellipse(Grey(0.35f).WithAlpha(0.55f));
            brush.Ring(Grey(0.3f), 13);
            // Counted inward from the edge, 2.5 + 8 + 2.5 = 13, so the grey ring shows as an equal
            // rim on both sides of the white one.
            brush.Inside(2.5f, 2.5f, 2.5f, 2.5f).Ring(White, 8);
        });
        Theme.AddPanel("fx.bar", 999, Ink.OnNight, brush => brush.Fill(White, Grey(0.8f)));
        Theme.AddPanel("fx.beam", 0, Ink.OnNight, brush => brush.Fill(Unseen, White, Unseen));
        Theme.AddPanel("fx.fade", 0, Ink.OnNight, brush => brush.Fill(White, Unseen));
        Theme.AddPanel("map.road", 56, Ink.OnNight, brush =>
        {
            brush.Shadow(drop: 9);
            brush.Fill(Grey(0.36f), grow: 4);
            brush.Inside(4, 4, 4, 4).Fill(Grey(0.78f));
            brush.Inside(11, 8, 11, 14).Fill(White);
        });
        Theme.AddPanel("map.field", 26, Ink.OnNight, brush =>
        {
            brush.Shadow(drop: 8);
            brush.Fill(Grey(0.36f), grow: 4);
            brush.Fill(Grey(0.62f));
        });
        Theme.AddPanel("map.tile", 20, Ink.OnNight, brush =>
        {
            brush.Fill(Grey(0.76f));
            // The 7 left free at the bottom keep the darker grey in sight, as the tile's front
            // edge.
            brush.Inside(bottom: 7).Fill(White, Grey(0.93f));
        });
        Theme.AddPicture("map.stones", 100, 100, brush =>
        {
            // Each stone is given as left, top, width and height, but Inside takes margins in the
            // order left, bottom, right, top. The first stone (4, 12, 34, 20) becomes (4, 68, 62,
            // 12). The 100 in the sums is the picture's own size and must change with it.
            foreach (var (left, top, width, height) in new[] { (4, 12, 34, 20), (62, 6, 18, 12), (58, 66, 36, 22), (16, 76, 16, 11) })
                brush.Inside(left, 100 - top - height, 100 - left - width, top).Ellipse(White);
        });

        static Color Grey(float light) => new(light, light, light);
    }

    private static void AddMotions()
    {
        Once("fx.flash", 0.3f, static (pose, t, _) => Swell(pose, 0.5f + 0.6f * Out(t), t * t));
        Once("fx.wave", 0.55f, static (pose, t, _) => Swell(pose, 0.25f + 0.75f * Out(t), t * t));
        // Shrinks from 1 to 0.2 while it grows clearer. The formula would end at full strength, so
        // at t = 1 it is hidden instead of staying on screen.
        Once("fx.gather", 0.28f, static (pose, t, _) => Swell(pose, 1 - 0.8f * t * t, t >= 1 ? 1 : 0.6f * (1 - t)));

        // The second beat of an arrival, when the thrown ball has come down.
        Once("fx.late-flash", 0.55f, static (pose, t, _) => Late(pose, t, 0.33f));
        // Late keeps it hidden for the first 0.22 of 0.85 seconds, about 0.19 s. When a length
        // changes, the share must change too, or the beat moves.
        Once("fx.late-wave", 0.85f, static (pose, t, _) => Late(pose, t, 0.22f));
        Once("fx.last-wave", 1.3f, static (pose, t, _) => Late(pose, t, 0.4f));
        Once("fx.pillar", 0.9f, static (pose, t, _) =>
        {
            // Widens from 0.2 to 1 in the first quarter, then narrows to 0.175. Both branches give
            // 1 at t = 0.25, so the width does not jump.
            pose.Scale.X *= t < 0.25f ? 0.2f + 3.2f * t : 1 - (t - 0.25f) * 1.1f;
            Swell(pose, 1, t * t * t);
        });
        Once("fx.glory", 1.9f, static (pose, t, _) =>
        {
            pose.Turn -= 70 * t;
            // Full size is reached at a quarter of the time, and fading starts only at 0.7.
            Swell(pose, 0.4f + 0.6f * Out(Math.Min(1, t * 4)), Ending(t, 0.7f));
        });
        // The larger of two fades wins: the first falls from 1 to 0 by t = 0.125, the second rises
        // from t = 0.55. Between them it stands at full strength.
        Once("fx.dusk", 1.6f, static (pose, t, _) => Swell(pose, 1, Math.Max(1 - t * 8, Ending(t, 0.55f))));
        Once("fx.sign", 0.8f, static (pose, t, unit) =>
        {
            pose.Move.Y += 34 * Out(t) * unit;
            // The spring has settled by t = 0.5, so the sign rests at full size before it fades
            // from 0.7 on.
            Swell(pose, Spring(Math.Min(1, t * 2)), Ending(t, 0.7f));
        });
        Once("fx.land", 0.55f, static (pose, t, _) =>
        {
            // Two full swings that die away. Width and height go opposite ways: at t = 0.125 the
            // wobble is about 0.26, so x is multiplied by 0.74 and y by 1.26.
            var wobble = 0.3f * MathF.Sin(t * MathF.PI * 4) * (1 - t);
            pose.Scale *= new Vector2(1 - wobble, 1 + wobble) * Spring(t);
            pose.White = Math.Max(0, 1 - t * 2.5f);
        });

        // For the root of the scene, which counts in world units.
        Once("fx.quake", 0.45f, static (pose, t, _) => pose.Move += new Vector2(MathF.Sin(t * 47), MathF.Sin(t * 61)) * (0.1f * (1 - t)));

        // A looped shape must end as it began, or each round shows a jump. Here a whole sine turn
        // sees to that.
        Looped("fx.flicker", 0.14f, static (pose, t, _) => pose.Scale.Y *= 1 + 0.2f * MathF.Sin(t * MathF.Tau));
        // The size does jump back from 1 to 0.35, but by then it has faded out completely.
        Looped("fx.ripple", 0.9f, static (pose, t, _) => Swell(pose, 0.35f + 0.65f * t, t * t));
        Looped("fx.drift", 26, static (pose, t, unit) => pose.Move.X += 70 * MathF.Sin(t * MathF.Tau) * unit);
        Looped("fx.breeze", 3.4f, static (pose, t, _) => pose.Turn += 2.5f * MathF.Sin(t * MathF.Tau));
        Looped("fx.swirl", 3, static (pose, t, _) => pose.Turn += 360 * t);
        // Half a sine turn: up and down once, on the ground at both ends of the round.
        Looped("fx.hop", 0.6f, static (pose, t, unit) => pose.Move.Y += 12 * MathF.Sin(t * MathF.PI) * unit);

        static void Once(string name, float seconds, Action<Pose, float, float> shape) => Motions.Add(new(name, seconds, false, shape));
        static void Looped(string name, float seconds, Action<Pose, float, float> shape) => Motions.Add(new(name, seconds, true, shape));
    }

    /// <summary>
    /// Fast at first, slow at the end: Out(0.5) is already 0.875.
    /// </summary>
    private static float Out(float t) => 1 - (1 - t) * (1 - t) * (1 - t);
    /// <summary>
    /// Starts at 0.4, overshoots to about 1.22 at t = 0.4 and settles at exactly 1.
    /// </summary>
    private static float Spring(float t) => 1 - 0.6f * MathF.Cos(t * MathF.PI * 2.5f) * (1 - t) * (1 - t);
    /// <summary>
    /// The share of the closing stretch that has passed, 0 until it starts: Ending(0.85, 0.7) is
    /// 0.5. A start of 1 would divide by zero.
    /// </summary>
    private static float Ending(float t, float from) => Math.Max(0, (t - from) / (1 - from));

    /// <summary>
    /// Runs a wave in the time that is left after the start share. Before it the fade is 1, which
    /// hides the node; otherwise a small, opaque shape would wait on screen.
    /// </summary>
    private static void Late(Pose pose, float t, float from)
    {
        var share = Ending(t, from);
        Swell(pose, 0.25f + 0.75f * Out(share), t < from ? 1 : share * share);
    }

    /// <summary>
    /// Here faded is 0 for opaque and 1 for gone. Scale and alpha are multiplied, so a motion may
    /// stretch the pose itself beforehand, as "fx.pillar" does. Hidden is only ever set here, not
    /// cleared.
    /// </summary>
    private static void Swell(Pose pose, float scale, float faded)
    {
        pose.Scale *= scale;
        pose.Alpha *= 1 - faded;
        pose.Hidden |= faded >= 0.999f;
    }

    private static void AddBursts()
    {
        // The base of all the bursts. A copy keeps what it does not name, so a new Life here also
        // changes "fx.splash", but not "fx.embers". Each copy needs its own Name, or it would be
        // added as "fx.sparks" again.
        var hit = new Spray("fx.sparks") { Picture = "glint", Size = 40, Count = 6, Life = 0.35f, Speed = 300, Spin = 200 };
        Sprays.Add(hit);
        Sprays.Add(hit with { Name = "fx.embers", Picture = "fire", Size = 34, Life = 0.45f, Speed = 170, Fan = 150, Spin = 0 });
        Sprays.Add(hit with { Name = "fx.splash", Picture = "droplet", Size = 26, Fan = 160, Spin = 0, Pull = new Vector2(0, -1100) });
        Sprays.Add(hit with { Name = "fx.flakes", Picture = "snowflake", Size = 32, Count = 5, Life = 0.5f, Speed = 150 });
        Sprays.Add(hit with { Name = "fx.leaves", Picture = "herb", Size = 30, Count = 4, Life = 0.5f, Speed = 170 });
        Sprays.Add(hit with { Name = "fx.zaps", Picture = "high-voltage", Size = 36, Count = 4, Life = 0.25f, Speed = 260 });
        Sprays.Add(hit with { Name = "fx.notes", Picture = "musical-note", Size = 34, Count = 5, Life = 0.6f, Speed = 170, Spin = 0 });
        Sprays.Add(hit with
        {
            Name = "fx.puff",
            Picture = "fx.disc",
            Size = 44,
            Count = 7,
            Life = 0.45f,
            Speed = 150,
            Spin = 0,
            Area = new Vector2(12),
        });
        Sprays.Add(hit with { Name = "fx.shower", Size = 56, Count = 18, Life = 0.8f, Births = 0.25f, Speed = 330 });
        Sprays.Add(hit with
        {
            Name = "fx.fountain",
            Picture = "star",
            Size = 48,
            Count = 26,
            Life = 1.2f,
            Births = 0.55f,
            Speed = 620,
            Fan = 110,
            Pull = new Vector2(0, -900),
        });
        Sprays.Add(hit with
        {
            Name = "fx.rise",
            Size = 42,
            Count = 9,
            Life = 0.6f,
            Births = 0.3f,
            Speed = 190,
            Fan = 8,
            Area = new Vector2(42, 10),
        });
    }

    private static void AddStreams()
    {
        // The base of the streams. Loops and Growth are set only here and pass to every copy,
        // which is what keeps them running where the bursts end.
        var stream = new Spray("fx.glitter")
        {
            Picture = "glint", Size = 22, Count = 6, Life = 0.8f, Loops = true, Area = new Vector2(34, 22), Speed = 50, Fan = 30,
            Growth = new Curve((0, 0.3f), (0.3f, 1), (1, 0.4f)),
        };
        // A template only. It still bears the name "fx.glitter" and so is not added itself; its
        // three copies are.
        var falling = stream with { Size = 14, Count = 10, Area = new Vector2(36, 28), Direction = -100, Fan = 10 };
        Sprays.Add(stream);
        Sprays.Add(stream with { Name = "fx.blaze", Picture = "fire", Size = 24 });
        Sprays.Add(stream with { Name = "fx.foam", Picture = "bubbles", Speed = 30 });
        Sprays.Add(stream with { Name = "fx.song", Picture = "musical-note", Size = 16, Speed = 30 });
        Sprays.Add(stream with { Name = "fx.storm", Picture = "high-voltage", Count = 4, Life = 0.3f, Speed = 0, Area = new Vector2(38) });
        Sprays.Add(falling with { Name = "fx.snow", Picture = "snowflake", Spin = 90 });
        Sprays.Add(falling with { Name = "fx.rain", Picture = "droplet", Size = 10, Life = 0.4f, Speed = 90 });
        Sprays.Add(falling with { Name = "fx.fall", Picture = "herb", Count = 6, Spin = 160 });

        // Over a whole landscape.
        var air = stream with { Name = "map.motes", Size = 30, Count = 16, Life = 4, Area = new Vector2(520, 220), Speed = 14, Fan = 360 };
        // Unlike the falling template this one is added too, and lends its wide area and long life
        // to the two below.
        Sprays.Add(air);
        Sprays.Add(air with { Name = "map.rising", Picture = "fx.disc", Size = 14, Speed = 46, Fan = 30 });
        Sprays.Add(air with { Name = "map.falling", Size = 34, Count = 9, Speed = 50, Direction = -130, Fan = 30, Spin = 60 });
    }
}
