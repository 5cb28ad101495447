/*
 * Covers the hero page: which cards it lists and in what order, buying or merging from a card, the
 * fetter book, and the ways in from menu and tutorial. Tests prepare the account, open the page
 * and read its cards through Order and Card, calling Follow after changes so that the page has
 * caught up. Order is checked either on the first few cards or on a chosen set of heroes, and
 * purchases are checked against both the balance and the requests sent.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class HeroPageTests : HeroScreens
{
    /// <summary>The roster grows, so a list of heroes is compared with the same heroes alone.</summary>
    private static void AssertOrder(int[] heroes, UIHeroPage page, bool own) => Assert.Equal(heroes, Order(page, own).Intersect(heroes));

    /// <summary>
    /// Keeps the order in which the page lists its cards and returns a new list, so a result does
    /// not change when the page is sorted later.
    /// </summary>
    private static List<int> Order(UIHeroPage page, bool own) =>
        [.. Rows<UIHeroItemTpl>(page).Where(card => card.own == own).Select(card => card.cid)];

    [BothLanguages]
    public void A_new_account_sees_what_it_has_and_what_it_lacks()
    {
        Me.PassChapters(2);
        // Bobo gets the full 50 fragments that a merge takes, 5011 too few of its own.
        Me.Give(new ThingHeroDebrisParam(Bobo, 50), new ThingHeroDebrisParam(5011, 12));
        var page = OpenPage();
        Shot("new");
        // Owned and lacking heroes together make one card for each config row that is not hidden.
        Assert.Equal(HeroConfigCategory.Instance.GetAll().Values.Count(row => !row.Hide), Rows<UIHeroItemTpl>(page).Count);
        Assert.Equal("0%", TextOf(page, "Text_baoji"));

        Tap(page, "Button_mythic");
        Shot("mythic");
        AssertOrder([Puffball, Bobo, 5011, 5012, 5013, Egg, 5001, 5003, 5006, 5007], page, own: false);
        // Three ways to a hero side by side: Puffball can be bought, Bobo put together from
        // fragments, and 5011 names the logins it waits for.
        Assert.True(IsVisible(Card(page, Puffball), "btn_unlock"));
        Assert.True(IsVisible(Card(page, Bobo), "btn_merge"));
        Assert.Equal(Say("累计登录7天", "Log in for 7 days"), TextOf(Card(page, 5011), "lock_des"));

        Tap(page, "Button_book");
        Shot("fetters");
        Tap(page, "Button_team");
        Shot("teams");
    }

    [BothLanguages]
    public void The_order_of_a_full_collection_is_kept_over_a_restart()
    {
        OwnEveryHero();
        // Distinct stars and levels give each sort something to act on; the other heroes stay
        // equal as given.
        Raise(5013, star: 12, level: 60);
        Raise(Bobo, star: 7, level: 31);
        Raise(1004, star: 2, level: 9);
        var page = OpenPage();
        Shot("full");
        // With nothing lacking, the title g_title has to disappear.
        Assert.False(IsVisible(page, "g_title"));
        Assert.Equal("9.7%", TextOf(page, "Text_baoji"));
        Assert.Equal([5013, Bobo, 5001], Order(page, own: true)[..3]);

        Tap(page, "toggle_quality_sort");
        Follow();
        // By quality 1004 leads its group thanks to its raise. Once the level sort is tapped too,
        // the same hero at level 9 moves behind 1006.
        Assert.Equal([1004, 1001], Order(page, own: true)[..2]);
        Tap(page, "toggle_level_sort");
        page = OpenPage();
        AssertOrder([1001, 1002, 1003, 1005, 1006, 1004, 2001], page, own: true);
        // Both toggles read as off on the reopened page, while the order above is the one chosen
        // before.
        Assert.False(page.toggle_quality_sort.IsOn || page.toggle_level_sort.IsOn);
    }

    [Fact]
    public void A_card_buys_its_hero_once_or_puts_it_together()
    {
        Me.PassChapters(2);
        Me.Give(new ThingHeroDebrisParam(Bobo, 53));
        var page = OpenPage();
        Tap(Card(page, Puffball), "btn_unlock");
        Assert.Contains("不足", Alert());
        // The missing gold is noticed before any request is made.
        Assert.Empty(Sent(SERVER_API_HERO_UNLOCK));

        Me.Set(Gold(2500));
        Follow();
        // The hero comes with a push. The last taps fall between the reply and that.
        Network.Latency = TimeSpan.FromSeconds(0.5);
        // The place is fixed now, because the button may vanish from under the later taps.
        var place = Reach(Card(page, Puffball).btn_unlock.Node);
        // Eight taps, 0.1 seconds apart, run to 0.7 seconds and so past the reply at 0.5.
        for (var taps = 0; taps < 8; taps++, Play(0.1)) Hand.Click(place);
        Play(2);
        Assert.Single(Sent(SERVER_API_HERO_UNLOCK));
        Network.Latency = TimeSpan.Zero;
        // 2500 less a single price of 1500.
        Assert.Equal(1000, Me.Count(MoneyType.Gold));
        CloseWindows();

        // With enough fragments the whole card merges the hero instead of opening its window.
        Tap(Card(page, Bobo), "btn_click");
        Follow();
        Assert.False(UI.IsOpening<UIHeroInfoWindow>());
        Assert.Equal([Puffball, Bobo, Fenix], Order(page, own: true)[..3]);
        // Of the 53 fragments the merge takes 50; the 3 left count towards the first star, which
        // asks 10.
        Assert.Equal("3/10", TextOf(Card(page, Bobo), "text_progress"));

        Give(new ThingHeroDebrisParam(Bobo, 4), new ThingHeroDebrisParam(5011, 2));
        Follow();
        Assert.Equal(("7/10", "2/50"), (TextOf(Card(page, Bobo), "text_progress"), TextOf(Card(page, 5011), "debris_text_progress")));
    }

    [Fact]
    public void The_card_of_a_bought_hero_counts_only_spare_copies()
    {
        const int DozyCap = 1006;
        Me.Set(Gold(2500));
        Tap(Card(OpenPage(), DozyCap), "btn_unlock");
        Opened<UICommonSpecialRewardWindow>();
        Play(1);
        // The copy just bought became the hero itself, so none of the two copies for the first
        // star is there yet.
        Assert.Equal("0/2", TextOf(Assert.Single(All<UIThingHeroTpl>()), "text_progress"));
    }

    [Fact]
    public void What_changed_while_the_page_was_hidden_shows_when_it_is_back()
    {
        DelayLoads();
        var page = OpenPage();
        // The gifts arrive while the page is inactive, so it can show them only if it catches up
        // on being activated.
        Finish(UI.Deactive(page.ui));
        Give(new ThingHeroParam(Bobo, 1), new ThingHeroParam(Crackle, 3));
        Finish(UI.Active(page.ui));
        Follow();
        Assert.Contains(Bobo, Order(page, own: true));
        Assert.Equal("3/2", TextOf(Card(page, Crackle), "text_progress"));

        Tap(page, "Button_book");
        Assert.Equal(FetterBattleConfigCategory.Instance.GetAll().Count, Rows<UIHeroFetterBookTpl>(page).Count);
    }

    [Fact]
    public void The_last_hero_of_a_fetter_opens_its_award_once()
    {
        var page = OpenPage();
        Tap(page, "Button_book");
        var entry = Rows<UIHeroFetterBookTpl>(page)[0];
        // The account starts with two of the three heroes of the first fetter; 5011 is the missing
        // one.
        Assert.Equal("收集进度：2/3", TextOf(entry, "text_progress"));
        Assert.False(IsVisible(entry, "ige_reddot"));

        Give(new ThingHeroParam(5011, 1));
        Follow();
        Assert.True(IsVisible(entry, "ige_reddot"));
        // Taken after the gift and before the award, so the difference of 100 is the award alone.
        var gold = Me.Count(MoneyType.Gold);
        TapQuickly(entry.award_thing_tpl.btn_bg, 2);
        Assert.Single(Sent(SERVER_API_USER_HERO_FETTER_GET_AWARD));
        Assert.Equal(gold + 100, Me.Count(MoneyType.Gold));
        Assert.True(IsVisible(entry, "image_mask") && !IsVisible(entry, "ige_reddot"));
    }

    [Fact]
    public void The_menu_leads_here_and_the_tutorial_finds_a_card_by_its_hero()
    {
        SignIn();
        Tap(Opened<UIHomePage>(), "Btn_Guardian");
        var page = Opened<UIHeroPage>();
        // The callback names the row type and the hero, so the card is found by its hero and not
        // by its place in the list.
        Assert.True(page.ui.TryGetClickable("btn_click", out _, out var button, 1, _ => ("UIHeroItemTpl", Crackle)));
        Assert.Same(Card(page, Crackle).btn_click, button);
    }

    [BothLanguages]
    public void The_line_up_window_lists_each_team_once()
    {
        SignIn();
        // The window is opened, closed and opened again, since rows kept from the first time would
        // double the count.
        Finish(UI.Close(Finish(UI.Open<UIBattleLineUpWindow>()).ui));
        var window = Finish(UI.Open<UIBattleLineUpWindow>());
        Shot("teams");
        Assert.Equal(HeroRecommendTeamConfigCategory.Instance.GetAll().Count, Rows<UIHeroTeamRecommendTpl>(window).Count);
        Tap(window, "Bg_Close");
        Until(() => !UI.IsOpening<UIBattleLineUpWindow>());
    }
}
