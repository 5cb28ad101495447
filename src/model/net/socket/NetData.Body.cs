/*
 * Writes and reads a packet's body as little-endian values that follow one another without names
 * or types, so the reads must come in the order of the writes. Writers go through Append, which
 * extends the body at its end, and readers through Take, which moves the read position forward.
 * The two positions are separate, so a write doesn't disturb a read in progress. Texts carry a
 * 16-bit byte count in front.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Zanpari.Model;

// The body's primitives. A read past the body's end throws and leaves the read position where it was.
public sealed partial class NetData : IByteReader
{
    public void writeBool(bool value) => writeByte(value ? (byte)1 : (byte)0);
    public void writeByte(byte value) => Append(1)[0] = value;
    public void writeInt8(sbyte value) => writeByte((byte)value);
    public void writeShort(short value) => BinaryPrimitives.WriteInt16LittleEndian(Append(2), value);
    public void writeInt16(short value) => writeShort(value);
    public void writeInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Append(4), value);
    public void writeInt32(int value) => writeInt(value);
    public void writeUInt(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Append(4), value);
    public void writeFloat(float value) => BinaryPrimitives.WriteSingleLittleEndian(Append(4), value);
    public void writeDouble(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Append(8), value);
    public void writeString(string value) => WriteText(value, Encoding.UTF8);
    /// <summary>
    /// ASCII turns a character that it lacks into a question mark, so "é" is read back as "?".
    /// </summary>
    public void writeASCIIString(string value) => WriteText(value, Encoding.ASCII);

    /// <summary>64-bit numbers travel as decimal text.</summary>
    public void writeInt64(long value) => writeString(value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Raw, without a length.</summary>
    public void writeBytes(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Append(bytes.Length));

    public void writeBytes(byte[] bytes, int index, int length) => writeBytes(bytes.AsSpan(index, length));

    /// <summary>Copies from the source's read position. A length of 0 copies all that remain.</summary>
    public void writeBytes(IByteReader source, int length) => writeBytes(source.readBytes(length));

    public bool has_more => _read_offset < _data_size;

    public bool readBool() => readByte() != 0;
    public byte readByte() => Take(1)[0];
    public sbyte readInt8() => (sbyte)readByte();
    public short readShort() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));
    public short readInt16() => readShort();
    public int readInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public int readInt32() => readInt();
    public uint readUInt() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));
    public float readFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    public float readFloat32() => readFloat();
    public double readDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8));
    public double readFloat64() => readDouble();
    public string readString() => Encoding.UTF8.GetString(TakeText());
    public string readASCIIString() => Encoding.ASCII.GetString(TakeText());
    /// <summary>
    /// Undoes writeInt64: -12 arrives as a count of 3 and the text "-12". Text that isn't a number
    /// throws a FormatException.
    /// </summary>
    public long readInt64() => long.Parse(TakeText(), CultureInfo.InvariantCulture);

    /// <summary>A length of 0 reads all that remain.</summary>
    public byte[] readBytes(int length = 0) => (length == 0 ? ReadRest() : Take(length)).ToArray();

    public void readBytes(byte[] destination, int offset, int length) =>
        (length == 0 ? ReadRest() : Take(length)).CopyTo(destination.AsSpan(offset));

    /// <summary>The rest of the body, without a copy: valid until the packet goes back to the pool.</summary>
    public ReadOnlySpan<byte> ReadRest() => Take(_data_size - _read_offset);

    private void WriteText(string value, Encoding encoding)
    {
        var length = encoding.GetByteCount(value);
        // The count is of bytes, not characters: "é" in UTF-8 counts 2 and takes 4 with its
        // prefix. It must fit a signed 16-bit number, and a longer text is refused before the body
        // grows.
        if (length > short.MaxValue) throw OutOfRange();
        var room = Append(2 + length);
        BinaryPrimitives.WriteInt16LittleEndian(room, (short)length);
        encoding.GetBytes(value, room[2..]);
    }

    private ReadOnlySpan<byte> TakeText()
    {
        // Only peeks, so that a cut-off text leaves its count unread too: with a count of 5 and 3
        // bytes behind it, Take(7) throws and nothing has moved.
        var length = BinaryPrimitives.ReadInt16LittleEndian(Peek(2));
        return length >= 0 ? Take(2 + length)[2..] : throw OutOfRange();
    }

    private Span<byte> Append(int count)
    {
        // Read before _data_size grows, as the new bytes start where the body ended: in an empty
        // packet writeInt gets bytes 18 to 21.
        var start = getBufferSize();
        // A refused size throws before the assignment, so the body stays as it was. Reserve may
        // replace _buffer, so the span is made only afterwards.
        _data_size = Reserve((long)_data_size + count);
        return _buffer.AsSpan(start, count);
    }

    // Checked against the body, not the buffer: behind the body lie the bytes of an earlier packet.
    private ReadOnlySpan<byte> Peek(int count) =>
        (uint)count <= _data_size - _read_offset ? _buffer.AsSpan(HEAD_LENGTH + _read_offset, count) : throw OutOfRange();

    private ReadOnlySpan<byte> Take(int count)
    {
        // Throws before the position moves. A negative count fails too, since the cast to uint
        // makes -1 4294967295.
        var taken = Peek(count);
        _read_offset += count;
        return taken;
    }
}
