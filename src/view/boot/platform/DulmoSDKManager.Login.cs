using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The occasions on which the partner is told of the player's role.</summary>
public static class DulmoSetExtDataScene
{
    public const string Enter_Server = "enterServer";
    public const string Create_Role = "createRole";
    public const string Level_Up = "levelUp";
}

public static partial class DulmoSDKManager
{
    private const int CheckLoginTries = 3;

    /// <summary>What the partner expects for the values of a role that this game doesn't have.</summary>
    private const string NoValue = "6";

    /// <summary>The SDK has reported a logout, so it is initialised already.</summary>
    public static bool Is_Logout;

    private static int appid => PartnerConfig.instance.app_id;
    private static string appkey => PartnerConfig.instance.app_key;

    /// <summary>Completes when the SDK is ready, however long that takes.</summary>
    public static Task<bool> InitSDK()
    {
        if (Is_Logout) return Task.FromResult(true);
        var ready = new TaskCompletionSource<bool>();
        PlatformHelper.InitSDK(() => ready.TrySetResult(true));
        return ready.Task;
    }

    /// <summary>Asks the SDK until the player has logged in.</summary>
    public static async Task<DulmoSDKLoginData> Login()
    {
        var success = new TaskCompletionSource<JsonObject>();
        // The player may come back from another app without an answer.
        PlatformHelper.RegisterSdkNewIntentCallback(_ => PlatformHelper.Login(OnAnswer));
        PlatformHelper.Login(OnAnswer);
        var answer = await success.Task;
        PlatformHelper.UnRegisterSdkNewIntentCallback();
        return new DulmoSDKLoginData(answer);

        void OnAnswer(string text)
        {
            if (PlatformJson.ParseObject(text) is not { } json) Trace("the login's answer can't be read");
            else if (json["result"]?.ToString() == "success") success.TrySetResult(json);
            else
            {
                Trace($"login result = {json["result"]}");
                PlatformHelper.Login(OnAnswer);
            }
        }
    }

    /// <summary>Returns whether the partner's server accepts the token. Only a failed exchange is tried again.</summary>
    public static async Task<bool> CheckLogin(DulmoSDKLoginData login_data)
    {
        using var form = HttpDictionary.Create();
        form["uid"] = login_data.uid;
        form["appid"] = appid;
        form["token"] = login_data.gametoken;
        form["time"] = login_data.time;
        form["sessid"] = login_data.sessid;
        form["sign"] = EncryptUtils.GetMD5($"{appid}{login_data.uid}{login_data.gametoken}{login_data.sessid}{login_data.time}{appkey}");

        string? reply = null;
        for (var attempt = 1; attempt <= CheckLoginTries && reply == null; attempt++)
        {
            Trace($"CheckLogin attempt {attempt}");
            var response =
                await HttpComponent.PostDulmo(PartnerConfig.instance.api_server + ServerCommon.DULMO_SERVER_API_CHECK_LOGIN, form);
            if (response.is_success) reply = Encoding.UTF8.GetString(response.data);
            Trace(response.is_success ? "CheckLogin reply = " + reply : "CheckLogin error = " + response.error_msg);
        }
        PlatformHelper.RegisterLogoutCallback(static _ => OnLogout().ForgetLog(nameof(DulmoSDKManager)));
        return reply == "success";
    }

    /// <summary>Goes back to the login page without restarting the program.</summary>
    public static async Task RestartGame()
    {
        NotifyComponent.Instance.Destroy();
        await UIComponent.Instance.CloseAll(UILayer.Window);
        await UIComponent.Instance.ResetStack<UILoginPage>();
    }

    /// <summary>Tells the partner of the player's role.</summary>
    /// <param name="scene_id">One of <see cref="DulmoSetExtDataScene"/>.</param>
    /// <param name="level">The level, where the account doesn't hold it yet.</param>
    public static void SetExtData(string scene_id, long? level = null)
    {
        var user = SignedIn.user;
        var passport = SignedIn.passport;
        var role = JsonSerializer.Serialize(new
        {
            scene_Id = scene_id,
            roleId = user.uid,
            roleName = user.name,
            roleLevel = $"{level ?? user.level}",
            zoneId = $"{passport.GetServerId()}",
            zoneName = passport.GetServerName(),
            balance = NoValue,
            vip = $"{user.vip_level}",
            partyName = NoValue,
            roleCTime = $"{user.create_time}",
            roleLevelMTime = scene_id == DulmoSetExtDataScene.Level_Up ? $"{TimeUtil.Now()}" : NoValue,
        });
        Trace("SetExtData " + role);
        PlatformHelper.SetExtData(role);
    }

    private static async Task OnLogout()
    {
        TADataSubmitUtils.SendTAEvent(TAEventName.db_logout_role);
        Is_Logout = true;
        var passport = SignedIn.passport;
        Trace($"logout, server type = {passport.server_type}, is review = {passport.IsReview()}");
        if (passport.IsReview()) await RestartGame();
        else PlatformHelper.Restart();
    }

    private static void Trace(string text) => LogInfo("[DulmoSDKManager] " + text);
}
