/*
 * Holds the rows for conditions that ask for a mark, under ids from 2000000 (200 × 10000) up.
 */
namespace Zanpari.Model;

/// <summary>The unit carries a mark.</summary>
public sealed class BuffFlagConditionConfig
{
    [Key, Kind(SkillConditionType.BuffFlag)] public int id;
    [Not(BuffFlag.None)] public BuffFlag buff_flag;
}

public sealed class BuffFlagConditionConfigCategory : KeyedCategory<BuffFlagConditionConfigCategory, int, BuffFlagConditionConfig>;
