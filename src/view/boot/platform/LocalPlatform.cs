using System.Runtime.InteropServices;
using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>
/// Stands in for the partner's kit on a desktop: one account for this device, which logs in at once. Like the kit, it answers by the
/// messages of <see cref="PlatformHelper"/>.
/// </summary>
public static class LocalPlatform
{
    /// <summary>The preference that holds this device's id, which becomes its passport.</summary>
    public const string Account = "LocalAccount";

    public static void InitSDK() => Answer(static bridge => bridge.OnSdkInitSuccess(""));

    public static void Login()
    {
        if (!Preferences.Has(Account)) Preferences.Set(Account, Guid.NewGuid().ToString("N"));
        var answer = new Dictionary<string, string>
        {
            ["result"] = "success",
            ["msg"] = "",
            ["uid"] = Preferences.Get(Account, ""),
            ["time"] = DateTimeOffset.UtcNow.ToUnixTimeSeconds().ToString(),
            ["gametoken"] = "",
            ["sessid"] = "",
        };
        Answer(bridge => bridge.OnSdkLoginSuccess(JsonSerializer.Serialize(answer)));
    }

    public static void Logout() => Answer(static bridge => bridge.OnSdkLogoutSuccess(""));

    public static void Pay() => Answer(static bridge => bridge.OnPaySuccess(""));

    public static void Restart() => Device.Restart();
    public static void ForceExit() => Loop.Quit();

    public static void GetAndroidLog() => Answer(static bridge =>
        bridge.OnGetAndroidLog($"{Device.Model}, {RuntimeInformation.FrameworkDescription}"));

    /// <summary>Between frames, as a device does.</summary>
    private static void Answer(Action<PlatformHelper> message) => MainThread.Run(() => message(PlatformHelper.Instance));
}
