/*
 * Shortens counters by handing them to NumberFormatUtil, except for long values of ten billion and
 * more in the UNIT format, which are written here in billions. The extensions put the result
 * straight into a Text.
 */
using System.Globalization;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Numbers as short as a counter wants them, in every language alike: 12.3k, 15M, 10b.</summary>
public static class NewNumberFormatUtil
{
    private const long Billion = 1_000_000_000;

    public static string FromNumber(int number, NumberFormatType type) => NumberFormatUtil.FromNumber(number, type);

    /// <summary>
    /// 12,345,678,901 is divided to about 12.35 and written as "12.3b"; exactly ten billion gives
    /// "10b". The invariant culture keeps the decimal point the same in every language.
    /// </summary>
    public static string FromNumber(long number, NumberFormatType type) => type == NumberFormatType.UNIT && number >= 10 * Billion
        ? ((float)number / Billion).ToString("0.#b", CultureInfo.InvariantCulture)
        : NumberFormatUtil.FromNumber(number, type);
}

public static class NewNumberFormatExtension
{
    public static void FromNumber(this Text text, int number, NumberFormatType type) =>
        text.Value = NewNumberFormatUtil.FromNumber(number, type);

    public static void FromNumber(this Text text, long number, NumberFormatType type) =>
        text.Value = NewNumberFormatUtil.FromNumber(number, type);
}
