/*
 * Lays out a node's children in equal cells, whose size comes from the grid and not from the
 * children. The layout pass asks for the width and places along it first, then does the same for
 * the height. That order matters: a flexible grid derives its columns from the node's current
 * width, and its rows from those columns.
 */
using System.Numerics;

namespace Zanpari.Engine;

public enum GridConstraint { Flexible, FixedColumnCount, FixedRowCount }

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class Grid : Group
{
    private Vector2 _cell = new(100, 100), _gap;
    private GridConstraint _constraint;
    private int _count = 1;

    public Vector2 Cell { get => _cell; set => Set(ref _cell, value); }
    public Vector2 Gap { get => _gap; set => Set(ref _gap, value); }

    /// <summary>What is fixed; the flexible kind has as many columns as fit.</summary>
    public GridConstraint Constraint
    {
        get => _constraint;
        // An enum doesn't implement IEquatable, so the shared setter can't take it and its steps
        // are repeated here.
        set
        {
            if (_constraint == value) return;
            _constraint = value;
            if (Node != null) Layout.Mark(Node);
        }
    }

    /// <summary>The fixed number of columns or rows.</summary>
    public int ConstraintCount { get => _count; set => Set(ref _count, Math.Max(1, value)); }

    public override Need Measure(int axis)
    {
        var children = CountChildren();
        var around = Padding.Both(axis);
        if (axis == 0)
        {
            // A flexible grid prefers to be about square but can shrink to one column: 10 children
            // ask for 4.
            var most = Constraint == GridConstraint.Flexible ? (int)MathF.Ceiling(MathF.Sqrt(children)) : Columns(children);
            var least = Constraint == GridConstraint.Flexible ? 1 : most;
            return new Need(Span(0, least) + around, Span(0, most) + around);
        }
        var height = Span(1, Rows(children)) + around;
        return new Need(height, height);
    }

    internal override void Place(int axis)
    {
        var children = CountChildren();
        var (columns, rows) = (Columns(children), Rows(children));
        // A row that isn't full is aligned by the cells it has, not by the columns that would fit.
        var lines = axis == 0 ? Math.Min(columns, children) : rows;
        var (cell, step) = axis == 0 ? (Cell.X, Cell.X + Gap.X) : (Cell.Y, Cell.Y + Gap.Y);
        var start = Padding.Before(axis) + (Inner(axis) - Span(axis, lines)) * AlignBefore(axis);
        var place = 0;
        for (var i = 0; i < Node.ChildCount; i++)
        {
            var child = Node.Child(i);
            if (!Layout.IsPlaced(child)) continue;
            // With fixed rows the cells fill column by column.
            var (column, row) = Constraint == GridConstraint.FixedRowCount
                ? (place / rows, place % rows)
                : (place % columns, place / columns);
            var line = axis == 0 ? column : row;
            Place(child, axis, start + line * step, cell);
            place++;
        }
    }

    /// <summary>
    /// One gap is added because the last column has none after it: 320 wide with cells of 100 and
    /// gaps of 10 gives 330 / 110 = 3.
    /// </summary>
    private int Columns(int children) => Constraint switch
    {
        GridConstraint.FixedColumnCount => ConstraintCount,
        GridConstraint.FixedRowCount => Lines(children, ConstraintCount),
        _ => Math.Max(1, (int)MathF.Floor((Inner(0) + Gap.X + 0.001f) / Math.Max(1e-3f, Cell.X + Gap.X)))
    };

    private int Rows(int children) => Constraint switch
    {
        GridConstraint.FixedRowCount => Math.Max(1, Math.Min(ConstraintCount, children)),
        _ => Lines(children, Columns(children))
    };

    /// <summary>
    /// Rounds up: 7 children at 3 per line take 3 lines, none take 0.
    /// </summary>
    private static int Lines(int children, int perLine) => (children + perLine - 1) / perLine;

    private float Span(int axis, int lines) => lines <= 0 ? 0 : lines * (Cell[axis] + Gap[axis]) - Gap[axis];

    private int CountChildren()
    {
        var count = 0;
        for (var i = 0; i < Node.ChildCount; i++)
            if (Layout.IsPlaced(Node.Child(i)))
                count++;
        return count;
    }
}
