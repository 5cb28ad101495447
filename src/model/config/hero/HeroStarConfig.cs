namespace Zanpari.Model;

/// <summary>The step from one star to the next, for all heroes of a rarity. The last star has a row too.</summary>
public sealed class HeroStarConfig
{
    [Key, EveryValue] public UnitRare rare;
    [Key, NoGap(0, Per = nameof(rare))] public int star;
    /// <summary>Copies of the hero; for a mythic one, its debris.</summary>
    public int starup_self;
    [PaidIn(MoneyType.Coin)] public ThingMoneyParam[] starup_money = [];
    /// <summary>The highest level at this star.</summary>
    [Min(1)] public int starup_max;
    /// <summary>What the star adds to the account's growth.</summary>
    public int critical_damage_addon;

    public long DisplayNeedCount => starup_self;

    public long GetCostCount(MoneyType money_type) => starup_money.FirstOrDefault(cost => cost.money_type == money_type)?.count ?? 0;
}

public sealed class HeroStarConfigCategory : PairCategory<HeroStarConfigCategory, UnitRare, int, HeroStarConfig>
{
    private Dictionary<UnitRare, int> rare_max_star => field ??=
        GetAll().Values.GroupBy(static row => row.rare).ToDictionary(static rows => rows.Key, static rows => rows.Max(row => row.star));

    public bool IsMax(HeroStarConfig row) => rare_max_star.TryGetValue(row.rare, out var max) && row.star >= max;
}
