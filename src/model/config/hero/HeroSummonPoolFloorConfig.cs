namespace Zanpari.Model;

/// <summary>After so many draws without one, a hero of this rarity comes for sure.</summary>
public sealed class HeroSummonPoolFloorConfig
{
    [Key] public int pool_id;
    [Key] public UnitRare rare;
    [Min(1)] public int floor_num;
}

public sealed class HeroSummonPoolFloorConfigCategory
    : PairCategory<HeroSummonPoolFloorConfigCategory, int, UnitRare, HeroSummonPoolFloorConfig>;
