/*
 * Gathers assets from packages, content folders and window sources and hands them to a
 * PackageWriter under names taken mostly from their files. What is copied goes in as bytes; what
 * must be drawn goes in as a function, with a source text made of everything the result depends
 * on. Many mistakes are collected in package.Faults, so that one run can report several. Pictures
 * have to be added before tables, since AddPictures sets OutlinedAttribute.IsOutlined and fills
 * the package that PictureAttribute.Exists asks.
 */
using System.Reflection;
using System.Text;
using System.Text.Json;
using MemoryPack;
using SkiaSharp;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.Builder;

/// <summary>Where the assets come from: fetched packages, the folders of content, and the windows beside their code.</summary>
public static class Sources
{
    /// <summary>
    /// Relative to the npm folder. Both the redrawn black typeface and the HUD's numbers are made
    /// from it.
    /// </summary>
    private const string HeavyFont = "@expo-google-fonts/noto-sans-sc/900Black/NotoSansSC_900Black.ttf";

    public static void AddTables(PackageWriter package)
    {
        // Has to be set before Build, which runs the rules on the columns. It looks into the
        // package at the moment it is asked.
        PictureAttribute.Exists = name => package.Has(name, AssetKind.Picture);
        var tables = TableBuilder.Build(out var problems);
        package.Faults.AddRange(problems);
        // The tag hangs on the name's ending: LocalizeConfig_BuildIn gets it,
        // LocalizeConfig_EN_Category doesn't.
        foreach (var (name, bytes) in tables)
            package.Add(name, AssetKind.Data, bytes, name.EndsWith("_BuildIn") ? ["BuildIn"] : []);
    }

    public static void AddFonts(PackageWriter package, string npm)
    {
        Add("Fredoka-Bold", "@expo-google-fonts/fredoka/700Bold/Fredoka_700Bold.ttf");
        Add("NotoSansSC-Bold", "@expo-google-fonts/noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf");

        var heavy = Path.Combine(npm, HeavyFont);
        // The redrawn typeface depends on this code and on the Skia build as much as on the font
        // file, so a change in any of them has to change the source text.
        var maker = Repository.Code("TrueType.cs") + Repository.Code("Rounding.cs") + typeof(SKPath).Module.ModuleVersionId;
        var source = maker + Package.Hash(File.ReadAllBytes(heavy));
        package.Add("NotoSansSC-Black", AssetKind.Font, source, () => TrueType.Redraw(heavy, Rounding.Round), "BuildIn");

        void Add(string location, string file) =>
            package.Add(location, AssetKind.Font, File.ReadAllBytes(Path.Combine(npm, file)), "BuildIn");
    }

