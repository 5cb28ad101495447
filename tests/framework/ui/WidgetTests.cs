/*
 * Tests single widgets and UI helpers on a canvas of their own, without opening a window. Make
 * turns a piece of asset markup into nodes under that canvas; the test then works them with Hand,
 * which presses, drags and clicks, or calls them directly. Listeners write what they receive into
 * _heard, and Heard returns and empties it, so each assertion covers only what came since the one
 * before.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class WidgetTests : UIWorld
{
    private readonly Node _page;
    private readonly Hand _hand;
    private readonly List<string> _heard = [];

    public WidgetTests()
    {
        // The hand works on the backend without a window; the cast fails if the world runs on any
        // other.
        _hand = new Hand((NoWindow)Loop.Backend);
        _page = Canvas.Create("Page", 20).Node;
    }

    /// <summary>
    /// Returns the copied outer box, so the widget under test has to be looked up below it.
    /// </summary>
    private Node Make(string xml) => UIFiles.Read("Asset", $"<Box fill=\"all\">{xml}</Box>").Copy(_page);

    private void Listen(IButtonClickedEvent button) => button.onClick.Add(() => _heard.Add(button.Node.Name));

    private string Heard()
    {
        var heard = string.Join(" ", _heard);
        _heard.Clear();
        return heard;
    }

    [Fact]
    public void A_held_button_clicks_again_and_again()
    {
        var button = Make("""<ButtonHold ref="add" text="+"/>""").GetBelow<ButtonHold>()!;
        button.onClick.Add(() => _heard.Add(button.state.ToString()));
        button.on_up.Add(() => _heard.Add("up"));

        _hand.Press(button.Node);
        Frame(0.05);
        _hand.Release();
        // Let go after 0.05 seconds it is a plain click, told before the release.
        Assert.Equal("Click up", Heard());

        // The sum of six steps reaches 0.2 seconds.
        _hand.Press(button.Node);
        for (var i = 0; i < 13; i++) Frame(1 / 30.0);
        _hand.Release();
        // Thirteen frames are about 0.43 seconds, enough for holds at 0.2 and 0.4. After a hold
        // the release no longer counts as a click.
        Assert.Equal("Hold Hold up", Heard());

        _hand.Hit(Key.Enter);
        Assert.Equal("", Heard());

        button.Interactable = false;
        _hand.Click(button.Node);
        // A button that may not be used gives no click but still tells of the release.
        Assert.Equal("up", Heard());
        button.Interactable = true;

        _hand.Press(button.Node);
        // Switching the component off in the middle of a press ends it for good: neither holds nor
        // a release follow.
        button.Enabled = false;
        Play(1);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void Scrolling_from_a_held_button_is_no_tap()
    {
        // The button is three times as high as the view, so the drag starts on it and has
        // something to scroll.
        var asset = Make("""<Scroll size="300 300"><Column><ButtonHold ref="add" size="300 900"/></Column></Scroll>""");
        var button = asset.GetBelow<ButtonHold>()!;
        Listen(button);
        _hand.Drag(Screen.Size / 2, Screen.Size / 2 + new Vector2(0, 50), 2);
        _hand.Release();
        Assert.Equal("", Heard());
    }

    [Fact]
    public void An_empty_area_takes_clicks_and_may_pass_them_on()
    {
        // The area comes after the button and so lies on top of it: it hears the click first, then
        // passes it on.
        var asset = Make("""
            <Button ref="below" size="200"/>
            <Empty4Raycast ref="area" through="true"/>
            """);
        var below = asset.GetBelow<Button>()!;
        var area = asset.GetBelow<Empty4Raycast>()!;
        Listen(below);
        Listen(area);
        _hand.Click(below.Node);
        Assert.Equal("area below", Heard());

        // The area's listeners run before the click is passed on, so by then the button is gone.
        area.onClick.Add(() => below.Node.Active = false);
        _hand.Click(below.Node);
        Assert.Equal("area", Heard());
        below.Node.Active = true;

        // A picture on the button gets the click, and does nothing with it.
        var picture = new Node("picture", below.Node) { SizeDelta = new Vector2(200) }.Add<Image>();
        // This removes the recording listener along with the hiding one, so from here on the area
        // itself is no longer heard.
        area.onClick.RemoveAll();
        _hand.Click(below.Node);
        Assert.Equal("", Heard());
        picture.CatchesHits = false;

        // A disabled area still catches the click but doesn't pass it on. Only with CatchesHits
        // off does the button below get it.
        area.Enabled = false;
        _hand.Click(below.Node);
        Assert.Equal("", Heard());
        area.CatchesHits = false;
        // At once it would be the second half of a double tap on the area.
        Play(0.5);
        _hand.Click(below.Node);
        Assert.Equal("below", Heard());
    }

    [Fact]
    public void A_button_of_two_looks_shows_one_and_may_refuse_clicks()
    {
        var group = Make("""
            <ButtonExGroup>
              <ButtonEx text="领取" offText="已领取"/>
              <ButtonEx text="领取" offText="已领取"/>
            </ButtonExGroup>
            """).GetBelow<ButtonExGroup>()!;
        string Looks() => string.Join(", ", group._buttons.Select(button =>
            $"{button.Node.Get<Image>()!.Sprite!.Name} {button._text!.Value} {button.Interactable}"));

        // Button 1 gets the look for on and the other the look for off, yet both can still be
        // clicked.
        group.SetState(1);
        Assert.Equal("button.grey 已领取 True, button.gold 领取 True", Looks());
        group.SetState(0, ButtonExState.ActiveNoneClick, ButtonExState.InActiveNoneClick);
        // There are only two buttons, so index 2 is ignored and the looks set for index 0 remain.
        group.SetState(2);
        Assert.Equal("button.gold 领取 False, button.grey 已领取 False", Looks());
    }

    [Fact]
    public void A_button_with_attachments_shows_its_state()
    {
        var asset = Make("""
            <ButtonWithAttachment ref="chest" offStyle="grey" active="false">
              <On><Text text="领取"/></On>
              <Off><Text text="已领取"/></Off>
              <ClickDisabled><Text text="未达成"/></ClickDisabled>
            </ButtonWithAttachment>
            """);
        var button = asset.GetBelow<ButtonWithAttachment>()!;
        // Hidden texts are left out, so the string shows which attachments are switched on.
        string Look() => button.Node.Get<Image>()!.Sprite!.Name + " " +
            string.Join(" ", button.Node.GetAllBelow<Text>(hidden: false).Select(text => text.Value));
        Assert.Equal("button.grey 已领取", Look());
        button.active = true;
        button.clickable = false;
        // The text for a disabled click is shown beside the one for on, not in its place.
        Assert.Equal("button.gold 领取 未达成", Look());
        Assert.False(button.Interactable);
        button._active_attachment!.Active = false;
        // It is active already, so setting it again changes nothing and the attachment hidden by
        // hand stays hidden.
        button.active = true;
        Assert.Equal("button.gold 未达成", Look());
    }

    [Fact]
    public void Switches_show_one_of_several()
    {
        var asset = Make("""
            <ToggleGroupEx><Box ref="a0"/><Box ref="a1"/><Box ref="a2"/></ToggleGroupEx>
            <GameObjectGroup><Box ref="b0"/><Box ref="b1"/></GameObjectGroup>
            <ImageSwapper ref="frame" styles="card.grey card.green card.blue" size="90"/>
            """);
        // Other holders may be listed before the switched ones, so the assertions look only at the
        // end.
        string Shown() => string.Join(" ", asset.GetAllBelow<Holder>(hidden: false).Select(item => item.Node.Name));
        var toggles = asset.GetBelow<ToggleGroupEx>()!;
        var sets = asset.GetBelow<GameObjectGroup>()!;
        var frame = asset.GetBelow<ImageSwapper>()!;
        Assert.EndsWith("a0 b0", Shown());
        toggles.SetIndex(2);
        // Each widget takes a wrong index in its own way: the toggles ignore it, the image logs an
        // error and keeps its index, and the object group throws.
        toggles.SetIndex(3);
        sets.SetIndex(1);
        Assert.EndsWith("a2 b1", Shown());
        Assert.Equal(2, toggles.current_index);

        var swaps = 0;
        frame.on_index_changed = (_, _) => swaps++;
        // Index 0 is shown already, so this isn't counted. The change to 2 counts once and the
        // forced repeat once more, which makes two.
        frame.Swap(0);
        frame.Swap(2);
        frame.Swap(2, force_swap: true);
        Assert.Equal(("card.blue", 2, 2, new Vector2(90)), (frame.Sprite!.Name, frame.index, swaps, frame.Node.Size));
        frame.Swap(-1);
        Assert.Contains("[SpriteSwap] name = frame, wrong index value, index = -1, list count = 3", Assert.Single(Logged.Errors));
        Assert.Equal(2, frame.index);
        Assert.Throws<ArgumentOutOfRangeException>(() => sets.SetIndex(2));

        // Back from a pool they begin anew, and nobody from before hears of it.
        asset.Restore();
        toggles.SetIndex(2);
        frame.Swap(1);
        Assert.EndsWith("a2 b0", Shown());
        // Restore has dropped the callback, so the swap to 1 isn't counted. It has also put the
        // object group back to its first entry.
        Assert.Equal(2, swaps);
    }

    [Fact]
    public void A_scrolled_picture_takes_its_sprites_from_the_atlas()
    {
        Sprite Named(string name) => new(name, new Texture(1, 1), default, Vector2.One);
        var node = new Node("unit") { Active = false };
        var renderer = node.Add<SpriteRenderer>();
        var packed = Named("idle");
        // The atlas sprite "idle" must be found for "idle(Clone)", and the empty atlas entry must
        // do no harm. "run" has no match, but swapping to it must work too.
        var swapper =
            node.Add<SpriteRendererSwapper>(s => (s._sprites, s._atlas) = ([Named("idle(Clone)"), Named("run")], [[packed], null]));
        swapper.Swap(1);
        swapper.Swap(0);
        Assert.Same(packed, renderer.Sprite);
    }

    /// <summary>
    /// Short forms begin at 10,000 and keep one decimal: 12,345 is 12.345 thousand, so 12.3k. The
    /// unit is chosen before rounding, so 9,999,999 becomes 10000k and not 10M. Beyond millions
    /// there is no larger unit, and negative numbers stay as they are.
    /// </summary>
    [Theory]
    [InlineData(9_999, "9999")]
    [InlineData(10_000, "10k")]
    [InlineData(12_345, "12.3k")]
    [InlineData(99_999, "100k")]
    [InlineData(9_999_999, "10000k")]
    [InlineData(10_000_000, "10M")]
    [InlineData(123_456_789, "123.5M")]
    [InlineData(3_000_000_000, "3000M")]
    [InlineData(-20_000, "-20000")]
    [InlineData(12_345, "12,345", NumberFormatType.SPILT)]
    [InlineData(12_345, "12345", NumberFormatType.DEFUALT)]
    [InlineData(12_345, "", (NumberFormatType)0)]
    public void Numbers_are_written_short(long number, string text, NumberFormatType type = NumberFormatType.UNIT) =>
        Assert.Equal(text, NumberFormatUtil.FromNumber(number, type));

    [Fact]
    public void A_pop_up_opens_toward_the_middle()
    {
        var canvas = _page.Get<Canvas>()!;
        // The page is moved off centre, so a placement that ignored its position would miss the
        // point.
        _page.Position = new Vector3(50, 0, 0);
        var tip = new Node("tip", _page) { SizeDelta = new Vector2(300, 200) };
        foreach (var at in new[] { new Vector2(10, 20), new Vector2(700, 1270), Screen.Size / 2 })
        {
            tip.KeepInScreen(at, canvas);
            var seen = canvas.WorldCamera!.Project(tip).Around(tip.Rect);
            // The pivot is the point's share of the screen. At x = 700 of 720 it is about 0.97, so
            // nearly all of the tip lies to the left of the point. The bounds below allow one unit
            // for rounding.
            Assert.Equal(at / Screen.Size, tip.Pivot);
            Assert.True(seen.Contains(at) && seen.Min.X > -1 && seen.Min.Y > -1 && seen.Max.X < 721 && seen.Max.Y < 1281, $"{at} {seen}");
        }
        tip.Stretch();
        tip.SetRight(10);
        tip.SetTop(10);
        tip.SetLeftBottom(5, 6);
        // The insets take 10 + 5 off the width and 10 + 6 off the height.
        Assert.Equal(new Vector2(725, 1264), tip.Size);
    }

    [Fact]
    public void The_panel_keeps_clear_of_the_notch()
    {
        var panel = Make("<SafeArea/>").GetBelow<SafeArea>()!.Node;
        Assert.Equal((Vector2.Zero, Vector2.One), (panel.AnchorMin, panel.AnchorMax));
        SafeArea.GetSafeArea = (_, rect) => rect.AnchorMax = new Vector2(1, 0.9f);
        try
        {
            // Raised by hand, as the panel reads the safe area anew when the orientation changes.
            UIOrientationComponent.on_orientation_change!();
            Assert.Equal(0.9f, panel.AnchorMax.Y);
        }
        finally
        {
            // The hook is static and would otherwise shape the panels of later tests.
            SafeArea.GetSafeArea = null;
        }
    }

    [Fact]
    public void A_list_is_written_in_the_asset()
    {
        var list =
            Make("""<LoopVerticalScrollRect size="300 500" reverse="true"><Grid columns="3" cell="90 90"/></LoopVerticalScrollRect>""")
                .GetBelow<LoopVerticalScrollRect>()!;
        Assert.True(list is { reverseDirection: true, vertical: true, horizontal: false });
        // Reversed, the content hangs from its lower edge. It is as wide as the list, not as three
        // columns of 90.
        Assert.Equal((0, 300), (list.content!.Pivot.Y, list.content.Size.X));
        Assert.Empty(Logged.Errors);
    }
}
