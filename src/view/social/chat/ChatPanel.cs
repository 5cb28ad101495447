using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the four panels of the chat window share: a list of the current channel's lines.</summary>
public abstract class ChatPanel : Entity
{
    [Ref("Scroll_Chat")] public ScrollView scroll_chat;
    [Ref("Content_List")] public Node content_list;

    /// <summary>Shown in place of an empty list.</summary>
    [Ref] public Node no_lines;

    /// <summary>When the list was last drawn or paged, in server seconds.</summary>
    public int last_refresh_time;
}

public static class ChatPanelSystem
{
    private static ChatComponent Chat => ChatComponent.Instance;

    /// <summary>Draws all lines anew. Of overlapping calls the last wins.</summary>
    /// <param name="to_top">Where the list is left.</param>
    /// <param name="rows">The templates for the lines, which come oldest first.</param>
    public static Task Draw(this ChatPanel self, bool to_top, Func<List<ChannelChatData>, IEnumerable<(Type, IUIParam)>> rows) =>
        self.ui.Latest(self.content_list, async token =>
        {
            // A panel that is still opening gets no events, so it looks for lines that came while it drew.
            do
            {
                var lines = await Chat.GetCurrentChannelAllChatDatasList();
                token.ThrowIfCancellationRequested();
                Chat.ClearNewDatas();
                self.no_lines.Active = lines.Count == 0;
                await self.ui.ReplaceTpls(self.content_list, rows(lines), "chat");
                token.ThrowIfCancellationRequested();
            } while (Chat.New_Datas_Count > 0);

            Layout.Rebuild(self.content_list);
            self.scroll_chat.VerticalNormalizedPosition = to_top ? 1 : 0;
            self.last_refresh_time = TimeUtil.Now();
        });

    /// <summary>A new line doesn't move the list under somebody who reads older ones, unless it is his own.</summary>
    public static bool Follows(this ChatPanel self, MsgChatChannelMessage message) =>
        self.scroll_chat.VerticalNormalizedPosition <= 0 || message.uid == SignedIn.user.uid;

    /// <summary>Loads older lines at the top and takes in waiting ones at the bottom, once a second at most.</summary>
    public static void Page(this ChatPanel self, float y, Func<bool, Task> update_view)
    {
        var (older, newer) = (y >= 1 && !Chat.Is_Getting_Earlier_Chat_Msg, y <= 0 && Chat.New_Datas_Count > 0);
        // Only a move that does something counts: else the way to an end would use up the second in which it gets there.
        if (!(older || newer) || TimeUtil.Now() - self.last_refresh_time < 1) return;
        self.last_refresh_time = TimeUtil.Now();
        (older ? Chat.GetEarlierChatMessags() : update_view(false)).ForgetLog("[UI]");
    }
}
