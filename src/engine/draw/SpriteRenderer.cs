using System.Numerics;

namespace Zanpari.Engine;

/// <summary>What <see cref="SpriteMask"/>s do to a sprite. The numbers are stored in assets.</summary>
public enum SpriteMaskInteraction { None, VisibleOutsideMask = 2 }

/// <summary>Hides the sprites that heed masks wherever the node's rectangle covers them: a gate that swallows who walks in.</summary>
public sealed class SpriteMask : Component;

/// <summary>A picture that is in the world with its pivot on the node, in its own size or, sliced or tiled, in a set one.</summary>
public class SpriteRenderer : Graphic
{
    public Sprite? Sprite { get; set; }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }
    public bool Tiled { get; set; }

    public SpriteMaskInteraction MaskInteraction { get; set; }

    /// <summary>Size in world units instead of the picture's own.</summary>
    public Vector2? Size { get; set; }

    /// <summary>The point that is on the node instead of the picture's own, as a share of the size from the lower left.</summary>
    public Vector2? Pivot { get; set; }

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is not { } sprite) return;
        // In pixels of the canvas, so that borders keep their size.
        var size = (Size / Canvas.Unit) ?? sprite.Size;
        var before = painter.ToScreen;
        painter.ToScreen = Matrix3x2.CreateScale(FlipX ? -Canvas.Unit : Canvas.Unit, FlipY ? -Canvas.Unit : Canvas.Unit) * before;
        var box = new Box(-(Pivot ?? sprite.Pivot) * size, size);
        if (Tiled) painter.DrawTiled(sprite, box, Color);
        else painter.Draw(sprite, box, Color);
        painter.ToScreen = before;
    }
}
