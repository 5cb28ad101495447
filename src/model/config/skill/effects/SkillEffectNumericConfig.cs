namespace Zanpari.Model;

/// <summary>Changes an attribute, until the buff that did it ends.</summary>
public sealed class SkillEffectNumericConfig
{
    [Key, Kind(SkillEffectType.Numeric)] public int id;
    [Changes] public NumericParam numeric_param;
}

public sealed class SkillEffectNumericConfigCategory : KeyedCategory<SkillEffectNumericConfigCategory, int, SkillEffectNumericConfig>;
