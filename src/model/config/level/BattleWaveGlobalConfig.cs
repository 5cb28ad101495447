namespace Zanpari.Model;

/// <summary>What holds in every battle.</summary>
public sealed class BattleWaveGlobalConfig
{
    /// <summary>From the start of a battle to its first wave.</summary>
    [Min(0)] public int first_wave_frames;
    /// <summary>A boss wave sends so many bosses to each player.</summary>
    [Min(1)] public int boss_wave_count;
    /// <summary>With so many units in a cell, skills aim at any of them, even at one a little out of reach.</summary>
    public int cell_unit_max_begin_drop;
    [Min(0)] public int normal_skill_restore_mp;
    /// <summary>The larger, the less armour does: a 3000th of it, in points, halves the damage.</summary>
    [Min(1)] public int defence_const;
    public int newbee1_group_id;
    public int newbee2_group_id;
    [Refers<RoomConfigCategory>(OrNone = true)] public int level1_room_id;
}

public sealed class BattleWaveGlobalConfigCategory : SingleCategory<BattleWaveGlobalConfigCategory, BattleWaveGlobalConfig>;
