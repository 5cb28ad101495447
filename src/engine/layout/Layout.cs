namespace Zanpari.Engine;

/// <summary>Places what stands in rows, columns and grids. Costs nothing while nothing changes.</summary>
public static class Layout
{
    /// <summary>A child came, went, was hidden, shown or moved among its siblings.</summary>
    internal static void ChildrenChanged(Node? parent) { }

    /// <summary>A node's size or its components changed.</summary>
    internal static void Resized(Node node) { }

    /// <summary>Lays out all that has changed.</summary>
    public static void Finish() { }
}
