using System.Diagnostics;
using Zanpari.Builder;

namespace Zanpari.Bench;

/// <summary>From the program's start to the picture of its first page.</summary>
public static class StartBench
{
    private const int Runs = 5;
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(10);

    public static void Run()
    {
        var program = Path.Combine(Repository.Root, "build", "game", "Zanpari");
        var picture = Path.Combine(Path.GetTempPath(), $"zanpari-{Environment.ProcessId}.bmp");
        var times = new double[Runs];
        for (var run = 0; run < Runs; run++)
        {
            File.Delete(picture);
            var start = Stopwatch.GetTimestamp();
            var command = new ProcessStartInfo(program, ["--shot", picture]);
            // Its words would stand between the figures.
            command.RedirectStandardError = command.RedirectStandardOutput = true;
            using var game = Process.Start(command)!;
            while (!File.Exists(picture) && !game.HasExited && Stopwatch.GetElapsedTime(start) < Longest) Thread.Sleep(1);
            times[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            if (!game.WaitForExit(Longest)) game.Kill();
        }
        File.Delete(picture);
        Console.WriteLine($"start_ms: {Figures.Median(times):0} ms");
    }
}
