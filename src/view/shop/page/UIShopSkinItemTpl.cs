/*
 * Draws one skin offer and sends its clicks to the right place. Refresh looks up the offer and its
 * skin by id, then shows the mark or button that fits: owned, on show, real money or skin
 * currency. Real-money purchases go directly to the SDK, while skin currency leads to
 * UIShopSkinBuyWindow, where the purchase is confirmed. Money changes redraw the price through
 * ShowPrice.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero's skin in the shop: owned, on show only, or sold for real money or skin currency.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIShopSkinItemTplSystem), nameof(UIShopSkinItemTplSystem.ShowPrice))]
public sealed class UIShopSkinItemTpl : Entity
{
    [Ref, Click] public Button btn_click;
    [Ref, Click] public Button btn_cost;
    [Ref, Click] public Button btn_buy;
    [Ref] public Node btn_display;
    [Ref] public Node btn_own;
    [Ref] public Image image_icon;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Image img_cost_coin;
    [Ref] public Text text_cost_count;
    [Ref] public Text text_display;
    [Ref] public Text txt_hero_name;
    [Ref] public Text txt_rmb_count;
    [Ref] public Text txt_skin_name;

    /// <summary>
    /// Set by Refresh. ShowSkin on the page also reads it, to find the cell of a given skin.
    /// </summary>
    public ShopHeroSkinConfig item_config;

    /// <param name="id">A row of <see cref="ShopHeroSkinConfig"/>.</param>
    public sealed record OpenParam(int id) : IUIParam;
}

public static class UIShopSkinItemTplSystem
{
    public static Task Refresh(this UIShopSkinItemTpl self, UIShopSkinItemTpl.OpenParam param)
    {
        // The id must belong to an existing row, and that row to an existing skin and hero. The
        // exclamation marks only quiet the compiler and do not check this.
        self.item_config = ShopHeroSkinConfigCategory.Instance.Get(param.id)!;
        var skin = HeroSkinConfigCategory.Instance.Get(self.item_config.skin_id)!;
        // The background index is one less than the quality's number, so quality 4 takes index 3.
        self.img_bg.Swap((int)skin.quality - 1);
        self.txt_skin_name.Value = skin.name;
        self.txt_hero_name.Value = HeroConfigCategory.Instance.Get(skin.hero_cid)!.name;
        self.txt_skin_name.Color = self.txt_hero_name.Color = ColorUtils.GetColor(skin.quality);

        self.btn_own.Active = HeroComponent.Instance.HasSkin(skin.id);
        // For an owned skin this becomes null, which turns off the three sale nodes below in one
        // go. The three tests name different types, so at most one of the four nodes is on. A skin
        // that is not owned and has no buy parameter shows none.
        var sale = self.btn_own.Active ? null : self.item_config.param;
        self.btn_display.Active = sale is HeroSkinBuyParam_Look;
        self.btn_buy.Node.Active = sale is HeroSkinBuyParam_RMB;
        self.btn_cost.Node.Active = sale is HeroSkinBuyParam_SkinCurrency;
        // Fills the text of the active node; the others are hidden and may keep older values.
        switch (sale)
        {
            case HeroSkinBuyParam_Look look:
                self.text_display.Value = look.desc;
                break;
            case HeroSkinBuyParam_RMB money:
                self.txt_rmb_count.Value = IapProductConfigCategory.Instance.Get(money.iap_id)!.price_text;
                break;
            case HeroSkinBuyParam_SkinCurrency:
                self.ShowPrice();
                // The coin's loading is not part of the returned task, which waits for the skin's
                // picture alone.
                self.img_cost_coin.Show(self, ThingUtil.GetIconPath(ThingType.Money, (int)MoneyType.SkinCurrency));
                break;
        }
        return self.image_icon.ShowAsync(self, skin.icon);
    }

    public static void ShowPrice(this UIShopSkinItemTpl self) => self.text_cost_count.ShowSkinPrice(self.item_config);

    public static Task OnClickbtn_click(this UIShopSkinItemTpl self) =>
        ThingUtil.OpenThingDetailWindow(self.ui, ThingType.HeroSkin, self.item_config.skin_id);

    /// <summary>
    /// The balance is checked before the window opens, so a player who is short gets the tip here.
    /// The window makes the same check once more before it buys.
    /// </summary>
    public static Task OnClickbtn_cost(this UIShopSkinItemTpl self) =>
        self.item_config.param is HeroSkinBuyParam_SkinCurrency price
            && ThingUtil.CheckMoneyEnoughAndTips(MoneyType.SkinCurrency, price.count)
            ? UIComponent.Instance.Open<UIShopSkinBuyWindow>(new UIShopSkinBuyWindow.OpenParam(self.item_config))
            : Task.CompletedTask;

    /// <summary>
    /// Two ids are passed: the product's for the payment, and the offer's own row id to tell which
    /// skin is being bought.
    /// </summary>
    public static Task OnClickbtn_buy(this UIShopSkinItemTpl self) =>
        self.item_config.param is HeroSkinBuyParam_RMB money
            ? DulmoSDKManager.Buy(self.btn_buy, money.iap_id, false, self.item_config.id)
            : Task.CompletedTask;
}

public sealed partial class UIShopSkinItemTplLifeCycle : ATutorialLifeCycle<UIShopSkinItemTpl, UIShopSkinItemTpl.OpenParam>
{
    public override Task BeforeShow(UIShopSkinItemTpl self, UIShopSkinItemTpl.OpenParam param) => self.Refresh(param);
}
