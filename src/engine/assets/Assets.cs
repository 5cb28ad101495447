using System.Text;

namespace Zanpari.Engine;

/// <summary>
/// Loads what the game is made of by its location: the one name under which code, tables and UI assets know an asset,
/// such as "UIHeroPage", "HeroConfigCategory" or "coin".
/// </summary>
public static class Assets
{
    private static string? _folder;
    private static Manifest? _manifest;

    /// <summary>
    /// The built content: what ZANPARI_CONTENT names, else "content" beside the program, else what the content builder
    /// has written in the repository around it.
    /// </summary>
    public static string Folder
    {
        get => _folder ??= Environment.GetEnvironmentVariable("ZANPARI_CONTENT") ?? FindFolder();
        set => (_folder, _manifest) = (value, null);
    }

    public static Manifest Manifest => _manifest ??= Open();

    public static bool Has(string location) => Manifest.Find(location) != null;

    public static byte[] Bytes(string location) => File.ReadAllBytes(FilePath(location));

    public static string Text(string location) => Encoding.UTF8.GetString(Bytes(location));

    /// <summary>Where the asset lies as a file of its own.</summary>
    public static string FilePath(string location) =>
        Path.Combine(Folder, Manifest.Find(location)?.Hash ?? throw new FileNotFoundException($"there is no asset '{location}'"));

    private static Manifest Open()
    {
        var version = File.ReadAllText(Path.Combine(Folder, "version.txt")).Trim();
        return Manifest.Read(File.ReadAllText(Path.Combine(Folder, Manifest.FileName(version))));
    }

    private static string FindFolder()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (File.Exists(Path.Combine(beside, "version.txt"))) return beside;
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
        {
            var built = Path.Combine(folder, "build", "content");
            if (File.Exists(Path.Combine(built, "version.txt"))) return built;
        }
        throw new DirectoryNotFoundException("the content isn't built: run 'dotnet run --project tools/builder'");
    }
}
