using System.Globalization;
using System.Text.Json;

namespace Zanpari.Engine;

/// <summary>The drawings that stand for emoji in names and messages.</summary>
internal static class Emoji
{
    /// <summary>Asks for the coloured form of a sign that is also a letter.</summary>
    private const char Colored = '\uFE0F';

    private static Dictionary<string, string>? _names;

    /// <summary>The drawing of the emoji at a place in the text, if there is one, and how many characters it takes.</summary>
    public static Sprite? Find(string text, int at, out int length)
    {
        length = 0;
        if (!char.IsSurrogatePair(text, at) && (at + 1 >= text.Length || text[at + 1] != Colored)) return null;
        length = StringInfo.GetNextTextElementLength(text, at);
        // A family that has no drawing of its own shows its first member.
        var name = Known.GetValueOrDefault(Key(text.AsSpan(at, length))) ?? Known.GetValueOrDefault(Key(text.AsSpan(at, 2)));
        return name == null ? null : Pictures.Get(name);
    }

    private static Dictionary<string, string> Known => _names ??=
        Assets.Has("emoji") ? JsonSerializer.Deserialize<Dictionary<string, string>>(Assets.Bytes("emoji"))! : [];

    private static string Key(ReadOnlySpan<char> emoji)
    {
        var key = "";
        foreach (var rune in emoji.EnumerateRunes())
            if (rune.Value != Colored)
                key += (key.Length > 0 ? "-" : "") + rune.Value.ToString("x4", CultureInfo.InvariantCulture);
        return key;
    }
}
