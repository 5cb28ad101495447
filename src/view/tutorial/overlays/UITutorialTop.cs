using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What is lifted over the mask: the button alone, or the whole template that holds it.</summary>
public enum CloneMode { ButtonItself, Tpl }

/// <summary>
/// The blocking overlay. It masks the screen, lifts a copy of one button over the mask, points at it and waits for the tap; or it
/// types a narration. It has no flow of its own: a script opens it, drives it and dismisses it.
/// </summary>
[UIAlias]
public sealed class UITutorialTop : Entity
{
    [Ref] public Node content;
    [Ref("Bg_Black")] public Node bg_black;

    /// <summary>Blocks like the black mask, but can't be seen.</summary>
    [Ref("Bg_White")] public Node bg_white;

    [Ref("Bg_Mask")] public Node bg_mask;
    [Ref("fx_UI_Lockglow")] public Node fx_ui_lockglow;
    [Ref] public Node obj_gamble;
    [Ref("Msg_Close_Btn"), Click] public Empty4Raycast msg_close_btn;

    // The battles put these two on cells of the map.
    [Ref] public Node container_target;
    [Ref("Empty_Button")] public Button empty_button;
    [Ref("Empty_Button2")] public Button empty_button2;

    [Ref("Container_indicators")] public Node container_indicators;
    [Ref("Indicator_circle")] public Node indicator_circle;
    [Ref("Indicator_hand")] public Node indicator_hand;
    [Ref] public Animator fx_hand_animation;
    [Ref("Indicator_bubble")] public Node indicator_bubble;
    [Ref] public Node bubble_avatar;
    [Ref("Text_bubble_tips")] public Text text_bubble_tips;
    [Ref] public Text text_title;

    public Node? clone_go;
    public IButtonClickedEvent? clone_clickable;

    /// <summary>What the real button does, if the tap on the copy is to do it.</summary>
    public ButtonClickBinder? click_binder;

    /// <summary>Skips the narration.</summary>
    public CancellationTokenSource? msg_cts;

    /// <summary>The target and the hand, which the bubble doesn't cover.</summary>
    public Box keep_free;

    /// <summary>
    /// A button to point at. Without <paramref name="ui_base_name"/>, the first of <paramref name="tpls"/> is its window.
    /// </summary>
    public sealed record OpenParam(
        string? ui_base_name, string clickable_name, IReadOnlyList<UITplIndexConfig>? tpls = null, bool show_black_mask = true,
        bool show_white_mask = false, bool use_source_func = false, Vector2 text_offset = default, string? text = null,
        string? title_text = null, MapDirection dir = MapDirection.Down, CloneMode clone_mode = CloneMode.ButtonItself) : IUIParam;
}

public static class UITutorialTopSystem
{
    private const int ReadingMs = 3000, ClosingMs = 500;

    public static void Clear(this UITutorialTop self)
    {
        var clone = self.clone_go;
        self.click_binder = null;
        self.clone_clickable = null;
        self.clone_go = null;
        self.keep_free = default;
        self.container_indicators.Active = self.msg_close_btn.Node.Active = self.bg_mask.Active = false;
        self.ShowMasks(black: false, white: false);
        clone?.Destroy();
    }

    public static void ShowMasks(this UITutorialTop self, bool black, bool white)
    {
        self.bg_black.Active = black;
        self.bg_white.Active = white;
    }

    /// <summary>Lifts nothing if the button isn't on the screen, so that the following wait holds nobody up.</summary>
    public static async Task ShowIndicator(this UITutorialTop self, UITutorialTop.OpenParam p)
    {
        var shown = self.ui.token;
        self.ShowMasks(p.show_black_mask, p.show_white_mask);
        var target = await TutorialEx.Find(p.ui_base_name, p.tpls, p.clickable_name);
        shown.ThrowIfCancellationRequested();
        if (target?.clickable.Node is not { ActiveInHierarchy: true } button)
        {
            Log.Warning($"[UITutorialTop] {p.ui_base_name} doesn't show {p.clickable_name}");
            return;
        }

        // The copy of a mere area to tap would leave the card that it stands for in the dark.
        var is_bare = button.ChildCount == 0 && button.Get<Image>()?.Sprite == null;
        var mode = is_bare ? CloneMode.Tpl : p.clone_mode;

        Pointing.ScrollIntoView(button);
        self.click_binder = p.use_source_func
            ? () => UIComponent.Instance.TakesTaps(target.window) ? target.binder() : Task.CompletedTask
            : null;
        self.CloneBtn(mode == CloneMode.Tpl ? button.GetAbove<ReferenceBinder>()!.Node : button, mode, p.dir, target.clickable);
        self.SetText(p.text, p.text_offset, hide_hand: false, p.title_text);
    }

    /// <summary>Lifts a copy of <paramref name="go"/>, which is or holds <paramref name="clickable"/>, and points the hand at it.</summary>
    public static Node? CloneBtn(this UITutorialTop self, Node? go, CloneMode clone_mode, MapDirection dir, IButtonClickedEvent clickable)
    {
        if (go is not { Destroyed: false }) return null;

        var clone = self.clone_go = Pointing.Lift(go, self.container_target);
        self.clone_clickable = clone_mode == CloneMode.Tpl
            ? TutorialEx.TryGetClickable(clone.Get<ReferenceBinder>()!, clickable.Node.Name)
            : clone.Get<IButtonClickedEvent>();

        // The copy is the only way on, so it takes the tap whatever keeps the real button from it. Another control on it, like the icon of
        // its price, would only swallow taps.
        clone.Get<CanvasGroup>()?.CatchesHits = true;
        foreach (var control in clone.GetAllBelow<Control>()) control.Enabled = control == self.clone_clickable;
        if (self.clone_clickable is Button button) button.Interactable = true;
        if (self.clone_clickable is ButtonLock locked) locked.Unlock();

        self.ShowHand(true);
        self.indicator_hand.AnchoredPosition = Vector2.Zero;
        self.keep_free = Pointing.PointAt(self.container_indicators, clickable.Node, dir);
        self.SetHandDir(dir, show_anim: true);
        return clone;
    }

