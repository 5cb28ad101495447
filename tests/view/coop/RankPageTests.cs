/*
 * Checks the ranking page as a player sees it, both the list of chapters and the list of pairs.
 * Each test puts its results on the server before it opens the page, so the list that the page
 * fetches already holds them. What is compared are the texts and nodes of the open windows, found
 * through Name and Row at the end of the class.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class RankPageTests : CoopScreens
{
    /// <summary>
    /// The order counts. Two tests hand out falling results along it, and the first expects Ann's
    /// card behind rank 1. The third name, all wide letters, is also lent to the player in the pair
    /// test.
    /// </summary>
    private static readonly string[] Names = ["Ann", "Bob", "WWWWWWWWWWWWWWW", "Noor", "Kit", "Sol", "Uma", "Maximilian Wood"];

    [BothLanguages]
    public void The_chapters_come_first_and_a_row_opens_its_players_card()
    {
        // The first number falls with the index, from 100008 for Ann to 100001 for the eighth
        // name, so the page has to list them in the order of Names.
        foreach (var (index, name) in Names.Index())
            Meet(name).Post(SERVER_API_DEV, new { command = $"standalone_rank_add {100008 - index} 10 77" });
        Ann.Edit(player => CooperationRanks.Move(player, 1240));
        var page = Enter<UIRankPage>("Btn_ranks");
        Assert.Equal(Names[..3],
            new[] { page.main_head_standalone_1, page.main_head_standalone_2, page.main_head_standalone_3 }.Select(Name));
        Assert.True(page.mine_info.txt_norank.Active);
        Shot("chapters");
        var card = TapToOpen<UIPlayerDetailWindow>(Row(page, 1), "btn_bg");
        Assert.Equal(("Ann", "1240"), (TextOf(card, "text_name"), TextOf(card, "Text_score")));
        Shot("card");
        Press(card, "btn_close");

        // The rows that scroll in before the other list has come are blank.
        Network.Latency = TimeSpan.FromSeconds(0.3);
        Tap(page.ui_toggle_diff, "Btn_Click");
        Drag(page, "group_rank", 0, 400);
        Until(() => IsVisible(page, "obj_empty"));
        Network.Latency = TimeSpan.Zero;
        Assert.False(IsVisible(page, "obj_first_rank_area"));
        Shot("empty");
    }

    [Fact]
    public void The_players_own_row_names_the_chapter_that_the_list_gives_him()
    {
        Me.Edit(player => ChapterRanks.Invent(player, 100003, wave: 5, score: 77));
        var page = Enter<UIRankPage>("Btn_ranks");
        string[] chapters =
            [TextOf(page.main_head_standalone_1, "Text_guan"), TextOf(Row(page, 1), "Txt_Score"), TextOf(page.mine_info, "Txt_Score")];
        Assert.Equal("迷雾森林", Assert.Single(chapters.Distinct()));
    }

    [BothLanguages]
    public void Every_name_that_the_game_invents_fits_its_line()
    {
        Me.Edit(player => ChapterRanks.Invent(player, 100003, wave: 5, score: 77));
        var label = Find(Enter<UIRankPage>("Btn_ranks").main_head_standalone_1, "Text_Name").Get<Text>()!;
        var names =
            from first in FirstNameConfigCategory.Instance.GetAll().Values
            from last in LastNameConfigCategory.Instance.GetAll().Values
            select first.local_name + last.local_name;
        // One label is reused for all the names, and its bounds follow the value just set. A
        // single line is about one letter size high, so more than 1.5 means that the name has
        // wrapped.
        Assert.DoesNotContain(names, name =>
        {
            label.Value = name;
            return label.Bounds.Height > 1.5f * label.LetterSize;
        });
    }

    [BothLanguages]
    public void A_pair_has_its_record_with_the_player_on_the_left()
    {
        Me.Edit(me => me.Profile.name = Names[2]);
        var heroes = HeroConfigCategory.Instance.GetAll().Keys.ToArray();
        MsgBattleRecordHero Stack(int hero, int count, int x, int y) =>
            new() { config_id = heroes[hero], count = count, cell_x = x, cell_y = y };
        // Only the partner has reported, so the server turns his view of the map round.
        var detail = new MsgBattleRecordDetailList
        {
            list =
            [
                new() { uid = Partner.Uid, percent = 3750, statistic = new(), hero = [Stack(3, 2, 1, 3), Stack(4, 1, 6, 1)] },
                new() { uid = Me.Uid, percent = 6250, statistic = new(),
                    hero = [Stack(0, 3, 1, 5), Stack(1, 1, 3, 6), Stack(2, 1, 1, 99)] },
            ],
        };
        Partner.EndBattle(42, 128400, Me, detail: Convert.ToBase64String(ProtobufHelper.ToBytes(detail)));
        // Both numbers fall with the index, from 40 and 90000 to 12 and 40993, so the pair's 42
        // and 128400 stay on top.
        foreach (var (index, name) in Names.Index()) Adventurer(name).EndBattle(40 - 4 * index, 90000 - 7001 * index);
        var page = TapToOpen<UIRankPage>(Adventure(), "btn_rank");
        Press(page.ui_toggle_normal, "Btn_Click");
        Assert.Equal((Me.Read(me => me.Profile.name), "Mika", "128400"),
            (Name(page.main_head), Name(page.main_head_r), TextOf(page, "txt_score")));
        Shot("pairs");

        // This battle has left no record.
        Press(Row(page, 3), "btn_bg");
        Assert.False(UI.IsOpening<UIRankDetailWindow>());
        var record = TapToOpen<UIRankDetailWindow>(page.mine_info, "btn_bg");
        Play(2);
        Assert.Equal((Me.Read(me => me.Profile.name), "62.50%"), (Name(record.head), TextOf(record, "left")));
        // The indices fit rows of six cells: x 3 in the second row is 6 + 2 = 8, and for the
        // partner x 6 in the third row is 12 + 5 = 17. The player's stack at y 99 fills no cell.
        Assert.Equal([0, 8], Taken(record.player_map_grids));
        Assert.Equal([0, 17], Taken(record.mirror_map_grids));
        Shot("record");
        TapToOpen<UIBattleStatisticsWindow>(record, "tip_btn");
        Shot("names");

        static IEnumerable<int> Taken(List<Node> cells) => cells.Index().Where(cell => cell.Item.ChildCount > 0).Select(cell => cell.Index);
    }

    private static string Name(UIRankHeadTpl head) => TextOf(head, "Text_Name");

    /// <summary>
    /// Goes by the rank that a row holds, not by its place among the nodes. First throws if no row
    /// has that rank.
    /// </summary>
    private static UIRankEntryItemTpl Row(UIRankPage page, int rank) => Rows<UIRankEntryItemTpl>(page).First(row => row.rank == rank);
}
