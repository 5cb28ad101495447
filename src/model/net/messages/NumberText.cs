/*
 * ReadCounts splits a text into pairs and hands each to ReadList, and it reads back what
 * WriteCounts writes.
 */
namespace Zanpari.Model;

/// <summary>Lists that messages carry as texts: numbers, "1|2|3", and counts by id, "7:1|8:4". Malformed pieces are skipped.</summary>
public static class NumberText
{
    public static IEnumerable<int> ReadList(string? text, char separator = '|')
    {
        // Null reads as empty, and parsing runs only as the caller enumerates: "1||x|3" yields 1
        // and 3.
        foreach (var piece in (text ?? "").Split(separator))
            if (int.TryParse(piece, out var number)) yield return number;
    }

    public static Dictionary<int, int> ReadCounts(string text)
    {
        Dictionary<int, int> counts = [];
        // A repeated id keeps its last count: "7:1|7:4|8" gives 7 the count 4 and drops the lone
        // 8.
        foreach (var pair in text.Split('|'))
            if (ReadList(pair, ':').ToArray() is [var id, var count]) counts[id] = count;
        return counts;
    }

    public static string WriteCounts(Dictionary<int, int> counts) => string.Join('|', counts.Select(pair => $"{pair.Key}:{pair.Value}"));
}
