namespace Zanpari.Model;

/// <summary>Makes the target bigger for good, up to a limit.</summary>
public sealed class SkillEffectAddScaleConfig
{
    [Key, Kind(SkillEffectType.AddScale)] public int id;
    public float add;
    [Above(0)] public float max_scale;
}

public sealed class SkillEffectAddScaleConfigCategory : KeyedCategory<SkillEffectAddScaleConfigCategory, int, SkillEffectAddScaleConfig>;
