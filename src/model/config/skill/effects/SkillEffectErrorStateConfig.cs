namespace Zanpari.Model;

/// <summary>Puts the target into a state for so many frames, and shows it.</summary>
public sealed class SkillEffectErrorStateConfig
{
    [Key, Kind(SkillEffectType.State)] public int id;
    [Not(UnitErrorState.None)] public UnitErrorState state;
    [Min(1)] public int duration;
    public UnitSlotParam? spawn_slot;
}

public sealed class SkillEffectErrorStateConfigCategory
    : KeyedCategory<SkillEffectErrorStateConfigCategory, int, SkillEffectErrorStateConfig>;
