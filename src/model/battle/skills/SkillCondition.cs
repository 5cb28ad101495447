/*
 * Decides a condition from its id alone: the id yields the kind, the kind picks the config table,
 * and the row there holds what the unit or the wave is tested against. A Random condition draws
 * from the room's generator, so checking it moves the sequence on; an extra or skipped check on
 * one client changes the later draws there.
 */
namespace Zanpari.Model;

/// <summary>The yes-or-no tests on a unit that decide about effects, passive skills and artifacts.</summary>
public static class SkillCondition
{
    public static bool Check(Unit? from_unit, Unit? to_unit, ConditionParam param) =>
        Check(param.use_from ? from_unit : to_unit, param.condition);

    /// <summary>Condition 0 is met even without a unit. So is a kind that nobody knows, by any unit.</summary>
    public static bool Check(Unit? unit, int id) => id == 0 || (unit != null && _Id2Type(id) switch
    {
        SkillConditionType.NumericValue => NumericValueConditionConfigCategory.Instance.Get(id) is not { } row || IsValue(unit, row),
        SkillConditionType.BuffFlag =>
            BuffFlagConditionConfigCategory.Instance.Get(id) is { } row && unit.HaveBuffFlag(row.buff_flag, out _),
        SkillConditionType.Random =>
            Room.Instance.Random(1000, "RandomConditionHandler") <= RandomConditionConfigCategory.Instance.GetAll()[id].chance,
        SkillConditionType.UniRace => UnitRaceConditionConfigCategory.Instance.Get(id) is not { } row
            || (unit.HeroInfo() != null && unit.duty == row.duty),
        SkillConditionType.Wave => IsWave(WaveConditionConfigCategory.Instance.GetAll()[id]),
        SkillConditionType.ErrorState =>
            ErrorStateConditionConfigCategory.Instance.Get(id) is { } row && unit.HasErrorState(row.error_state),
        _ => true,
    });

    /// <summary>
    /// Whole-number division: the ids from n times Division up to just below n + 1 times Division
    /// are of kind n.
    /// </summary>
    private static SkillConditionType _Id2Type(int id) => (SkillConditionType)(id / (int)SkillConditionType.Division);

    private static bool IsValue(Unit unit, NumericValueConditionConfig row)
    {
        unit.numeric.GetByKey(row.numeric, out var value);
        return CompareUtil.Compare(row.compare, value, row.value);
    }

    private static bool IsWave(WaveConditionConfig row)
    {
        var wave = Room.Instance.GetComponent<BattleWaveComponent>().cur_wave_index;
        // With use_every and a row.wave of 5, the indices 4, 9 and 14 pass; the test for 0 keeps
        // the remainder from dividing by zero. Index 0 takes the plain comparison.
        return row.use_every && wave >= 1 ? row.wave != 0 && (wave + 1) % row.wave == 0 : CompareUtil.Compare(row.compare, wave, row.wave);
    }
}
