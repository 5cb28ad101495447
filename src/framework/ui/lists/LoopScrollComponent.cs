using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Returns what the row of an item is opened with.</summary>
public delegate IUIParam? GetUIParam(int index);

/// <summary>Shows a parameter in a row.</summary>
public delegate Task RefreshUI(Entity ui, IUIParam? param);

/// <summary>
/// The scrolling lists of a window whose rows are templates. The window binds each list once, after its own binding; from then on it
/// sets the list's <c>totalCount</c> and calls <c>Refresh</c> when its data has changed.
/// </summary>
public sealed class LoopScrollComponent : Entity
{
    public readonly Dictionary<LoopScrollRectBase, LoopScroll> scrolls = [];
}

public static class LoopScrollComponentSystem
{
    public static void Init(
        LoopScrollRectBase scroll, UIBase ui_base, GetUIParam param_getter, RefreshUI refresh_ui, Type tpl_type, string group_name = "")
    {
        var self = _GetOrAdd(ui_base);
        if (!self.scrolls.TryGetValue(scroll, out var binding))
            self.scrolls.Add(scroll, binding = self.AddChild<LoopScroll>(true));
        binding.Init(scroll, ui_base, param_getter, refresh_ui, tpl_type, group_name);
    }

    /// <summary>Shows the list from its start, with what the window's data say now.</summary>
    public static Task Refresh(LoopScrollRectBase scroll) => scroll.RefreshCells();

    /// <summary>Shows what the window's data say now, and leaves the list where it is scrolled to.</summary>
    public static Task RefreshInPlace(LoopScrollRectBase scroll) =>
        scroll.RefillCells(scroll.GetFirstItem(out var offset), contentOffset: offset);

    public static float GetVerticalNormalizedPosition(LoopScrollRectBase scroll) => scroll.verticalNormalizedPosition;

    public static void SetVerticalNormalizedPosition(LoopScrollRectBase scroll, float value) => scroll.SetNormalizedPosition(value, 1);

    internal static void Reset(this LoopScrollComponent self) => self.scrolls.Clear();

    private static LoopScrollComponent _GetOrAdd(UIBase parent) =>
        parent.GetComponent<LoopScrollComponent>() ?? parent.AddComponent<LoopScrollComponent>(true);
}

public sealed class LoopScrollComponentAwakeSystem : AwakeSystem<LoopScrollComponent>
{
    protected override void Awake(LoopScrollComponent self) => self.Reset();
}

public sealed class LoopScrollComponentDestroySystem : DestroySystem<LoopScrollComponent>
{
    protected override void Destroy(LoopScrollComponent self) => self.Reset();
}

/// <summary>One list: where its rows come from, and those that wait for their next item.</summary>
public sealed class LoopScroll : Entity
{
    internal GetUIParam? param_getter;
    internal RefreshUI? refresh_ui;

    /// <summary>The template of each row that was made here, waiting ones too.</summary>
    internal readonly Dictionary<Node, Entity> go_ui_map = [];

    internal LoopScrollRectBase? scroll;
    internal readonly Queue<Node> pool = [];
    internal UIBase? ui_base;
    internal Type? tpl_type;
    internal string group_name = "";
}

public static class LoopScrollSystem
{
    internal static void Init(
        this LoopScroll self, LoopScrollRectBase scroll, UIBase ui_base, GetUIParam param_getter, RefreshUI refresh_ui, Type tpl_type,
        string group_name)
    {
        self.scroll = scroll;
        self.ui_base = ui_base;
        self.tpl_type = tpl_type;
        self.group_name = group_name;
        self.param_getter = param_getter;
        self.refresh_ui = refresh_ui;
        scroll.Register(self._Create, self._Recycle, self._RefreshUI);
    }

    /// <summary>Rows that wait are used first; those that are missing are made all at once.</summary>
    internal static async Task _Create(this LoopScroll self, List<int> index_list, int start, Action<Node> handler)
    {
        while (start < index_list.Count && self.pool.TryDequeue(out var row))
        {
            // A window that rebuilds its templates may have destroyed the list's rows with them.
            if (self.go_ui_map[row].Parent is not UIBase { gameobject: var go } tpl || go != row) continue;
            // It slept while its window was shown, and would get no events.
            if (!tpl.is_active)
            {
                tpl.open_param = self.param_getter!(index_list[start]);
                await UIComponent.Instance.Active(tpl);
                if (self.IsDisposed) return;
            }
            handler(row);
            start++;
        }
        if (start == index_list.Count) return;

        var life = self.InstanceId;
        using var open_params = ListComponent<IUIParam?>.Create();
        for (; start < index_list.Count; start++) open_params.Add(self.param_getter!(index_list[start]));
        var rows = await self.ui_base!.CreateTpls(self.tpl_type!, self.scroll!.Node, open_params.List, self.group_name);
        if (self.InstanceId != life) return;
        foreach (var row in rows)
        {
            var go = row.GetParent<UIBase>().gameobject;
            self.go_ui_map[go] = row;
            go.Active = true;
            handler(go);
        }
    }

    internal static void _Recycle(this LoopScroll self, Node go, int index)
    {
        go.SetParent(self.scroll!.Node);
        go.Active = false;
        self.pool.Enqueue(go);
    }

    internal static Task _RefreshUI(this LoopScroll self, Node go, int index) =>
        go.Active && self.go_ui_map.TryGetValue(go, out var ui) ? self.refresh_ui!(ui, self.param_getter!(index)) : Task.CompletedTask;

    internal static void Reset(this LoopScroll self)
    {
        self.go_ui_map.Clear();
        self.pool.Clear();
        self.scroll?.UnRegister();
        self.scroll?.StopMovement();
        self.param_getter = null;
        self.refresh_ui = null;
        self.ui_base = null;
        self.tpl_type = null;
        self.scroll = null;
        self.group_name = "";
    }
}

public sealed class LoopScrollAwakeSystem : AwakeSystem<LoopScroll>
{
    protected override void Awake(LoopScroll self) => self.Reset();
}

public sealed class LoopScrollDestroySystem : DestroySystem<LoopScroll>
{
    protected override void Destroy(LoopScroll self) => self.Reset();
}
