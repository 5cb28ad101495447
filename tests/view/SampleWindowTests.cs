using Xunit;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

public sealed class SampleWindowTests : Screens
{
    [Fact]
    public void Bought_goods_are_sold_out_until_the_shop_is_refreshed()
    {
        var window = Wait(UI.Open<UISampleWindow>(new UISampleWindow.OpenParam(
            [new("幻晶球", "crystal-ball", 4, 200), new("经验果", "green-apple", 7, 320)])));
        var apples = window.goods_tpls[1];
        Assert.Equal(("经验果", "×7", false), (apples.text_name.Value, apples.text_count.Value, apples.sold_out.Active));

        Tap(apples, "btn_buy");
        Assert.Equal([false, true], window.goods_tpls.Select(tpl => tpl.sold_out.Active));
        Tap(window, "btn_refresh");
        Assert.False(apples.sold_out.Active || window.badge_free.Active);

        Tap(window, "btn_close");
        Assert.False(UI.IsOpening<UISampleWindow>());
    }
}
