using System.Text.Json;
using Zanpari.Engine;

namespace Zanpari.Builder;

/// <summary>Where the assets come from: fetched packages, the folders of content, and the windows beside their code.</summary>
public static class Sources
{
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
        Add("ZCOOLKuaiLe", "zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf");
        Add("NotoSansSC-Bold", "noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf");
        Add("NotoSansSC-Black", "noto-sans-sc/900Black/NotoSansSC_900Black.ttf");

        void Add(string location, string file) =>
            package.Add(location, AssetKind.Font, File.ReadAllBytes(Path.Combine(npm, "@expo-google-fonts", file)), "BuildIn");
    }

    /// <summary>Every drawing of the icon set under its own name, and our own drawings, which may replace one of them.</summary>
    public static void AddPictures(PackageWriter package, string npm, string own)
    {
        var drawings = Directory.GetFiles(own, "*.svg", SearchOption.AllDirectories).ToDictionary(file => Path.GetFileNameWithoutExtension(file));
        foreach (var (name, file) in drawings) Add(name, File.ReadAllText(file));

        var icons = Path.Combine(npm, "@iconify-json/fluent-emoji-flat");
        package.Add("emoji", AssetKind.Data, File.ReadAllBytes(Path.Combine(icons, "chars.json")));
        using var set = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(icons, "icons.json")));
        var (width, height) = (set.RootElement.GetProperty("width").GetInt32(), set.RootElement.GetProperty("height").GetInt32());
        foreach (var icon in set.RootElement.GetProperty("icons").EnumerateObject())
            if (!drawings.ContainsKey(icon.Name))
                Add(icon.Name, $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {width} {height}\">{icon.Value.GetProperty("body").GetString()}</svg>");

        void Add(string name, string svg) => package.Add(name, AssetKind.Picture, svg, () => Drawing.Record(svg));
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
