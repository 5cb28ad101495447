/*
 * Plays the windows for first charge, stamina and summed payments, and compares what they show
 * with what the account has been paid. A test opens a window, pays or claims through its buttons,
 * dismisses the rewards and then reads cells, red dots and the list of sent requests. Days and
 * periods pass by skipping the server's clock, after which Play gives the client time to notice.
 * Where a case needs a rare state, the stored account, a config table or a reply is changed
 * beforehand.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class ChargeWindowTests : ShopGame
{
    [BothLanguages]
    public void A_first_charge_gift_is_bought_and_pays_out_day_by_day()
    {
        var window = OpenFromHome<UINewChargeWindow>("Menu_FirstCharge");
        Shot("first");
        Tap(window, "btn_bg", index: 1);
        Pay(window, "btn_buy");
        Until(() => IsVisible(window, "btn_get"));
        Assert.True(RedDotManager.GetState("NewChargeBtn30"));
        var before = Me.Count(MoneyType.Gold);
        Tap(window, "btn_get");
        DismissRewards();
        Assert.Equal(before + 300, MoneyComponent.Instance.GetCount(MoneyType.Gold));
        Assert.Equal((true, false), (IsVisible(window, "img_tomorrow"), RedDotManager.GetState("NewChargeBtn30")));
        TapOver(window.tpis[1], "txt_day");
        Play(1);
        // The one request is that of btn_get above: tapping the second day's cell before it is due
        // must not send another.
        Assert.Single(Sent(SERVER_API_GIFT_GET_NEW_CHARGE_REWARD));

        Server.SkipToNextDay();
        Play(2);
        Assert.True(RedDotManager.GetState("NewChargeBtn30") && IsVisible(window, "btn_get"));
        window = OpenFromHome<UINewChargeWindow>("Menu_FirstCharge");
        Shot("second-day");
        Assert.Equal(2, window.current_cid);
        TapOver(window.tpis[1], "txt_day");
        DismissRewards();
        // The second day was claimed by tapping its cell this time, not the button. The third is
        // still to come.
        Assert.Equal([true, true, false], window.tpis.Select(day => day.rewarded_node.Active));
    }

    [Fact]
    public void The_first_charge_leaves_the_home_page_with_its_last_reward()
    {
        var gifts = NewChargeConfigCategory.Instance.GetAll().Keys;
        Me.Edit(player =>
        {
            var state = player.Get<Zanpari.Server.FirstCharge.State>();
            foreach (var gift in gifts)
            {
                state.buy_time[gift] = player.Clock.DayOf(player.Now);
                // One bit for each of the gift's three rewards, so 0b111 means that nothing is
                // left to claim.
                state.claimed[gift] = 0b111;
            }
            // Clearing the lowest bit leaves a single reward in the first gift. Claiming it below
            // makes all gifts complete, which is what takes the entry off the home page.
            state.claimed[gifts.First()] = 0b110;
        });
        var window = OpenFromHome<UINewChargeWindow>("Menu_FirstCharge");
        Tap(window, "btn_get");
        DismissRewards();
        Finish(UI.Close(window.ui));
        Assert.False(IsVisible(Opened<UIHomePage>(), "Menu_FirstCharge"));
    }

    [BothLanguages]
    public void Stamina_is_taken_until_the_day_has_no_more_and_comes_back_with_one_fetch()
    {
        Me.Set(Gold(60));
        SignIn();
        Finish(UILinkHelper.Open(LinkType.PowerBuy));
        var window = Opened<UIPowerBuyWindow>();
        Shot("fresh");
        var before = ThingUtil.GetUserCount(ThingType.Power, 0);
        foreach (var button in new[] { "btn_get_free", "btn_get_gold" })
        {
            Tap(window, button);
            DismissRewards();
        }
        Shot("used");
        // The 90 is the sum of both purchases, the free one and the one for gold.
        Assert.Equal(before + 90, ThingUtil.GetUserCount(ThingType.Power, 0));
        // The text counts what is left: one purchase of five has been made, hence 4/5.
        Assert.Equal((false, "(4/5)"), (window.btn_get_free.Interactable, window.txt_gold_count.Value));
        Assert.NotEqual(Color.White, window.txt_gold_label.Color);

        // Counted before the day turns, so that the check below sees only what the turn causes.
        // Exactly one more fetch in five seconds means that the window neither misses the new day
        // nor keeps asking.
        var fetches = Sent(SERVER_API_POWER_BUY_GET_ALL).Count;
        Server.SkipToNextDay();
        Play(5);
        Assert.Equal((true, fetches + 1), (window.btn_get_free.Interactable, Sent(SERVER_API_POWER_BUY_GET_ALL).Count));
    }

    [BothLanguages]
    public void Payments_earn_rewards_for_the_sum_and_for_the_day_which_are_claimed_apart()
    {
        var window = OpenFromHome<UIPaySumWindow>("Menu_PaySum");
        Finish(DulmoSDKManager.Buy(ShopDiamondConfigCategory.Instance.Get(4)!.iap_id, false, 4));
        Answer(Opened<UIPopupWindow>(), "Submit_Btn");
        DismissRewards();
        Tap(window, "btn_get");
        DismissRewards();
        Shot("sum");
        // The payment comes to 128, which meets the goals 30 and 98. The button has claimed 30, so
        // that row has moved to the end, and 98, still to be claimed, leads the list.
        Assert.Equal([98, 198, 328, 648, 30], Rows<UIRewardRowTpl>(window.sum_tpl).Select(row => row.goal.need_count));
        // Index 1 is the row for 198, the first goal that 128 doesn't reach.
        Assert.Equal("128/198", TextOf(window.sum_tpl, "txt_progress", index: 1));

        Tap(window, "btn_pay_day");
        Tap(window, "btn_30");
        Tap(window, "btn_get");
        DismissRewards();
        Shot("days");
        Assert.Equal("128", TextOf(window, "txt_today_pay_count"));
        Tap(window, "btn_reward");
        DismissRewards();
        Assert.Equal((true, false), (window.day_tpl.tpl_extra_1.img_rewarded.Active, IsVisible(window, "ige_reddot30")));
        // The tier of 6 keeps its red dot, since claiming under the tier of 30 doesn't touch it.
        Assert.True(IsVisible(window, "ige_reddot6"));

        Server.SkipToNextDay();
        Play(2);
        Assert.Equal("0", TextOf(window, "txt_today_pay_count"));
        Tap(window, "Btn_Close");
        Play(1);
        window = Finish(UI.Open<UIPaySumWindow>());
        Assert.True(window.btn_pay_day.active && window.day_tpl.btn_30.active);
    }

    [Fact]
    public void A_reward_whose_answer_was_lost_is_not_offered_again()
    {
        var window = OpenFromHome<UIPaySumWindow>("Menu_PaySum");
        Finish(DulmoSDKManager.Buy(ShopDiamondConfigCategory.Instance.Get(4)!.iap_id, false, 4));
        Answer(Opened<UIPopupWindow>(), "Submit_Btn");
        DismissRewards();
        // Two goals are met by the 128 paid: 30 and 98.
        Assert.Equal(2, Due());
        // Has to be set right before the tap, so that the reply lost is the one to the claim and
        // not to an earlier request.
        Network.LosesNextReply = true;
        Tap(window, "btn_get");
        // The client gets no answer to its claim, yet the row must stop being offered. The other
        // goal stays due, hence 1 and not 0.
        Until(() => Due() == 1);

        // Reads the rows anew on each call, so Until can see the list change.
        int Due() => Rows<UIRewardRowTpl>(window.sum_tpl).Count(row => row.goal.can_reward);
    }

    [Fact]
    public void The_pay_window_leads_to_the_shop_and_closes_when_its_period_ends()
    {
        Me.PassChapters(4);
        Tap(OpenFromHome<UIPaySumWindow>("Menu_PaySum"), "btn_Go");
        Opened<UIShopPage>();
        Until(() => !UI.IsOpening<UIPaySumWindow>());

        // The way to the shop has closed the window, so it is opened again for the second half.
        Finish(UI.Open<UIPaySumWindow>());
        // Stops three seconds before the end: after one second of play the window must still be
        // open, and after four more the end has passed.
        Server.Skip(seconds: PaySumComponent.Instance.act_end_time - TimeUtil.Now() - 3);
        Play(1);
        Assert.True(UI.IsOpening<UIPaySumWindow>());
        Play(4);
        Assert.False(UI.IsOpening<UIPaySumWindow>());
    }

    [Fact]
    public void A_fourth_first_charge_gift_is_left_out_and_an_extra_cell_without_a_reward_is_empty()
    {
        var gifts = NewChargeConfigCategory.Instance.GetAll();
        var last = PaySumConfigCategory.Instance.Get(3003)!;
        var window = OpenFromHome<UIPaySumWindow>("Menu_PaySum");
        // Kept because the row belongs to a table that outlives this test; the finally block puts
        // it back and removes gift 99 even if a check fails.
        var extra = last.extra_rewards;
        try
        {
            gifts[99] = gifts[1];
            last.extra_rewards = null;
            Tap(window, "btn_pay_day");
            Assert.True(IsVisible(window.day_tpl.tpl_extra_3, "tpl_thing"));
            Tap(window, "btn_30");
            // The third extra cell was filled before btn_30 was tapped, so this also shows that a
            // cell is emptied when the new row has nothing for it.
            Assert.False(IsVisible(window.day_tpl.tpl_extra_3, "tpl_thing"));

            Assert.Equal([1, 2, 3], Finish(UI.Open<UINewChargeWindow>()).btns.Select(button => button.cid));
        }
        finally
        {
            gifts.Remove(99);
            last.extra_rewards = extra;
        }
    }

    [Fact]
    public void An_offer_of_stamina_for_an_advert_is_listed_without_its_button()
    {
        // Adds the advert's offer to the server's own reply, with one of its three uses spent,
        // which the window shows as 2/3. The answer to the purchase below raises that to two,
        // which gives 1/3.
        Network.Change<MsgPowerBuy>(SERVER_API_POWER_BUY_GET_ALL, reply => reply.items.Add(new() { id = 1, buy_count = 1 }));
        Network.Answers[SERVER_API_POWER_BUY] = _ =>
            Zanpari.Server.Wire.Success(new MsgPowerBuy { items = [new() { id = 1, buy_count = 2 }] });
        SignIn();
        var window = Finish(UI.Open<UIPowerBuyWindow>());
        Assert.Equal(("(2/3)", false), (TextOf(window, "txt_ad_count"), IsVisible(window, "btn_get_ad")));

        // The button is hidden and can't be tapped, so its handler is called directly.
        Assert.Contains("""id":4,"rewardads_state":3,"db_reward":["0:Power"]""", Reported(window.OnClickbtn_get_ad));
        Assert.Equal(("1", "(1/3)"), (Assert.Single(Sent(SERVER_API_POWER_BUY))["id"], window.txt_ad_count.Value));
        Tap(window, "btn_bg_close");
        Until(() => !UI.IsOpening<UIPowerBuyWindow>());
    }
}
