namespace Zanpari.Model;

/// <summary>Cuts one connection's byte stream into packets. A message may hold several packets, or part of one.</summary>
public sealed class NetworkArgs(int max_body_size = NetData.MAX_BODY_SIZE)
{
    private NetData? data;
    private int length;
    private int need_size = NetData.HEAD_LENGTH;

    /// <summary>
    /// Hands every packet that these bytes complete to <paramref name="receive"/>, header parsed; the receiver then owns it.
    /// Returns false at a body size that is negative or too large: the stream can't be followed any further.
    /// </summary>
    public bool DecodeBuffer(ReadOnlySpan<byte> bytes, Action<NetData> receive)
    {
        while (!bytes.IsEmpty)
        {
            var count = Math.Min(bytes.Length, need_size);
            var packet = data ??= NetData.pop(0);
            packet.FillBuffer(bytes[..count], length);
            bytes = bytes[count..];
            length += count;
            need_size = length == NetData.HEAD_LENGTH ? packet.AnnouncedSize : need_size - count;
            if (length == NetData.HEAD_LENGTH && (uint)need_size > max_body_size)
            {
                Reset();
                return false;
            }
            if (need_size > 0) continue;
            data = null;
            Reset();
            packet.parseHead();
            receive(packet);
        }
        return true;
    }

    /// <summary>Drops a half-received packet.</summary>
    public void Reset()
    {
        if (data is not null) NetData.push(data);
        data = null;
        length = 0;
        need_size = NetData.HEAD_LENGTH;
    }
}
