using MemoryPack;

namespace Zanpari.Model;

/// <summary>Fires several effects. What they change stays: a <see cref="SkillEffectBuffConfig"/> takes it back.</summary>
[MemoryPackable]
public sealed partial class SkillEffectContainerConfig
{
    [Key, Kind(SkillEffectType.Container)] public int id;
    [RefersByKind<SkillEffectType>] public int[] effects { get => field ?? []; set; }
}

public sealed class SkillEffectContainerConfigCategory
    : KeyedCategory<SkillEffectContainerConfigCategory, int, SkillEffectContainerConfig>;
