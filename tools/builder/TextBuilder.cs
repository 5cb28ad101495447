using System.Reflection;
using System.Text.RegularExpressions;
using Zanpari.Content;
using Zanpari.Model;

namespace Zanpari.Builder;

/// <summary>Reads content/texts and writes the language table.</summary>
public static partial class TextBuilder
{
    /// <summary>
    /// The texts by key. A key is in a line of its own; below it, indented, come its Chinese and its English text, or the
    /// English one alone when the key is the Chinese text.
    /// </summary>
    public static OrderedDictionary<string, string[]> Read(List<string> problems) => Read(Files(), problems);

    public static OrderedDictionary<string, string[]> Read(IEnumerable<(string Name, string Content)> files, List<string> problems)
    {
        var texts = new OrderedDictionary<string, string[]>();
        var origins = new Dictionary<string, string>();
        foreach (var (file, content) in files)
        {
            foreach (Match block in Block().Matches(content))
            {
                var key = Regex.Unescape(block.Groups["key"].Value);
                string[] text = [.. block.Groups["text"].Captures.Select(line => Regex.Unescape(line.Value))];
                if (text.Length > 2) problems.Add($"text '{key}' in {file} has {text.Length} languages");
                if (text is [_] && IsName(key)) problems.Add($"text '{key}' in {file} has only one language");
                Add(key, text is [var english] ? [key, english] : text, file);
            }
            foreach (Match rest in Rest().Matches(Block().Replace(content, "")))
                problems.Add($"'{rest.Groups["line"].Value}' in {file} is no key with texts below it, indented by spaces");
        }
        foreach (var (key, english) in TableContent.Texts) Add(key, [key, english], "content/tables");
        foreach (var (key, text) in texts)
        {
            if (!Marks(text[0]).SequenceEqual(Marks(text[1])))
                problems.Add($"text '{key}' has other placeholders, tags or parts in English");
            if (SourceChecks.IsChinese(text[1]))
                problems.Add($"text '{key}' has Chinese words in English");
            else if (FullWidth().Match(text[1]) is { Success: true } mark)
                problems.Add($"text '{key}' has the full-width '{mark.Value}' in English");
        }
        return texts;

        // Two families may well need the same word, as long as they agree on it.
        void Add(string key, string[] text, string origin)
        {
            if (texts.TryAdd(key, text)) origins.Add(key, origin);
            else if (!texts[key].SequenceEqual(text))
                problems.Add($"text '{key}' is '{texts[key][1]}' in {origins[key]} but '{text[1]}' in {origin}");
        }
    }

    /// <summary>One row a key: the key again, then a column a language. All languages read the same bytes.</summary>
    public static byte[] Write(OrderedDictionary<string, string[]> texts)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write((byte)1);
        writer.Write(texts.Count);
        foreach (var (key, text) in texts)
        {
            Form.WriteText(writer, key);
            writer.Write((byte)3);
            Form.WriteText(writer, key);
            Form.WriteText(writer, text[0]);
            Form.WriteText(writer, text[1]);
        }
        return bytes.ToArray();
    }

    /// <summary>Whether nobody could read the key itself. One of mere signs and placeholders is a text.</summary>
    private static bool IsName(string key) => key.Any(char.IsAsciiLetter) && !SourceChecks.IsChinese(key);

    /// <summary>What a translation keeps: placeholders, tags, and the bars between labels. Only English drops a blank before "%".</summary>
    private static IEnumerable<string> Marks(string text) => Mark().Matches(text).Select(mark => mark.Value.Replace(" %", "%")).Order();

    private static IEnumerable<(string Name, string Content)> Files()
    {
        var content = typeof(TableContent).Assembly;
        foreach (var name in content.GetManifestResourceNames().Order())
        {
            using var reader = new StreamReader(content.GetManifestResourceStream(name)!);
            yield return (name[(name.IndexOf("texts.", StringComparison.Ordinal) + "texts.".Length)..], reader.ReadToEnd() + "\n");
        }
    }

    [GeneratedRegex(@"^(?<key>[^#\s].*)\n([ ]+(?<text>.+)\n)+", RegexOptions.Multiline)]
    private static partial Regex Block();

    [GeneratedRegex(@"^[ \t]*(?<line>[^#\s].*)(\n[ \t]+.+)*", RegexOptions.Multiline)]
    private static partial Regex Rest();

    [GeneratedRegex(@"\{\w+\}( ?%)?|<[^>]+>|\|")]
    private static partial Regex Mark();

    /// <summary>Punctuation that is as wide as a Chinese letter. The typefaces draw curly quotes so too.</summary>
    [GeneratedRegex(@"[\u3000-\u303F\uFF00-\uFFEF“”‘’]")]
    private static partial Regex FullWidth();
}
