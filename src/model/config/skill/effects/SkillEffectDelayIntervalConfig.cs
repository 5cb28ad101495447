namespace Zanpari.Model;

/// <summary>Fires its effects a number of times, so many frames apart.</summary>
public sealed class SkillEffectDelayIntervalConfig
{
    [Key, Kind(SkillEffectType.DelayInterval)] public int id;
    [Min(1)] public int times;
    [Min(1)] public int interval_frames;
    /// <summary>The first time comes at once, else after an interval.</summary>
    public bool first_frame_release;
    [RefersByKind<SkillEffectType>] public int[] effects = [];
    public UnitSlotParam? slot_param;
}

public sealed class SkillEffectDelayIntervalConfigCategory
    : KeyedCategory<SkillEffectDelayIntervalConfigCategory, int, SkillEffectDelayIntervalConfig>;
