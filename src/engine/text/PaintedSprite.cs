using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>How a painted picture follows the size at which it is seen.</summary>
internal enum Growth
{
    /// <summary>As a whole, in its own shape.</summary>
    Scaled,

    /// <summary>Corners keep their shape and the middle is stretched.</summary>
    Sliced,

    /// <summary>Painted anew for each size: for what no stretching can do, on controls of few sizes.</summary>
    Whole,
}

/// <summary>A picture that is painted when it is first seen, as large as it is seen.</summary>
internal sealed class PaintedSprite(string name, Growth growth, Vector2 size, Action<Brush> paint) : Sprite(name, null!, default, size)
{
    /// <summary>Heights up to this one, in pixels, are painted exactly; higher panels share paintings and stretch the rest.</summary>
    private const int Exact = 256;

    /// <summary>In canvas units. A picture that is seen larger is scenery, and is stretched.</summary>
    private const float Widest = 1024;

    private readonly Dictionary<(int, int), Sprite> _paintings = [];
    private (int, int) _lastSize;
    private Sprite? _last;
    private int _age;

    /// <summary>Of the corners; more than half the height makes round ends.</summary>
    public float Radius { get; init; }

    /// <summary>A light has no edge that stretching would blur, so one painting in its own size serves all sizes.</summary>
    public bool IsSoft { get; init; }

    public override bool IsBackground => growth != Growth.Scaled;

    public override Texture Texture => For(Size, Atlas.Scale).Texture;
    public override Box Pixels => For(Size, Atlas.Scale).Pixels;

    public override Color? ColorAt(Vector2 size, Vector2 point)
    {
        using var pixel = new SKBitmap(1, 1);
        using var canvas = new SKCanvas(pixel);
        canvas.Clear();
        canvas.Translate(-point.X, -point.Y);
        if (growth == Growth.Scaled) canvas.Scale(size.X / Size.X, size.Y / Size.Y);
        paint(new Brush(canvas, new Box(Vector2.Zero, growth == Growth.Scaled ? Size : size), Radius));
        var color = pixel.GetPixel(0, 0);
        return new Color(color.Red / 255f, color.Green / 255f, color.Blue / 255f, color.Alpha / 255f);
    }

    internal override Sprite For(Vector2 size, float scale)
    {
        if (_age != Atlas.Age)
        {
            _paintings.Clear();
            _last = null;
            _age = Atlas.Age;
        }
        var wanted = growth switch
        {
            Growth.Scaled => ScaledSize(IsSoft ? Size * Atlas.Scale : size * scale),
            Growth.Sliced => SlicedSize(size),
            _ => ((int)MathF.Round(size.X * Atlas.Scale), (int)MathF.Round(size.Y * Atlas.Scale)),
        };
        if (_last != null && wanted == _lastSize) return _last;
        if (!_paintings.TryGetValue(wanted, out _last)) _paintings[wanted] = _last = Paint(wanted);
        _lastSize = wanted;
        return _last;
    }

    // In steps of a quarter, so that a growing picture is painted a few times, not in every frame.
    private (int, int) ScaledSize(Vector2 pixels)
    {
        var share = Math.Max(0.05f, Math.Max(pixels.X / Size.X, pixels.Y / Size.Y) / Atlas.Scale);
        var step = MathF.Pow(1.25f, MathF.Ceiling(MathF.Log(share, 1.25f) - 0.01f)) * Atlas.Scale;
        step = Math.Min(step, Math.Min(Atlas.Largest, Widest * Atlas.Scale) / Math.Max(Size.X, Size.Y));
        return ((int)MathF.Ceiling(Size.X * step), (int)MathF.Ceiling(Size.Y * step));
    }

    // As narrow as the corners allow, but as high as it is seen, so that its colours run from edge to edge.
    private (int, int) SlicedSize(Vector2 size)
    {
        var height = Math.Max(1, (int)MathF.Round(size.Y * Atlas.Scale));
        if (height > Exact) height = Math.Min(height / 32 * 32, Atlas.Largest);
        return ((int)MathF.Ceiling((Overhang.X + Overhang.Z + Corner(height) * 2) * Atlas.Scale) + 2, height);
    }

    // At least one pixel, or what lies beside it in the atlas would be stretched along.
    private float Corner(int height) => Math.Max(1, Math.Min(Radius, (height / Atlas.Scale - Overhang.Y - Overhang.W) / 2));

    private Sprite Paint((int Width, int Height) pixels)
    {
        var scale = growth == Growth.Scaled ? pixels.Width / Size.X : Atlas.Scale;
        var whole = new Vector2(pixels.Width, pixels.Height) / scale;
        var borders = growth == Growth.Sliced ? Overhang + new Vector4(Corner(pixels.Height)) : Vector4.Zero;
        if (pixels.Height <= Exact) borders.Y = borders.W = 0;
        (Color, Color)? middle = null;
        var patch = Atlas.Paint(pixels.Width, pixels.Height, canvas =>
        {
            canvas.Scale(scale);
            canvas.Translate(Overhang.X, Overhang.W);
            paint(new Brush(canvas, new Box(Vector2.Zero, whole - new Vector2(Overhang.X + Overhang.Z, Overhang.Y + Overhang.W)), Radius));
            if (growth == Growth.Sliced && pixels.Height > Exact) middle = EvenRun(canvas, borders * scale, pixels);
        });
        return new Sprite(Name, patch.Texture, patch.Pixels, whole)
        {
            Borders = borders, Overhang = Overhang, Pivot = Pivot, Middle = middle,
        };
    }

    /// <summary>The colours at both ends of what was painted inside the borders, if all between is a blend of the two.</summary>
    private static (Color Top, Color Bottom)? EvenRun(SKCanvas canvas, Vector4 borders, (int Width, int Height) pixels)
    {
        const float Unnoticed = 2.5f / 255;
        var (left, right) = ((int)MathF.Ceiling(borders.X), (int)(pixels.Width - borders.Z));
        var (first, last) = ((int)MathF.Ceiling(borders.W), (int)(pixels.Height - borders.Y) - 1);
        if (last <= first) return null;

        using var painting = canvas.Surface!.PeekPixels();
        var (top, bottom) = (At(left, first), At(left, last));
        for (var y = first; y <= last; y++)
        {
            var blend = Vector4.Lerp(Premultiplied(top), Premultiplied(bottom), (float)(y - first) / (last - first));
            for (var x = left; x < right; x++)
                if (Vector4.Distance(Premultiplied(At(x, y)), blend) > Unnoticed) return null;
        }
        return (top, bottom);

        // The atlas leaves a clear pixel around each painting.
        Color At(int x, int y)
        {
            var color = painting.GetPixelColor(x + 1, y + 1);
            return new Color(color.Red / 255f, color.Green / 255f, color.Blue / 255f, color.Alpha / 255f);
        }

        static Vector4 Premultiplied(Color color) => new Vector4(color.R, color.G, color.B, 1) * color.A;
    }
}
