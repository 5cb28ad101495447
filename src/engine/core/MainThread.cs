using System.Collections.Concurrent;

namespace Zanpari.Engine;

/// <summary>Brings every continuation back to the thread that runs the loop.</summary>
public sealed class MainThread : SynchronizationContext
{
    private static readonly MainThread Context = new();
    private static readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> Posted = new();
    private static Thread? _thread;

    internal static void Install()
    {
        _thread = Thread.CurrentThread;
        Posted.Clear();
        SetSynchronizationContext(Context);
    }

    public static void Run(Action action) => Posted.Enqueue((static state => ((Action)state!)(), action));

    public override void Post(SendOrPostCallback d, object? state) => Posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread != _thread) throw new NotSupportedException("The main thread is never waited for from another thread.");
        d(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    internal static void RunPosted()
    {
        // What is posted while this runs is run in the same frame, but a task that always posts can't stall it.
        for (var turns = Posted.Count + 10_000; turns > 0 && Posted.TryDequeue(out var post); turns--)
            Loop.Guard(post, static post => post.Callback(post.State));
    }
}
