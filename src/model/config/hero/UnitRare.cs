namespace Zanpari.Model;

/// <summary>A hero's rarity.</summary>
public enum UnitRare
{
    None = 0,
    Common = 1,
    Uncommon = 2,
    Rare = 3,
    Legend = 4,
    Mythic = 5,
}
