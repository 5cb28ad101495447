/*
 * Checks two values that the summon tables work out from their columns: the chance of each rarity
 * in a pool, and the time at which a pool closes.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class SummonTests
{
    [Fact]
    public void The_rarest_heroes_stand_first_with_their_chance()
    {
        // The weights of pool 7 sum to 100, so 60 becomes 0.6. Pool 8 has a row without a weight
        // and gives null, just as pool 9 does without any row.
        var table = HeroSummonPoolWeightConfigCategory.Of(
            new HeroSummonPoolWeightConfig { id = 1, pool_id = 7, weight = 10, rare = UnitRare.Common },
            new HeroSummonPoolWeightConfig { id = 2, pool_id = 7, weight = 60, rare = UnitRare.Mythic },
            new HeroSummonPoolWeightConfig { id = 3, pool_id = 7, weight = 30, rare = UnitRare.Rare },
            new HeroSummonPoolWeightConfig { id = 4, pool_id = 8 });
        Assert.Equal([(UnitRare.Mythic, 0.6f), (UnitRare.Rare, 0.3f), (UnitRare.Common, 0.1f)], table.GetPoolWeightList(7));
        Assert.Null(table.GetPoolWeightList(8));
        Assert.Null(table.GetPoolWeightList(9));
    }

    /// <summary>Whatever the player's country writes first, day or month.</summary>
    [Theory]
    [InlineData("2027-01-02 00:00:00#2027-03-04 05:06:07", 3, 4)]
    [InlineData("2027-01-02 00:00:00", 1, 1)]
    [InlineData("", 1, 1)]
    [InlineData(null, 1, 1)]
    public void A_pool_closes_at_its_time(string? open_time, int month, int day)
    {
        // The end is the part after the #. Its day and month are both below 13, so reading them
        // the wrong way round would give 3 April without an error. A lone start isn't taken for
        // the end: it gives 1 January, not the 2nd.
        var end = new HeroSummonPoolConfig { open_time = open_time }.end_time;
        Assert.Equal((month, day), (end.Month, end.Day));
    }
}
