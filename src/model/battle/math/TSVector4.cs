/*
 * Does component-wise arithmetic on four FP numbers. The operators, Scale, Min and Max hand a
 * two-argument function to Each, which runs it on x, y, z and w in turn; a single number is first
 * spread over all four by the one-argument constructor. Lengths come from the Dot of a vector with
 * itself.
 */
namespace Zanpari.Model;

/// <summary>Four fixed-point numbers that are computed with as one.</summary>
public readonly record struct TSVector4(FP x, FP y, FP z, FP w)
{
    public TSVector4(FP all) : this(all, all, all, all) { }

    public static TSVector4 zero => default;
    public static TSVector4 one => new(FP.One);
    public static TSVector4 MinValue => new(FP.MinValue);
    public static TSVector4 MaxValue => new(FP.MaxValue);

    public FP sqrMagnitude => Dot(this, this);
    public FP magnitude => FP.Sqrt(sqrMagnitude);

    public static TSVector4 operator +(TSVector4 a, TSVector4 b) => Each(a, b, static (a, b) => a + b);
    public static TSVector4 operator -(TSVector4 a, TSVector4 b) => Each(a, b, static (a, b) => a - b);
    public static TSVector4 operator *(TSVector4 a, FP factor) => Scale(a, new(factor));
    public static TSVector4 operator /(TSVector4 a, FP divisor) => Each(a, new(divisor), static (a, b) => a / b);

    public static FP Dot(TSVector4 a, TSVector4 b) => a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    public static FP Distance(TSVector4 a, TSVector4 b) => (a - b).magnitude;
    public static TSVector4 Scale(TSVector4 a, TSVector4 b) => Each(a, b, static (a, b) => a * b);
    public static TSVector4 Min(TSVector4 a, TSVector4 b) => Each(a, b, TSMath.Min);
    public static TSVector4 Max(TSVector4 a, TSVector4 b) => Each(a, b, TSMath.Max);
    /// <summary>
    /// Takes the larger of each number and its negation, so (-2, 3, 0, -1) gives (2, 3, 0, 1).
    /// </summary>
    public static TSVector4 Abs(TSVector4 a) => Max(a, Negate(a));
    public static TSVector4 Negate(TSVector4 a) => zero - a;
    public static TSVector4 Normalize(TSVector4 a) => a * (FP.One / a.magnitude);
    /// <summary>
    /// The factor is not clamped: 0 gives a, 1 gives b, and 2 goes as far again beyond b.
    /// </summary>
    public static TSVector4 Lerp(TSVector4 a, TSVector4 b, FP t) => a + (b - a) * t;
    /// <summary>
    /// A vector whose length equals max comes back unchanged; only a longer one is scaled.
    /// </summary>
    public static TSVector4 ClampMagnitude(TSVector4 a, FP max) => a.magnitude > max ? Normalize(a) * max : a;

    public bool IsZero() => this == zero;
    /// <summary>
    /// Compares squares to spare the square root, so the limit must be squared too.
    /// </summary>
    public bool IsNearlyZero() => sqrMagnitude < TSVector.ZeroEpsilonSq;
    public TSVector ToTSVector() => new(x, y, z);
    public TSVector2 ToTSVector2() => new(x, y);

    public override string ToString() => $"({x:f1}, {y:f1}, {z:f1}, {w:f1})";

    private static TSVector4 Each(TSVector4 a, TSVector4 b, Func<FP, FP, FP> of) =>
        new(of(a.x, b.x), of(a.y, b.y), of(a.z, b.z), of(a.w, b.w));
}
