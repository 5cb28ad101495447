using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Reads a scrambled file: each of its bytes is combined with the key.</summary>
public sealed class BundleStream : FileStream
{
    public const byte KEY = 0x5a;

    public BundleStream(string path, FileMode mode, FileAccess access, FileShare share) : base(path, mode, access, share) { }
    public BundleStream(string path, FileMode mode) : base(path, mode) { }

    public override int Read(byte[] array, int offset, int count)
    {
        var read = base.Read(array, offset, count);
        for (var i = offset; i < offset + read; i++) array[i] ^= KEY;
        return read;
    }
}
