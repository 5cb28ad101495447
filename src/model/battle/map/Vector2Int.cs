namespace Zanpari.Model;

public enum MapDirection
{
    Down = 0,
    Up = 1,
    Left = 2,
    Right = 3,
}

/// <summary>A cell of the battle map, or any pair of integers. In a command it is its eight bytes.</summary>
public record struct Vector2Int(int x, int y) : IComparable<Vector2Int>
{
    public int x = x;
    public int y = y;

    public readonly Vector2Int up => new(x, y + 1);
    public readonly Vector2Int down => new(x, y - 1);
    public readonly Vector2Int left => new(x - 1, y);
    public readonly Vector2Int right => new(x + 1, y);

    public static Vector2Int operator +(Vector2Int a, Vector2Int b) => new(a.x + b.x, a.y + b.y);
    public static Vector2Int operator -(Vector2Int a, Vector2Int b) => new(a.x - b.x, a.y - b.y);
    public static Vector2Int operator -(Vector2Int a) => new(-a.x, -a.y);
    public static Vector2Int operator *(Vector2Int a, int d) => new(a.x * d, a.y * d);
    public static Vector2Int operator *(int d, Vector2Int a) => a * d;
    public static Vector2Int operator /(Vector2Int a, int d) => d == 0 ? default : new(a.x / d, a.y / d);

    public static float DistanceNoSqrt(Vector2Int a, Vector2Int b) => (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);

    public readonly Vector2Int Direction(MapDirection direction) => direction switch
    {
        MapDirection.Down => down,
        MapDirection.Up => up,
        MapDirection.Left => left,
        MapDirection.Right => right,
        _ => throw new ArgumentOutOfRangeException(nameof(direction)),
    };

    /// <summary>By column, then by row. The partner's client sees the rows reversed: rules sort by <see cref="MapData.PlaceOf"/>.</summary>
    public readonly int CompareTo(Vector2Int other) => x != other.x ? x - other.x : y - other.y;

    public override readonly string ToString() => $"({x} {y})";
}
