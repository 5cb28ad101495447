/*
 * Works out the damage of a hit, takes it off the target and carries out the death if there is
 * one. Settlement gets the crit factor from _IsCrit, the defence factor from FinalReduce and the
 * elemental one from _DutyValue, and multiplies the damage by them. _NotifyDamge then publishes
 * the result, on which the handler at the end adds up the damage dealt in the dungeon for each
 * side. These events run before the death is settled, so their handlers still find the target in
 * place.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Settles hits. All factors are per mille.</summary>
[SceneComponent(10)]
public sealed class BattleFormula : SceneComponent<BattleFormula>;

public static class BattleFormulaSystem
{
    /// <summary>
    /// Takes a hit off its target, and removes a target that dies of it. False, with no draw taken, when either unit is gone.
    /// </summary>
    public static bool Settlement(this BattleFormula self, in SkillEffectParam param, DamageType damage_type, long damage, out long value)
    {
        value = 0;
        if (param.from_unit is not { IsDisposed: false } from || param.to_unit is not { unit_state: UnitState.Alive, is_dying: false } to)
            return false;

        var (attacker, target) = (from.numeric, to.numeric);
        var crit = _IsCrit(param, damage_type, from);
        // Defence counts against physical damage alone. Other types than these two get neither a
        // reduction nor a factor.
        var (reduce, factor) = damage_type switch
        {
            DamageType.Physic =>
                (FinalReduce(attacker[NumericType.DamageRift], target[NumericType.Defence]), attacker[NumericType.PhysicalFactor]),
            DamageType.Spell => (1000, attacker[NumericType.SpellFactor]),
            _ => (1000, 0),
        };
        // A factor of 1000 changes nothing. The elemental value is held at -1000 or above, so its
        // factor can't fall below 0 and turn damage into healing.
        value = MathHelper.LongDiv(damage, reduce, crit, 1000 + factor, 1000 + _DutyValue(target, from.duty));

        // Read before the hit, and the test below uses this value: 100 damage kills a target that
        // had 100, even if a handler heals it in between.
        var hp = target[NumericType.HpBase];
        target.Add(NumericType.HpBase, -value, true);
        _NotifyDamge(from, to, crit > 1000, value, damage_type);
        if (hp > value) return true;
        // A passive that the crit has set off may have finished the target already.
        if (to.unit_state != UnitState.Alive) return true;
        to.FireDeadBuffs();

        // Set before the events go out, so that a hit which their handlers deal to this unit is
        // refused at the top. The unit is destroyed last because the events carry it.
        to.unit_state = UnitState.Dead;
        EventSystem.Instance.PublishSync(new UnitDead(from, to, param.source, param.source_id, param.root_id));
        EventSystem.Instance.PublishSync(new BattleTimingResult(BattleTiming.Dead, from, to, param.SourceToSlot(), value));
        UnitFactory.Destroy(to);
        return true;
    }

    /// <summary>The factor of a physical hit: towards 2000 with penetration above the defence, towards 0 below it.</summary>
    public static long FinalReduce(long damage_rift, long defence)
    {
        var lead = damage_rift / 1000 - defence / 1000;
        // With a defence_const of 300000, say, a lead of 100 gives 1000 + 300000000 / 600000 =
        // 1500, and a lead of -100 gives 500. Both values lose their thousandths first, so 1999
        // against 1000 is no lead.
        return lead == 0 ? 1000 : 1000 + lead * 3_000_000 / (Math.Abs(lead) * 3000 + BattleWaveGlobalConfigCategory.Single.defence_const);
    }

    /// <summary>
    /// Returns a factor, not a yes or no: 1000 is a plain hit. Damage redirected from a buff and
    /// spells without the artifact bonus return before a number is drawn.
    /// </summary>
    private static long _IsCrit(in SkillEffectParam param, DamageType damage_type, Unit attacker)
    {
        if (param.redirect_source == SkillEffectSource.Buff) return 1000;
        var bonus = 0L;
        if (damage_type == DamageType.Spell)
        {
            // Spells crit only with an artifact.
            bonus = attacker.ToPlayer()?.GetArtifactKey(ArtifactStoredKeyType.SpellCritFactor) ?? 0;
            if (bonus < 1) return 1000;
        }
        var (chance, growth) = damage_type == DamageType.Physic
            ? (NumericType.PhysicalCrit, NumericType.PhysicalCritGrowth)
            : (NumericType.SpellCrit, NumericType.SpellCritGrowth);
        var roll = Room.Instance.Random(1000, "CritCheck");
        // extra_crit lowers the roll: 250 with an extra of 100 passes a chance of 150.
        return roll - param.extra_crit <= attacker.numeric[chance] ? attacker.numeric[growth] + bonus : 1000;
    }

    /// <summary>How much more the target takes from the attacker's element.</summary>
    private static long _DutyValue(NumericComponent target, BattleUnitDuty duty) =>
        duty is >= BattleUnitDuty.Normal and <= BattleUnitDuty.SuperPower
            ? Math.Max(target[NumericType.DutyNormal + (duty - BattleUnitDuty.Normal)], -1000)
            : 0;

    private static void _NotifyDamge(Unit from, Unit to, bool is_crit, long value, DamageType damage_type)
    {
        var type = (damage_type == DamageType.Spell, is_crit) switch
        {
            (true, true) => HudNumberType.SpellCrit,
            (true, false) => HudNumberType.SpellDamage,
            (false, true) => HudNumberType.Crit,
            (false, false) => HudNumberType.Damage,
        };
        EventSystem.Instance.PublishSync(new BattleFormulaResult(from, to, value, type, to.pos));
        if (is_crit) EventSystem.Instance.PublishSync(new BattleTimingResult(BattleTiming.DamageCrit, from, to, SkillSlot.None, value));
    }
}

[EventOrder(20)]
public sealed class BattleFormulaResult_AddInGameDamage : AEvent<BattleFormulaResult>
{
    protected override Task Run(BattleFormulaResult args)
    {
        if (args.to_unit.in_dungeon && InGameDungeonComponent.Instance is { } dungeon && args.from_unit.ToPlayer() is { } player)
        {
            // Damage from a unit without a player isn't counted. The value is the full hit,
            // including what exceeds the target's remaining health.
            if (player.is_mirror) dungeon.mirror_damage += args.value;
            else dungeon.player_damage += args.value;
        }
        return Task.CompletedTask;
    }
}
