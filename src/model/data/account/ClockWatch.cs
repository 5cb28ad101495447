using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Notices that the device's clock has been set, or has run on while the device slept. The server's time hasn't always moved with it.
/// </summary>
internal static class ClockWatch
{
    private const int ToleranceMs = 5000;

    /// <summary>Checks once a second for as long as the owner lives.</summary>
    public static async Task Run(Entity owner)
    {
        for (var before = Difference(); !owner.IsDisposed; await Wait.Seconds(1))
        {
            var difference = Difference();
            if (Math.Abs(difference - before) < ToleranceMs) continue;
            var assumed = ServerDifference();
            if (!(await HttpComponent.InBackground(PassportCommand.LoadTime)).IsAnswer()) continue;
            before = difference;
            if (Math.Abs(ServerDifference() - assumed) >= ToleranceMs) EventSystem.Instance.Publish(new ClockCorrected()).ForgetLog();
        }
    }

    private static long Difference() => TimeInfo.Instance.client_now - TimeInfo.Instance.steady_now;
    private static long ServerDifference() => TimeUtil.NowMs() - TimeInfo.Instance.steady_now;
}
