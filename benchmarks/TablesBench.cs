/*
 * Times one load of the configuration tables, with their bytes taken straight from the assets, and
 * reports how many tables there are and how many failed.
 */
using System.Diagnostics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.Bench;

public static class TablesBench
{
    /// <summary>Reads all tables from their built assets, each for the first time.</summary>
    public static void Run()
    {
        EventSystem.Instance.Add(typeof(ACategory).Assembly);
        ConfigLoader.Fetch = (_, path) => Task.FromResult(Assets.Bytes(path));
        // Touched before the watch starts, so that preparing the manifest isn't counted.
        _ = Assets.Manifest;

        var watch = Stopwatch.StartNew();
        var failed = ConfigLoader.Load(0).GetAwaiter().GetResult();
        var tables = ACategory.All.Count();
        Console.WriteLine($"tables_ms: {watch.Elapsed.TotalMilliseconds:0} ms for {tables} tables, {failed.Count} of them missing");
    }
}
