/*
 * Plays the battle pass page through its widgets and checks what it pays, what it locks and what
 * happens when the season runs out. Open prepares the player, signs in and enters the page; the
 * tests then tap a row or a page button and compare the widgets with the pass and the player's
 * coins. The tests of the season's end skip the server clock to two seconds before end_time and
 * let Play carry it across, so the client has to notice the end by itself.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class BattlePassTests : MissionGame
{
    private static BattlePassComponent Pass => BattlePassComponent.Instance;

    /// <summary>
    /// Battles and experience are given before Enter signs in, so the page opens with its level
    /// already reached.
    /// </summary>
    private UIBattlePassPage Open(int exp)
    {
        Me.SetBattleCount(50);
        Me.Give(new ThingBattlePassExpParam(exp));
        return Enter<UIBattlePassPage>("Menu_Luck");
    }

    private static UIBattlePassRowTpl Row(UIBattlePassPage page, int level) =>
        Rows<UIBattlePassRowTpl>(page).Single(row => row.cfg.level == level);

    [BothLanguages]
    public void One_tap_claims_all_and_a_bought_track_unlocks_its_reached_cells()
    {
        var page = Open(exp: 500);
        var level = Pass.level;
        var coins = Me.Count(MoneyType.Coin);
        Assert.InRange(level, 3, 5);
        Tap(Row(page, 2), "Btn_GetReward");
        Opened<UICommonRewardWindow>();
        CloseRewards();
        // Level n pays 500 * n coins up to level 4: level 3 gives 500 + 1000 + 1500 = 3000, levels
        // 4 and 5 both give 5000. The tap on row 2 collects all reached levels, not that row
        // alone.
        Assert.Equal(coins + Enumerable.Range(1, Math.Min(level, 4)).Sum(reached => 500 * reached), Me.Count(MoneyType.Coin));
        Assert.False(IsVisible(page, "Btn_GetReward"));

        Tap(page, "Btn_AdvancedBuy");
        var offer = Opened<UIBattlePassBuyWindow>();
        Shot("offer");
        Tap(offer, "btn_buy");
        Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        CloseRewards();
        Shot("bought");
        // The purchase opens the second cell of a row; the third belongs to the luxury track and
        // stays locked.
        Assert.Equal([false, false, true], Row(page, 1).items.Select(cell => cell.ige_lock.Active));
        Assert.True(Row(page, 1).ige_topline.Active && Row(page, level).ige_bottomline.Active);
        Assert.All(Row(page, level + 1).items, cell => Assert.True(cell.ige_lock.Active));

        Claim(Row(page, 1), "Btn_GetReward");
        Assert.Equal((level, 0), (Pass.advanced_picked, Pass.luxury_picked));
    }

    [Fact]
    public void At_the_top_level_the_bar_is_full_and_a_claim_moves_the_list_to_its_end()
    {
        var page = Open(exp: 100000);
        Assert.Equal((1, ""), (page.ige_progress.FillAmount, page.txt_progress.Value));
        Claim(Row(page, 1), "Btn_GetReward");
        // The claim was made in row 1, yet row 50 must show its mask. Row uses Single, so a list
        // without that row fails here too.
        Assert.True(Row(page, 50).items[0].reward_tpl.image_mask.Node.Active);
    }

    /// <summary>Answered afterwards, the question whether to pay would buy a track of the next season.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_end_of_the_season_closes_the_page_and_its_offer_and_nothing_else(bool is_paying)
    {
        var page = Open(exp: 0);
        Tap(page, "Btn_LuxuryBuy");
        var offer = Opened<UIBattlePassBuyWindow>();
        // A started payment leaves a question open above the offer, one more window for the
        // season's end to close.
        if (is_paying)
        {
            Tap(offer, "btn_buy");
            Opened<UIPopupWindow>();
        }
        Server.Skip(seconds: Pass.end_time - Server.Now - 2);
        Play(8);
        Assert.Equal(nameof(UIHomePage), UI.Peak());
        Assert.False(UI.IsOpening<UIBattlePassBuyWindow>() || UI.IsOpening<UIPopupWindow>());
        AssertNoFaults(Logged.Errors);
    }

    /// <summary>There it doesn't end when the day turns.</summary>
    [Fact]
    public void In_another_time_zone_too_the_season_takes_its_dot_along()
    {
        Me.Give(new ThingBattlePassExpParam(500));
        Server.Clock.SetZone(1);
        Server.Restart();
        GoHome();
        // The dot has to be lit first, or finding it dark after the end would prove nothing.
        Assert.True(RedDotManager.GetState("BattlePass"));
        Server.Skip(seconds: Pass.end_time - Server.Now - 2);
        Play(12);
        Assert.Equal((0, false), (Pass.level, RedDotManager.GetState("BattlePass")));
    }

    [Fact]
    public void A_season_that_ends_while_the_player_leaves_its_page_takes_no_second_page()
    {
        Open(exp: 0);
        // Pop is not waited for, so PopIfOnTop runs while the page is still leaving. Home on top
        // afterwards shows that a single page went.
        var leaving = UI.Pop();
        Finish(UI.PopIfOnTop<UIBattlePassPage>());
        Assert.True(leaving.IsCompletedSuccessfully && UI.Peak() == nameof(UIHomePage));
        AssertNoFaults(Logged.Errors);
    }
}
