namespace Zanpari.Server;

/// <summary>A moment, and the days, weeks and months of the server's zone around it. All times are seconds since 1970.</summary>
/// <param name="Offset">How far the zone is ahead of UTC.</param>
public sealed record Clock(int Now, int Offset)
{
    public const int Hour = 3600, Day = 24 * Hour, Week = 7 * Day;

    /// <summary>The hour at which a game day begins.</summary>
    public const int DayHour = 5;

    /// <summary>Weeks are counted from a Monday: 5 January 1970.</summary>
    private const int FirstMonday = 4 * Day;

    /// <summary>When the present game day began.</summary>
    public int Today => LastHour(DayHour);

    public int Tomorrow => Today + Day;
    public int Midnight => LastHour(0);

    /// <summary>When it last struck this hour of the day; that may be now.</summary>
    public int LastHour(int hour) => Floor(hour * Hour, Day);

    /// <summary>When it next strikes this hour of the day; always ahead.</summary>
    public int NextHour(int hour) => LastHour(hour) + Day;

    /// <summary>The seconds since then; 0 if the clock has been set back beyond it.</summary>
    public int Since(int time) => Math.Max(0, Now - time);

    /// <summary>
    /// When the game day of something that happened began. As in the client, a day's first second belongs to the one before.
    /// </summary>
    public int DayOf(int time) => (this with { Now = time - 1 }).Today;

    /// <summary>The number of the present game day, if that of <paramref name="start"/> is the first.</summary>
    public int DayNumber(int start) => Since(DayOf(start)) / Day + 1;

    /// <summary>When the present period began; 0 for what never starts anew.</summary>
    public int Start(RefreshTime period) => period switch
    {
        RefreshTime.DailyRefesh => Today,
        RefreshTime.WeeklyRefresh => Floor(FirstMonday + DayHour * Hour, Week),
        RefreshTime.DoubleWeeklyRefresh => Floor(FirstMonday + DayHour * Hour, 2 * Week),
        RefreshTime.MonthlyRefresh => Month(0),
        _ => 0,
    };

    /// <summary>When the next period begins; 0 for never.</summary>
    public int Next(RefreshTime period) => period switch
    {
        RefreshTime.DailyRefesh => Tomorrow,
        RefreshTime.WeeklyRefresh => Start(period) + Week,
        RefreshTime.DoubleWeeklyRefresh => Start(period) + 2 * Week,
        RefreshTime.MonthlyRefresh => Month(1),
        _ => 0,
    };

    /// <summary>
    /// Tells when the season after one that is over ends. In another time zone the old end can come once more, less than a day later, and
    /// mustn't cut the new season short.
    /// </summary>
    public Clock AfterSeason(int end) => this with { Now = Math.Max(Now, end + Day - 1) };

    private int Floor(int phase, int length) => Now - (int)((((long)Now + Offset - phase) % length + length) % length);

    private int Month(int ahead)
    {
        var today = DateTime.UnixEpoch.AddSeconds(Today + Offset);
        return (int)(today.AddDays(1 - today.Day).AddMonths(ahead) - DateTime.UnixEpoch).TotalSeconds - Offset;
    }
}
