/*
 * Feeds Loop.Tick by hand in small steps, for a span or until a task completes.
 */
namespace Zanpari.Engine.Tests;

/// <summary>Moves the world's time.</summary>
internal static class Frames
{
    public static void Play(double seconds)
    {
        // The 1e-9 drops rounding residue, which would cost an extra tick.
        for (var left = seconds; left > 1e-9; left -= 0.05) Loop.Tick(Math.Min(left, 0.05));
    }

    public static T Finish<T>(Task<T> task)
    {
        while (!task.IsCompleted) Loop.Tick(0.1);
        return task.Result;
    }
}
