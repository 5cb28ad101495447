/*
 * Plays small scenes in a battle and checks how missions count their progress and pay, and how the
 * battle's statistics and score add up. The base class begins with each player's mission config
 * set to null, so a test either starts the battle again to get the room's own missions or puts in
 * a config with just the goals it needs. Progress fetches the "(have/needed)" text that most
 * assertions compare. Statistics looks up its instance at each use, also after such a restart.
 */
using Xunit;
using Zanpari.Content;
using Zanpari.EventType;

namespace Zanpari.Model.Tests;

public sealed class MissionTests : PlayerWorld
{
    private static BattleStatisticComponent Statistics => BattleStatisticComponent.Instance!;

    [Fact]
    public void Five_kinds_must_be_on_the_field_at_once_and_pay_once()
    {
        StartEmpty();
        SetMoney(0);
        // The twins are of one kind and the loop adds three more, so five heroes make four kinds,
        // and losing one twin leaves the count at 4.
        var twins = AddHeroes(Common, 2);
        for (var kind = 1; kind < 4; kind++) AddHero(HeroId(UnitRare.Common, kind));
        UnitFactory.Destroy(twins[0]);
        Assert.Equal("(4/5)", Progress(BattleMissionType.AllCommon));
        // Without the second twin three kinds are left, and the new one makes four. Five kinds
        // have been seen by now, but not together, so nothing is paid.
        UnitFactory.Destroy(twins[1]);
        AddHero(HeroId(UnitRare.Common, 4));
        Assert.Equal(("(4/5)", 0f), (Progress(BattleMissionType.AllCommon), Coins));

        // This hero completes the five and is taken away; the next completes them a second time.
        // Coins must still hold a single reward.
        UnitFactory.Destroy(AddHero(Common));
        AddHero(Common);
        Assert.Equal(Me.mission.GetReward(BattleMissionType.AllCommon)!.count, Coins);
        Assert.Equal(new BattleMissionComplete(Me, BattleMissionType.AllCommon), Assert.Single(Heard.Of<BattleMissionComplete>()));
    }

    [Fact]
    public void The_legends_mission_asks_for_as_many_as_it_shows()
    {
        Me.mission.config = new BattleMissionConfig { legend_count = 4 };
        // Three less one and one more make three on the field, though four have been added in all.
        UnitFactory.Destroy(AddHeroes(HeroId(UnitRare.Legend), 3)[0]);
        AddHero(HeroId(UnitRare.Legend));
        Assert.Equal(("(3/4)", false), (Progress(BattleMissionType.LegendCount), Me.mission.IsFinished(BattleMissionType.LegendCount)));
        AddHero(HeroId(UnitRare.Legend));
        Assert.True(Me.mission.IsFinished(BattleMissionType.LegendCount));
        // It has no reward.
        Assert.Empty(Heard.Of<BattleMissionComplete>());
    }

    [Fact]
    public void A_reward_can_complete_the_next_mission()
    {
        Me.mission.config = new BattleMissionConfig
        {
            coin_count = 500,
            coin_reward = new InGameChipParam(10),
            chip_count = 10,
            chip_reward = new InGameCoinParam(7),
        };
        SetMoney(0);
        // The 500 coins finish the coin mission, its 10 chips finish the chip mission, and that
        // pays 7 coins: 507 coins, 10 chips and two missions complete.
        Me.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, 500, MoneyChangeReason.Skill);
        Assert.Equal((507f, 10f, 2), (Coins, Chips, Statistics.player.mission_complete_count));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_hunt_in_time_counts_for_both_players(int late, bool counts)
    {
        StartEmpty(CoopRoom());
        // The limit is inclusive: a kill in wave summon_boss_kill_wave still counts, one wave
        // later it does not.
        Waves.cur_wave_index = Me.mission.config!.summon_boss_kill_wave + late;
        Hit(AddMonster(Monsters.Gobbler));
        Assert.All(Room.players, player => Assert.Equal(counts, player.mission.IsFinished(BattleMissionType.SummonBoss)));
    }

    [Fact]
    public void Sales_summons_gambles_and_monsters_count_for_their_missions_and_the_statistics()
    {
        StartEmpty();
        SetMoney(400, 9);
        Me._SellHero(Me.SummonHero(HeroId(UnitRare.Rare), force_id: true)!.idx);
        // Rates are in thousandths, so 0 surely loses and 1000 surely wins: two failures in three
        // gambles, and one success in two for the legends.
        foreach (var (rare, rate) in new[] { (UnitRare.Legend, 0), (UnitRare.Legend, 1000), (UnitRare.Rare, 0) })
        {
            Me.gamble_rate[rare] = rate;
            Me.Gamble(rare);
        }
        // A gamble gives its result only after GambleFrames ticks. The legend won here does not
        // count as a summon, hence the 0 for SummonLegend.
        Tick(PlayerShareSystem.GambleFrames);
        AddMonster(lane: Partner);

        (BattleMissionType, int)[] counts =
        [
            (BattleMissionType.SellHero, 1), (BattleMissionType.SummonRare, 1), (BattleMissionType.SummonLegend, 0),
            (BattleMissionType.GambleCount, 3), (BattleMissionType.AnyGambleFail, 2), (BattleMissionType.LegendGambleSuccess, 1),
            (BattleMissionType.LegendGambleFail, 1), (BattleMissionType.MaxMonster, 1),
        ];
        foreach (var (mission, count) in counts) Assert.StartsWith($"({count}/", Progress(mission));
        Assert.Equal((1, 3, 0.5f), (Statistics.player.rare_summon, Statistics.player.total_gamble, Statistics.player.legend_gamble_pct));
        Assert.Equal(0, Statistics.mirror.total_gamble);
    }

    [Fact]
    public void A_kill_counts_for_the_killer_and_a_boss_as_a_hundred()
    {
        Hit(AddMonster(lane: Partner));
        Hit(AddMonster(Monsters.Gobbler));
        Hit(AddMonster(Monsters.DoubleDozer), by: Partner);
        // My two kills weigh 1 together against 100 for the partner's boss, hence 1/101, although
        // total_kill says 2.
        Assert.Equal((2, 1, 1f / 101), (Statistics.player.total_kill, Statistics.mirror.boss_kill, Statistics.PlayerContributionPct()));
    }

    [Fact]
    public void The_score_counts_the_money_and_the_saleable_heroes_of_both_sides()
    {
        var coin = GlobalConfigCategory.Single.game_coin_2_score_ratio;
        var chip = GlobalConfigCategory.Single.game_chip_2_score_ratio;
        SetMoney(100, 3);
        SetMoney(0, 0, Partner);
        AddHero(Mythic);
        AddHero(HeroId(UnitRare.Rare), Partner);
        Statistics.score = 50;
        var sale = HeroRareConfigCategory.Instance.Get(UnitRare.Rare)!.sold!.count;
        // Each amount is cut to a whole number before the sum, so adding first and cutting once
        // could give another score. The mythic hero cannot be sold and adds nothing.
        Assert.Equal(50 + (long)(100 * coin) + (long)(3 * chip) + (long)(sale * chip), Statistics.GetScore());
    }

    private static string Progress(BattleMissionType type)
    {
        Me.mission.GetMissionStatus(type, out _, out var progress, out _, out _);
        return progress;
    }
}
