namespace Zanpari.Model;

/// <summary>The unit is a hero of this element. Monsters never are.</summary>
public sealed class UnitRaceConditionConfig
{
    [Key, Kind(SkillConditionType.UniRace)] public int id;
    [Not(BattleUnitDuty.None)] public BattleUnitDuty duty;
}

public sealed class UnitRaceConditionConfigCategory : KeyedCategory<UnitRaceConditionConfigCategory, int, UnitRaceConditionConfig>;
