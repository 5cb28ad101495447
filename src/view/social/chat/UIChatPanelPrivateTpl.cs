/*
 * Shows private conversations as a column of heads beside the lines of the current one. Which
 * conversation is current is kept in ChatComponent, not here, so the methods ask for it anew and a
 * change must be stored there before anything is redrawn. RefreshHead rebuilds the heads and
 * SelectChannel changes the choice; both end in ShowConversation, which updates marks, hint and
 * title and then draws the lines through _UpdateView. Events for new, older or changed lines go to
 * _UpdateView without touching the heads.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A row of conversations with friends, and the lines of the chosen one.</summary>
[UIAlias]
[ShowChatChannelListChangeUI(typeof(UIChatPanelPrivateTplSystem), nameof(UIChatPanelPrivateTplSystem.RefreshHead))]
[ShowReceiveNewChatUI(typeof(UIChatPanelPrivateTplSystem), nameof(UIChatPanelPrivateTplSystem._OnRecieveNewMsg))]
[ShowReceiveOldChatUI(typeof(UIChatPanelPrivateTplSystem), nameof(UIChatPanelPrivateTplSystem.ShowAgain))]
[ShowChatLinesChangeUI(typeof(UIChatPanelPrivateTplSystem), nameof(UIChatPanelPrivateTplSystem.ShowAgain))]
[ShowChatBanStateChangeUI(typeof(TalkPanelSystem), nameof(TalkPanelSystem._OnChatBanStateChange))]
public sealed class UIChatPanelPrivateTpl : TalkPanel
{
    [Ref("Content_head")] public Node content_head;
    [Ref] public Text text_title;
    [Ref] public Node input_row;

    // The hints for a player without conversations, and for one who has chosen none.
    [Ref("Image_empty")] public Node image_empty;
    [Ref] public Node no_choice;

    /// <summary>
    /// Empty until RefreshHead has run once, so ShowConversation can loop over it without a null
    /// check.
    /// </summary>
    public UIChatPrivateHeadTpl[] head_tpls = [];
}

public static class UIChatPanelPrivateTplSystem
{
    private static ChatComponent Chat => ChatComponent.Instance;

    public static async Task RefreshHead(this UIChatPanelPrivateTpl self)
    {
        self.image_empty.Active = Chat.channel_info_lists.Count == 0;
        var heads =
            Chat.channel_info_lists.Select(info => new UIChatPrivateHeadTpl.OpenParam(info, self.SelectChannel, Chat.DeleteChannel));
        // The new heads must be stored before ShowConversation, which sets the selection mark on
        // the heads in this array.
        self.head_tpls = await self.ui.ReplaceTpls<UIChatPrivateHeadTpl>(self.content_head, heads, "channel");
        await self.ShowConversation(to_newest: false);
    }

    public static Task SelectChannel(this UIChatPanelPrivateTpl self, MsgChatChannelInfo info)
    {
        // A tap on the conversation already shown ends here, so a half-written text and the
        // reading position stay as they are.
        if (Chat.GetCurrentChannelInfo()?.channel_id == info.channel_id) return Task.CompletedTask;
        // Comes before ShowConversation, which reads the current channel back from ChatComponent
        // for the marks, the title and the lines.
        Chat.SetCurrentChannelId(info.channel_id);
        // What was written for one friend mustn't go to another.
        self.input_chat.Value = "";
        return self.ShowConversation(to_newest: true);
    }

    public static Task _UpdateView(this UIChatPanelPrivateTpl self, bool to_newest) => self.Draw(
        to_newest, async token =>
        {
            // Held in a local across the awaits, so the lines below are dressed with the partner
            // this draw began with. Without a partner the && skips the loading, and is_loaded is
            // false.
            var partner = Chat.GetCurrentChannelInfo();
            var is_loaded = partner != null && await Chat.CheckChatMessags(ChatChannelType.P2P);
            // Checked before the input row is touched, so a cancelled draw can't show or hide it
            // for a conversation that has since changed.
            if (token.IsCancellationRequested) return null;
            // The player can write only where a conversation is chosen and its messages could be
            // loaded.
            self.input_row.Active = is_loaded;
            return is_loaded ? (await Chat.GetCurrentChannelAllChatDatasList()).Select(line => AsNow(line, partner!)) : null;
        }, TalkPanelSystem.Bubble);

    public static Task ShowAgain(this UIChatPanelPrivateTpl self) => self._UpdateView(to_newest: false);

    public static void OnScroll(this UIChatPanelPrivateTpl self, float y)
    {
        // Without a chosen conversation there are no lines to page through, so scrolling is
        // ignored.
        if (Chat.GetCurrentChannelInfo() != null) self.Page(y, self._UpdateView);
    }

    public static Task _OnRecieveNewMsg(this UIChatPanelPrivateTpl self, ReceiveNewChannelChatEvent e) =>
        self.Follows(e.message) ? self._UpdateView(to_newest: true) : Task.CompletedTask;

    public static async Task OnClickButton_Send(this UIChatPanelPrivateTpl self)
    {
        // A private channel id is the player's uid and the partner's, as
        // UIChatHelper.OpenPrivateChat builds it: "7|12" gives the partner "12". No current
        // channel, or an id that doesn't have exactly two parts, fails the pattern and nothing is
        // sent.
        if (Chat.GetCurrentChannelInfo()?.channel_id.Split('|') is not [_, var partner]) return;
        // The friend check comes first, so for a partner who is no friend and also blacklisted
        // only the friend alert appears. The typed text stays in both refusals, since only Send
        // clears it.
        if (!FriendComponent.Instance.ContainFriend(partner)) UIUtils.AutoAlert(LocalizeKey.CANNOT_SEND_MESSAGE_NOT_FRIEND);
        else if (BlacklistComponent.Instance.InBlacklist(partner)) UIUtils.AutoAlert(LocalizeKey.BLACKLIST_CANNOT_SEND_MESSAGE);
        else await self.Send();
    }

    private static Task ShowConversation(this UIChatPanelPrivateTpl self, bool to_newest)
    {
        var current = Chat.GetCurrentChannelInfo();
        foreach (var head in self.head_tpls) head.SetSelect(current);
        // Asks the player to choose only if there is something to choose from; with no
        // conversations, image_empty speaks instead.
        self.no_choice.Active = current == null && self.head_tpls.Length > 0;
        self._RefreshTitle();
        return self._UpdateView(to_newest);
    }

    /// <summary>
    /// A missing partner and one with an empty name both get the general title, so the format never
    /// receives an empty name.
    /// </summary>
    private static void _RefreshTitle(this UIChatPanelPrivateTpl self) =>
        self.text_title.Value = Chat.GetCurrentChannelInfo() is { name.Length: > 0 } partner
            ? Localize.GetFormat(LocalizeKey.Chat_Channel_Private_Title_Friend, partner.name.Literal())
            : LocalizeKey.Chat_Channel_Private_Title;

    /// <summary>All of the partner's lines wear his present name and head.</summary>
    private static ChannelChatData AsNow(ChannelChatData line, MsgChatChannelInfo partner)
    {
        // The player's own lines keep what they carry; for the others, the values stored with the
        // line give way to those of the channel info.
        if (!line.IsSelf())
        {
            line.Name = partner.name;
            line.Face = partner.icon;
            line.face_frame_id = partner.face_frame_id;
            line.Level = partner.level;
        }
        return line;
    }
}

public sealed partial class UIChatPanelPrivateTplLifeCycle : ATutorialLifeCycle<UIChatPanelPrivateTpl>
{
    public override Task AwakeAfterBinding(UIChatPanelPrivateTpl self)
    {
        self.scroll_chat.onValueChanged.Add(position => self.OnScroll(position.Y));
        self.BindInput(self.OnClickButton_Send);
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIChatPanelPrivateTpl self, IUIParam? param)
    {
        // A new place for each showing, so none carries over from an earlier one. It is set before
        // RefreshHead, whose path ends in drawing the lines.
        self.place = new ReadingPlace();
        return Task.WhenAll(self.RefreshHead(), self._OnChatBanStateChange());
    }
}
