namespace Zanpari.Model;

/// <summary>What set an effect off.</summary>
public enum SkillEffectSource
{
    None = 0,
    NormalAttack = 1,
    Skill = 2,
    Ultimate = 3,
    Buff = 4,
    Passive = 5,
    Artifact = 6,
}

/// <summary>Who does an effect to whom, and why. It lasts for one call: what lasts longer keeps references to the units instead.</summary>
/// <param name="source_id">The skill, passive skill or buff that began the chain of effects.</param>
/// <param name="root_id">The skill group that the chain belongs to.</param>
/// <param name="source">What began the chain.</param>
/// <param name="redirect_source">What carries this step of it.</param>
public readonly record struct SkillEffectParam(
    Unit? from_unit, Unit? to_unit, int source_id, int root_id, SkillEffectSource source, SkillEffectSource redirect_source)
{
    /// <summary>How much likelier this hit is critical, in a thousand.</summary>
    public int extra_crit { get; init; }

    /// <summary>The acting unit. A handler can count on both units.</summary>
    public Unit caster => from_unit!;

    public Unit target => to_unit!;

    public bool IsValid => from_unit is { IsDisposed: false } && HasLivingTarget;

    internal bool HasLivingTarget => to_unit is { IsDisposed: false, unit_state: not UnitState.Dead };

    public static SkillEffectParam OnItself(Unit unit, SkillEffectSource source) => new(unit, unit, 0, 0, source, source);

    public SkillEffectParam Copy() => this with { extra_crit = 0 };

    public SkillSlot SourceToSlot() => source <= SkillEffectSource.Ultimate ? (SkillSlot)source : SkillSlot.None;
}
