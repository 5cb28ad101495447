/*
 * Pins down the bytes that client and server exchange. The first tests write and read packets with
 * NetData and cut a byte stream into packets with NetworkArgs; the later ones do the same for
 * protobuf messages, as hex text. The last two go over the message classes by reflection, to check
 * that each can be serialized and that no listed field has lost its number.
 */
using System.Reflection;
using ProtoBuf;
using Xunit;
using Zanpari.Builder;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>Packets and messages, byte by byte.</summary>
public sealed class WireTests
{
    [Fact]
    public void A_packet_is_a_little_endian_header_and_its_primitives()
    {
        var packet = NetData.pop(5001);
        packet.setClientOder(7);
        packet.writeString("a雨");
        packet.writeInt64(-5);
        packet.writeBool(true);
        packet.writeInt(-2);
        var bytes = packet.Pack(PackType.PACK_TYPE__PROC).ToArray();
        // The header takes 18 bytes: the type in 2, then the code, the order, a zero and the body
        // size in 4 each. 5001 is 0x1389, hence 89130000. The body has 6 + 4 + 1 + 4 = 15 bytes: a
        // string has its UTF-8 length in 2 bytes before it, and the long goes out as the string
        // "-5".
        Assert.Equal(
            "0100" + "89130000" + "07000000" + "00000000" + "0F000000" + "040061E99BA8" + "02002D35" + "01" + "FEFFFFFF", Hex(bytes));

        var read = Assert.Single(Cut(bytes));
        Assert.Equal((PackType.PACK_TYPE__PROC, 5001, 7), (read.getPackType(), read.getProc(), read.getClientOder()));
        Assert.Equal(("a雨", -5L, true, -2), (read.readString(), read.readInt64(), read.readBool(), read.readInt()));
    }

    [Theory]
    [InlineData("")]
    [InlineData("030061")]
    [InlineData("FFFF61")]
    public void A_short_body_never_yields_the_bytes_of_an_earlier_packet(string body)
    {
        var packet = NetData.pop(1);
        // Leaves old bytes in the buffer behind the end of the new body. The new one is empty, or
        // claims a longer string than it holds, and has fewer than the 4 bytes of an int. Both
        // reads must throw without moving the read position.
        packet.writeString("secret");
        packet.initialize();
        packet.writeBytes(Convert.FromHexString(body));
        Assert.Throws<OverflowException>(() => packet.readString());
        Assert.Throws<OverflowException>(() => packet.readInt());
        Assert.Equal(0, packet.getReadOffset());
    }

    [Fact]
    public void A_body_is_copied_on_from_its_read_position()
    {
        var source = NetData.pop(1);
        var copy = NetData.pop(2);
        source.writeInt16(-3);
        source.writeFloat(1.5f);
        source.writeDouble(-2.25);
        source.writeBytes([7, 8]);
        Assert.Equal(-3, source.readInt16());
        // The int16 has been read, so the copy gets only what follows: 4 + 8 + 2 = 14 bytes.
        copy.writeBytes(source, 0);

        var bytes = copy.Pack(PackType.PACK_TYPE__DISPATCH).ToArray();
        source.initialize();
        source.setBuffer(bytes);
        // Turns the final 8 into 9. The read below starts at index 1 of the array, which leaves
        // its first element at 0.
        source.changeLastByte(9);
        var rest = new byte[3];
        Assert.Equal((1.5f, -2.25), (source.readFloat32(), source.readFloat64()));
        source.readBytes(rest, 1, 0);
        Assert.Equal([0, 7, 9], rest);
    }

    [Fact]
    public void A_packet_grows_up_to_the_limit_of_its_kind()
    {
        var packet = NetData.pop(1);
        packet.writeByte(9);
        // 1 + (2,095,104 - 19) bytes of body and 18 of header come to exactly 2,095,104, so one
        // byte more must fail. The 9 written first has to survive the growth.
        packet.writeBytes(new byte[2_095_104 - 19]);
        Assert.Equal(9, packet.readByte());
        Assert.Throws<OverflowException>(() => packet.writeByte(0));

        packet.initialize();
        // One character more than 32767, the largest length that fits in a signed 16-bit number.
        Assert.Throws<OverflowException>(() => packet.writeString(new string('a', 32768)));
        packet.setPackType(PackType.PACK_TYPE__PROC);
        // For a PACK_TYPE__PROC packet the limit is 3 * 2048 bytes, again with the header counted
        // in.
        packet.writeBytes(new byte[3 * 2048 - 18]);
        Assert.Throws<OverflowException>(() => packet.writeByte(0));
    }

    /// <summary>
    /// 1 cuts within every number, 18 is just a header, 19 a header and one byte, and 9999 takes
    /// the whole stream of 5075 bytes at once. The last packet has no body, so it must come out as
    /// soon as its header is complete.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(18)]
    [InlineData(19)]
    [InlineData(9999)]
    public void Packets_come_out_whole_wherever_the_stream_is_cut(int piece)
    {
        byte[][] bodies = [[1, 2, 3], [], [.. Enumerable.Range(0, 5000).Select(i => (byte)i)], []];
        var stream = bodies.SelectMany(body => ScriptedSocket.Packet(PackType.PACK_TYPE__DISPATCH, 1, 1, body));
        Assert.Equal(bodies, Cut([.. stream.Chunk(piece)]).Select(packet => packet.readBytes()));
    }

