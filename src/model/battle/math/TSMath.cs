namespace Zanpari.Model;

/// <summary>What <see cref="Math"/> is to doubles, for <see cref="FP"/>.</summary>
public static class TSMath
{
    public static FP Pi => FP.Pi;
    public static FP PiOver2 => FP.PiOver2;
    public static FP Epsilon => FP.Epsilon;
    public static FP Deg2Rad => FP.Deg2Rad;
    public static FP Rad2Deg => FP.Rad2Deg;
    public static FP Infinity => FP.MaxValue;

    public static FP Max(FP a, FP b) => a > b ? a : b;
    public static FP Min(FP a, FP b) => a < b ? a : b;
    public static FP Clamp(FP value, FP min, FP max) => value < min ? min : Min(value, max);
    public static FP Clamp01(FP value) => Clamp(value, FP.Zero, FP.One);
    public static FP Lerp(FP a, FP b, FP t) => a + (b - a) * Clamp01(t);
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
}
