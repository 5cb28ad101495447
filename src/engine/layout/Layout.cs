namespace Zanpari.Engine;

/// <summary>
/// Places what is in rows, columns and grids: widths first, from the top down, then heights, so that wrapped text knows its width.
/// Only what changed is measured and placed again; while nothing changes it costs nothing. Whoever reads a size or a place
/// gets it as if the layout had just run.
/// </summary>
public static class Layout
{
    /// <summary>A layout that keeps changing itself goes on in the next frame.</summary>
    private const int MostRounds = 16;

    internal const int X = 1, Y = 2, Both = X | Y;

    private static List<Node> _waiting = [], _round = [];
    private static readonly List<ILayoutStep> Steps = [], StepsOfRun = [];
    private static bool _pending;

    /// <summary>The node that a group is giving its place: the change comes from above and need not be told there.</summary>
    internal static Node? Placing { get; set; }

    public static bool Running { get; private set; }

    /// <summary>What a component says about its node's size has changed: a text, a sprite, a minimum.</summary>
    public static void Mark(Node node)
    {
        if (node.Group == null && node.Fit == null && !IsPlaced(node))
        {
            node.Measured = 0;
            return;
        }
        while (true)
        {
            // A node that is already dirty has marked its ancestors. A running pass may have gone past them, so then they are marked again.
            if (!Running && node is { Stale: Both, Measured: 0 }) return;
            node.Stale = Both;
            node.Measured = 0;
            if (!IsPlaced(node)) break;
            node = node.Parent!;
        }
        _pending = !Running;
        if (node.Waiting) return;
        node.Waiting = true;
        _waiting.Add(node);
    }

    /// <summary>Calls the step once, around the next pass.</summary>
    public static void Call(ILayoutStep step)
    {
        if (Steps.Contains(step)) return;
        Steps.Add(step);
        _pending = !Running;
    }

    public static void Cancel(ILayoutStep step) => Steps.Remove(step);

    /// <summary>Lays out all that has changed.</summary>
    public static void Finish()
    {
        if (Running || _waiting.Count == 0 && Steps.Count == 0) return;
        Running = true;
        StepsOfRun.AddRange(Steps);
        Steps.Clear();
        for (var i = 0; i < StepsOfRun.Count; i++) Loop.Guard(StepsOfRun[i], static step => step.BeforeLayout());
        PlaceAll();
        for (var i = 0; i < StepsOfRun.Count; i++) Loop.Guard(StepsOfRun[i], static step => step.AfterLayout());
        PlaceAll();
        StepsOfRun.Clear();
        Running = _pending = false;
    }

    private static void PlaceAll()
    {
        for (var round = 0; _waiting.Count > 0 && round < MostRounds; round++)
        {
            (_waiting, _round) = (_round, _waiting);
            for (var i = 0; i < _round.Count; i++)
            {
                _round[i].Waiting = false;
                Loop.Guard(_round[i], LayOut);
            }
            _round.Clear();
        }
    }

    /// <summary>Measures and places everything at and below a node anew, changed or not.</summary>
    public static void Rebuild(Node node)
    {
        MarkBelow(node);
        Finish();
    }

    /// <summary>What a node needs, with all that it holds; right at once, before it is placed too.</summary>
    public static float PreferredWidth(Node node) => Need(node, 0);

    /// <inheritdoc cref="PreferredWidth"/>
    public static float PreferredHeight(Node node) => Need(node, 1);

    private static float Need(Node node, int axis)
    {
        Settle();
        return Measure(node, axis).Preferred;
    }

    internal static void Settle()
    {
        if (_pending) Finish();
    }

    /// <summary>A child came, went, was hidden, shown or moved among its siblings.</summary>
    internal static void ChildrenChanged(Node? parent)
    {
        if (parent?.Group != null) Mark(parent);
    }

    /// <summary>A node that no group places any more fits itself again.</summary>
    internal static void Freed(Node node)
    {
        if (node.Fit != null && !IsPlaced(node)) Mark(node);
    }

