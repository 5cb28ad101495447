namespace Zanpari.Model;

/// <summary>Fires several effects. What they change stays: a <see cref="SkillEffectBuffConfig"/> takes it back.</summary>
public sealed class SkillEffectContainerConfig
{
    [Key, Kind(SkillEffectType.Container)] public int id;
    [RefersByKind<SkillEffectType>] public int[] effects = [];
}

public sealed class SkillEffectContainerConfigCategory
    : KeyedCategory<SkillEffectContainerConfigCategory, int, SkillEffectContainerConfig>;
