namespace Zanpari.Model;

/// <summary>Flies straight on in the target's direction and strikes whoever is around it on its way.</summary>
public sealed class SkillEffectFlyAOEConfig
{
    [Key, Kind(SkillEffectType.FlyAOE)] public int id;
    /// <summary>Thousandths of a map unit a second; it can't be faster than a unit a frame.</summary>
    [Min(1), Max(30000)] public int speed;
    /// <summary>Frames. After 20 seconds it is gone without an <see cref="end_effect"/>.</summary>
    [Min(1), Max(600)] public int duration;
    [Min(0)] public int interval;
    public float range;
    [Finds(nameof(range))] public SkillSelectorParam selector;
    [RefersByKind<SkillEffectType>] public int start_effect;
    [NotEmpty] public SkillEffectTriggerParam duration_effect;
    [RefersByKind<SkillEffectType>] public int end_effect;
    [Picture] public string? path;
}

public sealed class SkillEffectFlyAOEConfigCategory : KeyedCategory<SkillEffectFlyAOEConfigCategory, int, SkillEffectFlyAOEConfig>;
