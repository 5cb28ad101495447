/*
 * Fills the skins tab with its currency count and one cell per skin on offer. UpdateSkinPanel
 * filters and sorts the offers, then replaces the cells under the name "skin_item". ShowSkin
 * relies on that same name to find a skin's cell after it has opened the tab.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// The tab of hero skins.
public static partial class UIShopPageSystem
{
    private const int SkinCurrency = (int)MoneyType.SkinCurrency;

    public static Task OnClickbtn_skin_currency(this UIShopPage self) =>
        ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Money, SkinCurrency);

    /// <summary>Turns to the skins, with this one in view.</summary>
    public static async Task ShowSkin(this UIShopPage self, int skin_id)
    {
        // Opening the tab rebuilds the cells, so it must finish before they are searched. If no
        // cell has the skin, JumpTo receives null.
        await self.Open(UIShopPage.ShopPageTab.Skin);
        var cells = self.ui.tpls.GetAll("skin_item").Select(tpl => tpl.ui).OfType<UIShopSkinItemTpl>();
        self.scroll_skin.JumpTo(cells.FirstOrDefault(cell => cell.item_config.skin_id == skin_id)?.ui.gameobject);
    }

    public static Task _UpdateSkinCurrency(this UIShopPage self)
    {
        self.text_count.Value = $"{ThingUtil.GetUserCount(ThingType.Money, SkinCurrency)}";
        return self.ige_icon.ShowAsync(self, ThingUtil.GetIconPath(ThingType.Money, SkinCurrency));
    }

    public static Task UpdateSkinPanel(this UIShopPage self)
    {
        var heroes = HeroComponent.Instance;
        var skins = HeroSkinConfigCategory.Instance;
        // False sorts before true, so skins not yet owned come first. Offers without a skin row
        // are dropped, since the cell reads that row without a null check. The offer id comes last
        // to settle ties.
        var offers =
            from offer in ShopHeroSkinConfigCategory.Instance.GetAll().Values
            let skin = skins.Get(offer.skin_id)
            where skin != null
            orderby heroes.HasSkin(skin.id), skin.quality, skin.hero_cid, GetBuyWaySortIdx(offer.param), Price(offer.param) descending,
                offer.id
            select new UIShopSkinItemTpl.OpenParam(offer.id);
        return Task.WhenAll(
            self._UpdateSkinCurrency(), self.ui.ReplaceTpls<UIShopSkinItemTpl>(self.scroll_skin.Content!, offers, "skin_item"));

        // Real money comes before skin currency, and that before skins on show. Null or another
        // kind gets 0 and leads its group.
        static int GetBuyWaySortIdx(HeroSkinBuyParam? param) =>
            param switch { HeroSkinBuyParam_RMB => 1, HeroSkinBuyParam_SkinCurrency => 2, HeroSkinBuyParam_Look => 3, _ => 0 };

        // The way of buying is sorted before the price, so real money is never weighed against
        // skin currency. A product that is not found counts as 0 and so goes last among the
        // real-money offers.
        static float Price(HeroSkinBuyParam? param) => param switch
        {
            HeroSkinBuyParam_RMB money => IapProductConfigCategory.Instance.Get(money.iap_id)?.price ?? 0,
            HeroSkinBuyParam_SkinCurrency currency => currency.count,
            _ => 0,
        };
    }
}
