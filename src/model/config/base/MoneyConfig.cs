namespace Zanpari.Model;

public enum MoneyType
{
    None = 0,
    /// <summary>The gold coins, which are earned everywhere.</summary>
    Coin = 1,
    /// <summary>The crystals, which are also sold for real money. Other names call them diamonds.</summary>
    Gold = 2,
    MythicStone = 3,
    RecruitToken = 4,
    ArtifactBox = 5,
    TalentPart = 6,
    SkinCurrency = 7,
    HatchScore = 8,
    TrainerSkinUnCommon = 101,
    TrainerSkinRare = 102,
    TrainerSkinLegend = 103,
    TrainerSkinMythic = 104,
    SpriteBallUnCommon = 201,
    SpriteBallRare = 202,
    SpriteBallLegend = 203,
    SpriteBallMythic = 204,
}

/// <summary>One of the account's currencies.</summary>
public sealed class MoneyConfig
{
    [Key, EveryValue] public MoneyType money_type;
    public QualityType quality;
    public string _name_key;
    public string _desc_key;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
}

public sealed class MoneyConfigCategory : EnumCategory<MoneyConfigCategory, MoneyType, MoneyConfig>;
