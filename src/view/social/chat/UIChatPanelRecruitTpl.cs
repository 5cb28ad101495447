/*
 * Lists the recruiting lines of the current channel, each as a row for the player's own call or
 * for somebody else's. _UpdateView loads the messages, drops those that RecruitCall can't parse
 * and gives the rest to Draw; showing, scrolling and chat events all lead to it. The lines come
 * from whichever channel ChatComponent holds as current, so the recruit kind must be set before
 * this panel is shown, as UIChatWindow does.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The calls of room owners who look for a partner.</summary>
[UIAlias]
[ShowReceiveNewChatUI(typeof(UIChatPanelRecruitTplSystem), nameof(UIChatPanelRecruitTplSystem._OnRecieveNewMsg))]
[ShowReceiveOldChatUI(typeof(UIChatPanelRecruitTplSystem), nameof(UIChatPanelRecruitTplSystem.ShowAgain))]
[ShowChatLinesChangeUI(typeof(UIChatPanelRecruitTplSystem), nameof(UIChatPanelRecruitTplSystem.ShowAgain))]
public sealed class UIChatPanelRecruitTpl : ChatPanel;

public static class UIChatPanelRecruitTplSystem
{
    public static Task _UpdateView(this UIChatPanelRecruitTpl self, bool to_newest) => self.Draw(
        to_newest, static async _ =>
        {
            await ChatComponent.Instance.CheckChatMessags(ChatChannelType.Recruit);
            var lines = await ChatComponent.Instance.GetCurrentChannelAllChatDatasList();
            // RecruitLineSystem.Show takes a parsed call for granted and would fail on null, so
            // this filter keeps its promise. "3|881|0" stays if adventure 3 exists; "3|881" has
            // too few parts and is dropped.
            return lines.Where(line => RecruitCall.Parse(line.Content) != null);
        }, Row);

    public static Task ShowAgain(this UIChatPanelRecruitTpl self) => self._UpdateView(to_newest: false);

    public static void OnScroll(this UIChatPanelRecruitTpl self, float y) => self.Page(y, self._UpdateView);

    /// <summary>
    /// A message that the panel doesn't follow causes no redraw here.
    /// </summary>
    public static Task _OnRecieveNewMsg(this UIChatPanelRecruitTpl self, ReceiveNewChannelChatEvent e) =>
        self.Follows(e.message) ? self._UpdateView(to_newest: true) : Task.CompletedTask;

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

    /// <summary>
    /// Opens on the newest calls, whereas ShowAgain redraws without jumping to them.
    /// </summary>
    public override Task AfterShow(UIChatPanelRecruitTpl self, IUIParam? param) => self._UpdateView(to_newest: true);
}
