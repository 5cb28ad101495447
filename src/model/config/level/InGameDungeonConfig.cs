namespace Zanpari.Model;

/// <summary>Bosses in a corner of the map that players fight one after the other, against the clock.</summary>
public sealed class InGameDungeonConfig
{
    [Key] public int id;
    [NotEmpty, Refers<MonsterConfigCategory>] public int[] boss_ids = [];
    /// <summary>What each boss pays every player.</summary>
    [AsLongAs(nameof(boss_ids))] public InGameMoneyParam[] kill_rewards = [];
    /// <summary>What each boss pays the side that hurt it more.</summary>
    [AsLongAs(nameof(boss_ids))] public InGameMoneyParam[] rewards = [];
    public int boss_dead_frame;
    /// <summary>For all bosses together.</summary>
    [Min(1)] public int max_frame;
    /// <summary>What makes the bosses tough.</summary>
    [Component(OfMonsters = true)] public NumericType numeric_type;
    public long numeric_value;
}

public sealed class InGameDungeonConfigCategory : KeyedCategory<InGameDungeonConfigCategory, int, InGameDungeonConfig>;
