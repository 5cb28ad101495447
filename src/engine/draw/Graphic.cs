using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Something that a node shows.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    /// <summary>Off: a touch goes on to what lies below.</summary>
    public bool CatchesHits { get; set; } = true;

    /// <summary>Adds the quads of this frame. Runs every frame while the graphic is live and in view.</summary>
    protected internal abstract void Paint(Painter painter);
}
