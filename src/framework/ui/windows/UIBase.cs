using System.Diagnostics.CodeAnalysis;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The life-cycle state of a window or template. Sets of them say who gets an event.</summary>
[Flags]
public enum UILifeCycleState
{
    Deactive = 1,
    BeforeShow = 2,
    AfterShow = 4,
    Active = 8,
    BeforeHide = 16,
    AfterHide = 32,
}

/// <summary>What a tap on one button of a window does.</summary>
public delegate Task ButtonClickBinder();

/// <summary>Names, level by level from the window down, the template in which a button is looked for.</summary>
public delegate (string name, int index) GetTplName(int level);

/// <summary>
/// A window on the screen: its nodes, its state, its buttons and the templates in it. The window's own class, with its data,
/// is a component of it.
/// </summary>
public class UIBase : Entity
{
    internal CancellationTokenSource? _cts;
    private CancellationTokenSource? _waiting;

    public Node gameobject { get; internal set; } = null!;
    public UIConfig? ui_config { get; internal set; }
    public ReferenceBinder? binder { get; internal set; }
    public IUIAnimation? animator { get; internal set; }

    /// <summary>The name of the window's own class.</summary>
    public string component_name { get; internal set; } = "";

    public IUIParam? open_param { get; internal set; }

    public UILifeCycleState state
    {
        get;
        internal set
        {
            if (value != field && value == UILifeCycleState.Deactive) this.StopJobs();
            field = value;
        }
    }

    /// <summary>The running jobs by key. They end when this is hidden, also if it is a template.</summary>
    internal readonly Dictionary<object, CancellationTokenSource> jobs = [];

    /// <summary>The rebuilds of templates, by the node and group that they fill.</summary>
    internal readonly Dictionary<(Node, string), TplRebuild> rebuilds = [];

    /// <summary>The buttons, and at the same places what a tap on each does.</summary>
    public readonly List<IButtonClickedEvent> all_btns = [];
    public readonly List<ButtonClickBinder> all_binders = [];

    /// <summary>The templates made in this window, by group.</summary>
    public readonly DicList<string, UITemplate> tpls = [];

    /// <summary>The window's lock, while a tap holds it.</summary>
    internal EntityRef<UniTaskLock> tap_lock;

    /// <summary>How often the pages had changed when the window was asked for.</summary>
    internal int made_at;

    /// <summary>The hook that fills the window or template before it is shown.</summary>
    internal Task preparation = Task.CompletedTask;

    /// <summary>How many templates are coming or going anywhere in the window.</summary>
    internal int tpl_changing;

    /// <summary>Templates with buttons have come since waiting taps were last dropped.</summary>
    internal bool new_btn_add;

    /// <summary>The window that this belongs to: itself, or the one around a template.</summary>
    public new Entity Domain
    {
        get => domain!;
        internal set => domain = value;
    }

    /// <summary>The window's own class.</summary>
    public Entity ui => GetComponent(UIComponent.Instance.uibase_cname_2_type[component_name]);

    public bool is_active => state == UILifeCycleState.Active;

    /// <summary>What a tap on one of its buttons does hasn't ended, and it takes no other.</summary>
    public bool is_tap_running => ui_config is { canvas_group.CatchesHits: false };

    /// <summary>Setting it ends every wait under the old token.</summary>
    internal CancellationTokenSource? cts
    {
        get => _cts;
        set
        {
            _cts?.Cancel();
            _cts = value;
            DropWaiting();
        }
    }

    /// <summary>Ends when the window is hidden or closed; for waits, tweens and loads that serve only what is seen.</summary>
    public CancellationToken token => TokenOf(_cts);

    /// <summary>What waited under its token has been cancelled for good. It may not be disposed yet.</summary>
    internal bool is_ending => _cts is not { IsCancellationRequested: false };

    /// <summary>For taps and visits that wait for the lock: also cancels if the buttons have been rebound since.</summary>
    internal CancellationToken waiting => TokenOf(_waiting);

    /// <summary>The path from the window down, by which guides name a template.</summary>
    public virtual string nested_name => component_name;

    /// <summary>The canvas of the window's layer.</summary>
    public virtual Canvas? canvas { get; internal set; }

    internal void DropWaiting()
    {
        _waiting?.Cancel();
        _waiting = _cts == null ? null : new CancellationTokenSource();
    }

    private CancellationToken TokenOf(CancellationTokenSource? source) =>
        (source ?? throw new ArgumentNullException(component_name + " destoryed!")).Token;

    /// <summary>Call after an await: cancels the calling task if the window was destroyed in the meantime.</summary>
    internal void CheckAlive()
    {
        if (IsDisposed) throw new OperationCanceledException("the window has been closed");
    }

    /// <summary>However it ends, nobody finds it any more.</summary>
    public override void Dispose()
    {
        if (!IsDisposed) UIComponent.Instance.uibases.Remove(component_name, InstanceId);
        base.Dispose();
    }

