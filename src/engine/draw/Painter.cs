using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Turns what graphics show in their own space into quads on the screen.</summary>
public sealed class Painter(DrawList list)
{
    /// <summary>In pixels. From this area on, a box without a picture is worth a draw call that samples no texture.</summary>
    private const float LargeArea = 160 * 160;

    /// <summary>From the graphic's own space to pixels from the top left corner of the window.</summary>
    public Matrix3x2 ToScreen;

    public Box Clip;

    /// <summary>What all groups above leave of the opacity.</summary>
    public float Alpha = 1;

    /// <summary>What the graphic's material does to its colours.</summary>
    public uint Look;

    /// <summary>What the state of the control around the graphic makes of its colours.</summary>
    public Color Tint = Color.White;

    /// <summary>A sprite over a rectangle of the graphic's own space. One with borders keeps them at their size.</summary>
    public void Draw(Sprite sprite, Box box, Color tint)
    {
        if (!Sees(box)) return;
        sprite = Painted(sprite, box.Size);
        if (sprite.Borders == Vector4.Zero) Quad(sprite.Texture, Uv(sprite), box, Tinted(tint));
        else DrawSliced(sprite, box, tint);
    }

    /// <summary>
    /// A part of a sprite, given in shares from its lower left corner, at its place in the rectangle. One with borders
    /// keeps them there too, so that a bar has round ends at every length.
    /// </summary>
    public void DrawPart(Sprite sprite, Box box, Box part, Color tint)
    {
        if (part.IsEmpty || !Sees(box)) return;
        sprite = Painted(sprite, box.Size);
        box = new Box(box.Min + part.Min * box.Size, box.Size * part.Size);
        if (sprite.Borders != Vector4.Zero)
        {
            DrawSliced(sprite, box, tint);
            return;
        }
        var uv = Uv(sprite);
        var min = uv.Min + new Vector2(part.Min.X, 1 - part.Max.Y) * uv.Size;
        Quad(sprite.Texture, new Box(min, uv.Size * part.Size), box, Tinted(tint));
    }

