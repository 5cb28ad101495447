namespace Zanpari.Model;

/// <summary>A beam through the target to the edge of the map. It strikes whoever stood on the road under it when it began.</summary>
public sealed class SkillEffectLaserConfig
{
    [Key, Kind(SkillEffectType.Laser)] public int id;
    [Min(0)] public int duration;
    [Min(0)] public int interval;
    /// <summary>The most units that one firing strikes.</summary>
    [Min(1)] public int target_count;
    [RefersByKind<SkillEffectType>] public int start_effect;
    [RefersByKind<SkillEffectType>] public int duration_effect;
    [RefersByKind<SkillEffectType>] public int end_effect;
    [Picture] public string? path;
}

public sealed class SkillEffectLaserConfigCategory : KeyedCategory<SkillEffectLaserConfigCategory, int, SkillEffectLaserConfig>;
