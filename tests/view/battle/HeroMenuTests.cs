/*
 * Plays battles through taps on the battle page and compares what the hero menu and the detail
 * panel show with the state of the model. A test begins with StartBattle, puts heroes on cells
 * through Place, Choose or UnitFactory, taps, and lets time pass with Play before it looks at the
 * result. Page is the side that is seen, Own and Battle the side that counts. Where
 * BeforeNextFrame wraps the taps, their order is the point of the test: a second tap comes before
 * the first has been answered.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A hero's menu with its special upgrades, and the figures of its details.</summary>
public sealed class HeroMenuTests : BattleGame
{
    private static SpecialHeroGlobalConfig Settings => SpecialHeroGlobalConfigCategory.Single;

    /// <summary>
    /// Opens the menu on one hero cell after another, with two buttons when alone and three with a
    /// partner. It probes what lies under the buttons, and whether a tap on a hero cell finds a
    /// node of the page in its way.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_button_covers_a_hero_or_anything_else_that_takes_taps(bool with_partner)
    {
        StartBattle(with_partner ? DungeonRoom : 0, with_partner: with_partner);
        var cells = Battle.map_data.hero_cells;
        List<Node> hits = [];
        foreach (var cell in cells)
        {
            UnitFactory.CreateHero(Own.owned_hero[AnyHero(UnitRare.Common)], Own, cell, false);
            Tap(cell);
            Play(0.5);
            var buttons = Page.menu.btn_root.GetAllBelow<Button>(hidden: false);
            Assert.Equal(with_partner ? 3 : 2, buttons.Count);
            foreach (var point in buttons.SelectMany(button => Points(Hand.PlaceOf(button.Node), button.Node.Size)))
            {
                Assert.True(new Box(0, 0, 720, 1280).Contains(point), $"a button of {cell} leaves the screen");
                HitTest.GetAll(point, hits);
            }
            Assert.All(cells.SelectMany(other => Points(PlaceOf(other), new(80))), point => Assert.Null(HitTest.Top(point)));
        }
        Assert.Empty(hits.Where(hit => !hit.IsBelow(Page.menu.btn_root)).Select(hit => hit.Name));

        static Vector2[] Points(Vector2 centre, Vector2 size)
        {
            // The very edge belongs to the neighbour.
            var (half, other) = (size / 2 - Vector2.One, new Vector2(1, -1));
            // The centre and four corners, one unit inside the edge. A centre of (100, 100) and a
            // size of 80 give a half of 39, so the corners are (61, 61), (139, 139), (61, 139) and
            // (139, 61).
            return [centre, centre - half, centre + half, centre - half * other, centre + half * other];
        }
    }

    [Fact]
    public void Heroes_are_looked_at_merged_and_sold_as_fast_as_a_player_taps()
    {
        StartBattle();
        int[] heroes = [.. HeroConfigCategory.Instance.GetRareToCidConfigs(UnitRare.Common).Take(3)];
        Vector2Int[] column = [.. heroes.Select(hero => Place(hero, 3))];
        Assert.Single(column.Select(cell => cell.x).Distinct());
        // All nine ordered pairs are tapped, a cell with itself included. The count must stay at
        // 9, since a tap that met a button of the open menu instead of a neighbour could sell or
        // merge.
        foreach (var first in column)
            foreach (var next in column)
            {
                Hurry(PlaceOf(first));
                Hurry(PlaceOf(next));
                Assert.Equal((9, next), (Own.GetHeroCount(), Page.menu.last_click_cell));
                Assert.Equal(Page.hero_detail.img_icon.Sprite, Page.menu.sell_hero.Sprite);
            }

        // Each merge uses up three heroes and gives one, so two of them turn 9 into 9 - 6 + 2 = 5.
        foreach (var cell in column[..2])
        {
            Hurry(PlaceOf(cell));
            Hurry(Hand.PlaceOf(Page.menu.merge_btn.Node));
        }
        Assert.Equal(5, Own.GetHeroCount());
        Hurry(PlaceOf(column[2]));
        for (var count = 4; count >= 2; count--)
        {
            Hurry(Hand.PlaceOf(Page.menu.sell_btn.Node));
            Assert.Equal(count, Own.GetHeroCount());
        }
        Assert.False(Page.menu.active_self);

        // Six taps a second.
        static void Hurry(Vector2 place)
        {
            Hand.Click(place);
            Play(0.16);
        }
    }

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

        // The sum pays for exactly the levels there are, so a level charged twice would leave the
        // last one out of reach.
        SetMoney(Settings.chikesi_level_up_cost.Count * Settings.chikesi_max_level);
        Until(() => !IsVisible(Page, "Special_Btn_mask"));
        for (var level = 0; level < Settings.chikesi_max_level; level++) Upgrade();
        Assert.Equal((Settings.chikesi_max_level, "已满级".Text()), (Level(hero), TextOf(Page, "Special_Cost")));
        Assert.False(IsVisible(Page, "Cost_Icon"));
        var plain = TextOf(Page, "Text_attack");
        var added = TextOf(Page, "Text_attack_add");
        Assert.StartsWith("+", added);
        // The panel splits the attack in two, and the parts must add up to the model's figure, as
        // 120 and +30 do to 150. long.Parse accepts the leading plus sign.
        Assert.Equal(Battle.GetCellHeroDetail(hero.cell)!.Value.attack, long.Parse(plain) + long.Parse(added));
        Shot("last-level");
    }

    [BothLanguages]
    public void A_hero_that_eats_others_shows_its_meal_as_the_price()
    {
        StartBattle();
        // The cost of this upgrade is the id of a hero, not a sum, so one such hero is placed as
        // the meal. Two heroes then become one at level 1, and with nothing left to eat the button
        // is masked.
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
        // An attempt may fail, so the loop goes on until the level has risen, five times at most.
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
        // The chips pay for the first of the two heroes alone; the upgrade of the second leaves
        // the sum as it was.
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
        // A failed attempt takes the egg and leaves no hero, so the next round places a new one.
        // The first hero that remains is the hatched one, and the break keeps that round out of
        // the losses.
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
        // No tap comes between the hatching and these checks: the page must have turned to the new
        // hero by itself.
        Assert.False(IsVisible(Page, "Special_Btn"));
        Assert.Equal(hatched.name, TextOf(Page, "txt_name"));
    }

    [Theory, InlineData("Sell_Btn"), InlineData("Merge_Btn"), InlineData("MoveInto_Btn"), InlineData("Special_Btn")]
    public void A_late_answer_leaves_the_menu_alone_that_was_opened_meanwhile(string button)
    {
        StartBattle(DungeonRoom, with_partner: true);
        SetMoney(0, 9);
        var other = Place(AnyHero(UnitRare.Rare));
        if (button == "Special_Btn") Choose(SpecialHero.DianGuangShu);
        else Tap(Place(AnyHero(UnitRare.Common), 3));
        // The button is pressed and the other hero tapped with no frame played in between. The
        // answer to the press then finds the other hero's menu open, and must neither close it nor
        // change whom it is about.
        BeforeNextFrame(() =>
        {
            Tap(Page, button);
            Tap(other);
        });
        Play(1);
        Assert.Equal((true, other), (IsVisible(Page, "Btn_Root"), Page.menu.last_display_unit.UnWrap?.cell));
        // A merge closes the details, whoever they are about.
        Assert.Equal(button == "Merge_Btn" ? null : other, Page.hero_detail.last_cell);
    }

    [Fact]
    public void The_buttons_of_an_open_menu_follow_the_heroes_on_the_cell_and_the_dungeon()
    {
        StartBattle(DungeonRoom, with_partner: true);
        int[] heroes = [.. HeroConfigCategory.Instance.GetRareToCidConfigs(UnitRare.Common).Take(4)];
        // Two alike are too few for a merge, and the third lifts the mask. Three heroes fill the
        // dungeon and mask the way into it. The cell is tapped just once, so these changes have to
        // reach the menu while it stands open.
        Tap(Place(heroes[0], 2));
        Assert.Equal((true, false), (IsVisible(Page, "Merge_Btn_mask"), IsVisible(Page, "MoveInto_Mask")));
        Place(heroes[0]);
        foreach (var hero in heroes[1..]) Finish(Own.MoveIntoDungeon(Place(hero)));
        Assert.Equal((false, true), (IsVisible(Page, "Merge_Btn_mask"), IsVisible(Page, "MoveInto_Mask")));

        Finish(Own.MoveOutAllDungeon());
        Assert.False(IsVisible(Page, "MoveInto_Mask"));
        // The dungeon is empty again at this point, so the mask can come from the stage of the
        // boss alone.
        InGameDungeonComponent.Instance!.boss_stage = BossStage.Success;
        Play(1);
        Assert.True(IsVisible(Page, "MoveInto_Mask"));
    }

    [Fact]
    public void A_sale_that_a_swap_has_overtaken_offers_no_hero_of_another_kind()
    {
        StartBattle();
        var (from, to) = (Place(AnyHero(UnitRare.Common), 3), Place(AnyHero(UnitRare.Rare)));
        // The sale may meet another kind of hero on the cell than the menu was opened for. One of
        // the four is sold, and the menu must then be closed instead of offering whoever stands
        // there now.
        BeforeNextFrame(() =>
        {
            Drag(from, to);
            Tap(from);
            Tap(Page, "Sell_Btn");
        });
        Play(2);
        Assert.Equal((3, false), (Own.GetHeroCount(), IsVisible(Page, "Btn_Root")));
    }

    [Fact]
    public void A_second_tap_on_a_button_that_awaits_its_answer_is_none_on_the_map()
    {
        StartBattle();
        var cell = Place(AnyHero(UnitRare.Common), 3);
        Tap(cell);
        var button = Hand.PlaceOf(Page.menu.sell_btn.Node);
        BeforeNextFrame(() =>
        {
            // Both clicks go to the place read beforehand, whatever has become of the button by
            // then. One hero of three is sold and the menu and details stay on the cell, so the
            // second click reached neither the sale nor the map beneath.
            for (var tap = 0; tap < 2; tap++)
            {
                Hand.Click(button);
                Play(0.16);
            }
        });
        Play(1);
        Assert.Equal((2, true, cell), (Own.GetHeroCount(), IsVisible(Page, "Sell_Btn"), Page.hero_detail.last_cell));
    }

    [Fact]
    public void The_details_tell_the_chance_with_which_the_battle_lets_a_hero_cast()
    {
        const int alembic = 5, hourglass = 15, sheep = 3006, skill = 300620;
        int[] band = [3007, 4001, 5013];
        SignIn();
        var heroes = HeroComponent.Instance.ToBattleDic();
        StartBattle(
            DungeonRoom, new PlayerInfo("me", "Pip", 9, "0", heroes, [new(alembic, 1, 1), new(hourglass, 2, 1)]),
            new PlayerInfo("ai", "Leo", 9, "0", heroes, [new(hourglass, 5, 1)], is_ai: true));
        SkipToWave(3);
        // Both sides are looked at, since their artifacts differ and the bonus must be that of the
        // hero's own player.
        foreach (var player in Battle.players)
        {
            foreach (var id in band) UnitFactory.CreateHero(new HeroInfo(id, 0, 0, 1, false), player, null, false);
            var hero = UnitFactory.CreateHero(new HeroInfo(sheep, 0, 0, 1, false), player, null, false)!;
            Tap(hero.cell);
            Play(0.2);
            // The two sums are kept in tenths of a percent: 75 becomes 7.5. The range below keeps
            // the test from passing with no bonus at all.
            var bonus = (player.GetArtifactKey(ArtifactStoredKeyType.SkillChance) + player.GetFetterSkillChance()) / 10f;
            Assert.InRange(bonus, 6.1, 20);
            Assert.Contains($"{hero.hero!.GetChance(skill)}%+{bonus}%", Page.hero_detail.txt_skill_des.PlainValue);
        }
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
        // Does not look whether the press had an effect. Tests also call it without money, and
        // check the outcome themselves.
        Tap(Page, "Special_Btn");
        Play(0.3);
    }

    private static int Level(Unit hero) => hero.GetComponent<SpecialHero_Level>().level;
}
