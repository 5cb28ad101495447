/*
 * Tests the hatching of eggs in batches of ten, from the page through the window with the rewards
 * to the score that buys another egg. Open puts the eggs into the account before the hub page
 * opens and then follows the link to the hatch page. Most checks compare the page's texts with the
 * account, while the tests about taps drive the reward window through its stages: egg, rewards one
 * by one, all rewards, closed.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class HatchTests : OnHubPage
{
    /// <summary>
    /// Ids of goods that can come on top of the ten rewards of a batch, so they are left out when
    /// those ten are counted.
    /// </summary>
    private const int Thread = 10003, Polish = 10004;

    private static ThingHatchEggParam Eggs(int kind, long count) => new(kind, count);

    private UIHatchPage Open(params ThingParam[] things)
    {
        Me.Give(things);
        OpenPage();
        Finish(UILinkHelper.Open(LinkType.Hatch));
        return Opened<UIHatchPage>();
    }

    [BothLanguages]
    public void Ten_eggs_hatch_at_a_time_and_their_score_buys_another()
    {
        var page = Open(Eggs(3, 25), Eggs(5, 1));
        Assert.Equal(("x25", Say("孵化10个", "Hatch 10")), (TextOf(page, "txt_num"), TextOf(page, "txt_open_tip")));
        Shot("full");

        Tap(page, "btn_open");
        var window = Opened<UIHatchOpenWindow>();
        Play(0.5);
        Shot("egg");
        Until(() => IsVisible(window, "btn_keep"));
        Shot("rewards");
        // An outfit or a ball brings the material for its stars along.
        Assert.Equal(10, window.param.things.Count(thing => thing is not ThingGoodsParam { cfg_id: Thread or Polish }));
        Assert.Equal(window.param.things.Count, Rows<UIThingTpl>(window).Count);
        // The eggs are gone from the page at once (25 - 10 = 15), but the score is still the one
        // from before this batch.
        Assert.Equal(("x15", "0/50"), (TextOf(page, "Text_num", 2), TextOf(page, "Text_score")));
        Tap(window, "btn_keep");
        // Keeping on hatches the next ten in a new window. While it is up, the score shows the
        // first batch only: 10 eggs of this kind at 4 points make 40.
        Until(() => UI.GetOne<UIHatchOpenWindow>() is { } next && IsVisible(next, "btn_close"));
        Assert.Equal("40/50", TextOf(page, "Text_score"));
        Tap(Opened<UIHatchOpenWindow>(), "btn_close");
        Until(() => IsVisible(page, "btn_get"));
        Shot("claim");

        Tap(page, "btn_get");
        Tap(Opened<UICommonRewardWindow>(), "Bg_Btn");
        Sync();
        // Two batches scored 80. The claim takes 50 and leaves 30 towards the next goal of 100,
        // and its egg joins the 5 that were left.
        Assert.Equal(("x6", "30/100"), (TextOf(page, "txt_num"), TextOf(page, "Text_score")));
        Assert.Equal(6, Me.Count(Eggs(3, 0)));
    }

    [BothLanguages]
    public void Without_eggs_the_tabs_can_only_be_looked_at()
    {
        var page = Open();
        Assert.False(IsVisible(page, "btn_open") || IsVisible(page, "btn_before"));
        Assert.Equal(Say("孵化0个", "No eggs"), TextOf(page, "txt_open_tip"));
        Shot("empty");
        Tap(page, "Button_click", 3);
        Tap(page, "btn_next");
        // Tabs count from 0, so the last of the five is 4, and there is nothing to step on to from
        // there.
        Assert.Equal((4, false), (page.tab, IsVisible(page, "btn_next")));
        Tap(page, "btn_tip");
        Opened<UIHatchTipWindow>();
        Shot("tip");
    }

    [Fact]
    public void A_tab_without_an_egg_can_not_be_reached()
    {
        OpenPage();
        var eggs = HatchConfigCategory.Instance.GetAll();
        var place = eggs.IndexOf(5);
        var lava = eggs[5];
        // The egg must be missing before the page is pushed, as the tabs are built from this list.
        // The list is shared by the whole process, so the finally block puts the egg back under
        // its key and at its old place, even when an assertion fails.
        eggs.RemoveAt(place);
        try
        {
            var page = Finish(UI.Push<UIHatchPage>())!;
            for (var i = 0; i < 3; i++) Tap(page, "btn_next");
            Assert.Equal((3, 4, false), (page.tab, Rows<UIHatchTabItemTpl>(page).Count, IsVisible(page, "btn_next")));
            Assert.False(IsVisible(page, "UIHatchTabItemTpl_4"));
        }
        finally
        {
            eggs.Insert(place, 5, lava);
        }
    }

    [Fact]
    public void Taps_skip_the_egg_then_the_rewards_and_then_close()
    {
        var page = Open(Eggs(1, 10));
        // The reply is swapped for 23 rewards, far more than a batch brings, so that they are
        // still appearing one by one when the second tap comes.
        Network.Change<MsgUserHatchOpenEggResult>(
            SERVER_API_USER_HATCH_OPEN_EGG, reply => reply.things = string.Join('+', Enumerable.Repeat("ThingMoneyParam:1:5", 23)));
        Tap(page, "btn_open");
        var window = Opened<UIHatchOpenWindow>();
        Tap(window, "Bg_Btn");
        Assert.InRange(Rows<UIThingTpl>(window).Count, 1, 3);
        Tap(window, "Bg_Btn");
        Play(0.7);
        Assert.Equal((23, true), (Rows<UIThingTpl>(window).Count, IsVisible(window, "btn_close")));
        Assert.Equal(0, window.scroll_item.VerticalNormalizedPosition, 0.01);
        Shot("many");
        Tap(window, "Bg_Btn");
        Until(() => !UI.IsOpening<UIHatchOpenWindow>());
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(1.9)]
    public void Quick_taps_open_one_batch_and_closing_ends_the_show(double seconds)
    {
        var page = Open(Eggs(1, 30));
        Network.Latency = TimeSpan.FromSeconds(0.2);
        for (var i = 0; i < 3; i++) Hand.Click(Find(page, "btn_open"));
        var window = Opened<UIHatchOpenWindow>();
        Play(seconds);
        Finish(UI.Close(window.ui));
        Play(4);
        // One batch only, despite three clicks within the delay: 30 - 10 = 20 eggs, and 10 eggs of
        // this kind at 1 point make 10. The four seconds before give a show that outlived its
        // window time to do harm.
        Assert.Equal((20, "10/50"), (Me.Count(Eggs(1, 0)), TextOf(page, "Text_score")));
        Shot("closed");
    }
}
