/*
 * Tests buttons, sliders, scroll views and input fields without a real window. The constructor
 * starts the loop on a NoWindow and makes a Hand, which plays the user, and an empty page; xUnit
 * repeats this for each test. Small helpers build a control on the page, the hand or the code acts
 * on it, and Play or Loop.Tick lets frames pass where time matters. The checks look at values, at
 * positions, at the vertices drawn last and at the lists of what listeners were told.
 */
using System.Numerics;
using Xunit;
using static Zanpari.Engine.Tests.Frames;

namespace Zanpari.Engine.Tests;

public sealed class ControlTests
{
    /// <summary>
    /// Boxes that are given no position stand here, so this is also the middle of the slider and of
    /// the list.
    /// </summary>
    private static readonly Vector2 Middle = Screen.Size / 2;

    private readonly NoWindow _window = new();
    private readonly Hand _hand;
    private readonly Canvas _page;

    public ControlTests()
    {
        Loop.Start(_window);
        _hand = new Hand(_window);
        _page = Canvas.Create("Page", 10);
    }

    private static Node Box(string name, Node parent, float width, float height) =>
        new(name, parent) { SizeDelta = new Vector2(width, height) };

    // ---- buttons

    [Fact]
    public void What_stands_on_a_button_goes_down_and_turns_grey_with_it()
    {
        var button = UIFiles.Read("Button", "<Button><Box size='20'><Shade fill='all'/></Box></Button>").Copy(_page.Node).Get<Button>()!;
        Loop.Tick(1 / 60.0);
        // The shade is drawn last, so the last vertex is one of its corners.
        var resting = Renderer.List.Vertices[^1];
        _hand.Press(button.Node);
        // Vertices count downwards, so a larger Y is lower on the screen.
        Assert.Equal(resting.Position.Y + Theme.ButtonTravel, Renderer.List.Vertices[^1].Position.Y);
        // The copy stands in the same place and is drawn after the original, so the last vertex is
        // now its own. It must not have inherited the press.
        var copy = button.Node.Copy(_page.Node);
        Loop.Tick(1 / 60.0);
        Assert.Equal(resting.Position, Renderer.List.Vertices[^1].Position);
        copy.Destroy();

        // The hand still holds the button. It comes up all the same, and its changed look reaches
        // the shade on it.
        button.Interactable = false;
        Loop.Tick(1 / 60.0);
        Assert.Equal(resting.Position, Renderer.List.Vertices[^1].Position);
        Assert.NotEqual(resting.Look, Renderer.List.Vertices[^1].Look);

        // Back from a pool it has forgotten the hand.
        button.Interactable = true;
        Assert.True(button.IsPressed);
        button.Node.Restore();
        Loop.Tick(1 / 60.0);
        Assert.Equal(resting.Position, Renderer.List.Vertices[^1].Position);
    }

    // ---- sliders

    private Slider AddSlider()
    {
        var node = Box("slider", _page.Node, 200, 20);
        var bar = Box("bar", node, 0, 0);
        var handle = Box("handle", node, 20, 20);
        bar.Stretch();
        return node.Add<Slider>(s => (s.Bar, s.Handle) = (bar, handle));
    }

    [Fact]
    public void A_slider_keeps_its_value_inside_any_bounds()
    {
        var slider = AddSlider();
        var told = new List<float>();
        slider.onValueChanged.Add(told.Add);
        slider.Minimum = 1;
        slider.Maximum = 5;
        slider.Value = float.PositiveInfinity;
        slider.Value = 9;
        // NaN counts as the minimum. Infinity has given 5, and 9 is cut to the same 5, so nobody
        // is told of it again.
        slider.Value = float.NaN;
        slider.Value = 3;
        // (3 - 1) / (5 - 1) is half of 200.
        Assert.Equal(100, slider.Bar!.Size.X);
        // The range is now empty: the value falls to 1 and the bar to nothing, without a division
        // by zero and without telling the listener.
        slider.Maximum = 1;
        Assert.Equal(1, slider.Value);
        Assert.Equal(0, slider.Bar.Size.X);
        Assert.Equal([5, 1, 3], told);
    }

    [Fact]
    public void A_listener_may_snap_the_value_while_it_is_dragged()
    {
        var slider = AddSlider();
        slider.Maximum = 10;
        var told = new List<float>();
        slider.onValueChanged.Add(value =>
        {
            told.Add(value);
            // Sets the value from within its own event, which calls this listener once more. That
            // ends there, because a whole number is its own floor and an unchanged value is not
            // told.
            slider.Value = MathF.Floor(value);
        });
        // The press in the middle gives 5. Each of the two steps of 25 adds 25 / 200 * 10 = 1.25,
        // counted from the finger: the second gives 7.5, not 6 + 1.25.
        _hand.Drag(Middle, Middle + new Vector2(50, 0), 2);
        Assert.Equal(7, slider.Value);
        Assert.Equal([5, 6.25f, 6, 7.5f, 7], told.Select(value => MathF.Round(value, 2)));
        _hand.Move(Middle + new Vector2(999, 0));
        Assert.Equal(10, slider.Value);
    }

