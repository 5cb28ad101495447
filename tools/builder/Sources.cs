using System.Text;
using System.Text.Json;
using SkiaSharp;
using Zanpari.Engine;

namespace Zanpari.Builder;

/// <summary>Where the assets come from: fetched packages, the folders of content, and the windows beside their code.</summary>
public static class Sources
{
    private const string HeavyFont = "@expo-google-fonts/noto-sans-sc/900Black/NotoSansSC_900Black.ttf";

    /// <summary>The version that the built content carries.</summary>
    public static string ReadVersion(string file)
    {
        using var version = JsonDocument.Parse(File.ReadAllBytes(file));
        return version.RootElement.GetProperty("res_version").GetString() ?? throw new BuildError($"{file}: res_version is missing");
    }

    public static void AddTables(PackageWriter package)
    {
        var tables = TableBuilder.Build(out var problems);
        if (problems.Count > 0) throw new BuildError(string.Join('\n', problems));
        foreach (var (name, bytes) in tables)
            package.Add(name, AssetKind.Data, bytes, name.EndsWith("_BuildIn") ? ["BuildIn"] : []);
    }

    public static void AddFonts(PackageWriter package, string npm)
    {
        Add("ZCOOLKuaiLe", "@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf");
        Add("NotoSansSC-Bold", "@expo-google-fonts/noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf");
        Add("NotoSansSC-Black", HeavyFont);

        void Add(string location, string file) => package.Add(location, AssetKind.Font, File.ReadAllBytes(Path.Combine(npm, file)), "BuildIn");
    }

    /// <summary>
    /// The drawings of the icon set and our own, which may replace one of them; the pieces of the theme, which the client paints;
    /// and all of these under the names by which tables know them.
    /// </summary>
    public static void AddPictures(PackageWriter package, string npm, string own)
    {
        // The steps are in the format of the library's version.
        var maker = Repository.Code("Drawing.cs") + typeof(SKPicture).Module.ModuleVersionId;
        var icons = Path.Combine(npm, "@iconify-json/fluent-emoji-flat");
        package.Add("emoji", AssetKind.Data, File.ReadAllBytes(Path.Combine(icons, "chars.json")));
        using var set = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(icons, "icons.json")));
        var (width, height) = (set.RootElement.GetProperty("width").GetInt32(), set.RootElement.GetProperty("height").GetInt32());
        var drawings = set.RootElement.GetProperty("icons").EnumerateObject().ToDictionary(icon => icon.Name, icon =>
            $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {width} {height}\">{icon.Value.GetProperty("body").GetString()}</svg>");
        foreach (var file in Directory.GetFiles(own, "*.svg", SearchOption.AllDirectories))
            drawings[Path.GetFileNameWithoutExtension(file)] = File.ReadAllText(file);

        foreach (var name in drawings.Keys.Union(Theme.SpriteNames)) Add(name, name);
        var names = Path.Combine(own, "names.json");
        foreach (var (name, picture) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(names))!)
        {
            if (!drawings.ContainsKey(picture) && !Theme.SpriteNames.Contains(picture)) throw new BuildError($"{names}: there is no picture '{picture}'");
            Add(name, picture);
        }
        package.Add("HudNumbers", AssetKind.Picture, Drawing.RecordNumbers(Path.Combine(npm, HeavyFont)));

        void Add(string name, string picture)
        {
            if (drawings.TryGetValue(picture, out var svg)) package.Add(name, AssetKind.Picture, maker + svg, () => Drawing.Record(svg));
            else package.Add(name, AssetKind.Picture, Encoding.UTF8.GetBytes(picture));
        }
    }

    /// <summary>The UI assets, which stand beside the code of their windows.</summary>
    public static void AddWindows(PackageWriter package, string source)
    {
        foreach (var layer in new[] { "engine", "framework", "view" })
            foreach (var file in Directory.GetFiles(Path.Combine(source, layer), "*.xml", SearchOption.AllDirectories))
                if (!file.Contains($"{Path.DirectorySeparatorChar}bin{Path.DirectorySeparatorChar}") && !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
                    package.Add(Path.GetFileNameWithoutExtension(file), AssetKind.UI, File.ReadAllBytes(file));
    }

    public static void AddFiles(PackageWriter package, string folder, params string[] tags)
    {
        foreach (var file in Directory.GetFiles(folder))
            package.Add(Path.GetFileNameWithoutExtension(file), Path.GetExtension(file) == ".json" ? AssetKind.Settings : AssetKind.Raw, File.ReadAllBytes(file), tags);
    }
}
