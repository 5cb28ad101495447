/*
 * Creates templates inside a window or another template, shows them and takes them down again. The
 * UIBase extensions at the end hand their own container to the UIComponent methods. Creation runs
 * through _DoCreateTpl, which obtains a node, runs the awake hook and registers the template, and
 * then through Active; destruction runs through DestroyTpl into _End. Both hold a TplChange
 * meanwhile, which counts the running changes on the window.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Makes and destroys templates. Windows call the short forms of <see cref="UIBaseSystem"/>.</summary>
public static partial class UIComponentSystem
{
    public static async Task<Entity> CreateTpl(
        this UIComponent self, Type type, UIBase parent_container, Node parent_transform, IUIParam? open_param, string group_name)
    {
        using var change = new TplChange(parent_container);
        return await self._CreateShownTpl(type, parent_container, parent_transform, open_param, group_name);
    }

    /// <summary>Makes one template for each parameter, all at once; answers them in this order.</summary>
    public static async Task<Entity[]> CreateTpls(
        this UIComponent self, Type type, UIBase parent_container, Node parent_transform, IEnumerable<IUIParam?> open_params, string group_name)
    {
        using var change = new TplChange(parent_container);
        using var tasks = ListComponent<Task<Entity>>.Create();
        // No call is awaited in the loop, so the loads overlap under a single TplChange. If one
        // fails, WhenAll still waits for the rest before it throws, so the count isn't lowered
        // while others are loading.
        foreach (var open_param in open_params)
            tasks.Add(self._CreateShownTpl(type, parent_container, parent_transform, open_param, group_name));
        return await Task.WhenAll(tasks.List);
    }

    /// <summary>Makes a number of templates. Those beyond the parameters get none.</summary>
    public static Task<Entity[]> CreateTpls(
        this UIComponent self, Type type, UIBase parent_container, Node parent_transform, int count, IEnumerable<IUIParam?>? open_params,
        string group_name) =>
        self.CreateTpls(type, parent_container, parent_transform, Fill(open_params, count), group_name);

    /// <summary>Makes a template of a node that is there already.</summary>
    public static async Task<T> AddTpl<T>(
        this UIComponent self, UIBase parent_container, Node game_object, IUIParam? open_param, string group_name) where T : Entity
    {
        using var change = new TplChange(parent_container);
        // Must be read first, because _DoCreateTpl hides the node. A node that was hidden gets its
        // template but stays hidden, and its show hooks don't run here.
        var was_active = game_object.Active;
        var component = await self._DoCreateTpl(typeof(T), parent_container, null, game_object, open_param, group_name);
        if (was_active)
            await self.Active(component.GetParent<UITemplate>());
        return (T)component;
    }

    public static async Task DestroyTpl(this UIComponent self, UITemplate container)
    {
        if (container.IsDisposed)
            return;
        // Finds the window through the container's Domain before _End disposes the container.
        using var change = new TplChange(container);
        // _End takes the template out of the registry before its first await, so a second call
        // during the hide hooks returns without destroying it twice.
        await self._End(container);
    }

    public static async Task DestroyTpls(this UIComponent self, IEnumerable<UITemplate> container_list)
    {
        // The copy is needed because _End removes each template from its parent's tpls, which may
        // be the source of this very sequence, as with DestroyTplByGroupName.
        using var containers = ListComponent<UITemplate>.Create();
        containers.List.AddRange(container_list);
        using var tasks = ListComponent<Task>.Create();
        for (var i = containers.Count - 1; i >= 0; i--)
            tasks.Add(self.DestroyTpl(containers[i]));
        await Task.WhenAll(tasks.List);
    }

    private static async Task<Entity> _CreateShownTpl(
        this UIComponent self, Type type, UIBase parent_container, Node parent_transform, IUIParam? open_param, string group_name)
    {
        var component = await self._DoCreateTpl(type, parent_container, parent_transform, null, open_param, group_name);
        await self.Active(component.GetParent<UITemplate>());
        return component;
    }

    private static async Task<Entity> _DoCreateTpl(
        this UIComponent self, Type type, UIBase parent_container, Node? parent_transform, Node? game_object, IUIParam? open_param,
        string group_name)
    {
        var name = type.Name;
        // Looked up before anything is made, so a class without an asset name throws with nothing
        // to clean up. AddTpl needs the name too, though its node is already there.
        var asset = self._ComponentName2Asset(name);
        var tpl = parent_container.AddChild<UITemplate>(true);
        tpl.open_param = open_param;
        var component = tpl.AddComponent(type, true);
        // Marks this life of the template. Other code may end it during the awaits below, and
        // comparing the id tells whether tpl is still the one made here.
        var life = tpl.InstanceId;
        try
        {
            if (game_object == null)
            {
                var lru = self.uibase_lru_name.GetValueOrDefault(name, self.config.ui_tpl_lru);
                game_object = await tpl.InternalInstantiate(asset, parent_transform, lru);
                tpl.CheckAlive(life);
                game_object?.MoveLast();
            }
            game_object?.Active = false;
            await UILifeCycleComponent.Instance.HandleUITplAwake(tpl, game_object, name, parent_container.Domain);
            tpl.CheckAlive(life);
        }
        catch when (tpl.InstanceId == life)
        {
            // The template isn't in uibases yet, so _End would return without doing anything;
            // _Discard runs the destroy hook and disposes it directly. If the life has already
            // ended, the filter lets the exception pass without touching tpl.
            await _Discard(tpl);
            throw;
        }
        // Registered only after the awake hook has succeeded. _End later needs this group name to
        // take the template out of the parent's tpls.
        tpl.group_name = group_name;
        parent_container.tpls.Add(group_name, tpl);
        self._OnCreated(tpl);
        return component;
    }

    /// <summary>
    /// With parameters [a] and count 3 it yields a, null, null; with [a, b] and count 1 only a. A
    /// null sequence gives null each time.
    /// </summary>
    private static IEnumerable<IUIParam?> Fill(IEnumerable<IUIParam?>? open_params, int count)
    {
        using var given = open_params?.GetEnumerator();
        for (var i = 0; i < count; i++)
            yield return given?.MoveNext() == true ? given.Current : null;
    }

    /// <summary>While templates of a window come or go, its dispatch isn't renewed; after the last of them it may be.</summary>
    private readonly struct TplChange : IDisposable
    {
        private readonly UIBase? _window;
        private readonly long _life;

        public TplChange(UIBase container)
        {
            // Overlapping changes add up: two creations in one window take its counter to 2, and
            // it is back at 0 only when both have ended. Without a window in Domain the struct
            // does nothing.
            _window = container.Domain as UIBase;
            if (_window == null)
                return;
            _life = _window.InstanceId;
            _window.tpl_changing++;
        }

        public void Dispose()
        {
            // The window may have been closed while a template was loading. A different InstanceId
            // means that the counted life is over, so neither counter nor dispatch is touched.
            if (_window == null || _window.InstanceId != _life)
                return;
            _window.tpl_changing--;
            UIComponent.Instance._RestartDispatch(_window);
        }
    }
}

public static partial class UIBaseSystem
{
    /// <summary>Makes a template of a class from its own UI asset under a node of this window, and answers when it is shown.</summary>
    public static async Task<T> CreateTpl<T>(this UIBase self, Node parent, IUIParam? open_param = null, string group_name = "")
        where T : Entity => (T)await self.CreateTpl(typeof(T), parent, open_param, group_name);

    public static Task<Entity> CreateTpl(this UIBase self, Type type, Node parent, IUIParam? open_param = null, string group_name = "") =>
        UIComponent.Instance.CreateTpl(type, self, parent, open_param, group_name);

    /// <summary>Makes one template for each parameter.</summary>
    public static async Task<T[]> CreateTpls<T>(this UIBase self, Node parent, IEnumerable<IUIParam?> open_params, string group_name = "")
        where T : Entity => Array.ConvertAll(
            await UIComponent.Instance.CreateTpls(typeof(T), self, parent, open_params, group_name), static tpl => (T)tpl);

    /// <summary>Makes a number of templates; those beyond the parameters get none.</summary>
    public static async Task<T[]> CreateTpls<T>(
        this UIBase self, Node parent, int count, IEnumerable<IUIParam?>? open_params = null, string group_name = "") where T : Entity =>
        Array.ConvertAll(await self.CreateTpls(typeof(T), parent, count, open_params, group_name), static tpl => (T)tpl);

    public static Task<Entity[]> CreateTpls(
        this UIBase self, Type type, Node parent, int count, IEnumerable<IUIParam?>? open_params = null, string group_name = "") =>
        UIComponent.Instance.CreateTpls(type, self, parent, count, open_params, group_name);

    /// <summary>Makes a template of a node that stands in this window's own asset.</summary>
    public static Task<T> AddTpl<T>(
        this UIBase self, Node target, IUIParam? open_param = null, string group_name = "", bool set_go_active = true) where T : Entity
    {
        // Lets UIComponent.AddTpl find an active node and so show the template; otherwise the
        // node's own state decides.
        if (set_go_active)
            target.Active = true;
        return UIComponent.Instance.AddTpl<T>(self, target, open_param, group_name);
    }

    public static Task DestroyTpl(this UIBase self, Entity tpl) =>
        tpl.IsDisposed ? Task.CompletedTask : UIComponent.Instance.DestroyTpl(tpl.GetParent<UITemplate>());

    /// <summary>
    /// The query is lazy and runs when DestroyTpls copies it; disposed entities are dropped before
    /// their parent is asked for.
    /// </summary>
    public static Task DestroyTpl(this UIBase self, IEnumerable<Entity> tpls) =>
        UIComponent.Instance.DestroyTpls(tpls.Where(static tpl => !tpl.IsDisposed).Select(static tpl => tpl.GetParent<UITemplate>()));

    public static Task DestroyAllTpl(this UIBase self) =>
        self.tpls.Count == 0 ? Task.CompletedTask : UIComponent.Instance.DestroyTpls(self.tpls.GetAll());

    public static Task DestroyTplByGroupName(this UIBase self, string group_name) =>
        self.tpls[group_name] is { } group ? UIComponent.Instance.DestroyTpls(group) : Task.CompletedTask;
}
