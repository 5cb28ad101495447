using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public enum BossStage
{
    None = 0,
    Spawn = 1,
    Alive = 2,
    Dead = 3,
    Finish = 4,
    Success = 5,
    Failed = 6,
}

/// <summary>An arena beside the map. Its bosses come one after the other and must all die in time, or the battle is lost.</summary>
public sealed class InGameDungeonComponent : LSEntity
{
    public const int SlotCount = 3;

    /// <summary>Null in a room without a dungeon.</summary>
    public static InGameDungeonComponent? Instance { get; internal set; }

    public InGameMapData map_data;
    public InGameDungeonConfig config;
    /// <summary>The place of the current boss in the series.</summary>
    public int cur_index = -1;
    /// <summary>Frames left for all bosses together. Only those count in which one is alive.</summary>
    public int cur_frame;
    // What each side has done to the current boss.
    public long player_damage;
    public long mirror_damage;
    public EntityRef<Unit> boss_ref;
    public BossStage boss_stage;
    // Each side's slots. One holds up to three heroes of a kind, or one mythic hero.
    public readonly IReadOnlyList<List<EntityRef<Unit>>> player = [[], [], []];
    public readonly IReadOnlyList<List<EntityRef<Unit>>> mirror = [[], [], []];

    public TSVector boss_pos => map_data.boss_pos;
    public int max_index => config.boss_ids.Length;
    public int max_frame => config.max_frame;
    public int boss_dead_frame => config.boss_dead_frame;
    public long boss_numeric_value => config.numeric_value;
    public int cur_boss_id => config.boss_ids[Math.Max(cur_index, 0)];
    public float player_pct => player_damage + mirror_damage < 1 ? 0.5f : (float)player_damage / (player_damage + mirror_damage);
    public bool has_failed => boss_stage == BossStage.Failed;
    public bool has_success => boss_stage == BossStage.Success;
    public bool has_finish => boss_stage > BossStage.Dead;
}

public static partial class InGameDungeonComponentSystem
{
    internal static void Update(this InGameDungeonComponent self)
    {
        switch (self.boss_stage)
        {
            case BossStage.None:
                self.cur_frame = self.max_frame;
                self._SpawnBoss();
                break;
            case BossStage.Spawn:
                self._SpawnBoss();
                break;
            case BossStage.Alive:
                self._Fight();
                break;
            case BossStage.Dead:
                self.boss_stage = self.cur_index + 1 < self.max_index ? BossStage.Spawn : BossStage.Success;
                break;
        }
    }

    private static void _SpawnBoss(this InGameDungeonComponent self)
    {
        self.cur_index++;
        // The boss is on the lane of the first player by uid: the same player on both clients.
        var boss =
            UnitFactory.CreateMonster(Room.Instance.players[0].dir, self.cur_boss_id, 1, [self.config.kill_rewards[self.cur_index]], true);
        boss.GetComponent<NumericComponent>().Add(self.config.numeric_type, self.config.numeric_value, true);
        self.boss_ref = boss;
        self.boss_stage = BossStage.Alive;
    }

    private static void _Fight(this InGameDungeonComponent self)
    {
        if (--self.cur_frame < 1)
        {
            self.boss_stage = BossStage.Failed;
            Room.Instance.stage = BattleWaveStage.InGameTimeoutFailed;
            return;
        }
        Unit? boss = self.boss_ref;
        if (boss is { unit_state: < UnitState.Dead }) return;
        UnitFactory.Destroy(boss);
        self.boss_ref = default;
        self.boss_stage = BossStage.Dead;

        // The side that hurt it more gets the prize; with a tie, both do.
        var config = self.config;
        foreach (var player in Room.Instance.players)
        {
            if (player.is_mirror ? self.mirror_damage < self.player_damage : self.player_damage < self.mirror_damage) continue;
            player.UpdateMoney(config.rewards[self.cur_index], DataSyncType.Add, MoneyChangeReason.KillBossAward);
            EventSystem.Instance.PublishSync(
                new InGameBossDead(self.cur_boss_id, config.kill_rewards, player.is_mirror ? null : config.rewards, self.cur_index));
        }
        self.player_damage = self.mirror_damage = 0;
    }
}

public sealed class InGameDungeonComponentAwakeSystem : AwakeSystem<InGameDungeonComponent>
{
    protected override void Awake(InGameDungeonComponent self)
    {
        InGameDungeonComponent.Instance = self;
        self.map_data = Room.Instance.map_data.in_game_map_data;
        self.config = InGameDungeonConfigCategory.Instance.Get(Room.Instance.dungeon_id)!;
    }
}

public sealed class InGameDungeonComponentDestroySystem : DestroySystem<InGameDungeonComponent>
{
    protected override void Destroy(InGameDungeonComponent self) => InGameDungeonComponent.Instance = null;
}

public sealed class InGameDungeonComponentLSUpdate : LSUpdateSystem<InGameDungeonComponent>
{
    protected override void Update(InGameDungeonComponent self) => self.Update();
}
