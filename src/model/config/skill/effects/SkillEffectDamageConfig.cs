namespace Zanpari.Model;

public enum DamageType
{
    /// <summary>Neither defence nor a factor changes it.</summary>
    None = 0,
    /// <summary>Defence lowers it.</summary>
    Physic = 1,
    Spell = 2,
}

/// <summary>Damages the target by a share of an attribute, mostly of the caster's attack.</summary>
public sealed class SkillEffectDamageConfig
{
    [Key, Kind(SkillEffectType.Damage)] public int id;
    public DamageType damage_type;
    [NotEmpty] public NumericParam damage_param;
}

public sealed class SkillEffectDamageConfigCategory : KeyedCategory<SkillEffectDamageConfigCategory, int, SkillEffectDamageConfig>;
