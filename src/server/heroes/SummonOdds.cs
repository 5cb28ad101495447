namespace Zanpari.Server;

/// <summary>What the summon pools have in common: drawing a hero, and the guarantee.</summary>
internal static class SummonOdds
{
    public static HeroSummonConstConfig Limits => HeroSummonConstConfigCategory.Single;

    public static UnitRare DrawRare(this HeroSummonPoolConfig pool, Call call) => call.Draw(
        HeroSummonPoolWeightConfigCategory.Instance.GetAll().Values.Where(row => row.pool_id == pool.pool_id), row => row.weight).rare;

    /// <summary>Any hero of the rarity; but a pool that features mythic heroes has no others.</summary>
    public static int DrawHero(this HeroSummonPoolConfig pool, Call call, UnitRare rare) => call.Draw(
        rare == UnitRare.Mythic && pool.up_hero.Length > 0 ? pool.up_hero : HeroConfigCategory.Instance.GetRareToCidConfigs(rare));

    /// <summary>Whether the next draw has to be of this rarity, after so many that weren't.</summary>
    public static bool IsDue(this HeroSummonPoolConfig pool, UnitRare rare, int lucky_score) =>
        lucky_score + 1 >= HeroSummonPoolFloorConfigCategory.Instance.Get(pool.pool_id, rare)?.floor_num;
}
