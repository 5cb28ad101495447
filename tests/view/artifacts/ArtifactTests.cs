/*
 * Plays the artifact page and its detail window as a player would: tests set up an account, open
 * the page from home, tap, and compare the texts on the screen with the account and with what was
 * sent. Collect comes before OpenPage, so that the page finds the artifact in the account. The
 * expected costs and bonuses follow the game's config and change with it. One test goes on into
 * battles to compare their numbers with the window's text.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class ArtifactTests : BattleGame
{
    private const int Honey = 1, Clover = 3, Pig = 6, Wand = 10, Shoes = 13;

    private static ThingGoodsParam Dust(long count) => new(10002, count);
    private static UIArtifactitemTpl Card(UIArtifactPage page, int id) =>
        Rows<UIArtifactitemTpl>(page).Single(card => card.artifact_id == id);

    /// <summary>
    /// The first piece unlocks the artifact and the others stay as copies to spend on stars, hence
    /// 1 + copies. The giving must come first, because the edit looks the artifact up by its id.
    /// Level and star are written straight in and cost nothing.
    /// </summary>
    private void Collect(int id, int level = 1, int star = 0, int copies = 0)
    {
        Me.Give(new ThingArtifactParam(id, 1 + copies));
        Me.Edit(player =>
        {
            var artifact = player.Get<ArtifactCollection>().artifacts[id];
            artifact.level = level;
            artifact.star_level = star;
        });
    }

    private UIArtifactPage OpenPage()
    {
        Me.PassChapters(4);
        Tap(GoHome(), "Btn_Artifact");
        return Opened<UIArtifactPage>();
    }

    private static int All => ArtifactConfigCategory.Instance.GetAll().Count;

    private static UIArtifactDetailWindow OpenDetail(UIArtifactPage page, int id)
    {
        Tap(Card(page, id), "Btn_Bg");
        return Opened<UIArtifactDetailWindow>();
    }

    [BothLanguages]
    public void A_new_account_can_only_look_until_it_has_dug_one_up()
    {
        // Pays for the one dig below. Keys.Single() then holds only if exactly one artifact came
        // out; which one is left open, so the test reads its id from the account.
        Me.Set(new ThingMoneyParam(MoneyType.ArtifactBox, 1));
        var page = OpenPage();
        Shot("new");
        Assert.Equal(($"0/{All}", "0%"), (page.txt_collect_count.Value, page.txt_total_attack_addon.Value));

        // A locked artifact still shows what it would give, while the page's total stays at 0%.
        var window = OpenDetail(page, Pig);
        Shot("locked");
        Assert.Equal(("0.4%", "0.8%"), (TextOf(window, "txt_cur_attack_addon"), TextOf(window, "txt_next_attack_addon")));
        Assert.False(IsVisible(window, "Button_Upgrade"));
        Tap(window, "btn_star_level");
        Shot("locked-stars");
        Assert.Equal(6, Rows<UIArtifactStarLevelItemTpl>(window).Count(row => row.img_lock.Node.Active));
        Tap(window, "Btn_LittleClose");

        Finish(UILinkHelper.Open(LinkType.Shop, new LinkTypeParam_Shop(ShopLinkParamType.Relic, LinkType.Shop)));
        Tap(Opened<UIShopPage>(), "btn_Dig");
        Opened<UICommonSpecialRewardWindow>();
        CloseWindows();
        Finish(UILinkHelper.Open(LinkType.Artifact));
        page = Opened<UIArtifactPage>();
        var found = Card(page, Me.Get<ArtifactCollection>().artifacts.Keys.Single());
        Assert.Equal(($"1/{All}", page.group_unlock), (page.txt_collect_count.Value, found.ui.gameobject.Parent));

        Assert.True(IsVisible(found, "Ige_Reddot"));
        // Looking at the find takes its mark away, on the card and in the account's new_ids; the
        // second of play leaves time for that.
        OpenDetail(page, found.artifact_id);
        Play(1);
        Assert.False(IsVisible(found, "Ige_Reddot"));
        Assert.Empty(Me.Get<ArtifactCollection>().new_ids);
    }

    [BothLanguages]
    public void Levels_show_behind_the_window_until_the_dust_runs_out_and_outlast_a_restart()
    {
        Collect(Clover);
        // Two upgrades cost 21 and 27, which leaves 5 of the 33 that the third needs. The 28 given
        // later make exactly 33, so the red dot must come back at the price itself.
        Me.Set(Dust(21 + 27 + 5));
        var page = OpenPage();
        var window = OpenDetail(page, Clover);
        Shot("level");
        for (var i = 0; i < 2; i++)
        {
            Assert.True(IsVisible(window, "img_reddot_level"));
            Tap(window, "Button_Upgrade");
            Play(0.2);
            Assert.True(IsVisible(window, "upgrade"));
        }
        Assert.Equal(("Lv.3", "5/33"), (TextOf(window, "Txt_Level"), TextOf(window, "Txt_Count")));
        Assert.Equal(("Lv.3", "0.9%"), (Card(page, Clover).txt_level.Value, page.txt_total_attack_addon.Value));

        // The window refuses by itself: the alert comes, and the count of requests stays at the 2
        // that were paid for.
        Tap(window, "Button_Upgrade");
        Assert.Equal("道具不足，不能升级".Text(), Alert());
        Assert.Equal(2, Sent(SERVER_API_ARTIFACT_UPGRADE_LEVEL).Count);
        Assert.False(IsVisible(window, "img_reddot"));
        Give(Dust(28));
        Assert.True(IsVisible(window, "img_reddot"));

        page = OpenPage();
        Assert.Equal(("Lv.3", "0.9%"), (Card(page, Clover).txt_level.Value, page.txt_total_attack_addon.Value));
    }

    [BothLanguages]
    public void A_star_takes_copies_and_coins_and_the_window_opens_where_it_can_be_had()
    {
        Collect(Clover, star: 2, copies: 4);
        // The star costs 3 copies and 4500 coins. With 4 copies and one coin too few the card
        // already shows its sign, but the window opens on the level tab; with the last coin it
        // opens on the star tab.
        Me.Set(Coins(4499));
        var page = OpenPage();
        Assert.Equal(("4/3", true), (Card(page, Clover).txt_progress.Value, IsVisible(Card(page, Clover), "Ige_StarLevelUpSign")));
        var window = OpenDetail(page, Clover);
        Assert.Equal(ArtifactUpgradeTab.LEVEL, window.cur_tab);
        Tap(window, "btn_star_level");
        Shot("star-short");
        Assert.Equal([0, 0, 0, 1, 2, 2], Looks());
        Tap(window, "Button_Upgrade");
        Assert.Equal("道具不足，不能升星".Text(), Alert());
        Assert.Empty(Sent(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL));

        Give(Coins(1));
        Assert.True(IsVisible(window, "img_reddot"));
        Tap(window, "Btn_LittleClose");
        window = OpenDetail(page, Clover);
        Assert.Equal(ArtifactUpgradeTab.STAR_LEVEL, window.cur_tab);
        Tap(window, "Button_Upgrade");
        Play(0.3);
        SavePicture("UIArtifactDetailWindow-flash");
        // Row 3 goes from picture 1 to 0 as its star is reached. Row 4 keeps picture 2, with 1
        // copy left of the 4 it needs.
        Assert.Equal([0, 0, 0, 0, 2, 2], Looks());
        Assert.Equal(("1/4", 0), (Card(page, Clover).txt_progress.Value, Me.Count(MoneyType.Coin)));
        Tap(window, "btn_level");
        Assert.Contains("14%", TextOf(window, "txt_effect"));

        IEnumerable<int> Looks() => Enumerable.Range(0, 6).Select(star => window.star_panel.GetShowItem(star)!.img_bg.index);
    }

    [BothLanguages]
    public void A_full_collection_puts_what_can_gain_a_star_first_and_offers_nothing_at_the_top()
    {
        // Only Honey has copies to spend, so its card, artifacet_1, has to come first. Wand is at
        // the top in level and stars; the others have their id as level and 0 to 3 stars.
        foreach (var id in ArtifactConfigCategory.Instance.GetAll().Keys)
            Collect(id, level: id == Wand ? 30 : id, star: id == Wand ? 5 : id % 4, copies: id == Honey ? 2 : 0);
        Me.Edit(player => player.Get<ArtifactCollection>().new_ids.Clear());
        Me.Set(Dust(40));
        var page = OpenPage();
        Shot("full");
        Assert.False(IsVisible(page, "Layout_Title"));
        Assert.Equal(["artifacet_1", "artifacet_10"], [page.group_unlock.Child(0).Name, page.group_unlock.Child(1).Name]);
        Assert.Equal("已满星".Text(), Card(page, Wand).txt_progress.Value);

        var window = OpenDetail(page, Wand);
        foreach (var tab in new[] { "btn_level", "btn_star_level" })
        {
            Tap(window, tab);
            Shot($"top-{tab}");
            Assert.Equal((true, false), (IsVisible(window, "txt_max_level"), IsVisible(window, "Button_Upgrade")));
        }

        // Every name and text has to fit.
        foreach (var id in ArtifactConfigCategory.Instance.GetAll().Keys)
        {
            window.artifact_id = id;
            Finish(window.Refresh());
            Shot("texts");
            Tap(window, "btn_star_level");
            Shot("texts");
        }
    }

    [Fact]
    public void A_refused_upgrade_is_not_celebrated()
    {
        Collect(Clover);
        Me.Set(Dust(100));
        var window = OpenDetail(OpenPage(), Clover);
        // Answers this one request with a refusal, so that the upgrade fails at the server and not
        // for want of dust.
        Network.Answers[SERVER_API_ARTIFACT_UPGRADE_LEVEL] = _ => Wire.Refusal(ResultCode.ServerError, "server/failed");
        var heard = new List<string>();
        ((Silence)Loop.Backend.Speaker).Heard = heard.Add;
        Tap(window, "Button_Upgrade");
        Assert.Equal("server/failed".Text(), Alert());
        Assert.Equal(("Lv.1", false), (TextOf(window, "Txt_Level"), IsVisible(window, "upgrade")));
        Assert.DoesNotContain(heard, sound => sound.Contains("relic_upgrade"));

        // The same tap with the normal answer must be heard. Without this, the silence above could
        // also come from a listener that hears nothing.
        Network.Answers.Clear();
        Tap(window, "Button_Upgrade");
        Until(() => heard.Exists(sound => sound.Contains("relic_upgrade")));
    }

    [Fact]
    public void A_window_that_is_closed_during_an_upgrade_leaves_the_card_up_to_date()
    {
        // One copy and 5000 coins pay for the first star, so the window opens on the star tab and
        // Button_Upgrade buys a star.
        Collect(Clover, copies: 1);
        Me.Set(Coins(5000));
        var page = OpenPage();
        var window = OpenDetail(page, Clover);
        // Slows the network once the window is open, so that the window is told to close while the
        // request is under way. The card must still show the copy as spent: 0 of the 2 for the
        // next star.
        Network.Latency = TimeSpan.FromSeconds(0.4);
        Tap(window, "Button_Upgrade");
        Finish(UI.Close(window.ui));
        Play(3);
        Assert.Equal("0/2", Card(page, Clover).txt_progress.Value);
    }

    [Fact]
    public void After_a_restart_a_battle_has_what_the_window_said()
    {
        Collect(Shoes, level: 10, star: 1, copies: 2);
        Me.Set(Coins(5000));
        var page = OpenPage();
        var window = OpenDetail(page, Shoes);
        Tap(window, "Button_Upgrade");
        Tap(window, "btn_level");
        Assert.Equal(("上场的精灵，攻击速度提高8%", "3%"), (TextOf(window, "txt_effect"), TextOf(window, "txt_cur_attack_addon")));
        var with = SummonAfterRestart();

        Leave();
        Me.Edit(player => player.Get<ArtifactCollection>().artifacts.Clear());
        // The battle counts in tenths of a percent: 8% speed is 80 and 3% attack is 30. Comparing
        // two battles cancels out whatever else adds to the hero's numbers.
        var without = SummonAfterRestart();
        Assert.Equal((80, 30), (with.speed - without.speed, with.attack - without.attack));

        (long speed, long attack) SummonAfterRestart()
        {
            // Signs in anew each time, so that the battle starts from the account as it was
            // stored.
            SignIn();
            Opened<UIHomePage>();
            StartBattle(FirstChapter);
            var hero = UnitFactory.CreateHero(Own.owned_hero[3007], Own, null, false)!;
            return (hero.numeric[NumericType.AttackFrequencyPct], hero.numeric[NumericType.AttackBasePct]);
        }
    }

    [BothLanguages]
    public void A_profile_shows_its_artifact_as_its_owner_has_it()
    {
        SignIn();
        Opened<UIHomePage>();
        var window =
            Finish(UI.Open<UIArtifactViewWindow>(new UIArtifactViewWindow.OpenParam(new() { id = Wand, level = 3, star_level = 2 })))!;
        Shot("other");
        Assert.Equal(("Lv.3", "1.5%"), (TextOf(window, "Txt_Level"), TextOf(window, "txt_attack_addon")));
        Assert.Contains("22%", TextOf(window, "txt_effect"));
    }
}
