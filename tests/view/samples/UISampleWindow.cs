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

    public UISampleGoodsTpl[] goods_tpls = [];

    public sealed record OpenParam(IReadOnlyList<SampleGoods> goods, int seconds_left) : IUIParam;
}

public static class UISampleWindowSystem
{
    public static Task OnClickbtn_close(this UISampleWindow self) => UIComponent.Instance.Close(self.GetParent<UIBase>());

    public static void OnClickbtn_refresh(this UISampleWindow self)
    {
        self.badge_free.Active = false;
        foreach (var tpl in self.goods_tpls)
        {
            tpl.goods.is_sold = false;
            tpl.Refresh();
        }
    }

    /// <summary>Ends with the window's token when the window hides.</summary>
    public static async Task CountDown(this UISampleWindow self, int seconds_left)
    {
        var token = self.GetParent<UIBase>().token;
        for (; seconds_left >= 0; seconds_left--)
        {
            self.text_refresh.Value = string.Format("{0} 后刷新".Text(), TimeUtil.GetColdDownText(seconds_left, true, true, true));
            if (await Wait.Seconds(1, token).OrCancelled()) return;
        }
    }
}

public sealed partial class UISampleWindowLifeCycle : ATutorialLifeCycle<UISampleWindow, UISampleWindow.OpenParam>
{
    public override async Task BeforeShow(UISampleWindow self, UISampleWindow.OpenParam param)
    {
        var ui = self.GetParent<UIBase>();
        self.CountDown(param.seconds_left).ForgetLog();
        await ui.DestroyAllTpl();
        self.goods_tpls = await ui.CreateTpls<UISampleGoodsTpl>(self.grid_goods.Node, param.goods);
    }
}