    internal static void Resized(Node node)
    {
        if (node != Placing)
        {
            // The parent is still to be laid out, and that includes this child.
            if (!Running || node.Parent is not { Stale: not 0 } || !IsPlaced(node)) Mark(node);
            return;
        }
        node.Stale |= node.PlacedAxis == 0 ? Both : Y;
        if (node.PlacedAxis == 1) return;
        // Another width: the text wraps anew, and all around it has another height.
        for (var above = node; above != null && (above.Measured & Y) != 0; above = above.Parent) above.Measured &= ~Y;
    }

    internal static Need Measure(Node node, int axis)
    {
        if ((node.Measured & 1 << axis) == 0)
        {
            node.SetNeed(axis, AskComponents(node, axis));
            node.Measured |= 1 << axis;
        }
        return node.GetNeed(axis);
    }

    /// <summary>Whether the parent's row, column or grid has the say over a node's place.</summary>
    internal static bool IsPlaced(Node node) => node is { Active: true, IgnoresLayout: false, Parent.Group.Enabled: true };

    internal static void Clear()
    {
        _waiting.Clear();
        Steps.Clear();
        _pending = false;
    }

    // A size given by code or by the asset counts for more than the contents, a layout element for more than both.
    private static Need AskComponents(Node node, int axis)
    {
        var own = (node.OwnSize & 1 << axis) != 0 && node.Fit?.Has(axis) != true;
        var size = own ? node.GivenSize(axis) : -1;
        float minimum = size, preferred = size, flexible = -1;
        int minimumRank = 0, preferredRank = 0, flexibleRank = 0;
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not ISized sized || !node.Components[i].Enabled) continue;
            var rank = sized.LayoutPriority;
            if (own && rank <= 0) continue;
            var need = sized.Measure(axis);
            if (own && need.Preferred >= 0 && minimumRank == 0) minimum = -1;
            Weigh(ref minimum, ref minimumRank, need.Minimum, rank);
            Weigh(ref preferred, ref preferredRank, need.Preferred, rank);
            Weigh(ref flexible, ref flexibleRank, need.Flexible, rank);
        }
        minimum = Math.Max(0, minimum);
        return new Need(minimum, Math.Max(minimum, preferred), Math.Max(0, flexible));
    }

    // The higher priority has the say; of equals the larger figure.
    private static void Weigh(ref float best, ref int bestRank, float value, int rank)
    {
        if (value < 0 || best >= 0 && (rank < bestRank || rank == bestRank && value <= best)) return;
        best = value;
        bestRank = rank;
    }

    private static void LayOut(Node root)
    {
        if (root.Destroyed || root.Stale == 0) return;
        if (IsPlaced(root))
        {
            Mark(root);
            return;
        }
        for (var axis = 0; axis < 2; axis++)
        {
            if (root.Fit is { Enabled: true } fit && fit.Has(axis)) root.FitAlong(axis, Measure(root, axis).Preferred);
            Arrange(root, axis);
        }
    }

    private static void Arrange(Node node, int axis)
    {
        if ((node.Stale & 1 << axis) == 0) return;
        node.Stale &= ~(1 << axis);
        if (node.Group == null) return;
        if (node.Group.Enabled) node.Group.Place(axis);
        for (var i = 0; i < node.ChildCount; i++)
        {
            var child = node.Child(i);
            if (IsPlaced(child)) Arrange(child, axis);
            else LayOut(child);
        }
    }

    private static void MarkBelow(Node node)
    {
        if (node.Group != null || node.Fit != null) Mark(node);
        for (var i = 0; i < node.ChildCount; i++) MarkBelow(node.Child(i));
    }
}

/// <summary>Has work to do right before and right after the next pass of the layout: see <see cref="Layout.Call"/>.</summary>
public interface ILayoutStep
{
    void BeforeLayout();
    void AfterLayout();
}
