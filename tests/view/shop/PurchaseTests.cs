using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class PurchaseTests : ShopGame
{
    /// <summary>
    /// Looked up again at each use, as is ValueGifts below, so that no test holds on to an instance
    /// from before a sign-in.
    /// </summary>
    private static ShopNewGiftConfig Gift => ShopNewGiftConfigCategory.Instance.Get(1)!;
    private static ShopChaoZhiComponent ValueGifts => ShopChaoZhiComponent.Instance;

    [BothLanguages]
    public void The_stand_in_says_that_nobody_pays_and_orders_only_on_a_yes()
    {
        SignIn();
        var question = StartPurchase(Gift.iap_id, Gift.gift_id);
        Shot("test-purchase");
        Assert.Equal(
            Say("新手补给  ¥6\n这是模拟购买，不会真的扣钱", "Beginner's Supplies  ¥6\nTest purchase: no money is taken"), question.contnent_text.Value);
        // A refusal closes the question, and the empty list after it proves that no order went out
        // with it.
        Answer(question, "Cancel_Btn");
        Assert.Empty(Sent(SERVER_API_BUY_TEST));

        // A second tap may come before the question shows.
        Finish(DulmoSDKManager.Buy(Gift.iap_id, false, Gift.gift_id));
        // Purchase closes the windows that are open, the question of the tap above among them, and
        // asks anew. Had both taps left a question, one would still be open after the yes.
        Purchase(Gift.iap_id, Gift.gift_id);
        Assert.False(UI.IsOpening<UIPopupWindow>());
        // Sent covers the whole test, so the single order also rules out one from the refused
        // question and one from the doubled tap.
        var form = Assert.Single(Sent(SERVER_API_BUY_TEST));
        Assert.Equal(["money", "order_id", "param", "productId", "uid"], form.Keys.Order());
        // The param joins product and gift with a bar, and the money is in hundredths: the ¥6 of
        // the question goes out as 600.
        Assert.Equal(($"{Gift.iap_id}|{Gift.gift_id}", "600"), (form["param"], form["money"]));
    }

    [Fact]
    public void Every_kind_of_product_is_bought_and_the_client_follows()
    {
        Me.SetBattleCount(10);
        SignIn();
        ChooseHoliday();
        // The loop below compares GetTodayPayCount after each purchase, so the pay sum has to be
        // loaded before the first one.
        Finish(PaySumCommand.CheckInitialize());
        var charge = NewChargeComponent.Instance;
        var cards = MonthCardComponent.Instance;
        var pass = BattlePassComponent.Instance;
        var holiday = ActivityHolidayConfigManager.dic__cfg_id__gift_config.Values.First(gift => gift.charge_cfg_id != 0);
        // Puts a time gift on offer, without which there would be none to buy. It also keeps the
        // check before that purchase short: with a gift in time_gift_items the count is not 0, and
        // gift_info_map[1] is not read yet.
        Me.Edit(player => TimeGifts.Trigger(player, GiftTriggerType.StandaloneFail));
        Sync();

        // Each with its gift id and with what the client knows only afterwards.
        Dictionary<IapProductType, (int Gift, Func<bool> IsBought)> kinds = new()
        {
            [IapProductType.NewCharge] =
                (1, () => charge.HasReward(1, 0) && !charge.HasReward(1, 1) && !charge.CanBuy(1) && RedDotManager.GetState("NewChargeBtn6")),
            [IapProductType.MonthlyCard] = (0, () => Fetched(cards.CheckData(false)) && cards.IfMonthCardBuy(MonthCardType.WelfareCard)),
            [IapProductType.ShopDiamond] = (1, () => ShopDiamondComponent.Instance.GetShopDiamondItem(1)!.buy_count == 1),
            [IapProductType.BattleToken] = (0, () => pass.if_advanced_unlock),
            [IapProductType.NewGift] = (1, () => ShopNewGiftComponent.Instance.GetShopNewGiftItems(ShopNewGiftType.New)![0].gift_id == 2),
            [IapProductType.ShopChaoZhi_TimeGift] = (1, () => ValueGifts.time_gift_items.Count == 0 && ValueGifts.gift_info_map[1] == 1),
            [IapProductType.DurationGift] = (1, () => !DurationGiftComponent.Instance.CanBuy(1)),
            [IapProductType.HeroSkin] =
                (1, () => Me.Get<HeroCollection>().skins.Contains(ShopHeroSkinConfigCategory.Instance.Get(1)!.skin_id)),
            [IapProductType.ActivityHoliday] = (holiday.gift_id, () => ActivityHolidayComponent.Instance.GetBuyCount(holiday.gift_id) == 1),
            [IapProductType.ShopChaoZhi_WeekDayGift] = (1, () => ValueGifts.GetWeekDayGiftItem(1)!.buy_count == 0),
        };
        var paid = 0.0;
        // One product stands for its type, the first that the config yields.
        foreach (var product in IapProductConfigCategory.Instance.GetAll().Values.DistinctBy(product => product.iap_product_type))
        {
            // Taking the entry out makes the match work both ways: a type without an entry fails
            // here, and an entry without a product is still there for the Assert.Empty after the
            // loop.
            Assert.True(kinds.Remove(product.iap_product_type, out var kind));
            Assert.False(kind.IsBought(), $"{product.iap_product_type} before");
            Purchase(product.id, kind.Gift);
            Assert.True(kind.IsBought(), $"{product.iap_product_type} after");
            paid += product.price;

            var gold = Me.Count(MoneyType.Gold);
            // Sends the form of the order just paid a second time. The server has to answer with
            // success as before, yet give nothing again, which is why the gold is counted before
            // this and the paid sum holds the price once.
            Assert.Equal(Wire.Success(true), Server.Game.Answer(SERVER_API_BUY_TEST, Sent(SERVER_API_BUY_TEST)[^1]));
            Sync();
            Assert.Equal((gold, paid), (MoneyComponent.Instance.GetCount(MoneyType.Gold), PaySumComponent.Instance.GetTodayPayCount()));
        }
        Assert.Empty(kinds);
        Assert.True(RedDotManager.GetState("PaySumSum"));
        AssertNoFaults(Logged.Errors);

        // Signs in again, so that what was bought has to come from the server and not from what
        // the client remembered.
        SignIn();
        Assert.True(RedDotManager.GetState("NewChargeBtn6"));
        Assert.False(DurationGiftComponent.Instance.CanBuy(1));

        static bool Fetched(Task request)
        {
            Finish(request);
            return true;
        }
    }

    [Fact]
    public void A_skin_that_was_paid_for_is_shown()
    {
        SignIn();
        // The pattern yields a product id just when the skin is sold for real money. For another
        // kind of price 0 goes to Purchase.
        Purchase(ShopHeroSkinConfigCategory.Instance.Get(1)!.param is HeroSkinBuyParam_RMB { iap_id: var product } ? product : 0, 1);
        Until(() => UI.IsOpening<UICommonRewardWindow>() || UI.IsOpening<UICommonSpecialRewardWindow>());
    }

    [BothLanguages]
    public void Vouchers_pay_without_a_question_and_a_sold_out_gift_is_not_offered_for_money_instead()
    {
        var price = Gift.iap_id_ref!.pay_ticket;
        // Vouchers for two purchases, so that the second is refused because the gift is sold out
        // and not because they ran short.
        Me.Set(new ThingGoodsParam(GameConst.PAY_TICKET, 2 * price));
        SignIn();
        for (var i = 0; i < 2; i++)
        {
            Finish(DulmoSDKManager.Buy(Gift.iap_id, false, Gift.gift_id));
            Play(0.5);
            Assert.False(UI.IsOpening<UIPopupWindow>());
            // The same amount is right both times: the first round goes from twice the price to
            // once the price, and the second is refused and takes nothing.
            Assert.Equal(price, Me.Count(new ThingGoodsParam(GameConst.PAY_TICKET, 0)));
        }
        Assert.Equal(Say("已经卖完啦", "That's sold out"), Alert());

        // Running out of vouchers is the refusal that does lead to the question. Purchase waits
        // for that question, and the one order below is the one it sends.
        Network.Answers[SERVER_API_BUY_WITH_PAY_TICKET] = _ => Wire.Refusal(ResultCode.PAY_TICKET_NOT_ENOUGH, "shop/no_vouchers");
        Purchase(ShopDiamondConfigCategory.Instance.Get(1)!.iap_id, 1);
        Assert.Single(Sent(SERVER_API_BUY_TEST));
    }

    [BothLanguages]
    public void What_is_not_due_not_a_count_or_not_affordable_is_refused_with_a_text_and_changes_nothing()
    {
        Me.Set(Gold(0));
        SignIn();
        ChooseHoliday();
        var coin_item = ShopComponent.Instance.Get(ShopType.Coin)!.items[0];
        var power = PowerBuyComponent.Instance.GetPowerBuyItem(PowerBuyType.GOLD)!.item_config;
        (Func<Task> Request, string Key)[] refusals =
        [
            (() => NewChargeCommand.RequestGetReward(1, 1), "server/not_due"),
            (() => ActivityHolidayComponent.Instance.RequestHolidaySummonShopBuyItem(1, 0), "server/invalid"),
            (() => ShopCommand.Buy(ShopType.Coin, coin_item.id), "道具不足"),
            (() => ShopCommand.Buy(ShopType.Coin, "gone"), "shop/restocked"),
            (() => PowerBuyCommand.Buy(power.id), LocalizeKey.alert_not_enough.Format("幻晶")),
        ];
        // Taken after the sign-in and the lookups, so that what they store does not count as a
        // change.
        var before = Stored();
        foreach (var (request, key) in refusals)
        {
            Finish(request());
            Assert.Equal(key.Text(), Alert());
            // A key without a text would come out as the key itself, as in "shop/restocked", and
            // its slash gives it away. In English a Chinese character betrays a missing
            // translation as well.
            Assert.DoesNotMatch(IsEnglish ? @"/|\p{IsCJKUnifiedIdeographs}" : "/", key.Text());
        }
        Assert.Equal(before, Stored());

        string? Stored() => Server.Game.Run(call => call.Db.Text($"SELECT document FROM characters WHERE uid = {Me.Uid}"));
    }

    [Fact]
    public void A_time_gift_and_its_red_dot_go_when_its_time_is_up()
    {
        SignIn();
        Me.Edit(player => player.Push(
            ProcDefination.TriggerTimeGift,
            new MsgShopChaoZhiGiftItemList
            {
                other_list =
                [
                    new() { gift_id = 1, disppear_time = player.Now + 5 },
                    new() { gift_id = 2, disppear_time = player.Now + 15 },
                ],
            }));
        // The gifts end 5 and 15 seconds from the push. After 8 seconds the first is gone, and
        // after the 10 further down, 18 in all, the second is too.
        Play(8);
        Assert.Equal([2], ValueGifts.time_gift_items.Keys);
        Assert.True(RedDotManager.GetState("NewTimeGift"));
        Play(10);
        Assert.Empty(ValueGifts.time_gift_items);
        Assert.False(RedDotManager.GetState("NewTimeGift"));
    }

    [Fact]
    public void The_days_gifts_come_back_in_the_morning_without_a_restart()
    {
        // The value is dropped: Me is read for what reading it does, and that has to happen before
        // the clock is moved.
        _ = Me;
        Server.SkipToNextDay();
        // Leaves 30 seconds of the day, in which the gift and the free reward must be taken. The
        // Play(35) below then crosses into the next day with the client running.
        Server.Skip(hours: 23, minutes: 59, seconds: 30);
        SignIn();
        Purchase(WeekDayGiftConfigCategory.Instance.Get(1)!.iap_id, 1);
        Finish(ShopChaoZhiCommand.RequestWeekDayFreeReward());
        Assert.Equal((0, false), (ValueGifts.GetWeekDayGiftItem(1)!.buy_count, RedDotManager.GetState("WeekDayFreeGift")));

        Play(35);
        Assert.Equal((1, true), (ValueGifts.GetWeekDayGiftItem(1)!.buy_count, RedDotManager.GetState("WeekDayFreeGift")));
        Assert.Equal(2, Sent(SERVER_API_WEEKDAY_GIFT_GET_ALL).Count);
    }

    [Fact]
    public void An_account_made_in_ten_years_finds_every_offer_pool_and_activity()
    {
        // Ten years with three leap days, 3650 + 3. The skip stands before the first use of Me, so
        // that the account starts at the later date.
        Server.Skip(days: 3653);
        Me.SetBattleCount(10);
        SignIn();
        Finish(PaySumCommand.CheckInitialize());
        Finish(BattlePassComponent.Instance.CheckData(false));
        Assert.True(ActivityHolidayComponent.Instance.IsOpen() && NewChargeComponent.Instance.IsOpen());
        Assert.True(PaySumComponent.Instance.act_end_time > TimeUtil.Now() && BattlePassComponent.Instance.end_time > TimeUtil.Now());
        Assert.True(EnableGroupComponent.Instance.IfEnable(EnableGroup.SevenDayMission1));
        Assert.All(DurationGiftConfigCategory.Instance.GetAll().Keys, id => Assert.True(DurationGiftComponent.Instance.IsOpen(id)));
        var pools = Finish(ServerApi.Fetch<MsgUserHeroSummonCommonPoolList>(SERVER_API_HERO_SUMMON_COMMON_POOL_PULL))!.pool_list;
        // Two pools are expected, in this order: one whose up_hero is empty or null, then one that
        // names at least one.
        Assert.Equal([false, true], pools.Select(pool => HeroSummonPoolConfigCategory.Instance.Get(pool.pool_id)!.up_hero is [_, ..]));
    }

    [Fact]
    public void A_skins_link_finds_its_gift_only_while_that_is_on_sale()
    {
        var row = DurationGiftConfigCategory.Instance.Get(1)!;
        var skin = row.rewards.OfType<ThingHeroSkinParam>().Single().cfg_id;
        SignIn();
        var gifts = DurationGiftComponent.Instance;
        Assert.Null(gifts.GetLinkOpenParam(skin));
        // Reports as many battles as the gift asks for, which puts it on sale. The same link found
        // nothing just before.
        Me.Report(MissionConditionType.Battle, GlobalConfigCategory.Single.duartion_gift_challenge_limit);
        Sync();
        Assert.Equal((row.gift_id, null), (gifts.GetLinkOpenParam(skin)?.id, gifts.GetLinkOpenParam(skin + 1)));
        Purchase(row.iap_id, row.gift_id);
        Assert.Null(gifts.GetLinkOpenParam(skin));
    }

    [Fact]
    public void A_confirmation_that_lacks_its_count_or_its_product_changes_nothing()
    {
        SignIn();
        var pack = ShopDiamondComponent.Instance.GetShopDiamondItem(1)!;
        var product = pack.item_iap_config.id;
        // The first param lacks the count after the #, and the second names no known product. The
        // third is complete and adds 3, which shows that such a push does arrive and that the
        // zeros before it mean it was ignored.
        foreach (var (iap_id, param, count) in new[] { (product, "1", 0), (-1, "1#2", 0), (product, "1#3", 3) })
        {
            Me.Edit(player => player.Push(ProcDefination.BuySucc, new MsgBuyResult { iap_id = iap_id, param = param }));
            Sync();
            Assert.Equal(count, pack.buy_count);
        }
    }

    [Fact]
    public void The_start_and_the_failure_of_a_purchase_redraw_the_first_charges_button()
    {
        var window = OpenFromHome<UINewChargeWindow>("Menu_FirstCharge");
        var charge = NewChargeComponent.Instance;
        var product = NewChargeConfigCategory.Instance.Get(window.current_cid)!.iap_id;
        // The flag is set by hand and redraws nothing itself. The button can follow it only if the
        // event after it makes the window draw again, and setting it back to true tests the
        // failure in the same way.
        charge.can_buy_flag = false;
        BuyComponent.Instance!.OnBuyStart(product);
        Sync();
        Assert.False(window.btn_buy.Interactable);
        charge.can_buy_flag = true;
        BuyComponent.Instance!.OnBuyFail(product);
        Sync();
        Assert.True(window.btn_buy.Interactable);
    }
}
