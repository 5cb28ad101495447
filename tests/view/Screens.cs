using System.Reflection;
using System.Runtime.CompilerServices;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The game's windows without a screen, in virtual time: opened as the game does it, tapped by key.</summary>
public abstract class Screens : IDisposable
{
    protected static readonly Dictionary<string, string> Samples =
        Directory.GetFiles(Path.Combine(Path.GetDirectoryName(ThisFile())!, "samples"), "*.xml")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file)!);

    /// <summary>With a folder in ZANPARI_SHOTS the tests run in a window and leave the pictures of their shots there.</summary>
    private static readonly string? ShotFolder = Environment.GetEnvironmentVariable("ZANPARI_SHOTS");
    private static readonly Window? Camera = ShotFolder == null ? null : new Window("Zanpari");

    private static Hand? _hand;

    protected Screens()
    {
        var world = new NoWindow();
        _hand = Camera == null ? new Hand(world) : null;
        Loop.Start(Camera ?? (IBackend)world);
        UIFiles.Clear();
        UIFiles.Source = Read;
        foreach (var module in new[] { typeof(Entity).Assembly, typeof(ConfigLoader).Assembly, typeof(Preview).Assembly, Assembly.GetExecutingAssembly() })
            Game.EventSystem.Add(module);

        Assets.Package.Made = name => UIFiles.Find(name);
        var config = YooAssetComponentConfigEx.Default();
        config.play_mode = PlayMode.Offline;
        Game.Scene.AddComponent<YooAssetComponent, YooAssetComponentConfig>(config);
        Wait(YooAssetComponent.InitializeAsync(""));
        Game.Scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new(
            SystemLanguage.ChineseSimplified, SystemLanguage.English,
            async (type, hash) => SampleTexts.AddTo(await ConfigLoader.LoadLocalize(type, hash)), ConfigLoader.LoadBuildInLocalize));
        Game.Scene.AddComponent<UniTaskLockComponent, int>(11);
        Game.Scene.AddComponent<RedDotComponent>();
        Game.Scene.AddComponent<UILifeCycleComponent, UILifeCycleComponentConfig>(new("Canvas", 920, 10, "Mask"));
        Game.Scene.AddComponent<UIComponent, UIComponentConfig>(new UIComponentConfig());
        Wait(UILifeCycleComponent.Instance.Initialize());
    }

    public void Dispose()
    {
        Game.Close();
        SynchronizationContext.SetSynchronizationContext(null);
    }

    protected static UIComponent UI => UIComponent.Instance;

    protected static void Frame()
    {
        Loop.Tick(1 / 60.0);
        Game.Update();
        Game.LateUpdate();
    }

    /// <summary>Plays on until the task has ended, ten seconds at most.</summary>
    protected static T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    protected static void Wait(Task task)
    {
        for (var frames = 0; !task.IsCompleted; frames++)
        {
            Assert.True(frames < 600, "still waiting");
            Frame();
        }
        task.GetAwaiter().GetResult();
    }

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
