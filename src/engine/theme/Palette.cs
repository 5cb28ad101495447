namespace Zanpari.Engine;

/// <summary>Colours of a button: its face from top to bottom, its outline, and the edge on which the face stands.</summary>
public readonly record struct Tone(Color Top, Color Bottom, Color Outline, Color Edge);

/// <summary>The text colours that are legible on one kind of background.</summary>
public sealed record Ink(Color Plain, Color Accent, Color Good, Color Warning)
{
    public static readonly Ink OnNight = Of("#f1ecff", "#ffe9a8", "#9be87f", "#ff7a86");
    public static readonly Ink OnCream = Of("#5a3a1a", "#b8501f", "#2f8a3c", "#d92b3f");
    public static readonly Ink OnWhite = Of("#3a2b55", "#6a43d0", "#2f8a3c", "#d92b3f");

    private static Ink Of(string plain, string accent, string good, string warning) =>
        new(Color.Parse(plain), Color.Parse(accent), Color.Parse(good), Color.Parse(warning));
}

/// <summary>The game's colours by name.</summary>
public static class Palette
{
    public static readonly IReadOnlyDictionary<string, Color> Colors = new Dictionary<string, Color>
    {
        ["dark"] = Color.Parse("#3a2b55"),
        ["brown"] = Color.Parse("#5a3a1a"),
        ["light"] = Color.White,
        ["accent"] = Color.Parse("#ffe9a8"),
        ["warning"] = Color.Parse("#ff3b4e"),
        ["halo"] = Color.Parse("#2b2140"),
    };

    /// <summary>Of buttons and bars.</summary>
    public static readonly IReadOnlyDictionary<string, Tone> Tones = new Dictionary<string, Tone>
    {
        ["gold"] = Tone("#ffe266", "#ffb000", "#8a4b00", "#d98200"),
        ["blue"] = Tone("#7cc4ff", "#3f8cff", "#173e8a", "#2b66cf"),
        ["purple"] = Tone("#c9a0ff", "#8a55f0", "#3a1a86", "#6a38cc"),
        ["green"] = Tone("#9be87f", "#4fbf5a", "#17602a", "#35953f"),
        ["grey"] = Tone("#d9d4e6", "#a9a2c0", "#4d4768", "#857d9f"),
        ["red"] = Tone("#ff9a8f", "#f0455a", "#7d1230", "#c42b45"),
    };

    /// <summary>
    /// Of cards, pills, rings and glows. Those that tell how rare something is go by its rarity, from 1 for the commonest: "card.3".
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Color> Qualities = WithRarities(new()
    {
        ["grey"] = Color.Parse("#a9a2c0"),
        ["green"] = Color.Parse("#7bd88f"),
        ["blue"] = Color.Parse("#5aa9ff"),
        ["purple"] = Color.Parse("#b77bff"),
        ["orange"] = Color.Parse("#ffb13d"),
        ["mythic"] = Color.Parse("#ff5d73"),
    });

    private static Dictionary<string, Color> WithRarities(Dictionary<string, Color> colors)
    {
        // What has no rarity, 0, looks common.
        foreach (var (rarity, name) in new[] { "grey", "grey", "blue", "purple", "orange", "mythic" }.Index())
            colors.Add($"{rarity}", colors[name]);
        return colors;
    }

    private static Tone Tone(string top, string bottom, string outline, string edge) =>
        new(Color.Parse(top), Color.Parse(bottom), Color.Parse(outline), Color.Parse(edge));
}
