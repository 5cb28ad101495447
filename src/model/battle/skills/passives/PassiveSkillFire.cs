/*
 * Starts passive triggers and decides whether a battle event sets them off. Adding a passive skill
 * calls Start, which either attaches a clock component or fills param and count for a trigger that
 * waits for events. When a BattleTimingResult is published, the handler at the end collects the
 * matching triggers of both sides and offers it to each through TryFire. That checks the units,
 * the slot and the condition, then Fire applies the effects as a chain begun by a passive.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>When a passive skill's trigger fires, and on whom.</summary>
public static class PassiveSkillFire
{
    /// <summary>Reads the trigger's row, and starts its clock if it has one. Returns false if there is no row.</summary>
    internal static bool Start(this PassiveSkill self)
    {
        // The timing is the effect id divided by BattleTiming.Division, so the id alone decides
        // which table is read.
        var id = self.effect_id;
        // A clock trigger leaves param null, which keeps it out of when_skills. If its row is
        // missing, it falls through to the switch, gets null there and fails like any other.
        if (self.when == BattleTiming.Interval && IntervalPassiveSkillConfigCategory.Instance.Get(id) is { } interval)
        {
            var clock = self.AddComponent<PassiveSkillResolver_Interval_Component>();
            clock.config = interval;
            clock.frames = interval.init_trigger_frames;
            return true;
        }
        if (self.when == BattleTiming.IntervalTimes && IntervalTimesPassiveSkillConfigCategory.Instance.Get(id) is { } times)
        {
            self.AddComponent<PassiveSkillResolver_IntervalTimes_Component>().config = times;
            return true;
        }

        self.param = self.when switch
        {
            BattleTiming.ReleaseSkill => Logged(ReleaseSkillConfigCategory.Instance.Get(id))?.passive_skill_param,
            BattleTiming.Dead => Logged(DeadPassiveSkillConfigCategory.Instance.Get(id))?.passive_skill_param,
            BattleTiming.DamageCrit => Logged(DamageCritPassiveSkillConfigCategory.Instance.Get(id))?.passive_skill_param,
            BattleTiming.MoveEnd => Logged(MoveEndPassiveSkillConfigCategory.Instance.Get(id))?.passive_skill_param,
            _ => null,
        };
        // A max_time of 3 allows three counted uses. With -1 the count is never consulted.
        self.count = self.param?.max_time ?? 0;
        return self.param != null;

        // Names the missing table in the log before the null travels on and makes Start return
        // false.
        TRow? Logged<TRow>(TRow? row) where TRow : class
        {
            if (row == null) Log.Error($"[Passive] {typeof(TRow).Name}.{id} is null!");
            return row;
        }
    }

    /// <summary>A use only counts if the skill, its owner and the target outlive it.</summary>
    public static bool TryFire(this PassiveSkill self, in BattleTimingResult timing)
    {
        // The trigger may have been removed by one that fired earlier for the same event, so it is
        // checked again here.
        if (self.IsDisposed || self.param is not { } param || (!self.is_unlimit && self.count <= 0)) return false;
        if (!_IsTimingValid(timing, self.unit, param.target_param, out var target) || !self._ExtraCheck(timing.skill_slot)
            || !SkillCondition.Check(timing.from_unit, timing.to_unit, param.condition))
            return false;

        // The result only decides the count. TryFire returns true even when the use wasn't
        // counted, as the effects were offered.
        if (self.Fire(target, param.target_param.effect_ids)) self.count--;
        return true;
    }

    /// <summary>Fires the effects and shows it. Returns false, showing nothing, if they ended the skill or the target.</summary>
    internal static bool Fire(this PassiveSkill self, Unit? target, int[] effect_ids)
    {
        // With Passive as both sources, a damage effect publishes no skill strike, and a death
        // raises no further Dead timing.
        new SkillEffectParam(self.unit, target, self.config_id, self.root_id, SkillEffectSource.Passive, SkillEffectSource.Passive)
            .Fire(effect_ids);
        if (self.IsDisposed || target is not { IsDisposed: false }) return false;
        EventSystem.Instance.PublishSync(new UnitStrikeParamCreate(target, self.config.strike_param, self.unit));
        return true;
    }

    /// <summary>
    /// Indexing the tables relies on Start, which turned down any trigger without a row.
    /// </summary>
    private static bool _ExtraCheck(this PassiveSkill self, SkillSlot slot)
    {
        if (self.when == BattleTiming.Dead)
        {
            var wanted = DeadPassiveSkillConfigCategory.Instance.GetAll()[self.effect_id].skill_slot;
            // For a death, None in the row accepts a kill from any slot.
            return wanted == SkillSlot.None || wanted == slot;
        }
        if (self.when != BattleTiming.ReleaseSkill) return true;

        // An empty list never matches, so such a release trigger never fires.
        foreach (var wanted in ReleaseSkillConfigCategory.Instance.GetAll()[self.effect_id].skill_slots)
            if (wanted == slot) return true;
        return false;
    }

    /// <summary>
    /// Tells apart the source, whose part in the event is tested, and the target, which receives
    /// the effects. They can be different units.
    /// </summary>
    private static bool _IsTimingValid(in BattleTimingResult timing, Unit owner, PassiveTargetParam param, out Unit? target)
    {
        var source = param.source_type switch
        {
            PassiveSourceType.From => timing.from_unit,
            PassiveSourceType.To => timing.to_unit,
            _ => throw new ArgumentOutOfRangeException(nameof(param)),
        };
        // The target has to be set before the first return, as it is an out parameter.
        target = param.act_on switch
        {
            PassiveSelectType.None => null,
            PassiveSelectType.Trigger => source,
            PassiveSelectType.Self => owner,
            PassiveSelectType.ForceFrom => timing.from_unit,
            PassiveSelectType.ForceTo => timing.to_unit,
            _ => throw new ArgumentOutOfRangeException(nameof(param)),
        };
        if (source == null) return false;
        // No target was chosen, so the rules below have nothing to test.
        if (param.act_on == PassiveSelectType.None) return true;

        // The order of the arms matters. Self compares the source with the owner and ignores the
        // target: when hero A kills a monster, From with Self passes only for A's own triggers.
        // The arm with the condition turns away missing or disposed targets, so the arms after it
        // can read the target.
        return param.target_type switch
        {
            SkillTargetType.Self => source == owner,
            SkillTargetType.None => throw new ArgumentOutOfRangeException(nameof(param)),
            _ when target is not { IsDisposed: false } => false,
            SkillTargetType.Monster or SkillTargetType.Boss => target.unit_type == UnitType.Monster,
            var type => SkillSelector.IsTypeValid(type, owner, target),
        };
    }
}

/// <summary>Offers a timing to every hero's passive skills.</summary>
[EventOrder(10)]
public sealed class BattleTimingResult_TriggerPassiveSkill : AEvent<BattleTimingResult>
{
    protected override Task Run(BattleTimingResult args)
    {
        // Without a unit component there are no heroes to ask.
        if (UnitComponent.Instance is not { } units) return Task.CompletedTask;

        // A copy, as effects add and remove heroes and skills.
        using var listeners = ListComponent<PassiveSkill>.Create();
        // The second call merges into the list that the first one filled, so both sides end up in
        // one order.
        Collect(units.all_heroes, args.when, listeners.List);
        Collect(units.all_mirror, args.when, listeners.List);
        foreach (var passive in listeners.List) passive.TryFire(args);
        return Task.CompletedTask;
    }

    /// <summary>Keeps the list in the order of the owners' numbers: which side is the mirror differs from client to client.</summary>
    private static void Collect(ReadOnlyIntSortedCollection<Unit> heroes, BattleTiming when, List<PassiveSkill> listeners)
    {
        // The position only moves forward, so the heroes have to come in rising idx. If the list
        // holds 2 and 5, hero 3 passes 2, stops at 5 and goes between them.
        var at = 0;
        foreach (var hero in heroes)
        {
            if (hero.GetComponent<PassiveSkillComponent>() is not { } passives) continue;
            foreach (var passive in passives.when_skills)
            {
                if (passive.when != when) continue;
                while (at < listeners.Count && listeners[at].unit.idx < hero.idx) at++;
                // Stepping past the inserted trigger keeps several triggers of one hero in the
                // order in which they came.
                listeners.Insert(at++, passive);
            }
        }
    }
}
