using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>The strokes that all panels and buttons are made of. Boxes count down from the upper left corner.</summary>
internal sealed class Brush(SKCanvas canvas)
{
    private readonly SKPaint _paint = new() { IsAntialias = true };

    /// <summary>A soft shadow under a box, so far below it.</summary>
    public void Shadow(Box box, float radius, float drop, float blur = 6, float alpha = 0.35f)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        _paint.MaskFilter = filter;
        Fill(new Box(box.Min + new Vector2(0, drop), box.Size), radius, Color.Black with { A = alpha });
        _paint.MaskFilter = null;
    }

    public void Fill(Box box, float radius, Color color)
    {
        _paint.Color = ToSkia(color);
        canvas.DrawRoundRect(ToSkia(box), radius, radius, _paint);
    }

    /// <summary>Colours from top to bottom.</summary>
    public void Fill(Box box, float radius, Color top, Color bottom, params ReadOnlySpan<Color> further)
    {
        SKColor[] colors = [ToSkia(top), ToSkia(bottom), .. further.ToArray().Select(ToSkia)];
        using var shader = SKShader.CreateLinearGradient(new SKPoint(0, box.Min.Y), new SKPoint(0, box.Max.Y), colors, SKShaderTileMode.Clamp);
        _paint.Shader = shader;
        Fill(box, radius, Color.White);
        _paint.Shader = null;
    }

    /// <summary>A line just inside a box.</summary>
    public void Line(Box box, float radius, float width, Color color)
    {
        _paint.Style = SKPaintStyle.Stroke;
        _paint.StrokeWidth = width;
        Fill(Grow(box, -width / 2), Math.Max(0, radius - width / 2), color);
        _paint.Style = SKPaintStyle.Fill;
    }

    /// <summary>A light that fades from the middle to the edges.</summary>
    public void Glow(Box box, Color color)
    {
        var (centre, clear) = (new SKPoint(box.Centre.X, box.Centre.Y), color with { A = 0 });
        SKColor[] colors = [ToSkia(color), ToSkia(Color.Mix(color, clear, 0.45f)), ToSkia(clear)];
        using var shader = SKShader.CreateRadialGradient(centre, Math.Min(box.Width, box.Height) / 2, colors, [0.15f, 0.6f, 1], SKShaderTileMode.Clamp);
        _paint.Shader = shader;
        Fill(box, 0, Color.White);
        _paint.Shader = null;
    }

    public void Ellipse(Box box, Color color)
    {
        _paint.Color = ToSkia(color);
        canvas.DrawOval(ToSkia(box), _paint);
    }

    public void Ring(Box box, float width, Color color)
    {
        _paint.Style = SKPaintStyle.Stroke;
        _paint.StrokeWidth = width;
        Ellipse(Grow(box, -width / 2), color);
        _paint.Style = SKPaintStyle.Fill;
    }

    public static Box Grow(Box box, float by) => new(box.Min - new Vector2(by), Vector2.Max(Vector2.Zero, box.Size + new Vector2(by * 2)));

    private static SKColor ToSkia(Color color) =>
        new((byte)(color.R * 255 + 0.5f), (byte)(color.G * 255 + 0.5f), (byte)(color.B * 255 + 0.5f), (byte)(color.A * 255 + 0.5f));

    private static SKRect ToSkia(Box box) => new(box.Min.X, box.Min.Y, box.Max.X, box.Max.Y);
}
