using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>What start, login and the patch check do with the packages, by the component's settings.</summary>
public sealed partial class YooAssetComponent
{
    private static YooAssetComponentConfig Config => Instance._config;

    /// <summary>Opens the packages. Without an address their content comes from that of the app's channel.</summary>
    public static Task InitializeAsync(string? cdn_url = null) => YooAssetsEx.InitializeAsync(
        Config.logger, Config.play_mode, cdn_url ?? AppConfig.channel_cdn_url, Config.packages, Config.decryption_services);

    public static void SetStaticVersion(string res_version) => AppConfig.res_version = res_version;

    public static string GetStaticVersion() => YooAssetsEx.DEFAULT_PACKAGE.Manifest.Version;

    public static Task<bool> UpdateManifest(bool auto_save_version, int package_index) =>
        YooAssetsEx.UpdateManifest(AppConfig.res_version, auto_save_version, Config.time_out, package_index);

    public static Downloader CreateDownloader(string tag, int package_index) => CreateDownloader([tag], package_index);

    public static Downloader CreateDownloader(string[] tags, int package_index) =>
        YooAssetsEx.CreateDownloader(tags, Config.max_download, Config.retry, Config.time_out, package_index);

    public static long GetDownloadSize(Downloader downloader) => YooAssetsEx.GetDownloadSize(downloader);

    public static Task<bool> Download(Downloader downloader, Action<float>? progress) => YooAssetsEx.Download(downloader, progress);

    public static void UnLoadUnusedAssets() => YooAssetsEx.UnloadUnusedAssets(0);

    /// <summary>Writes a file of the package into a folder, under its location as name.</summary>
    public static async Task<bool> CopyRawFile(string location, string copy_path, Action<float>? progress, int package_index) =>
        await YooAssetsEx.CopyRawFile(location, copy_path, progress, package_index) != null;
}

/// <summary>Keeps one download at hand between asking for its size and starting it.</summary>
public sealed class YooDownloadWrapper
{
    private Downloader? _downloader;

    public long GetDownloadSize(string tag, PackageType package)
    {
        _downloader = YooAssetComponent.CreateDownloader(tag, (int)package);
        return YooAssetComponent.GetDownloadSize(_downloader);
    }

    public Task<bool> Download(Action<float>? progress) => YooAssetComponent.Download(_downloader!, progress);
}
