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

    /// <summary>The weight of each rarity. All players of a battle draw in this order.</summary>
    public OrderedDictionary<UnitRare, int> Weights => field ??= new()
    {
        [UnitRare.Common] = common,
        [UnitRare.Uncommon] = uncommon,
        [UnitRare.Rare] = rare,
        [UnitRare.Legend] = legend,
    };
}

public sealed class BattleSummonLevelConfigCategory : KeyedCategory<BattleSummonLevelConfigCategory, int, BattleSummonLevelConfig>
{
    /// <summary>The weights of a level, or null for a level that there isn't.</summary>
    public OrderedDictionary<UnitRare, int>? GetLevelConfigs(int level) => Get(level)?.Weights;
}
