/*
 * Drives the chat window by presses, typing and the wheel while other players talk through the
 * server, and then reads back the rows that are drawn. Whatever the server has to deliver is
 * followed by Sync or Play before it is asserted, because a posted line reaches the client only as
 * time runs. Where the server can't produce a case, Network.Change edits its reply and
 * Network.Answers replaces it. Message bodies carry a leading digit that isn't shown: 1 for spoken
 * text, and 4 for the calls for a partner that Call builds.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class ChatWindowTests : SocialScreens
{
    [BothLanguages]
    public void Players_talk_and_their_words_show_as_typed()
    {
        var chat = Enter<UIChatWindow>("Btn_Message");
        Shot("world-empty");
        Press(chat, "Button_private");
        // With no conversation there is nobody to write to, so the empty picture takes the place
        // of the input field.
        Assert.True(IsVisible(chat, "Image_empty") && !IsVisible(chat, "Input_Chat"));
        Shot("private-empty");
        Press(chat, "Button_recruit");
        Shot("recruit-empty");
        Press(chat, "Button_system");
        Assert.Equal("server/welcome".Text(), TextOf(chat, "txt_sys_message"));
        Shot("system");

        Press(chat, "Button_world");
        // Each string tries the row in its own way: long Chinese text, markup that must not take
        // effect, fifty wide letters without a break, and a bare word.
        string[] said = ["有人一起打无尽冒险吗？我带了三只神话精灵，就差你啦", "</nobr><size=200>big</size>", new string('W', 50), "确定"];
        var rogue = Meet("<size=90>Bo");
        // Index 1 goes to the player whose name holds a size tag, which is why the name is read at
        // row 1 below. That row has markup in both its name and its words.
        foreach (var (index, text) in said.Index()) Says(index == 1 ? rogue : Ann, text);
        Sync();
        Type(chat, "Input_Chat", "Count me in! 来了");
        Hand.Hit(Key.Enter);
        Play(1);
        // Own lines use a different row template, so the reply just sent is missing here and is
        // looked for separately.
        Assert.Equal(said, Texts<UIChatOthersInfoTpl>(chat, "txt_content"));
        Assert.Equal("<size=90>Bo", TextOf(chat, "text_name", 1));
        Assert.Equal(["Count me in! 来了"], Texts<UIChatMineInfoTpl>(chat, "txt_content"));
        Assert.Equal("", Draft(chat));
        Shot("world");
        Press(chat, "button_switch");
        Shot("channels");
        Press(chat, "select_channel_mask");
        Assert.False(IsVisible(chat, "select_channel"));
    }

    [Fact]
    public void Another_world_channel_is_entered_from_the_chooser()
    {
        // The two ids go in front of the server's own, in the wrong order. The chooser must sort
        // by number and show the number plus one: world10 becomes 11 and world2 becomes 3. Sorted
        // as text, world10 would come before world2.
        Network.Change<MsgWorldChatChannelIdList>(
            SERVER_API_CHAT_CHANNEL_WORLD_ID_LIST, reply => reply.list.InsertRange(0, ["world10", "world2"]));
        var chat = Enter<UIChatWindow>("Btn_Message");
        Press(chat, "button_switch");
        Assert.Equal(["(频道1)", "(频道3)", "(频道11)"], Texts<UIChatWorldChannelTpl>(chat, "Text_channel_name"));
        // Row 0 is the channel the player is already in, so choosing it must send no switch
        // request.
        Press(Rows<UIChatWorldChannelTpl>(chat)[0], "button_switch");
        Assert.Empty(Sent(SERVER_API_CHAT_CHANNEL_WORLD_SWITCH));

        // Our server has one world, so the others are scripted.
        Network.Answers[SERVER_API_CHAT_CHANNEL_WORLD_SWITCH] = _ => Wire.Success(null);
        // The channel records have to name world2 as well, to agree with the switch that was just
        // granted.
        Network.Change<MsgChatChannelInfoList>(SERVER_API_CHAT_CHANNEL_RECORD_LIST, reply => reply.list[0].channel_id = "world2");
        // The scripted line has a sender and text that our server doesn't know, so seeing it
        // proves that the messages were fetched anew after the switch. Its leading 1 is cut off:
        // "1over here" shows as "over here".
        Network.Answers[SERVER_API_CHAT_MESSAGE_GET] = _ => Wire.Success(new MsgChatChannelMessageList
        {
            type = ChatChannelType.World,
            list = [new() { idx = 9, uid = "far", content = "1over here" }],
        });
        Press(Rows<UIChatWorldChannelTpl>(chat)[1], "button_switch");
        Assert.Equal("world2", Assert.Single(Sent(SERVER_API_CHAT_CHANNEL_WORLD_SWITCH))["new_channel_id"]);
        Assert.Equal(("(频道3)", "over here"), (TextOf(chat, "text_channel"), TextOf(chat, "txt_content")));
        Assert.False(IsVisible(chat, "select_channel"));
    }

    [Fact]
    public void What_is_being_typed_outlasts_other_lines_and_refusals_but_not_a_ban()
    {
        var chat = Enter<UIChatWindow>("Btn_Message");
        // Blanks alone count as an empty message.
        Type(chat, "Input_Chat", "  ");
        Press(chat, "Button_Send");
        Assert.Equal(LocalizeKey.Chat_Input_Cant_Empty, Alert());
        Type(chat, "Input_Chat", "first");
        Press(chat, "Button_Send");
        // This follows the first send at once and meets the cooldown. The refused text must stay
        // in the field, and Ann's line arriving afterwards must not clear it either.
        Type(chat, "Input_Chat", "second");
        Press(chat, "Button_Send");
        Assert.Equal(LocalizeKey.Chat_Send_CD, Alert());
        Says(Ann, "hello");
        Sync();
        // Row 0 is the player's own "first", so Ann's line is at index 1.
        Assert.Equal(("second", "hello"), (Draft(chat), TextOf(chat, "txt_content", 1)));

        var ban = new MsgUserChatBan { type = ChatBanType.BAN, start_time = Server.Now, ban_time = 5 };
        Me.Edit(player => player.Push(ProcDefination.ChatBanStateChange, ban));
        Sync();
        // During a ban the field takes no text and its placeholder tells why. The leftover
        // "second" is gone too.
        Type(chat, "Input_Chat", "let me");
        Assert.Equal(("", "禁言中"), (Draft(chat), TextOf(chat, "Text_Placeholder")));
        // Eight seconds outlast the ban of five, after which typing works again without reopening
        // the window.
        Play(8);
        Type(chat, "Input_Chat", "free");
        Assert.Equal("free", Draft(chat));
    }

    [Fact]
    public void Older_lines_come_at_the_top_and_new_ones_wait_for_the_bottom()
    {
        for (var number = 1; number <= 50; number++) Says(Ann, $"{number}");
        var chat = Enter<UIChatWindow>("Btn_Message");
        // The window opens on the newest 20 of the 50 lines. Reaching the top adds 20 older ones,
        // giving 11 to 50, and the next pull brings the remaining 10.
        Shows(31, 50);
        ScrollTo(1);
        Shows(11, 50);
        // The list is at its top now, and doesn't move any more.
        ScrollTo(1);
        Shows(1, 50);
        Says(Ann, "51");
        Sync();
        Shows(1, 50);
        ScrollTo(0);
        Shows(1, 51);

        DelayLoads();
        var panel = Rows<UIChatPanelWorldTpl>(chat).Single();
        // Starts one update and, a frame later, a second while loads are slow, so that the two
        // overlap. Their result must still be one copy of each line in order, with the list at its
        // bottom, which is position 0.
        var first = panel._UpdateView(to_newest: false);
        Frame();
        Finish(Task.WhenAll(first, panel._UpdateView(to_newest: true)));
        Shows(1, 51);
        Assert.Equal(0, panel.scroll_chat.VerticalNormalizedPosition);

        void Shows(int from, int to) =>
            Assert.Equal(
                Enumerable.Range(from, to - from + 1).Select(number => $"{number}"), Texts<UIChatOthersInfoTpl>(chat, "txt_content"));

        // Turns the wheel towards the top for 1 and towards the bottom for 0. The second played
        // afterwards gives the lines that the scroll calls for time to arrive before Shows reads
        // them.
        void ScrollTo(int end)
        {
            Play(1);
            Hand.Wheel(Hand.PlaceOf(Find(chat, "Scroll_Chat")), end == 1 ? 200 : -200);
            Play(1);
        }
    }

    /// <summary>
    /// The two cases lie on either side of Chat_Get_Count: a gap that can be filled behind the
    /// lines already held, and one that is too long for it.
    /// </summary>
    [Theory, InlineData(30), InlineData(120)]
    public void Lines_that_were_missed_come_in_every_channel_and_leave_the_reader_where_he_is(int missed)
    {
        Befriend(Ann);
        for (var number = 1; number <= 30; number++) Says(Ann, $"{number}");
        for (var number = 1; number <= 25; number++) Says(Ann, $"{number}", to_me: true);
        var chat = Enter<UIChatWindow>("Btn_Message");
        Press(chat, "Button_private");
        Press(chat, "Head_Btn");
        Assert.Equal(Numbers(6, 25), Texts<UIChatOthersInfoTpl>(chat, "txt_content"));
        Press(chat, "Button_world");
        var panel = Rows<UIChatPanelWorldTpl>(chat).Single();
        // The middle of the list is neither end, so a jump to the top or to the newest line would
        // show up in the position compared later.
        panel.scroll_chat.VerticalNormalizedPosition = 0.5f;
        Play(1);
        var read = panel.content_list.AnchoredPosition;

        Network.IsDown = true;
        Play(1);
        for (var number = 31; number <= 30 + missed; number++) Says(Ann, $"{number}");
        for (var number = 26; number <= 50; number++) Says(Ann, $"{number}", to_me: true);
        Play(70);
        // This line is sent while the network is still down, so the player misses one more than
        // the parameter says. The newest number is therefore 61 for 30 missed lines and 151 for
        // 120.
        Says(Ann, $"{31 + missed}");
        Network.IsDown = false;
        Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        Play(5);
        // After a long absence the channel begins anew.
        var first = missed < ChatComponent.Chat_Get_Count ? 11 : 32 + missed - ChatComponent.Chat_Get_Count;
        Assert.Equal(Numbers(first, 31 + missed), Texts<UIChatOthersInfoTpl>(chat, "txt_content"));
        // The position is comparable only when the old lines were kept; a list begun anew has
        // other content above it.
        if (first == 11) Assert.Equal(read, panel.content_list.AnchoredPosition);
        Press(chat, "Button_private");
        // The conversation chosen earlier is still open, and its 25 missed lines join the 20 that
        // were shown.
        Assert.Equal(Numbers(6, 50), Texts<UIChatOthersInfoTpl>(chat, "txt_content"));

        static IEnumerable<string> Numbers(int from, int to) => Enumerable.Range(from, to - from + 1).Select(number => $"{number}");
    }

    [Fact]
    public void Who_is_blocked_from_the_chat_is_silent_at_once()
    {
        var chat = Enter<UIChatWindow>("Btn_Message");
        Says(Meet("Bo"), "spam");
        Says(Ann, "hello");
        Sync();
        // Bo spoke first, so the first head in the list is his.
        Press(chat, "Head_Btn");
        Press(Opened<UIPlayerDetailWindow>(), "btn_blacklist");
        Press(Opened<UIPopupWindow>(), "Submit_Btn");
        Assert.Equal(["hello"], Texts<UIChatOthersInfoTpl>(chat, "txt_content"));
        // A blacklist works in both directions: Ann's line vanishes when she blocks the player,
        // without any act on his side.
        Ann.Post(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
        Play(1);
        Assert.Empty(Texts<UIChatOthersInfoTpl>(chat, "txt_content"));
    }

    [BothLanguages]
    public void Private_conversations_are_kept_apart()
    {
        var rain = Meet("小雨小雨小雨点");
        Befriend(Ann);
        Befriend(rain);
        var home = Home();
        // Ann writes last, so the window opens on her conversation although rain's head is row 0
        // of the list.
        Says(rain, "在吗？", to_me: true);
        Says(Ann, "One more round?", to_me: true);
        Sync();
        Press(home, "Btn_Message");
        var chat = Opened<UIChatWindow>();
        Type(chat, "Input_Chat", "Always!");
        Press(chat, "Button_Send");
        Assert.Equal(("One more round?", "Always!"), (TextOf(chat, "txt_content"), TextOf(chat, "txt_content", 1)));
        Shot("private");

        // A draft belongs to the conversation it was typed in. Carried over to rain, it could be
        // sent to the wrong friend.
        Type(chat, "Input_Chat", "for Ann");
        Press(Rows<UIChatPrivateHeadTpl>(chat)[0], "Head_Btn");
        Assert.Equal(["在吗？"], Texts<UIChatOthersInfoTpl>(chat, "txt_content"));
        Assert.Equal("", Draft(chat));

        // Lets the cooldown from "Always!" run out, since otherwise it would hide the refusal
        // under test.
        Play(5);
        rain.Post(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
        Type(chat, "Input_Chat", "yes");
        Press(chat, "Button_Send");
        Assert.Equal(LocalizeKey.CANNOT_SEND_MESSAGE_IN_BLACKLIST, Refusal(ResultCode.CANNOT_SEND_MESSAGE_IN_BLACKLIST));
        // Once the friendship is gone, the alert changes from the server's refusal to the plain
        // not-a-friend message. The text isn't typed again, as both failures must leave it in the
        // field.
        rain.Post(LOBBY_SERVER_API__REMOVE_FRIEND, new { uid_friend = Me.Uid });
        Sync();
        Press(chat, "Button_Send");
        Assert.Equal(LocalizeKey.CANNOT_SEND_MESSAGE_NOT_FRIEND, Alert());
        Assert.Equal("yes", Draft(chat));

        // Deleting the open conversation selects no other, so the input field and the lines
        // disappear until a head is pressed.
        Press(chat, "Button_delete");
        Assert.Equal(["Ann"], Texts<UIChatPrivateHeadTpl>(chat, "text_name"));
        Assert.False(IsVisible(chat, "Input_Chat") || IsVisible(chat, "txt_content"));
        Shot("private-unchosen");
    }

    [Fact]
    public void A_friend_who_changes_name_and_face_has_them_beside_all_his_lines()
    {
        Befriend(Ann);
        var home = Home();
        Says(Ann, "hello", to_me: true);
        Sync();
        Press(home, "Btn_Message");
        var chat = Opened<UIChatWindow>();
        // The new name and face must reach the line sent before the change as well as the one
        // after it, along with the title and the head in the list.
        Ann.Edit(player => (player.Profile.name, player.Profile.face) = ("Anna", "cat"));
        Says(Ann, "I'm new", to_me: true);
        Play(1);
        Assert.Equal(["Anna", "Anna"], Texts<UIChatOthersInfoTpl>(chat, "text_name"));
        Assert.Equal("与Anna对话中", TextOf(chat, "text_title"));
        var head = Assert.Single(Rows<UIChatPrivateHeadTpl>(chat));
        Assert.Equal(("Anna", "cat"), (TextOf(head, "text_name"), head.channel_info.icon));
    }

    [Fact]
    public void A_private_chat_begun_from_a_line_leaves_no_second_chat_window_below()
    {
        Befriend(Ann);
        Says(Ann, "hello all");
        // The way leads from a chat window through the player's card back to a chat window. If the
        // first stayed open underneath, closing the visible one would still leave a chat window
        // open.
        Press(Enter<UIChatWindow>("Btn_Message"), "Head_Btn");
        Press(Opened<UIPlayerDetailWindow>(), "btn_chat");
        Play(1);
        var chat = Opened<UIChatWindow>();
        Assert.Equal("与Ann对话中", TextOf(chat, "text_title"));
        Press(chat, "Btn_Close");
        Assert.False(UI.IsOpening<UIChatWindow>());
    }

    [BothLanguages]
    public void A_call_for_a_partner_leads_into_the_callers_room()
    {
        Me.UnlockAdventures();
        // Signs the player's own account in as a scripted player, so that a call of his is already
        // in the channel when the window opens. It is drawn from the template for own calls, with
        // the condition 12.
        var me = Server.SignIn(Passport);
        var mine = me.CreateRoom();
        Call(me, $"1|{mine}|12");
        me.LeaveRoom(mine);
        var owner = Server.SignInPartner();
        var chat = Enter<UIChatWindow>("Btn_Message");
        Press(chat, "Button_recruit");
        var room_id = owner.CreateRoom();
        Call(owner, $"1|{room_id}|0");
        Sync();
        Assert.Equal("12", TextOf(Rows<UIRecruitMineChatTpl>(chat).Single(), "text_condition"));
        Shot("recruit");
        Press(chat, "btn_join");
        Assert.False(UI.IsOpening<UIChatWindow>());
        Assert.Equal($"{room_id}", TextOf(Opened<UIRoomWindow>(), "room_id_text"));
    }

    [Fact]
    public void A_call_that_makes_no_sense_is_hidden_and_a_locked_adventure_is_not_joined()
    {
        var owner = Server.SignInPartner();
        Call(owner, $"1|{owner.CreateRoom()}|0");
        // The first added call lacks its third field, and the second has 99 where the others have
        // 1. Both must be dropped, which leaves the partner's call as the single row.
        Network.Change<MsgChatChannelMessageList>(SERVER_API_CHAT_MESSAGE_GET, reply =>
            reply.list.AddRange([new() { idx = 90, content = "41|123456" }, new() { idx = 91, content = "499|123456|0" }]));
        var chat = Enter<UIChatWindow>("Btn_Message");
        Press(chat, "Button_recruit");
        Press(Assert.Single(Rows<UIRecruitOtherChatTpl>(chat)), "btn_join");
        Assert.Equal("难度未解锁".Text(), Alert());
        // The lock is checked before anything is sent, so the server never sees a join request.
        Assert.Empty(Sent(SERVER_API_ROOM_JOIN));
    }

    /// <summary>
    /// Puts the digit 4 before the body, so "1|123456|0" is sent as "41|123456|0".
    /// </summary>
    private static void Call(ScriptedPlayer player, string body) =>
        player.Post(SERVER_API_CHAT_MESSAGE_SEND, new { type = "Recruit", channel_id = ChatUtil.Recruit, message = $"4{body}" });

    /// <summary>
    /// Reads the value of the field itself; the placeholder is a separate text and doesn't count as
    /// a draft.
    /// </summary>
    private static string? Draft(Entity chat) => Find(chat, "Input_Chat").Get<InputField>()!.Value;
}
