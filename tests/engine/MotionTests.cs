/*
 * Checks motions that shift or hide a node as the camera sees it, and the listeners and events of
 * SpritePlayer. The constructor starts the loop and puts one 100 x 100 node on a page, whose
 * middle the camera shows at (360, 640). Tests start a motion, let time pass with Play from
 * Frames, then ask Seen or HitTest, since AnchoredPosition does not show what a motion adds.
 */
using System.Numerics;
using Xunit;
using static Zanpari.Engine.Tests.Frames;

namespace Zanpari.Engine.Tests;

public sealed class MotionTests
{
    private readonly Node _node;
    private readonly Camera _camera;

    public MotionTests()
    {
        Loop.Start(new NoWindow());
        var page = Canvas.Create("page", 10);
        _node = new Node("node", page.Node) { SizeDelta = new Vector2(100, 100) };
        _camera = page.WorldCamera!;
    }

    [Fact]
    public void An_animator_begins_anew_whenever_shown_and_leaves_the_nodes_own_place_alone()
    {
        var animator = Add(_node, ("Idle", "still"), ("Hit", "rise"));
        animator.Play("Hit");
        Assert.Equal(("Hit", 0.25f), (animator.State, animator.Length));
        Assert.Equal(580, Seen().Y, 0.01f);

        _node.AnchoredPosition = new Vector2(50, 0);
        // Starting at 1 means at the motion's end, where its offset is gone: 360 + 50 = 410.
        animator.Play("Hit", 1);
        Assert.Equal(new Vector2(410, 640), Seen());

        animator.Play("Hit");
        _node.Active = false;
        _node.Active = true;
        Assert.Equal("Idle", animator.State);
        Assert.Equal((new Vector2(410, 640), new Vector2(50, 0)), (Seen(), _node.AnchoredPosition));
    }

    [Fact]
    public void What_repeats_keeps_its_pace_on_a_page_that_stays_open_for_weeks()
    {
        // Near 1 << 20 neighbouring floats are 0.125 apart, so a float that counted rounds plus
        // their fraction would be too coarse for a smooth motion.
        const int Rounds = 1 << 20;
        var animator = Add(_node, ("Idle", "float"));
        animator.Play("Idle", Rounds);
        Play(0.6);
        Assert.Equal(648, Seen().Y, 1f);
    }

    [Fact]
    public void Parts_below_play_the_states_they_know_and_what_they_hide_is_not_touched()
    {
        var part = new Node("part", _node) { SizeDelta = new Vector2(400, 400) };
        part.Add<ColorBox>();
        Add(part, ("Idle", "hidden"), ("success=2", "spawn"));
        var animator = Add(_node, ("Idle", "still"));
        Assert.Null(HitTest.Top(new Vector2(500, 640)));
        // Only the part has a state of this name. It is 400 wide around 360, so it covers x = 500,
        // which the 100 wide node does not reach.
        animator.SetInteger("success", 2);
        Assert.Equal(0.55f, animator.Length);
        Play(1);
        Assert.Equal(part, HitTest.Top(new Vector2(500, 640)));
    }

    [Fact]
    public void An_intro_runs_in_real_time_and_an_outro_leaves_nothing_to_see()
    {
        Time.Scale = 0;
        _node.Add<ColorBox>();
        var animation = _node.Add<UIAnimation>(
            animation => (animation.Intro, animation.Outro) = (Motions.Get("rise"), Motions.Get("vanish")));
        Assert.Equal((0.25f, 0.12f), (animation.Duration, animation.OutroDuration));
        // Longer than the 0.25 of the intro; Time.Scale is 0, so only real time can end it.
        Play(0.3);
        Assert.Equal(new Vector2(360, 640), Seen());
        animation.PlayOutro();
        Play(0.2);
        Assert.Null(HitTest.Top(new Vector2(360, 640)));
    }

    [Fact]
    public void A_players_motion_begins_by_writing_its_driver_and_tells_its_end_once()
    {
        var changes = 0;
        var ends = 0;
        var ticks = 0;
        _node.Add<SpriteRenderer>();
        var player = _node.Add<SpritePlayer>();
        player.Listen("State", _ => changes++);
        player.On("Finish", () => ends++);
        player.Ticked += () => ticks++;
        player.Set("State", 2);
        // Writing the same value again is no change, so the listener is called once.
        player.Set("State", 2);
        player.Set("Attack", 0);
        Play(0.4);
        player.Set("Attack", 0);
        Play(0.4);
        Assert.Equal((1, 0), (changes, ends));
        Play(0.5);
        // Play steps by 0.05, which makes 8 + 8 + 10 ticks.
        Assert.Equal((1, 26), (ends, ticks));
    }

    [Fact]
    public void A_restored_node_has_forgotten_how_it_was_moved()
    {
        var pattern = Node.Pattern("row");
        var row = pattern.Copy(_node);
        row.Add<Animator>(animator => animator.Controller = new AnimatorController().Add("Away", Motions.Get("sink")));
        Play(0.5);
        Assert.NotEqual(_camera.Project(_node).Origin, _camera.Project(row).Origin);
        row.Restore();
        Assert.Equal(_camera.Project(_node).Origin, _camera.Project(row).Origin);
    }

    /// <summary>
    /// The controller is filled before the animator gets it; callers list the state it begins in
    /// first.
    /// </summary>
    private static Animator Add(Node node, params ReadOnlySpan<(string State, string Motion)> states)
    {
        var controller = new AnimatorController();
        foreach (var (state, motion) in states) controller.Add(state, Motions.Get(motion));
        return node.Add<Animator>(animator => animator.Controller = controller);
    }

    private Vector2 Seen() => _camera.Project(_node)[Vector2.Zero];
}
