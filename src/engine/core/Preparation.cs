using System.Xml.Linq;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>
/// Does once, on another thread while the window opens, what every first page would have to wait for: reads the list of assets, opens
/// the fonts, and lets the runtime compile how texts, drawings and UI files are read.
/// </summary>
public static class Preparation
{
    private const string Letters = "字A1";

    public static void Run()
    {
        _ = Assets.Manifest;
        AssetTypes.Settings(typeof(Shader), "{}"u8.ToArray());
        XDocument.Parse("<Column><Text/></Column>");
        _ = ElementKind.Find("Column");
        foreach (var name in new[] { "body", "headline" })
        {
            var style = Theme.Text(name);
            TextLayout.Get(new TextLayout.Key(Letters, true, style.Font, style.Size, style.LineHeight, style.HaloWidth(style.Size), 100, null));
        }
        using var surface = SKSurface.Create(new SKImageInfo(64, 64, SKColorType.Rgba8888, SKAlphaType.Premul));
        var brush = new Brush(surface.Canvas, new Box(4, 4, 56, 56), 10);
        brush.Shadow(drop: 4);
        brush.Fill(Color.White, Color.Black).Gloss();
    }
}
