using Zanpari.View;

namespace Zanpari.Bench;

/// <summary>From the call that starts a battle to its first frame. The slowest kind: the first battle since the game's start.</summary>
public static class BattleOpenBench
{
    private const int Runs = 3;

    public static void Run()
    {
        using var bench = new BenchServer();
        double[] times = [.. Enumerable.Range(0, Runs).Select(_ => bench.TimeOf("Opened", nameof(UIBattlePage)))];
        Console.WriteLine($"battle_open_ms: {Figures.Median(times):0} ms");
    }
}
