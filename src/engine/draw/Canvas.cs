using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// A flat layer of controls. The topmost one of a tree has a camera of its own; one further below draws with it, and can
/// put its part of the tree above its neighbours.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>World units for each canvas unit.</summary>
    public const float Unit = 0.01f;

    private Camera? _camera;

    /// <summary>Draws this canvas and nothing else. Only the topmost one of a tree has it, somewhere below itself.</summary>
    public Camera? OwnCamera
    {
        get => _camera;
        set
        {
            if (_camera != null) _camera.Canvas = null;
            _camera = value;
            if (value != null) value.Canvas = this;
        }
    }

    /// <summary>The camera that draws this canvas: its own, or that of the canvas around it.</summary>
    public Camera? WorldCamera => OwnCamera ?? Outer?.WorldCamera;

    /// <summary>
    /// On: drawn by <see cref="Order"/> among the canvases of the tree, not at its place in the tree, and cut by nothing above it.
    /// </summary>
    public bool OverridesOrder { get; set; }

    public int Order { get; set; }

    /// <summary>The whole view; every canvas fills it.</summary>
    public Box PixelRect => new(Vector2.Zero, Screen.Size);

    /// <summary>The topmost canvas at or above this one: the one with the camera.</summary>
    public Canvas Root => Outer?.Root ?? this;

    private Canvas? Outer => Node.Parent?.GetAbove<Canvas>();

    /// <summary>A canvas that fills the view, with its camera as its only child.</summary>
    public static Canvas Create(string name, int depth, Node? parent = null)
    {
        var node = new Node(name, parent) { SizeDelta = Screen.Size, LocalScale = new Vector3(Unit) };
        var camera = new Node("Camera", node).Add<Camera>(camera => camera.Depth = depth);
        return node.Add<Canvas>(canvas => canvas.OwnCamera = camera);
    }
}

/// <summary>Fades a part of the tree, and can let touches pass through it.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Multiplies the opacity of everything at and below the node. At 0 it still catches hits.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Off: a touch goes on to what lies behind the whole part.</summary>
    public bool CatchesHits { get; set; } = true;

    /// <summary>A touch that goes on is still one over a control: the part only takes none for now.</summary>
    public bool StaysInTheWay { get; set; }
}

/// <summary>Cuts drawing and touches of everything below the node to the node's rectangle.</summary>
public sealed class Clip : Component
{
    /// <summary>So far beyond the rectangle things are still drawn: the outlines and shadows of what just fits into it.</summary>
    public float Margin { get; set; }
}
