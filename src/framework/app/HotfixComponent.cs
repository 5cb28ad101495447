using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.Framework;

public enum CpuArch
{
    None = 0,
    Arm_64 = 1,
    Arm_v7 = 2,
    x86 = 3,
}

/// <summary>How a patch check ended. What lies below <see cref="SuccessMin"/> is a failure.</summary>
public enum HotfixState
{
    None = 0,
    RawFileDownloadFailed = 1,
    RawFileCopyFailed = 2,
    PatchFailed = 3,
    Exception = 100,
    SuccessMin = 200,
    AppIsFixed = 201,
    PatchSuccess = 202,
}

/// <summary>The side of the device that can replace the app's native code.</summary>
public interface IHotfixAdaptor : IDisposable
{
    bool Patch(string version, string patch_zip, string? patch_dir);
    CpuArch GetCupArch();

    /// <summary>The native version in use.</summary>
    Version GetHVersion();

    /// <summary>Where the newest native version is written.</summary>
    string os_2_version_address { get; }
}

/// <summary>What the native library of an Android build returns.</summary>
public interface INativePatchBridge : IDisposable
{
    bool doPatch(string version, string patch_zip, string? patch_dir);

    /// <summary>The name of the processor's interface; its ending tells which archive fits.</summary>
    string getArchAbi();

    /// <summary>Nothing, as long as no patch has been applied.</summary>
    string? getVersion();
}

public sealed class AndroidAdaptor(INativePatchBridge caller) : IHotfixAdaptor
{
    private readonly INativePatchBridge _caller = caller;

    public string os_2_version_address => "Android_H_Version";
    public bool Patch(string version, string patch_zip, string? patch_dir) => _caller.doPatch(version, patch_zip, patch_dir);
    public Version GetHVersion() => new(GetVersion());
    public void Dispose() => _caller.Dispose();

    public CpuArch GetCupArch()
    {
        var abi = GetArchAbi();
        if (abi.EndsWith("v8a")) return CpuArch.Arm_64;
        return abi.EndsWith("v7a") ? CpuArch.Arm_v7 : CpuArch.x86;
    }

    private string GetArchAbi() => _caller.getArchAbi();
    private string GetVersion() => _caller.getVersion() is { Length: > 0 } version ? version : AppConfig.app_config.version.ToString();
}

/// <summary>Brings the app's native code up to date.</summary>
public static class HotfixComponent
{
    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    /// <summary>
    /// Handed in by platforms whose native code can be replaced. A desktop has none: its native code is as new as the app.
    /// </summary>
    public static IHotfixAdaptor? _ADAPTOR { private get; set; }

    public static CpuArch GetCpuArch() => _ADAPTOR?.GetCupArch() ?? CpuArch.None;
    public static Version GetHVersion() => _ADAPTOR?.GetHVersion() ?? AppConfig.app_config.version;
    public static string OS2VersionAddress() => _ADAPTOR?.os_2_version_address ?? "";
    public static string GetArchAddress() => ToResString(GetCpuArch());
    public static string GetArchTag() => ToTagString(GetCpuArch());
    public static bool Patch(string version, string patch_zip, string? patch_dir) =>
        _ADAPTOR?.Patch(version, patch_zip, patch_dir) ?? false;

    /// <summary>The archive with the native code for an architecture.</summary>
    public static string ToResString(CpuArch arch) => arch switch
    {
        CpuArch.None => "",
        CpuArch.Arm_64 => "arm64-v8a.zip",
        CpuArch.Arm_v7 => "armeabi-v7a.zip",
        CpuArch.x86 => "x86.zip",
        _ => throw new ArgumentOutOfRangeException(nameof(arch)),
    };

    /// <summary>The tag under which login downloads that archive; none where nothing can be patched.</summary>
    public static string ToTagString(CpuArch arch) =>
        Define.IsIOS ? "iOS-" + ToResString(arch)
        : Define.IsAndroid ? "Android-" + ToResString(arch)
        : "";

    /// <summary>
    /// Replaces the native code when it isn't the newest. Never fails: the state tells how it ended. The package has checked
    /// the archive's hash before anybody opens it.
    /// </summary>
    public static async Task<HotfixState> CheckAndUpdate(
        string? root_path, int package_index, Action<long>? size_callback, Action<float>? progress, Version? newest_version)
    {
        try
        {
            var h_version = GetHVersion();
            Write($"newest_version = {newest_version}");
            newest_version ??= await LoadNewestVersion();
            Write($"newest_version = {newest_version}, h_version = {h_version}");
            if (h_version == newest_version)
            {
                Write("h_version == newest_versio");
                return HotfixState.AppIsFixed;
            }

            var code_address = GetArchAddress();
            var downloader = YooAssetsEx.CreateDownloader(code_address, 10, 3, 60, package_index);
            var size = YooAssetsEx.GetDownloadSize(downloader);
            Write($"size = {size}");
            if (size > 0)
            {
                size_callback?.Invoke(size);
                var result = await YooAssetComponent.Download(downloader, progress);
                Write($"result = {result}");
                if (!result)
                {
                    Write($"result is  false {result}");
                    return HotfixState.RawFileDownloadFailed;
                }
            }

            Write($"root_path1 = {root_path}");
            if (string.IsNullOrEmpty(root_path)) root_path = Device.DataFolder;
            Write($"root_path2 = {root_path}, code_address = {code_address}");
            var archive = await YooAssetsEx.CopyRawFile(code_address, root_path, progress, package_index);
            Write($"CopyRawFile = {archive != null}");
            if (archive == null)
            {
                Write("CopyRawFile not succ = False");
                return HotfixState.RawFileCopyFailed;
            }

            Write($"newest_version1 = {newest_version}, patch = {archive.FilePath}");
            if (Patch(newest_version.ToString(), archive.FilePath, null))
            {
                Write("PatchSuccess");
                return HotfixState.PatchSuccess;
            }
            Write($"newest_version2 = {newest_version}, patch = {archive.FilePath}");
            return HotfixState.PatchFailed;
        }
        catch (Exception e)
        {
            Write($"Exception e = {e}");
            Log.Error(e);
            return HotfixState.Exception;
        }
    }

    private static async Task<Version> LoadNewestVersion()
    {
        var text_asset = await YooAssetsEx.LoadAssetAsync<DataFile>(OS2VersionAddress(), null, 0);
        Write($"text_asset = {text_asset!.Text}");
        return text_asset.Text == "" ? AppConfig.app_config.version : JsonSerializer.Deserialize<Version>(text_asset.Text, Fields)!;
    }

    private static void Write(string line) => Assets.Logger.Log("CheckAndUpdate: " + line);
}
