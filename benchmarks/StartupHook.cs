using Zanpari.Bench;
using Zanpari.Engine;

/// <summary>The runtime calls this by its name before the game starts, so the published game needs no code for benchmarks.</summary>
internal static class StartupHook
{
    public static void Initialize() => new Thread(() =>
    {
        // The loop forgets what was posted before it started.
        while (Time.Frame == 0) Thread.Sleep(10);
        MainThread.Run(() => _ = Tourist.Run(Environment.GetEnvironmentVariable(Tourist.Errand)!));
    })
    { IsBackground = true }.Start();
}
