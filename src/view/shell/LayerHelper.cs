using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>The render layers that the game uses.</summary>
public static class LayerHelper
{
    public const RenderLayer DEFAULT_LAYER = RenderLayer.Default;
    public const RenderLayer UI_LAYER = RenderLayer.UI;
    public const RenderLayer NAV_MESH_LAYER = RenderLayer.NavMesh;

    /// <summary>Puts a node and all below it on a layer.</summary>
    public static void RecurveLayer(Node node, RenderLayer layer)
    {
        node.Layer = layer;
        foreach (var child in node.Children) RecurveLayer(child, layer);
    }
}
