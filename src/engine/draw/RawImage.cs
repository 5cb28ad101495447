namespace Zanpari.Engine;

/// <summary>A texture, or a part of it, over the node's rectangle.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part that is shown, in shares from the texture's lower left corner.</summary>
    public Box UvRect { get; set; } = new(0, 0, 1, 1);

    protected internal override void Paint(Painter painter)
    {
        if (Texture != null) painter.Draw(Texture, new Box(UvRect.Min.X, 1 - UvRect.Max.Y, UvRect.Width, UvRect.Height), Node.Rect, Color);
    }
}
