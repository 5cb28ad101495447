using System.Text.RegularExpressions;

namespace Zanpari.Builder;

/// <summary>Finds strings in the sources that name nothing, which the compiler can't see.</summary>
public static partial class SourceChecks
{
    public static bool IsChinese(string text) => text.Any(letter => letter is >= '\u4e00' and <= '\u9fff');

    /// <summary>Texts that code shows or refuses with but that have no English, and badges whose red dot nothing switches.</summary>
    public static IEnumerable<string> Faults(string repository, Func<string, bool> hasText)
    {
        var code = Read(repository, "*.cs");
        foreach (var (file, text) in code)
            foreach (Match use in Translated().Matches(text))
            {
                var written = use.Groups[1].Value;
                if (!IsChinese(written)) continue;
                var key = Regex.Unescape(written);
                if (!hasText(key)) yield return $"{Place(file, text, use)}: '{key}' has no English in content/texts";
            }

        // The server's refusals are shown as they come: a word that is no key would be all that the player reads.
        foreach (var (file, text) in Read(repository, "*.cs", "src/server"))
            foreach (Match refusal in Refusal().Matches(text))
                foreach (Match word in Quoted().Matches(refusal.Value))
                {
                    var key = Regex.Unescape(word.Groups[1].Value);
                    if (!hasText(key)) yield return $"{Place(file, text, refusal)}: the refusal '{key}' has no English in content/texts";
                }

        // The tables name the dots of missions and activity points.
        code.AddRange(Read(repository, "*.cs", "content/tables"));
        var dots = new Regex(string.Join('|',
            from source in code
            from Match switched in Switch().Matches(source.Text)
            from Match name in Quoted().Matches(switched.Value)
            select $"^{string.Join(@"\w+", Hole().Split(name.Groups[1].Value).Select(Regex.Escape))}$"));
        foreach (var (file, text) in Read(repository, "*.xml"))
            foreach (Match badge in Badge().Matches(text))
                foreach (var type in badge.Groups[1].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    if (!dots.IsMatch(type))
                        yield return $"{Place(file, text, badge)}: nothing switches the red dot '{type}'";
    }

    private static List<(string File, string Text)> Read(string repository, string pattern, string top = "src") =>
    [
        .. from file in Directory.EnumerateFiles(Path.Combine(repository, top), pattern, SearchOption.AllDirectories)
           where !Path.GetRelativePath(repository, file).Split(Path.DirectorySeparatorChar).Any(folder => folder is "bin" or "obj")
           select (Path.GetFileName(file), File.ReadAllText(file)),
    ];

    private static string Place(string file, string text, Match match) => $"{file}:{text.AsSpan(0, match.Index).Count('\n') + 1}";

    [GeneratedRegex("""
        "((?:[^"\\\n]|\\.)*)"\.Text\(\)
        """)]
    private static partial Regex Translated();

    /// <summary>Up to the statement's end, as the key may depend on something.</summary>
    [GeneratedRegex(@"\b(Because\(|ResultCodeException\b)[^;{]*;")]
    private static partial Regex Refusal();

    /// <summary>Up to the type's end: a call that switches a dot, a constant or list that is named for dots, or a table's column.</summary>
    [GeneratedRegex(@"(RedDotManager\.Set(Of)?\(|[dD]ots? = )\s*(\[[^\]]*|[^,;]*)")]
    private static partial Regex Switch();

    [GeneratedRegex("""
        "([^"]*)"
        """)]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Hole();

    [GeneratedRegex("""<RedDot\s[^>]*?\btype="([^"]*)""")]
    private static partial Regex Badge();
}
