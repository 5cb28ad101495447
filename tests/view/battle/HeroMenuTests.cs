using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The special upgrades in a hero's menu, and the figures of its details.</summary>
public sealed class HeroMenuTests : BattleGame
{
    private static SpecialHeroGlobalConfig Settings => SpecialHeroGlobalConfigCategory.Single;

    [BothLanguages]
    public void Levels_are_bought_up_to_the_last_and_the_price_follows_the_money()
    {
        StartBattle();
        SetMoney(0);
        var hero = Choose(SpecialHero.ChiKeSi);
        Upgrade();
        Assert.True(IsVisible(Page, "Special_Btn_mask"));
        Assert.StartsWith("<color=red>", Page.menu.special_cost.Value);
        Assert.Equal((0, ""), (Level(hero), Page.hero_detail.text_attack_add.Value));
        Shot("poor");

        SetMoney(Settings.chikesi_level_up_cost.Count * Settings.chikesi_max_level);
        Until(() => !IsVisible(Page, "Special_Btn_mask"));
        for (var level = 0; level < Settings.chikesi_max_level; level++) Upgrade();
        Assert.Equal((Settings.chikesi_max_level, "已满级".Text()), (Level(hero), TextOf(Page, "Special_Cost")));
        Assert.False(IsVisible(Page, "Cost_Icon"));
        var plain = TextOf(Page, "Text_attack");
        var added = TextOf(Page, "Text_attack_add");
        Assert.StartsWith("+", added);
        Assert.Equal(Battle.GetCellHeroDetail(hero.cell)!.Value.attack, long.Parse(plain) + long.Parse(added));
        Shot("last-level");
    }

    [BothLanguages]
    public void A_hero_that_eats_others_shows_its_meal_as_the_price()
    {
        StartBattle();
        Place(Settings.yinashuang_levelup_cost);
        var hero = Choose(SpecialHero.YiNaShuang);
        Assert.Equal((true, false), (IsVisible(Page, "Meal_Icon"), IsVisible(Page, "Cost_Icon")));
        Shot("meal");
        Upgrade();
        Assert.Equal((1, 1), (Level(hero), Own.GetHeroCount()));
        Assert.True(IsVisible(Page, "Special_Btn_mask"));
    }

    [BothLanguages]
    public void An_attempt_at_a_better_bat_names_its_chance()
    {
        StartBattle();
        SetMoney(400, 5);
        var hero = Choose(SpecialHero.BaseballKid);
        var chance = TextOf(Page, "Extra_Txt");
        Shot("bat");
        for (var attempt = 0; attempt < 5 && hero.GetComponent<BaseballKid_Resolver>().ingame_level == 0; attempt++) Upgrade();
        Assert.NotEqual(chance, TextOf(Page, "Extra_Txt"));
    }

    [BothLanguages]
    public void After_an_upgrade_that_comes_only_once_the_menu_and_the_details_close()
    {
        StartBattle();
        SetMoney(0, 9);
        foreach (var type in new[] { SpecialHero.DianGuangShu, SpecialHero.GuGuDan })
        {
            Choose(type);
            Shot($"{type}");
            Upgrade();
            Assert.False(Page.menu.active_self, $"{type}");
            Assert.False(Page.hero_detail.ActiveSelf(), $"{type}");
        }
        Assert.Equal(9 - Settings.dianguangshu_levelup_cost.Count, Own.GetMoneyCount(InGameMoneyType.Chip));
    }

    [BothLanguages]
    public void A_hero_whose_upgrade_is_used_up_keeps_its_menu_and_its_details()
    {
        StartBattle(DungeonRoom, with_partner: true);
        SetMoney(0, 9);
        var hero = Choose(SpecialHero.DianGuangShu);
        Upgrade();
        Tap(hero.cell);
        Play(1.5);
        Assert.Equal((false, true), (IsVisible(Page, "Special_Btn"), Page.hero_detail.ActiveSelf()));
        Shot("evolved");
        Tap(Page, "MoveInto_Btn");
        Play(0.3);
        Assert.True(hero.in_dungeon);
    }

    [Fact]
    public void An_egg_that_hatches_gives_its_details_to_the_new_hero_and_one_that_fails_is_mourned()
    {
        StartBattle(seed: 2);
        // Most attempts lose the egg.
        var lost = 0;
        for (; lost < 30; lost++)
        {
            Choose(SpecialHero.GuGuDan);
            Assert.Equal("失败就会消失".Text(), TextOf(Page, "Extra_Txt"));
            Upgrade();
            if (Own.GetHeroCount() > 0) break;
        }
        Assert.True(lost > 0);
        var egg = SpecialHeroConfigCategory.Instance.GetAll().Values.First(row => row.type == SpecialHero.GuGuDan).id;
        Assert.Contains(string.Format("解咒失败，失去了[{0}]".Text(), HeroConfigCategory.Instance.Get(egg)!.name), Feed());
        var hatched = HeroConfigCategory.Instance.Get(Assert.Single<Unit>([.. Own.GetAllUnits()]).config_id)!;
        Assert.False(IsVisible(Page, "Special_Btn"));
        Assert.Equal(hatched.name, TextOf(Page, "txt_name"));
    }

    private static Unit Choose(SpecialHero type)
    {
        var cell = Place(SpecialHeroConfigCategory.Instance.GetAll().Values.First(row => row.type == type).id);
        Play(1.5);
        Tap(cell);
        return Battle.GetCellUnits(cell).First();
    }

    private static void Upgrade()
    {
        Tap(Page, "Special_Btn");
        Play(0.3);
    }

    private static int Level(Unit hero) => hero.GetComponent<SpecialHero_Level>().level;
}
