using System.Buffers.Binary;
using System.Text;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>
/// Reads the game server's replies: a result code, and behind it the payload of a success or the text of a refusal. Numbers are
/// written 7 bits a byte, the lowest first; texts and messages stand behind their length.
/// </summary>
internal ref struct HttpReply(ReadOnlySpan<byte> body)
{
    private ReadOnlySpan<byte> _rest = body;

    /// <summary>Networks that want a sign-in first answer every request with a page of their own.</summary>
    public static bool IsWebPage(ReadOnlySpan<byte> body)
    {
        var start = Encoding.UTF8.GetString(body[..Math.Min(body.Length, 200)]).TrimStart('\uFEFF', ' ', '\t', '\r', '\n')
            .ToLowerInvariant();
        return start.StartsWith("<!doctype") || start.StartsWith("<html");
    }

    public ResultCode ReadCode() => (ResultCode)(int)ReadNumber();

    public string ReadText() => Encoding.UTF8.GetString(ReadBlock());

    public T ReadPayload<T>() => default(T) switch
    {
        bool => (T)(object)(ReadNumber() != 0),
        int => (T)(object)(int)ReadNumber(),
        uint => (T)(object)(uint)ReadNumber(),
        long => (T)(object)(long)ReadNumber(),
        ulong => (T)(object)ReadNumber(),
        float => (T)(object)BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float))),
        double => (T)(object)BinaryPrimitives.ReadDoubleLittleEndian(Take(sizeof(double))),
        null when typeof(T) == typeof(string) => (T)(object)ReadText(),
        null when typeof(T).IsDefined(typeof(ProtoContractAttribute), false) => Serializer.Deserialize<T>(ReadBlock()),
        _ => default!,
    };

    private ulong ReadNumber()
    {
        var number = 0UL;
        for (var shift = 0; shift < 70; shift += 7)
        {
            var next = Take(1)[0];
            number |= (ulong)(next & 0x7f) << shift;
            if (next < 0x80) return number;
        }
        throw new InvalidDataException("a number of the reply has no end");
    }

    public ReadOnlySpan<byte> ReadBlock()
    {
        var length = ReadNumber();
        return Take(length <= (ulong)_rest.Length ? (int)length : int.MaxValue);
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count > _rest.Length) throw new EndOfStreamException("the reply ends too early");
        var taken = _rest[..count];
        _rest = _rest[count..];
        return taken;
    }
}
