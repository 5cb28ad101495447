/*
 * Draws an item in a reusable cell and handles its tap. The UpdateView overloads and BeforeShow
 * lead to _UpdateView, directly for a finished item or through Fill, which first has ThingFactory
 * make one from a ThingParam. An item made by Fill belongs to the cell and is disposed through
 * Hold when another replaces it, on hiding or on destruction; an item passed in stays the caller's
 * to dispose. A null item or parameter leaves the cell as it was.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The item cell: icon, quality and count. It opens with a <see cref="ThingParam"/> or an item; a tap shows the details.</summary>
[UIAlias]
public sealed class UIThingTpl : Entity
{
    [Ref] public Animator fx_frame;
    [Ref] public Animator fx_icon;
    [Ref("Btn_Bg"), Click] public Button btn_bg;
    [Ref] public Image icon_face;
    [Ref] public Image icon_frame;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref("Ige_Icon_debris")] public Image ige_icon_debris;
    [Ref] public Image ige_reddot;
    [Ref] public Image image_debris;
    [Ref] public Image image_mask;
    [Ref("Txt_Count")] public Text txt_count;

    /// <summary>Hidden until a screen shows it, for a reward that can be claimed.</summary>
    [Ref("fx_UI_Icon_open")] public Node fx_ui_icon_open;

    public IThing? thing;
    /// <summary>
    /// Used when no action with a parameter applies; null leaves the tap to the standard detail
    /// window.
    /// </summary>
    public ThingAction<UIBase, IThing>? open_click_action;
    public ThingAction<UIBase, IThing, object>? open_click_param_action;
    public object? param;

    /// <summary>The item that the cell made from a parameter, and so has to dispose.</summary>
    internal Thing? own_thing;

    public delegate Task ThingAction<in T1, in T2>(T1 cell, T2 thing);
    public delegate Task ThingAction<in T1, in T2, in T3>(T1 cell, T2 thing, T3 param);

    public sealed record OpenParam(ThingParam? param) : IUIParam;
}

/// <summary>A fill resets the tap action, the red dot and the count before it returns: set your own after it.</summary>
public static class UIThingTplSystem
{
    public static Task UpdateView(this UIThingTpl self, IThing? thing, bool show_red_dot = false) =>
        thing == null ? Task.CompletedTask : self._UpdateView(thing, show_red_dot, enable_btn: true);

    public static Task UpdateView(this UIThingTpl self, UIThingTpl.OpenParam? param) =>
        param?.param == null ? Task.CompletedTask : self.Fill(param.param, show_red_dot: false, enable_btn: true);

    public static Task UpdateView(
        this UIThingTpl self, ThingParam? param, bool show_red_dot = false, bool is_show_mask = false, bool enable_btn = true,
        bool is_show_fx = true)
    {
        if (param == null) return Task.CompletedTask;
        var loading = self.Fill(param, show_red_dot, enable_btn);
        self.SetImageMask(is_show_mask);
        // This has to follow Fill, which has by now run up to the loading of the pictures and
        // switched the effect by quality; set earlier, the choice would be overwritten.
        if (!is_show_fx) self.fx_icon.Node.Active = false;
        return loading;
    }

    public static Task OnClickBtn_Bg(this UIThingTpl self)
    {
        if (self.thing is not { } thing) return Task.CompletedTask;
        // The action with a parameter goes first, but only if both it and its parameter are set;
        // after SetThingAction with a null parameter the tap falls through to the next line.
        if (self is { param: { } param, open_click_param_action: { } action }) return action(self.ui, thing, param);
        return self.open_click_action?.Invoke(self.ui, thing) ?? ThingUtil.OpenThingDetailWindow(self.ui, thing.type, thing.id);
    }

    /// <summary>Acts as if the cell were tapped.</summary>
    public static void OpenDetailWindow(this UIThingTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        self.OnClickBtn_Bg().ForgetLog("[UI]");
    }

    /// <summary>Replaces what a tap does, until the next fill.</summary>
    public static void SetThingAction(this UIThingTpl self, UIThingTpl.ThingAction<UIBase, IThing> action) =>
        self.open_click_action = action;

    public static void SetThingAction(this UIThingTpl self, UIThingTpl.ThingAction<UIBase, IThing, object> action, object? param)
    {
        self.open_click_param_action = action;
        self.param = param;
    }

    public static void ClearAllThingAction(this UIThingTpl self)
    {
        self.open_click_action = null;
        self.open_click_param_action = null;
        self.param = null;
    }

    public static void ShowRedDot(this UIThingTpl self, bool show_red_dot) => self.ige_reddot.Node.Active = show_red_dot;

    /// <summary>Dims the cell and ticks it off, as a reward that is already claimed.</summary>
    public static void SetImageMask(this UIThingTpl self, bool is_show_mask) => self.image_mask.Node.Active = is_show_mask;

    public static void SetFrameEffectState(this UIThingTpl self, bool state) => self.fx_frame.Node.Active = state;

    /// <summary>
    /// Changes the text only: a fill hides the label for a count of 1 or less, and this doesn't
    /// bring it back.
    /// </summary>
    public static void SetTextCount(this UIThingTpl self, string text) => self.txt_count.Value = text;

    /// <summary>
    /// Takes a new item, or null for none, and disposes the one the cell owned unless it is that
    /// same item, as when the cell is filled again with what it already shows.
    /// </summary>
    internal static void Hold(this UIThingTpl self, IThing? thing)
    {
        self.thing = thing;
        if (self.own_thing == thing) return;
        self.own_thing?.Dispose();
        self.own_thing = null;
    }

    private static Task Fill(this UIThingTpl self, ThingParam param, bool show_red_dot, bool enable_btn)
    {
        // If the factory makes nothing, the cell keeps its former item and looks.
        if (ThingFactory.Instance.Create(self.ui, param) is not { } thing) return Task.CompletedTask;
        var loading = self._UpdateView(thing, show_red_dot, enable_btn);
        // Ownership is noted only after _UpdateView, whose Hold runs before its first await. Noted
        // earlier, Hold would take the new item for the owned one, return early and leave the
        // previous item undisposed.
        self.own_thing = thing;
        return loading;
    }

    private static async Task _UpdateView(this UIThingTpl self, IThing thing, bool show_red_dot, bool enable_btn)
    {
        self.Hold(thing);
        self.ClearAllThingAction();
        self.ShowRedDot(show_red_dot);
        // An avatar, a frame, fragments and anything else each have an image of their own; the
        // loop below shows the chosen one and hides the other three.
        var icon = thing.type switch
        {
            ThingType.UserFace => self.icon_face,
            ThingType.UserFaceFrame => self.icon_frame,
            ThingType.HeroDebris => self.ige_icon_debris,
            _ => self.ige_icon,
        };
        foreach (var slot in new[] { self.ige_icon, self.icon_face, self.icon_frame, self.ige_icon_debris })
            slot.Node.Active = slot == icon;
        self.image_debris.Node.Active = thing.type == ThingType.HeroDebris;
        self.txt_count.Value = $"{thing.count}";
        self.txt_count.Node.Active = thing.count > 1;
        self.btn_bg.Enabled = enable_btn;
        self.fx_icon.Node.Active = thing.quality == QualityType.Orange;
        // The background and the icon load side by side. Everything above has taken effect before
        // the caller gets the task, so a caller can adjust the cell without waiting for the
        // pictures.
        await Task.WhenAll(
            self.btn_bg.Picture().ShowAsync(self, ThingUtil.GetQualityBgPath(thing.type, thing.quality)),
            icon.ShowAsync(self, thing.GetIcon()));
    }
}

public sealed partial class UIThingTplLifeCycle : ATutorialLifeCycle<UIThingTpl>
{
    /// <summary>
    /// Takes an item, a ThingParam or an OpenParam; another parameter, or null, leaves the cell
    /// untouched for a later UpdateView.
    /// </summary>
    public override Task BeforeShow(UIThingTpl self, IUIParam? param) => param switch
    {
        IThing thing => self.UpdateView(thing),
        ThingParam thing => self.UpdateView(thing),
        UIThingTpl.OpenParam open => self.UpdateView(open.param),
        _ => Task.CompletedTask,
    };

    public override Task AfterHide(UIThingTpl self)
    {
        // With the item gone a tap does nothing until the next fill.
        self.Hold(null);
        return Task.CompletedTask;
    }

    public override void Destroy(UIThingTpl self)
    {
        // Disposes the item if the cell still owns one; after AfterHide own_thing is already null
        // and Hold returns early.
        self.Hold(null);
        self.ClearAllThingAction();
    }
}
