/*
 * Walks through the holiday page tab by tab (login days, missions, gifts, summon shop) and then
 * through the end of the holiday. Open enters from the home page and taps a tab; the tests claim
 * by button and compare candy, widgets and the requests that were sent. ChangeRows edits the
 * server's answer that carries the holiday's config, which lets a test close a tab, renumber a
 * shelf or leave no holiday to follow. The tests of the end move the server clock up to end_time
 * and wait for the client to react.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

public sealed class HolidayTests : MissionGame
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so the battles are set before a test body
    /// signs in.
    /// </summary>
    public HolidayTests() => Me.SetBattleCount(50);

    /// <summary>
    /// The argument only names the kind of thing to count. The count is read anew at each use, so
    /// it can be compared before and after a claim.
    /// </summary>
    private long Candy => Me.Count(HolidayRows.Candy(0));

    private UIActivityHolidayPage Open(string tab = "Button_login")
    {
        var page = Enter<UIActivityHolidayPage>("Menu_ActivityHoliday");
        Tap(page, tab);
        Play(0.5);
        return page;
    }

    private void ChangeRows(Action<MsgConfigActivityHolidayResult> change) =>
        Network.Change(ServerCommon.LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG, change);

    [BothLanguages]
    public void A_login_day_is_claimed_and_the_next_comes_with_the_dawn()
    {
        var page = Open();
        // The rows are fetched once and read again after the dawn, so the page has to refresh
        // these same rows in place.
        var days = Rows<UIItemHolidayLoginTpl>(page);
        Claim(days[0], "Button_receive");
        Assert.Equal(20, Candy);
        Server.SkipToNextDay();
        Play(5);
        Shot("login");
        Assert.Equal([1], days.Where(day => day.image_received.Active).Select(day => day.config.login_day));
        Assert.Equal([2], days.Where(day => day.image_receive.Active).Select(day => day.config.login_day));
        // The seventh day has not come, so this tap must send nothing. The single request counted
        // below is the one for the first day.
        Tap(days[6], "Button_receive");
        Play(1);
        Assert.Single(Sent(ServerCommon.LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_LOGIN_REWARD));
    }

    [BothLanguages]
    public void Missions_pay_candy_and_their_link_never_leaves_the_screen_empty()
    {
        var page = Open("Button_task");
        DelayLoads();
        Do(MissionConditionType.KillMonster, 2500);
        Claim(page, "Button_buy");
        Assert.Equal((10, 4), (Candy, Rows<UIItemHolidayTaskTpl>(page).Count));
        Shot("tasks");
        Tap(page, "Button_link");
        Opened<UIHomePage>();
        Assert.False(UI.IsOpening<UIActivityHolidayPage>());
    }

    [BothLanguages]
    public void Gifts_are_free_or_cost_crystals_or_money_and_sold_out_ones_go_last()
    {
        // 119 crystals are too few for the crystal gift, so the first tap on its button must send
        // no request. The gifts taken after that bring enough, and the same button then works.
        Me.Set(Gold(119));
        var page = Open("Button_gift");
        Tap(page, "Button_diamond_buy");
        Assert.Empty(Sent(ServerCommon.LOBBY_SERVER_API__ACTIVITY_HOLIDAY_BUY_FREE_GIFT));
        Claim(page, "Button_free");
        Shot("gifts");
        // A gift for money asks for confirmation first, so Claim, which expects the reward right
        // after the tap, does not fit here.
        Tap(page, "Button_buy");
        Tap(Opened<UIPopupWindow>(), "Submit_Btn");
        CloseRewards();
        Claim(page, "Button_diamond_buy");
        // The text shows what is left of the limit. One of each was bought: 5 - 1 gives 4/5, 3 - 1
        // gives 2/3, and 1 - 1 gives 0/1, which moves to the end.
        Assert.Equal(["4/5", "2/3", "0/1"], Rows<UIItemHolidayGiftTpl>(page).Select(gift => gift.text_count.Value));
        Assert.Equal((155, 299), (Candy, Me.Count(MoneyType.Gold)));
    }

    [BothLanguages]
    public void A_purchase_opens_the_next_shelf()
    {
        Me.Give(HolidayRows.Candy(80));
        var page = Open("Button_summon_shop");
        // Cell 4 stands on a shelf that is still closed, so the tap sends no purchase.
        Tap(Cell(4), "Button_click");
        Assert.Empty(Sent(ServerCommon.LOBBY_SERVER_API__ACTIVITY_HOLIDAY_SUMMON_SHOP_BUY_ITEM));
        for (var bought = 0; bought < 3; bought++) Claim(Cell(2), "Button_click");
        Shot("shop");
        // Three purchases sell out cell 2 and open the shelf of cell 4, whose dot is now lit. Of
        // the 80 candy 35 are left, so each purchase took 15.
        Assert.Equal([1, 3, 4], Cells().Where(cell => cell.image_red.Active).Select(cell => cell.offer.data.cfg_id));
        Assert.Equal(("35", true), (TextOf(page, "Text_Count"), IsVisible(Cell(2), "Image_sale_out")));

        // Both helpers look the cells up at each call, so a purchase that rebuilds the list leaves
        // no outdated cell in the test's hands.
        List<UIItemShopChuChuangSummonShopTpl> Cells() => Rows<UIItemShopChuChuangSummonShopTpl>(page);
        UIItemShopChuChuangSummonShopTpl Cell(int id) => Cells().Single(cell => cell.offer.data.cfg_id == id);
    }

    [Fact]
    public void A_closed_tab_gives_way_to_the_first_by_its_sort_number_and_a_gap_hides_no_shelf()
    {
        // Three changes in one: the login tab is closed, the shop sorts first, and layer 3 becomes
        // 5, which leaves a gap in the numbers. They must be in place before GoHome signs in.
        ChangeRows(rows =>
        {
            rows.config_global[0].login = false;
            rows.arr_single_config.Single(tab => tab.tab_type == (int)ActivityHolidayTab.SUMMON_SHOP).sort_id = 0;
            foreach (var entry in rows.arr_config_summon_shop.Where(entry => entry.layer == 3)) entry.layer = 5;
        });
        Me.Give(HolidayRows.Candy(80));
        GoHome();
        // The link asks for the login tab, which is closed, so the page has to fall back to the
        // shop, now first in order.
        var link = new LinkTypeParam_Festival(FestivalType.Halloween, FestivalTabType.SignIn, LinkType.FestivalGift);
        Finish(UILinkHelper.Open(LinkType.FestivalGift, link));
        var page = Opened<UIActivityHolidayPage>();
        Play(1);
        Assert.Equal((false, true), (IsVisible(page, "Button_login"), page.button_summon_shop.active));
        Assert.Equal(9, Rows<UIItemShopChuChuangSummonShopTpl>(page).Count);

        // The third shelf is the one renumbered to 5. It stays masked after a purchase on the
        // first shelf and opens only after one on the second.
        foreach (var shelf in new[] { 0, 1 })
        {
            Assert.True(Shelves()[2].gameobject_mask.Active);
            Claim(Shelves()[shelf], "Button_click");
        }
        Assert.False(Shelves()[2].gameobject_mask.Active);

        List<UIItemShopChuChuangTiaoSummonShopTpl> Shelves() => Rows<UIItemShopChuChuangTiaoSummonShopTpl>(page);
    }

    [Fact]
    public void The_page_comes_back_on_its_tab_and_never_pops_a_page_above_it()
    {
        var page = Open("Button_gift");
        Finish(UI.Push<UIHeroPage>());
        Finish(UI.Pop());
        Play(1);
        Assert.True(IsVisible(page, "Button_free"));

        Finish(UI.Push<UIHeroPage>());
        // The holiday ends while the hero page covers its page. The hero page must stay on top,
        // and the holiday page goes only once it is uncovered.
        Server.Skip(seconds: ActivityHolidayConfigManager.end_time - Server.Now - 2);
        Play(6);
        Assert.Equal(nameof(UIHeroPage), UI.Peak());
        Finish(UI.Pop());
        Until(() => UI.Peak() == nameof(UIHomePage));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_entry_and_its_red_dots_stay_at_the_end_of_a_holiday_only_if_another_follows(bool follows)
    {
        Open();
        Finish(UI.Pop());
        var home = Opened<UIHomePage>();
        string[] dots = ["ActivityHolidayLogin", "ActivityHolidayGift"];
        Assert.True(IsVisible(home, "Menu_ActivityHoliday") && dots.All(dot => RedDotManager.GetState(dot)));
        // With no rows left in the config nothing follows, so the entry and its dots must go.
        // Otherwise the next holiday lights them again, as nothing of it has been claimed.
        if (!follows) ChangeRows(rows => rows.config_global.Clear());
        Server.Skip(seconds: ActivityHolidayConfigManager.end_time - Server.Now);
        Play(11);
        Assert.Equal(follows, IsVisible(home, "Menu_ActivityHoliday"));
        Assert.All(dots, dot => Assert.Equal(follows, RedDotManager.GetState(dot)));
    }

    [Fact]
    public void The_end_pops_the_page_once_however_many_tabs_were_seen()
    {
        var page = Open();
        // Each tab is shown once, so that an end handled once per tab would give several alerts or
        // pops.
        foreach (var tab in new[] { "Button_task", "Button_gift", "Button_login", "Button_summon_shop" }) Tap(page, tab);
        Server.Skip(seconds: ActivityHolidayConfigManager.end_time - Server.Now - 3);
        Until(() => UI.Peak() == nameof(UIHomePage));
        // Hidden alerts are counted too, since one that has already faded would otherwise be
        // missed.
        Assert.Single(All<UIAutoAlert>(hidden_too: true));
        Play(5);
        Assert.Equal(nameof(UIHomePage), UI.Peak());
    }
}
