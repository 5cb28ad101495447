namespace Zanpari.Model;

/// <summary>Flies to where the target stood, waits, and comes back. It strikes whoever is around it all the way.</summary>
public sealed class SkillEffectFlyBackAOEConfig
{
    [Key, Kind(SkillEffectType.FlyBackAOE)] public int id;
    /// <summary>Thousandths of a map unit a second.</summary>
    [Min(1)] public int speed;
    [Min(0)] public int interval;
    /// <summary>Frames that it waits there.</summary>
    [Min(0)] public int stay;
    public float range;
    [Finds(nameof(range))] public SkillSelectorParam selector;
    [RefersByKind<SkillEffectType>] public int start_effect;
    [NotEmpty] public SkillEffectTriggerParam duration_effect;
    [RefersByKind<SkillEffectType>] public int end_effect;
    [Picture] public string? path;
}

public sealed class SkillEffectFlyBackAOEConfigCategory
    : KeyedCategory<SkillEffectFlyBackAOEConfigCategory, int, SkillEffectFlyBackAOEConfig>;
