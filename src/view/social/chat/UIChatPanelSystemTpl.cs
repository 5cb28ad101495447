using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The server's announcements. Unlike the other panels, it has the newest line on top.</summary>
[UIAlias]
[ShowReceiveNewChatUI(typeof(UIChatPanelSystemTplSystem), nameof(UIChatPanelSystemTplSystem._OnRecieveNewMsg))]
[ShowReceiveOldChatUI(typeof(UIChatPanelSystemTplSystem), nameof(UIChatPanelSystemTplSystem._UpdateView))]
public sealed class UIChatPanelSystemTpl : ChatPanel;

public static class UIChatPanelSystemTplSystem
{
    private const float NearTop = 0.9f, NearBottom = 0.01f;

    public static Task _UpdateView(this UIChatPanelSystemTpl self) => self.Draw(to_top: true, static lines =>
        lines.AsEnumerable().Reverse().Select(line => (typeof(UIChatSystemInfoTpl), (IUIParam)new UIChatSystemInfoTpl.OpenParam(line))));

    public static void OnScroll(this UIChatPanelSystemTpl self, float y)
    {
        var chat = ChatComponent.Instance;
        if (y <= NearBottom && !chat.Is_Getting_Earlier_Chat_Msg) chat.GetEarlierChatMessags().ForgetLog("[UI]");
        if (y >= NearTop && chat.New_Datas_Count > 0) self._UpdateView().ForgetLog("[UI]");
    }

    public static Task _OnRecieveNewMsg(this UIChatPanelSystemTpl self, ReceiveNewChannelChatEvent e) =>
        self.scroll_chat.VerticalNormalizedPosition >= NearTop || e.message.uid == SignedIn.user.uid
            ? self._UpdateView()
            : Task.CompletedTask;
}

public sealed partial class UIChatPanelSystemTplLifeCycle : ATutorialLifeCycle<UIChatPanelSystemTpl>
{
    public override Task AwakeAfterBinding(UIChatPanelSystemTpl self)
    {
        self.scroll_chat.onValueChanged.Add(position => self.OnScroll(position.Y));
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIChatPanelSystemTpl self, IUIParam? param) => self._UpdateView();
}
