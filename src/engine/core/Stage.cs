namespace Zanpari.Engine;

/// <summary>The top of the world tree.</summary>
public static class Stage
{
    private static readonly List<Node> Dying = [];

    /// <summary>The nodes without a parent, in drawing order.</summary>
    internal static List<Node> Roots { get; } = [];

    public static IReadOnlyList<Node> TopNodes => Roots;

    /// <summary>Holds the trees that others are copied from. It is beside the stage and outlives a new start.</summary>
    internal static Node Patterns { get; } = MakePatterns();

    /// <summary>The first component of a kind that is alive anywhere, hidden ones too.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var root in Roots)
            if (root.GetBelow<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The one component of a kind: found, or made on a node named after it.</summary>
    public static T Single<T>() where T : Component, new() => Find<T>() ?? new Node(typeof(T).Name).Add<T>();

    private static Node MakePatterns()
    {
        var node = new Node("Patterns") { Active = false, IsPattern = true };
        Roots.Remove(node);
        return node;
    }

    internal static void FreeAtFrameEnd(Node node) => Dying.Add(node);

    internal static void FreeDestroyed()
    {
        for (var i = 0; i < Dying.Count; i++) Dying[i].Free();
        Dying.Clear();
    }

    /// <summary>Destroys everything, for the next start in the same process.</summary>
    public static void Clear()
    {
        while (Roots.Count > 0) Roots[^1].DestroyNow();
        FreeDestroyed();
    }
}
