/*
 * Adds a Column group with the inherited background, padding and alignment, then hands it Gap.
 */
namespace Zanpari.Engine;

/// <summary>Controls one below the other.</summary>
public class ColumnElement : GroupElement
{
    public float Gap { get; set; }

    public override Component Build(Node node)
    {
        var column = AddGroup<Column>(node);
        column.Gap = Gap;
        return column;
    }
}
