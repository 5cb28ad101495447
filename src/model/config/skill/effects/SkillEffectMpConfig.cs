namespace Zanpari.Model;

/// <summary>Gives a hero mana or drains it: a share of one of its attributes and a fixed amount, in thousandths.</summary>
public sealed class SkillEffectMpConfig
{
    [Key, Kind(SkillEffectType.Mp)] public int id;
    [NotEmpty] public NumericParam numeric_param;
    public long fixed_value;
    public UnitSlotParam? slot_param;
}

public sealed class SkillEffectMpConfigCategory : KeyedCategory<SkillEffectMpConfigCategory, int, SkillEffectMpConfig>;
