/*
 * Shows the lines of the joined world channel, and a chooser to move to another one.
 * RefreshChannelList closes the chooser, rebuilds its entries and redraws the lines; it runs on
 * each showing and when the channel list changes. An entry calls back into SelectChannel, which
 * has ChatComponent switch and then draws the new channel from its newest line. The joined channel
 * is kept in ChatComponent and can be null, in which case no lines are supplied.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The public channel, and a chooser for the others of its kind.</summary>
[UIAlias]
[ShowChatChannelListChangeUI(typeof(UIChatPanelWorldTplSystem), nameof(UIChatPanelWorldTplSystem.RefreshChannelList))]
[ShowReceiveNewChatUI(typeof(UIChatPanelWorldTplSystem), nameof(UIChatPanelWorldTplSystem._OnRecieveNewMsg))]
[ShowReceiveOldChatUI(typeof(UIChatPanelWorldTplSystem), nameof(UIChatPanelWorldTplSystem.ShowAgain))]
[ShowChatLinesChangeUI(typeof(UIChatPanelWorldTplSystem), nameof(UIChatPanelWorldTplSystem.ShowAgain))]
[ShowChatBanStateChangeUI(typeof(TalkPanelSystem), nameof(TalkPanelSystem._OnChatBanStateChange))]
public sealed class UIChatPanelWorldTpl : TalkPanel
{
    [Ref] public Text text_channel;
    [Ref, Click] public Button button_switch;
    /// <summary>
    /// Shown and hidden together with select_channel by ShowChooser; a tap on it closes the
    /// chooser.
    /// </summary>
    [Ref, Click] public Empty4Raycast select_channel_mask;
    [Ref] public Node select_channel;
    [Ref("Content_channel")] public Node content_channel;
}

public static class UIChatPanelWorldTplSystem
{
    private static ChatComponent Chat => ChatComponent.Instance;

    public static async Task RefreshChannelList(this UIChatPanelWorldTpl self)
    {
        self.ShowChooser(false);
        // Sorted by the index that ChatUtil reads from the id, not by the id's text, where "10"
        // would come before "2".
        var channels = Chat.world_channel_id_lists.OrderBy(ChatUtil.GetWorldChannelIndex);
        var entries = await self.ui.ReplaceTpls<UIChatWorldChannelTpl>(
            self.content_channel, channels.Select(id => new UIChatWorldChannelTpl.OpenParam(id, self.SelectChannel)), "channel");
        // The entries were just built, so the mark has to be set on them again. With no joined
        // channel the id is null and no entry is marked.
        foreach (var entry in entries) entry.SetSelect(Chat.Current_World_Channel_Info?.channel_id);
        await self.ShowAgain();
    }

    /// <summary>A switch that succeeds reloads the channels, which closes the chooser.</summary>
    public static async Task SelectChannel(this UIChatPanelWorldTpl self, string channel_id)
    {
        // Picking the channel the player is already in ends here, without a switch or a redraw.
        if (Chat.Current_World_Channel_Info?.channel_id == channel_id) return;
        await Chat.SwitchWorldChannel(channel_id);
        // The panel may have been closed while the switch was under way, and a disposed panel must
        // not be drawn.
        if (!self.IsDisposed) await self._UpdateView(to_newest: true);
    }

    public static Task _UpdateView(this UIChatPanelWorldTpl self, bool to_newest) => self.Draw(
        to_newest, async token =>
        {
            await Chat.CheckChatMessags(ChatChannelType.World);
            // Both checks come after the await, because the draw may have been cancelled and the
            // joined channel may have changed in the meantime. The title below is therefore
            // written only by a draw that still counts, and from the same channel info that passed
            // the check.
            if (token.IsCancellationRequested || Chat.Current_World_Channel_Info is not { } channel) return null;
            self.text_channel.Value = UIChatHelper.GetWorldChannelName(channel.channel_id);
            return await Chat.GetCurrentChannelAllChatDatasList();
        }, TalkPanelSystem.Bubble);

    public static Task ShowAgain(this UIChatPanelWorldTpl self) => self._UpdateView(to_newest: false);

    public static void OnScroll(this UIChatPanelWorldTpl self, float y) => self.Page(y, self._UpdateView);

    /// <summary>
    /// A followed message moves the view to the newest line; for another one the panel stays as it
    /// is.
    /// </summary>
    public static Task _OnRecieveNewMsg(this UIChatPanelWorldTpl self, ReceiveNewChannelChatEvent e) =>
        self.Follows(e.message) ? self._UpdateView(to_newest: true) : Task.CompletedTask;

    /// <summary>
    /// Unlike the private panel there is no partner to check, so the shared Send does all the work.
    /// </summary>
    public static Task OnClickButton_Send(this UIChatPanelWorldTpl self) => self.Send();
    public static void OnClickbutton_switch(this UIChatPanelWorldTpl self) => self.ShowChooser(true);

    public static void OnClickselect_channel_mask(this UIChatPanelWorldTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        self.ShowChooser(false);
    }

    /// <summary>
    /// One assignment for both nodes, so the mask can't stay behind and catch taps after the list
    /// has gone.
    /// </summary>
    private static void ShowChooser(this UIChatPanelWorldTpl self, bool shown) =>
        self.select_channel.Active = self.select_channel_mask.Node.Active = shown;
}

public sealed partial class UIChatPanelWorldTplLifeCycle : ATutorialLifeCycle<UIChatPanelWorldTpl>
{
    public override Task AwakeAfterBinding(UIChatPanelWorldTpl self)
    {
        self.scroll_chat.onValueChanged.Add(position => self.OnScroll(position.Y));
        // Enter runs the same method as the send button.
        self.BindInput(self.OnClickButton_Send);
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIChatPanelWorldTpl self, IUIParam? param)
    {
        // Replaced before RefreshChannelList starts, since that ends in drawing the lines. The ban
        // state is fetched alongside and doesn't wait for them.
        self.place = new ReadingPlace();
        return Task.WhenAll(self.RefreshChannelList(), self._OnChatBanStateChange());
    }
}
