/*
 * Applies buffs to the target in two ways. A plain buff fires its row's effects at once and can
 * undo them later through Revert. The overlay, override and independent kinds hand the row to the
 * target's SkillBuffComponent instead, and do nothing where the target has none.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[SkillEffect(SkillEffectType.Buff)]
public sealed class SkillEffect_Buff_Handler : ASkillEffectHandler<SkillEffectBuffConfigCategory, SkillEffectBuffConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBuffConfig row)
    {
        // A row without effects also shows no strike, as the return comes before the event.
        if (row.effects.Length == 0) return;
        (param.Copy() with { redirect_source = SkillEffectSource.Buff }).Fire(row.effects);
        // Changing redirect_source stops a damage effect inside the buff from publishing the
        // skill's own strike and slot events, while source still tells what began the chain.
        EventSystem.Instance.PublishSync(new UnitStrikeParamCreate(param.target, row.strike_param, param.caster));
    }

    /// <summary>
    /// Each id goes back to its own handler. Kinds that don't override Revert, such as damage, stay
    /// as they are.
    /// </summary>
    protected override void Revert(in SkillEffectParam param, SkillEffectBuffConfig row) => param.Revert(row.effects);
}

[SkillEffect(SkillEffectType.BuffOverlay)]
public sealed class SkillEffect_BuffOverlay_Handler
    : ASkillEffectHandler<SkillEffectBuffOverlayConfigCategory, SkillEffectBuffOverlayConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBuffOverlayConfig row) =>
        param.target.GetComponent<SkillBuffComponent>()?.AddOverlay(param, row);
}

[SkillEffect(SkillEffectType.BuffOverride)]
public sealed class SkillEffect_BuffOverride_Handler
    : ASkillEffectHandler<SkillEffectBuffOverrideConfigCategory, SkillEffectBuffOverrideConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBuffOverrideConfig row) =>
        param.target.GetComponent<SkillBuffComponent>()?.AddOverride(param, row);
}

[SkillEffect(SkillEffectType.BuffIndependent)]
public sealed class SkillEffect_BuffIndependent_Handler
    : ASkillEffectHandler<SkillEffectBuffIndependentConfigCategory, SkillEffectBuffIndependentConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBuffIndependentConfig row) =>
        param.target.GetComponent<SkillBuffComponent>()?.AddIndependent(param, row);
}
