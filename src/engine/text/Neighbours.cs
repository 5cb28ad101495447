namespace Zanpari.Engine;

/// <summary>
/// Texts that are read as one row or list: those of one style that are equally deep in the children of a row, column or grid, such as the
/// names on its cards. Letters that shrink one by one would look untidy there, so all take the size of the one with the least room.
/// </summary>
internal static class Neighbours
{
    private static readonly List<Text> Found = [];

    /// <summary>The other shown texts of the nearest row or list that has any. The list is the same for every call.</summary>
    public static List<Text> Of(Text text)
    {
        Found.Clear();
        var depth = 0;
        for (var node = text.Node; node.Parent is { } parent && Found.Count == 0; node = parent)
        {
            depth++;
            if (parent.Group != null) Collect(parent, depth, text);
        }
        return Found;
    }

    private static void Collect(Node node, int depth, Text text)
    {
        if (depth == 0)
        {
            if (node.Get<Text>() is { Live: true } other && other != text && other.IsLike(text)) Found.Add(other);
            return;
        }
        foreach (var child in node.ChildSpan)
            if (child.Active)
                Collect(child, depth - 1, text);
    }
}
