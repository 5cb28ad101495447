namespace Zanpari.Model;

/// <summary>A battle's times, prices and limits. Times are in frames, 30 to the second.</summary>
public sealed class RoomParamConfig
{
    [Key] public int id;
    /// <summary>0: the battle has none.</summary>
    [Refers<InGameDungeonConfigCategory>(OrNone = true)] public int dungeon_id;
    /// <summary>Whether the player on the mirrored half gets monsters of normal waves too.</summary>
    public bool mirror_spawn;
    /// <summary>For every player, when a boss dies within <see cref="boss_kill_fast_frames"/>.</summary>
    public InGameMoneyParam? boss_fast_kill;
    /// <summary>From a boss's death to the next wave.</summary>
    [Min(0)] public int boss_kill_wait_frames;
    /// <summary>The monsters that a normal wave sends to each player.</summary>
    [Min(1)] public int monster_wave_count;
    /// <summary>A normal wave lasts at least so long.</summary>
    [Min(1)] public int monster_wave_frame;
    /// <summary>From the start to the first boss that a player hunts alone.</summary>
    public int first_summon_boss_frame;
    /// <summary>From one monster of a normal wave to the next.</summary>
    [Min(1)] public int monster_summon_intervel_frame;
    [Min(0)] public int summon_cost_init;
    /// <summary>Each summon costs so much more than the one before.</summary>
    [Min(0)] public int summon_cost_increase;
    [Min(1)] public int hero_max_count;
    public int init_coin;
    public int init_chip;
    /// <summary>The battle is lost when a boss outlives it.</summary>
    [Min(1)] public int boss_kill_limit_frames;
    public int boss_kill_fast_frames;
    /// <summary>A hunted boss leaves after it.</summary>
    [Min(1)] public int summon_boss_max_frame;
    /// <summary>From a hunted boss's death to the next one.</summary>
    public int kill_summon_boss_frame;
    /// <summary>From a hunted boss's escape to its return.</summary>
    public int fail_summon_boss_frame;
    /// <summary>The battle is lost with more monsters on the field.</summary>
    [Min(1)] public int max_monster_count;
    /// <summary>Players are warned from so many monsters on.</summary>
    [Min(1)] public int monster_alert_count;
}

public sealed class RoomParamConfigCategory : KeyedCategory<RoomParamConfigCategory, int, RoomParamConfig>;
