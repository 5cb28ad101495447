using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>
/// The word filter: tells whether a text contains a word that players shouldn't show each other. It sees through full-width
/// characters, capitals, and blanks or signs between the letters.
/// </summary>
public static class DirtyWordHelper
{
    private static readonly Dictionary<SystemLanguage, DirtyWordNode> _LANG_NODES = [];
    private static readonly DirtyWordNode _ALL = new();
    private static SystemLanguage _CURRENT;

    static DirtyWordHelper() => LocalizeComponent.on_language_change += static () => _CURRENT = LocalizeComponent.Instance.actual_language;

    public static void Init(Dictionary<SystemLanguage, List<string>> all_assets, SystemLanguage current)
    {
        _CURRENT = current;
        _LANG_NODES.Clear();
        foreach (var (language, words) in all_assets) Append(language, words);
    }

    public static void Append(SystemLanguage language, List<string> words)
    {
        if (!_LANG_NODES.TryGetValue(language, out var node))
            _LANG_NODES.Add(language, node = new DirtyWordNode());
        foreach (var word in words)
        {
            var folded = _ToDBC(word);
            node.Add(folded);
            _ALL.Add(folded);
        }
    }

    /// <summary>Takes the word out of its language. Among the words of all languages it stays.</summary>
    public static void Remove(SystemLanguage language, string word)
    {
        if (_LANG_NODES.TryGetValue(language, out var node)) node.Remove(_ToDBC(word));
    }

    /// <summary>Asks in the current language. So many digits in a row count as a dirty word too; 0 allows any.</summary>
    public static bool IsDirty(string? source_text, int filter_num = 0) => IsDirty(_CURRENT, source_text, filter_num);

    public static bool IsDirty(SystemLanguage language, string? source_text, int filter_num = 0) =>
        _IsDirty(_LANG_NODES.GetValueOrDefault(language, _ALL), source_text, filter_num);

    public static bool IsDirtyInAll(string? source_text, int filter_num = 0) => _IsDirty(_ALL, source_text, filter_num);

    /// <summary>Whether the character is none that words are made of: a word is found across it.</summary>
    public static bool CheckSpecialSym(char character) => !(char.IsAsciiLetterOrDigit(character)
        || character is >= 'А' and <= 'я' or >= '\u0800' and <= '\u9FA5' or >= '\uAC00' and <= '\uD7FF');

    private static bool _IsDirty(DirtyWordNode node, string? source_text, int filter_num)
    {
        var text = _ToDBC(source_text);
        for (var i = 0; i < text.Length; i++)
        {
            if (filter_num > 0 && _CheckNumberSeq(text, i) >= Math.Max(filter_num, 2)) return true;
            if (node.CheckAndGetEndIndex(text, i) >= 0) return true;
        }
        return false;
    }

    /// <summary>How many digits are in a row from here.</summary>
    private static int _CheckNumberSeq(string text, int start)
    {
        var end = start;
        while (end < text.Length && char.IsAsciiDigit(text[end])) end++;
        return end - start;
    }

    private static string _ToDBC(string? text) => string.Create(text?.Length ?? 0, text, static (folded, text) =>
    {
        for (var i = 0; i < folded.Length; i++)
            folded[i] = text![i] switch
            {
                '\u3000' => ' ',
                >= '\uFF01' and <= '\uFF5E' => char.ToLowerInvariant((char)(text[i] - 0xFEE0)),
                var character => char.ToLowerInvariant(character),
            };
    });
}

/// <summary>The words that begin with the same letters, letter by letter.</summary>
internal sealed class DirtyWordNode
{
    private readonly Dictionary<char, DirtyWordNode> _node = [];
    private bool _is_end;

    public void Add(ReadOnlySpan<char> word)
    {
        if (word.IsEmpty) return;
        if (!_node.TryGetValue(word[0], out var next)) _node.Add(word[0], next = new DirtyWordNode());
        if (word.Length == 1) next._is_end = true;
        else next.Add(word[1..]);
    }

    /// <summary>Forgets the word and every letter that no other word needs.</summary>
    public void Remove(ReadOnlySpan<char> word)
    {
        if (word.IsEmpty || !_node.TryGetValue(word[0], out var next)) return;
        if (word.Length == 1) next._is_end = false;
        else next.Remove(word[1..]);
        if (!next._is_end && next._node.Count == 0) _node.Remove(word[0]);
    }

    /// <summary>Where the first word from <paramref name="cursor"/> on ends, -1 when none begins there.</summary>
    public int CheckAndGetEndIndex(string text, int cursor)
    {
        var node = this;
        for (; cursor < text.Length; cursor++)
        {
            if (DirtyWordHelper.CheckSpecialSym(text[cursor])) continue;
            if (!node._node.TryGetValue(text[cursor], out node)) return -1;
            if (node._is_end) return cursor;
        }
        return -1;
    }
}
