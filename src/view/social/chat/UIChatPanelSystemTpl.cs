/*
 * Shows the system channel's lines with the newest first. Because the order is turned round, the
 * edges of the scroll view swap their meaning: older lines are fetched at the bottom and new ones
 * are drawn at the top, so this panel has its own OnScroll where the others use Page. Every redraw
 * goes through _UpdateView, which loads, reverses and hands the lines to Draw.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The server's announcements. Unlike the other panels, it has the newest line on top.</summary>
[UIAlias]
[ShowReceiveNewChatUI(typeof(UIChatPanelSystemTplSystem), nameof(UIChatPanelSystemTplSystem._OnRecieveNewMsg))]
[ShowReceiveOldChatUI(typeof(UIChatPanelSystemTplSystem), nameof(UIChatPanelSystemTplSystem.ShowAgain))]
[ShowChatLinesChangeUI(typeof(UIChatPanelSystemTplSystem), nameof(UIChatPanelSystemTplSystem.ShowAgain))]
public sealed class UIChatPanelSystemTpl : ChatPanel
{
    internal override bool has_newest_on_top => true;
}

public static class UIChatPanelSystemTplSystem
{
    /// <summary>
    /// Limits for the scroll position, which grows toward the top. At 0.95 waiting lines are drawn,
    /// at 0.005 earlier ones are requested, and at 0.5 nothing happens.
    /// </summary>
    private const float NearTop = 0.9f, NearBottom = 0.01f;

    public static Task _UpdateView(this UIChatPanelSystemTpl self, bool to_newest) => self.Draw(
        to_newest, static async _ =>
        {
            await ChatComponent.Instance.CheckChatMessags(ChatChannelType.System);
            // AsEnumerable selects LINQ's Reverse, which yields a new sequence. A List's own
            // Reverse would turn the list itself round and return nothing.
            return (await ChatComponent.Instance.GetCurrentChannelAllChatDatasList()).AsEnumerable().Reverse();
        }, static line => (typeof(UIChatSystemInfoTpl), new UIChatSystemInfoTpl.OpenParam(line)));

    public static Task ShowAgain(this UIChatPanelSystemTpl self) => self._UpdateView(to_newest: false);

    public static void OnScroll(this UIChatPanelSystemTpl self, float y)
    {
        var chat = ChatComponent.Instance;
        // The scroll callback can fire many times near the edge; the flag keeps it from starting
        // another request while one is running.
        if (y <= NearBottom && !chat.Is_Getting_Earlier_Chat_Msg) chat.GetEarlierChatMessags().ForgetLog("[UI]");
        // Redraws only if new lines are waiting, or each small movement near the top would draw
        // the whole list again.
        if (y >= NearTop && chat.New_Datas_Count > 0) self._UpdateView(to_newest: true).ForgetLog("[UI]");
    }

    public static Task _OnRecieveNewMsg(this UIChatPanelSystemTpl self, ReceiveNewChannelChatEvent e) =>
        self.Follows(e.message) ? self._UpdateView(to_newest: true) : Task.CompletedTask;
}

public sealed partial class UIChatPanelSystemTplLifeCycle : ATutorialLifeCycle<UIChatPanelSystemTpl>
{
    public override Task AwakeAfterBinding(UIChatPanelSystemTpl self)
    {
        self.scroll_chat.onValueChanged.Add(position => self.OnScroll(position.Y));
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIChatPanelSystemTpl self, IUIParam? param) => self._UpdateView(to_newest: true);
}
