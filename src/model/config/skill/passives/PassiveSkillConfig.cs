namespace Zanpari.Model;

/// <summary>A passive skill: the triggers that it waits for.</summary>
public sealed class PassiveSkillConfig
{
    [Key] public int id;
    /// <summary>For the authors; players read the skill group's name.</summary>
    public string name;
    [RefersByKind<BattleTiming>] public int[] passive_effects = [];
    /// <summary>Shown on the unit that a trigger acts on.</summary>
    public StrikeParam? strike_param;
}

public sealed class PassiveSkillConfigCategory : KeyedCategory<PassiveSkillConfigCategory, int, PassiveSkillConfig>;
