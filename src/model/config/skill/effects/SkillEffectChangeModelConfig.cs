namespace Zanpari.Model;

/// <summary>Shows the target as another model.</summary>
public sealed class SkillEffectChangeModelConfig
{
    [Key, Kind(SkillEffectType.ChangeModel)] public int id;
    /// <summary>Null for the target's own model, in the skin that it wears.</summary>
    [Picture] public string? path;
}

public sealed class SkillEffectChangeModelConfigCategory
    : KeyedCategory<SkillEffectChangeModelConfigCategory, int, SkillEffectChangeModelConfig>;
