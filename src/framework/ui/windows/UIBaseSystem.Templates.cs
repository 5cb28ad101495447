using Zanpari.Engine;

namespace Zanpari.Framework;

internal sealed class TplRebuild
{
    public int latest;
    public bool is_running;
}

/// <summary>Makes and destroys the templates of a window, or of a template in it.</summary>
public static partial class UIBaseSystem
{
    /// <summary>Makes a template of a class from its own UI asset under a node of this window, and completes when it is shown.</summary>
    public static async Task<T> CreateTpl<T>(this UIBase self, Node parent, IUIParam? open_param = null, string group_name = "")
        where T : Entity => (T)await self.CreateTpl(typeof(T), parent, open_param, group_name);

    public static async Task<Entity> CreateTpl(
        this UIBase self, Type type, Node parent, IUIParam? open_param = null, string group_name = "") =>
        (await self.CreateTpls(type, parent, [open_param], group_name))[0];

    /// <summary>Makes one template for each parameter, all at once; returns them in this order.</summary>
    public static async Task<T[]> CreateTpls<T>(this UIBase self, Node parent, IEnumerable<IUIParam?> open_params, string group_name = "")
        where T : Entity => Array.ConvertAll(await self.CreateTpls(typeof(T), parent, open_params, group_name), static tpl => (T)tpl);

    public static async Task<Entity[]> CreateTpls(
        this UIBase self, Type type, Node parent, IEnumerable<IUIParam?> open_params, string group_name = "")
    {
        using var change = new TplChange(self);
        using var tasks = ListComponent<Task<Entity>>.Create();
        foreach (var open_param in open_params)
            tasks.Add(self._CreateShownTpl(type, parent, open_param, group_name));
        return await Task.WhenAll(tasks.List);
    }

    /// <summary>Makes a number of templates. Those beyond the parameters get none.</summary>
    public static async Task<T[]> CreateTpls<T>(
        this UIBase self, Node parent, int count, IEnumerable<IUIParam?>? open_params = null, string group_name = "") where T : Entity =>
        Array.ConvertAll(await self.CreateTpls(typeof(T), parent, count, open_params, group_name), static tpl => (T)tpl);

    public static Task<Entity[]> CreateTpls(
        this UIBase self, Type type, Node parent, int count, IEnumerable<IUIParam?>? open_params = null, string group_name = "") =>
        self.CreateTpls(type, parent, (open_params ?? []).Concat(Enumerable.Repeat<IUIParam?>(null, count)).Take(count), group_name);

    /// <summary>
    /// Destroys the group's templates under a node and makes one for each parameter. Calls that overlap leave the rows of the last one.
    /// A list that the player has scrolled keeps its place.
    /// </summary>
    public static Task<T[]> ReplaceTpls<T>(this UIBase self, Node parent, IEnumerable<IUIParam?> open_params, string group_name = "")
        where T : Entity
    {
        var items = open_params.ToArray();
        return self._Replace(parent, group_name, () => self.CreateTpls<T>(parent, items, group_name));
    }

    /// <summary>The same for rows of several classes. They are made one by one, since their assets may load in any order.</summary>
    public static Task<Entity[]> ReplaceTpls(
        this UIBase self, Node parent, IEnumerable<(Type type, IUIParam open_param)> rows, string group_name = "")
    {
        var items = rows.ToArray();
        return self._Replace(parent, group_name, async () =>
        {
            var made = new List<Entity>();
            foreach (var (type, open_param) in items) made.Add(await self.CreateTpl(type, parent, open_param, group_name));
            return made.ToArray();
        });
    }

    private static async Task<T[]> _Replace<T>(this UIBase self, Node parent, string group_name, Func<Task<T[]>> create) where T : Entity
    {
        if (!self.rebuilds.TryGetValue((parent, group_name), out var rebuild)) self.rebuilds[(parent, group_name)] = rebuild = new();
        var request = ++rebuild.latest;
        while (rebuild.is_running) await Wait.NextFrame();
        self.CheckAlive();
        if (request != rebuild.latest) return [.. Current().Select(static tpl => tpl.ui).OfType<T>()];

        rebuild.is_running = true;
        var list = parent.GetAbove<ScrollView>();
        list?.Hold();
        try
        {
            await _DestroyTpls(Current());
            self.CheckAlive();
            return await create();
        }
        finally
        {
            rebuild.is_running = false;
            list?.Release();
        }

        IEnumerable<UITemplate> Current() => self.tpls.GetAll(group_name).Where(tpl => tpl.gameobject.Parent == parent);
    }

