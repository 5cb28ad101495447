using Zanpari.View;

namespace Zanpari.Bench;

/// <summary>The published game with a full account, led through its pages and battles by a <see cref="Tourist"/>.</summary>
public static class TourBench
{
    private const int Runs = 3;

    /// <summary>Each page is the first that a freshly started game opens, so that no other has prepared anything for it.</summary>
    public static void Run()
    {
        using var bench = new BenchServer();
        var times = Tour(bench, Tourist.Fill).ToDictionary(page => page, page => new List<double> { Open(page) });
        for (var page = Slowest(); times[page].Count < Runs; page = Slowest()) times[page].Add(Open(page));
        Console.WriteLine($"page_open_ms: {Median(Slowest()):0} ms, {Slowest()}");

        double Open(string page) => double.Parse(Tour(bench, page)[0]);
        double Median(string page) => Figures.Median([.. times[page]]);
        string Slowest() => times.Keys.MaxBy(Median)!;
    }

    internal static List<string> Tour(BenchServer bench, string errand)
    {
        var said = bench.Output(
            ["--open", nameof(UIHomePage)], ("DOTNET_STARTUP_HOOKS", typeof(Tourist).Assembly.Location), (Tourist.Errand, errand));
        var lines = said.Split('\n', StringSplitOptions.TrimEntries);
        return lines.Contains(Tourist.Done)
            ? [.. lines.Where(line => line.StartsWith(Tourist.Mark)).Select(line => line[Tourist.Mark.Length..])]
            : throw new InvalidOperationException(said);
    }
}

/// <summary>The memory that the system counts for the game after its pages and twenty battles, and what its objects keep of it.</summary>
public static class MemoryBench
{
    public static void Run()
    {
        using var bench = new BenchServer();
        TourBench.Tour(bench, Tourist.Fill);
        var figures = TourBench.Tour(bench, Tourist.Everything).ConvertAll(line => Array.ConvertAll(line.Split(' '), double.Parse));
        var half = figures[0];
        var end = figures[1];
        Console.WriteLine($"memory_mb: {end[0]:0} MB, at half time {half[0]:0}");
        Console.WriteLine($"memory_kept_mb: {end[1]:0.0} MB, at half time {half[1]:0.0}");
    }
}
