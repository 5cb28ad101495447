/*
 * Answers the calls of the platform interface on the device itself, by calling PlatformHelper's
 * success callbacks. The answers go through MainThread.Run, so a caller should expect its result
 * by callback and not on return. Restarting and quitting act directly and send no answer.
 */
using System.Runtime.InteropServices;
using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Stands in for the partner's kit on a desktop: one account for this device, which logs in at once.</summary>
public sealed class LocalPlatform : IPlatformSide
{
    private const string Account = "LocalAccount";

    public void initSDK(int appid, string appkey) => Answer(static bridge => bridge.OnSdkInitSuccess(""));

    public void login(int appid, string appkey)
    {
        // The account's id is made at the first login and kept in the preferences, so later logins
        // give the same uid. The format "N" means 32 hexadecimal digits without dashes.
        if (!Preferences.Has(Account))
            Preferences.Set(Account, Guid.NewGuid().ToString("N"));
        // All values are strings, also the time in seconds, which therefore stands in quotes in
        // the JSON.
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

    public void logout() => Answer(static bridge => bridge.OnSdkLogoutSuccess(""));

    /// <summary>Nobody wants to know.</summary>
    public void setExtData(string role) { }

    public void pay(string order) => Answer(static bridge => bridge.OnPaySuccess(""));

    public void restart() => Device.Restart();
    public void forceExit() => Loop.Quit();

    public void getAndroidLog() => Answer(static bridge =>
        bridge.OnGetAndroidLog($"{Device.Model}, {RuntimeInformation.FrameworkDescription}"));

    /// <summary>Between frames, as a device does.</summary>
    private static void Answer(Action<PlatformHelper> message) => MainThread.Run(() => message(PlatformHelper.Instance));
}