    /// <summary>Makes a template of a node that is in this window's own asset.</summary>
    public static async Task<T> AddTpl<T>(
        this UIBase self, Node target, IUIParam? open_param = null, string group_name = "", bool set_go_active = true) where T : Entity
    {
        using var change = new TplChange(self);
        var is_shown = set_go_active || target.Active;
        var component = await self._DoCreateTpl(typeof(T), null, target, open_param, group_name);
        if (is_shown) await UIComponent.Instance.Active(component.GetParent<UITemplate>());
        return (T)component;
    }

    public static Task DestroyTpl(this UIBase self, Entity tpl) =>
        tpl.IsDisposed ? Task.CompletedTask : _DestroyTpl(tpl.GetParent<UITemplate>());

    public static Task DestroyTpl(this UIBase self, IEnumerable<Entity> tpls) =>
        _DestroyTpls(tpls.Where(static tpl => !tpl.IsDisposed).Select(static tpl => tpl.GetParent<UITemplate>()));

    public static Task DestroyAllTpl(this UIBase self) => _DestroyTpls(self.tpls.GetAll());

    public static Task DestroyTplByGroupName(this UIBase self, string group_name) => _DestroyTpls(self.tpls.GetAll(group_name));

    private static Task _DestroyTpls(IEnumerable<UITemplate> tpls) => Task.WhenAll(tpls.Reverse().Select(_DestroyTpl));

    private static async Task _DestroyTpl(UITemplate tpl)
    {
        if (tpl.IsDisposed) return;
        using var change = new TplChange(tpl);
        await UIComponent.Instance._End(tpl);
    }

    private static async Task<Entity> _CreateShownTpl(this UIBase self, Type type, Node parent, IUIParam? open_param, string group_name)
    {
        var component = await self._DoCreateTpl(type, parent, null, open_param, group_name);
        await UIComponent.Instance.Active(component.GetParent<UITemplate>());
        return component;
    }

    private static async Task<Entity> _DoCreateTpl(
        this UIBase self, Type type, Node? parent, Node? game_object, IUIParam? open_param, string group_name)
    {
        var windows = UIComponent.Instance;
        var name = type.Name;
        var asset = windows._ComponentName2Asset(name);
        var tpl = self.AddChild<UITemplate>();
        tpl.open_param = open_param;
        var component = tpl.AddComponent(type);
        try
        {
            if (game_object == null)
            {
                game_object = await tpl.InternalInstantiate(
                    asset, parent, windows.uibase_lru_name.GetValueOrDefault(name, windows.config.ui_tpl_lru));
                tpl.CheckAlive();
                game_object?.MoveLast();
            }
            game_object?.Active = false;
            await UILifeCycleComponent.Instance.HandleAwake(tpl, game_object, name, self.Domain);
            tpl.CheckAlive();
        }
        catch when (!tpl.IsDisposed)
        {
            await UIComponentSystem._Discard(tpl);
            throw;
        }
        tpl.group_name = group_name;
        self.tpls.Add(group_name, tpl);
        windows._OnCreated(tpl);
        return component;
    }

    /// <summary>
    /// Counts the templates that come and go in a window. When the last new one with buttons has come into a shown window, taps and
    /// visits that still wait are dropped: they were meant for what was there before.
    /// </summary>
    private readonly struct TplChange : IDisposable
    {
        private readonly UIBase? _window;

        public TplChange(UIBase container)
        {
            _window = container.Domain as UIBase;
            if (_window != null) _window.tpl_changing++;
        }

        public void Dispose()
        {
            if (_window is not { IsDisposed: false }) return;
            _window.tpl_changing--;
            if (_window is not { is_active: true, tpl_changing: 0, new_btn_add: true }) return;
            _window.new_btn_add = false;
            _window.DropWaiting();
        }
    }
}
