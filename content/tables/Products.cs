using Zanpari.Model;

namespace Zanpari.Content;

public static class Products
{
    /// <summary>Something sold for real money. Its id tells the kind of offer and its number among these.</summary>
    public static IapProductConfig Product(IapProductType type, int number, int price, string name) => new()
    {
        id = (int)type * 1000 + number,
        iap_product_type = type,
        currency = "CNY",
        price = price,
        price_text = $"¥{price}",
        product_id_appstore = $"{type}.{number}",
        product_id_googleplay = $"{type}.{number}",
        product_name = name,
        vip_score = price * 10,
        pay_ticket = price,
    };
}
