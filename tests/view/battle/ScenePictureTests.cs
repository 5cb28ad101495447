/*
 * Runs battles through their frames so that the maps, skills, effects and messages have to be
 * drawn. Start or StartEmpty sets up the room, Tick moves it on, Shown counts the nodes of an
 * effect, and SavePicture marks the moments worth a look. The asserts mainly check that an effect
 * comes and goes.
 */
using Xunit;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.View.Tests;

/// <summary>Plays all that the scene can show. Each test fails on a logged error, and leaves pictures if they are wanted.</summary>
public sealed class ScenePictureTests : SceneWorld
{
    [Fact]
    public void Every_chapter_has_a_map_of_its_own()
    {
        var rooms = BattleStandloneConfigCategory.Instance.GetAll().Keys.Select(id => RoomConfigCategory.Instance.Get(id)!).ToList();
        Assert.Equal(rooms.Count, rooms.DistinctBy(room => room.res_path).Count());
        foreach (var room in rooms)
        {
            Start(room.id, Accounts.Plain("Mia", is_ai: true));
            Tick(480);
            SavePicture(room.res_path);
        }
    }

    [Fact]
    public void Every_hero_fights_with_all_its_skills()
    {
        var roles = new HashSet<string>();
        foreach (var (team, ids) in HeroConfigCategory.Instance.GetAll().Keys.Chunk(12).Index())
        {
            StartEmpty();
            // Twelve heroes fill two rows of six: i = 7 stands at (2, 1).
            var units = ids.Select((id, i) => AddHero(id, new Vector2Int(1 + i % 6, i < 6 ? 3 : 1), star: AllSkills)).ToList();
            var has_ultimate = units.Exists(unit => unit.HasMpBar());
            var seen = new HashSet<string>();
            for (var step = 0; step < 48; step++)
            {
                AddMonster(step == 10 ? MonsterType.Boss : MonsterType.Normal, level: 200, kind: step % 4);
                // Each twelfth step fills the heroes up with Mp, so that what needs a full bar
                // gets cast as well. Disposed units are still in the list and have to be left out.
                if (step % 12 == 11) units.FindAll(unit => !unit.IsDisposed).ForEach(unit => unit.AddMp(1_000_000));
                Tick(17);
                // An effect counts when it is there at the end of a step; one that comes and goes
                // within the 17 ticks is missed.
                seen.UnionWith(new[] { "MpBar", "RoleHit", "RoleCast" }.Where(role => Shown(role) > 0));
                if (step % 12 == 11 && step > 30) SavePicture($"Skills-{team}-{step}");
            }

            // The bar must show for a team with an ultimate and stay away for a team without.
            Assert.Equal(has_ultimate, seen.Contains("MpBar"));
            roles.UnionWith(seen);
        }
        // Not every team casts: it may be a single hero, who only strikes.
        Assert.Superset(new HashSet<string> { "RoleHit", "RoleCast" }, roles);
    }

    [Fact]
    public void Summon_merge_and_a_mythic_have_their_moments_and_leave_nothing()
    {
        StartEmpty();
        _ = Me.SummonHero_Send();
        Film("Summon", "HeroTrail", "HeroArrival");

        var id = HeroConfigCategory.Instance.GetRareToCidConfigs(UnitRare.Rare)[0];
        var cell = new[] { AddHero(id), AddHero(id), AddHero(id) }[0].cell;
        Tick(40);
        SavePicture("Merge-0");
        _ = Me.MergeHero_Send(cell);
        Film("Merge", "HeroMerge", "LegendArrival");

        var mythic = HeroConfigCategory.Instance.GetAll().Values.First(hero => hero.compose is { Length: > 0 });
        // All parts of the mythic must stand on the map before it can be merged.
        foreach (var material in mythic.compose) AddHero(material);
        Tick(70);
        _ = Me.MythicMergeHero_Send(mythic.id);
        Film("Mythic", "MythicArrival");

        void Film(string name, params string[] effects)
        {
            // The effects are checked after 5 ticks, when one of each must show, and again after 5
            // + 5 + 8 + 60 = 78, when they must be gone.
            for (var picture = 1; picture <= 3; picture++)
            {
                Tick(picture == 3 ? 8 : 5);
                if (picture == 1) Assert.All(effects, effect => Assert.Equal(1, Shown(effect)));
                SavePicture($"{name}-{picture}");
            }

            Tick(60);
            Assert.All(effects, effect => Assert.Equal(0, Shown(effect)));
        }
    }

    [BothLanguages]
    public void The_baseball_kid_tells_how_his_upgrade_went()
    {
        StartEmpty();
        var kid = AddHero(5009, new Vector2Int(3, 2), star: AllSkills);
        Tick(70);
        EventSystem.Instance.PublishSync(new BaseballKidLevelChange(kid, 2, 3));
        EventSystem.Instance.PublishSync(new BaseballKidUpgradeStateChange(kid, BaseballKidUpgradeState.Success));
        Tick(8);
        SavePicture($"Bat-{Say("zh", "en")}");
        var message = ModelOf(kid)!.Find("healthbar_pos/BatMessage")!.GetBelow<Engine.Text>()!;
        // The right side is true for English text and false for Chinese, so one line checks both
        // languages.
        Assert.Equal(IsEnglish, message.Value!.All(char.IsAscii));
        Tick(30);
        Assert.Equal(0, Shown("BatMessage"));
    }

    [Fact]
    public void With_a_partner_both_halves_and_the_dungeon_show()
    {
        Start(DungeonRoom, Accounts.Plain("Mia", is_ai: true), Accounts.Plain("小蘑菇队长", is_ai: true));
        Tick(600);
        Map.drag.SetPosition(new Vector2Int(1, 3), new Vector2Int(5, 1));
        Map.drag.SetActive(true);
        SavePicture("Together");
        _ = Map.ShowChatMsg("一起加油！", true);
        _ = Map.ShowChatMsg("Well played!", false);
        // The first cell may be empty, so one with heroes on it is looked for.
        _ = Me.MoveIntoDungeon(Room.map_data.hero_cells.First(cell => Room.GetCellUnits(cell).Count > 0));
        Tick(20);
        SavePicture("Together-chat");

        EventSystem.Instance.PublishSync(new InGameBattleWindowChange(true));
        Tick(50);
        SavePicture("Together-dungeon");
        // The boss is seen where its damage rises.
        var boss = Room.map_data.in_game_map_data.boss_pos.ToVector();
        var seen = PositionUtil.CalcPosition(boss, Map._ingame_root.GetBelow<Engine.Camera>(hidden: false)!, Global.hud_camera);
        // This is the place at which HudNumberTests expects the damage dealt in the dungeon.
        Assert.True(System.Numerics.Vector3.Distance(seen, new(0, 4, 0)) < 0.01f, $"{seen}");
    }
}
