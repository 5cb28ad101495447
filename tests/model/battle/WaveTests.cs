/*
 * Checks how the waves of a battle run: when they begin and end, when monsters and bosses appear,
 * what is paid, and how a battle is won or lost. BeginWave jumps to a wave by setting the stage,
 * index and frame counter directly, and MeetBosses uses it to reach the first boss wave. TickUntil
 * returns how many frames it ran, so the assertions on times are exact to the frame. Hit kills a
 * monster at once in the name of one side.
 */
using Xunit;
using Zanpari.EventType;

namespace Zanpari.Model.Tests;

public sealed class WaveTests : PlayerWorld
{
    [Fact]
    public void A_wave_pays_sends_its_monsters_at_intervals_and_lasts_its_time()
    {
        Start();
        Assert.Equal(BattleWaveGlobalConfigCategory.Single.first_wave_frames, TickUntil(() => Room.stage == BattleWaveStage.NormalSpawn));
        Assert.Equal(Room.init_coin + Waves.cur_config.start_rewards, Coins);
        // The first monster comes one frame after the stage begins, and only then does the
        // interval count.
        Assert.Equal(1, TickUntil(() => Units.monster_count == 1));
        Assert.Equal(Room.monster_summon_intervel_frame, TickUntil(() => Units.monster_count == 2));
        TickUntil(() => Room.stage == BattleWaveStage.Prepare);
        Assert.Equal(BattleWaveGlobalConfigCategory.Single.first_wave_frames + Room.monster_wave_frame, Room.frame);
        // In the frame in which the wave ends it does not yet count as passed; that takes one more
        // tick.
        Assert.Equal((Room.monster_wave_count, 0), (Units.monster_count, Waves.GetPassedWave()));
        Tick();
        Assert.Equal(1, Waves.GetPassedWave());
    }

    [Fact]
    public void Interest_is_paid_on_the_coins_before_the_wave_up_to_its_limit()
    {
        foreach (var (player, coins) in new[] { (Me, 40), (Partner, 100) })
        {
            SetMoney(coins, 0, player);
            // 50 thousandths are 5 percent: 40 coins bring 2, and 100 would bring 5 but stop at
            // the limit of 3. The start reward is subtracted below and earns no interest itself.
            player.AddArtifactKey(ArtifactStoredKeyType.WaveCoinPct, 50);
            player.AddArtifactKey(ArtifactStoredKeyType.WaveCoinPctMax, 3);
        }
        BeginWave(0);
        Assert.Equal([42, 103], Room.players.Select(player => player.GetMoneyCount(InGameMoneyType.Coin) - Waves.cur_config.start_rewards));
    }

    [Fact]
    public void Monsters_of_both_lanes_circle_in_their_own_halves()
    {
        var mine = AddMonster();
        var theirs = AddMonster(lane: Partner);
        var lap = new HashSet<Vector2Int>();
        // Long enough for a full lap of 22 cells; the set ignores cells that are visited again.
        for (var frame = 0; frame < 900; frame++)
        {
            Tick();
            lap.Add(mine.cell);
            Assert.Equal(new Vector2Int(mine.cell.x, Room.map_y_max - mine.cell.y), theirs.cell);
        }
        Assert.Equal(22, lap.Count);
        Assert.All(lap, cell => Assert.True(Room.map_data.IsRoad(cell) && cell.y <= Room.map_y_max / 2));
    }

    [Fact]
    public void One_monster_more_than_allowed_loses_the_battle()
    {
        // The bonuses of both sides add to one common limit, in thousandths: 1500 and 1400 allow
        // two whole monsters more.
        Me.AddArtifactKey(ArtifactStoredKeyType.MonsterCount, 1500);
        Partner.AddArtifactKey(ArtifactStoredKeyType.MonsterCount, 1400);
        for (var i = 0; i < Room.rules.max_monster_count + 2; i++) AddMonster(lane: Room.players[i % 2]);
        // The limit is exactly reached here and the battle goes on; the next monster is one too
        // many.
        Tick();
        Assert.False(Room.is_over);
        AddMonster();
        Tick();
        Assert.Equal(BattleWaveStage.MaxMonsterFailed, Room.stage);
    }

