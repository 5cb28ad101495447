/*
 * Checks the rewards that gather while the player is away, the sweeps that pay some hours at once,
 * and the rewards for hero stars in the same window. OpenWindow takes each test through a new
 * sign-in and the entry on the home page, so time skipped or state edited on the server shows up
 * in the window. Two tests change configuration that is shared by the whole process and put it
 * back in a finally block.
 */
using System.Reflection;
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class IdleRewardTests : RealGame
{
    /// <summary>In the fourth chapter.</summary>
    private const int CoinsPerHour = 400, ExpPerHour = 40;

    /// <summary>
    /// Three passed chapters place the player in the fourth, whose hourly rates the constants above
    /// hold.
    /// </summary>
    public IdleRewardTests() => Me.PassChapters(3);

    [BothLanguages]
    public void The_pile_grows_while_the_game_is_closed_and_stops_after_twelve_hours()
    {
        Server.Skip(hours: 3);
        // The first row holds the coins: 3 hours at 400 make 1200.
        Assert.Equal(3 * CoinsPerHour, Rows<UIThingTpl>(OpenWindow())[0].thing!.count);

        // 51 hours have passed by now, but the pile stops at 12, which makes 4800 coins and 480
        // experience.
        Server.Skip(days: 2);
        var window = OpenWindow();
        Shot("full");
        Assert.Equal("12:00:00", TextOf(window, "afk_time"));
        Assert.Equal(12 * CoinsPerHour, Rows<UIThingTpl>(window)[0].thing!.count);
        var exp = UserComponent.Instance.user.exp;
        Tap(window, "Button_get");
        Until(() => IsVisible(window, "text_not_valid"));
        Play(2);
        Assert.Equal(exp + 12 * ExpPerHour, UserComponent.Instance.user.exp);

        window = OpenWindow();
        Tap(window, "Button_get");
        Opened<UIAutoAlert>();
        // The second claim comes at once and finds nothing to collect. It is answered with an
        // alert on the client, so the server has seen just the first request.
        Assert.Single(Sent(SERVER_API_AFK_REWARD_GET));
    }

    [BothLanguages]
    public void Sweeps_end_when_the_free_ones_are_used_up()
    {
        for (var i = 0; i < GlobalConfigCategory.Single.max_afk_sweep_reward_free_count; i++)
        {
            Tap(OpenWindow(), "Button_ad");
            Play(2);
        }
        var window = OpenWindow();
        Shot("used-up");
        Assert.True(IsVisible(window, "Text_no_count_desc"));
        Tap(window, "Button_ad");
        Opened<UIAutoAlert>();
        // The tap after the last free sweep must be stopped before a request goes out, so the
        // count stays at the free ones.
        Assert.Equal(GlobalConfigCategory.Single.max_afk_sweep_reward_free_count, Sent(SERVER_API_AFK_SWEEP_REWARD_GET).Count);
    }

    [Fact]
    public void A_sweep_without_the_stamina_for_it_offers_some()
    {
        // One point short of the price, the nearest case that must be refused.
        Me.Set(new ThingPowerParam(GlobalConfigCategory.Single.afk_sweep_reward_need_power - 1));
        Tap(OpenWindow(), "Button_ad");
        Opened<UIPowerBuyWindow>();
        Assert.Empty(Sent(SERVER_API_AFK_SWEEP_REWARD_GET));
    }

    [BothLanguages]
    public void Advertisements_pay_for_further_sweeps_where_the_settings_allow_some()
    {
        var settings = GlobalConfigCategory.Single;
        var ads = settings.max_afk_sweep_reward_advertisement_count;
        settings.max_afk_sweep_reward_advertisement_count = 1;
        try
        {
            // Marks today's free sweeps as used, so that the next one has to be paid for with an
            // advertisement.
            Me.Edit(player => player.Get<IdleState>().sweeps =
                new() { day = player.Clock.Today, count = settings.max_afk_sweep_reward_free_count });
            var window = OpenWindow();
            Shot("advertisement");
            Assert.Equal("(1/1)", TextOf(window, "Text_ad_times"));
            var exp = UserComponent.Instance.user.exp;
            Tap(window, "Button_ad");
            Until(() => IsVisible(window, "Text_no_count_desc"));
            Sync();
            // A sweep is worth two hours: 2 times 40 experience.
            Assert.Equal(exp + 2 * ExpPerHour, UserComponent.Instance.user.exp);
            Assert.False(IsVisible(window, "Text_ad_desc"));
            Assert.Equal(1, Me.Read(player => Counters.Value(player, MissionCondition.WatchAd_Main)));
        }
        finally
        {
            // The settings object is shared, so a value left behind would change the outcome of
            // other tests.
            settings.max_afk_sweep_reward_advertisement_count = ads;
        }
    }

    [BothLanguages]
    public void Level_rewards_show_where_the_table_has_some_and_each_is_given_once()
    {
        Assert.False(IsVisible(OpenWindow(), "level_reward"));
        var table = MythicAfkRewardConfigCategory.Instance;
        // The loaded table sits in a private static field of the generic base class, so it is
        // swapped through reflection.
        var loaded = typeof(ACategory<MythicAfkRewardConfigCategory>).GetField("_instance", BindingFlags.Static | BindingFlags.NonPublic)!;
        var levels = new[] { 2, 5, 9 }.Select(stars => new MythicAfkRewardConfig { battle_id = stars, level_reward = [Gold(10 * stars)] });
        loaded.SetValue(null, MythicAfkRewardConfigCategory.Of(levels.Concat(table.GetAll().Values)));
        try
        {
            var mythic = HeroConfigCategory.Instance.GetAll().Values.First(hero => hero.rare == UnitRare.Mythic && !hero.Hide);
            Me.Give(new ThingHeroParam(mythic.id, 1));
            // Three stars reach the first of the added levels, 2, but neither 5 nor 9.
            Me.Edit(player => player.Get<HeroCollection>().heroes.Values.First(hero => hero.config_id == mythic.id).star = 3);
            var window = OpenWindow();
            Shot("levels");
            Assert.Equal([true, false, false], Rows<UIAfkLevelRewardItemTpl>(window).Select(stop => stop.image_reach.Node.Active));
            var crystals = Me.Count(MoneyType.Gold);
            Tap(window, "Button_receive_level_reward");
            Tap(Opened<UICommonRewardWindow>(), "Bg_Btn");
            // After the claim the window moves on to level 5, which is not reached. The next tap
            // must therefore send no second request.
            Until(() => window.get_level == 5);
            Tap(window, "Button_receive_level_reward");
            Assert.Single(Sent(SERVER_API_AFK_LEVEL_REWARD_GET));

            // Each is refused for its own reason: 2 has been collected, 3 is none of the added
            // levels, and 5 is not reached. The crystals thus grow by the 20 of level 2 alone.
            Assert.All([2, 3, 5], level => Assert.False(Finish(AfkRewardComponent.Instance.GetAfkLevelReward(level))));
            Assert.Equal(crystals + 20, Me.Count(MoneyType.Gold));
        }
        finally
        {
            // Puts the loaded table back even when a check fails, since the static field outlives
            // the test.
            loaded.SetValue(null, table);
        }
    }

    [BothLanguages]
    public void The_tip_on_month_cards_can_be_declined_or_followed()
    {
        GoHome();
        var tip = Finish(UI.Open<UIMonthCardBuyTipsWindow>());
        Shot("month-card");
        Tap(tip, "Btn_Cancel");
        Until(() => !UI.IsOpening<UIMonthCardBuyTipsWindow>());
        Assert.Equal(nameof(UIHomePage), UI.Peak());

        Tap(Finish(UI.Open<UIMonthCardBuyTipsWindow>()), "Btn_Confirm");
        Assert.Equal(new UIShopChaoZhiPage.OpenParam(UIShopChaoZhiPage.Tab.Card), Opened<UIShopChaoZhiPage>().ui.open_param);
        Assert.False(UI.IsOpening<UIMonthCardBuyTipsWindow>());
    }

    /// <summary>
    /// Goes through a whole sign-in each time, so a window from an earlier call must not be used
    /// after the next one.
    /// </summary>
    private UIAfkRewardWindow OpenWindow()
    {
        Tap(GoHome(), "Btn_afk");
        var window = Opened<UIAfkRewardWindow>();
        Play(1);
        return window;
    }
}
