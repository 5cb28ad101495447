using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A day of the tasks for a player's first week.</summary>
public sealed class SevenDayTaskMissionGroupConfig : IUIParam
{
    /// <summary>The day on which the account was created is day 1.</summary>
    [Key, NoGap(1)] public int day;
    [Unique, Refers<MissionGroupConfigCategory>] public MissionGroup group;
    [NotEmpty] public string _desc_key;

    public string desc => _desc_key.Text();
}

public static class SevenDayTaskMissionGroupConfigExt
{
    public static bool IsUnlock(this SevenDayTaskMissionGroupConfig config, int create_day) => create_day >= config.day;
}

public sealed class SevenDayTaskMissionGroupConfigCategory
    : KeyedCategory<SevenDayTaskMissionGroupConfigCategory, int, SevenDayTaskMissionGroupConfig>;
