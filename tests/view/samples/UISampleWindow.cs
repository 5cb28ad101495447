using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A small shop: a window with a list of templates.</summary>
[UIAlias]
public sealed class UISampleWindow : Entity
{
    [Ref] public Text text_refresh;
    [Ref] public Grid grid_goods;
    [Ref] public Node badge_free;
    [Ref, Click] public Button btn_close;
    [Ref, Click] public Button btn_refresh;

    public UISampleGoodsTpl[] goods_tpls = [];

    public sealed record OpenParam(IReadOnlyList<SampleGoods> goods) : IUIParam;

    public static OpenParam Today => new([
        new("钻石", "gem-stone", 1, 100), new("幻晶球", "crystal-ball", 4, 200), new("经验果", "green-apple", 7, 320),
        new("神秘药剂", "magic-wand", 10, 440), new("孵化蛋", "egg", 13, 560), new("宝箱钥匙", "key", 16, 680),
    ]);
}

public static class UISampleWindowSystem
{
    public static Task OnClickbtn_close(this UISampleWindow self) => UIComponent.Instance.Close(self.GetParent<UIBase>());

    public static Task OnClickbtn_refresh(this UISampleWindow self)
    {
        self.badge_free.Active = false;
        foreach (var tpl in self.goods_tpls)
        {
            tpl.goods.is_sold = false;
            tpl.Refresh();
        }
        return Task.CompletedTask;
    }
}

public sealed partial class UISampleWindowLifeCycle : ATutorialLifeCycle<UISampleWindow, UISampleWindow.OpenParam>
{
    public override async Task BeforeShow(UISampleWindow self, UISampleWindow.OpenParam param)
    {
        self.text_refresh.Value = string.Format("{0} 后刷新".Text(), "05:12:44");
        self.goods_tpls = await self.GetParent<UIBase>().CreateTpls<UISampleGoodsTpl>(
            self.grid_goods.Node, param.goods.Select(goods => new UISampleGoodsTpl.OpenParam(goods)));
    }
}
