using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Brings content and native code up to the versions that start-up has chosen. Refusing quits the game.</summary>
public sealed class DownloadAB_LoginTask : ALoginTask
{
    private const int Package = (int)PackageType.DefaultPackage;

    public override LocalizeKey task_display_key => LocalizeKey.login_ab_download;

    private static string Versions =>
        $"AppConfig.res_version: {AppConfig.res_version}, AppConfig.app_config.version: {AppConfig.app_config.version}";

    public override async Task<bool> Run(UILoginPage page)
    {
        // The patch is checked even when no content is missing: the last run may have failed between the two.
        var state = await NetworkHelper.IsNetworkConnectRetry() && await UpdateContent(page) ? await UpdateCode(page) : HotfixState.None;
        if (state < HotfixState.AppIsFixed) Loop.Quit();
        else if (state == HotfixState.PatchSuccess) PlatformHelper.Restart();
        else return true;
        return false;
    }

    private static async Task<bool> UpdateContent(UILoginPage page)
    {
        var built_in = Assets.BuiltIn<LocalResVersion>(nameof(LocalResVersion)).res_version;
        // Channels that don't follow updates have chosen no version.
        if (Manifest.Compare(built_in, AppConfig.res_version ?? built_in) >= 0)
        {
            Assets.Logger.Log("local res version is larger than remote");
            return true;
        }

        Assets.Logger.Log("UpdateManifest3 " + Versions);
        if (!await _EndlessRetry(static () => YooAssetComponent.UpdateManifest(auto_save_version: true, Package))) return false;
        Assets.Logger.Log("UpdateManifest4 " + Versions);
        page.ShowVersion(with_content: true);

        page.size = YooAssetComponent.GetDownloadSize(FindMissing());
        if (page.size <= 0) return true;
        Assets.Logger.Log($"size = {page.size}, tag = {HotfixComponent.GetArchTag()}");
        if (Device.Network != NetworkKind.Local && !await UIUtils.Popup(
            LocalizeKey.popup_hint, LocalizeKey.popup_update.Format(SizeHelper.GetSize(page.size)), enable_edge_hide: false))
            return false;

        return await _EndlessRetry(() =>
        {
            // A downloader drops the file on which it has failed, so every try looks anew for what is missing.
            var downloader = FindMissing();
            page.size = YooAssetComponent.GetDownloadSize(downloader);
            return YooAssetComponent.Download(downloader, page.UpdateDownloadProgress);
        });
    }

    private static async Task<HotfixState> UpdateCode(UILoginPage page)
    {
        Assets.Logger.Log("CheckAndUpdate before");
        var state = await HotfixComponent.CheckAndUpdate(null, Package, size =>
        {
            page.size = size;
            Assets.Logger.Log($"hotfix h_size = {size}");
        }, page.UpdateDownloadProgress, AppConfig.app_config.version);
        Assets.Logger.Log($"CheckAndUpdate after hotfix_state = {state}");
        if (state < HotfixState.AppIsFixed)
            await UIUtils.Popup(LocalizeKey.popup_error, LocalizeKey.popup_hotfix_error.Format(state), enable_edge_hide: false);
        return state;
    }

    private static Downloader FindMissing() => YooAssetComponent.CreateDownloader(["All", HotfixComponent.GetArchTag()], Package);

    /// <summary>Returns false when the player gives up.</summary>
    private static async Task<bool> _EndlessRetry(Func<Task<bool>> func)
    {
        while (!await func())
            if (!await UIUtils.Popup(LocalizeKey.popup_hint, LocalizeKey.popup_network_retry))
                return false;
        return true;
    }
}
