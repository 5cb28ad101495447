using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What requests ask of the screens: a look at the connection, and the overlay while something is under way.</summary>
public static class NetworkHelper
{
    private static readonly OrderedDictionary<string, int> _waiting_count = [];
    private static int _total_count;

    /// <summary>There is a way to the game server. One on this machine is always in reach.</summary>
    public static bool IsNetworkConnect() => new Uri(AppConfig.app_server_url).IsLoopback || Device.Network != NetworkKind.None;

    public static Task<bool> IsNetworkConnectRetry() => IsNetworkConnectRetry(3);

    /// <summary>Asks the player so many times to bring the network back, and returns whether it is there.</summary>
    public static async Task<bool> IsNetworkConnectRetry(int max_retry)
    {
        for (var retry = 1; !IsNetworkConnect() && retry <= max_retry; retry++)
        {
            // While the game starts there is no screen yet to ask on.
            if (!CanShow) return false;
            var question = new LocalizeKey("网络连接失败, 正在重试({0}/{1})...").Format(retry, max_retry);
            await UIUtils.Popup(LocalizeKey.popup_hint, question, LocalizeKey.popup_submit, enable_edge_hide: false).OrCancelled();
            await Wait.Milliseconds(100);
        }
        return IsNetworkConnect();
    }

    /// <summary>Keeps the overlay up until <see cref="CloseWaitingUI"/> is called with the same reason.</summary>
    public static async Task WaitingUI(string reason)
    {
        _waiting_count[reason] = _waiting_count.GetValueOrDefault(reason) + 1;
        if (_total_count++ > 0 || !CanShow) return;
        await UIComponent.Instance.Open<UIWaitingTop>();
        // The wait may have ended before the overlay was there.
        await CloseUnneeded();
    }

    public static void CloseWaitingUI(string reason)
    {
        if (_waiting_count.GetValueOrDefault(reason) < 1) return;
        _waiting_count[reason]--;
        _total_count--;
        CloseUnneeded().ForgetLog("NetworkHelper");
    }

    /// <summary>
    /// Waits until a battle's result has been reported, and shows it when that takes long. A lost report is repeated for longer than a
    /// player wants to wait, so this returns without it after a few seconds.
    /// </summary>
    public static async Task WaitForResult(Task report)
    {
        await Task.WhenAny(report, Wait.Seconds(1, clock: WaitClock.Real));
        if (report.IsCompleted) return;
        WaitingUI(nameof(WaitForResult)).ForgetLog("[UI]");
        await Task.WhenAny(report, Wait.Seconds(5, clock: WaitClock.Real));
        CloseWaitingUI(nameof(WaitForResult));
    }

    /// <summary>The game starts: nothing of an earlier start is waited for.</summary>
    public static void Reset()
    {
        _waiting_count.Clear();
        _total_count = 0;
    }

    /// <summary>What is being waited for and how often, a line each.</summary>
    public static string PackWaitingReason() =>
        string.Join("\r\n", from reason in _waiting_count where reason.Value > 0 select $"{reason.Value} {reason.Key}");

    /// <summary>There are several overlays where one wait began while that of another still came.</summary>
    private static async Task CloseUnneeded()
    {
        while (_total_count == 0 && CanShow && UIVisitor.IsOpen<UIWaitingTop>())
            await UIComponent.Instance.CloseOne(nameof(UIWaitingTop));
    }

    private static bool CanShow => UILifeCycleComponent.Instance?.GetCanvas(UILayer.Top) != null;
}
