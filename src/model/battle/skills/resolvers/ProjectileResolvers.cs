/*
 * Moves four kinds of projectile and fires their effects: one that homes in on its target, one
 * that flies straight on, one that goes out and returns, and one that bounces between units. Init
 * stores the config row and the aim, then TakeOff puts the projectile at the caster and publishes
 * its first position. From then on the update systems call Update, which moves it by one step
 * through MoveTowards, and that publishes each change of position. All but the bouncing one also
 * count their frames with KeepFlying, which disposes them if they stay in the air too long.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Follows its target and fires its effects on arrival.</summary>
public sealed class SkillEffectResolver_Fly_Component : SkillEffectProjectile
{
    public SkillEffectFlyConfig config;
    public TSVector last_frame_to_unit_pos;

    internal void Init(Unit target, SkillEffectFlyConfig row)
    {
        config = row;
        last_frame_to_unit_pos = target.pos;
        // TakeOff publishes a position event at once, with this object in it, so the fields above
        // must be set by then.
        TakeOff(row.speed);
        EventSystem.Instance.PublishSync(new SkillEffectResolver_Fly_ComponentCreate(this));
    }

    internal void Update()
    {
        if (!KeepFlying()) return;
        var target = to_unit.UnWrap;
        // A target that is gone, dead or across the dungeon border is no longer followed. The
        // projectile flies on to the last position seen and still fires its effects there.
        if (target is { unit_state: not UnitState.Dead } && target.in_dungeon == in_dungeon) last_frame_to_unit_pos = target.pos;
        if (MoveTowards(last_frame_to_unit_pos))
            using (this) At(target).Fire(config.effect_ids);
    }

    protected override void PublishPosition() =>
        EventSystem.Instance.PublishSync(new SkillEffectResolver_Fly_ComponentPositionChange(this));
}

public sealed class SkillEffectResolver_Fly_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_Fly_Component>
{
    protected override void Update(SkillEffectResolver_Fly_Component self) => self.Update();
}

/// <summary>Flies straight on for a while and strikes around itself.</summary>
public sealed class SkillEffectResolver_FlyAOE_Component : SkillEffectProjectile
{
    public SkillEffectFlyAOEConfig config;
    public TSVector normalize_dir;
    private int cur_duration_frame;
    private int cur_interval_frame;

    internal void Init(Unit target, SkillEffectFlyAOEConfig row)
    {
        config = row;
        cur_duration_frame = row.duration;
        cur_interval_frame = row.interval;
        normalize_dir = Direction(from_unit.UnWrap!.pos, target.pos);
        TakeOff(row.speed);
        // No limit is passed, so the default of 1 applies: the start effect hits a unit once at
        // most, and so does the end effect.
        StrikeHere(row.range, row.selector, row.start_effect, SkillEffectStage.Start);
        if (Alive) EventSystem.Instance.PublishSync(new SkillEffectResolver_FlyAOE_ComponentCreate(this));
    }

    internal void Update()
    {
        if (!KeepFlying()) return;
        if (cur_interval_frame < 1)
        {
            cur_interval_frame = config.interval;
            var pulse = config.duration_effect;
            StrikeHere(config.range, config.selector, pulse.effect_id, SkillEffectStage.Duration, pulse.trigger_count);
            if (!Alive) return;
        }
        cur_interval_frame--;
        // The destination is set one unit ahead of the present position in each update, so there
        // is no arrival and the result isn't needed. Only the duration ends the flight.
        MoveTowards(pos + normalize_dir);
        // Lowered before the test, so a duration of 60 ends in update 60. A duration above 600
        // doesn't get this far: KeepFlying disposes the projectile first, without the end effect.
        if (--cur_duration_frame < 1)
            using (this) StrikeHere(config.range, config.selector, config.end_effect, SkillEffectStage.End);
    }

    protected override void PublishPosition() =>
        EventSystem.Instance.PublishSync(new SkillEffectResolver_FlyAOE_ComponentPositionChange(this));
}

public sealed class SkillEffectResolver_FlyAOE_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_FlyAOE_Component>
{
    protected override void Update(SkillEffectResolver_FlyAOE_Component self) => self.Update();
}

public enum SkillEffectFlyState
{
    None = 0,
    Go = 1,
    Stay = 2,
    Back = 3,
}

/// <summary>A boomerang: flies to where the target stood, waits, and comes back, striking around itself all the way.</summary>
public sealed class SkillEffectResolver_FlyBackAOE_Component : SkillEffectProjectile
{
    public SkillEffectFlyBackAOEConfig config;
    public SkillEffectFlyState state;
    public TSVector go_pos;
    public TSVector back_pos;
    private int cur_interval_frame;
    private int stay_frame;

    internal void Init(Unit target, SkillEffectFlyBackAOEConfig row)
    {
        config = row;
        cur_interval_frame = row.interval;
        // The wait counts towards the frames that KeepFlying allows, as do the way out and the way
        // back.
        stay_frame = row.stay;
        go_pos = target.pos;
        back_pos = from_unit.UnWrap!.pos;
        state = SkillEffectFlyState.Go;
        TakeOff(row.speed);
        StrikeHere(row.range, row.selector, row.start_effect, SkillEffectStage.Start);
        if (Alive) EventSystem.Instance.PublishSync(new SkillEffectResolver_FlyBackAOE_ComponentCreate(this));
    }

    internal void Update()
    {
        if (!KeepFlying()) return;
        if (cur_interval_frame < 1)
        {
            cur_interval_frame = config.interval;
            var pulse = config.duration_effect;
            // The way out, the wait and the way back share one count of hits for each unit. With a
            // trigger_count of 1, a unit struck on the way out isn't struck again by this effect
            // on the way back.
            StrikeHere(config.range, config.selector, pulse.effect_id, SkillEffectStage.Duration, pulse.trigger_count);
            if (!Alive) return;
        }
        cur_interval_frame--;

        // The states fall through within one update. With a stay of 0 the projectile arrives,
        // turns and takes its first step back in the same update; with a stay of 10 it turns ten
        // updates after it arrived.
        if (state == SkillEffectFlyState.Go && MoveTowards(go_pos)) state = SkillEffectFlyState.Stay;
        if (state == SkillEffectFlyState.Stay && stay_frame-- < 1)
        {
            // It doesn't follow its caster into the dungeon or out of it, but returns to where it was thrown.
            if (from_unit.UnWrap is { } caster && caster.in_dungeon == in_dungeon) back_pos = caster.pos;
            // The caster's position is read once, at the turn, so the way back doesn't bend after
            // a caster who moves on.
            state = SkillEffectFlyState.Back;
        }
        if (state != SkillEffectFlyState.Back || !MoveTowards(back_pos)) return;
        state = SkillEffectFlyState.None;
        using (this) StrikeHere(config.range, config.selector, config.end_effect, SkillEffectStage.End);
    }

    protected override void PublishPosition() =>
        EventSystem.Instance.PublishSync(new SkillEffectResolver_FlyBackAOE_ComponentPositionChange(this));
}

public sealed class SkillEffectResolver_FlyBackAOE_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_FlyBackAOE_Component>
{
    protected override void Update(SkillEffectResolver_FlyBackAOE_Component self) => self.Update();
}

/// <summary>A chain that bounces from target to target.</summary>
public sealed class SkillEffectResolver_Jump_Component : SkillEffectProjectile
{
    public SkillEffectJumpConfig config;

    /// <summary>The hits left.</summary>
    private int jump_chance;

    private EntityRef<Unit> jump_to_unit;
    private Vector2Int jump_to_unit_cell;

    /// <summary>Where it lands if its target is gone.</summary>
    private TSVector fallback_pos;

    /// <summary>The one unit that the next jump may not go to. The first target wasn't picked by a jump, so it may be hit twice.</summary>
    private int last_picked_idx;

    internal void Init(Unit target, SkillEffectJumpConfig row)
    {
        config = row;
        jump_chance = row.jump_chance;
        last_picked_idx = 0;
        Aim(target);
        TakeOff(row.speed);
        EventSystem.Instance.PublishSync(new SkillEffectResolver_Jump_ComponentCreate(this));
    }

    internal void Update()
    {
        // Reached when the row allows no hits, or one update after the last hit if that hit still
        // found a next target.
        if (jump_chance < 1)
        {
            Dispose();
            return;
        }
        // A living reference is followed as it moves. Without one the chain goes to the fallback,
        // and the landing there still uses up a hit.
        if (!MoveTowards(jump_to_unit.UnWrap?.pos ?? fallback_pos)) return;

        jump_chance--;
        At(jump_to_unit).Fire(config.effect_ids);
        if (Alive && !PickNext()) Dispose();
    }

    protected override void PublishPosition() =>
        EventSystem.Instance.PublishSync(new SkillEffectResolver_Jump_ComponentPositionChange(this));

    private bool PickNext()
    {
        using var targets = ListComponent<EntityRef<Unit>>.Create();
        // The search starts from where the unit is now, or from its cell at the time of aiming if
        // it is gone. An empty result ends the chain.
        Select(jump_to_unit.UnWrap?.cell ?? jump_to_unit_cell, config.range, config.selector, targets.List);
        foreach (var reference in targets.List)
        {
            // The first unit in the selector's order that passes is taken. As one idx is barred at
            // a time, a chain can swing between two units: after B it may go to A, and after A to
            // B again.
            if (reference.UnWrap is not { } next || next.idx == last_picked_idx) continue;
            last_picked_idx = next.idx;
            Aim(next);
            return true;
        }
        return false;
    }

    private void Aim(Unit target)
    {
        jump_to_unit = target;
        jump_to_unit_cell = target.cell;
        // Taken once per jump and not renewed while the target moves, unlike the position that the
        // homing projectile keeps.
        fallback_pos = in_dungeon ? target.pos : Room.Instance.Cell2Position(target.cell);
    }
}

public sealed class SkillEffectResolver_Jump_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_Jump_Component>
{
    protected override void Update(SkillEffectResolver_Jump_Component self) => self.Update();
}
