/*
 * Lists the summon pools with their odds, guarantees and prices, and the two ways to recruit. Odds
 * and prices hang on pool_id, not on the row's id, so the rate-up months share one set of them and
 * differ only in their dates and featured heroes. The pool of three is priced by draw instead, at
 * 30, 40 and 50.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>Where heroes come from: the summon pools and the recruits.</summary>
public sealed class Summons : TableContent
{
    private const int DrawsOfThree = 3;
    /// <summary>
    /// These are pool ids. Permanent and Three also serve as row ids, while the rows of the rate-up
    /// pool are numbered by year and month and can't collide with them.
    /// </summary>
    private const int Permanent = 1, RateUp = 2, Three = 3;

    /// <summary>To the end of 2037: the protocol's 32-bit times reach no further month's end.</summary>
    private const int RateUpMonths = 12 * 12;

    /// <summary>They take turns in the rate-up pool.</summary>
    private static readonly int[][] Featured = [[5016, 5013], [5009, 5011], [5001, 5003]];

    public override IEnumerable<object> Rows() =>
    [
        new HeroSummonPoolConfig { id = Permanent, pool_id = Permanent },
        new HeroSummonPoolConfig { id = Three, pool_id = Three, is_three_pool = true },
        .. Enumerable.Range(0, RateUpMonths).Select(RateUpMonth),
        .. Odds(Permanent, UnitRare.Mythic, floor: 80, 4000, 3000, 2000, 800, 200),
        .. Odds(RateUp, UnitRare.Mythic, floor: 60, 3500, 3000, 2200, 1000, 300),
        .. Odds(Three, UnitRare.Legend, floor: 20, 0, 4000, 4000, 1800, 200),

        Price(Permanent, 30),
        Price(RateUp, 40),
        .. from draw in Enumerable.Range(1, DrawsOfThree)
           select new HeroSummonThreePoolCostConfig { summon_index = draw, summon_cost = Crystals(20 + 10 * draw) },
        new HeroSummonConstConfig
        {
            three_pool_max_summon_num = DrawsOfThree,
            three_pool_refresh_cd_time = 8 * 3600,
            three_pool_refresh_ad_times = 2,
            three_pool_refresh_price = 50,
            three_pool_max_multiple = 3,
            common_pool_free_summon_cd_time = 24 * 3600,
            common_pool_ad_summon_times = 3,
        },

        Recruit(RecruitType.One, 1),
        Recruit(RecruitType.Ten, 10),
    ];

    /// <summary>Each month has a pool of its own, numbered like 202701.</summary>
    private static HeroSummonPoolConfig RateUpMonth(int month)
    {
        // Month 0 is January 2026 and month 143 is December 2037. A pool closes at the very moment
        // the next one opens, so there is no gap between them. The invariant format keeps the
        // years Gregorian on a machine whose culture uses another calendar. The featured pairs
        // repeat every three months, so April 2026 has the heroes of January again.
        var start = new DateTime(2026, 1, 1).AddMonths(month);
        return new()
        {
            id = start.Year * 100 + start.Month,
            pool_id = RateUp,
            open_time = FormattableString.Invariant($"{start:yyyy-MM-dd} 00:00:00#{start.AddMonths(1):yyyy-MM-dd} 00:00:00"),
            up_hero = Featured[month % Featured.Length],
        };
    }

    /// <summary>The weights go from common to mythic.</summary>
    private static IEnumerable<object> Odds(int id, UnitRare guaranteed, int floor, params int[] weights)
    {
        // The weights of a pool add up to 10000 in all three calls, so 200 is a chance of 2%. Keep
        // that sum when shifting odds.
        yield return new HeroSummonPoolFloorConfig { pool_id = id, rare = guaranteed, floor_num = floor };
        // The place of a weight decides its rarity, so a rarity that can't be drawn needs a 0 to
        // hold its place. It gets no row: the pool of three starts with id 32, not 31.
        for (var rare = 1; rare <= weights.Length; rare++)
            if (weights[rare - 1] is > 0 and var weight)
                yield return new HeroSummonPoolWeightConfig { id = 10 * id + rare, pool_id = id, rare = (UnitRare)rare, weight = weight };
    }

    private static HeroSummonCommonPoolCostConfig Price(int pool, long gold) =>
        new() { pool_id = pool, summon_cost = new(Goods.SummonTicket, 1), summon_cost_money = new(MoneyType.Gold, gold) };

    private static RecruitConfig Recruit(RecruitType type, int tokens) => new()
    {
        id = type,
        consume = tokens,
        display_pool = RewardPools.Recruit,
        reward_pool = [RewardPools.Recruit],
        max_wave = 5,
        wave_select_counts = [5, 5, 6, 7, 8, 8],
        free_require_counts = [3, 4, 5, 6, 7],
    };
}
