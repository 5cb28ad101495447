using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>The drawings of the content, by name.</summary>
public static class Pictures
{
    /// <summary>Native size of a drawing in canvas units.</summary>
    private const float Size = 64;

    private static readonly Dictionary<string, Sprite?> Known = [];

    /// <summary>A missing one is reported once and shows nothing.</summary>
    public static Sprite? Get(string name)
    {
        if (Known.TryGetValue(name, out var known)) return known;
        try
        {
            return Known[name] = Read(name);
        }
        catch (Exception error) when (error is AssetException or IOException)
        {
            Loop.Failed(error);
            return Known[name] = null;
        }
    }

    private static Sprite Read(string name)
    {
        var file = Assets.FilePath(name);
        SKPicture? drawing = null;
        return new PaintedSprite(name, Growth.Scaled, new Vector2(Size), brush =>
        {
            using var data = drawing == null ? SKData.Create(file) : null;
            drawing ??= SKPicture.Deserialize(data) ?? throw new InvalidDataException($"the drawing {name} is damaged");
            brush.Canvas.Scale(brush.Box.Width / drawing.CullRect.Width, brush.Box.Height / drawing.CullRect.Height);
            brush.Canvas.DrawPicture(drawing);
        });
    }
}
