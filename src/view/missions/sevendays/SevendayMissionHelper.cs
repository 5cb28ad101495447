using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The event for new accounts: seven days of missions, and another seven to finish them.</summary>
public static class SevendayMissionHelper
{
    private const int OpenDays = 14;

    /// <summary>1 on the day on which the account was made.</summary>
    public static int CreateDay => User.GetUserCreatDay();

    public static int EndTime => TimeUtil.GetTimeOfUserDay(User.user.create_time, DayWatch.UserDayHour) + OpenDays * TimeUtil.DAY_SECONDS;

    private static UserComponent User => UserComponent.Instance;

    public static bool IsSevenDayTaskOpen(out int left_time) => (left_time = EndTime - TimeUtil.Now()) > 0;

    /// <summary>The latest open day with something to claim; else the latest with something to do; else the latest.</summary>
    public static MissionGroup GetSevenDaysDefaultGroup() => SevenDayTaskMissionGroupConfigCategory.Instance.GetAll().Values
        .Where(day => day.IsUnlock(CreateDay))
        .OrderByDescending(day => (_IsCanGetAwardInGroup(day.group), !_IsCanGetAwardInGroup(day.group) && _IsNotCompleteInGroup(day.group)))
        .ThenByDescending(day => day.day)
        .Select(day => day.group).FirstOrDefault(MissionGroup.None);

    private static bool _IsCanGetAwardInGroup(MissionGroup group) => Any(group, status => status.can_claim);

    private static bool _IsNotCompleteInGroup(MissionGroup group) => Any(group, status => status.is_under_way);

    private static bool Any(MissionGroup group, Func<MissionStatus, bool> test)
    {
        using var missions = MissionComponent.Instance.GetShowConfigs(group);
        return missions.List.Select(MissionStatus.Of).Any(status => status.is_unlocked && test(status));
    }
}
