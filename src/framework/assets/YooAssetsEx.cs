using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>
/// The packages behind the asset component. It counts the loads of every asset and of every template that has instances,
/// so that what all have given back can be unloaded.
/// </summary>
public static class YooAssetsEx
{
    private static readonly List<Package> _PACKAGES = [];
    private static readonly Dictionary<object, AssetHandle> _OBJ_2_HANDLES = new(ReferenceEqualityComparer.Instance);
    private static readonly Dictionary<Node, Node> _GO_2_OBJ = [];

    public static Package DEFAULT_PACKAGE => _PACKAGES[0];

    /// <summary>Creates the packages and opens the first. A package that can't be opened fails the start.</summary>
    public static Task InitializeAsync(
        IPackageLogger logger, PlayMode play_mode, string cdn_url, List<string>? packages, IDecryption decryption_services)
    {
        Assets.Logger = logger;
        // A client that was restarted in this process has given nothing back.
        _PACKAGES.Clear();
        _OBJ_2_HANDLES.Clear();
        _GO_2_OBJ.Clear();
        foreach (var name in packages ?? [nameof(PackageType.DefaultPackage)]) _CreatePackage(name);
        var store = Path.Combine(Device.DataFolder, "packages", DEFAULT_PACKAGE.Name);
        DEFAULT_PACKAGE.Initialize(GetInitParam(play_mode, cdn_url, decryption_services), store);
        return Task.CompletedTask;
    }

    public static Task<bool> UpdateManifest(string package_version, bool auto_save_version, int time_out, int package_index) =>
        _GetPackage(package_index).UpdateManifest(package_version, auto_save_version, time_out);

    public static Downloader CreateDownloader(string tag, int downloading_max_number, int retry_times, int timeout, int package_index) =>
        CreateDownloader([tag], downloading_max_number, retry_times, timeout, package_index);

    public static Downloader CreateDownloader(
        string[] tags, int downloading_max_number, int retry_times, int timeout, int package_index) =>
        _GetPackage(package_index).CreateDownloader(tags, downloading_max_number, retry_times, timeout);

    public static long GetDownloadSize(Downloader downloader) => downloader.TotalCount > 0 ? downloader.TotalBytes : 0;

    public static Task<bool> Download(Downloader downloader, Action<float>? progress) => downloader.Run(progress);

    /// <summary>The asset at the location, or null when it is of another kind.</summary>
    public static async Task<T?> LoadAssetAsync<T>(string location, Action<float>? progress, int package_index) where T : class
    {
        var handle = await _GetPackage(package_index).Load<T>(location, progress);
        if (!handle.IsValid) throw new AssetException("[YooAssetsEx] Failed to load asset: " + location);
        if (handle.Asset != null) _OBJ_2_HANDLES[handle.Asset] = handle;
        return handle.Asset as T;
    }

    /// <summary>A new instance of the template at the location, in the place that the template stores.</summary>
    public static async Task<Node> InstantiateAsync(
        string location, Node? parent_transform, bool stay_world_space, Action<float>? progress, int package_index)
    {
        var template = await LoadAssetAsync<Node>(location, progress, package_index)
            ?? throw new AssetException("[YooAssetsEx] Failed to instantiate asset: " + location);
        var instance = template.Copy(stay_world_space ? null : parent_transform);
        if (stay_world_space) instance.SetParent(parent_transform);
        _GO_2_OBJ.Add(instance, template);
        return instance;
    }

    public static Task<DataFile?> LoadRawFile(string location, Action<float>? progress, int package_index) =>
        LoadAssetAsync<DataFile>(location, progress, package_index);

    /// <summary>Writes a package's file into a folder, under its location as name. Null when it can't be loaded.</summary>
    public static async Task<DataFile?> CopyRawFile(string location, string copy_path, Action<float>? progress, int package_index)
    {
        var package = _GetPackage(package_index);
        Assets.Logger.Log($"CopyRawFile: {location} -> {copy_path}, package_index: {package_index}, package_name = {package.Name}");
        var handle = await package.Load<DataFile>(location, progress);
        if (handle.Asset is not DataFile file) return null;
        var destination = Path.Combine(copy_path, location);
        Assets.Logger.Log($"CopyRawFile: copy_path = {destination} file path = {file.FilePath}, raw text = {file.Text}");
        Assets.Logger.Log("CopyRawFile: WriteAllBytes 1");
        Directory.CreateDirectory(Path.GetDirectoryName(destination)!);
        await File.WriteAllBytesAsync(destination, file.Bytes);
        Assets.Logger.Log("CopyRawFile: WriteAllBytes 2");
        return file;
    }

    /// <summary>Gives one load of the asset back.</summary>
    public static void Release(object? asset)
    {
        if (asset == null || !_OBJ_2_HANDLES.TryGetValue(asset, out var handle)) return;
        handle.Release();
        if (handle.Uses == 0) _OBJ_2_HANDLES.Remove(asset);
    }

    public static void ReleaseInstance(Node? instance)
    {
        if (instance == null) return;
        instance.Destroy();
        if (_GO_2_OBJ.Remove(instance, out var template)) Release(template);
    }

    public static void UnloadUnusedAssets(int package_index) => _GetPackage(package_index).UnloadUnused();

    /// <summary>Whether the node is an instance of its own, with an owner who gives it back.</summary>
    internal static bool IsInstance(Node node) => _GO_2_OBJ.ContainsKey(node);

    private static void _CreatePackage(string name) =>
        _PACKAGES.Add(name == Assets.Package.Name ? Assets.Package : new Package(name, Path.Combine(Assets.Folder, name)));

    private static Package _GetPackage(int index) => index >= 0 && index < _PACKAGES.Count ? _PACKAGES[index] : DEFAULT_PACKAGE;

    private static PackageServices GetInitParam(PlayMode play_mode, string cdn_url, IDecryption decryption_services) => play_mode switch
    {
        PlayMode.Offline => new PackageServices(),
        PlayMode.Host => new PackageServices(
            new RemoteServices(cdn_url, cdn_url), new DefualtQueryServices(), new DefaultDeliveryQueryServices(), decryption_services),
        PlayMode.Web => new PackageServices(new RemoteServices(cdn_url, cdn_url), new DefualtQueryServices()),
        _ => throw new ArgumentOutOfRangeException(nameof(play_mode)),
    };
}
