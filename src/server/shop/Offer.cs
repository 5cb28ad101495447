namespace Zanpari.Server;

/// <summary>How one kind of product is delivered. Every class that derives from this is found.</summary>
public abstract class Offer
{
    public abstract IapProductType Type { get; }

    /// <summary>Checks that the offer is on sale to this player under this product, and hands it over.</summary>
    /// <returns>What the client's buy handler reads from the confirmation.</returns>
    public abstract string Deliver(Player player, IapProductConfig product, int gift_id);

    public static ResultCodeException NotOnSale() => new(ResultCode.PayFail, "shop/not_on_sale");
    public static ResultCodeException SoldOut() => new(ResultCode.PayFail, "shop/sold_out");
    public static ResultCodeException Owned() => new(ResultCode.PayFail, "shop/owned");
}
