/*
 * Signs in with the analytics id, then turns the player away if the server is closed to him or his
 * passport is stopped. Only a player who passes both checks sees the notice, and the step ends
 * when Show_Notice is false again.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Signs the passport in, checks whether it may play, and waits while the player reads the notice.</summary>
public sealed class PassportSignIn_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_passport_signin;

    public override async Task<bool> Run(UILoginPage page)
    {
        var code = await LoginCommand.PassportLogin(DulmoSDKManager.Client_Id);
        if (code != ResultCode.Success)
        {
            Report(code);
            return Fail(code);
        }

        var passport = SignedIn.passport;
        // A missing game_manager counts as not being on the white list, so a closed server then
        // stops the login.
        if (passport.game_setting is { close: true } setting && passport.game_manager is not { in_white_list: true })
            return Closed(setting);
        if (passport.game_manager is { if_stop: true })
        {
            await UIComponent.Instance.Open<UIPassportStopWindow>();
            return false;
        }
        if (!string.IsNullOrEmpty(passport.notice_text)) await ShowNotice(passport.notice_text);
        return true;
    }

    private static async Task ShowNotice(string text)
    {
        // Set before the window opens; otherwise the wait below would find it false and end at
        // once.
        DulmoSDKManager.Show_Notice = true;
        try
        {
            await UIComponent.Instance.Open<UINoticeDetailWindow>(new UINoticeDetailWindow.OpenParam(text));
        }
        catch (Exception e)
        {
            // A notice that can't be shown keeps nobody out.
            Log.Error(e);
            // Clears the flag here, since the wait below would otherwise go on with no notice to
            // read.
            DulmoSDKManager.Show_Notice = false;
        }
        await Wait.Until(static () => !DulmoSDKManager.Show_Notice);
    }
}
