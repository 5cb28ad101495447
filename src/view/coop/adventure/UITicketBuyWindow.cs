/*
 * Offers one ticket by two ways, watching or paying, each with its own limit. Show keeps the
 * config and fills what stays the same while the window is open, then calls RefreshCost for
 * counts, price and buttons. RefreshCost runs again when tickets or money change. The click
 * handlers do not redraw anything themselves; they leave that to those events.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>More tickets, for an advertisement or a price, a few times in each period. It opens with the ticket's row.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UITicketBuyWindowSystem), nameof(UITicketBuyWindowSystem.RefreshCost))]
public sealed class UITicketBuyWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_close;
    [Ref("Btn_close2"), Click] public Button btn_close2;
    [Ref, Click] public Button btn_ad;
    [Ref, Click] public Button btn_buy;
    [Ref("Ad_Group")] public Node ad_group;
    [Ref("Buy_Group")] public Node buy_group;
    [Ref] public Text text_title;
    [Ref] public Text text_ad_count;
    [Ref] public Text text_ad_give_count;
    [Ref] public Text text_buy_count;
    [Ref] public Text text_buy_give_count;
    [Ref] public Image img_buy_cost_icon;
    [Ref] public Text text_cost;
    [Ref] public Text txt_refresh_left_time;

    public TicketConfig config;
}

public static class UITicketBuyWindowSystem
{
    /// <summary>The file has this many pictures of the ticket, from "img_icon_1" on.</summary>
    private const int Icons = 7;

    private static TicketComponent Tickets => TicketComponent.Instance;

    public static async Task Show(this UITicketBuyWindow self, TicketConfig config)
    {
        self.config = config;
        self.text_title.Value = new LocalizeKey("补充{0}").Format(config.name);
        self.text_ad_give_count.Value = $"×{config.ad_give_count}";
        self.text_buy_give_count.Value = $"×{config.buy_give_count}";
        // A way the ticket does not offer is hidden whole: a limit of 0 for advertisements, or no
        // prices for buying.
        self.ad_group.Active = config.ad_limit_count > 0;
        self.buy_group.Active = config.buy_price is { Length: > 0 };
        // The ticket is looked up at each call, so a timestamp that changes while the window is
        // open is followed; no ticket counts as 0.
        self.ui.CountDown(self.txt_refresh_left_time, () => Tickets.Get(config.id)?.buy_or_watchad_refresh_timestamp ?? 0);
        await Task.WhenAll(Enumerable.Range(1, Icons).Select(n => self.ui.GetRef<Image>($"img_icon_{n}")!.ShowAsync(self, config.icon)));
        await self.RefreshCost();
    }

    public static Task RefreshCost(this UITicketBuyWindow self)
    {
        var config = self.config;
        var prices = self.config.buy_price ?? [];
        var ticket = Tickets.Get(config.id);
        // Without a ticket record both counts are 0, which disables both buttons.
        var ads_left = ticket == null ? 0 : config.ad_limit_count - ticket.watch_ad_count;
        // The price list holds one entry for each purchase, so its length is also the limit: three
        // prices and one purchase leave two.
        var buys_left = ticket == null ? 0 : prices.Length - ticket.buy_count;
        self.text_ad_count.Value = $"({ads_left}/{config.ad_limit_count})";
        self.btn_ad.Interactable = ads_left > 0;
        self.text_buy_count.Value = $"({buys_left}/{prices.Length})";
        self.btn_buy.Interactable = buys_left > 0;
        // There is no price to index or show without a list.
        if (prices.Length == 0) return Task.CompletedTask;

        // The entry at buy_count is the price of the next purchase: after one of three it is
        // prices[1]. After the third the count is 3, and Min keeps the index at 2, so the last
        // price stays visible beside the disabled button.
        var price = prices[Math.Min(ticket?.buy_count ?? 0, prices.Length - 1)];
        var can_pay = ThingUtil.CheckThingEnough(price);
        self.text_cost.ShowPrice($"{price.GetCount()}", can_pay);
        // Too little money changes only how price and button are drawn; Interactable above depends
        // on the purchases left alone.
        self.btn_buy.ShowGrey(!can_pay);
        return self.img_buy_cost_icon.ShowAsync(self, price.GetIcon());
    }

    public static async Task OnClickbtn_ad(this UITicketBuyWindow self)
    {
        // Read before the awaits, so the reward goes to the ticket for which the advertisement was
        // started.
        var id = self.config.id;
        // The card is checked first, and no advertisement starts without it. WatchAd is called
        // only when watching returned true.
        if (MonthCardComponent.Instance.IfMonthCardUnlock(MonthCardType.VideoCard) && await U8SDKManager.WatchAD())
            await Tickets.WatchAd(id);
    }

    public static Task OnClickbtn_buy(this UITicketBuyWindow self) => Tickets.Buy(self.config.id);

    public static Task OnClickbtn_close(this UITicketBuyWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_close2(this UITicketBuyWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UITicketBuyWindowLifeCycle : ATutorialLifeCycle<UITicketBuyWindow, TicketConfig>
{
    public override Task BeforeShow(UITicketBuyWindow self, TicketConfig param) => self.Show(param);
}

public sealed class UITicketBuyWindow_TicketChangeEvent_Listener : AUIEvent<UITicketBuyWindow, TicketChangeEvent>
{
    protected override Task Run(UITicketBuyWindow ui, TicketChangeEvent args) => ui.RefreshCost();
}
