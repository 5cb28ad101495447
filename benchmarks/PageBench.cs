/*
 * Measures the time and memory of a frame on a large page that stays as it is. Run builds the page
 * without a window, plays it once to warm up, and then takes the median of nine runs of Play.
 */
using System.Diagnostics;
using Zanpari.Engine;

namespace Zanpari.Bench;

/// <summary>A page of 400 pictures and 150 texts on which nothing changes: what the engine itself does in a frame.</summary>
public static class PageBench
{
    private const int Runs = 9, Frames = 500;

    public static void Run()
    {
        Loop.Start(new NoWindow());
        var page = UIFiles.Read("Page", "<Grid size=\"720 1280\" style=\"page.dusk\" cell=\"70 21\" gap=\"2\" columns=\"10\"/>")
            .Copy(Canvas.Create("Page", 10).Node);
        for (var i = 0; i < 400; i++)
        {
            var node = new Node("control", page);
            node.Add<Image>(image => image.Sprite = Theme.Sprite("chip"));
            if (i >= 150) continue;
            var label = new Node("text", node);
            label.Stretch();
            label.Add<Text>(text => (text.Value, text.Style) = ($"第 {i} 格", Theme.Text("count")));
        }
        // Left out of the figures: the first layout and other one-time work fall into this run.
        Play();

        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var times = new double[Runs];
        for (var run = 0; run < Runs; run++) times[run] = Play();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Console.WriteLine($"idle_page_ms: {Figures.Median(times):0.000} ms");
        // An average over all 4,500 frames in whole bytes, so the small array of times doesn't
        // show.
        Console.WriteLine($"idle_page_bytes: {bytes / (Runs * Frames)} bytes");
    }

    private static double Play()
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Frames; i++) Loop.Tick(1 / 60.0);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
    }
}
