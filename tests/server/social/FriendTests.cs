/*
 * Checks how friend requests, friendships and blocks change the lists of both players and which
 * pushes tell the other one. Ask, Agree, Befriend and Block name the acting player first, and
 * Lists then reads a player's state back from the server. In that answer, requests holds what the
 * player has asked and be_requests what others have asked of him.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class FriendTests : SocialRules
{
    [Fact]
    public void A_friendship_is_mutual_outlasts_a_restart_and_ends_for_both()
    {
        Ask(Ann, Me);
        Ask(Me, Ann);
        Ask(Me, Ann);
        // Two requests to Ann make one push. Requests in both directions do not make a friendship
        // by themselves, as one side still has to agree.
        Assert.Equal(Me.Uid, Assert.Single(Ann.Link.Pushed<MsgFriendRequestModel>(ProcDefination.FRIEND_REQUEST_NEW)).user_info!.uid);
        Assert.Equal([Ann.Uid], Lists(Me).requests);
        Assert.Equal(ResultCode.Reject, Agree(Bob, Me));

        Agree(Ann, Me);
        Assert.Equal(Ann.Uid, Assert.Single(Me.Link.Pushed<MsgFriendModel>(ProcDefination.FRIEND_NEW)).user_info!.uid);
        Server.Restart();
        Ann.Connect();
        Assert.Equal([(Ann.Uid, true)], Lists(Me).friends.Select(friend => (friend.user_info!.uid, friend.online)));
        Assert.Equal([(Me.Uid, false)], Lists(Ann).friends.Select(friend => (friend.user_info!.uid, friend.online)));
        // Ann's agreement clears her own open request to me along with mine.
        Assert.Equal((0, 0), (Lists(Me).requests.Count, Lists(Me).be_requests.Count));
        Assert.Equal((ResultCode.Reject, ResultCode.Reject), (Ask(Me, Ann), Ask(Me, Me)));

        Me.Post(LOBBY_SERVER_API__REMOVE_FRIEND, new { uid_friend = Ann.Uid });
        Assert.Equal(Me.Uid, Assert.Single(Ann.Link.Pushed<MsgRemoveFriendResult>(ProcDefination.FRIEND_DEL)).uid_friend);
        Assert.Empty(Lists(Me).friends.Concat(Lists(Ann).friends));
    }

    [Fact]
    public void Every_list_ends_at_a_hundred()
    {
        // ToList matters here: without it, each pass over the crowd would sign the players in
        // again.
        var crowd = Enumerable.Range(0, 100).Select(number => Server.SignIn($"player{number}")).ToList();
        crowd.ForEach(player => Ask(player, Me));
        // The list of incoming requests is full, so Ann is refused, but repeating a request that
        // is already in it counts as a success.
        Assert.Equal((ResultCode.FRIEND_BE_REQUEST_MAX, ResultCode.Success), (Ask(Ann, Me), Ask(crowd[0], Me)));

        Agree(Me, crowd[0]);
        Ask(Ann, Me);
        // One friend and 99 requests from the crowd make a hundred. Ann's request came last, finds
        // no room and stays open, even after the failed attempt to agree to it.
        Assert.True(Me.Post<bool>(LOBBY_SERVER_API__ONE_KEY_AGREE_TO_BE_FRIEND));
        Assert.Equal(crowd.Select(player => player.Uid), Lists(Me).friends.Select(friend => friend.user_info!.uid));
        Ask(Me, Bob);
        Assert.Equal((ResultCode.FRIEND_COUNT_MAX, ResultCode.FRIEND_OTHER_COUNT_MAX), (Agree(Me, Ann), Agree(Bob, Me)));
        Assert.Single(Lists(Me).be_requests);
        Assert.True(Me.Post<bool>(LOBBY_SERVER_API__ONE_KEY_REFUSE_TO_BE_FRIEND));
        Assert.Empty(Lists(Ann).requests);

        crowd.ForEach(player => Block(Ann, player));
        Assert.Equal((ResultCode.BLACKLIST_COUNT_MAX, ResultCode.Success), (Block(Ann, Bob), Block(Ann, crowd[0])));
    }

    [Fact]
    public void Blocking_drops_requests_keeps_a_friendship_and_is_told_to_the_other()
    {
        Befriend(Me, Bob);
        Ask(Ann, Me);
        Block(Me, Ann);
        Block(Me, Bob);
        Assert.Equal([Me.Uid], Assert.Single(Ann.Link.Pushed<MsgBeBlacklistResult>(ProcDefination.BE_BLACKLIST_CHANGE)).be_blacklist);
        Assert.Empty(Lists(Me).be_requests);
        Assert.Equal((1, 0), (Lists(Me).friends[0].in_blacklist, Lists(Bob).friends[0].in_blacklist));
        // The blocked player gets a code that names the blacklist, while the one who blocked gets
        // a plain Reject.
        Assert.Equal(
            (ResultCode.CANNOT_REQUEST_FRIEND_IN_BLACKLIST, ResultCode.Reject, ResultCode.Reject),
            (Ask(Ann, Me), Ask(Me, Ann), Block(Me, Me)));

        Me.Post(LOBBY_SERVER_API__RELEASE_FROM_BLACKLIST, new { uid_blacklist = Ann.Uid });
        Assert.Empty(Assert.Single(Ann.Link.Pushed<MsgBeBlacklistResult>(ProcDefination.BE_BLACKLIST_CHANGE)).be_blacklist);
        Assert.Equal(ResultCode.Success, Ask(Ann, Me));
    }

    [Fact]
    public void Strangers_are_recommended_online_first_and_anybody_is_found_by_uid_or_name()
    {
        var away = Server.SignIn("away");
        var here = Server.SignIn("here");
        away.Link.Drop();
        Befriend(Me, Ann);
        Block(Bob, Me);
        // Ann is left out as a friend and Bob because he has blocked me. The player still online
        // comes first, although the other one signed in earlier.
        Assert.Equal([here.Uid, away.Uid], Found(LOBBY_SERVER_API__GET_FRIEND_RECOMMEND_INFO, ""));
        Assert.Equal([Ann.Uid], Found(LOBBY_SERVER_API__SEARCH_FRIEND_INFO, Ann.Uid));
        Assert.Equal([away.Uid], Found(LOBBY_SERVER_API__SEARCH_FRIEND_INFO, away.Login.user!.name));
        // A percent sign must be searched for as plain text and not match every name.
        Assert.Empty(Found(LOBBY_SERVER_API__SEARCH_FRIEND_INFO, "%"));

        IEnumerable<string> Found(string path, string code) =>
            Me.Post<MsgFriendRecommendInfoResult>(path, new { code }).recommends.Select(found => found.user_info!.uid);
    }

    private static MsgFriendAllInfoResult Lists(ScriptedPlayer player) =>
        player.Post<MsgFriendAllInfoResult>(LOBBY_SERVER_API__GET_FRIEND_ALL_INFO);
}
