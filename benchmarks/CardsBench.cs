/*
 * Measures the time until a newly built list of cards has had its first tick, and then the time of
 * each tick while it scrolls. Run keeps one window for all rounds, but starts the loop and builds
 * the page again in each. All nine rounds give a first time; the last three then hand their page
 * to Scroll, which lowers a shared array to the quickest time of each frame.
 */
using System.Diagnostics;
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Bench;

/// <summary>
/// 120 hero cards of 35 controls, each with a drawing and a name that were never seen before: from their UI file to their first frame
/// in the window. Then they are scrolled from end to end.
/// </summary>
public static class CardsBench
{
    private const int Cards = 120, Runs = 9, Scrolls = 3, ScrollFrames = 120;
    private const double Frame = 1 / 60.0;

    private const string List = """
        <Scroll size="720 1280"><Grid cell="216 204" gap="12" columns="3"/></Scroll>
        """;

    /// <summary>
    /// Run fills the first two children by position, the picture in Child(0) and the name in
    /// Child(1), so the bare Image and Text must stay on top.
    /// </summary>
    private const string Card = """
        <Box style="card.orange" size="216 204">
          <Image size="104" move="0 22"/>
          <Text at="bottom" move="0 10"/>
          <Text at="top left" style="count" text="Lv.12" move="14 -8"/>
          <Row at="top right" move="-12 -10"><Image icon="crossed-swords" size="26"/></Row>
          <Row at="bottom" move="0 44">
            <Image icon="star" size="22"/><Image icon="star" size="22"/><Image icon="star" size="22"/>
            <Image icon="star" size="22"/><Image icon="star" size="22"/>
          </Row>
          <Box hidden="true" fill="all">
            <Bar at="bottom" size="160 20" move="0 14" value="0.4"><Text text="12/30"/></Bar>
            <Row at="bottom" move="0 40" gap="4"><Image icon="coin" size="24"/><Text style="small" text="320"/></Row>
          </Box>
          <Box style="veil" fill="all" hidden="true">
            <Image icon="locked" size="56"/><Text at="bottom" style="small" text="通关第 12 章" move="0 14"/>
          </Box>
          <Row hidden="true" gap="8">
            <Button size="100 60" text="升级"><Badge/></Button><Button style="blue" size="100 60" text="上阵"><Badge/></Button>
          </Row>
          <Column at="left"><Image icon="shield" size="24"/><Image icon="high-voltage" size="24"/></Column>
          <Badge/>
        </Box>
        """;

    public static void Run()
    {
        using var window = new Window("Zanpari");
        var pictures = Assets.Manifest.Entries.Where(entry => entry.Kind == AssetKind.Picture).Select(entry => entry.Location).ToArray();
        var first = new double[Runs];
        // The quickest of each frame counts: what a busy machine adds isn't ours.
        var frames = Enumerable.Repeat(double.MaxValue, ScrollFrames).ToArray();
        for (var run = 0; run < Runs; run++)
        {
            Loop.Start(window);
            var canvas = Canvas.Create("Canvas", 0).Node;
            Loop.Tick(Frame);

            var start = Stopwatch.GetTimestamp();
            var page = UIFiles.Read("List", List).Copy(canvas);
            var list = page.GetBelow<Grid>()!.Node;
            var pattern = UIFiles.Read("HeroCard", Card);
            for (var i = 0; i < Cards; i++)
            {
                var card = pattern.Copy(list);
                // Counts on across the rounds, from 0 to 1079, so no two cards share a number:
                // card 5 of round 2 gets 2 * 120 + 5 = 245.
                var number = run * Cards + i;
                // Spreads the numbers over the whole array and stays inside it, as number is below
                // Runs * Cards. With 540 pictures, 244 and 245 both give 122.
                card.Child(0).Get<Image>()!.Sprite = Pictures.Get(pictures[number * pictures.Length / (Runs * Cards)]);
                // The steps keep both characters in the CJK block that begins at U+4E00: the last
                // number, 1079, gives U+7C5D and U+95A7.
                card.Child(1).Get<Text>()!.Value = $"{(char)('一' + number * 11)}{(char)('一' + number * 17)}";
            }
            Loop.Tick(Frame);
            first[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            if (run >= Runs - Scrolls) Scroll(page.Get<ScrollView>()!, frames);
        }
        Console.WriteLine($"cards_ms: {Figures.Median(first):0} ms");
        Console.WriteLine($"cards_scroll_ms: {Figures.Median(frames):0.0} ms");
        // The limit is one frame at 60 a second, about 16.7 ms. A frame counts only if it was over
        // that in all three scrolls.
        Console.WriteLine($"cards_scroll_dropped: {frames.Count(static time => time > 1000 / 60.0)} frames");
    }

    private static void Scroll(ScrollView view, double[] quickest)
    {
        for (var i = 0; i < ScrollFrames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            // Goes from 119/120 through 0.5 in the 60th frame to 0 in the last. An index means the
            // same position in each scroll, which the minimum below relies on.
            view.NormalizedPosition = new Vector2(0, 1 - (i + 1f) / ScrollFrames);
            Loop.Tick(Frame);
            quickest[i] = Math.Min(quickest[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }
}
