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
        catch (Exception e) when (string.IsNullOrEmpty(log_suffix))
        {
            Log.Error(e);
        }
        catch (Exception e)
        {
            Log.Error("[{0}] {1} {2}", log_suffix, desc, e);
        }
    }
}
