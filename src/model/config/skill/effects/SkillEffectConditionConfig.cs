using MemoryPack;

namespace Zanpari.Model;

/// <summary>Fires one list of effects when a condition is met, else the other.</summary>
[MemoryPackable]
public sealed partial class SkillEffectConditionConfig
{
    [Key, Kind(SkillEffectType.Condition)] public int id;
    [NotEmpty] public ConditionParam condition_param;
    [RefersByKind<SkillEffectType>] public int[] valid_effect_ids { get => field ?? []; set; }
    [RefersByKind<SkillEffectType>] public int[] invalid_effect_ids { get => field ?? []; set; }
}

public sealed class SkillEffectConditionConfigCategory
    : KeyedCategory<SkillEffectConditionConfigCategory, int, SkillEffectConditionConfig>;
