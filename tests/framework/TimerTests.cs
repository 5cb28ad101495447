/*
 * Checks the TimerComponent in virtual time: callbacks note their names in _fired, and Frame or
 * Play moves the clock and runs what is due. Times are in milliseconds, while Frame and Play take
 * seconds. The tests cover order, removal, failure and waits counted in frames.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class TimerTests : World
{
    private readonly TimerComponent _timers = Game.Scene.AddComponent<TimerComponent, bool>(false);
    private readonly List<string> _fired = [];

    [Fact]
    public void Timers_fire_when_due_in_the_order_of_their_time()
    {
        _timers.NewOnceTimer(500, () => _fired.Add("once after twice 500"));
        _timers.NewRepeatedTimer(400, () => _fired.Add("every 400"));
        _timers.NewOnceTimer(500, () => _fired.Add("its neighbour"));

        Play(0.95);
        // A once timer fires only after twice its time, 1000 ms for 500, so just the repeated one
        // has fired so far. The frame of 0.15 s then goes past 1000 ms.
        Assert.Equal(["every 400", "every 400"], _fired);
        Frame(0.15);
        Assert.Equal(["once after twice 500", "its neighbour"], _fired[2..]);
        Play(1);
        Assert.Equal(2, _fired.Count(text => text != "every 400"));
    }

    [Fact]
    public void A_removed_timer_never_fires()
    {
        long doomed = 0;
        // Removes a timer that is due in the same frame, just before its turn. The ref form also
        // sets the variable to 0.
        _timers.NewOnceTimer(100, () => _timers.Remove(ref doomed));
        doomed = _timers.NewOnceTimer(100, () => _fired.Add("doomed"));
        var early = _timers.NewOnceTimer(100, () => _fired.Add("early"));

        Assert.True(_timers.Remove(early));
        // A spent id and the id 0 are answered with false, not with an exception.
        Assert.False(_timers.Remove(early));
        Assert.False(_timers.Remove(0));
        Play(1);
        Assert.Empty(_fired);
        Assert.Equal(0, doomed);
    }

    [Fact]
    public void A_timer_started_by_a_timer_waits_for_the_next_frame()
    {
        // A timer of 0 ms set inside a callback has to wait a frame; otherwise one that renews
        // itself would never let the frame end.
        _timers.NewOnceTimer(0, () => _timers.NewOnceTimer(0, () => _fired.Add("second")));
        Frame();
        Assert.Empty(_fired);
        Frame();
        Assert.Equal(["second"], _fired);
    }

    [Fact]
    public void A_failing_callback_holds_the_others_up_for_one_frame_only()
    {
        _timers.NewOnceTimer(0, () => throw new InvalidOperationException("broken timer"));
        _timers.NewOnceTimer(0, () => _fired.Add("behind it"));
        // The exception is logged and ends this frame's round. The timer behind it isn't lost, but
        // fires a frame later.
        Frame();
        Assert.Contains("broken timer", Assert.Single(Logged.Errors));
        Frame();
        Assert.Equal(["behind it"], _fired);
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void A_change_of_the_devices_date_moves_no_timer(int hours)
    {
        var date = Time.Date;
        try
        {
            _timers.NewRepeatedTimer(1000, () => _fired.Add("beat"));
            Play(2.5);
            // The device's date jumps in the middle of the run. Timers bound to it would stall for
            // an hour at -1 or come too early at +1; four beats show neither.
            Time.Date = () => date().AddHours(hours);
            Play(2.5);
            Assert.Equal(4, _fired.Count);
        }
        finally
        {
            // The date is static and must be put back even when a check fails.
            Time.Date = date;
        }
    }

    [Fact]
    public async Task A_frame_wait_tells_whether_it_was_cancelled()
    {
        var cancelling = new CancellationTokenSource();
        var passed = _timers.WaitFrame(2, WaitPhase.Update);
        var cancelled = _timers.WaitFrame(2, WaitPhase.Update, cancelling.Token);
        cancelling.Cancel();
        Frame();
        Assert.False(passed.IsCompleted);
        Frame();
        Assert.True(passed.IsCompleted);
        // The result is true for a cancelled wait, so awaiting it throws nothing and the caller
        // has to look at the value.
        Assert.False(await passed);
        Assert.True(await cancelled);
    }
}
