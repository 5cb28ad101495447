/*
 * Offers fixed-point helpers without any state: clamping, interpolation, angles in degrees,
 * damping, powers and logarithms. Simple members forward to FP. Pow goes through Log2 and Pow2,
 * and the shorter SmoothDamp overloads fill in defaults and end in the longest. The speed of a
 * damped motion lives with the caller, who must pass the same variable at each step.
 */
namespace Zanpari.Model;

/// <summary>What <see cref="Math"/> is to doubles, for <see cref="FP"/>.</summary>
public static class TSMath
{
    public static FP Pi => FP.Pi;
    public static FP PiOver2 => FP.PiOver2;
    public static FP Epsilon => FP.Epsilon;
    public static FP Deg2Rad => FP.Deg2Rad;
    public static FP Rad2Deg => FP.Rad2Deg;
    /// <summary>
    /// The largest ordinary number, not FP.PositiveInfinity.
    /// </summary>
    public static FP Infinity => FP.MaxValue;

    public static FP Max(FP a, FP b) => a > b ? a : b;
    public static FP Max(FP a, FP b, FP c) => Max(Max(a, b), c);
    public static FP Min(FP a, FP b) => a < b ? a : b;
    /// <summary>
    /// The lower bound is tested first. With crossed bounds nothing is thrown: Clamp(5, 10, 0)
    /// gives 10 and Clamp(12, 10, 0) gives 0.
    /// </summary>
    public static FP Clamp(FP value, FP min, FP max) => value < min ? min : Min(value, max);
    public static FP Clamp01(FP value) => Clamp(value, FP.Zero, FP.One);
    public static FP Lerp(FP a, FP b, FP t) => a + (b - a) * Clamp01(t);
    /// <summary>
    /// Works for falling ranges too, since both differences change sign: from 10 to 0, the value 4
    /// gives -6 / -10 = 0.6.
    /// </summary>
    public static FP InverseLerp(FP a, FP b, FP value) => a == b ? FP.Zero : Clamp01((value - a) / (b - a));
    public static FP Distance(FP a, FP b) => FP.Abs(a - b);
    public static FP Floor(FP value) => FP.Floor(value);
    public static FP Ceiling(FP value) => FP.Ceiling(value);
    public static FP Round(FP value) => FP.Round(value);
    public static FP Abs(FP value) => FP.Abs(value);
    public static FP Sqrt(FP value) => FP.Sqrt(value);
    public static int Sign(FP value) => FP.Sign(value);
    public static FP Asin(FP value) => FP.Asin(value);
    public static FP Acos(FP value) => FP.Acos(value);
    public static FP Atan(FP value) => FP.Atan(value);
    public static FP Atan2(FP y, FP x) => FP.Atan2(y, x);

    /// <summary>
    /// The weights are s for b, t for c, and the remaining 1 - s - t for a.
    /// </summary>
    public static FP Barycentric(FP a, FP b, FP c, FP s, FP t) => a + s * (b - a) + t * (c - a);
    public static FP SmoothStep(FP a, FP b, FP s) => Hermite(a, FP.Zero, b, FP.Zero, Clamp01(s));

    /// <summary>From <paramref name="p"/> with the slope <paramref name="m"/> to <paramref name="q"/> with <paramref name="n"/>.</summary>
    public static FP Hermite(FP p, FP m, FP q, FP n, FP s) =>
        p + m * s + (3 * (q - p) - 2 * m - n) * s * s + (2 * (p - q) + m + n) * s * s * s;

    /// <summary>The spline from <paramref name="b"/> to <paramref name="c"/>.</summary>
    public static FP CatmullRom(FP a, FP b, FP c, FP d, FP s) =>
        (2 * b + (c - a) * s + (2 * a - 5 * b + 4 * c - d) * s * s + (3 * b - a - 3 * c + d) * s * s * s) * FP.Half;

    /// <summary>
    /// Returns the target itself once it is within reach, so the motion ends exactly there. A
    /// negative step leads away from it.
    /// </summary>
    public static FP MoveTowards(FP current, FP target, FP step) =>
        Distance(target, current) <= step ? target : current + step * Sign(target - current);

    /// <summary>
    /// Rounding down keeps negative input in the range: -30 over 360 gives -30 + 360 = 330. With a
    /// length of zero, t comes back unchanged.
    /// </summary>
    public static FP Repeat(FP t, FP length) => t - Floor(t / length) * length;

