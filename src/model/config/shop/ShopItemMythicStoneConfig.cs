namespace Zanpari.Model;

/// <summary>An item that the mythic stone shop may sell.</summary>
public sealed class ShopItemMythicStoneConfig
{
    [Key, Refers<ShopItemConfigCategory>] public int id;

    public ShopItemConfig? id_ref => ShopItemConfigCategory.Instance.Get(id);
}

public sealed class ShopItemMythicStoneConfigCategory : KeyedCategory<ShopItemMythicStoneConfigCategory, int, ShopItemMythicStoneConfig>;
