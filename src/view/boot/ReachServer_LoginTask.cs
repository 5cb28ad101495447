using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Stands where the login will lead on into the game, as long as it doesn't: finds out whether the game server is there, and tells
/// the player how things are.
/// </summary>
public sealed class ReachServer_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_connect_server;

    public override async Task<bool> Run(UILoginPage page)
    {
        while (!(await HttpComponent.PostDulmo(AppConfig.app_server_url)).is_success)
            if (!await UIUtils.Popup(LocalizeKey.popup_hint, "没有找到游戏服务器，要再试一次吗？", "重试|取消")) return false;
        UIUtils.AutoAlert("精灵们还在集合，冒险很快就开始！");
        return false;
    }
}
