using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Stands for its node where a component is asked for.</summary>
public sealed class Holder : Component;

/// <summary>A place for other controls, which stand where they say.</summary>
public sealed class BoxElement : Element
{
    public override Component Build(Node node) => node.Add<Holder>();
}

/// <summary>What rows, columns and grids have in common.</summary>
public abstract class GroupElement : Element
{
    /// <summary>Distance from the edges to what it holds.</summary>
    public Edges Pad { get; set; }

    /// <summary>Where what it holds stands, if there is room left.</summary>
    public At Align { get; set; }

    private protected void SetUp(Group group) => (group.Padding, group.Align) = (Pad, Align.Point);
}

/// <summary>Controls side by side.</summary>
public sealed class RowElement : GroupElement
{
    public RowElement() => Align = new At(new Vector2(0.5f, 0.5f));

    public float Gap { get; set; }

    public override Component Build(Node node)
    {
        var row = node.Add<Row>();
        SetUp(row);
        row.Gap = Gap;
        return row;
    }
}

/// <summary>Controls one below the other.</summary>
public sealed class ColumnElement : GroupElement
{
    public ColumnElement() => Align = new At(new Vector2(0.5f, 1));

    public float Gap { get; set; }

    public override Component Build(Node node)
    {
        var column = node.Add<Column>();
        SetUp(column);
        column.Gap = Gap;
        return column;
    }
}

/// <summary>Controls in cells of one size, row by row.</summary>
public sealed class GridElement : GroupElement
{
    public GridElement() => Align = new At(new Vector2(0.5f, 1));

    public Vector2 Cell { get; set; }
    public Vector2 Gap { get; set; }

    /// <summary>Without it, as many as there is room for.</summary>
    public int Columns { get; set; }

    public override Component Build(Node node)
    {
        var grid = node.Add<Grid>();
        SetUp(grid);
        (grid.Cell, grid.Gap) = (Cell, Gap);
        if (Columns > 0) (grid.Constraint, grid.ConstraintCount) = (GridConstraint.FixedColumnCount, Columns);
        return grid;
    }
}
