namespace Zanpari.Model;

/// <summary>The offers that are sold for real money. What is bought is delivered by its offer's handler.</summary>
public enum IapProductType
{
    None = 0,
    NewCharge = 1,
    MonthlyCard = 2,
    ShopDiamond = 3,
    BattleToken = 4,
    NewGift = 5,
    ShopChaoZhi_TimeGift = 6,
    DurationGift = 7,
    HeroSkin = 8,
    ActivityHoliday = 9,
    ShopChaoZhi_WeekDayGift = 10,
}

/// <summary>A product that is sold for real money.</summary>
public sealed class IapProductConfig
{
    [Key] public int id;
    [Not(IapProductType.None)] public IapProductType iap_product_type;
    public string currency;
    /// <summary>Whole units only: a payment order would drop the rest.</summary>
    [Min(1), Whole] public float price;
    /// <summary>Shown as it stands, in every language.</summary>
    [NotEmpty] public string price_text;
    public string product_id_appstore;
    /// <summary>The id that every order carries, on every platform.</summary>
    [NotEmpty, Unique] public string product_id_googleplay;
    [NotEmpty, TextKey] public string product_name;
    public int vip_score;
    /// <summary>So many vouchers pay for it as well. At 0, everybody could.</summary>
    [Min(1)] public int pay_ticket;
}

public sealed class IapProductConfigCategory : KeyedCategory<IapProductConfigCategory, int, IapProductConfig>;
