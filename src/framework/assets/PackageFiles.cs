/*
 * Answers questions about package files: where to download them, whether they came with the
 * program and how to read them. DefualtQueryServices passes its lookups to StreamingAssetsHelper,
 * which caches the names from the built-in manifest and reads them again when Assets.Package has
 * changed. Decryption opens a file as a BundleStream, which restores the bytes during each read.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class RemoteServices(string main_url, string fallback_url) : IRemoteServices
{
    private readonly string _main_url = main_url;
    private readonly string _fallback_url = fallback_url;

    /// <summary>
    /// The slash is put in unconditionally: "base" and "x.bin" give "base/x.bin", so the address is
    /// expected without one at its end.
    /// </summary>
    public string GetRemoteMainURL(string fileName) => _main_url + "/" + fileName;
    public string GetRemoteFallbackURL(string fileName) => _fallback_url + "/" + fileName;
}

/// <summary>The names of the package files that came with the program.</summary>
public sealed class BuildinFileManifest
{
    public List<string> BuildinFiles = [];
}

public static class StreamingAssetsHelper
{
    private static readonly HashSet<string> _cache = [];
    private static Package? _inited;

    public static bool FileExists(string packageName, string fileName)
    {
        if (_inited != Assets.Package) Init();
        return _cache.Contains(fileName);
    }

    private static void Init()
    {
        // Set before the early return, so a package without a manifest is not searched again at
        // each question; its cache stays empty and the answer is false.
        _inited = Assets.Package;
        _cache.Clear();
        if (Assets.Package.BuiltIn.Find(nameof(BuildinFileManifest)) is not { } list) return;
        _cache.UnionWith(Assets.BuiltIn<BuildinFileManifest>(nameof(BuildinFileManifest)).BuildinFiles);
        // The list was written before it had a name of its own.
        _cache.Add(list.Hash);
    }
}

public sealed class DefualtQueryServices : IBuiltInQuery
{
    public bool QueryStreamingAssets(string packageName, string fileName) => StreamingAssetsHelper.FileExists(packageName, fileName);
}

/// <summary>Nothing but the packages themselves brings files to the device.</summary>
public sealed class DefaultDeliveryQueryServices : IDeliveryQuery
{
    public bool QueryDeliveryFiles(string packageName, string fileName) => false;
    /// <summary>
    /// There is never a file to describe, as QueryDeliveryFiles claims none.
    /// </summary>
    public StoredFile GetDeliveryFileInfo(string packageName, string fileName) => throw new NotImplementedException();
}

public sealed class Decryption : IDecryption
{
    public ulong LoadFromFileOffset(StoredFile file_info) => 32;
    public byte[] LoadFromMemory(StoredFile file_info) => throw new NotImplementedException();

    public Stream LoadFromStream(StoredFile file_info) =>
        new BundleStream(file_info.FilePath, FileMode.Open, FileAccess.Read, FileShare.Read);

    public uint GetManagedReadBufferSize() => 1024;
}

/// <summary>Reads a scrambled file: each of its bytes is combined with the key.</summary>
public sealed class BundleStream : FileStream
{
    public const byte KEY = 0x5a;

    public BundleStream(string path, FileMode mode, FileAccess access, FileShare share) : base(path, mode, access, share) { }
    public BundleStream(string path, FileMode mode) : base(path, mode) { }

    public override int Read(byte[] array, int offset, int count)
    {
        var read = base.Read(array, offset, count);
        // XOR with the same key scrambles and restores: 0x41 becomes 0x1b and 0x1b becomes 0x41.
        // The loop covers just the bytes read now, so a short read leaves the rest of the buffer
        // untouched.
        for (var i = offset; i < offset + read; i++) array[i] ^= KEY;
        return read;
    }
}
