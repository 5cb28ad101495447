using System.Security.Cryptography;
using System.Text;

namespace Zanpari.Engine;

/// <summary>An asset that isn't there, or whose file is missing or damaged.</summary>
public sealed class AssetException(string message) : Exception(message);

/// <summary>
/// A versioned set of assets. From the first line on it has what is built into the program. Initialised with a content
/// server it can follow newer versions and keeps their files on the device.
/// </summary>
public sealed class Package(string name, string builtInFolder)
{
    internal const string VersionFile = "version.txt";

    private readonly Dictionary<(string Location, Type Type), AssetHandle> _loaded = [];
    private readonly Dictionary<string, Task<bool>> _fetches = [];
    private readonly Dictionary<string, string> _whole = [];
    private readonly HashSet<string> _suspects = [];
    private PackageServices _services = new();
    private Manifest? _manifest, _builtIn;
    private string? _store;

    public string Name { get; } = name;

    /// <summary>Asked first for every load: finds what the program makes itself, such as models built by code.</summary>
    public Func<string, object?>? Made { get; set; }

    /// <summary>The version in use.</summary>
    public Manifest Manifest => _manifest ??= BuiltIn;

    /// <summary>What the program brought along, whatever has been downloaded since.</summary>
    public Manifest BuiltIn =>
        _builtIn ??= Directory.Exists(builtInFolder) ? ReadManifest(builtInFolder) : new Manifest("0", []);

    /// <summary>
    /// Opens the package for downloads, which are kept in <paramref name="store"/>. It starts from the newest version that
    /// is whole on this device: the built-in one, or a later one that an update has saved.
    /// </summary>
    public void Initialize(PackageServices services, string store)
    {
        _services = services;
        _whole.Clear();
        if (services.Remote != null) _store = Directory.CreateDirectory(store).FullName;
        Use(services.Remote == null ? BuiltIn : FindNewest());
    }

    /// <summary>The bytes of what the program brought along. Nobody else is asked: what tells where files are may be among them.</summary>
    public byte[] BuiltInBytes(string location)
    {
        var entry = BuiltIn.Find(location) ?? throw new AssetException($"There is no built-in asset '{location}'.");
        var path = Path.Combine(builtInFolder, entry.Hash);
        var bytes = File.ReadAllBytes(path);
        return Hash(bytes) == entry.Hash ? bytes : throw new AssetException($"The file {path} of the asset '{location}' is damaged.");
    }

    public AssetEntry Find(string location) => Manifest.Find(location) ?? throw new AssetException($"There is no asset '{location}'.");

    /// <summary>Where the asset lies as a file of its own. A caller that couldn't use the file reports it, and gets a better one.</summary>
    public string FilePath(AssetEntry entry, bool useless = false)
    {
        if (useless && _suspects.Add(entry.Hash)) _whole.Remove(entry.Hash);
        if (Locate(entry) is { } path) return path;
        _ = FetchForLater(entry);
        throw new AssetException(
            $"The file {entry.Hash} of the asset '{entry.Location}' is missing or damaged and has to be downloaded again.");
    }

    /// <summary>The asset's bytes, when its file is on the device.</summary>
    public byte[] Bytes(AssetEntry entry)
    {
        var file = new StoredFile(entry.Location, FilePath(entry));
        return entry.Packing switch
        {
            Packing.Plain => File.ReadAllBytes(file.FilePath),
            Packing.Offset => File.ReadAllBytes(file.FilePath)[(int)Decryption().LoadFromFileOffset(file)..],
            Packing.Memory => Decryption().LoadFromMemory(file),
            _ => ReadStream(file),
        };
    }

