namespace Zanpari.Model;

/// <summary>An item that the daily shop may sell.</summary>
public sealed class ShopItemDailyConfig
{
    [Key, Refers<ShopItemConfigCategory>] public int id;
    [NotEmpty] public ShopWeightParam[] discount = [];
    /// <summary>It is there every day.</summary>
    public bool certainly;
    public int weight;

    public ShopItemConfig? id_ref => ShopItemConfigCategory.Instance.Get(id);
}

/// <summary>A price in percent of the full one, and how often it is drawn.</summary>
public sealed class ShopWeightParam
{
    [Min(1), Max(100)] public int discount;
    [Min(1)] public int weight;
}

public sealed class ShopItemDailyConfigCategory : KeyedCategory<ShopItemDailyConfigCategory, int, ShopItemDailyConfig>;
