using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

/// <summary>A fresh framework in virtual time, with this project's systems and handlers and a log that the test can read.</summary>
public abstract class World : IDisposable
{
    protected readonly TestLog Logged = new();

    protected World()
    {
        Loop.Start(new NoWindow());
        Log.SetLog(Logged);
        Log.log_level = LogLevel.Debug;
        Game.EventSystem.Add(Assembly.GetExecutingAssembly());
    }

    /// <summary>The test makes its assets itself. Only fonts and pictures come from the built content.</summary>
    protected static void UseAssets(Func<string, object?> find)
    {
        Assets.Folder = null;
        Assets.Package.Made = find;
        var config = YooAssetComponentConfigEx.Default();
        config.play_mode = PlayMode.Offline;
        Game.Scene.AddComponent<YooAssetComponent, YooAssetComponentConfig>(config);
        YooAssetComponent.InitializeAsync("").Wait();
    }

    protected static void Frame(double seconds = 1.0 / 60)
    {
        Loop.Tick(seconds);
        Game.Update();
        Game.LateUpdate();
    }

    /// <summary>Runs frames of a tenth of a second.</summary>
    protected static void Play(double seconds)
    {
        for (var frames = (int)Math.Round(seconds * 10); frames > 0; frames--)
            Frame(0.1);
    }

    public virtual void Dispose()
    {
        Game.Close();
        Log.SetLog(null);
        SynchronizationContext.SetSynchronizationContext(null);
    }
}

public sealed class TestLog : ILog
{
    public readonly List<string> Errors = [];
    public readonly List<string> Others = [];

    public void Trace(string message) => Others.Add(message);
    public void Info(string message) => Others.Add(message);
    public void Debug(string message) => Others.Add(message);
    public void Warning(string message) => Others.Add(message);
    public void Error(string message) => Errors.Add(message);
}
