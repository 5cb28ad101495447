using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The coloured grounds of shelves and offers, and the figures of prices.</summary>
public sealed class ShopTheme : IThemeExtension
{
    public void Register()
    {
        Banner("sky", "#173e8a", "#8fd0ff", "#4a8ff5");
        Banner("sunny", "#8a4b00", "#ffd970", "#ff9d3c");
        Banner("violet", "#3a1a86", "#c9a0ff", "#7d4be6");
        Banner("berry", "#7d1230", "#ffa9b8", "#f05a82");
        Banner("mint", "#12594a", "#9cebc0", "#33b592");
        Banner("sand", "#5a3a1a", "#f6d9a0", "#c98d4e");
        Theme.AddText("price", new TextStyle(Font.Heavy, 28, Color.White) { Halo = Palette.Tones["green"].Outline });
        // Red figures are lost on a green button without a light edge.
        Theme.AddText("price.lacking", new TextStyle(Font.Heavy, 28, Color.White) { Halo = Color.White });
        // The flask is shaken harder and harder, and swells before it gives up what it has found.
        Motions.Add(new Motion("rummage", 1.1f, false, static (pose, t, _) =>
        {
            pose.Turn += 22 * t * MathF.Sin(t * MathF.PI * 14);
            pose.Scale *= 1 + 0.5f * t * t;
        }));
    }

    private static void Banner(string name, string outline, string top, string bottom) =>
        Theme.AddPanel($"banner.{name}", 26, Ink.OnWhite, brush =>
        {
            brush.Shadow(drop: 7);
            brush.Fill(Color.Parse(outline), grow: 4);
            brush.Fill(Color.Parse(top), Color.Parse(bottom));
            brush.Inside(3, 3, 3, 3).Line(Color.White.WithAlpha(0.4f), 3);
        });
}
