/*
 * Turns attribute text into typed values for UIFileReader, which passes the type of the property
 * to fill. Read handles enums itself and looks up other types in a table that pairs a reader with
 * a description of what it accepts. A reader returns null for text it can't use, and Read turns
 * that into a FormatException with the description as its message.
 */
using System.Globalization;
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Reads the values of attributes. Each kind says in words what it expects, for the author who wrote something else.</summary>
internal static class Words
{
    // Filled in only when a message is needed: listing the motions searches every layer.
    private const string AllMotions = "{motions}";

    private delegate object? Reader(string text);

    /// <summary>
    /// A property type that elements expose as an attribute needs an entry here, unless it is an
    /// enum. Without one the lookup in Read throws KeyNotFoundException, which UIFileReader.Set
    /// doesn't catch, so the whole element is given up instead of one attribute.
    /// </summary>
    private static readonly Dictionary<Type, (Reader Read, string Expected)> Kinds = new()
    {
        [typeof(string)] = (text => text, "a text"),
        [typeof(bool)] = (text => bool.TryParse(text, out var value) ? value : null, "true or false"),
        [typeof(int)] = (text => int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : null, "a whole number"),
        [typeof(float)] = (text => Number(text), "a number"),
        [typeof(Vector2)] = (ReadPair, "one number or two: 80, 600 400"),
        [typeof(Color)] = (text => ReadColor(text),
            $"a colour: #ffe9a8, {string.Join(", ", Palette.Colors.Keys.Concat(Palette.Qualities.Keys))}"),
        [typeof(Corners)] = (ReadCorners, "colours for top and bottom, or for the four corners from the top left: #ffffff #ffd94a"),
        [typeof(Edges)] = (text => ReadEdges(text.Split(' ')), "distances: 20, 20 top 60, left 10 right 30"),
        [typeof(At)] = (ReadAt, "an edge or a corner: top, bottom right, center"),
        [typeof(Sample)] = (ReadSample, "a template and how many: UIHeroItemTpl 9"),
        [typeof(Motion)] = (Motions.Find, $"a motion: {AllMotions}"),
        [typeof(AnimatorController)] = (ReadStates,
            $"a motion, or states with theirs, such as Idle:breathe Hit:shake; there are {AllMotions}"),
        [typeof(Fill)] = (ReadFill, "all, width or height, with the distances to the edges: all, width 20, all top 120"),
    };

    public static object Read(string text, Type type)
    {
        // Many attributes are nullable to tell "not written" from a value; float? is read as
        // float.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // TryParse also takes digits, so IsDefined is needed to refuse a number that no member
        // has.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var word) && Enum.IsDefined(type, word)
                ? word
                : throw new FormatException($"one of {string.Join(", ", Enum.GetNames(type)).ToLowerInvariant()}");
        return Kinds[type].Read(text) ??
            throw new FormatException(Kinds[type].Expected.Replace(AllMotions, string.Join(", ", Motions.Names)));
    }

    /// <summary>
    /// TryParse accepts NaN and infinity, which IsFinite keeps out of the layout. The invariant
    /// culture makes 1.5 mean the same on every machine.
    /// </summary>
    private static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : null;

    private static Color? ReadColor(string text) =>
        Color.TryParse(text, out var value) || Palette.Colors.TryGetValue(text, out value) || Palette.Qualities.TryGetValue(text, out value)
            ? value
            : null;

    /// <summary>
    /// An unreadable colour is null and matches neither pattern, so one bad word fails the whole
    /// value, as does a count of one or three.
    /// </summary>
    private static object? ReadCorners(string text) => text.Split(' ').Select(ReadColor).ToArray() switch
    {
        [{ } top, { } bottom] => new Corners(top, bottom),
        [{ } topLeft, { } topRight, { } bottomLeft, { } bottomRight] => new Corners(topLeft, topRight, bottomLeft, bottomRight),
        _ => null
    };

    private static object? ReadPair(string text)
    {
        var parts = text.Split(' ');
        return parts.Length switch
        {
            1 when Number(text) is { } both => new Vector2(both),
            2 when Number(parts[0]) is { } x && Number(parts[1]) is { } y => new Vector2(x, y),
            _ => null
        };
    }

    private static AnimatorController? ReadStates(string text)
    {
        var states = new AnimatorController();
        foreach (var part in text.Split(' '))
        {
            var colon = part.IndexOf(':');
            // Without a colon the index is -1, so the slice starts at 0 and the word serves as
            // both motion and state: "float" gives a state float that plays float. "Idle:breathe"
            // is cut at 4 into the state Idle and the motion breathe.
            if (Motions.Find(part[(colon + 1)..]) is not { } motion) return null;
            states.Add(colon < 0 ? part : part[..colon], motion);
        }
        return states;
    }

    // A number alone counts for all edges; one behind an edge's name for that edge.
    private static Edges? ReadEdges(ReadOnlySpan<string> parts)
    {
        var edges = new Edges(0);
        if (parts.Length > 0 && Number(parts[0]) is { } all)
        {
            edges = new Edges(all);
            parts = parts[1..];
        }
        // Takes names and distances in pairs; a name left without a number fails the value. "20
        // top 60" gives 60 at the top and 20 at the other edges. No parts, as after a bare "all"
        // in ReadFill, leaves the distances at 0.
        for (; parts.Length > 0; parts = parts[2..])
        {
            if (parts.Length < 2 || Number(parts[1]) is not { } distance) return null;
            switch (parts[0])
            {
                case "left": edges = edges with { Left = distance }; break;
                case "right": edges = edges with { Right = distance }; break;
                case "top": edges = edges with { Top = distance }; break;
                case "bottom": edges = edges with { Bottom = distance }; break;
                default: return null;
            }
        }
        return edges;
    }

    private static object? ReadAt(string text)
    {
        // Starts in the middle, and a word for an edge moves one axis: "top" gives (0.5, 1),
        // "bottom right" gives (1, 0).
        var point = new Vector2(0.5f, 0.5f);
        foreach (var word in text.Split(' '))
            switch (word)
            {
                case "left": point.X = 0; break;
                case "right": point.X = 1; break;
                case "bottom": point.Y = 0; break;
                case "top": point.Y = 1; break;
                case "center": break;
                default: return null;
            }
        return new At(point);
    }

    private static object? ReadSample(string text) =>
        text.Split(' ') is [var file, var count] && int.TryParse(count, out var number) && number > 0 ? new Sample(file, number) : null;

    private static object? ReadFill(string text)
    {
        var parts = text.Split(' ');
        if (parts[0] is not ("all" or "width" or "height") || ReadEdges(parts.AsSpan(1)) is not { } edges) return null;
        // An axis is filled unless the word names the other one: "width" gives Wide without High,
        // "all" gives both.
        return new Fill(parts[0] != "height", parts[0] != "width", edges);
    }
}
