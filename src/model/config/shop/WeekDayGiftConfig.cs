/*
 * Describes packs whose sale starts anew with each cycle. The bounds on refresh_cycle admit 1 and
 * 2, Daily and Weekly, and so keep out None (0) and Monthly (3).
 */
namespace Zanpari.Model;

/// <summary>A pack that is sold anew every day or every week.</summary>
public sealed class WeekDayGiftConfig
{
    [Key] public int gift_id;
    [Product(IapProductType.ShopChaoZhi_WeekDayGift)] public int iap_id;
    [NotEmpty] public string _name_key;
    public int order;
    public int limit_count;
    /// <summary>Packs of other cycles aren't listed.</summary>
    [Min((int)RefreshCycle.Daily), Max((int)RefreshCycle.Weekly)] public RefreshCycle refresh_cycle;
    [NotEmpty] public ThingParam[] rewards = [];
    public string _orign_price_key;
    public int value_percent;
    [NotEmpty, Picture] public string banner;
    [Picture] public string banner_icon;
    [Not(ShopGiftRewardAreaType.None)] public ShopGiftRewardAreaType reward_area_type;

    /// <summary>
    /// Looked up by iap_id at each access and not kept; it can be null, so callers have to check.
    /// </summary>
    public IapProductConfig? iap_id_ref => IapProductConfigCategory.Instance.Get(iap_id);
    public string name => _name_key.Text();
    public string orign_price => _orign_price_key.Text();
}

public sealed class WeekDayGiftConfigCategory : KeyedCategory<WeekDayGiftConfigCategory, int, WeekDayGiftConfig>;
