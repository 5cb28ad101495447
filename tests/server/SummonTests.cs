/*
 * Plays summons, recruits and eggs through the server's own requests and compares the outcome with
 * the odds, floors and prices of the config tables. A test first sets the player's goods or money
 * through Me, then posts a request and reads the result from the reply, the counts left or,
 * through Granted, the pushed rewards. Granted sees just the last request, so a loop has to
 * collect after each post. Draws are random, so AssertShownOdds and AssertShare compare
 * frequencies within a tolerance.
 */
using Xunit;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>The summon pools, recruits and eggs.</summary>
public sealed class SummonTests : ServerRules
{
    /// <summary>
    /// RateUp + 1 has to be the id of the pool that follows RateUp, as the test of their change
    /// counts on it.
    /// </summary>
    private const int Permanent = 1, RateUp = 202701, Three = 3;

    /// <summary>
    /// With a count of 0 it serves as a key for Me.Count, which returns the number held.
    /// </summary>
    private static ThingGoodsParam Tickets(long count) => new(10001, count);

    private static UnitRare Rare(int hero) => HeroConfigCategory.Instance.Get(hero)!.rare;

    /// <summary>The heroes that the last request has shown.</summary>
    private List<int> Granted(ReasonId reason) => [.. Me.Link.Pushed<MsgThingArrayResult>(ProcDefination.ThingGive)
        .Where(push => push.reason_id == reason).SelectMany(push => push.thing_param_list)
        .Select(text => ThingParamUtil.ParseFromString(text)!.GetThingId())];

    private MsgUserHeroSummonThreePoolInfo Deal(string path, object? form = null) => Me.Post<MsgUserHeroSummonThreePoolInfo>(path, form);

    /// <summary>Allows four standard deviations.</summary>
    private static void AssertShare(double chance, int hits, int tries)
    {
        // The root is the standard deviation of the hits. With 4000 tries at 0.1 it is about 19,
        // so 324 to 476 hits pass. The 1 leaves some room where the root is near 0.
        var slack = 4 * Math.Sqrt(tries * chance * (1 - chance)) + 1;
        Assert.InRange(hits, tries * chance - slack, tries * chance + slack);
    }

    private static void AssertShownOdds(int pool, List<int> heroes)
    {
        // Each weight is used as a chance from 0 to 1. A rarity that is missing from the list
        // isn't checked.
        foreach (var (rare, chance) in HeroSummonPoolWeightConfigCategory.Instance.GetPoolWeightList(pool)!)
            AssertShare(chance, heroes.Count(hero => Rare(hero) == rare), heroes.Count);
    }

    [Theory]
    [InlineData(Permanent)]
    [InlineData(RateUp)]
    public void A_pool_draws_by_the_shown_odds_and_keeps_its_floor(int pool_id)
    {
        // One ticket for each of the 400 times 10 draws.
        Me.Give(Tickets(4000));
        // The weights and the floor belong to this id, while the request and up_hero go by
        // pool_id.
        var odds = HeroSummonPoolConfigCategory.Instance.GetRewardPoolId(pool_id);
        var floor = HeroSummonPoolFloorConfigCategory.Instance.Get(odds, UnitRare.Mythic)!.floor_num;
        var heroes = new List<int>();
        var last = new MsgUserHeroSummonCommonPoolInfo();
        for (var i = 0; i < 400; i++)
        {
            last = Me.Post<MsgUserHeroSummonCommonPoolInfo>(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON, new { pool_id, count = 10 });
            heroes.AddRange(Granted(ReasonId.HERO_SUMMON_COMMON));
        }

        // Draws that the floor forces would raise the share of mythic heroes, so only the others
        // are compared with the odds.
        var by_chance = new List<int>();
        var since = 0;
        foreach (var hero in heroes)
        {
            // The count runs on across requests and starts again after each mythic hero, lucky or
            // forced. With a floor of 3, two draws without one would go to by_chance, and the
            // third would have to be mythic.
            if (++since < floor) by_chance.Add(hero);
            else Assert.Equal(UnitRare.Mythic, Rare(hero));
            if (Rare(hero) == UnitRare.Mythic) since = 0;
        }
        // The server's own counter has to agree with the one kept here, and each draw must have
        // shown one hero.
        Assert.Equal((4000, since), (heroes.Count, last.lucky_score));
        // Without a forced draw the else branch above would have proved nothing.
        Assert.True(by_chance.Count < heroes.Count, "the floor was never reached");
        AssertShownOdds(odds, by_chance);
        // Skipped if the pool features nobody. Otherwise each featured hero must have come at
        // least once, and no other mythic hero at all.
        if (HeroSummonPoolConfigCategory.Instance.Get(pool_id)!.up_hero is [_, ..] featured)
            Assert.Equal(featured.Order(), heroes.Where(hero => Rare(hero) == UnitRare.Mythic).Distinct().Order());
    }

