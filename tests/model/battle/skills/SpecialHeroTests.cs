/*
 * Tests the heroes that are upgraded by a button of their own. Press sends the upgrade command as
 * Me, and Button reads what the button would show, or null when the hero has none. Costs, chances
 * and limits are mostly taken from Settings and the config tables, so the expectations follow the
 * data. MakeRich comes first where money must not be the limit.
 */
using Xunit;
using Zanpari.EventType;

namespace Zanpari.Model.Tests;

public sealed class SpecialHeroTests : SkillWorld
{
    private static SpecialHeroGlobalConfig Settings => SpecialHeroGlobalConfigCategory.Single;

    [Fact]
    public void A_bat_replaces_its_bonus_breaks_and_is_repaired()
    {
        MakeRich();
        var hero = AddHero(5009);
        Press(hero);
        var bat = hero.GetComponent<BaseballKid_Resolver>();
        // How many presses it takes to break is not fixed. If 500 are not enough, the loop ends
        // and the assertion on breakdown fails.
        for (var i = 0; i < 500 && !bat.breakdown; i++)
        {
            // The attack bonus must equal the value of the current level alone; bonuses that piled
            // up would exceed it.
            Assert.Equal(BaseballKidConfigCategory.Instance.Get(bat.ingame_level)!.value, hero.numeric[NumericType.AttackPct]);
            Press(hero);
        }
        Assert.Equal((true, 0, true), (bat.breakdown, bat.ingame_level, hero.HasLimit(UnitLimitFlag.UnNormalSkill)));
        // A fresh hero of the same id is the yardstick: a broken bat leaves no bonus behind.
        Assert.Equal(AddHero(5009).numeric[NumericType.Attack], hero.numeric[NumericType.Attack]);
        Assert.Equal(Settings.baseball_kid_breaked_cost.Type, Button(hero)!.cost_type);

        // While the bat is broken the same command repairs it, and one press is enough.
        Press(hero);
        Assert.Equal((false, false), (bat.breakdown, hero.HasLimit(UnitLimitFlag.UnNormalSkill)));
    }

    [Fact]
    public void A_bat_of_twelve_stars_never_breaks_on_its_way_to_the_top()
    {
        MakeRich();
        var hero = AddHero(5009, star: 12);
        // The limit of 1000 only keeps the loop finite; stopping short of the top shows as a level
        // other than 20.
        for (var i = 0; i < 1000 && !Button(hero)!.is_max; i++)
        {
            Press(hero);
            Assert.False(hero.GetComponent<BaseballKid_Resolver>().breakdown);
        }
        Assert.Equal(20, hero.GetComponent<BaseballKid_Resolver>().ingame_level);
    }

    [Fact]
    public void Levels_are_bought_while_there_is_money_up_to_the_last()
    {
        var hero = AddHero(5011);
        // Integer division gives the number of whole levels the starting coins can buy. This holds
        // because the price is the same for each level.
        var affordable = (int)(Me.GetMoneyCount(InGameMoneyType.Coin) / Settings.chikesi_level_up_cost.Count);
        Press(hero, times: 30);
        Assert.Equal((affordable, false), (hero.GetComponent<SpecialHero_Level>().level, Button(hero)!.is_enough));
        MakeRich();
        Press(hero, times: 30);
        Assert.Equal((Settings.chikesi_max_level, true), (hero.GetComponent<SpecialHero_Level>().level, Button(hero)!.is_max));
    }

    [Fact]
    public void The_hungry_hero_eats_from_the_youngest_stack_of_its_own_side()
    {
        var hero = AddHero(5012);
        // This cost is the id of a hero to be eaten, not an amount of money.
        var meal = Settings.yinashuang_levelup_cost;
        AddHero(meal, Partner);
        // The partner's fish does not count as food, although it is on the field.
        Assert.False(Button(hero)!.is_enough);
        Unit[] fish = [AddHero(meal), AddHero(meal), AddHero(meal, cell: new(6, 1))];
        Press(hero);
        // The third fish stands alone on its own cell and was added last, so it is eaten and the
        // older two survive.
        Assert.Equal([false, false, true], fish.Select(one => one.IsDisposed));
        Assert.Equal(1, hero.GetComponent<SpecialHero_Level>().level);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void An_evolution_is_paid_once_and_for_less_from_six_stars(int star)
    {
        MakeRich();
        var hero = AddHero(5013, star: star);
        var cost = star < 6 ? Settings.dianguangshu_levelup_cost : Settings.dianguangshu_6_levelup_cost;
        var money = Me.GetMoneyCount(cost.Type);
        var attack = hero.numeric[NumericType.Attack];
        // The second press must neither charge again nor fail, as the button is gone after the
        // first.
        Press(hero, times: 2);
        Assert.Equal(money - cost.Count, Me.GetMoneyCount(cost.Type));
        Assert.True(hero.numeric[NumericType.Attack] > attack);
        Assert.Null(Button(hero));
    }

    [Fact]
    public void An_egg_hatches_or_is_gone()
    {
        var hatched = 0;
        for (var i = 0; i < 200; i++)
        {
            var egg = AddHero(5015);
            Press(egg);
            Assert.True(egg.IsDisposed);
            // Adds 1 if this egg hatched. The hatched hero is removed right after, or it would be
            // counted again in the next round.
            hatched += Units.GetHeroCount(false, 5115);
            UnitFactory.Destroy(Units.GetOnePlayerUnitByID(5115));
        }
        // The chance is in thousandths: 200 eggs times 5 make 1000, so 60 hatched eggs stand for
        // 300. The margin of 100 allows for 20 eggs of luck either way.
        Assert.InRange(5 * hatched, Settings.gugudan_levelup_pct - 100, Settings.gugudan_levelup_pct + 100);
    }

    private static void MakeRich()
    {
        Me.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, 500_000, MoneyChangeReason.Skill);
        Me.UpdateMoney(InGameMoneyType.Chip, DataSyncType.Add, 100, MoneyChangeReason.Skill);
    }

    private static void Press(Unit hero, int times = 1)
    {
        for (var i = 0; i < times; i++) Execute(Me, new SpecialHeroUpgradeCommand { unit_idx = hero.idx });
    }

    private static SpecialHeroInfo? Button(Unit hero) => SpecialHeroComponent.Instance.IsSpecialHero(hero, out var info) ? info : null;
}
