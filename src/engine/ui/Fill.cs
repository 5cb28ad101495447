/*
 * Holds a parsed fill value and applies it in one of two ways. Element.Place calls TakeRoom for a
 * control that stands in a row, column or grid, and Stretch for one outside a line or taken out of
 * it by its anchor point.
 */
using System.Globalization;
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>What a control covers of its parent, and how far it stays from the edges.</summary>
public sealed record Fill(bool Wide, bool High, Edges Edges)
{
    public static readonly Fill All = new(true, true, default);
    public static readonly Fill Width = new(true, false, default);

    internal void TakeRoom(LayoutElement element)
    {
        if (Edges != default) throw new FormatException("in a row, column or grid 'fill' has no distances to the edges");
        if (Wide) element.FlexibleWidth = 1;
        if (High) element.FlexibleHeight = 1;
    }

    internal void Stretch(Node node)
    {
        var (min, max) = (node.AnchorMin, node.AnchorMax);
        node.SetAnchors(new Vector2(Wide ? 0 : min.X, High ? 0 : min.Y), new Vector2(Wide ? 1 : max.X, High ? 1 : max.Y));
        var offsetMin = node.OffsetMin;
        var offsetMax = node.OffsetMax;
        // Right and top are negated to point inwards: right 30 becomes an offset of -30. An axis
        // that isn't filled gets its own offset back.
        node.OffsetMin = new Vector2(Wide ? Edges.Left : offsetMin.X, High ? Edges.Bottom : offsetMin.Y);
        node.OffsetMax = new Vector2(Wide ? -Edges.Right : offsetMax.X, High ? -Edges.Top : offsetMax.Y);
    }
}
