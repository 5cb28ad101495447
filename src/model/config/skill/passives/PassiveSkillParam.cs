namespace Zanpari.Model;

/// <summary>When a trigger fires that waits for something to happen. It hears of every unit's events, not only of its owner's.</summary>
public sealed class PassiveSkillParam
{
    /// <summary>Neither this nor <see cref="init_cd"/> keeps a trigger from firing.</summary>
    public int cd_frame;
    public int init_cd;
    /// <summary>How often it fires; -1 for no limit.</summary>
    [Not(0), Min(-1)] public int max_time;
    [NotEmpty] public ConditionParam condition;
    [NotEmpty] public PassiveTargetParam target_param;
}

public enum PassiveSourceType
{
    None = 0,
    /// <summary>Who did it.</summary>
    From = 1,
    /// <summary>Whom it was done to.</summary>
    To = 2,
}

public enum PassiveSelectType
{
    None = 0,
    /// <summary>The unit that <see cref="PassiveSourceType"/> names.</summary>
    Trigger = 1,
    /// <summary>The owner of the skill.</summary>
    Self = 2,
    ForceFrom = 3,
    ForceTo = 4,
}

/// <summary>Which units set the trigger off, and whom it acts on.</summary>
public sealed class PassiveTargetParam
{
    [Not(PassiveSourceType.None)] public PassiveSourceType source_type;
    /// <summary>Self: the owner itself has to set it off. All else tells what the unit acted on has to be.</summary>
    [Not(SkillTargetType.None)] public SkillTargetType target_type;
    [Not(PassiveSelectType.None)] public PassiveSelectType act_on;
    [RefersByKind<SkillEffectType>] public int[] effect_ids = [];

    public bool ActsOnTo =>
        act_on == PassiveSelectType.ForceTo || (act_on == PassiveSelectType.Trigger && source_type == PassiveSourceType.To);
}
