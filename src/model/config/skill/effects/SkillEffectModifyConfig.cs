namespace Zanpari.Model;

/// <summary>Swaps a skill of the target for another one, or swaps it back.</summary>
public sealed class SkillEffectModifyConfig
{
    [Key, Kind(SkillEffectType.Modify)] public int id;
    [NotEmpty] public SkillModifyEffectParam param;
}

[Union(0, typeof(SkillModifyEffectEnterParam))]
[Union(1, typeof(SkillModifyEffectExitParam))]
public abstract class SkillModifyEffectParam;

/// <summary>The first of these skills that the unit has is swapped for the one beside it.</summary>
public sealed class SkillModifyEffectEnterParam : SkillModifyEffectParam
{
    public bool is_passive;
    [NotEmpty, SkillId] public OrderedDictionary<int, int> relation = [];
}

/// <summary>Takes back what that effect has swapped.</summary>
public sealed class SkillModifyEffectExitParam : SkillModifyEffectParam
{
    [Refers<SkillEffectModifyConfigCategory>] public int parent;

    public SkillEffectModifyConfig? parent_ref => SkillEffectModifyConfigCategory.Instance.Get(parent);
}

public sealed class SkillEffectModifyConfigCategory : KeyedCategory<SkillEffectModifyConfigCategory, int, SkillEffectModifyConfig>;
