namespace Zanpari.Model;

/// <summary>How the shop offers a skin.</summary>
[Union(0, typeof(HeroSkinBuyParam_RMB))]
[Union(1, typeof(HeroSkinBuyParam_SkinCurrency))]
[Union(2, typeof(HeroSkinBuyParam_Look))]
public abstract class HeroSkinBuyParam;

/// <summary>For real money.</summary>
public sealed class HeroSkinBuyParam_RMB : HeroSkinBuyParam
{
    [Product(IapProductType.HeroSkin)] public int iap_id;

    public IapProductConfig? iap_id_ref => IapProductConfigCategory.Instance.Get(iap_id);
}

public sealed class HeroSkinBuyParam_SkinCurrency : HeroSkinBuyParam
{
    [Min(1)] public int count;
}

/// <summary>Not for sale: the button says where it comes from.</summary>
public sealed class HeroSkinBuyParam_Look : HeroSkinBuyParam
{
    [NotEmpty] public string _desc_key;

    public string desc => _desc_key.Text();
}
