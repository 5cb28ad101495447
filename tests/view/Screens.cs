using System.Runtime.CompilerServices;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The game's windows without a screen, in virtual time: opened as the game does it, tapped by key.</summary>
public abstract class Screens : World
{
    protected static readonly Dictionary<string, string> Samples =
        Directory.GetFiles(Path.Combine(Path.GetDirectoryName(ThisFile())!, "samples"), "*.xml")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file)!);

    /// <summary>With a folder in ZANPARI_SHOTS the tests run in a window and leave the pictures of their shots there.</summary>
    private static readonly string? ShotFolder = Environment.GetEnvironmentVariable("ZANPARI_SHOTS");
    private static readonly Window? Camera = ShotFolder == null ? null : new Window("Zanpari");

    private static Hand? _hand;

    protected Screens() : base(Camera)
    {
        _hand = Camera == null ? new Hand(Machine) : null;
        UIFiles.Clear();
        UIFiles.Source = Read;
        UseAssets(UIFiles.Find);
        Game.Scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new(
            SystemLanguage.ChineseSimplified, SystemLanguage.English,
            async (type, hash) => SampleTexts.AddTo(await ConfigLoader.LoadLocalize(type, hash)), ConfigLoader.LoadBuildInLocalize));
        UseWindows();
    }

    protected static UIComponent UI => UIComponent.Instance;

    /// <summary>Taps a control of a window or template where the player sees it, and plays until the tap has had its effect.</summary>
    protected static void Tap(Entity window, string key)
    {
        Assert.True(window.GetParent<UIBase>().binder!.TryGetClickable(key, out var button), $"no button {key}");
        // The window of the pictures has a mouse of its own.
        if (_hand != null) _hand.Click(button.Node);
        else button.onClick.Raise();
        Frame();
        Frame();
    }

    /// <summary>Takes a picture when everything has come to rest.</summary>
    protected static void Shot(string name)
    {
        if (Camera == null) return;
        for (var frames = 0; frames < 30; frames++) Frame();
        Camera.ShotFile = Path.Combine(ShotFolder!, name + ".png");
        Frame();
    }

    private static string? Read(string name)
    {
        if (Samples.TryGetValue(name, out var file)) return File.ReadAllText(file);
        return Assets.Manifest.Find(name) is { Kind: AssetKind.UI } ? Assets.Text(name) : null;
    }

    private static string ThisFile([CallerFilePath] string file = "") => file;
}
