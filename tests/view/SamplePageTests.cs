/*
 * Tests the sample page by itself: the class builds on Screens and not on RealGame, so there is no
 * login, and the quests come from Quest. Open pushes the page with a chosen number of them, and
 * Rows returns the quest rows it shows. The tests go through scrolling, rewards, tabs, the
 * player's name, the countdown, overlapping rebuilds of the offers and the shop window.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class SamplePageTests : Screens
{
    /// <summary>
    /// The quest's need takes the place of {0}: quest 0 needs 5, so its title reads "召唤 5 次".
    /// </summary>
    private static readonly (string Title, string Icon)[] Kinds =
        [("召唤 {0} 次", "crystal-ball"), ("击败 {0} 个首领", "ogre"), ("合成 {0} 次", "sparkles"), ("收集 {0} 金币", "coin")];

    /// <summary>Every third is done.</summary>
    private static UISamplePage Open(int count, string player = "小明") =>
        Finish(UI.Push<UISamplePage>(new UISamplePage.OpenParam(player, [.. Enumerable.Range(0, count).Select(Quest)])))!;

    private static SampleQuest Quest(int index)
    {
        // Needs run from 5 to 30. Quest 4 has the first kind again (4 % 4 = 0), needs 5 + 4 = 9
        // and, as 4 % 3 is not 0, has come to 9 * 4 / 8 = 4. The factor is at most 6 / 8, so a
        // quest that is not a third one stays short of its need.
        var ((title, icon), need) = (Kinds[index % Kinds.Length], 5 + index % 26);
        return new SampleQuest(title, icon, 10 + index % 9 * 5, need, index % 3 == 0 ? need : need * (index % 7) / 8);
    }

    private static List<UISampleQuestTpl> Rows(UISamplePage page) => Rows<UISampleQuestTpl>(page);

    [Fact]
    public void Ten_thousand_quests_need_only_the_rows_that_are_seen()
    {
        var page = Open(10_000);
        Assert.Same(page.quests[0], Rows(page)[0].quest);

        for (var place = 0; place <= 50; place++)
        {
            // Goes from 0 to 1 in steps of 0.02, with a frame after each so that the list can
            // follow. The divisor is a float, because whole numbers would give 0 until the last
            // step.
            LoopScrollComponentSystem.SetVerticalNormalizedPosition(page.list_quests, place / 50f);
            Frame();
        }

        Assert.Same(page.quests[^1], Rows(page)[^1].quest);
        // After a trip through all 10,000 quests the count is still about a screenful, so rows are
        // used again and not added.
        Assert.InRange(page.ui.tpls[""]!.Count, 8, 13);
    }

    [Fact]
    public void The_dot_shines_until_all_rewards_are_taken()
    {
        var page = Open(6);
        var dot = page.tab_done.Node.GetBelow<RedDot>()!.Node;
        Tap(page, "tab_done");
        // Of six quests, 0 and 3 are done. Taking the first reward must leave the dot on, and
        // taking the second must put it out.
        Assert.Equal([page.quests[0], page.quests[3]], Rows(page).Select(row => row.quest));

        Tap(Rows(page)[0], "btn_take");
        Assert.True(dot.Active);
        Tap(page, "btn_take", index: 1);
        Assert.False(dot.Active);
        Assert.False(Rows(page)[1].btn_take.Interactable);

        Tap(page, "tab_all");
        Assert.Equal(6, Rows(page).Count);
    }

    [BothLanguages]
    public void The_page_can_be_read()
    {
        var page = Open(20);
        Shot("quests");
        Assert.Equal(Say("全部", "All"), TextOf(page, "tab_all"));
        Assert.Equal(Say("召唤 5 次", "Summon 5 times"), TextOf(page, "text_title"));

        Drag(page, "list_quests", right: 0, up: 400);
        Assert.NotSame(page.quests[0], Rows(page)[0].quest);

        Tap(page, "tab_offers");
        Shot("offers");
        Assert.False(IsVisible(page, "list_quests"));
    }

    [BothLanguages]
    public void A_players_name_shows_letter_for_letter()
    {
        // The names hold a markup tag, a word of the game's own language and a format placeholder.
        // None may be interpreted, translated or filled in.
        foreach (var name in new[] { "<size=200>任务", "任务", "{0}</color>" })
        {
            var page = Open(1, name);
            Shot("name");
            Assert.Equal(Say("欢迎，", "Welcome, ") + name, TextOf(page, "text_greeting"));
            Finish(UI.Close(page.ui));
        }
    }

    [Fact]
    public void Three_tab_switches_leave_one_countdown_and_none_while_it_is_hidden()
    {
        var page = Open(3);
        foreach (var tab in new[] { "tab_offers", "tab_all", "tab_offers" }) Tap(page, tab);
        var offers = Opened<UISampleOffersTpl>();
        var cards = Rows<UISampleGoodsTpl>(page).ConvertAll(card => card.InstanceId);
        // The refresh comes due after one second, within the 2.5 that are played. No card may then
        // keep its old InstanceId.
        offers.refresh_time = TimeUtil.Now() + 1;
        Play(2.5);
        Assert.Empty(cards.Intersect(Rows<UISampleGoodsTpl>(page).Select(card => card.InstanceId)));

        // Another countdown on the label takes the place of the first, so nothing else writes there.
        var ticks = 0;
        var zeros = 0;
        offers.ui.CountDown(offers.text_refresh, () => 0, () => zeros++, _ => $"{++ticks}");
        Assert.Equal(0, zeros);
        for (var step = 0; step < 35; step++)
        {
            Frame(0.1);
            Assert.Equal($"{ticks}", offers.text_refresh.Value);
        }
        // 35 frames of 0.1 make 3.5 seconds: one text at the beginning and one for each full
        // second give 4. Zero is reported once, though the countdown stays there.
        Assert.Equal((4, 1), (ticks, zeros));

        Tap(page, "tab_all");
        Play(3);
        // Three more seconds would have brought more ticks if the countdown ran on behind the
        // other tab.
        Assert.Equal("4", offers.text_refresh.Value);
    }

    [Fact]
    public void Overlapping_rebuilds_leave_one_set_of_rows()
    {
        DelayLoads();
        var page = Open(0);
        Tap(page, "tab_offers");
        var offers = Opened<UISampleOffersTpl>();
        // More than the pool holds, so that each has to wait for its rows.
        var rebuilds = new[] { 12, 20, 8 }.Select(count =>
            offers.ui.ReplaceTpls<UISampleGoodsTpl>(offers.grid_goods.Node, Enumerable.Repeat(SampleGoods.Today[0], count))).ToList();
        // ToList has started all three rebuilds. The first must still be waiting, or they would
        // not overlap and the test would show nothing.
        Assert.False(rebuilds[0].IsCompleted);
        Finish(Task.WhenAll(rebuilds));
        // Only the last rebuild counts: 8 rows, not 12 + 20 + 8 = 40.
        Assert.Equal(8, offers.grid_goods.Node.ChildCount);
        Assert.Equal(Finish(rebuilds[^1]), Rows<UISampleGoodsTpl>(page));
        AssertNoFaults(Logged.Errors);
    }

    [BothLanguages]
    public void The_shop_opens_over_the_page()
    {
        var page = Open(20);
        Tap(page, "btn_shop");
        Shot("goods");
        Assert.True(UI.IsOpening<UISampleWindow>() && UI.IsOpening<UISamplePage>());
        Tap(Opened<UISampleWindow>(), "btn_close");
        Assert.False(UI.IsOpening<UISampleWindow>());
    }
}
