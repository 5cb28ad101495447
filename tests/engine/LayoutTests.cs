/*
 * Checks where rows, columns and grids put their children, how Fit and LayoutElement change sizes,
 * and that unchanged nodes are not measured again. The tests build a small tree with Box, change
 * something and read the result, mostly with Place. Places are up to date as soon as they are
 * read, without a tick. Words wraps by a simple rule and counts how often it is measured.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class LayoutTests
{
    public LayoutTests() => Loop.Start(new NoWindow());

    private static Node Box(Node parent, float width, float height, string name = "box") =>
        new(name, parent) { SizeDelta = new Vector2(width, height) };

    /// <summary>
    /// Turns LocalPosition, which counts from the parent's pivot with Y upward, into left and top
    /// distances from the parent's upper left corner, then width and height. With both pivots in
    /// the middle, a 50 x 20 box at (-170, 32) in a 400 x 100 parent gives 200 - 170 - 25 = 5 and
    /// 100 - (32 + 50 + 10) = 8.
    /// </summary>
    private static (float, float, float, float) Place(Node node)
    {
        var at = node.LocalPosition;
        var size = node.Size;
        var pivot = node.Parent!.Pivot * node.Parent.Size;
        return (at.X + pivot.X - size.X * node.Pivot.X,
            node.Parent.Size.Y - (at.Y + pivot.Y + size.Y * (1 - node.Pivot.Y)), size.X, size.Y);
    }

    /// <summary>Wraps like a text: as many lines as its letters need at the width that it gets.</summary>
    private sealed class Words : Component, ISized
    {
        public float Length;
        public int Asked;

        /// <summary>
        /// The height depends on the width the node already has, so width must be settled first:
        /// 400 at a width of 180 is 2.2 lines, rounded up to 3, or 60 high. Max keeps a width of
        /// zero from dividing.
        /// </summary>
        public Need Measure(int axis)
        {
            Asked++;
            return new Need(0, axis == 0 ? Length : MathF.Ceiling(Length / Math.Max(1, Node.Size.X)) * 20);
        }

        public void Write(float length)
        {
            Length = length;
            // Length is a plain field, so the layout learns of a new one only through this call.
            Layout.Mark(Node);
        }
    }

    [Fact]
    public void A_row_places_its_shown_children_in_order_at_once()
    {
        var row = Box(new Node("top"), 400, 100);
        row.Add<Row>(r => (r.Gap, r.Padding, r.Align) = (10, new Edges(5, 6, 7, 8), new Vector2(0, 1)));
        var a = Box(row, 50, 20);
        var hidden = Box(row, 99, 20);
        var b = Box(row, 60, 30);
        hidden.Active = false;

        Assert.Equal((5, 8, 50, 20), Place(a));
        // The hidden child takes neither width nor gap: 5 + 50 + 10 = 65.
        Assert.Equal((65, 8, 60, 30), Place(b));
        Assert.Equal((b.AnchorMin, b.AnchorMax), (new Vector2(0, 1), new Vector2(0, 1)));

        b.MoveFirst();
        Assert.Equal((75, 8, 50, 20), Place(a));
        hidden.Active = true;
        Assert.Equal((135, 8, 99, 20), Place(hidden));
        b.Destroy();
        Assert.Equal((5, 8, 50, 20), Place(a));
        a.SetWidth(80);
        Assert.Equal((95, 8, 99, 20), Place(hidden));
    }

    [Fact]
    public void Room_is_shared_by_minimum_preferred_and_flexible_size()
    {
        var row = Box(new Node("top"), 300, 50);
        row.Add<Row>(r => r.Stretch = true);
        var fixedOne = Box(row, 100, 10);
        var growing = new Node("growing", row);
        var element = growing.Add<LayoutElement>(e => (e.MinWidth, e.PreferredWidth, e.FlexibleWidth) = (20, 60, 1));

        Assert.Equal((100, 0, 200, 50), Place(growing));
        // The room left is 40, between the minimum 20 and the preferred 60; at 50 the minimum
        // holds although the row overflows.
        row.SetWidth(140);
        Assert.Equal((100, 0, 40, 50), Place(growing));
        row.SetWidth(50);
        Assert.Equal((100, 0, 20, 50), Place(growing));
        element.IgnoreLayout = true;
        growing.AnchoredPosition = new Vector2(-1000, -1000);
        row.SetWidth(500);
        Assert.Equal(new Vector2(-1000, -1000), growing.AnchoredPosition);
        Assert.Equal((0, 0, 100, 50), Place(fixedOne));
    }

    [Fact]
    public void A_given_size_outlives_what_the_layout_makes_of_it()
    {
        var column = Box(new Node("top"), 300, 200);
        var stretched = column.Add<Column>(c => c.Stretch = true);
        var child = Box(column, 50, 20);
        Assert.Equal((0, 0, 300, 20), Place(child));

        // The height is given while the width is stretched; the 50 given at first must survive for
        // when Stretch ends.
        child.SetHeight(30);
        column.SetWidth(100);
        Assert.Equal((0, 0, 100, 30), Place(child));
        stretched.Stretch = false;
        Assert.Equal((0, 0, 50, 30), Place(child));
        child.SetWidth(70);
        Assert.Equal((0, 0, 70, 30), Place(child));
    }

    [Fact]
    public void Boxes_grow_with_wrapped_text_however_deep()
    {
        var list = new Node("list", new Node("top")) { SizeDelta = new Vector2(200, 0), Pivot = new Vector2(0.5f, 1) };
        list.Add<Column>(c => (c.Gap, c.Stretch) = (5, true));
        list.Add<Fit>(f => f.Width = false);
        var bubble = new Node("bubble", list);
        bubble.Add<Column>(c => c.Padding = new Edges(10));
        var words = new Node("words", bubble).Add<Words>();
        var below = Box(list, 50, 30);

        words.Write(170);
        Assert.Equal(20 + 20 + 5 + 30, list.Size.Y);
        // The bubble's padding leaves 180, so 400 wraps to 3 lines: 60 + 20 = 80, and the gap puts
        // the next box at 85.
        words.Write(400);
        Assert.Equal((0, 85, 200, 30), Place(below));
        Assert.Equal(115, list.Size.Y);
        Assert.Equal(Vector2.Zero, list.AnchoredPosition);

        // What is free in a growing list still stays where it is put.
        var badge = new Node("badge", list);
        badge.Add<LayoutElement>(element => element.IgnoreLayout = true);
        words.Write(600);
        badge.LocalPosition = new Vector3(5, 5, 0);
        Assert.Equal(new Vector3(5, 5, 0), badge.LocalPosition);
        words.Write(400);

        // Narrower from above: the text wraps again.
        list.SetWidth(120);
        Assert.Equal(4 * 20 + 20, Place(bubble).Item4);
        Assert.Equal(4 * 20 + 20, Layout.PreferredHeight(bubble));
    }

    [Theory]
    [InlineData(GridConstraint.FixedColumnCount, 2, 0, 60, 0, 120)]
    [InlineData(GridConstraint.FixedRowCount, 2, 0, 60, 110, 0)]
    [InlineData(GridConstraint.Flexible, 1, 110, 0, 0, 60)]
    public void A_grid_fills_its_lines(GridConstraint constraint, int count, float x1, float y1, float x4, float y4)
    {
        // A width of 430 holds just four cells with three gaps, so a flexible grid wraps the fifth
        // child.
        var node = Box(new Node("top"), 430, 300);
        node.Add<Grid>(
            g => (g.Cell, g.Gap, g.Constraint, g.ConstraintCount) = (new Vector2(100, 50), new Vector2(10, 10), constraint, count));
        for (var i = 0; i < 5; i++) Box(node, 1, 1);
        // With two columns the second child stands beside the first, at 100 + 10. These values
        // replace the theory's x1 and y1.
        if (constraint == GridConstraint.FixedColumnCount) (x1, y1) = (110, 0);
        Assert.Equal((x1, y1, 100, 50), Place(node.Child(1)));
        // With two rows the columns fill first, so the fifth child heads the third column, at 2 *
        // 110 = 220.
        var last = constraint == GridConstraint.FixedRowCount ? (220f, 0f, 100f, 50f) : (x4, y4, 100f, 50f);
        Assert.Equal(last, Place(node.Child(4)));
    }

    [Fact]
    public void Nothing_is_measured_while_nothing_changes()
    {
        var list = Box(new Node("top"), 200, 500);
        list.Add<Column>();
        var words = new List<Words>();
        for (var i = 0; i < 10; i++) words.Add(new Node("words", list).Add<Words>(w => w.Length = 50));
        Loop.Tick(1 / 60.0);
        var asked = words.Sum(w => w.Asked);

        Loop.Tick(1 / 60.0);
        Box(new Node("elsewhere"), 5, 5).Add<Row>();
        Assert.Equal(asked, words.Sum(w => w.Asked));

        words[3].Write(60);
        Loop.Tick(1 / 60.0);
        // One measurement for each axis, and only of the changed words.
        Assert.Equal(asked + 2, words.Sum(w => w.Asked));
    }

    [Fact]
    public void Free_children_and_hidden_trees()
    {
        var page = new Node("page") { Active = false };
        var row = Box(page, 300, 50);
        var group = row.Add<Row>();
        var child = Box(row, 10, 10);
        var second = Box(row, 10, 10);
        Assert.Equal((10, 0, 10, 10), Place(second));

        group.Enabled = false;
        second.AnchoredPosition = new Vector2(100, -5);
        child.SetWidth(40);
        page.Active = true;
        Loop.Tick(1 / 60.0);
        // Anchors stay at the upper left corner and the pivot is the middle: 100 - 5 = 95 from the
        // left, 5 - 5 = 0 from the top.
        Assert.Equal((95, 0, 10, 10), Place(second));
        group.Enabled = true;
        Assert.Equal((40, 0, 10, 10), Place(second));

        // Free children count from the corner, however late they come.
        group.PlacesChildren = false;
        var late = Box(row, 20, 20);
        late.AnchoredPosition = new Vector2(110, -10);
        Assert.Equal((40, 0, 10, 10), Place(second));
        Assert.Equal((100, 0, 20, 20), Place(late));
    }
}