    /// <summary>
    /// Seven tickets leave three of ten draws to be paid in gold, for which 89 is too little. The
    /// other rows have plenty of gold, so the count or the pool is what is refused.
    /// </summary>
    [Theory]
    [InlineData(Permanent, 10, 89, ResultCode.MoneyNotEnough)]
    [InlineData(Permanent, 5, 900, ResultCode.InvalidParam)]
    [InlineData(Three, 1, 900, ResultCode.InvalidParam)]
    public void A_refused_summon_takes_nothing(int pool_id, int count, long gold, ResultCode code)
    {
        Me.Set(Tickets(7));
        Me.Set(Gold(gold));
        Assert.Equal(code, Me.Try(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON, new { pool_id, count }));
        Assert.Equal((7, gold), (Me.Count(Tickets(0)), Me.Count(MoneyType.Gold)));
    }

    [Theory]
    [InlineData(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_FREE, 1)]
    [InlineData(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_AD, 3)]
    public void Unpaid_summons_are_few_a_day_and_only_in_the_permanent_pool(string path, int a_day)
    {
        Assert.NotEqual(ResultCode.Success, Me.Try(path, new { pool_id = RateUp }));
        // The skip runs after each day's five tries. The second day shows that the limit starts
        // afresh instead of holding for good.
        for (var day = 0; day < 2; day++, Server.Skip(days: 1))
            Assert.Equal(a_day, Enumerable.Range(0, 5).Count(_ => Me.Try(path, new { pool_id = Permanent }) == ResultCode.Success));
    }

    [Fact]
    public void A_rate_up_pool_gives_way_to_the_next()
    {
        Assert.Equal([Permanent, RateUp], Listed());
        Server.Skip(days: 31);
        Assert.Equal([Permanent, RateUp + 1], Listed());
        Assert.Equal(ResultCode.ACTIVITY_END, Me.Try(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON, new { pool_id = RateUp, count = 1 }));

        // Posts anew at each call, so it shows the list at the server's current time.
        IEnumerable<int> Listed() =>
            Me.Post<MsgUserHeroSummonCommonPoolList>(SERVER_API_HERO_SUMMON_COMMON_POOL_PULL).pool_list.Select(pool => pool.pool_id);
    }

    [Fact]
    public void The_three_pool_deals_by_the_shown_odds_and_gives_what_it_dealt()
    {
        // A round of three draws costs 120 gold. The count of 0 at the end confirms it.
        Me.Set(Gold(300 * 120));
        var dealt = new List<int>();
        var given = new List<int>();
        // One pull is enough: the reply to a round's third draw already holds the next deal, which
        // the next round reads.
        var deal = Deal(SERVER_API_HERO_SUMMON_THREE_POOL_PULL);
        for (var round = 0; round < 300; round++)
        {
            dealt.AddRange(new ThreePoolSummonList(deal.summon_list_str).summon_list
                .Select(slot => ThingParamUtil.ParseFromString(slot.Reward)!.GetThingId()));
            // At the floor a draw may give something that wasn't dealt, which would break the
            // comparison of dealt and given. Three draws from 0 don't get that far.
            Me.Edit(player => player.Get<ThreePool>().lucky_score = 0);
            for (var draw = 0; draw < 3; draw++)
            {
                deal = Deal(SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON);
                given.AddRange(Granted(ReasonId.HERO_SUMMON_THREE));
            }
        }
        AssertShownOdds(Three, dealt);
        Assert.Equal(0, Me.Count(MoneyType.Gold));
        // Spare mythic heroes are granted as fragments, which bear their hero's id.
        Assert.Equal(dealt.Order(), given.Order());
    }

    [Fact]
    public void The_three_pool_keeps_its_floor_even_if_no_legend_was_dealt()
    {
        Me.Set(Gold(100));
        Deal(SERVER_API_HERO_SUMMON_THREE_POOL_PULL);
        Me.Edit(player =>
        {
            // The next draw is the one that reaches the floor. The pull has to come first, as the
            // slots of its deal are overwritten here.
            player.Get<ThreePool>().lucky_score = 19;
            player.Get<ThreePool>().deal.ForEach(slot => slot.hero = 2001);
        });
        Assert.Equal(0, Deal(SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON).lucky_score);
        Assert.Equal(UnitRare.Legend, Rare(Assert.Single(Granted(ReasonId.HERO_SUMMON_THREE))));
    }