    /// <summary>A whole sprite around a point, turned counter-clockwise by an angle in radians.</summary>
    public void DrawTurned(Sprite sprite, Vector2 centre, Vector2 size, float turn, Color tint, bool glows)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var right = Vector2.TransformNormal(new Vector2(cos, sin) * size.X / 2, ToScreen);
        var up = Vector2.TransformNormal(new Vector2(-sin, cos) * size.Y / 2, ToScreen);
        centre = Vector2.Transform(centre, ToScreen);
        var reach = Vector2.Abs(right) + Vector2.Abs(up);
        if (!new Box(centre - reach, reach * 2).Overlaps(Clip)) return;
        var uv = Uv(sprite);
        var before = Look;
        if (glows) Look |= Material.Glowing;
        AddQuad(sprite.Texture, uv.Min, uv.Max,
            centre - right - up, centre + right - up, centre + right + up, centre - right + up, Tinted(tint));
        Look = before;
    }

    /// <summary>A sprite repeated in its own size from the lower left corner, the last ones cut.</summary>
    public void DrawTiled(Sprite sprite, Box box, Color tint)
    {
        if (sprite.Size.X < 1 || sprite.Size.Y < 1 || !Sees(box)) return;
        for (var y = box.Min.Y; y < box.Max.Y; y += sprite.Size.Y)
        {
            for (var x = box.Min.X; x < box.Max.X; x += sprite.Size.X)
            {
                var seen = Vector2.Min(Vector2.One, (box.Max - new Vector2(x, y)) / sprite.Size);
                DrawPart(sprite, new Box(new Vector2(x, y), sprite.Size), new Box(Vector2.Zero, seen), tint);
            }
        }
    }

    /// <summary>A part of a texture, given in shares from its top left corner; without a texture a plain box.</summary>
    public void Draw(Texture? texture, Box uv, Box box, Color tint)
    {
        if (!Sees(box)) return;
        if (texture == null && IsLarge(box)) Flat(box, tint, tint);
        else Quad(texture, texture == null ? new Box(Vertex.NoPicture, Vector2.Zero) : uv, box, Tinted(tint));
    }

    /// <summary>Something of this rectangle of the graphic's own space may be on the screen.</summary>
    public bool Sees(Box box)
    {
        var centre = Vector2.Transform(box.Centre, ToScreen);
        var half = box.Size / 2;
        var (right, up) = (new Vector2(ToScreen.M11, ToScreen.M12), new Vector2(ToScreen.M21, ToScreen.M22));
        var reach = Vector2.Abs(right) * half.X + Vector2.Abs(up) * half.Y;
        return new Box(centre - reach, reach * 2).Overlaps(Clip);
    }

    /// <summary>Room for some quads, to be filled by the caller: four corners each, in order around the quad.</summary>
    public Span<Vertex> AddQuads(int count, Texture? texture) => list.AddQuads(count, texture, Clip);

    /// <summary>A part of a texture between four points of the screen: lower left, lower right, upper right, upper left.</summary>
    public Span<Vertex> AddQuad(Texture? texture, Vector2 uvMin, Vector2 uvMax, Vector2 a, Vector2 b, Vector2 c, Vector2 d, uint color)
    {
        var quad = list.AddQuads(1, texture, Clip);
        quad[0] = new Vertex { Position = a, Uv = new Vector2(uvMin.X, uvMax.Y), Color = color, Look = Look };
        quad[1] = new Vertex { Position = b, Uv = uvMax, Color = color, Look = Look };
        quad[2] = new Vertex { Position = c, Uv = new Vector2(uvMax.X, uvMin.Y), Color = color, Look = Look };
        quad[3] = new Vertex { Position = d, Uv = uvMin, Color = color, Look = Look };
        return quad;
    }

    private void DrawSliced(Sprite sprite, Box box, Color tint)
    {
        var uv = Uv(sprite);
        var borders = sprite.Borders;
        var size = sprite.Size;
        var color = Tinted(tint);
        // A box smaller than its borders shrinks them.
        var needed = Vector2.Max(Vector2.One, new Vector2(borders.X + borders.Z, borders.Y + borders.W));
        var fit = Vector2.Min(Vector2.One, box.Size / needed);
        Span<float> xs = [box.Min.X, box.Min.X + borders.X * fit.X, box.Max.X - borders.Z * fit.X, box.Max.X];
        Span<float> ys = [box.Min.Y, box.Min.Y + borders.Y * fit.Y, box.Max.Y - borders.W * fit.Y, box.Max.Y];
        Span<float> us = [uv.Min.X, uv.Min.X + uv.Width * borders.X / size.X, uv.Max.X - uv.Width * borders.Z / size.X, uv.Max.X];
        Span<float> vs = [uv.Max.Y, uv.Max.Y - uv.Height * borders.Y / size.Y, uv.Min.Y + uv.Height * borders.W / size.Y, uv.Min.Y];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var part = Box.Between(new Vector2(xs[column], ys[row]), new Vector2(xs[column + 1], ys[row + 1]));
                if (part.IsEmpty) continue;
                if ((row, column) == (1, 1) && sprite.Middle is var (top, bottom) && IsLarge(part))
                {
                    Flat(part, tint * top, tint * bottom);
                    continue;
                }
                Quad(sprite.Texture, new Box(us[column], vs[row + 1], us[column + 1] - us[column], vs[row] - vs[row + 1]), part, color);
            }
        }
    }

    private bool IsLarge(Box box) => Look == 0 && box.Width * box.Height * Math.Abs(ToScreen.GetDeterminant()) >= LargeArea;

    private void Flat(Box box, Color top, Color bottom)
    {
        var quad = list.AddQuads(1, null, Clip, isFlat: true);
        (quad[0], quad[1]) = (Corner(box.Min.X, box.Min.Y, bottom), Corner(box.Max.X, box.Min.Y, bottom));
        (quad[2], quad[3]) = (Corner(box.Max.X, box.Max.Y, top), Corner(box.Min.X, box.Max.Y, top));

        Vertex Corner(float x, float y, Color color) =>
            new() { Position = Vector2.Transform(new Vector2(x, y), ToScreen), Uv = Vertex.NoPicture, Color = Tinted(color) };
    }

    private void Quad(Texture? texture, Box uv, Box box, uint color)
    {
        var (a, b) = (Vector2.Transform(box.Min, ToScreen), Vector2.Transform(new Vector2(box.Max.X, box.Min.Y), ToScreen));
        var (c, d) = (Vector2.Transform(box.Max, ToScreen), Vector2.Transform(new Vector2(box.Min.X, box.Max.Y), ToScreen));
        AddQuad(texture, uv.Min, uv.Max, a, b, c, d, color);
    }

    /// <summary>A graphic's colour as it is seen: tinted and faded by what is above it.</summary>
    public uint Tinted(Color color) => (color * Tint.WithAlpha(Tint.A * Alpha)).Premultiplied;

    /// <summary>What a sprite that is painted at need looks like at a size of the graphic's own space.</summary>
    public Sprite Painted(Sprite sprite, Vector2 size) => sprite.For(size, new Vector2(ToScreen.M21, ToScreen.M22).Length());

    private static Box Uv(Sprite sprite)
    {
        var size = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        return new Box(sprite.Pixels.Min / size, sprite.Pixels.Size / size);
    }
}
