/*
 * Links store product ids with amounts of money. Each enum member carries its cents in an
 * attribute, and its name doubles as the product id. PurchasePriceEx reads both by reflection
 * once, when the class initialises, and answers later conversions from its dictionaries.
 */
using System.Reflection;

namespace Zanpari.Model;

/// <summary>The amount of a price point, in cents.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PurchasePriceAttribute(int price) : Attribute
{
    public readonly int price = price;
}

/// <summary>The price points at which stores sell. Stores know a product by the name of its price.</summary>
public enum PurchasePrice
{
    [PurchasePrice(0)] None = 0,
    /// <summary>
    /// The name is the id and the attribute the amount, so they have to state the same price:
    /// p_0_99 holds 99, which ToPrice turns into about 0.99.
    /// </summary>
    [PurchasePrice(99)] p_0_99 = 1,
    [PurchasePrice(199)] p_1_99 = 2,
    [PurchasePrice(299)] p_2_99 = 3,
    [PurchasePrice(499)] p_4_99 = 4,
    [PurchasePrice(599)] p_5_99 = 5,
    [PurchasePrice(899)] p_8_99 = 6,
    [PurchasePrice(999)] p_9_99 = 7,
    [PurchasePrice(1499)] p_14_99 = 8,
    [PurchasePrice(1999)] p_19_99 = 9,
    [PurchasePrice(2499)] p_24_99 = 10,
    [PurchasePrice(2599)] p_25_99 = 11,
    [PurchasePrice(2999)] p_29_99 = 12,
    [PurchasePrice(3999)] p_39_99 = 13,
    [PurchasePrice(4499)] p_44_99 = 14,
    [PurchasePrice(4999)] p_49_99 = 15,
    [PurchasePrice(5499)] p_54_99 = 16,
    [PurchasePrice(6499)] p_64_99 = 17,
    [PurchasePrice(6999)] p_69_99 = 18,
    [PurchasePrice(7499)] p_74_99 = 19,
    [PurchasePrice(7999)] p_79_99 = 20,
    [PurchasePrice(8999)] p_89_99 = 21,
    [PurchasePrice(9999)] p_99_99 = 22,
}

public static class PurchasePriceEx
{
    /// <summary>
    /// Has to stay the first field: static fields are initialised from top to bottom, and both
    /// dictionaries below are built from this one. A member without the attribute would be stored
    /// as null and make ToPriceInt throw.
    /// </summary>
    private static readonly Dictionary<PurchasePrice, PurchasePriceAttribute> _PRICE_DIC = Enum.GetValues<PurchasePrice>().ToDictionary(
        price => price,
        price => typeof(PurchasePrice).GetField(price.ToString())!.GetCustomAttribute<PurchasePriceAttribute>()!);

    private static readonly Dictionary<string, PurchasePrice> _PRODUCT_ID_DIC = _PRICE_DIC.Keys.ToDictionary(price => price.ToString());

    /// <summary>The cents of each price point by its name.</summary>
    public static readonly IReadOnlyDictionary<string, double> PRODUCT_ID_2_DOLLAR =
        _PRODUCT_ID_DIC.ToDictionary(price => price.Key, price => price.Value.ToPriceInt());

    /// <summary>In currency units, as precise as a float.</summary>
    public static double ToPrice(this PurchasePrice price) => (float)price.ToPriceInt() / 100;

    /// <summary>In cents.</summary>
    public static double ToPriceInt(this PurchasePrice price) => _PRICE_DIC.TryGetValue(price, out var amount) ? amount.price : 0;

    /// <summary>
    /// The id must match a member's name exactly, case included. An unknown one gives None, which
    /// costs 0 cents; null throws.
    /// </summary>
    public static PurchasePrice ToPurchasePrice(string product_id) => _PRODUCT_ID_DIC.GetValueOrDefault(product_id);
}
