/*
 * Checks how text is measured, broken into lines, coloured, hit by points and drawn. The
 * constructor starts the loop on a 720 by 1280 picture and makes a canvas page, on which Add
 * places a text. Width and Height ask a text for its preferred size without running a frame,
 * whereas Colors runs one and reads the quads from the renderer's vertex list. Most expected
 * numbers follow from body letters of 26 units, as a Chinese letter is as wide as its size.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class TextTests
{
    /// <summary>
    /// Height of one body line at the full letter size; expected heights are multiples of it.
    /// </summary>
    private static readonly float Line = 26 * Theme.Text("body").LineHeight;

    private readonly PictureBackend _picture = new(720, 1280);
    private readonly Node _page;

    public TextTests()
    {
        Loop.Start(_picture);
        _page = Canvas.Create("Page", 10).Node;
    }

    /// <summary>
    /// Places in a text count from the middle of its box with y going up, so a box 400 wide begins
    /// at x = -200 and later lines have smaller y.
    /// </summary>
    private Text Add(string? value, string style = "body", float width = 600, float height = 200)
    {
        var node = new Node("text", _page) { SizeDelta = new Vector2(width, height) };
        return node.Add<Text>(text => (text.Value, text.Style) = (value, Theme.Text(style)));
    }

    private static float Width(Text text) => text.Measure(0).Preferred;
    private static float Height(Text text) => text.Measure(1).Preferred;

    /// <summary>The colours of all quads of the next frame, in their order.</summary>
    private static List<uint> Colors()
    {
        Loop.Tick(1 / 60.0);
        var colors = new List<uint>();
        // Four vertices make a quad and only the first is read, so a quad with a gradient counts
        // with the colour of one corner.
        for (var i = 0; i < Renderer.List.Vertices.Length; i += 4) colors.Add(Renderer.List.Vertices[i].Color);
        return colors;
    }

    /// <summary>
    /// Each pair must measure alike. A br tag is a break of its own and does not swallow the
    /// newline behind it, hence three lines, while a carriage return with its newline is one break.
    /// Closing tags without an opening one vanish too, and a sprite without icons takes no room.
    /// </summary>
    [Theory]
    [InlineData("<color=red>伤</color>害", "伤害", 1)]
    [InlineData("<COLOR=#ff4545>伤</COLOR>害", "伤害", 1)]
    [InlineData("伤<br>害", "伤\n害", 2)]
    [InlineData("伤<br>\n害", "伤\n\n害", 3)]
    [InlineData("伤\r\n害", "伤\n害", 2)]
    [InlineData("<nobr>伤害</nobr>", "伤害", 1)]
    [InlineData("<link=\"idx_1\">伤害</link>", "伤害", 1)]
    [InlineData("</color>伤害</size>", "伤害", 1)]
    [InlineData("<sprite=7>伤害", "伤害", 1)]
    public void Tags_leave_no_letters(string rich, string plain, int lines)
    {
        var tagged = Add(rich);
        var same = Add(plain);

        Assert.Equal(Width(same), Width(tagged), 0.5f);
        Assert.Equal(Line * lines, Height(tagged), 0.01f);
    }

    /// <summary>An edge is a second picture behind each letter.</summary>
    [Theory]
    [InlineData("panel.night", null, true)]
    [InlineData("panel.cream", null, false)]
    [InlineData("panel.cream", "card.blue", true)]
    [InlineData("panel.cream", "coin", true)]
    public void A_figure_has_an_edge_unless_it_is_on_a_plain_light_panel(string panel, string? above, bool edged)
    {
        // The figure sits two levels below the ground, with a node between them that may have a
        // picture of its own. What lies nearest behind the letters decides: a coin on a cream
        // panel calls for the edge again.
        var ground = new Node("ground", _page).Add<Image>(image => image.Sprite = Pictures.Get(panel));
        var node = new Node("above", ground.Node);
        if (above != null) node.Add<Image>(image => image.Sprite = Pictures.Get(above));
        var figure = new Node("figure", node).Add<Text>(static text => (text.Value, text.Style) = ("25", Theme.Text("count")));
        Assert.Equal(edged ? Color.White : Ink.OnCream.Plain, figure.Shown);
        // The empty value leaves the quads of the pictures alone to be counted. "25" then adds two
        // for its letters and, with an edge, two more behind them.
        figure.Value = "";
        var others = Colors().Count;
        figure.Value = "25";
        Assert.Equal(edged ? 4 : 2, Colors().Count - others);

        // Only the ground changes here; the text has to notice it without being touched.
        ground.Sprite = Pictures.Get("panel.night");
        Assert.Equal(Color.White, figure.Shown);
    }

    [Theory]
    [InlineData("我<3你 <b>")]
    [InlineData("<color=nonsense>")]
    [InlineData("a<")]
    public void What_is_no_tag_stands_as_written(string value)
    {
        var text = Add(value);
        var plain = Add(value);
        // With Rich off the value is measured letter by letter, which gives the width that the
        // rich text must match. The check against 20 makes sure that both are not simply empty.
        plain.Rich = false;

        Assert.Equal(Width(plain), Width(text));
        Assert.True(Width(text) > 20);
    }

    [Fact]
    public void Names_of_other_players_show_their_tags()
    {
        var name = Add("<size=90>我</size>");
        name.Rich = false;

        // A size tag that took effect would make the line higher, and its own letters would be
        // missing from the width.
        Assert.Equal(Line, Height(name), 0.01f);
        Assert.True(Width(name) > 150);
    }

    [Fact]
    public void Tags_nest_and_colours_fade_with_the_text()
    {
        var text = Add("a<color=#00ffff>b<color=#ffffff>c</color>d</color><size=52>e</size>");
        text.Color = new Color(1, 1, 0, 0.5f);

        // Colours are premultiplied and packed as alpha, blue, green, red: half-transparent yellow
        // is 0x80008080. A tag replaces the hue but keeps the alpha of the text, and its end
        // returns to the colour around it, so d is cyan like b. The e of size 52 is twice 26,
        // which doubles the line height.
        Assert.Equal([0x80008080, 0x80808000, 0x80808080, 0x80808000, 0x80008080], Colors());
        Assert.Equal(2 * Line, Height(text), 0.01f);
    }

    /// <summary>
    /// Colours are moved only as far as reading needs. Orange, too light for the white panel, comes
    /// down to a luma of 0.45; violet, too dark for the night panel, goes up to 0.7; a blue that is
    /// dark enough keeps its own, about 0.23.
    /// </summary>
    [Theory]
    [InlineData("panel.white", "body", "#ffa265", 0.45f)]
    [InlineData("panel.night", "body", "#3a1a86", 0.7f)]
    [InlineData("card.blue", "count", "#ff0000", 0.7f)]
    [InlineData("panel.white", "count", "#ffe9a8", 0.372f)]  // gives way to the accent
    [InlineData("panel.white", "body", "#173e8a", 0.237f)]
    public void Colours_that_code_names_can_be_read_on_their_ground(string ground, string style, string color, float luma)
    {
        var panel = new Node("panel", _page);
        panel.Add<Image>(image => image.Sprite = Theme.Sprite(ground));
        var text = new Node("text", panel).Add<Text>(text => (text.Value, text.Style) = ("伤", Theme.Text(style)));
        text.Color = Color.Parse(color);

        Assert.Equal(luma, text.Shown.Luma, 0.01f);
        // The letter is drawn last, after the panel and any edge, so the last quad has its colour.
        Assert.Equal(text.Shown.Premultiplied, Colors()[^1]);
    }

    [Fact]
    public void Half_an_emoji_is_left_out()
    {
        // A surrogate without its partner and control characters take no room: two foxes with half
        // an emoji between them measure 52, the half alone 0. The tick makes sure that such values
        // can be drawn as well as measured.
        foreach (var value in new[] { "狐\ud83e", "\udd8a狐", "狐\ud83e狐", "\0狐\u0007", "\ud83e" })
        {
            var text = Add(value);

            Assert.Equal(26 * value.Count(letter => letter == '狐'), Width(text), 0.5f);
            Loop.Tick(1 / 60.0);
        }
    }

    [Fact]
    public void Emoji_and_icons_are_drawn_as_pictures()
    {
        var text = Add("🦊1️⃣<color=red>👨‍👩‍👧</color><sprite=0>");
        text.Icons = [Theme.Sprite("badge")];
        text.Color = Color.Black;

        // The keycap is three characters and the family five code points with joiners, yet each is
        // one picture of 26, as is the icon. All four quads stay white, because neither the black
        // of the text nor the red tag tints a picture.
        Assert.Equal(26 * 4, Width(text), 0.5f);
        Assert.Equal(Enumerable.Repeat(0xffffffff, 4), Colors());
    }

    [Fact]
    public void Words_in_display_type_stand_equally_far_apart()
    {
        // Taking away the word alone leaves the width of "Endless" and the gap behind it, which
        // must not depend on whether an F or a V follows.
        Assert.Equal(WidthBehind("Forest"), WidthBehind("Volcano"), 0.5f);

        float WidthBehind(string word) => Width(Add($"Endless {word}", "label")) - Width(Add(word, "label"));
    }

    [Fact]
    public void Display_type_has_the_letters_of_common_names_with_round_corners_and_open_holes()
    {
        using var typeface = SKTypeface.FromFile(Assets.FilePath($"{Font.Display}"));
        using var font = new SKFont(typeface, 100);
        Assert.True(font.ContainsGlyphs("喆翀祎璟赟犇淼焱垚玥䶮"));

        using var mouth = font.GetGlyphPath(font.GetGlyph('口'));
        var box = mouth.TightBounds;
        // The letter is a square ring: its middle is a hole, five units below the top edge lies
        // the stroke, and one unit in from the corner is already outside, since the corner is
        // round.
        Assert.False(mouth.Contains(box.MidX, box.MidY));
        Assert.True(mouth.Contains(box.MidX, box.Top + 5));
        Assert.False(mouth.Contains(box.Left + 1, box.Top + 1));
    }

    [Theory]
    [InlineData("+20%", "")]
    [InlineData("¥30", " & much more")]
    [InlineData("7", "-Day")]
    [InlineData("", "Level up!")]
    public void Display_type_shows_figures_like_prices_but_words_in_letters_of_their_own(string figures, string words)
    {
        var display = Theme.Text("label");
        var price = new TextStyle(Font.Heavy, display.Size, Color.White);
        var text = Add(figures + words, "label");

        // The width is taken apart: for "7-Day" the whole less a 7 in the heavy price font must
        // leave "-Day" in display type. The next check proves that the two fonts differ in width,
        // without which this one would say nothing; it is waived where there are no words.
        Assert.Equal(Width(Add(words, "label")), Width(text) - PriceWidth(figures), 0.5f);
        Assert.True(words == "" || MathF.Abs(PriceWidth(words) - Width(Add(words, "label"))) > 1);
        Assert.Equal(Height(Add("字", "label")), Height(text));

        float PriceWidth(string value)
        {
            var text = Add(value);
            text.Style = price;
            return Width(text);
        }
    }

    [Fact]
    public void Long_lines_break_at_the_width_and_short_boxes_shrink_the_letters()
    {
        var text = Add("使用幽光石进行祈愿，有概率获得罕见以上的精灵。", width: 260);
        text.Wraps = true;
        // 23 letters of 26 make 598, and 260 holds ten of them, hence three lines.
        Assert.Equal(3 * Line, Height(text), 0.01f);

        // A box of exactly the preferred width must hold the text in one line, with no break
        // through rounding.
        text.Node.SetWidth(Width(text));
        Assert.Equal(Line, Height(text), 0.01f);

        text.Wraps = false;
        text.Node.SetWidth(520);
        Loop.Tick(1 / 60.0);
        // Without wrapping, 598 has to fit into 520, so the letters come down from 26 to about
        // 22.6.
        Assert.InRange(text.CaretAt(text.Value!.Length).Min.X - text.CaretAt(0).Min.X, 450, 521);
    }

    [Theory]
    [InlineData("For wishes that didn't come", " true", "")]
    [InlineData("召唤时，罕见的精灵来得更", "快", "")]
    [InlineData("For wishes that didn't come", " true", "\nAll monsters")]
    public void No_paragraph_ends_in_a_line_with_a_short_word_alone(string first, string last, string next)
    {
        // The box is just wide enough for the first part, so plain filling would leave the last
        // word alone on the second line.
        var text = Add(first + last + next, width: Width(Add(first)) + 2);
        text.Wraps = true;

        var end = text.CaretAt((first + last).Length);
        Assert.Equal(-Line, end.Min.Y - text.CaretAt(0).Min.Y, 0.5f);
        // The last line has to be clearly wider than the last word, which shows that another word
        // or letter came down with it. The case with a further paragraph shows that the rule is
        // not only for the end of the text.
        Assert.True(end.Min.X - text.CaretAt(0).Min.X > Width(Add(last)) + 20);
    }

    /// <summary>
    /// Letters shrink to 18 at the least. The shop of the forest fits one line at about 20; the
    /// enchanted one would need less than 18, so it breaks in two and returns to 26. The single
    /// long word has no place to break and stays at 18.
    /// </summary>
    [Theory]
    [InlineData("每日商店", 1, 26)]
    [InlineData("Daily shop of the forest", 1, 20)]
    [InlineData("Daily shop of the enchanted forest", 2, 26)]
    [InlineData("Donaudampfschifffahrtsgesellschaft", 1, 18)]
    public void A_line_shrinks_and_then_breaks_between_its_words(string value, int lines, float letters)
    {
        var text = Add(value, width: 240, height: 0);

        // The preferred height counts in full lines of 26 even where the letters have shrunk.
        Assert.Equal(Line * lines, Height(text), 0.1f);
        Assert.Equal(letters * 1.4f, text.CaretAt(0).Height, 1.5f);
    }

    [Fact]
    public void Neighbours_have_letters_of_one_size()
    {
        const string File = """
            <Grid cell="200 100" columns="2">
              <Box><Text text="Bag" style="name" size="200 40"/></Box>
              <Box>
                <Text text="Mountain of crystals" style="name" size="200 40"/>
                <Text text="Ten a day" style="small" size="200 40"/>
              </Box>
            </Grid>
            """;
        var list = UIFiles.Read("List", File).Copy(_page);
        var bag = list.Child(0).Child(0).Get<Text>()!;
        var mountain = list.Child(1).Child(0).Get<Text>()!;
        var small = list.Child(1).Child(1).Get<Text>()!;

        // "Bag" would fit at 26 and is smaller only because the text of the same style in the next
        // cell has to shrink. The text in another style keeps its 20.
        Assert.InRange(bag.LetterSize, 18, 25);
        Assert.Equal(bag.LetterSize, mountain.LetterSize);
        Assert.Equal(20, small.LetterSize);

        // With room for two lines none has to shrink, and a shorter text sets the others free too.
        mountain.Node.SetHeight(80);
        Assert.Equal((26, 26), (mountain.LetterSize, bag.LetterSize));
        mountain.Node.SetHeight(40);
        Assert.InRange(mountain.LetterSize, 18, 25);
        mountain.Value = "Jar";
        Assert.Equal((26, 26), (mountain.LetterSize, bag.LetterSize));

        // Who was away while the others shrank follows when it is back.
        bag.Node.Active = false;
        mountain.Value = "Mountain of crystals";
        Assert.InRange(mountain.LetterSize, 18, 25);
        bag.Node.Active = true;
        Assert.Equal(mountain.LetterSize, bag.LetterSize);
    }

    [Fact]
    public void Lines_in_the_middle_are_of_like_length()
    {
        var text = Add("新的精灵和关卡已经到来！更新之后才能继续冒险。", width: 520);
        text.Wraps = true;
        // The point lies at the right edge in the upper of two lines, so it gives the place where
        // that line ends: 520 / 26 = 20 letters. In the middle the 23 letters part into 12 and 11
        // instead.
        Assert.Equal(20, text.PlaceAt(new Vector2(260, 10)));

        text.Across = Align.Middle;
        Assert.Equal(12, text.PlaceAt(new Vector2(260, 10)));

        // Where two lines can part at a pause, no word is cut.
        text.Value = "错误代码: 1004，点击确认按钮重新连接";
        text.Node.SetWidth(440);
        Assert.Equal(text.Value.IndexOf('点'), text.PlaceAt(new Vector2(220, 10)));

        text.Value = "Adventurer's Pack";
        text.Wraps = false;
        text.Node.SetWidth(130);
        Assert.Equal(text.Value.IndexOf(' '), text.PlaceAt(new Vector2(65, 10)));
    }

    [Fact]
    public void A_bubble_is_as_wide_as_its_words_until_they_wrap()
    {
        const string File = "<Row style='bubble' pad='10'><Text maxWidth='260' text='来了'/></Row>";
        var bubble = UIFiles.Read("Bubble", File).Copy(_page);
        // Two letters of 26 and a pad of 10 on both sides make 72.
        Assert.Equal((72, 20 + Line), (MathF.Round(bubble.Size.X), bubble.Size.Y));

        bubble.GetBelow<Text>()!.Value = "一起冲关挑战吧，今天还差三次！";
        // Fifteen letters would need 390, so the text stops at its maximum of 260, to which the
        // pads add 20, and takes a second line.
        Assert.Equal((280, 20 + 2 * Line), (bubble.Size.X, bubble.Size.Y));
    }

    [Fact]
    public void A_link_is_found_under_its_letters_alone()
    {
        var text = Add("获得<link=idx_1>烈焰\n冲击</link>，<link=\"b\">眩晕</link>", width: 400);
        text.Across = Align.Middle;

        // The upper line has four letters and reaches from -52 to 52, with the link from 0 on. The
        // lower has five, from -65 to 65: the first link goes on up to -13 and the second begins
        // at 13. One link may thus span two lines, while the space beside and above the letters
        // belongs to none.
        Assert.Equal("idx_1", text.LinkAt(new Vector2(10, 20)));
        Assert.Equal("idx_1", text.LinkAt(new Vector2(-40, -20)));
        Assert.Equal("b", text.LinkAt(new Vector2(50, -20)));
        Assert.Null(text.LinkAt(new Vector2(-40, 20)));
        Assert.Null(text.LinkAt(new Vector2(10, 60)));
        Assert.Null(text.LinkAt(new Vector2(190, 20)));
    }

    [Fact]
    public void A_set_colour_covers_the_gradient_and_fading_keeps_it()
    {
        var text = Add("满");
        text.Gradient = new Corners(Color.White, Color.Parse("#ff0000"));
        var top = text.Gradient.Value.TopLeft;
        var faded = text.Color.WithAlpha(0.5f);

        var shaded = Colors()[0];
        // This is the text's own colour with another alpha, so it only fades the letters: alpha
        // falls to 0x80, but the first corner does not become the flat 0x80808080. The white set
        // after it does cover the gradient.
        text.Color = faded;
        Assert.Equal(0x80u, Colors()[0] >> 24);
        Assert.NotEqual(0x80808080, Colors()[0]);
        text.Color = top;
        Assert.NotEqual(0xffffffff, shaded);
        Assert.Equal(0xffffffff, Colors()[0]);
    }

    [Fact]
    public void A_file_gives_a_text_its_gradient_and_icons()
    {
        // XML forbids a bare opening bracket in an attribute, so the tag is escaped. Icons count
        // from 0, which makes sprite 1 the gem, and with "99%" there are four quads.
        const string File = "<Text gradient='light #ff0000' icons='coin gem-stone' text='&lt;sprite=1>99%'/>";
        var text = UIFiles.Read("Goal", File).Copy(_page).Get<Text>()!;

        Assert.Equal(new Corners(Color.White, Color.Parse("#ff0000")), text.Gradient);
        Assert.Equal(4, Colors().Count);
        Assert.Same(Pictures.Get("gem-stone"), text.Icons![1]);
    }

    [Fact]
    public void Typed_words_appear_letter_by_letter_in_their_places()
    {
        var text = Add("球球<color=red>冲过</color>来了");
        var width = Width(text);
        text.Reveal = 0.5f;

        // Half of six letters, as tags do not count. The width stays that of the whole text, so
        // nothing moves while the letters appear.
        Assert.Equal(3, Colors().Count);
        Assert.Equal(width, Width(text));
        text.Reveal = 1;
        Assert.Equal(6, Colors().Count);
    }

    [Fact]
    public void A_caret_finds_its_way_through_lines_and_emoji()
    {
        var text = Add("狐🦊\n\na\n", width: 400);

        // After the emoji of two units, on the empty line, behind the last line break.
        Assert.Equal(52, text.CaretAt(3).Min.X - text.CaretAt(0).Min.X, 0.5f);
        foreach (var (place, line) in new[] { (3, 0), (4, 1), (5, 2), (7, 3) })
        {
            Assert.Equal(text.CaretAt(0).Min.Y - line * Line, text.CaretAt(place).Min.Y, 0.01f);
            if (line < 3) Assert.Equal(place, text.PlaceAt(text.CaretAt(place).Centre));
        }
        // Place 2 would lie between the two units of the emoji. A point near its left edge gives 1
        // and one far to the right gives 3, the end of the line.
        Assert.Equal(1, text.PlaceAt(text.CaretAt(1).Centre + new Vector2(5, 0)));
        Assert.Equal(3, text.PlaceAt(text.CaretAt(1).Centre + new Vector2(300, 0)));
    }

    /// <summary>Capitals stand for Hebrew letters, and braces for the marks around a player's words.</summary>
    private static string Hebrew(string text) =>
        string.Concat(text.Select(static letter => char.IsAsciiLetterUpper(letter) ? (char)('\u05d0' + letter - 'A') : letter))
            .Replace('{', '\u2068').Replace('}', '\u2069');

    /// <summary>
    /// The second string lists the letters as seen from left to right, without spaces. Hebrew runs
    /// backwards while figures and Latin words keep their inner order, so "ONE 12 TWO" within
    /// English shows as OWT12ENO. The isolating marks around a player's words give them a direction
    /// of their own and keep them from turning the text outside.
    /// </summary>
    [Theory]
    [InlineData("{ONE TWO}", "OWTENO")]
    [InlineData("{ONE 12:30 TWO (SIX) ok now!}", "!oknow)XIS(OWT12:30ENO")]
    [InlineData("see ONE 12 TWO now", "seeOWT12ENOnow")]
    [InlineData("{ONE TWO}来了2次", "OWTENO来了2次")]
    [InlineData("小智:{1 ONE ok TWO!}好", "小智:!OWTokENO1好")]
    [InlineData("[{ONE TWO}]合成了[<color=red>狐</color>{SIX}]", "[OWTENO]合成了[狐XIS]")]
    // Nobody's name turns what stands behind it, nor does a message the name before it.
    [InlineData("{\u202ebo\u2067b}来了", "bob来了")]
    [InlineData("{bob\u200f}:666", "bob:666")]
    [InlineData("{bob ONE}:666", "bobENO:666")]
    [InlineData("{12 34}:{ONE}", "1234:ENO")]
    public void Words_from_right_to_left_stand_in_their_order_within_others(string written, string seen)
    {
        foreach (var style in new[] { "body", "label" })
        {
            var text = Add(Hebrew(written), style);
            Loop.Tick(1 / 60.0);
            // Spaces and isolating marks make no quads; counting them would shift the pairing of
            // letters and quads.
            var letters = text.PlainValue.Where(static letter => letter is not (' ' or '\u2068' or '\u2069')).ToArray();
            // The letters are drawn in the order in which they are read, behind their edges.
            var places = new List<float>();
            for (var i = Renderer.List.Vertices.Length - letters.Length * 4; i < Renderer.List.Vertices.Length; i += 4)
                places.Add(Renderer.List.Vertices[i].Position.X);
            // Sorting by x carries the letters along, which turns the order of reading into the
            // order on the screen.
            Array.Sort(places.ToArray(), letters);
            Assert.Equal(Hebrew(seen), new string(letters));

            var bounds = text.Bounds;
            // Bounds count from the middle of the page, and vertices from the left of the 720 wide
            // picture, hence 360. The last letter begins up to about one letter before the right
            // end.
            Assert.InRange(places.Min(), 360 + bounds.Min.X - 3, 360 + bounds.Min.X + 5);
            Assert.InRange(places.Max(), 360 + bounds.Max.X - 30, 360 + bounds.Max.X);
            text.Node.Destroy();
        }
    }

    [Fact]
    public void A_caret_goes_to_the_left_in_words_from_right_to_left()
    {
        var text = Add(Hebrew("ONE TWO\nSIX "), width: 400);
        text.Rich = false;
        var width = Width(text);
        // Place 8 is left out, because it begins the second line and so jumps back to the right.
        foreach (var place in (int[])[1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12])
            Assert.True(text.CaretAt(place).Min.X < text.CaretAt(place - 1).Min.X);
        // The line still stands at the left of its box: reading begins at its right end, -200 +
        // width, and ends at -200.
        Assert.Equal((-200 + width, -200), (text.CaretAt(0).Min.X, text.CaretAt(7).Min.X));
        for (var place = 0; place <= 12; place++) Assert.Equal(place, text.PlaceAt(text.CaretAt(place).Centre));
        Assert.Equal(text.CaretAt(0).Min - new Vector2(0, Line), text.CaretAt(8).Min);
    }
}
