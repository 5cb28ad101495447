using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Opens and closes windows and walks through the pages.</summary>
public static partial class UIComponentSystem
{
    /// <summary>Opens a window over whatever is there and completes when it can be used.</summary>
    public static async Task<Entity> Open(this UIComponent self, string name, IUIParam? param = null)
    {
        var component = await self._DoCreate(name, param);
        var window = component.GetParent<UIBase>();
        await self._ShowNew(window, self.Active(window));
        return component;
    }

    public static async Task<T> Open<T>(this UIComponent self, IUIParam? param = null) where T : Entity =>
        (T)await self.Open(typeof(T).Name, param);

    /// <summary>Opens a page over the current one, which waits hidden. Null when the pages are changing already.</summary>
    public static async Task<Entity?> Push(this UIComponent self, string name, IUIParam? param = null)
    {
        if (!self._Begin()) return null;
        try
        {
            var component = await self._DoCreate(name, param);
            var page = component.GetParent<UIBase>();
            var previous = self.stack.Last?.Value.page;
            self._Enter(page, param);
            await self._ShowNew(
                page, previous is { is_active: true } ? self._ActiveAndDeactive(page, [previous], old_first: false) : self.Active(page));
            return component;
        }
        finally
        {
            self.excuting = false;
        }
    }

    public static async Task<T?> Push<T>(this UIComponent self, IUIParam? param = null) where T : Entity =>
        (T?)await self.Push(typeof(T).Name, param);

    /// <summary>Closes the current page and returns to the one below.</summary>
    public static async Task Pop(this UIComponent self)
    {
        if (!self._Begin()) return;
        try
        {
            if (self.stack.Count < 2)
                throw new InvalidOperationException("[UI] Invalid Pop Operation! stack.Count == 1");
            var top = self.stack.Last!.Value.page;
            if (!top.is_active) throw new InvalidOperationException("Invalid Operation!");

            var (below, param) = self.stack.Last.Previous!.Value;
            below.open_param = param;
            var showing = below.state == UILifeCycleState.Deactive
                ? self._ActiveAndDeactive(below, [top], old_first: false)
                : Task.CompletedTask;
            await self._Replace([top], below, showing);
        }
        finally
        {
            self.excuting = false;
        }
    }

    /// <summary>Opens a page and closes all others. Null when the pages are changing already.</summary>
    public static async Task<Entity?> ResetStack(this UIComponent self, string name, IUIParam? param = null)
    {
        if (!self._Begin()) return null;
        using var pages = ListComponent<UIBase>.Create();
        using var shown = ListComponent<UIBase>.Create();
        try
        {
            // The old pages stay on the stack until the new one is there, so whatever fails leaves a way back.
            var component = await self._DoCreate(name, param);
            var page = component.GetParent<UIBase>();
            for (var entry = self.stack.Last; entry != null; entry = entry.Previous)
            {
                pages.Add(entry.Value.page);
                if (entry.Value.page.is_active) shown.Add(entry.Value.page);
            }
            self._Enter(page, param);
            await self._Replace(pages.List, page, self._ShowNew(page, self._ActiveAndDeactive(page, shown.List, old_first: true)));
            return component;
        }
        finally
        {
            self.excuting = false;
        }
    }

    public static Task<Entity?> ResetStack(this UIComponent self, Type type, IUIParam? param = null) => self.ResetStack(type.Name, param);

    public static async Task<T?> ResetStack<T>(this UIComponent self, IUIParam? param = null) where T : Entity =>
        (T?)await self.ResetStack(typeof(T).Name, param);

    /// <summary>A handler that has waited may find its window gone already, which is all that it wants.</summary>
    public static Task Close(this UIComponent self, UIBase? window) => window == null ? Task.CompletedTask : self._DoClose(window);

    /// <summary>Closes one window of that class, if any is there.</summary>
    public static async Task CloseOne(this UIComponent self, string name)
    {
        if (self.uibases.TryGetDic(name, out var windows)) await self._DoClose(windows.Values.First());
    }

    /// <summary>Closes every window of a layer at once, hidden ones too. One that is just appearing is closed when its hooks end.</summary>
    /// <param name="except">Windows that stay.</param>
    public static async Task CloseAll(this UIComponent self, UILayer layer, Predicate<UIBase>? except = null)
    {
        using var windows = ListComponent<UIBase>.Create();
        self.GetAll(layer, windows);
        if (except != null) windows.List.RemoveAll(except);
        await Task.WhenAll(windows.List.ConvertAll(self.CloseWhenSettled));
    }

    /// <summary>Closes a window that may be just appearing, as soon as its hooks end. They must not wait for this themselves.</summary>
    public static async Task CloseWhenSettled(this UIComponent self, UIBase window)
    {
        bool IsChanging() => !window.IsDisposed && window.state is not (UILifeCycleState.Deactive or UILifeCycleState.Active);

        // A hook that waits under the window's token would hold up the caller for nothing.
        if (IsChanging()) _StopDispatch(window);
        while (IsChanging()) await Wait.NextFrame();
        await self._DoClose(window);
    }

