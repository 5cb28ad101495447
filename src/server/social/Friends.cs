/*
 * Handles friend requests, friendships and the search for new friends. A request is one row from
 * sender to receiver; accepting it goes through Befriend, which deletes the requests between the
 * two and writes the friendship as two rows, one for each side. Remove deletes both rows, so a
 * lookup from either side needs only one. Blocks come from Blacklist, which in turn uses
 * DropRequests and Describe from here.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Friendships, each stored once for either side, and the requests that lead to them.</summary>
public sealed class Friends : Area
{
    private const int MostRecommended = 10;

    /// <summary>
    /// The UNIQUE pair allows one open request per direction, so two players can each have one to
    /// the other.
    /// </summary>
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS friends (uid TEXT NOT NULL, friend TEXT NOT NULL, PRIMARY KEY (uid, friend));
        CREATE TABLE IF NOT EXISTS friend_requests (
            receiver TEXT NOT NULL, sender TEXT NOT NULL, time INTEGER NOT NULL, UNIQUE (receiver, sender));
        CREATE INDEX IF NOT EXISTS friend_requests_by_sender ON friend_requests (sender);
        """;

    /// <summary>
    /// One direction is enough, because both rows are written and deleted together.
    /// </summary>
    public static bool Are(Call call, string uid, string other) =>
        call.Db.Number($"SELECT 1 FROM friends WHERE uid = {uid} AND friend = {other}") == 1;

    /// <summary>The uids of a player's friends.</summary>
    public static List<string> Of(Call call, string uid) =>
        call.Db.Query($"SELECT friend FROM friends WHERE uid = {uid} ORDER BY rowid", row => row.GetString(0));

    /// <summary>A player as others see him in their lists.</summary>
    public static MsgFriendBaseModel Describe(Player player) => new()
    {
        uid = player.Uid,
        name = player.Profile.name,
        level = player.Profile.level,
        face = player.Profile.face,
        face_frame_id = player.Profile.face_frame_id,
    };

    /// <summary>
    /// The player's own requests are given as uids only, while those he received come with a
    /// description of the sender and the time.
    /// </summary>
    [Endpoint(LOBBY_SERVER_API__GET_FRIEND_ALL_INFO)]
    public static MsgFriendAllInfoResult All(Player player, Call call)
    {
        var blacklist = Blacklist.Lists(player, call);
        return new MsgFriendAllInfoResult
        {
            friends = List(player, call).friends,
            requests = call.Db.Query(
                $"SELECT receiver FROM friend_requests WHERE sender = {player.Uid} ORDER BY rowid", row => row.GetString(0)),
            be_requests = Requests(player, call).be_requests,
            blacklists = blacklist.blacklists,
            be_blacklist = blacklist.be_blacklist,
        };
    }

    [Endpoint(LOBBY_SERVER_API__GET_FRIEND_INFO)]
    public static MsgFriendInfoResult List(Player player, Call call) =>
        new() { friends = [.. Of(call, player.Uid).Select(uid => Record(call.Get(uid), seen_by: player))] };

    [Endpoint(LOBBY_SERVER_API__GET_REQUEST_FRIEND_INFO)]
    public static MsgFriendRequestInfoResult Requests(Player player, Call call) => new()
    {
        be_requests = call.Db.Query($"SELECT sender, time FROM friend_requests WHERE receiver = {player.Uid} ORDER BY rowid",
            row => new MsgFriendRequestModel { user_info = Describe(call.Get(row.GetString(0))), request_time = row.GetInt32(1) }),
    };

    /// <summary>
    /// Finds exact matches only, of a uid or a name, with outer spaces removed. The player himself
    /// is left out, but friends and blocked players can be found.
    /// </summary>
    [Endpoint(LOBBY_SERVER_API__SEARCH_FRIEND_INFO)]
    public static MsgFriendRecommendInfoResult Search(Player player, Call call, string code) => Offer(call, call.Db.Query(
        $"SELECT uid FROM characters WHERE (uid = {code.Trim()} OR name = {code.Trim()}) AND uid != {player.Uid}",
        row => row.GetString(0)));

    [Endpoint(LOBBY_SERVER_API__GET_FRIEND_RECOMMEND_INFO)]
    public static MsgFriendRecommendInfoResult Recommend(Player player, Call call)
    {
        // Leaves out the player, his friends and everyone with a block in either direction.
        // Players he has already asked can still come up.
        string[] strangers = [.. call.Db.Query($"""
            SELECT uid FROM characters WHERE uid != {player.Uid}
            EXCEPT SELECT friend FROM friends WHERE uid = {player.Uid}
            EXCEPT SELECT blocked FROM blacklist WHERE uid = {player.Uid}
            EXCEPT SELECT uid FROM blacklist WHERE blocked = {player.Uid}
            """, row => row.GetString(0))];
        call.Random.Shuffle(strangers);
        // The sort is stable, so the shuffled order survives among the online and among the
        // offline players. With 3 online and 40 offline, the result is those 3 and 7 random
        // others.
        return Offer(call, strangers.OrderByDescending(call.IsOnline).Take(MostRecommended));
    }

    [Endpoint(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND)]
    public static MsgRequestToBeFriendResult Ask(Player player, Call call, string uid_friend)
    {
        var other = call.Get(uid_friend);
        if (other == player) throw Refuse.Because("server/not_yourself");
        if (Are(call, player.Uid, other.Uid)) throw Refuse.Because("server/friends_already");
        if (Blacklist.Has(call, player.Uid, other.Uid)) throw Refuse.Because("server/on_your_blacklist");
        // The screens have words of their own for these codes.
        if (Blacklist.Has(call, other.Uid, player.Uid)) throw new ResultCodeException(ResultCode.CANNOT_REQUEST_FRIEND_IN_BLACKLIST);
        // Asking again succeeds without a second row or push. The plain INSERT below relies on
        // this check, since a repeated pair would break the UNIQUE rule.
        if (!HasAsked(player, other))
        {
            // Counted before the insert, so a receiver who is at the maximum already gets no more.
            var requests = call.Db.Number($"SELECT count(*) FROM friend_requests WHERE receiver = {other.Uid}");
            if (requests >= GameConst.Friend_Be_Request_Max_Count) throw new ResultCodeException(ResultCode.FRIEND_BE_REQUEST_MAX);
            call.Db.Run($"INSERT INTO friend_requests VALUES ({other.Uid}, {player.Uid}, {call.Now})");
            var request = new MsgFriendRequestModel { user_info = Describe(player), request_time = call.Now };
            other.Push(ProcDefination.FRIEND_REQUEST_NEW, request);
        }
        return new MsgRequestToBeFriendResult { uid_friend = other.Uid };
    }

    [Endpoint(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND)]
    public static MsgAgreeToBeFriendResult Agree(Player player, Call call, string uid_friend)
    {
        var other = call.Get(uid_friend);
        // The other player must be the sender here; a request that the player sent himself is no
        // consent from the other side.
        if (!HasAsked(other, player)) throw Refuse.Because("server/no_request");
        // Both sides need room, because the friendship counts for each. The two codes tell the
        // client whose list is full.
        if (IsFull(player)) throw new ResultCodeException(ResultCode.FRIEND_COUNT_MAX);
        if (IsFull(other)) throw new ResultCodeException(ResultCode.FRIEND_OTHER_COUNT_MAX);
        Befriend(player, other);
        return new MsgAgreeToBeFriendResult { uid_friend = other.Uid, friend = Record(other, seen_by: player) };
    }

    [Endpoint(LOBBY_SERVER_API__ONE_KEY_AGREE_TO_BE_FRIEND)]
    public static bool AgreeToAll(Player player, Call call)
    {
        // Requests are taken oldest first, and room is checked anew each time because every
        // acceptance uses some up. With two places left and five requests, the first two whose
        // senders have room are accepted, and the rest stay open.
        foreach (var other in Requests(player, call).be_requests.Select(request => call.Get(request.user_info!.uid)))
            if (!IsFull(player) && !IsFull(other))
                Befriend(player, other);
        return true;
    }

    [Endpoint(LOBBY_SERVER_API__REFUSE_TO_BE_FRIEND)]
    public static MsgRefuseToBeFriendResult Decline(Player player, Call call, string uid_friend)
    {
        // Deletes only the request to this player. The sender isn't told, and it is no error if
        // there was none.
        call.Db.Run($"DELETE FROM friend_requests WHERE receiver = {player.Uid} AND sender = {call.Get(uid_friend).Uid}");
        return new MsgRefuseToBeFriendResult { uid_friend = uid_friend };
    }

    [Endpoint(LOBBY_SERVER_API__ONE_KEY_REFUSE_TO_BE_FRIEND)]
    public static bool DeclineAll(Player player, Call call)
    {
        call.Db.Run($"DELETE FROM friend_requests WHERE receiver = {player.Uid}");
        return true;
    }

    [Endpoint(LOBBY_SERVER_API__REMOVE_FRIEND)]
    public static MsgRemoveFriendResult Remove(Player player, Call call, string uid_friend)
    {
        var other = call.Get(uid_friend);
        // Both rows go in one statement, so no one-sided friendship is left. The other player is
        // told only if there was something to remove.
        var removed = call.Db.Run(
            $"DELETE FROM friends WHERE (uid, friend) IN (VALUES ({player.Uid}, {other.Uid}), ({other.Uid}, {player.Uid}))");
        if (removed > 0) other.Push(ProcDefination.FRIEND_DEL, new MsgRemoveFriendResult { uid_friend = player.Uid });
        return new MsgRemoveFriendResult { uid_friend = other.Uid };
    }

    /// <summary>Those of both directions.</summary>
    internal static void DropRequests(Player one, Player other) => one.Call.Db.Run(
        $"DELETE FROM friend_requests WHERE (receiver, sender) IN (VALUES ({one.Uid}, {other.Uid}), ({other.Uid}, {one.Uid}))");

    /// <summary>
    /// The two must not be friends yet, or the insert would hit the primary key. That holds because
    /// Ask refuses friends and the requests of both directions are dropped here, so none outlives
    /// the start of a friendship. Only the asker gets a push; the accepting player has the reply to
    /// his own call.
    /// </summary>
    private static void Befriend(Player player, Player asker)
    {
        DropRequests(player, asker);
        player.Call.Db.Run($"INSERT INTO friends VALUES ({player.Uid}, {asker.Uid}), ({asker.Uid}, {player.Uid})");
        asker.Push(ProcDefination.FRIEND_NEW, Record(player, seen_by: asker));
    }

    private static bool HasAsked(Player sender, Player receiver) =>
        sender.Call.Db.Number($"SELECT 1 FROM friend_requests WHERE receiver = {receiver.Uid} AND sender = {sender.Uid}") == 1;

    /// <summary>
    /// Open requests don't count, so a player can have more of them than he has room for.
    /// </summary>
    private static bool IsFull(Player player) => Of(player.Call, player.Uid).Count >= GameConst.Friend_Max_Count;

    /// <summary>
    /// The blacklist mark is from the viewer's side: it says that he has blocked this friend, not
    /// that the friend has blocked him.
    /// </summary>
    private static MsgFriendModel Record(Player friend, Player seen_by) => new()
    {
        user_info = Describe(friend),
        in_blacklist = Blacklist.Has(friend.Call, seen_by.Uid, friend.Uid) ? 1 : 0,
        online = friend.Call.IsOnline(friend.Uid),
        last_offline_time = LastSeen(friend),
    };

    /// <summary>
    /// Looks each player up when the list is built, and keeps the order of the uids, on which
    /// Recommend relies to show online players first.
    /// </summary>
    private static MsgFriendRecommendInfoResult Offer(Call call, IEnumerable<string> uids) => new()
    {
        recommends = [.. uids.Select(call.Get).Select(found => new MsgFriendRecommendModel
        {
            user_info = Describe(found),
            online = call.IsOnline(found.Uid),
            last_offline_time = LastSeen(found),
        })],
    };

    /// <summary>A server that is killed notes nobody's leaving.</summary>
    private static int LastSeen(Player player) => Math.Max(player.Profile.last_offline_time, player.Profile.last_login_time);
}
