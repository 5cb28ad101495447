using System.Numerics;
using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>A graphic as a frame shows it. Place and clip are in pixels from the window's top left corner.</summary>
public readonly record struct DrawnGraphic(Graphic Graphic, Projection Place, Box Clip, float Alpha);

/// <summary>Walks the tree for every camera and fills the frame's draw list.</summary>
public static class Renderer
{
    /// <summary>What the last frame drew.</summary>
    public static readonly DrawList List = new();

    /// <summary>Is told of every graphic in drawing order, for tools that check a frame.</summary>
    public static Action<DrawnGraphic>? Drawn { get; set; }

    /// <summary>Frames are played but not drawn: for long runs that nobody watches.</summary>
    public static bool Rests { get; set; }

    /// <summary>
    /// A window of fewer pixels for each point shows nothing, and all that was painted for it would be a blur when it grows again.
    /// </summary>
    private const float LeastScale = 0.02f;

    /// <summary>How much colour a button loses, with all on it, while it can't be pressed.</summary>
    private const float IdleGrey = 0.85f;

    private static readonly Painter Painter = new(List);
    private static readonly List<Item> Items = [];
    private static readonly List<Camera> Cameras = [];
    private static readonly List<Box> Masks = [];
    private static Camera? _camera;
    private static bool _sorted;

    /// <summary>One graphic of the camera at hand.</summary>
    private struct Item
    {
        /// <summary>Layer and order in the high half, place in the tree in the low one.</summary>
        public long Key;
        public Graphic Graphic;
        public Projection Place;
        public Box Clip;
        public float Alpha, Grey, White;
    }

    /// <summary>What holds for a node and all below it.</summary>
    private struct Look
    {
        public Projection Place;
        public Box Clip;
        public float Alpha, Grey, White;
        public int Order;
        public bool InCanvas;
    }

    internal static void Draw(IBackend backend)
    {
        if (Rests || backend.Hidden || Screen.Scale < LeastScale) return;
        List.Clear();
        Atlas.BeginFrame(Screen.Scale);
        Camera.GetAll(Cameras);
        foreach (var camera in Cameras) Draw(camera);
        backend.Draw(List);
    }

    private static void Draw(Camera camera)
    {
        Items.Clear();
        Masks.Clear();
        _camera = camera;
        _sorted = true;
        var look = new Look { Clip = Screen.InWindow, Alpha = 1, InCanvas = camera.Canvas != null };
        if (camera.Canvas is { } canvas)
        {
            look.Place = InWindow(camera.Project(canvas.Node));
            Collect(canvas.Node, look);
        }
        else if (camera.DrawsScene)
        {
            foreach (var root in Stage.Roots)
            {
                look.Place = InWindow(camera.Project(root));
                Collect(root, look);
            }
        }

        if (!_sorted) Items.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        foreach (ref var item in CollectionsMarshal.AsSpan(Items))
        {
            Drawn?.Invoke(new DrawnGraphic(item.Graphic, item.Place, item.Clip, item.Alpha));
            Painter.ToScreen = item.Place.Matrix;
            Painter.Clip = item.Clip;
            Painter.Alpha = item.Alpha;
            Painter.Look = Material.Pack(item.Graphic.Material, item.Grey, item.White);
            Painter.Tint = item.Graphic.Tint;
            if (Masks.Count > 0 && item.Graphic is SpriteRenderer { MaskInteraction: SpriteMaskInteraction.VisibleOutsideMask })
                PaintOutside(item.Graphic, item.Clip, 0);
            else
                item.Graphic.Paint(Painter);
        }
        Draw(camera.Buffers, InWindow(camera.Project(Matrix4x4.Identity)));
    }

