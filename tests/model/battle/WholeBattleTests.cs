/*
 * Plays battles from start to end and checks how they finish and whether the same seed repeats
 * them exactly. PlayFirstChapter and WinsAlone tick the shared Room until it is over; the first
 * also returns a state hash for each tick, so that two runs can be compared frame by frame. The
 * co-op tests leave the stepping to CoopBattle, whose FindSplit returns null when both clients
 * agree and otherwise a text about the difference.
 */
using Xunit;
using Zanpari.Content;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

public sealed class WholeBattleTests : BattleWorld
{
    [Fact]
    public void The_first_chapter_is_won_and_its_seed_decides_every_frame()
    {
        var first = PlayFirstChapter(seed: 7);
        Assert.Equal((BattleWaveStage.Success, Waves.waves.Count), (Room.stage, Waves.GetPassedWave()));
        Assert.True(Me.summon_times > 0 && BattleStatisticComponent.Instance!.player.total_kill > 0);

        // The lists are compared element by element, so one differing frame or a different length
        // is enough to fail.
        Assert.Equal(first, PlayFirstChapter(seed: 7));
        Assert.NotEqual(first, PlayFirstChapter(seed: 8));
    }

    [Fact]
    public void A_beginner_wins_the_first_chapter_without_a_guide()
    {
        const int battles = 10;
        // Fixed seeds 1 to 10 keep the sample repeatable, and battles / 5 tolerates 2 losses.
        var lost = Enumerable.Range(1, battles).Count(seed => !WinsAlone(Chapters.First + 2, (uint)seed, Accounts.AfterTour()));
        Assert.True(lost <= battles / 5, $"{lost} of {battles} battles are lost");
    }

    [Fact]
    public void A_chapter_without_heroes_is_lost()
    {
        Start();
        TickUntil(() => Room.is_over, 20_000);
        Assert.Contains(Room.stage, new[] { BattleWaveStage.BossTimeoutFailed, BattleWaveStage.MaxMonsterFailed });
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Both_clients_of_a_coop_battle_agree_in_every_frame(int seed)
    {
        var battle = new CoopBattle(seed);
        if (battle.FindSplit(max_frames: 9000) is { } split) Assert.Fail(split);
        // A battle that ended early would agree trivially, so it must also have lasted beyond 1000
        // frames.
        Assert.True(battle.Frames > 1000);
    }

    [Fact]
    public void A_split_is_reported_with_its_frame_and_what_differs()
    {
        var split = new CoopBattle(1) { Meddle = GiveOneClientACoin }.FindSplit(max_frames: 300);
        Assert.Contains("frame 200", split);
        Assert.Contains("coins", split);
        Assert.Contains("Command", split);

        static void GiveOneClientACoin()
        {
            // Frame 200 lies inside the 300 frames searched, so the report must name it.
            if (Room.frame == 200) Me.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Add, 1, MoneyChangeReason.Skill, null);
        }
    }

    private static bool WinsAlone(int chapter, uint seed, PlayerInfo beginner)
    {
        var param = new RoomInitParam(BattleMap.Create(), beginner, null, [], OfflineBattleAdapter.Instance, "test");
        Finish(RoomFactory.CreateRoom(Game.Scene, chapter, "test", seed, param));
        // The beginner acts before the tick, on frames divisible by FixUpdate.
        for (; !Room.is_over; Tick())
            if (Room.frame % GameConst.FixUpdate == 0)
                Beginner.Play(Me);
        return Room.stage == BattleWaveStage.Success;
    }

    /// <summary>The computer plays both sides, through the senders that the screens use.</summary>
    private static List<ulong> PlayFirstChapter(uint seed)
    {
        Start(Chapters.First, seed, Accounts.Plain("me", is_ai: true), Accounts.Plain("partner", is_ai: true));
        var hashes = new List<ulong>();
        while (!Room.is_over)
        {
            Tick();
            hashes.Add(BattleState.Hash(Room));
        }
        return hashes;
    }
}
