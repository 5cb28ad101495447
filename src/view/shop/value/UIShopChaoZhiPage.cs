/*
 * Switches between four templates that are all created when the page awakes and afterwards only
 * shown or hidden. ShowTab marks the button, remembers the tab and calls Refresh, which fills the
 * chosen view first and then changes which one is visible. Purchases and changes of the gifts
 * update only the tab buttons here, through AValuePageTabsEvent. A reloaded account goes through
 * ShowAgain, which redraws the tab that is open.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Tab = Zanpari.View.UIShopChaoZhiPage.Tab;

namespace Zanpari.View;

/// <summary>The page of offers for real money. It only switches between its four tabs, which sell and redraw by themselves.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UIShopChaoZhiPageSystem), nameof(UIShopChaoZhiPageSystem.ShowAgain))]
public sealed class UIShopChaoZhiPage : Entity
{
    [Ref, Click] public Button btn_return;
    [Ref("Button_card"), Click] public ButtonWithAttachment button_card;
    [Ref("Button_time_gift"), Click] public ButtonWithAttachment button_time_gift;
    [Ref("Button_chance_gift"), Click] public ButtonWithAttachment button_chance_gift;
    [Ref("Button_discount_gift"), Click] public ButtonWithAttachment button_discount_gift;
    [Ref("view_VipCard")] public Node view_vipcard;
    [Ref] public Node view_time;
    [Ref] public Node view_chance;
    [Ref] public Node view_discount;

    /// <summary>
    /// The tab that was last asked for. It is set before its view has loaded, so a second tap on
    /// the same button meanwhile does nothing.
    /// </summary>
    public Tab tab;
    public UIVipCardTpl card_tpl;
    public UITimeGiftTpl time_gift_tpl;
    public UIChanceGiftTpl chance_gift_tpl;
    public UIDiscountGiftTpl discount_gift_tpl;

    /// <summary>
    /// None stands for no tab drawn: before the first ShowTab of an opening and after a failed one.
    /// Refresh leaves the views alone then.
    /// </summary>
    public enum Tab { None, Card, Time, Chance, Discount }

    public sealed record OpenParam(Tab tab) : IUIParam;
}

public static class UIShopChaoZhiPageSystem
{
    /// <summary>The first tab that has something to sell.</summary>
    public static Tab FirstTab()
    {
        // One month card that isn't unlocked is enough to open on the cards. With all unlocked, no
        // time gifts and the new-player gifts sold out, the choice falls to Discount.
        if (!Enum.GetValues<MonthCardType>().All(MonthCardComponent.Instance.IfMonthCardUnlock)) return Tab.Card;
        if (ShopChaoZhiComponent.Instance.time_gift_items.Count > 0) return Tab.Time;
        return ShopNewGiftComponent.Instance.IsSoldOut() ? Tab.Discount : Tab.Chance;
    }

    public static Task OnClickbtn_return(this UIShopChaoZhiPage self) => UIComponent.Instance.Pop();

    public static Task OnClickButton_card(this UIShopChaoZhiPage self) => self.ShowTab(Tab.Card);

    public static Task OnClickButton_time_gift(this UIShopChaoZhiPage self) => self.ShowTab(Tab.Time);

    public static Task OnClickButton_chance_gift(this UIShopChaoZhiPage self) => self.ShowTab(Tab.Chance);

    public static Task OnClickButton_discount_gift(this UIShopChaoZhiPage self) => self.ShowTab(Tab.Discount);

    public static async Task ShowTab(this UIShopChaoZhiPage self, Tab tab)
    {
        // The marks are set before the early return, so they match the requested tab even when
        // nothing has to be loaded.
        self.button_card.active = tab == Tab.Card;
        self.button_time_gift.active = tab == Tab.Time;
        self.button_chance_gift.active = tab == Tab.Chance;
        self.button_discount_gift.active = tab == Tab.Discount;
        if (self.tab == tab) return;
        self.tab = tab;
        self.UpdateTabVisable();
        try
        {
            await self.Refresh();
        }
        catch
        {
            // The old view is still there, and another tap on this tab has to try again.
            self.tab = Tab.None;
            throw;
        }
    }

    public static async Task Refresh(this UIShopChaoZhiPage self)
    {
        // The view is filled while the old one is still visible, so the player doesn't see it
        // empty or out of date.
        switch (self.tab)
        {
            case Tab.Card:
                self.card_tpl.UpdateView();
                break;
            case Tab.Time:
                await self.time_gift_tpl.Refresh();
                // Cleared only once the time gifts have been drawn; if that throws, the red dot
                // stays.
                RedDotManager.Set("NewTimeGift", false);
                break;
            case Tab.Chance:
                await self.chance_gift_tpl.UpdateShopNewGiftView(need_anim: false);
                break;
            case Tab.Discount:
                await self.discount_gift_tpl.Refresh();
                break;
            default:
                return;
        }
        // Reads the tab again after the wait. If the player tapped Card while Time was loading,
        // the end of Time's refresh shows Card and not Time.
        await Task.WhenAll(
            self.card_tpl.SetShown(self.tab == Tab.Card),
            self.time_gift_tpl.SetShown(self.tab == Tab.Time),
            self.chance_gift_tpl.SetShown(self.tab == Tab.Chance),
            self.discount_gift_tpl.SetShown(self.tab == Tab.Discount));
    }

    /// <summary>
    /// Doesn't go through ShowTab, which would return at once because the tab is unchanged.
    /// </summary>
    public static Task ShowAgain(this UIShopChaoZhiPage self)
    {
        self.UpdateTabVisable();
        return self.Refresh();
    }

    /// <summary>A tab that has nothing to sell loses its button, but the page doesn't leave it.</summary>
    public static void UpdateTabVisable(this UIShopChaoZhiPage self)
    {
        // The buttons for cards and discounts are left alone, so there are tabs to go to when both
        // of these are hidden.
        self.button_time_gift.Node.Active = ShopChaoZhiComponent.Instance.time_gift_items.Count > 0;
        self.button_chance_gift.Node.Active = !ShopNewGiftComponent.Instance.IsSoldOut();
    }
}

public sealed partial class UIShopChaoZhiPageLifeCycle : ATutorialLifeCycle<UIShopChaoZhiPage, UIShopChaoZhiPage.OpenParam>
{
    public override async Task AwakeAfterBinding(UIShopChaoZhiPage self)
    {
        self.card_tpl = await self.ui.AddTpl<UIVipCardTpl>(self.view_vipcard);
        self.time_gift_tpl = await self.ui.AddTpl<UITimeGiftTpl>(self.view_time);
        self.chance_gift_tpl = await self.ui.AddTpl<UIChanceGiftTpl>(self.view_chance);
        self.discount_gift_tpl = await self.ui.AddTpl<UIDiscountGiftTpl>(self.view_discount);
    }

    public override Task BeforeShow(UIShopChaoZhiPage self, UIShopChaoZhiPage.OpenParam param)
    {
        // Forgets the tab of the last showing. Otherwise opening the page on that same tab again
        // would end at ShowTab's early return without a redraw.
        self.tab = Tab.None;
        return self.ShowTab(param.tab);
    }
}

/// <summary>
/// Base for events that can empty a tab. It touches only the buttons; the contents are redrawn by
/// the templates' own handlers.
/// </summary>
public abstract class AValuePageTabsEvent<T> : AUIEvent<UIShopChaoZhiPage, T> where T : struct
{
    protected override Task Run(UIShopChaoZhiPage ui, T args)
    {
        ui.UpdateTabVisable();
        return Task.CompletedTask;
    }
}

[EventOrder(2)]
public sealed class UIShopChaoZhiPage_BuyShopChaoZhiGiftSuccess : AValuePageTabsEvent<BuyShopChaoZhiGiftSuccess>;

public sealed class UIShopChaoZhiPage_BuyShopNewGiftSuccess : AValuePageTabsEvent<BuyShopNewGiftSuccess>;

public sealed class UIShopChaoZhiPage_ShopChaoZhiGiftsChange : AValuePageTabsEvent<ShopChaoZhiGiftsChange>;
