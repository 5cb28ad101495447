using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A layer of the screen with a camera of its own.</summary>
public sealed class CanvasElement : Element
{
    public override Component Build(Node node)
    {
        Size ??= Screen.Size;
        node.LocalScale = new Vector3(Canvas.Unit);
        var camera = new Node("Camera", node).Add<Camera>();
        return node.Add<Canvas>(canvas => canvas.OwnCamera = camera);
    }
}
