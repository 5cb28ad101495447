/*
 * Draws a streak along the way a node has taken. Each LateUpdate puts the node's place in the
 * world and the time into a ring, and drops points older than Seconds from its far end. Paint
 * joins the rest, newest first, into a strip of quads. Painting happens in the node's own space,
 * so Paint takes the points back through the inverse of the node's matrix; thus the streak stays
 * put while the node moves on.
 */
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A streak behind a moving node. It narrows and fades towards its end.</summary>
public sealed class Trail : Graphic, ILateUpdate
{
    private const int Most = 64;

    /// <summary>
    /// A ring: _newest is the last index written, and only the _count points up to it are valid.
    /// </summary>
    private readonly (Vector2 At, float Time)[] _points = new (Vector2, float)[Most];
    private Sprite? _stroke;
    private int _newest, _count;
    private float _time;

    /// <summary>How long the node's way stays seen.</summary>
    public float Seconds { get; set; } = 0.25f;

    /// <summary>Of its beginning, in canvas units.</summary>
    public float Width { get; set; } = 26;

    /// <summary>Forgets the way so far, so that the node can begin elsewhere.</summary>
    public void Clear() => _count = 0;

    public void LateUpdate()
    {
        _time += Time.Delta;
        var position = Node.Position;
        _newest = (_newest + 1) % Most;
        _points[_newest] = (new Vector2(position.X, position.Y), _time);
        _count = Math.Min(_count + 1, Most);
        while (_count > 0 && _time - Point(_count - 1).Time > Seconds) _count--;
    }

    /// <summary>
    /// Otherwise a streak would join the place where the node was hidden to the one where it
    /// reappears.
    /// </summary>
    protected override void OnEnable() => Clear();

    protected internal override void Paint(Painter painter)
    {
        if (_count < 2 || !Matrix4x4.Invert(Node.World, out var m)) return;
        // A line through the middle of a light is soft on both sides.
        _stroke ??= Theme.Sprite("light");
        var stroke = painter.Painted(_stroke, new Vector2(64));
        var texture = stroke.Texture;
        var pixels = stroke.Pixels;
        var left = new Vector2(pixels.Min.X / texture.Width, pixels.Centre.Y / texture.Height);
        var right = left with { X = pixels.Max.X / texture.Width };
        var toScreen = new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42) * painter.ToScreen;

        var (a, b, color) = Edge(0);
        for (var i = 1; i < _count; i++)
        {
            var (c, d, next) = Edge(i);
            var quad = painter.AddQuads(1, texture);
            quad[0] = new Vertex { Position = a, Uv = left, Color = color, Look = painter.Look };
            quad[1] = new Vertex { Position = b, Uv = right, Color = color, Look = painter.Look };
            quad[2] = new Vertex { Position = d, Uv = right, Color = next, Look = painter.Look };
            // The order a, b, d, c goes around the quad, as the index buffer expects.
            quad[3] = new Vertex { Position = c, Uv = left, Color = next, Look = painter.Look };
            a = c;
            b = d;
            color = next;
        }

        (Vector2 Left, Vector2 Right, uint Color) Edge(int i)
        {
            var (at, time) = Point(i);
            var way = Point(Math.Max(0, i - 1)).At - Point(Math.Min(_count - 1, i + 1)).At;
            // A node that stood still gives no direction, and normalizing zero would give NaN.
            var across = way.LengthSquared() < 1e-10f ? Vector2.Zero : Vector2.Normalize(new Vector2(-way.Y, way.X));
            // With Seconds at 0.25, a point 0.1 old keeps 0.6 of width and opacity.
            var rest = 1 - Math.Clamp((_time - time) / Seconds, 0, 1);
            across *= Width / 2 * Canvas.Unit * rest;
            var color = painter.Tinted(Color * Color.White.WithAlpha(rest));
            return (Vector2.Transform(at + across, toScreen), Vector2.Transform(at - across, toScreen), color);
        }
    }

    /// <summary>0 is where the node is now.</summary>
    private (Vector2 At, float Time) Point(int i) => _points[(_newest - i + Most) % Most];
}
