using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>
/// Lets one request be on its way and drops those that are asked for meanwhile. Awaiting it in a tap's handler wouldn't do: a second tap
/// would wait for the window's lock and then pay again.
/// </summary>
public sealed class SingleRequest
{
    private Task _running = Task.CompletedTask;

    public bool IsRunning => !_running.IsCompleted;

    public void Start(Func<Task> request)
    {
        if (!IsRunning) (_running = request()).ForgetLog("[UI]");
    }
}
