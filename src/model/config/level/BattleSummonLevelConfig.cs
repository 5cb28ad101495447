namespace Zanpari.Model;

/// <summary>
/// How likely a summon brings which rarity, by the level that a player has bought in the battle. The chances are weights; the draw
/// is one off, which large weights hide.
/// </summary>
public sealed class BattleSummonLevelConfig
{
    [Key, NoGap(1)] public int level;
    /// <summary>Coins to come to this level.</summary>
    [Min(0)] public int level_up_cost;
    [Min(1)] public int common;
    [Min(0)] public int uncommon;
    [Min(0)] public int rare;
    [Min(0)] public int legend;
}

public sealed class BattleSummonLevelConfigCategory : KeyedCategory<BattleSummonLevelConfigCategory, int, BattleSummonLevelConfig>
{
    // All players of a battle draw from the same order.
    private readonly Dictionary<int, OrderedDictionary<UnitRare, int>> _weight_dic = [];

    /// <summary>The weight of each rarity, or null for a level that there isn't.</summary>
    public OrderedDictionary<UnitRare, int>? GetLevelConfigs(int level) => _weight_dic.GetValueOrDefault(level);

    protected override void CustomEndInit()
    {
        foreach (var row in GetAll().Values)
            _weight_dic.Add(row.level, new()
            {
                [UnitRare.Common] = row.common,
                [UnitRare.Uncommon] = row.uncommon,
                [UnitRare.Rare] = row.rare,
                [UnitRare.Legend] = row.legend,
            });
    }
}
