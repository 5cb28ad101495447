namespace Zanpari.Model;

/// <summary>The text in which the offers' messages carry a number for each id: "1#3|2#0".</summary>
public static class IdCounts
{
    public static string Write(IEnumerable<KeyValuePair<int, int>> counts) =>
        string.Join('|', counts.Select(pair => $"{pair.Key}#{pair.Value}"));

    /// <summary>Replaces the contents of <paramref name="counts"/>. Pieces that aren't two numbers are skipped.</summary>
    /// <param name="allow_more">A piece may have further parts, which are ignored.</param>
    public static void Read(string text, Dictionary<int, int> counts, bool allow_more = false)
    {
        counts.Clear();
        foreach (var piece in text.Split('|'))
        {
            if (piece.Split('#') is not [var first, var second, .. var rest] || (rest.Length > 0 && !allow_more)) continue;
            if (int.TryParse(first, out var id) && int.TryParse(second, out var count)) counts[id] = count;
        }
    }
}
