using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The calls of room owners who look for a partner.</summary>
[UIAlias]
[ShowReceiveNewChatUI(typeof(UIChatPanelRecruitTplSystem), nameof(UIChatPanelRecruitTplSystem._OnRecieveNewMsg))]
[ShowReceiveOldChatUI(typeof(UIChatPanelRecruitTplSystem), nameof(UIChatPanelRecruitTplSystem._OnGetOldChatMsg))]
public sealed class UIChatPanelRecruitTpl : ChatPanel;

public static class UIChatPanelRecruitTplSystem
{
    public static Task _UpdateView(this UIChatPanelRecruitTpl self, bool is_early) =>
        self.Draw(is_early, static lines => lines.Where(line => RecruitCall.Parse(line.Content) != null).Select(Row));

    public static void OnScroll(this UIChatPanelRecruitTpl self, float y) => self.Page(y, self._UpdateView);

    public static Task _OnRecieveNewMsg(this UIChatPanelRecruitTpl self, ReceiveNewChannelChatEvent e) =>
        self.Follows(e.message) ? self._UpdateView(is_early: false) : Task.CompletedTask;

    public static Task _OnGetOldChatMsg(this UIChatPanelRecruitTpl self) => self._UpdateView(is_early: true);

    private static (Type, IUIParam) Row(ChannelChatData line) => line.IsSelf()
        ? (typeof(UIRecruitMineChatTpl), new UIRecruitMineChatTpl.OpenParam(line))
        : (typeof(UIRecruitOtherChatTpl), new UIRecruitOtherChatTpl.OpenParam(line));
}

public sealed partial class UIChatPanelRecruitTplLifeCycle : ATutorialLifeCycle<UIChatPanelRecruitTpl>
{
    public override Task AwakeAfterBinding(UIChatPanelRecruitTpl self)
    {
        self.scroll_chat.onValueChanged.Add(position => self.OnScroll(position.Y));
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIChatPanelRecruitTpl self, IUIParam? param) => self._UpdateView(is_early: false);
}
