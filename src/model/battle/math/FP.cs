/*
 * Stores a number as one long that counts steps of 1 / 2^32, and computes with integers alone once
 * a value is in that form. Conversions shift or scale by ONE, while the private constructor and
 * FromRaw take the raw count as it is. Comparison, equality and hash all use the raw value, so
 * they agree with each other. Infinities and NaN are merely reserved raw values at the ends of the
 * range: sums and products treat them like other numbers.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zanpari.Model;

/// <summary>
/// A fixed-point number with 32 fraction bits, so that every machine computes the same battle. Sums and products wrap, a product rounds
/// down, a quotient rounds to the nearest, and a division by zero gives -1.
/// </summary>
public readonly partial struct FP : IEquatable<FP>, IComparable<FP>, IFormattable
{
    public const int NUM_BITS = 64;
    public const int FRACTIONAL_PLACES = 32;

    // Raw values.
    public const long MAX_VALUE = long.MaxValue;
    public const long MIN_VALUE = long.MinValue;
    public const long ONE = 1L << FRACTIONAL_PLACES;
    public const long TEN = 10 * ONE;
    public const long HALF = ONE / 2;
    public const long PI = 13493037704;
    public const long PI_OVER_2 = 6746518852;
    /// <summary>
    /// One step more than 2 * PI, as each constant is cut from its own exact value. The two are not
    /// interchangeable where results must match.
    /// </summary>
    public const long PI_TIMES_2 = 26986075409;
    public const long LN2 = 2977044471;
    /// <summary>
    /// Two to the 31st would need raw 2^63, one more than a long holds; two to the -32nd is raw 1,
    /// the smallest positive number.
    /// </summary>
    public const long LOG2MAX = 31 * ONE;
    public const long LOG2MIN = -32 * ONE;

    private const long FractionMask = ONE - 1;

    private FP(long raw) => RawValue = raw;

    public long RawValue { get; }

    public static FP Zero => default;
    public static FP One => new(ONE);
    public static FP Ten => new(TEN);
    public static FP Half => new(HALF);
    /// <summary>
    /// The raw values beyond MaxValue and MinValue belong to the infinities and NaN. The constants
    /// MAX_VALUE and MIN_VALUE are the ends of long itself, so they differ from these two.
    /// </summary>
    public static FP MaxValue => new(long.MaxValue - 1);
    public static FP MinValue => new(long.MinValue + 2);
    public static FP PositiveInfinity => new(long.MaxValue);
    public static FP NegativeInfinity => new(long.MinValue + 1);
    public static FP NaN => new(long.MinValue);
    public static FP EN1 => new(429496730);
    public static FP EN2 => new(42949673);
    public static FP EN3 => new(4294967);
    public static FP EN4 => new(429497);
    public static FP EN5 => new(42950);
    public static FP EN6 => new(4295);
    public static FP EN7 => new(429);
    public static FP EN8 => new(43);
    /// <summary>
    /// A tolerance of about 0.001, not the smallest step, which is raw 1.
    /// </summary>
    public static FP Epsilon => EN3;
    public static FP Pi => new(PI);
    public static FP PiOver2 => new(PI_OVER_2);
    public static FP PiTimes2 => new(PI_TIMES_2);
    public static FP PiInv => new(1367130551);
    public static FP PiOver2Inv => new(2734261102);
    public static FP Deg2Rad => new(74961321);
    public static FP Rad2Deg => new(246083499217);
    public static FP Log2Max => new(LOG2MAX);
    public static FP Log2Min => new(LOG2MIN);
    public static FP Ln2 => new(LN2);

    /// <summary>The step from one number to the next.</summary>
    public static decimal Precision => FromRaw(1).AsDecimal();

    /// <summary>
    /// FromRaw(1) is the smallest step, whereas the conversion from the integer 1 gives One.
    /// </summary>
    public static FP FromRaw(long raw) => new(raw);
    public static FP FromFloat(float value) => value;
    public static int ToInt(FP value) => value.AsInt();
    public static float ToFloat(FP value) => value.AsFloat();

    public static implicit operator FP(int value) => new((long)value << FRACTIONAL_PLACES);
    /// <summary>
    /// The value must fit an int, since the shift drops the upper 32 bits.
    /// </summary>
    public static implicit operator FP(long value) => new(value << FRACTIONAL_PLACES);
    /// <summary>
    /// The float's own error comes along: 0.1f becomes raw 429496736, while EN1 is 429496730.
    /// Battle constants are better built from EN1 and its kin.
    /// </summary>
    public static implicit operator FP(float value) => FromScaled(value * ONE);
    public static implicit operator FP(double value) => FromScaled(value * ONE);
    public static explicit operator int(FP value) => value.AsInt();
    public static explicit operator long(FP value) => value.AsLong();
    public static explicit operator float(FP value) => value.AsFloat();
    public static explicit operator double(FP value) => value.AsDouble();
    public static explicit operator decimal(FP value) => value.AsDecimal();
    public static explicit operator FP(decimal value) => new((long)(value * ONE));

    /// <summary>Rounds down.</summary>
    public int AsInt() => (int)AsLong();

    /// <summary>Rounds down.</summary>
    public long AsLong() => RawValue >> FRACTIONAL_PLACES;

    public float AsFloat() => RawValue * (1f / ONE);
    public double AsDouble() => RawValue * (1.0 / ONE);
    public decimal AsDecimal() => (decimal)RawValue / ONE;

    public static FP operator +(FP x, FP y) => new(x.RawValue + y.RawValue);
    public static FP operator -(FP x, FP y) => new(x.RawValue - y.RawValue);
    public static FP operator -(FP x) => x.RawValue == long.MinValue ? MaxValue : new(-x.RawValue);
    /// <summary>
    /// The remainder by raw -1 is always 0, but the processor's division can overflow on the
    /// smallest long, so it is not carried out. A zero divisor throws here, unlike in a division.
    /// </summary>
    public static FP operator %(FP x, FP y) => new(y.RawValue == -1 ? 0 : x.RawValue % y.RawValue);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP operator *(FP x, FP y)
    {
        // Splits both factors into a signed whole part and an unsigned fraction. Only the product
        // of the fractions loses bits, and it can fill all 64, hence the unsigned shift. Raw -1
        // times Half gives 2147483647 - 2147483648 = -1, while raw 1 times Half gives 0: products
        // round down, not towards zero.
        var x_low = x.RawValue & FractionMask;
        var x_high = x.RawValue >> 32;
        var y_low = y.RawValue & FractionMask;
        var y_high = y.RawValue >> 32;
        return new(((x_low * y_low) >>> 32) + x_low * y_high + x_high * y.RawValue);
    }

    public static FP operator /(FP x, FP y)
    {
        if (y.RawValue == 0) return -One;
        var negative = (x.RawValue ^ y.RawValue) < 0;
        var remainder = Magnitude(x);
        var divider = Magnitude(y);
        var quotient = 0UL;
        if (remainder == 0) return Zero;

        // Long division with one bit more than the result has, for the rounding. Zeros at the divider's end save steps.
        var zeros = Math.Min(BitOperations.TrailingZeroCount(divider) & ~3, FRACTIONAL_PLACES);
        // Shortening the divider by some zero bits is made up for by starting at a bit lower by as
        // many. For 2 / 3 the divider becomes 3 and bit starts at 1.
        divider >>= zeros;
        for (var bit = FRACTIONAL_PLACES + 1 - zeros; remainder != 0 && bit >= 0; bit--)
        {
            var shift = Math.Min(BitOperations.LeadingZeroCount(remainder), bit);
            bit -= shift;
            (var digits, remainder) = Math.DivRem(remainder << shift, divider);
            // The digits would lose their top bits when shifted into place, so the quotient is out
            // of range and the limit with the right sign is returned.
            if ((digits & ~(ulong.MaxValue >> bit)) != 0) return negative ? MinValue : MaxValue;
            quotient += digits << bit;
            remainder <<= 1;
        }
        // The quotient is twice the result. For 2 / 3 it is 5726623061, which gives 2863311531.
        // The rounding happens before the sign is applied, so a quotient and its mirror image
        // match without help.
        var result = (long)((quotient + 1) >> 1);
        return new(negative ? -result : result);
    }

    public static bool operator ==(FP x, FP y) => x.RawValue == y.RawValue;
    public static bool operator !=(FP x, FP y) => x.RawValue != y.RawValue;
    public static bool operator <(FP x, FP y) => x.RawValue < y.RawValue;
    public static bool operator >(FP x, FP y) => x.RawValue > y.RawValue;
    public static bool operator <=(FP x, FP y) => x.RawValue <= y.RawValue;
    public static bool operator >=(FP x, FP y) => x.RawValue >= y.RawValue;

    /// <summary>
    /// The product, rounded so that -<paramref name="y"/> gives exactly its negative. The two clients of a co-op battle see each other
    /// upside down: whatever scales a vertical distance uses this, or their positions drift apart.
    /// </summary>
    public static FP MirroredMul(FP y, FP factor) => y.RawValue < 0 ? -(-y * factor) : y * factor;

    public static int Sign(FP x) => Math.Sign(x.RawValue);
    public static FP Abs(FP x) => x.RawValue < 0 ? -x : x;
    /// <summary>
    /// Clearing the fraction bits of a two's complement number rounds down for negatives too: -0.5
    /// becomes -1.
    /// </summary>
    public static FP Floor(FP x) => new(x.RawValue & ~FractionMask);
    public static FP Ceiling(FP x) => (x.RawValue & FractionMask) == 0 ? x : Floor(x) + One;

    /// <summary>A half goes to the even neighbour.</summary>
    public static FP Round(FP x) => Floor(new(x.RawValue + HALF - 1 + (x.AsLong() & 1)));

    /// <summary>
    /// Unlike a float's NaN, this one equals itself, and it sorts below all other values.
    /// </summary>
    public static bool IsNaN(FP x) => x == NaN;
    public static bool IsInfinity(FP x) => x == PositiveInfinity || x == NegativeInfinity;

    public bool Equals(FP other) => this == other;
    public override bool Equals(object? obj) => obj is FP other && this == other;
    public override int GetHashCode() => RawValue.GetHashCode();
    public int CompareTo(FP other) => RawValue.CompareTo(other.RawValue);
    /// <summary>
    /// Goes through float, so numbers that differ only in their low bits can print alike.
    /// </summary>
    public override string ToString() => AsFloat().ToString();
    public string ToString(string? format, IFormatProvider? provider = null) => AsFloat().ToString(format, provider);

    /// <summary>
    /// The cast cuts towards zero: the double 0.1 gives raw 429496729, one step below EN1.
    /// </summary>
    private static FP FromScaled(double raw) => double.IsPositiveInfinity(raw) ? NaN : new((long)raw);
    /// <summary>
    /// The smallest long stays itself when negated, and read as unsigned it is the correct 2^63.
    /// </summary>
    private static ulong Magnitude(FP x) => (ulong)(x.RawValue < 0 ? -x.RawValue : x.RawValue);
}
