/*
 * Holds the four chat panels and switches between them by tab. A tab button goes through
 * OnSwitchChatChannel, which checks the channel's messages, makes that kind current in
 * ChatComponent and only then shows the panel. The panels read their lines from the current
 * channel, so this order matters. On opening, the kind is taken from ChatComponent as it stands,
 * so an opener has to set it first.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// A tab for each kind of channel. It opens on the chat's current kind, which the opener sets: see <see cref="UIChatHelper"/>.
/// </summary>
[UIAlias]
public sealed class UIChatWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref] public Tabs tabs;
    [Ref("Button_system"), Click] public ButtonWithAttachment button_system;
    [Ref("Button_world"), Click] public ButtonWithAttachment button_world;
    [Ref("Button_private"), Click] public ButtonWithAttachment button_private;
    [Ref("Button_recruit"), Click] public ButtonWithAttachment button_recruit;
    [Ref] public Node panel_system_tpl;
    [Ref] public Node panel_world_tpl;
    [Ref] public Node panel_friend_tpl;
    [Ref] public Node panel_recruit_tpl;
}

public static class UIChatWindowSystem
{
    /// <summary>
    /// A kind's position here is the number given to Tabs.Select, so World selects tab 1 and
    /// Recruit tab 3. The order must match that of the tabs, and a new kind needs an entry here.
    /// </summary>
    private static readonly ChatChannelType[] TabOrder =
        [ChatChannelType.System, ChatChannelType.World, ChatChannelType.P2P, ChatChannelType.Recruit];

    /// <summary>
    /// IndexOf gives -1 for a kind without a tab; the pattern then fails and the selected tab
    /// stays.
    /// </summary>
    public static Task ShowPanel(this UIChatWindow self, ChatChannelType channel) =>
        Array.IndexOf(TabOrder, channel) is >= 0 and var place ? self.tabs.Select(place) : Task.CompletedTask;

    public static async Task OnSwitchChatChannel(this UIChatWindow self, ChatChannelType channel)
    {
        // Taken before the await, so that the check afterwards concerns the showing in which the
        // button was pressed.
        var token = self.ui.token;
        // If the messages can't be had or the window has gone meanwhile, both the current kind and
        // the visible tab stay unchanged.
        if (!await ChatComponent.Instance.CheckChatMessags(channel) || token.IsCancellationRequested) return;
        ChatComponent.Instance.SetCurrentChatType(channel);
        await self.ShowPanel(channel);
    }

    public static Task OnClickButton_system(this UIChatWindow self) => self.OnSwitchChatChannel(ChatChannelType.System);
    public static Task OnClickButton_world(this UIChatWindow self) => self.OnSwitchChatChannel(ChatChannelType.World);
    public static Task OnClickButton_private(this UIChatWindow self) => self.OnSwitchChatChannel(ChatChannelType.P2P);
    public static Task OnClickButton_recruit(this UIChatWindow self) => self.OnSwitchChatChannel(ChatChannelType.Recruit);
    public static Task OnClickBtn_Close(this UIChatWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIChatWindowLifeCycle : ATutorialLifeCycle<UIChatWindow>
{
    public override async Task AwakeAfterBinding(UIChatWindow self)
    {
        // The panels are added inactive, and which of them appears is left to the tab selection in
        // ShowPanel. Each has its own node, so the private panel goes to panel_friend_tpl although
        // it is added last.
        await self.ui.AddTpl<UIChatPanelSystemTpl>(self.panel_system_tpl, set_go_active: false);
        await self.ui.AddTpl<UIChatPanelWorldTpl>(self.panel_world_tpl, set_go_active: false);
        await self.ui.AddTpl<UIChatPanelRecruitTpl>(self.panel_recruit_tpl, set_go_active: false);
        await self.ui.AddTpl<UIChatPanelPrivateTpl>(self.panel_friend_tpl, set_go_active: false);
    }

    /// <summary>
    /// Goes straight to ShowPanel, since the current kind is already set and needs no switch.
    /// </summary>
    public override Task AfterShow(UIChatWindow self, IUIParam? param) => self.ShowPanel(ChatComponent.Instance.Current_Chanenl_Type);
}
