namespace Zanpari.Model;

/// <summary>The lists in which missions are shown.</summary>
public enum MissionGroup
{
    None = 0,
    Main = 1,
    Daily = 2,
    SevenDay1 = 3,
    SevenDay2 = 4,
    SevenDay3 = 5,
    SevenDay4 = 6,
    SevenDay5 = 7,
    SevenDay6 = 8,
    SevenDay7 = 9,
    ActivityHoliday = 10,
    Mainline1 = 101001,
    Mainline2 = 101002,
    Mainline3 = 101003,
    Mainline4 = 101004,
    Mainline5 = 101005,
    Mainline6 = 101006,
    Mainline7 = 101007,
    Mainline8 = 101008,
    Mainline9 = 101009,
    Mainline10 = 101010,
}

/// <summary>The red dots of a group's missions.</summary>
public sealed class MissionGroupConfig
{
    [Key, EveryValue] public MissionGroup group;
    [NotEmpty] public string reddot;
    /// <summary>Tells the dots of several lists apart that share one kind.</summary>
    public string reddot_group;
}

public sealed class MissionGroupConfigCategory : EnumCategory<MissionGroupConfigCategory, MissionGroup, MissionGroupConfig>;
