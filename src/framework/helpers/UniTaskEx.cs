namespace Zanpari.Framework;

public static class UniTaskEx
{
    /// <summary>Lets the task run on by itself; its failure goes to the log.</summary>
    public static async void ForgetLog(this Task task, string? log_suffix = null, string desc = " ")
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
            // Whatever it was for has gone, such as a window that was closed during its intro.
        }
        catch (Exception e) when (string.IsNullOrEmpty(log_suffix))
        {
            Log.Error(e);
        }
        catch (Exception e)
        {
            Log.Error("[{0}] {1} {2}", log_suffix, desc, e);
        }
    }

    /// <summary>Ends when all have ended, or at once with the first failure; the others then run on unwatched.</summary>
    public static Task WhenAllOrFailed(List<Task> tasks)
    {
        if (tasks.TrueForAll(static task => task.IsCompletedSuccessfully)) return Task.CompletedTask;
        var end = new TaskCompletionSource();
        var left = tasks.Count;
        foreach (var task in tasks) Watch(task);
        return end.Task;

        async void Watch(Task task)
        {
            try
            {
                await task;
                if (--left == 0) end.TrySetResult();
            }
            catch (OperationCanceledException e)
            {
                end.TrySetCanceled(e.CancellationToken);
            }
            catch (Exception e)
            {
                end.TrySetException(e);
            }
        }
    }
}
