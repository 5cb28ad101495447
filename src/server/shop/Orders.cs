using System.Globalization;

namespace Zanpari.Server;

/// <summary>Delivers the products that cost real money. Prices come from the tables, whatever an order says.</summary>
public sealed class Orders : Area
{
    private const int LongestOrderId = 64;

    private static readonly Dictionary<IapProductType, Offer> Offers = Catalog.Create<Offer>().ToDictionary(offer => offer.Type);

    public override string Schema => """
        CREATE TABLE IF NOT EXISTS orders (
            uid TEXT NOT NULL, order_id TEXT NOT NULL, product INTEGER NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (uid, order_id));
        """;

    /// <summary>Takes nothing. That is safe only because the shell listens on loopback.</summary>
    [Endpoint(ServerCommon.SERVER_API_BUY_TEST)]
    public static bool BuyForNothing(Player player, string order_id, string productId, string param) =>
        Fulfil(player, order_id, productId, param, with_tickets: false);

    [Endpoint(ServerCommon.SERVER_API_BUY_WITH_PAY_TICKET)]
    public static bool BuyWithTickets(Player player, string order_id, string productId, string param) =>
        Fulfil(player, order_id, productId, param, with_tickets: true);

    /// <param name="param">"product id|gift id"</param>
    private static bool Fulfil(Player player, string order_id, string store_id, string param, bool with_tickets)
    {
        var call = player.Call;
        if (order_id.Length is 0 or > LongestOrderId) throw Refuse.Invalid();
        if (call.Db.Number($"SELECT count(*) FROM orders WHERE uid = {player.Uid} AND order_id = {order_id}") > 0) return true;

        if (param.Split('|') is not [var first, var second] || !IsId(first, out var product_id) || !IsId(second, out var gift_id))
            throw Refuse.Invalid();
        if (IapProductConfigCategory.Instance.Get(product_id) is not { } product || product.product_id_googleplay != store_id)
            throw Offer.NotOnSale();
        if (!Offers.TryGetValue(product.iap_product_type, out var offer)) throw Offer.NotOnSale();

        // Counted before the delivery, whose own tickets can't pay for it. Refused after it: the client offers to pay with money
        // when tickets are short, which makes no sense for what is sold out.
        var tickets = new ThingGoodsParam(GameConst.PAY_TICKET, product.pay_ticket);
        var has_tickets = tickets.count > 0 && player.Count(tickets) >= tickets.count;
        var result = new MsgBuyResult { iap_id = product.id, param = offer.Deliver(player, product, gift_id) };
        if (with_tickets && !has_tickets) throw new ResultCodeException(ResultCode.PAY_TICKET_NOT_ENOUGH, "shop/no_vouchers");
        if (with_tickets) player.Pay(tickets);

        call.Db.Run($"INSERT INTO orders VALUES ({player.Uid}, {order_id}, {product.id}, {player.Now})");
        PaySum.Add(player, product.price);
        player.Report(MissionConditionType.Charge, (long)product.price);
        // Behind the pushes that other areas add at the end of the turn: the confirmation's handlers expect the new state.
        call.AfterCommit(() => player.Push(ProcDefination.BuySucc, result));
        return true;
    }

    private static bool IsId(string text, out int id) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out id);
}
