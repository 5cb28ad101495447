/*
 * Defines the periods after which counts start anew, such as TicketConfig's purchases and
 * advertisements, and a table keyed by period.
 */
namespace Zanpari.Model;

/// <summary>How often something starts anew.</summary>
public enum RefreshTime
{
    None = 0,
    DailyRefesh = 1,
    WeeklyRefresh = 2,
    MonthlyRefresh = 3,
    DoubleWeeklyRefresh = 4,
}

public sealed class RefreshTimeConfig
{
    [Key] public RefreshTime type;
}

public sealed class RefreshTimeConfigCategory : EnumCategory<RefreshTimeConfigCategory, RefreshTime, RefreshTimeConfig>;
