namespace Zanpari.Model;

/// <summary>Brings the caster's player another hero, with the caster's level and stars.</summary>
public sealed class SkillEffectSummonConfig
{
    [Key, Kind(SkillEffectType.Summon)] public int id;
    [Refers<HeroConfigCategory>] public int unit_id;
    public UnitSlotParam? spawn_slot;
}

public sealed class SkillEffectSummonConfigCategory : KeyedCategory<SkillEffectSummonConfigCategory, int, SkillEffectSummonConfig>;
