/*
 * Ties a feature group to two flags, default_enable and check_global, in a row keyed by the group
 * itself; the category class adds nothing of its own to what it inherits from EnumCategory.
 */
namespace Zanpari.Model;

/// <summary>Features that the server switches on and off together.</summary>
public enum EnableGroup
{
    /// <summary>Always on.</summary>
    None = 0,
    SevenDayMission1 = 1,
    SevenDayMission2 = 2,
    SevenDayMission3 = 3,
    SevenDayMission4 = 4,
    SevenDayMission5 = 5,
    SevenDayMission6 = 6,
    SevenDayMission7 = 7,
    SevenDayMissionAll = 8,
    ActivityHoliday = 9,
    Mainline = 101001,
}

public sealed class EnableGroupConfig
{
    [Key] public EnableGroup group;
    public bool default_enable;
    public bool check_global;
}

public sealed class EnableGroupConfigCategory : EnumCategory<EnableGroupConfigCategory, EnableGroup, EnableGroupConfig>;
