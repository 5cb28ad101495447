using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The mode that a room or a wave belongs to.</summary>
public enum BattleWaveLevel
{
    None = 0,
    Adventure = 10,
    Standalone = 20,
}

/// <summary>A battle stage: its map, the waves that come, and the rules that hold.</summary>
public sealed class RoomConfig : IUIParam
{
    [Key] public int id;
    /// <summary>The map.</summary>
    [NotEmpty] public string res_path;
    [Refers<BattleWaveConfigCategory>(Column = nameof(BattleWaveConfig.wave_group))] public int wave_group;
    public BattleWaveLevel level;
    [Refers<BattleMissionConfigCategory>] public int mission_id;
    [NotEmpty] public string _desc_key;
    /// <summary>Halos that are there from the start.</summary>
    [Refers<SkillEffectHaloConfigCategory>] public int[] init_halo = [];
    [Refers<RoomParamConfigCategory>] public int room_param;
    /// <summary>The monsters that players can read about before they go.</summary>
    [Refers<MonsterConfigCategory>] public int[] monster_ids = [];
    public string _level_desc_key;
    /// <summary>The bosses that each player hunts one after the other.</summary>
    [Refers<BattleSummonBossConfigCategory>(Column = nameof(BattleSummonBossConfig.group_id), OrNone = true)]
    public int summon_boss_group_id;

    public string desc => _desc_key.Text();
    public string level_desc => _level_desc_key.Text();
    public BattleMissionConfig? mission_id_ref => BattleMissionConfigCategory.Instance.Get(mission_id);
    public RoomParamConfig? room_param_ref => RoomParamConfigCategory.Instance.Get(room_param);
}

public sealed class RoomConfigCategory : KeyedCategory<RoomConfigCategory, int, RoomConfig>
{
    private DicList<BattleWaveLevel, int> level_dic => field ??= GetAll().Values.ToDicList(row => row.level, row => row.id);

    /// <summary>The room's place among those of the mode, from 1; 0 if it is none of them.</summary>
    public int GetIdxInLevel(BattleWaveLevel level, int room_cfg_id) =>
        1 + (level_dic[level]?.IndexOf(room_cfg_id) ?? -1);
}
