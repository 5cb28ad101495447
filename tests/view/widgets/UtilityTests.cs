/*
 * Tests helpers that stand apart from any one page: number formats, colours, text input, motion,
 * swipes, and buttons hidden or locked by configuration. Time moves on by calling Frame, at a
 * sixtieth of a second each, so durations can be counted in frames. Input is simulated through a
 * Hand on the windowless backend, and the tests that need it skip or return early on a real
 * window. The last two load the configuration before they build their nodes from markup.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class UtilityTests : Screens
{
    [Theory]
    [InlineData(0L, "0", "0", "0.00 B")]
    [InlineData(1_900_000L, "1900k", "1.9M", "1.81 MB")]
    [InlineData(999L, "999", "999", "999.00 B")]
    [InlineData(1536L, "1536", "1.5K", "1.50 KB")]
    [InlineData(12_345L, "12.3k", "12.3K", "12.06 KB")]
    [InlineData(15_000_000L, "15M", "15M", "14.31 MB")]
    [InlineData(9_999_999_999L, "10000M", "10B", "9.31 GB")]
    [InlineData(12_000_000_000L, "12b", "12B", "11.18 GB")]
    public void Large_numbers_are_short(long number, string unit, string text, string size)
    {
        // The two formats change units at different points: UNIT writes 1536 in full and 1,900,000
        // as 1900k, where the short form has 1.5K and 1.9M. Just below ten billion UNIT still
        // counts in millions and rounds up to 10000M. Sizes divide by 1024, so 1536 is 1.50 KB.
        Assert.Equal(unit, NewNumberFormatUtil.FromNumber(number, NumberFormatType.UNIT));
        Assert.Equal((text, size), (number.ToShortString(), SizeHelper.GetSize(number)));
    }

    [Fact]
    public void Names_are_coloured_by_rarity()
    {
        Assert.Equal("<color=#F87B38FF>炎狐</color>", ColorUtils.GetColorName(UnitRare.Mythic, "炎狐"));
        Assert.Equal(ColorUtils.white, ColorUtils.GetColor(QualityType.None));
        // Channels are clamped before they are written: -1 becomes 00, 2 becomes FF, and one half
        // becomes 80.
        Assert.Equal("#00FF8080", ColorUtils.ToHex(new Color(-1, 2, 0.5f, 0.5f)));
    }

    [Fact]
    public void What_players_write_is_short_and_clean()
    {
        Assert.SkipUnless(Loop.Backend is NoWindow, "Nobody types into a real window here.");
        DirtyWordHelper.Init(new() { [SystemLanguage.ChineseSimplified] = ["坏蛋"] }, SystemLanguage.ChineseSimplified);
        var field = new Node("field").Add<InputField>();
        field.AddLimitInputLengthCallback(10);
        Pointers.Selected = field.Node;
        Type("你好🎉呀abcdef");
        // The emoji is dropped and a Chinese character counts as two: 3 x 2 + 4 letters make the
        // limit of 10, so "ef" is cut off.
        Assert.Equal("你好呀abcd", field.Value);
        for (var frames = 0; frames < 30; frames++) Frame();
        Assert.Equal(LocalizeKey.Chat_Input_Length, UI.GetOne<UIAutoAlert>()!.content_text.Value);

        field.Value = "你这坏蛋";
        // The listed word is two characters long, but all four of the text are masked.
        Assert.Equal("****", field.Value);

        static void Type(string text)
        {
            // Pastes the text with Control+V, so it reaches the selected field in one piece.
            Loop.Backend.Clipboard = text;
            new Hand((NoWindow)Loop.Backend) { Control = true }.Hit(Key.V);
        }
    }

    [Fact]
    public void A_motion_is_even_and_ends_where_it_should()
    {
        var places = new List<float>();
        var ended = 0;
        var tweens = Game.Scene.AddComponent<TweenComponent>();
        tweens.DoPos(place => places.Add(place.X), Vector3.Zero, Vector3.UnitX, 4 / 60f).On_Complete.AddListener(() => ended++);
        for (var frames = 0; frames < 8; frames++) Frame();
        // Four sixtieths of a second are four frames, hence steps of a quarter. The end is
        // reported a second time, which makes five places, and nothing follows in the remaining
        // frames.
        Assert.Equal([0.25f, 0.5f, 0.75f, 1, 1], places.Select(place => MathF.Round(place, 3)));
        Assert.Equal(1, ended);

        tweens.DoPos(place => places.Add(place.X), Vector3.Zero, Vector3.UnitX, 1).On_Complete.AddListener(() => ended++);
        tweens.DoPos(_ => { }, Vector3.Zero, Vector3.UnitX, 0).On_Complete.AddListener(() => ended++);
        Frame();
        Game.Scene.RemoveComponent<TweenComponent>();
        // One frame of the long motion adds the sixth place. Removing the component completes that
        // motion without another place, and the motion of no length completes too, so ended goes
        // from 1 to 3.
        Assert.Equal((3, 6), (ended, places.Count));

        var node = new Node("node");
        using var stop = new CancellationTokenSource();
        var motion = node.DoPos(new Vector3(2, 0, 0), 1, stop.Token);
        for (var frames = 0; frames < 30; frames++) Frame();
        stop.Cancel();
        Frame();
        Frame();
        Assert.True(motion.IsCanceled);
        // Thirty frames are half of the second, so the node is about halfway to 2 when it is
        // stopped, and it stays there instead of jumping to the end.
        Assert.InRange(node.Position.X, 0.9f, 1.1f);
    }

    [Fact]
    public void A_wipe_is_told_from_a_tap()
    {
        if (Loop.Backend is not NoWindow window) return;
        var hand = new Hand(window);
        var told = new List<string>();
        var canvas = Canvas.Create("canvas", 50).Node;
        var node = new Node("area", canvas);
        node.Stretch();
        var swipe = node.Add<ButtonSwipe>();
        swipe.OnMoveRight = () => Tell("right");
        swipe.OnMoveLeft = () => Tell("left");
        swipe.onClick.Add(() => told.Add("tap"));
        // A drag of 60 still counts as a tap, while 80 is a swipe to its side and no tap.
        foreach (var way in new[] { 60, 80, -80 }) Wipe(way);
        Assert.Equal(["tap", "right", "left"], told);

        node.Remove(swipe);
        var sides = node.Add<ButtonLeftRight>(button => button._tolerance = 20);
        sides.onClick.Add(() => told.Add(sides.state.ToString()));
        told.Clear();
        // Movements of 0 and 20 are within the tolerance and report nothing. The state names the
        // side opposite to the movement: 30 to the right gives Left, and -30 gives Right.
        foreach (var way in new[] { 0, 20, 30, -30 }) Wipe(way);
        // A key wipes nowhere.
        hand.Hit(Key.Enter);
        Assert.Equal(["Left", "Right"], told);

        void Wipe(float way)
        {
            hand.Drag(Screen.Size / 2, Screen.Size / 2 + new Vector2(way, 0));
            hand.Release();
        }

        Task Tell(string side)
        {
            told.Add(side);
            return Task.CompletedTask;
        }
    }

    [Fact]
    public void What_is_for_other_markets_stays_hidden_when_its_window_is_used_again()
    {
        Finish(ConfigLoader.Load(0));
        HomelandRuleConfigCategory.Instance.Get(HomeLandRule.AIHelp)!.active_on = HomeLandType.Inland;
        var window = UIFiles.Read("Help", """<Row><Button text="客服"><HomelandAutoMono rule="AIHelp"/></Button></Row>""").Copy();
        Assert.False(window.Child(0).Active);
        // Restore prepares the window for its next use and must not bring back the button that the
        // market rule has hidden.
        window.Restore();
        Assert.False(window.Child(0).Active);
    }

    [Fact]
    public void A_locked_button_says_what_is_missing_until_its_chapter_is_reached()
    {
        Finish(ConfigLoader.Load(0));
        // Needs a chapter with a predecessor, because the message names the chapter to be finished
        // first.
        var chapter = BattleStandloneConfigCategory.Instance.GetAll().Values.First(chapter => chapter.prev_id > 0);
        var node = UIFiles.Read("Locks", $"""
            <Row><ButtonLock text="圣物" chapter="{chapter.id}"/><ButtonLock text="天赋" chapter="{chapter.id}" gone="true"/></Row>
            """).Copy();
        var dark = node.Child(0).Get<ButtonLock>()!;
        var gone = node.Child(1).Get<ButtonLock>()!;
        var clicks = 0;
        dark.onClick.Add(() => clicks++);
        dark.Submit();
        gone.Submit();
        // While locked, the first button swallows the click and shows its lock, and the one marked
        // gone gives up its place in the layout.
        Assert.Equal((0, true, true), (clicks, dark._lock_img!.Active, gone.Node.Get<LayoutElement>()!.IgnoreLayout));
        for (var frames = 0; frames < 30; frames++) Frame();
        Assert.Equal($"通关{RoomConfigCategory.Instance.Get(chapter.prev_id)!.desc}后解锁", UI.GetOne<UIAutoAlert>()!.content_text.Value);

        Game.Scene.AddComponent<StandaloneComponent>().data = new MsgStandaloneInfo { progress = new() { current_id = chapter.id } };
        // Progress alone does not reach the buttons here; switching their parent off and on makes
        // the locks look again.
        node.Active = false;
        node.Active = true;
        dark.Submit();
        Assert.Equal((1, false, false), (clicks, dark._lock_img.Active, gone.Node.Get<LayoutElement>()!.IgnoreLayout));
    }
}
