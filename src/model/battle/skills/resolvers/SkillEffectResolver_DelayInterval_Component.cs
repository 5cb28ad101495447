/*
 * Fires a list of effects at one target a set number of times, at a fixed interval. Init sets the
 * counters, and Update counts frames, fires, publishes an event for the picture if the row has a
 * slot_param, and disposes the object after the last time.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Repeats effects on one target. It keeps its rhythm when the target is gone, so that the picture plays to its end.</summary>
public sealed class SkillEffectResolver_DelayInterval_Component : SkillEffectResolver
{
    public SkillEffectDelayIntervalConfig config;
    public TSVector last_to_unit_pos;
    private int cur_time;
    private int cur_frame;

    internal void Init(Unit target, SkillEffectDelayIntervalConfig row)
    {
        config = row;
        last_to_unit_pos = target.pos;
        cur_time = 0;
        // With an interval of 15 and 3 times, a first frame release fires in updates 1, 16 and 31,
        // otherwise in 15, 30 and 45.
        cur_frame = row.first_frame_release ? 0 : row.interval_frames;
    }

    internal void Update()
    {
        if (to_unit.UnWrap is { } target) last_to_unit_pos = target.pos;
        if (--cur_frame > 0) return;

        cur_frame = config.interval_frames;
        At(to_unit).Fire(config.effects);
        if (!Alive) return;
        if (config.slot_param != null)
            EventSystem.Instance.PublishSync(new SkillEffectResolver_DelayInterval_ComponentLoadVFX(this, last_to_unit_pos));
        // Tested after firing, so even a times of 0 fires once.
        if (++cur_time >= config.times) Dispose();
    }
}

public sealed class SkillEffectResolver_DelayInterval_ComponentLSUpdate : LSUpdateSystem<SkillEffectResolver_DelayInterval_Component>
{
    protected override void Update(SkillEffectResolver_DelayInterval_Component self) => self.Update();
}
