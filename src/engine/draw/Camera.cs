using System.Numerics;

namespace Zanpari.Engine;

/// <summary>
/// Sees the x/y plane of the world. A canvas has a camera of its own that draws only that canvas; every other one draws the
/// scene, which is all that hangs under no canvas. All conversions work while it is switched off.
/// </summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> All = [];

    /// <summary>The higher is drawn over the lower.</summary>
    public int Depth { get; set; }

    /// <summary>Half the height that it sees, in world units.</summary>
    public float OrthographicSize { get; set; } = 6.4f;

    /// <summary>The canvas that it draws, if it is a canvas's own.</summary>
    public Canvas? Canvas { get; internal set; }

    /// <summary>Off: it only serves for conversions and for what is attached to it.</summary>
    public bool DrawsScene { get; set; } = true;

    /// <summary>Drawn after all else that the camera sees, in the order of their coming.</summary>
    internal List<CommandBuffer> Buffers { get; } = [];

    public void Attach(CommandBuffer buffer) => Buffers.Add(buffer);
    public void Detach(CommandBuffer buffer) => Buffers.Remove(buffer);

    protected override void OnEnable() => All.Add(this);
    protected override void OnDisable() => All.Remove(this);

    /// <summary>All that are on, in the order in which they draw.</summary>
    internal static void GetAll(List<Camera> into)
    {
        into.Clear();
        into.AddRange(All);
        // A handful at most. Equal depths keep the order of their coming.
        for (var i = 1; i < into.Count; i++)
            for (var j = i; j > 0 && into[j].Depth < into[j - 1].Depth; j--)
                (into[j], into[j - 1]) = (into[j - 1], into[j]);
    }

    /// <summary>The camera that draws a node: its canvas's own, else the scene's.</summary>
    public static Camera? For(Node node) =>
        node.GetAbove<Canvas>()?.WorldCamera ?? All.Find(static camera => camera is { Canvas: null, DrawsScene: true });

    /// <summary>View points for each world unit.</summary>
    private float Scale => Screen.Height / 2 / OrthographicSize;

    /// <summary>A world position as a point of the view, with its distance from the camera as z.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var from = world - Node.Position;
        return new Vector3(new Vector2(from.X, from.Y) * Scale + Screen.Size / 2, from.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var flat = (new Vector2(screen.X, screen.Y) - Screen.Size / 2) / Scale;
        return Node.Position + new Vector3(flat, screen.Z);
    }

    public Vector3 ScreenToWorld(Vector2 screen) => ScreenToWorld(new Vector3(screen, 0));

    /// <summary>The same with shares of the view from 0 to 1.</summary>
    public Vector3 WorldToViewport(Vector3 world) => WorldToScreen(world) / new Vector3(Screen.Size, 1);

    public Vector3 ViewportToWorld(Vector3 viewport) => ScreenToWorld(viewport * new Vector3(Screen.Size, 1));

    /// <summary>How a node's space lies on the view.</summary>
    public Projection Project(Node node)
    {
        // Canvases are far from the world's origin. Counted from the canvas no precision is lost.
        if (node.Parent == null || node == Canvas?.Node) return Project(node.World).In(node.Pose);
        return Project(node.Parent).Of(node);
    }

    internal Projection Project(in Matrix4x4 world)
    {
        var at = WorldToScreen(world.Translation);
        return new Projection(new Vector2(at.X, at.Y),
            new Vector2(world.M11, world.M12) * Scale,
            new Vector2(world.M21, world.M22) * Scale,
            new Vector2(world.M31, world.M32) * Scale);
    }

    /// <summary>The point of a node's own space that is seen at a point of the view.</summary>
    public bool TryScreenToLocal(Node node, Vector2 screen, out Vector2 local) => Project(node).TryFind(screen, out local);

    /// <summary>Whether a point of the view lies on the node's rectangle.</summary>
    public bool Sees(Node node, Vector2 screen) => TryScreenToLocal(node, screen, out var local) && node.Rect.Contains(local);
}
