using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Work that only serves what is seen: one job for each key, ended when the window or template hides.</summary>
public static partial class UIBaseSystem
{
    extension(Entity self)
    {
        /// <summary>The window or template of which this is the class.</summary>
        public UIBase ui => self.GetParent<UIBase>();
    }

    /// <summary>
    /// Runs a job and cancels the one before it with the same key. A wait that the token cancels ends the job quietly; after an await
    /// that takes no token, check <c>token.IsCancellationRequested</c>.
    /// </summary>
    public static async Task Latest(this UIBase self, object key, Func<CancellationToken, Task> job)
    {
        self.Stop(key);
        var source = self.jobs[key] = new CancellationTokenSource();
        try
        {
            await job(source.Token);
        }
        catch (OperationCanceledException) when (source.IsCancellationRequested)
        {
            // A later job has taken over, or nobody sees the result any more.
        }
    }

    /// <summary>Ends the job with this key, if there is one. A countdown's key is its label.</summary>
    public static void Stop(this UIBase self, object key)
    {
        if (self.jobs.Remove(key, out var source)) source.Cancel();
    }

    /// <summary>Calls the action now and then every second. Starting the same action or key again replaces the loop.</summary>
    public static void EverySecond(this UIBase self, Action action, object? key = null) => self.Latest(key ?? action.Method, async token =>
    {
        while (!token.IsCancellationRequested)
        {
            action();
            await Wait.Seconds(1, token, WaitClock.Real);
        }
    }).ForgetLog("[UI]");

    internal static void StopJobs(this UIBase self)
    {
        if (self.jobs.Count == 0) return;
        foreach (var key in self.jobs.Keys.ToArray()) self.Stop(key);
    }
}
