using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>
/// A picture that is painted when it is first seen, as large as it is seen. Its paint action gets a canvas in canvas units
/// from the control's upper left corner, and the control's size.
/// </summary>
internal sealed class PaintedSprite(string name, Vector2 size, Action<SKCanvas, Vector2> paint) : Sprite(name, null!, default, size)
{
    /// <summary>Heights up to this one, in pixels, are painted exactly; higher panels share paintings and stretch the rest.</summary>
    private const int Exact = 256;

    private readonly Dictionary<(int, int), Sprite> _paintings = [];
    private (int, int) _lastSize;
    private Sprite? _last;
    private int _age;

    /// <summary>Of a panel, whose corners keep their shape at every size; more than half the height makes round ends.</summary>
    public float? Radius { get; init; }

    public override Texture Texture => For(Size, Atlas.Scale).Texture;
    public override Box Pixels => For(Size, Atlas.Scale).Pixels;

    internal override Sprite For(Vector2 size, float scale)
    {
        if (_age != Atlas.Age)
        {
            _paintings.Clear();
            _last = null;
            _age = Atlas.Age;
        }
        var wanted = Radius == null ? PictureSize(size * scale) : PanelSize(size);
        if (_last != null && wanted == _lastSize) return _last;
        if (!_paintings.TryGetValue(wanted, out _last)) _paintings[wanted] = _last = Radius == null ? PaintPicture(wanted) : PaintPanel(wanted);
        _lastSize = wanted;
        return _last;
    }

    // In steps of a quarter, so that a growing picture is painted a few times, not in every frame.
    private (int, int) PictureSize(Vector2 pixels)
    {
        var share = Math.Max(0.05f, Math.Max(pixels.X / Size.X, pixels.Y / Size.Y) / Atlas.Scale);
        var step = MathF.Pow(1.25f, MathF.Ceiling(MathF.Log(share, 1.25f) - 0.01f)) * Atlas.Scale;
        return ((int)MathF.Ceiling(Size.X * step), (int)MathF.Ceiling(Size.Y * step));
    }

    // Narrow, for the middle is stretched, but as high as it is seen, so that its colours run from edge to edge.
    private (int, int) PanelSize(Vector2 size)
    {
        var height = Math.Max(1, (int)MathF.Round(size.Y * Atlas.Scale));
        if (height > Exact) height = height / 32 * 32;
        var corner = Corner(height / Atlas.Scale);
        return ((int)MathF.Ceiling((Overhang.X + Overhang.Z + corner * 2) * Atlas.Scale) + 2, height);
    }

    private float Corner(float height) => Math.Min(Radius!.Value, Math.Max(0, height - Overhang.Y - Overhang.W) / 2);

    private Sprite PaintPicture((int Width, int Height) pixels) => Paint(pixels, pixels.Width / Size.X, Vector4.Zero);

    private Sprite PaintPanel((int Width, int Height) pixels)
    {
        var corner = new Vector4(Corner(pixels.Height / Atlas.Scale));
        if (pixels.Height <= Exact) corner.Y = corner.W = 0;
        var borders = corner + Overhang;
        if (pixels.Height <= Exact) borders.Y = borders.W = 0;
        return Paint(pixels, Atlas.Scale, borders);
    }

    private Sprite Paint((int Width, int Height) pixels, float scale, Vector4 borders)
    {
        var whole = new Vector2(pixels.Width, pixels.Height) / scale;
        var patch = Atlas.Paint(pixels.Width, pixels.Height, canvas =>
        {
            canvas.Scale(scale);
            canvas.Translate(Overhang.X, Overhang.W);
            paint(canvas, whole - new Vector2(Overhang.X + Overhang.Z, Overhang.Y + Overhang.W));
        });
        return new Sprite(Name, patch.Texture, patch.Pixels, whole) { Borders = borders, Overhang = Overhang, Pivot = Pivot };
    }
}
