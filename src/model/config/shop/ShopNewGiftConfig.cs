/*
 * Defines the packs for new players and two enums, of which ShopGiftRewardAreaType also lays out
 * the cards of the other gift tables. A row names its product by iap_id and its texts by key; the
 * properties look these up at each access.
 */
namespace Zanpari.Model;

public enum ShopNewGiftType
{
    None = 0,
    New = 1,
    Hero = 2,
    Artifact = 3,
}

/// <summary>Where a gift's card shows the rewards. None hides them.</summary>
public enum ShopGiftRewardAreaType
{
    None = 0,
    All = 1,
    Right = 2,
}

/// <summary>A pack for new players.</summary>
public sealed class ShopNewGiftConfig
{
    [Key] public int gift_id;
    [Product(IapProductType.NewGift)] public int iap_id;
    [Not(ShopNewGiftType.None)] public ShopNewGiftType gift_type;
    [NotEmpty] public string _name_key;
    public int order;
    /// <summary>It can be bought so many times.</summary>
    [Min(1)] public int limit_count;
    [NotEmpty] public ThingParam[] rewards = [];
    public string _orign_price_key;
    public int value_percent;
    [NotEmpty, Picture] public string banner;
    [Picture] public string banner_icon;
    /// <summary>
    /// None is the value of an unset field and would hide the rewards, so a row has to choose All
    /// or Right.
    /// </summary>
    [Not(ShopGiftRewardAreaType.None)] public ShopGiftRewardAreaType reward_area_type;

    public IapProductConfig? iap_id_ref => IapProductConfigCategory.Instance.Get(iap_id);
    public string name => _name_key.Text();
    public string orign_price => _orign_price_key.Text();
}

public sealed class ShopNewGiftConfigCategory : KeyedCategory<ShopNewGiftConfigCategory, int, ShopNewGiftConfig>;
