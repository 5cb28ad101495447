namespace Zanpari.Model;

/// <summary>The player's heroes use their skills more often while the effect lasts.</summary>
public sealed class FetterEffectSkillChanceConfig
{
    [Key, Kind(FetterType.SkillChance)] public int id;
    /// <summary>In thousandths.</summary>
    [Min(1)] public int chance;
}

public sealed class FetterEffectSkillChanceConfigCategory
    : KeyedCategory<FetterEffectSkillChanceConfigCategory, int, FetterEffectSkillChanceConfig>;
