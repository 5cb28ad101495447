namespace Zanpari.Model;

/// <summary>A buff that runs once more beside the others when it comes again.</summary>
public sealed class SkillEffectBuffIndependentConfig
{
    [Key, Kind(SkillEffectType.BuffIndependent)] public int id;
    [NotEmpty] public BuffParam buff_param;
    public UnitSlotParam? slot_param;
}

public sealed class SkillEffectBuffIndependentConfigCategory
    : KeyedCategory<SkillEffectBuffIndependentConfigCategory, int, SkillEffectBuffIndependentConfig>;
