/*
 * Checks when tweens and sequences run, end, repeat and give way to each other. The constructor
 * starts the loop without a window and makes a node, and Play then moves time on, so the results
 * do not depend on the real clock. The node's parent is scaled to 0.01, which sets world positions
 * apart from anchored ones.
 */
using System.Numerics;
using Xunit;
using static Zanpari.Engine.Tests.Frames;

namespace Zanpari.Engine.Tests;

public sealed class TweenTests
{
    private readonly Node _node;

    public TweenTests()
    {
        Loop.Start(new NoWindow());
        _node = new Node("node", new Node("parent") { LocalScale = new Vector3(0.01f) });
    }

    [Fact]
    public async Task A_tween_has_ended_when_a_wait_of_its_length_ends()
    {
        // The wait starts before the tween and lasts as long. Whoever goes on after it must find
        // the final value, not that of one frame earlier.
        var waited = Wait.Milliseconds(500);
        _node.MoveAnchoredTo(new Vector2(100, 0), 0.5).Eased(Ease.Linear);
        Play(0.25);
        Assert.Equal(50, _node.AnchoredPosition.X, 0.01f);
        while (!waited.IsCompleted) Play(1 / 60.0);
        Assert.Equal(100, _node.AnchoredPosition.X);
        await waited;
    }

    [Fact]
    public void Setting_a_property_or_starting_anew_ends_the_old_tween_of_it_and_no_other()
    {
        var ended = 0;
        var x = _node.MoveAnchoredXTo(100, 1);
        var y = _node.MoveAnchoredYTo(100, 1);
        x.Then(() => ended++);
        var scale = _node.ScaleTo(2, 1);
        Play(0.5);
        _node.MoveAnchoredXTo(0, 1);
        _node.LocalScale = Vector3.One;
        Play(0.1);
        Assert.False(x.Running);
        Assert.True(y.Running);
        Assert.False(scale.Running);
        Play(1);
        // The count stays 0: a tween that is replaced does not run its Then, as it did not reach
        // its end.
        Assert.Equal((new Vector2(0, 100), Vector3.One, 0), (_node.AnchoredPosition, _node.LocalScale, ended));
    }

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(true, 1, 1)]
    public void Killing_in_the_delay_leaves_the_value_or_completes_with_its_calls(bool complete, float value, int calls)
    {
        var called = 0;
        var image = _node.Add<Image>(image => image.FillAmount = 0);
        var tween = image.FillTo(1, 0.5).After(0.5).Then(() => called++);
        Play(0.2);
        Tweens.Kill(_node, complete);
        // Further kills find nothing left to end. The value stays 0 after a plain kill, even when
        // the last one asks for completion, and the call is not made twice after a completing one.
        Tweens.Kill(_node, complete);
        tween.Kill(true);
        Play(2);
        Assert.Equal((value, calls), (image.FillAmount, called));
    }

    [Fact]
    public void Members_of_a_sequence_read_their_start_in_their_turn_and_repeat_from_it()
    {
        var calls = 0;
        var sequence = new Sequence().Append(_node.MoveAnchoredXTo(10, 1).Eased(Ease.Linear)).AppendPause(1)
            .Append(_node.MoveAnchoredXTo(20, 1).Eased(Ease.Linear)).AppendCall(() => calls++).Loop();
        _node.AnchoredPosition = new Vector2(6, 0);
        var seen = new List<float>();
        for (var i = 0; i < 12; i++)
        {
            Play(0.5);
            seen.Add(MathF.Round(_node.AnchoredPosition.X, 2));
        }
        // The first move starts from 6, set after the sequence was built. A round takes 3 s or six
        // steps: 8 and 10, two in the pause, 15 halfway to 20, and then the first start again
        // instead of 20.
        Assert.Equal([8, 10, 10, 10, 15, 6, 8, 10, 10, 10, 15, 6], seen);
        Assert.Equal(2, calls);
        sequence.Kill(complete: true);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void Turns_go_on_or_start_anew_and_take_the_whole_or_the_short_way()
    {
        var spin = _node.TurnAtSpeed(new Vector3(0, 0, 180), 1200).Eased(Ease.Linear).Loop(onwards: true);
        Play(0.2);
        // 180 degrees at 1200 a second take 0.15 s, so after 0.2 s the node has made one and a
        // third half turns, each going on from the last.
        Assert.Equal(240, _node.Angle, 0.1f);
        spin.Kill();

        _node.Angle = 300;
        _node.TurnShortTo(Vector3.Zero, 1).Eased(Ease.Linear);
        Play(0.5);
        // The short way from 300 to 0 leads up through 360; the long way would be at 150 by now.
        Assert.Equal(330, _node.Angle, 0.1f);

        _node.MoveTo(new Vector3(2, 0, 0), 0.1).Eased(Ease.Linear).Loop(onwards: true);
        Play(1);
        // Ten rounds of 2 each.
        Assert.Equal(20, _node.Position.X, 0.01f);
    }

    [Fact]
    public async Task A_tween_ends_quietly_with_its_target_and_as_cancelled_with_its_token()
    {
        var source = new CancellationTokenSource();
        var moved = _node.MoveTo(Vector3.One, 1).Task;
        var other = new Node("other");
        var cancelled = other.MoveTo(Vector3.One, 1).With(source.Token).Task;
        _node.Destroy();
        source.Cancel();
        Play(0.1);
        await moved;
        Assert.True(cancelled.IsCanceled);
    }
}
