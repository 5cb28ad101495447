/*
 * Hosts the shop's two tabs and keeps their sections up to date. AwakeAfterBinding creates the
 * nested templates, BeforeShow loads the shop data and opens the main tab, and AfterShow scrolls
 * to the requested part and starts the countdown. Open stores the tab and Refresh draws whatever
 * that field says, so events and account reloads can call Refresh without knowing which tab is in
 * view. Money changes redraw just the counts they concern.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The menu's shop: the three currency shops, the dig and the crystal packs on one tab, hero skins on the other.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIShopPageSystem), nameof(UIShopPageSystem.OnMoneyChange))]
[AccountReloadedUI(typeof(UIShopPageSystem), nameof(UIShopPageSystem.Refresh))]
public sealed class UIShopPage : Entity
{
    [Ref] public Node top_ui;
    [Ref] public Node main_menu;
    [Ref] public Node tabs;
    [Ref("Button_main"), Click] public ButtonWithAttachment button_main;
    [Ref("Button_skin"), Click] public ButtonWithAttachment button_skin;
    [Ref] public ScrollView shop_panel;
    [Ref] public Node daily_node;
    [Ref] public Node gold_node;
    [Ref] public Node mythic_stone_node;
    [Ref] public Node diamond_node;

    [Ref] public Node relic_node;
    [Ref] public Node artifact_cost;
    [Ref] public Node artifact_tencost;
    [Ref("btn_Dig"), Click] public Button btn_dig;
    [Ref("btn_TenDig"), Click] public Button btn_tendig;
    [Ref("btn_FreeDig"), Click] public Button btn_freedig;
    [Ref] public Node obj_freedigmask;
    [Ref, Click] public Button btn_rate;
    [Ref] public Node obj_artifactanim;
    [Ref] public Text txt_freerefresh;

    [Ref] public Node skin_panel;
    [Ref] public ScrollView scroll_skin;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref("Text_Count")] public Text text_count;
    [Ref, Click] public Button btn_skin_currency;

    /// <summary>
    /// Filled once in AwakeAfterBinding for Daily, Coin and MythicStone. Refresh walks through it,
    /// so a further currency shop needs an entry here to be drawn.
    /// </summary>
    public readonly Dictionary<ShopType, UIShopTpl> _type__tpl = [];
    public UIUserTopInfoTpl ui_top;
    public UICostThingTpl artifact_cost_tpl, artifact_tencost_tpl;
    public UIShopDiamondTpl diamond_tpl;
    /// <summary>
    /// Written by Open and read by Refresh. It stays None until the first Open, and with None a
    /// Refresh draws nothing.
    /// </summary>
    public ShopPageTab tab;

    public enum ShopPageTab { None, Main, Skin }

    /// <param name="type">The part of the main tab to scroll to.</param>
    public sealed record OpenParam(ShopLinkParamType type) : IUIParam;
}

public static partial class UIShopPageSystem
{
    public static Task OnClickButton_main(this UIShopPage self) => self.Open(UIShopPage.ShopPageTab.Main);

    public static Task OnClickButton_skin(this UIShopPage self) => self.Open(UIShopPage.ShopPageTab.Skin);

    public static Task Open(this UIShopPage self, UIShopPage.ShopPageTab tab)
    {
        // The field has to be set before Refresh, which reads it to choose what to draw.
        self.tab = tab;
        self.shop_panel.Node.Active = self.button_main.active = tab == UIShopPage.ShopPageTab.Main;
        self.skin_panel.Active = self.button_skin.active = tab == UIShopPage.ShopPageTab.Skin;
        return self.Refresh();
    }

    public static async Task Refresh(this UIShopPage self)
    {
        if (self.tab == UIShopPage.ShopPageTab.Skin) await self.UpdateSkinPanel();
        // The tab is read again after the await above, so a switch to the main tab made while the
        // skins were loading is still followed by its drawing.
        if (self.tab != UIShopPage.ShopPageTab.Main) return;

        foreach (var (type, section) in self._type__tpl)
        {
            // A shop the component does not have gives null, and its section is hidden instead of
            // refreshed.
            var shop = ShopComponent.Instance.Get(type);
            await section.SetShown(shop != null);
            if (shop != null) await section.Refresh(new UIShopTpl.OpenParam(shop));
        }
        self._UpdateArtifactDigView();
        await self._UpdateShopDiamondView();
    }

    public static async Task _UpdateShopDiamondView(this UIShopPage self)
    {
        // The section is hidden when there are no packs or when IsIOSReview is true.
        // UpdatePanelPosition has to follow the second condition when it picks a target.
        var has_packs = ShopDiamondComponent.Instance.item_map.Count > 0 && !SignedIn.passport.IsIOSReview();
        await self.diamond_tpl.SetShown(has_packs);
        if (has_packs) await self.diamond_tpl.Refresh();
    }

    /// <summary>Brings a part of the main tab to the top of the view, as far as the list's end allows.</summary>
    public static void UpdatePanelPosition(this UIShopPage self, ShopLinkParamType type)
    {
        var content = self.shop_panel.Content!;
        // The sections may just have been filled, so the layout is rebuilt before sizes and
        // positions are read from it.
        Layout.Rebuild(content);
        var target = type switch
        {
            ShopLinkParamType.Daily => self.daily_node,
            ShopLinkParamType.Coin => self.gold_node,
            ShopLinkParamType.MythicStone => self.mythic_stone_node,
            ShopLinkParamType.Diamond => SignedIn.passport.IsIOSReview() ? self.daily_node : self.diamond_node,
            ShopLinkParamType.Relic => self.relic_node,
            _ => null,
        };
        // How far the list can scroll: content 3000 high in a panel of 1200 leaves 1800.
        var range = content.Size.Y - self.shop_panel.Node.Size.Y;
        // The result is the distance from the list's top to the target's top edge. A target at Y
        // -1500, 400 high with pivot 0.5, gives 1500 - 400 * 0.5 = 1300. With no room to scroll,
        // or with a missing or hidden target, the current position is the starting value.
        var y = range > 0 && target is { ActiveInHierarchy: true }
            ? -target.AnchoredPosition.Y - target.Size.Y * (1 - target.Pivot.Y)
            : content.AnchoredPosition.Y;
        // Stopped first, so that a scroll still in motion does not carry the list away from the
        // new position.
        self.shop_panel.StopMovement();
        // A target near the end cannot reach the top: with a range of 1800, a wanted 2100 becomes
        // 1800.
        content.AnchoredPosition = content.AnchoredPosition with { Y = Math.Min(y, range) };
    }

    public static void Scroll2Coin(this UIShopPage self) => self.UpdatePanelPosition(ShopLinkParamType.Coin);

    public static Task OnMoneyChange(this UIShopPage self, UserMoneyChange args)
    {
        // The event may carry several kinds of money, so the boxes and the skin currency are
        // tested separately.
        if (args.info.ContainsKey(MoneyType.ArtifactBox)) self._UpdateArtifactCostView();
        return args.info.ContainsKey(MoneyType.SkinCurrency) ? self._UpdateSkinCurrency() : Task.CompletedTask;
    }
}

public sealed partial class UIShopPageLifeCycle : ATutorialLifeCycle<UIShopPage, UIShopPage.OpenParam?>
{
    public override async Task AwakeAfterBinding(UIShopPage self)
    {
        self.ui_top = await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        await self.ui.AddTpl<UIMainMenuTpl>(self.main_menu, new UIMainMenuTpl.OpenParam(MainMenuType.Shop));
        self._type__tpl[ShopType.Daily] = await self.ui.AddTpl<UIShopTpl>(self.daily_node);
        self._type__tpl[ShopType.Coin] = await self.ui.AddTpl<UIShopTpl>(self.gold_node);
        self._type__tpl[ShopType.MythicStone] = await self.ui.AddTpl<UIShopTpl>(self.mythic_stone_node);
        // Both cost templates take the same parameter; the needed amounts of 1 and 10 come later
        // from _UpdateArtifactCostView.
        var boxes = new UICostThingTpl.OpenParam(ThingType.Money, (int)MoneyType.ArtifactBox);
        self.artifact_cost_tpl = await self.ui.AddTpl<UICostThingTpl>(self.artifact_cost, boxes);
        self.artifact_tencost_tpl = await self.ui.AddTpl<UICostThingTpl>(self.artifact_tencost, boxes);
        self.diamond_tpl = await self.ui.AddTpl<UIShopDiamondTpl>(self.diamond_node);
    }

    public override async Task BeforeShow(UIShopPage self, UIShopPage.OpenParam? param)
    {
        // An artifact on a shelf shows how many of it the player has.
        var artifacts = ArtifactComponent.Instance.CheckData(true);
        // The three loads run side by side, and all must finish before Open, because Refresh reads
        // the components at once.
        await Task.WhenAll(ShopCommand.CheckInitialize(), ShopDiamondCommand.CheckInitialize(), artifacts);
        await self.Open(UIShopPage.ShopPageTab.Main);
        // With the tab bar hidden, the player stays on the main tab opened above.
        self.tabs.Active = !SignedIn.passport.IsIOSReview();
    }

    public override Task AfterShow(UIShopPage self, UIShopPage.OpenParam? param)
    {
        // Without a parameter, or with None, the list is left where it is.
        if (param is { type: not ShopLinkParamType.None }) self.UpdatePanelPosition(param.type);
        // The countdown loops until it is cancelled, so awaiting it here would keep AfterShow from
        // finishing.
        self.Timer().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}

public sealed class UIShopPage_ShopRefresh : AUIEvent<UIShopPage, ShopRefresh>
{
    protected override async Task Run(UIShopPage ui, ShopRefresh args)
    {
        // Taken before the fetch, so that a cancellation that happens during it is seen afterwards
        // and the redraw is skipped.
        var token = ui.ui.token;
        // Cleared so that CheckInitialize loads the shops again instead of taking them as ready.
        ShopComponent.Instance.initialize = false;
        await ShopCommand.CheckInitialize();
        if (!token.IsCancellationRequested) await ui.Refresh();
    }
}

public sealed class UIShopPage_UserHeroSkinChange : AUIEvent<UIShopPage, UserHeroSkinChange>
{
    /// <summary>
    /// Ownership is the first sort key of the skins, so a gained skin changes the order of the
    /// cells and the whole panel is rebuilt.
    /// </summary>
    protected override Task Run(UIShopPage ui, UserHeroSkinChange args) => ui.UpdateSkinPanel();
}
