namespace Zanpari.Server;

/// <summary>How often each offer that is never restocked has been bought, by the id of its row.</summary>
[Section("purchases")]
public sealed class Purchases
{
    public Dictionary<int, int> diamond_packs = [], new_gifts = [], duration_gifts = [], time_gifts = [];

    /// <summary>Counts one more purchase and returns the new count, or refuses if none is left.</summary>
    public static int Count(Dictionary<int, int> counts, int id, int limit = int.MaxValue)
    {
        var bought = counts.GetValueOrDefault(id);
        return counts[id] = bought < limit ? bought + 1 : throw Offer.SoldOut();
    }
}
