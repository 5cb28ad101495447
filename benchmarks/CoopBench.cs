using Zanpari.Framework;
using Zanpari.Model.Tests;

namespace Zanpari.Bench;

/// <summary>
/// Random co-op battles, each played to its end as both clients see it. It takes minutes, so it runs only when it is named.
/// </summary>
public static class CoopBench
{
    /// <summary>COOP_BATTLES=200-299 plays only these, to look into a split or to share the work among processes.</summary>
    public static void Run()
    {
        BattleBench.Begin();
        var errors = new ErrorCount();
        Log.SetLog(errors);
        var seeds = (Environment.GetEnvironmentVariable("COOP_BATTLES") ?? "1-1000").Split('-').Select(int.Parse).ToArray();
        var splits = 0;
        var frames = 0L;
        for (var seed = seeds[0]; seed <= seeds[^1]; seed++)
        {
            var battle = new CoopBattle(seed);
            if (battle.FindSplit() is { } split && ++splits <= 3) Console.WriteLine(split);
            frames += battle.Frames;
        }
        Console.WriteLine($"coop_splits: {splits} in {seeds[^1] - seeds[0] + 1} battles of {frames} frames, {errors.Count} errors logged");
        Game.Close();
        Define.Reset();
        Log.SetLog(null);
    }

    private sealed class ErrorCount : ILog
    {
        private readonly HashSet<string> _shown = [];

        public int Count { get; private set; }

        public void Trace(string message) { }
        public void Info(string message) { }
        public void Debug(string message) { }
        public void Warning(string message) { }

        public void Error(string message)
        {
            Count++;
            if (_shown.Count < 5 && _shown.Add(message)) Console.WriteLine(message);
        }
    }
}