    /// <summary>
    /// The body size stands at offset 14 of the header. The largest allowed one is accepted, but
    /// its body hasn't come yet, so the callback may not run in any of the cases.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(int.MinValue, false)]
    [InlineData(int.MaxValue, false)]
    [InlineData(NetData.MAX_BODY_SIZE + 1, false)]
    [InlineData(NetData.MAX_BODY_SIZE, true)]
    public void An_impossible_body_size_ends_the_stream(int size, bool is_accepted) =>
        Assert.Equal(is_accepted, new NetworkArgs().DecodeBuffer([.. new byte[14], .. BitConverter.GetBytes(size)], _ => Assert.Fail()));

    [Fact]
    public void Messages_leave_defaults_out_and_never_pack_lists()
    {
        Assert.Equal("", Hex(new MsgUser()));
        // Each field is a tag and a value: the tag is the field number times 8 plus the wire type,
        // so 08, 10 and 18 are the fields 1, 2 and 3 as plain numbers.
        Assert.Equal("080110021803", Hex(new MsgUserMoney { index = 1, type = MoneyType.Gold, count = 3 }));
        // The tag 08 is repeated for each element, and -1 takes ten bytes as a 64-bit number.
        Assert.Equal("080108FFFFFFFFFFFFFFFFFF01", Hex(new MsgTrainerSkill { skill_list = [1, -1] }));
        Assert.Equal("12020805", Hex(new MsgUserFaceAll { items = [new() { face_id = 5 }] }));
    }

    [Fact]
    public void Decoding_keeps_defaults_merges_and_refuses_what_is_malformed()
    {
        Assert.Equal(1, Read<MsgUser>("").level);
        Assert.Equal(DailyTaskState.UNCOMPLETE, Read<MsgDailyTaskInfo>("0801").state);
        // The data is in field 1, while the list is field 2, so it is skipped as unknown.
        Assert.Empty(Read<MsgUserFaceAll>("0A020805").items);
        // The first part packs 1 and 2 into one field and the second adds 3 in the unpacked form.
        // Reading has to take both, even mixed.
        Assert.Equal([1, 2, 3], Read<MsgTrainerSkill>("0A0201020803").skill_list);
        // Key 1 comes twice, with 2 and then 9, and the later value replaces the earlier one. A
        // nested message that comes twice is merged instead, as the next lines show: count is from
        // the first part, recover_start_time from the second.
        Assert.Equal(9, Read<MsgPaySumUserInfo>("120408011002" + "120408011009").rewarded_id_map[1]);
        var power = Read<MsgUserGetResult>("2A021004" + "2A021806").power!;
        Assert.Equal((4, 6), (power.count, power.recover_start_time));
        // 0x63 is 99, which is no MoneyType. The next case promises 5 bytes of text and holds one.
        Assert.ThrowsAny<Exception>(() => Read<MsgUserMoney>("1063"));
        Assert.ThrowsAny<Exception>(() => Read<MsgUser>("0A0561"));
    }

    /// <summary>
    /// The serializer checks a class when it is first used, so sending an empty instance there and
    /// back is enough to bring out a broken contract. Each class also needs a constructor without
    /// parameters.
    /// </summary>
    [Fact]
    public void Every_message_class_is_a_valid_contract() => Assert.All(
        typeof(IMessage).Assembly.GetExportedTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IMessage))),
        type => Assert.IsType(type, ProtobufHelper.FromBytes(type, ProtobufHelper.ToBytes(Activator.CreateInstance(type)))));

    /// <summary>
    /// Client and server aren't updated together, and know a message's fields by their numbers alone. The file lists those that are in
    /// players' hands: a release adds its new ones.
    /// </summary>
    [Fact]
    public void No_message_field_has_another_number()
    {
        var messages = typeof(IMessage).Assembly.GetTypes().ToLookup(type => type.Name);
        // A line holds a class name and its fields as name:number, such as "MsgUserMoney index:1".
        // Except leaves the listed fields that the class no longer has in that form, so a renamed
        // field counts as lost too. A class that is gone has no entry in the lookup and loses all
        // of its fields. Fields that aren't listed yet pass unnoticed.
        var lost = (
            from line in File.ReadLines(Path.Combine(Repository.Root, "tests/model/net/messages.txt"))
            let known = line.Split(' ')
            from field in known.Skip(1).Except(messages[known[0]].SelectMany(Fields))
            select $"{known[0]}.{field}").ToList();
        Assert.True(lost.Count == 0, $"""
            Other versions of the game know these fields by their numbers: {string.Join(", ", lost)}
            Give them back, and new fields the next free ones. For a field that is gone for good, take it out of messages.txt and write
            [ProtoReserved(NUMBER)] above its message, so that no other gets its number.
            """);

        static IEnumerable<string> Fields(Type message) =>
            from field in message.GetMembers()
            let mark = field.GetCustomAttribute<ProtoMemberAttribute>()
            where mark != null
            select $"{field.Name}:{mark.Tag}";
    }

    private static string Hex(byte[] bytes) => Convert.ToHexString(bytes);
    private static string Hex(IMessage message) => Hex(ProtobufHelper.ToBytes<object>(message));
    private static T Read<T>(string hex) => ProtobufHelper.FromBytes<T>(Convert.FromHexString(hex));

    private static List<NetData> Cut(params byte[][] pieces)
    {
        // One NetworkArgs takes all the pieces, because it keeps the unfinished rest of one for
        // the next.
        var stream = new NetworkArgs();
        var packets = new List<NetData>();
        foreach (var piece in pieces) Assert.True(stream.DecodeBuffer(piece, packets.Add));
        return packets;
    }
}
