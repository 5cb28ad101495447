using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Turns what graphics show in their own space into quads on the screen.</summary>
public sealed class Painter(DrawList list)
{
    /// <summary>From the graphic's own space to pixels from the top left corner of the window.</summary>
    public Matrix3x2 ToScreen;

    public Box Clip;

    /// <summary>What all groups above leave of the opacity.</summary>
    public float Alpha = 1;

    public Material? Material;

    /// <summary>A sprite over a rectangle of the graphic's own space.</summary>
    public void Draw(Sprite sprite, Box box, Color tint)
    {
        var (width, height) = (sprite.Texture.Width, sprite.Texture.Height);
        var uv = new Box(sprite.Pixels.Min.X / width, sprite.Pixels.Min.Y / height, sprite.Pixels.Width / width, sprite.Pixels.Height / height);
        Draw(sprite.Texture, uv, box, tint);
    }

    /// <summary>A part of a texture, given in shares from its top left corner.</summary>
    public void Draw(Texture texture, Box uv, Box box, Color tint)
    {
        var color = (tint with { A = tint.A * Alpha }).Premultiplied;
        var quad = list.AddQuads(1, texture, Material, Clip);
        quad[0] = new Vertex { Position = Vector2.Transform(box.Min, ToScreen), Uv = new Vector2(uv.Min.X, uv.Max.Y), Color = color };
        quad[1] = new Vertex { Position = Vector2.Transform(new Vector2(box.Max.X, box.Min.Y), ToScreen), Uv = uv.Max, Color = color };
        quad[2] = new Vertex { Position = Vector2.Transform(box.Max, ToScreen), Uv = new Vector2(uv.Max.X, uv.Min.Y), Color = color };
        quad[3] = new Vertex { Position = Vector2.Transform(new Vector2(box.Min.X, box.Max.Y), ToScreen), Uv = uv.Min, Color = color };
    }
}
