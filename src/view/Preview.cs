/*
 * Shows a single UI file on a canvas of its own while it is being edited. The constructor points
 * UIFiles at the source folders and sets up the texts, then calls Show, which each change to an
 * XML file calls again. Show builds the page from nothing every time, and a file with faults gives
 * a page that lists them. The settings of UIFiles are static, so they hold for all its users and
 * must be in place before the first Show.
 */
using System.Numerics;
using System.Xml.Linq;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Shows one UI file alone, with its samples, straight from the source: it appears anew whenever a UI file is saved.
/// </summary>
public sealed class Preview : IDisposable
{
    private readonly string _name;
    private readonly List<FileSystemWatcher> _watchers = [];
    private readonly Node _canvas = Canvas.Create("Preview", 10).Node;
    private Node? _shown;

    public Preview(string name)
    {
        _name = name;
        UIFiles.Source = Read;
        UIFiles.WithSamples = true;
        // Keys show their texts, as a Chinese player reads them.
        Game.EventSystem.Add(typeof(Model.AssemblyMarker).Assembly);
        Game.Scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new LocalizeComponentConfig(
            SystemLanguage.ChineseSimplified, SystemLanguage.English, ConfigLoader.LoadLocalize, ConfigLoader.LoadBuildInLocalize));
        Show();
        foreach (var folder in Folders)
        {
            var watcher = new FileSystemWatcher(folder, "*.xml") { IncludeSubdirectories = true, EnableRaisingEvents = true };
            // Watchers raise their events on pool threads, so Show is handed to the main thread.
            watcher.Changed += (_, _) => MainThread.Run(Show);
            // Many editors save by writing a temporary file and renaming it over the old one,
            // which may arrive only as a rename.
            watcher.Renamed += (_, _) => MainThread.Run(Show);
            _watchers.Add(watcher);
        }
    }

    private static string[] Folders => [Path.Combine(FindSource(), "src"), Path.Combine(FindSource(), "tests")];

    public void Dispose() => _watchers.ForEach(static watcher => watcher.Dispose());

    private void Show()
    {
        _shown?.Destroy();
        _shown = new Node("Background", _canvas);
        _shown.Stretch();
        _shown.Add<Image>(image => image.Sprite = Theme.Sprite("page.dusk"));
        // Drops what was read before, or Get could return the file as it was before the save.
        // Everything is dropped because a change in one file may show in another.
        UIFiles.Clear();
        try
        {
            var window = UIFiles.Get(_name);
            // A window that asks for a mask is put inside a copy of the Mask file; anything else
            // goes straight onto the background.
            var masked = window.Get<UIConfig>()?.property is { ui_layer: UILayer.Window, with_mask: true };
            var copy = window.Copy(masked ? UIFiles.Get("Mask").Copy(_shown) : _shown);
            if (copy.Get<SpritePlayer>() is { First: not null } effect) Repeat(effect);
        }
        catch (UIFileException error)
        {
            Console.Error.WriteLine(error.Message);
            ShowFaults(error.Faults);
        }
    }

    // Effects are made for the scene, where a canvas unit is small, and are over in a moment.
    private static void Repeat(SpritePlayer effect)
    {
        // Undoes the smallness of a canvas unit: at a unit of 0.01 the effect is shown at 100
        // times its size.
        effect.Node.LocalScale = new Vector3(1 / Canvas.Unit);
        effect.On("Finish", async () =>
        {
            effect.Node.Active = false;
            // The wait is given the node's token, as Show may destroy the node during the pause.
            await Wait.Seconds(0.5, effect.Node.Token);
            effect.Node.Active = true;
        });
    }

    // Faults read "file:line: what is wrong".
    private void ShowFaults(IEnumerable<string> faults)
    {
        var page = new XElement("Column", new XAttribute("fill", "all 30"), new XAttribute("gap", 6), new XAttribute("align", "top left"));
        foreach (var fault in faults)
        {
            // The blank after the colon matters: "Shop.xml:12: no such style" is split after the
            // 12 and not after the file name.
            var colon = fault.IndexOf(": ", StringComparison.Ordinal);
            // Without a separator colon is -1, so the first part is empty and the second is the
            // whole fault.
            page.Add(Line("accent", fault[..Math.Max(0, colon)]), Line("body", fault[(colon + 1)..].Trim()));
        }
        // Built as XML elements and not by joining text, so that a fault with "<" or "&" in it is
        // escaped and the page can still be read.
        UIFiles.Read("Faults", page.ToString()).Copy(_shown);

        static XElement Line(string style, string text) => new("Text", new XAttribute("style", style), new XAttribute("text", text),
            new XAttribute("plain", true), new XAttribute("wrap", true), new XAttribute("fill", "width"), new XAttribute("align", "left"));
    }

    /// <summary>The text of a UI file in the source, or null if there is none of that name.</summary>
    public static string? Read(string name)
    {
        // Searches src before tests and stops at the first match, so a name that is in both shows
        // the one from src.
        var found = Folders.SelectMany(folder => Directory.EnumerateFiles(folder, name + ".xml", SearchOption.AllDirectories))
            .FirstOrDefault();
        return found == null ? null : File.ReadAllText(found);
    }

    private static string FindSource()
    {
        // Climbs from the program's folder to the one that holds the solution file;
        // GetDirectoryName returns null above the root, which ends the loop.
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Zanpari.slnx"))) return folder;
        throw new DirectoryNotFoundException("a preview needs the source around the program");
    }
}