    public static void SetText(this UITutorialTop self, string? text, Vector2 offset, bool hide_hand, string? title_text)
    {
        self.container_indicators.Active = true;
        self.ShowHand(!hide_hand);
        Pointing.Write(self.indicator_bubble, self.text_bubble_tips, self.text_title, text, title_text);
        Pointing.Place(self.indicator_bubble, offset, self.keep_free);
    }

    public static void ShowHand(this UITutorialTop self, bool shown) => self.indicator_hand.Active = self.indicator_circle.Active = shown;

    public static void SetHandDir(this UITutorialTop self, MapDirection dir, bool show_anim)
    {
        Pointing.Turn(self.indicator_hand, dir);
        self.fx_hand_animation.Enabled = show_anim;
    }

    /// <summary>Waits for the tap on the copy, if there is one. Returns whether the real button's handler has run.</summary>
    /// <param name="auto_clear">Clears the overlay after the tap.</param>
    /// <param name="is_open_withe">And then still blocks the screen.</param>
    public static async Task<bool> WaitUserOperation(this UITutorialTop self, bool auto_clear, bool is_open_withe)
    {
        if (self.clone_clickable is { } copy)
        {
            AudioComponent.Play(SoundType.click_btn);
            await copy.onClick.Next(self.ui.token);
        }

        var binder = self.clone_go is { Destroyed: false } ? self.click_binder : null;
        if (auto_clear)
        {
            self.Clear();
            self.bg_white.Active = is_open_withe;
        }

        if (binder == null) return false;
        await binder();
        return true;
    }

    /// <summary>Starts to type a text into the bubble, at an offset from the middle of the screen.</summary>
    public static Tween TypeText(this UITutorialTop self, string text, Vector2 offset, float time, string? title_text)
    {
        Pointing.Rest(self.container_indicators);
        self.SetText(text, offset, hide_hand: !self.indicator_hand.Active, title_text);
        return self.text_bubble_tips.RevealAll(time);
    }

    /// <summary>
    /// Types a narration, leaves time to read it and clears the overlay. With <paramref name="edge_close"/> a tap skips it.
    /// </summary>
    public static async Task DoText(this UITutorialTop self, string? text, Vector2 offset, float time, string? title_text, bool edge_close)
    {
        if (string.IsNullOrEmpty(text)) return;

        var shown = self.ui.token;
        self.msg_close_btn.Node.Active = edge_close;
        self.bg_white.Active = true;
        var typing = self.TypeText(text, offset, time, title_text);

        self.msg_cts?.Cancel();
        var skipped = (self.msg_cts = new CancellationTokenSource()).Token;
        await Wait.Seconds(time, skipped).OrCancelled();
        typing.Kill(complete: true);
        await Wait.Milliseconds(ReadingMs, skipped).OrCancelled();
        await Wait.Milliseconds(ClosingMs, shown);
        self.Clear();
    }

    public static void OnClickMsg_Close_Btn(this UITutorialTop self)
    {
        AudioComponent.Play(SoundType.click_btn);
        self.msg_cts?.Cancel();
    }

    /// <summary>Closes an overlay, unless it has gone already, alone or with the whole game.</summary>
    public static void Dismiss(UIBase? window)
    {
        if (window is { IsDisposed: false, is_active: true } && UIComponent.Instance is { IsDisposed: false } windows)
            windows.Close(window).ForgetLog(nameof(UITutorialTop));
    }
}

public sealed partial class UITutorialTopLifeCycle : ATutorialLifeCycle<UITutorialTop>
{
    public override Task BeforeShow(UITutorialTop self, IUIParam? param)
    {
        self.Clear();
        self.obj_gamble.Active = false;
        return Task.CompletedTask;
    }

    public override async Task AfterShow(UITutorialTop self, IUIParam? param)
    {
        await Wait.NextFrame();
        if (param is UITutorialTop.OpenParam target) await self.ShowIndicator(target);
    }

    public override Task AfterHide(UITutorialTop self)
    {
        self.Clear();
        return Task.CompletedTask;
    }
}

/// <summary>A question such as that after a lost connection opens below the overlay, which steps aside until it is answered.</summary>
public sealed class UITutorialTopUpdateSystem : UpdateSystem<UITutorialTop>
{
    protected override void Update(UITutorialTop self)
    {
        if (self.ui.is_active) self.content.Active = !UIComponent.Instance.IsOpening<UIPopupWindow>();
    }
}

/// <summary>No tutorial outlasts its login.</summary>
public sealed class UIAfterShow_DismissTutorial : AEvent<UIAfterShow>
{
    protected override Task Run(UIAfterShow args)
    {
        if (args.name == nameof(UILoginPage)) UITutorialTopSystem.Dismiss(UIComponent.Instance.GetOne<UITutorialTop>()?.ui);
        return Task.CompletedTask;
    }
}
