/*
 * Runs the battle as a state machine on Room.stage, one step per update. Prepare counts down and
 * opens the next wave; NormalSpawn sends batches and returns to Prepare when all are out and the
 * time is up; BossSpawn sends its bosses and waits. That wait ends by timeout, or by BossKill,
 * which the UnitDead handler calls when no wave boss is left alive. Too many monsters or a boss's
 * time limit lose the battle, and getting through the last wave wins it.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The battle's timeline: it starts the waves, sends their monsters, and declares victory or defeat.</summary>
public sealed class BattleWaveComponent : LSEntity
{
    /// <summary>
    /// Updates until the next batch: set to 30, it lets the 30th update after that spawn. It isn't
    /// reset between waves. NormalSpawn ends only with it at 0 or less, so a new wave's first batch
    /// goes out at once.
    /// </summary>
    internal int spawn_interval;

    /// <summary>The batches that the wave has sent, each one monster a lane.</summary>
    internal int cur_wave_monster_count;

    public IReadOnlyList<BattleWaveConfig> waves { get; internal set; } = [];

    /// <summary>Before the first wave, that one.</summary>
    public BattleWaveConfig cur_config => waves[Math.Clamp(cur_wave_index, 0, waves.Count - 1)];

    /// <summary>The frames that the stage has left. Negative while a wave's monsters take longer than its time.</summary>
    public int round_frame
    {
        get;
        set
        {
            // Publishes only at multiples of FixUpdate, and before the field changes: a handler
            // that reads round_frame still gets the old time, while the event carries the new one.
            if (value != field && value % GameConst.FixUpdate == 0)
                EventSystem.Instance.PublishSync(new BattleWaveFrameChange(Room.Instance.stage, value));
            field = value;
        }
    }

    /// <summary>-1 before the first wave.</summary>
    public int cur_wave_index
    {
        get;
        set
        {
            if (value == field) return;
            EventSystem.Instance.PublishSync(new BattleWaveCountChange(value, waves.Count));
            EventSystem.Instance.PublishSync(new BattleWaveIDChange(IdAt(field), IdAt(value)));
            field = value;
        }
    }

    private int IdAt(int index) => waves.ElementAtOrDefault(index)?.id ?? -1;
}

public static class BattleWaveComponentSystem
{
    /// <summary>The wave in progress counts only in a battle that is won.</summary>
    public static int GetPassedWave(this BattleWaveComponent self) =>
        Math.Max(self.cur_wave_index + (Room.Instance.stage == BattleWaveStage.Success ? 1 : 0), 0);

    /// <summary>The wave's last boss has died.</summary>
    public static void BossKill(this BattleWaveComponent self)
    {
        var room = Room.Instance;
        // With 10 waves, index 9 is the last: a boss killed there wins at once, without another
        // Prepare.
        if (self.cur_wave_index >= self.waves.Count - 1) room.stage = BattleWaveStage.Success;
        if (room.is_over) return;

        room.stage = BattleWaveStage.Prepare;
        self.round_frame = room.boss_kill_wait_frames;
        // The index moves on only in _Prepare, so cur_config is still the wave of the boss just
        // killed.
        foreach (var player in room.players) player.GenHeroCardData(self.cur_config.select_rewards);
    }

    internal static void Awake(this BattleWaveComponent self, int wave_group)
    {
        // Must come before the index, whose setter reads this list for its events.
        self.waves = BattleWaveConfigCategory.Instance.GetLevelConfigs(wave_group);
        self.cur_wave_index = -1;
        Room.Instance.stage = BattleWaveStage.Prepare;
        self.round_frame = BattleWaveGlobalConfigCategory.Single.first_wave_frames;
    }

    internal static void Update(this BattleWaveComponent self)
    {
        var room = Room.Instance;
        // The limit itself is allowed: at a maximum of 100, the battle goes on with 100 on the
        // road and is lost at 101. The lanes count together.
        if (UnitComponent.Instance.monster_count > room.max_monster_count) room.stage = BattleWaveStage.MaxMonsterFailed;
        if (room.is_over) return;

        // Counted down before the stage acts, so a time set to 3 reads 2, 1, 0 and runs out at the
        // third update.
        self.round_frame--;
        switch (room.stage)
        {
            case BattleWaveStage.Prepare:
                _Prepare(self, room);
                break;
            case BattleWaveStage.NormalSpawn:
                _NormalSpawn(self, room);
                break;
            case BattleWaveStage.BossSpawn:
                _BossSpawn(self, room);
                break;
        }
    }

    private static void _Prepare(BattleWaveComponent self, Room room)
    {
        if (self.round_frame > 0) return;
        if (self.cur_wave_index + 1 == self.waves.Count)
        {
            room.stage = BattleWaveStage.Success;
            return;
        }

        self.cur_wave_index++;
        self.cur_wave_monster_count = 0;
        var wave = self.cur_config;
        room.GetComponent<BattleStatisticComponent>().score += wave.wave_point;
        self.round_frame = wave.is_boss ? room.boss_kill_limit_frames : room.monster_wave_frame;
        room.stage = wave.is_boss ? BattleWaveStage.BossSpawn : BattleWaveStage.NormalSpawn;
        foreach (var player in room.players) _AddPrepareMoney(player, wave);
    }

    private static void _AddPrepareMoney(Player player, BattleWaveConfig wave)
    {
        // Taken from the purse before the wave's reward goes in. With 200 coins, a WaveCoinPct of
        // 0.1, a WaveCoinPctMax of 15 and a WaveCoin of 5, the interest of 20 is cut to 15 and
        // extra is 20.
        var interest = player.GetMoneyCount(InGameMoneyType.Coin) * player.GetArtifactFloatKey(ArtifactStoredKeyType.WaveCoinPct);
        var extra = player.GetArtifactFloatKey(ArtifactStoredKeyType.WaveCoin)
            + (interest < 0 ? 0 : MathF.Min(interest, player.GetArtifactKey(ArtifactStoredKeyType.WaveCoinPctMax)));
        player.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, wave.start_rewards, MoneyChangeReason.WaveAward, null);
        if (extra > 0) player.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, extra, MoneyChangeReason.ArtifactWaveAward, null);
    }

    private static void _NormalSpawn(BattleWaveComponent self, Room room)
    {
        if (--self.spawn_interval > 0) return;
        // Time can't cut a wave short, as the batches all go out first. When Prepare then begins,
        // round_frame is already spent, so the next wave opens on the next update.
        if (self.cur_wave_monster_count < room.monster_wave_count)
        {
            self.spawn_interval = room.monster_summon_intervel_frame;
            _Spawn(self, room);
        }
        else if (self.round_frame <= 0)
            room.stage = BattleWaveStage.Prepare;
    }

    private static void _BossSpawn(BattleWaveComponent self, Room room)
    {
        // Bosses go out one batch per update, without the interval. After that only the clock runs
        // here, until BossKill changes the stage.
        if (self.round_frame <= 0) room.stage = BattleWaveStage.BossTimeoutFailed;
        else if (self.cur_wave_monster_count < BattleWaveGlobalConfigCategory.Single.boss_wave_count) _Spawn(self, room);
    }

    private static void _Spawn(BattleWaveComponent self, Room room)
    {
        var wave = self.cur_config;
        var is_first = true;
        foreach (var player in room.players)
        {
            // Skipping here leaves is_first set, so the delay falls on the first lane that does
            // get a monster.
            if (player.is_mirror && !room.mirror_spawn) continue;
            var monster = UnitFactory.CreateMonster(player.dir, wave.monster_id, wave.monster_level, wave.kill_rewards);
            // The lanes share the middle row: one waits half an interval, so that their monsters alternate there.
            if (is_first) monster.TryChangeState(UnitErrorState.Spawn, monster, room.monster_summon_intervel_frame / 2);
            is_first = false;
        }
        self.cur_wave_monster_count++;
    }
}

public sealed class BattleWaveComponentAwakeSystem : AwakeSystem<BattleWaveComponent, int>
{
    protected override void Awake(BattleWaveComponent self, int wave_group) => self.Awake(wave_group);
}

public sealed class BattleWaveComponentLSUpdateSystem : LSUpdateSystem<BattleWaveComponent>
{
    protected override void Update(BattleWaveComponent self) => self.Update();
}

[EventOrder(10)]
public sealed class BossCountChange_CheckWaveStage : AEvent<UnitDead>
{
    protected override Task Run(UnitDead args)
    {
        if (IsWaveBoss(args.to_unit) && !AnyBossLives()) Room.Instance.GetComponent<BattleWaveComponent>()?.BossKill();
        return Task.CompletedTask;
    }

    private static bool IsWaveBoss(Unit unit) => unit is { in_dungeon: false, monster.monster_type: MonsterType.Boss };

    private static bool AnyBossLives()
    {
        // Goes by unit_state, not by boss_count, which falls only on removal: a boss that is dead
        // but still registered must not count as living. With two bosses out, the first death
        // changes nothing and the second ends the wave.
        foreach (var unit in UnitComponent.Instance.all_monsters)
            if (IsWaveBoss(unit) && unit.unit_state != UnitState.Dead) return true;
        return false;
    }
}
