namespace Zanpari.Model;

/// <summary>Fires a passive skill on its owner every few frames.</summary>
public sealed class PassiveSkillResolver_Interval_Component : LSEntity
{
    public IntervalPassiveSkillConfig config;

    /// <summary>Up to the next time.</summary>
    public int frames;

    public int trigger_times;
}

public sealed class PassiveSkillResolver_Interval_ComponentLSUpdate : LSUpdateSystem<PassiveSkillResolver_Interval_Component>
{
    protected override void Update(PassiveSkillResolver_Interval_Component self)
    {
        var config = self.config;
        if ((config.max_time >= 1 && self.trigger_times >= config.max_time) || --self.frames > 0) return;
        self.frames = config.interval_frames;

        var passive = self.GetParent<PassiveSkill>();
        if (SkillCondition.Check(passive.unit, config.condition) && passive.Fire(passive.unit, config.effect_ids)) self.trigger_times++;
    }
}

/// <summary>Keeps an effect on its owner once for each hero of its side that meets a condition. They are counted every second.</summary>
public sealed class PassiveSkillResolver_IntervalTimes_Component : LSEntity
{
    public IntervalTimesPassiveSkillConfig config;

    /// <summary>How often the effect is in force.</summary>
    public int last_trigger_times;

    public int frame_count;
}

public sealed class PassiveSkillResolver_IntervalTimes_ComponentLSUpdate : LSUpdateSystem<PassiveSkillResolver_IntervalTimes_Component>
{
    private const int FramesBetweenCounts = 30;

    protected override void Update(PassiveSkillResolver_IntervalTimes_Component self)
    {
        if (--self.frame_count > 0) return;
        self.frame_count = FramesBetweenCounts;

        var owner = self.GetParent<PassiveSkill>().unit;
        var config = self.config;
        var count = 0;
        foreach (var hero in SkillUnits.HeroesOf(owner.OnMirrorSide()))
            if ((hero != owner || config.include_self) && SkillCondition.Check(hero, config.condition)) count++;

        var param = SkillEffectParam.OnItself(owner, SkillEffectSource.Passive);
        for (; self.last_trigger_times < count; self.last_trigger_times++) param.Fire(config.effect_id);
        for (; self.last_trigger_times > count; self.last_trigger_times--) param.Revert(config.effect_id);
    }
}
