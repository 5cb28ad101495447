using SkiaSharp;
using Svg.Skia;

namespace Zanpari.Builder;

/// <summary>Turns an SVG drawing into recorded paint steps, which the client reads a hundred times faster.</summary>
public static class Drawing
{
    public static byte[] Record(string svg)
    {
        using var drawing = new SKSvg();
        using var picture = drawing.FromSvg(svg) ?? throw new BuildError($"this drawing is damaged: {svg[..Math.Min(svg.Length, 80)]}");
        using var data = picture.Serialize();
        return data.ToArray();
    }
}
