/*
 * Opens the sample shop window and checks buying, refreshing, closing and the countdown. Keys find
 * the controls to tap, while fields of the window and its tiles give the results. Time is virtual,
 * so seconds pass without real waiting.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class SampleWindowTests : Screens
{
    [Fact]
    public void Bought_goods_are_sold_out_until_the_shop_is_refreshed()
    {
        // The range 1..3 gives two goods, so tile 1 shows Today[2].
        var window = Finish(UI.Open<UISampleWindow>(new UISampleWindow.OpenParam(SampleGoods.Today[1..3], TimeUtil.Now() + 3605)));
        var apples = window.goods_tpls[1];
        Assert.Equal(("经验果", "×7", false), (apples.text_name.Value, apples.text_count.Value, apples.sold_out.Active));

        Tap(window, "btn_buy", index: 1);
        Assert.Equal([false, true], window.goods_tpls.Select(tpl => tpl.sold_out.Active));
        Tap(window, "btn_refresh");
        Assert.False(apples.sold_out.Active || window.badge_free.Active);

        Tap(window, "btn_close");
        Assert.False(UI.IsOpening<UISampleWindow>());
    }

    [Fact]
    public void The_clock_runs_as_long_as_the_window_is_there()
    {
        var window = Finish(UI.Open<UISampleWindow>(new UISampleWindow.OpenParam(SampleGoods.Today, TimeUtil.Now() + 3605)));
        Finish(window.GetParent<UIBase>().CreateTpl<UISampleGoodsTpl>(window.grid_goods.Node, SampleGoods.Today[0]));
        // Of 3605 seconds about 3599.5 remain, so rounding decides between the two accepted texts.
        Play(5.5);
        Assert.Matches("^(01:00:00|00:59:59) 后刷新$", window.text_refresh.Value);

        Tap(window, "btn_close");
        Finish(Wait.Seconds(2));
        Assert.Equal("", window.text_refresh.Value);
    }
}
