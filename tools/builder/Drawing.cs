using SkiaSharp;
using Svg.Skia;
using Zanpari.Content;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.Builder;

/// <summary>A drawing as SVG, and its place in the picture that it is a part of.</summary>
public readonly record struct Layer(string Svg, SKMatrix Place)
{
    public Layer(string svg) : this(svg, SKMatrix.Identity) { }

    public bool IsOutlined => Svg.Contains(Outline.Mark);
}

/// <summary>Makes drawings of recorded paint steps, which the client reads a hundred times faster than SVG.</summary>
public static class Drawing
{
    /// <param name="layers">What it is made of, from the back to the front.</param>
    public static byte[] Record(IReadOnlyList<Layer> layers)
    {
        var drawings = layers.Select(layer => (Drawing: Read(layer.Svg), Layer: layer)).ToList();
        using var picture = Outline.Compose(drawings);
        using var data = picture.Serialize();
        foreach (var (drawing, _) in drawings) drawing.Dispose();
        return data.ToArray();
    }

    private static SKSvg Read(string svg)
    {
        var drawing = new SKSvg();
        return drawing.FromSvg(svg) != null ? drawing : throw new BuildError($"this drawing is damaged: {svg[..Math.Min(svg.Length, 80)]}");
    }

    /// <summary>The characters of the battle's floating numbers, each where its table says.</summary>
    public static byte[] RecordNumbers(string fontFile)
    {
        using var typeface = SKTypeface.FromFile(fontFile);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new SKRect(0, 0, HudNumbers.Width, HudNumbers.Height));
        foreach (var kind in Enum.GetValues<HudNumberType>())
        {
            var style = Theme.Text($"number.{kind}".ToLowerInvariant());
            using var font = new SKFont(typeface, style.Size) { Hinting = SKFontHinting.None };
            using var face = new SKPaint { IsAntialias = true, Color = ToSkia(style.Color) };
            using var edge = new SKPaint { IsAntialias = true, Color = ToSkia(style.Halo!.Value), StrokeJoin = SKStrokeJoin.Round };
            edge.Style = SKPaintStyle.StrokeAndFill;
            edge.StrokeWidth = style.HaloWidth(style.Size) * 2;
            foreach (var character in HudNumbers.Characters)
            {
                var letter = character.ToString();
                var place = HudNumbers.Place(kind, character);
                var left = place.x + (place.width - font.MeasureText(letter)) / 2;
                using var sharp = font.GetTextPath(letter, new SKPoint(left, place.y + place.height / 2 + style.Size * 0.36f));
                using var path = Rounding.Round(sharp, style.Size);
                canvas.DrawPath(path, edge);
                canvas.DrawPath(path, face);
            }
        }
        using var picture = recorder.EndRecording();
        using var data = picture.Serialize();
        return data.ToArray();
    }

    private static SKColor ToSkia(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));
}
