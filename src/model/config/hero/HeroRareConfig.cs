namespace Zanpari.Model;

/// <summary>What all heroes of a rarity have in common.</summary>
public sealed class HeroRareConfig
{
    [Key, EveryValue] public UnitRare rare;
    public HeroUnlock? unlock;
    public ThingParam[] repeat = [];
    /// <summary>What selling such a hero in a battle brings. Without it, none is ever sold.</summary>
    public InGameMoneyParam? sold;
    /// <summary>How much such a hero counts for the progress of a merge that needs it.</summary>
    [Min(1)] public int merge_progress;

    // Effects of a battle: behind a unit that moves, where one appears, and where one is enhanced.
    public string trail_prefab;
    public string incoming_vfx_prefab;
    public string enchance_vfx_prefab;

    public bool can_sold => sold != null;
}

/// <summary>Two ways to a hero: so much of its debris, or gold.</summary>
public sealed class HeroUnlock
{
    [Min(1)] public int self;
    [PaidIn(MoneyType.Gold)] public ThingMoneyParam? money;
}

public sealed class HeroRareConfigCategory : EnumCategory<HeroRareConfigCategory, UnitRare, HeroRareConfig>;
