namespace Zanpari.Server;

/// <summary>The gifts for new players.</summary>
public sealed class NewGifts : Offer
{
    public override IapProductType Type => IapProductType.NewGift;

    /// <summary>Sold-out gifts are left out: the client shows only the first of its kind, so they would hide the next.</summary>
    [Endpoint(ServerCommon.SERVER_API_SHOP_NEW_GIFT_GET_ALL)]
    public static MsgShopNewGift GetAll(Player player) => new()
    {
        items =
        [
            .. from row in ShopNewGiftConfigCategory.Instance.GetAll().Values
               let bought = player.Get<Purchases>().new_gifts.GetValueOrDefault(row.gift_id)
               where bought < row.limit_count
               orderby row.order
               select new MsgShopNewGiftItem { gift_id = row.gift_id, buy_count = bought },
        ],
    };

    public override string Deliver(Player player, IapProductConfig product, int gift_id)
    {
        if (ShopNewGiftConfigCategory.Instance.Get(gift_id) is not { } row || row.iap_id != product.id) throw NotOnSale();
        var count = Purchases.Count(player.Get<Purchases>().new_gifts, gift_id, row.limit_count);
        player.Grant(ReasonId.SHOP_NEW_GIFT_BUY, row.rewards);
        player.Push(ProcDefination.ShopNewGiftChange, GetAll(player));
        return $"{gift_id}#{count}";
    }
}
