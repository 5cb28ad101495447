namespace Zanpari.Model;

/// <summary>Damages the target once for each mark, all in one hit. How much a mark adds is the battle's own rule.</summary>
public sealed class SkillEffectDamageBuffFlagConfig
{
    [Key, Kind(SkillEffectType.DamageBuffFlag)] public int id;
    /// <summary>The marks on the caster count, else those on the target.</summary>
    public bool use_from;
    [Not(BuffFlag.None)] public BuffFlag flag;
    public DamageType damage_type;
    /// <summary>Its share isn't read.</summary>
    [NotEmpty] public NumericParam damage_param;
}

public sealed class SkillEffectDamageBuffFlagConfigCategory
    : KeyedCategory<SkillEffectDamageBuffFlagConfigCategory, int, SkillEffectDamageBuffFlagConfig>;
