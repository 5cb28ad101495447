using System.Diagnostics;
using Zanpari.Builder;
using Zanpari.Model;

namespace Zanpari.Bench;

public static class TablesBench
{
    /// <summary>Decodes all tables from their built assets, each for the first time.</summary>
    public static void Run()
    {
        TableBuilder.Load(TableBuilder.Write(out _));
        var watch = Stopwatch.StartNew();
        foreach (var _ in ACategory.All) { }
        Console.WriteLine($"tables_ms: {watch.Elapsed.TotalMilliseconds:0} ms");
    }
}
