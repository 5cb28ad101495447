namespace Zanpari.Model;

/// <summary>A level of all artifacts of a quality. The last level is the one without a next row.</summary>
public sealed class ArtifactLevelUpgradeConfig
{
    [Key, NoGap(1, Per = nameof(quality))] public int level;
    [Key] public QualityType quality;
    /// <summary>The price of the next level.</summary>
    [Only(typeof(ThingGoodsParam))] public ThingParam[] cost = [];
    /// <summary>What the artifact adds to the attack of all heroes, in tenths of a percent.</summary>
    public int attack_addon;
}

public sealed class ArtifactLevelUpgradeConfigCategory
    : PairCategory<ArtifactLevelUpgradeConfigCategory, int, QualityType, ArtifactLevelUpgradeConfig>;
