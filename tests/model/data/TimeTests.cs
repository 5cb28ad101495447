/*
 * Tests TimeUtil against a clock that moves only by hand. TimeUtil.Update tells it the server's
 * time and zone offset, and later readings add what the clock has advanced since. TimeInfo.Clock
 * is static, so the constructor swaps it and Dispose puts the previous one back.
 */
using Xunit;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

public sealed class TimeTests : IDisposable
{
    /// <summary>
    /// Taken by the initialiser, before the constructor body replaces the clock.
    /// </summary>
    private readonly TimeProvider _before = TimeInfo.Clock;
    private readonly Clock _clock = new();

    public TimeTests() => TimeInfo.Clock = _clock;

    public void Dispose()
    {
        TimeInfo.Clock = _before;
        Game.Close();
    }

    [Fact]
    public void The_server_says_what_time_and_what_day_it_is()
    {
        _clock.Now = new DateTimeOffset(2024, 3, 1, 16, 58, 0, TimeSpan.Zero);
        // The device is two minutes behind the server, and the zone is 8 hours ahead of UTC.
        TimeUtil.Update(Seconds(2024, 3, 1, 17), 8 * TimeUtil.HOUR_SECONDS);
        _clock.Now += TimeSpan.FromMilliseconds(5500);

        Assert.Equal(Seconds(2024, 3, 1, 17) + 5, TimeUtil.Now());
        // Now drops the half second that NowMs keeps. The L matters, since these seconds times
        // 1000 overflow an int.
        Assert.Equal((Seconds(2024, 3, 1, 17) + 5) * 1000L + 500, TimeUtil.NowMs());
        Assert.Equal("2024-03-02 01:00:05", TimeUtil.GetYYMMDDHHMMSSText(TimeUtil.Now()));
        // The server's day began at 16:00 UTC, which is midnight in its zone. That is why 15:00
        // lies on another day below.
        Assert.Equal(Seconds(2024, 3, 1, 16), TimeUtil.GetTimeOfToday());
        Assert.Equal(TimeUtil.Now(), TimeUtil.DateTimeParseUnixTimestamp(TimeUtil.ConvertToDateTime(TimeUtil.Now())));
        Assert.True(TimeUtil.IsCrossDay(Seconds(2024, 3, 1, 15)) && !TimeUtil.IsCrossDay(Seconds(2024, 3, 1, 16)));
        // Days are counted with both ends, so the same day gives 1 and the next one 2.
        Assert.Equal((2, 1), (TimeUtil.CompareDays(TimeUtil.Now() + 30 * 3600), TimeUtil.CompareDays(TimeUtil.Now() - 3600)));
    }

    [Theory]
    [InlineData(4 * 3600 + 3599, -19, 5)]
    [InlineData(5 * 3600, -19, 5)]
    [InlineData(5 * 3600 + 1, 5, 29)]
    public void The_players_day_changes_right_after_its_hour(int now, int began, int ends)
    {
        var midnight = Seconds(2024, 3, 2, 0);
        TimeUtil.Update(midnight + now, 0);
        // At exactly 05:00:00 the old day still runs, from 5 o'clock yesterday (-19 hours) to 5
        // o'clock today. One second later both ends move on by 24 hours.
        Assert.Equal(midnight + began * 3600, TimeUtil.GetTimeOfUserToday(5));
        Assert.Equal(midnight + ends * 3600, TimeUtil.GetTimeOfUserTommorrow(5));
    }

    [Theory]
    [InlineData(-1, "", "", "")]
    [InlineData(0, "00秒", "00:00:00", "00小时00分00秒")]
    [InlineData(61, "01分01秒", "00:01:01", "00小时01分01秒")]
    [InlineData(3600, "01小时", "01:00:00", "01小时00分00秒")]
    [InlineData(100_000, "01天03小时", "27:46:40", "01天03小时46分40秒")]
    public void Countdowns(int seconds, string shortest, string clock, string all)
    {
        // The short text drops smaller units: 100,000 seconds are 1 day, 3 hours, 46 minutes and
        // 40 seconds, and only days and hours are shown. The clock form folds the day into 27
        // hours. Negative time gives an empty text.
        Assert.Equal(shortest, TimeUtil.GetColdDownText(seconds));
        Assert.Equal(clock, TimeUtil.GetColdDownText(seconds, true, true, true));
        Assert.Equal(all, TimeUtil.GetDayColdDownText(seconds, true, true, true, true));
    }

    private static int Seconds(int year, int month, int day, int hour) =>
        (int)new DateTimeOffset(year, month, day, hour, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now = DateTimeOffset.UnixEpoch;
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
