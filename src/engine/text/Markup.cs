using System.Globalization;
using System.Text;
using Topten.RichTextKit;

namespace Zanpari.Engine;

/// <summary>
/// Reads a text with its tags: &lt;color=V&gt;, &lt;size=N&gt;, &lt;link=ID&gt;, &lt;sprite=N&gt;, &lt;nobr&gt; and &lt;br&gt;.
/// What is no tag is shown as written. Emoji turn into drawings.
/// </summary>
internal sealed class Markup
{
    // Stands for a picture: as wide as high, lines break beside it as beside any Chinese letter, and it goes with words in any direction.
    private const char PictureLetter = '〓';

    // Unicode's marks around words that keep an order of their own within others.
    public const char LeftToRight = '\u2066', RightToLeft = '\u2067', EndOfOrder = '\u2069';

    private static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = Color.Parse("#ff4545"), ["green"] = Color.Parse("#4fd65a"),
        ["blue"] = Color.Parse("#4aa0ff"), ["yellow"] = Color.Parse("#ffe14d"), ["orange"] = Color.Parse("#ffa53d"),
        ["purple"] = Color.Parse("#b77bff"), ["cyan"] = Color.Parse("#4de3f0"), ["magenta"] = Color.Parse("#ff6ad5"),
        ["grey"] = Color.Parse("#a9a2c0"), ["gray"] = Color.Parse("#a9a2c0"),
    };

    private readonly Stack<Letters> _colors = new(), _sizes = new(), _links = new();
    private readonly StringBuilder _run = new();
    private readonly List<int> _places = [];
    private readonly TextBlock _block;
    private readonly IReadOnlyList<Sprite>? _icons;
    private Letters _letters;
    private StringBuilder? _plain;

    private Markup(TextBlock block, Letters letters, IReadOnlyList<Sprite>? icons)
    {
        _block = block;
        _letters = letters;
        _icons = icons;
    }

    /// <param name="icons">What &lt;sprite=N&gt; shows.</param>
    /// <returns>For each letter of the block its place in the text.</returns>
    public static List<int> Read(string text, bool rich, Letters letters, IReadOnlyList<Sprite>? icons, TextBlock into)
    {
        var markup = new Markup(into, letters, icons);
        markup.Read(text, rich);
        return markup._places;
    }

    /// <summary>The letters that a reader sees, without tags and pictures.</summary>
    public static string Plain(string text, bool rich)
    {
        var markup = new Markup(new TextBlock(), new Letters(Font.Plain, 1), null) { _plain = new StringBuilder() };
        markup.Read(text, rich);
        return markup._plain.ToString();
    }

    private void Read(string text, bool rich)
    {
        var isLiteral = !rich;
        if (isLiteral) SetOrder(OrderOf(text), 0);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is Literals.Begin or Literals.End)
            {
                if (!rich) continue;
                isLiteral = text[i] == Literals.Begin;
                SetOrder(EndOfOrder, i);
                if (isLiteral) SetOrder(OrderOf(text.AsSpan(i + 1)), i);
                continue;
            }
            var end = !isLiteral && text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end > 0 && TryTag(text.AsSpan(i + 1, end - i - 1), i)) i = end;
            else AddLetter(text, ref i);
        }
        SetOrder(EndOfOrder, text.Length);
        EndRun();
    }

    /// <summary>Players' words read as their first letter does.</summary>
    public static bool ReadsRightToLeft(string words) => OrderOf(words) == RightToLeft;

    /// <summary>Letters from right to left would turn our sentence around a player's words, so these need a mark. Most have none.</summary>
    private static char OrderOf(ReadOnlySpan<char> words)
    {
        var order = RightToLeft;
        foreach (var letter in words)
        {
            if (letter == Literals.End) break;
            if (!char.IsLetter(letter)) continue;
            if (letter is >= '\u0590' and < '\u0900' or >= '\ufb1d' and < '\ufe00' or >= '\ufe70' and < '\uff00') return order;
            order = LeftToRight;
        }
        return EndOfOrder;
    }

    private void SetOrder(char order, int place)
    {
        if (_letters.Order == order) return;
        // Behind a letter without width a blank at the end still belongs to the words, and the caret goes on from there.
        ReadOnlySpan<char> marks = _letters.RightToLeft ? ['\u200f', order] : [order];
        Change(_letters with { Order = order });
        _block.AddText(marks, _letters);
        foreach (var _ in marks) _places.Add(place);
    }

    private void AddLetter(string text, ref int i)
    {
        var letter = text[i];
        if (Emoji.Find(text, i, out var length) is { } emoji)
        {
            AddPicture(emoji, i);
            i += length - 1;
        }
        else if (i + 1 < text.Length && char.IsSurrogatePair(letter, text[i + 1]))
        {
            Add(letter, i);
            _run.Append(text[++i]);
        }
        else if (letter == '\r')
        {
            if (i + 1 >= text.Length || text[i + 1] != '\n') AddBreak(i);
        }
        else if (letter == '\n') AddBreak(i);
        // Half an emoji, cut off by a limit of length, is left out.
        else if (!char.IsControl(letter) && !char.IsSurrogate(letter) && !IsOrder(letter)) Add(letter, i);
    }

    /// <summary>One of Unicode's marks that change the order of what stands around them. Those that players write are left out.</summary>
    public static bool IsOrder(int letter) =>
        letter is '\u061c' or '\u200e' or '\u200f' or >= '\u202a' and <= '\u202e' or >= '\u2066' and <= '\u2069';

    // The layout wants each paragraph to end what it has begun.
    private void AddBreak(int place)
    {
        var order = _letters.Order;
        SetOrder(EndOfOrder, place);
        Add('\n', place);
        SetOrder(order, place + 1);
    }

    private void Add(char letter, int place)
    {
        _run.Append(letter);
        _places.Add(place);
    }

    private void AddPicture(Sprite picture, int place)
    {
        var outer = _letters;
        Change(outer with { Picture = picture, Tint = Color.White });
        Add(PictureLetter, place);
        Change(outer);
    }

    private bool TryTag(ReadOnlySpan<char> tag, int place)
    {
        var equals = tag.IndexOf('=');
        var name = (equals < 0 ? tag : tag[..equals]).ToString().ToLowerInvariant();
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');
        switch (name)
        {
            case "br":
                Add('\n', place);
                return true;
            // Words of other players, which must not leave the window: they break like any text.
            case "nobr" or "/nobr":
                return true;
            case "color" when TryColor(value, out var color):
                _colors.Push(_letters);
                Change(_letters with { Tint = color });
                return true;
            case "/color":
                if (_colors.TryPop(out var colored)) Change(_letters with { Tint = colored.Tint });
                return true;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000:
                _sizes.Push(_letters);
                Change(_letters with { Size = size });
                return true;
            case "/size":
                if (_sizes.TryPop(out var sized)) Change(_letters with { Size = sized.Size });
                return true;
            case "link" when value.Length > 0:
                _links.Push(_letters);
                Change(_letters with { Link = value.ToString() });
                return true;
            case "/link":
                if (_links.TryPop(out var linked)) Change(_letters with { Link = linked.Link });
                return true;
            case "sprite" when int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var index):
                if (index < _icons?.Count) AddPicture(_icons[index], place);
                return true;
            default:
                return false;
        }
    }

    private static bool TryColor(ReadOnlySpan<char> value, out Color color) =>
        Color.TryParse(value, out color) || Names.TryGetValue(value.ToString(), out color);

    private void Change(Letters letters)
    {
        EndRun();
        _letters = letters;
    }

    private void EndRun()
    {
        if (_run.Length == 0) return;
        var text = _run.ToString().AsSpan();
        _run.Clear();
        if (_letters.Picture == null) _plain?.Append(text);
        if (_letters.Font != Font.Display || _letters.Picture != null)
        {
            AddWords(text, _letters.Font);
            return;
        }
        var start = 0;
        var font = Font.Display;
        for (var i = 0; i < text.Length; i++)
        {
            var next = DisplayFont(text[i..], font);
            if (next == font) continue;
            if (i > start) AddWords(text[start..i], font);
            start = i;
            font = next;
        }
        AddWords(text[start..], font);
    }

    private void AddWords(ReadOnlySpan<char> text, Font font)
    {
        var letters = _letters with { Font = font };
        if (font != Font.Latin && letters.Halo == 0)
        {
            _block.AddText(text, letters);
            return;
        }
        // Halos would fill the gap between two words, and kerning close it before a V or a T. Letters of different sizes have none.
        var blank = letters with { Size = letters.Size * 0.999f, Gap = letters.Halo * 0.75f };
        foreach (var word in text.Split(' '))
        {
            if (word.Start.Value > 0) _block.AddText(" ", blank);
            if (!text[word].IsEmpty) _block.AddText(text[word], letters);
        }
    }

    /// <summary>
    /// The font that shows the first letter of a text in display type. A sign goes with the letter or figure behind it, or before it.
    /// </summary>
    private static Font DisplayFont(ReadOnlySpan<char> text, Font before)
    {
        if (text[0] == ' ') return before;
        // A Chinese typeface has these dots in the middle of the line.
        if (text[0] == '…') return before == Font.Display ? before : Font.Latin;
        if (!IsLatin(text[0])) return Font.Display;
        foreach (var letter in text)
        {
            if (!IsLatin(letter)) break;
            if (char.IsAsciiDigit(letter)) return Font.Heavy;
            if (char.IsLetter(letter)) return Font.Latin;
        }
        return before == Font.Display ? Font.Heavy : before;
    }

    private static bool IsLatin(char letter) => letter is > ' ' and < '\u0250' or '×' or '¥' or '€';
}
