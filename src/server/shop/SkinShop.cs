/*
 * Sells hero skins in two ways, told apart by the type of the row's param: Deliver hands over
 * those paid with real money when Orders calls it, and Buy takes the skin currency. Both check the
 * hero collection first, so an owned skin is refused before anything is granted.
 */
namespace Zanpari.Server;

/// <summary>The heroes' skins, some for money and some for their own currency.</summary>
public sealed class SkinShop : Offer
{
    public override IapProductType Type => IapProductType.HeroSkin;

    public override string Deliver(Player player, IapProductConfig product, int gift_id)
    {
        // An unknown id and a skin sold for currency both fail the pattern. The product must match
        // as well, or a cheap one could fetch a dearer skin.
        if (ShopHeroSkinConfigCategory.Instance.Get(gift_id) is not { param: HeroSkinBuyParam_RMB terms } row || terms.iap_id != product.id)
            throw NotOnSale();
        if (Has(player, row)) throw Owned();
        player.Grant(ReasonId.SHOP, new ThingHeroSkinParam(row.skin_id));
        return "";
    }

    [Endpoint(ServerCommon.SERVER_API_SHOP_BUY_SKIN)]
    public static void Buy(Player player, int id)
    {
        if (ShopHeroSkinConfigCategory.Instance.Get(id) is not { param: HeroSkinBuyParam_SkinCurrency terms } row)
            throw Refuse.Because("shop/not_on_sale");
        if (Has(player, row)) throw Refuse.Because("shop/owned");
        player.Pay(new ThingMoneyParam(MoneyType.SkinCurrency, terms.count));
        player.Grant(ReasonId.SHOP, new ThingHeroSkinParam(row.skin_id));
        // Orders makes its own report for skins bought with money.
        player.Report(MissionConditionType.ShopPurchase);
    }

    private static bool Has(Player player, ShopHeroSkinConfig row) => player.Get<HeroCollection>().skins.Contains(row.skin_id);
}
