/*
 * Draws one crystal pack and starts its real-money purchase. BeforeShow hands the pack to Refresh,
 * which stores it and leaves the drawing to _Refresh. When a BuyShopDiamondSuccess event arrives,
 * checkRefresh compares its id with the stored pack and redraws on a match, so the first-purchase
 * mark goes away.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A pack of crystals. Its first purchase brings as many again.</summary>
[UIAlias]
public sealed class UIShopDiamondItemTpl : Entity
{
    [Ref, Click] public Button btn_buy;
    [Ref] public Node img_first;
    [Ref] public Image img_item;
    [Ref] public Text txt_diamond_count;
    [Ref] public Text txt_diamond_exc_count;
    [Ref] public Text txt_name;
    [Ref] public Text txt_price;

    /// <summary>
    /// Set by Refresh before anything is drawn. The redraw, the id check and the purchase all read
    /// it without a null check.
    /// </summary>
    public ShopDiamondItem item;

    public sealed record OpenParam(ShopDiamondItem item) : IUIParam;
}

public static class UIShopDiamondItemTplSystem
{
    public static Task Refresh(this UIShopDiamondItemTpl self, UIShopDiamondItemTpl.OpenParam param)
    {
        self.item = param.item;
        return self._Refresh();
    }

    public static Task _Refresh(this UIShopDiamondItemTpl self)
    {
        var config = self.item.item_config;
        // A pack of 60 with buy_count 0 shows "60", "+60" and the first-purchase mark. From the
        // first purchase on, the mark is hidden and the extra text emptied.
        var is_first = self.item.buy_count == 0;
        self.img_first.Active = is_first;
        self.txt_diamond_exc_count.Value = is_first ? $"+{config.diamond_count}" : "";
        self.txt_diamond_count.Value = $"{config.diamond_count}";
        self.txt_price.Value = self.item.item_iap_config.price_text;
        self.txt_name.Value = config.name;
        return self.img_item.ShowAsync(self, config.icon_img);
    }

    public static Task checkRefresh(this UIShopDiamondItemTpl self, int id) => self.item.id == id ? self._Refresh() : Task.CompletedTask;

    public static Task OnClickbtn_buy(this UIShopDiamondItemTpl self) =>
        DulmoSDKManager.Buy(self.btn_buy, self.item.item_iap_config.id, false, self.item.id);
}

public sealed partial class UIShopDiamondItemTplLifeCycle : ATutorialLifeCycle<UIShopDiamondItemTpl, UIShopDiamondItemTpl.OpenParam>
{
    public override Task BeforeShow(UIShopDiamondItemTpl self, UIShopDiamondItemTpl.OpenParam param) => self.Refresh(param);
}

public sealed class UIShopDiamondItemTpl_BuyNewChargeSuccess : AUIEvent<UIShopDiamondItemTpl, BuyShopDiamondSuccess>
{
    protected override Task Run(UIShopDiamondItemTpl ui, BuyShopDiamondSuccess args) => ui.checkRefresh(args.id);
}