    /// <summary>
    /// Loads an asset as the one object that all its users share. What is on the device is there at once, what isn't is
    /// downloaded first. Of an asset that can't be had, the handle isn't valid.
    /// </summary>
    public async Task<AssetHandle> Load<T>(string location, Action<float>? progress = null) where T : class
    {
        try
        {
            if (Made?.Invoke(location) is { } made)
            {
                progress?.Invoke(1);
                return new AssetHandle(made);
            }
            var entry = Find(location);
            if (Locate(entry) == null && !await FetchOnce(entry, progress)) FilePath(entry);
            // Another load may have made the object while this one waited for the file.
            if (!_loaded.TryGetValue((location, typeof(T)), out var handle) || !handle.Take())
            {
                handle = new AssetHandle(AssetTypes.Make(typeof(T), entry, new DataFile(this, entry)));
                if (handle.Take()) _loaded[(location, typeof(T))] = handle;
            }
            progress?.Invoke(1);
            return handle;
        }
        catch (Exception error)
        {
            Assets.Logger.Error(error.Message);
            return AssetHandle.Invalid;
        }
    }

    /// <summary>Lets go of what nobody holds any more. What a live node still shows stays, and stays the same object.</summary>
    public void UnloadUnused()
    {
        foreach (var (key, handle) in _loaded)
            if (!handle.Keep())
                _loaded.Remove(key);
    }

    /// <summary>
    /// Makes another version the one in use and, with <paramref name="save"/>, that of later starts. Returns whether it could.
    /// </summary>
    public async Task<bool> UpdateManifest(string version, bool save, double timeOut)
    {
        try
        {
            var file = Manifest.FileName(version);
            if (Manifest.Version != version)
            {
                var (remote, store) = Online();
                var bytes = await Download.Fetch(remote.GetRemoteMainURL(file), timeOut);
                var manifest = Manifest.Read(Encoding.UTF8.GetString(bytes));
                if (manifest.Version != version) throw new FormatException($"{file} holds the version {manifest.Version}.");
                SafeFile.Write(Path.Combine(store, file), bytes);
                Use(manifest);
            }
            // The built-in version needs no saving.
            if (save && _store != null && File.Exists(Path.Combine(_store, file)))
            {
                SafeFile.Write(Path.Combine(_store, VersionFile), Encoding.UTF8.GetBytes(version));
                RemoveOldFiles(_store, file);
            }
            return true;
        }
        catch (Exception error)
        {
            Assets.Logger.Error($"The content version {version} can't be used: {error.Message}");
            return false;
        }
    }

    /// <summary>For what is missing on the device, or damaged, of the assets with any of these tags.</summary>
    public Downloader CreateDownloader(string[] tags, int parallel, int retries, double timeOut) => new(this, parallel, retries, timeOut,
        Manifest.Entries.Where(entry => entry.Tags.Any(tags.Contains)).DistinctBy(entry => entry.Hash)
            .Where(entry => Locate(entry) == null));

    /// <summary>Brings one file to the device. It gets its name only when it is whole.</summary>
    internal async Task Receive(AssetEntry entry, bool fallback, double timeOut, Action<long>? received)
    {
        var (remote, store) = Online();
        var url = fallback ? remote.GetRemoteFallbackURL(entry.Hash) : remote.GetRemoteMainURL(entry.Hash);
        var bytes = await Download.Fetch(url, timeOut, received);
        if (Hash(bytes) != entry.Hash) throw new AssetException($"The file {entry.Hash} of the asset '{entry.Location}' came damaged.");
        var path = Path.Combine(store, entry.Hash);
        SafeFile.Write(path, bytes, flush: false);
        _whole[entry.Hash] = path;
    }

