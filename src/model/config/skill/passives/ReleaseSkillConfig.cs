namespace Zanpari.Model;

/// <summary>A unit has released a skill at another one.</summary>
public sealed class ReleaseSkillConfig
{
    [Key, Kind(BattleTiming.ReleaseSkill)] public int id;
    [NotEmpty] public SkillSlot[] skill_slots = [];
    [NotEmpty] public PassiveSkillParam passive_skill_param;
}

public sealed class ReleaseSkillConfigCategory : KeyedCategory<ReleaseSkillConfigCategory, int, ReleaseSkillConfig>;
