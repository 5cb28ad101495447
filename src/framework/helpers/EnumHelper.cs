namespace Zanpari.Framework;

public static class EnumHelper
{
    /// <summary>The place of a value among its enumeration's values, -1 when it is none of them.</summary>
    public static int EnumIndex<T>(int value) where T : struct, Enum =>
        Array.FindIndex(Enum.GetValues<T>(), candidate => candidate.ToInt64() == value);

    /// <summary>The value of exactly this name, else the default.</summary>
    public static T FromString<T>(string str) where T : struct, Enum =>
        Enum.IsDefined(typeof(T), str) ? Enum.Parse<T>(str) : default;

    /// <summary>Every value of the enumeration whose bits are all set, a 0 included.</summary>
    public static IEnumerable<T> Flags<T>(this T input) where T : struct, Enum =>
        Enum.GetValues<T>().Where(value => input.HasFlag(value));

    public static int ToInt32(this Enum input) => Convert.ToInt32(input);
    public static uint ToUInt32(this Enum input) => Convert.ToUInt32(input);
    public static long ToInt64(this Enum input) => Convert.ToInt64(input);
    public static ulong ToUInt64(this Enum input) => Convert.ToUInt64(input);
}
