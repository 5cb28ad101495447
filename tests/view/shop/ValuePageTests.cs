/*
 * Covers the value page and its tabs: month cards, time gifts, growth packs, and daily and weekly
 * deals. OpenPage signs in and goes through the home page, so a second call in a test stands for a
 * restart. The tests pay through PayCard or Pay, dismiss the rewards and then read the tab again,
 * and several move the server's clock to let a trial, a gift or a day run out.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class ValuePageTests : ShopGame
{
    private UIShopChaoZhiPage OpenPage() => OpenFromHome<UIShopChaoZhiPage>("Menu_SpecialShop");

    /// <summary>
    /// Taps the price label, since item cells take the taps in the middle of a card, and then says
    /// yes to the question. The rewards stay open, so the caller has to dismiss them before using
    /// the page again.
    /// </summary>
    private static void PayCard(Entity card)
    {
        TapOver(card, "txt_price");
        Answer(Opened<UIPopupWindow>(), "Submit_Btn");
    }

    [BothLanguages]
    public void A_month_card_is_tried_and_another_bought_and_its_days_replace_the_button_also_after_a_restart()
    {
        var cards = OpenPage().card_tpl;
        Shot("cards");
        Assert.Equal("3300", cards.txt_viedeoallreward.Value);
        Assert.True(RedDotManager.GetState("MonthCard"));

        Tap(cards, "Btn_TryoutWelfareCard");
        Pay(cards, "Btn_BuyVideoCard");
        DismissRewards();
        Shot("cards-bought");
        // A few seconds of the trial's hour have passed, and the minutes are rounded down.
        // Skipping an hour further on therefore ends the trial.
        Assert.Equal(Say("剩余59分钟", "Minutes left: 59"), cards.txt_tryouttime_welfare.Value);
        Assert.False(RedDotManager.GetState("MonthCard") || IsVisible(cards, "Btn_BuyVideoCard"));
        Server.Skip(hours: 1);
        Play(2);
        Assert.False(IsVisible(cards, "txt_tryouting_welfare"));

        cards = OpenPage().card_tpl;
        Assert.Equal(Say("剩余30天", "Days left: 30"), TextOf(cards, "Txt_videoendtime"));
        Assert.False(IsVisible(cards, "Btn_BuyVideoCard"));
    }

    [Fact]
    public void A_bought_card_is_no_longer_on_trial_before_the_server_has_told_its_days()
    {
        var cards = OpenPage().card_tpl;
        // With this request failing, the client learns of the purchase from its confirmation
        // alone, without the days that are left.
        Break(SERVER_API_MONTH_CARD_GET);
        Pay(cards, "Btn_BuyVideoCard");
        Assert.False(IsVisible(cards, "Btn_TryoutVideoCard") || IsVisible(cards, "Btn_BuyVideoCard"));
        // The other card's trial stays on offer, so the button above went because of the purchase
        // and not because the whole tab failed to draw.
        Assert.True(IsVisible(cards, "Btn_TryoutWelfareCard"));
    }

    [BothLanguages]
    public void Time_gifts_pop_up_at_home_are_listed_newest_first_and_take_their_tab_with_them()
    {
        Assert.False(IsVisible(OpenPage(), "Button_time_gift"));
        Tap(Opened<UIShopChaoZhiPage>(), "btn_return");
        var home = Opened<UIHomePage>();
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.StandaloneFail));
        var popup = Opened<UIShopChaoZhiGiftWindow>();
        Shot("offer");
        Tap(popup, "Btn_Close");
        Play(2);
        // Rising from level 9 to 10 brings gift 4, while the failure above brought gift 1. The
        // later one is expected first, as [4, 1].
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.UserUp, from: 9, to: 10));
        Tap(Opened<UIShopChaoZhiGiftWindow>(), "Btn_Close");
        Play(1);

        TapEntry(home, "Menu_SpecialShop");
        var page = Opened<UIShopChaoZhiPage>();
        Assert.True(RedDotManager.GetState("NewTimeGift"));
        Tap(page, "Button_time_gift");
        Shot("time");
        Assert.False(RedDotManager.GetState("NewTimeGift"));
        Assert.Equal([4, 1], Gifts());

        PayCard(page.time_gift_tpl);
        DismissRewards();
        Assert.Equal([1], Gifts());

        // Gift 1 lasts four hours. This leaves it less than a minute, enough to see it listed once
        // more, and the Play(60) below takes it past its end.
        Server.Skip(hours: 3, minutes: 59);
        page = OpenPage();
        Tap(page, "Button_time_gift");
        Assert.Equal([1], Gifts());
        Play(60);
        Assert.Empty(Gifts());
        Assert.False(IsVisible(page, "Button_time_gift"));

        // Reads the rows at each call, so that the same check works before and after a purchase or
        // an expiry.
        IEnumerable<int> Gifts() => Rows<UIOfferCardTpl>(page.time_gift_tpl).Select(card => card.offer!.gift_id);
    }

    [Fact]
    public void Buying_the_gift_closes_its_pop_up()
    {
        SignIn();
        // Waits until the home page is up, where the gift's window pops up.
        Opened<UIHomePage>();
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.StandaloneFail));
        PayCard(Opened<UIShopChaoZhiGiftWindow>());
        Until(() => !UI.IsOpening<UIShopChaoZhiGiftWindow>());
    }

    [BothLanguages]
    public void Growth_packs_are_paged_and_a_row_shrinks_away_with_its_last_gift()
    {
        var page = OpenPage();
        Tap(page, "Button_chance_gift");
        Shot("growth");
        var panel = page.chance_gift_tpl.new_gift_tpl;
        var pager = page.chance_gift_tpl.new_gift_tpl.hero_tpl;
        // Both heights are taken before anything is bought, as the shrinking at the end is
        // measured against them.
        var full = panel.ui.gameobject.Size.Y;
        var row = panel.hero_mask.Size.Y;
        Tap(pager, "btn_next");
        Play(1);
        Assert.Equal((5, false, true), (pager.cur_gift_id, pager.btn_next.Interactable, pager.btn_prev.Interactable));
        Assert.Equal([false, true], Rows<UIShopNewGiftProgressItemTpl>(pager).Select(dot => dot.img_cur.Active));

        PayCard(panel.new_gift_tpl);
        DismissRewards();
        // Buying gift 1 puts gift 2 in its place, and the pager beside it has to stay on the page
        // it was on.
        Assert.Equal((2, 5), (panel.new_gift_tpl.card.offer!.gift_id, pager.cur_gift_id));
        PayCard(Rows<UIOfferCardTpl>(pager)[1]);
        DismissRewards();
        // With gift 5 gone the pager falls back to gift 3, and its panel has to return to position
        // 0, or it would show an empty page.
        Assert.Equal((3, 0f), (pager.cur_gift_id, pager.item_panel.AnchoredPosition.X));

        TapOver(pager, "txt_price");
        // Answer is not used here, because it plays on for half a second after the question has
        // closed, and the row could have finished shrinking by then.
        Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        Until(() => panel.hero_mask.Size.Y < row);
        Assert.InRange(panel.hero_mask.Size.Y, 1, row);
        DismissRewards();
        // The hidden row gives up its whole height, so the panel is shorter by exactly that much.
        Assert.Equal((false, full - row), (panel.hero_mask.Active, panel.ui.gameobject.Size.Y));

        // The list is a copy, because the purchases may change item_map while the loop runs.
        foreach (var gift in ShopNewGiftComponent.Instance.item_map.Values.ToList()) Purchase(gift.item_iap_config.id, gift.gift_id);
        Play(2);
        Assert.False(IsVisible(page, "Button_chance_gift") || panel.title_mask.Active);
    }

    [BothLanguages]
    public void The_box_and_a_daily_gift_are_taken_once_and_come_back_while_the_page_is_open()
    {
        _ = Me;
        Server.SkipToNextDay();
        // One minute before the day changes. The box and the gift have to be taken within it, and
        // the Play(60) further down is then sure to reach the next day.
        Server.Skip(hours: 23, minutes: 59);
        var page = OpenPage();
        Tap(page, "Button_discount_gift");
        Shot("deals");
        var deals = page.discount_gift_tpl;
        Tap(deals, "btn_box");
        DismissRewards();
        // The second tap finds the box already taken. The single request below shows that it was
        // not sent again.
        Tap(deals, "btn_box");
        PayCard(deals);
        DismissRewards();
        Shot("deals-taken");
        Assert.Single(Sent(SERVER_API_WEEKDAY_GIFT_FREE));
        Assert.False(RedDotManager.GetState("WeekDayFreeGift"));

        var sold = Rows<UIOfferCardTpl>(deals).Single(card => card.img_soldout.Active);
        // Calls the handler itself, so that the refusal to sell is tested even if a tap could not
        // reach the card.
        Finish(sold.OnClickbg_btn());
        Play(1);
        Assert.False(UI.IsOpening<UIPopupWindow>());

        var fetches = Sent(SERVER_API_WEEKDAY_GIFT_GET_ALL).Count;
        Play(60);
        Assert.Equal((false, true), (IsVisible(deals, "img_soldout"), IsVisible(deals, "box_open")));
        Assert.Equal(fetches + 1, Sent(SERVER_API_WEEKDAY_GIFT_GET_ALL).Count);
    }

    [Fact]
    public void The_weekly_countdown_runs_without_daily_gifts()
    {
        // Set before the page opens, so that the first reply already lacks the daily gifts. The
        // weekly countdown must not depend on them.
        Network.Change<MsgWeekDayGift>(SERVER_API_WEEKDAY_GIFT_GET_ALL, reply => reply.items.RemoveAll(gift => gift.gift_id <= 2));
        var page = OpenPage();
        Tap(page, "Button_discount_gift");
        var before = TextOf(page, "txt_week_time");
        Server.Skip(hours: 2);
        Play(2);
        Assert.False(IsVisible(page, "Daytitle_Node"));
        Assert.NotEqual(before, TextOf(page, "txt_week_time"));
    }

    [Fact]
    public void A_tab_that_failed_to_draw_tries_again_at_the_next_tap()
    {
        var page = OpenPage();
        var gifts = ShopChaoZhiComponent.Instance.weekday_gift_items;
        // A null among the gifts makes drawing this tab throw, after which the card tab must still
        // be the one shown.
        gifts[-1] = null!;
        Assert.Throws<NullReferenceException>(() => Finish(page.OnClickButton_discount_gift()));
        Assert.True(page.view_vipcard.Active);

        gifts.Remove(-1);
        // The failed attempt must not count as having opened the tab, or this tap would be taken
        // for one on the current tab and do nothing.
        Tap(page, "Button_discount_gift");
        Play(1);
        Assert.Equal((false, true), (page.view_vipcard.Active, page.view_discount.Active));
    }
}
