using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What a player can strengthen in a battle: heroes by rarity.</summary>
public enum EnhanceType
{
    None = 0,
    /// <summary>Common and uncommon.</summary>
    Normal = 1,
    Rare = 2,
    /// <summary>Legend and mythic.</summary>
    Legend = 3,
}

/// <summary>One level of an enhancement. They count from 0, where nothing is strengthened yet, in stored order.</summary>
public sealed class BattleEnhanceConfig
{
    [Key] public int id;
    [EveryValue] public EnhanceType type;
    /// <summary>From this level to the next.</summary>
    [NotEmpty, InGameCost] public InGameMoneyParam cost;
    [Component(OfHeroes = true)] public NumericType numeric_type;
    /// <summary>The whole bonus of this level, not what it adds to the last one's.</summary>
    public long value;
}

public sealed class BattleEnhanceConfigCategory : KeyedCategory<BattleEnhanceConfigCategory, int, BattleEnhanceConfig>
{
    private DicList<EnhanceType, BattleEnhanceConfig> _group => field ??= GetAll().Values.ToDicList(row => row.type);

    public IReadOnlyList<BattleEnhanceConfig> GetByType(EnhanceType type) => _group[type] ?? [];
}
