namespace Zanpari.Model;

/// <summary>Fires one list of effects when a condition is met, else the other.</summary>
public sealed class SkillEffectConditionConfig
{
    [Key, Kind(SkillEffectType.Condition)] public int id;
    [NotEmpty] public ConditionParam condition_param;
    [RefersByKind<SkillEffectType>] public int[] valid_effect_ids = [];
    [RefersByKind<SkillEffectType>] public int[] invalid_effect_ids = [];
}

public sealed class SkillEffectConditionConfigCategory
    : KeyedCategory<SkillEffectConditionConfigCategory, int, SkillEffectConditionConfig>;
