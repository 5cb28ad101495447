namespace Zanpari.Model;

/// <summary>A counter of the server. Several missions may share one.</summary>
public sealed class MissionConditionConfig
{
    [Key] public MissionCondition condition;
    [Refers<MissionConditionTypeConfigCategory>] public MissionConditionType type;
    public RefreshTime refresh_time;
    /// <summary>It only counts while this is on.</summary>
    public EnableGroup enable_group;
}

public sealed class MissionConditionConfigCategory
    : EnumCategory<MissionConditionConfigCategory, MissionCondition, MissionConditionConfig>;