    // ---- scroll views

    private ScrollView AddList(int rows, out Node content)
    {
        var view = Box("view", _page.Node, 300, 500);
        // A lambda may not capture an out parameter, so the one below uses this local.
        var column = content = Box("content", view, 300, 0);
        content.SetAnchors(new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        content.Pivot = new Vector2(0.5f, 1);
        content.Add<Column>();
        content.Add<Fit>(fit => fit.Width = false);
        AddRows(content, rows);
        return view.Add<ScrollView>(s => s.Content = column);
    }

    private static void AddRows(Node content, int count)
    {
        for (var i = 0; i < count; i++) Box("row", content, 300, 100).Add<Button>();
    }

    [Fact]
    public void A_list_follows_the_finger_runs_on_and_springs_back()
    {
        var list = AddList(20, out var content);
        var told = new List<float>();
        list.onValueChanged.Add(at => told.Add(at.Y));
        Play(0.1);
        Assert.Empty(told);

        // Five steps of 30. The first only starts the drag, which leaves 120 of the 150 and four
        // calls of the listener.
        _hand.Drag(Middle, Middle + new Vector2(0, 150), 5);
        // The drag begins where the finger is when it has moved far enough.
        Assert.Equal(120, content.AnchoredPosition.Y, 0.1f);
        Assert.Equal(4, told.Count);
        _hand.Release();
        Play(5);
        var resting = content.AnchoredPosition.Y;
        Assert.InRange(resting, 200, 1000);
        Play(1);
        Assert.Equal(resting, content.AnchoredPosition.Y);

        // Past its upper end the list resists, and goes on telling.
        list.VerticalNormalizedPosition = 1;
        // The first 20 start the drag at the upper end, and the next move pulls 100 beyond it.
        _hand.Drag(Middle, Middle - new Vector2(0, 20), 1);
        _hand.Move(Middle - new Vector2(0, 120));
        Assert.Equal(-ScrollMotion.RubberDelta(100, 500), content.AnchoredPosition.Y, 0.1f);
        Assert.True(told[^1] > 1);
        _hand.Release();
        Play(2);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(1, list.VerticalNormalizedPosition);

        list.Movement = MovementType.Clamped;
        // Already at the top, a clamped list cannot go further up. Two notches the other way are 2
        // * 60 = 120.
        _hand.Wheel(Middle, 2);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
        _hand.Wheel(Middle, -2);
        Assert.Equal(120, content.AnchoredPosition.Y, 0.01f);

        // Towards the user is on to the end, to the right in a list that runs across.
        list.Horizontal = true;
        list.Vertical = false;
        // The content is as wide as the view, so with limits there would be no room to move
        // sideways.
        list.Movement = MovementType.Unrestricted;
        var start = content.AnchoredPosition.X;
        _hand.Wheel(Middle, -2);
        Assert.Equal(start - 120, content.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void A_list_with_steps_comes_to_rest_where_no_row_is_cut()
    {
        var list = AddList(20, out var content);
        (list.Step, list.DecelerationRate) = (100, 0.05f);
        _hand.Drag(Middle, Middle + new Vector2(0, 150), 5);
        // While the finger rests on it the list stays between two steps, and the speed of the drag
        // dies away.
        Play(1);
        Assert.Equal(120, content.AnchoredPosition.Y, 0.1f);
        _hand.Release();
        // Long enough to leave 120 and too short to arrive at 100.
        Play(0.1);
        // Whoever touches a row on its way finds it where he has seen it.
        _hand.Press(Middle);
        var held = content.AnchoredPosition.Y;
        Assert.InRange(held, 101, 119);
        Play(1);
        Assert.Equal(held, content.AnchoredPosition.Y);
        _hand.Release();
        Play(4);
        Assert.Equal(100, content.AnchoredPosition.Y, 0.5f);

        _hand.Drag(Middle, Middle + new Vector2(0, 160), 3);
        _hand.Release();
        // Watches five seconds frame by frame: the run must aim at a step from the start, not
        // overshoot and return.
        for (var (last, i) = (content.AnchoredPosition.Y, 0); i < 300; i++)
        {
            Play(1 / 60.0);
            Assert.True(content.AnchoredPosition.Y >= last, "It turns back.");
            last = content.AnchoredPosition.Y;
        }
        Assert.InRange(content.AnchoredPosition.Y, 299, 1501);
        // The signed distance to the nearest multiple of 100. A plain remainder would turn 299.8
        // into 99.8 instead of -0.2.
        Assert.Equal(0, MathF.IEEERemainder(content.AnchoredPosition.Y, 100), 0.5f);

        // 0.03 of a range of 1500 is 1455 from the top. The nearest step is 1500, the end, and
        // Settle goes there without a frame.
        list.VerticalNormalizedPosition = 0.03f;
        list.Settle();
        Assert.Equal(0, list.VerticalNormalizedPosition);
    }

    [Fact]
    public void A_position_holds_at_once_and_in_place_when_rows_change()
    {
        var list = AddList(10, out var content);
        var told = 0;
        list.onValueChanged.Add(_ => told++);
        // Works before a frame has laid out the rows: 10 * 100 - 500 = 500. The listener hears of
        // it only once frames run.
        list.NormalizedPosition = Vector2.Zero;
        Assert.Equal(500, content.AnchoredPosition.Y);
        Assert.Equal(0, list.VerticalNormalizedPosition);
        Assert.Equal(0, told);
        Play(0.1);
        Assert.Equal(1, told);

        list.VerticalNormalizedPosition = float.NaN;
        list.VerticalNormalizedPosition = 0.5f;
        // The list keeps its distance from the top, not its share: 250 of a range that has grown
        // from 500 to 1000 reads as 1 - 0.25 = 0.75.
        AddRows(content, 5);
        Play(0.5);
        Assert.Equal((250, 0.75f), (content.AnchoredPosition.Y, list.VerticalNormalizedPosition));

        // While its rows are replaced, the list stays where it was.
        list.Hold();
        while (content.ChildCount > 0) content.Child(0).Destroy();
        Play(0.5);
        AddRows(content, 2);
        Play(0.5);
        AddRows(content, 8);
        // Ten rows are back by now, so 250 is a valid place again. The listener has heard nothing
        // in the meantime.
        list.Release();
        Play(0.5);
        Assert.Equal(250, content.AnchoredPosition.Y);
        Assert.Equal(2, told);

        // A short list returns what it was set to, and is at its top.
        while (content.ChildCount > 3) content.Child(0).Destroy();
        list.NormalizedPosition = Vector2.Zero;
        Assert.Equal((0, 0f), (content.AnchoredPosition.Y, list.VerticalNormalizedPosition));
        // Thirteen rows give a range of 800. The zero set while there was nothing to scroll must
        // not send the list to its end.
        AddRows(content, 10);
        Play(0.5);
        Assert.Equal(1, list.VerticalNormalizedPosition);

        // Code may put it anywhere; it finds its way back.
        content.AnchoredPosition = new Vector2(0, 5000);
        Assert.Equal(5000, content.AnchoredPosition.Y);
        Play(2);
        Assert.Equal(800, content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(0, list.VerticalNormalizedPosition);
    }

    [Fact]
    public void A_progress_bar_in_a_list_scrolls_with_it_and_a_bar_scrolls_it()
    {
        var list = AddList(10, out var content);
        // Row 2 covers 200 to 300 from the top, and the view's middle is at 250, so the drag
        // starts on it. A slider that cannot be used leaves the drag to the list.
        var row = content.Child(2);
        row.Add<Image>();
        row.Add<Slider>(slider => slider.Interactable = false);
        _hand.Drag(Middle, Middle + new Vector2(0, 100), 10);
        Assert.Equal(90, content.AnchoredPosition.Y, 0.1f);
        _hand.Release();

        // Ends the run that the release began, which would otherwise disturb the positions below.
        list.StopMovement();
        var bar = new Node("bar", _page.Node) { AnchoredPosition = new Vector2(200, 0), SizeDelta = new Vector2(20, 500) };
        var handle = new Node("handle", bar);
        handle.Stretch();
        list.VerticalBar = bar.Add<Scrollbar>(b => (b.Handle, b.Direction) = (handle, Direction.Up));
        list.VerticalNormalizedPosition = 1;
        Play(0.1);
        // The view shows 500 of 1000, so the handle takes half of the bar's 500.
        Assert.Equal(250, handle.Size.Y);
        // The handle has 250 of free way. Half of that is half of the list, with nothing lost to
        // starting the drag.
        _hand.Drag(Hand.PlaceOf(handle), Hand.PlaceOf(handle) - new Vector2(0, 125), 3);
        Assert.Equal(0.5f, list.VerticalNormalizedPosition, 0.001f);
        Assert.Equal(250, content.AnchoredPosition.Y, 0.1f);
    }

    // ---- input fields

    private InputField AddInput(out List<string> told)
    {
        var node = Box("input", _page.Node, 200, 50);
        var label = Box("label", node, 200, 50).Add<Text>();
        var field = node.Add<InputField>(f => (f.Label, f.Placeholder) = (label, Box("hint", node, 200, 50)));
        var heard = told = [];
        field.onValueChanged.Add(heard.Add);
        return field;
    }

    [Fact]
    public void Text_is_typed_where_the_caret_is()
    {
        var field = AddInput(out var told);
        _hand.Type("nobody listens");
        Assert.Equal("", field.Value);
        _hand.Click(field.Node);
        // Being clicked does not hide the hint; the first text does.
        Assert.True(field.Placeholder!.Active);
        _hand.Type("你好 b😀");
        Assert.False(field.Placeholder.Active);
        // The emoji is two chars in a string but goes with one key. Enter then adds no text and is
        // not told as a change.
        _hand.Hit(Key.Backspace);
        _hand.Hit(Key.Enter);
        _hand.Hit(Key.Home);
        _hand.Hit(Key.Delete);
        _hand.Type("A");
        Assert.Equal(["你好 b😀", "你好 b", "好 b", "A好 b"], told);

        // What is selected is replaced, copied and cut.
        _hand.Control = true;
        _hand.Hit(Key.A);
        _hand.Hit(Key.X);
        Assert.Equal(("", "A好 b"), (field.Value, _window.Clipboard));
        _hand.Hit(Key.V);
        _hand.Hit(Key.V);
        _hand.Control = false;
        _hand.Shift = true;
        // Selects the last two characters, " b", of "A好 bA好 b", which the "!" replaces.
        _hand.Hit(Key.Left);
        _hand.Hit(Key.Left);
        _hand.Shift = false;
        _hand.Type("!");
        Assert.Equal("A好 bA好!", field.Value);
        Assert.Equal(field.Value, field.Label!.Value);

        // A field has one line: the line break inside becomes one space, though it is two
        // characters, and the one at the end is dropped.
        _window.Clipboard = "two\r\nlines\n";
        _hand.Control = true;
        _hand.Hit(Key.A);
        _hand.Hit(Key.V);
        _hand.Control = false;
        Assert.Equal("two lines", field.Value);

        // Switching the field off ends the typing, and switching it on does not resume it.
        field.Enabled = false;
        field.Enabled = true;
        _hand.Type("x");
        Assert.Equal("two lines", field.Value);
    }

    [Fact]
    public void The_keys_move_the_caret_as_they_say_in_words_from_right_to_left()
    {
        var field = AddInput(out _);
        _hand.Click(field.Node);
        _hand.Type("שלום עולם");
        // Where the caret is seen, which in this script runs against its index.
        float Caret() => field.Label!.CaretAt(field.Caret).Min.X;
        var end = Caret();
        // The text has nine characters and ends on the left. Moving right on the screen therefore
        // goes back in the text, from 9 to 8.
        _hand.Hit(Key.Right);
        Assert.Equal(8, field.Caret);
        Assert.True(Caret() > end);
        _hand.Hit(Key.Left);
        Assert.Equal(end, Caret());
    }

    [Fact]
    public void Checks_and_listeners_have_their_say()
    {
        var field = AddInput(out var told);
        // A check returns the character to insert, or '\0' to refuse it. This one stops at four
        // characters.
        field.AddCheck((text, _, character) => text.Length < 4 ? character : '\0');
        // Refusing the first half of a surrogate pair must drop the second half too, or "AB" would
        // hold a broken character.
        field.AddCheck((_, _, character) => char.IsHighSurrogate(character) ? '\0' : char.ToUpperInvariant(character));
        field.onValueChanged.Add(text =>
        {
            // The replacement no longer contains "BAD", so the event that it causes ends here.
            if (text.Contains("BAD")) field.Value = new string('*', text.Length);
        });
        _hand.Click(field.Node);
        _hand.Type("a😀b");
        _hand.Type("ad and more");
        Assert.Equal(["AB", "ABAD", "****"], told);
        // Null empties the field and is told once; the empty text after it is no change.
        field.Value = null;
        field.Value = "";
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void A_long_line_follows_the_caret()
    {
        var field = AddInput(out _);
        _hand.Click(field.Node);
        _hand.Type(new string('m', 60));
        var label = field.Label!;
        // The caret's place from the field's left edge, with the label's shift counted in.
        float Seen() => label.CaretAt(field.Caret).Min.X + label.Node.AnchoredPosition.X;
        Assert.InRange(Seen(), 190, 200);
        _hand.Hit(Key.Home);
        Assert.InRange(Seen(), 0, 1);

        // A finger sets the caret between the letters under it.
        var letter = label.CaretAt(1).Min.X;
        // The field begins 100 to the left of its middle. 3.2 letters further the nearest gap is
        // the one behind the third letter.
        _hand.Click(Hand.PlaceOf(field.Node) + new Vector2(-100 + letter * 3.2f, 0));
        Assert.Equal(3, field.Caret);
    }
}
