using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("enable_groups")]
public sealed class EnableGroupState
{
    /// <summary>The start of the day of which the client has been told.</summary>
    public int told_day;
}

/// <summary>The time windows of the seven-day missions, the holiday and the mainline. They follow from the clock alone.</summary>
public sealed class EnableGroups : Area
{
    private const int DaysForSevenDayMissions = 14;

    private static readonly EnableGroup[] All = [.. Enum.GetValues<EnableGroup>().Where(group => group != EnableGroup.None)];

    /// <summary>Windows open and close only when a day begins.</summary>
    public override void CatchUp(Player player)
    {
        var state = player.Get<EnableGroupState>();
        if (state.told_day == player.Clock.Today) return;
        if (state.told_day != 0)
            foreach (var group in All)
            {
                var (then, now) = (At(player.Clock with { Now = state.told_day }, player, group), Of(player, group));
                if ((then.enable, then.start_timestamp) != (now.enable, now.start_timestamp))
                    player.Push(ProcDefination.EnableGroupPush, now);
            }
        state.told_day = player.Clock.Today;
    }

    [Endpoint(SERVER_API_ENABLE_GROUP_LOAD_ALL)]
    public static MsgGroupEnableList LoadAll(Player player) => new() { list = [.. All.Select(group => Of(player, group))] };

    [Endpoint(SERVER_API_ENABLE_GROUP_LOAD_ONE)]
    public static MsgGroupEnable Of(Player player, EnableGroup group) => At(player.Clock, player, group);

    /// <summary>Whether something done at that time still counts: it lies in the present period and in the group's window.</summary>
    public static bool Counts(Player player, int time, RefreshTime period, EnableGroup group) =>
        time >= player.Clock.Start(period) && time >= Of(player, group).start_timestamp;

    private static MsgGroupEnable At(Clock clock, Player player, EnableGroup group)
    {
        var first_day = clock.DayOf(player.Profile.create_time);
        var last_of_week = first_day + DaysForSevenDayMissions * Clock.Day;
        var (start, end) = group switch
        {
            EnableGroup.None => (0, int.MaxValue),
            EnableGroup.Mainline => (first_day, int.MaxValue),
            EnableGroup.ActivityHoliday => (clock.Start(Holiday.Period), clock.Next(Holiday.Period)),
            EnableGroup.SevenDayMissionAll => (first_day, last_of_week),
            _ => (first_day + (group - EnableGroup.SevenDayMission1) * Clock.Day, last_of_week),
        };
        // The client's claim test looks at the switch and the end only, so the switch stays off until the start.
        var enable = start <= clock.Now && clock.Now < end;
        return new MsgGroupEnable { group = group, start_timestamp = start, end_timestamp = end, enable = enable };
    }
}
