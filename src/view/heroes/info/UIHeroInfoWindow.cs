/*
 * Frames one hero with two tabs, details and skins, and lets arrows step through a list of heroes.
 * Both templates are added once in AwakeAfterBinding; each showing stores its param and goes
 * through ShowTab, which fills the chosen template, selects the tab and then has RefreshFrame set
 * arrows, tabs and red dots. The state shared by all of this is param, which an arrow replaces,
 * and tab, which decides who is redrawn. Changes of heroes, things, money and skins all end in
 * OnHeroChange.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One hero in full: a frame around its details and its skins, with arrows to its neighbours.</summary>
[UIAlias]
[ShowHeroUI(typeof(UIHeroInfoWindowSystem), nameof(UIHeroInfoWindowSystem.OnHeroChange))]
[ShowMoneyUI(typeof(UIHeroInfoWindowSystem), nameof(UIHeroInfoWindowSystem.OnThingChange))]
[ThingChangeUI(typeof(UIHeroInfoWindowSystem), nameof(UIHeroInfoWindowSystem.OnThingChange))]
public sealed class UIHeroInfoWindow : Entity
{
    [Ref("Button_close"), Click] public Button button_close;
    [Ref("Left_Btn"), Click] public Button left_btn;
    [Ref("Right_Btn"), Click] public Button right_btn;
    [Ref("Button_awake"), Click] public ButtonWithAttachment button_awake;
    [Ref("Button_detail"), Click] public ButtonWithAttachment button_detail;
    [Ref("Button_skin"), Click] public ButtonWithAttachment button_skin;
    [Ref] public Tabs toggle_node;

    /// <summary>The bar below the tabs.</summary>
    [Ref] public Node tab_bar;
    [Ref] public RedDot ige_reddot_detail;
    [Ref] public RedDot ige_reddot_skin;
    [Ref] public Node normal_node;
    [Ref] public Node skin_node;

    public OpenParam param;
    /// <summary>
    /// The tab now shown. None stands for nothing drawn yet for the present param.
    /// </summary>
    public HeroInfoTab tab;
    public UIHeroInfoNormalTpl normal_tpl;
    public UIHeroInfoSkinTpl skin_tpl;

    public enum HeroInfoTab { None = 0, Detail = 1, Awake = 2, Skin = 3 }

    /// <param name="hide_btn">Only to look at: no tabs, and nothing to raise or buy.</param>
    /// <param name="msg_hero">Another player's record of the hero.</param>
    /// <param name="show_hero_list">The heroes that the arrows lead through.</param>
    public sealed record OpenParam(
        HeroConfig config, bool hide_btn = false, MsgHero? msg_hero = null, List<HeroConfig>? show_hero_list = null) : IUIParam;
}

public static class UIHeroInfoWindowSystem
{
    /// <summary>
    /// The tab is read when the redraw runs, not when the change comes in, so a switch in between
    /// still redraws the right template.
    /// </summary>
    public static void OnHeroChange(this UIHeroInfoWindow self) => self.RedrawSoon(() =>
        self.tab == UIHeroInfoWindow.HeroInfoTab.Skin ? self.skin_tpl.RefreshView() : self.normal_tpl.RefreshView());

    /// <summary>
    /// Prices and the grey of the buttons depend on what the player holds, so a change there needs
    /// the same redraw as a change of the hero.
    /// </summary>
    public static void OnThingChange(this UIHeroInfoWindow self) => self.OnHeroChange();

    public static Task OnClickButton_close(this UIHeroInfoWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickButton_detail(this UIHeroInfoWindow self) => self.ShowTab(UIHeroInfoWindow.HeroInfoTab.Detail);
    public static Task OnClickButton_skin(this UIHeroInfoWindow self) => self.ShowTab(UIHeroInfoWindow.HeroInfoTab.Skin);
    public static void OnClickButton_awake(this UIHeroInfoWindow self) => UIUtils.AutoAlert("暂未开放".Text());
    public static Task OnClickLeft_Btn(this UIHeroInfoWindow self) => self.SwitchHero(-1);
    public static Task OnClickRight_Btn(this UIHeroInfoWindow self) => self.SwitchHero(1);

    public static async Task ShowTab(this UIHeroInfoWindow self, UIHeroInfoWindow.HeroInfoTab tab)
    {
        if (tab == self.tab) return;
        // Set before the waits, so a second tap on the same tab returns at once while the first is
        // still loading. RefreshFrame comes last and needs the new value too, since Neighbour
        // gives null outside the details.
        self.tab = tab;
        var is_skin = tab == UIHeroInfoWindow.HeroInfoTab.Skin;
        // The details take the whole param, with hide_btn and msg_hero, while the skins need the
        // config alone. The template is filled before its tab is selected.
        await (is_skin ? self.skin_tpl.BeforeOpen(self.param.config) : self.normal_tpl.BeforeOpen(self.param));
        await self.toggle_node.Select(is_skin ? "Button_skin" : "Button_detail");
        self.RefreshFrame();
    }

    private static Task SwitchHero(this UIHeroInfoWindow self, int step)
    {
        if (self.Neighbour(step) is not { } next) return Task.CompletedTask;
        // "with" makes a copy, so the record the caller passed in is not changed, and the list and
        // hide_btn carry over to the next hero. Only the details are reopened, because Neighbour
        // lets the arrows work on that tab alone.
        self.param = self.param with { config = next };
        self.RefreshFrame();
        return self.normal_tpl.BeforeOpen(self.param);
    }

    /// <summary>
    /// Null where there is no hero to step to. In a list of three, a step of -1 from index 0 and a
    /// step of 1 from index 2 both fall outside and give null. A hero missing from the list has
    /// index -1, which is refused first; otherwise a step of 1 would land on index 0.
    /// </summary>
    private static HeroConfig? Neighbour(this UIHeroInfoWindow self, int step) =>
        self is { tab: UIHeroInfoWindow.HeroInfoTab.Detail, param.show_hero_list: { } list }
        && list.IndexOf(self.param.config) is >= 0 and var at
            ? list.ElementAtOrDefault(at + step)
            : null;

    /// <summary>
    /// Call it after each change of param or tab, since all it sets is worked out from those two.
    /// The red dots are grouped by hero id and would otherwise go on showing the previous hero's
    /// state.
    /// </summary>
    private static void RefreshFrame(this UIHeroInfoWindow self)
    {
        var id = self.param.config.id;
        self.left_btn.Node.Active = self.Neighbour(-1) != null;
        self.right_btn.Node.Active = self.Neighbour(1) != null;
        self.toggle_node.Node.Active = self.tab_bar.Active = !self.param.hide_btn;
        self.button_skin.Node.Active = HeroSkinConfigCategory.Instance.HasSkin(id);
        self.ige_reddot_detail.SetGroup($"{id}");
        self.ige_reddot_skin.SetGroup($"{id}");
    }
}

public sealed partial class UIHeroInfoWindowLifeCycle : ATutorialLifeCycle<UIHeroInfoWindow, UIHeroInfoWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroInfoWindow self)
    {
        // Both templates must exist before BeforeShow, which fills the details at once. The skins
        // are added without activating their node, as the window opens on the details.
        self.normal_tpl = await self.ui.AddTpl<UIHeroInfoNormalTpl>(self.normal_node);
        self.skin_tpl = await self.ui.AddTpl<UIHeroInfoSkinTpl>(self.skin_node, set_go_active: false);
    }

    public override Task BeforeShow(UIHeroInfoWindow self, UIHeroInfoWindow.OpenParam param)
    {
        self.param = param;
        // Without this a window shown again would still hold Detail from the last time, and
        // ShowTab would return before drawing the new hero.
        self.tab = UIHeroInfoWindow.HeroInfoTab.None;
        return self.ShowTab(UIHeroInfoWindow.HeroInfoTab.Detail);
    }
}

public sealed class UIHeroInfoWindow_UserHeroSkinChange : AUIEvent<UIHeroInfoWindow, UserHeroSkinChange>
{
    protected override Task Run(UIHeroInfoWindow ui, UserHeroSkinChange args)
    {
        ui.OnHeroChange();
        return Task.CompletedTask;
    }
}
