/*
 * Hosts the three pool panels and shows one at a time. The tab buttons and AfterShow go through
 * OnSwitchPanelType, which settles the tab, switches the panels and then marks the matching
 * button. The dictionary filled in AwakeAfterBinding links tabs to panels. The active flags of the
 * buttons are also the record of the current tab, from which SkipsAnimation tells which pool's
 * setting applies.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public enum HeroSummonTab { NONE = 0, Three = 1, Common = 2, Up = 3 }

/// <summary>The three summon pools as tabs. No screen leads here yet.</summary>
[UIAlias]
[HeroSummonCommonPoolListUI(typeof(UIPoolPageSystem), nameof(UIPoolPageSystem.CommonPoolListUpdate))]
public sealed class UIPoolPage : Entity
{
    [Ref("Button_close"), Click] public Button button_close;
    [Ref("Button_common"), Click] public ButtonWithAttachment button_common;
    [Ref("Button_three"), Click] public ButtonWithAttachment button_three;
    [Ref("Button_up"), Click] public ButtonWithAttachment button_up;
    [Ref("panel_CommonPoolTpl")] public Node panel_commonpooltpl;
    [Ref("panel_ThreePoolTpl")] public Node panel_threepooltpl;
    [Ref("panel_UpPoolTpl")] public Node panel_uppooltpl;

    public readonly Dictionary<HeroSummonTab, UIBase> panel = [];
}

public static class UIPoolPageSystem
{
    private static HeroSummonComponent Pools => HeroSummonComponent.Instance;

    public static Task OnClickButton_close(this UIPoolPage self) => UIComponent.Instance.Pop();
    public static Task OnClickButton_three(this UIPoolPage self) => self.OnSwitchPanelType(HeroSummonTab.Three);
    public static Task OnClickButton_common(this UIPoolPage self) => self.OnSwitchPanelType(HeroSummonTab.Common);
    public static Task OnClickButton_up(this UIPoolPage self) => self.OnSwitchPanelType(HeroSummonTab.Up);

    public static async Task OnSwitchPanelType(this UIPoolPage self, HeroSummonTab tab)
    {
        // NONE, and Up while its pool is closed, fall back to Three. The && binds tighter than the
        // ||, so the pool is only asked about for Up.
        if (tab == HeroSummonTab.NONE || tab == HeroSummonTab.Up && !Pools.IsUpPoolOpen()) tab = HeroSummonTab.Three;
        await self.ShowPanel(tab);
        self._UpdateToggleView(tab);
    }

    /// <summary>
    /// Goes through all panels and switches them together. A tab without an entry, such as NONE,
    /// turns every panel off.
    /// </summary>
    public static Task ShowPanel(this UIPoolPage self, HeroSummonTab tab) => Task.WhenAll(self.panel.Select(entry =>
        entry.Key == tab ? UIComponent.Instance.Active(entry.Value) : UIComponent.Instance.Deactive(entry.Value)));

    public static void _UpdateToggleView(this UIPoolPage self, HeroSummonTab tab)
    {
        self.button_three.active = tab == HeroSummonTab.Three;
        self.button_common.active = tab == HeroSummonTab.Common;
        self.button_up.active = tab == HeroSummonTab.Up;
    }

    /// <summary>Whether the player has switched off the show of the pool whose heroes the result window is about to reveal.</summary>
    public static bool SkipsAnimation(this UIPoolPage self) => self.button_up.active ? Pools.IsSkipUpAnime : Pools.IsSkipCommonAnime;

    public static void CommonPoolListUpdate(this UIPoolPage self)
    {
        // Node.Active is the button's visibility, which AfterShow set from the pool's state, while
        // button_up.active is its selected mark. A visible button with a closed pool therefore
        // means that the pool ended while the page was open, and the page closes whichever tab is
        // selected.
        if (!self.button_up.Node.Active || Pools.IsUpPoolOpen()) return;
        UIUtils.AutoAlert(LocalizeKey.HERO_SUMMON_UP_POOL_CLOSE);
        UIComponent.Instance.PopIfOnTop<UIPoolPage>().ForgetLog("[UI]");
    }
}

public sealed partial class UIPoolPageLifeCycle : ATutorialLifeCycle<UIPoolPage>
{
    public override async Task AwakeAfterBinding(UIPoolPage self)
    {
        await Add<UIPanelHeroSummonThreePoolTpl>(HeroSummonTab.Three, self.panel_threepooltpl);
        await Add<UIPanelHeroSummonCommonPoolTpl>(HeroSummonTab.Common, self.panel_commonpooltpl);
        await Add<UIPanelHeroSummonUpPoolTpl>(HeroSummonTab.Up, self.panel_uppooltpl);

        async Task Add<T>(HeroSummonTab tab, Node node) where T : Entity
        {
            // Hidden here and added with set_go_active false, so no panel shows before ShowPanel
            // picks one.
            node.Active = false;
            self.panel[tab] = (await self.ui.AddTpl<T>(node, set_go_active: false)).ui;
        }
    }

    public override Task AfterShow(UIPoolPage self, IUIParam? param)
    {
        self.button_up.Node.Active = HeroSummonComponent.Instance.IsUpPoolOpen();
        // Without a panel the page would be an empty sky.
        return self.OnSwitchPanelType(HeroSummonTab.Common);
    }

    /// <summary>
    /// Calls the two steps directly, because OnSwitchPanelType would turn NONE into Three and leave
    /// a panel running behind the closed page.
    /// </summary>
    public override Task AfterHide(UIPoolPage self)
    {
        self._UpdateToggleView(HeroSummonTab.NONE);
        return self.ShowPanel(HeroSummonTab.NONE);
    }
}
