/*
 * Turns numbers into short strings with a unit and at most one decimal, wraps text in colour tags
 * and tests strings for emptiness. The number overloads pick a unit by size and leave the writing
 * to ToShort.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Zanpari.View;

public static class StringExtensions
{
    /// <summary>1.5K, 1.9M, 2B.</summary>
    public static string ToShortString(this long number) => number switch
    {
        > 1_000_000_000 => ToShort(number / 1e9f, "B"),
        > 1_000_000 => ToShort(number / 1e6f, "M"),
        > 1_000 => ToShort(number * 0.001f, "K"),
        _ => number.ToString(CultureInfo.InvariantCulture),
    };

    public static string ToShortString(this int number) => ToShortString((long)number);

    /// <summary>
    /// The bounds are exclusive, so 1000 stays "1000" and 1001 becomes "1K". Unlike whole numbers,
    /// small values are rounded too: 12.34 gives "12.3". Negative ones never get a unit.
    /// </summary>
    public static string ToShortString(this float number) => number switch
    {
        > 1e9f => ToShort(number / 1e9f, "B"),
        > 1e6f => ToShort(number / 1e6f, "M"),
        > 1e3f => ToShort(number * 0.001f, "K"),
        _ => ToShort(number, ""),
    };

    /// <param name="text">What is coloured.</param>
    /// <param name="colorHex">Without the leading '#'.</param>
    public static string ToColorText(this string text, string colorHex) => $"<color=#{colorHex}>{text}</color>";

    /// <summary>
    /// Can be called on null; after a false result the compiler treats the text as not null.
    /// </summary>
    public static bool IsEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    private static string ToShort(float number, string unit) => number.ToString("0.#", CultureInfo.InvariantCulture) + unit;
}
