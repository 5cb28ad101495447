/*
 * Checks the node tree: when component hooks run, what happens to nodes that are moved or
 * destroyed midway, how anchors and pivots give places, and the order and search of children.
 * Hooks writes down each call it gets, so a test compares one string with the expected order.
 * Going on or off runs the hooks inside the call, while Destroy leaves OnDestroy to the next
 * Loop.Tick; DestroyNow does not wait.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class NodeTests
{
    public NodeTests() => Loop.Start(new NoWindow());

    private sealed class Hooks : Component
    {
        public string Heard = "";
        public Action<Node>? Disabled;
        public bool Fails;
        protected override void OnCreate() => Hear("create ");
        protected override void OnFirstLive() => Hear("first ");
        protected override void OnEnable() => Hear("on ");
        protected override void OnDisable()
        {
            Hear("off ");
            // Runs while the node or its parent is still being switched off, which lets a test
            // change the tree midway.
            Disabled?.Invoke(Node);
        }
        protected override void OnDestroy() => Hear("destroy ");

        private void Hear(string hook)
        {
            // The name is noted before the throw, so a failing hook still shows in Heard.
            Heard += hook;
            if (Fails) throw new InvalidOperationException(hook);
        }
    }

    [Fact]
    public void Hooks_run_inside_the_call_that_causes_them()
    {
        var page = new Node("page") { Active = false };
        var hooks = new Node("child", page).Add<Hooks>();
        Assert.Equal("create ", hooks.Heard);
        page.Active = true;
        page.Active = true;
        hooks.Enabled = false;
        hooks.Enabled = true;
        Assert.Equal("create first on off on ", hooks.Heard);
        // The node goes off at once; destroy follows with the tick.
        page.Destroy();
        Assert.Equal("create first on off on off ", hooks.Heard);
        Loop.Tick(0.1);
        Assert.EndsWith("off destroy ", hooks.Heard);

        // This one is never live, so neither on nor off is heard.
        var never = new Node("never", new Node("hidden") { Active = false }).Add<Hooks>();
        never.Node.Parent!.DestroyNow();
        Assert.Equal("create destroy ", never.Heard);
    }

    [Fact]
    public void A_failing_hook_is_reported_and_harms_nobody_else()
    {
        var failures = 0;
        // Loop.Failed outlives the test and must be put back.
        var before = Loop.Failed;
        Loop.Failed = _ => failures++;
        var page = new Node("page");
        // Fails is set before OnCreate runs, so all five hooks throw: create, first, on, off and
        // destroy.
        page.Add<Hooks>(hooks => hooks.Fails = true);
        var sound = page.Add<Hooks>();
        var child = new Node("child", page).Add<Hooks>();
        page.Active = false;
        page.Destroy();
        Loop.Tick(0.1);
        Loop.Failed = before;
        Assert.Equal("create first on off destroy ", sound.Heard);
        Assert.Equal(sound.Heard, child.Heard);
        Assert.Equal(5, failures);
    }

    [Fact]
    public void What_a_late_task_builds_below_a_destroyed_node_goes_too()
    {
        var page = new Node("page");
        page.DestroyNow();
        // The parent is already destroyed, so the new node never goes live and the next tick
        // destroys it.
        var late = new Node("late", page).Add<Hooks>();
        page.Index = 3;
        page.Active = false;
        Loop.Tick(0.1);
        Assert.Equal("create destroy ", late.Heard);
    }

    [Fact]
    public void Children_may_leave_while_their_parent_is_hidden()
    {
        var list = new Node("list");
        var pool = new Node("pool") { Active = false };
        var rows = Enumerable.Range(0, 4).Select(_ => new Node("row", list).Add<Hooks>()).ToList();
        // Both handlers take a row out of the list while it is being hidden; the two rows left
        // must still be switched off.
        rows[0].Disabled = node => node.SetParent(pool);
        rows[1].Disabled = node => node.Destroy();
        list.Active = false;
        Assert.All(rows, row => Assert.False(row.Live));
        Assert.Equal(2, list.ChildCount);

        // Two components of one node: the first removes itself.
        var node = new Node("both");
        var first = node.Add<Hooks>();
        var second = node.Add<Hooks>();
        first.Disabled = _ => node.Remove(first);
        node.Active = false;
        Assert.False(second.Live);
    }

    [Fact]
    public void A_child_that_moves_out_of_a_destroyed_parent_lives_on_where_it_stood()
    {
        var page = new Node("page") { LocalPosition = new Vector3(5, 0, 0), LocalScale = new Vector3(2) };
        var window = new Node("window", page) { LocalPosition = new Vector3(10, 0, 0) };
        // In the world the coin stands at 5 + 2 * (10 + 1) = 27; directly below the page that is
        // (27 - 5) / 2 = 11.
        var coin = new Node("coin", window) { LocalPosition = new Vector3(1, 0, 0) };
        window.Destroy();
        Assert.False(coin.ActiveInHierarchy);
        // Leaving before the tick saves the coin from being destroyed with the window.
        coin.SetParent(page);
        Loop.Tick(0.1);
        Assert.True(coin is { Destroyed: false, ActiveInHierarchy: true });
        Assert.Equal(new Vector3(27, 0, 0), coin.Position);
        Assert.Equal(new Vector3(11, 0, 0), coin.LocalPosition);

        // Without keepWorld the local 11 stays: 3 + 11 = 14.
        coin.SetParent(new Node("other") { LocalPosition = new Vector3(3, 0, 0) }, keepWorld: false);
        Assert.Equal(new Vector3(14, 0, 0), coin.Position);
        Assert.Throws<ArgumentException>(() => page.SetParent(new Node("below", page)));
    }

    [Theory]
    [InlineData(-1, 1, 0)]
    [InlineData(2, -2, 0)]
    [InlineData(-1, -1, 180)]
    public void A_node_moves_out_of_mirrored_and_turned_parents_as_it_is_seen(float x, float y, float flip)
    {
        var parent = new Node("parent")
        {
            LocalPosition = new Vector3(5, 2, 0), LocalScale = new Vector3(x, y, 1), LocalAngles = new Vector3(0, flip, 20),
        };
        var node = new Node("node", parent) { LocalPosition = Vector3.One, Angle = 30 };
        // A point away from the node's origin also shows a wrong turn, scale or mirroring, which
        // the position alone would hide.
        var seen = node.ToWorld(new Vector3(3, 1, 0));
        node.SetParent(null);
        Assert.True(Vector3.Distance(seen, node.ToWorld(new Vector3(3, 1, 0))) < 1e-4f);
        node.SetParent(parent);
        Assert.True(Vector3.Distance(seen, node.ToWorld(new Vector3(3, 1, 0))) < 1e-4f);
        Assert.Equal(30, node.Angle, 1e-3f);
    }

    [Fact]
    public void A_rectangle_follows_its_anchors()
    {
        var page = new Node("page") { SizeDelta = new Vector2(400, 200) };
        var bar = new Node("bar", page);
        // Width is 400 - 10 - 30 = 360 and height 200 - 20 - 40 = 140; the middle moves by half
        // the difference of opposite margins, (10 - 30) / 2 = -10.
        bar.Stretch(left: 10, bottom: 20, right: 30, top: 40);
        Assert.Equal((new Vector2(360, 140), new Vector3(-10, -10, 0)), (bar.Size, bar.LocalPosition));
        page.SetSize(new Vector2(500, 300));
        Assert.Equal(new Vector2(460, 240), bar.Size);
        bar.SetWidth(100);
        Assert.Equal(new Vector2(100, 240), bar.Size);

        var corner = new Node("corner", page) { Pivot = Vector2.One };
        corner.SetAnchors(Vector2.One, Vector2.One);
        // Counts from the upper right anchor: 500 / 2 - 5 = 245 and 300 / 2 - 6 = 144 from the
        // page's middle.
        corner.AnchoredPosition = new Vector2(-5, -6);
        corner.SizeDelta = new Vector2(50, 60);
        Assert.Equal(new Vector3(245, 144, 0), corner.LocalPosition);
        page.SetSize(new Vector2(400, 200));
        Assert.Equal(new Vector3(195, 94, 0), corner.LocalPosition);
        corner.LocalPosition = Vector3.Zero;
        Assert.Equal(new Vector2(-200, -100), corner.AnchoredPosition);

        // The parent's pivot is the origin of its children.
        page.Pivot = Vector2.Zero;
        // The corner is at 400 - 200 = 200 and 200 - 100 = 100, now counted from the page's lower
        // left.
        Assert.Equal(new Vector3(200, 100, 0), corner.Position);
        Assert.Equal(new Box(-50, -60, 50, 60), corner.Rect);
    }

    [Fact]
    public void Children_keep_their_order_and_are_found_by_path()
    {
        var page = new Node("page");
        var (a, b, c) = (new Node("a", page), new Node("b", page), new Node("c", page));
        c.MoveFirst();
        // An index past the end means the last place.
        a.Index = 99;
        Assert.Equal([c, b, a], page.Children);
        var deep = new Node("deep", b) { Active = false };
        Assert.Equal(deep, page.Find("b/deep"));
        Assert.Null(page.Find("b/none/deep"));
        var hooks = deep.Add<Hooks>();
        Assert.Equal(hooks, page.GetBelow<Hooks>());
        Assert.Null(page.GetBelow<Hooks>(hidden: false));
        // Found by its base type, although its node is hidden.
        Assert.Equal(hooks, Stage.Find<Component>());
    }
}
