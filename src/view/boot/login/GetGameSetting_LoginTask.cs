using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Stops the login while the server is closed for maintenance, unless the passport is on its white list.</summary>
public sealed class GetGameSetting_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_get_game_setting_new;

    public override async Task<bool> Run(UILoginPage page)
    {
        var code = await LoginCommand.GetGameSetting();
        if (code != ResultCode.Success) return Fail(code);
        return SignedIn.passport.version_main is { game_setting: { close: true } setting, in_white_list: false } ? Closed(setting) : true;
    }
}
