/*
 * Changes units directly: attributes, mana, states, flags, size and the skills they own. Numeric,
 * BuffFlag and the entering form of Modify can be undone through Revert, which has to get the same
 * row and units to hit what Handle changed. The other kinds keep their change when a buff ends. A
 * NumericParam chooses whether the caster or the target is meant.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[SkillEffect(SkillEffectType.Numeric)]
public sealed class SkillEffect_Numeric_Handler : ASkillEffectHandler<SkillEffectNumericConfigCategory, SkillEffectNumericConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectNumericConfig row) => Add(param, row.numeric_param, 1);

    /// <summary>
    /// Subtracts the same fixed amount that Handle added, so the pair cancels out whatever else
    /// changed the attribute in between.
    /// </summary>
    protected override void Revert(in SkillEffectParam param, SkillEffectNumericConfig row) => Add(param, row.numeric_param, -1);

    /// <summary>
    /// The unit may be null here because Revert doesn't check the caster. The source is passed
    /// along with the change, so both directions have to use the same one.
    /// </summary>
    internal static void Add(in SkillEffectParam param, NumericParam change, int times) =>
        change.EffectUnit(param)?.AddAttribute(change.numeric_source, change.param * times, (int)param.source);
}

[SkillEffect(SkillEffectType.BuffFlagNumeric)]
public sealed class SkillEffect_BuffFlagNumeric_Handler
    : ASkillEffectHandler<SkillEffectBuffFlagNumericConfigCategory, SkillEffectBuffFlagNumericConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBuffFlagNumericConfig row)
    {
        // With a param of 200 and 3 marks, direct_multi adds 600. Otherwise the flag itself counts
        // once more, and 4 times 200 adds 800.
        if (row.numeric_param.EffectUnit(param)!.HaveBuffFlag(row.flag, out var marks))
            SkillEffect_Numeric_Handler.Add(param, row.numeric_param, row.direct_multi ? marks : marks + 1);
    }
}

[SkillEffect(SkillEffectType.Mp)]
public sealed class SkillEffect_Mp_Handler : ASkillEffectHandler<SkillEffectMpConfigCategory, SkillEffectMpConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectMpConfig row)
    {
        // The pattern turns away a missing unit as well as a monster, so neither gets mana nor a
        // slot event.
        if (row.numeric_param.EffectUnit(param) is not { unit_type: not UnitType.Monster } hero) return;
        // An attribute of 5000 with a param of 20 gives 100, and a fixed_value of 5 makes it 105.
        hero.AddMp(row.numeric_param.GetValue(param) + row.fixed_value);
        EventSystem.Instance.PublishSync(new UnitSlotParamCreate(hero, row.slot_param, param.caster));
    }
}

[SkillEffect(SkillEffectType.State)]
public sealed class SkillEffect_State_Handler : ASkillEffectHandler<SkillEffectErrorStateConfigCategory, SkillEffectErrorStateConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectErrorStateConfig row) =>
        param.target.TryChangeState(row.state, param.caster, row.duration, row.spawn_slot);
}

[SkillEffect(SkillEffectType.BuffFlag)]
public sealed class SkillEffect_BuffFlag_Handler : ASkillEffectHandler<SkillEffectBuffFlagConfigCategory, SkillEffectBuffFlagConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectBuffFlagConfig row) => param.target.AddBuffFlag(row.buff_flag);

    protected override void Revert(in SkillEffectParam param, SkillEffectBuffFlagConfig row) => param.target.RemoveBuffFlag(row.buff_flag);
}

[SkillEffect(SkillEffectType.AddScale)]
public sealed class SkillEffect_AddScale_Handler : ASkillEffectHandler<SkillEffectAddScaleConfigCategory, SkillEffectAddScaleConfig>
{
    /// <summary>
    /// From a scale of 5, an add of 2 with a max_scale of 6 gives 6, and firing again leaves it
    /// there.
    /// </summary>
    protected override void Handle(in SkillEffectParam param, SkillEffectAddScaleConfig row) =>
        param.target.scale = Math.Min(param.target.scale + row.add, row.max_scale);
}

[SkillEffect(SkillEffectType.Modify)]
public sealed class SkillEffect_Modify_Handler : ASkillEffectHandler<SkillEffectModifyConfigCategory, SkillEffectModifyConfig>
{
    protected override void Handle(in SkillEffectParam param, SkillEffectModifyConfig row)
    {
        // Entering swaps skills by the relation. Leaving undoes the effect named by parent, so
        // that one's Revert does the swap back.
        if (row.param is SkillModifyEffectEnterParam swap) Swap(param, swap.is_passive, swap.relation.Keys, swap.relation.Values);
        else if (row.param is SkillModifyEffectExitParam exit) param.Revert(exit.parent);
    }

    protected override void Revert(in SkillEffectParam param, SkillEffectModifyConfig row)
    {
        // The lists change places: a relation of 101 to 201 put 201 in for 101, and this puts 101
        // back. An exit row has nothing to undo.
        if (row.param is SkillModifyEffectEnterParam swap) Swap(param, swap.is_passive, swap.relation.Values, swap.relation.Keys);
    }

    /// <summary>
    /// The lists are paired by position, so both have to keep the same order. For passives only the
    /// first match is replaced.
    /// </summary>
    private static void Swap(in SkillEffectParam param, bool is_passive, IReadOnlyList<int> from_ids, IReadOnlyList<int> to_ids)
    {
        if (is_passive) param.target.ModifyPassiveSkill(param.root_id, from_ids, to_ids);
        else param.target.ModifySkill(param.root_id, from_ids, to_ids);
    }
}
