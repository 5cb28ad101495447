/*
 * Does three-dimensional vector arithmetic on FP components, so the same inputs lead to the same
 * positions on each client. Lengths, angles and projections are all derived from the component
 * products. Scaling by a factor rounds y symmetrically, because the partner sees the map upside
 * down. Conversions lead to the two- and four-component vectors and, for display, to floats.
 */
using System.Numerics;

namespace Zanpari.Model;

/// <summary>A position or a direction in fixed point. The map lies in the x-y plane.</summary>
public record struct TSVector(FP x, FP y, FP z)
{
    /// <summary>
    /// A field named like the parameter replaces the property the record would generate. Equality
    /// and hash still cover it.
    /// </summary>
    public FP x = x;
    public FP y = y;
    public FP z = z;

    public TSVector(FP all) : this(all, all, all) { }

    public static TSVector zero => default;
    public static TSVector one => new(1, 1, 1);
    public static TSVector left => new(-1, 0, 0);
    public static TSVector right => new(1, 0, 0);
    public static TSVector up => new(0, 1, 0);
    public static TSVector down => new(0, -1, 0);
    public static TSVector back => new(0, 0, -1);
    public static TSVector forward => new(0, 0, 1);
    public static TSVector MinValue => new(FP.MinValue);
    public static TSVector MaxValue => new(FP.MaxValue);
    /// <summary>
    /// Compared with a squared length, so IsNearlyZero holds for lengths below about 0.032.
    /// </summary>
    public static FP ZeroEpsilonSq => TSMath.Epsilon;

    /// <summary>
    /// The sum must stay below 2^31, which limits the length to about 46340. Beyond that it wraps,
    /// and magnitude throws if it comes out negative.
    /// </summary>
    public readonly FP sqrMagnitude => x * x + y * y + z * z;
    public readonly FP magnitude => FP.Sqrt(sqrMagnitude);

    /// <summary>The zero vector stays what it is.</summary>
    public readonly TSVector normalized => this * (FP.One / magnitude);

    public static TSVector operator +(TSVector a, TSVector b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static TSVector operator -(TSVector a, TSVector b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static TSVector operator -(TSVector a) => new(-a.x, -a.y, -a.z);
    /// <summary>
    /// Half of raw -3 would round down to -2 but half of raw 3 to 1; for y the mirrored product
    /// gives -1 and 1.
    /// </summary>
    public static TSVector operator *(TSVector a, FP factor) => new(a.x * factor, FP.MirroredMul(a.y, factor), a.z * factor);
    public static TSVector operator *(FP factor, TSVector a) => a * factor;
    /// <summary>
    /// Needs no mirrored form, since quotients round alike for both signs. A zero divisor makes
    /// each component -1.
    /// </summary>
    public static TSVector operator /(TSVector a, FP divisor) => new(a.x / divisor, a.y / divisor, a.z / divisor);
    /// <summary>
    /// Throws if any component of b is zero, as z is for a vector in the map's plane.
    /// </summary>
    public static TSVector operator %(TSVector a, TSVector b) => new(a.x % b.x, a.y % b.y, a.z % b.z);

    public static FP Distance(TSVector a, TSVector b) => (a - b).magnitude;
    public static FP Dot(TSVector a, TSVector b) => a.x * b.x + a.y * b.y + a.z * b.z;
    /// <summary>
    /// Two vectors in the map's plane give one along z: right crossed with up is forward.
    /// </summary>
    public static TSVector Cross(TSVector a, TSVector b) => new(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);
    public static TSVector Scale(TSVector a, TSVector b) => new(a.x * b.x, a.y * b.y, a.z * b.z);
    public static TSVector Min(TSVector a, TSVector b) => new(TSMath.Min(a.x, b.x), TSMath.Min(a.y, b.y), TSMath.Min(a.z, b.z));
    public static TSVector Max(TSVector a, TSVector b) => new(TSMath.Max(a.x, b.x), TSMath.Max(a.y, b.y), TSMath.Max(a.z, b.z));
    public static TSVector Abs(TSVector a) => Max(a, -a);
    public static TSVector Negate(TSVector a) => -a;
    public static TSVector Normalize(TSVector a) => a.normalized;
    /// <summary>
    /// Does not clamp t: a value of 2 leads past b to 2b - a.
    /// </summary>
    public static TSVector Lerp(TSVector a, TSVector b, FP t) => a + (b - a) * t;
    public static TSVector ClampMagnitude(TSVector a, FP max) => a.magnitude > max ? a.normalized * max : a;
    /// <summary>
    /// Projecting onto the zero vector gives zero: the quotient is -1, but it scales a zero vector.
    /// ProjectOnPlane then returns a unchanged.
    /// </summary>
    public static TSVector Project(TSVector a, TSVector onto) => onto * (Dot(a, onto) / onto.sqrMagnitude);
    public static TSVector ProjectOnPlane(TSVector a, TSVector normal) => a - Project(a, normal);
    public static void Swap(ref TSVector a, ref TSVector b) => (a, b) = (b, a);

    /// <summary>In degrees.</summary>
    public static FP Angle(TSVector a, TSVector b) => FP.Acos(TSMath.Clamp(Dot(a.normalized, b.normalized), -1, 1)) * FP.Rad2Deg;

    /// <summary>
    /// Positive when the cross product does not point against the axis: from right to up around
    /// forward is 90 degrees, from up to right -90.
    /// </summary>
    public static FP SignedAngle(TSVector a, TSVector b, TSVector axis) => Dot(axis, Cross(a, b)) < 0 ? -Angle(a, b) : Angle(a, b);

    public readonly bool IsZero() => this == zero;
    public readonly bool IsNearlyZero() => sqrMagnitude < ZeroEpsilonSq;
    /// <summary>
    /// Changes the variable it is called on; a copy elsewhere keeps its value.
    /// </summary>
    public void MakeZero() => this = zero;
    public readonly TSVector2 ToTSVector2() => new(x, y);
    public readonly TSVector4 ToTSVector4() => new(x, y, z, FP.One);

    /// <summary>For the view only.</summary>
    public readonly Vector3 ToVector() => new(x.AsFloat(), y.AsFloat(), z.AsFloat());

    public override readonly string ToString() => $"({x:f1}, {y:f1}, {z:f1})";
}
