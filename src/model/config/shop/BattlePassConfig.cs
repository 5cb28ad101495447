using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>One of the two passes that are sold. They open further rewards on the levels that everybody climbs.</summary>
public sealed class BattlePassConfig : IUIParam
{
    [Key, EveryValue] public BattlePassType type;
    [Product(IapProductType.BattleToken)] public int iap_id;
    [NotEmpty, Picture] public string icon_path;
    public QualityType quality;
    /// <summary>Shown as it stands, in every language.</summary>
    [NotEmpty] public string name;
}

public sealed class BattlePassConfigCategory : EnumCategory<BattlePassConfigCategory, BattlePassType, BattlePassConfig>;
