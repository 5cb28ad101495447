using System.Diagnostics;
using System.Reflection;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Tests;

/// <summary>
/// The game without a window, in virtual time: a fresh framework with the modules that the tests are for and the tests' own classes, and
/// a log that the test can read.
/// </summary>
public abstract class World : IDisposable
{
    private static readonly Assembly[] Modules =
    [
        .. from module in Assembly.GetExecutingAssembly().GetReferencedAssemblies()
           where module.Name is "Zanpari.Model" or "Zanpari.View"
           orderby module.Name
           select Assembly.Load(module),
        Assembly.GetExecutingAssembly(),
    ];

    protected readonly TestLog Logged = new();

    /// <summary>The machine that the game runs on, as far as there is one.</summary>
    protected readonly NoWindow Machine = new();

    protected World(IBackend? window = null) => Restart(window ?? Machine);

    /// <summary>The game's own runner is on the stage, so a frame of the engine is a frame of the game.</summary>
    protected static bool HasRunner { get; set; }

    /// <summary>An empty stage and a fresh framework, on the same machine unless another is given.</summary>
    protected void Restart(IBackend? window = null)
    {
        Loop.Start(window ?? Loop.Backend);
        HasRunner = false;
        Assets.Folder = null;
        Log.SetLog(Logged);
        Log.log_level = LogLevel.Debug;
        foreach (var module in Modules) Game.EventSystem.Add(module);
    }

    /// <summary>What the test makes itself is found before the built content.</summary>
    protected static void UseAssets(Func<string, object?>? find = null)
    {
        Assets.Package.Made = find;
        var config = YooAssetComponentConfigEx.Default();
        config.play_mode = PlayMode.Offline;
        Game.Scene.AddComponent<YooAssetComponent, YooAssetComponentConfig>(config);
        Finish(YooAssetComponent.InitializeAsync(""));
    }

    /// <summary>All that windows need. The assets come first.</summary>
    protected static void UseWindows()
    {
        Game.Scene.AddComponent<UniTaskLockComponent, int>(11);
        Game.Scene.AddComponent<RedDotComponent>();
        Game.Scene.AddComponent<UILifeCycleComponent, UILifeCycleComponentConfig>(new("Canvas", 920, 10, "Mask"));
        Game.Scene.AddComponent<UIComponent, UIComponentConfig>(new UIComponentConfig());
        Finish(UILifeCycleComponent.Instance.Initialize());
    }

    protected static void Frame(double seconds = 1.0 / 60)
    {
        Loop.Tick(seconds);
        if (HasRunner) return;
        Game.Update();
        Game.LateUpdate();
    }

    /// <summary>Runs frames of a tenth of a second.</summary>
    protected static void Play(double seconds)
    {
        for (var frames = (int)Math.Round(seconds * 10); frames > 0; frames--) Frame(0.1);
    }

    /// <summary>Plays on until the task has ended. After ten seconds time stands still, and only other threads go on.</summary>
    protected static T Finish<T>(Task<T> task)
    {
        Finish((Task)task);
        return task.Result;
    }

    protected static void Finish(Task task)
    {
        var start = Stopwatch.GetTimestamp();
        for (var frames = 0; !task.IsCompleted; frames++)
        {
            Assert.True(frames < 600 || Stopwatch.GetElapsedTime(start) < TimeSpan.FromSeconds(10), "still waiting");
            Frame(frames < 600 ? 1.0 / 60 : 0);
        }
        task.GetAwaiter().GetResult();
    }

    public virtual void Dispose()
    {
        Game.Close();
        Define.Reset();
        Log.SetLog(null);
        SynchronizationContext.SetSynchronizationContext(null);
    }
}

public sealed class TestLog : ILog
{
    public readonly List<string> Errors = [];
    public readonly List<string> Others = [];

    public IEnumerable<string> All => Errors.Concat(Others);

    public void Trace(string message) => Others.Add(message);
    public void Info(string message) => Others.Add(message);
    public void Debug(string message) => Others.Add(message);
    public void Warning(string message) => Others.Add(message);
    public void Error(string message) => Errors.Add(message);
}
