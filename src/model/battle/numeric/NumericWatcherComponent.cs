/*
 * Routes each published NumericChange to the watchers of its attribute. Load fills the table from
 * the types marked with NumericWatcherAttribute; the event handler looks the watchers up there and
 * runs them before it returns. NumericComponent stores the new value before it publishes, so a
 * watcher can already read it.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Hears of every change of one attribute; <see cref="NumericWatcherAttribute"/> says of which.</summary>
[FoundBy(typeof(NumericWatcherAttribute))]
public interface INumericWatcher
{
    /// <param name="id">The unit's <see cref="Entity.InstanceId"/>.</param>
    void Run(long id, long old_value, long new_value);
}

public sealed class NumericWatcherAttribute(NumericType type) : BaseAttribute
{
    public NumericType NumericType { get; } = type;
}

/// <summary>Passes the changes of attributes on to their watchers.</summary>
[SceneComponent(10)]
public sealed class NumericWatcherComponent : SceneComponent<NumericWatcherComponent>
{
    private readonly DicList<NumericType, INumericWatcher> allWatchers = [];

    internal void Awake() => Load();

    public void Load()
    {
        // Without this, a second Load would register the same watchers twice.
        allWatchers.Clear();
        // Each mark gets its own new instance, so a watcher needs a public parameterless
        // constructor and loses its state on a reload.
        foreach (var type in EventSystem.Instance.GetTypes(typeof(NumericWatcherAttribute)))
            foreach (NumericWatcherAttribute watched in type.GetCustomAttributes(typeof(NumericWatcherAttribute), false))
                allWatchers.Add(watched.NumericType, (INumericWatcher)Activator.CreateInstance(type)!);
    }

    public void Run(NumericType numeric_type, long id, long old_value, long new_value)
    {
        // Most attributes have none, and change many times a second.
        if (allWatchers[numeric_type] is not { } watchers) return;
        // An exception from one watcher keeps those after it from running.
        foreach (var watcher in watchers) watcher.Run(id, old_value, new_value);
    }
}

public sealed class NumericWatcherComponentAwakeSystem : AwakeSystem<NumericWatcherComponent>
{
    protected override void Awake(NumericWatcherComponent self) => self.Awake();
}

public sealed class NumericChangedEvent_NotifyWatcher : AEvent<NumericChange>
{
    protected override Task Run(NumericChange args)
    {
        // A change without a unit, or one published while no component exists, is dropped.
        if (args.parent != null)
            NumericWatcherComponent.Instance?.Run(args.numeric_type, args.parent.InstanceId, args.old_value, args.new_value);
        return Task.CompletedTask;
    }
}
