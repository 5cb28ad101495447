/*
 * Starts the game five times against one server, waits for the file with its first picture, and
 * prints the median time.
 */
using System.Diagnostics;

namespace Zanpari.Bench;

/// <summary>From the program's start to the picture of its first page.</summary>
public static class StartBench
{
    private const int Runs = 5;
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(10);

    public static void Run()
    {
        using var server = new BenchServer();
        var picture = Path.Combine(server.Folder, "title.png");
        var times = new double[Runs];
        for (var run = 0; run < Runs; run++)
        {
            // The picture of the run before would end the wait at once.
            File.Delete(picture);
            var start = Stopwatch.GetTimestamp();
            using var game = server.Play(["--shot", picture]);
            while (!File.Exists(picture) && !game.HasExited && Stopwatch.GetElapsedTime(start) < Longest) Thread.Sleep(1);
            times[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // The game gets time to leave by itself, so that it doesn't run on beside the next
            // start.
            if (!game.WaitForExit(Longest)) game.Kill();
        }
        Console.WriteLine($"start_ms: {Figures.Median(times):0} ms");
    }
}
