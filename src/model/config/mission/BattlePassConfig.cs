namespace Zanpari.Model;

/// <summary>One of the two passes that are sold. They open further rewards on the levels that everybody climbs.</summary>
public sealed class BattlePassConfig
{
    [Key, EveryValue] public BattlePassType type;
    [Product(IapProductType.BattleToken)] public int iap_id;
    [NotEmpty, Picture] public string icon_path;
    public QualityType quality;
    [NotEmpty] public string _name_key;

    public string name => _name_key.Text();
}

public sealed class BattlePassConfigCategory : EnumCategory<BattlePassConfigCategory, BattlePassType, BattlePassConfig>;
