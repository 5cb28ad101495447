/*
 * Sets up the UI framework over a backend without a window, and drives its tasks by hand. Start
 * must run before any window is opened; Wait then stands in for the game's main loop, ticking
 * until a task is done.
 */
using System.Reflection;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Bench;

/// <summary>The framework with what windows need, and no picture.</summary>
public static class Windows
{
    public static void Start(params (string Name, string Xml)[] files)
    {
        Loop.Start(new NoWindow());
        Assets.Folder = null;
        var assets = files.ToDictionary(static file => file.Name, static file => UIFiles.Read(file.Name, file.Xml));
        // The canvas is built in code, since the framework is told below to look for it by this
        // name.
        assets["Canvas"] = Canvas.Create("Canvas", 0, Node.Pattern("Assets")).Node;
        // An unknown name gives null instead of an exception.
        Assets.Package.Made = assets.GetValueOrDefault;
        // Windows and life cycles declared in the benchmarks are found through their attributes in
        // this assembly.
        Game.EventSystem.Add(Assembly.GetExecutingAssembly());
        Game.Scene.AddComponent<YooAssetComponent, YooAssetComponentConfig>(YooAssetComponentConfigEx.Default());
        Wait(YooAssetComponent.InitializeAsync(""));
        Game.Scene.AddComponent<UniTaskLockComponent, int>(11);
        Game.Scene.AddComponent<RedDotComponent>();
        Game.Scene.AddComponent<UILifeCycleComponent, UILifeCycleComponentConfig>(new("Canvas", 920, 10, null));
        Game.Scene.AddComponent<UIComponent, UIComponentConfig>(new UIComponentConfig());
        Wait(UILifeCycleComponent.Instance.Initialize());
    }

    public static T Wait<T>(Task<T> task)
    {
        // The cast picks the overload below; without it this method would call itself forever.
        Wait((Task)task);
        return task.Result;
    }

    public static void Wait(Task task)
    {
        // There is no time limit: a task that never completes keeps this loop running.
        while (!task.IsCompleted)
        {
            Loop.Tick(1 / 60.0);
            Game.Update();
        }
        // Throws a failed task's own exception, not one wrapped in an AggregateException.
        task.GetAwaiter().GetResult();
    }
}
