using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A server, with its state and the player's level there.</summary>
[UIAlias]
public sealed class UIServerChooseItemTpl : Entity
{
    [Ref, Click] public Button btn_bg;
    [Ref] public Image ige_state;
    [Ref] public Image obj_now;
    [Ref("Txt_level")] public Text txt_level;
    [Ref("Txt_name")] public Text txt_name;

    public MsgEntry msg_server;

    public bool is_current => msg_server.entry_id == SignedIn.passport.login_entry_id;

    public sealed record OpenParam(MsgEntry msg_server) : IUIParam;
}

public static class UIServerChooseItemTplSystem
{
    private static SwitchServerComponent Servers => SwitchServerComponent.Instance;

    /// <summary>After a switch the game ends; its next start signs in to the new server.</summary>
    public static async Task OnClickbtn_bg(this UIServerChooseItemTpl self)
    {
        var entry_id = self.msg_server.entry_id;
        if (!self.is_current
            && await UIUtils.Popup(LocalizeKey.PopUp_Tip, LocalizeKey.Switch_Server_Content, LocalizeKey.PopUp_ConfirmCancel)
            && await Servers.SwitchServer(entry_id))
            Loop.Quit();
    }

    public static async Task UpdateView(this UIServerChooseItemTpl self, UIServerChooseItemTpl.OpenParam param)
    {
        var server = self.msg_server = param.msg_server;
        var level = Servers.GetPassPortUser(server.entry_id)?.GetLevel() ?? 0;
        self.txt_level.Value = level >= 1 ? new LocalizeKey("{0}级").Format(level) : "";
        self.txt_name.Value = (server.entry_name ?? "").Text();
        self.obj_now.Node.Active = self.is_current;
        // A switched-off button would be drawn grey; the current server's row only doesn't react.
        self.btn_bg.Enabled = !self.is_current;

        var path = StringHelper.Format(ResourcePathConfigCategory.Single.server_state_icon_path, (int)server.GetServerState());
        var icon = await self.LoadAsset<Sprite>(path);
        if (self.msg_server == server && icon != null) self.ige_state.Sprite = icon;
    }
}
