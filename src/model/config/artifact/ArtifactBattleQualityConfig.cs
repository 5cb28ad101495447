namespace Zanpari.Model;

/// <summary>What an artifact of a quality and level adds to every hero in a battle.</summary>
public sealed class ArtifactBattleQualityConfig
{
    [Key] public QualityType quality;
    [Key, NoGap(1, Per = nameof(quality))] public int level;
    [Component(OfHeroes = true)] public NumericType numeric_key;
    public long numeric_value;
}

public sealed class ArtifactBattleQualityConfigCategory
    : PairCategory<ArtifactBattleQualityConfigCategory, QualityType, int, ArtifactBattleQualityConfig>;
