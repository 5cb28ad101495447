/*
 * Drives real windows on a virtual X display: xdotool sends mouse, keyboard and window commands,
 * the engine's loop is ticked by hand, and the outcome is read from listeners, the scene or a
 * screenshot's pixels. The usual order is screen, window, Loop.Start, then a search for the
 * window's id, which later commands need. The engine stands still between calls of Frames, so
 * whatever xdotool does meanwhile is met by the frames that follow. Window pixels count from the
 * upper left corner, while the engine's mouse counts from the lower left.
 */
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Client.Tests;

public sealed class WindowTests
{
    /// <summary>
    /// xUnit builds a new object for each test, so on other systems this skips the tests one by one
    /// before they touch a display.
    /// </summary>
    public WindowTests() => Assert.SkipUnless(OperatingSystem.IsLinux(), "Needs Xvfb and xdotool, which Linux has.");

    [Fact]
    public void A_click_reaches_the_button_under_it_and_its_work_is_seen_at_any_window_size()
    {
        // Declared before the window and therefore disposed after it, so that the window closes
        // while its screen still exists.
        using var screen = new VirtualScreen();
        using var window = new Window("Zanpari");
        Loop.Start(window);
        var id = VirtualScreen.Do("search --name Zanpari");

        var page = Canvas.Create("Page", 10).Node;
        // Positions count from the middle of a view of 720 by 1280, upwards. The lamp's middle is
        // thus 640 - 300 = 340 from the top, and it reaches from 240 to 440.
        var lamp = new Node("lamp", page) { AnchoredPosition = new Vector2(0, 300), SizeDelta = new Vector2(200, 200) }.Add<ColorBox>();
        var node = new Node("button", page) { AnchoredPosition = new Vector2(-200, -400), SizeDelta = new Vector2(200, 80) };
        node.Add<Image>(image => image.Sprite = Theme.Sprite("button.gold"));
        var button = node.Add<Button>();
        // The lamp starts white, so one click makes it red and the next white again. A click that
        // was counted twice would leave the colour as it was.
        button.onClick.Add(() => lamp.Color = lamp.Color == Color.White ? new Color(1, 0, 0) : Color.White);

        // The button's middle is 160 from the left and 1040 from the top of the view.
        Click(id, 160, 1040);
        Assert.Equal(0xff0000, Look(window, 360, 340));
        // 600 is below the lamp's lower edge at 440, so the bare background is seen there.
        Assert.Equal(0x000000, Look(window, 360, 600));
        Assert.NotEqual(0x000000, Look(window, 160, 1040));

        // At half the size the view has bars of 70 beside it.
        VirtualScreen.Do($"windowsize {id} 500 640");
        Frames(5);
        // This place now lies below the window, which is only 640 high, so the lamp has to stay
        // red. Its middle is seen at 70 + 360 / 2 = 250 and 340 / 2 = 170.
        Click(id, 160, 1040);
        Assert.Equal(0xff0000, Look(window, 250, 170));
        // The same button at half the size: 160 / 2 = 80 to the right of the bar and 1040 / 2 =
        // 520 from the top.
        Click(id, 70 + 80, 520);
        Assert.Equal(0xffffff, Look(window, 250, 170));

        // Clicks that are shorter than a frame count too, each once.
        var clicks = 0;
        button.onClick.Add(() => clicks++);
        // The pointer still rests on the button. Both clicks are over before the next frame runs,
        // so looking at the button's state once a frame would miss them.
        VirtualScreen.Do("click --repeat 2 --delay 1 1");
        Frames(6);
        Assert.Equal(2, clicks);
        Click(id, 70 + 80, 520);
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void However_short_a_press_is_it_counts_if_it_was_meant_for_the_window()
    {
        using var screen = new VirtualScreen();
        using var window = new Window("Zanpari");
        Loop.Start(window);
        var id = VirtualScreen.Do("search --name Zanpari");
        // Reaches from 10 to 710 across and from 40 to 1240 down, so the places used below lie on
        // it, but the corner 0, 0 does not.
        var surface = new Node("surface", Canvas.Create("Page", 10).Node) { SizeDelta = new Vector2(700, 1200) }.Add<Surface>();
        VirtualScreen.Do($"mousemove --window {id} 360 640");
        Frames(2);

        VirtualScreen.UseLeftHand();
        // With the buttons swapped, the physical button 3 is the main one and arrives as 0.
        VirtualScreen.Do("click --repeat 2 --delay 1 3");
        Frames(6);
        Assert.Equal([0, 0], surface.Clicks);

        VirtualScreen.TakeClicksWithAlt();
        // The click with Alt held is not meant for the window and must leave no entry. The plain
        // click of button 1 arrives as 1, because the buttons are still swapped.
        VirtualScreen.Do("keydown alt click 3 keyup alt click 1");
        Frames(6);
        Assert.Equal([0, 0, 1], surface.Clicks);

        surface.Way.Clear();
        // The whole drag, and a move away after it, happen without a frame in between. The surface
        // must still be told where the press and the release were, not where the pointer ended:
        // 1280 - 200 = 1080 and 1280 - 900 = 380.
        VirtualScreen.Do($"mousemove --window {id} 100 200 mousedown 3 mousemove --window {id} 600 900 mouseup 3 mousemove 0 0");
        Frames(6);
        Assert.Equal([new Vector2(100, 1080), new Vector2(600, 380)], surface.Way);

        // X11 reports a notch of the wheel as a click of button 4. Five notches of 60 make 300.
        VirtualScreen.Do($"mousemove --window {id} 360 640 click --repeat 5 --delay 1 4");
        Frames(6);
        Assert.Equal(300, surface.Turned);
    }

    [Fact]
    public void What_is_typed_keeps_its_order_and_an_input_method_its_keys()
    {
        // Comes before the window, since Xlib looks at XMODIFIERS when a program opens its input
        // method.
        VirtualScreen.Set("XMODIFIERS", "@im=fcitx");
        using var screen = new VirtualScreen();
        using var window = new Window("Zanpari");
        Loop.Start(window);
        var id = VirtualScreen.Do("search --name Zanpari");
        var field = UIFiles.Read("Field", "<Input/>").Copy(Canvas.Create("Page", 10).Node).Get<InputField>()!;
        var sent = new List<string?>();
        field.onSubmit.Add(sent.Add);
        Click(id, 360, 640);
        // xdotool types into whatever has the keyboard focus, and --sync waits until the window
        // has it.
        VirtualScreen.Do($"windowfocus --sync {id}");

        // All within one frame.
        VirtualScreen.UseKeyboard("de");
        // Typed in order this gives "Foy", "Fo", "Fox". Return submits that and leaves it in the
        // field, the dead accent and e join to "é", and the copy is pasted behind the original.
        // Keys handled apart from letters would submit or delete at the wrong moment.
        VirtualScreen.Do("key --delay 0 F o y BackSpace x Return dead_acute e control+a control+c End control+v");
        Until("FoxéFoxé");
        Assert.Equal(["Fox"], sent);

        // Keys copy and paste in the player's second layout too.
        VirtualScreen.UseKeyboard("us,ru");
        // Cyrillic em and es are on the keys of V and C. The first em replaces the whole text with
        // "м", which is then copied and pasted behind itself.
        VirtualScreen.Do("key control+a Cyrillic_em control+a control+Cyrillic_es End control+Cyrillic_em");
        Until("мм");

        // More letters than the window library keeps.
        const string Phrase = "今天天气很好我们一起去公园玩然后回家吃饭";
        var folder = Directory.CreateTempSubdirectory().FullName;
        var method = screen.StartInputMethod(folder, Phrase);
        VirtualScreen.UseKeyboard("us");
        Click(id, 20, 20);
        Click(id, 360, 640);
        // Home puts the caret before "мм". The letters, BackSpace and the space belong to the
        // input method, and the field may only receive the phrase it makes of them.
        VirtualScreen.Do("key Home super+grave f o y BackSpace x space");
        Until(Phrase + "мм");
        // The arrows and Return are for the input method too: "hi" goes in as one piece before
        // "мм", and nothing more is submitted.
        VirtualScreen.Do("key super+grave h i Left Right Return");
        Until(Phrase + "hiмм");
        Assert.Single(sent);

        // Once the input method has died, keys must reach the field directly again.
        method.Kill();
        method.WaitForExit();
        Directory.Delete(folder, true);
        VirtualScreen.Do("key control+a b");
        Until("b");

        // Plays frames until the field shows the text, for at most ten seconds, because the input
        // method is another process that answers in its own time. The final check reports the
        // actual text if time runs out.
        void Until(string text)
        {
            for (var start = Stopwatch.StartNew(); field.Value != text && start.Elapsed.TotalSeconds < 10; Thread.Sleep(5)) Frames(1);
            Assert.Equal(text, field.Value);
        }
    }

    [Theory]
    [InlineData(1920, 1080, 96)]
    [InlineData(1920, 1080, 120)]
    [InlineData(2560, 1440, 144)]
    [InlineData(3840, 2160, 192)]
    public void The_whole_window_is_on_the_screen_and_hears_clicks_where_they_are(int width, int height, int dots)
    {
        using var screen = new VirtualScreen(width, height, dots);
        using var window = new Window("Zanpari");
        Loop.Start(window);
        Frames(5);
        var id = VirtualScreen.Do("search --name Zanpari");
        // Reads lines such as "WIDTH=500" into a table. A line without "=" and a whole number
        // would throw here.
        var place = VirtualScreen.Do($"getwindowgeometry --shell {id}").Split('\n').Select(line => line.Split('='))
            .ToDictionary(pair => pair[0], pair => int.Parse(pair[1]));
        // The title above it is 28 points high on common desktops.
        Assert.InRange(place["Y"], 28 * dots / 96, height - place["HEIGHT"]);
        Assert.InRange(place["X"], 0, width - place["WIDTH"]);
        Assert.Equal(new Vector2(place["WIDTH"], place["HEIGHT"]), window.Size);
        // No smaller than it has to be.
        Assert.True(place["HEIGHT"] >= Math.Min(height * 0.85, Screen.Height * dots / 96));

        var page = Canvas.Create("Page", 10).Node;
        // Near the lower right corner, with its middle at 360 + 260 = 620 and 640 + 600 = 1240, so
        // a window that reached below the screen would miss the click.
        var node = new Node("button", page) { AnchoredPosition = new Vector2(260, -600), SizeDelta = new Vector2(100, 60) };
        node.Add<ColorBox>().Color = new Color(1, 0, 0);
        var clicks = 0;
        node.Add<Button>().onClick.Add(() => clicks++);
        var (x, y) = ((int)(620 * Screen.Scale), (int)(1240 * Screen.Scale));
        Click(id, x, y);
        Assert.Equal(1, clicks);
        Assert.Equal(0xff0000, Look(window, x, y));
    }

    [Fact]
    public void Nothing_is_drawn_while_nobody_can_see_it()
    {
        using var screen = new VirtualScreen();
        using var window = new Window("Zanpari");
        Loop.Start(window);
        var id = VirtualScreen.Do("search --name Zanpari");
        Canvas.Create("Page", 10).Node.Add<ColorBox>();
        var drawn = 0;
        // The callback is static and would go on counting in later tests, hence the finally below.
        Renderer.Drawn = _ => drawn++;
        try
        {
            foreach (var (hide, show) in new[] { ("windowunmap", "windowmap"), ("windowsize 1 1", "windowsize 500 640") })
            {
                Assert.True(Draws(), $"before {hide}");
                Do(hide);
                Assert.False(Draws(), hide);
                Do(show);
                Assert.True(Draws(), show);
            }
        }
        finally
        {
            Renderer.Drawn = null;
        }

        void Do(string command)
        {
            // Puts the flag and the id behind the command's name: "windowsize 1 1" becomes
            // "windowsize --sync", the id, "1 1", while "windowunmap" has nothing left to append.
            var words = command.Split(' ', 2);
            VirtualScreen.Do(string.Join(' ', [words[0], "--sync", id, .. words[1..]]));
            Frames(5);
        }

        // Starts counting anew, so that only these three frames decide.
        bool Draws()
        {
            drawn = 0;
            Frames(3);
            return drawn > 0;
        }
    }

    [Fact]
    public void The_window_closes_even_when_its_sound_server_has_ended()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using var server = VirtualScreen.StartSoundServer(folder);
        Assert.SkipWhen(server == null, "Needs pulseaudio. Installing it could replace the player's own sound server.");
        using var screen = new VirtualScreen();
        // Not a using, because closing it is what is tested: the test passes when Dispose returns.
        var window = new Window("Zanpari");
        while (!Raylib_cs.Raylib.IsAudioDeviceReady()) Thread.Sleep(20);
        server.Kill();
        server.WaitForExit();
        // The library only waits in vain once it has noticed.
        Thread.Sleep(500);
        window.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Without_a_screen_the_window_says_so()
    {
        VirtualScreen.Use(":9999");
        Assert.Throws<NoDisplayException>(() => new Window("Zanpari"));
    }

    /// <summary>Hears the mouse.</summary>
    private sealed class Surface : Component, ICatchesHits, IClick, IWheel, IUpdate
    {
        public readonly List<int> Clicks = [];

        /// <summary>Where the mouse was in each frame in which it was held.</summary>
        public readonly List<Vector2> Way = [];

        public float Turned;

        public void Click(PointerEvent pointer) => Clicks.Add(pointer.Button);
        public void Wheel(PointerEvent pointer) => Turned += pointer.Wheel.Y;

        public void Update()
        {
            if (Input.IsDown()) Way.Add(Input.Mouse);
        }
    }

    /// <summary>
    /// Clicks at a place in window pixels, with frames between the steps so that the press is seen
    /// as held before it ends.
    /// </summary>
    private static void Click(string window, int x, int y)
    {
        VirtualScreen.Do($"mousemove --window {window} {x} {y}");
        Frames(2);
        VirtualScreen.Do("mousedown 1");
        Frames(2);
        VirtualScreen.Do("mouseup 1");
        Frames(2);
    }

    private static void Frames(int count)
    {
        // A frame counts as a sixtieth of a second, however long it really takes.
        for (var i = 0; i < count; i++) Loop.Tick(1 / 60.0);
    }

    /// <summary>The colour of one pixel of the window, from its upper left corner.</summary>
    private static int Look(Window window, int x, int y)
    {
        var file = Path.Combine(Path.GetTempPath(), "window.png");
        // Makes the next frame write its picture, so looking plays a frame itself. The file is the
        // same one each time and is overwritten.
        window.ShotFile = file;
        Frames(1);
        using var picture = SKBitmap.Decode(file);
        // SkiaSharp keeps alpha in the top byte; the mask drops it, so opaque red 0xffff0000
        // becomes 0xff0000.
        return (int)((uint)picture.GetPixel(x, y) & 0xffffff);
    }
}
