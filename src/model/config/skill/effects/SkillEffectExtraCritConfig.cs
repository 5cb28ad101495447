namespace Zanpari.Model;

/// <summary>Fires an effect whose damage is so much more likely to be critical, in a thousand.</summary>
public sealed class SkillEffectExtraCritConfig
{
    [Key, Kind(SkillEffectType.ExtraCrit)] public int id;
    public int extra_crit;
    [RefersByKind<SkillEffectType>] public int effect;
}

public sealed class SkillEffectExtraCritConfigCategory : KeyedCategory<SkillEffectExtraCritConfigCategory, int, SkillEffectExtraCritConfig>;
