using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// One picture: a part of a texture, with its size in canvas units and, for panels and buttons, the borders that keep their size.
/// </summary>
public class Sprite(string name, Texture texture, Box pixels, Vector2 size)
{
    public string Name { get; } = name;
    public virtual Texture Texture { get; } = texture;

    /// <summary>The part of the texture, in pixels from its top left corner.</summary>
    public virtual Box Pixels { get; } = pixels;

    /// <summary>Size of the whole picture in canvas units, what reaches beyond the control included.</summary>
    public Vector2 Size { get; } = size;

    /// <summary>Where the middle begins when the picture is drawn larger than it is, counted from its outer edges:
    /// left, bottom, right, top, in canvas units.</summary>
    public Vector4 Borders { get; init; }

    /// <summary>Set where all that lies inside the borders is one even run of colour, which can be drawn without the picture.</summary>
    internal (Color Top, Color Bottom)? Middle { get; init; }

    /// <summary>A background for other things, as large as they need, and not a picture with a size of its own.</summary>
    public virtual bool IsBackground => Borders != Vector4.Zero;

    /// <summary>What stands in for it on a button that is pressed.</summary>
    public Sprite? Pressed { get; internal set; }

    /// <summary>How far shadow and outline reach beyond the control's rectangle: left, bottom, right, top, in canvas units.</summary>
    public Vector4 Overhang { get; init; }

    /// <summary>The point that is put on a sprite renderer's node, from the lower left corner as a share of the size.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Its colour at a point from the top left, when it is drawn at this size. Null where only the graphics card knows.</summary>
    public virtual Color? ColorAt(Vector2 size, Vector2 point) => null;

    /// <summary>
    /// What to draw where the picture is seen this large, in canvas units of so many pixels: itself, unless it is painted at need.
    /// </summary>
    internal virtual Sprite For(Vector2 size, float scale) => this;
}
