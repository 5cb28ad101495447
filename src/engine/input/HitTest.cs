using System.Numerics;
using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>What lies under a point of the view: everything is tested in the reverse order of its drawing.</summary>
public static class HitTest
{
    private struct Found
    {
        public Node Node;
        public Camera Camera;

        /// <summary>Camera, order and place in the tree: the highest is on top.</summary>
        public long Key;
    }

    /// <summary>What holds for a node and all below it.</summary>
    private struct Area
    {
        public int Order;

        /// <summary>Sprites and words of the scene are no controls: fingers go through them.</summary>
        public bool InCanvas;

        /// <summary>The point lies outside of what cuts this part of the tree.</summary>
        public bool IsCut;

        /// <summary>Touches go through for now, but what they hit still counts as a control.</summary>
        public bool IsResting;
    }

    private static readonly List<Found> All = [];
    private static readonly List<Camera> Cameras = [];
    private static Camera _camera = null!;
    private static Vector2 _point;
    private static int _depth;

    /// <summary>Whether there was also a control that takes no touches for now, wherever was looked last.</summary>
    internal static bool HitsResting { get; private set; }

    /// <summary>The topmost node there that catches hits.</summary>
    public static Node? Top(Vector2 point) => Top(point, out _);

    internal static Node? Top(Vector2 point, out Camera? camera)
    {
        Collect(point);
        var best = -1;
        for (var i = 0; i < All.Count; i++)
            if (best < 0 || All[i].Key > All[best].Key)
                best = i;
        camera = best < 0 ? null : All[best].Camera;
        return best < 0 ? null : All[best].Node;
    }

    /// <summary>All nodes there that catch hits, the topmost first.</summary>
    public static void GetAll(Vector2 point, List<Node> into)
    {
        Collect(point);
        All.Sort(static (a, b) => b.Key.CompareTo(a.Key));
        foreach (var found in All) into.Add(found.Node);
    }

    private static void Collect(Vector2 point)
    {
        Layout.Settle();
        All.Clear();
        HitsResting = false;
        Camera.GetAll(Cameras);
        _point = point;
        for (_depth = 0; _depth < Cameras.Count; _depth++)
        {
            _camera = Cameras[_depth];
            if (_camera.Canvas is { } canvas) Walk(canvas.Node, _camera.Project(canvas.Node), default);
            else if (_camera.DrawsScene)
                foreach (var root in CollectionsMarshal.AsSpan(Stage.Roots))
                    Walk(root, _camera.Project(root), default);
        }
    }

    private static void Walk(Node node, in Projection place, Area area)
    {
        if (!node.ActiveInHierarchy || node.Pose is { Hidden: true }) return;
        var catches = false;
        var clips = false;
        var order = 0;
        foreach (var component in node.ComponentSpan)
        {
            switch (component)
            {
                case Graphic { Live: true } graphic:
                    catches |= graphic.CatchesHits;
                    order = graphic.SceneOrder;
                    break;
                case CanvasGroup { Live: true, CatchesHits: false } group:
                    if (!group.StaysInTheWay) return;
                    area.IsResting = true;
                    break;
                case Clip { Live: true }:
                    clips = true;
                    break;
                case Canvas { Live: true } canvas:
                    if (canvas.OwnCamera != null && canvas.OwnCamera != _camera) return;
                    area.InCanvas = true;
                    if (canvas.OverridesOrder)
                    {
                        area.Order = canvas.Order;
                        area.IsCut = false;
                    }
                    break;
            }
        }
        catches &= area.InCanvas;
        foreach (var component in node.ComponentSpan) catches |= component is ICatchesHits { CatchesHits: true };

        if (catches || clips)
        {
            var inside = place.TryFind(_point, out var local) && node.Rect.Contains(local);
            if (inside && catches && !area.IsCut)
            {
                if (area.IsResting) HitsResting = true;
                else All.Add(new Found { Node = node, Camera = _camera, Key = KeyFor(_camera.Canvas == null ? order : area.Order) });
            }
            area.IsCut |= clips && !inside;
        }
        foreach (var child in node.ChildSpan) Walk(child, place.Of(child), area);
    }

    private static long KeyFor(int order) => ((long)_depth << 56) + ((long)order + int.MaxValue << 20) + All.Count;
}
