/*
 * Defines the rules, missions, prices and odds that rooms refer to by id, and checks rooms, waves
 * and heroes against them. Rules makes the standard set, and Twisted changes a few values of a
 * fresh copy for special rooms. SummonLevel and Enhancement work out their rows from the level,
 * while Wish and BattleMissions fill in fixed ones. Check compares tables from several sources
 * through their loaded categories, so it needs all of them loaded and their references resolved.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>What the rooms share: their rules, and what players can earn, buy and hunt in a battle.</summary>
public sealed class Rooms : TableContent
{
    public const string Map = "BattleMap";
    public const int Missions = 1;
    /// <summary>
    /// For rooms without a hunt. UnfairRooms reports a room whose missions and hunt don't match, so
    /// switch both together.
    /// </summary>
    public const int MissionsWithoutHunt = 2;

    // The rules for one player, for two, and for two with bosses in the corner.
    public const int Alone = 1;
    public const int Together = 2;
    /// <summary>
    /// Has the same rules as Together and differs only in the dungeon it points to.
    /// </summary>
    public const int WithDungeon = 3;

    // For one player, with a twist: more monsters, shorter waves, glowstones in place of coins, fewer heroes.
    public const int Swarm = 4;
    public const int Hurried = 5;
    public const int Treasure = 6;
    /// <summary>
    /// Makes up for the lower limit of 16 heroes with 200 coins at the start instead of 120.
    /// </summary>
    public const int Cramped = 7;

    /// <summary>
    /// Must not be 0, which Rules uses for a room without a dungeon.
    /// </summary>
    private const int Dungeon = 1;
    /// <summary>
    /// Times are stored in frames, 30 to the second, so a wave of 20 * Second lasts 600. Intervals
    /// between monsters are written directly in frames.
    /// </summary>
    private const int Second = 30;

    /// <summary>
    /// Enhancement gives eleven rows for each type, as level 0 has one too, with a value of 0. Its
    /// prices start there: Normal goes from 30 coins at level 0 to 230 at level 10.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        new BattleWaveGlobalConfig
        {
            first_wave_frames = 3 * Second,
            boss_wave_count = 1,
            cell_unit_max_begin_drop = 5,
            normal_skill_restore_mp = 10_000,
            defence_const = 300_000,
            level1_room_id = Chapters.First,
        },

        Rules(Alone),
        Rules(Together, together: true),
        Rules(WithDungeon, together: true, Dungeon),
        Twisted(Swarm, rules => (rules.monster_wave_count, rules.monster_summon_intervel_frame) = (30, 16)),
        Twisted(Hurried, rules => (rules.monster_wave_frame, rules.monster_summon_intervel_frame) = (15 * Second, 18)),
        Twisted(Treasure, rules => (rules.init_coin, rules.init_chip) = (70, 8)),
        Twisted(Cramped, rules => (rules.hero_max_count, rules.init_coin) = (16, 200)),

        new InGameDungeonConfig
        {
            id = Dungeon,
            boss_ids = [Monsters.Doorkeeper, Monsters.Bonepile, Monsters.Hoarder],
            kill_rewards = [new InGameChipParam(1), new InGameChipParam(2), new InGameChipParam(3)],
            rewards = [new InGameCoinParam(100), new InGameCoinParam(200), new InGameCoinParam(400)],
            max_frame = 600 * Second,
            numeric_type = NumericType.HpPctReduceBase,
            numeric_value = 500,
        },

        BattleMissions(Missions, BattleMissionType.All),
        BattleMissions(MissionsWithoutHunt, BattleMissionType.All & ~BattleMissionType.SummonBoss),

        .. Enumerable.Range(1, 10).Select(SummonLevel),

        Wish(UnitRare.Uncommon, 1, 600),
        Wish(UnitRare.Rare, 1, 200),
        Wish(UnitRare.Legend, 2, 100),

        .. Enhancement(EnhanceType.Normal, level => new InGameCoinParam(30 + 20 * level)),
        .. Enhancement(EnhanceType.Rare, level => new InGameCoinParam(50 + 30 * level)),
        .. Enhancement(EnhanceType.Legend, level => new InGameChipParam(2 + level)),

        .. new[] { "你好呀！", "一起加油！", "漂亮！", "帮帮我！", "我快撑不住了", "让我来对付首领", "谢谢！", "哎呀……", "再来一局？" }
            .Select((phrase, i) => new BattleChatConfig { id = i + 1, _content_key = phrase }),
    ];

    /// <summary>
    /// The spreads run all three checks to the end before anything is returned, so one call gives
    /// every message at once.
    /// </summary>
    public override IEnumerable<string> Check() => [.. WrongMonsters(), .. UnfairRooms(), .. MissingHeroes()];

    private static IEnumerable<string> WrongMonsters()
    {
        // Ranks are looked up here for waves, hunts and dungeons alike. Each place accepts exactly
        // one MonsterType.
        var monsters = MonsterConfigCategory.Instance;
        foreach (var wave in BattleWaveConfigCategory.Instance.GetAll().Values)
        {
            // The comparison works both ways: a common monster in a boss wave is wrong, and so is
            // a boss in an ordinary wave. Hunted ones fit neither.
            if (monsters.Get(wave.monster_id)!.monster_type != (wave.is_boss ? MonsterType.Boss : MonsterType.Normal))
                yield return $"wave {wave.id} has another kind of monster than it says";
            // Not every wave needs a halo, so a missing row counts as halo 0.
            var halo = BattleWaveHaloConfigCategory.Instance.Get(wave.id)?.halo_id ?? 0;
            // The wave stores the armour that players are told, which must equal the monster's own
            // at that level plus what the weather adds. Changing a build's armour or a wave's
            // level therefore means updating this number as well.
            if (wave.defence_value != Monsters.Armour(wave.monster_id, wave.monster_level) + Weather.Armour(halo))
                yield return $"wave {wave.id} tells players another armour than its monsters have";
        }
        foreach (var hunt in BattleSummonBossConfigCategory.Instance.GetAll().Values)
            if (monsters.Get(hunt.monster_id)!.monster_type != MonsterType.Summon)
                yield return $"the boss of hunt {hunt.id} is none to hunt";
        // Any stops at the first wrong boss, so a dungeon gives one message however many are
        // wrong.
        foreach (var dungeon in InGameDungeonConfigCategory.Instance.GetAll().Values)
            if (dungeon.boss_ids.Any(boss => monsters.Get(boss)!.monster_type != MonsterType.Boss))
                yield return $"dungeon {dungeon.id} has a boss that is none";
    }

    private static IEnumerable<string> UnfairRooms()
    {
        foreach (var room in RoomConfigCategory.Instance.GetAll().Values)
        {
            // Only the last wave counts, and the group must have at least one.
            if (!BattleWaveConfigCategory.Instance.GetLevelConfigs(room.wave_group)[^1].is_boss)
                yield return $"room {room.id} is won by waiting: its last wave has no boss";
            // Equal numbers are wrong too, as the battle would end at the very count that the
            // mission asks for. The mission wants 90, so the usual limits of 100 and 150 leave
            // room, but a twist down to 90 would be reported.
            if (room.mission_id_ref!.max_monster_count >= room.room_param_ref!.max_monster_count)
                yield return $"room {room.id} is lost before its mission of many monsters is done";
            // Both sides must agree: the mission is shown exactly when the room has a group of
            // bosses to hunt, and group 0 means none.
            if (room.mission_id_ref!.mission_switch.HasFlag(BattleMissionType.SummonBoss) != (room.summon_boss_group_id != 0))
                yield return $"room {room.id} tells players about a hunt that it hasn't, or hides the one that it has";
        }

        // The draw is one off: with small weights a rarity would come too often, or never.
        foreach (var level in BattleSummonLevelConfigCategory.Instance.GetAll().Values)
            if (level.common + level.uncommon + level.rare + level.legend < 10_000)
                yield return $"the weights of summon level {level.level} are too small";
        // Common is missing on purpose from this list, as Rows has no wish for it.
        foreach (var rare in new[] { UnitRare.Uncommon, UnitRare.Rare, UnitRare.Legend })
            if (GambleConfigConfigCategory.Instance.Get(rare) == null)
                yield return $"nobody can wish for {rare}";
    }

    private static IEnumerable<string> MissingHeroes()
    {
        var heroes = GlobalConfigCategory.Single.initial_thing.OfType<ThingHeroParam>();
        // Walks the enum by number, so the rarities from Common to Legend must follow each other
        // without gaps.
        for (var rare = UnitRare.Common; rare <= UnitRare.Legend; rare++)
        {
            // The third card after a boss takes the third hero of its rarity.
            var all = HeroConfigCategory.Instance.GetRareToCidConfigs(rare);
            // Three heroes are enough, and a rarity with fewer must be given in full: of five
            // heroes new players need three, of two both. With none at all, the lower bound of 1
            // still makes it a problem.
            if (heroes.Count(hero => all.Contains(hero.cfg_id)) < Math.Clamp(all.Count, 1, 3))
                yield return $"new players have too few {rare} heroes for summons and cards";
        }
    }

    /// <summary>
    /// Returns a new object on each call, which Twisted relies on. Playing together mirrors the
    /// spawns and raises the monster limit from 100 to 150, with the alert at 120 instead of 80.
    /// The 20 monsters, 24 frames apart, take 480 of a wave's 600 frames, so a wave is out before
    /// the next begins.
    /// </summary>
    private static RoomParamConfig Rules(int id, bool together = false, int dungeon = 0) => new()
    {
        id = id,
        dungeon_id = dungeon,
        mirror_spawn = together,
        boss_fast_kill = new InGameChipParam(1),
        boss_kill_wait_frames = 10 * Second,
        monster_wave_count = 20,
        monster_wave_frame = 20 * Second,
        first_summon_boss_frame = 60 * Second,
        monster_summon_intervel_frame = 24,
        summon_cost_init = 20,
        summon_cost_increase = 2,
        hero_max_count = 20,
        init_coin = 120,
        boss_kill_limit_frames = 60 * Second,
        boss_kill_fast_frames = 20 * Second,
        summon_boss_max_frame = 60 * Second,
        kill_summon_boss_frame = 60 * Second,
        fail_summon_boss_frame = 30 * Second,
        max_monster_count = together ? 150 : 100,
        monster_alert_count = together ? 120 : 80,
    };

    /// <summary>
    /// The two sets differ only in which missions are shown. Goals and rewards are the same, so a
    /// change here reaches every room.
    /// </summary>
    private static BattleMissionConfig BattleMissions(int id, BattleMissionType shown) => new()
    {
        id = id,
        mission_switch = shown,
        normal_hero_reward = new InGameCoinParam(50),
        rare_hero_reward = new InGameCoinParam(100),
        hero_reward = new InGameChipParam(2),
        legend_count = 3,
        legend_reward = new InGameChipParam(4),
        coin_count = 500,
        coin_reward = new InGameChipParam(1),
        chip_count = 10,
        chip_reward = new InGameCoinParam(100),
        // Counted from 0. The mission's text says "by wave 10".
        summon_boss_kill_wave = 9,
        summon_boss_reward = new InGameCoinParam(100),
        sell_hero_count = 5,
        sell_reward = new InGameCoinParam(50),
        summon_rare_count = 5,
        summon_rare_reward = new InGameCoinParam(100),
        summon_legend_count = 1,
        summon_legend_reward = new InGameChipParam(2),
        gamble_count = 10,
        gamble_reward = new InGameCoinParam(100),
        any_gamble_fail_count = 5,
        any_gamble_fail_reward = new InGameChipParam(2),
        legend_gamble_success_count = 1,
        legend_gamble_success_reward = new InGameCoinParam(100),
        legend_gamble_fail_count = 3,
        legend_gamble_fail_reward = new InGameChipParam(3),
        max_monster_count = 90,
        max_monster_reward = new InGameCoinParam(100),
    };

    /// <summary>
    /// Takes the rules for one player and lets the caller overwrite some. When changing the number
    /// or pace of monsters, keep their product within the wave: Swarm has 30 * 16 = 480 of 600
    /// frames, Hurried 20 * 18 = 360 of 450.
    /// </summary>
    private static RoomParamConfig Twisted(int id, Action<RoomParamConfig> twist)
    {
        var rules = Rules(id);
        // The twist changes the object in place, which touches no other room because Rules has
        // just made it.
        twist(rules);
        return rules;
    }

    /// <summary>Each level makes better heroes a little more likely. The weights are hundredths of a percent.</summary>
    private static BattleSummonLevelConfig SummonLevel(int level)
    {
        // Level 1 gives uncommon 2150, rare 420 and legend 20, which leaves 7410 for common. Level
        // 10 gives 3500, 1500 and 200, which leaves 4800.
        var uncommon = 2000 + 150 * level;
        var rare = 300 + 120 * level;
        var legend = 20 * level;
        // Common takes what the others leave, so the four always add up to the 10,000 that
        // UnfairRooms demands. More levels or steeper steps must not push it below zero. The first
        // level costs nothing, the tenth 450.
        return new()
        {
            level = level,
            level_up_cost = 50 * (level - 1),
            common = 10_000 - uncommon - rare - legend,
            uncommon = uncommon,
            rare = rare,
            legend = legend,
        };
    }

    /// <summary>
    /// The rarity is the key by which UnfairRooms looks for the row, so each may have only one. The
    /// price is always in chips, never in coins.
    /// </summary>
    private static GambleConfigConfig Wish(UnitRare rare, int chips, int rate) =>
        new() { rare = rare, cost = new InGameChipParam(chips), rate = rate };

    /// <summary>Ten levels, each worth a fifth of the hero's attack more.</summary>
    private static IEnumerable<BattleEnhanceConfig> Enhancement(EnhanceType type, Func<int, InGameMoneyParam> cost) =>
        Enumerable.Range(0, 11).Select(level => new BattleEnhanceConfig
        {
            id = 100 * (int)type + level,
            type = type,
            cost = cost(level),
            numeric_type = NumericType.AttackPct,
            value = 200 * level,
        });
}
