/*
 * Logs the user in, then fills the page's server name and state and reports the login. A failed
 * request returns before any of that, so SignedIn.user is read only after a success.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Logs the character in on its server, and reports it to the partners.</summary>
public sealed class GetUserData_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_get_user_data;

    public override async Task<bool> Run(UILoginPage page)
    {
        var code = await LoginCommand.UserLogin(U8SDKManager.query_uid);
        if (code != ResultCode.Success)
        {
            Report(code);
            Log.ErrorNoTrace("Failed UserLogin");
            return Fail(code);
        }

        var passport = SignedIn.passport;
        page.txt_servername.Value = passport.GetServerName().Text();
        // Any state but Stop and Hot falls to the last arm and is shown as running smoothly.
        var state = passport.entry_map[passport.login_entry_id].GetServerState() switch
        {
            ServerState.Stop => $"<color=#B4B2B3>{"维护".Text()}</color>",
            ServerState.Hot => $"<color=#F07F6F>{"爆满".Text()}</color>",
            _ => $"<color=#5ADE3D>{"流畅".Text()}</color>",
        };
        page.txt_serverstate.Value = string.Format("brackets".Text(), state);

        var uid = SignedIn.user.uid;
        // Read once and used twice: a new character is reported as created here and again after
        // Enter_Server below.
        var is_new = UserComponent.Instance.is_new;
        if (is_new)
        {
            U8SDKManager.PostEvent(PostEventType.CREATE_ROLE);
            U8SDKManager.PostOmrexEvent("quorin_game_open", new { });
        }
        U8SDKManager.Share(uid, "0", "一起来玩!".Text()).ForgetLog("Login");
        U8SDKManager.PostEvent(PostEventType.LOGIN_ROLE);
        // The id joins entry and user: entry 3 and uid 1001 give "3_1001".
        TADataSubmitUtils.Login($"{passport.login_entry_id}_{uid}");
        DulmoSDKManager.SetExtData(DulmoSetExtDataScene.Enter_Server);
        if (is_new) DulmoSDKManager.SetExtData(DulmoSetExtDataScene.Create_Role);
        return true;
    }
}
