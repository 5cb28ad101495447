/*
 * Turns results into the bytes of a reply. Refusal and Success both build their bytes through
 * Write and put the result code first as a 7-bit number, so a reader can tell from it what
 * follows. A PlainText payload skips the code and goes out as bare UTF-8.
 */
using System.Text;
using Zanpari.Framework;

namespace Zanpari.Server;

/// <summary>An answer without a result code in front, as the update server's and the partner's are.</summary>
public sealed record PlainText(string Text);

/// <summary>Writes replies and the bodies of pushes.</summary>
public static class Wire
{
    public static byte[] Encode(object? message) => message == null ? [] : ProtobufHelper.ToBytes(message);

    public static byte[] Refusal(ResultCode code, string text) => Write(bytes =>
    {
        bytes.Write7BitEncodedInt64((long)code);
        bytes.Write(text);
    });

    /// <summary>
    /// The payload's type picks the layout. Null adds nothing after the code, while a message that
    /// encodes to zero bytes still adds its length, 0.
    /// </summary>
    public static byte[] Success(object? payload) => payload is PlainText plain ? Encoding.UTF8.GetBytes(plain.Text) : Write(bytes =>
    {
        bytes.Write7BitEncodedInt((int)ResultCode.Success);
        switch (payload)
        {
            case null:
                break;
            case bool yes:
                bytes.Write(yes);
                break;
            case int or long:
                bytes.Write7BitEncodedInt64(Convert.ToInt64(payload));
                break;
            case string text:
                bytes.Write(text);
                break;
            default:
                // The length goes in front because an encoded message doesn't mark its own end.
                var message = Encode(payload);
                bytes.Write7BitEncodedInt(message.Length);
                bytes.Write(message);
                break;
        }
    });

    private static byte[] Write(Action<BinaryWriter> write)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        write(writer);
        return bytes.ToArray();
    }
}
