/*
 * Opens package files through BundleStream, which unscrambles the bytes as they are read; loading
 * from memory is not supported and throws.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class Decryption : IDecryption
{
    public ulong LoadFromFileOffset(StoredFile file_info) => 32;
    public byte[] LoadFromMemory(StoredFile file_info) => throw new NotImplementedException();

    public Stream LoadFromStream(StoredFile file_info) =>
        new BundleStream(file_info.FilePath, FileMode.Open, FileAccess.Read, FileShare.Read);

    public uint GetManagedReadBufferSize() => 1024;
}
