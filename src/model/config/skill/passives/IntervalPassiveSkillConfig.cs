namespace Zanpari.Model;

/// <summary>So many frames have passed. It acts on its owner.</summary>
public sealed class IntervalPassiveSkillConfig
{
    [Key, Kind(BattleTiming.Interval)] public int id;
    [Min(1)] public int interval_frames;
    /// <summary>Frames up to the first time.</summary>
    [Min(0)] public int init_trigger_frames;
    /// <summary>How often it fires; 0 for no limit.</summary>
    [Min(0)] public int max_time;
    /// <summary>The owner has to meet it; else the time is skipped.</summary>
    [RefersByKind<SkillConditionType>] public int condition;
    [RefersByKind<SkillEffectType>] public int[] effect_ids = [];
}

public sealed class IntervalPassiveSkillConfigCategory : KeyedCategory<IntervalPassiveSkillConfigCategory, int, IntervalPassiveSkillConfig>;
