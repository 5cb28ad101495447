using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Controls in cells of one size, row by row.</summary>
public sealed class GridElement : GroupElement
{
    public Vector2 Cell { get; set; }
    public Vector2 Gap { get; set; }

    /// <summary>Without it, as many as there is room for.</summary>
    public int Columns { get; set; }

    /// <summary>Fills this many rows column by column, for a grid that is scrolled sideways.</summary>
    public int Rows { get; set; }

    public override Component Build(Node node)
    {
        var grid = AddGroup<Grid>(node);
        grid.Cell = Cell;
        grid.Gap = Gap;
        if (Columns > 0)
        {
            grid.Constraint = GridConstraint.FixedColumnCount;
            grid.ConstraintCount = Columns;
        }
        if (Rows > 0)
        {
            grid.Constraint = GridConstraint.FixedRowCount;
            grid.ConstraintCount = Rows;
        }
        return grid;
    }
}
