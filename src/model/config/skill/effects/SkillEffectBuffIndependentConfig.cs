using MemoryPack;

namespace Zanpari.Model;

/// <summary>A buff that runs once more beside the others when it comes again.</summary>
[MemoryPackable]
public sealed partial class SkillEffectBuffIndependentConfig
{
    [Key, Kind(SkillEffectType.BuffIndependent)] public int id;
    [NotEmpty] public BuffParam buff_param;
    public UnitSlotParam? slot_param;
}

public sealed class SkillEffectBuffIndependentConfigCategory
    : KeyedCategory<SkillEffectBuffIndependentConfigCategory, int, SkillEffectBuffIndependentConfig>;
