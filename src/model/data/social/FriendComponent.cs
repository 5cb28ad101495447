/*
 * Mirrors the friends, friend requests and recommendations that the server holds. Calls to the
 * server change the stored data from the reply, notifications come in through the _OnNotify
 * methods, and the handlers then publish an event for whoever shows the data. AddFriend fills
 * Friends and also strikes the new friend from Requests, while RemoveBeRequest takes a request out
 * of BeRequests. A change to BeRequests has to be followed by _CheckReddot, since the red dot
 * depends on that list and on a mission value.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The player's friends, the requests both ways, and whom the server has last recommended. All limits are the server's.</summary>
[SceneComponent(23)]
public sealed class FriendComponent : SceneComponent<FriendComponent>, IAccountData
{
    /// <summary>
    /// Keyed by uid. AddFriend lets in only friends with a user_info and a uid that isn't empty.
    /// </summary>
    public readonly Dictionary<string, MsgFriendModel> Friends = [];
    public List<MsgFriendRecommendModel> Recommends = [];

    /// <summary>The uids of those whom the player has asked.</summary>
    public List<string> Requests = [];

    /// <summary>The requests of others, the oldest first.</summary>
    public List<MsgFriendRequestModel> BeRequests = [];

    public void Forget()
    {
        Friends.Clear();
        Recommends = [];
        Requests = [];
        BeRequests = [];
        RedDotManager.Set("FriendBeRequest", false);
    }
}

public static class FriendComponentSystem
{
    /// <summary>The first load comes a second after the login, which has more urgent things to fetch.</summary>
    public static async Task initialize(this FriendComponent self)
    {
        await Wait.Seconds(1);
        // Within that second the component may have been destroyed or replaced, and the reply
        // would then fill an object that is no longer the current one.
        if (FriendComponent.Instance == self) await self.GetFriendAllInfoRequest();
    }

    /// <summary>Loads friends, requests and both blacklists.</summary>
    public static Task GetFriendAllInfoRequest(this FriendComponent self) =>
        Post<MsgFriendAllInfoResult>(LOBBY_SERVER_API__GET_FRIEND_ALL_INFO).Then(reply =>
        {
            // Must be replaced before ResetFriends runs, because AddFriend strikes each friend
            // from the list it finds here. With A as a friend and requests to A and B, only B is
            // left; in the other order A would be struck from the old list and come back with the
            // new one.
            self.Requests = reply.requests;
            self.BeRequests = reply.be_requests;
            BlacklistComponent.Instance.ResetBlacklist(reply.blacklists);
            BlacklistComponent.Instance.ResetBeBlacklist(reply.be_blacklist);
            // Started after both blacklists have been set, so that it runs against the new ones.
            ChatComponent.Instance.RefreshLastChat().ForgetLog();
            self.ResetFriends(reply.friends);
            Publish(new GetFriendRequestInfoEvent());
            Publish(new GetBlacklistInfoEvent());
            self._CheckReddot();
        });

    public static Task GetFriendInfo(this FriendComponent self) =>
        Post<MsgFriendInfoResult>(LOBBY_SERVER_API__GET_FRIEND_INFO).Then(reply => self.ResetFriends(reply.friends));

    /// <param name="code">A uid or a name.</param>
    public static Task SearchFriendInfo(this FriendComponent self, string code) =>
        Post<MsgFriendRecommendInfoResult>(LOBBY_SERVER_API__SEARCH_FRIEND_INFO, ("code", code))
            .Then(reply => Publish(new SearchFriendInfoEvent(reply.recommends)));

    /// <summary>
    /// Unlike the hits of a search, which travel in their event, recommendations are stored and the
    /// event is empty: a listener reads Recommends.
    /// </summary>
    public static Task GetRecommendInfo(this FriendComponent self) =>
        Post<MsgFriendRecommendInfoResult>(LOBBY_SERVER_API__GET_FRIEND_RECOMMEND_INFO).Then(reply =>
        {
            self.Recommends = reply.recommends;
            Publish(new GetRecommendInfoEvent());
        });

    public static Task GetFriendRequestInfo(this FriendComponent self) =>
        Post<MsgFriendRequestInfoResult>(LOBBY_SERVER_API__GET_REQUEST_FRIEND_INFO).Then(reply =>
        {
            self.BeRequests = reply.be_requests;
            Publish(new GetFriendRequestInfoEvent());
            self._CheckReddot();
        });

    public static Task<ResultCode> RequestToBeFriend(this FriendComponent self, string uid_friend) =>
        Post<MsgRequestToBeFriendResult>(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, ("uid_friend", uid_friend)).Then(reply =>
        {
            // One entry per uid, because List.Remove takes out only the first match, and a second
            // would leave the player marked as asked.
            if (!self.Requests.Contains(reply.uid_friend)) self.Requests.Add(reply.uid_friend);
            Publish(new RequestToBeFriendEvent(reply.uid_friend));
        });

    public static Task<ResultCode> AgreeToBeFriend(this FriendComponent self, string uid_friend) =>
        Post<MsgAgreeToBeFriendResult>(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, ("uid_friend", uid_friend)).Then(reply =>
        {
            // AddFriend publishes nothing and skips a reply without a friend; the request is
            // removed in either case.
            self.AddFriend(reply.friend);
            self.RemoveBeRequest(reply.uid_friend);
            Publish(new AgreeToBeFriendEvent());
        });

    public static Task RefuseToBeFriend(this FriendComponent self, string uid_friend) =>
        Post<MsgRefuseToBeFriendResult>(LOBBY_SERVER_API__REFUSE_TO_BE_FRIEND, ("uid_friend", uid_friend)).Then(reply =>
        {
            self.RemoveBeRequest(reply.uid_friend);
            Publish(new RefuseToBeFriendEvent());
        });

    public static async Task OneKeyAgreeToBeFriend(this FriendComponent self)
    {
        // The reply is a bare flag without lists, so friends and requests are fetched anew.
        // Neither fetch is awaited: the caller goes on before the lists have changed, and their
        // events tell when they have.
        if (!(await Post<bool>(LOBBY_SERVER_API__ONE_KEY_AGREE_TO_BE_FRIEND)).data) return;
        self.GetFriendInfo().ForgetLog();
        self.GetFriendRequestInfo().ForgetLog();
    }

    public static async Task OneKeyRefuseToBeFriend(this FriendComponent self)
    {
        if ((await Post<bool>(LOBBY_SERVER_API__ONE_KEY_REFUSE_TO_BE_FRIEND)).data) self.GetFriendRequestInfo().ForgetLog();
    }

    /// <summary>
    /// Shares its handler with the notification. Removing a uid that has gone already changes
    /// nothing, but RemoveFriendEvent is published again.
    /// </summary>
    public static Task RemoveFriend(this FriendComponent self, string uid_friend) =>
        Post<MsgRemoveFriendResult>(LOBBY_SERVER_API__REMOVE_FRIEND, ("uid_friend", uid_friend)).Then(self._OnNotifyFriendDel);

    public static bool ContainFriend(this FriendComponent self, string uid) => self.Friends.ContainsKey(uid);
    /// <summary>
    /// Reads the stored friends alone; the overload without a uid asks the server.
    /// </summary>
    public static MsgFriendModel? GetFriendInfo(this FriendComponent self, string uid) => self.Friends.GetValueOrDefault(uid);

    /// <summary>A new list, in no particular order.</summary>
    public static List<MsgFriendModel> GetFriends(this FriendComponent self) => [.. self.Friends.Values];

    /// <summary>How long a player has been away: "5分前".</summary>
    public static string GetBeforeText(this FriendComponent self, int seconds) => seconds switch
    {
        < 0 => "",
        < TimeUtil.HOUR_SECONDS => Ago(seconds / TimeUtil.MINUTE_SECONDS, LocalizeKey.time_minute),
        < TimeUtil.DAY_SECONDS => Ago(seconds / TimeUtil.HOUR_SECONDS, LocalizeKey.time_hour),
        < 3 * TimeUtil.DAY_SECONDS => Ago(seconds / TimeUtil.DAY_SECONDS, LocalizeKey.time_day),
        _ => LocalizeKey.ABOVE_THREE_DAYS,
    };

    internal static void _OnNotifyFriendNew(this FriendComponent self, MsgFriendModel friend)
    {
        if (friend.user_info == null) return;
        self.AddFriend(friend);
        // AddFriend has already struck him from Requests; this is needed for a request of his own
        // that was still waiting, and for its event.
        self.DropRequests(friend.user_info.uid);
        Publish(new GetFriendInfoEvent());
    }

    internal static void _OnNotifyFriendDel(this FriendComponent self, MsgRemoveFriendResult removed)
    {
        self.HandleRemoveFriend(removed.uid_friend);
        Publish(new RemoveFriendEvent());
    }

    internal static void _OnNotifyFriendRequestNew(this FriendComponent self, MsgFriendRequestModel request)
    {
        if (request.user_info == null) return;
        self.BeRequests.Add(request);
        Publish(new GetFriendRequestInfoEvent());
        self._CheckReddot();
    }

    /// <summary>Those of both directions, which the server has dropped: the two are friends now, or one has blocked the other.</summary>
    internal static void DropRequests(this FriendComponent self, string uid)
    {
        self.Requests.Remove(uid);
        // The event tells of received requests, so dropping only the player's own stays silent.
        if (self.RemoveBeRequest(uid)) Publish(new GetFriendRequestInfoEvent());
    }

    /// <summary>No dot may lead to the friend window before the home page shows its entry.</summary>
    internal static void _CheckReddot(this FriendComponent self)
    {
        var battles = MissionComponent.Instance.GetConditionValue(MissionCondition.Battle_Main, 0);
        // If the limit were 10, three waiting requests would show no dot at 9 battles and would at
        // 10. The check therefore has to run when either number changes.
        RedDotManager.Set("FriendBeRequest", self.BeRequests.Count > 0 && battles >= GlobalConfigCategory.Single.friend_challenge_limit);
    }

    private static void ResetFriends(this FriendComponent self, List<MsgFriendModel> friends)
    {
        self.Friends.Clear();
        friends.ForEach(self.AddFriend);
        // Published once, after the whole list is in, so that no listener is called with the
        // friends half filled.
        Publish(new GetFriendInfoEvent());
    }

    private static void AddFriend(this FriendComponent self, MsgFriendModel? friend)
    {
        if (friend?.user_info is not { uid.Length: > 0 } user) return;
        self.Friends[user.uid] = friend;
        // Else he would still count as asked, and could not be asked again once the friendship has ended.
        self.Requests.Remove(user.uid);
    }

    private static void HandleRemoveFriend(this FriendComponent self, string uid) => self.Friends.Remove(uid);

    /// <summary>False if there is none of his.</summary>
    private static bool RemoveBeRequest(this FriendComponent self, string uid)
    {
        var removed = self.BeRequests.Find(request => request.user_info?.uid == uid) is { } answered && self.BeRequests.Remove(answered);
        self._CheckReddot();
        return removed;
    }

    /// <summary>
    /// The caller's integer division has already rounded the count down: 3599 seconds arrive as 59
    /// minutes, 3600 as 1 hour and 172799 as 1 day.
    /// </summary>
    private static string Ago(int count, LocalizeKey unit) => $"{count}{unit}{LocalizeKey.TIME_HOURS_BEFORE}";

    private static void Publish<T>(T change) where T : struct => EventSystem.Instance.Publish(change).ForgetLog();
}

/// <summary>
/// The dot also depends on the battle count, so a request that came too early can light it only if
/// the check runs again when missions change.
/// </summary>
[EventOrder(-2)]
public sealed class Friend_MissionChange : AEvent<MissionChangeEvent>
{
    protected override Task Run(MissionChangeEvent args)
    {
        FriendComponent.Instance?._CheckReddot();
        return Task.CompletedTask;
    }
}

[EventOrder(90)]
public sealed class LoginLoadData_FriendComponent() : AccountLoad(
    AtLogin.Start, LOBBY_SERVER_API__GET_FRIEND_ALL_INFO, LOBBY_SERVER_API__GET_FRIEND_INFO, LOBBY_SERVER_API__GET_REQUEST_FRIEND_INFO,
    LOBBY_SERVER_API__GET_BLACKLIST_INFO)
{
    public override Task Load() => FriendComponent.Instance.GetFriendAllInfoRequest();

    /// <summary>
    /// At login the load goes through initialize, with its delay and its test of the instance; Load
    /// itself asks at once.
    /// </summary>
    protected override Task LoadAtLogin() => FriendComponent.Instance.initialize();
}
