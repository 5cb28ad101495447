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
        Assert.InRange(HoursAhead(), 0, Math.Max(0, ahead_at_start));
    }

    /// <summary>Two systems on one PC read its clock differently, and the network sets it soon after each start.</summary>
    [Theory]
    [InlineData(8, 5, 5, 14)]
    [InlineData(-8, 5, 5, 14)]
    [InlineData(8, 2, 2, 2, 2, 16)]
    [InlineData(-8, 2, 2, 2, 2, 16)]
    public void A_clock_that_is_wrong_at_each_start_never_leads_a_whole_day_ahead(int ahead_at_start, params int[] breaks)
    {
        for (var day = 0; day < 10; day++)
        {
            foreach (var hours in breaks)
            {
                Server.Skip(hours: hours);
                StartWith(ahead_at_start);
                Assert.InRange(HoursAhead(), 0, Day - 1);
            }
        }
        Server.Skip(hours: Day);
        StartWith(0);
        Assert.Equal(0, HoursAhead());
    }

    /// <summary>Without its battery a machine starts in the past, and the network sets its clock soon after.</summary>
    [Theory]
    [InlineData(Day + 7)]
    [InlineData(10 * Day + 7)]
    [InlineData(40 * Day + 7)]
    [InlineData(27 * Year + 7)]
    public void A_clock_that_starts_far_behind_and_is_set_right_adds_no_time(int behind)
    {
        foreach (var hours in (int[])[5, 5, 14, 2, 2, 2, 2, 16, 12, 12, 24, 40 * Day, 5])
        {
            Server.Skip(hours: hours);
            StartWith(-behind);
            Assert.Equal(0, HoursAhead());
        }
    }

    [Theory]
    [InlineData(8)]
    [InlineData(10 * Day + 7)]
    [InlineData(27 * Year + 7)]
    public void Nor_does_it_if_the_player_leaves_right_after_it_was_set(int behind)
    {
        Server.SignIn("me");
        for (var start = 0; start < 5; start++)
        {
            Server.Skip(hours: 5);
            SetClock(-behind);
            Server.Restart();
            var me = Server.SignIn("me");
            SetClock(0);
            me.Post<MsgTimeResult>(SERVER_API_GET_SERVER_TIME);
            Server.Play(1);
            Assert.Equal(0, HoursAhead());
        }
    }

    [Fact]
    public void The_sleep_of_a_machine_that_started_ahead_counts_in_full()
    {
        Me.PassChapters(8);
        StartWith(8);
        Visit();
        Server.Skip(hours: 9);
        Assert.Equal(9, Visit()[0]);
    }

    [Fact]
    public void After_a_clock_was_a_year_and_some_hours_ahead_the_day_begins_at_its_hour_again()
    {
        StartWith(Year + 5);
        foreach (var hours in (int[])[15, 9, 30, 18])
        {
            Server.Skip(hours: hours);
            StartWith(0);
        }
        Assert.Equal(0, HoursAhead() % Day);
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
        // The first day may have to make up for the hours by which that clock was ahead besides its days.
        Server.Skip(hours: 2 * Day);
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

    private void StartWith(int ahead)
    {
        SetClock(ahead);
        Server.Restart();
        Server.SignIn("me");
        SetClock(0);
        Server.SignIn("me");
    }

    private int HoursAhead() => (int)(Server.Now - Server.Clock.GetUtcNow().ToUnixTimeSeconds()) / Clock.Hour;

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
