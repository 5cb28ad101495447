using System.Buffers.Binary;

namespace Zanpari.Model;

public enum PackType
{
    PACK_TYPE__PROC = 1,
    PACK_TYPE__PROCREPLY = 2,
    PACK_TYPE__DISPATCH = 3,
    PACK_TYPE__ASYNCPROC = 4,
    PACK_TYPE__MEM = 5,
    PACK_TYPE__ECHO = 255,
}

public enum ProcType
{
    PROC_TYPE__USER = 0,
    PROC_TYPE__SERVER_VERIFY = 1,
    PROC_TYPE__SERVER_NORMAL = 2,
    PROC_TYPE__SEND = 3,
    PROC_TYPE__CALL = 4,
}

/// <summary>
/// One socket packet: an 18-byte little-endian header (pack type, proc type, proc, client order, user pos, body size) and a body.
/// Pooled: <see cref="pop"/> takes one, <see cref="push"/> gives it back. One thread uses a packet at a time.
/// </summary>
public sealed partial class NetData
{
    public const int HEAD_LENGTH = 18;
    public const int NET_DATA_USER_BLOCK_MAX = 4;
    public const int NET_DATA_SERVER_BLOCK_MAX = 1024;

    /// <summary>The largest body that a connection accepts.</summary>
    public const int MAX_BODY_SIZE = (NET_DATA_SERVER_BLOCK_MAX - 1) * BlockSize - HEAD_LENGTH;

    private const int BlockSize = 2048;
    private const int PoolSize = 64;

    private static readonly Queue<NetData> _net_data_pool = [];
    private static int _global_unique_order;

    private byte[] _buffer = new byte[BlockSize];
    private int _data_size;
    private int _read_offset;
    private int _proc;
    private PackType _pack_type;
    private ProcType _proc_type;
    private int _client_oder;
    private int _user_pos;

    public static NetData pop(int proc)
    {
        NetData? data;
        lock (_net_data_pool) _net_data_pool.TryDequeue(out data);
        data ??= new NetData();
        data.initialize();
        data._proc = proc;
        return data;
    }

    /// <summary>The caller must not touch the packet afterwards.</summary>
    public static void push(NetData data)
    {
        lock (_net_data_pool)
        {
            if (_net_data_pool.Count < PoolSize) _net_data_pool.Enqueue(data);
        }
    }

    /// <summary>Empties the packet but keeps its buffer.</summary>
    public void initialize()
    {
        _data_size = _read_offset = _proc = _client_oder = _user_pos = 0;
        _pack_type = 0;
        _proc_type = ProcType.PROC_TYPE__USER;
    }

    public NetData Clone()
    {
        var copy = (NetData)MemberwiseClone();
        copy._buffer = [.. _buffer];
        return copy;
    }

    public int getProc() => _proc;
    public void setProc(int proc) => _proc = proc;
    public PackType getPackType() => _pack_type;
    public void setPackType(PackType pack_type) => _pack_type = pack_type;
    public ProcType getProcType() => _proc_type;
    public void setProcType(ProcType proc_type) => _proc_type = proc_type;
    public int getUserPos() => _user_pos;
    public void setUserPos(int user_pos) => _user_pos = user_pos;

    /// <summary>The number that pairs a call with its reply. A packet without one gets the next.</summary>
    public int getClientOder() => _client_oder != 0 ? _client_oder : _client_oder = Interlocked.Increment(ref _global_unique_order);

    public void setClientOder(int order) => _client_oder = order;

    public byte[] getBuffer() => _buffer;
    public int getBufferSize() => _data_size + HEAD_LENGTH;
    public int getDataSize() => _data_size;
    public int getValidSize() => _buffer.Length - HEAD_LENGTH;
    public int getReadOffset() => _read_offset;
    public void resetReadOffset() => _read_offset = 0;
    public void setReadOffset(int offset) => _read_offset = (uint)offset <= _data_size ? offset : throw OutOfRange();

    /// <summary>Adopts the bytes of a whole packet.</summary>
    public void setBuffer(byte[] buffer)
    {
        if (buffer.Length < HEAD_LENGTH) throw OutOfRange();
        _buffer = buffer;
        _data_size = buffer.Length - HEAD_LENGTH;
    }

    /// <summary>Copies bytes to a position that counts from the header's first byte. The packet then ends behind them.</summary>
    public void FillBuffer(ReadOnlySpan<byte> source, int fill_offset)
    {
        _data_size = Reserve((long)fill_offset + source.Length - HEAD_LENGTH);
        source.CopyTo(_buffer.AsSpan(fill_offset));
    }

    /// <summary>Overwrites the last byte of the buffer, which is the body's last in one that <see cref="setBuffer"/> has adopted.</summary>
    public void changeLastByte(byte value) => _buffer[^1] = value;

    public void makeHead()
    {
        var head = _buffer.AsSpan();
        head[0] = (byte)_pack_type;
        head[1] = (byte)_proc_type;
        BinaryPrimitives.WriteInt32LittleEndian(head[2..], _proc);
        BinaryPrimitives.WriteInt32LittleEndian(head[6..], getClientOder());
        BinaryPrimitives.WriteInt32LittleEndian(head[10..], _user_pos);
        BinaryPrimitives.WriteInt32LittleEndian(head[14..], _data_size);
    }

    public void parseHead()
    {
        if ((uint)AnnouncedSize > _data_size) throw OutOfRange();
        var head = _buffer.AsSpan();
        _pack_type = (PackType)head[0];
        _proc_type = (ProcType)head[1];
        _proc = BinaryPrimitives.ReadInt32LittleEndian(head[2..]);
        _client_oder = BinaryPrimitives.ReadInt32LittleEndian(head[6..]);
        _user_pos = BinaryPrimitives.ReadInt32LittleEndian(head[10..]);
        _data_size = AnnouncedSize;
    }

    /// <summary>Writes the header and returns the bytes to send. They are valid until the packet changes.</summary>
    public ReadOnlySpan<byte> Pack(PackType pack_type)
    {
        _pack_type = pack_type;
        makeHead();
        return _buffer.AsSpan(0, getBufferSize());
    }

    internal int AnnouncedSize => BinaryPrimitives.ReadInt32LittleEndian(_buffer.AsSpan(14));

    private int BlockLimit => _pack_type switch
    {
        PackType.PACK_TYPE__PROC or PackType.PACK_TYPE__ASYNCPROC when _proc_type == ProcType.PROC_TYPE__USER => NET_DATA_USER_BLOCK_MAX,
        PackType.PACK_TYPE__DISPATCH or PackType.PACK_TYPE__MEM => int.MaxValue / BlockSize,
        _ => NET_DATA_SERVER_BLOCK_MAX,
    };

    /// <summary>Makes room for a body of this size. The limit holds for a reused packet too, however large its buffer already is.</summary>
    private int Reserve(long body_size)
    {
        var blocks = (body_size + HEAD_LENGTH + BlockSize - 1) / BlockSize;
        if (blocks >= BlockLimit) throw OutOfRange();
        if (body_size > getValidSize()) Array.Resize(ref _buffer, (int)Math.Max(blocks * BlockSize, 2L * _buffer.Length));
        return (int)body_size;
    }

    private static OverflowException OutOfRange() => new("out of range");
}
