/*
 * Checks two helpers in a started game: click detection on a simulated press, and the setting of a
 * render layer on a tree of nodes.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class SceneHelperTests : RealGame
{
    [Fact]
    public void A_press_is_a_click_in_one_frame_only()
    {
        Start();
        var clicks = new List<Vector2>();
        Hand.Press(new Vector2(40, 300));
        for (var frame = 0; frame < 5; frame++)
        {
            // Asked once in each of five frames, so a click that lingered would be listed twice.
            if (InputHelper.IsClicked(out var screen)) clicks.Add(screen);
            Frame();
        }
        Assert.Equal([Input.Mouse], clicks);
    }

    [Fact]
    public void A_layer_reaches_all_below_a_node_and_nothing_above_it()
    {
        Start();
        var top = new Node("top");
        var middle = new Node("middle", top);
        // The branch in between puts leaf two steps below middle, so setting direct children alone
        // would miss it.
        var leaf = new Node("leaf", new Node("branch", middle));
        LayerHelper.RecurveLayer(middle, LayerHelper.NAV_MESH_LAYER);
        Assert.Equal([RenderLayer.Default, RenderLayer.NavMesh, RenderLayer.NavMesh], [top.Layer, middle.Layer, leaf.Layer]);
    }
}
