using MemoryPack;

namespace Zanpari.Model;

/// <summary>Kills the target at once.</summary>
[MemoryPackable]
public sealed partial class SkillEffectDeadConfig
{
    [Key, Kind(SkillEffectType.Dead)] public int id;
}

public sealed class SkillEffectDeadConfigCategory : KeyedCategory<SkillEffectDeadConfigCategory, int, SkillEffectDeadConfig>;