    public static string Hash(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    private Task<bool> FetchOnce(AssetEntry entry, Action<float>? progress)
    {
        if (_fetches.TryGetValue(entry.Hash, out var running)) return running;
        if (_services.Remote == null) return Task.FromResult(false);
        return _fetches[entry.Hash] = Fetch();

        async Task<bool> Fetch()
        {
            try
            {
                return await new Downloader(this, 1, Downloader.Retries, Downloader.TimeOut, [entry]).Run(progress);
            }
            finally
            {
                _fetches.Remove(entry.Hash);
            }
        }
    }

    private async Task FetchForLater(AssetEntry entry)
    {
        // Whoever remembers that there was none has to ask again.
        if (await FetchOnce(entry, null)) Assets.RaiseChanged();
    }

    // Each file is checked once a run, when it is first wanted.
    private string? Locate(AssetEntry entry)
    {
        if (_whole.TryGetValue(entry.Hash, out var known)) return known;
        foreach (var path in Candidates(entry))
        {
            if (!File.Exists(path)) continue;
            // Fonts are too large to be read twice at the start; who opens them notices if they are damaged.
            var isTrusted = entry.Kind == AssetKind.Font && !_suspects.Contains(entry.Hash);
            if (new FileInfo(path).Length == entry.Size && (isTrusted || Hash(File.ReadAllBytes(path)) == entry.Hash))
                return _whole[entry.Hash] = path;
            Assets.Logger.Error($"The file {path} of the asset '{entry.Location}' is damaged.");
        }
        return null;
    }

    private bool HasFile(AssetEntry entry) => Candidates(entry).Any(File.Exists);

    private IEnumerable<string> Candidates(AssetEntry entry)
    {
        if (_services.BuiltIn?.QueryStreamingAssets(Name, entry.Hash) ?? true) yield return Path.Combine(builtInFolder, entry.Hash);
        if (_store != null) yield return Path.Combine(_store, entry.Hash);
        if (_services.Delivery is { } delivery && delivery.QueryDeliveryFiles(Name, entry.Hash))
            yield return delivery.GetDeliveryFileInfo(Name, entry.Hash).FilePath;
    }

    private byte[] ReadStream(StoredFile file)
    {
        using var stream = Decryption().LoadFromStream(file);
        using var bytes = new MemoryStream();
        var buffer = new byte[Decryption().GetManagedReadBufferSize()];
        for (int count; (count = stream.Read(buffer, 0, buffer.Length)) > 0;) bytes.Write(buffer, 0, count);
        return bytes.ToArray();
    }

    private IDecryption Decryption() =>
        _services.Decryption ?? throw new AssetException($"The package {Name} has nobody to unpack its files.");

    private (IRemoteServices Remote, string Store) Online() =>
        _services.Remote != null && _store != null
            ? (_services.Remote, _store)
            : throw new AssetException($"The package {Name} has no content server.");

    private void Use(Manifest manifest)
    {
        if (manifest == Manifest) return;
        _manifest = manifest;
        _loaded.Clear();
        Assets.RaiseChanged();
    }

    private Manifest FindNewest()
    {
        if (!File.Exists(Path.Combine(_store!, VersionFile))) return BuiltIn;
        try
        {
            var saved = ReadManifest(_store!);
            // The update may have been cut short.
            return Manifest.Compare(saved.Version, BuiltIn.Version) > 0 && saved.Entries.All(HasFile) ? saved : BuiltIn;
        }
        catch (Exception error)
        {
            Assets.Logger.Error($"{error.Message} The built-in version {BuiltIn.Version} serves until the next update.");
            return BuiltIn;
        }
    }

    private void RemoveOldFiles(string store, string manifestFile)
    {
        var needed = Manifest.Entries.Select(entry => entry.Hash).Append(VersionFile).Append(manifestFile).ToHashSet();
        foreach (var file in Directory.GetFiles(store))
            if (!needed.Contains(Path.GetFileName(file)))
                File.Delete(file);
    }

    private static Manifest ReadManifest(string folder)
    {
        var path = Path.Combine(folder, VersionFile);
        try
        {
            path = Path.Combine(folder, Manifest.FileName(File.ReadAllText(path).Trim()));
            return Manifest.Read(File.ReadAllText(path));
        }
        catch (Exception error) when (error is FormatException or IOException)
        {
            throw new AssetException($"The list of assets {path} is missing or damaged and has to be downloaded again: {error.Message}");
        }
    }
}
