/*
 * Follows rewards from the moment they are granted to the counters in the top bar. Heroes and
 * artifacts come first in a special window, a tap on it leads to the common window with the money,
 * and a tap there sends the coins flying. Level-ups and offers wait in line until a suitable page
 * is open. Most tests begin with OpenPage, which must come before anything is granted or shown,
 * and use Play to let animations and delayed fills run.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class RewardTests : OnHubPage
{
    [BothLanguages]
    public void A_hero_shows_first_then_the_coins_which_fly_to_the_top_bar()
    {
        // Set before signing in, so the bar starts at 100 and must read 600 after the grant of
        // 500.
        Me.Set(Coins(100));
        var page = OpenPage();
        var hero = Hero(UnitRare.Legend, owned: true);
        Me.Edit(player => player.Grant(ReasonId.MISSION, Coins(500), new ThingHeroParam(hero.id, 1), Gold(30)));
        var special = Opened<UICommonSpecialRewardWindow>();
        Shot("one");
        Assert.Equal(hero.name, TextOf(special, "Text_name"));

        Tap(special, "Bg_Btn");
        var common = Opened<UICommonRewardWindow>();
        Shot("few");
        // Gold stands before coins although the coins were granted first.
        Assert.Equal(["30", "500"], Rows<UIThingTpl>(common).Select(cell => cell.txt_count.Value));

        Tap(common, "Bg_Btn");
        var widget = Opened<UICommonThingGetEffectWidget>();
        Play(0.5);
        SavePicture("UICommonThingGetEffectWidget-flying");
        var bursts = Rows<UICommonThingGetEffectTpl>(widget);
        // Bursts come in the same order, gold then coins, so Zip pairs each with its counter. Its
        // target may lie at most one pixel from the counter's icon.
        foreach (var (burst, counter) in bursts.Zip([page.bar.currency_gold_tpl, page.bar.currency_coin_tpl]))
            Assert.InRange((burst.ui_target.ScreenPoint() - counter.ige_icon.Node.ScreenPoint()).Length(), 0, 1);
        Play(0.6);
        Assert.Equal((2, true, "600"), (bursts.Count, widget.IsDisposed, page.bar.currency_coin_tpl.text_count.Value));
    }

    [BothLanguages]
    public void Many_rewards_stand_in_grids()
    {
        OpenPage();
        ThingParam[] money =
            [.. MoneyConfigCategory.Instance.GetAll().Values.Take(12).Select(row => new ThingMoneyParam(row.money_type, 250))];
        ThingParam[] cards =
        [
            new ThingHeroParam(Hero(UnitRare.Common, owned: true).id, 4), new ThingArtifactParam(Artifact(QualityType.Purple).id, 1),
            new ThingHeroParam(Hero(UnitRare.Mythic, owned: false).id, 1), new ThingHeroParam(Hero(UnitRare.Rare, owned: true).id, 2),
        ];
        Finish(ThingUtil.ShowReawrdWindow([.. cards, .. money]));
        var special = Opened<UICommonSpecialRewardWindow>();
        Shot("many");
        // The rarest comes first: Mythic, Rare, Common. The artifact at index 1 has a different
        // template and isn't among these rows.
        Assert.Equal([cards[2], cards[3], cards[0]], Rows<UIThingHeroTpl>(special).Select(card => card.param));

        Tap(special, "Bg_Btn");
        var common = Opened<UICommonRewardWindow>();
        Play(0.3);
        Shot("many");
        // Twelve kinds of money need more room than a few, so the scroll area has grown by exactly
        // one row.
        Assert.Equal(common.ori_height + common.group_item.Cell.Y, common.scroll_rect.Size.Y);
        Finish(UI.Close(common.ui));
        Play(1.2);

        var preview = Finish(UI.Open<UICommonRewardPreviewWindow>(
            new UICommonRewardPreviewWindow.OpenParam(money[..7], LocalizeKey.CAN_GET)));
        Shot("seven");
        Assert.Equal(money[..7].Select(thing => thing.GetThingId()), Rows<UIThingTpl>(preview).Select(cell => cell.thing!.id));
    }

    [BothLanguages]
    public void A_level_up_waits_for_the_home_page_and_shows_the_rewards_of_the_level_left()
    {
        OpenPage();
        var row = LevelConfigCategory.Instance.Get(1)!;
        // Exactly the experience that level 1 asks for, which lifts the player to level 2. The
        // window is held back while the hub page is open.
        Give(new ThingExpParam(row.exp));
        Play(2);
        Assert.False(UI.IsOpening<UICommonLevelUpRewardWindow>());

        Finish(UI.ResetStack<UIHomePage>());
        var window = Opened<UICommonLevelUpRewardWindow>();
        Assert.Equal("1", window.txt_level.Value);
        Play(1.2);
        Shot("done");
        // The number counts up from the old level to the new one, but the rewards belong to the
        // row of level 1, the level just left.
        Assert.Equal("2", window.txt_level.Value);
        Assert.Equal(row.level_up_reward.Select(thing => thing.GetCount()), Rows<UIThingTpl>(window).Select(cell => cell.thing!.count));
        Tap(window, "Bg_Btn");
        Opened<UICommonThingGetEffectWidget>();
    }

    [Fact]
    public void Several_levels_at_once_are_shown_from_the_lowest_to_the_highest()
    {
        OpenPage();
        Finish(UI.ResetStack<UIHomePage>());
        // The experience of levels 1, 2 and 3 together ends at level 4 and opens three windows,
        // one for each step.
        Give(new ThingExpParam(Enumerable.Range(1, 3).Sum(level => LevelConfigCategory.Instance.Get(level)!.exp)));
        Until(() => All<UICommonLevelUpRewardWindow>().Count() == 3);
        Play(1.5);
        // A tap fails where another window lies on top.
        foreach (var window in All<UICommonLevelUpRewardWindow>().OrderBy(window => window.txt_level.Value).ToList())
            Press(window, "Bg_Btn");
        Assert.Equal(4, UserComponent.Instance.user.level);
    }

    [Fact]
    public void Windows_that_close_during_their_wait_are_not_filled()
    {
        OpenPage();
        var level_up = new UICommonLevelUpRewardWindow.OpenParam(new MsgUserLevelUpgrade { level_from = 1, level_to = 2 });
        // The inner Finish waits for the window to open, the outer one for it to close, before its
        // delayed rows are due.
        Finish(UI.Close(Finish(UI.Open<UICommonLevelUpRewardWindow>(level_up)).ui));
        // Not awaited, so that CloseWindows comes in the middle of the opening. The two seconds
        // afterwards give late fills time to show up as stray cells or logged errors.
        ThingUtil.ShowReawrdWindow([new ThingHeroParam(Hero(UnitRare.Rare, owned: true).id, 1)]);
        CloseWindows();
        Play(2);
        Assert.Empty(All<UIThingTpl>().Concat<Entity>(All<UIThingHeroTpl>()));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_counter_that_hides_takes_only_its_own_destination_along()
    {
        var page = OpenPage();
        // With the bar's own, three counters now show coins. The newest visible one is the
        // destination: hiding the older changes nothing, and hiding the newer hands the coins back
        // to the bar.
        var counters = Fill<UICurrencyTpl>(page, new UICurrencyTpl.OpenParam(MoneyType.Coin), new UICurrencyTpl.OpenParam(MoneyType.Coin));
        Finish(UI.Deactive(counters[0].ui));
        Assert.Same(counters[1].ige_icon.Node, UICommonThingGetEffectWidget.GetTypeDestination(ThingGetEffectType.Coin));
        Finish(UI.Deactive(counters[1].ui));
        Assert.Same(page.bar.currency_coin_tpl.ige_icon.Node, UICommonThingGetEffectWidget.GetTypeDestination(ThingGetEffectType.Coin));
    }

    /// <summary>
    /// Weights are divided by their sum and cut, not rounded: 2 of 3 gives 66.66%. A sum of zero
    /// gives 0% for each row. Without weights the number is in hundredths of a percent, so 1250
    /// reads 12.5%.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 1, 2 }, "33.33% 66.66%")]
    [InlineData(true, new[] { 29, 71 }, "29% 71%")]
    [InlineData(true, new[] { 0, 0 }, "0% 0%")]
    [InlineData(false, new[] { 50, 1250, 8700 }, "0.5% 12.5% 87%")]
    public void Odds_keep_two_decimals(bool use_weight, int[] numbers, string expected)
    {
        var page = OpenPage();
        // Counts are 1, 41, 81: a single piece shows no count, 41 shows "+41". The empty config at
        // the end has no reward and must add no row, or the joined text would have one entry more.
        RewardPoolConfig[] pool =
        [
            .. numbers.Select((number, i) => new RewardPoolConfig
            {
                weight = number, prob = number, reward = [new ThingMoneyParam(MoneyType.Gold + i * 2, 1 + i * 40)],
            }),
            new RewardPoolConfig(),
        ];
        var list = Finish(page.ui.AddTpl<UICommonProbabilityTpl>(page.odds, new UICommonProbabilityTpl.OpenParam(pool, use_weight)));
        Shot($"odds-{numbers[0]}");
        var rows = Rows<UICommonProbabilityItemTpl>(list);
        Assert.Equal(expected, string.Join(' ', rows.Select(row => row.txt_prob.Value)));
        Assert.Equal(("", "+41"), (rows[0].txt_count.Value, rows[1].txt_count.Value));
    }

    [Fact]
    public void Offers_open_once_each_on_the_page_that_suits_them()
    {
        OpenPage();
        Finish(UI.ResetStack<UIHeroPage>());
        var queue = AutoPopComponent.Instance;
        // The trigger doubles as the title, which tells the offers apart later.
        foreach (var trigger in new[] { GiftTriggerType.ArtifactUp, GiftTriggerType.MythicHero, GiftTriggerType.BattleWin })
            queue.Enqueue(new AutoPopItem(
                typeof(UICommonRewardPreviewWindow), new UICommonRewardPreviewWindow.OpenParam([], $"{trigger}"), trigger));
        // Two checks at once must still open a single window. On the hero page that is the
        // MythicHero offer, although ArtifactUp was queued before it.
        Finish(Task.WhenAll(queue.Check(), queue.Check()));
        Assert.Equal(["MythicHero"], Titles());

        Tap(Opened<UICommonRewardPreviewWindow>(), "Bg_Btn");
        Play(0.5);
        Assert.Empty(Titles());

        Finish(UI.ResetStack<UIHomePage>());
        Play(1);
        Assert.Equal(["ArtifactUp"], Titles());
        // At home the other two come in the order they were queued, the next only after a tap has
        // closed the one before. The empty list shows that none returns.
        foreach (string[] next in new string[][] { ["BattleWin"], [] })
        {
            Tap(Opened<UICommonRewardPreviewWindow>(), "Bg_Btn");
            Play(0.5);
            Assert.Equal(next, Titles());
        }

        static IEnumerable<string?> Titles() => All<UICommonRewardPreviewWindow>().Select(window => window.title_text.Value);
    }

    [Fact]
    public void A_transition_banner_closes_by_itself()
    {
        OpenPage();
        var banner = Finish(UI.Open<UICommonTransitionTop>());
        var wait = banner.WaitAnim(LocalizeKey.ADVENTURE_MAP_NAME_1);
        Shot("forest");
        // The banner is still running after 1.5 seconds and must have disposed of itself by 2,
        // without a tap.
        Play(1.5);
        Assert.False(wait.IsCompleted);
        Play(0.5);
        Assert.True(banner.IsDisposed);
    }
}