    /// <summary>The shorter way round, in degrees.</summary>
    public static FP DeltaAngle(FP current, FP target)
    {
        // From 350 to 10 the difference -340 repeats to 20; from 10 to 350 it is 340 and becomes
        // -20. Exactly half a turn stays 180.
        var angle = Repeat(target - current, 360);
        return angle > 180 ? angle - 360 : angle;
    }

    /// <summary>
    /// The result is not brought back into one turn: from 350 towards 10 with a step of 30 it is
    /// 370.
    /// </summary>
    public static FP MoveTowardsAngle(FP current, FP target, float step) =>
        MoveTowards(current, current + DeltaAngle(current, target), step);

    public static FP SmoothDamp(FP current, FP target, ref FP velocity, FP smooth_time) =>
        SmoothDamp(current, target, ref velocity, smooth_time, Infinity);

    /// <summary>
    /// Assumes a step of 0.02; a caller with another rate must pass its own delta_time.
    /// </summary>
    public static FP SmoothDamp(FP current, FP target, ref FP velocity, FP smooth_time, FP max_speed) =>
        SmoothDamp(current, target, ref velocity, smooth_time, max_speed, FP.EN2);

    /// <summary>One step of a critically damped spring. It never overshoots.</summary>
    public static FP SmoothDamp(FP current, FP target, ref FP velocity, FP smooth_time, FP max_speed, FP delta_time)
    {
        // Keeps the next division away from zero, which would yield -1 for omega.
        smooth_time = Max(FP.EN4, smooth_time);
        var omega = 2 / smooth_time;
        var x = omega * delta_time;
        var decay = 1 / (1 + x + FP.EN2 * 48 * x * x + FP.EN3 * 235 * x * x * x);
        // An unlimited speed is MaxValue, and its plain product with a smooth_time above 1 would
        // wrap.
        var limit = FP.OverflowMul(max_speed, smooth_time);
        var change = Clamp(current - target, -limit, limit);
        var push = (velocity + omega * change) * delta_time;
        velocity = (velocity - omega * push) * decay;
        var result = current - change + (change + push) * decay;
        // Returns the result while it is still on the side of the target where it started;
        // otherwise it stops dead on the target.
        if (target > current != result > target) return result;
        velocity = FP.Zero;
        return target;
    }

    public static FP Pow(FP b, FP e)
    {
        // Comes before the zero base, so zero to the power of zero is One. A negative base reaches
        // Log2 and throws, even for a whole exponent.
        if (b == FP.One || e == FP.Zero) return FP.One;
        if (b == FP.Zero) return e < FP.Zero ? FP.MaxValue : FP.Zero;
        return Pow2(Log2(b) * e);
    }

    public static FP Pow2(FP x)
    {
        if (x < FP.Zero) return FP.One / Pow2(-x);
        if (x >= FP.Log2Max) return FP.MaxValue;
        var fraction = x - Floor(x);
        var sum = FP.One;
        var term = FP.One;
        for (var k = 1; term != FP.Zero; k++) sum += term = fraction * term * FP.Ln2 / k;
        // The series covers only the fraction, so sum is below 2 and the whole part can be a
        // shift. For 3.5 that is 1.4142 shifted by 3, or 11.314. The check against Log2Max keeps
        // the shift at 30 or less.
        return FP.FromRaw(sum.RawValue << x.AsInt());
    }

    public static FP Ln(FP x) => Log2(x) * FP.Ln2;

    public static FP Log2(FP x)
    {
        if (x <= FP.Zero) throw new ArgumentOutOfRangeException(nameof(x), "Non-positive value passed to Ln");
        var y = FP.Zero;
        for (; x < FP.One; y -= FP.One) x += x;
        // Brings x between 1 and 2 and counts the whole part: 8 takes three halvings, so y is 3,
        // and 0.25 took two doublings, so y is -2.
        for (; x >= 2; y += FP.One) x *= FP.Half;
        // Squaring doubles the logarithm, which brings its next bit before the point.
        for (var bit = FP.HALF; bit > 0; bit >>= 1)
            if ((x *= x) >= 2) (x, y) = (x * FP.Half, y + FP.FromRaw(bit));
        return y;
    }
}