    /// <summary>Lets go of the asset, which serves the next window, and of all that still waits.</summary>
    internal virtual void Reset()
    {
        foreach (var button in all_btns) button.onClick.RemoveAll();
        cts = null;
        this.StopJobs();
        rebuilds.Clear();
        gameobject = null!;
        ui_config = null;
        binder = null;
        animator = null;
        component_name = "";
        open_param = null;
        state = UILifeCycleState.Deactive;
        all_btns.Clear();
        all_binders.Clear();
        tpls.Clear();
        preparation = Task.CompletedTask;
        tpl_changing = 0;
        new_btn_add = false;
    }
}

public static partial class UIBaseSystem
{
    /// <summary>A window's events, visits and taps come one by one; one that takes longer no longer holds up the next.</summary>
    private const int MaxLockTime = 3000;

    internal static void SetUp(this UIBase self, Node gameobject, UIConfig? ui_config, string name, Entity domain)
    {
        self.Domain = domain;
        self.gameobject = gameobject;
        self.ui_config = ui_config;
        self.component_name = name;
        self.binder = gameobject.Get<ReferenceBinder>();
        self.animator = gameobject.Get<IUIAnimation>();
    }

    /// <summary>For the binding code: a part of the UI asset by its key.</summary>
    public static T? GetRef<T>(this UIBase self, string key) where T : class
    {
        if (self.binder is not { } binder) return null;
        var found = binder.GetRefComponent<T>(key);
        if (found != null) return found;
        Log.Error(binder.GetRefComponent(key) is { } other
            ? $"[UI] {self.component_name}: '{key}' is a {other.GetType().Name}, but its field asks for a {typeof(T).Name}"
            : $"[UI] {self.component_name}: its UI file has no ref=\"{key}\"");
        return null;
    }

    /// <summary>For the binding code: what a tap on the button does, if the asset has it.</summary>
    public static void AddClick(this UIBase self, IButtonClickedEvent? button, ButtonClickBinder handler)
    {
        if (button == null) return;
        self.all_btns.Add(button);
        self.all_binders.Add(handler);
    }

    /// <summary>The same for what needs no waiting.</summary>
    public static void AddClick(this UIBase self, IButtonClickedEvent? button, Action handler) => self.AddClick(button, () =>
    {
        handler();
        return Task.CompletedTask;
    });

    /// <summary>Waits for the window's lock. Dispose the result to release it.</summary>
    internal static Task<UniTaskLock> Lock(this UIBase self, CancellationToken ct = default) =>
        UniTaskLockComponent.Instance.Wait(UniTaskLockComponent.UI, self.InstanceId, ct, MaxLockTime, self.component_name);

    /// <summary>Connects the buttons with what the binding code has named for them. A template's taps count as its window's.</summary>
    internal static void RegisterButtons(this UIBase self)
    {
        var window = self.Domain as UIBase;
        for (var i = 0; i < self.all_btns.Count; i++)
        {
            var button = self.all_btns[i];
            var binder = self.all_binders[i];
            button.onClick.RemoveAll();
            button.onClick.Add(() => _BindButtonEvent(window, binder, window?.ui_config)
                .ForgetLog("[UI]", $"{button.Node.Name} invoke {binder.Method.Name} with error!\n"));
        }
    }

    /// <summary>Runs one tap. Until it has ended, the window takes no other.</summary>
    internal static async Task _BindButtonEvent(UIBase? window, ButtonClickBinder binder, UIConfig? ui_config)
    {
        if (window is not { is_active: true } || ui_config == null) return;

        EntityRef<UniTaskLock> held = default;
        ui_config.SetClickActive(false);
        try
        {
            held = window.tap_lock = await window.Lock(window.waiting);
            if (UIComponent.Instance.TakesTaps(window)) await binder();
        }
        catch (OperationCanceledException)
        {
            // The button or its window has gone meanwhile.
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
        finally
        {
            held.UnWrap?.Dispose();
            // A tap that has closed its window may go on, while the asset serves the next one.
            if (!window.IsDisposed) ui_config.SetClickActive(true);
        }
    }

    /// <summary>
    /// Finds a button by name for a guide: in this window, or <paramref name="depth"/> templates further down, which
    /// <paramref name="getter"/> names.
    /// </summary>
    public static bool TryGetClickable(
        this UIBase? self, string clickable_name, [NotNullWhen(true)] out ButtonClickBinder? click_binder,
        [NotNullWhen(true)] out IButtonClickedEvent? clickable, int depth = 0, GetTplName? getter = null)
    {
        click_binder = null;
        clickable = null;
        var owner = depth == 0 ? self : null;
        for (var level = 0; level < depth; level++)
            owner = ((owner ?? self)?.FindTpl(getter!(level))) ?? owner;

        if (owner?.binder == null || !owner.binder.TryGetClickable(clickable_name, out var found))
            return false;
        var place = owner.all_btns.IndexOf(found);
        if (place < 0) return false;
        click_binder = owner.all_binders[place];
        clickable = found;
        return true;
    }

    private static UITemplate? FindTpl(this UIBase self, (string name, int index) wanted)
    {
        foreach (var group in self.tpls.Values)
            if (group.FindLast(tpl => tpl.component_name == wanted.name && tpl.index == wanted.index) is { } found)
                return found;
        return null;
    }
}

public sealed class UIBaseDestroySystem : DestroySystem<UIBase>
{
    protected override void Destroy(UIBase self)
    {
        self.Reset();
        self.canvas = null;
    }
}
