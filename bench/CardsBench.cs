/*
 * Reads one card pattern from a UI string, copies it 120 times into a grid and measures the
 * milliseconds until the loop's next tick has returned. Run starts the loop anew for each of its
 * nine rounds and takes one time from each. The canvas and a first tick come before the clock
 * starts, so the figure holds only the reading, the copying and the tick after them. The median is
 * printed, which one slow round can't move far.
 */
using System.Diagnostics;
using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.Bench;

/// <summary>A grid of 120 hero cards of 35 controls each, from its UI file to its first frame.</summary>
public static class CardsBench
{
    /// <summary>
    /// Runs is odd, so that one time stands in the middle: of nine sorted times Run prints index 9
    /// / 2 = 4, the fifth.
    /// </summary>
    private const int Cards = 120, Runs = 9;

    private const string Card = """
        <Box style="card.orange" size="216 204">
          <Image icon="fox" size="104" move="0 22"/>
          <Text at="top left" style="count" text="Lv.12" move="14 -8"/>
          <Row at="top right" move="-12 -10"><Image icon="crossed-swords" size="26"/></Row>
          <Row at="bottom" move="0 44">
            <Image icon="star" size="22"/><Image icon="star" size="22"/><Image icon="star" size="22"/>
            <Image icon="star" size="22"/><Image icon="star" size="22"/>
          </Row>
          <Text at="bottom" text="炎狐" move="0 10"/>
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
        var times = new List<double>();
        for (var run = 0; run < Runs; run++)
        {
            Loop.Start(new NoWindow());
            var canvas = Canvas.Create("Canvas", 0).Node;
            Loop.Tick(1 / 60.0);
            var start = Stopwatch.GetTimestamp();
            // One read serves all copies, so the figure has the reading once and the copying 120
            // times.
            var card = UIFiles.Read("HeroCard", Card);
            var grid = new Node("Grid", canvas) { SizeDelta = new Vector2(700, 1200) };
            grid.Add<Grid>(grid => grid.Cell = new Vector2(216, 204));
            for (var i = 0; i < Cards; i++) card.Copy(grid);
            Loop.Tick(1 / 60.0);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        Console.WriteLine($"cards_ms: {times[Runs / 2]:0.0} ms");
    }
}
