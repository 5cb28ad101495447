using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// Places the children of its node, in their order. Hidden ones take no room. Switched off, it leaves them alone.
/// A child's size is what its layout element says, else what code or the asset gave it, else what it holds.
/// </summary>
public abstract class Group : Component, ISized
{
    private Edges _padding;
    private Vector2 _align = new(0, 1);
    private bool _placesChildren = true;

    public Edges Padding { get => _padding; set => Set(ref _padding, value); }

    /// <summary>How children that are smaller than their room are aligned: (0, 0) is lower left, (0, 1) upper left.</summary>
    public Vector2 Align { get => _align; set => Set(ref _align, value); }

    /// <summary>
    /// Off: code puts the children where it wants them, counted from the upper left corner; the group only gives them their sizes.
    /// </summary>
    public bool PlacesChildren { get => _placesChildren; set => Set(ref _placesChildren, value); }

    public abstract Need Measure(int axis);

    /// <summary>Gives all children their place and size along one axis.</summary>
    internal abstract void Place(int axis);

    protected override void OnCreate()
    {
        Node.Group = this;
        Layout.Mark(Node);
    }

    // The children are back where the pattern has them, and a pattern is never laid out.
    protected override void OnRestored() => Layout.Mark(Node);

    protected override void OnDestroy()
    {
        if (Node.Group == this) Node.Group = null;
    }

    protected void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        if (Node != null) Layout.Mark(Node);
    }

    private protected void Place(Node child, int axis, float start, float size) =>
        child.PlaceAlong(axis, PlacesChildren ? start : null, size);

    /// <summary>Room of the children along an axis.</summary>
    private protected float Inner(int axis) => (axis == 0 ? Node.RawSize.X : Node.RawSize.Y) - Padding.Both(axis);

    /// <summary>Share of the room left over that is before the children, seen from the left or from the top.</summary>
    private protected float AlignBefore(int axis) => axis == 0 ? Align.X : 1 - Align.Y;
}
