/*
 * Turns bytes into hexadecimal or UTF-8 text, and writes numbers into an existing array at an
 * offset without growing it.
 */
using System.Buffers.Binary;
using System.Text;

namespace Zanpari.Framework;

public static class ByteHelper
{
    public static string ToHex(this byte b) => b.ToString("X2");
    public static string ToHex(this byte[] bytes) => Convert.ToHexString(bytes);
    /// <summary>
    /// The format applies to each byte by itself, so it needs a width: 10 becomes 0a under "x2" but
    /// just a under "x".
    /// </summary>
    public static string ToHex(this byte[] bytes, string format) => string.Concat(bytes.Select(b => b.ToString(format)));
    /// <summary>
    /// A count of zero or less gives an empty text before the offset is looked at; otherwise the
    /// range must lie inside the array.
    /// </summary>
    public static string ToHex(this byte[] bytes, int offset, int count) =>
        count <= 0 ? "" : Convert.ToHexString(bytes, offset, count);

    public static string ToStr(this byte[] bytes) => Utf8ToStr(bytes);
    public static string ToStr(this byte[] bytes, int index, int count) => Utf8ToStr(bytes, index, count);
    public static string Utf8ToStr(this byte[] bytes) => Encoding.UTF8.GetString(bytes);
    /// <summary>
    /// A range that cuts through a multi-byte character yields replacement characters there, not an
    /// error.
    /// </summary>
    public static string Utf8ToStr(this byte[] bytes, int index, int count) => Encoding.UTF8.GetString(bytes, index, count);

    // Numbers are little-endian.
    public static void WriteTo(this byte[] bytes, int offset, uint num) =>
        BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(offset), num);
    public static void WriteTo(this byte[] bytes, int offset, int num) =>
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(offset), num);
    public static void WriteTo(this byte[] bytes, int offset, byte num) => bytes[offset] = num;
    /// <summary>
    /// The low byte comes first: 258 is stored as 2, 1. Both bytes must fit behind the offset, or
    /// the call throws.
    /// </summary>
    public static void WriteTo(this byte[] bytes, int offset, short num) =>
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(offset), num);
    public static void WriteTo(this byte[] bytes, int offset, ushort num) =>
        BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(offset), num);
    public static void WriteTo(this byte[] bytes, int offset, long num) =>
        BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(offset), num);
}