    /// <summary>For a tap that now waits for the player, however long: its window gets its events again, though still no other tap.</summary>
    public static void ReleaseTapLocks(this UIComponent self)
    {
        foreach (var windows in self.uibases.Values)
            foreach (var window in windows.Values) window.tap_lock.UnWrap?.Dispose();
    }

    /// <summary>The class name of the current page; the empty text without any.</summary>
    public static string Peak(this UIComponent self) => self.stack.Last?.Value.page.component_name ?? "";

    internal static string _ComponentName2Asset(this UIComponent self, string name) => self.uibase_cname_2_pname.GetValueOrDefault(name)
        ?? throw new InvalidOperationException("[UI] " + name + " is not mark UIAlias! Check your code!");

    private static bool _Begin(this UIComponent self)
    {
        if (self.excuting)
        {
            Log.Error("[UI] excuting!");
            return false;
        }
        self.leaving = self.stack.Last?.Value.page;
        self.changes++;
        return self.excuting = true;
    }

    private static void _Enter(this UIComponent self, UIBase page, IUIParam? param) =>
        self.stack_node_cache.Add(page, self.stack.AddLast((page, param)));

    private static async Task<Entity> _DoCreate(this UIComponent self, string name, IUIParam? param)
    {
        var asset = self._ComponentName2Asset(name);
        // Nothing here is pooled: who has waited for an answer must not find another window in the place of his own.
        var window = self.AddChild<UIBase>();
        window.open_param = param;
        window.made_at = self.changes;
        var component = window.AddComponent(self.uibase_cname_2_type[name]);
        try
        {
            var lru = self.uibase_lru_name.GetValueOrDefault(name, self.config.ui_lru);
            var go = await window.InternalInstantiate(asset, null, lru);
            go?.Active = false;
            await UILifeCycleComponent.Instance.HandleAwake(window, go, name, window);
        }
        catch
        {
            await _Discard(window);
            throw;
        }
        self._OnCreated(window);
        return component;
    }

    /// <summary>Enters a new window or template at the registry.</summary>
    internal static void _OnCreated(this UIComponent self, UIBase container)
    {
        if (container.Domain is UIBase window)
            window.new_btn_add = container != window && (window.new_btn_add || container.all_btns.Count > 0);
        self.uibases.Add(container.component_name, container.InstanceId, container);
        container.cts = new CancellationTokenSource();
    }

    /// <summary>Ends a window or template whose making has failed, with all that it holds already.</summary>
    internal static async Task _Discard(UIBase container)
    {
        if (container.IsDisposed) return;
        try
        {
            await UILifeCycleComponent.Instance.HandleDestroy(container);
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
        container.Dispose();
    }

    /// <summary>Waits for the showing of a new window. One that can't appear is closed again.</summary>
    private static async Task _ShowNew(this UIComponent self, UIBase window, Task showing)
    {
        try
        {
            await showing;
        }
        catch when (!window.IsDisposed && window.state == UILifeCycleState.Deactive)
        {
            await self._DoClose(window);
            throw;
        }
    }

    /// <summary>Closes the old pages once the new one is there, even if its handler has failed at the last step.</summary>
    private static async Task _Replace(this UIComponent self, IReadOnlyList<UIBase> olds, UIBase page, Task showing)
    {
        try
        {
            await showing;
        }
        finally
        {
            if (showing.IsCompletedSuccessfully || page.is_active) await self._CloseAll(olds);
        }
    }

    private static async Task _DoClose(this UIComponent self, UIBase window)
    {
        if (!self.uibases.ContainSubKey(window.component_name, window.InstanceId)) return;
        if (window is UITemplate) throw new InvalidOperationException("[UI] Cannot close tpl, use destroy!");
        if (window.state is not (UILifeCycleState.Deactive or UILifeCycleState.Active))
            throw new InvalidOperationException("[UI] Invalid Operation!");
        await self._End(window);
    }

    private static async Task _CloseAll(this UIComponent self, IReadOnlyList<UIBase> windows)
    {
        using var tasks = ListComponent<Task>.Create();
        foreach (var window in windows) tasks.Add(self._DoClose(window));
        await Task.WhenAll(tasks.List);
    }

    /// <summary>The end of every window and template. It comes to its last step whatever fails on the way.</summary>
    internal static async Task _End(this UIComponent self, UIBase container)
    {
        if (!self.uibases.Remove(container.component_name, container.InstanceId)) return;
        try
        {
            await self.Deactive(container);
        }
        finally
        {
            if (!container.IsDisposed)
            {
                if (container is UITemplate tpl) tpl.GetParent<UIBase>().tpls.Remove(tpl.group_name, tpl);
                else if (self.stack_node_cache.Remove(container, out var entry)) self.stack.Remove(entry);
                container.cts = null;
                try
                {
                    await UILifeCycleComponent.Instance.HandleDestroy(container);
                }
                finally
                {
                    container.Dispose();
                }
            }
        }
    }
}
