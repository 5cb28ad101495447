using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>
/// Lets one request be on its way and drops those that are asked for meanwhile. For panels whose clock asks for news too, and for taps
/// outside of windows: in a window, a tap that awaits its request only keeps other taps away.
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
