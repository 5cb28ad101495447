namespace Zanpari.Model;

/// <summary>All from Summon upwards are bosses.</summary>
public enum MonsterType
{
    None = 0,
    Normal = 1,
    /// <summary>A boss that one player hunts.</summary>
    Summon = 2,
    /// <summary>The boss of a wave or of the dungeon.</summary>
    Boss = 3,
}

public sealed class MonsterConfig
{
    [Key] public int id;
    [NotEmpty] public string _name_key;
    /// <summary>The drawing that walks.</summary>
    [NotEmpty, Picture, Outlined] public string prefab_path;
    // What players read about it: its nature, what hurts it, what doesn't.
    public string _desc_main_key;
    public string _desc_weak_key;
    public string _desc_resist_key;
    public BattleUnitDuty duty;
    [NotEmpty, Picture] public string avatar_path;
    public MonsterType monster_type;
    public float scale;
    /// <summary>At level 1.</summary>
    [NotEmpty, Complete] public NumericKV base_attribute;
    /// <summary>What each level adds to each attribute.</summary>
    public long[] value_growth = [];
    public string _desc_key;
    /// <summary>Score for killing it fast, as a boss.</summary>
    public int boss_fast_kill_point;
    /// <summary>Score for hunting it down.</summary>
    public int hunt_boss_kill_point;

    public string desc_main => _desc_main_key.Text();
    public string desc_weak => _desc_weak_key.Text();
    public string desc_resist => _desc_resist_key.Text();
    public string name => _name_key.Text();
    public string desc => _desc_key.Text();

    /// <summary>
    /// Monsters have no other attributes, and they come with full health: it is given after its maximum, which limits it, and grows
    /// alike.
    /// </summary>
    private sealed class CompleteAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            if (cell.Value is not NumericKV attributes) return null;
            var key = attributes.key;
            if (key.Any(type => !type.OnMonsters()))
                return $"monsters have no {key.First(type => !type.OnMonsters())}";
            var max = Array.IndexOf(key, NumericType.MaxHpBase);
            var health = Array.IndexOf(key, NumericType.HpBase);
            return max >= 0 && health > max && Alike(attributes.value) && Alike(((MonsterConfig)cell.Record).value_growth)
                ? null
                : "health must follow its maximum and be as high at every level";

            bool Alike(long[] values) => values.ElementAtOrDefault(health) == values.ElementAtOrDefault(max);
        }
    }
}

public sealed class MonsterConfigCategory : KeyedCategory<MonsterConfigCategory, int, MonsterConfig>;
