/*
 * Shows one good on a card and lets it be sold. BeforeShow stores the good it is handed and draws
 * it; a tap on the button marks that same object as sold and draws the card again. The mark lives
 * in the good, not in the view, so showing the same object again still finds it sold.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>One thing to buy.</summary>
[UIAlias]
public sealed class UISampleGoodsTpl : Entity
{
    [Ref] public Image card;
    [Ref] public Text text_name;
    [Ref] public Image img_icon;
    [Ref] public Text text_count;
    [Ref] public Text text_price;
    [Ref] public Node sold_out;
    [Ref, Click] public Button btn_buy;

    /// <summary>
    /// Set by BeforeShow. Refresh and the button's handler both read it, so neither can run before
    /// that.
    /// </summary>
    public SampleGoods goods;
}

public sealed record SampleGoods(string name, string icon, string quality, int count, int price) : IUIParam
{
    /// <summary>
    /// As part of a record it counts in equality and hash code, so a sale changes both.
    /// </summary>
    public bool is_sold { get; set; }

    /// <summary>
    /// Each read builds new, unsold goods; keep the array for as long as sales should be
    /// remembered.
    /// </summary>
    public static SampleGoods[] Today =>
    [
        new("钻石", "gem-stone", "blue", 1, 100), new("幻晶球", "crystal-ball", "purple", 4, 200), new("经验果", "green-apple", "green", 7, 320),
        new("神秘药剂", "magic-wand", "orange", 10, 440), new("孵化蛋", "egg", "purple", 13, 560), new("宝箱钥匙", "key", "blue", 16, 680),
    ];
}

public static class UISampleGoodsTplSystem
{
    public static void OnClickbtn_buy(this UISampleGoodsTpl self)
    {
        self.goods.is_sold = true;
        self.Refresh();
    }

    public static void Refresh(this UISampleGoodsTpl self)
    {
        // A quality of "blue" asks for the sprite "card.blue".
        self.card.Sprite = Theme.Sprite($"card.{self.goods.quality}");
        self.text_name.Value = self.goods.name.Text();
        self.img_icon.Show(self, self.goods.icon);
        self.text_count.Value = $"×{self.goods.count}";
        self.text_price.Value = $"{self.goods.price}";
        self.sold_out.Active = self.goods.is_sold;
    }
}

public sealed partial class UISampleGoodsTplLifeCycle : ATutorialLifeCycle<UISampleGoodsTpl, SampleGoods>
{
    public override Task BeforeShow(UISampleGoodsTpl self, SampleGoods param)
    {
        self.goods = param;
        self.Refresh();
        return Task.CompletedTask;
    }
}