    /// <summary>Paints only what lies beside the masks: the stripes on both sides of each, below and above it.</summary>
    private static void PaintOutside(Graphic graphic, Box clip, int mask)
    {
        if (clip.IsEmpty) return;
        if (mask == Masks.Count)
        {
            Painter.Clip = clip;
            graphic.Paint(Painter);
            return;
        }
        var hole = Masks[mask].And(clip);
        if (hole.IsEmpty) hole = new Box(clip.Max, Vector2.Zero);
        PaintOutside(graphic, Box.Between(clip.Min, new Vector2(hole.Min.X, clip.Max.Y)), mask + 1);
        PaintOutside(graphic, Box.Between(new Vector2(hole.Max.X, clip.Min.Y), clip.Max), mask + 1);
        PaintOutside(graphic, Box.Between(new Vector2(hole.Min.X, clip.Min.Y), new Vector2(hole.Max.X, hole.Min.Y)), mask + 1);
        PaintOutside(graphic, Box.Between(new Vector2(hole.Min.X, hole.Max.Y), new Vector2(hole.Max.X, clip.Max.Y)), mask + 1);
    }

    private static void Draw(List<CommandBuffer> buffers, in Projection world)
    {
        Painter.Clip = Screen.InWindow;
        foreach (var buffer in buffers)
        {
            foreach (var (mesh, material) in buffer.Draws)
            {
                Painter.Look = Material.Pack(material);
                mesh.Paint(Painter, world, material.Texture);
            }
        }
    }

    private static void Collect(Node node, Look look)
    {
        if (!node.ActiveInHierarchy) return;
        if (node.Pose is { } pose)
        {
            if (pose.Hidden) return;
            look.Alpha *= pose.Alpha;
            look.White = Math.Max(look.White, pose.White);
        }
        var graphics = 0;
        var sunk = 0f;
        var clip = (Clip?)null;
        foreach (var component in node.ComponentSpan)
        {
            if (!component.Live) continue;
            switch (component)
            {
                case Graphic:
                    graphics++;
                    break;
                case CanvasGroup group:
                    look.Alpha *= group.Alpha;
                    break;
                case Control control:
                    if (control.LooksIdle) look.Grey = IdleGrey;
                    sunk = control.Sunk;
                    break;
                case Clip own:
                    clip = own;
                    break;
                case SpriteMask:
                    Masks.Add(look.Place.Around(node.Rect).And(look.Clip));
                    break;
                case Canvas canvas:
                    if (canvas.OwnCamera != null && canvas.OwnCamera != _camera) return;
                    if (canvas.OverridesOrder)
                    {
                        look.Order = canvas.Order;
                        look.Clip = Screen.InWindow;
                    }
                    break;
            }
        }
        if (look.Alpha <= 0) return;

        if (graphics > 0)
            foreach (var component in node.ComponentSpan)
                if (component is Graphic { Live: true } graphic)
                    Add(graphic, look);

        if (clip != null)
        {
            look.Clip = look.Clip.And(look.Place.Around(node.Rect.Grow(clip.Margin)));
            if (look.Clip.IsEmpty) return;
        }
        var place = sunk == 0 ? look.Place : look.Place with { Origin = look.Place[new Vector2(0, -sunk)] };
        foreach (var child in node.ChildSpan)
        {
            look.Place = place.Of(child);
            Collect(child, look);
        }
    }

    private static void Add(Graphic graphic, in Look look)
    {
        var order = look.InCanvas ? look.Order : graphic.SceneOrder;
        var key = ((long)order << 32) + Items.Count;
        if (_sorted && Items.Count > 0 && key < Items[^1].Key) _sorted = false;
        Items.Add(new Item
        {
            Key = key,
            Graphic = graphic,
            Place = look.Place,
            Clip = look.Clip,
            Alpha = look.Alpha,
            Grey = look.Grey,
            White = look.White,
        });
    }

    private static Projection InWindow(Projection place)
    {
        var view = Screen.InWindow;
        var scale = new Vector2(Screen.Scale, -Screen.Scale);
        var corner = new Vector2(view.Min.X, view.Max.Y);
        return new Projection(corner + place.Origin * scale, place.X * scale, place.Y * scale, place.Z * scale);
    }
}
