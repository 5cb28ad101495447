/*
 * Keeps the register of the units in play and the counts drawn from it. AddHero and AddMonster
 * create a unit as a child, attach its Hero or Monster part and enter it in the general list, the
 * list of its kind and the counts; Remove takes it out of the same places and publishes its
 * departure. The unit that an add returns is only half built: the caller still sets config_id,
 * map_dir, in_dungeon and numeric. Remove must run before the unit is disposed, since it picks
 * lists and keys by these fields.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The room's living units, by their numbers and in the order of their creation.</summary>
public sealed class UnitComponent : LSEntity
{
    public readonly IntSortedCollection<Unit> all = new();
    public readonly IntSortedCollection<Unit> all_heroes = new();
    public readonly IntSortedCollection<Unit> all_mirror = new();
    public readonly IntSortedCollection<Unit> all_monsters = new();
    /// <summary>
    /// Keyed by config id. An entry stays at 0 when the last such hero leaves, so a key alone
    /// doesn't show that one is on the field.
    /// </summary>
    public readonly Dictionary<int, int> each_hero_count = [];
    public readonly Dictionary<int, int> each_mirror_count = [];

    public static UnitComponent Instance { get; internal set; }

    public int hero_count => all_heroes.Count;
    public int mirror_count => all_mirror.Count;

    /// <summary>On the road: the dungeon's boss doesn't count.</summary>
    public int monster_count { get; internal set; }

    /// <summary>The waves' bosses that are on the road.</summary>
    public int boss_count { get; internal set; }
}

public static class UnitComponentSystem
{
    public static ReadOnlyIntSortedCollection<Unit> GetAll(this UnitComponent self) => self.all;

    public static Unit? GetUnit(this UnitComponent self, int idx) => self.all.TryGetValue(idx, out var unit) ? unit : null;
    public static int GetHeroCount(this UnitComponent self, bool is_mirror) => Heroes(self, is_mirror).Count;

    public static int GetHeroCount(this UnitComponent self, bool is_mirror, int unit_config_id) =>
        Counts(self, is_mirror).GetValueOrDefault(unit_config_id);

    public static Unit? GetOnePlayerUnitByID(this UnitComponent self, int id) => First(self.all_heroes, id);
    public static Unit? GetOneMonsterUnitByID(this UnitComponent self, int id) => First(self.all_monsters, id);
    /// <summary>
    /// Appends to the caller's list without clearing it, so a reused list must be emptied first.
    /// </summary>
    public static void GetAllPlayerUnitByID(this UnitComponent self, int id, List<Unit> list) => Collect(self.all_heroes, id, list);
    public static void GetAllMirrorUnitByID(this UnitComponent self, int id, List<Unit> list) => Collect(self.all_mirror, id, list);

    internal static Unit AddHero(this UnitComponent self, bool is_mirror, HeroInfo info)
    {
        var unit = AddUnit(self);
        unit.hero = unit.AddComponent<Hero, bool, HeroInfo>(is_mirror, info);
        Heroes(self, is_mirror).Add(unit.idx, unit);
        // Counted under info.id because config_id isn't set yet. Remove counts down under
        // config_id, so the two must be equal and config_id must not change while the unit is
        // registered.
        Counts(self, is_mirror)[info.id] = self.GetHeroCount(is_mirror, info.id) + 1;
        return unit;
    }

    internal static Unit AddMonster(this UnitComponent self, int id, IReadOnlyList<InGameMoneyParam>? rewards, bool in_dungeon)
    {
        var unit = AddUnit(self);
        unit.monster = unit.AddComponent<Monster, int>(id);
        unit.monster.kill_rewards = rewards;
        self.all_monsters.Add(unit.idx, unit);
        // The flag comes as an argument because unit.in_dungeon is still false here. Remove reads
        // it from the unit, so the caller must give both the same value, or the road's counts
        // drift.
        CountMonster(self, unit.monster, in_dungeon, 1);
        return unit;
    }

    internal static void Remove(this UnitComponent self, Unit unit)
    {
        self.all.Remove(unit.idx);
        if (unit.hero is { is_mirror: var is_mirror })
        {
            Heroes(self, is_mirror).Remove(unit.idx);
            Counts(self, is_mirror)[unit.config_id] = self.GetHeroCount(is_mirror, unit.config_id) - 1;
            EventSystem.Instance.PublishSync(new HeroRemove(unit.ToPlayer(), unit.idx, unit.config_id));
        }
        else
        {
            self.all_monsters.Remove(unit.idx);
            CountMonster(self, unit.monster!, unit.in_dungeon, -1);
        }
        EventSystem.Instance.PublishSync(
            new UnitRemove(unit.idx, unit.config_id, unit.unit_type, unit.map_dir == Room.Instance.mirror_dir));
    }

    private static Unit AddUnit(UnitComponent self)
    {
        var unit = self.AddChild<Unit>();
        // SepDomain2Unit reads this to get from an entity to its unit, so it is set before the
        // Hero or Monster part is attached.
        unit.SepDomain = unit;
        self.all.Add(unit.idx, unit);
        return unit;
    }

    private static void CountMonster(UnitComponent self, Monster monster, bool in_dungeon, int change)
    {
        if (!in_dungeon) self.monster_count += change;
        if (!in_dungeon && monster.monster_type == MonsterType.Boss) self.boss_count += change;
        // Published for a dungeon monster too, with the count unchanged: with 12 on the road, a
        // dungeon boss that comes or goes announces 12 again.
        EventSystem.Instance.PublishSync(new MonsterCountChange(self.monster_count));
    }

    private static IntSortedCollection<Unit> Heroes(UnitComponent self, bool is_mirror) => is_mirror ? self.all_mirror : self.all_heroes;
    private static Dictionary<int, int> Counts(UnitComponent self, bool is_mirror) =>
        is_mirror ? self.each_mirror_count : self.each_hero_count;

    private static Unit? First(IntSortedCollection<Unit> units, int id)
    {
        foreach (var unit in units)
            if (unit.config_id == id) return unit;
        return null;
    }

    private static void Collect(IntSortedCollection<Unit> units, int id, List<Unit> list)
    {
        foreach (var unit in units)
            if (unit.config_id == id) list.Add(unit);
    }
}

public sealed class UnitComponentAwakeSystem : AwakeSystem<UnitComponent>
{
    protected override void Awake(UnitComponent self) => UnitComponent.Instance = self;
}

public sealed class UnitComponentDestroySystem : DestroySystem<UnitComponent>
{
    /// <summary>
    /// UnitFactory.Destroy checks for this null, so a unit destroyed after the register is left
    /// alone there.
    /// </summary>
    protected override void Destroy(UnitComponent self) => UnitComponent.Instance = null!;
}
