/*
 * Each test sets exact balances, makes the calls and compares what was taken, given or refused.
 * Me.Set replaces a balance, while Me.Give adds to it. Some refusals are compared as plain
 * numbers: in these tests 13 comes when something to pay with is short, and 7 when the request
 * itself is wrong. The prices come partly from the tables and partly as fixed numbers, so changing
 * the tables can break a test.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>Digging for artifacts, raising them, and opening boxes.</summary>
public sealed class ArtifactTests : ServerRules
{
    private const int Clover = 3, ChoiceBox = 11001, SurpriseBox = 11101;

    /// <summary>
    /// Also used with 0, where the thing just tells Me.Count what to count.
    /// </summary>
    private static ThingGoodsParam Dust(long count) => new(10002, count);
    private static ThingMoneyParam Potions(long count) => new(MoneyType.ArtifactBox, count);

    /// <summary>
    /// Looks the artifact up anew at each use, so it shows the state after the latest call. It
    /// needs Clover to be owned.
    /// </summary>
    private MsgArtifactUnlock Held => Me.Get<ArtifactCollection>().artifacts[Clover];

    [Fact]
    public void Ten_digs_give_what_the_reply_names_and_mark_each_first_find()
    {
        Me.Set(Potions(10));
        foreach (var count in new[] { 0, 2, 11 }) Assert.Equal(7, (int)Me.Try(SERVER_API_ARTIFACT_DIG, new { ad = 0, count }));
        var dig = Me.Post<MsgArtifactDig>(SERVER_API_ARTIFACT_DIG, new { ad = 0, count = 10 });

        var found = dig.reward_ids.ConvertAll(id => RewardPoolConfigCategory.Instance.Get(id)!.reward[0].GetThingId());
        Assert.Equal(10, found.Count);
        // The first find becomes the artifact itself and later ones become copies, hence count +
        // 1: an artifact found three times has a count of 2. Sorting both sides leaves the order
        // of the finds out of it.
        Assert.Equal(
            found.Order(), dig.msg!.msg_unlocks.SelectMany(artifact => Enumerable.Repeat(artifact.id, artifact.count + 1)).Order());
        Assert.Equal(found.Distinct().Order(), dig.msg.new_info!.msg_new_ids.Order());
        Assert.Empty(Me.Rewards);
        Assert.Equal(13, (int)Me.Try(SERVER_API_ARTIFACT_DIG, new { ad = 0, count = 1 }));

        // Removing the mark twice must do no harm. The first find goes, and the others keep the
        // order in which they were found.
        for (var i = 0; i < 2; i++) Me.Post(SERVER_API_ARTIFACT_REMOVE_NEW, new { id = found[0] });
        Assert.Equal(found.Distinct().Skip(1), Me.Post<MsgArtifact>(SERVER_API_ARTIFACT_GET).new_info!.msg_new_ids);
    }

    [Fact]
    public void Free_digs_are_limited_until_the_time_that_the_state_names()
    {
        var free = new { ad = 1, count = 1 };
        Assert.Equal(7, (int)Me.Try(SERVER_API_ARTIFACT_DIG, new { ad = 1, count = 10 }));
        for (var i = 0; i < GlobalConfigCategory.Single.artifact_ad_free_count; i++) Me.Post(SERVER_API_ARTIFACT_DIG, free);
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_ARTIFACT_DIG, free));

        var reset = Me.Post<MsgArtifact>(SERVER_API_ARTIFACT_GET).ad_refresh_time;
        Assert.InRange(reset - Me.Read(player => player.Now), 1, 86400);
        Server.Skip(days: 1);
        Assert.Equal(1, Me.Post<MsgArtifactDig>(SERVER_API_ARTIFACT_DIG, free).msg!.day_ad_count);
    }

    [Fact]
    public void Each_level_costs_the_row_that_it_leaves_up_to_the_last()
    {
        var clover = new { id = Clover };
        // Row n holds the price of leaving level n, so 29 rows lead from level 1 to 30.
        var price = Enumerable.Range(1, 29)
            .Sum(level => ArtifactLevelUpgradeConfigCategory.Instance.Get(level, QualityType.Blue)!.cost[0].GetCount());
        // One dust less than the full price: the first 28 steps work, and the last fails.
        Me.Set(Dust(price - 1));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ARTIFACT_UPGRADE_LEVEL, clover));
        Me.Give(new ThingArtifactParam(Clover, 1));
        for (var level = 2; level < 30; level++)
            Assert.Equal(level, Me.Post<MsgArtifactUnlock>(SERVER_API_ARTIFACT_UPGRADE_LEVEL, clover).level);
        Assert.Equal(13, (int)Me.Try(SERVER_API_ARTIFACT_UPGRADE_LEVEL, clover));

        // The last step lacked one dust, so of these 1001 one completes its price and 1000 remain.
        // The refused upgrade at level 30 must leave them untouched.
        Me.Give(Dust(1001));
        Me.Post(SERVER_API_ARTIFACT_UPGRADE_LEVEL, clover);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ARTIFACT_UPGRADE_LEVEL, clover));
        Assert.Equal((30, 1000), (Held.level, Me.Count(Dust(0))));
    }

    [Fact]
    public void A_star_needs_both_its_costs_and_at_the_top_copies_turn_to_dust()
    {
        var clover = new { id = Clover };
        // The first one unlocks the artifact, and the other 14 are copies to spend on stars.
        Me.Give(new ThingArtifactParam(Clover, 1 + 14));
        Me.Set(Coins(1499));
        Assert.Equal((13, 14), ((int)Me.Try(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, clover), Held.count));

        // Enough for all five stars: the first four cost 15,000 and leave 7500, the price of the
        // fifth. That one fails for a single missing copy and must not take the coins.
        Me.Set(Coins(22_500));
        for (var star = 1; star < 5; star++) Me.Post(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, clover);
        Assert.Equal((13, 7500), ((int)Me.Try(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, clover), Me.Count(MoneyType.Coin)));

        Me.Give(new ThingArtifactParam(Clover, 1));
        var top = Me.Post<MsgArtifactUnlock>(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, clover);
        Assert.Equal((5, 0, 0), (top.star_level, top.count, Me.Count(MoneyType.Coin)));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, clover));

        Me.Set(Dust(0));
        // At the top star copies are of no more use, so each becomes 60 dust and the count stays
        // 0.
        Me.Give(new ThingArtifactParam(Clover, 2));
        Assert.Equal((0, 120), (Held.count, Me.Count(Dust(0))));
    }

    /// <summary>
    /// The args name a choice by its index and how many to take of it. "0:2" doesn't match a count
    /// of 3, and 99 and -1 are no choices. Four boxes are more than the three held, hence 13. 101
    /// surprise boxes are refused although 200 are held, so there is a limit per call.
    /// </summary>
    [Theory]
    [InlineData(ChoiceBox, 3, "0:2", 7)]
    [InlineData(ChoiceBox, 1, "99:1", 7)]
    [InlineData(ChoiceBox, 1, "-1:1", 7)]
    [InlineData(ChoiceBox, 1, "NONE", 7)]
    [InlineData(ChoiceBox, 4, "0:4", 13)]
    [InlineData(SurpriseBox, 101, "NONE", 7)]
    [InlineData(SurpriseBox, 0, "NONE", 7)]
    [InlineData(10002, 1, "NONE", 1)]
    [InlineData(5, 1, "NONE", 7)]
    public void A_wrong_use_opens_nothing(int cfg_id, int count, string args, int code)
    {
        Me.Give(new ThingGoodsParam(ChoiceBox, 3), new ThingGoodsParam(SurpriseBox, 200), Dust(5));
        // A copy, because the server would change the live counts and the comparison would then
        // say nothing.
        var bag = Me.Get<Bag>().counts.ToDictionary();
        var coins = Me.Count(MoneyType.Coin);
        Assert.Equal(code, (int)Me.Try(SERVER_API_GOODS_USE, new { cfg_id, count, args }));
        Assert.Equal(bag, Me.Get<Bag>().counts);
        Assert.Equal(coins, Me.Count(MoneyType.Coin));
    }

    [Fact]
    public void Every_surprise_box_is_drawn_by_itself_and_all_are_shown_at_once()
    {
        var prizes = GoodsRandomBoxRewardConfigCategory.Instance.GetPoolRewardsCofigs(1)!.Select(row => row.reward.Single()).ToList();
        Me.Give(new ThingGoodsParam(SurpriseBox, 100));
        var before = prizes.ConvertAll(Me.Count);
        Me.Post(SERVER_API_GOODS_USE, new { cfg_id = SurpriseBox, count = 100, args = "NONE" });

        // What was gained of a prize, divided by its size, is how often it was drawn. This needs
        // each prize of the pool to be a different thing.
        var draws = prizes.Select((prize, i) => (Me.Count(prize) - before[i]) / prize.GetCount()).ToList();
        Assert.Equal(100, draws.Sum());
        // The bounds are wide because the draws are random. One draw used for all 100 boxes would
        // give 0 or 100 here and fail.
        Assert.InRange(draws[0], 12, 50);
        Assert.Equal((ReasonId.USE_GOODS, 0), (Me.Rewards.Single().Reason, Me.Count(new ThingGoodsParam(SurpriseBox, 0))));
    }
}
