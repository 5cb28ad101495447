namespace Zanpari.Model;

/// <summary>A player has moved a hero, and it has arrived. There is no other unit.</summary>
public sealed class MoveEndPassiveSkillConfig
{
    [Key, Kind(BattleTiming.MoveEnd)] public int id;
    public string name;
    [NotEmpty, Alone] public PassiveSkillParam passive_skill_param;

    /// <summary>Only the hero that has moved is named.</summary>
    private sealed class AloneAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell) =>
            cell.Value is PassiveSkillParam { target_param: { source_type: PassiveSourceType.To } or { ActsOnTo: true } }
                ? "waits for a unit that there isn't" : null;
    }
}

public sealed class MoveEndPassiveSkillConfigCategory : KeyedCategory<MoveEndPassiveSkillConfigCategory, int, MoveEndPassiveSkillConfig>;
