namespace Zanpari.Model;

/// <summary>A buff that starts its time anew when it comes again.</summary>
public sealed class SkillEffectBuffOverrideConfig
{
    [Key, Kind(SkillEffectType.BuffOverride)] public int id;
    [NotEmpty] public BuffParam buff_param;
    public UnitSlotParam? slot_param;
}

public sealed class SkillEffectBuffOverrideConfigCategory
    : KeyedCategory<SkillEffectBuffOverrideConfigCategory, int, SkillEffectBuffOverrideConfig>;
