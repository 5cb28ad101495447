namespace Zanpari.Model;

/// <summary>Changes its owner once for each hero of its side that meets a condition. They are counted every second.</summary>
public sealed class IntervalTimesPassiveSkillConfig
{
    [Key, Kind(BattleTiming.IntervalTimes)] public int id;
    /// <summary>Not a limit: nothing reads it, nor <see cref="fail_revert"/>.</summary>
    public int max_count;
    /// <summary>The owner counts too.</summary>
    public bool include_self;
    public bool fail_revert;
    [RefersByKind<SkillConditionType>] public int condition;
    [RefersByKind<SkillEffectType>, Undone] public int effect_id;

    /// <summary>The effect can be taken back when there are fewer of them again.</summary>
    private sealed class UndoneAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell) =>
            ((int)cell.Value! / (int)SkillEffectType.Division) is (int)SkillEffectType.Numeric or (int)SkillEffectType.BuffFlag
                or (int)SkillEffectType.Buff or (int)SkillEffectType.Modify ? null : $"{cell.Value} can't be taken back";
    }
}

public sealed class IntervalTimesPassiveSkillConfigCategory
    : KeyedCategory<IntervalTimesPassiveSkillConfigCategory, int, IntervalTimesPassiveSkillConfig>;
