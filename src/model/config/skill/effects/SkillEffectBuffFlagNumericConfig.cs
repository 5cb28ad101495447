namespace Zanpari.Model;

/// <summary>Changes an attribute for good, by so much for each mark on the unit that is changed.</summary>
public sealed class SkillEffectBuffFlagNumericConfig
{
    [Key, Kind(SkillEffectType.BuffFlagNumeric)] public int id;
    [Not(BuffFlag.None)] public BuffFlag flag;
    /// <summary>Only the marks count; else there is one more.</summary>
    public bool direct_multi;
    [Changes] public NumericParam numeric_param;
}

public sealed class SkillEffectBuffFlagNumericConfigCategory
    : KeyedCategory<SkillEffectBuffFlagNumericConfigCategory, int, SkillEffectBuffFlagNumericConfig>;
