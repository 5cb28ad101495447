namespace Zanpari.Engine;

/// <summary>What the scene draws first and last, whatever its place in the tree.</summary>
public enum SortingLayer { Default, Unit }

/// <summary>Something that a node shows.</summary>
public abstract class Graphic : Component
{
    public virtual Color Color { get; set; } = Color.White;

    /// <summary>Multiplies the colour: set by the control that the graphic belongs to, for its state.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>None is the default look.</summary>
    public Material? Material { get; set; }

    /// <summary>Off: a touch goes on to what lies below.</summary>
    public bool CatchesHits { get; set; } = true;

    /// <summary>In the scene: drawn by layer, then by order, then by place in the tree. In a canvas only the tree counts.</summary>
    public SortingLayer SortingLayer { get; set; }

    public short SortingOrder { get; set; }

    /// <summary>Goes up whenever a picture is set or requested, so that a slow load can tell that it is out of date.</summary>
    [Stored(false)]
    public int Version { get; set; }

    internal int SceneOrder => ((int)SortingLayer << 16) + SortingOrder;

    /// <summary>Adds the quads of this frame. Runs every frame while the graphic is live.</summary>
    protected internal abstract void Paint(Painter painter);
}
