/*
 * Deals damage and carries out deaths. A damage handler takes a share of an attribute, passes it
 * through SkillDamage.Scale and hands the result to BattleFormula for settlement. The death
 * handler uses no table row, and its steps depend on their order.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[SkillEffect(SkillEffectType.Damage)]
public sealed class SkillEffect_Damage_Handler : ASkillEffectHandler<SkillEffectDamageConfigCategory, SkillEffectDamageConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectDamageConfig row)
    {
        // The share is in thousandths: an attribute of 5000 with a param of 1500 gives 7500 before
        // scaling.
        var damage = SkillDamage.Scale(param, row.damage_param, row.damage_param.GetValue(param));
        BattleFormula.Instance.Settlement(param, row.damage_type, damage, out _);
        // Damage carried by a buff, a passive or an ultimate stops here. Only a step carried
        // directly by a skill shows that skill's strike and slots.
        if (param.redirect_source != SkillEffectSource.Skill || SkillConfigCategory.Instance.Get(param.source_id) is not { } skill) return;
        EventSystem.Instance.PublishSync(new UnitStrikeParamCreate(param.target, skill.strike_param, param.caster));
        EventSystem.Instance.PublishSync(new UnitSlotParamsCreate(param.caster, skill.slot_params));
    }
}

/// <summary>Each mark is worth two thousandths of the attribute, three from twelve stars on.</summary>
[SkillEffect(SkillEffectType.DamageBuffFlag)]
public sealed class SkillEffect_DamageBuffFlag_Handler
    : ASkillEffectHandler<SkillEffectDamageBuffFlagConfigCategory, SkillEffectDamageBuffFlagConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectDamageBuffFlagConfig row)
    {
        var marked = row.use_from ? param.caster : param.target;
        if (param.caster.HeroInfo() is not { } hero || !marked.HaveBuffFlag(row.flag, out var marks)) return;
        // The 2 or 3 replaces the row's own param. GetValue rounds down before the marks multiply
        // it: 700 at two thousandths gives 1, so five marks start from 5, not 7.
        var damage = SkillDamage.Scale(param, row.damage_param, row.damage_param.GetValue(param, hero.hero_star > 11 ? 3 : 2));
        BattleFormula.Instance.Settlement(param, row.damage_type, damage * marks, out _);
    }
}

[SkillEffect(SkillEffectType.Dead)]
public sealed class SkillEffect_Dead_Handler : ASkillEffectHandler
{
    public override void Handle(SkillEffectParam param, int effect_id)
    {
        var (killer, victim) = (param.caster, param.target);
        // A victim whose death is already under way is left alone.
        if (victim.is_dying) return;
        victim.FireDeadBuffs();

        // The dead buffs have to fire before this, because Fire refuses a target whose state is
        // Dead.
        victim.unit_state = UnitState.Dead;
        EventSystem.Instance.PublishSync(new UnitDead(killer, victim, SkillEffectSource.None, 0, 0));
        UnitFactory.Destroy(victim);
        // A kill in a chain begun by a passive raises no Dead timing here, so death passives can't
        // set each other off through this handler.
        if (param.source != SkillEffectSource.Passive)
            EventSystem.Instance.PublishSync(new BattleTimingResult(BattleTiming.Dead, killer, victim, SkillSlot.None, 0));
    }
}

internal static class SkillDamage
{
    /// <summary>Applies the factors that come before crit, element and defence.</summary>
    public static long Scale(in SkillEffectParam param, NumericParam amount, long value)
    {
        var caster = param.caster;
        var target = param.target;
        // The pattern covers both sources before the && applies, so a normal skill is left out
        // whether it came as Skill or Ultimate.
        var is_skill = param.source is SkillEffectSource.Skill or SkillEffectSource.Ultimate && !caster.IsNormalSkill(param.source_id);
        var skill = is_skill ? caster.Attribute(NumericType.SkillFactor) : 0;
        // Only amounts taken from Hp or MaxHp are resisted. The lost-health and percentage sources
        // are not.
        var resisted = amount.numeric_source is NumericType.Hp or NumericType.MaxHp ? target.Attribute(NumericType.HpPctReduce) : 0;
        var stun = target.HasErrorState(UnitErrorState.Stun) ? caster.ToPlayer().GetArtifactKey(ArtifactStoredKeyType.StunFactor) : 0;
        var boss = target.MonsterKind() > MonsterType.Normal ? caster.Attribute(NumericType.BossFactor) : 0;
        // A bonus that doesn't apply is 0 and leaves its factor at 1000. A skill bonus of 200
        // makes it 1200, and a resistance of 100 makes it 900.
        return MathHelper.LongDiv(value, 1000 + skill, 1000 - resisted, 1000 + stun, 1000 + boss);
    }
}
