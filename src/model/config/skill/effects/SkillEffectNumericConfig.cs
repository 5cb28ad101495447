using MemoryPack;

namespace Zanpari.Model;

/// <summary>Changes an attribute, until the buff that did it ends.</summary>
[MemoryPackable]
public sealed partial class SkillEffectNumericConfig
{
    [Key, Kind(SkillEffectType.Numeric)] public int id;
    [Changes] public NumericParam numeric_param;
}

public sealed class SkillEffectNumericConfigCategory : KeyedCategory<SkillEffectNumericConfigCategory, int, SkillEffectNumericConfig>;
