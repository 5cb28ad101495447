/*
 * Plays the shop page through its buttons: offers, refreshes, diamond packs, the artifact dig,
 * skins and adverts. OpenShop signs in and follows a link to the page, and the tests then find
 * cells by their config, tap them and compare the page with the player's data and the requests
 * sent. Rewards cover the page after a purchase, so CloseRewards or DismissRewards comes before
 * the next tap. Several tests move the server's clock to the next day to see the shelf restocked.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class ShopPageTests : ShopGame
{
    /// <summary>
    /// Config ids of two offers on the shelf, for use with Cell.
    /// </summary>
    private const int Crystals = 101, CoinBag = 102;

    /// <summary>
    /// Signs in each time it is called, so a second call within a test acts as a restart of the
    /// game. Chapters and money have to be set before the sign-in to be there when the page opens.
    /// </summary>
    private UIShopPage OpenShop(ShopLinkParamType at = ShopLinkParamType.None)
    {
        Me.PassChapters(4);
        SignIn();
        Finish(UILinkHelper.Open(LinkType.Shop, new LinkTypeParam_Shop(at, LinkType.Shop)));
        return Opened<UIShopPage>();
    }

    /// <summary>
    /// Searches the rows anew at each call, as a purchase may redraw them. Single makes it fail
    /// when the offer is not on the shelf or is there twice.
    /// </summary>
    private static UIShopItemTpl Cell(UIShopPage page, int id) => Rows<UIShopItemTpl>(page).Single(cell => cell.config.id == id);

    [BothLanguages]
    public void An_offer_is_bought_until_it_is_sold_out_and_stays_so_after_a_restart()
    {
        Me.Set(Gold(500));
        var page = OpenShop();
        Shot("daily");
        var price = Cell(page, CoinBag)._CostCount();
        for (var i = 0; i < 2; i++)
        {
            // Checked before each of the two purchases, so the mark may appear after the second
            // and no sooner.
            Assert.False(IsVisible(Cell(page, CoinBag), "img_sold"));
            Tap(Cell(page, CoinBag), "btn_cost");
            CloseRewards();
        }
        Assert.Equal(500 - 2 * price, MoneyComponent.Instance.GetCount(MoneyType.Gold));

        Assert.True(RedDotManager.GetState("ShopDailyFree"));
        Tap(page, "btn_free");
        CloseRewards();
        Assert.False(RedDotManager.GetState("ShopDailyFree") || IsVisible(page, "btn_free"));
        Shot("sold-out");
        // The page is opened by a new sign-in, so the mark has to come from what the server
        // stored.
        Assert.True(IsVisible(Cell(OpenShop(), CoinBag), "img_sold"));
    }

    [Fact]
    public void An_offer_is_taken_once_however_often_he_taps_before_he_sees_it()
    {
        Me.Give(Gold(10_000), Coins(100_000));
        var page = OpenShop();
        // Leaves a gap between tap and answer, in which further taps could send the same purchase
        // again.
        Network.Latency = TimeSpan.FromMilliseconds(200);
        foreach (var button in new[] { "btn_free", "btn_cost" })
        {
            // Counted anew for each button, because Sent still holds the request of the button
            // before.
            var before = Sent(SERVER_API_SHOP_BUY).Count;
            // The place is worked out once and then clicked blindly, as a finger would, whatever
            // state the button is in by then.
            var place = Reach(Find(page, button));
            // The answer comes after the pause of a double tap, and what he gets is shown a little later still.
            do Hand.Click(place);
            while (!UI.IsOpening<UICommonRewardWindow>());
            CloseRewards();
            Assert.Equal(before + 1, Sent(SERVER_API_SHOP_BUY).Count);
        }
    }

    [Fact]
    public void A_mythic_on_the_shelf_shows_the_fragments_that_pay_for_its_stars()
    {
        Me.Give(new ThingHeroParam(5009, 1), new ThingHeroDebrisParam(5009, 7));
        var cell = Rows<UIShopItemTpl>(OpenShop()).First(cell => cell.config.thing is ThingHeroParam);
        // The shelf may show some other hero, so the cell is drawn by hand with hero 5009, of whom
        // the player has a copy and 7 fragments.
        Finish(cell.herp_tpl.Refresh(new UIShopHeroTpl.OpenParam(new ShopItemConfig { thing = new ThingHeroParam(5009, 1) })));
        Assert.Equal("7/10", cell.herp_tpl.text_progress.Value);
        // 7 and 20 make 27. The cell has to follow without another Refresh, and the count may go
        // beyond the 10 that are needed.
        Give(new ThingHeroDebrisParam(5009, 20));
        Assert.Equal("27/10", cell.herp_tpl.text_progress.Value);
    }

    [Fact]
    public void A_refresh_is_paid_in_the_money_that_it_names_until_none_is_left()
    {
        Me.Set(Gold(0));
        // Plenty of the wrong money: a refresh that took coins, or a check that looked at them,
        // would let the tap through.
        Me.Set(Coins(100_000));
        var daily = OpenShop()._type__tpl[ShopType.Daily];
        Tap(daily, "btn_refresh");
        Assert.Empty(Sent(SERVER_API_SHOP_REFRESH));
        Assert.NotEqual(Color.White, daily.text_refresh_cost.Color);

        Me.Set(Coins(0));
        // Exactly what three refreshes cost together, so the gold ends at 0 just as the count
        // reaches 0/3.
        Give(Gold(170));
        CloseRewards();
        Assert.Equal(Color.White, daily.text_refresh_cost.Color);
        for (var i = 0; i < 3; i++)
        {
            Tap(daily, "btn_refresh");
            Play(1);
        }
        Assert.Equal(("0/3", false, 0), (daily.text_refresh_count.Value, daily.btn_refresh.Interactable, Me.Count(MoneyType.Gold)));
        Assert.Equal(6, Rows<UIShopItemTpl>(daily).Count);
    }

    [Theory]
    [InlineData("btn_free")]
    [InlineData("btn_refresh")]
    public void After_the_restock_a_tap_buys_nothing_and_fetches_the_shops_once(string button)
    {
        Me.Give(Gold(1000));
        var page = OpenShop();
        var artifacts = Sent(SERVER_API_ARTIFACT_GET).Count;
        // The page stays open across the change of day and still holds yesterday's shelf when the
        // button is tapped.
        Server.SkipToNextDay();
        Play(5);
        Assert.Equal("", page._type__tpl[ShopType.Daily].txt_time.Value);
        Assert.Equal(artifacts + 1, Sent(SERVER_API_ARTIFACT_GET).Count);

        var shops = Sent(SERVER_API_SHOP_GET_ALL).Count;
        Tap(page._type__tpl[ShopType.Daily], button);
        Play(2);
        // The tap on the old shelf becomes a single fetch. The next line shows that neither a
        // purchase nor a refresh went out, and the one after it that the countdown runs again.
        Assert.Equal(shops + 1, Sent(SERVER_API_SHOP_GET_ALL).Count);
        Assert.Empty(Sent(SERVER_API_SHOP_BUY).Concat(Sent(SERVER_API_SHOP_REFRESH)));
        Assert.NotEqual("", page._type__tpl[ShopType.Daily].txt_time.Value);
    }

    [Fact]
    public void A_shop_that_is_opened_on_the_next_day_shows_the_new_shelf_and_prices()
    {
        Me.Set(Gold(1000));
        var page = OpenShop();
        // Uses up a refresh and then the free offer, so that the 3/3 and the red dot at the end
        // can come only from the new day.
        Tap(page._type__tpl[ShopType.Daily], "btn_refresh");
        Play(1);
        Tap(page, "btn_free");
        CloseRewards();
        Finish(UI.ResetStack<UIHomePage>());
        Assert.False(RedDotManager.GetState("ShopDailyFree"));
        Server.SkipToNextDay();
        Play(2);
        Assert.True(RedDotManager.GetState("ShopDailyFree"));
        Finish(UI.Push<UIShopPage>());
        page = Opened<UIShopPage>();
        var daily = page._type__tpl[ShopType.Daily];
        // Read from the server itself, so that the page is compared with the true new shelf, in
        // its order, and not with the client's copy.
        var shelf = Me.Read(player => Zanpari.Server.ItemShops.Get(player, ShopType.Daily));
        Assert.Equal(shelf.items.Select(item => item.id), Rows<UIShopItemTpl>(daily).Select(cell => cell.item.id));
        Assert.Equal("3/3", daily.text_refresh_count.Value);
    }

    [Fact]
    public void A_shop_that_was_missing_shows_when_its_data_comes()
    {
        var page = OpenShop();
        ShopComponent.Instance.shop_map.Remove(ShopType.Coin);
        Tap(page, "Button_main");
        Assert.False(page.gold_node.Active);
        // The test does not put the coin shop back itself. After this event the node has to show
        // without another tap.
        Finish(EventSystem.Instance.Publish(new EventType.ShopRefresh()));
        Play(1);
        Assert.True(page.gold_node.Active);
    }

    [BothLanguages]
    public void Links_scroll_to_their_part_and_a_pack_loses_its_bonus_with_the_first_purchase()
    {
        var page = OpenShop(ShopLinkParamType.Diamond);
        Assert.Equal(0, page.shop_panel.VerticalNormalizedPosition, 0.01);
        var pack = Rows<UIShopDiamondItemTpl>(page)[1];
        var before = Me.Count(MoneyType.Gold);
        Assert.Equal("+300", pack.txt_diamond_exc_count.Value);
        Pay(pack, "btn_buy");
        DismissRewards();
        Shot("packs");
        // The pack gives 600: its own 300 and the 300 that the label promised for the first
        // purchase.
        Assert.Equal((before + 600, 30), (MoneyComponent.Instance.GetCount(MoneyType.Gold), PaySumComponent.Instance.pay_sum));
        // Just the pack that was bought may lose its mark, since each has a first purchase of its
        // own.
        Assert.Equal([pack], Rows<UIShopDiamondItemTpl>(page).Where(cell => !cell.img_first.Active));

        page.Scroll2Coin();
        Shot("coins");
        Assert.Equal(Top(page.shop_panel.Node), Top(page.gold_node), 0.01);
        page.UpdatePanelPosition(ShopLinkParamType.MythicStone);
        Shot("stones");

        // The upper edge in world coordinates. A node's origin is its pivot, so with a height of
        // 100 the edge lies 50 above a pivot of 0.5 and 0 above a pivot of 1, which makes nodes
        // with different pivots comparable.
        static float Top(Node node) => node.ToWorld(new(0, node.Size.Y * (1 - node.Pivot.Y), 0)).Y;
    }

    [BothLanguages]
    public void The_dig_is_in_the_middle_and_takes_only_the_boxes_that_are_there()
    {
        Me.Set(new ThingMoneyParam(MoneyType.ArtifactBox, 10));
        var page = OpenShop();
        page.shop_panel.NormalizedPosition = new(0.5f);
        Shot("dig");
        var view = page.shop_panel.Node;
        // The button may lie up to a third of the view's height above or below its centre.
        Assert.InRange(view.ToLocal(page.btn_dig.Node.Position).Y - view.Rect.Centre.Y, -view.Size.Y / 3, view.Size.Y / 3);

        Tap(page, "btn_Dig");
        Until(() => page.obj_artifactanim.Active);
        Play(0.5);
        // Half a second into the animation the reward must not show yet. The next line then waits
        // until it does.
        Assert.False(UI.IsOpening<UICommonSpecialRewardWindow>());
        Opened<UICommonSpecialRewardWindow>();
        CloseRewards();
        Assert.Single(ArtifactComponent.Instance.unlock_artifact_map);
        Assert.Equal("9/10", page.artifact_tencost_tpl.txt_count.Value);
        // One of the ten boxes is spent, so ten digs are one box short. The client refuses by
        // itself, and the single dig request below proves it.
        Tap(page, "btn_TenDig");
        Assert.Equal(LocalizeKey.artifact_box_unenough, Alert());
        Assert.Single(Sent(SERVER_API_ARTIFACT_DIG));

        Tap(page, "btn_rate");
        var odds = Rows<UIArtifactDigProbabilityItemTpl>(Opened<UIArtifactDigProbabilityWindow>());
        Shot("odds");
        // Each row is rounded for display, so the sum may fall a little short of 100 but must not
        // pass it.
        Assert.InRange(odds.Sum(row => decimal.Parse(row.txt_prob.Value!.TrimEnd('%'))), 99.5m, 100m);
    }

    [BothLanguages]
    public void A_skin_is_bought_in_its_window_and_moves_behind_those_that_are_not_owned()
    {
        Me.Set(new ThingMoneyParam(MoneyType.SkinCurrency, 20));
        var page = OpenShop();
        Tap(page, "Button_skin");
        Shot("all-skins");
        Assert.Equal([2, 3, 1], Offers().Where(id => id <= 3));

        var cell = Rows<UIShopSkinItemTpl>(page).Single(cell => cell.item_config.id == 2);
        Assert.True(IsGrey(cell, "btn_cost"));
        Tap(cell, "btn_cost");
        Assert.Equal(Say("时装券不足", "Not enough Fashion coupons"), Alert());
        // 20 and 100 make 120 coupons, and the skin costs 100, which leaves the 20 at the end. The
        // cell has to lose its grey without being opened again.
        Give(new ThingMoneyParam(MoneyType.SkinCurrency, 100));
        Assert.False(IsGrey(cell, "btn_cost"));
        Tap(cell, "btn_click");
        Play(1);
        Finish(UI.Close(Opened<UIHeroSkinDetailWindow>().ui));
        Tap(cell, "btn_cost");
        var window = Opened<UIShopSkinBuyWindow>();
        Shot("buy");
        Tap(window, "Btn_buy");
        Until(() => !UI.IsOpening<UIShopSkinBuyWindow>());
        CloseRewards();
        Shot("skins");
        // Taken from the page again, because the purchase sorts the offers and this skin is now
        // the last row.
        cell = Rows<UIShopSkinItemTpl>(page)[^1];
        Assert.Equal(2, cell.item_config.id);
        Assert.Equal(("20", true, false), (page.text_count.Value, IsVisible(cell, "btn_own"), IsVisible(cell, "btn_cost")));

        IEnumerable<int> Offers() => Rows<UIShopSkinItemTpl>(page).Select(cell => cell.item_config.id);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void An_adverts_reward_is_reported_and_the_video_card_spares_the_advert(int card_days)
    {
        var page = OpenShop();
        // Set in the client alone: with days left on the card the reward has to come without an
        // advert being created, and with 0 an advert is needed.
        MonthCardComponent.Instance.video_card_remain_day = card_days;

        // The expected text starts in the middle of a key, so it matches whatever stands before
        // "id". Reported clears the requests first, so the advert looked for below belongs to this
        // handler.
        Assert.Contains("""id":2,"rewardads_state":2,"db_reward":"",""", Reported(page._type__tpl[ShopType.Daily].OnClickbtn_ad));
        Assert.Equal(card_days == 0, PalvexWxSDKBridge.Instance.requests.ContainsKey("RewardVideoAdCreate"));
        Assert.Contains(
            """id":1,"rewardads_state":3,"db_reward":["2:Money"],"award_num":[30]""", Reported(Cell(page, Crystals).OnClickbtn_ad));
        CloseRewards();
    }

    [Fact]
    public void The_advert_buttons_are_hidden_and_their_handlers_cost_no_money()
    {
        var page = OpenShop();
        var daily = page._type__tpl[ShopType.Daily];
        var gold = Me.Count(MoneyType.Gold);
        var tips_hidden = 0;
        daily.hide_tip_callback = () => tips_hidden++;
        Assert.False(IsVisible(page, "btn_ad") || IsVisible(page, "btn_FreeDig"));

        // The button is hidden and cannot be tapped, so its handler is called directly. The second
        // call finds the advert's 0/1 used up and must send nothing, and the paid refreshes stay
        // at 3/3.
        for (var i = 0; i < 2; i++) Finish(daily.OnClickbtn_ad());
        Assert.Single(Sent(SERVER_API_SHOP_REFRESH));
        Assert.Equal(("0/1", "3/3"), (daily.txt_ad_count.Value, daily.text_refresh_count.Value));

        Finish(Cell(page, Crystals).OnClickbtn_ad());
        CloseRewards();
        Assert.Equal((gold + 30, 2), (Me.Count(MoneyType.Gold), tips_hidden));

        var free_digs = GlobalConfigCategory.Single.artifact_ad_free_count;
        for (var i = 0; i < free_digs; i++)
        {
            Finish(page.OnClickbtn_FreeDig());
            CloseRewards();
        }
        // One dig more than the config allows. It is refused with a text, and the list below has
        // no request for it.
        Finish(page.OnClickbtn_FreeDig());
        Assert.Equal(LocalizeKey.artifact_ad_unenough, Alert());
        Assert.Equal(Enumerable.Repeat("1", free_digs), Sent(SERVER_API_ARTIFACT_DIG).Select(form => form["ad"]));
    }
}
