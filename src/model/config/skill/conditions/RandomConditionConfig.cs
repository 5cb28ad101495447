namespace Zanpari.Model;

/// <summary>Luck alone.</summary>
public sealed class RandomConditionConfig
{
    [Key, Kind(SkillConditionType.Random)] public int id;
    /// <summary>In a thousand, and one more: 0 still comes once in a thousand times.</summary>
    [Min(0), Max(999)] public int chance;
}

public sealed class RandomConditionConfigCategory : KeyedCategory<RandomConditionConfigCategory, int, RandomConditionConfig>;
