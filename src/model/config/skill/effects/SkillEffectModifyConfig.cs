using MemoryPack;

namespace Zanpari.Model;

/// <summary>Swaps a skill of the target for another one, or swaps it back.</summary>
[MemoryPackable]
public sealed partial class SkillEffectModifyConfig
{
    [Key, Kind(SkillEffectType.Modify)] public int id;
    [NotEmpty] public SkillModifyEffectParam param;
}

[MemoryPackable]
[MemoryPackUnion(0, typeof(SkillModifyEffectEnterParam))]
[MemoryPackUnion(1, typeof(SkillModifyEffectExitParam))]
public abstract partial class SkillModifyEffectParam;

/// <summary>The first of these skills that the unit has is swapped for the one beside it.</summary>
[MemoryPackable]
public sealed partial class SkillModifyEffectEnterParam : SkillModifyEffectParam
{
    public bool is_passive;
    [NotEmpty, SkillId, Ordered<int, int>] public OrderedDictionary<int, int> relation { get => field ??= []; set; }
}

/// <summary>Takes back what that effect has swapped.</summary>
[MemoryPackable]
public sealed partial class SkillModifyEffectExitParam : SkillModifyEffectParam
{
    [Refers<SkillEffectModifyConfigCategory>] public int parent;

    [MemoryPackIgnore] public SkillEffectModifyConfig? parent_ref => SkillEffectModifyConfigCategory.Instance.Get(parent);
}

public sealed class SkillEffectModifyConfigCategory : KeyedCategory<SkillEffectModifyConfigCategory, int, SkillEffectModifyConfig>;
