/*
 * Sells crystal packs for real money: Orders picks this offer by its product type and calls
 * Deliver, which counts the purchase in the player's Purchases and grants gold, while GetAll
 * reports the same counts.
 */
namespace Zanpari.Server;

/// <summary>The packs of crystals. Each gives twice as many the first time.</summary>
public sealed class DiamondPacks : Offer
{
    public override IapProductType Type => IapProductType.ShopDiamond;

    [Endpoint(ServerCommon.SERVER_API_SHOP_DIAMOND_GET_ALL)]
    public static MsgShopDiamond GetAll(Player player) => new()
    {
        items =
        [
            .. from id in ShopDiamondConfigCategory.Instance.GetAll().Keys
               select new MsgShopDiamondItem { id = id, buy_count = player.Get<Purchases>().diamond_packs.GetValueOrDefault(id) },
        ],
    };

    public override string Deliver(Player player, IapProductConfig product, int gift_id)
    {
        if (ShopDiamondConfigCategory.Instance.Get(gift_id) is not { } row || row.iap_id != product.id) throw NotOnSale();
        var count = Purchases.Count(player.Get<Purchases>().diamond_packs, gift_id);
        // Count has already added this purchase, so 1 means the first. A row of 60 gives 120 then,
        // and 60 each time after.
        player.Grant(ReasonId.SHOP_DIAMOND_BUY, new ThingMoneyParam(MoneyType.Gold, row.diamond_count * (count == 1 ? 2L : 1)));
        return $"{gift_id}#{count}";
    }
}
