/*
 * Draws shapes in layers on a Skia canvas, each call over what is there already. Panels, lines and
 * gradients go through the plain Fill, where Grown and Round turn the box and radius into a
 * rounded rectangle; ovals, stars and beams draw by themselves. One paint carries its state from
 * call to call, so a method that sets a shader, mask filter or stroke style puts it back before it
 * returns. Inside yields a brush with its own paint on the same canvas.
 */
using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>The strokes that all panels and buttons are made of, on one box with round corners. Boxes count down from the top.</summary>
public sealed class Brush(SKCanvas canvas, Box box, float radius)
{
    private readonly SKPaint _paint = new() { IsAntialias = true };

    public SKCanvas Canvas { get; } = canvas;
    public Box Box { get; } = box;
    public float Radius { get; set; } = radius;

    /// <summary>The same for a smaller box in this one, whose corners run along.</summary>
    public Brush Inside(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        var smaller = Box.Between(Box.Min + new Vector2(left, top), Box.Max - new Vector2(right, bottom));
        // The left inset alone shrinks the radius: 12 with a left of 4 gives 8. It stops at 0,
        // which Round takes as square corners.
        return new Brush(Canvas, smaller, Math.Max(0, Radius - left));
    }

    /// <summary>A soft shadow, so far below.</summary>
    public void Shadow(float drop, float blur = 6)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        _paint.MaskFilter = filter;
        _paint.Color = ToSkia(Color.Black.WithAlpha(0.35f));
        var round = Round(2);
        Canvas.DrawRoundRect(new SKRect(Box.Min.X - 2, Box.Min.Y + drop, Box.Max.X + 2, Box.Max.Y + drop), round, round, _paint);
        // Left in place, the filter would blur the later strokes too.
        _paint.MaskFilter = null;
    }

    /// <summary>
    /// A positive grow widens the box on all four sides, a negative one shrinks it. Returns the
    /// same brush, so that calls can be chained.
    /// </summary>
    public Brush Fill(Color color, float grow = 0)
    {
        _paint.Color = ToSkia(color);
        Canvas.DrawRoundRect(Grown(grow), Round(grow), Round(grow), _paint);
        return this;
    }

    /// <summary>Colours from top to bottom.</summary>
    public Brush Fill(params ReadOnlySpan<Color> colors)
    {
        var stops = new SKColor[colors.Length];
        for (var i = 0; i < stops.Length; i++) stops[i] = ToSkia(colors[i]);
        var (top, bottom) = (new SKPoint(0, Box.Min.Y), new SKPoint(0, Box.Max.Y));
        // Without positions the stops spread evenly: three colours stand at the top, the middle
        // and the bottom.
        using var shader = SKShader.CreateLinearGradient(top, bottom, stops, SKShaderTileMode.Clamp);
        _paint.Shader = shader;
        // A single colour binds to the overload above, not to this one, so it doesn't call itself.
        // The shader gives the colours, and opaque white leaves their alpha as it is.
        Fill(Color.White);
        _paint.Shader = null;
        return this;
    }

    /// <summary>Light falls on the upper third.</summary>
    public void Gloss()
    {
        // A box 100 high gets its gloss from 4 to 40 below the top.
        var gloss = Box.Between(Box.Min + new Vector2(8, 4), new Vector2(Box.Max.X - 8, Box.Min.Y + Box.Height * 0.4f));
        new Brush(Canvas, gloss, Math.Max(0, Radius - 8)).Fill(Color.White.WithAlpha(0.38f), Color.White.WithAlpha(0.28f));
    }

    /// <summary>A line along the edge, inside of it.</summary>
    public void Line(Color color, float width, float grow = 0)
    {
        _paint.Style = SKPaintStyle.Stroke;
        _paint.StrokeWidth = width;
        // Skia centres a stroke on its path, so half the width is taken off: a line of 4 runs 2
        // inside the edge and covers 0 to 4.
        Fill(color, grow - width / 2);
        _paint.Style = SKPaintStyle.Fill;
    }

    /// <summary>A light that fades from the middle to the edges.</summary>
    public void Glow(Color color)
    {
        // The shorter side sets the radius: in a box of 200 by 80 the light is gone 40 from the
        // middle, and clamping keeps the rest clear.
        using var shader = SKShader.CreateRadialGradient(new SKPoint(Box.Centre.X, Box.Centre.Y), Math.Min(Box.Width, Box.Height) / 2,
            [ToSkia(color), ToSkia(color.WithAlpha(color.A * 0.55f)), ToSkia(color.WithAlpha(0))], [0.2f, 0.55f, 1],
            SKShaderTileMode.Clamp);
        _paint.Shader = shader;
        Fill(Color.White);
        _paint.Shader = null;
    }

    public void Ellipse(Color color)
    {
        _paint.Color = ToSkia(color);
        Canvas.DrawOval(Grown(0), _paint);
    }

    public void Ring(Color color, float width)
    {
        _paint.Style = SKPaintStyle.Stroke;
        _paint.StrokeWidth = width;
        _paint.Color = ToSkia(color);
        Canvas.DrawOval(Grown(-width / 2), _paint);
        _paint.Style = SKPaintStyle.Fill;
    }

    /// <summary>Rises from the lower edge up to a top so far below the upper one.</summary>
    public void Hill(float middle, float top, float reach, Color color)
    {
        _paint.Color = ToSkia(color);
        Canvas.Save();
        // Cuts off what the oval has outside the box; Restore then frees the canvas for later
        // strokes.
        Canvas.ClipRect(Grown(0));
        Canvas.DrawOval(new SKRect(middle - reach, top, middle + reach, Box.Height * 2 - top), _paint);
        Canvas.Restore();
    }

    /// <summary>A star of four thin points.</summary>
    public void Glint(Color color)
    {
        var x = Box.Centre.X;
        var y = Box.Centre.Y;
        var reach = Box.Width / 2;
        // The curves bend towards points this close to the middle, which makes the tips thin. With
        // a width of 100 the tips reach 50, and the control points lie 6 across and 6 down.
        var waist = Box.Width * 0.06f;
        using var points = new SKPathBuilder();
        points.MoveTo(x, y - reach);
        points.QuadTo(x + waist, y - waist, x + reach, y);
        points.QuadTo(x + waist, y + waist, x, y + reach);
        points.QuadTo(x - waist, y + waist, x - reach, y);
        points.QuadTo(x - waist, y - waist, x, y - reach);
        using var path = points.Detach();
        _paint.Color = ToSkia(color);
        Canvas.DrawPath(path, _paint);
    }

    /// <summary>Beams from the middle that fade outwards.</summary>
    public void Rays(int count, Color color)
    {
        var centre = Box.Centre;
        var reach = Box.Width / 2;
        using var shader = SKShader.CreateRadialGradient(new SKPoint(centre.X, centre.Y), reach,
            [ToSkia(color.WithAlpha(0.25f)), ToSkia(color.WithAlpha(0))], SKShaderTileMode.Clamp);
        using var beams = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            // Each beam takes half of its share of the circle: 12 beams are 15 degrees wide with
            // gaps of 15.
            var (from, to) = (MathF.Tau * i / count, MathF.Tau * (i + 0.5f) / count);
            beams.MoveTo(centre.X, centre.Y);
            // Corners at 1.5 times the reach keep a beam's straight outer end beyond the point
            // where its colour has faded.
            beams.LineTo(centre.X + MathF.Cos(from) * reach * 1.5f, centre.Y + MathF.Sin(from) * reach * 1.5f);
            beams.LineTo(centre.X + MathF.Cos(to) * reach * 1.5f, centre.Y + MathF.Sin(to) * reach * 1.5f);
            beams.Close();
        }
        using var path = beams.Detach();
        _paint.Shader = shader;
        Canvas.DrawPath(path, _paint);
        _paint.Shader = null;
    }

    private SKRect Grown(float by) => new(Box.Min.X - by, Box.Min.Y - by, Box.Max.X + by, Box.Max.Y + by);

    /// <summary>
    /// Caps the radius at half the shorter side: 50 on a box of 100 by 40 becomes 20, and 22 when
    /// grown by 2.
    /// </summary>
    private float Round(float grow) => Radius <= 0 ? 0 : Math.Min(Radius + grow, Math.Min(Box.Width, Box.Height) / 2 + grow);

    /// <summary>
    /// Expects shares from 0 to 1. Adding a half rounds to the nearest step, as the cast only cuts
    /// off: 0.5 becomes 128.
    /// </summary>
    private static SKColor ToSkia(Color color) =>
        new((byte)(color.R * 255 + 0.5f), (byte)(color.G * 255 + 0.5f), (byte)(color.B * 255 + 0.5f), (byte)(color.A * 255 + 0.5f));
}
