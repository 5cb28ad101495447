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

    /// <summary>What the list shows, from its top.</summary>
    internal (ChannelChatData line, Node row)[] shown = [];

    /// <summary>Where the drawing that is under way will leave the list.</summary>
    internal ReadingPlace? place;

    internal virtual bool has_newest_on_top => false;
}

/// <summary>The topmost line in view, and how much of it is hidden above. Without a line: wherever the newest is.</summary>
internal sealed record ReadingPlace(ChannelChatData? line = null, float hidden = 0);

public static class ChatPanelSystem
{
    private const float NearTop = 0.9f;

    private static ChatComponent Chat => ChatComponent.Instance;

    /// <summary>Draws all lines anew. Whoever reads older ones keeps his place. Of overlapping calls the last wins.</summary>
    /// <param name="to_newest">Leaves the list at the newest line, wherever it was.</param>
    /// <param name="load">Returns the lines from the list's top; null if no channel is chosen.</param>
    /// <param name="row">The template for a line.</param>
    public static Task Draw(
        this ChatPanel self, bool to_newest, Func<CancellationToken, Task<IEnumerable<ChannelChatData>?>> load,
        Func<ChannelChatData, (Type, IUIParam)> row)
    {
        // A drawing that is overtaken hasn't put the list back yet.
        self.place = to_newest ? new ReadingPlace() : self.place ?? self.FindPlace();
        return self.ui.Latest(self.content_list, async token =>
        {
            var loaded = await load(token);
            token.ThrowIfCancellationRequested();
            var lines = loaded?.ToList() ?? [];
            Chat.ClearNewDatas();
            self.no_lines.Active = loaded != null && lines.Count == 0;
            var rows = await self.ui.ReplaceTpls(self.content_list, lines.Select(row), "chat");
            token.ThrowIfCancellationRequested();
            self.shown = [.. lines.Zip(rows, static (line, tpl) => (line, tpl.ui.gameobject))];

            self.GoTo(self.place);
            self.place = null;
            self.last_refresh_time = TimeUtil.Now();
        });
    }

    /// <summary>A new line doesn't move the list under somebody who reads older ones, unless it is his own.</summary>
    public static bool Follows(this ChatPanel self, MsgChatChannelMessage message) =>
        (self.place ?? self.FindPlace()).line == null || message.uid == SignedIn.user.uid;

    /// <summary>Loads older lines at the top and takes in waiting ones at the bottom, once a second at most.</summary>
    public static void Page(this ChatPanel self, float y, Func<bool, Task> update_view)
    {
        var (older, newer) = (y >= 1 && !Chat.Is_Getting_Earlier_Chat_Msg, y <= 0 && Chat.New_Datas_Count > 0);
        // Only a move that does something counts: else the way to an end would use up the second in which it gets there.
        if (!(older || newer) || TimeUtil.Now() - self.last_refresh_time < 1) return;
        self.last_refresh_time = TimeUtil.Now();
        (older ? Chat.GetEarlierChatMessags() : update_view(true)).ForgetLog("[UI]");
    }

    private static ReadingPlace FindPlace(this ChatPanel self)
    {
        var position = self.scroll_chat.VerticalNormalizedPosition;
        var scrolled = self.content_list.AnchoredPosition.Y;
        if (self.has_newest_on_top ? position >= NearTop : position <= 0) return new ReadingPlace();
        var (line, row) = Array.Find(self.shown, entry => self.TopOf(entry.row) + entry.row.Size.Y > scrolled);
        return line == null ? new ReadingPlace() : new ReadingPlace(line, scrolled - self.TopOf(row));
    }

    private static void GoTo(this ChatPanel self, ReadingPlace place)
    {
        if (place.line is not { } read || self.shown.Length == 0)
        {
            self.scroll_chat.VerticalNormalizedPosition = self.has_newest_on_top ? 1 : 0;
            return;
        }
        // The line itself may have gone.
        var (line, row) = self.shown.MinBy(entry => Math.Abs(entry.line.Idx - read.Idx));
        var top = self.TopOf(row) + (line.Idx == read.Idx ? place.hidden : 0);
        var end = Math.Max(0, self.content_list.Size.Y - self.scroll_chat.Node.Size.Y);
        self.content_list.AnchoredPosition = self.content_list.AnchoredPosition with { Y = Math.Clamp(top, 0, end) };
    }

    /// <summary>How far below the list's top a row begins.</summary>
    private static float TopOf(this ChatPanel self, Node row) =>
        self.content_list.Rect.Max.Y - row.LocalPosition.Y - row.Rect.Max.Y;
}
