using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.Server;

/// <summary>Stands in for the update server, the content server and the partner's login check.</summary>
public static class Updates
{
    private const string PackageName = "DefaultPackage";

    /// <summary>Read anew each time, so that content that is built while the server runs comes as an update.</summary>
    internal static Package Content(ServerSettings settings) => new(PackageName, settings.ContentFolder);

    [Endpoint(ServerCommon.SERVER_HOT_FIX)]
    public static PlainText Versions(Call call)
    {
        var package = Content(call.Server.Settings);
        using var config = JsonDocument.Parse(package.BuiltInBytes("AppConfig"));
        var app = config.RootElement.GetProperty("version");
        return new PlainText(JsonSerializer.Serialize(new Dictionary<string, string>
        {
            ["res_version"] = package.BuiltIn.Version,
            ["version"] = $"{app.GetProperty("major")}.{app.GetProperty("miner")}.{app.GetProperty("patch")}",
        }));
    }

    [Endpoint(ServerCommon.SERVER_FORCE_UPGRADE)]
    public static PlainText ForceUpgrade() => new("""{"need_upgrade":0}""");

    [Endpoint(ServerCommon.DULMO_SERVER_API_CHECK_LOGIN)]
    public static PlainText CheckLogin() => new("success");

    /// <summary>The file that a download's path names, if it is a manifest or an asset of the package.</summary>
    public static string? FindFile(ServerSettings settings, string path)
    {
        if (path.Split('/') is not [.., var version, PackageName, var name] || !Manifest.IsVersion(version)) return null;
        if (name != Manifest.FileName(version) && (name.Length != 64 || !name.All(char.IsAsciiHexDigitLower))) return null;
        var file = Path.Combine(settings.ContentFolder, name);
        return File.Exists(file) ? file : null;
    }
}
