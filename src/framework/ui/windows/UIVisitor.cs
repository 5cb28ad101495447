namespace Zanpari.Framework;

/// <summary>
/// Works on open windows from outside, under the same lock as each window's taps and events. Code that holds a window's lock
/// already must not wait for a visit of the same window.
/// </summary>
public static class UIVisitor
{
    /// <summary>Visits the first shown window of a class; without one nothing happens.</summary>
    public static Task VisitOne<T>(Func<Entity, Task> visit) where T : Entity => VisitOne(typeof(T), visit);

    public static Task VisitOne<T>(Action<Entity> visit) where T : Entity => VisitOne(typeof(T), visit);
    public static Task VisitOne(Type type, Func<Entity, Task> visit) => Visit(UIComponent.Instance.GetOne(type), visit);
    public static Task VisitOne(Type type, Action<Entity> visit) => VisitOne(type, AsTask(visit));
    public static async Task VisitOne(string name, Func<Entity, Task> visit) => await Visit(UIComponent.Instance.GetOne(name), visit);
    public static Task VisitOne(string name, Action<Entity> visit) => VisitOne(name, AsTask(visit));

    /// <summary>Visits all shown windows at once.</summary>
    public static async Task VisitAll(Func<UIBase, Task> visit)
    {
        using var windows = ListComponent<UIBase>.Create();
        UIComponent.Instance.GetAll(windows);
        await VisitEach(windows.List, visit);
    }

    public static Task VisitAll(Action<UIBase> visit) => VisitAll(AsTask(visit));

    public static Task VisitAll<T>(Func<Entity, Task> visit) where T : Entity => VisitAll(typeof(T), visit);
    public static Task VisitAll<T>(Action<Entity> visit) where T : Entity => VisitAll(typeof(T), visit);

    public static async Task VisitAll(Type type, Func<Entity, Task> visit)
    {
        using var windows = ListComponent<Entity>.Create();
        UIComponent.Instance.GetAll(type, windows);
        await VisitEach(windows.List, visit);
    }

    public static Task VisitAll(Type type, Action<Entity> visit) => VisitAll(type, AsTask(visit));

    /// <summary>Visits all windows of a layer, hidden ones too.</summary>
    public static async Task VisitAll(UILayer layer, Func<UIBase, Task> visit)
    {
        using var windows = ListComponent<UIBase>.Create();
        UIComponent.Instance.GetAll(layer, windows);
        await VisitEach(windows.List, visit);
    }

    public static Task VisitAll(UILayer layer, Action<UIBase> visit) => VisitAll(layer, AsTask(visit));

    public static bool IsOpen<T>() where T : Entity => UIComponent.Instance.IsOpening<T>();
    public static bool IsOpen(string name) => UIComponent.Instance.IsOpening(name);

    /// <summary>Whether a layer has any window, shown or hidden.</summary>
    public static bool IfAny(UILayer layer)
    {
        using var windows = ListComponent<UIBase>.Create();
        UIComponent.Instance.GetAll(layer, windows);
        return windows.Count > 0;
    }

    private static async Task VisitEach<T>(List<T> windows, Func<T, Task> visit) where T : Entity
    {
        using var tasks = ListComponent<Task>.Create();
        foreach (var window in windows) tasks.Add(Visit(window, visit));
        await UniTaskEx.WhenAllOrFailed(tasks.List);
    }

    private static async Task Visit<T>(T? ui, Func<T, Task> visit) where T : Entity
    {
        if (ui == null) return;
        var uibase = ui as UIBase ?? ui.GetParent<UIBase>();
        using var held = await uibase.Lock(uibase.waiting);
        if (!uibase.IsDisposed) await visit(ui);
    }

    private static Func<T, Task> AsTask<T>(Action<T> visit) => ui =>
    {
        visit(ui);
        return Task.CompletedTask;
    };
}