    [Fact]
    public void The_last_boss_of_a_wave_ends_it_with_a_bonus_and_cards()
    {
        StartQuiet(CoopRoom());
        var bosses = MeetBosses();
        SetMoney(0);
        var kill = Waves.cur_config.kill_rewards.OfType<InGameChipParam>().Sum(reward => reward.count);
        Hit(bosses[0]);
        // With one boss left the wave goes on, and only the reward for the kill is paid.
        Assert.Equal((BattleWaveStage.BossSpawn, kill), (Room.stage, Chips));
        Hit(bosses[1], by: Partner);
        // The partner's kill pays me as well, and the bonus for the fast end comes on top, once.
        Assert.Equal((BattleWaveStage.Prepare, 2 * kill + Room.boss_fast_kill!.count), (Room.stage, Chips));
        Assert.All(Room.players, player => Assert.True(player.SelectCard_Enable(0)));
        Assert.Equal(Room.boss_kill_wait_frames, TickUntil(() => Room.stage == BattleWaveStage.NormalSpawn));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_bonus_for_a_fast_kill_ends_to_the_frame(int late, bool paid)
    {
        var boss = MeetBosses()[0];
        // A kill in frame boss_kill_fast_frames itself still earns the bonus, one frame later it
        // does not. The score serves as its sign.
        Tick(Room.boss_kill_fast_frames + late);
        var score = BattleStatisticComponent.Instance!.score;
        Hit(boss);
        Assert.Equal(paid, BattleStatisticComponent.Instance.score > score);
    }

    [Fact]
    public void A_boss_that_dies_after_its_time_is_up_changes_nothing()
    {
        BeginWave(Waves.waves.Count - 1);
        Assert.Equal(Room.boss_kill_limit_frames, TickUntil(() => Room.is_over));
        Hit(Units.all_monsters.First());
        Assert.Equal(BattleWaveStage.BossTimeoutFailed, Room.stage);
        // The late kill neither changes the failure nor announces a second end.
        Assert.Single(Heard.Of<BattleWaveStageChange>(), change => change.new_stage >= BattleWaveStage.Finish);
    }

    [Fact]
    public void A_hunted_boss_comes_again_until_it_is_killed_and_then_pays_both_sides()
    {
        StartQuiet(CoopRoom());
        SetMoney(0);
        // One frame is left to wait, so the next Tick brings the boss.
        Me.cur_boss_cooldown_frames = 1;
        Tick();
        // A boss that is not killed leaves after summon_boss_max_frame and comes back as the same
        // one, without a reward. Only a kill moves on to the next entry of boss_configs.
        Assert.Equal(Room.summon_boss_max_frame, TickUntil(() => Units.monster_count == 0));
        Assert.Equal(Room.fail_summon_boss_frame, TickUntil(() => Units.monster_count == 1));
        Assert.Equal((Me.boss_configs[0].monster_id, 0f), (Me.boss.UnWrap!.config_id, Chips));

        Hit(Me.boss.UnWrap);
        Assert.All(
            Room.players, player => Assert.Equal(Me.boss_configs[0].kill_rewards[0].count, player.GetMoneyCount(InGameMoneyType.Chip)));
        Assert.Equal(1 + Room.kill_summon_boss_frame, TickUntil(() => Units.monster_count == 1));
        Assert.Equal(Me.boss_configs[1].monster_id, Me.boss.UnWrap!.config_id);
    }

    [Fact]
    public void A_room_without_waves_is_refused_and_not_won()
    {
        var config = Room.config;
        var group = config.wave_group;
        config.wave_group = -1;
        // The config belongs to a table that later battles read too. The exception is therefore
        // recorded rather than thrown, so that the old group is put back before anything is
        // asserted.
        var refusal = Record.Exception(() => Start(config.id));
        config.wave_group = group;
        Assert.IsType<ArgumentException>(refusal);
    }

    [Fact]
    public void Every_room_can_be_played_to_its_last_wave()
    {
        foreach (var room in RoomConfigCategory.Instance.GetAll().Values)
        {
            StartQuiet(room.id);
            for (var wave = 0; wave < Waves.waves.Count; wave++)
            {
                BeginWave(wave);
                TickUntil(() => Units.monster_count > 0);
                var monsters = new List<Unit>();
                // Hit takes monsters out of all_monsters, so the loop below needs a list of its
                // own.
                Units.all_monsters.CopyTo(monsters);
                monsters.RemoveAll(monster => monster.in_dungeon);
                // The attribute is in thousandths, the config in whole points.
                Assert.Equal(Waves.cur_config.defence_value, monsters[0].numeric[NumericType.Defence] / 1000);
                foreach (var monster in monsters) Hit(monster);
            }
            Assert.Equal((BattleWaveStage.Success, Waves.waves.Count), (Room.stage, Waves.GetPassedWave()));
        }
    }

    private static void BeginWave(int index)
    {
        Room.stage = BattleWaveStage.Prepare;
        // One short of the wanted wave, because the Tick that ends the preparation moves the index
        // on by one.
        Waves.cur_wave_index = index - 1;
        Waves.round_frame = 1;
        Tick();
    }

    /// <summary>Those of the room's first boss wave, in the frame in which they come.</summary>
    private static List<Unit> MeetBosses()
    {
        BeginWave(Waves.waves.Index().First(wave => wave.Item.is_boss).Index);
        // The bosses appear one frame after their wave has begun.
        Tick();
        var bosses = new List<Unit>();
        // A copy, so that a test can still reach the second boss after the first has died.
        Units.all_monsters.CopyTo(bosses);
        return bosses;
    }
}
