using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Brings an event to windows, under the same lock as each window's taps and visits.</summary>
public abstract class AUIDelivery<EventType> : AEvent<EventType> where EventType : struct
{
    protected const UILifeCycleState DEFAULT = UILifeCycleState.BeforeShow | UILifeCycleState.AfterShow | UILifeCycleState.Active;

    private const int MaxPending = 50;

    private protected abstract bool Accepts(UIBase uibase);
    private protected abstract Task Handle(Entity ui, EventType args);

    private protected async Task Deliver<UI>(List<UI> uis, EventType args) where UI : Entity
    {
        using var tasks = ListComponent<Task>.Create();
        foreach (var ui in uis)
        {
            if (ui is not { IsDisposed: false } || ui.GetParent<UIBase>() is not { } uibase || !Accepts(uibase))
                continue;
            tasks.Add(_Run(uibase, ui, args));
            if (tasks.Count < MaxPending) continue;
            await UniTaskEx.WhenAllOrFailed(tasks.List);
            tasks.Clear();
        }
        await UniTaskEx.WhenAllOrFailed(tasks.List);
    }

    private async Task _Run(UIBase uibase, Entity ui, EventType args)
    {
        // Without a source the window is about to go.
        if (uibase._cts == null) return;
        // Not under the window's token: who is only hidden, or gets new rows, must not miss what has changed.
        using var held = await uibase.Lock();
        // A window that closes cancels what its handler still waits for, which is no failure.
        if (!ui.IsDisposed) await Handle(ui, args).OrCancelled();
    }
}

/// <summary>
/// Brings an event to every open window or template of one class. Declare it beside the window:
/// <c>sealed class UIHomePage_UserNameChange : AUIEvent&lt;UIHomePage, UserNameChange&gt;</c>.
/// </summary>
public abstract class AUIEvent<UI, EventType> : AUIDelivery<EventType> where UI : Entity where EventType : struct
{
    protected const UILifeCycleState ANY = (UILifeCycleState)63;

    /// <summary>The states in which a window gets the event.</summary>
    protected virtual UILifeCycleState refresh_state => DEFAULT;

    protected abstract Task Run(UI ui, EventType args);

    protected sealed override async Task Run(EventType args)
    {
        // When the game closes, what outlives the windows may still announce its end.
        if (UIComponent.Instance is not { IsDisposed: false }) return;
        using var list = ListComponent<UI>.Create();
        UIComponent.Instance.GetAll(list, false);
        await Deliver(list.List, args);
    }

    private protected sealed override bool Accepts(UIBase uibase) => (uibase.state & ~refresh_state) == 0;
    private protected sealed override Task Handle(Entity ui, EventType args) => Run((UI)ui, args);
}

/// <summary>
/// Brings an event to every window or template that is shown, or about to be, and whose class carries the event's attribute. It calls the
/// method that the attribute names. One line declares it:
/// <c>sealed class MoneyChangeListener : AUIGroupEvent&lt;ShowMoneyUIAttribute, UserMoneyChange&gt;;</c>
/// </summary>
public abstract class AUIGroupEvent<Attr, EventType> : AUIDelivery<EventType> where Attr : UIAttribute where EventType : struct
{
    protected sealed override async Task Run(EventType args)
    {
        if (UIComponent.Instance is not { IsDisposed: false }) return;
        using var ready = ListComponent<Entity>.Create();
        foreach (var type in EventSystem.Instance.GetTypes(typeof(Attr)))
        {
            if (!UIComponent.Instance.uibases.TryGetDic(type.Name, out var windows)) continue;
            foreach (var window in windows.Values)
                if (window.preparation.IsCompleted) ready.Add(window.GetComponent(type));
                else DeliverOnceReady(window, window.GetComponent(type), args).ForgetLog("[UI]");
        }
        await Deliver(ready.List, args);
    }

    /// <summary>
    /// It may have read the old data already, and can't draw the new yet. Nobody waits for this, because the event may come from what it does.
    /// </summary>
    private async Task DeliverOnceReady(UIBase uibase, Entity ui, EventType args)
    {
        await Task.WhenAny(uibase.preparation);
        await Deliver([ui], args);
    }

    private protected sealed override bool Accepts(UIBase uibase) => (uibase.state & ~DEFAULT) == 0;

    private protected sealed override Task Handle(Entity ui, EventType args) =>
        ui.GetType().GetCustomAttribute<Attr>(false)!.Invoke(ui, args);
}
