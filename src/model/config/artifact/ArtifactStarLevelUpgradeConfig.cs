using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The step from one star to the next, for all artifacts of a quality. The top star has a row too, whose price nobody pays.
/// </summary>
public sealed class ArtifactStarLevelUpgradeConfig
{
    [Key, NoGap(0, Per = nameof(quality))] public int star_level;
    [Key] public QualityType quality;
    /// <summary>So many copies of the artifact are used up.</summary>
    public int levelup_self;
    [Only(typeof(ThingMoneyParam))] public ThingParam? levelup_money;
}

public sealed class ArtifactStarLevelUpgradeConfigCategory
    : PairCategory<ArtifactStarLevelUpgradeConfigCategory, int, QualityType, ArtifactStarLevelUpgradeConfig>
{
    private DicList<QualityType, ArtifactStarLevelUpgradeConfig> _stars => field ??= GetAll().Values.ToDicList(row => row.quality);

    public int GetQualityMaxStarLevel(QualityType quality) => _stars[quality]?.Max(row => row.star_level) ?? 0;
}
