using System.Globalization;
using System.Text;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The game's clock: seconds since 1970 as the server counts them, and the days of the server's time zone. Every timer and
/// countdown of the account goes by it. Until the sign-in has brought the server's time, the device's serves.
/// </summary>
public static class TimeUtil
{
    public const int MINUTE_SECONDS = 60;
    public const int HOUR_SECONDS = 60 * MINUTE_SECONDS;
    public const int DAY_SECONDS = 24 * HOUR_SECONDS;

    private static int _server_client_utc_interval;
    private static TimeSpan? _base_utc_offset;

    private static TimeSpan UtcOffset => _base_utc_offset ?? TimeInfo.Clock.LocalTimeZone.BaseUtcOffset;

    /// <summary>Sets the clock by the server's time and the offset of its zone, both in seconds.</summary>
    public static void Update(int server_time_now, int server_time_offset)
    {
        _server_client_utc_interval = server_time_now - DeviceNow();
        _base_utc_offset = TimeSpan.FromSeconds(server_time_offset);
        EventSystem.Instance.PublishSync(new TimeInitialize());
    }

    public static int Now() => _server_client_utc_interval + DeviceNow();

    public static long NowMs() => TimeInfo.Clock.GetUtcNow().ToUnixTimeMilliseconds() + _server_client_utc_interval * 1000L;

    /// <summary>Date and time where the server is.</summary>
    public static DateTime ConvertToDateTime(int timestamp) => DateTime.UnixEpoch.AddSeconds(timestamp) + UtcOffset;

    public static int DateTimeParseUnixTimestamp(DateTime time) => (int)(time - UtcOffset - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>The midnight before a time.</summary>
    public static int GetTimeOfDay(int unix_time) => DateTimeParseUnixTimestamp(ConvertToDateTime(unix_time).Date);

    public static int GetTimeOfToday() => GetTimeOfDay(Now());
    public static int GetTimeOfTommorrow() => GetTimeOfToday() + DAY_SECONDS;

    /// <summary>Whether a record's refresh time has come. 0 stands for never.</summary>
    public static bool HasLapsed(int refresh_time) => refresh_time != 0 && Now() >= refresh_time;

    /// <summary>The time lies before today.</summary>
    public static bool IsCrossDay(int timestamp) => timestamp < GetTimeOfToday();

    /// <summary>In how many days a time comes, this one included.</summary>
    public static int CompareDays(int timestamp) => Math.Max(1, (timestamp - Now()) / DAY_SECONDS + 1);

    /// <summary>When the player's present day began. It changes right after the first second of that hour.</summary>
    public static int GetTimeOfUserToday(int offset_hour) => GetTimeOfUserDay(Now(), offset_hour);

    public static int GetTimeOfUserDay(int timestamp, int offset_hour)
    {
        var change = GetTimeOfDay(timestamp) + offset_hour * HOUR_SECONDS;
        return change >= timestamp ? change - DAY_SECONDS : change;
    }

    /// <summary>When the player's next day begins.</summary>
    public static int GetTimeOfUserTommorrow(int offset_hour) => GetTimeOfUserToday(offset_hour) + DAY_SECONDS;

    public static string GetYYMMDDHHMMSSText(int timestamp) => ToText(ConvertToDateTime(timestamp), "yyyy-MM-dd HH:mm:ss");
    public static string GetStrYYMMDD(int timestamp) => ToText(ConvertToDateTime(timestamp), "yyyy-MM-dd");
    public static string GetStrMMDD(int timeStamp) => ToText(ConvertToDateTime(timeStamp), "MM.dd");

    /// <summary>For durations and times that know no zone.</summary>
    public static string Format(int time, string format) => ToText(DateTime.UnixEpoch.AddSeconds(time), format);

    /// <summary>A countdown in its two largest units: "01天03小时". Nothing for what is over.</summary>
    public static string GetColdDownText(int seconds)
    {
        if (seconds < 0) return "";
        var days = seconds / DAY_SECONDS;
        var hours = seconds % DAY_SECONDS / HOUR_SECONDS;
        var minutes = seconds % HOUR_SECONDS / MINUTE_SECONDS;
        var rest = seconds % MINUTE_SECONDS;
        if (days > 0)
            return Pair(days, LocalizeKey.time_day, hours, LocalizeKey.time_hour);
        if (hours > 0)
            return Pair(hours, LocalizeKey.time_hour, minutes, LocalizeKey.time_minute);
        if (minutes > 0)
            return Pair(minutes, LocalizeKey.time_minute, rest, LocalizeKey.time_second);
        return Unit(rest, LocalizeKey.time_second).TrimEnd();

        static string Pair(int large, LocalizeKey large_unit, int small, LocalizeKey small_unit) =>
            (Unit(large, large_unit) + (small > 0 ? Unit(small, small_unit) : "")).TrimEnd();
    }

    /// <summary>A countdown as a clock: "27:46:40". Where a separator isn't given, it is a colon, and none at the end.</summary>
    public static string GetColdDownText(
        int timestamp, bool show_hh, bool show_mm, bool show_ss, string? hour_split = null, string? minute_split = null,
        string? second_split = null)
    {
        if (timestamp < 0) return "";
        var text = new StringBuilder();
        if (show_hh)
            text.Append($"{timestamp / HOUR_SECONDS:00}").Append(string.IsNullOrEmpty(hour_split) ? ":" : hour_split);
        if (show_mm)
            text.Append($"{timestamp % HOUR_SECONDS / MINUTE_SECONDS:00}").Append(string.IsNullOrEmpty(minute_split) ? ":" : minute_split);
        if (show_ss) text.Append($"{timestamp % MINUTE_SECONDS:00}").Append(second_split);
        return text.ToString();
    }

    /// <summary>A countdown in the chosen units; days only while there are any.</summary>
    public static string GetDayColdDownText(int timestamp, bool show_dd, bool show_hh, bool show_mm, bool show_ss)
    {
        if (timestamp < 0) return "";
        var text = new StringBuilder();
        if (show_dd && timestamp >= DAY_SECONDS)
            text.Append(Unit(timestamp / DAY_SECONDS, LocalizeKey.time_day));
        if (show_hh) text.Append(Unit(timestamp % DAY_SECONDS / HOUR_SECONDS, LocalizeKey.time_hour));
        if (show_mm) text.Append(Unit(timestamp % HOUR_SECONDS / MINUTE_SECONDS, LocalizeKey.time_minute));
        if (show_ss) text.Append(Unit(timestamp % MINUTE_SECONDS, LocalizeKey.time_second));
        return text.ToString().TrimEnd();
    }

    private static int DeviceNow() => (int)TimeInfo.Clock.GetUtcNow().ToUnixTimeSeconds();

    private static string ToText(DateTime time, string format) => time.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Units in Latin letters are written "4d 16h": without a leading zero, and with a space after each.</summary>
    private static string Unit(int count, string unit) => Ascii.IsValid(unit) ? $"{count}{unit} " : $"{count:00}{unit}";
}

/// <summary>Does something at a time of the server, and looks again when that time is set.</summary>
public interface IUpdateOnTime
{
    void OnTimeIntialize();
}

public sealed class OnTimeInitialize : AEvent<TimeInitialize>
{
    /// <summary>Whoever waits for a server time is in here as long as he lives.</summary>
    public static readonly HashSet<IUpdateOnTime> all = [];

    protected override Task Run(TimeInitialize args)
    {
        // Who looks again may end, or start another.
        foreach (var waiting in all.ToArray()) waiting.OnTimeIntialize();
        return Task.CompletedTask;
    }
}
