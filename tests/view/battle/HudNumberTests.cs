/*
 * Checks the numbers that rise over the battlefield: their glyphs, their place, how long they last
 * and what hides them. A test sends numbers in through AddHudNumber or a battle event, lets time
 * pass with Play, and reads the component's own state. The numbers form a linked list whose head,
 * hud_number_entry, is the one added last; several tests rely on that.
 */
using System.Numerics;
using Xunit;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class HudNumberTests : SceneWorld
{
    public HudNumberTests() => StartEmpty();

    private static HudNumberComponent Hud => HudNumberComponent.Instance!;

    [Theory]
    [InlineData(HudNumberType.Damage, 9999, "9999")]
    [InlineData(HudNumberType.Crit, 12_345, "12.3k")]
    [InlineData(HudNumberType.SpellDamage, 10_000_000, "10M")]
    [InlineData(HudNumberType.SpellCrit, 12_000_000_000, "12b")]
    [InlineData(HudNumberType.InGameCoin, -500, "+500")]
    public void A_number_is_a_centred_row_of_glyphs(HudNumberType type, long value, string text)
    {
        Hud.AddHudNumber(Vector3.Zero, type, value);
        var row = HudNumberSpriteSettingConfigCategory.Instance.Get(type)!;
        var glyphs = Hud.hud_number_entry!.sprite_vertexes.ToArray()!;
        int[] ids = [.. row.number_ids, .. row.science_pattern, row.add_id];

        // The ids are laid out in the order of the characters in the string, so the index of a
        // glyph's sprite gives back the character it shows. A sprite that is none of them has the
        // index -1 and throws.
        Assert.Equal(text, string.Concat(glyphs.Select(glyph => "0123456789.Mkb+"[Array.IndexOf(ids, glyph.sprite_id)])));
        Assert.Equal(-glyphs[0].offset.X, glyphs[^1].offset.X + glyphs[^1].width);
    }

    [Fact]
    public void Damage_is_capped_but_money_is_not_and_all_go_in_their_time()
    {
        // The second round shows that nothing of the first is left over. Of 60 damage numbers 51
        // are kept, and the coin comes on top: 52 numbers, with 51 * 2 glyphs for 10 and 2 for +7,
        // make 104 sprites. Half a second later the damage has run out and the younger coin
        // remains.
        for (var round = 0; round < 2; round++)
        {
            for (var i = 0; i < 60; i++) Hud.AddHudNumber(Vector3.Zero, HudNumberType.Damage, 10);
            Play(0.4);
            Hud.AddHudNumber(Vector3.Zero, HudNumberType.InGameCoin, 7);
            Frame();
            Assert.Equal((52, 104, true), (Hud.count, Hud.show_mesh_list[0].old_sprite_numb, Hud.added_command_buffer));

            Play(0.5);
            Assert.Equal((1, 2), (Hud.count, Hud.show_mesh_list[0].old_sprite_numb));
            Play(6);
            Assert.Equal((0, false, false), (Hud.count, Hud.added_command_buffer, Hud.update_logic));
        }
    }

    [Fact]
    public void Numbers_of_one_place_and_moment_start_on_lines_of_their_own()
    {
        var first = Add(Vector3.Zero);
        var second = Add(new Vector3(0.2f, 0, 0));
        var elsewhere = Add(new Vector3(3, 0, 0));
        // A distance of 0.2 counts as the same place and 3 as another; after 0.4 seconds the first
        // line is free again.
        Assert.True(Math.Abs(second.Y - first.Y) > 20);
        Assert.Equal(first, elsewhere);
        Play(0.4);
        Assert.Equal(first, Add(Vector3.Zero));

        static Vector2 Add(Vector3 place)
        {
            Hud.AddHudNumber(place, HudNumberType.Damage, 10);
            return Hud.hud_number_entry!.move;
        }
    }

    [Fact]
    public void A_covering_window_the_dark_and_a_movie_hide_the_numbers_while_they_last()
    {
        (Action Begin, Action End, int Kept)[] covers =
        [
            (() => Hud.OnOpenUI(), () => Hud.OnCloseUI(), 1),
            (() => Hud.OnStartScreenDark(9), () => Hud.OnEndScreenDark(), 1),
            (() => Hud.OnStartScreenDark(0.2f), () => Play(0.3), 1),
            (() => Hud.OnBeginMovie(), () => Hud.OnEndMovie(), 0),
        ];
        // Kept is the count while covered: a window or the dark refuses the new number but keeps
        // the one before, while a movie clears that too. Afterwards numbers are accepted again,
        // hence kept + 1. The second of play lets them run out before the next cover.
        foreach (var (begin, end, kept) in covers)
        {
            AddAndDraw();
            begin();
            Assert.Equal((kept, false), AddAndDraw());
            end();
            Assert.Equal((kept + 1, true), AddAndDraw());
            Play(1);
        }

        static (int, bool) AddAndDraw()
        {
            Hud.AddHudNumber(Vector3.Zero, HudNumberType.InGameCoin, 1);
            Frame();
            return (Hud.count, Hud.added_command_buffer);
        }
    }

    [Fact]
    public void A_sprites_pixels_count_from_the_top_and_its_texture_coordinates_from_the_bottom()
    {
        var pixels = new Engine.Box(0, 0, 64, 32);
        // 64 of 512 and 32 of 256 are both 0.125, and the lower edge lies 1 - 0.125 = 0.875 above
        // the bottom. On the way back 0.1251 * 512 = 64.05 is rounded to 64.
        var shares = new Engine.Box(0, 0.875f, 0.125f, 0.125f);
        Assert.Equal(shares, HudUtil.ConvertToTexCoords(pixels, 512, 256));
        Assert.Equal(pixels, HudUtil.ConvertToPixels(new Engine.Box(0, 0.875f, 0.1251f, 0.125f), 512, 256, round: true));
    }

    [Fact]
    public void The_switch_hides_damage_only()
    {
        UserSettingComponent.Instance.open_hud = false;
        foreach (var type in Enum.GetValues<HudNumberType>()) Hud.AddHudNumber(Vector3.Zero, type, 1);
        Assert.Equal(2, Hud.count);
    }

    [Fact]
    public void Numbers_on_a_boss_never_reach_its_health()
    {
        const float HalfAGlyph = 19;
        var hero = AddHero(1001);
        var boss = AddMonster(MonsterType.Boss, level: 200);
        // A boss that walked on would carry its bar away from the height measured below.
        boss.RemoveComponent<MoveComponent>();
        var bar = Height(boss.GetComponent<BarComponent>().bar!.Node.Position);
        for (var i = 0; i < 4; i++) EventSystem.Instance.PublishSync(new BattleFormulaResult(hero, boss, 88, HudNumberType.Crit, boss.pos));
        Play(0.7);
        Assert.Equal(4, Hud.count);
        for (var number = Hud.hud_number_entry; number != null; number = number.next)
            Assert.InRange(Height(number.pos) + number.move.Y + HalfAGlyph, bar - 200, bar);

        static float Height(Vector3 place) => Global.main_camera.WorldToScreen(place).Y;
    }

    [Fact]
    public void Only_the_damage_of_what_is_looked_at_shows_and_a_new_battle_looks_at_the_map()
    {
        Assert.Equal([Vector3.One], Shown(in_dungeon: false));
        Assert.Empty(Shown(in_dungeon: true));
        EventSystem.Instance.PublishSync(new InGameBattleWindowChange(true));
        Assert.Empty(Shown(in_dungeon: false));
        // Damage in the dungeon is drawn here although the event names (1, 1, 1) as its place.
        Assert.Equal([new Vector3(0, 4, 0)], Shown(in_dungeon: true));

        StartEmpty();
        Assert.Equal([Vector3.One], Shown(in_dungeon: false));

        static Vector3[] Shown(bool in_dungeon)
        {
            // Lets the last number run out, so that the head of the list is empty unless the new
            // hit is shown.
            Play(1);
            var hero = AddHero(1001);
            hero.in_dungeon = in_dungeon;
            EventSystem.Instance.PublishSync(new BattleFormulaResult(hero, AddMonster(), 5, HudNumberType.Damage, new TSVector(1, 1, 1)));
            return Hud.hud_number_entry is { } number ? [number.pos] : [];
        }
    }
}
