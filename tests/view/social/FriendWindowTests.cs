/*
 * Plays the friend window, its requests window and the player's card against a server where other
 * players ask, agree, leave and block. Others act through Post and the client follows after Sync
 * or Play, while the player's own acts go through buttons or through FriendComponent wrapped in
 * Finish. Several windows are often open at once, and the tests check that an act in one of them
 * also changes the others. Refusals by the server are read with Refusal, other messages with
 * Alert.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class FriendWindowTests : SocialScreens
{
    [BothLanguages]
    public void A_player_is_found_and_asked_and_is_still_a_friend_after_a_restart()
    {
        var window = Enter<UIFriendWindow>("Btn_friend");
        Assert.True(IsVisible(window, "Image_empty"));
        Shot("empty");
        Press(window, "Button_FriendsRecommend");
        Shot("find-empty");
        // The tuple itself is thrown away. It is there to have three players on the server before
        // the refresh, which then finds 3 to recommend.
        _ = (Ann, Meet("小雨"), Meet("WWWWWWWWWWWWWWW"));
        Press(window, "Button_refresh");
        Assert.Equal(3, Rows<UIFriendRecommendItemTpl>(window).Count);
        Shot("find");
        // An empty search, one's own uid and an unknown uid each get an alert of their own.
        foreach (var (text, alert) in new[]
            { ("", LocalizeKey.Chat_Input_Cant_Empty), (Me.Uid, LocalizeKey.FRIEND_NOT_BE_SELF), ("nobody", LocalizeKey.FRIEND_NOT_FIND) })
        {
            Search(text);
            Assert.Equal(alert, Alert());
        }
        Search(Ann.Uid);
        Assert.Equal(["Ann"], Texts<UIFriendRecommendItemTpl>(window, "text_name"));
        Press(window, "Button_add");
        Assert.Equal(LocalizeKey.FRIEND_REQUEST_HAS_SEND, Alert());
        // A player who has been asked can't be asked twice, so the button gives way to a requested
        // mark.
        Assert.True(IsVisible(window, "Button_requested") && !IsVisible(window, "Button_add"));
        Press(window, "Button_MyFriends");
        Ann.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Sync();
        Assert.Equal(("Ann", "1/100"), (TextOf(window, "text_name"), TextOf(window, "Text_friend_count")));
        // The agreement must also remove the player's outgoing request, not just add the friend.
        Assert.Empty(FriendComponent.Instance.Requests);

        RestartServer();
        Press(Enter<UIFriendWindow>("Btn_friend"), "Button_chat");
        var chat = Opened<UIChatWindow>();
        // Ann is met again by name after the restart. Her line appears in the chat opened from the
        // friend row, so the name must lead to the same account as before.
        Says(Meet("Ann"), "psst", to_me: true);
        Sync();
        Assert.Equal("psst", TextOf(chat, "txt_content"));

        void Search(string text)
        {
            Type(window, "InputField_Search", text);
            Press(window, "Button_search");
        }
    }

    [Fact]
    public void Friends_are_listed_however_soon_the_answer_comes()
    {
        Befriend(Ann);
        var home = Home();
        DelayLoads();
        // The answer arrives 0 to 9 sixtieths of a second late, at most 0.15 seconds, while loads
        // are delayed too. Thus it comes before, during or after the building of the window, and
        // the list must be filled in every round.
        for (var frames = 0; frames < 10; frames++)
        {
            Network.Latency = TimeSpan.FromSeconds(frames / 60.0);
            var window = TapToOpen<UIFriendWindow>(home, "Btn_friend");
            Assert.Equal(["Ann"], Texts<UIFriendItemTpl>(window, "text_name"));
            // Closes the window so that the next round builds it again under the new delay.
            CloseWindows();
        }
    }

    [BothLanguages]
    public void Requests_are_answered_and_friends_who_are_online_come_first()
    {
        var window = Enter<UIFriendWindow>("Btn_friend");
        Press(window, "Button_FriendsRecommend");
        Press(window, "Button_FriendsRequest");
        var requests = Opened<UIFriendApplyWindow>();
        Shot("empty");
        // With slow loads the three requests come in while rows are still being built; they must
        // neither double nor change their order.
        DelayLoads();
        foreach (var player in new[] { Ann, Meet("WWWWWWWWWWWWWWW"), Meet("小雨") })
            player.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Play(1);
        Assert.Equal(["Ann", "WWWWWWWWWWWWWWW", "小雨"], Texts<UIFriendRequestItemTpl>(requests, "text_name"));
        Shot("full");
        // The refused agreement must leave Ann's request in the list. Clearing the scripted
        // answers afterwards lets the real server handle the next press.
        Network.Answers[LOBBY_SERVER_API__AGREE_TO_BE_FRIEND] = _ => Wire.Refusal(ResultCode.FRIEND_OTHER_COUNT_MAX, "");
        Press(requests, "Button_agree");
        Assert.Equal(LocalizeKey.FRIEND_OTHER_COUNT_MAX, Refusal(ResultCode.FRIEND_OTHER_COUNT_MAX));
        Network.Answers.Clear();
        // A press takes the topmost row and the answered row goes away, so Ann is accepted, the
        // second player refused and 小雨 accepted.
        foreach (var answer in new[] { "Button_agree", "Button_refuse", "Button_agree" }) Press(requests, answer);
        Assert.True(IsVisible(requests, "Image_empty"));
        Press(requests, "Close_Btn");

        // Ann became a friend first but is now offline, so 小雨 must stand above her. Her row tells
        // the time away, here zero minutes.
        Ann.Link.Drop();
        Play(1);
        Press(window, "Button_MyFriends");
        Assert.Equal(["小雨", "Ann"], Texts<UIFriendItemTpl>(window, "text_name"));
        Assert.Equal(FriendComponent.Instance.GetBeforeText(0), TextOf(window, "Text_offline"));
        Shot("full");
    }

    [Fact]
    public void Whoever_has_just_become_a_friend_cannot_be_added_again()
    {
        var window = Enter<UIFriendWindow>("Btn_friend");
        _ = Ann;
        Press(window, "Button_FriendsRecommend");
        Assert.True(IsVisible(window, "Button_add"));
        Ann.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        // The requests window opens over the list of recommended players, which stays open
        // beneath. That list must drop its add button on the agreement and bring it back when the
        // friendship ends.
        var requests = TapToOpen<UIFriendApplyWindow>(window, "Button_FriendsRequest");
        Press(requests, "Button_agree");
        Press(requests, "Close_Btn");
        Assert.False(IsVisible(window, "Button_add"));
        Finish(FriendComponent.Instance.RemoveFriend(Ann.Uid));
        Play(0.2);
        Assert.True(IsVisible(window, "Button_add"));
    }

    [Fact]
    public void Requests_and_the_count_of_friends_follow_what_others_do()
    {
        var window = Enter<UIFriendWindow>("Btn_friend");
        Press(window, "Button_FriendsRecommend");
        var bo = Meet("Bo");
        foreach (var player in new[] { Ann, bo }) player.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        // The player asks Ann although her own request is waiting, so requests cross. When she
        // agrees to his, hers has no purpose left and must leave the list, while Bo's stays and
        // keeps the dot lit.
        Finish(FriendComponent.Instance.RequestToBeFriend(Ann.Uid));
        var requests = TapToOpen<UIFriendApplyWindow>(window, "Button_FriendsRequest");
        Assert.Equal(["Ann", "Bo"], Texts<UIFriendRequestItemTpl>(requests, "text_name"));
        Ann.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Play(1);
        Assert.Equal(["Bo"], Texts<UIFriendRequestItemTpl>(requests, "text_name"));
        Assert.True(RedDotManager.GetState("FriendBeRequest"));
        // Being blocked by the asker withdraws his request, and as it was the last one, the dot
        // goes out.
        bo.Post(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
        Play(1);
        Assert.True(IsVisible(requests, "Image_empty"));
        Assert.False(RedDotManager.GetState("FriendBeRequest"));

        Press(requests, "Close_Btn");
        Assert.Equal("1/100", TextOf(window, "Text_friend_count"));
        Ann.Post(LOBBY_SERVER_API__REMOVE_FRIEND, new { uid_friend = Me.Uid });
        Play(1);
        Assert.Equal("0/100", TextOf(window, "Text_friend_count"));
    }

    [Fact]
    public void A_request_from_a_players_card_is_confirmed_as_well()
    {
        _ = Home();
        // Opens the card directly, without a friend window, so the confirmation can't depend on
        // that window being there.
        Finish(UIPlayerDetailWindowHelper.ShowUIPlayerDetailWindow(Ann.Uid));
        Tap(Opened<UIPlayerDetailWindow>(), "btn_addfriend");
        Assert.Equal(LocalizeKey.FRIEND_REQUEST_HAS_SEND, Alert());
    }

    [BothLanguages]
    public void The_card_ends_a_friendship_and_blacklists_and_the_blacklist_lets_go()
    {
        Befriend(Ann);
        Ann.Give([.. ArtifactConfigCategory.Instance.GetAll().Keys.Take(3).Select(id => new ThingArtifactParam(id, 1))]);
        var window = Enter<UIFriendWindow>("Btn_friend");
        Press(window, "Head_Btn");
        var card = Opened<UIPlayerDetailWindow>();
        Assert.Equal(["btn_delete", "btn_chat"], Offered(card));
        Shot("friend");
        Press(card, "btn_copy");
        Assert.Equal(LocalizeKey.copy_success, Alert());
        Assert.Equal(Ann.Uid, Loop.Backend.Clipboard);

        Confirm("btn_delete");
        Assert.Equal(["btn_addfriend", "btn_blacklist"], Offered(card));
        Assert.Empty(Rows<UIFriendItemTpl>(window));
        // Ann blocks the player after the friendship has ended, because the add button is offered
        // only to a stranger. The server then refuses the request.
        Ann.Post(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
        Press(card, "btn_addfriend");
        Assert.Equal(LocalizeKey.CANNOT_REQUEST_FRIEND_IN_BLACKLIST, Refusal(ResultCode.CANNOT_REQUEST_FRIEND_IN_BLACKLIST));
        Shot("stranger");
        Confirm("btn_blacklist");
        // For someone on the player's own blacklist the card offers no acts, just the note that
        // says so.
        Assert.Equal(["text_blacklist"], Offered(card));
        Press(card, "Close_Btn");

        Press(window, "Button_Blacklist");
        // The same counter now tells the length of the blacklist, not the number of friends.
        Assert.Equal(("Ann", "1/100"), (TextOf(window, "text_name"), TextOf(window, "Text_friend_count")));
        Shot("blacklist");
        Press(window, "Button_btn");
        Assert.Equal("0/100", TextOf(window, "Text_friend_count"));
        Shot("blacklist-empty");

        // Both acts ask for confirmation first, so a press on the card alone changes nothing.
        void Confirm(string button)
        {
            Press(card, button);
            Press(Opened<UIPopupWindow>(), "Submit_Btn");
        }
    }

    [Fact]
    public void Only_a_real_player_has_a_card_and_ones_own_offers_nothing()
    {
        Home();
        // Null, "ai", "none" and a uid without a player must all end quietly. The check for
        // requests comes before the player's own card is opened, so it covers just these four.
        foreach (var uid in new[] { null, "ai", "none", "1234567890" }) Finish(UIPlayerDetailWindowHelper.ShowUIPlayerDetailWindow(uid));
        Assert.Empty(Sent("/api/check_user/basic_info"));
        Finish(UIPlayerDetailWindowHelper.ShowUIPlayerDetailWindow(Me.Uid));
        Assert.Empty(Offered(Opened<UIPlayerDetailWindow>()));
    }

    /// <summary>
    /// The result follows the order of this array, not that of the screen, so expected lists must
    /// be written in the same order.
    /// </summary>
    private static IEnumerable<string> Offered(Entity card) =>
        new[] { "text_blacklist", "btn_addfriend", "btn_blacklist", "btn_delete", "btn_chat" }.Where(key => IsVisible(card, key));
}
