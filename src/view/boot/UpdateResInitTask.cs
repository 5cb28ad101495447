/*
 * Prepares the assets at the start and hands over to the login page. Run picks the higher of the
 * local and the server's versions, initialises the asset system for the channel, then the windows,
 * and publishes two events. Where the channel follows updates, newer content is fetched through
 * Download. A server that doesn't answer and a download that reports failure both still lead on to
 * the login page.
 */
using System.Text;
using System.Text.Json;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Version = Zanpari.Framework.Version;

namespace Zanpari.View;

/// <summary>Finds out which content and which app are the newest, fetches what is missing and opens the login page.</summary>
public sealed class UpdateResInitTask : AInitTask
{
    private const string BuildIn = "BuildIn";

    public override async Task<bool> Run(BuildInDownloader downloader)
    {
        downloader.status.Value = LocalizeKey.login_force_upgrade;
        var local = Assets.BuiltIn<LocalResVersion>(nameof(LocalResVersion)).res_version;
        var res_version = local;
        var version = AppConfig.app_config.version;
        // Versions are only ever raised: a server that names an older one changes nothing, and
        // without an answer the local ones are used.
        if (await _GetRemoteVersion() is { } remote)
        {
            // A key that is missing or holds null becomes empty text, and the checks below sort
            // out what is no version.
            var remote_res = remote.GetValueOrDefault("res_version") ?? "";
            var remote_app = remote.GetValueOrDefault("version") ?? "";
            // Whatever else the server says is no version.
            if (Manifest.IsVersion(remote_res) && Manifest.Compare(res_version, remote_res) < 0)
                res_version = remote_res;
            if (Version.TryParse(remote_app, out var newest) && version < newest) version = newest;
            Assets.Logger.Log($"remote res version: {remote_res} version: {remote_app}");
        }
        Assets.Logger.Log($"res_version: {res_version}, version: {version}");
        Trace("time1");

        var channel = AppConfig.current_channel;
        // The Windows player stays with the content it has: it gets no remote path, no newer
        // version and no download.
        var follows_updates = channel.platform != AppPlatform.WindowsPlayer;
        var combine_path = "";
        if (follows_updates && !Define.IsEditorMode)
        {
            combine_path = $"{AppConfig.cdn_server_url}/{res_version}/{PackageType.DefaultPackage}";
            await YooAssetComponent.InitializeAsync(combine_path);
            DulmoSDKManager.AppendLogList("[UpdateResInitTask] cdn = " + combine_path);
            DulmoSDKManager.AppendLogList($"[UpdateResInitTask] is editor = {Define.IsEditorMode}, platform = {channel.platform}");
            Trace("time2");
        }
        else
        {
            await YooAssetComponent.InitializeAsync();
            DulmoSDKManager.AppendLogList($"[UpdateResInitTask] platform = {channel.platform}");
            Trace("time3");
        }

        await UILifeCycleComponent.Instance.Initialize();
        Trace("time4");
        // The windows are initialised before the events go out, since a listener may put up a view
        // of its own, as the debug console does.
        await Game.EventSystem.Publish(new AfterUpdateCheck());
        await Game.EventSystem.Publish(new OnAppFinish_Start());

        if (follows_updates)
        {
            if (!Define.IsEditorMode)
            {
                Assets.Logger.Log($"SetStaticVersion res_version: {res_version}, version: {version}");
                // Set before the login page opens, as its version line and the download's log
                // lines read these values.
                AppConfig.res_version = res_version;
                AppConfig.app_config.version = version;
            }
            if (Manifest.Compare(local, res_version) < 0) await Download(downloader, combine_path);
        }

        Trace("UpdateResInitTask, time");
        await UIComponent.Instance.ResetStack<UILoginPage>();
        // The loading screen goes only once the login page is there, so no gap shows between them.
        downloader.Node.Active = false;
        return true;
    }

    /// <summary>Without the whole update the login page is the old one, and the login tries again.</summary>
    private static async Task Download(BuildInDownloader downloader, string combine_path)
    {
        var versions = $"AppConfig.res_version: {AppConfig.res_version}, AppConfig.app_config.version: {AppConfig.app_config.version}";
        Log.Debug("UpdateManifest1 " + versions);
        // The manifest lists what the newer content consists of, so it has to be updated before
        // the download size is asked for.
        await YooAssetComponent.UpdateManifest(auto_save_version: false, (int)PackageType.DefaultPackage);
        Log.Debug("UpdateManifest2 " + versions);
        var wrapper = new YooDownloadWrapper();
        Trace("time5");
        var size = wrapper.GetDownloadSize(BuildIn, PackageType.DefaultPackage);
        Log.ErrorNoTrace("download size = {0}", size);
        Log.ErrorNoTrace("combine_path = {0}", combine_path);
        // With nothing to fetch, the download isn't started. One that fails is followed by a fresh
        // initialisation on the same path.
        if (size > 0 && !await wrapper.Download(progress => downloader.ShowDownload(progress, size)))
            await YooAssetComponent.InitializeAsync(combine_path);
    }

    /// <summary>The newest versions by their names; nothing where no server answers as one should.</summary>
    private static async Task<Dictionary<string, string>?> _GetRemoteVersion()
    {
        var response = await HttpComponent.PostDulmo(AppConfig.update_server_url + "/check_hot_fix.php");
        if (!response.is_success) return null;
        var version = Encoding.UTF8.GetString(response.data);
        Log.Debug("_GetRemoteVersion version: " + version);
        try
        {
            // A value that is a number or an object throws and counts as no answer; the bare JSON
            // literal null yields null as well.
            return JsonSerializer.Deserialize<Dictionary<string, string>>(version);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static void Trace(string step) => BuildInDownloader.Trace("[UpdateResInitTask] " + step);
}
