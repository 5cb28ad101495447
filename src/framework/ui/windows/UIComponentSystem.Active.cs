namespace Zanpari.Framework;

/// <summary>Shows and hides windows and templates.</summary>
public static partial class UIComponentSystem
{
    public static async Task Active(this UIComponent self, UIBase window)
    {
        if (window.is_active)
        {
            window.gameobject.Active = true;
            return;
        }

        try
        {
            await UILifeCycleComponent.Instance.HandleBeforeShow(window);
            window.CheckAlive();
            window.gameobject.Active = true;
            await UILifeCycleComponent.Instance.HandleAfterShow(window);
        }
        catch when (window is { IsDisposed: false, is_active: false })
        {
            _TakeBack(window);
            throw;
        }
    }

    public static async Task Deactive(this UIComponent self, UIBase window)
    {
        if (window.state == UILifeCycleState.Deactive)
        {
            window.gameobject.Active = false;
            return;
        }

        try
        {
            await UILifeCycleComponent.Instance.HandleBeforeHide(window);
            window.CheckAlive();
            window.gameobject.Active = false;
            await UILifeCycleComponent.Instance.HandleAfterHide(window);
        }
        finally
        {
            // Whatever its handlers failed at, it's hidden, and can be shown again or closed.
            if (!window.IsDisposed)
            {
                _TakeBack(window);
                _StopDispatch(window);
            }
        }
    }

    /// <summary>
    /// Shows a page in the place of others. They begin to leave when it is ready and go when it is there; with
    /// <paramref name="old_first"/> they do both before it.
    /// </summary>
    private static async Task _ActiveAndDeactive(this UIComponent self, UIBase page, List<UIBase> olds, bool old_first)
    {
        var life_cycle = UILifeCycleComponent.Instance;
        try
        {
            if (!old_first) await life_cycle.HandleBeforeShow(page);
            // Somebody may have closed one meanwhile.
            olds.RemoveAll(old => !old.is_active || !self.stack_node_cache.ContainsKey(old));
            foreach (var old in olds) await life_cycle.HandleBeforeHide(old);
            if (old_first) await life_cycle.HandleBeforeShow(page);
            foreach (var old in olds) old.gameobject.Active = false;
            page.gameobject.Active = true;
            if (old_first) await HideAll();
            await life_cycle.HandleAfterShow(page);
        }
        catch when (!page.is_active)
        {
            await self._Return(page, olds);
            throw;
        }
        finally
        {
            // A new page that is there stays, whatever its handler failed at, so the old ones leave in good order.
            if (page.is_active)
            {
                if (!old_first) await HideAll();
                foreach (var old in olds) _StopDispatch(old);
            }
        }

        async Task HideAll()
        {
            foreach (var old in olds) await life_cycle.HandleAfterHide(old);
        }
    }

    /// <summary>
    /// Undoes a swap that failed before the new window was there: it's hidden again, and what had begun to leave comes back.
    /// </summary>
    private static async Task _Return(this UIComponent self, UIBase window, List<UIBase> olds)
    {
        if (!window.IsDisposed) _TakeBack(window);
        foreach (var old in olds)
        {
            if (old.is_active) continue;
            _TakeBack(old);
            try
            {
                await self.Active(old);
            }
            catch (Exception e) when (!old.IsDisposed)
            {
                // Better a page that isn't quite right than none.
                Log.Error(e);
                old.state = UILifeCycleState.Active;
                old.gameobject.Active = true;
            }
        }
    }

    private static void _TakeBack(UIBase window)
    {
        window.gameobject.Active = false;
        _ForgetState(window);
    }

    private static void _ForgetState(UIBase container)
    {
        container.state = UILifeCycleState.Deactive;
        foreach (var group in container.tpls.Values)
            foreach (var tpl in group) _ForgetState(tpl);
    }

    /// <summary>Ends all that waits under the window's token. Its templates keep theirs.</summary>
    private static void _StopDispatch(UIBase container)
    {
        if (container is not UITemplate) container.cts = new CancellationTokenSource();
    }
}
