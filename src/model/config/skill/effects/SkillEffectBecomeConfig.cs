namespace Zanpari.Model;

/// <summary>Turns the caster into another hero with the same level and stars.</summary>
public sealed class SkillEffectBecomeConfig
{
    [Key, Kind(SkillEffectType.Become)] public int id;
    [Refers<HeroConfigCategory>] public int unit_id;
    public UnitSlotParam? spawn_slot;
}

public sealed class SkillEffectBecomeConfigCategory : KeyedCategory<SkillEffectBecomeConfigCategory, int, SkillEffectBecomeConfig>;
