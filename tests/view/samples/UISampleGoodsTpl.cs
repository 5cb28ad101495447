using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>One thing to buy.</summary>
[UIAlias]
public sealed class UISampleGoodsTpl : Entity
{
    [Ref] public Text text_name;
    [Ref] public Image img_icon;
    [Ref] public Text text_count;
    [Ref] public Text text_price;
    [Ref] public Node sold_out;
    [Ref, Click] public Button btn_buy;

    public SampleGoods goods;

    public sealed record OpenParam(SampleGoods goods) : IUIParam;
}

public sealed record SampleGoods(string name, string icon, int count, int price)
{
    public bool is_sold { get; set; }
}

public static class UISampleGoodsTplSystem
{
    public static Task OnClickbtn_buy(this UISampleGoodsTpl self)
    {
        self.goods.is_sold = true;
        self.Refresh();
        return Task.CompletedTask;
    }

    public static void Refresh(this UISampleGoodsTpl self)
    {
        self.text_name.Value = self.goods.name.Text();
        self.img_icon.Sprite = Pictures.Get(self.goods.icon);
        self.text_count.Value = $"×{self.goods.count}";
        self.text_price.Value = $"{self.goods.price}";
        self.sold_out.Active = self.goods.is_sold;
    }
}

public sealed partial class UISampleGoodsTplLifeCycle : ATutorialLifeCycle<UISampleGoodsTpl, UISampleGoodsTpl.OpenParam>
{
    public override Task BeforeShow(UISampleGoodsTpl self, UISampleGoodsTpl.OpenParam param)
    {
        self.goods = param.goods;
        self.Refresh();
        return Task.CompletedTask;
    }
}
