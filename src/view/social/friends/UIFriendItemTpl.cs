/*
 * Shows one friend with his presence and opens a private chat with him. Show must run before the
 * chat button can work, because the click reads the uid from the model that Show has kept.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One friend. His head leads to his card, where the friendship can be ended.</summary>
[UIAlias]
public sealed class UIFriendItemTpl : PresenceRow
{
    [Ref("Button_chat"), Click] public Button button_chat;

    public MsgFriendModel model;

    public sealed record OpenParam(MsgFriendModel model) : IUIParam;
}

public static class UIFriendItemTplSystem
{
    public static Task Show(this UIFriendItemTpl self, MsgFriendModel model)
    {
        self.model = model;
        // Presence is set first and without waiting; ShowPlayer returns the task that the caller
        // awaits for the rest of the row.
        self.ShowPresence(model.online, model.last_offline_time);
        return self.ShowPlayer(model.user_info);
    }

    public static Task OnClickButton_chat(this UIFriendItemTpl self) => UIChatHelper.OpenPrivateChat(self.model.user_info!.uid);
}

public sealed partial class UIFriendItemTplLifeCycle : PlayerRowLifeCycle<UIFriendItemTpl, UIFriendItemTpl.OpenParam>
{
    public override Task BeforeShow(UIFriendItemTpl self, UIFriendItemTpl.OpenParam param) => self.Show(param.model);
}
