/*
 * Shows the details of one skin and sells it for skin currency. BeforeShow passes the offer to
 * Open, which fills the detail template, the price and the currency icon. A money change runs
 * ShowPrice again. The buy button checks the kind of offer, the balance and the ownership, then
 * sends the purchase and closes the window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Shows a skin in full and sells it for skin currency.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIShopSkinBuyWindowSystem), nameof(UIShopSkinBuyWindowSystem.ShowPrice))]
public sealed class UIShopSkinBuyWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref("Btn_buy"), Click] public Button btn_buy;
    [Ref] public Node detail_node;
    [Ref("Ige_buy_Icon")] public Image ige_buy_icon;
    [Ref("Text_buy_cost")] public Text text_buy_cost;

    public UIHeroSkinDetailTpl detail_tpl;
    /// <summary>
    /// Stored before the first check in Open, so ShowPrice and the buy handler work on the offer
    /// the window was opened with.
    /// </summary>
    public ShopHeroSkinConfig config;

    public sealed record OpenParam(ShopHeroSkinConfig config) : IUIParam;
}

public static class UIShopSkinBuyWindowSystem
{
    public static async Task Open(this UIShopSkinBuyWindow self, UIShopSkinBuyWindow.OpenParam param)
    {
        self.config = param.config;
        // Offers sold in another way stop here, with no details, price or icon filled in.
        if (self.config.param is not HeroSkinBuyParam_SkinCurrency) return;
        await self.detail_tpl.Open(self.config.skin_id);
        self.ShowPrice();
        await self.ige_buy_icon.ShowAsync(self, ThingUtil.GetIconPath(ThingType.Money, (int)MoneyType.SkinCurrency));
    }

    public static void ShowPrice(this UIShopSkinBuyWindow self) => self.text_buy_cost.ShowSkinPrice(self.config);

    public static async Task OnClickBtn_buy(this UIShopSkinBuyWindow self)
    {
        if (self.config.param is not HeroSkinBuyParam_SkinCurrency price) return;
        // The balance is checked again on the click, since it can have changed while the window
        // was open. This check tells the player when the money is short.
        if (!ThingUtil.CheckMoneyEnoughAndTips(MoneyType.SkinCurrency, price.count)) return;
        // A skin the player already has is not bought a second time; the click then ends with the
        // window still open.
        if (HeroComponent.Instance.HasSkin(self.config.skin_id)) return;
        await ShopCommand.BuySkinByCurrency(self.config.id);
        await UIComponent.Instance.Close(self.ui);
    }

    public static Task OnClickBtn_Close(this UIShopSkinBuyWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_CloseLittle(this UIShopSkinBuyWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIShopSkinBuyWindowLifeCycle : ATutorialLifeCycle<UIShopSkinBuyWindow, UIShopSkinBuyWindow.OpenParam>
{
    /// <summary>
    /// Open calls into this template straight away, so it must be there before BeforeShow.
    /// </summary>
    public override async Task AwakeAfterBinding(UIShopSkinBuyWindow self) =>
        self.detail_tpl = await self.ui.AddTpl<UIHeroSkinDetailTpl>(self.detail_node);

    public override Task BeforeShow(UIShopSkinBuyWindow self, UIShopSkinBuyWindow.OpenParam param) => self.Open(param);
}
