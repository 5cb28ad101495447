/*
 * Does the same fixed-point arithmetic for points in the map's plane, as an immutable value. A
 * TSVector converts to it implicitly and loses z; the way back is an explicit call that sets z to
 * zero. Angle and ClampMagnitude take that detour to reuse the code of TSVector, while the curves
 * run TSMath on each axis.
 */
using System.Numerics;

namespace Zanpari.Model;

/// <summary>A point of the map's plane in fixed point.</summary>
public readonly record struct TSVector2(FP x, FP y)
{
    public static TSVector2 zero => default;
    public static TSVector2 one => new(1, 1);
    public static TSVector2 left => new(-1, 0);
    public static TSVector2 right => new(1, 0);
    public static TSVector2 up => new(0, 1);
    public static TSVector2 down => new(0, -1);

    public FP magnitude => FP.Sqrt(LengthSquared());
    /// <summary>
    /// For the zero vector One / 0 yields -1, and zero times -1 is still zero, so no special case
    /// is needed.
    /// </summary>
    public TSVector2 normalized => this * (FP.One / magnitude);

    public static implicit operator TSVector2(TSVector a) => a.ToTSVector2();
    public static TSVector2 operator +(TSVector2 a, TSVector2 b) => new(a.x + b.x, a.y + b.y);
    public static TSVector2 operator -(TSVector2 a, TSVector2 b) => new(a.x - b.x, a.y - b.y);
    public static TSVector2 operator -(TSVector2 a) => new(-a.x, -a.y);
    /// <summary>
    /// Only y takes the mirrored product, as in TSVector, so a vertical offset and its mirror image
    /// scale to exact opposites.
    /// </summary>
    public static TSVector2 operator *(TSVector2 a, FP factor) => new(a.x * factor, FP.MirroredMul(a.y, factor));
    public static TSVector2 operator /(TSVector2 a, FP divisor) => new(a.x / divisor, a.y / divisor);

    public static TSVector2 Add(TSVector2 a, TSVector2 b) => a + b;
    public static TSVector2 Subtract(TSVector2 a, TSVector2 b) => a - b;
    public static TSVector2 Multiply(TSVector2 a, FP factor) => a * factor;
    public static TSVector2 Divide(TSVector2 a, FP divisor) => a / divisor;
    public static TSVector2 Negate(TSVector2 a) => -a;
    public static TSVector2 Normalize(TSVector2 a) => a.normalized;
    /// <summary>
    /// Spares the root, which is enough for comparing distances as long as the squares do not wrap.
    /// </summary>
    public static FP DistanceSquared(TSVector2 a, TSVector2 b) => (a - b).LengthSquared();
    public static FP Distance(TSVector2 a, TSVector2 b) => (a - b).magnitude;
    public static FP Dot(TSVector2 a, TSVector2 b) => a.x * b.x + a.y * b.y;
    public static FP Angle(TSVector2 a, TSVector2 b) => TSVector.Angle(a.ToTSVector(), b.ToTSVector());
    /// <summary>
    /// Expects a normal of length 1. For (1, -1) and the normal up, the dot product is -1, so (0,
    /// -2) is subtracted and the result is (1, 1).
    /// </summary>
    public static TSVector2 Reflect(TSVector2 a, TSVector2 normal) => a - normal * (2 * Dot(a, normal));
    public static TSVector2 Min(TSVector2 a, TSVector2 b) => new(TSMath.Min(a.x, b.x), TSMath.Min(a.y, b.y));
    public static TSVector2 Max(TSVector2 a, TSVector2 b) => new(TSMath.Max(a.x, b.x), TSMath.Max(a.y, b.y));
    /// <summary>
    /// With crossed bounds min wins on each axis, whereas TSMath.Clamp can return max.
    /// </summary>
    public static TSVector2 Clamp(TSVector2 a, TSVector2 min, TSVector2 max) => Max(min, Min(a, max));
    /// <summary>
    /// The result is a TSVector and comes back through the implicit conversion.
    /// </summary>
    public static TSVector2 ClampMagnitude(TSVector2 a, FP max) => TSVector.ClampMagnitude(a.ToTSVector(), max);
    /// <summary>
    /// Clamps t, which TSVector.Lerp does not; LerpUnclamped is the counterpart of that one.
    /// </summary>
    public static TSVector2 Lerp(TSVector2 a, TSVector2 b, FP t) => LerpUnclamped(a, b, TSMath.Clamp01(t));
    public static TSVector2 LerpUnclamped(TSVector2 a, TSVector2 b, FP t) => a + (b - a) * t;
    public static TSVector2 Barycentric(TSVector2 a, TSVector2 b, TSVector2 c, FP s, FP t) => a + (b - a) * s + (c - a) * t;
    /// <summary>
    /// With both slopes zero, the motion starts and ends at rest; s = 0.5 lies halfway.
    /// </summary>
    public static TSVector2 SmoothStep(TSVector2 a, TSVector2 b, FP s) => Hermite(a, zero, b, zero, TSMath.Clamp01(s));

    public static TSVector2 Hermite(TSVector2 p, TSVector2 m, TSVector2 q, TSVector2 n, FP s) =>
        new(TSMath.Hermite(p.x, m.x, q.x, n.x, s), TSMath.Hermite(p.y, m.y, q.y, n.y, s));

    /// <summary>
    /// Runs from b at s = 0 to c at s = 1. The outer points only shape the slopes: at b it is half
    /// of c - a.
    /// </summary>
    public static TSVector2 CatmullRom(TSVector2 a, TSVector2 b, TSVector2 c, TSVector2 d, FP s) =>
        new(TSMath.CatmullRom(a.x, b.x, c.x, d.x, s), TSMath.CatmullRom(a.y, b.y, c.y, d.y, s));

    public FP LengthSquared() => x * x + y * y;
    public TSVector ToTSVector() => new(x, y, FP.Zero);

    /// <summary>For the view only.</summary>
    public Vector2 ToVector() => new(x.AsFloat(), y.AsFloat());

    public override string ToString() => $"({x:f1}, {y:f1})";
}
