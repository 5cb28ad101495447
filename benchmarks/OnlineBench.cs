using System.Diagnostics;
using Zanpari.Model;

namespace Zanpari.Bench;

/// <summary>Two games, each in a process of its own, in one battle of the real server.</summary>
public static class OnlineBench
{
    /// <summary>The way of a command from its sending to its execution.</summary>
    public static void Run() => Play(whole_battle: false);

    /// <summary>Fails if the two games differ in any frame.</summary>
    internal static void Play(bool whole_battle)
    {
        using var bench = new BenchServer();
        using var owner = Start("owner", "-");
        using var guest = Start("guest", Lines(owner).First(line => line.StartsWith("room "))[5..]);
        var said = Task.WhenAll(Task.Run(() => Lines(owner).ToList()), Task.Run(() => Lines(guest).ToList())).Result;

        var times = said.SelectMany(lines => Values(lines, "command ")).Select(double.Parse).ToArray();
        var first = Values(said[0], "state ");
        var second = Values(said[1], "state ");
        if (times.Length == 0) throw new InvalidOperationException(string.Join('\n', said.SelectMany(lines => lines)));
        if (first.Zip(second).FirstOrDefault(pair => pair.First != pair.Second) is ({ } one, { } other))
            throw new InvalidOperationException($"The games have split: {one}, {other}");
        if (!whole_battle)
        {
            Console.WriteLine($"command_ms: {Figures.Median(times):0} ms");
            return;
        }
        Console.WriteLine($"duet_frames: {first.Count} and {second.Count}, all alike, with {times.Length} commands");
        foreach (var line in said.SelectMany(lines => Values(lines, "note "))) Console.WriteLine(line);

        Process Start(string passport, string room)
        {
            var uid = bench.Server.LogIn(passport).user!.uid;
            bench.Server.Post(ServerCommon.SERVER_API_DEV, ("uid", uid), ("command", $"{GMCode.setstandalone} 100005 0"));
            return Process.Start(new ProcessStartInfo(
                Environment.ProcessPath!, [nameof(OnlinePlayer), passport, $"{bench.Server.Port}", room, $"{whole_battle}"])
            {
                Environment = { ["ZANPARI_DATA"] = Path.Combine(bench.Folder, passport) },
                RedirectStandardOutput = true,
            })!;
        }
    }

    private static List<string> Values(List<string> lines, string word) =>
        [.. lines.Where(line => line.StartsWith(word)).Select(line => line[word.Length..])];

    private static IEnumerable<string> Lines(Process game)
    {
        while (game.StandardOutput.ReadLine() is { } line) yield return line;
    }
}

/// <summary>The same in two windows, to the results and the rank list. With ZANPARI_SHOTS it leaves pictures in that folder.</summary>
public static class DuetBench
{
    public static void Run() => OnlineBench.Play(whole_battle: true);
}
