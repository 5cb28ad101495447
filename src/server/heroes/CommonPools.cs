/*
 * Runs the summon pools other than the three-hero one. Each endpoint first finds the row through
 * Open or Permanent, then settles the price, the free cooldown or the ad, and lastly calls Draw.
 * Draw picks the heroes, keeps the guarantee count and hands them over. State holds the player's
 * progress for each row, and Record turns it into the reply.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The permanent summon pool and the rate-up pools.</summary>
[Section("common_pools")]
public sealed class CommonPools
{
    /// <summary>By the id of the pool's row.</summary>
    public Dictionary<int, Pool> pools = [];

    public sealed class Pool
    {
        /// <summary>Draws since the last mythic hero.</summary>
        public int lucky_score;
        public int last_free_time;
        public AdCounter ads = new();
    }

    [Endpoint(SERVER_API_HERO_SUMMON_COMMON_POOL_PULL)]
    public static MsgUserHeroSummonCommonPoolList List(Player player) => new()
    {
        pool_list = HeroSummonPoolConfigCategory.Instance.GetAll().Values
            .Where(row => IsOpen(player, row)).Select(row => Record(player, row)).ToList(),
    };

    /// <summary>Tickets pay for as many draws as they cover, money for the rest.</summary>
    [Endpoint(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON)]
    public static MsgUserHeroSummonCommonPoolInfo Summon(Player player, int pool_id, int count)
    {
        var row = Open(player, pool_id);
        if (count is not (1 or 10)) throw Refuse.Invalid();
        var price = HeroSummonCommonPoolCostConfigCategory.Instance.Get(row.pool_id)!;
        // Whole draws that the held tickets cover. With 7 tickets at 2 a draw and a count of 10, 7
        // / 2 = 3 draws go by ticket and 7 by money.
        var by_ticket = Math.Min(count, player.Count(price.summon_cost) / price.summon_cost.count);
        player.Pay(price.summon_cost.Times(by_ticket), price.summon_cost_money.Times(count - by_ticket));
        return Draw(player, row, count);
    }

    [Endpoint(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_FREE)]
    public static MsgUserHeroSummonCommonPoolInfo SummonFree(Player player, int pool_id)
    {
        var row = Permanent(player, pool_id);
        var pool = State(player, row);
        if (player.Clock.Since(pool.last_free_time) < SummonOdds.Limits.common_pool_free_summon_cd_time) throw Refuse.Because();
        // The time is taken before the draw, and Draw's reply already shows it.
        pool.last_free_time = player.Now;
        return Draw(player, row, 1);
    }

    [Endpoint(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_AD)]
    public static MsgUserHeroSummonCommonPoolInfo SummonForAd(Player player, int pool_id)
    {
        var row = Permanent(player, pool_id);
        // The ad is counted before Draw, so if Watch throws, nothing is drawn.
        State(player, row).ads.Watch(player, player.Clock.Midnight, SummonOdds.Limits.common_pool_ad_summon_times);
        return Draw(player, row, 1);
    }

    private static MsgUserHeroSummonCommonPoolInfo Draw(Player player, HeroSummonPoolConfig row, int count)
    {
        var pool = State(player, row);
        var heroes = new List<ThingParam>();
        while (heroes.Count < count)
        {
            // The guarantee goes before chance. With a floor of 50, a score of 49 makes this draw
            // mythic, as 49 + 1 >= 50. A pool without a floor row is never due, because comparing
            // with null gives false.
            var rare = row.IsDue(UnitRare.Mythic, pool.lucky_score) ? UnitRare.Mythic : row.DrawRare(player.Call);
            // A mythic hero that came by chance resets the count too. The score moves within the
            // loop, so a guarantee can fall due in the middle of ten draws.
            pool.lucky_score = rare == UnitRare.Mythic ? 0 : pool.lucky_score + 1;
            heroes.Add(new ThingHeroParam(row.DrawHero(player.Call, rare), 1));
        }
        player.Give(heroes);
        // The result window shows one card a draw and nothing but heroes, so it isn't told what became fragments.
        player.Show(ReasonId.HERO_SUMMON_COMMON, heroes);
        return Record(player, row);
    }

    /// <summary>
    /// The opening times are compared with the player's time moved by the clock's offset, not with
    /// plain UTC.
    /// </summary>
    private static bool IsOpen(Player player, HeroSummonPoolConfig row) =>
        !row.is_three_pool && row.IsOpen(DateTime.UnixEpoch.AddSeconds(player.Now + player.Clock.Offset));

    /// <summary>
    /// The pool_id of a request is the row's id, the same that Record sends out. The row's own
    /// pool_id is another key, which leads to the prices, weights and floors.
    /// </summary>
    private static HeroSummonPoolConfig Open(Player player, int pool_id)
    {
        if (HeroSummonPoolConfigCategory.Instance.Get(pool_id) is not { is_three_pool: false } row) throw Refuse.Invalid();
        return IsOpen(player, row) ? row : throw new ResultCodeException(ResultCode.ACTIVITY_END, "server/pool_closed");
    }

    /// <summary>
    /// Free and ad draws are for rows without an opening time; a rate-up pool is refused here even
    /// while it is open.
    /// </summary>
    private static HeroSummonPoolConfig Permanent(Player player, int pool_id) =>
        Open(player, pool_id) is { open_time: null or "" } row ? row : throw Refuse.Because();

    /// <summary>
    /// Creates the entry on first use, even when the list is merely read. Callers change the
    /// returned object in place, so nothing has to be written back.
    /// </summary>
    private static Pool State(Player player, HeroSummonPoolConfig row)
    {
        var pools = player.Get<CommonPools>().pools;
        pools.TryAdd(row.id, new Pool());
        return pools[row.id];
    }

    private static MsgUserHeroSummonCommonPoolInfo Record(Player player, HeroSummonPoolConfig row)
    {
        var pool = State(player, row);
        return new()
        {
            pool_id = row.id,
            last_free_time = pool.last_free_time,
            today_ad_times = pool.ads.On(player.Clock.Midnight),
            lucky_score = pool.lucky_score,
        };
    }
}
