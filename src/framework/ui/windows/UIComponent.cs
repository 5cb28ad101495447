using System.Reflection;

namespace Zanpari.Framework;

/// <summary>Whether a window may open beside another one.</summary>
public delegate bool UIOpenRules(UIBase opening, UIBase other);

public sealed class UIComponentConfig(UIOpenRules? open_rules = null)
{
    /// <summary>The cache groups of window and template assets whose class names none.</summary>
    public string ui_lru { get; set; } = "UI";
    public string ui_tpl_lru { get; set; } = "UITemplate";

    public UIOpenRules? open_rules { get; } = open_rules;
}

/// <summary>
/// Knows every open window and template, and the stack of pages that the player has walked into. Pages come and go by
/// <c>Push</c>, <c>Pop</c> and <c>ResetStack</c>; everything else opens over them by <c>Open</c> and goes by <c>Close</c>.
/// </summary>
public sealed class UIComponent : Entity
{
    /// <summary>By class name and instance id.</summary>
    public readonly DicDic<string, long, UIBase> uibases = [];

    internal readonly Dictionary<string, Type> uibase_cname_2_type = [];

    /// <summary>The UI asset of each class.</summary>
    internal readonly Dictionary<string, string> uibase_cname_2_pname = [];

    internal readonly Dictionary<string, string> uibase_lru_name = [];

    /// <summary>The pages, the shown one last, each with the parameter that it was opened with.</summary>
    public readonly LinkedList<(UIBase page, IUIParam? param)> stack = [];

    internal readonly Dictionary<UIBase, LinkedListNode<(UIBase page, IUIParam? param)>> stack_node_cache = [];

    /// <summary>The pages are changing; no other change begins meanwhile.</summary>
    internal bool excuting;

    /// <summary>The page that was shown when the last change began.</summary>
    internal UIBase? leaving;

    /// <summary>How often the pages have begun to change.</summary>
    internal int changes;

    public static UIComponent Instance { get; internal set; } = null!;

    public UIComponentConfig config { get; internal set; } = null!;

    public override void Dispose()
    {
        if (IsDisposed) return;
        base.Dispose();
        Instance = null!;
        uibases.Clear();
        uibase_cname_2_type.Clear();
        uibase_cname_2_pname.Clear();
        uibase_lru_name.Clear();
        stack.Clear();
        stack_node_cache.Clear();
    }
}

public sealed class UIComponentAwakeSystem : AwakeSystem<UIComponent, UIComponentConfig>
{
    protected override void Awake(UIComponent self, UIComponentConfig config)
    {
        self.config = config;
        UIComponent.Instance = self;
        foreach (var type in EventSystem.Instance.GetTypes(typeof(UIAliasAttribute)))
        {
            var alias = type.GetCustomAttribute<UIAliasAttribute>()!.alias;
            self.uibase_cname_2_type[type.Name] = type;
            self.uibase_cname_2_pname[type.Name] = string.IsNullOrEmpty(alias) ? type.Name : alias;
        }
        foreach (var type in EventSystem.Instance.GetTypes(typeof(UILruAttribute)))
            if (type.GetCustomAttribute<UILruAttribute>() is { lru_name: { Length: > 0 } name })
                self.uibase_lru_name.Add(type.Name, name);
    }
}
