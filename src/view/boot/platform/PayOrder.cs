using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the orders of both editions have in common.</summary>
internal static class PayOrder
{
    public static IapProductConfig Product(int iap_id) =>
        IapProductConfigCategory.Instance.Get(iap_id) ?? throw new ArgumentOutOfRangeException(nameof(iap_id), iap_id, "no such product");

    /// <summary>What is bought. It comes back to the game server with the payment.</summary>
    public static string Describe(IapProductConfig product, int gift_id) => $"{product.id}|{gift_id}";

    /// <summary>The number of an order that goes to a partner.</summary>
    public static string NewNumber() => $"{SignedIn.user.uid}_{TimeUtil.NowMs()}";

    /// <summary>An order that goes straight to the game server.</summary>
    public static HttpDictionary Form(IapProductConfig product, int gift_id) =>
        Form(product, Describe(product, gift_id), $"{SignedIn.user.uid}{TimeUtil.NowMs()}");

    public static HttpDictionary Form(IapProductConfig product, string description, string order_id) => ParamUtils.PackHttpParams().With(
        ("order_id", order_id), ("productId", product.product_id_googleplay), ("param", description), ("money", product.price * 100));
}
