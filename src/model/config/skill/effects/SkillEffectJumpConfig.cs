namespace Zanpari.Model;

/// <summary>Flies to the target and on to others near it.</summary>
public sealed class SkillEffectJumpConfig
{
    [Key, Kind(SkillEffectType.Jump)] public int id;
    /// <summary>Thousandths of a map unit a second.</summary>
    [Min(1)] public int speed;
    /// <summary>How many hits there are in all, in spite of the name.</summary>
    [Min(1)] public int jump_chance;
    public float range;
    [Finds(nameof(range))] public SkillSelectorParam selector;
    [RefersByKind<SkillEffectType>] public int[] effect_ids = [];
    [Picture] public string? path;
}

public sealed class SkillEffectJumpConfigCategory : KeyedCategory<SkillEffectJumpConfigCategory, int, SkillEffectJumpConfig>;
