namespace Zanpari.Model;

/// <summary>A unit has dealt another one critical damage.</summary>
public sealed class DamageCritPassiveSkillConfig
{
    [Key, Kind(BattleTiming.DamageCrit)] public int id;
    public string name;
    [NotEmpty] public PassiveSkillParam passive_skill_param;
}

public sealed class DamageCritPassiveSkillConfigCategory
    : KeyedCategory<DamageCritPassiveSkillConfigCategory, int, DamageCritPassiveSkillConfig>;
