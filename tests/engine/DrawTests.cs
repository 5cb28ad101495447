/*
 * Tests how nodes become vertices and draw calls, and how points convert between the world, the
 * view and the window. The constructor starts the loop on a NoWindow. A test builds a small scene
 * and plays a frame, then reads Renderer.List, mostly through Drawn, which turns the vertices back
 * into boxes; the camera's conversions need no frame. Camera points count upwards from the lower
 * left corner, those in the draw list downwards from the upper left.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class DrawTests
{
    private readonly NoWindow _window = new();

    public DrawTests() => Loop.Start(_window);

    [Fact]
    public void A_point_converts_both_ways_through_every_camera()
    {
        var page = Canvas.Create("Page", 10);
        // Floats near 9200 lie about 0.001 apart, so what passes through world coordinates is
        // compared more loosely than what Project returns.
        page.Node.Position = new Vector3(9200, 0, 0);
        var icon = new Node("icon", page.Node) { AnchoredPosition = new Vector2(-100, 200), SizeDelta = new Vector2(50, 50) };
        var camera = page.WorldCamera!;
        // Conversions have to work for a camera that is switched off as well.
        camera.Enabled = false;

        // The icon's middle: 360 - 100 = 260 and 640 + 200 = 840.
        Near(new Vector2(260, 840), camera.WorldToScreen(icon.Position), 0.1f);
        Near(new Vector2(260, 840), camera.Project(icon)[Vector2.Zero], 0.001f);
        Near(icon.Position, camera.ScreenToWorld(camera.WorldToScreen(icon.Position)), 0.002f);
        Near(icon.Position, camera.ViewportToWorld(camera.WorldToViewport(icon.Position)), 0.002f);
        // Ten to the right of and above the middle is also 10, 10 in the icon's own coordinates,
        // as it is neither turned nor scaled.
        Assert.True(camera.TryScreenToLocal(icon, new Vector2(270, 850), out var local));
        Near(new Vector2(10, 10), local, 0.001f);

        // Seen from its edge, the icon has no point under the finger.
        icon.LocalAngles = new Vector3(0, 90, 0);
        Assert.False(camera.Sees(icon, new Vector2(260, 840)));
    }

    [Fact]
    public void The_view_keeps_its_shape_in_any_window()
    {
        // The height sets the scale to 640 / 1280 = 0.5. The view is then 360 wide, with bars of
        // (2000 - 360) / 2 = 820.
        _window.Size = new Vector2(2000, 640);
        var page = Canvas.Create("Page", 10);
        Box("box", page.Node, Vector2.Zero, Screen.Size);
        Loop.Tick(1 / 60.0);

        Assert.Equal(new Box(820, 0, 360, 640), Assert.Single(Drawn()));
        // The view's upper left corner in the window is 0, 1280 in the view, because the two count
        // their height in opposite directions.
        Near(new Vector2(0, 1280), Screen.FromWindow(new Vector2(820, 0)), 0.001f);
        Near(new Vector2(720, 0), Screen.FromWindow(new Vector2(1180, 640)), 0.001f);
    }

    [Fact]
    public void Canvases_are_drawn_by_depth_and_nested_ones_by_order()
    {
        // Made first but drawn last, as its depth of 11 is above the page's 10. A box's width
        // serves as its name in what was drawn.
        var window = Canvas.Create("Window", 11);
        var page = Canvas.Create("Page", 10);
        Box("4", window.Node, Vector2.Zero, new Vector2(4, 4));
        var raised = Box("3", page.Node, Vector2.Zero, new Vector2(3, 3));
        Box("1", page.Node, Vector2.Zero, new Vector2(1, 1));
        Box("2", page.Node, Vector2.Zero, new Vector2(2, 2));
        var canvas = raised.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, 5));
        Loop.Tick(1 / 60.0);
        Assert.Equal([1, 2, 3, 4], Drawn().Select(box => (int)MathF.Round(box.Width)));

        // Without an order of its own the canvas falls back to its place among its siblings,
        // before 1 and 2.
        canvas.OverridesOrder = false;
        Loop.Tick(1 / 60.0);
        Assert.Equal([3, 1, 2, 4], Drawn().Select(box => (int)MathF.Round(box.Width)));
    }

    [Fact]
    public void A_raised_canvas_can_be_copied_and_reaches_out_of_a_list()
    {
        var page = Canvas.Create("Page", 10);
        var list = new Node("list", page.Node) { SizeDelta = new Vector2(100, 100) };
        list.Add<Clip>();
        // The list ends at 410 and the tip reaches from 380 to 460, so a clip would cut it.
        var tip = Box("tip", list, new Vector2(60, 0), new Vector2(80, 20));
        tip.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, 1));
        tip.Copy(list).AnchoredPosition = new Vector2(60, 40);
        Loop.Tick(1 / 60.0);

        Assert.Equal(2, Drawn().Count);
        // One call for both tips, clipped only by the view itself.
        Assert.Equal(Screen.InWindow, Assert.Single(Renderer.List.Calls.ToArray()).Clip);
        // 450 is outside the list but on the tip, so hits must ignore the list's clip just as
        // drawing does. The copy is 40 higher and out of the way.
        Assert.Equal(tip, HitTest.Top(new Vector2(450, 640)));
    }

    [Fact]
    public void A_clip_cuts_what_lies_below_it_and_drops_what_lies_outside()
    {
        var page = Canvas.Create("Page", 10);
        var view = new Node("view", page.Node) { SizeDelta = new Vector2(100, 100) };
        view.Add<Clip>();
        // From 400 to 420, across the clip's edge at 410. The next box begins at 430 and must not
        // even reach the draw list.
        Box("half", view, new Vector2(50, 0), new Vector2(20, 20));
        Box("outside", view, new Vector2(80, 0), new Vector2(20, 20));
        Loop.Tick(1 / 60.0);

        Assert.Single(Drawn());
        Assert.Equal(new Box(310, 590, 100, 100), Renderer.List.Calls[0].Clip);
    }

    [Theory]
    [InlineData(2, false, true)]
    [InlineData(3, false, false)]
    [InlineData(2, true, false)]
    public void The_middle_of_a_large_panel_needs_no_picture_if_it_is_one_even_blend(int colors, bool isGreyed, bool isFlat)
    {
        Color[] run = [new(1, 0, 0), new(0, 0, 1), new(0, 1, 0)];
        // A name for each case, because the theme keeps its panels from one case to the next.
        var name = $"test.blend{colors}{isGreyed}";
        Theme.AddPanel(name, 8, Ink.OnNight, brush => brush.Fill(run.AsSpan(0, colors)));
        new Node("panel", Canvas.Create("Page", 10).Node) { SizeDelta = new Vector2(600) }
            .Add<Image>(image => (image.Sprite, image.Material) = (Theme.Sprite(name), isGreyed ? Material.Grey : null));
        Loop.Tick(1 / 60.0);

        var flat = Renderer.List.Calls.ToArray().Where(call => call.IsFlat).ToList();
        Assert.Equal(isFlat ? 1 : 0, flat.Count);
        if (!isFlat) return;
        // Sorted from top to bottom. In a vertex's colour the lowest byte is red and the third is
        // blue.
        var corners = Renderer.List.Vertices.Slice(flat[0].First, 4).ToArray().OrderBy(corner => corner.Position.Y).ToList();
        Assert.True((byte)corners[0].Color > 240 && (byte)(corners[3].Color >> 16) > 240, "red above, blue below");
    }

    [Fact]
    public void A_turned_node_narrows_and_shows_its_back()
    {
        var page = Canvas.Create("Page", 10);
        // The cosine of 60 degrees is 0.5, so a box 40 to the right is seen at 360 + 20 = 380 and
        // half as wide.
        var card = new Node("card", page.Node) { LocalAngles = new Vector3(0, 60, 0) };
        var box = Box("box", card, new Vector2(40, 0), new Vector2(20, 20));
        var place = page.WorldCamera!.Project(box);
        Near(new Vector2(380, 640), place[Vector2.Zero], 0.001f);
        Near(new Vector2(0.5f, 0), place.X, 0.001f);

        card.LocalAngles = new Vector3(0, 180, 0);
        // Half a turn mirrors the 40 to the other side: 360 - 40 = 320. The box must still be
        // drawn, though it is seen from behind.
        Near(new Vector2(320, 640), page.WorldCamera!.Project(box)[Vector2.Zero], 0.001f);
        Loop.Tick(1 / 60.0);
        Assert.Single(Drawn());
    }

    private static Node Box(string name, Node parent, Vector2 at, Vector2 size)
    {
        var node = new Node(name, parent) { AnchoredPosition = at, SizeDelta = size };
        node.Add<ColorBox>();
        return node;
    }

    /// <summary>
    /// Reads the last frame's vertices as boxes, in the order of drawing. It relies on four
    /// vertices for each one, of which the first and the third are opposite corners.
    /// </summary>
    private static List<Box> Drawn()
    {
        var boxes = new List<Box>();
        for (var i = 0; i < Renderer.List.Vertices.Length; i += 4)
        {
            var (a, b) = (Renderer.List.Vertices[i].Position, Renderer.List.Vertices[i + 2].Position);
            // Taking the smaller and larger coordinates keeps the size positive when a box is
            // mirrored. The type needs its namespace here, because the method Box hides it.
            boxes.Add(Engine.Box.Between(Vector2.Min(a, b), Vector2.Max(a, b)));
        }
        return boxes;
    }

    private static void Near(Vector2 expected, Vector2 actual, float within) =>
        Assert.True(Vector2.Distance(expected, actual) <= within, $"{actual} instead of {expected}");

    /// <summary>
    /// Compares only X and Y; depth is left out.
    /// </summary>
    private static void Near(Vector2 expected, Vector3 actual, float within) => Near(expected, new Vector2(actual.X, actual.Y), within);

    private static void Near(Vector3 expected, Vector3 actual, float within) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} instead of {expected}");
}
