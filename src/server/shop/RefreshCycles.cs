namespace Zanpari.Server;

public static class RefreshCycles
{
    /// <summary>When the present cycle ends. Never 0, which to the client is a time that has passed.</summary>
    public static int End(this Clock clock, RefreshCycle cycle) => cycle switch
    {
        RefreshCycle.Daily => clock.Next(RefreshTime.DailyRefesh),
        RefreshCycle.Weekly => clock.Next(RefreshTime.WeeklyRefresh),
        RefreshCycle.Monthly => clock.Next(RefreshTime.MonthlyRefresh),
        _ => int.MaxValue,
    };
}
