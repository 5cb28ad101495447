using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// One kind of element in UI files, named after its class without "Element". Its public properties are its attributes; a property
/// that isn't written keeps its default. A new element is a new class, in any layer: nothing else has to know of it.
/// </summary>
public abstract class Element
{
    /// <summary>The key under which code finds the control.</summary>
    public string? Ref { get; set; }

    /// <summary>The edges or the corner of the parent that it keeps to: "top", "bottom right". Without it, the middle.</summary>
    public At? At { get; set; }

    /// <summary>Stretches it over its parent: "all", "width", "all 20", "all top 120 bottom 150", with the distances to the edges.</summary>
    public Fill? Fill { get; set; }

    /// <summary>Moves it from there, to the right and up.</summary>
    public Vector2? Move { get; set; }

    public Vector2? Size { get; set; }
    public float? Width { get; set; }
    public float? Height { get; set; }
    public float? Scale { get; set; }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float? Turn { get; set; }

    /// <summary>Not seen until code shows it.</summary>
    public bool Hidden { get; set; }

    /// <summary>Puts the controls on the element's node and answers the one that <see cref="Ref"/> names.</summary>
    protected internal abstract Component Build(Node node);

    /// <summary>Where the elements written inside this one go.</summary>
    protected internal virtual Node Inside(Node node) => node;

    internal void Place(Node node)
    {
        if (At is { } at)
        {
            node.SetAnchors(at.Point, at.Point);
            node.Pivot = at.Point;
            node.AnchoredPosition = Vector2.Zero;
        }
        if (Size is { } size) node.SizeDelta = size;
        if (Width is { } width) node.SizeDelta = node.SizeDelta with { X = width };
        if (Height is { } height) node.SizeDelta = node.SizeDelta with { Y = height };
        Fill?.Stretch(node);
        if (Move is { } move) node.AnchoredPosition += move;
        if (Scale is { } scale) node.LocalScale = new Vector3(scale, scale, 1);
        if (Turn is { } turn) node.Angle = turn;
        if (Hidden) node.Active = false;
    }
}

/// <summary>Stands for a file of its own, a template inside another: the element is named after the file.</summary>
internal sealed class TemplateElement : Element
{
    protected internal override Component Build(Node node) => node.Get<IReferences>() as Component ?? node.Components[0];
}

/// <summary>A bare place that holds other controls.</summary>
public sealed class BoxElement : Element
{
    protected internal override Component Build(Node node) => node.Add<Holder>();
}

/// <summary>Does nothing. It stands for its node where a component is asked for.</summary>
public sealed class Holder : Component;
