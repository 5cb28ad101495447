/*
 * Stores one-way blocks between players and answers who has blocked whom. Add and Release change
 * the table first and then call Tell, which sends the other player his fresh list of blockers.
 * Chat and Friends ask Has before they let a private line or a request through.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Who has blocked whom. It stops requests and private lines; public lines are hidden by the clients.</summary>
public sealed class Blacklist : Area
{
    /// <summary>
    /// The primary key serves lookups by the blocking player; the second index serves Blockers,
    /// which searches from the other side.
    /// </summary>
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS blacklist (uid TEXT NOT NULL, blocked TEXT NOT NULL, PRIMARY KEY (uid, blocked));
        CREATE INDEX IF NOT EXISTS blacklist_by_blocked ON blacklist (blocked);
        """;

    /// <summary>Whether <paramref name="blocked"/> is on the list of <paramref name="uid"/>.</summary>
    public static bool Has(Call call, string uid, string blocked) =>
        call.Db.Number($"SELECT 1 FROM blacklist WHERE uid = {uid} AND blocked = {blocked}") == 1;

    /// <summary>Whether either has blocked the other.</summary>
    public static bool Between(Call call, string uid, string other) => Has(call, uid, other) || Has(call, other, uid);

    /// <summary>
    /// The player's own list comes with descriptions, while those who blocked him are given as bare
    /// uids.
    /// </summary>
    [Endpoint(LOBBY_SERVER_API__GET_BLACKLIST_INFO)]
    public static MsgBlacklistInfoResult Lists(Player player, Call call) => new()
    {
        blacklists = [.. Of(player).Select(uid => new MsgBlacklistModel { user_info = Friends.Describe(call.Get(uid)) })],
        be_blacklist = Blockers(player),
    };

    [Endpoint(LOBBY_SERVER_API__ADD_TO_BLACKLIST)]
    public static MsgAddToBlacklistResult Add(Player player, Call call, string uid_blacklist)
    {
        var other = call.Get(uid_blacklist);
        if (other == player) throw Refuse.Because("server/not_yourself");
        // Blocking someone again changes nothing and keeps his place in the list.
        call.Db.Run($"INSERT OR IGNORE INTO blacklist VALUES ({player.Uid}, {other.Uid})");
        // The count already includes the new entry, so a list of exactly the maximum is allowed
        // and one more is refused.
        if (Of(player).Count > GameConst.Blacklist_Max_Count)
            throw new ResultCodeException(ResultCode.BLACKLIST_COUNT_MAX, "server/blacklist_full");
        // Requests in both directions go, so neither side can still accept one. A friendship
        // stays; the friend list only marks the friend as blocked.
        Friends.DropRequests(player, other);
        Tell(other);
        return new MsgAddToBlacklistResult { blacklists = new() { user_info = Friends.Describe(other) } };
    }

    [Endpoint(LOBBY_SERVER_API__RELEASE_FROM_BLACKLIST)]
    public static MsgReleaseFromBlacklistResult Release(Player player, Call call, string uid_blacklist)
    {
        var other = call.Get(uid_blacklist);
        call.Db.Run($"DELETE FROM blacklist WHERE uid = {player.Uid} AND blocked = {other.Uid}");
        Tell(other);
        return new MsgReleaseFromBlacklistResult { uid_blacklist = other.Uid };
    }

    /// <summary>
    /// Sends the whole list, not the change, so it must run after the table has been written.
    /// </summary>
    private static void Tell(Player blocked) =>
        blocked.Push(ProcDefination.BE_BLACKLIST_CHANGE, new MsgBeBlacklistResult { be_blacklist = Blockers(blocked) });

    private static List<string> Of(Player player) =>
        player.Call.Db.Query($"SELECT blocked FROM blacklist WHERE uid = {player.Uid} ORDER BY rowid", row => row.GetString(0));

    private static List<string> Blockers(Player player) =>
        player.Call.Db.Query($"SELECT uid FROM blacklist WHERE blocked = {player.Uid}", row => row.GetString(0));
}
