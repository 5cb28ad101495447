namespace Zanpari.Model;

/// <summary>Stays where the target stood and strikes whoever is there, again and again.</summary>
public sealed class SkillEffectAOEConfig
{
    [Key, Kind(SkillEffectType.AOE)] public int id;
    [Min(0)] public int duration;
    [Min(0)] public int interval;
    /// <summary>Its picture is drawn for a radius of 0.6 and shown in proportion.</summary>
    public float range;
    [Finds(nameof(range))] public SkillSelectorParam selector;
    [RefersByKind<SkillEffectType>] public int start_effect;
    [RefersByKind<SkillEffectType>] public int duration_effect;
    [RefersByKind<SkillEffectType>] public int end_effect;
    [Picture] public string? path;
}

public sealed class SkillEffectAOEConfigCategory : KeyedCategory<SkillEffectAOEConfigCategory, int, SkillEffectAOEConfig>;
