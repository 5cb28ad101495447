/*
 * Lays out children through a Row group spaced by Gap, centred both ways unless Align is set.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Controls side by side.</summary>
public class RowElement : GroupElement
{
    public RowElement() => Align = new At(new Vector2(0.5f, 0.5f));

    public float Gap { get; set; }

    public override Component Build(Node node)
    {
        var row = AddGroup<Row>(node);
        row.Gap = Gap;
        return row;
    }
}
