/*
 * Gives the fixed-point number its saturating and raw arithmetic, square roots and inverse
 * trigonometry. Acos builds on Sqrt and Atan, and Asin on Acos, so a change to one moves the
 * results of those above it. Atan2 uses a coarser formula of its own. Sqrt, Acos and Asin throw
 * when the input lies outside their domain.
 */
namespace Zanpari.Model;

public readonly partial struct FP
{
    // These stop at the limits where the operators wrap.
    public static FP OverflowAdd(FP x, FP y) => new(long.CreateSaturating((Int128)x.RawValue + y.RawValue));
    public static FP OverflowSub(FP x, FP y) => new(long.CreateSaturating((Int128)x.RawValue - y.RawValue));

    /// <summary>
    /// The 128-bit product cannot wrap before it is compared. Past the range of long the result is
    /// MaxValue or MinValue, not an infinity.
    /// </summary>
    public static FP OverflowMul(FP x, FP y)
    {
        var product = (Int128)x.RawValue * y.RawValue >> FRACTIONAL_PLACES;
        if (product > MAX_VALUE) return MaxValue;
        return product < MIN_VALUE ? MinValue : new((long)product);
    }

    // These make no exception for the smallest raw value.
    public static FP FastAdd(FP x, FP y) => x + y;
    public static FP FastSub(FP x, FP y) => x - y;
    public static FP FastMul(FP x, FP y) => x * y;
    public static FP FastMod(FP x, FP y) => new(x.RawValue % y.RawValue);
    public static FP FastAbs(FP x) => new((long)Magnitude(x));

    public static FP Sqrt(FP x)
    {
        if (x.RawValue < 0) throw new ArgumentOutOfRangeException(nameof(x), "Negative value passed to Sqrt");
        if (x.RawValue >= 1L << 62) return SqrtByBits((ulong)x.RawValue);

        // The processor's root is only a guess: the integer remainder decides, so the result is the same everywhere.
        var root = (long)(Math.Sqrt(x.RawValue) * 65536);
        // Both terms may wrap, but their difference is small and comes out right. The loops move
        // root until rest lies between 0 and 2 * root; above root, the next integer is nearer. For
        // the number 2, root ends at 6074000999 and the result is 6074001000.
        var rest = (x.RawValue << FRACTIONAL_PLACES) - root * root;
        while (rest < 0) rest += 2 * --root + 1;
        while (rest > 2 * root) rest -= 2 * root++ + 1;
        return new(rest > root ? root + 1 : root);
    }

    public static FP Atan(FP z)
    {
        if (z == Zero) return Zero;
        var negative = z < Zero;
        z = Abs(z);
        var inverted = z > One;
        // The series converges slowly for large values, so it works on the reciprocal, and the
        // angle is later taken from a right angle.
        if (inverted) z = One / z;

        // Euler's series.
        var square = z * z;
        var dividend = square * 2;
        var divisor = (square + One) * 3;
        var sum = One;
        var term = One;
        for (var i = 0; i < 28 && term != Zero; i++)
        {
            term *= dividend / divisor;
            sum += term;
            dividend += square * 2;
            divisor += (square + One) * 2;
        }
        var angle = sum * z / (square + One);
        if (inverted) angle = PiOver2 - angle;
        return negative ? -angle : angle;
    }

    /// <summary>An approximation, good to a third of a degree.</summary>
    public static FP Atan2(FP y, FP x)
    {
        if (x == Zero) return PiOver2 * Sign(y);
        var z = y / x;
        var c = EN2 * 28;
        if (One + c * z * z == MaxValue) return y < Zero ? -PiOver2 : PiOver2;
        // For y = x = 1 this is 1.5708 - 1 / 1.28 = 0.7896, where the exact angle is 0.7854.
        if (Abs(z) >= One) return PiOver2 - z / (z * z + c) - (y < Zero ? Pi : Zero);
        var angle = z / (One + c * z * z);
        if (x > Zero) return angle;
        return y < Zero ? angle - Pi : angle + Pi;
    }

    public static FP Acos(FP x)
    {
        if (x < -One || x > One) throw new ArgumentOutOfRangeException(nameof(x), "Must between -FP.One and FP.One");
        // Zero has to leave here, because the division below would yield -1 for it.
        if (x == Zero) return PiOver2;
        // For -0.5 the quotient is -1.732 and Atan gives -1.047; adding Pi makes it 2.094.
        var angle = Atan(Sqrt(One - x * x) / x);
        return x < Zero ? angle + Pi : angle;
    }

    public static FP Asin(FP x) => PiOver2 - Acos(x);

    /// <summary>Digit by digit: first the upper 48 bits of the result, then, with the remainder shifted up, the lower 16.</summary>
    private static FP SqrtByBits(ulong rest)
    {
        var root = 0UL;
        TakeBits(1UL << 62);
        (rest, root) = rest > uint.MaxValue ? (((rest - root) << 32) - HALF, (root << 32) + HALF) : (rest << 32, root << 32);
        TakeBits(1UL << 30);
        return new((long)(rest > root ? root + 1 : root));

        void TakeBits(ulong bit)
        {
            for (; bit != 0; bit >>= 2)
                (rest, root) = rest >= root + bit ? (rest - root - bit, (root >> 1) + bit) : (rest, root >> 1);
        }
    }
}
