/*
 * Builds a styled row whose node carries the Tabs component that each TabElement below it
 * registers with.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The strip that holds tabs.</summary>
public sealed class TabsElement : RowElement
{
    public TabsElement()
    {
        Style = "panel.night";
        Pad = new Edges(10, 4);
    }

    public override Component Build(Node node)
    {
        base.Build(node);
        return node.Add<Tabs>();
    }
}
