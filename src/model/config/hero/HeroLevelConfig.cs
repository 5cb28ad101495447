using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The step from one level to the next, for all heroes of a rarity.</summary>
public sealed class HeroLevelConfig
{
    private const int BreakMaterial = 10006;

    [Key, EveryValue] public UnitRare rare;
    [Key, NoGap(1, Per = nameof(rare))] public int level;
    [PaidIn(MoneyType.Coin)] public ThingParam[] levelup_cost = [];
    public int attack_damage_addon;

    /// <summary>A run of level-ups stops here: the next level is a break, paid with the break material.</summary>
    public bool is_break => GetCostId() == BreakMaterial;

    public ThingGoodsParam? GetThingGoodsParam() => levelup_cost.OfType<ThingGoodsParam>().FirstOrDefault();
    public ThingMoneyParam? GetThingMoneyParam() => levelup_cost.OfType<ThingMoneyParam>().FirstOrDefault();
    public int GetCostId() => GetThingGoodsParam()?.cfg_id ?? 0;
    public long GetCostCount() => GetThingGoodsParam()?.count ?? 0;
    public long GetMoneyCount() => GetThingMoneyParam()?.count ?? 0;
}

public sealed class HeroLevelConfigCategory : PairCategory<HeroLevelConfigCategory, UnitRare, int, HeroLevelConfig>
{
    private DicList<UnitRare, HeroLevelConfig> _levels => field ??= GetAll().Values.ToDicList(row => row.rare);

    private DicList<UnitRare, HeroLevelConfig> _dic_rare_level_up => field ??=
        GetAll().Values.Where(row => row.attack_damage_addon >= 1).ToDicList(row => row.rare);

    /// <summary>The rarity's levels that raise the attack.</summary>
    public IReadOnlyList<HeroLevelConfig> GetAllHeroLevelConfigsByRare(UnitRare rare) => _dic_rare_level_up[rare] ?? [];

    /// <summary>The level up to which a run of level-ups may go.</summary>
    public int GetCurLevelAbleBreakLevel(UnitRare rare, int level)
    {
        foreach (var row in _levels[rare] ?? [])
            if (row.is_break && row.level >= level) return row.level == level ? level + 1 : row.level;
        return GetRareMaxLevel(rare);
    }

    public int GetRareMaxLevel(UnitRare rare) => _levels[rare]?.Max(row => row.level) ?? 0;
    public bool IsMax(HeroLevelConfig row) => GetRareMaxLevel(row.rare) is > 0 and var max && row.level >= max;
}
