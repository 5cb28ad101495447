namespace Zanpari.Model;

/// <summary>Looks for units around the caster, not around the target, and fires all effects on one after the other.</summary>
public sealed class SkillEffectSelectTargetConfig
{
    [Key, Kind(SkillEffectType.SelectTarget)] public int id;
    public float range;
    [Finds(nameof(range))] public SkillSelectorParam selector;
    [RefersByKind<SkillEffectType>] public int[] effect_ids = [];
}

public sealed class SkillEffectSelectTargetConfigCategory
    : KeyedCategory<SkillEffectSelectTargetConfigCategory, int, SkillEffectSelectTargetConfig>;
