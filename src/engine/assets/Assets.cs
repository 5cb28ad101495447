using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Zanpari.Engine;

/// <summary>
/// What the game is made of, by location: the one name under which code, tables and UI assets know an asset, such as
/// "UIHeroPage", "HeroConfigCategory" or "coin". Everything here is there at once, from the program's first line on.
/// </summary>
public static class Assets
{
    private static string? _folder;
    private static Package? _package;

    /// <summary>
    /// The built content: what ZANPARI_CONTENT names, else "content" beside the program, else what the content builder
    /// has written in the repository around it. Null looks for it anew.
    /// </summary>
    [AllowNull]
    public static string Folder
    {
        get => _folder ??= Environment.GetEnvironmentVariable("ZANPARI_CONTENT") ?? FindFolder();
        set
        {
            _folder = value;
            _package = null;
        }
    }

    /// <summary>The game's own package.</summary>
    public static Package Package => _package ??= new Package("DefaultPackage", Folder);

    public static Manifest Manifest => Package.Manifest;

    /// <summary>Another version of the content is in use: what was read before may be out of date.</summary>
    public static event Action? Changed;

    public static IPackageLogger Logger { get; set; } = new FailureLogger();

    public static bool Has(string location) => Manifest.Find(location) != null;
    public static byte[] Bytes(string location) => Package.Bytes(Package.Find(location));
    public static string Text(string location) => Encoding.UTF8.GetString(Bytes(location));

    /// <inheritdoc cref="Engine.Package.FilePath"/>
    public static string FilePath(string location, bool useless = false) => Package.FilePath(Package.Find(location), useless);

    /// <summary>A settings object that came with the program, whatever has been downloaded since.</summary>
    public static T BuiltIn<T>(string name) where T : class => (T)AssetTypes.Settings(typeof(T), Package.BuiltInBytes(name));

    internal static void RaiseChanged() => Changed?.Invoke();

    private static string FindFolder()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (File.Exists(Path.Combine(beside, Package.VersionFile))) return beside;
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
        {
            var built = Path.Combine(folder, "build", "content");
            if (File.Exists(Path.Combine(built, Package.VersionFile))) return built;
        }
        throw new AssetException("The content isn't built: run 'dotnet run --project tools/builder'.");
    }

    private sealed class FailureLogger : IPackageLogger
    {
        public void Warning(string message) { }
        public void Error(string message) => Loop.Failed(new AssetException(message));
        public void Exception(Exception exception) => Loop.Failed(exception);
        public void Log(string message) { }
    }
}
