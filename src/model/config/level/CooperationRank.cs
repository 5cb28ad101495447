/*
 * Numbers the ranks in climbing order and, through an extension method on the enum, maps those
 * from Bronze to King to their LocalizeKey entries.
 */
namespace Zanpari.Model;

/// <summary>How far a player has come in the battles for two.</summary>
public enum CooperationRank
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Platinum = 4,
    Jadeite = 5,
    Diamond = 6,
    Master = 7,
    Ascendant = 8,
    King = 9,
}

public static class CooperationRankExtensions
{
    /// <summary>
    /// None, like a number outside the enum, falls to the last arm and gives an empty string rather
    /// than an exception. A rank added without its own arm would silently do the same.
    /// </summary>
    public static string LangCooperationRank(this CooperationRank rank) => rank switch
    {
        CooperationRank.Bronze => LocalizeKey.CooperationRank_Bronze,
        CooperationRank.Silver => LocalizeKey.CooperationRank_Silver,
        CooperationRank.Gold => LocalizeKey.CooperationRank_Gold,
        CooperationRank.Platinum => LocalizeKey.CooperationRank_Platinum,
        CooperationRank.Jadeite => LocalizeKey.CooperationRank_Jadeite,
        CooperationRank.Diamond => LocalizeKey.CooperationRank_Diamond,
        CooperationRank.Master => LocalizeKey.CooperationRank_Master,
        CooperationRank.Ascendant => LocalizeKey.CooperationRank_Ascendant,
        CooperationRank.King => LocalizeKey.CooperationRank_King,
        _ => "",
    };
}
