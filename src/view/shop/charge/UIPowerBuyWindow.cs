/*
 * Offers stamina by advert, for free or for gold, and sends the purchase to the server. BeforeShow
 * loads the offers, draws the rows and starts the timer, in that order. ShowRow draws each row
 * from PowerBuyComponent, and the three buttons all end in _Buy, which redraws after a success.
 * The timer shows how long it is until the next refresh and, when that time has come, fetches the
 * data and redraws.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The ways to get more stamina that the server offers, each a few times a day.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIPowerBuyWindowSystem), nameof(UIPowerBuyWindowSystem.OnMoneyChange))]
[AccountReloadedUI(typeof(UIPowerBuyWindowSystem), nameof(UIPowerBuyWindowSystem.Refresh))]
public sealed class UIPowerBuyWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref, Click] public Button btn_bg_close;
    [Ref("Btn_close"), Click] public Button btn_close;
    [Ref] public Text txt_refresh_left_time;

    [Ref] public Node panel_ad;
    [Ref, Click] public Button btn_get_ad;
    [Ref] public Node img_ad;
    [Ref] public Text txt_ad_label;
    [Ref] public Text txt_ad_count;
    [Ref] public Text txt_ad_power_add;

    [Ref] public Node panel_free;
    [Ref, Click] public Button btn_get_free;
    [Ref] public Text txt_free_label;
    [Ref] public Text txt_free_count;
    [Ref] public Text txt_free_power_add;

    [Ref] public Node panel_gold;
    [Ref, Click] public Button btn_get_gold;
    [Ref] public Node img_gold;
    [Ref] public Text txt_gold_label;
    [Ref] public Text txt_gold_count;
    [Ref] public Text txt_gold_power_add;
}

public static class UIPowerBuyWindowSystem
{
    private static PowerBuyComponent Offers => PowerBuyComponent.Instance;

    public static void Refresh(this UIPowerBuyWindow self)
    {
        // The advert's button stays hidden: the game shows none.
        self.img_ad.Active = ShowRow(
            PowerBuyType.AD, self.panel_ad, self.btn_get_ad, self.txt_ad_label, self.txt_ad_count, self.txt_ad_power_add);
        // The result is dropped here, as this row has no image that depends on it.
        ShowRow(PowerBuyType.FREE, self.panel_free, self.btn_get_free, self.txt_free_label, self.txt_free_count, self.txt_free_power_add);
        self.img_gold.Active = ShowRow(
            PowerBuyType.GOLD, self.panel_gold, self.btn_get_gold, self.txt_gold_label, self.txt_gold_count, self.txt_gold_power_add);
    }

    /// <summary>
    /// The gold row shows whether its price can be paid, so it has to be redrawn when the player's
    /// money changes.
    /// </summary>
    public static void OnMoneyChange(this UIPowerBuyWindow self, UserMoneyChange args) => self.Refresh();

    public static async Task OnClickbtn_get_ad(this UIPowerBuyWindow self)
    {
        // The offer is checked first, so that no advert is started for a row that doesn't exist.
        // The purchase follows only when EarnByAd returns true.
        if (Offers.GetPowerBuyItem(PowerBuyType.AD) != null && await self.EarnByAd(RewardAds.Power)) await self._Buy(PowerBuyType.AD);
    }

    public static Task OnClickbtn_get_free(this UIPowerBuyWindow self) => self._Buy(PowerBuyType.FREE);

    public static Task OnClickbtn_get_gold(this UIPowerBuyWindow self) => self._Buy(PowerBuyType.GOLD);

    public static Task OnClickBg_Btn(this UIPowerBuyWindow self) => self.CloseWithClick();

    public static Task OnClickbtn_bg_close(this UIPowerBuyWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_close(this UIPowerBuyWindow self) => UIComponent.Instance.Close(self.ui);

    /// <summary>Each second waits for the one before, so that only one fetch is ever under way.</summary>
    public static Task Timer(this UIPowerBuyWindow self) => self.ui.Latest(self.txt_refresh_left_time, async token =>
    {
        while (!token.IsCancellationRequested)
        {
            // While initialize is false a tick only waits, and the loop goes on so that the
            // countdown starts once it turns true.
            if (Offers.initialize) await self._UpdateRefreshTime(token);
            await Wait.Seconds(1, token);
        }
    });

    private static async Task _UpdateRefreshTime(this UIPowerBuyWindow self, CancellationToken token)
    {
        var left = Offers.next_refresh_time - TimeUtil.Now();
        self.txt_refresh_left_time.Value = ShopTexts.RefreshesIn(left);
        // A value below 1 means that the time has come. If next_refresh_time still isn't in the
        // future after the fetch, the next tick fetches again.
        if (left >= 1) return;
        await Offers.CheckData(false);
        // The token may have been cancelled during the fetch, and the rows must not be redrawn
        // then.
        if (!token.IsCancellationRequested) self.Refresh();
    }

    private static async Task _Buy(this UIPowerBuyWindow self, PowerBuyType type)
    {
        if (Offers.GetPowerBuyItem(type) is not { } offer) return;
        // Kept from before the request, to tell afterwards whether the window's token was
        // cancelled in the meantime.
        var token = self.ui.token;
        var code = await PowerBuyCommand.Buy(offer.item_data.id);
        // Reported even if the window has gone by now, unlike the redraw below, because the
        // purchase itself succeeded. The amount is that of the offer read before the request.
        if (code == ResultCode.Success && type == PowerBuyType.AD)
            RewardAds.Report(RewardAds.Power, RewardAds.Rewarded, new ThingPowerParam(offer.item_config.power_count));
        // Only the daily limit gets a message here. Any other failure leaves the rows as they are.
        if (code == ResultCode.PowerBuyCountLimit) UIUtils.AutoAlert(LocalizeKey.power_buy_count_limit);
        if (code == ResultCode.Success && !token.IsCancellationRequested) self.Refresh();
    }

    /// <summary>Returns whether a purchase is left today.</summary>
    private static bool ShowRow(PowerBuyType type, Node panel, Button button, Text label, Text count, Text power)
    {
        var offer = Offers.GetPowerBuyItem(type);
        panel.Active = offer != null;
        // This fails only when there is no offer. The other nodes can keep their old values,
        // because the panel around them is hidden.
        if (offer is not { item_config: var config }) return false;

        // With a limit of 5, a count of 2 leaves 3, and a count of 7 leaves 0 instead of -2. The
        // limit must not be negative, because Clamp throws when its upper bound lies below the
        // lower.
        var left = Math.Clamp(config.daily_limit_count - offer.item_data.buy_count, 0, config.daily_limit_count);
        power.Value = $"{LocalizeKey.chenghao_full}{config.power_count}";
        count.Value = left > 0 ? $"({left}/{config.daily_limit_count})" : "";
        label.Value = left > 0 ? LocalizeKey.mian_fei : LocalizeKey.shou_qing;
        // Only a gold offer that is still available gets a price, marked by whether the player has
        // enough. When sold out it keeps the label set above.
        if (type == PowerBuyType.GOLD && left > 0)
            label.ShowButtonPrice($"{config.buy_param}", ThingUtil.CheckThingEnough(new ThingMoneyParam(MoneyType.Gold, config.buy_param)));
        // Depends on the purchases left and not on the gold, so the button also answers when the
        // price can't be paid.
        return button.Interactable = left > 0;
    }
}

public sealed partial class UIPowerBuyWindowLifeCycle : ATutorialLifeCycle<UIPowerBuyWindow>
{
    public override async Task BeforeShow(UIPowerBuyWindow self, IUIParam? param)
    {
        // Has to finish before the first draw, since ShowRow hides the panel of a type without an
        // offer.
        await PowerBuyCommand.CheckInitialize();
        self.Refresh();
        // Not awaited: the loop ends only on cancellation, so BeforeShow would never return and
        // the window would not appear.
        self.Timer().ForgetLog("[UI]");
    }
}

[UILink(LinkType.PowerBuy)]
public sealed class UILink_PowerBuy_Handler : AUILinkHandler
{
    public override Task Handle(LinkTypeParam? param) => UIComponent.Instance.Open<UIPowerBuyWindow>();
}
