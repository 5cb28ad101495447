namespace Zanpari.Model;

/// <summary>The price of a draw: tickets, or money for want of them.</summary>
public sealed class HeroSummonCommonPoolCostConfig
{
    [Key] public int pool_id;
    [NotEmpty] public ThingGoodsParam summon_cost;
    [NotEmpty] public ThingMoneyParam summon_cost_money;
}

public sealed class HeroSummonCommonPoolCostConfigCategory
    : KeyedCategory<HeroSummonCommonPoolCostConfigCategory, int, HeroSummonCommonPoolCostConfig>;
