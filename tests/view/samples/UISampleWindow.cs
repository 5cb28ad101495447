/*
 * Shows goods in a grid under a countdown, with buttons to close the window and to put the goods
 * back on sale. BeforeShow starts the clock and builds one template per item; the refresh button
 * later walks those same templates.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A small shop: a window with templates and a clock.</summary>
[UIAlias]
public sealed class UISampleWindow : Entity
{
    [Ref] public Text text_refresh;
    [Ref] public Grid grid_goods;
    [Ref] public Node badge_free;
    [Ref, Click] public Button btn_close;
    [Ref, Click] public Button btn_refresh;

    /// <summary>
    /// Empty until BeforeShow has built the grid, so a refresh before that loops over nothing.
    /// </summary>
    public UISampleGoodsTpl[] goods_tpls = [];

    public sealed record OpenParam(IReadOnlyList<SampleGoods> goods, int refresh_time) : IUIParam;
}

public static class UISampleWindowSystem
{
    public static Task OnClickbtn_close(this UISampleWindow self) => UIComponent.Instance.Close(self.ui);

    public static void OnClickbtn_refresh(this UISampleWindow self)
    {
        self.badge_free.Active = false;
        foreach (var tpl in self.goods_tpls)
        {
            // Changes the item that the template holds, then redraws it; no template is rebuilt.
            tpl.goods.is_sold = false;
            tpl.Refresh();
        }
    }
}

public sealed partial class UISampleWindowLifeCycle : ATutorialLifeCycle<UISampleWindow, UISampleWindow.OpenParam>
{
    public override async Task BeforeShow(UISampleWindow self, UISampleWindow.OpenParam param)
    {
        // Only a time and a format are passed, so this window hands over no action for the end of
        // the countdown.
        self.ui.CountDown(self.text_refresh, () => param.refresh_time,
            format: left => string.Format("{0} 后刷新".Text(), TimeUtil.GetColdDownText(left, true, true, true)));
        self.goods_tpls = await self.ui.ReplaceTpls<UISampleGoodsTpl>(self.grid_goods.Node, param.goods);
    }
}
