/*
 * Checks a lock that is waited for by type and key and handed on in the order of asking. Wait
 * gives a task whose result is the hold; disposing that result frees the key, and the next in line
 * gets it in a later Frame. A time in milliseconds limits a hold once others wait, and Play moves
 * the virtual clock past it.
 */
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class LockTests : World
{
    private const int UI = UniTaskLockComponent.UI;
    private readonly UniTaskLockComponent _locks = Game.Scene.AddComponent<UniTaskLockComponent, int>(11);

    [Fact]
    public void A_key_goes_from_holder_to_holder_in_the_order_of_their_coming()
    {
        var a = _locks.Wait(UI, 7);
        var b = _locks.Wait(UI, 7);
        var c = _locks.Wait(UI, 7);
        Assert.True(a.IsCompletedSuccessfully);
        // Another key or another type is another lock, free at once.
        Assert.True(_locks.Wait(UI, 8).IsCompleted);
        Assert.True(_locks.Wait(1, 7).IsCompleted);

        a.Result.Dispose();
        // A second Dispose of the same hold must do nothing, or the key would move on twice and c
        // would get it together with b.
        a.Result.Dispose();
        Assert.False(b.IsCompleted);
        Frame();
        Assert.Equal(2, b.Result.level);
        Assert.False(c.IsCompleted);

        b.Result.Dispose();
        Frame();
        Assert.Equal(3, c.Result.level);
        c.Result.Dispose();
        Frame();
        // The level counts the holders in an unbroken row. With nobody left waiting it starts at 1
        // again.
        Assert.Equal(1, _locks.Wait(UI, 7).Result.level);
    }

    [Fact]
    public void A_long_hold_that_delays_nobody_is_no_error()
    {
        var slow = _locks.Wait(UI, 7, time: 3000).Result;
        Play(4);
        slow.Dispose();
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void A_holder_who_takes_too_long_loses_the_key()
    {
        var slow = _locks.Wait(UI, 7, time: 3000, name: "UIShopPage").Result;
        // A time of 0 sets no limit: this hold still stands after the 100 seconds played below.
        var next = _locks.Wait(UI, 7, time: 0);
        Play(2.9);
        Assert.False(next.IsCompleted);
        Play(0.2);
        Assert.True(next.IsCompleted);

        // The late holder no longer owns the key. If this Dispose freed it, third would get in
        // beside next.
        slow.Dispose();
        Assert.StartsWith("[UniTaskLock] timed out! 11 7 1 UIShopPage", Assert.Single(Logged.Errors));
        var third = _locks.Wait(UI, 7);
        Play(100);
        Assert.False(third.IsCompleted);
    }

    [Fact]
    public void A_deadline_ends_with_the_life_of_its_lock()
    {
        _locks.Wait(UI, 7, time: 1000).Result.Dispose();
        Frame();
        // If the deadline of 1000 ms outlived its own lock, it would end this hold within the 2
        // seconds played, and next would get the key.
        var reused = _locks.Wait(UI, 7, time: 0);
        var next = _locks.Wait(UI, 7);
        Play(2);
        Assert.False(next.IsCompleted);
        Assert.False(reused.Result.IsDisposed);
    }

    [Fact]
    public void Who_is_cancelled_while_he_waits_leaves_the_key_to_the_next()
    {
        var cancelling = new CancellationTokenSource();
        var holder = _locks.Wait(UI, 7);
        var cancelled = _locks.Wait(UI, 7, cancelling.Token);
        var next = _locks.Wait(UI, 7);
        cancelling.Cancel();
        // The wait is cancelled at once, without a frame, and its place in the row is passed over
        // later.
        Assert.True(cancelled.IsCanceled);

        holder.Result.Dispose();
        Frame();
        Assert.True(next.IsCompletedSuccessfully);
    }
}
