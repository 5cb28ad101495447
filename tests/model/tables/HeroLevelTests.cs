/*
 * Checks how far a hero can rise in one go, on a table whose levels 20 and 40 lack one of the
 * usual costs.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class HeroLevelTests
{
    [Theory]
    [InlineData(5, 20)]
    [InlineData(20, 21)]
    [InlineData(21, 40)]
    [InlineData(40, 41)]
    [InlineData(41, 60)]
    public void A_run_of_level_ups_stops_at_a_break(int level, int upTo)
    {
        var coins = new ThingMoneyParam(MoneyType.Coin, 1);
        var table = HeroLevelConfigCategory.Of(Enumerable.Range(1, 60).Select(level => new HeroLevelConfig
        {
            rare = UnitRare.Rare,
            level = level,
            levelup_cost = level is 20 or 40
                ? [coins, new ThingGoodsParam(10006, 1)]
                : [coins, new ThingGoodsParam(1, 1), new ThingGoodsParam(10006, 1)],
        }));
        // From 5 the run ends at 20, from 20 it is a single step to 21, and from 41 it reaches the
        // table's end.
        Assert.Equal(upTo, table.GetCurLevelAbleBreakLevel(UnitRare.Rare, level));
        // The table has no Common rows, which gives 0 and not the level passed in.
        Assert.Equal(0, table.GetCurLevelAbleBreakLevel(UnitRare.Common, level));
    }
}
