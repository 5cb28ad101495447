using System.Globalization;
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Moves what it holds along a way, one behind the other, and lets each begin anew at its end.</summary>
public sealed class Parade : Component, IUpdate
{
    /// <summary>The share of the way on which each grows out of the ground, and goes back into it.</summary>
    private const float Edge = 0.03f;

    /// <summary>Its corners; the way runs through them in a smooth line.</summary>
    public Vector2[] way = [];

    /// <summary>For the whole way.</summary>
    public float seconds;

    /// <summary>How large things are at its beginning and at its end.</summary>
    public Vector2 scale;

    private int[] _rounds = [];

    public void Update()
    {
        for (var i = 0; i < Node.ChildCount; i++)
        {
            var child = Node.Child(i);
            var rounds = Time.Now / seconds + (double)i / Node.ChildCount;
            if (_rounds[i] != (int)rounds)
            {
                _rounds[i] = (int)rounds;
                // Shown anew, the beaten ones walk again.
                child.Active = false;
                child.Active = true;
            }
            var share = (float)(rounds % 1);
            var size = float.Lerp(scale.X, scale.Y, share) * Math.Min(1, Math.Min(share, 1 - share) / Edge);
            child.LocalPosition = new Vector3(At(share), 0);
            child.LocalScale = new Vector3(size, size, 1);
        }
    }

    /// <summary>Who is closest to another node now.</summary>
    public Node FindNearest(Node node) => Node.Children.MinBy(child => Vector3.Distance(child.Position, node.Position))!;

    protected override void OnFirstLive() => _rounds = new int[Node.ChildCount];

    private Vector2 At(float share)
    {
        var place = share * (way.Length - 1);
        var corner = (int)place;
        var (a, b, c, d) = (Corner(corner - 1), Corner(corner), Corner(corner + 1), Corner(corner + 2));
        var t = place - corner;
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    private Vector2 Corner(int index) => way[Math.Clamp(index, 0, way.Length - 1)];
}

public sealed class ParadeElement : ContainerElement
{
    /// <summary>From the middle of the scene: "-300 40, 0 60, 300 20".</summary>
    public string Way { get; set; } = "";

    public float Seconds { get; set; } = 20;

    /// <summary>How large things are at the beginning and at the end of the way.</summary>
    public Vector2 Sizes { get; set; } = Vector2.One;

    public override Component Build(Node node) => node.Add<Parade>(parade =>
    {
        parade.seconds = Seconds;
        parade.scale = Sizes;
        parade.way = [.. Way.Split(',').Select(ReadCorner)];
    });

    private static Vector2 ReadCorner(string corner) => corner.Trim().Split(' ') is [var x, var y]
        ? new Vector2(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture))
        : throw new FormatException($"'{corner}' is no corner of a way");
}
