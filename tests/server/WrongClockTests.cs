using Xunit;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>The machine's clock is wrong for a while. Whatever comes with time has to go on.</summary>
public sealed class WrongClockTests : ServerRules
{
    private const int Day = 24, Year = 365 * Day, HoursUntilEvening = 9, MostIdleHours = 12;

    /// <summary>By how many hours the machine's clock is ahead of the real time.</summary>
    private int _ahead;

    /// <summary>
    /// On the first days the machine starts with a wrong clock. The network sets it while he plays, or it stays wrong until the evening. In
    /// the end he may have had a day less than with a right clock: when it is set back between two starts, nobody can tell how much time
    /// has passed, and a day that has come early isn't given twice.
    /// </summary>
    [Theory]
    [InlineData(20, 8, 0)]
    [InlineData(5, 13, 0)]
    [InlineData(1, Day, 0)]
    [InlineData(1, Day, Day)]
    [InlineData(1, Year, 0)]
    [InlineData(1, Year, Year)]
    [InlineData(1, 100 * Year, 100 * Year)]
    [InlineData(5, 3 - Year, 0)]
    [InlineData(1, 3 - Year, 3 - Year)]
    public void A_wrong_clock_costs_no_more_than_a_day(int wrong_days, int ahead_at_start, int ahead_later)
    {
        const int RightDays = 3;
        Me.PassChapters(8);
        Me.Give(new ThingPowerParam(10_000));
        PlayDay(0, 0);
        var usual = PlayDay(0, 0);
        Assert.DoesNotContain(0, usual);

        var days = Enumerable.Range(0, wrong_days + RightDays)
            .Select(day => day < wrong_days ? PlayDay(ahead_at_start, ahead_later) : PlayDay(0, 0)).ToList();
        for (var kind = 0; kind < usual.Length; kind++)
            Assert.True(days.Sum(day => day[kind]) >= usual[kind] * (days.Count - 1), string.Join('\n', days.Select(day => string.Join(' ', day))));
        Assert.InRange((Server.Now - Server.Clock.GetUtcNow().ToUnixTimeSeconds()) / Clock.Hour, 0, Math.Max(0, ahead_at_start));
    }

    [Fact]
    public void An_account_that_an_earlier_game_has_stored_a_year_ahead_goes_on()
    {
        Me.PassChapters(8);
        SetClock(Year);
        Visit();
        SetClock(0);
        Server.Game.Run(call =>
        {
            // He has gone on playing with a right clock, and that game has stored no other time.
            var profile = call.Get(Me.Uid).Profile;
            profile.last_login_time = profile.last_offline_time = (int)Server.Clock.GetUtcNow().ToUnixTimeSeconds();
            call.Db.Run($"DELETE FROM latest_time");
            call.Db.Run($"INSERT INTO characters VALUES ('1', 'other', 1, 'damaged', 'no JSON')");
        });
        Server.Restart();
        Visit();
        Server.Play(60);
        Server.Skip(hours: Day);
        Assert.DoesNotContain(0, Visit());
    }

    /// <summary>He plays at noon and in the evening. Returns what there was of each kind.</summary>
    private int[] PlayDay(int ahead_at_start, int ahead_later)
    {
        SetClock(ahead_at_start);
        Server.Restart();
        var at_start = Visit();
        SetClock(ahead_later);
        Server.Play(120);
        var at_noon = Visit();

        Server.Skip(hours: HoursUntilEvening);
        SetClock(0);
        Server.Restart();
        var in_the_evening = Visit();
        Server.Skip(hours: Day - HoursUntilEvening);
        return [.. at_start.Select((count, kind) => count + at_noon[kind] + in_the_evening[kind])];
    }

    private void SetClock(int ahead)
    {
        Server.Clock.Skip(TimeSpan.FromHours(ahead - _ahead));
        _ahead = ahead;
    }

    /// <summary>Signs in and takes all there is: hours of idle rewards, free gifts, sweeps, and advertisements for the shop.</summary>
    private int[] Visit()
    {
        var me = Server.SignIn("me");
        var idle = Server.Now - me.Post<MsgAfkReward>(SERVER_API_AFK_REWARD_REFRESH).last_pick_reward_time;
        me.Try(SERVER_API_AFK_REWARD_GET);
        return
        [
            Math.Clamp(idle / Clock.Hour, 0, MostIdleHours), Count(SERVER_API_WEEKDAY_GIFT_FREE), Count(SERVER_API_AFK_SWEEP_REWARD_GET),
            Count(SERVER_API_SHOP_REFRESH, new { shop_type = ShopType.Daily, ad = true }),
        ];

        int Count(string path, object? form = null)
        {
            var count = 0;
            while (me.Try(path, form) == ResultCode.Success) count++;
            return count;
        }
    }
}
