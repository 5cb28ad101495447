/*
 * Plays a finger and the Enter key against buttons, toggles and drags, and checks who hears of it
 * and in what order. The constructor starts the loop without a window and makes two canvases, of
 * which the window covers the page. Buttons made by AddButton write their name into _heard. Click
 * lets twenty frames pass before it taps, whereas ClickAgain taps at once, as in a double tap.
 * Both empty _heard first and return what was added; Enter, pressed through _hand.Hit, leaves the
 * earlier entries in it.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class PointerTests
{
    private readonly NoWindow _backend = new();
    private readonly Hand _hand;
    private readonly Canvas _page, _window;
    private readonly List<string> _heard = [];

    public PointerTests()
    {
        Loop.Start(_backend);
        _hand = new Hand(_backend);
        _page = Canvas.Create("Page", 10);
        _window = Canvas.Create("Window", 11);
        // Where the canvas stands in the world must not matter for hits: a box at its (0, 0) is
        // still hit around the middle of the screen.
        _window.Node.Position = new Vector3(100, 0, 0);
    }

    private static Node Box(string name, Node parent, float x, float y, float size = 100) =>
        new(name, parent) { AnchoredPosition = new Vector2(x, y), SizeDelta = new Vector2(size, size) };

    private Button AddButton(string name, Node parent, float x, float y, float size = 100)
    {
        var button = Box(name, parent, x, y, size).Add<Button>();
        button.onClick.Add(() => _heard.Add(name));
        return button;
    }

    private string Click(Vector2 fromMiddle)
    {
        // A third of a second, after which a tap on something new counts as meant.
        for (var frames = 0; frames < 20; frames++) Loop.Tick(1 / 60.0);
        return ClickAgain(fromMiddle);
    }

    /// <summary>Right after the click before.</summary>
    private string ClickAgain(Vector2 fromMiddle)
    {
        _heard.Clear();
        _hand.Click(Screen.Size / 2 + fromMiddle);
        return string.Join(" ", _heard);
    }

    [Fact]
    public void Only_the_topmost_catcher_is_clicked()
    {
        AddButton("below", _page.Node, 0, 0, 300);
        var row = Box("row", _page.Node, 0, 0, 10);
        var inner = AddButton("inner", row, 50, 0);
        // The picture covers its button entirely, yet the click has to reach the button that holds
        // it.
        Box("picture", inner.Node, 0, 0).Add<Image>();
        Assert.Equal("inner", Click(new Vector2(50, 0)));

        // Switched off in either way, the button hears nothing, but the click stops there and does
        // not fall through to the one below.
        inner.Interactable = false;
        Assert.Equal("", Click(new Vector2(50, 0)));
        inner.Interactable = true;
        inner.Enabled = false;
        Assert.Equal("", Click(new Vector2(50, 0)));
        inner.Enabled = true;

        // The mask reaches 40 to each side, so it covers a tap at 20 but not one at 60, where the
        // button, from 0 to 100, is free.
        var mask = Box("mask", _window.Node, 0, 0, 80).Add<Image>();
        Assert.Equal("", Click(new Vector2(20, 0)));
        Assert.Equal("inner", Click(new Vector2(60, 0)));
        mask.CatchesHits = false;
        Assert.Equal("inner", Click(new Vector2(20, 0)));

        // Alpha has no say in hits: the invisible row is still clicked until CatchesHits is off.
        var group = row.Add<CanvasGroup>(g => g.Alpha = 0);
        Assert.Equal("inner", Click(new Vector2(20, 0)));
        group.CatchesHits = false;
        Assert.Equal("below", Click(new Vector2(20, 0)));
        group.CatchesHits = true;

        // The row's button reaches beyond it, but not beyond what cuts it.
        row.Add<Clip>();
        // The row is 10 wide, so the clip leaves the button only the strip from 0 to 5: 50 is cut
        // away and 3 still hits.
        Assert.Equal("below", Click(new Vector2(50, 0)));
        Assert.Equal("inner", Click(new Vector2(3, 0)));
    }

    [Fact]
    public void Enter_clicks_the_last_button_again_only_while_a_finger_could()
    {
        // Its middle is another's.
        AddButton("icon", AddButton("button", _page.Node, 0, 0).Node, 0, 0, 20);
        // The icon reaches only 10 to each side, so a tap at 30 hits the button itself. Enter has
        // to repeat that tap, although the button's own middle belongs to the icon.
        Click(new Vector2(30, 0));
        _hand.Hit(Key.Enter);
        var mask = Box("mask", _window.Node, 0, 0).Add<Image>();
        _hand.Hit(Key.Enter);
        mask.Node.Active = false;
        _page.Node.Add<CanvasGroup>(group => group.CatchesHits = false);
        _hand.Hit(Key.Enter);
        // One entry is from the tap and one from the first Enter. The second Enter finds the mask
        // on top, the third a page that takes no hits.
        Assert.Equal(["button", "button"], _heard);
    }

    [Fact]
    public void The_second_tap_of_a_double_tap_only_reaches_what_the_first_has_hit()
    {
        var below = AddButton("below", _page.Node, 0, 0, 300);
        Assert.Equal(("below", "below"), (Click(default), ClickAgain(default)));

        var above = AddButton("above", _page.Node, 0, 0, 100);
        // A long frame, such as the one that makes a window, leaves no time to look.
        Loop.Tick(1);
        // The first of these would hit "above", which was not there at the tap before, so it is
        // dropped. At 120 the finger is beside "above", which ends at 50, but still on "below",
        // which ends at 150.
        Assert.Equal(("", "below"), (ClickAgain(default), ClickAgain(new Vector2(120, 0))));
        Assert.Equal("above", Click(default));
        above.Node.Active = false;
        // The same holds when something vanishes: the tap now falls on "below", while the one
        // before had hit "above".
        Assert.Equal("", ClickAgain(new Vector2(5, 5)));

        below.Once = true;
        // Once drops a quick second tap on the very same button too, but only for a time: the
        // third, after twenty frames, is heard again.
        Assert.Equal(("below", "", "below"), (Click(default), ClickAgain(default), Click(default)));
        // Nor is Enter quicker than a finger.
        for (var times = 0; times < 10; times++) _hand.Hit(Key.Enter);
        // The entry is left from the last Click; none of the ten presses has added one.
        Assert.Equal(["below"], _heard);
        WaitForAnswer();
        _hand.Hit(Key.Enter);
        Assert.Equal(["below", "below"], _heard);

        // What a server answers to a tap can come later than an impatient player's next one.
        WaitForAnswer();
        above.Node.Active = true;
        // Even a whole second later the first tap on what has newly come under the finger is
        // dropped, and the next one is heard.
        Assert.Equal(("", "above"), (ClickAgain(default), Click(default)));
        WaitForAnswer();
        above.Node.Active = false;
        Assert.Equal(("", "below"), (ClickAgain(default), Click(default)));

        // Who has been elsewhere meanwhile means what he taps, such as the button of a menu that he has just opened.
        above.Node.Active = false;
        // The tap at 400 hits neither button. After it the finger is no longer taken to repeat
        // itself in the middle, so "above" is heard at its first tap.
        Click(default);
        ClickAgain(new Vector2(400, 0));
        above.Node.Active = true;
        Assert.Equal("above", ClickAgain(default));

        static void WaitForAnswer()
        {
            for (var frames = 0; frames < 60; frames++) Loop.Tick(1 / 60.0);
        }
    }

    [Fact]
    public void A_double_tap_does_not_buy_the_offer_for_which_its_row_is_used_again()
    {
        var row = Node.Pattern("row");
        row.SizeDelta = new Vector2(100);
        row.Add<Button>();
        var button = row.Copy(_page.Node).Get<Button>()!;
        Sell("first");
        Assert.Equal(("first", "first"), (Click(default), ClickAgain(default)));
        // Restore has to take away the listener of the first offer, or the last click would tell
        // both. The node stays the same, yet taps and Enter must treat it as something new.
        button.Node.Restore();
        Sell("second");
        _heard.Clear();
        _hand.Hit(Key.Enter);
        Assert.Empty(_heard);
        Assert.Equal(("", "second"), (ClickAgain(default), Click(default)));

        void Sell(string offer) => button.onClick.Add(() => _heard.Add(offer));
    }

    [Fact]
    public void A_raised_canvas_is_hit_before_its_neighbours()
    {
        var raised = AddButton("raised", _page.Node, 0, 0);
        AddButton("later", _page.Node, 0, 0);
        Assert.Equal("later", Click(default));
        raised.Node.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, 3));
        Assert.Equal("raised", Click(default));
        var all = new List<Node>();
        HitTest.GetAll(Screen.Size / 2, all);
        // The list begins with the topmost node, so a canvas with an order of its own comes before
        // a sibling added later.
        Assert.Equal(["raised", "later"], all.Select(node => node.Name));
    }

    /// <summary>
    /// Writes the stages of a drag into one string. Drag adds the distance across from where the
    /// press began, not from the last move, hence 20 and then 900.
    /// </summary>
    private sealed class Drags : Component, IDrag, ICatchesHits
    {
        public string Heard = "";
        public void PrepareDrag(PointerEvent pointer) => Heard += "prepare ";
        public void BeginDrag(PointerEvent pointer) => Heard += "begin ";
        public void Drag(PointerEvent pointer) => Heard += pointer.Position.X - pointer.PressPosition.X + " ";
        public void EndDrag(PointerEvent pointer) => Heard += "end";
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_drag_around_a_button_takes_its_click(bool touches)
    {
        _hand.Touches = touches;
        var area = Box("area", _page.Node, 0, 0, 400).Add<Drags>();
        var button = AddButton("button", area.Node, 0, 0);
        var middle = Screen.Size / 2;

        _hand.Press(middle);
        Assert.True(button.IsPressed);
        Assert.Equal(button.Node, Pointers.Selected);
        // Five pixels are still a click, while the twenty further down make a drag and take the
        // click from the button.
        _hand.Move(middle + new Vector2(5, 0));
        _hand.Release();
        Assert.Equal(["button"], _heard);

        area.Heard = "";
        _hand.Press(middle);
        _hand.Move(middle + new Vector2(20, 0));
        Assert.False(button.IsPressed);
        // A drag that has begun stays with its area, even when the area no longer takes hits and
        // the finger is far outside of it.
        area.Node.Add<CanvasGroup>(group => group.CatchesHits = false);
        _hand.Move(middle + new Vector2(900, 0));
        _hand.Release();
        Assert.Equal(["button"], _heard);
        Assert.Equal("prepare begin 20 900 end", area.Heard);
    }

    [Theory]
    [InlineData(0.1, "button")]
    [InlineData(1, "")]
    public void A_button_that_is_held_when_the_window_loses_the_focus_is_clicked_only_by_a_tap(double seconds, string heard)
    {
        AddButton("button", _page.Node, 0, 0);
        _hand.Press(Screen.Size / 2);
        Frames.Play(seconds);
        // The window library lets go of it in the same frame.
        _backend.Hands += _ => _backend.Focused = false;
        _hand.Release();
        // Held for 0.1 seconds it is a tap and counts although the focus is gone; held for a
        // second it is merely let go.
        Assert.Equal(heard, string.Join(" ", _heard));
        // The click that brings the focus back counts, however long it takes.
        _backend.Hands += _ => _backend.Focused = true;
        // Both handlers stay attached and run in the order in which they were added, so from now
        // on the second has the last word and the focus is back.
        _heard.Clear();
        Frames.Play(1);
        _hand.Press(Screen.Size / 2);
        Frames.Play(1);
        _hand.Release();
        Assert.Equal(["button"], _heard);
    }

    [Fact]
    public async Task Listeners_come_and_go_while_a_click_is_told()
    {
        var button = AddButton("button", _page.Node, 0, 0);
        button.onClick.AddAuthored(() => _heard.Add("authored"));
        void Once()
        {
            _heard.Add("once");
            // Removing itself in the middle of the telling must not make the listener after it be
            // skipped.
            button.onClick.Remove(Once);
        }
        button.onClick.Add(Once);
        button.onClick.Add(() => _heard.Add("last"));
        var next = button.onClick.Next();
        Assert.Equal("button authored once last", Click(default));
        Assert.True(next.IsCompletedSuccessfully);
        Assert.Equal("button authored last", Click(default));
        // Authored listeners survive RemoveAll.
        button.onClick.RemoveAll();
        Assert.Equal("authored", Click(default));

        // A control may die in its own click.
        next = button.onClick.Next();
        button.onClick.Add(button.Node.DestroyNow);
        Click(default);
        Assert.True(next.IsCompletedSuccessfully);
        var other = AddButton("other", _page.Node, 0, 0);
        next = other.onClick.Next();
        other.Node.Destroy();
        Loop.Tick(1 / 60.0);
        // A task that waits for a click of a destroyed control is cancelled, and so is one asked
        // for afterwards; otherwise the waiting code would hang.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => next);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => other.onClick.Next());
    }

    [Fact]
    public void A_click_that_closes_its_window_was_still_over_a_control()
    {
        var window = AddButton("close", _window.Node, 0, 0).Node;
        window.Get<Button>()!.onClick.Add(() => window.Active = false);
        _hand.Click(window);
        Assert.Null(HitTest.Top(Screen.Size / 2));
        // The window is already gone for HitTest, but IsOverUI keeps its answer until the next
        // frame. Code that asks in the frame of the click would otherwise believe it went past the
        // controls.
        Assert.True(Pointers.IsOverUI);
        Loop.Tick(1 / 60.0);
        Assert.False(Pointers.IsOverUI);
    }

    [Fact]
    public void A_toggle_flips_by_click_and_tells_changes_only()
    {
        var toggle = Box("toggle", _page.Node, 0, 0).Add<Toggle>(t => t.OnMark = new Node("mark"));
        toggle.onValueChanged.Add(on => _heard.Add(on ? "on" : "off"));
        toggle.onClick.Add(() => _heard.Add(toggle.IsOn ? "click on" : "click off"));
        Assert.False(toggle.OnMark!.Active);
        // The value changes and is told before the click is, so a click listener already reads the
        // new state.
        Assert.Equal("on click on", Click(default));
        _heard.Clear();
        // The click has already switched it on, so setting true again tells nothing and only "off"
        // is heard.
        toggle.IsOn = true;
        toggle.IsOn = false;
        Assert.Equal(["off"], _heard);
        Assert.False(toggle.OnMark.Active);
    }
}
