namespace Zanpari.Model;

/// <summary>The price of each draw from the same three heroes. There is one for every draw that they allow.</summary>
public sealed class HeroSummonThreePoolCostConfig
{
    [Key, NoGap(1), EveryDraw] public int summon_index;
    [NotEmpty] public ThingParam summon_cost;

    private sealed class EveryDrawAttribute : RuleAttribute
    {
        public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
            column.Count == HeroSummonConstConfigCategory.Single.three_pool_max_summon_num ? [] : [$"{column.Count} draws have a price"];
    }
}

public sealed class HeroSummonThreePoolCostConfigCategory
    : KeyedCategory<HeroSummonThreePoolCostConfigCategory, int, HeroSummonThreePoolCostConfig>;
