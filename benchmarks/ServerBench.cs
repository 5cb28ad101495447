/*
 * Times two things against a BenchServer: a first login, with programs started afresh for each
 * sample, and a small request sent again and again to one server. Both print a median.
 */
using System.Diagnostics;
using Zanpari.Model;
using Zanpari.View;

namespace Zanpari.Bench;

/// <summary>The login and a request, over the real ports.</summary>
public static class ServerBench
{
    private const int Logins = 3, Requests = 2000;

    public static void Run()
    {
        // Each of the three samples makes and disposes a BenchServer of its own, so none profits
        // from an earlier login.
        Console.WriteLine($"login_ms: {Figures.Median([.. Enumerable.Range(0, Logins).Select(_ => FirstLogin())]):0} ms");
        Console.WriteLine($"request_ms: {Figures.Median(StoringRequests()):0.00} ms");
    }

    /// <summary>The slowest kind: both programs have just started, and the account is new.</summary>
    private static double FirstLogin()
    {
        using var bench = new BenchServer();
        return bench.TimeOf("Signed in", nameof(UINoticeDetailWindow));
    }

    private static double[] StoringRequests()
    {
        using var bench = new BenchServer();
        var uid = bench.Server.LogIn("bench").user!.uid;
        var times = new double[Requests];
        for (var i = 0; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            var code = bench.Server.Post(ServerCommon.SERVER_API_DEV, ("uid", uid), ("command", "money 1 1"));
            // A refused request ends the benchmark, since a quick refusal would otherwise pass for
            // a quick answer.
            times[i] = code == ResultCode.Success
                ? Stopwatch.GetElapsedTime(start).TotalMilliseconds : throw new InvalidOperationException($"{code}");
        }
        return times;
    }
}
