using System.Text.RegularExpressions;

namespace Zanpari.Engine;

/// <summary>Players' own words inside our texts.</summary>
public static partial class Literals
{
    // Unicode's marks for an isolated run of text. They are never drawn.
    internal const char Begin = '\u2068', End = '\u2069';

    /// <summary>
    /// Marks a name or message so that it shows letter for letter wherever it is put: its tags are not read, and it is never translated.
    /// For showing only; don't store, send or compare the result.
    /// </summary>
    public static string Literal(this string? words) => string.IsNullOrEmpty(words) ? "" : Begin + Unmarked(words) + End;

    /// <summary>The text without the marks.</summary>
    public static string Unmarked(string text) => text.Replace($"{Begin}", "").Replace($"{End}", "");

    /// <summary>The text without the players' words in it.</summary>
    public static string Without(string text) => Marked().Replace(text, "");

    [GeneratedRegex("\u2068[^\u2069]*\u2069?")]
    private static partial Regex Marked();
}
