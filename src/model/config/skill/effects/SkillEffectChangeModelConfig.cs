namespace Zanpari.Model;

/// <summary>Shows the target as another model.</summary>
public sealed class SkillEffectChangeModelConfig
{
    [Key, Kind(SkillEffectType.ChangeModel)] public int id;
    [NotEmpty] public string path;
}

public sealed class SkillEffectChangeModelConfigCategory
    : KeyedCategory<SkillEffectChangeModelConfigCategory, int, SkillEffectChangeModelConfig>;
