/*
 * Turns whole numbers into display text and writes it to Text labels. The int overloads widen to
 * long, so the switch in the long overload of NumberFormatUtil decides each result. The invariant
 * culture keeps separators the same whatever the device's language.
 */
using System.Globalization;
using Zanpari.Engine;

namespace Zanpari.Framework;

public enum NumberFormatType
{
    DEFUALT = 1,

    /// <summary>Short, with a letter for thousands and millions: 12.3k.</summary>
    UNIT = 2,

    /// <summary>In groups of three digits: 12,345.</summary>
    SPILT = 3,
}

public static class NumberFormatUtil
{
    public static string FromNumber(int number, NumberFormatType type = NumberFormatType.UNIT) => FromNumber((long)number, type);

    /// <summary>
    /// UNIT tests the larger limit first: 12,345,678 gives 12.3M, 12,345 gives 12.3k and 9,999
    /// stays as it is. Negative numbers reach neither limit and are not shortened. An undeclared
    /// type gives empty text.
    /// </summary>
    public static string FromNumber(long number, NumberFormatType type = NumberFormatType.UNIT) => type switch
    {
        NumberFormatType.DEFUALT => number.ToString(CultureInfo.InvariantCulture),
        NumberFormatType.UNIT when number >= 10_000_000 => Short(number, 1_000_000) + "M",
        NumberFormatType.UNIT when number >= 10_000 => Short(number, 1_000) + "k",
        NumberFormatType.UNIT => number.ToString(CultureInfo.InvariantCulture),
        NumberFormatType.SPILT => number.ToString("N0", CultureInfo.InvariantCulture),
        _ => "",
    };

    /// <summary>
    /// The "#" drops a zero tenth, so 20,000 gives 20k, not 20.0k.
    /// </summary>
    private static string Short(long number, float unit) => (number / unit).ToString("0.#", CultureInfo.InvariantCulture);
}

public static class NumberFormatExtension
{
    public static void FromNumber(this Text text, int number, NumberFormatType type = NumberFormatType.UNIT) =>
        text.FromNumber((long)number, type);

    public static void FromNumber(this Text text, long number, NumberFormatType type = NumberFormatType.UNIT) =>
        text.Value = NumberFormatUtil.FromNumber(number, type);
}
