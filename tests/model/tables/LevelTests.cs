/*
 * Checks the lookups around battles and the tutorial: rooms, wave awards, cooperation ranks,
 * chapter and adventure rewards, tutorial steps and monster attributes. Each test builds its own
 * small table with Of, often with rows out of order, to show whether a lookup goes by table order,
 * by id or by value. The expected results also fix what a missing row gives, which differs between
 * lookups: null, 0 or a special number.
 */
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class LevelTests
{
    [Fact]
    public void Rooms_count_within_their_mode()
    {
        var rooms = RoomConfigCategory.Of(
            new RoomConfig { id = 9, level = BattleWaveLevel.Standalone },
            new RoomConfig { id = 5, level = BattleWaveLevel.Adventure },
            new RoomConfig { id = 7, level = BattleWaveLevel.Standalone });
        // Rooms are numbered from 1 in table order, so 9 comes before 7. A room of another mode
        // gives 0.
        Assert.Equal([1, 0, 2], new[] { 9, 5, 7 }.Select(room => rooms.GetIdxInLevel(BattleWaveLevel.Standalone, room)));
        Assert.Equal([0, 1, 0], new[] { 9, 5, 7 }.Select(room => rooms.GetIdxInLevel(BattleWaveLevel.Adventure, room)));
        Assert.Equal(0, rooms.GetIdxInLevel(BattleWaveLevel.None, 9));
    }

    [Theory]
    [InlineData(-5, false, 11)]
    [InlineData(1, false, 11)]
    [InlineData(2, false, 13)]
    [InlineData(3, false, 12)]
    [InlineData(0, true, 12)]
    [InlineData(9, true, 12)]
    [InlineData(4, false, null)]
    public void A_battle_is_worth_the_last_wave_passed(int passed, bool win, int? wave)
    {
        // In group 1 the rows stand as 11, 13, 12, with idx 1, 3, 2. The award goes by place and
        // not by idx: two passed waves give 13, three give 12. Numbers below 1 give the first row,
        // a win gives the last whatever was passed, and 4 without a win is past the end and gives
        // null.
        var waves = BattleWaveConfigCategory.Of(
            new BattleWaveConfig { id = 11, wave_group = 1, idx = 1 },
            new BattleWaveConfig { id = 21, wave_group = 2, idx = 1 },
            new BattleWaveConfig { id = 13, wave_group = 1, idx = 3 },
            new BattleWaveConfig { id = 12, wave_group = 1, idx = 2 });
        Assert.Equal(wave, waves.GetAwardByPassedWave(1, passed, win)?.id);
        Assert.Null(waves.GetAwardByPassedWave(3, passed, win));
        // 2 is the idx of the group's last row, although 13 has idx 3. Get does search by idx and
        // finds 13 under 3.
        Assert.Equal((2, 0, 13), (waves.GetMaxWaveIdx(1), waves.GetMaxWaveIdx(3), waves.Get(1, 3)!.id));
    }

    [Theory]
    [InlineData(-1, CooperationRank.Bronze)]
    [InlineData(299, CooperationRank.Bronze)]
    [InlineData(400, CooperationRank.Gold)]
    [InlineData(500, CooperationRank.Gold)]
    [InlineData(900, CooperationRank.King)]
    public void The_highest_rank_that_the_score_reaches_counts(int score, CooperationRank rank)
    {
        // Silver asks for more than Gold here, to show that rank decides and not min_score: 500
        // reaches both and counts as Gold. A score below the lowest min_score, such as -1, is
        // still Bronze.
        var ranks = CooperationRankConfigCategory.Of(
            new CooperationRankConfig { rank = CooperationRank.Bronze, min_score = 10 },
            new CooperationRankConfig { rank = CooperationRank.Silver, min_score = 500 },
            new CooperationRankConfig { rank = CooperationRank.Gold, min_score = 300 },
            new CooperationRankConfig { rank = CooperationRank.King, min_score = 900 });
        Assert.Equal(rank, ranks.GetRankFromScore(score));
        Assert.Equal((CooperationRank.Bronze, CooperationRank.King, 10), (ranks.lowest_rank, ranks.highest_rank, ranks.min_score));
    }

    /// <summary>
    /// 3 has no row and gives null, though chapter 1 lies below it. Only numbers beyond the highest
    /// battle_id fall back, so 9 gives 5, which is the highest but not the last row.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(3, null)]
    [InlineData(5, 5)]
    [InlineData(9, 5)]
    public void Who_is_past_all_chapters_waits_at_the_last(int reached, int? chapter) =>
        Assert.Equal(chapter, MythicAfkRewardConfigCategory.Of(
            new MythicAfkRewardConfig { battle_id = 5 }, new MythicAfkRewardConfig { battle_id = 1 }).GetConfig(reached)?.battle_id);

    [Fact]
    public void Players_see_the_awards_that_come_in_pairs()
    {
        var coin = new ThingMoneyParam(MoneyType.Coin, 1);
        var awards = AdventureAwardConfigCategory.Of(
            new AdventureAwardConfig { adventure_id = 1, wave = 10, one_time_award = coin, season_award = coin },
            new AdventureAwardConfig { adventure_id = 1, wave = 20, season_award = coin },
            new AdventureAwardConfig { adventure_id = 1, wave = 30, one_time_award = coin, season_award = coin });
        // Wave 20 has no one-time award and is left out.
        Assert.Equal([10, 30], awards.GetAllSpecialAward(1)!.Select(award => award.wave));
        // An unknown adventure gives null, not an empty list.
        Assert.Null(awards.GetAllSpecialAward(2));
        Assert.Same(coin, awards.Get(1, 20)!.season_award);
    }

    [Fact]
    public void The_tour_keeps_its_order()
    {
        var tour = TutorialMainConfigCategory.Of(
            new TutorialMainConfig { id = 9, group_id = 3, condition = 5 },
            new TutorialMainConfig { id = 2, group_id = 1 },
            new TutorialMainConfig { id = 4, group_id = 3 });
        // Groups come in the order of their first step, and steps in table order; neither is
        // sorted by id.
        Assert.Equal([3, 1], tour.GetAllgroupids());
        Assert.Equal([9, 4], tour.GetGroupConfigs(3).Select(step => step.id));
        // Group 3 has the condition of its first step, though its second has none. An unknown
        // group gives 999, which callers must tell from 0, the value of a group without a
        // condition.
        Assert.Equal((5, 0, 999), (tour.GetCondition(3), tour.GetCondition(1), tour.GetCondition(7)));
    }

    /// <summary>A damaged place or path stops no tutorial.</summary>
    [Theory]
    [InlineData("120|-40", 120, -40)]
    [InlineData("120", 0, 0)]
    [InlineData("a|7", 0, 7)]
    [InlineData(null, 0, 0)]
    public void A_step_finds_its_place(string? position, float x, float y) =>
        Assert.Equal((x, y), new TutorialMainConfig { position = position! }.GetPosition());

    /// <summary>
    /// An index that is missing or unreadable becomes 0 and its name is kept. An empty or null path
    /// gives no entries.
    /// </summary>
    [Theory]
    [InlineData("UIMenuTpl|UIEntryTpl:2", "UIMenuTpl 0, UIEntryTpl 2")]
    [InlineData("UIEntryTpl:x", "UIEntryTpl 0")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void A_step_finds_its_way(string? path, string tpls) =>
        Assert.Equal(tpls, string.Join(", ", new TutorialMainConfig { tpl_name = path! }.GetTpls().Select(tpl => $"{tpl.name} {tpl.idx}")));

    [Fact]
    public void A_monster_comes_with_full_health()
    {
        // MaxHpBase must stand before HpBase: the reversed order is reported below even with equal
        // values.
        NumericType[] sound = [NumericType.MaxHpBase, NumericType.HpBase];
        Assert.Equal("", Problem(sound, [5, 5], [1, 1]));
        // Health is a problem when the two values differ, and on the next line when only one of
        // them has a growth.
        Assert.Contains("health", Problem(sound, [5, 4], [1, 1]));
        Assert.Contains("health", Problem(sound, [5, 5], [1]));
        Assert.Contains("health", Problem([NumericType.HpBase, NumericType.MaxHpBase], [5, 5], []));
        Assert.Contains("AttackBase", Problem([.. sound, NumericType.AttackBase], [5, 5, 5], []));

        static string Problem(NumericType[] key, long[] value, long[] growth)
        {
            var monster = new MonsterConfig { id = 1, base_attribute = new() { key = key, value = value }, value_growth = growth };
            // The check may report other things about so bare a monster. Only problems that
            // mention base_attribute are kept, and an empty string means there are none.
            return string.Concat(
                TableBuilder.Check(MonsterConfigCategory.Of(monster)).Where(problem => problem.Contains("base_attribute")));
        }
    }
}
