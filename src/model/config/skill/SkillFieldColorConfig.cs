using System.Text.RegularExpressions;

namespace Zanpari.Model;

/// <summary>Words that stand out in skill texts. Each column is such a word and holds its colour.</summary>
public sealed class SkillFieldColorConfig
{
    [NotEmpty] public string 晕眩;

    private OrderedDictionary<string, string> _field_color => field ??= new() { [nameof(晕眩)] = 晕眩 };

    public void Add(string key, string color) => _field_color[key] = color;

    /// <summary>Puts each word into a format that takes its colour and the word: in the player's language, and with its ending.</summary>
    public string Replace(string origin, string format)
    {
        foreach (var (word, color) in _field_color)
            origin = Regex.Replace(origin, Regex.Escape(word.Text()) + "[a-z]*", found => string.Format(format, color, found.Value));
        return origin;
    }
}

public sealed class SkillFieldColorConfigCategory : SingleCategory<SkillFieldColorConfigCategory, SkillFieldColorConfig>;
