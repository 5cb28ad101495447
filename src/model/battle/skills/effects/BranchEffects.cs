/*
 * Handles the effect kinds that do nothing themselves but choose which other effects run, how
 * often and on whom. Each handler reads its table row and calls Fire with further ids, and Fire
 * looks up the handler for each id in turn, so these rows can nest like a tree. The parameter is
 * passed on unchanged except where extra crit is added or a new target is set.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

[SkillEffect(SkillEffectType.Container)]
public sealed class SkillEffect_Container_Handler : ASkillEffectHandler<SkillEffectContainerConfigCategory, SkillEffectContainerConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectContainerConfig row) => param.Fire(row.effects);
}

[SkillEffect(SkillEffectType.Condition)]
public sealed class SkillEffect_Condition_Handler : ASkillEffectHandler<SkillEffectConditionConfigCategory, SkillEffectConditionConfig>
{
    /// <summary>
    /// Only the chosen list is fired, so the false branch is as real as the true one and may be
    /// left empty to do nothing.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectConditionConfig row) =>
        param.Fire(SkillCondition.Check(param.caster, param.target, row.condition_param) ? row.valid_effect_ids : row.invalid_effect_ids);
}

[SkillEffect(SkillEffectType.Random)]
public sealed class SkillEffect_Random_Handler : ASkillEffectHandler<SkillEffectRandomConfigCategory, SkillEffectRandomConfig>
{
    /// <summary>
    /// The chance is in thousandths: with 250, a roll of 249 gives success and a roll of 250 gives
    /// failed.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectRandomConfig row) =>
        param.Fire(Room.Instance.Random(1000, "SkillEffectRandomHandler") < row.chance ? row.success : row.failed);
}

[SkillEffect(SkillEffectType.BuffFlagTimes)]
public sealed class SkillEffect_BuffFlagTimes_Handler
    : ASkillEffectHandler<SkillEffectBuffFlagTimesConfigCategory, SkillEffectBuffFlagTimesConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBuffFlagTimesConfig row)
    {
        // The marks are counted on the caster or the target, but the effect itself still goes to
        // the target. Without the flag nothing fires.
        if (!(row.use_from ? param.caster : param.target).HaveBuffFlag(row.flag, out var marks)) return;
        for (var left = Math.Max(marks, row.max); left > 0; left--) param.Fire(row.effect);
    }
}

[SkillEffect(SkillEffectType.ExtraCrit)]
public sealed class SkillEffect_ExtraCrit_Handler : ASkillEffectHandler<SkillEffectExtraCritConfigCategory, SkillEffectExtraCritConfig>
{
    /// <summary>
    /// Only the effects fired from here see the bonus, as it is set on a copy. A step that calls
    /// Copy, such as a target selection or a buff, resets it to 0.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectExtraCritConfig row) =>
        (param with { extra_crit = row.extra_crit }).Fire(row.effect);
}

[SkillEffect(SkillEffectType.SkinStation)]
public sealed class SkillEffect_SkinStation_Handler
    : ASkillEffectHandler<SkillEffectSkinStationConfigCategory, SkillEffectSkinStationConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectSkinStationConfig row)
    {
        // Casters without hero info and chains of another skill group do nothing here, not even
        // the origin effects.
        if (param.caster.HeroInfo() is { } hero && param.root_id == row.root_id)
            param.Fire(hero.skin == row.skin ? row.redirect : row.origin);
    }
}

[SkillEffect(SkillEffectType.SelectTarget)]
public sealed class SkillEffect_SelectTarget_Handler
    : ASkillEffectHandler<SkillEffectSelectTargetConfigCategory, SkillEffectSelectTargetConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectSelectTargetConfig row)
    {
        using var targets = ListComponent<EntityRef<Unit>>.Create();
        // The search is centred on the caster's cell, not on the current target, which is dropped
        // unless it is selected again.
        SkillSelector.Select(param.caster, param.caster.cell, row.range, row.selector, targets.List, param.caster.in_dungeon);
        // Each target runs the full list before the next one starts. One that dies meanwhile is
        // skipped by the check in Fire.
        foreach (var target in targets.List) (param.Copy() with { to_unit = target }).Fire(row.effect_ids);
    }
}
