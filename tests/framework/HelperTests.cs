/*
 * Pins the results of the static helpers for text, bytes, enumerations, messages, directories and
 * random draws, mostly against exact values. The random tests repeat a draw often enough that each
 * possible outcome all but surely appears, then compare the set of outcomes or the rules that
 * every draw must keep.
 */
using ProtoBuf;
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class HelperTests : World
{
    [Fact]
    public void Texts_are_joined_split_and_filled()
    {
        Assert.Equal("a,b", StringHelper.Join(["a", "b"]));
        // Joining gives 'a,,b,' and the separator at the end is cut off, even though it came from
        // the piece itself.
        Assert.Equal("a,,b", StringHelper.Join(["a,", "b,"]));
        Assert.Equal("a", StringHelper.Join(["a", null, ""]));
        Assert.Equal("1|2", StringHelper.Join([1, 2], '|'));
        Assert.Equal("2 of 1", StringHelper.Format("{1} of {0}", 1, 2));
        Assert.Throws<ArgumentNullException>(() => StringHelper.Format("", 1));

        Assert.Equal(["a", "", "b", ""], Split("a,,b,", StringSplitOptions.None));
        Assert.Equal(["a", "b"], Split("a,,b,", StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal([""], Split("", StringSplitOptions.None));
        Assert.Empty(Split("", StringSplitOptions.RemoveEmptyEntries));

        static List<string> Split(string text, StringSplitOptions options)
        {
            var pieces = new List<string>();
            foreach (var piece in text.AsSpan().Split(',', options)) pieces.Add(piece.ToString());
            return pieces;
        }
    }

    [Fact]
    public void Bytes_are_written_as_digits_and_back()
    {
        Assert.Equal([0x0A, 0xFF], "0aFF".HexToBytes());
        Assert.Throws<ArgumentException>(() => "0aF".HexToBytes());
        Assert.Equal("0AFF", new byte[] { 0x0A, 0xFF }.ToHex());
        Assert.Equal("0aff", new byte[] { 0x0A, 0xFF }.ToHex("x2"));

        var bytes = new byte[4];
        // The low byte comes first: 258 is 0x0102 and becomes 2, 1, 0, 0. The short below fills
        // only two bytes, so the first two stay as they are.
        bytes.WriteTo(0, 258);
        Assert.Equal([2, 1, 0, 0], bytes);
        bytes.WriteTo(2, (short)-2);
        Assert.Equal([2, 1, 0xFE, 0xFF], bytes);
    }

    [Fact]
    public void Enumerations_are_searched_by_name_and_value()
    {
        // The result is the position among the declared values, not the value: 4 stands at
        // position 3. The value 3 is a combination and not declared, so it gives -1.
        Assert.Equal(3, EnumHelper.EnumIndex<SystemType>(4));
        Assert.Equal(-1, EnumHelper.EnumIndex<SystemType>(3));
        Assert.Equal(SystemType.Load, EnumHelper.FromString<SystemType>("Load"));
        // Names must match in case, and digits are not taken for a value as Enum.Parse would do.
        // Both fall back to None.
        Assert.Equal(SystemType.None, EnumHelper.FromString<SystemType>("load"));
        Assert.Equal(SystemType.None, EnumHelper.FromString<SystemType>("64"));
        // None is listed too, since its zero bits are contained in any value.
        Assert.Equal([SystemType.None, SystemType.Awake, SystemType.Destroy], (SystemType.Awake | SystemType.Destroy).Flags());
    }

    [Fact]
    public void Messages_travel_as_bytes()
    {
        var message = new Greeting { text = "你好", count = 3 };
        var copy = (Greeting)message.Clone();
        Assert.Equal(("你好", 3), (copy.text, copy.count));

        var bytes = ProtobufHelper.ToBytes(message);
        Assert.Equal("你好", ((Greeting)ProtobufHelper.FromBytes(typeof(Greeting), bytes)).text);
        // The message lies between two foreign bytes, so offset and length must both be respected.
        Assert.Equal(3, ProtobufHelper.FromBytes<Greeting>([0, .. bytes, 0], 1, bytes.Length).count);
    }

    [Fact]
    public void Directories_are_copied_but_not_into_themselves()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var source = Path.Combine(folder, "source");
        // Its path begins with the text of the source path without lying inside it. A plain
        // comparison of beginnings would refuse this copy.
        var target = Path.Combine(folder, "source2");
        Directory.CreateDirectory(Path.Combine(source, "below"));
        File.WriteAllText(Path.Combine(source, "below", "file"), "abc");

        FileHelper.CopyDirectory(source, target);
        var files = new List<string>();
        FileHelper.GetAllFiles(files, target);
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", MD5Helper.FileMD5(Assert.Single(files)));
        Assert.Throws<InvalidOperationException>(() => FileHelper.CopyDirectory(source, Path.Combine(source, "below")));

        FileHelper.CleanDirectory(folder);
        Assert.Empty(Directory.GetFileSystemEntries(folder));
    }

    [Fact]
    public void A_weightless_entry_is_never_drawn()
    {
        var drawn = Enumerable.Range(0, 2000).Select(_ => RandomHelper.RandomByWeight(new[] { 0, 3, 0, 1 })).ToHashSet();
        Assert.Equal([1, 3], drawn.Order());
        // The weights add up to 2 of a total of 4, and a draw in the remaining half gives -1, for
        // no entry.
        Assert.Equal([-1, 0, 1], Enumerable.Range(0, 2000).Select(_ => RandomHelper.RandomByWeight([1, 1], 4)).Distinct().Order());
        // When all weights are zero, an array gives -1, but a list gives its index 0.
        Assert.Equal(-1, RandomHelper.RandomByWeight(new[] { 0 }));
        Assert.Equal(0, RandomHelper.RandomByWeight(new List<int> { 0 }));
        Assert.Equal(
            [1, 3], Enumerable.Range(0, 2000).Select(_ => RandomHelper.RandomByWeight(new List<long> { 0, 3, 0, 1 })).Distinct().Order());
    }

    [Fact]
    public void Draws_are_distinct_and_shuffles_keep_all()
    {
        // The upper bound is exclusive: 5 to 9 holds four numbers, so asking for five different
        // ones is refused.
        Assert.Equal([5, 6, 7, 8], RandomHelper.GetRandoms(4, 5, 9).Order());
        Assert.Throws<ArgumentException>(() => RandomHelper.GetRandoms(5, 5, 9));

        var source = Enumerable.Range(0, 5).ToList();
        var run = new List<int>();
        for (var i = 0; i < 200; i++)
        {
            // The same list receives every run, so each call has to replace its content. A run
            // takes neighbours and wraps at the end: from 3 it is 3, 4, 0. It never starts at the
            // last entry.
            Assert.True(RandomHelper.GetRandListByCount(source, run, 3));
            Assert.NotEqual(4, run[0]);
            Assert.Equal([run[0], (run[0] + 1) % 5, (run[0] + 2) % 5], run);
        }
        RandomHelper.Shuffle(source);
        Assert.Equal([0, 1, 2, 3, 4], source.Order());
    }
}

/// <summary>
/// The member numbers, not the field names, identify the values in the bytes, so they have to stay
/// distinct.
/// </summary>
[ProtoContract]
public sealed class Greeting : ProtoObject
{
    [ProtoMember(1)] public string text = "";
    [ProtoMember(2)] public int count;
}
