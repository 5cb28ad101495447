/*
 * Runs the pool with three slots. Each endpoint gets the state through Dealt or Untouched, which
 * make the first deal if there is none, and answers with Record. Summon pays by the number of
 * slots already taken, lets Take choose one, and deals again once the deal is used up. Renew deals
 * and restarts the refresh time, whereas Deal alone leaves that time as it was.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The pool that shows three heroes at a time. Each draw takes one of those that are left, and costs more than the last.</summary>
[Section("three_pool")]
public sealed class ThreePool
{
    private const int Slots = 3;

    /// <summary>Empty until the first deal.</summary>
    public List<Slot> deal = [];

    /// <summary>Draws since the last hero of legend or better.</summary>
    public int lucky_score;
    /// <summary>
    /// Scales both the price and the copies of the hero in Summon, and is kept from deal to deal.
    /// </summary>
    public int multiple = 1;
    public int last_refresh_time;
    public AdCounter ads = new();

    public sealed class Slot
    {
        public int hero;
        public bool taken;
    }

    private static HeroSummonPoolConfig Row => HeroSummonPoolConfigCategory.Instance.three_pool_config!;

    /// <summary>
    /// Worked out from the slots, so a new deal brings it back to 0, and the price with it.
    /// </summary>
    private int Drawn => deal.Count(slot => slot.taken);

    /// <summary>Only this renews a deal that has run out, so nobody draws from one that he hasn't seen.</summary>
    [Endpoint(SERVER_API_HERO_SUMMON_THREE_POOL_PULL)]
    public static MsgUserHeroSummonThreePoolInfo Pull(Player player)
    {
        var pool = Dealt(player);
        // When the time is up, the deal is replaced even if some of its slots are still free.
        if (player.Clock.Since(pool.last_refresh_time) >= SummonOdds.Limits.three_pool_refresh_cd_time) pool.Renew(player);
        return pool.Record(player);
    }

    [Endpoint(SERVER_API_HERO_SUMMON_THREE_POOL_MULTIPLE)]
    public static MsgUserHeroSummonThreePoolInfo Multiply(Player player, int multiple)
    {
        if (multiple < 1 || multiple > SummonOdds.Limits.three_pool_max_multiple) throw Refuse.Invalid();
        // The multiple can't change once a slot is taken, so all draws of a deal are paid at the
        // same rate.
        var pool = Untouched(player);
        pool.multiple = multiple;
        return pool.Record(player);
    }

    [Endpoint(SERVER_API_HERO_SUMMON_THREE_POOL_REFRESH)]
    public static MsgUserHeroSummonThreePoolInfo Refresh(Player player, bool is_ad)
    {
        var pool = Untouched(player);
        if (is_ad) pool.ads.Watch(player, player.Clock.Midnight, SummonOdds.Limits.three_pool_refresh_ad_times);
        else player.Pay(new ThingMoneyParam(MoneyType.Gold, SummonOdds.Limits.three_pool_refresh_price));
        pool.Renew(player);
        return pool.Record(player);
    }

    [Endpoint(SERVER_API_HERO_SUMMON_THREE_POOL_ABANDON)]
    public static MsgUserHeroSummonThreePoolInfo Abandon(Player player)
    {
        var pool = Dealt(player);
        // An untouched deal can't be abandoned; replacing that one goes through Refresh and its
        // price.
        if (pool.Drawn == 0) throw Refuse.Because();
        pool.Deal(player.Call);
        return pool.Record(player);
    }

    [Endpoint(SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON)]
    public static MsgUserHeroSummonThreePoolInfo Summon(Player player)
    {
        var pool = Dealt(player);
        // The cost rows count from 1: the first draw uses row 1, and with two slots taken the next
        // uses row 3. The row is read before Take, which raises Drawn.
        player.Pay(HeroSummonThreePoolCostConfigCategory.Instance.Get(pool.Drawn + 1)!.summon_cost.Times(pool.multiple));
        player.Grant(ReasonId.HERO_SUMMON_THREE, new ThingHeroParam(pool.Take(player.Call).hero, pool.multiple));
        // Take has already marked its slot, so Drawn includes this draw. The limit is never above
        // the three slots, so a free one is left for the next call.
        if (pool.Drawn >= Math.Min(Slots, SummonOdds.Limits.three_pool_max_summon_num)) pool.Deal(player.Call);
        return pool.Record(player);
    }

    private static ThreePool Dealt(Player player)
    {
        var pool = player.Get<ThreePool>();
        if (pool.deal.Count == 0) pool.Renew(player);
        return pool;
    }

    /// <summary>
    /// Gives the state while no slot of the deal is taken, and refuses otherwise.
    /// </summary>
    private static ThreePool Untouched(Player player) => Dealt(player) is { Drawn: 0 } pool ? pool : throw Refuse.Because();

    private static bool IsLegend(Slot slot) => HeroConfigCategory.Instance.Get(slot.hero)?.rare >= UnitRare.Legend;

    private Slot Take(Call call)
    {
        var free = deal.FindAll(slot => !slot.taken);
        if (Row.IsDue(UnitRare.Legend, lucky_score))
        {
            // When the guarantee is due and no free slot holds a legend or better, a random free
            // slot gets a new legend hero. The next line then leaves just such slots to draw from.
            if (!free.Exists(IsLegend)) call.Draw(free).hero = Row.DrawHero(call, UnitRare.Legend);
            free = free.FindAll(IsLegend);
        }
        var drawn = call.Draw(free);
        drawn.taken = true;
        // Counts draws, whatever the multiple: a draw at multiple 5 adds 1.
        lucky_score = IsLegend(drawn) ? 0 : lucky_score + 1;
        return drawn;
    }

    private void Renew(Player player)
    {
        Deal(player.Call);
        last_refresh_time = player.Now;
    }

    /// <summary>
    /// Each slot is drawn on its own, so the same hero can appear twice. The guarantee plays no
    /// part here but in Take.
    /// </summary>
    private void Deal(Call call) =>
        deal = [.. Enumerable.Range(0, Slots).Select(_ => new Slot { hero = Row.DrawHero(call, Row.DrawRare(call)) })];

    /// <summary>
    /// The slots become one string joined by '|', numbered from 1, with 1 for taken and 0 for free.
    /// </summary>
    private MsgUserHeroSummonThreePoolInfo Record(Player player) => new()
    {
        lucky_score = lucky_score,
        today_ad_times = ads.On(player.Clock.Midnight),
        select_multiple = multiple,
        summon_index = Drawn,
        last_refresh_time = last_refresh_time,
        summon_list_str = string.Join('|', deal.Select((slot, i) =>
            new ThreePoolOneSlot(ThingText.Write(new ThingHeroParam(slot.hero, 1)), i + 1, i + 1, slot.taken ? 1 : 0))),
    };
}
