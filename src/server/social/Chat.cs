/*
 * Stores chat lines per channel and pushes new ones to the players who should see them. Each
 * request that names a channel passes through Open or Partner, which check the id and, for private
 * chats, find the other player. Send validates, stores, reads the line back with its sender's
 * details and pushes it. The private conversations in a player's list are kept apart from the
 * lines, in chat_records, one row for each side.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The world, recruiting, system and private channels. Lines of all of them are numbered by one counter.</summary>
public sealed class Chat : Area
{
    /// <summary>
    /// LongestLine counts the text only, without the digit for the content type that starts each
    /// message.
    /// </summary>
    private const int LongestLine = 50, SecondsBetweenLines = 3, MostPerReply = 20, KeptPerChannel = 200;

    /// <summary>
    /// AUTOINCREMENT never reuses an idx, even after old lines are deleted, so a higher idx is
    /// always a later line and clients can page by it.
    /// </summary>
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS chat_lines (
            idx INTEGER PRIMARY KEY AUTOINCREMENT, channel TEXT NOT NULL, uid TEXT NOT NULL, content TEXT NOT NULL, time INTEGER NOT NULL);
        CREATE INDEX IF NOT EXISTS chat_lines_by_channel ON chat_lines (channel);
        CREATE INDEX IF NOT EXISTS chat_lines_by_sender ON chat_lines (uid);
        CREATE TABLE IF NOT EXISTS chat_records (uid TEXT NOT NULL, partner TEXT NOT NULL, PRIMARY KEY (uid, partner));
        """;

    /// <summary>
    /// The welcome is written only while the system channel is empty, so restarts don't repeat it.
    /// </summary>
    public override void OnStart(Call call)
    {
        if (Lines(call, ChatUtil.SYSTEM, 1).Count == 0)
            Store(call, ChatUtil.SYSTEM, "", $"{ChatContentType.SYSTEM_MESSAGE:D}server/welcome");
    }

    [Endpoint(SERVER_API_CHAT_CHANNEL_WORLD_ID_LIST)]
    public static MsgWorldChatChannelIdList Worlds(Player player) => new() { list = [ChatUtil.WORLD] };

    /// <summary>
    /// Nothing is stored: Open is called only to refuse any id but that of the one world channel.
    /// </summary>
    [Endpoint(SERVER_API_CHAT_CHANNEL_WORLD_SWITCH)]
    public static void SwitchWorld(Player player, string new_channel_id) => Open(player, ChatChannelType.World, new_channel_id);

    /// <summary>
    /// The world channel comes first, then the private ones in the order they were recorded. Their
    /// ids are built with the reader's uid in front, the form that Partner accepts.
    /// </summary>
    [Endpoint(SERVER_API_CHAT_CHANNEL_RECORD_LIST)]
    public static MsgChatChannelInfoList Records(Player player, Call call)
    {
        var partners = call.Db.Query($"SELECT partner FROM chat_records WHERE uid = {player.Uid} ORDER BY rowid", row => row.GetString(0));
        var conversations = partners.Select(partner => Describe(player, ChatChannelType.P2P, $"{player.Uid}|{partner}"));
        return new MsgChatChannelInfoList { list = [Describe(player, ChatChannelType.World, ChatUtil.WORLD), .. conversations] };
    }

    /// <summary>
    /// Adds the conversation to the player's own list only. The partner's list gets it when a line
    /// is sent to him.
    /// </summary>
    [Endpoint(SERVER_API_CHAT_CHANNEL_RECORD_CREATE_P2P)]
    public static void CreateRecord(Player player, Call call, string channel_id)
    {
        var partner = Partner(player, channel_id);
        if (!Friends.Are(call, player.Uid, partner.Uid)) throw Refuse.Because("server/friends_only");
        Remember(player, partner);
    }

    /// <summary>
    /// Only the player's entry goes. The lines and the partner's entry stay, and the next line from
    /// the partner brings the conversation back.
    /// </summary>
    [Endpoint(SERVER_API_CHAT_CHANNEL_RECORD_DELETE_P2P)]
    public static void DeleteRecord(Player player, Call call, string channel_id) =>
        call.Db.Run($"DELETE FROM chat_records WHERE uid = {player.Uid} AND partner = {Partner(player, channel_id).Uid}");

    /// <summary>This server bans nobody and masks no words.</summary>
    [Endpoint(SERVER_API_CHAT_INFO_GET)]
    public static MsgChatInfo Info(Player player, string channel_id, ChatChannelType type) =>
        new() { channel_info = Describe(player, type, channel_id) };

    [Endpoint(SERVER_API_CHECK_CHAT_BAN_STATE)]
    public static MsgUserChatBan Ban() => new() { type = ChatBanType.None };

    [Endpoint(SERVER_API_CHAT_TRANSLATE_MESSAGE)]
    public static MsgTranslateTextResult Translate(Player player, string message) => new() { translatedText = message };

    [Endpoint(SERVER_API_CHAT_MESSAGE_GET)]
    public static MsgChatChannelMessageList Newest(Player player, string channel_id, ChatChannelType type, int count) =>
        Older(player, channel_id, type, count, long.MaxValue);

    /// <summary>
    /// The line at end_idx itself is left out, so a client can pass the oldest idx it has and get
    /// the ones before it without a repeat. A request for 50 lines returns 20 at most.
    /// </summary>
    [Endpoint(SERVER_API_CHAT_MESSAGE_GET_OLD)]
    public static MsgChatChannelMessageList Older(Player player, string channel_id, ChatChannelType type, int count, long end_idx) =>
        new() { type = type, list = Lines(player.Call, Open(player, type, channel_id).Key, Math.Min(count, MostPerReply), end_idx) };

    /// <summary>
    /// All checks come before Store, so a refused line leaves no trace and is pushed to nobody.
    /// </summary>
    [Endpoint(SERVER_API_CHAT_MESSAGE_SEND)]
    public static int Send(Player player, Call call, string channel_id, ChatChannelType type, string message)
    {
        var (key, partner) = Open(player, type, channel_id);
        CheckLine(player, type, message);
        if (partner != null) CheckPartner(player, partner);
        // The wait counts from the player's latest stored line in any channel. After a line at
        // second 100, one at 102 is refused and one at 103 passes. A negative difference, from a
        // line dated later than now, doesn't block.
        var since = call.Now - call.Db.Number($"SELECT time FROM chat_lines WHERE uid = {player.Uid} ORDER BY idx DESC LIMIT 1");
        if (since is >= 0 and < SecondsBetweenLines) throw Refuse.Because("server/too_fast");

        Store(call, key, player.Uid, message);
        // Reading the line back gives it its idx and the sender's name, face and level, which the
        // pushed message needs.
        var line = Lines(call, key, 1)[0];
        // The sender's client too shows a line only when it is pushed.
        Tell(player.Uid, channel_id);
        if (partner == null)
        {
            foreach (var uid in call.Online.Except([player.Uid])) Tell(uid, channel_id);
        }
        else
        {
            // Puts the conversation in the partner's list, even if he had deleted it. His id for
            // it has the two uids the other way round, because each client knows the channel by
            // the id that starts with its own player.
            Remember(partner, player);
            Tell(partner.Uid, $"{partner.Uid}|{player.Uid}");
        }
        return 0;

        void Tell(string uid, string id) =>
            call.Push(uid, ProcDefination.ChatMessage, new MsgChatChannelChanged { channel_id = id, type = type, message = line });
    }

    /// <summary>What a channel's lines are stored under, if the player may read them, and who is at its other end.</summary>
    private static (string Key, Player? Partner) Open(Player player, ChatChannelType type, string id) => (type, id) switch
    {
        (ChatChannelType.World, ChatUtil.WORLD) or (ChatChannelType.System, ChatUtil.SYSTEM) or (ChatChannelType.Recruit, ChatUtil.Recruit)
            => (id, null),
        (ChatChannelType.P2P, _) when Partner(player, id) is var partner => (ChatUtil.GetChannelId_P2P(player.Uid, partner.Uid), partner),
        _ => throw Refuse.Invalid(),
    };

    /// <summary>Each side writes a private id as "own uid|partner's uid", so nobody can name a conversation of others.</summary>
    private static Player Partner(Player player, string channel_id) =>
        channel_id.Split('|') is [var own, var other] && own == player.Uid && other != own
            ? player.Call.Get(other)
            : throw Refuse.Because();

    private static void CheckLine(Player player, ChatChannelType type, string message)
    {
        // One digit plus 1 to 50 characters makes a length of 2 to 51. This also ensures that
        // message[0] exists below.
        if (message.Length is < 2 or > 1 + LongestLine) throw Refuse.Because("server/line_length");
        // The first character gives the content type by its distance from '0', so a message that
        // starts with "1" has type 1. Types not listed, such as system messages, are refused, and
        // a recruiting line must also name a room that the sender owns.
        var allowed = (ChatContentType)(message[0] - '0') switch
        {
            ChatContentType.NORMAL or ChatContentType.FACE => type is ChatChannelType.World or ChatChannelType.P2P,
            ChatContentType.RECRUIT => type == ChatChannelType.Recruit && OwnsRoom(player, message[1..]),
            _ => false,
        };
        if (!allowed) throw Refuse.Because();
    }

    /// <param name="invitation">"adventure|room|level"</param>
    private static bool OwnsRoom(Player player, string invitation) =>
        invitation.Split('|') is [var adventure, var room_id, var level] && int.TryParse(adventure, out var adventure_id)
        && int.TryParse(level, out _) && player.Call.Server.Area<Rooms>().IsOwner(player.Uid, room_id, adventure_id);

    /// <summary>
    /// Asked for every private line, so a block or an ended friendship stops a conversation at
    /// once. Old lines stay readable, since Open doesn't ask this.
    /// </summary>
    private static void CheckPartner(Player player, Player partner)
    {
        // The chat window has words of its own for this code.
        if (Blacklist.Has(player.Call, partner.Uid, player.Uid)) throw new ResultCodeException(ResultCode.CANNOT_SEND_MESSAGE_IN_BLACKLIST);
        if (Blacklist.Has(player.Call, player.Uid, partner.Uid)) throw Refuse.Because("server/on_your_blacklist");
        if (!Friends.Are(player.Call, player.Uid, partner.Uid)) throw Refuse.Because("server/friends_only");
    }

    /// <summary>
    /// Writes one direction only: the entry in the first player's list. An existing entry stays
    /// where it is.
    /// </summary>
    private static void Remember(Player player, Player partner) =>
        player.Call.Db.Run($"INSERT OR IGNORE INTO chat_records VALUES ({player.Uid}, {partner.Uid})");

    /// <summary>
    /// Open refuses channels the player may not read. Without any lines last_message is null, and
    /// only private chats get a name and face, which are the partner's.
    /// </summary>
    private static MsgChatChannelInfo Describe(Player player, ChatChannelType type, string channel_id)
    {
        var (key, partner) = Open(player, type, channel_id);
        var last = Lines(player.Call, key, 1).FirstOrDefault();
        var info = new MsgChatChannelInfo { channel_id = channel_id, type = type, last_message = last };
        if (partner?.Profile is { } shown)
        {
            info.name = shown.name;
            info.icon = shown.face;
            info.face_frame_id = shown.face_frame_id;
            info.level = shown.level;
        }
        return info;
    }

    private static void Store(Call call, string key, string uid, string content)
    {
        call.Db.Run($"INSERT INTO chat_lines (channel, uid, content, time) VALUES ({key}, {uid}, {content}, {call.Now})");
        // SQLite takes OFFSET only after LIMIT, and -1 means no limit. The newest 200 lines of the
        // channel are skipped and the rest deleted, so the 201st line pushes out the oldest.
        call.Db.Run($"""
            DELETE FROM chat_lines
            WHERE idx IN (SELECT idx FROM chat_lines WHERE channel = {key} ORDER BY idx DESC LIMIT -1 OFFSET {KeptPerChannel})
            """);
    }

    /// <summary>The newest lines below an index, the oldest of them first, with their senders as they are now.</summary>
    private static List<MsgChatChannelMessage> Lines(Call call, string key, int count, long below = long.MaxValue)
    {
        // Descending order makes LIMIT take the newest lines; ascending order would return the
        // oldest ones of the channel.
        var lines = call.Db.Query(
            $"SELECT idx, uid, content, time FROM chat_lines WHERE channel = {key} AND idx < {below} ORDER BY idx DESC LIMIT {count}",
            row => new MsgChatChannelMessage
            {
                idx = row.GetInt64(0),
                uid = row.GetString(1),
                content = row.GetString(2),
                timestamp = row.GetInt32(3),
            });
        // Names and faces aren't stored with a line, so a renamed player appears under his new
        // name in old lines too. Lines without a known sender keep these fields unset.
        foreach (var line in lines)
            if (call.Find(line.uid)?.Profile is { } sender)
            {
                line.name = sender.name;
                line.face = sender.face;
                line.face_frame_id = sender.face_frame_id;
                line.level = sender.level;
            }
        // Turns 7, 6, 5 into 5, 6, 7.
        lines.Reverse();
        return lines;
    }
}
