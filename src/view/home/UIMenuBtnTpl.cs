/*
 * Draws one entry of a side menu and passes its taps on to the page. BeforeShow stores the type
 * and callback from the param through Init, and a tap then runs that callback. An entry of type
 * BattlePass also serves as the destination of experience effects, from AfterShow until
 * BeforeHide.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public enum MenuBtnType { None, BattlePass }

/// <summary>An entry of a page's side menu: icon, name and red dot. The page says what a tap does.</summary>
[UIAlias]
public sealed class UIMenuBtnTpl : Entity
{
    [Ref("Btn_Bg"), Click] public Button btn_bg;
    [Ref("Ige_RedDot")] public Image ige_reddot;
    [Ref("Txt_Name")] public Text txt_name;

    public MenuBtnType btn_type;
    public Func<Task>? click_callback;

    public sealed record OpenParam(Func<Task> click_callback, MenuBtnType btn_type = MenuBtnType.None) : IUIParam;
}

public static class UIMenuBtnTplSystem
{
    public static void Init(this UIMenuBtnTpl self, UIMenuBtnTpl.OpenParam? param)
    {
        self.btn_type = param?.btn_type ?? MenuBtnType.None;
        // The tap handler calls this without a test, so whoever opens the entry has to pass a
        // param.
        self.click_callback = param?.click_callback;
    }

    public static void UpdateRedDot(this UIMenuBtnTpl self, Func<bool> predicate) => self.ige_reddot.Node.Active = predicate();

    /// <summary>
    /// Hands back the callback's own task, so the tap lasts until the page's action is done.
    /// </summary>
    public static Task OnClickBtn_Bg(this UIMenuBtnTpl self) => self.click_callback!();

    public static void RegisterThingGetEffectDestination(this UIMenuBtnTpl self)
    {
        // Entries of other types must not register, or experience would fly to the wrong button.
        if (self.btn_type == MenuBtnType.BattlePass)
            UICommonThingGetEffectWidget.RegisterDestination(ThingType.BattlePassExp, 0, self.btn_bg.Node);
    }

    public static void UnRegisterThingGetEffectDestination(this UIMenuBtnTpl self) =>
        UICommonThingGetEffectWidget.UnRegisterDestination(ThingType.BattlePassExp, 0, self.btn_bg.Node);
}

public sealed partial class UIMenuBtnTplLifeCycle : ATutorialLifeCycle<UIMenuBtnTpl, UIMenuBtnTpl.OpenParam?>
{
    public override Task BeforeShow(UIMenuBtnTpl self, UIMenuBtnTpl.OpenParam? param)
    {
        self.Init(param);
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIMenuBtnTpl self, UIMenuBtnTpl.OpenParam? param)
    {
        self.RegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }

    public override Task BeforeHide(UIMenuBtnTpl self)
    {
        self.UnRegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }
}
