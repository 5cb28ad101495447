/*
 * Drives the engine loop by hand, so that waits can be checked in exact tick counts instead of
 * real time. Each test creates waits, turns the loop with Loop.Tick or cancels something, and
 * looks at which tasks have ended. The loop, its Failed handler and Time.Scale are static; the
 * handler is swapped before each test and put back after it.
 */
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class WaitTests : IDisposable
{
    private readonly List<Exception> _failures = [];
    private readonly Action<Exception> _log = Loop.Failed;

    public WaitTests()
    {
        Loop.Start(new NoWindow());
        Loop.Failed = _failures.Add;
    }

    public void Dispose() => Loop.Failed = _log;

    /// <summary>
    /// Gives the number of ticks a task took: 0 if it was complete already, 100 if it did not end
    /// within the cap.
    /// </summary>
    private static int TicksUntil(Task task, double step = 0.1)
    {
        var ticks = 0;
        for (; !task.IsCompleted && ticks < 100; ticks++) Loop.Tick(step);
        return ticks;
    }

    [Fact]
    public void Waits_count_by_their_clock()
    {
        Time.Scale = 2;
        // At double speed a 0.1 tick counts as 0.2, so one second takes 5 ticks; the real clock
        // ignores the scale and takes 10.
        Assert.Equal(5, TicksUntil(Wait.Seconds(1)));
        Assert.Equal(10, TicksUntil(Wait.Seconds(1, clock: WaitClock.Real)));
        // Even a wait of no length lasts until the next tick.
        Assert.Equal(1, TicksUntil(Wait.Milliseconds(0)));
        Assert.Equal(3, TicksUntil(Wait.Frames(3)));
        Assert.Equal(5, TicksUntil(Wait.FixedSteps(30)));
        Time.Scale = 0;
        // With the clock stopped the wait cannot end, so the count runs to its cap, while the
        // provider's clock goes on.
        Assert.Equal(100, TicksUntil(Wait.Seconds(0.1)));
        Assert.Equal(3, TicksUntil(Task.Delay(TimeSpan.FromSeconds(0.3), Time.Provider)));
    }

    [Fact]
    public async Task A_cancelled_wait_fails_or_says_so()
    {
        var source = new CancellationTokenSource();
        var failing = Wait.Seconds(9, source.Token);
        var saying = Wait.Until(() => false, source.Token).OrCancelled();
        source.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => failing);
        // No tick has run: cancelling alone completes the wait, and OrCancelled turns that into
        // true.
        Assert.True(saying.IsCompletedSuccessfully && await saying);
        Assert.True(Wait.NextFrame(source.Token).IsCanceled);
    }

    [Fact]
    public void A_nodes_waits_end_with_it_unless_it_moves_out_in_time()
    {
        var window = new Node("window");
        var row = new Node("row", window);
        var coin = new Node("coin", window);
        var waits = new[] { window, row, coin }.Select(node => Wait.Seconds(9, node.Token)).ToArray();
        window.Destroy();
        // Destroy cancels the window's own token at once but its children's by the next tick, so a
        // coin detached in between keeps its wait.
        coin.SetParent(null);
        Assert.True(waits[0].IsCanceled);
        Loop.Tick(0.1);
        Assert.Equal([true, true, false], waits.Select(wait => wait.IsCanceled));
        Assert.True(Wait.NextFrame(row.Token).IsCanceled);
    }

    [Fact]
    public void A_failing_condition_fails_its_own_wait_only()
    {
        var turns = 0;
        // The first check gives false and the second throws.
        var failing = Wait.Until(() => turns++ > 0 ? throw new FormatException() : false);
        var other = Wait.Frames(2);
        Assert.Equal(1, TicksUntil(failing));
        Assert.IsType<FormatException>(failing.Exception!.InnerException);
        // One of its two frames went by while the other wait failed.
        Assert.Equal(1, TicksUntil(other));
    }

    [Fact]
    public void Tasks_go_on_inside_the_call_that_completes_them()
    {
        var source = new TaskCompletionSource();
        var heard = "";
        async void Listen()
        {
            await source.Task;
            heard += "task ";
            await Wait.NextFrame();
            heard += "frame";
        }
        Listen();
        source.SetResult();
        // The listener went on inside SetResult; had it been queued for a tick, nothing would be
        // heard yet.
        Assert.Equal("task ", heard);
        Loop.Tick(0.1);
        Assert.Equal("task frame", heard);
    }
}
