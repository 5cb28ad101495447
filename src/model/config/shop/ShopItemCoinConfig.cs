namespace Zanpari.Model;

/// <summary>An item that the coin shop may sell.</summary>
public sealed class ShopItemCoinConfig
{
    [Key, Refers<ShopItemConfigCategory>] public int id;

    public ShopItemConfig? id_ref => ShopItemConfigCategory.Instance.Get(id);
}

public sealed class ShopItemCoinConfigCategory : KeyedCategory<ShopItemCoinConfigCategory, int, ShopItemCoinConfig>;
