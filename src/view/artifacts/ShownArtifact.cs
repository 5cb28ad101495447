using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An artifact as the account holds it now. One that is still locked reads as level 1, without stars or copies.</summary>
public readonly struct ShownArtifact(int id)
{
    public static ArtifactComponent Collection => ArtifactComponent.Instance;

    private static ArtifactLevelUpComponent Readiness => ArtifactLevelUpComponent.Instance;

    public ArtifactConfig? config => ArtifactConfigCategory.Instance.Get(id);
    public bool is_owned => Collection.IfUnlockArtifact(id);
    public int level => Collection.GetItem(id)?.level ?? 1;
    public int star_level => Collection.GetArtifactStarLevel(id);
    public int copies => Collection.GetArtifactCount(id);

    public bool can_level_up => Readiness.LevelUpEnable(id);
    public bool can_star_up => Readiness.StarLevelUpEnable(id);
    public bool has_copies_for_star => Readiness.StarLevelUpCountEnough(id);

    /// <summary>The rows of the present level and star hold the prices of the next ones.</summary>
    public ArtifactLevelUpgradeConfig? level_row => ArtifactLevelUpgradeConfigCategory.Instance.Get(level, quality);
    public ArtifactStarLevelUpgradeConfig? star_row => ArtifactStarLevelUpgradeConfigCategory.Instance.Get(star_level, quality);

    public ArtifactLevelUpgradeConfig? next_level_row => ArtifactLevelUpgradeConfigCategory.Instance.Get(level + 1, quality);
    public bool is_top_star => ArtifactStarLevelUpgradeConfigCategory.Instance.Get(star_level + 1, quality) == null;

    private QualityType quality => config?.quality ?? QualityType.None;

    /// <summary>An attack bonus, which counts in tenths of a percent.</summary>
    public static string Percent(int attack_addon) => FormattableString.Invariant($"{attack_addon / 10f}%");
}
