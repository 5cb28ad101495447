namespace Zanpari.Model;

/// <summary>A pack of crystals. The first time, it gives as many again.</summary>
public sealed class ShopDiamondConfig
{
    [Key] public int id;
    [Product(IapProductType.ShopDiamond)] public int iap_id;
    [Min(1)] public int diamond_count;
    [NotEmpty] public string _name_key;
    [NotEmpty, Picture] public string icon_img;

    public IapProductConfig? iap_id_ref => IapProductConfigCategory.Instance.Get(iap_id);
    public string name => _name_key.Text();
}

public sealed class ShopDiamondConfigCategory : KeyedCategory<ShopDiamondConfigCategory, int, ShopDiamondConfig>;
