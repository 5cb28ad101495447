/*
 * Tests the client's data components without any window: chat, friends, mail, word filter and
 * sharing. A test usually prepares the account or the other players first, then signs in, and lets
 * Sync, Play or Until bring the news before it asserts. Messages the server wouldn't send by
 * itself go through Push. Some tests sign in a second time or drop the links on purpose, to show
 * that the state is rebuilt from the server and not just kept from earlier pushes.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>What the client holds of chat, friends, mail and invitations, with a second player on the server.</summary>
public sealed class SocialDataTests : RealGame
{
    /// <summary>
    /// Reads Instance at each use and keeps no copy, so after another SignIn it gives whatever
    /// component is current.
    /// </summary>
    private static ChatComponent Talk => ChatComponent.Instance;
    private static FriendComponent People => FriendComponent.Instance;
    private static MailComponent Mail => MailComponent.Instance;

    /// <summary>
    /// Signs Ann in at first use and keeps her for the rest of the test. Until a test names her,
    /// she isn't on the server.
    /// </summary>
    private ScriptedPlayer Ann => field ??= Server.SignIn("ann");

    [Fact]
    public void A_request_becomes_a_friendship_and_her_private_line_opens_a_channel()
    {
        // One battle below the limit the request is already counted, but its dot stays dark. It
        // lights when the limit is reached, without a new request.
        Me.SetBattleCount(GlobalConfigCategory.Single.friend_challenge_limit - 1);
        SignIn();
        Play(2);
        Ann.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Sync();
        Assert.Equal((1, false), (People.BeRequests.Count, RedDotManager.GetState("FriendBeRequest")));
        Me.SetBattleCount(GlobalConfigCategory.Single.friend_challenge_limit);
        Sync();
        Assert.True(RedDotManager.GetState("FriendBeRequest"));
        Finish(People.AgreeToBeFriend(Ann.Uid));
        Assert.False(RedDotManager.GetState("FriendBeRequest"));

        // Signing in again makes the friendship come from the server's store and not from the
        // agreement just made.
        SignIn();
        Until(() => People.ContainFriend(Ann.Uid));
        Ann.Post(SERVER_API_CHAT_MESSAGE_SEND, new { type = "P2P", channel_id = $"{Ann.Uid}|{Me.Uid}", message = "1psst" });
        Until(() => Talk.channel_info_lists.Count == 1);
        Talk.SetCurrentChatType(Talk.Show_Last_Channel, true);
        Assert.True(Finish(Talk.SendMessage("1yes?")));
        // After four seconds the cooldown still holds. The second line is refused through the
        // callback and must not appear among the lines shown.
        Play(4);
        var too_soon = false;
        Assert.False(Finish(Talk.SendMessage("1well?", () => too_soon = true)));
        Assert.True(too_soon);
        Assert.Equal(["psst", "yes?"], Shown());

        Ann.Post(LOBBY_SERVER_API__REMOVE_FRIEND, new { uid_friend = Me.Uid });
        Sync();
        Assert.Empty(People.GetFriends());
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void All_requests_are_answered_at_once(bool agree, int friends)
    {
        // Both requests wait on the server before the player signs in, so they arrive with the
        // first load and not as pushes.
        foreach (var player in new[] { Ann, Server.SignIn("bo") })
            player.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        SignIn();
        Until(() => People.BeRequests.Count == 2);
        Finish(agree ? People.OneKeyAgreeToBeFriend() : People.OneKeyRefuseToBeFriend());
        Sync();
        Assert.Equal((friends, 0), (People.Friends.Count, People.BeRequests.Count));
    }

    [Fact]
    public void A_line_gets_its_translation_once()
    {
        SignIn();
        var line = new ChannelChatData(new() { idx = 1, content = "1你好" });
        // The server's answer repeats the text, and this adds " = hello" so that the translation
        // differs from the line.
        Network.Change<MsgTranslateTextResult>(SERVER_API_CHAT_TRANSLATE_MESSAGE, reply => reply.translatedText += " = hello");
        // The second round must change nothing: the translation is neither appended twice nor made
        // from the already translated text.
        for (var time = 0; time < 2; time++) line.AddTranslate(Finish(Talk.TranslateChatContent(line))!);
        Assert.Equal("你好\n\n你好 = hello", line.Content);
        Network.Change<MsgTranslateTextResult>(SERVER_API_CHAT_TRANSLATE_MESSAGE, reply => reply.resultCode = (int)ResultCode.Reject);
        // A refusal comes back as text beginning with "error" instead of an exception, so callers
        // have to look at the result.
        Assert.Equal("error服务器拒绝了请求", Finish(Talk.TranslateChatContent(line)));
    }

    [Fact]
    public void Only_a_quietly_banned_player_sees_muted_lines_and_he_may_go_on_writing()
    {
        SignIn();
        // The first muted line comes before the quiet ban and is dropped for good; the ban doesn't
        // bring it back. The second comes during the ban and is shown to its writer, who is told
        // nothing and isn't held to be banned.
        PushMuted(1);
        Push(ProcDefination.ChatBanStateChange, new MsgUserChatBan { type = ChatBanType.QUIET, start_time = Server.Now, ban_time = 60 });
        PushMuted(2);
        Assert.Equal(["line 2"], Shown());
        Assert.False(Finish(Talk.IsBanChatState()));

        void PushMuted(int idx) => Push(ProcDefination.ChatMessage, new MsgChatChannelChanged
        {
            channel_id = "world",
            type = ChatChannelType.World,
            message = new() { idx = idx, uid = Me.Uid, content = $"1line {idx}", is_ban_black_msg = true },
        });
    }

    [Fact]
    public void Either_blacklist_hides_lines_until_it_lets_go()
    {
        SignIn();
        Finish(Talk.SendMessage("1mine"));
        AnnSays("hers");
        Sync();
        Finish(BlacklistComponent.Instance.AddToBlacklist(Ann.Uid));
        // With Ann's line hidden, the last line must fall back to the player's own, and return to
        // hers on release. Otherwise a preview would show words that the channel hides.
        Assert.Equal(("mine", "mine"), (Assert.Single(Shown()), Talk.Show_Last_Data!.Content));
        Finish(BlacklistComponent.Instance.ReleaseFromBlacklist(Ann.Uid));
        Assert.Equal((2, "hers"), (Shown().Count, Talk.Show_Last_Data!.Content));
        Ann.Post(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
        Sync();
        Assert.Equal(("mine", "mine"), (Assert.Single(Shown()), Talk.Show_Last_Data!.Content));
    }

    [Fact]
    public void A_line_that_was_missed_stays_the_last_one_unless_its_sender_is_blocked()
    {
        SignIn();
        AnnSays("old");
        Sync();
        var bo = Server.SignIn("bo");
        bo.Post(SERVER_API_CHAT_MESSAGE_SEND, new { type = "World", channel_id = "world", message = "1missed" });
        // No time is played between Bo's post and the cut, so the client gets his line by catching
        // up after the link returns.
        Network.DropLinks();
        Play(5);
        Assert.Equal("missed", Talk.Show_Last_Data!.Content);
        // Eve has said nothing. Her blocking the player makes the last line be looked for again,
        // and it must still find the missed one.
        Server.SignIn("eve").Post(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
        Sync();
        Assert.Equal("missed", Talk.Show_Last_Data!.Content);
        Finish(BlacklistComponent.Instance.AddToBlacklist(bo.Uid));
        Assert.Equal("old", Talk.Show_Last_Data!.Content);
        Finish(BlacklistComponent.Instance.ReleaseFromBlacklist(bo.Uid));
        Assert.Equal("missed", Talk.Show_Last_Data!.Content);
    }

    [Fact]
    public void Lines_that_a_dead_link_has_swallowed_come_although_the_last_one_is_known()
    {
        SignIn();
        for (var number = 1; number <= 25; number++) AnnSays($"{number}");
        Sync();
        Me.Edit(player =>
        {
            for (var number = 26; number <= 50; number++)
                player.Call.Db.Run($"INSERT INTO chat_lines (channel, uid, content, time) VALUES ('world', {Ann.Uid}, {$"1{number}"}, 0)");
        });
        Finish(AccountReloadComponent.Instance!.Run());
        Network.DropLinks();
        Play(5);
        Finish(Talk.CheckChatMessags(ChatChannelType.World));
        Assert.Equal(Enumerable.Range(1, 50).Select(number => $"{number}"), Shown());
    }

    [Fact]
    public void Paging_goes_back_a_hundred_lines_although_another_channel_holds_an_older_one()
    {
        for (var number = 1; number <= 130; number++) AnnSays($"{number}");
        SignIn();
        Play(2);
        Assert.Equal("130", Talk.Show_Last_Data!.Content);
        // Loading the system channel makes its welcome line the last one of all. Paging in the
        // world channel must go by that channel's own lines.
        Finish(Talk.CheckChatMessags(ChatChannelType.System));
        Assert.Equal("server/welcome".Text(), Talk.Show_Last_Data!.Content);

        Finish(Talk.CheckChatMessags(ChatChannelType.World));
        for (var page = 0; page < 6; page++) Finish(Talk.GetEarlierChatMessags());
        Assert.Equal(Enumerable.Range(31, 100).Select(number => $"{number}"), Shown());
    }

    [Fact]
    public void A_ban_holds_until_the_server_lifts_it()
    {
        SignIn();
        Push(ProcDefination.ChatBanStateChange, new MsgUserChatBan { type = ChatBanType.BAN, start_time = Server.Now, ban_time = 5 });
        // Three of the five seconds have passed, so the client answers from the ban it was told
        // of, without asking the server.
        Play(3);
        Assert.True(Finish(Talk.IsBanChatState()));
        Assert.Empty(Sent(SERVER_API_CHECK_CHAT_BAN_STATE));
        // Nine seconds in all are past the end. The client now asks the server once, and sending
        // is allowed on its word.
        Play(6);
        Assert.True(Finish(Talk.IfCanSendMessage()));
        Assert.Equal(Me.Uid, Assert.Single(Sent(SERVER_API_CHECK_CHAT_BAN_STATE))["uid"]);
    }

    [BothLanguages]
    public void A_pushed_word_joins_the_word_filter()
    {
        SignIn();
        Push(ProcDefination.ShieldWordAdd, new MsgShieldWordModelList { list = [new() { content = "grump" }] });
        // The pushed word is found inside a longer text, and a word that was not pushed is still
        // caught, so the push adds to the list and doesn't replace it.
        Assert.True(DirtyWordHelper.IsDirty("old grump") && DirtyWordHelper.IsDirty("大笨蛋"));
        // Blanks don't part words, so an English word on the list would hide in sentences like these.
        Assert.False(DirtyWordHelper.IsDirty("Why did I otherwise win? First up, I did the dailies"));
    }

    [Fact]
    public void The_input_guard_sees_through_the_servers_replacements()
    {
        SignIn();
        Push(ProcDefination.ShieldWordAdd, new MsgShieldWordModelList { list = [new() { content = "grump" }] });
        // Two rules share the word 9, and one has an empty word that must do no harm. Rules build
        // on each other: "9vmp" becomes "gvmp" by 9 to g, and then "grump" by gv to gru.
        foreach (var (word, replace_word) in new[] { ("9", "g"), ("9", "q"), ("", "x"), ("gv", "gru") })
            Push(ProcDefination.ShieldWordReplaceChange,
                new MsgWordReplace { type = ReplaceType.ADD, word = word, replace_word = replace_word });
        var field = new Node("field").Add<InputField>();
        field.AddLimitInputLengthCallback(50);
        // "9ood" stays as typed, since replacements serve the check alone. "9vmp" turns into five
        // stars, the length of the word found and not of the four letters typed.
        Assert.Equal(("9ood", "*****"), (Typed("9ood"), Typed("9vmp")));
        // Without the rules for 9, "9vmp" no longer leads to the listed word.
        Push(ProcDefination.ShieldWordReplaceChange, new MsgWordReplace { type = ReplaceType.DELETE, word = "9" });
        Assert.Equal("9vmp", Typed("9vmp"));
        Push(ProcDefination.ShieldWordDelete, new MsgShieldWordModel { content = "grump" });
        Assert.Equal("grump", Typed("grump"));

        // Setting the value runs the guard, so reading it back gives what the guard has left.
        string Typed(string text)
        {
            field.Value = text;
            return field.Value;
        }
    }

    [Fact]
    public void A_mail_keeps_its_dot_and_its_place_on_top_until_it_is_handled()
    {
        Me.Edit(player => Mailbox.Send(player, "old", "", [Gold(5)]));
        Server.Skip(days: 1);
        SignIn();
        Me.Edit(player => Mailbox.Send(player, "new", "", []));
        Sync();
        Assert.True(RedDotManager.GetState("NewMail"));
        // Fetching the list clears the dot for new mail, but not the dots of the single mails.
        Finish(Mail.GetMailListPost());
        Assert.False(RedDotManager.GetState("NewMail"));
        var letter = Mail.GetMailIdList()[0];
        var gift = Mail.GetMailIdList()[1];
        // A mail lives for 30 days and this one was sent a day ago.
        Assert.Equal("29天后过期", Mail.GetExpireStr(Mail.GetMailDetail(gift)!.send_time));

        Finish(Mail.Read(letter));
        Assert.True(Mail.CheckMailUnread());
        Finish(Mail.Read(gift));
        Assert.False(Mail.CheckMailUnread());
        // Both mails are read, yet the older gift moves above the newer letter and keeps its dot,
        // because its reward is still unclaimed.
        Assert.Equal([gift, letter], Mail.GetMailIdList());
        Assert.Equal((true, false), (RedDotManager.GetState("Mail", gift), RedDotManager.GetState("Mail", letter)));
        Assert.Equal([ThingText.Write(Gold(5))], Finish(Mail.BatchOperate(MailOperate.ReceiveReward))!.thing_param_list);
        Assert.False(RedDotManager.GetState("Mail", gift));
    }

    [Fact]
    public void A_mail_takes_its_dot_along_when_it_expires()
    {
        Me.Edit(player => Mailbox.Send(player, "old", "", [Gold(5)]));
        Server.Skip(days: 1);
        Me.Edit(player => Mailbox.Send(player, "new", "", []));
        SignIn();
        // With the day before, the old mail is now 30 days old and gone, while the new one is 29
        // days old and keeps its dot for one day more.
        Server.Skip(days: 29);
        Play(2);
        var left = Assert.Single(Mail.GetMailIdList());
        Assert.Equal("new", Mail.GetMailDetail(left)!.title);
        Assert.True(RedDotManager.GetState("Mail", left));
        Server.Skip(days: 1);
        Play(2);
        Assert.False(RedDotManager.GetState("Mail", left));
    }

    /// <summary>
    /// The rows are a mail that is out now, one that expires this very second, one for accounts
    /// made a second later, and one due in five seconds. The last isn't new at first but must
    /// become so without another push.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 0, true)]
    [InlineData(0, 0, 0, false)]
    [InlineData(0, 100, 1, false)]
    [InlineData(5, 100, 0, false)]
    public void A_mail_to_all_is_new_once_it_is_out_for_this_account(int sent_in, int expires_in, int made_after, bool is_new)
    {
        SignIn();
        var now = TimeUtil.Now();
        var created = UserComponent.Instance.user.create_time;
        Push(ProcDefination.SysMailNew, new MsgSysMailNew
        {
            send_time = now + sent_in,
            expired_time = now + expires_in,
            create_start_time = created + made_after,
            create_end_time = created + made_after,
        });
        Assert.Equal(is_new, Mail.HasNewMail());
        Play(7);
        Assert.Equal(is_new || sent_in > 0, Mail.HasNewMail());
    }

    [Fact]
    public void The_dots_of_sharing_follow_a_newcomer_and_the_turn_of_the_day()
    {
        // The entry that is no number must be passed over when the claimed steps are read; it may
        // not spoil the dots.
        Network.Change<MsgUserShareInvite>(SERVER_API_GET_SHARE_INVITE_INFO, reply => reply.reward_ids += "|junk|");
        SignIn();
        Server.SignIn("new", invite_uid: Me.Uid);
        Until(() => RedDotManager.GetState("share_invite"));
        Finish(ShareInviteCommand.GetShareinviteReward(1));
        Finish(ShareInviteCommand.GetShareinviteDayReward());
        Assert.False(RedDotManager.GetState("share_invite") || RedDotManager.GetState("share_invite_day"));

        // Stops three seconds before the daily refresh, so the five seconds played after signing
        // in cross it. The daily dot lights again, while the step already paid stays dark.
        Server.Skip(seconds: ShareInviteComponent.Instance.refresh_time - Server.Now - 3);
        SignIn();
        Play(5);
        Assert.Equal((false, true), (RedDotManager.GetState("share_invite"), RedDotManager.GetState("share_invite_day")));
    }

    [Fact]
    public void Time_away_is_told_in_its_largest_unit()
    {
        SignIn();
        // Units are rounded down: 59 seconds are 0 minutes, 3599 are 59 minutes, and one second
        // short of three days is still 2 days. A negative time gives an empty text, and from three
        // days on the answer is always the same.
        int[] seconds = [-1, 59, 3599, 3600, 86400, 3 * 86400 - 1, 3 * 86400];
        Assert.Equal(["", "0分前", "59分前", "1小时前", "1天前", "2天前", "三天以上"], seconds.Select(People.GetBeforeText));
    }

    /// <summary>
    /// Gives the lines of the current channel as they are displayed, so hidden lines are missing
    /// and the leading digit is gone.
    /// </summary>
    private static List<string> Shown() => Finish(Talk.GetCurrentChannelAllChatDatasList()).ConvertAll(line => line.Content);

    /// <summary>
    /// The server's clock moves three seconds after each line, so lines sent in a loop get rising
    /// times.
    /// </summary>
    private void AnnSays(string text)
    {
        Ann.Post(SERVER_API_CHAT_MESSAGE_SEND, new { type = "World", channel_id = "world", message = $"1{text}" });
        Server.Skip(seconds: 3);
    }

    /// <summary>
    /// Sync makes sure that the client has handled the message before the test goes on.
    /// </summary>
    private void Push(ProcDefination code, object message)
    {
        Me.Edit(player => player.Push(code, message));
        Sync();
    }
}
