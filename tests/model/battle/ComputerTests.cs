/*
 * Checks when the computer partner acts and what it chooses, at 30 frames a second. The
 * constructor leaves it without money, so each test grants just what leads to the choice it wants,
 * and Next steps the battle from one queued command to the following one.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class ComputerTests : PlayerWorld
{
    public ComputerTests()
    {
        StartQuiet(partner: Accounts.Plain("partner", is_ai: true));
        SetMoney(0, 0, Partner);
    }

    [Fact]
    public void It_begins_after_three_seconds_and_summons_three_times_a_second()
    {
        SetMoney(100, 0, Partner);
        Assert.Equal((90, typeof(SummonCommand)), Next());
        Assert.Equal((10, typeof(SummonCommand)), Next());
    }

    [Fact]
    public void Without_coins_it_merges_then_moves_heroes_to_the_road_and_then_gambles()
    {
        AddHeroes(Common, 3, Partner);
        var behind = AddHero(Common, Partner, Partner.hero_cells[^1]);
        SetMoney(0, 1, Partner);
        Assert.Equal(
            [(90, typeof(MergeCommand)), (60, typeof(SwapCommand)), (90, typeof(GambleCommand))], new[] { Next(), Next(), Next() });
        // Checked only after the third Next, whose opening Tick is what runs the swap.
        Assert.Equal(Partner.hero_cells[1], behind.cell);
    }

    [Fact]
    public void It_makes_the_mythic_hero_whose_materials_it_has()
    {
        // Another hero may be made of the same.
        var materials = HeroConfigCategory.Instance.Get(Mythic)!.compose;
        foreach (var material in materials) AddHero(material, Partner);
        // The command is queued in frame 90 and takes one more to run.
        Tick(91);
        Assert.Equal(1, Partner.GetHeroCount());
        Assert.Equal(materials, HeroConfigCategory.Instance.Get(Units.all_mirror.First().config_id)!.compose);
    }

    /// <summary>The frames until its next command, and what that is.</summary>
    private static (int, Type) Next()
    {
        Tick();
        // Peek leaves the command queued, so the Tick of the following call runs it. That Tick is
        // the 1 added to the count.
        return (1 + TickUntil(() => Partner.cmd_queue.Count > 0), Partner.cmd_queue.Peek().GetType());
    }
}
