/*
 * Draws one shop from its stored MsgShop and sends the player's purchases and refreshes to
 * ShopCommand. Refresh keeps the message, type and table row on the entity, and the countdown, the
 * click handlers and the money event read them from there. Buying and restocking end in the short
 * Refresh, which takes the shop from ShopComponent again and redraws it. Terms decides in one
 * place whether the shop can be refreshed by hand, for the display and for both buttons.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One shop that takes the game's currencies: its offers, the time until it is restocked, and the paid refresh.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIShopTplSystem), nameof(UIShopTplSystem.OnMoneyChange))]
public sealed class UIShopTpl : Entity
{
    [Ref, Click] public Button btn_ad;
    [Ref, Click] public Button btn_refresh;
    [Ref("Panel_item")] public Node panel_item;
    [Ref] public Node img_ad_mask;
    [Ref] public Image img_refresh_coin;
    [Ref] public Node img_refresh_mask;
    [Ref] public Node manual_node;
    [Ref] public Node time_node;
    [Ref] public Text text_refresh_cost;
    [Ref] public Text text_refresh_count;
    [Ref] public Text text_title;
    [Ref] public Text txt_ad_count;
    [Ref] public Text txt_time;

    public ShopType shop_type;
    /// <summary>
    /// The shop as last drawn. Its counts pick the next price, and its next_refresh_time tells
    /// CheckRestocked whether the drawing is out of date.
    /// </summary>
    public MsgShop item;
    /// <summary>
    /// Null until the first Refresh. Terms is null as well then, so a change of money that comes
    /// early only hides manual_node and doesn't touch item.
    /// </summary>
    public ShopTypeConfig? config;

    /// <summary>For an owner that shows a tip about an offer: called before a purchase and after a refresh.</summary>
    public Action? hide_tip_callback;

    public sealed record OpenParam(MsgShop msg) : IUIParam;
}

public static class UIShopTplSystem
{
    /// <summary>Shows the shop again as it is stored now.</summary>
    public static Task Refresh(this UIShopTpl self) =>
        ShopComponent.Instance.Get(self.shop_type) is { } shop
            ? self.Refresh(new UIShopTpl.OpenParam(shop))
            : Task.CompletedTask;

    public static Task Refresh(this UIShopTpl self, UIShopTpl.OpenParam param)
    {
        var shop = param.msg;
        // These three fields are set before anything is drawn, because ShowManualRefresh and the
        // countdown read them from self and not from param.
        self.item = shop;
        self.shop_type = shop.shop_type;
        self.config = ShopTypeConfigCategory.Instance.Get((int)shop.shop_type)!;
        self.text_title.Value = shop.shop_type switch
        {
            ShopType.Daily => "每日商店".Text(),
            ShopType.Coin => "金币商店".Text(),
            _ => "万能碎片商店".Text(),
        };
        self.time_node.Active = self.config.refresh_cycle != RefreshCycle.None;
        if (self.time_node.Active) self.ui.CountDown(self.txt_time, () => self.item.next_refresh_time, format: ShopTexts.RefreshesIn);
        self.ShowManualRefresh();
        // Each cell gets Buy as its callback, so a purchase comes back to this shop with the
        // offer's id.
        var cells = shop.items.Select(item => new UIShopItemTpl.OpenParam(shop.shop_type, item, self.Buy, shop.next_refresh_time));
        return self.ui.ReplaceTpls<UIShopItemTpl>(self.panel_item, cells, "item");
    }

    /// <summary>
    /// Money decides only whether the refresh can be paid here, so the offers aren't rebuilt.
    /// </summary>
    public static void OnMoneyChange(this UIShopTpl self, UserMoneyChange args) => self.ShowManualRefresh();

    /// <summary>
    /// Comes before whatever the player pays for. True if the shop has been restocked since it was drawn; the page then fetches it again.
    /// </summary>
    public static bool CheckRestocked(ShopType shop, int refresh_time)
    {
        // The moment itself counts as restocked: with refresh_time 1000, 999 gives false and 1000
        // gives true. A shop without refresh_manual gives false at any time.
        if (!ShopTypeConfigCategory.Instance.Get((int)shop)!.refresh_manual || TimeUtil.Now() < refresh_time) return false;
        UIUtils.AutoAlert("商店已刷新".Text());
        Game.EventSystem.PublishSync(new ShopRefresh());
        return true;
    }

    public static async Task OnClickbtn_refresh(this UIShopTpl self)
    {
        if (CheckRestocked(self.shop_type, self.item.next_refresh_time)) return;
        // The limit is checked before the money because refresh_count is the index of the next
        // price. With three prices and refresh_count 3 there is no fourth to look up.
        if (self.Terms() is not { } terms || self.item.refresh_count >= terms.cost_count.Length) return;
        if (!ThingUtil.CheckMoneyEnoughAndTips(terms.cost_type, terms.cost_count[self.item.refresh_count])) return;
        await self.Restock(ad: false);
    }

    public static async Task OnClickbtn_ad(this UIShopTpl self)
    {
        // Without terms the comparison is with null and therefore false, so no advert is started.
        if (!CheckRestocked(self.shop_type, self.item.next_refresh_time)
            && self.item.ad_count < self.Terms()?.free_refresh_count && await self.EarnByAd(RewardAds.ShopRefresh))
            await self.Restock(ad: true);
    }

    private static async Task Restock(this UIShopTpl self, bool ad)
    {
        var code = await ShopCommand.Refresh(self.shop_type, ad);
        // Reported before the check for disposal, so that an advert that was watched gets its
        // result even if the shop has been closed meanwhile.
        if (ad) RewardAds.Report(RewardAds.ShopRefresh, code == ResultCode.Success ? RewardAds.Restocked : RewardAds.Failed);
        if (self.IsDisposed) return;
        // The shop is redrawn whatever the code was; after a failure it shows what is stored.
        await self.Refresh();
        self.hide_tip_callback?.Invoke();
    }

    /// <summary>What a refresh by hand costs; null if the shop has none.</summary>
    private static ShopRefreshParam? Terms(this UIShopTpl self) =>
        self.config is { refresh_manual: true, refresh_param: { cost_count.Length: > 0 } terms } ? terms : null;

    private static void ShowManualRefresh(this UIShopTpl self)
    {
        self.manual_node.Active = self.Terms() != null;
        if (self.Terms() is not { } terms) return;

        // The advert's button stays hidden: the game shows none.
        var ads_left = terms.free_refresh_count - self.item.ad_count;
        self.txt_ad_count.Value = $"{ads_left}/{terms.free_refresh_count}";
        self.btn_ad.Interactable = ads_left > 0;
        self.img_ad_mask.Active = ads_left <= 0;

        // Each refresh has its own price. With prices 10, 20, 30 and refresh_count 1, left is 2,
        // the price is 20 and the text is "2/3". With refresh_count 3, left is 0 and the last
        // price, 30, stays on show.
        var left = terms.cost_count.Length - self.item.refresh_count;
        var price = new ThingMoneyParam(terms.cost_type, left > 0 ? terms.cost_count[self.item.refresh_count] : terms.cost_count[^1]);
        // Follows only the refreshes that are left, not the money: a tap by a player who can't pay
        // still reaches the money check in OnClickbtn_refresh.
        self.btn_refresh.Interactable = left > 0;
        self.img_refresh_mask.Active = left <= 0;
        // Once the refreshes are used up the price counts as payable, so the mask alone marks the
        // button and not a lack of money.
        var can_pay = left <= 0 || ThingUtil.CheckThingEnough(price);
        self.text_refresh_cost.ShowPrice($"{price.GetCount()}", can_pay);
        self.btn_refresh.ShowGrey(!can_pay);
        self.text_refresh_count.Value = $"{left}/{terms.cost_count.Length}";
        self.img_refresh_coin.Show(self, price.GetIcon());
    }

    private static async Task Buy(this UIShopTpl self, string id)
    {
        self.hide_tip_callback?.Invoke();
        // A success after the shop was closed matches no case and needs no redraw. The two alerts
        // appear even then, and any other code passes without a message.
        switch (await ShopCommand.Buy(self.shop_type, id))
        {
            case ResultCode.Success when !self.IsDisposed:
                await self.Refresh();
                break;
            case ResultCode.ShopItemStockNotEnough:
                UIUtils.AutoAlert(LocalizeKey.ShopItemStockNotEnough);
                break;
            case ResultCode.ShopItemExpired:
                UIUtils.AutoAlert(LocalizeKey.ShopItemExpired);
                break;
        }
    }
}

public sealed partial class UIShopTplLifeCycle : ATutorialLifeCycle<UIShopTpl>;
