/*
 * Ranks rarities by rising number, so that a descending sort, as in the pool weights, puts Mythic
 * first.
 */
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

public static class UnitRareExtensions
{
    /// <summary>
    /// None and undefined values give an empty string instead of an exception.
    /// </summary>
    public static string LangRare(this UnitRare rare) => rare switch
    {
        UnitRare.Common => LocalizeKey.UnitRare_Common,
        UnitRare.Uncommon => LocalizeKey.UnitRare_Uncommon,
        UnitRare.Rare => LocalizeKey.UnitRare_Rare,
        UnitRare.Legend => LocalizeKey.UnitRare_Legend,
        UnitRare.Mythic => LocalizeKey.UnitRare_Mythic,
        _ => "",
    };
}
