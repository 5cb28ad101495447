/*
 * Drives the bag and the windows in which goods are used. OpenBag replaces the goods of the
 * account and walks from home into the bag; Listed then reads the cells in the order shown. Where
 * boxes are opened, the amount in the window, the reward or request, and the count left have to
 * agree. Away from the bag the same windows open without their controls for use.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class BagTests : RealGame
{
    private const int Dust = 10002, Thread = 10003, Stone = 10006, ChoiceBox = 11001, SurpriseBox = 11101;

    private static ThingGoodsParam Goods(int id, long count) => new(id, count);
    private static IEnumerable<int> Listed(UIBagWindow bag) => bag.tpls.Select(cell => cell.data.Item_Id);
    private static void TapGoods(UIBagWindow bag, int id) => Tap(bag.tpls.Single(cell => cell.data.Item_Id == id), "Btn_Bg");

    private UIBagWindow OpenBag(params ThingParam[] goods)
    {
        // Empties the bag first, so that Listed holds the given goods and nothing the account had
        // before.
        Me.Edit(player => player.Get<Server.Bag>().counts.Clear());
        Me.Give(goods);
        var home = GoHome();
        Tap(home, "Btn_sym_menu");
        Tap(home, "Btn_bag");
        return Opened<UIBagWindow>();
    }

    [BothLanguages]
    public void The_pages_list_their_goods_by_quality_and_follow_what_arrives()
    {
        var bag = OpenBag();
        Shot("empty");
        Assert.True(IsVisible(bag, "Image_empty"));

        // Given in mixed order, so the list must do the sorting. The two kinds of box carry a red
        // dot, in second and fifth place.
        Give(Goods(SurpriseBox, 3), Goods(Thread, 1), Goods(Dust, 12345), Goods(ChoiceBox, 2), Goods(Stone, 8));
        Shot("all");
        Assert.False(IsVisible(bag, "Image_empty"));
        Assert.Equal([Stone, ChoiceBox, Dust, Thread, SurpriseBox], Listed(bag));
        Assert.Equal([false, true, false, false, true], bag.tpls.Select(cell => IsVisible(cell, "ige_reddot")));
        Tap(bag, "Button_box");
        Assert.Equal([ChoiceBox, SurpriseBox], Listed(bag));
        Tap(bag, "Button_item");
        Assert.Equal([Stone, Dust, Thread], Listed(bag));
        TapGoods(bag, Dust);
        Opened<UIThingDetailWindow>();
        Shot("tip");
    }

    [Fact]
    public void Goods_that_arrive_while_the_bag_opens_are_listed_once()
    {
        Me.Edit(player => player.Get<Server.Bag>().counts.Clear());
        GoHome();
        // Stretches the opening over several frames, so that goods can arrive in the midst of it:
        // 0 frames after its start in the first round, 4 in the last. The ids below stand in the
        // bag's own order, so owned can be compared with the list as it is.
        DelayLoads();
        List<int> owned = [];
        foreach (var id in new[] { Stone, ChoiceBox, Dust, Thread, SurpriseBox })
        {
            var opening = UI.Open<UIBagWindow>();
            // Each time a frame later.
            for (var frames = 0; frames < owned.Count; frames++) Frame();
            Me.Give(Goods(id, 1));
            owned.Add(id);
            Play(1);
            var bag = Finish(opening);
            Assert.Equal(owned, Listed(bag));
            Finish(UI.Close(bag.ui));
        }
    }

    [BothLanguages]
    public void Five_boxes_give_five_times_the_chosen_reward()
    {
        var bag = OpenBag(Goods(ChoiceBox, 7));
        var tokens = Me.Count(MoneyType.RecruitToken);
        TapGoods(bag, ChoiceBox);
        var window = Opened<UIItemUseChooseWindow>();
        Shot("unchosen");
        // Without a choice none of these buttons may do anything: the amount stays 0/7 and no
        // request goes out.
        foreach (var key in new[] { "btn_add", "btn_de", "Btn_use" }) Tap(window, key);
        Assert.Equal(("请先选择要领取的道具".Text(), "0/7"), (Alert(), window.text_amount.Value));
        Assert.Empty(Sent(SERVER_API_GOODS_USE));

        // Choosing sets the amount to 1 and four taps make it 5, which the change to the third
        // reward must keep. Five boxes of 2 tokens give the 10 below, and 2 of the 7 boxes remain.
        Tap(window.select_tpls[0], "Button_select");
        for (var i = 0; i < 4; i++) Tap(window, "btn_add");
        Tap(window.select_tpls[2], "Button_select");
        Play(3);
        Shot("chosen");
        Assert.Equal(window.select_tpls[2], window.select_tpls.Single(cell => cell.image_select.Node.Active));
        Tap(window, "Btn_use");

        Assert.Equal("10", TextOf(Rows<UIThingTpl>(Opened<UICommonRewardWindow>()).Single(), "Txt_Count"));
        Assert.Equal((tokens + 10, 2), (Me.Count(MoneyType.RecruitToken), bag.tpls.Single().data.Count));
    }

    /// <summary>
    /// At most 100 boxes open at once. With 250 the window starts at 100, so one less reads 99/250
    /// and 151 stay. With 30 it starts at 30 and leaves 1. With a single box the minus button stops
    /// at 1, so none is left.
    /// </summary>
    [Theory]
    [InlineData(1, "1/1", 0)]
    [InlineData(30, "29/30", 1)]
    [InlineData(250, "99/250", 151)]
    public void A_surprise_box_starts_at_the_most_that_can_be_opened_at_once(int owned, string one_less, int left)
    {
        var bag = OpenBag(Goods(SurpriseBox, owned));
        TapGoods(bag, SurpriseBox);
        var window = Opened<UIItemUseRandomWindow>();
        Tap(window, "btn_add");
        Assert.Equal("达到使用数量上限", Alert());
        Tap(window, "btn_de");
        Assert.Equal(one_less, window.text_amount.Value);
        Tap(window, "Btn_use");
        Opened<UICommonRewardWindow>();
        Play(1);
        Assert.Equal((left, left > 0), (Me.Count(Goods(SurpriseBox, 0)), Listed(bag).Contains(SurpriseBox)));
    }

    [BothLanguages]
    public void The_slider_sets_how_many_are_opened()
    {
        TapGoods(OpenBag(Goods(SurpriseBox, 21)), SurpriseBox);
        var window = Opened<UIItemUseRandomWindow>();
        // The window starts at the most, so the handle first goes to its left end, which stands
        // for 1. The second pull is then measured from a known place.
        Drag(window, "slider_thing", right: -400, up: 0);
        Assert.Equal("1/21", window.text_amount.Value);
        Drag(window, "slider_thing", right: 40, up: 0);
        Shot("use");
        Assert.InRange(window.user_count, 12, 15);
    }

    [BothLanguages]
    public void Outside_the_bag_goods_can_only_be_looked_at()
    {
        var home = GoHome();
        Finish(ThingUtil.OpenThingDetailWindow(home.ui, ThingType.Goods, ChoiceBox));
        var choice = Opened<UIItemUseChooseWindow>();
        Assert.False(IsVisible(choice, "panel_use"));
        // Here a tap opens the details of the reward and must not choose it.
        Tap(choice.select_tpls[1], "Button_select");
        Opened<UIThingDetailWindow>();
        Assert.False(IsVisible(choice, "image_select"));
        CloseWindows();

        Finish(ThingUtil.OpenThingDetailWindow(home.ui, ThingType.Goods, SurpriseBox));
        var surprise = Opened<UIItemUseRandomWindow>();
        Shot("look");
        Assert.False(IsVisible(surprise, "panel_use"));
        Tap(surprise, "btn_close");

        var dust = Finish(UI.Open<UIItemDetailWindow>(new UIItemDetailWindow.OpenParam(new(new() { cfg_id = Dust, count = 25 }))))!;
        Shot("dust");
        Assert.Equal(("25", "圣物尘".Text()), (TextOf(dust, "Txt_Count"), TextOf(dust, "text_name")));
    }
}
