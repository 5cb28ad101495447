/*
 * Runs the holiday page: it builds four tab panels, offers buttons for the open ones and shows one
 * panel at a time. AwakeAfterBinding fills the panel dictionary, BeforeShow sets which buttons are
 * visible, and Push then picks the tab through OnSwitchPanelType and ShowPanel. BeforeShow selects
 * no panel itself, so code that opens the page must also choose a tab, as Push does. The link
 * handler at the end leads here from a festival link.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The running holiday, with a tab each for its login days, missions, gifts and shop. Whoever pushes it chooses the tab.</summary>
[UIAlias]
[ActivityHolidayConfigUI(typeof(UIActivityHolidayPageSystem), nameof(UIActivityHolidayPageSystem._onHolidayConfig))]
public sealed class UIActivityHolidayPage : Entity
{
    [Ref("Button_close"), Click] public Button button_close;
    [Ref("Button_login"), Click] public ButtonWithAttachment button_login;
    [Ref("Button_task"), Click] public ButtonWithAttachment button_task;
    [Ref("Button_gift"), Click] public ButtonWithAttachment button_gift;
    [Ref("Button_summon_shop"), Click] public ButtonWithAttachment button_summon_shop;
    [Ref("panel_UIPanelHolidayLoginTpl")] public Node panel_uipanelholidaylogintpl;
    [Ref("panel_UIPanelHolidayTaskTpl")] public Node panel_uipanelholidaytasktpl;
    [Ref("panel_UIPanelHolidayGiftTpl")] public Node panel_uipanelholidaygifttpl;
    [Ref("panel_UIPanelHolidaySummonShopTpl")] public Node panel_uipanelholidaysummonshoptpl;

    /// <summary>
    /// Pairs each tab with its button and its panel, so that highlighting, visibility and switching
    /// all run over the same entries. A new tab needs an entry here.
    /// </summary>
    public readonly Dictionary<ActivityHolidayTab, (ButtonWithAttachment button, UIBase ui)> panel = [];
}

public static class UIActivityHolidayPageSystem
{
    /// <summary>A tab that is sorted here or later is only shown when it is asked for.</summary>
    private const int LastSortId = 10;

    /// <summary>Pushes the page and shows a tab; with <c>NONE</c> the first that is open.</summary>
    public static async Task Push(ActivityHolidayTab tab)
    {
        // If no page comes back, nothing more is done. The tab switch is started but not awaited,
        // so Push can finish while the panel is still being activated.
        if (await UIComponent.Instance.Push<UIActivityHolidayPage>() is { } page) page.OnSwitchPanelType(tab).ForgetLog("[UI]");
    }

    /// <summary>Shows a tab, or if that is closed, the first that is open.</summary>
    public static Task OnSwitchPanelType(this UIActivityHolidayPage self, ActivityHolidayTab panel_type)
    {
        // Only a closed tab is replaced. With open tabs sorted at 5 and 12 and a closed one at 3,
        // a request for the closed one gives the tab at 5; the one at 12 is reached only by asking
        // for it directly. If no row qualifies, the requested value is kept.
        if (!ActivityHolidayConfigManager.CheckOpen(panel_type))
            panel_type = (
                from row in ActivityHolidayConfigManager.dic_tab_type__single_config.Values
                let tab = (ActivityHolidayTab)row.tab_type
                where row.global_id == ActivityHolidayConfigManager.activity_id && row.sort_id < LastSortId
                where ActivityHolidayConfigManager.CheckOpen(tab)
                orderby row.sort_id
                select tab).FirstOrDefault(panel_type);
        return self.ShowPanel(panel_type);
    }

    public static Task ShowPanel(this UIActivityHolidayPage self, ActivityHolidayTab panel_type)
    {
        // The highlight changes before the panels have finished switching. A value that is no key
        // of the dictionary, such as NONE, turns every button off and deactivates every panel.
        self._UpdateToggleView(panel_type);
        var windows = UIComponent.Instance;
        return Task.WhenAll(
            self.panel.Select(tab => tab.Key == panel_type ? windows.Active(tab.Value.ui) : windows.Deactive(tab.Value.ui)));
    }

    /// <summary>
    /// Handler for the holiday config attribute. Before the end time it does nothing; from the
    /// exact end time on it asks for the page to be popped, which happens only if the page is on
    /// top.
    /// </summary>
    public static void _onHolidayConfig(this UIActivityHolidayPage self)
    {
        if (TimeUtil.Now() < ActivityHolidayConfigManager.end_time) return;
        UIComponent.Instance.PopIfOnTop<UIActivityHolidayPage>().ForgetLog("[UI]");
    }

    public static Task OnClickButton_close(this UIActivityHolidayPage self) => UIComponent.Instance.Pop();

    public static Task OnClickButton_login(this UIActivityHolidayPage self) => self.OnSwitchPanelType(ActivityHolidayTab.LOGIN);

    public static Task OnClickButton_task(this UIActivityHolidayPage self) => self.OnSwitchPanelType(ActivityHolidayTab.TASK);

    public static Task OnClickButton_gift(this UIActivityHolidayPage self) => self.OnSwitchPanelType(ActivityHolidayTab.GIFT);

    public static Task OnClickButton_summon_shop(this UIActivityHolidayPage self) => self.OnSwitchPanelType(ActivityHolidayTab.SUMMON_SHOP);

    private static void _UpdateToggleView(this UIActivityHolidayPage self, ActivityHolidayTab panel_type)
    {
        foreach (var (tab, (button, _)) in self.panel) button.active = tab == panel_type;
    }
}

public sealed partial class UIActivityHolidayPageLifeCycle : ATutorialLifeCycle<UIActivityHolidayPage>
{
    public override async Task AwakeAfterBinding(UIActivityHolidayPage self)
    {
        await Add<UIPanelHolidayLoginTpl>(ActivityHolidayTab.LOGIN, self.button_login, self.panel_uipanelholidaylogintpl);
        await Add<UIPanelHolidayTaskTpl>(ActivityHolidayTab.TASK, self.button_task, self.panel_uipanelholidaytasktpl);
        await Add<UIPanelHolidayGiftTpl>(ActivityHolidayTab.GIFT, self.button_gift, self.panel_uipanelholidaygifttpl);
        await Add<UIPanelHolidaySummonShopTpl>(
            ActivityHolidayTab.SUMMON_SHOP, self.button_summon_shop, self.panel_uipanelholidaysummonshoptpl);

        async Task Add<T>(ActivityHolidayTab tab, ButtonWithAttachment button, Node node) where T : Entity
        {
            // The node is hidden before the panel is loaded into it, and set_go_active is false,
            // so no panel shows until ShowPanel activates one.
            node.Active = false;
            self.panel[tab] = (button, (await self.ui.AddTpl<T>(node, set_go_active: false)).ui);
        }
    }

    public override Task BeforeShow(UIActivityHolidayPage self, IUIParam? param)
    {
        // Hides the buttons of closed tabs. This is worked out when the page is shown, while
        // OnSwitchPanelType checks again at the tap, so a tab that closes in between leads to the
        // fallback.
        foreach (var (tab, (button, _)) in self.panel) button.Node.Active = ActivityHolidayConfigManager.CheckOpen(tab);
        return Task.CompletedTask;
    }
}

[UILink(LinkType.FestivalGift)]
public sealed class UILink_FestivalGift_Handler : AUILinkHandler
{
    public override async Task Handle(LinkTypeParam? param)
    {
        // The pattern also rejects null, so a missing parameter or another festival ends quietly,
        // without an alert.
        if (param is not LinkTypeParam_Festival { festival_type: FestivalType.Halloween } link) return;
        // Checked before any window is closed, so a player who comes too early or too late gets
        // the alert and stays where they are.
        if (!ActivityHolidayComponent.Instance.IsOpen())
        {
            UIUtils.AutoAlert(LocalizeKey.DurationGiftNotOpen);
            return;
        }
        // Windows are closed and the stack is reset to the home page before the push, so that
        // closing the holiday page leads back to home.
        await UIComponent.Instance.CloseAll(UILayer.Window);
        await UIComponent.Instance.ResetStack<UIHomePage>();
        // Exchange opens the shop and SignIn the login days; any other type gives NONE, which
        // leaves the choice to OnSwitchPanelType.
        await UIActivityHolidayPageSystem.Push(link.festival_tab_type switch
        {
            FestivalTabType.Exchange => ActivityHolidayTab.SUMMON_SHOP,
            FestivalTabType.SignIn => ActivityHolidayTab.LOGIN,
            _ => ActivityHolidayTab.NONE,
        });
    }
}
