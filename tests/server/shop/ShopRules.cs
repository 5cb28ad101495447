namespace Zanpari.Server.Tests;

/// <summary>What the tests of shops and offers share.</summary>
public abstract class ShopRules : ServerRules
{
    private int _orders;

    protected static GlobalConfig Global => GlobalConfigCategory.Single;

    protected static ThingGoodsParam Vouchers(long count) => new(GameConst.PAY_TICKET, count);

    /// <summary>The form of an order that has not been sent before.</summary>
    protected Dictionary<string, string> Order(int iap_id, int gift_id) => new()
    {
        ["order_id"] = $"order{++_orders}",
        ["productId"] = IapProductConfigCategory.Instance.Get(iap_id)?.product_id_googleplay ?? "unknown",
        ["param"] = $"{iap_id}|{gift_id}",
        ["money"] = "1",
    };

    protected ResultCode Buy(int iap_id, int gift_id) => Me.Try(ServerCommon.SERVER_API_BUY_TEST, Order(iap_id, gift_id));

    /// <summary>How much of a currency the action has added.</summary>
    protected long Gain(MoneyType money, Action action)
    {
        var before = Me.Count(money);
        action();
        return Me.Count(money) - before;
    }
}
