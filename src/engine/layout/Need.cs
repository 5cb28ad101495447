namespace Zanpari.Engine;

/// <summary>What one axis of a node needs: at least, best, and its share of the room that is left over. Below 0: no say.</summary>
public readonly record struct Need(float Minimum, float Preferred, float Flexible = -1)
{
    public static readonly Need None = new(-1, -1);
}

/// <summary>
/// A component that says how large its node should be: a text, an image, a row. It calls <see cref="Layout.Mark"/> when that size changes.
/// Heights are asked for once the width is given.
/// </summary>
public interface ISized
{
    /// <summary>The highest has the say.</summary>
    int LayoutPriority => 0;

    /// <param name="axis">0 for the width, 1 for the height.</param>
    Need Measure(int axis);
}

/// <summary>Distances to the four edges.</summary>
public readonly record struct Edges(float Left, float Bottom, float Right, float Top)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }

    internal float Before(int axis) => axis == 0 ? Left : Top;
    internal float Both(int axis) => axis == 0 ? Left + Right : Bottom + Top;
}
