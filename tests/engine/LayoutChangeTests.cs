/*
 * Checks layout by chance: each of 1000 seeds grows a random tree below one page, then makes 20
 * random changes to it. After about two changes in three, the places as they stand are compared
 * with those after Layout.Rebuild. AddSomething builds the tree, Change alters one node of it, and
 * Below and Places read it back in a fixed order. The choices come from _random, so a seed repeats
 * its run.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

/// <summary>Only what changed is laid out again. That must come to the same as laying out everything.</summary>
public sealed class LayoutChangeTests
{
    private readonly Node _page;
    private Random _random = new(0);

    public LayoutChangeTests()
    {
        Loop.Start(new NoWindow());
        _page = new Node("page") { SizeDelta = new Vector2(600, 900) };
    }

    [Fact]
    public void Changes_come_to_the_same_as_a_fresh_layout()
    {
        for (var seed = 0; seed < 1000; seed++)
        {
            _random = new Random(seed);
            AddSomething(_page, 0);
            for (var step = 0; step < 20; step++)
            {
                var nodes = Below(_page);
                Change(nodes[_random.Next(nodes.Count)], nodes);
                // Skipping the check now and then lets several changes pile up before places are
                // read.
                if (_random.Next(3) == 0) continue;
                // Must be read before Rebuild, which would overwrite what the partial layout gave.
                var changed = Places();
                Layout.Rebuild(_page);
                Assert.True(
                    changed.Zip(Places()).All(pair => Vector4.Distance(pair.First, pair.Second) < 0.1f), $"seed {seed}, step {step}");
            }
            while (_page.ChildCount > 0) _page.Child(0).DestroyNow();
        }
    }

    private void AddSomething(Node parent, int depth)
    {
        var node = new Node("node", parent);
        // At depth 0 only the three groups are drawn, so that there can be children. Deeper nodes
        // may also be texts or, two times in six, plain boxes; past depth 3 only boxes are made,
        // which ends the recursion.
        switch (depth > 3 ? 4 : _random.Next(depth == 0 ? 3 : 6))
        {
            case 0:
                node.Add<Column>(column => (column.Gap, column.Stretch) = (_random.Next(10), _random.Next(2) == 0));
                break;
            case 1:
                node.Add<Row>(row => row.Padding = new Edges(_random.Next(10)));
                break;
            case 2:
                node.Add<Grid>(grid => (grid.Cell, grid.Constraint) = (new Vector2(80, 40), (GridConstraint)_random.Next(3)));
                break;
            case 3:
                node.Add<Text>(text => (text.Value, text.Wraps) = (Words(), _random.Next(2) == 0));
                break;
            default:
                node.SizeDelta = new Vector2(_random.Next(10, 200), _random.Next(10, 100));
                break;
        }
        if (_random.Next(3) == 0) node.Add<Fit>(fit => fit.Width = _random.Next(2) == 0);
        if (_random.Next(4) == 0)
            node.Add<LayoutElement>(element => (element.FlexibleWidth, element.MinWidth) = (_random.Next(2), _random.Next(100)));
        if (node.Get<Group>() == null) return;
        for (var i = _random.Next(4); i > 0; i--) AddSomething(node, depth + 1);
    }

    private void Change(Node node, List<Node> nodes)
    {
        switch (_random.Next(8))
        {
            case 0: node.Active = !node.Active; break;
            case 1: node.SizeDelta = new Vector2(_random.Next(10, 300), _random.Next(10, 200)); break;
            case 2: node.SetWidth(_random.Next(10, 300)); break;
            case 3: node.Index = _random.Next(4); break;
            case 4: AddSomething(node, 3); break;
            case 5: node.Get<Text>()?.Value = Words(); break;
            case 6: node.Get<LayoutElement>()?.IgnoreLayout = _random.Next(2) == 0; break;
            // Moving a node below itself throws, so such a draw matches no case and the step
            // changes nothing.
            case 7 when nodes[_random.Next(nodes.Count)] is var parent && !parent.IsBelow(node): node.SetParent(parent); break;
        }
    }

    private string Words() => string.Concat(Enumerable.Repeat("炎狐 abc ", _random.Next(1, 12)));

    /// <summary>
    /// Parents come before their children, and the node itself is left out, so the page is not
    /// changed.
    /// </summary>
    private static List<Node> Below(Node node) => [.. node.Children.SelectMany(child => (Node[])[child, .. Below(child)])];

    private List<Vector4> Places() =>
        [.. Below(_page).Where(node => node.ActiveInHierarchy)
            .Select(node => new Vector4(node.LocalPosition.X, node.LocalPosition.Y, node.Size.X, node.Size.Y))];
}
