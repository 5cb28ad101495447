using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>How far a cast has come.</summary>
public enum SkillPenddingState
{
    None = 0,
    Start = 1,
    Releasing = 2,
    End = 3,
}

/// <summary>An active skill of a hero, with the state of its current cast.</summary>
public sealed class Skill : LSEntity
{
    public SkillConfig config;
    public SkillSlot skill_slot;

    /// <summary>The skill group that brought it.</summary>
    public int root_id;

    /// <summary>The first target of the current cast.</summary>
    public EntityRef<Unit> to_unit;

    public SkillPenddingState pendding_state;
    public int cur_frame;

    /// <summary>Casts started since the extra effect last came.</summary>
    public int skill_release_times;

    internal SkillComponent owner;

    /// <summary>The row's range, converted once.</summary>
    internal FP range;

    public int skill_id => config.id;
    public Unit from_unit => owner.unit;
}

public static class SkillSystem
{
    public static SkillEffectParam ToEffectParam(this Skill self, Unit? target) => new(
        self.from_unit, target, self.skill_id, self.root_id,
        self.skill_slot == SkillSlot.Ultimate ? SkillEffectSource.Ultimate : SkillEffectSource.Skill, SkillEffectSource.Skill);
}
