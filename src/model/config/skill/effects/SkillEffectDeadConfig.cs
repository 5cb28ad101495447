/*
 * Gives the killing effect a table of ids alone, since a kill has nothing to set.
 */
namespace Zanpari.Model;

/// <summary>Kills the target at once.</summary>
public sealed class SkillEffectDeadConfig
{
    [Key, Kind(SkillEffectType.Dead)] public int id;
}

public sealed class SkillEffectDeadConfigCategory : KeyedCategory<SkillEffectDeadConfigCategory, int, SkillEffectDeadConfig>;
