/*
 * Registers looks under string names: a tag panel for each palette quality, three particle sprays
 * and one motion. Register only describes them, so a changed name has to change wherever it is
 * asked for.
 */
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>The tags, particles and motions of cells and rewards.</summary>
public sealed class WidgetTheme : IThemeExtension
{
    public void Register()
    {
        foreach (var (quality, color) in Palette.Qualities)
            Theme.AddPanel($"tag.{quality}", 999, Ink.OnNight, brush =>
            {
                // The wider fill comes first, so the second covers its middle and leaves a rim of
                // 3.
                brush.Fill(Color.Mix(color, Palette.Colors["halo"], 0.6f), grow: 3);
                brush.Fill(Color.Mix(color, Color.White, 0.3f), color);
            });

        // Growth begins and ends at 0, so a glint neither pops up nor vanishes at full size while
        // the spray loops.
        Sprays.Add(new Spray("glitter")
        {
            Picture = "glint", Size = 26, Count = 6, Life = 1.3f, Loops = true, Area = new Vector2(46), Speed = 4,
            Growth = new Curve((0, 0), (0.5f, 1), (1, 0)), Colors = Sprays.Fade("#fff3b0", "#ffc83d"),
        });
        // A coin starts at 0.4 of its size, peaks at 1.1 after a fifth of its life and ends at
        // 0.7.
        Sprays.Add(new Spray("gain")
        {
            Picture = "coin", Size = 58, Count = 12, Life = 0.72f, Births = 0.26f, Area = new Vector2(50, 20), Speed = 420,
            Growth = new Curve((0, 0.4f), (0.2f, 1.1f), (1, 0.7f)), Colors = new ColorRamp((0, Color.White)),
        });
        Sprays.Add(new Spray("fanfare")
        {
            Picture = "star", Size = 44, Count = 22, Life = 1.1f, Births = 0.15f, Area = new Vector2(120, 10), Speed = 520, Fan = 200,
            Pull = new Vector2(0, -700), Spin = 260,
        });

        // A counter's icon swallows the items that reach it one after the other.
        Motions.Add(new Motion("gulp", 0.36f, false, static (pose, t, _) => pose.Scale *= 1 + 0.3f * MathF.Abs(Motions.Wave(t * 1.5f))));
    }
}
