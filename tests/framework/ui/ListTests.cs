/*
 * Checks a list that shows any number of items with a few reused rows. MakeList builds the view
 * and its content, binds the list and sets the count; a test then calls a refresh or refill to get
 * rows. Each row passes through Show, which notes its item in _items, and Rows reads those notes
 * in child order and checks that the items run without holes and leave no bare view. The rows
 * belong to _page, which the constructor opens, so they are found in its tpls too.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class ListTests : UIWorld
{
    /// <summary>
    /// Five rows fill the view exactly, which gives results such as items 0 to 4.
    /// </summary>
    private const float RowHeight = 100, ViewHeight = 500;

    private readonly UIBase _page;
    private readonly Hand _hand;

    /// <summary>What each row shows.</summary>
    private readonly Dictionary<Node, int> _items = [];

    private LoopScrollRectBase _list = null!;

    public ListTests()
    {
        _hand = new Hand((NoWindow)Loop.Backend);
        _page = Base(Now(UI.Push<HomePage>())!);
        Assets["Label"].SizeDelta = new Vector2(RowHeight);
        Story.Take();
    }

    /// <summary>
    /// The list starts at the side that its pivot marks: the top at (0.5, 1), the bottom at (0.5,
    /// 0) when reversed, the left at (0, 0.5) when across, the right at (1, 0.5) when across and
    /// reversed. More than one column gives a grid whatever across says, so callers leave columns
    /// at 1 for a list across.
    /// </summary>
    private void MakeList(int count, int columns = 1, bool reverse = false, bool across = false)
    {
        var node = new Node("list", _page.gameobject) { SizeDelta = across ? new Vector2(ViewHeight, 300) : new Vector2(300, ViewHeight) };
        var end = reverse ? 1f : 0f;
        var content = new Node("content", node) { Pivot = across ? new Vector2(end, 0.5f) : new Vector2(0.5f, 1 - end) };
        content.SetAnchors(content.Pivot, content.Pivot);
        if (columns > 1)
            content.Add<Grid>(grid => (grid.Cell, grid.Constraint, grid.ConstraintCount) =
                (new Vector2(RowHeight), GridConstraint.FixedColumnCount, columns));
        else if (across) content.Add<Engine.Row>();
        else content.Add<Column>();
        content.Add<Fit>();
        void SetUp(LoopScrollRectBase list)
        {
            list.content = content;
            list.reverseDirection = reverse;
            list.horizontal = across;
            list.vertical = !across;
        }
        _list = across ? node.Add<LoopHorizontalScrollRect>(SetUp) : node.Add<LoopVerticalScrollRect>(SetUp);
        Bind();
        _list.totalCount = count;
    }

    private void Bind() => LoopScrollComponentSystem.Init(_list, _page, static index => new OpenParamInt(index), Show, typeof(Label));

    /// <summary>
    /// A row used again overwrites its old entry, so _items gives the item it shows now.
    /// </summary>
    private Task Show(Entity row, IUIParam? param)
    {
        _items[Base(row).gameobject] = ((OpenParamInt)param!).value;
        return Task.CompletedTask;
    }

    private Node Content => _list.content!;

    /// <summary>The items that have rows. They are in order and cover the view, as far as there are any.</summary>
    private (int First, int Last) Rows()
    {
        // Without rows the answer is (0, -1), so Last lies below First.
        var items = Content.Children.Select(row => _items[row]).ToList();
        if (items.Count == 0) return (0, -1);
        Assert.Equal(Enumerable.Range(items[0], items.Count), items);
        // Bare view counts as a gap only where more items exist on that side; next to item 0 or
        // the last item it may come from a pull or a short list. One unit is let pass.
        var view = _list.Node.Rect;
        var content = Projection.In(_list.Node, Content).Around(Content.Rect);
        var across = _list is LoopHorizontalScrollRect;
        if (items[0] > 0) Assert.True(across ? content.Min.X <= view.Min.X + 1 : content.Max.Y >= view.Max.Y - 1, "a gap at the start");
        if (items[^1] < _list.totalCount - 1)
            Assert.True(across ? content.Max.X >= view.Max.X - 1 : content.Min.Y <= view.Min.Y + 1, "a gap at the end");
        return (items[0], items[^1]);
    }

    /// <summary>
    /// Counts the rows that the page owns, also those set aside for later use.
    /// </summary>
    private int Made => _page.tpls[""]?.Count ?? 0;

    private Vector2 Middle => Hand.PlaceOf(_list.Node);

    [Fact]
    public void Ten_thousand_rows_need_only_a_few()
    {
        MakeList(10_000);
        Now(LoopScrollComponentSystem.Refresh(_list));
        Assert.Equal((0, 4), Rows());
        Assert.Equal(new OpenParamInt(3).value, ((OpenParamInt)_page.tpls[""]![3].open_param!).value);

        // By hand, row by row, there and back.
        for (var i = 0; i < 60; i++)
        {
            _hand.Drag(Middle, Middle + new Vector2(0, i < 30 ? 300 : -300), 4);
            Rows();
            _hand.Release();
        }
        Assert.InRange(Made, 6, 10);

        // In leaps, to the very end.
        for (var at = 0f; at <= 1; at += 0.125f)
        {
            // The step of 0.125 is exact in binary, so the loop does reach 1.
            _list.verticalNormalizedPosition = at;
            Assert.Equal(at, _list.verticalNormalizedPosition, 0.001f);
            // With the list at its end, 9995 is the first of the five items in view. At 0.5 the
            // product gives 4997, so the first row must lie between 4993 and 4998.
            Assert.InRange(Rows().First, (int)(at * 9995) - 4, (int)(at * 9995) + 1);
        }
        Assert.Equal(9999, Rows().Last);
        Assert.InRange(Made, 6, 12);

        Now(_list.RefreshCells());
        Assert.Equal(0, Rows().First);
        Assert.Equal(0, Content.AnchoredPosition.Y);
        _list.totalCount = 0;
        Now(_list.RefreshCells());
        Assert.Equal(0, Content.ChildCount);
        Assert.Equal(0.5f, _list.verticalNormalizedPosition);
        Assert.Empty(Logged.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_wheel_towards_the_user_leads_to_the_end(bool across)
    {
        MakeList(30, across: across);
        Now(_list.RefreshCells());
        for (var i = 0; i < 20; i++) _hand.Wheel(Middle, -2);
        Assert.True(Rows().First > 0);
    }

    [Fact]
    public void A_grid_comes_in_whole_lines()
    {
        MakeList(100, columns: 3);
        Now(_list.RefreshCells());
        Assert.Equal((0, 14), Rows());
        _list.SetNormalizedPosition(1, 1);
        Assert.Equal(99, Rows().Last);
        // A line starts at a multiple of 3, and item 99 stands alone in the last one.
        Assert.Equal(0, Rows().First % 3);
        _list.totalCount = 7;
        Now(_list.RefreshCells());
        Assert.Equal((0, 6), Rows());
        _list.totalCount = 11;
        Now(_list.RefreshCells());
        Assert.Equal((0, 10), Rows());
        _list.totalCount = 100;
        Now(_list.RefillCellsFromEnd());
        // Item 99 alone and the four full lines before it make five lines: 87 to 99.
        Assert.Equal((87, 99), Rows());
        _list.totalCount = 4;
        Now(_list.RefillCellsFromEnd());
        Assert.Equal((0, 3), Rows());
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void It_fills_from_any_item(bool reverse, bool across)
    {
        MakeList(30, reverse: reverse, across: across);
        var rows = () => (_items[Content.Child(0)], _items[Content.Child(Content.ChildCount - 1)]);
        // A reversed list counts from its other end: 30 - 10 leaves items 0 to 19, and the last
        // five of them are 15 to 19.
        Now(_list.RefillCells(10));
        Assert.Equal(reverse ? (15, 19) : (10, 14), rows());
        // Items 28 and 29 cover only 200 of the 500, so fillViewRect brings in the three before
        // them.
        Now(_list.RefillCells(28, fillViewRect: true));
        if (!reverse) Assert.Equal((25, 29), rows());
        // Leaves out the last three items, so 26 is the last row; reversed, it leaves out 0 to 2
        // and starts at 3.
        Now(_list.RefillCellsFromEnd(3));
        Assert.Equal(reverse ? (3, 7) : (22, 26), rows());
    }

    [Fact]
    public void The_ends_give_way_and_the_list_runs_on()
    {
        MakeList(100);
        Now(_list.RefreshCells());
        // The first 20 only start the drag. The pull counts from there, so moving on to 120 makes
        // it 100.
        _hand.Drag(Middle, Middle - new Vector2(0, 20), 1);
        _hand.Move(Middle - new Vector2(0, 120));
        Assert.Equal(-ScrollMotion.RubberDelta(100, ViewHeight), Content.AnchoredPosition.Y, 0.1f);
        _hand.Release();
        Play(1);
        Assert.Equal(0, Content.AnchoredPosition.Y, 0.05f);

        _hand.Drag(Middle, Middle + new Vector2(0, 200), 4);
        _hand.Release();
        Play(1);
        Assert.True(_list.velocity.Y > 0);
        Play(5);
        Assert.Equal(Vector2.Zero, _list.velocity);
        Assert.InRange(Rows().First, 3, 20);

        _list.movementType = MovementType.Clamped;
        _list.verticalNormalizedPosition = 1;
        var end = Content.AnchoredPosition;
        _hand.Wheel(Middle, -3);
        Assert.Equal(end, Content.AnchoredPosition);
    }

    [Fact]
    public void A_fling_past_the_end_turns_there_and_comes_back_without_a_jump()
    {
        MakeList(30);
        for (var way = 200; way < 400; way += 2)
        {
            Now(_list.RefreshCells());
            // The list can move 3000 - 500 = 2500 units, so 0.1 stands 250 from the start, and
            // drags of 200 to 398 end both short of the start and past it.
            _list.verticalNormalizedPosition = 0.1f;
            _hand.Drag(Middle, Middle - new Vector2(0, way), 4);
            _hand.Release();
            for (var frames = 0; frames < 120; frames++)
            {
                var before = Gap();
                Frame();
                // A smooth return shrinks the gap little by little. Falling from more than 2 to
                // under 0.1 within one frame is the jump.
                Assert.False(before > 2 && Gap() < 0.1f, $"after {way} it jumps by {before}");
            }
        }

        // The bare height between the top of the view and the top edge of the content; negative
        // while the content reaches above the view.
        float Gap() => _list.Node.Rect.Max.Y - Projection.In(_list.Node, Content).Around(Content.Rect).Max.Y;
    }

    [Fact]
    public async Task It_scrolls_to_an_item_until_something_else_happens()
    {
        MakeList(100);
        Now(_list.RefreshCells());
        var scroll = _list.ScrollToCell(40, 5000);
        Play(2);
        Assert.True(scroll.IsCompletedSuccessfully);
        Assert.Equal(40, _list.GetFirstItem(out var offset));
        Assert.Equal(0, offset, 0.1f);

        // A newer scroll takes over, and the task of the older one ends successfully rather than
        // canceled.
        scroll = _list.ScrollToCellWithinTime(90, 1);
        Play(0.3);
        var newer = _list.ScrollToCell(0, 9000);
        Play(0.2);
        Assert.True(scroll.IsCompletedSuccessfully);
        Play(2);
        await newer;
        Assert.Equal(0, Rows().First);

        scroll = _list.ScrollToCell(90, 100);
        Play(0.2);
        // With 0 the list is there at once, as no frame is played before the await is over; the
        // slow scroll to 90 ends as well.
        await _list.ScrollToCell(50, 0);
        Play(0.2);
        Assert.Equal((50, true), (_list.GetFirstItem(out _), scroll.IsCompletedSuccessfully));

        // The target disappears when the count drops to 60, which ends the scroll; so does
        // switching the list off further down.
        scroll = _list.ScrollToCell(99, 9000);
        _list.totalCount = 60;
        Play(0.2);
        Assert.True(scroll.IsCompletedSuccessfully);
        _list.totalCount = 100;

        scroll = _list.ScrollToCell(99, 100);
        _list.Node.Active = false;
        Play(0.2);
        Assert.True(scroll.IsCompletedSuccessfully);
        Assert.Empty(Logged.Errors);
        // Valid items run from 0 to 99, so 100 is logged and the call ends without an exception.
        await _list.ScrollToCell(100, 1);
        Assert.Contains("invalid index 100", Assert.Single(Logged.Errors));
    }

    /// <summary>Rows that an older refresh has asked for come when the list shows something else.</summary>
    [Fact]
    public void Late_rows_are_handed_back()
    {
        MakeList(100);
        var read = new TaskCompletionSource();
        // Rows of the first refresh hang on read. Once At is cleared, rows asked for later come
        // without waiting.
        Story.At["label before show"] = () => read.Task;
        var first = _list.RefreshCells();
        Story.At.Clear();
        _list.totalCount = 3;
        Now(_list.RefreshCells());
        Assert.Equal((0, 2), Rows());

        read.SetResult();
        Now(first);
        Frame();
        Assert.Equal((0, 2), Rows());
        _list.totalCount = 100;
        Now(_list.RefreshCells());
        Assert.Equal((0, 4), Rows());
        Assert.InRange(Made, 5, 6);
    }

    [Fact]
    public void A_row_that_fails_leaves_the_list_in_order()
    {
        MakeList(20);
        Now(_list.RefreshCells());
        _list.verticalNormalizedPosition = 1;
        LoopScrollComponentSystem.Init(_list, _page, static index => new OpenParamInt(index),
            (row, param) => ((OpenParamInt)param!).value == 1 ? throw new FormatException("broken") : Show(row, param), typeof(Label));
        Assert.Throws<FormatException>(() => Now(_list.RefreshCells()));
        Bind();
        Now(_list.RefreshCells());
        Assert.Equal((0, 4), Rows());

        // Rows made during this move fail in awake, yet setting the position does not throw. After
        // the handler is gone, a turn of the wheel must get the view covered again.
        Story.At["label awake"] = static () => throw new InvalidOperationException("no asset");
        _list.verticalNormalizedPosition = 0.05f;
        Story.At.Clear();
        _hand.Wheel(Middle, -1);
        Play(1);
        Rows();
    }

    /// <summary>
    /// Refreshed, flung and sent to and fro while its rows still have to be made, the list comes to rest with its view covered. A failure
    /// names the walk by its number.
    /// </summary>
    [Fact]
    public void However_it_is_pushed_the_list_comes_to_rest()
    {
        for (var walk = 0; walk < 300; walk++)
        {
            // The number of the walk is the seed, so a walk that fails can be repeated with the
            // same choices.
            var random = new Random(walk);
            var across = random.Next(3) == 0;
            MakeList(random.Next(60), across || random.Next(2) == 0 ? 1 : 3, reverse: random.Next(3) == 0, across);
            if (random.Next(2) == 0)
                Story.At["label before show"] = () => random.Next(2) == 0 ? Wait.Frames(random.Next(1, 4)) : Task.CompletedTask;
            var tasks = new List<Task> { _list.RefreshCells() };
            for (var step = 0; step < 12; step++)
            {
                tasks.Add(Push(random, across));
                for (var frames = random.Next(8); frames > 0; frames--) Frame();
            }
            for (var frames = 0; frames < 400; frames++) Frame();

            Assert.True(tasks.TrueForAll(static task => task.IsCompletedSuccessfully), $"walk {walk}");
            var (first, last) = Rows();
            // Only an empty list may have no rows, the case where Rows gives (0, -1).
            Assert.True(last < _list.totalCount && (last >= first || _list.totalCount == 0),
                $"walk {walk}: {first} to {last} of {_list.totalCount}");
            Assert.Empty(Logged.Errors);
            Story.At.Clear();
            _list.Node.DestroyNow();
            Now(_page.DestroyAllTpl());
        }
    }

    /// <summary>
    /// Does one random thing to the list and returns its task for the caller to check at the end;
    /// moves without a task return a finished one.
    /// </summary>
    private Task Push(Random random, bool across)
    {
        // May be one beyond the last item, which the refills must bear. Scrolling there would log
        // an error, so case 3 then gives way to the wheel.
        var item = random.Next(_list.totalCount + 1);
        var by = across ? Vector2.UnitX : Vector2.UnitY;
        switch (random.Next(7))
        {
            case 0:
                _list.totalCount = random.Next(60);
                return _list.RefreshCells();
            case 1: return _list.RefillCells(item, fillViewRect: true);
            case 2: return _list.RefillCellsFromEnd(item, alignStart: random.Next(2) == 0);
            case 3 when item < _list.totalCount: return _list.ScrollToCell(item, 3000);
            case 4:
                _hand.Drag(Middle, Middle + by * random.Next(-600, 600), random.Next(1, 5));
                _hand.Release();
                break;
            case 5:
                _list.SetNormalizedPosition(random.NextSingle(), across ? 0 : 1);
                break;
            default:
                _hand.Wheel(Middle, random.Next(-9, 10));
                break;
        }
        return Task.CompletedTask;
    }

    /// <summary>While the window is shown, a row that waits for its next item is left out.</summary>
    [Theory]
    [InlineData("home before hide")]
    [InlineData("home after show")]
    public void A_row_that_comes_back_gets_events_again(string shrinks_at)
    {
        MakeList(20);
        Now(_list.RefreshCells());
        // The list shrinks to one row while the page leaves or returns, so the other rows are set
        // aside in the middle of its events.
        Story.At[shrinks_at] = () => Show(1);
        Now(UI.Push<ShopPage>());
        Now(UI.Pop());
        Now(Show(20));

        using var listening = ListComponent<Entity>.Create();
        UI.GetAll(typeof(Label), listening);
        // GetAll must find exactly the rows in the content: one that was set aside and taken again
        // is back, and a spare does not appear.
        Assert.Equal(Content.Children.ToHashSet(), listening.List.Select(row => Base(row).gameobject).ToHashSet());

        Task Show(int count)
        {
            _list.totalCount = count;
            return _list.RefreshCells();
        }
    }

    /// <summary>A window that rebuilds its templates may take the list's rows with them.</summary>
    [Fact]
    public void Rows_that_the_window_has_destroyed_are_made_anew()
    {
        MakeList(100);
        Now(_list.RefreshCells());
        _list.totalCount = 3;
        Now(_list.RefreshCells());
        // Takes the three rows in view and those set aside, so the next refresh has to make new
        // ones.
        Now(_page.DestroyAllTpl());
        _list.totalCount = 100;
        Now(_list.RefreshCells());
        Assert.Equal((0, 4), Rows());
        Assert.Equal(Content.Children, _page.tpls[""]!.ConvertAll(tpl => tpl.gameobject));
    }

    [Fact]
    public void The_list_is_let_go_with_its_window()
    {
        MakeList(50);
        Now(_list.RefreshCells());
        // The list is still running when its page is covered and closed; by the next frame it must
        // have stopped, with no error logged.
        _list.velocity = new Vector2(0, 3000);
        var list = _list;
        Now(UI.Push<ShopPage>());
        Now(UI.Close(_page));
        Frame();
        Assert.Equal(Vector2.Zero, list.velocity);
        Assert.Empty(Logged.Errors);
    }
}
