using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A rarity's share of a pool.</summary>
public sealed class HeroSummonPoolWeightConfig
{
    [Key] public int id;
    public int pool_id;
    [Min(1)] public int weight;
    [Unique(Per = nameof(pool_id))] public UnitRare rare;
    public int debris_num;
}

public sealed class HeroSummonPoolWeightConfigCategory : KeyedCategory<HeroSummonPoolWeightConfigCategory, int, HeroSummonPoolWeightConfig>
{
    private DicList<int, HeroSummonPoolWeightConfig> _pool_weights => field ??= GetAll().Values.ToDicList(row => row.pool_id);

    /// <summary>The chance of each rarity, the rarest first; null for a pool that gives nothing.</summary>
    public List<(UnitRare rare, float chance)>? GetPoolWeightList(int pool_id)
    {
        var weights = _pool_weights[pool_id] ?? [];
        var total = weights.Sum(row => row.weight);
        if (total == 0) return null;
        var rarities = weights.GroupBy(row => row.rare).OrderByDescending(rows => rows.Key);
        return [.. rarities.Select(rows => (rows.Key, (float)rows.Sum(row => row.weight) / total))];
    }
}
