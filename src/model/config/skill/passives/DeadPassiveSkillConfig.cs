namespace Zanpari.Model;

/// <summary>A unit has killed another one.</summary>
public sealed class DeadPassiveSkillConfig
{
    [Key, Kind(BattleTiming.Dead)] public int id;
    public string name;
    /// <summary>What it has to be killed with; None for anything.</summary>
    public SkillSlot skill_slot;
    [NotEmpty, SparesTheDead] public PassiveSkillParam passive_skill_param;

    /// <summary>Nothing can be done to the dead any more.</summary>
    private sealed class SparesTheDeadAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell) =>
            cell.Value is PassiveSkillParam { target_param.ActsOnTo: true } ? "acts on the dead" : null;
    }
}

public sealed class DeadPassiveSkillConfigCategory : KeyedCategory<DeadPassiveSkillConfigCategory, int, DeadPassiveSkillConfig>;
