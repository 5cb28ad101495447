/*
 * Checks who may write to which chat channel, who receives the line and what the server keeps of
 * it. The tests send lines as the players Me, Ann and Bob and look at the result code, at the
 * pushes each of them heard, through Heard, and at the stored records and history. Lines must be
 * spaced in time, so a test that sends more than one as the same player has to move the clock in
 * between.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class ChatTests : SocialRules
{
    [Theory]
    [InlineData("World", "world", "1hello", true)]
    [InlineData("World", "world", "27", true)]
    [InlineData("World", "world", "1", false)]
    [InlineData("World", "world", "1123456789012345678901234567890123456789012345678901", false)]
    [InlineData("World", "world", "3server/welcome", false)]
    [InlineData("World", "world", "41|1|1", false)]
    [InlineData("World", "system", "1hello", false)]
    [InlineData("System", "system", "1hello", false)]
    [InlineData("Recruit", "Recruit", "1hello", false)]
    [InlineData("Recruit", "Recruit", "41|4711|1", false)]
    public void A_line_that_fits_its_channel_reaches_everybody_online(string type, string channel_id, string message, bool fits)
    {
        // Naming both players here, before the line is sent, makes sure that Ann is online to hear
        // it. A refused line must reach neither of them.
        ScriptedPlayer[] online = [Me, Ann];
        Assert.Equal(fits, Me.Try(SERVER_API_CHAT_MESSAGE_SEND, new { type, channel_id, message }) == ResultCode.Success);
        Assert.All(online, player => Assert.Equal(fits ? [message] : [], Heard(player).Select(push => push.message!.content)));
    }

    [Fact]
    public void Only_its_owner_calls_players_to_a_room()
    {
        Me.PassChapters(10);
        Me.Give(new ThingExpParam(100_000));
        var room_id = Me.Post<MsgRoomInfo>(SERVER_API_ROOM_CREATE, new { adventure_cfg_id = 1 }).room_id;
        // The three refused lines each differ from the accepted one in a single point: the sender,
        // the number after the leading 4, or the last field. Ann must then have heard just the
        // accepted one.
        Assert.Equal(
            [ResultCode.Reject, ResultCode.Reject, ResultCode.Reject, ResultCode.Success],
            [Post(Ann, $"41|{room_id}|1"), Post(Me, $"42|{room_id}|1"), Post(Me, $"41|{room_id}|<b>"), Post(Me, $"41|{room_id}|1")]);
        Assert.Equal(ChatChannelType.Recruit, Assert.Single(Heard(Ann)).type);

        static ResultCode Post(ScriptedPlayer player, string message) =>
            player.Try(SERVER_API_CHAT_MESSAGE_SEND, new { type = "Recruit", channel_id = "Recruit", message });
    }

    [Fact]
    public void A_private_conversation_is_for_two_friends_and_each_sees_it_under_his_own_id()
    {
        var mine = $"{Me.Uid}|{Ann.Uid}";
        var hers = $"{Ann.Uid}|{Me.Uid}";
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_CHAT_CHANNEL_RECORD_CREATE_P2P, new { channel_id = mine }));
        Assert.Equal(ResultCode.Reject, Whisper(Me, mine));
        Befriend(Me, Ann);
        // Bob is made Ann's friend so that his refusals below come from his not belonging to this
        // conversation, and not from a missing friendship.
        Befriend(Bob, Ann);
        Assert.Equal(ResultCode.Success, Whisper(Me, mine));
        // One line arrives under two ids, as each player's own uid stands first in the id that he
        // or she sees.
        Assert.Equal((mine, hers), (Assert.Single(Heard(Me)).channel_id, Assert.Single(Heard(Ann)).channel_id));
        Assert.Empty(Heard(Bob));
        Assert.Equal([("world", ""), (hers, Me.Login.user!.name)], Records(Ann));
        foreach (var path in new[] { SERVER_API_CHAT_MESSAGE_GET, SERVER_API_CHAT_INFO_GET, SERVER_API_CHAT_MESSAGE_SEND })
            Assert.Equal(ResultCode.Reject, Bob.Try(path, new { type = "P2P", channel_id = hers, count = 20, message = "1hi" }));

        // Deleting the record takes the conversation off Ann's list, but its history can still be
        // read.
        Ann.Post(SERVER_API_CHAT_CHANNEL_RECORD_DELETE_P2P, new { channel_id = hers });
        Assert.Single(Records(Ann));
        var history = new { type = "P2P", channel_id = hers, count = 20 };
        Assert.Single(Ann.Post<MsgChatChannelMessageList>(SERVER_API_CHAT_MESSAGE_GET, history).list);

        // Waits out the pause between two lines, so that the block is the cause of the refusal.
        // The blocked player gets a code of his own, the one who blocked a plain Reject.
        Server.Skip(seconds: 3);
        Block(Ann, Me);
        Assert.Equal((ResultCode.CANNOT_SEND_MESSAGE_IN_BLACKLIST, ResultCode.Reject), (Whisper(Me, mine), Whisper(Ann, hers)));

        static ResultCode Whisper(ScriptedPlayer player, string channel_id) =>
            player.Try(SERVER_API_CHAT_MESSAGE_SEND, new { type = "P2P", channel_id, message = "1psst" });

        static IEnumerable<(string, string)> Records(ScriptedPlayer player) =>
            player.Post<MsgChatChannelInfoList>(SERVER_API_CHAT_CHANNEL_RECORD_LIST).list
                .Select(record => (record.channel_id, record.name));
    }

    [Fact]
    public void A_channel_keeps_two_hundred_lines_three_seconds_apart_and_gives_them_out_by_twenty()
    {
        // Each line is tried again after two seconds and refused. The next one passes a second
        // later, so a refused attempt does not start the wait anew.
        for (var number = 1; number <= 205; number++)
        {
            var line = new { type = "World", channel_id = "world", message = $"1{number}" };
            Me.Post(SERVER_API_CHAT_MESSAGE_SEND, line);
            Server.Skip(seconds: 2);
            Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_CHAT_MESSAGE_SEND, line));
            Server.Skip(seconds: 1);
        }
        Server.Restart();
        var lines = new List<MsgChatChannelMessage>();
        // Pages run backwards: end_idx is exclusive, so passing the oldest idx held fetches the
        // twenty lines before it, although 500 are asked for. Ten pages give 200 lines and the
        // eleventh is empty. Of 205 lines the first five are gone, which leaves 6 to 205.
        for (var page = 0; page < 11; page++)
        {
            var older = Page(ChatChannelType.World, "world", lines.Count > 0 ? lines[0].idx : long.MaxValue);
            Assert.Equal(page < 10 ? 20 : 0, older.Count);
            lines.InsertRange(0, older);
        }
        Assert.Equal(Enumerable.Range(6, 200).Select(number => $"1{number}"), lines.Select(line => line.content));
        Assert.Equal("3server/welcome", Assert.Single(Page(ChatChannelType.System, "system", long.MaxValue)).content);

        List<MsgChatChannelMessage> Page(ChatChannelType type, string channel_id, long end_idx) =>
            Me.Post<MsgChatChannelMessageList>(SERVER_API_CHAT_MESSAGE_GET_OLD, new { type, channel_id, count = 500, end_idx }).list;
    }

    private static List<MsgChatChannelChanged> Heard(ScriptedPlayer player) =>
        player.Link.Pushed<MsgChatChannelChanged>(ProcDefination.ChatMessage);
}
