/*
 * Drives each UI container through awake, show, hide and destroy by calling the handler found in
 * life_cycle under its name. Showing and hiding are split in two because the caller switches the
 * nodes on or off in between: the second halves check ActiveInHierarchy and do nothing if that
 * hasn't happened. container.state records the step reached, and the guards compare it by order,
 * so the order of UILifeCycleState matters. The Handle methods wrap the recursive _Do methods,
 * which run the container's own hook first and then its templates'; animation waits and events
 * belong to the outer container alone.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework;

/// <summary>
/// Takes a window or template through its life, together with the templates in it. Code that shows and hides calls the two halves
/// of a step and switches the nodes between them.
/// </summary>
public static class UILifeCycleComponentSystem
{
    /// <summary>
    /// The order counts: Initialize creates the layers one at a time, and each canvas with a camera
    /// takes the next camera depth. Template has no entry, since templates live inside windows.
    /// </summary>
    private static readonly UILayer[] Layers = [UILayer.Page, UILayer.Window, UILayer.Widget, UILayer.Top];

    /// <summary>Builds the layers; awaited before the first window opens.</summary>
    public static async Task Initialize(this UILifeCycleComponent self)
    {
        foreach (var layer in Layers) await self._CreateCanvas(layer);
    }

    /// <summary>
    /// Null for a layer whose template had no canvas with a world camera, and for Template.
    /// </summary>
    public static Canvas? GetCanvas(this UILifeCycleComponent self, UILayer layer) => self.ui_canvas.GetValueOrDefault(layer);

    public static Camera? GetCamera(this UILifeCycleComponent self, UILayer layer) => self.ui_cameras.GetValueOrDefault(layer);

    private static async Task _CreateCanvas(this UILifeCycleComponent self, UILayer layer)
    {
        var root = await self.InternalInstantiate(self.config.canvas_template_path, self.ui_root, stay_world_space: true);
        // Stored before the canvas check, so a root without a usable canvas or camera can still
        // hold windows.
        self.ui_layers[layer] = root!;
        if (root!.Get<Canvas>() is not { WorldCamera: { } camera } canvas) return;
        // The offset uses the depth before the next line raises it, so position and depth share
        // one number. With a padding of 100 and a depth of 2, the root stands at x = 200 and the
        // next at 300.
        root.Position = new Vector3(self.config.canvas_padding_x * self.camera_depth, 0, 0);
        camera.Depth = self.camera_depth++;
        self.ui_canvas[layer] = canvas;
        self.ui_cameras[layer] = camera;
    }

    /// <summary>Gives a window or template its nodes and runs its first hook. A window also takes its place on its layer.</summary>
    internal static async Task HandleAwake(this UILifeCycleComponent self, UIBase container, Node? go, string name, Entity domain)
    {
        try
        {
            container.state = UILifeCycleState.Deactive;
            // Looked up first, so a name without a handler fails before anything is placed or
            // registered.
            var handler = self.life_cycle.GetValueOrDefault(name)
                ?? throw new InvalidOperationException("On Create Error, No " + name + "'s UIEvent");
            if (go == null)
                throw new InvalidOperationException("On Instantiate GameObject of " + name + ", obj is null");
            var config = go.Get<UIConfig>();
            // Only windows need a UIConfig. A template may lack one, and Layer then reports it as
            // Template.
            if (container is not UITemplate)
                await self.PlaceOnLayer(
                    container, go, config?.property ?? throw new InvalidOperationException(name + " Should Add UIConfig Script"), name);

            container.SetUp(go, config, name, domain);
            container.binder?.ForeachRedDot(static dot =>
            {
                if (dot is { Destroyed: false, manual_regist: false })
                    RedDotComponent.Instance.RegistRedDotGameObject(
                        dot.red_dot_type, dot.auto_generate_id ? dot.Id.ToString() : dot.red_dot_id, dot.red_dot_group, dot.Node);
            });
            // The hooks run in this order, and buttons are registered only once both have
            // succeeded.
            handler.Awake4Gen(container);
            await handler.AwakeAfterBinding(container);
            container.RegisterButtons();
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            // The cause goes into the message as text, not as an inner exception. Cancellation
            // passes through unwrapped, so callers can tell it from a failure.
            throw new InvalidOperationException($"[UI]{container.component_name}: {e}");
        }
    }

    private static async Task PlaceOnLayer(this UILifeCycleComponent self, UIBase container, Node go, UIProperty property, string name)
    {
        if (property.ui_layer == UILayer.Template)
            throw new InvalidOperationException(name + " layer is Template! Call AddTpl API");
        go.LocalPosition = Vector3.Zero;
        var parent = self.ui_layers[property.ui_layer];
        var mask = self.config.page_window_mask;
        // With a mask the window hangs under the mask's node, which itself hangs under the layer's
        // root.
        if (property is { ui_layer: UILayer.Window, with_mask: true } && !string.IsNullOrEmpty(mask))
            parent = await container.InternalInstantiate(mask, parent, position_to_zero: true);
        // Must precede the child count below: the camera plus this window or its mask make 2
        // children, which is more than 1 and turns the layer on.
        go.SetParent(parent, keepWorld: false);
        container.canvas = self.GetCanvas(property.ui_layer);

        // A layer without windows isn't drawn. Its own camera is always there.
        foreach (var root in self.ui_layers.Values) root.Active = root.ChildCount > 1;
    }

    internal static async Task HandleBeforeShow(this UILifeCycleComponent self, UIBase container)
    {
        await self._DoBeforeShow(container);
        // Published even if the guard in _DoBeforeShow skipped the hook. Templates raise no event
        // of their own, as the recursion doesn't pass through here.
        await EventSystem.Instance.Publish(new UIBeforeShow(container.component_name, Layer(container), container.open_param));
    }

    internal static async Task HandleAfterShow(this UILifeCycleComponent self, UIBase container)
    {
        await self._DoAfterShow(container);
        await WaitForAnimation(container);
        await EventSystem.Instance.Publish(new UIAfterShow(container.component_name, Layer(container), container.open_param));
    }

    internal static async Task HandleBeforeHide(this UILifeCycleComponent self, UIBase container)
    {
        await self._DoBeforeHide(container);
        // The outro starts while the nodes are still on, and the wait below lets it finish before
        // the caller switches them off.
        if (container.ui_config is { wait_anim: true }) container.animator?.PlayOutro();
        await WaitForAnimation(container);
    }

    internal static async Task HandleAfterHide(this UILifeCycleComponent self, UIBase container)
    {
        await self._DoAfterHide(container);
        await EventSystem.Instance.Publish(new UIHide(container.component_name, Layer(container)));
    }

    internal static async Task HandleDestroy(this UILifeCycleComponent self, UIBase container)
    {
        await container.DestroyAllTpl();
        // Some may have come meanwhile, or be going already.
        while (container.tpls.Count > 0)
        {
            await Wait.NextFrame();
            await container.DestroyAllTpl();
        }
        if (!self.life_cycle.TryGetValue(container.component_name, out var handler)) return;
        // Takes in the dots that HandleAwake left out too, such as those registered by hand.
        container.binder?.ForeachRedDot(static dot => RedDotComponent.Instance.UnregistRedDotGameObject(dot.Node));
        try
        {
            handler.Destroy(container);
        }
        catch (Exception e)
        {
            throw new InvalidOperationException("[UI] On Destroy UI Error : " + container.component_name, e);
        }
    }

    private static UILayer Layer(UIBase container) => container.ui_config?.property.ui_layer ?? UILayer.Template;

    private static async Task WaitForAnimation(UIBase container)
    {
        if (container is not { animator: { } animator, ui_config.wait_anim: true, _cts: { } cts }) return;
        // The cast cuts off fractions: 0.25 gives 250 ms, while 0.0005 gives 0 and no wait.
        var milliseconds = (int)(animator.Duration * 1000);
        if (milliseconds > 0) await Wait.Milliseconds(milliseconds, cts.Token, WaitClock.Real);
    }

    private static async Task _DoBeforeShow(this UILifeCycleComponent self, UIBase container)
    {
        if (container.state >= UILifeCycleState.BeforeShow || !self.life_cycle.TryGetValue(container.component_name, out var handler))
            return;
        // Set before the first await, so a second call during the hook returns at the guard.
        container.state = UILifeCycleState.BeforeShow;
        // The task is stored before it is awaited, so other code can find it while the hook is
        // still running.
        await (container.preparation =
            Run(() => handler.BeforeShow(container, container.open_param), "[UI] On BeforeShow UI Error: ", container));
        // Asks for the template's own switch, as the window above it may still be off. Templates
        // made during the hook above are included.
        await ForEachTpl(container, static tpl => tpl.gameobject.Active, self._DoBeforeShow);
    }

    private static async Task _DoAfterShow(this UILifeCycleComponent self, UIBase container)
    {
        if (container.state >= UILifeCycleState.AfterShow || !container.gameobject.ActiveInHierarchy
            || !self.life_cycle.TryGetValue(container.component_name, out var handler))
            return;
        container.state = UILifeCycleState.AfterShow;
        try
        {
            await Run(() => handler.AfterShow(container, container.open_param), "[UI] On AfterShow UI Error: ", container);
        }
        finally
        {
            // Runs after a failed hook too. If a hide began while the hook waited, the state has
            // moved on to BeforeHide and must not be set back to Active.
            if (container.state == UILifeCycleState.AfterShow) container.state = UILifeCycleState.Active;
        }
        // Only templates that went through BeforeShow follow. A row that was switched off then is
        // still Deactive and is passed over.
        await ForEachTpl(container, static tpl => tpl.state == UILifeCycleState.BeforeShow, self._DoAfterShow);
    }

    private static async Task _DoBeforeHide(this UILifeCycleComponent self, UIBase container)
    {
        if (container.state >= UILifeCycleState.BeforeHide || !self.life_cycle.TryGetValue(container.component_name, out var handler))
            return;
        container.state = UILifeCycleState.BeforeHide;
        await Run(() => handler.BeforeHide(container), "[UI] On Close UI Error : ", container);
        await ForEachTpl(container, static tpl => tpl.state != UILifeCycleState.Deactive, self._DoBeforeHide);
    }

    private static async Task _DoAfterHide(this UILifeCycleComponent self, UIBase container)
    {
        if (container.state >= UILifeCycleState.AfterHide || container.gameobject.ActiveInHierarchy
            || !self.life_cycle.TryGetValue(container.component_name, out var handler))
            return;
        container.state = UILifeCycleState.AfterHide;
        try
        {
            await Run(() => handler.AfterHide(container), "[UI] On AfterHide UI Error : ", container);
        }
        finally
        {
            // Back to Deactive even when the hook fails, so the container can be shown again.
            if (container.state == UILifeCycleState.AfterHide) container.state = UILifeCycleState.Deactive;
        }
        await ForEachTpl(container, static tpl => tpl.state != UILifeCycleState.Deactive, self._DoAfterHide);
    }

    /// <summary>Runs one hook of the window's handler and names the window when it fails.</summary>
    private static async Task Run(Func<Task> hook, string error, UIBase container)
    {
        // Read before the hook, so the error carries the name the container had at the start,
        // whatever happens to it meanwhile.
        var name = container.component_name;
        try
        {
            await hook();
        }
        // A hook that ends because its window is closing is no failure.
        catch (Exception e) when (e is not OperationCanceledException)
        {
            throw new InvalidOperationException(error + name, e);
        }
        // Outside the try, so whatever it throws reaches the caller without the hook's error text.
        container.CheckAlive();
    }

    /// <summary>One after the other. Templates may come and go meanwhile.</summary>
    private static async Task ForEachTpl(UIBase container, Func<UITemplate, bool> filter, Func<UIBase, Task> step)
    {
        if (container.tpls.Count == 0) return;
        // A copy, because a step may add or remove templates while it is awaited, and changing the
        // groups would break a walk over them. Templates added later are not visited.
        using var tpls = ListComponent<UITemplate>.Create();
        foreach (var group in container.tpls.Values) tpls.List.AddRange(group);
        foreach (var tpl in tpls.List)
        {
            // Checked just before each step rather than when copying: an earlier template's hook
            // may have disposed of this one, moved it or changed its state.
            if (tpl.IsDisposed || tpl.Parent != container || !filter(tpl)) continue;
            // Any other exception, or a cancellation while the container itself is ending, leaves
            // the loop and skips the remaining templates.
            try
            {
                await step(tpl);
            }
            catch (OperationCanceledException) when (tpl.is_ending && !container.is_ending)
            {
                // A row that is replaced while its hook waits must not keep the rest from showing.
            }
        }
    }
}
