/*
 * Tests the page where heroes are summoned: the permanent pool, the rate-up pool and the deal of
 * three. Open sets tickets and gold to exact amounts, waits for the pool list and taps a tab;
 * Revealed then plays a summon's reward window to its end and returns the heroes on its cards.
 * Payment is checked from two sides, by what the account has left and by which requests were sent.
 * Replies are altered or delayed through Network to bring about pools that end, missing pools and
 * quick taps.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class PoolTests : OnHubPage
{
    private const int RateUp = 202701;

    private static HeroSummonComponent Pools => HeroSummonComponent.Instance;

    private static ThingGoodsParam Tickets(long count) => new(10001, count);

    /// <summary>
    /// Sets the amounts rather than adding to them, so a test that names none has 0 tickets and
    /// 1000 gold. The pool list must have arrived before the page is pushed.
    /// </summary>
    private UIPoolPage Open(string tab, long tickets = 0, long gold = 1000)
    {
        Me.Set(Tickets(tickets));
        Me.Set(Gold(gold));
        OpenPage();
        Until(() => Pools.CommonPoolInfo != null);
        var page = Finish(UI.Push<UIPoolPage>())!;
        Tap(page, tab);
        return page;
    }

    /// <summary>
    /// Returns the hero ids of the cards that have been turned over and leaves the window closed.
    /// It can be called only when a summon has just been made, since it first waits for the reward
    /// window.
    /// </summary>
    private static List<int> Revealed(string? shot = null)
    {
        var window = Opened<UICommonPoolRewardWindow>();
        Play(0.3);
        if (shot != null) Shot($"{shot}-turning");
        Play(2);
        if (shot != null) Shot(shot);
        // A summon of one uses the single card and a summon of ten the list, so both are searched.
        // Cards that are inactive or still show image_bg are not counted.
        List<int> heroes = [.. window.thing_hero_view_list.Append(window.thing_hero_view)
            .Where(card => card.ui.gameobject.ActiveInHierarchy && !card.image_bg.Active).Select(card => card.hero_tpl.param.cfg_id)];
        Assert.Equal("Lv.1", TextOf(window, "Text_level"));
        Tap(window, "Bg_Btn");
        Until(() => !UI.IsOpening<UICommonPoolRewardWindow>());
        return heroes;
    }

    [BothLanguages]
    public void Money_makes_up_for_missing_tickets_and_the_heroes_are_kept()
    {
        var page = Open("Button_common", tickets: 7);
        Shot("common");
        Tap(page, "btn_summon_10");
        var dialog = Opened<UIPoolBuyWindow>();
        // Ten summons need 10 tickets and 7 are there. Each of the 3 missing ones costs 30 gold,
        // which makes 90 and leaves 910 of 1000.
        Assert.StartsWith("×90", TextOf(dialog, "Text_1"));
        Assert.Matches(@"^×3\D+7\D+10", TextOf(dialog, "Text_2"));
        Shot("buy");
        Tap(dialog, "Btn_yes");
        var heroes = Revealed("ten");
        Assert.Equal((10, 0, 910), (heroes.Count, Me.Count(Tickets(0)), Me.Count(MoneyType.Gold)));
        Assert.Equal("910", TextOf(page, "currency_money"));
        // The tip counts down to the promised hero: 80 less the lucky score gathered so far.
        Assert.Contains($"{80 - Pools.CommonPoolInfo!.lucky_score}", TextOf(page, "Text_floor_tips"));

        // Signing in again makes the check rest on what the server has stored, not on what the
        // summon left in the client.
        SignIn();
        Assert.All(heroes, hero => Assert.NotNull(HeroComponent.Instance.GetHero(hero)));
    }

    [Fact]
    public void Without_money_the_dialog_sends_nothing_and_once_switched_off_it_stays_away()
    {
        var page = Open("Button_common", gold: 30);
        Tap(page, "btn_summon_10");
        var dialog = Opened<UIPoolBuyWindow>();
        Assert.Contains("<color=#ff0000>30</color>", dialog.text_1.Value);
        // The switch counts even though the dialog is cancelled. The next summon pays its 30 gold
        // without asking, and the one after it has no gold left and must send nothing, so a single
        // request remains in all.
        Tap(dialog, "toggle_skip");
        Tap(dialog, "Btn_cancel");
        Tap(page, "btn_summon");
        Assert.Single(Revealed());
        Tap(page, "btn_summon");
        Play(1);
        Assert.Single(Sent(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON));
    }

    [Fact]
    public void Agreeing_without_the_money_leads_to_the_shop()
    {
        Me.PassChapters(4);
        // 29 gold is one short of the price of a single ticket.
        Tap(Open("Button_common", gold: 29), "btn_summon");
        Tap(Opened<UIPoolBuyWindow>(), "Btn_yes");
        Opened<UIShopPage>();
        Assert.Empty(Sent(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON));
    }

    [Fact]
    public void A_deal_that_cannot_be_paid_is_neither_drawn_from_nor_renewed()
    {
        var page = Open("Button_three", gold: 29);
        Assert.True(IsGrey(page, "btn_summon"));
        Tap(page, "btn_summon");
        Assert.Equal("道具不足", Alert());
        Tap(page, "btn_reset");
        var refresh = Opened<UIPoolRefreshWindow>();
        Assert.True(IsGrey(refresh, "Btn_refresh"));
        Tap(refresh, "Btn_refresh");
        Play(1);
        Assert.Empty(Sent(SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON).Concat(Sent(SERVER_API_HERO_SUMMON_THREE_POOL_REFRESH)));

        Tap(page, "btn_reset");
        refresh = Opened<UIPoolRefreshWindow>();
        // 129 gold is enough for the deal as well as for its renewal. It arrives while both the
        // page and the window are open, and both buttons must change without being opened anew.
        Give(new ThingMoneyParam(MoneyType.Gold, 100));
        Assert.False(IsGrey(refresh, "Btn_refresh") || IsGrey(page, "btn_summon"));
    }

    [Fact]
    public void The_free_summon_comes_back_by_itself_and_advertisements_are_counted()
    {
        var page = Open("Button_common");
        Tap(page, "btn_summon_free");
        Assert.Single(Revealed());
        Assert.True(IsVisible(page, "Text_free_time") && !IsVisible(page, "btn_summon_free"));
        Tap(page, "toggle_skip_anime");
        Tap(page, "btn_ad");
        // The card is taken before Revealed plays on, because with the animation skipped it has to
        // be face up from the moment it appears.
        var card = Opened<UICommonPoolRewardWindow>().thing_hero_view;
        Until(() => card.ui.gameobject.ActiveInHierarchy);
        Assert.False(card.image_bg.Active);
        Revealed();
        Assert.Equal("2/3", TextOf(page, "Text_ad_times"));
        Shot("waiting");

        // The page stays open over the change of day, so the button has to return without a new
        // visit.
        Server.Skip(days: 1);
        Until(() => IsVisible(page, "btn_summon_free"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void An_advertisement_is_shown_and_reported_unless_the_video_card_spares_it(int card_days)
    {
        var page = Open("Button_common");
        MonthCardComponent.Instance.video_card_remain_day = card_days;
        // The bridge and the switch below are shared, so old requests are cleared first and the
        // switch is set back right after the tap.
        var requests = PalvexWxSDKBridge.Instance.requests;
        var was_open = U8SDKManager._is_u8_open;
        requests.Clear();
        U8SDKManager._is_u8_open = true;
        Tap(page, "btn_ad");
        U8SDKManager._is_u8_open = was_open;
        // The summon is granted in both cases. Only with 0 days left on the card is an
        // advertisement created and reported.
        Assert.Single(Revealed());
        Assert.Equal(card_days == 0, requests.ContainsKey("RewardVideoAdCreate"));
        // No report at all becomes an empty text, so the check below gives false instead of
        // failing on null.
        var report = requests.GetValueOrDefault("SsReport") ?? "";
        Assert.Equal(card_days == 0, report.Contains("\"rewardads_getreward_id\":6,\"rewardads_state\":3"));
    }

    [BothLanguages]
    public void The_rate_up_pool_keeps_its_promise_and_closes_the_page_when_it_ends()
    {
        // With 59 summons behind it, the next one is the 60th and must bring a featured hero. The
        // tip then reads 1, and the pattern rejects numbers that merely contain a 1, such as 10 or
        // 21.
        Me.Edit(player => player.Get<Zanpari.Server.CommonPools>().pools[RateUp] = new() { lucky_score = 59 });
        var page = Open("Button_up", tickets: 1);
        Assert.Matches(@"\D1(\D|$)", TextOf(page, "Text_floor_tips"));
        Assert.Matches(@"\D4\d\d:\d\d:\d\d$", TextOf(page, "Text_left_time"));
        Shot("up");
        Tap(page, "btn_rule");
        var odds = Opened<UICommonPoolProbabilityWindow>();
        Shot("odds");
        Assert.Equal(Say("神话3%", "Mythic 3%"), TextOf(odds, "Text_probablity"));
        var featured = HeroSummonPoolConfigCategory.Instance.Get(RateUp)!.up_hero;
        var listed = Rows<UIPoolProbabilityHeroViewItemTpl>(odds).Select(item => item.config);
        // The odds window must list the featured heroes as its only mythic ones, and in the same
        // order as the config.
        Assert.Equal(featured, listed.Where(hero => hero.rare == UnitRare.Mythic).Select(hero => hero.id));
        Tap(odds, "Btn_LittleClose");

        Tap(page, "btn_summon");
        Assert.Contains(Assert.Single(Revealed("one")), featured);
        // The promise has been used up, so the count starts again at 60.
        Assert.Contains("60", TextOf(page, "Text_floor_tips"));

        // From here on the reply lacks the second pool. Pulling the list again is all that
        // happens; the page has to notice the end and close by itself.
        Network.Change<MsgUserHeroSummonCommonPoolList>(SERVER_API_HERO_SUMMON_COMMON_POOL_PULL, reply => reply.pool_list.RemoveAt(1));
        Finish(Pools.CommonPoolPull());
        Until(() => !UI.IsOpening<UIPoolPage>());
    }

    [Fact]
    public void Without_a_permanent_pool_its_tab_offers_nothing()
    {
        OpenPage();
        // The emptied list is pulled before the page is pushed, so the page is built without a
        // pool. Open does not fit here, as it also taps a tab.
        Network.Change<MsgUserHeroSummonCommonPoolList>(SERVER_API_HERO_SUMMON_COMMON_POOL_PULL, reply => reply.pool_list.Clear());
        Finish(Pools.CommonPoolPull());
        var page = Finish(UI.Push<UIPoolPage>())!;
        Shot("no-pool");
        Assert.All(["btn_summon", "btn_summon_free", "btn_ad", "Button_up"], key => Assert.False(IsVisible(page, key), key));
    }

    [BothLanguages]
    public void A_deal_of_three_is_multiplied_drawn_from_given_up_and_renewed()
    {
        var page = Open("Button_three");
        Tap(page, "Button_select", 2);
        Until(() => TextOf(page, "summon_cost") == "90");
        Shot("three");
        Tap(page, "btn_rule");
        var odds = Opened<UIThreePoolProbabilityWindow>();
        Shot("odds");
        Tap(odds, "Btn_LittleClose");

        Tap(page, "btn_summon");
        Finish(UI.Close(Opened<UICommonSpecialRewardWindow>().ui));
        Tap(page, "Button_select", 0);
        Shot("three-drawn");
        // The deal was drawn at 90 gold, which leaves 910, and the next draw costs 120. Tapping
        // another multiple afterwards changes nothing: only the first choice was ever sent.
        Assert.Equal(("120", 910), (TextOf(page, "summon_cost"), Me.Count(MoneyType.Gold)));
        Assert.True(IsVisible(page, "Image_acquired") && IsVisible(page, "Image_lock") && !IsVisible(page, "btn_reset"));
        Assert.Single(Sent(SERVER_API_HERO_SUMMON_THREE_POOL_MULTIPLE));

        Tap(page, "btn_giveup");
        // Renews the deal twice, first for an advertisement and then for gold. Only the second
        // costs something, 910 - 50 = 860, so one advertisement is counted for the day.
        foreach (var key in new[] { "Btn_ad", "Btn_refresh" })
        {
            Tap(page, "btn_reset");
            var dialog = Opened<UIPoolRefreshWindow>();
            Shot("refresh");
            Tap(dialog, key);
            Play(1);
            // Owned or not, each slot shows the hero that is on offer.
            Assert.Equal(
                Me.Get<Zanpari.Server.ThreePool>().deal.Select(slot => HeroConfigCategory.Instance.Get(slot.hero)!.name),
                Rows<UIItemHeroSummonThreePoolSlotTpl>(page).Select(slot => slot.text_name.Value));
        }
        Assert.Equal((1, 860), (Pools.ThreePoolTodayAdTimes, Me.Count(MoneyType.Gold)));
    }

    [Fact]
    public void Nobody_pays_for_a_deal_that_he_has_not_seen_yet()
    {
        var page = Open("Button_three", tickets: 5);
        Play(0.5);
        // The button is looked up before the dialog opens, so that the clicks below can go to it
        // while the renewal is still under way.
        var summon = Reach(Find(page, "btn_summon"));
        var dialog = TapToOpen<UIPoolRefreshWindow>(page, "btn_reset");
        Network.Latency = TimeSpan.FromSeconds(1);
        Tap(dialog, "Btn_refresh");
        // Eight clicks, a tenth of a second apart, all fall within the second that the reply
        // takes. During that time the page still shows the old deal, so none of them may summon.
        for (var i = 0; i < 8; i++, Play(0.1)) Hand.Click(summon);
        Play(3);
        Assert.Single(Sent(SERVER_API_HERO_SUMMON_THREE_POOL_REFRESH));
        Assert.Empty(Sent(SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON));
        Assert.False(UI.IsOpening<UIPoolRefreshWindow>());
    }

    [Fact]
    public void A_deal_that_has_run_out_is_asked_for_once()
    {
        var page = Open("Button_three");
        // Going back and forth between the tabs would expose a countdown that is started on each
        // visit and never stopped, as each one would ask for the deal.
        foreach (var tab in new[] { "Button_common", "Button_three", "Button_up", "Button_three" }) Tap(page, tab);
        var before = Sent(SERVER_API_HERO_SUMMON_THREE_POOL_PULL).Count;
        Network.Latency = TimeSpan.FromSeconds(1.5);
        // A refresh time of 0 makes the deal long overdue. The reply takes 1.5 seconds, in which
        // the page keeps updating and must not ask again.
        Pools.ThreePoolLastRefreshTime = 0;
        Play(8);
        Assert.Equal(before + 1, Sent(SERVER_API_HERO_SUMMON_THREE_POOL_PULL).Count);
    }

    [Theory]
    [InlineData("Button_common", SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON)]
    [InlineData("Button_three", SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON)]
    public void Quick_taps_pay_once(string tab, string path)
    {
        // Tickets and gold would pay for all three clicks, so a lack of money cannot be what stops
        // the second and third.
        var page = Open(tab, tickets: 5);
        Network.Latency = TimeSpan.FromSeconds(0.2);
        for (var i = 0; i < 3; i++) Hand.Click(Find(page, "btn_summon"));
        Play(3);
        Assert.Single(Sent(path));
    }
}
