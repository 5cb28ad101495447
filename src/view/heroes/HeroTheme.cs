using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>The backdrops of skins, and the flash of a hero that has grown.</summary>
public sealed class HeroTheme : IThemeExtension
{
    public void Register()
    {
        foreach (var (quality, color) in Palette.Qualities)
            Theme.AddPanel($"stage.{quality}", 26, Ink.OnNight, brush =>
            {
                var dark = Palette.Colors["halo"];
                brush.Shadow(drop: 7);
                brush.Fill(Color.Mix(color, dark, 0.6f), grow: 4);
                brush.Fill(Color.Mix(color, dark, 0.7f), color);
                brush.Inside(3, 3, 3, 3).Line(Color.White.WithAlpha(0.3f), 3);
            });

        // On a cell's picture, coloured figures clog within a dark edge.
        Theme.AddText("cost", new TextStyle(Font.Heavy, 24, Palette.Colors["halo"]) { Halo = Color.White });

        Motions.Add(new Motion("flare", 0.7f, false, static (pose, t, _) =>
        {
            pose.Scale *= 0.4f + t;
            pose.Alpha *= 1 - t * t;
        }));
    }
}
