using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What skills and modifiers keep asking of units.</summary>
internal static class SkillUnits
{
    /// <summary>0 for an attribute that the unit lacks.</summary>
    public static long Attribute(this Unit self, NumericType key) => self.numeric[key];

    public static void AddAttribute(this Unit self, NumericType key, long value, int reason = 0)
    {
        if (!self.IsDisposed) self.numeric.Add(key, value, true, reason);
    }

    /// <summary>None for a hero.</summary>
    public static MonsterType MonsterKind(this Unit self) => self.monster?.monster_type ?? MonsterType.None;

    public static HeroInfo? HeroInfo(this Unit self) => self.hero?.info;

    public static bool OnMirrorSide(this Unit self) => self.map_dir != Room.Instance.player_dir;

    public static ReadOnlyIntSortedCollection<Unit> HeroesOf(bool is_mirror) =>
        is_mirror ? UnitComponent.Instance.all_mirror : UnitComponent.Instance.all_heroes;

    /// <summary>
    /// Adds a child under its number in the room. Generated keys repeat after 65,535 in one second of the clock, which a battle
    /// that catches up can reach.
    /// </summary>
    public static T AddBattleChild<T>(this Entity self, bool pooled) where T : LSEntity =>
        self.AddChildWithId<T>(Room.Instance.unit_idx_generator + 1, pooled);
}
