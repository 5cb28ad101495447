namespace Zanpari.Model;

/// <summary>A card that pays out every day for a month.</summary>
public sealed class MonthCardConfig
{
    [Key, EveryValue] public MonthCardType type;
    // Screens add up the first entries: that of the purchase, and 30 days of the other.
    [NotEmpty] public ThingParam[] buy_reward = [];
    [NotEmpty] public ThingParam[] day_reward = [];
    [Product(IapProductType.MonthlyCard)] public int iap_id;
    [NotEmpty, Picture] public string icon_path;
    public QualityType quality;
    [NotEmpty] public string _name_key;

    public string name => _name_key.Text();
}

public sealed class MonthCardConfigCategory : EnumCategory<MonthCardConfigCategory, MonthCardType, MonthCardConfig>;
