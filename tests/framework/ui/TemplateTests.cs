/*
 * Tests the life of templates, which are made inside a window or inside another template. The
 * constructor pushes a HomePage to hold them and empties the story, so a test sees only the turns
 * it causes itself. Tests hold a hook open or make it fail through Story.At, then check whether
 * the parent waits, cancels or carries on. Now fails on a task that is still running, so a step
 * wrapped in it also claims to need no further frame.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class TemplateTests : UIWorld
{
    private readonly UIBase _home;

    public TemplateTests()
    {
        _home = Base(Now(UI.Push<HomePage>())!);
        Story.Take();
    }

    [Fact]
    public void Rows_come_in_their_order_and_go_by_group()
    {
        // Three rows are asked for with only two params, so the third row must come with null, as
        // the last element says.
        IUIParam?[] numbers = [new OpenParamInt(1), new OpenParamInt(2), null];
        var rows = Now(_home.CreateTpls<Row>(_home.gameobject, 3, numbers[..2], "rows"));
        var label = Now(_home.CreateTpl<Label>(_home.gameobject, group_name: "head"));

        Assert.Equal(numbers, rows.Select(row => Base(row).open_param));
        Assert.Equal([.. rows.Select(row => Base(row).gameobject), Base(label).gameobject], _home.gameobject.Children.TakeLast(4));
        Assert.Same(_home.canvas, Base(label).canvas);
        Assert.All(rows, row => Assert.True(Base(row).is_active));

        Now(_home.DestroyTplByGroupName("rows"));
        Now(_home.DestroyTplByGroupName("rows"));
        Now(_home.DestroyTpl(rows));
        Assert.Equal(["head"], _home.tpls.Keys);
        Assert.All(rows, row => Assert.True(row.IsDisposed));
        // A template can't be closed the way a window is: the call must fail and leave the label
        // alive.
        Assert.Throws<InvalidOperationException>(() => Now(UI.Close(Base(label))));
        Assert.False(label.IsDisposed);
    }

    [Fact]
    public void A_part_of_the_window_can_be_a_template_again_and_again()
    {
        // AddTpl takes over a node that is already there and DestroyTpl only hides it, which makes
        // the second round possible.
        var place = Assets["Row"].Copy(_home.gameobject);
        for (var i = 0; i < 2; i++)
        {
            var row = Now(_home.AddTpl<Row>(place));
            Assert.True(place.Active && Base(row).is_active);
            Click(row, "btn_buy");
            Frame();
            Assert.Equal("row awake, row before show, row after show, row btn_buy", Story.Take());
            Now(_home.DestroyTpl(row));
            Assert.False(place.Active || place.Destroyed);
            Story.Take();
        }
        place.Active = false;
        Assert.Equal(UILifeCycleState.Deactive, Base(Now(_home.AddTpl<Row>(place, set_go_active: false))).state);
    }

    /// <summary>
    /// Rows with buttons drop the taps and visits that were meant for what was there before, whatever has failed before them.
    /// </summary>
    [Theory]
    [InlineData("row awake")]
    [InlineData("row before show")]
    public void A_failed_row_leaves_nothing_in_the_way(string turn)
    {
        var entities = Game.EventSystem.entity_count;
        var children = _home.gameobject.ChildCount;
        Story.At[turn] = static () => throw new InvalidOperationException("broken");
        Assert.ThrowsAny<Exception>(() => Now(_home.CreateTpls<Row>(_home.gameobject, new IUIParam?[2])));
        Now(_home.DestroyAllTpl());
        Assert.Equal((entities, children), (Game.EventSystem.entity_count, _home.gameobject.ChildCount));
        // Otherwise the rows made below would fail in the same hook.
        Story.At.Clear();

        var token = _home.token;
        var tap = new TaskCompletionSource();
        // The open tap keeps the visit waiting. A Label has no button and leaves it so; Rows have
        // one each and cancel the visit, but not the token of the window.
        Story.At["home btn_ok"] = () => tap.Task;
        Click(_home.ui, "btn_ok");
        var visit = UIVisitor.VisitOne<HomePage>(static _ => { });
        Now(_home.CreateTpl<Label>(_home.gameobject));
        Assert.False(visit.IsCompleted);
        Now(_home.CreateTpls<Row>(_home.gameobject, new IUIParam?[2]));
        Assert.True(visit.IsCanceled && !token.IsCancellationRequested);
    }

    [Fact]
    public void A_window_waits_for_rows_that_are_going()
    {
        Now(_home.CreateTpl<Row>(_home.gameobject));
        var hidden = new TaskCompletionSource();
        Story.At["row before hide"] = () => hidden.Task;
        var going = _home.DestroyAllTpl();
        // Closing begins while the row is stuck in its hide hook, and has to wait so that the row
        // is destroyed before its window.
        var closing = UI.Close(_home);
        Frame();
        Assert.False(closing.IsCompleted);
        hidden.SetResult();
        Frame();
        Now(going);
        Now(closing);
        Assert.EndsWith("row destroy, home destroy", Story.Take());
    }

    [Fact]
    public void A_row_that_is_still_coming_goes_with_its_window()
    {
        var read = new TaskCompletionSource();
        Story.At["row before show"] = () => read.Task;
        var coming = _home.CreateTpl<Row>(_home.gameobject);
        // The row's hook is still open here, yet the close needs no frame. The late result must
        // neither reach the new page nor be logged as an error.
        Now(UI.Close(_home));
        var next = Base(Now(UI.Push<HomePage>())!);

        read.SetResult();
        Assert.True(coming.IsCanceled);
        Assert.Empty(next.tpls);
        Assert.Empty(Logged.Errors);
    }

    [Theory]
    [InlineData("label before show", false)]
    [InlineData("label before show", true)]
    [InlineData("label after show", false)]
    [InlineData("label after show", true)]
    public void A_row_that_is_replaced_while_it_comes_keeps_nothing_else_from_showing(string turn, bool stops_with_it)
    {
        var tab = Base(Now(_home.CreateTpl<Row>(_home.gameobject)));
        var first = Base(Now(tab.ReplaceTpls<Label>(tab.gameobject, new IUIParam?[2]))[0]);
        Now(UI.Deactive(tab));

        var read = new TaskCompletionSource();
        // The hook waits either on the token of the first old label, which ends with its
        // replacement as no frame is played, or on read, which is set later.
        Story.At[turn] = () => stops_with_it ? Wait.Seconds(60, first.token) : read.Task;
        var showing = UI.Active(tab);
        // The hook is already running; clearing it lets the new labels pass freely.
        Story.At.Clear();
        var rows = Now(tab.ReplaceTpls<Label>(tab.gameobject, new IUIParam?[2]));
        read.SetResult();
        Now(showing);
        Assert.True(tab.gameobject.Active && tab.is_active);
        Assert.All(rows, row => Assert.True(Base(row).is_active));
    }
}
