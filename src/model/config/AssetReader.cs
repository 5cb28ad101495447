using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Zanpari.Model;

/// <summary>Reads an asset's numbers and texts, one after the other. Whatever ends early fails.</summary>
public sealed class AssetReader(byte[] bytes)
{
    private int _at;

    private int Left => bytes.Length - _at;

    public byte Byte() => Take(1)[0];
    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public long Long() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));
    public float Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    /// <summary>The length of a list; -1 stands for none. Each entry takes a byte at least.</summary>
    public int Count()
    {
        var count = Int();
        return count >= -1 && count <= Left ? count : throw new InvalidDataException($"{count} entries don't fit into {Left} bytes");
    }

    /// <summary>A text comes in UTF-16 with its length, or in UTF-8 with the complement of its size and its length in UTF-16.</summary>
    public string? Text()
    {
        var header = Int();
        if (header >= 0) return new string(MemoryMarshal.Cast<byte, char>(Take(2 * header)));
        if (header == -1) return null;
        var length = Int();
        if (length > 3 * (Left + 1))
            throw new InvalidDataException($"a text of {length} characters doesn't fit into {Left} bytes");
        return Encoding.UTF8.GetString(Take(~header));
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > Left)
            throw new InvalidDataException($"{count} bytes are due, {Left} are left");
        _at += count;
        return bytes.AsSpan(_at - count, count);
    }
}
