/*
 * Runs one cast as a state machine on pendding_state and cur_frame. SkillComponent sets Start and
 * fills last_select_units; its update then calls Update here each frame, or ForceFire once the
 * attack interval has run out. _PendingStart begins the motion and goes straight on to
 * _PendingReleasing, which releases on release_frame and marks End from motion_frame on; the next
 * Update closes the cast through ForceEnd. With release_frame 5 and motion_frame 12, the sixth
 * Update releases, the thirteenth marks End and the fourteenth ends the cast.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A cast, frame by frame: the caster takes its motion, releases its effects on one frame, and ends with the motion.</summary>
public static class SkillLifeCycle
{
    /// <summary>An ultimate needs full mana.</summary>
    public static bool CanFire(this Skill self) => self.skill_slot != SkillSlot.Ultimate
        || self.from_unit.Attribute(NumericType.Mp) >= self.from_unit.Attribute(NumericType.MaxMp);

    /// <summary>Whether an error state keeps the unit from using the slot.</summary>
    public static bool HasLimit(Unit unit, SkillSlot slot) => unit.IsDisposed || unit.HasLimit(slot switch
    {
        SkillSlot.Normal => UnitLimitFlag.UnNormalSkill,
        SkillSlot.Skill => UnitLimitFlag.UnSkill,
        SkillSlot.Ultimate => UnitLimitFlag.UnUltimateSkill,
        _ => throw new ArgumentException($"[Skill] no handler of {slot}"),
    });

    public static void Update(this Skill self)
    {
        if (self.IsDisposed || self.skill_id == -1) return;
        self.cur_frame++;
        switch (self.pendding_state)
        {
            case SkillPenddingState.Start: self._PendingStart(); break;
            case SkillPenddingState.Releasing: self._PendingReleasing(); break;
            case SkillPenddingState.End: self.ForceEnd(); break;
        }
    }

    /// <summary>The attack interval is over: releases at once if that is still to come, and ends.</summary>
    public static void ForceFire(this Skill self)
    {
        // A lower frame means the effects are still to come. Setting the exact release frame lets
        // the equality test in _PendingReleasing pass, though its limit check can still block the
        // release.
        if (self.cur_frame < self.config.release_frame)
        {
            self.cur_frame = self.config.release_frame;
            self._PendingReleasing();
        }
        self.ForceEnd();
    }

    /// <summary>Ends the cast, released or not.</summary>
    public static void ForceEnd(this Skill self)
    {
        self.pendding_state = SkillPenddingState.None;
        self.cur_frame = 0;
        if (self.owner.running_skill == self) self.owner.running_skill = null;
        if (!self.from_unit.IsDisposed) self.from_unit.RemoveMotionType(self.config.motion);
    }

    private static void _PendingStart(this Skill self)
    {
        // Counted before the limit check, so a blocked start also brings the extra effect nearer.
        self.skill_release_times++;
        if (HasLimit(self.from_unit, self.skill_slot))
        {
            self.ForceEnd();
            return;
        }

        self.pendding_state = SkillPenddingState.Releasing;
        self.cur_frame = 0;
        self.from_unit.AddMotionType(self.config.motion);
        if (self.owner.last_select_units is [{ UnWrap: { } first }, ..]) self.from_unit.look_at_pos = first.pos;
        self._PendingReleasing();
    }

    private static void _PendingReleasing(this Skill self)
    {
        if (HasLimit(self.from_unit, self.skill_slot))
        {
            self.ForceEnd();
            return;
        }
        // Set before Release, as an effect that swaps skills may end this cast, and writing End
        // afterwards would overwrite the None left by ForceEnd.
        if (self.cur_frame >= self.config.motion_frame) self.pendding_state = SkillPenddingState.End;
        if (self.cur_frame == self.config.release_frame) self.Release();
    }

    private static void Release(this Skill self)
    {
        var caster = self.from_unit;
        var config = self.config;
        var targets = self.owner.last_select_units;
        // Mana is emptied before the effects fire, so whatever they add to MpBase is kept.
        if (self.skill_slot == SkillSlot.Ultimate) caster.AddAttribute(NumericType.MpBase, -caster.Attribute(NumericType.MpBase));
        else if (self.skill_slot == SkillSlot.Normal) caster.AddMp(BattleWaveGlobalConfigCategory.Single.normal_skill_restore_mp);

        var extra = 0;
        // With release_count 3, the release of the third start brings the extra effect and resets
        // the count; >= also catches a count that went past 3 because that start was blocked.
        if (config.release_count >= 1 && self.skill_release_times >= config.release_count)
        {
            self.skill_release_times = 0;
            extra = config.release_count_extra_effect;
        }

        // By index: an effect that removes the caster empties the list.
        for (var i = 0; i < targets.Count; i++)
        {
            var param = self.ToEffectParam(targets[i]);
            if (extra == 0 || !config.release_count_only) param.Fire(config.release_effect);
            param.Fire(extra);
        }
        if (caster.IsDisposed) return;

        // Effects may have emptied the shared list, so the target stored when the cast was chosen
        // stands in.
        var first = targets.Count > 0 ? targets[0] : self.to_unit;
        EventSystem.Instance.PublishSync(new BattleTimingResult(BattleTiming.ReleaseSkill, caster, first, self.skill_slot, 0));
        EventSystem.Instance.PublishSync(new UnitReleaseSkill(caster, config.sound_type));
    }
}
