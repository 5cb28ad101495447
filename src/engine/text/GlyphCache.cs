using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>A letter's white picture in the atlas, and how many pixels right and down from the letter's place it is.</summary>
internal readonly record struct GlyphPatch(Patch Patch, Vector2 Offset);

/// <summary>Paints letters and their halos into the atlas, each once.</summary>
internal static class GlyphCache
{
    private static readonly Dictionary<(SKTypeface, ushort, float Size, float Growth), GlyphPatch> Patches = [];
    private static readonly SKPaint Face = new() { Color = SKColors.White, IsAntialias = true };
    private static readonly SKPaint Edge = new()
    {
        Color = SKColors.White, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round,
    };

    private static int _age;

    /// <param name="size">In pixels.</param>
    /// <param name="growth">How much wider than the letter to each side, in pixels: that makes halos.</param>
    public static GlyphPatch Get(SKTypeface typeface, ushort glyph, float size, float growth)
    {
        if (_age != Atlas.Age)
        {
            Patches.Clear();
            _age = Atlas.Age;
        }
        var key = (typeface, glyph, size, growth);
        if (!Patches.TryGetValue(key, out var patch)) Patches[key] = patch = Paint(typeface, glyph, size, growth);
        return patch;
    }

    private static GlyphPatch Paint(SKTypeface typeface, ushort glyph, float size, float growth)
    {
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None };
        using var path = font.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty) return default;
        var bounds = path.TightBounds;
        bounds.Inflate(growth, growth);
        var (left, top) = (MathF.Floor(bounds.Left), MathF.Floor(bounds.Top));
        var (width, height) = ((int)(MathF.Ceiling(bounds.Right) - left), (int)(MathF.Ceiling(bounds.Bottom) - top));
        var patch = Atlas.Paint(width, height, canvas =>
        {
            canvas.Translate(-left, -top);
            Edge.StrokeWidth = growth * 2;
            canvas.DrawPath(path, growth > 0 ? Edge : Face);
        });
        return new GlyphPatch(patch, new Vector2(left, top));
    }
}
