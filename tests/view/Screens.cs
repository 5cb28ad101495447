using System.Runtime.CompilerServices;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The game's windows without a screen, in virtual time: opened as the game does it, tapped by key.</summary>
public abstract partial class Screens : World
{
    protected static readonly Dictionary<string, string> Samples =
        Directory.GetFiles(Path.Combine(Path.GetDirectoryName(ThisFile())!, "samples"), "*.xml")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file)!);

    private static TestLog _log = null!;

    private readonly ShotBackend? _shots;
    private readonly Action<Exception> _failed = Loop.Failed;
    private readonly Func<DateTimeOffset> _date = Time.Date;

    /// <param name="windows_only">False where the game starts itself, and with it its assets, texts and windows.</param>
    protected Screens(bool windows_only = true)
    {
        if (ShotBackend.Folder != null) Loop.Start(_shots = new ShotBackend(Machine));
        Hand = new Hand(Machine);
        _log = Logged;
        Loop.Failed = Log.Error;
        // The date moves with the time played, or countdowns would stand still.
        var start = _date();
        Time.Date = () => start.AddSeconds(Time.Real);
        UIFiles.Clear();
        UIFiles.Source = Read;
        if (!windows_only) return;
        UseAssets(UIFiles.Find);
        Game.Scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new(
            BothLanguagesAttribute.Current, SystemLanguage.English,
            async (type, hash) => SampleTexts.AddTo(await ConfigLoader.LoadLocalize(type, hash)), ConfigLoader.LoadBuildInLocalize));
        Finish(LocalizeComponent.Instance.Load());
        UseWindows();
    }

    protected static UIComponent UI => UIComponent.Instance;

    protected static bool IsEnglish => SystemLanguage.English
        == (LocalizeComponent.Instance is { IsDisposed: false } texts ? texts.actual_language : BothLanguagesAttribute.Current);

    /// <summary>Picks the expected text of the language that the test runs in.</summary>
    protected static string Say(string chinese, string english) => IsEnglish ? english : chinese;

    /// <summary>From now on every load takes a frame, so that requests can overlap.</summary>
    protected static void DelayLoads() => YooAssetComponent.Instance.delay_loads = true;

    public override void Dispose()
    {
        base.Dispose();
        _shots?.FreeAll();
        Loop.Failed = _failed;
        Time.Date = _date;
    }

    /// <summary>
    /// Lets everything come to rest, checks the texts on the screen and the log, and saves a picture if pictures are wanted.
    /// </summary>
    protected static void Shot(string state)
    {
        var frame = Settle();
        var windows = frame.Select(drawn => drawn.Graphic.Node.GetAbove<UIConfig>()).OfType<UIConfig>().Distinct().ToList();
        var front = windows.FindLast(window => window.property.ui_layer is UILayer.Page or UILayer.Window)
            ?? windows.FindLast(window => window.property.ui_layer != UILayer.Template) ?? windows.FirstOrDefault();
        var name = UI.uibases.Values.SelectMany(all => all.Values).FirstOrDefault(ui => ui.ui_config == front)?.component_name;
        SavePicture($"{name ?? "Scene"}-{state}-{Say("zh", "en")}");
        AssertNoFaults(ScreenChecks.Faults(frame, IsEnglish).Concat(_log.Errors.Select(error => $"logged: {error}")));
    }

    /// <summary>Plays half a second and returns what the last frame drew.</summary>
    protected static List<DrawnGraphic> Settle()
    {
        for (var frames = 0; frames < 28; frames++) Frame();
        var frame = new List<DrawnGraphic>();
        Renderer.Drawn = frame.Add;
        Frame();
        Renderer.Drawn = null;
        return frame;
    }

    /// <summary>Only the picture, without checks: for a moment in the middle of a movement.</summary>
    protected static void SavePicture(string name)
    {
        if (ShotBackend.Folder != null) ShotBackend.Save(name);
        Frame();
    }

    /// <summary>Unlike <c>Assert.Empty</c>, it prints every fault whole.</summary>
    protected static void AssertNoFaults(IEnumerable<string> faults)
    {
        if (string.Join('\n', faults.Distinct()) is { Length: > 0 } all) Assert.Fail(all);
    }

    private static string? Read(string name)
    {
        if (Samples.TryGetValue(name, out var file)) return File.ReadAllText(file);
        return Assets.Manifest.Find(name) is { Kind: AssetKind.UI } ? Assets.Text(name) : null;
    }

    private static string ThisFile([CallerFilePath] string file = "") => file;
}
