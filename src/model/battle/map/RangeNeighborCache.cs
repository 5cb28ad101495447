/*
 * Keeps the results of neighbour searches on the battle map, so that equal queries share one list.
 * GetRangeNeighbors looks the query up and, on a miss, has the room's map data fill a new list.
 * Instance is set when the entity awakes and cleared when it is destroyed, so it can be used only
 * in between.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Remembers which cells lie in range of which: heroes ask the same questions in every frame.</summary>
public sealed class RangeNeighborCache : LSEntity
{
    internal readonly Dictionary<RangeQuery, List<MapNeighbor>> range_cells = [];

    public static RangeNeighborCache Instance { get; internal set; }

    internal readonly record struct RangeQuery(FP range, Vector2Int cell, bool y_from_less_to_greater, MapCellType cell_type);
}

public static class RangeNeighborCacheSystem
{
    private static readonly List<MapNeighbor> None = [];

    /// <summary>Callers only read the list.</summary>
    public static List<MapNeighbor> GetRangeNeighbors(
        this RangeNeighborCache self, FP range, Vector2Int cell, bool y_from_less_to_greater, MapCellType cell_type)
    {
        if (range <= FP.Zero) return None;
        var query = new RangeNeighborCache.RangeQuery(range, cell, y_from_less_to_greater, cell_type);
        if (self.range_cells.TryGetValue(query, out var cells)) return cells;
        // The new list enters the dictionary empty and is then filled in place, so a query without
        // neighbours is remembered as well.
        self.range_cells.Add(query, cells = []);
        Room.Instance.map_data.GetCellNeighbors(cell, cells, range, y_from_less_to_greater, cell_type);
        return cells;
    }
}

public sealed class RangeNeighborCacheAwakeSystem : AwakeSystem<RangeNeighborCache>
{
    protected override void Awake(RangeNeighborCache self) => RangeNeighborCache.Instance = self;
}

public sealed class RangeNeighborCacheDestroySystem : DestroySystem<RangeNeighborCache>
{
    protected override void Destroy(RangeNeighborCache self) => RangeNeighborCache.Instance = null!;
}