    /// <summary>
    /// The drawings of the icon set and our own, which may replace one of them; the pieces of the theme, which the client paints;
    /// all of these under the names by which tables know them; and scenery, which stays soft behind what matters.
    /// </summary>
    public static void AddPictures(PackageWriter package, string npm, string own)
    {
        // The steps are in the format of the library's version.
        var maker = Repository.Code("Drawing.cs") + Repository.Code("Outline.cs") + typeof(SKPicture).Module.ModuleVersionId;
        var icons = Path.Combine(npm, "@iconify-json/fluent-emoji-flat");
        package.Add("emoji", AssetKind.Data, File.ReadAllBytes(Path.Combine(icons, "chars.json")));
        using var set = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(icons, "icons.json")));
        var (width, height) = (set.RootElement.GetProperty("width").GetInt32(), set.RootElement.GetProperty("height").GetInt32());
        // The set stores bare bodies with one size for the whole set, so each needs an svg element
        // around it. The mark goes in here as an attribute, in the very form that Add later takes
        // out for scenery.
        var head = $"<svg {Outline.Mark} xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {width} {height}\">";
        var drawings = set.RootElement.GetProperty("icons").EnumerateObject()
            .ToDictionary(icon => icon.Name, icon => head + icon.Value.GetProperty("body").GetString() + "</svg>");
        foreach (var file in Directory.GetFiles(own, "*.svg", SearchOption.AllDirectories))
            drawings[Path.GetFileNameWithoutExtension(file)] = File.ReadAllText(file);
        // A plain drawing is a single layer. Composed ones come after and replace a plain one of
        // the same name.
        var pictures = drawings.ToDictionary(drawing => drawing.Key, drawing => new[] { new Layer(drawing.Value) });
        foreach (var (name, layers) in ComposedDrawings.Read(Path.Combine(own, "composed.json"), drawings, package.Faults))
            pictures[name] = layers;

        // Add fills this set while pictures are added, and the delegate reads the same set, so its
        // answers are complete only when AddPictures is done. A name that isn't in it counts as
        // outlined, which includes the theme's pieces.
        var bare = new HashSet<string>();
        OutlinedAttribute.IsOutlined = name => !bare.Contains(name);
        // Union gives a name once even if both a drawing and the theme have it. The drawing wins
        // then, as Add looks among the pictures first.
        foreach (var name in pictures.Keys.Union(Theme.SpriteNames)) Add(name, name);
        // Remembers which file gave a name first. Two files may give it the same picture; if the
        // second gives another, the fault can tell where the first one is.
        var named = new Dictionary<string, (string Picture, string File)>();
        foreach (var file in Directory.GetFiles(Path.Combine(own, "names"), "*.json").Order())
            foreach (var (name, picture) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))!)
            {
                var is_drawn = pictures.ContainsKey(picture) || Theme.SpriteNames.Contains(picture);
                if (!is_drawn) package.Faults.Add($"{file}: there is no picture '{picture}'");
                // Any drawing will do for those who only ask whether there is one of that name.
                if (named.TryAdd(name, (picture, file))) Add(name, is_drawn ? picture : pictures.Keys.First());
                else if (named[name].Picture != picture)
                    package.Faults.Add($"{file}: '{name}' is another picture in {named[name].File}");
            }
        package.Add("HudNumbers", AssetKind.Picture, Drawing.RecordNumbers(Path.Combine(npm, HeavyFont)));

        void Add(string name, string picture)
        {
            // A piece of the theme has no layers: its asset is merely the piece's name as UTF-8.
            if (!pictures.TryGetValue(picture, out var layers))
            {
                package.Add(name, AssetKind.Picture, Encoding.UTF8.GetBytes(picture));
                return;
            }
            // Makes new layers instead of changing those in the dictionary, so the same drawing
            // keeps its mark under its other names.
            if (name.StartsWith("scenery.")) layers = [.. layers.Select(layer => layer with { Svg = layer.Svg.Replace(Outline.Mark, "") })];
            if (!layers.Any(layer => layer.IsOutlined)) bare.Add(name);
            // Must hold whatever Drawing.Record gets from the layers: the SVG text and the values
            // of its place.
            var source = string.Concat(layers.Select(layer => layer.Svg + string.Join(' ', layer.Place.Values)));
            package.Add(name, AssetKind.Picture, maker + source, () => Drawing.Record(layers));
        }
    }

    /// <summary>
    /// The UI assets, which are beside the code of their windows. An update brings them first: the login page is among them.
    /// </summary>
    public static void AddWindows(PackageWriter package, string source)
    {
        // Folders are judged by the path below source, so a "bin" somewhere above it excludes
        // nothing.
        foreach (var file in Directory.GetFiles(source, "*.xml", SearchOption.AllDirectories))
            if (!Path.GetRelativePath(source, file).Split(Path.DirectorySeparatorChar).Any(folder => folder is "bin" or "obj"))
                package.Add(Path.GetFileNameWithoutExtension(file), AssetKind.UI, File.ReadAllBytes(file), "BuildIn");
    }

    /// <summary>Settings, each in a file named after the class that reads it.</summary>
    public static void AddSettings(PackageWriter package, string folder, params string[] tags)
    {
        // The order decides: if two layers have a class of the same name, the lookup yields the
        // one from the earlier layer.
        var layers = new[] { "Zanpari.View", "Zanpari.Model", "Zanpari.Framework", "Zanpari.Engine" };
        var classes = layers.SelectMany(layer => Assembly.Load(layer).GetTypes()).ToLookup(type => type.Name);
        foreach (var file in Directory.GetFiles(folder, "*.json"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            package.Add(name, AssetKind.Settings, File.ReadAllBytes(file), tags);
            try
            {
                // The object is thrown away; it is read to find out whether the strict reader
                // accepts the file. The error becomes a fault, so the files after it are still
                // checked.
                Read(file, classes[name].FirstOrDefault() ?? throw new BuildError($"{file}: there is no class '{name}' to read it"));
            }
            catch (BuildError error)
            {
                package.Faults.Add(error.Message);
            }
        }
    }

    /// <summary>
    /// For settings that the builder itself needs: the file is named after T, and an unreadable one
    /// stops the caller with a BuildError.
    /// </summary>
    public static T Read<T>(string folder) => (T)Read(Path.Combine(folder, typeof(T).Name + ".json"), typeof(T));

    private static object Read(string file, Type type)
    {
        try
        {
            return AssetTypes.Settings(type, File.ReadAllBytes(file), strict: true);
        }
        catch (JsonException error)
        {
            // JsonException counts lines from 0, editors from 1.
            throw new BuildError($"{file}:{error.LineNumber + 1}: {error.Message}");
        }
    }

    /// <summary>The word filter's lists, one word a line.</summary>
    public static void AddWords(PackageWriter package, string folder)
    {
        foreach (var file in Directory.GetFiles(folder))
        {
            // Nothing is trimmed or skipped: every line becomes an entry as it stands. Whoever
            // reads the asset has to deserialize a list of strings.
            var words = MemoryPackSerializer.Serialize(File.ReadAllLines(file).ToList());
            package.Add(Path.GetFileNameWithoutExtension(file), AssetKind.Data, words);
        }
    }
}