    [Fact]
    public void A_deal_is_changed_only_before_its_first_draw_and_given_up_only_after_it()
    {
        Me.Set(Gold(1000));
        var first = Deal(SERVER_API_HERO_SUMMON_THREE_POOL_PULL);
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_HERO_SUMMON_THREE_POOL_ABANDON));
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_HERO_SUMMON_THREE_POOL_MULTIPLE, new { multiple = 4 }));
        // Two refreshes by advertisement are accepted, and further ones are refused.
        Assert.Equal(2, Enumerable.Range(0, 4)
            .Count(_ => Me.Try(SERVER_API_HERO_SUMMON_THREE_POOL_REFRESH, new { is_ad = true }) == ResultCode.Success));

        // The deal is old by now, yet a draw still goes on with it.
        Server.Skip(hours: 9);
        Assert.Equal(1, Deal(SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON).summon_index);
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_HERO_SUMMON_THREE_POOL_MULTIPLE, new { multiple = 2 }));
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_HERO_SUMMON_THREE_POOL_REFRESH, new { is_ad = false }));
        var given_up = Deal(SERVER_API_HERO_SUMMON_THREE_POOL_ABANDON);
        // Giving up clears the draws but keeps the old time, which the two refreshes by
        // advertisement haven't moved either. The next pull therefore deals anew at once and takes
        // the current time.
        Assert.Equal((0, first.last_refresh_time), (given_up.summon_index, given_up.last_refresh_time));
        Assert.Equal(Server.Now, Deal(SERVER_API_HERO_SUMMON_THREE_POOL_PULL).last_refresh_time);
    }

    [Fact]
    public void Recruits_follow_the_shown_odds_and_each_free_wave_is_earned_and_good_once()
    {
        const int Recruits = 800;
        Me.Set(new ThingMoneyParam(MoneyType.RecruitToken, Recruits));
        var row = RecruitConfigCategory.Instance.Get(RecruitType.One)!;
        var walked = new List<int>();
        var arrived = new List<int>();
        // Only the end of a chain of waves counts as paid. A recruit that earns waves 1 and 2
        // takes three passes but one token.
        for (int paid = 0, wave = 0; paid < Recruits; paid += wave == 0 ? 1 : 0)
        {
            // A wave earned with one type is no good for the other, and the refused try must not
            // use it up, as the next request needs it.
            if (wave > 0) Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_USER_RECRUIT, new { type = 1, wave }));
            var reply = Me.Post<MsgRecruitResult>(SERVER_API_USER_RECRUIT, new { type = 0, wave });
            if (wave > 0) Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_USER_RECRUIT, new { type = 0, wave }));
            // The reply lists those that got away by position, not by id, since an id can occur
            // twice.
            var through = reply.select_reward_ids.Where((_, i) => !reply.not_gain_reward_index.Contains(i)).ToList();
            // Only those that were gained count. After the last entry of free_require_counts no
            // further wave can be earned.
            var is_earned = wave < row.free_require_counts.Length && through.Count >= row.free_require_counts[wave];
            Assert.Equal(is_earned ? wave + 1 : 0, reply.next_wave_id);
            walked.AddRange(reply.select_reward_ids);
            arrived.AddRange(through);
            wave = reply.next_wave_id;
        }

        Assert.Equal(0, Me.Count(MoneyType.RecruitToken));
        var shown = RewardPoolConfigCategory.Instance.GetPoolCfgs(row.display_pool);
        // The weight gives the share among all that walked by. The prob, in ten-thousandths, is
        // the chance to be both picked and gained, so it too is measured against all that walked.
        foreach (var outcome in shown)
        {
            AssertShare((double)outcome.weight / shown.Sum(other => other.weight), walked.Count(id => id == outcome.id), walked.Count);
            AssertShare(outcome.prob / 10_000.0, arrived.Count(id => id == outcome.id), walked.Count);
        }
        // Nothing leads to the pool page, so recruits must reach every hero.
        Assert.Equal(
            HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide).Select(hero => hero.id).Order(),
            shown.Select(outcome => outcome.reward[0]).OfType<ThingHeroParam>().Select(hero => hero.cfg_id).Order());
    }

    [Fact]
    public void Eggs_pay_a_reward_and_a_score_each_and_the_score_buys_eggs_in_a_loop()
    {
        Me.Give(new ThingHatchEggParam(5, 33));
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_USER_HATCH_COST_SCORE));
        for (var batch = 0; batch < 3; batch++)
        {
            var rewards = Me.Post<MsgUserHatchOpenEggResult>(SERVER_API_USER_HATCH_OPEN_EGG, new { cid = 5, count = 10 }).things;
            // Only what an outfit or a ball brings along is goods.
            Assert.Equal(10, ThingParamUtil.ParseFromListString(rewards).Count(thing => thing is not ThingGoodsParam));
        }
        // Of 33 eggs 30 are opened, so a batch of 4 is one too many. The 450 points are 15 for
        // each opened egg.
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_USER_HATCH_OPEN_EGG, new { cid = 5, count = 4 }));
        Assert.Equal((3, 450), (Me.Count(new ThingHatchEggParam(5, 0)), Me.Count(MoneyType.HatchScore)));

        // The reply carries all counts, so a sync of the same egg would count it twice.
        var steps = Enumerable.Range(0, 4).Select(_ => Me.Post<MsgUserHatch>(SERVER_API_USER_HATCH_COST_SCORE)).ToList();
        // The reply names the next place in the loop, which goes from 3 back to 1. Four steps
        // visit 1, 2, 3 and 1, so the egg of the first place comes twice.
        Assert.Equal([2, 3, 1, 2], steps.Select(step => step.loop_cid));
        Assert.Equal([(3, 2), (4, 1), (5, 4L)], steps[^1].eggs_info.Select(egg => (egg.cid, (long)egg.count)).Order());
        Assert.Empty(Me.Link.Synced<MsgUserHatchEggItem>());
        // Four steps at 100 points each leave 50 of 450.
        Assert.Equal(50, Me.Count(MoneyType.HatchScore));
    }
}
