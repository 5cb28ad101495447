using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A rectangle: lower left corner and size.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Size)
{
    public Box(float x, float y, float width, float height) : this(new Vector2(x, y), new Vector2(width, height)) { }

    public Vector2 Max => Min + Size;
    public Vector2 Centre => Min + Size / 2;
    public float Width => Size.X;
    public float Height => Size.Y;
    public bool IsEmpty => Size.X <= 0 || Size.Y <= 0;

    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;
    public bool Overlaps(Box other) => Min.X < other.Max.X && Min.Y < other.Max.Y && other.Min.X < Max.X && other.Min.Y < Max.Y;

    /// <summary>Wider by so much to each side.</summary>
    public Box Grow(float by) => new(Min - new Vector2(by), Size + new Vector2(by * 2));

    /// <summary>What both cover; empty where they don't meet.</summary>
    public Box And(Box other) => Between(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public static Box Between(Vector2 min, Vector2 max) => new(min, Vector2.Max(Vector2.Zero, max - min));
}
