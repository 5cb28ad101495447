/*
 * Keeps the summoning limits in a single record, which other tables' rules read through the
 * category's Single.
 */
namespace Zanpari.Model;

/// <summary>The limits of summoning. Times are in seconds.</summary>
public sealed class HeroSummonConstConfig
{
    /// <summary>
    /// The cost table of the three pool must have exactly this many rows, or its EveryDraw rule
    /// reports it.
    /// </summary>
    [Min(1)] public int three_pool_max_summon_num;
    [Min(1)] public int three_pool_refresh_cd_time;
    public int three_pool_refresh_ad_times;
    /// <summary>In gold.</summary>
    public int three_pool_refresh_price;
    public int three_pool_max_multiple;
    [Min(1)] public int common_pool_free_summon_cd_time;
    public int common_pool_ad_summon_times;
}

public sealed class HeroSummonConstConfigCategory : SingleCategory<HeroSummonConstConfigCategory, HeroSummonConstConfig>;
