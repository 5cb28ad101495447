using System.Numerics;

namespace Zanpari.Model;

/// <summary>A position or a direction in fixed point. The map lies in the x-y plane.</summary>
public record struct TSVector(FP x, FP y, FP z)
{
    public FP x = x;
    public FP y = y;
    public FP z = z;

    public static TSVector zero => default;
    public static TSVector one => new(1, 1, 1);
    public static TSVector left => new(-1, 0, 0);
    public static TSVector right => new(1, 0, 0);
    public static TSVector up => new(0, 1, 0);
    public static TSVector down => new(0, -1, 0);
    public static TSVector back => new(0, 0, -1);
    public static TSVector forward => new(0, 0, 1);

    public readonly FP sqrMagnitude => x * x + y * y + z * z;
    public readonly FP magnitude => FP.Sqrt(sqrMagnitude);

    /// <summary>The zero vector stays what it is.</summary>
    public readonly TSVector normalized => this * (FP.One / magnitude);

    public static TSVector operator +(TSVector a, TSVector b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static TSVector operator -(TSVector a, TSVector b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static TSVector operator -(TSVector a) => new(-a.x, -a.y, -a.z);
    public static TSVector operator *(TSVector a, FP factor) => new(a.x * factor, FP.MirroredMul(a.y, factor), a.z * factor);
    public static TSVector operator *(FP factor, TSVector a) => a * factor;
    public static TSVector operator /(TSVector a, FP divisor) => new(a.x / divisor, a.y / divisor, a.z / divisor);

    public static FP Distance(TSVector a, TSVector b) => (a - b).magnitude;
    public static FP Dot(TSVector a, TSVector b) => a.x * b.x + a.y * b.y + a.z * b.z;
    public static TSVector Normalize(TSVector a) => a.normalized;
    public static TSVector Lerp(TSVector a, TSVector b, FP t) => a + (b - a) * t;

    public readonly bool IsZero() => this == zero;
    public readonly TSVector2 ToTSVector2() => new(x, y);

    /// <summary>For the view only.</summary>
    public readonly Vector3 ToVector() => new(x.AsFloat(), y.AsFloat(), z.AsFloat());

    public override readonly string ToString() => $"({x:f1}, {y:f1}, {z:f1})";
}

/// <summary>A point of the map's plane in fixed point.</summary>
public readonly record struct TSVector2(FP x, FP y)
{
    public static TSVector2 zero => default;

    public FP magnitude => FP.Sqrt(LengthSquared());
    public TSVector2 normalized => this * (FP.One / magnitude);

    public static implicit operator TSVector2(TSVector a) => a.ToTSVector2();
    public static TSVector2 operator +(TSVector2 a, TSVector2 b) => new(a.x + b.x, a.y + b.y);
    public static TSVector2 operator -(TSVector2 a, TSVector2 b) => new(a.x - b.x, a.y - b.y);
    public static TSVector2 operator *(TSVector2 a, FP factor) => new(a.x * factor, FP.MirroredMul(a.y, factor));
    public static TSVector2 operator /(TSVector2 a, FP divisor) => new(a.x / divisor, a.y / divisor);

    public static FP DistanceSquared(TSVector2 a, TSVector2 b) => (a - b).LengthSquared();
    public static FP Distance(TSVector2 a, TSVector2 b) => (a - b).magnitude;

    public FP LengthSquared() => x * x + y * y;
    public TSVector ToTSVector() => new(x, y, FP.Zero);

    /// <summary>For the view only.</summary>
    public Vector2 ToVector() => new(x.AsFloat(), y.AsFloat());

    public override string ToString() => $"({x:f1}, {y:f1})";
}
