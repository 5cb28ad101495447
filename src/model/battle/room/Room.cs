/*
 * Holds the state of the one running battle, while ticking, numbering entities and cell
 * bookkeeping are extension methods in RoomSystem that change the fields here. When RoomFactory
 * adds the room, the awake system sets Room.Instance and collects the update systems; only then
 * does the factory fill in param, config, rules and adapter, from which the forwarding properties
 * read. The update systems must be known before an LSEntity registers, since its class is looked
 * up just once, at that moment.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>From <see cref="Finish"/> upwards the battle is over.</summary>
public enum BattleWaveStage
{
    None = 0,
    Prepare = 1,
    NormalSpawn = 2,
    BossSpawn = 3,
    Pause = 50,
    /// <summary>
    /// These numbers are compared, not just named: is_over starts at 100, but TickFrame stops only
    /// above 100, so frames still run in Finish itself. A new running stage must stay below 100.
    /// </summary>
    Finish = 100,
    MaxMonsterFailed = 101,
    BossTimeoutFailed = 102,
    InGameTimeoutFailed = 103,
    Success = 200,
}

/// <summary>The root of the one battle that runs: its players, its generator, its clock and what stands on its cells.</summary>
public sealed class Room : Entity
{
    /// <summary>By uid, which is the same order on both clients; "player, then mirror" is not.</summary>
    public readonly List<Player> players = [];

    public readonly Dictionary<MapDirection, Player> dir_player_dic = [];

    internal readonly Dictionary<Type, ILSUpdateSystem> update_systems = [];
    internal readonly List<RoomQueueItem> updates = [];
    /// <summary>
    /// Config id, then cell, then how many heroes of that id stand there. An entry that falls to 0
    /// is removed, so the keys are just the cells that hold such a hero.
    /// </summary>
    internal readonly DicDic<int, Vector2Int, int> where_is_player_unit = [];
    internal readonly DicDic<int, Vector2Int, int> where_is_mirror_unit = [];
    /// <summary>
    /// Sized x_max + 1 by y_max + 1, as both maxima are valid indices. RoomFactory gives each cell
    /// its collection, in which a unit's key is its idx.
    /// </summary>
    internal IntSortedCollection<Unit>[,] cell_info;

    /// <summary>Null between battles.</summary>
    public static Room Instance { get; internal set; }

    /// <summary>
    /// Raised at the start of a tick, so the commands and updates of the first one see 1. It stands
    /// still in Pause and above Finish.
    /// </summary>
    public long frame { get; internal set; }
    public FixedRandom random { get; internal set; }
    public IBattleAdapter adapter { get; internal set; }
    public string battle_id { get; internal set; }
    public int unit_idx_generator { get; internal set; }
    public RoomInitParam param { get; internal set; }
    public RoomConfig config { get; internal set; }
    public RoomParamConfig rules { get; internal set; }

    /// <summary>The first outcome stands: the rest of that frame, or a pause that ends, can't change it.</summary>
    public BattleWaveStage stage
    {
        get;
        set
        {
            // After MaxMonsterFailed (101), setting Success (200) or NormalSpawn (2) changes
            // nothing and publishes nothing.
            if (value == field || is_over) return;
            var old_stage = field;
            // Stored before the event goes out, so a handler that reads the stage sees the new
            // one.
            field = value;
            EventSystem.Instance.PublishSync(new BattleWaveStageChange(old_stage, value));
        }
    }

    public bool is_over => stage >= BattleWaveStage.Finish;
    public bool reconnecting => adapter?.IsReloadingFrame() ?? false;
    public bool chasing => adapter?.IsChasingFrame() ?? false;

    public MapData map_data => param.map_data;
    public MapDirection mirror_dir => map_data.mirror_pos.direction;
    public MapDirection player_dir => map_data.player_pos.direction;
    public Vector2Int mirror_monster_start_pos => map_data.mirror_pos.monster_start_pos;
    public Vector2Int player_monster_start_pos => map_data.player_pos.monster_start_pos;
    public int map_x_max => map_data.x_max;
    public int map_y_max => map_data.y_max;

    public int room_id => config.id;
    public int wave_group => config.wave_group;
    public BattleWaveLevel level => config.level;
    public int mission_id => config.mission_id;
    public string desc => config.desc;
    public int summon_boss_group_id => config.summon_boss_group_id;

    public int init_coin => rules.init_coin;
    public int init_chip => rules.init_chip;
    public int hero_max_count => rules.hero_max_count;
    public int monster_wave_count => rules.monster_wave_count;
    public int monster_wave_frame => rules.monster_wave_frame;
    public int first_summon_boss_frame => rules.first_summon_boss_frame;
    public int summon_cost_init => rules.summon_cost_init;
    public int summon_cost_increase => rules.summon_cost_increase;
    public bool mirror_spawn => rules.mirror_spawn;
    public InGameMoneyParam? boss_fast_kill => rules.boss_fast_kill;
    public int boss_kill_wait_frames => rules.boss_kill_wait_frames;
    public int dungeon_id => rules.dungeon_id;
    public int monster_summon_intervel_frame => rules.monster_summon_intervel_frame;
    public int boss_kill_limit_frames => rules.boss_kill_limit_frames;
    public int boss_kill_fast_frames => rules.boss_kill_fast_frames;
    public int kill_summon_boss_frame => rules.kill_summon_boss_frame;
    public int fail_summon_boss_frame => rules.fail_summon_boss_frame;
    public int summon_boss_max_frame => rules.summon_boss_max_frame;
    public int monster_alert_count => rules.monster_alert_count;

    /// <summary>With what the artifacts of all players add.</summary>
    public int max_monster_count
    {
        get
        {
            var bonus = 0f;
            foreach (var player in players) bonus += player.GetArtifactFloatKey(ArtifactStoredKeyType.MonsterCount);
            // Cut to a whole number after the sum: 1.5 from each of two players adds 3, not 2.
            return rules.max_monster_count + (int)bonus;
        }
    }
}

/// <summary>
/// The id is the entity's InstanceId at registration. Once the two differ, the entity has been
/// disposed, and the next pass drops the entry without running it.
/// </summary>
internal readonly record struct RoomQueueItem(LSEntity entity, long instance_id, ILSUpdateSystem update_system);

public sealed class RoomAwakeSystem : AwakeSystem<Room>
{
    protected override void Awake(Room self)
    {
        Room.Instance = self;
        foreach (var type in EventSystem.Instance.GetTypes(typeof(LSUpdateSystemAttribute)))
            if (Activator.CreateInstance(type) is ILSUpdateSystem system) self.update_systems[system.Type()] = system;
    }
}

public sealed class RoomDestroySystem : DestroySystem<Room>
{
    protected override void Destroy(Room self)
    {
        self.players.Clear();
        self.dir_player_dic.Clear();
        self.frame = 0;
        // Cleared before the reset, so nothing that the adapter does there finds the old room
        // through Instance.
        Room.Instance = null!;
        self.adapter?.Reset();
    }
}
