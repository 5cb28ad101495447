/*
 * Checks what the client derives from account data: timed refreshes, unlocks, red dots, item
 * counts and the change of day. The tests change the account on the server through `Me` or `Give`,
 * let the client catch up, and then read its components. What is prepared before SignIn reaches
 * the client with the login; what comes later has to arrive through a sync. DotReader is a
 * listener that one test switches on to see the state at the moment of an event.
 */
using Xunit;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>What the client works out from the account.</summary>
public sealed class AccountDataTests : RealGame
{
    /// <summary>
    /// Each key is due after 2 seconds and 3.5 are played, so the schedule has nothing left when
    /// "second" is registered. It must start again by itself and report each key once.
    /// </summary>
    [Fact]
    public void Timed_refreshes_go_on_after_the_schedule_has_run_empty()
    {
        SignIn();
        var due = new List<string>();
        var schedule = new UpdateOnTime<string>(keys =>
        {
            due.AddRange(keys);
            return Task.CompletedTask;
        });
        foreach (var key in new[] { "first", "second" })
        {
            schedule.Regist(key, TimeUtil.Now() + 2);
            Play(3.5);
        }
        schedule.Destroy();
        Assert.Equal(["first", "second"], due);
    }

    /// <summary>
    /// The ids run from 900000 to 900099. Gold is given in the same edit, so a sync that broke off
    /// at the skins would show in the gold count as well.
    /// </summary>
    [Fact]
    public void More_new_skins_than_the_device_can_store_break_no_sync()
    {
        SignIn();
        var skins = Enumerable.Range(900_000, 100).ToList();
        Me.Edit(player =>
        {
            player.Get<Zanpari.Server.HeroCollection>().skins = skins;
            player.Give(Gold(1));
        });
        Sync();
        Assert.Equal(skins, HeroComponent.Instance.hero_skin_new.Order());
        Assert.Equal(Me.Count(MoneyType.Gold), MoneyComponent.Instance.GetCount(MoneyType.Gold));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_hero_is_offered_only_the_levels_that_the_coins_pay_for()
    {
        SignIn();
        var hero = HeroComponent.Instance.GetHero(3007)!;
        // Adds up the price of the steps at levels 1 and 2 for the hero's rarity. The coins are
        // set to just that sum, so the answer has to be 2.
        var steps = Enumerable.Range(1, 2).Select(level => HeroLevelConfigCategory.Instance.Get(hero.config.rare, level)!).ToList();
        Me.Set(Coins(steps.Sum(step => step.GetMoneyCount())));
        Sync();
        Assert.Equal(2, HeroLevelUpComponent.Instance.GetAbleUpLevelMin(hero));
    }

    [Fact]
    public void Features_unlock_with_the_level_and_the_accounts_day()
    {
        SignIn();
        UnlockRuleParam[] conditions =
            [new UnlockRule_Level(1), new UnlockRule_Level(2), new UnlockRule_CreateDays(1), new UnlockRule_CreateDays(2)];
        // A new account has level 1 and is in its first day, so just the first and third rules
        // hold. The experience of level 1 and a skipped day then satisfy the other two.
        Assert.Equal([true, false, true, false], conditions.Select(UnlockRuleComponent.Instance.Check));
        Give(new ThingExpParam(LevelConfigCategory.Instance.Get(1)!.exp));
        Server.SkipToNextDay();
        Assert.Equal([true, true, true, true], conditions.Select(UnlockRuleComponent.Instance.Check));
    }

    /// <summary>
    /// After a lost connection the server may already have taken the tickets, so asking for money
    /// could charge the player twice. A refusal proves that they were not taken, and the payment
    /// goes ahead.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Money_is_asked_for_only_when_the_pay_tickets_were_surely_not_taken(bool is_lost)
    {
        var product = IapProductConfigCategory.Instance.GetAll().Values.First(row => row.pay_ticket > 0);
        // Gives as many tickets as the product costs, so that the purchase can be tried with
        // tickets at all.
        Me.Give(new ThingGoodsParam(GameConst.PAY_TICKET, product.pay_ticket));
        SignIn();
        Network.Answers[ServerCommon.SERVER_API_BUY_WITH_PAY_TICKET] = _ =>
            is_lost
                ? throw new HttpRequestException("Connection reset") : Zanpari.Server.Wire.Refusal(ResultCode.PAY_TICKET_NOT_ENOUGH, "No");
        Finish(DulmoSDKManager.Buy(product.id));
        // The log line of the SDK manager stands as proof that the payment was started.
        Assert.Equal(!is_lost, Logged.All.Any(line => line.Contains("[DulmoSDKManager] pay")));
    }

    [Fact]
    public void Every_kind_of_item_has_its_count_and_its_quality()
    {
        SignIn();
        var card = MonthCardConfigCategory.Instance.Get(MonthCardType.VideoCard)!;
        // Expected values by kind: some qualities are fixed, those of the skin and the card come
        // from their config rows. A skin counts 0, since its param carries no amount.
        var skin = HeroSkinConfigCategory.Instance.GetAll().Values.First();
        (ThingParam Param, long Count, QualityType Quality)[] cases =
        [
            (new ThingExpParam(2), 2, QualityType.Blue),
            (new ThingPowerParam(3), 3, QualityType.Blue),
            (new ThingBattlePassExpParam(4), 4, QualityType.Green),
            (new ThingHeroParam(5016, 1), 1, QualityType.Orange),
            (new ThingHeroDebrisParam(5016, 5), 5, QualityType.Orange),
            (new ThingHeroSkinParam(skin.id), 0, skin.quality),
            (new ThingUserFaceParam(UserFaceConfigCategory.Instance.default_config!.face_id, 1), 1, QualityType.Orange),
            (new ThingMonthCardDayParam(MonthCardType.VideoCard, 30), 30, card.quality),
        ];
        // The first param has no factory. It must be left out with a logged error, and the rest
        // must keep their order, or the comparison with `cases` would be off by one.
        var things = ThingFactory.Instance.CreateThings(Game.Scene, [new ThingNewChargeParam(1), .. cases.Select(row => row.Param)]);
        Assert.Equal(cases.Select(row => (row.Count, row.Quality)), things.Select(thing => (thing.count, thing.quality)));
        Assert.Contains(Logged.Errors, error => error.Contains("[Thing] factory is null: NewCharge"));
        // An unknown hero id throws here, unlike a kind without a factory, which is skipped.
        Assert.Throws<ArgumentException>(() => ThingFactory.Instance.Create(Game.Scene, new ThingHeroParam(7, 1)));
        Assert.Equal((0, false), (new EmptyThing().count, new EmptyThing().Merge(things[0])));
    }

    /// <summary>
    /// With 0 coins the dot is off. The gift turns it on and raises UserMoneyChange; a listener
    /// that ran before the dots were refreshed would record false. One entry is expected, so the
    /// event may come only once.
    /// </summary>
    [Fact]
    public void A_window_that_hears_of_a_change_finds_the_red_dots_up_to_date()
    {
        Me.Set(Coins(0));
        SignIn();
        Assert.False(RedDotManager.GetState("HeroLevelUp_New", "3007", "3007"));
        DotReader.Seen = [];
        Give(Coins(1_000_000));
        var seen = DotReader.Seen;
        DotReader.Seen = null;
        Assert.Equal([true], seen);
    }

    [Fact]
    public void A_first_fetter_award_is_marked_right_after_the_login()
    {
        // The fetter's heroes are given before the login, so the dot has to come from the loaded
        // data and not from a later change. The award itself is still unclaimed.
        var (id, fetter) = FetterBattleConfigCategory.Instance.GetAll().First();
        Me.Give([.. fetter.hero_ids.Select(hero => new ThingHeroParam(hero, 1))]);
        SignIn();
        Assert.Equal((false, true), (HeroFetterAwardComponent.Instance.HeroFetterAwardIsGet(id), RedDotManager.GetState("Hero_Book_Award")));
    }

    [Fact]
    public void A_ball_or_an_outfit_that_the_tables_lack_holds_back_no_other()
    {
        SignIn();
        var balls = SpriteBallComponent.Instance;
        var skins = TrainerSkinComponent.Instance;
        var ball = SpriteBallConfigCategory.Instance.GetAll().Values.First().ball_id;
        var skin = TrainerSkinConfigCategory.Instance.GetAll().Values.First().skin_id;
        // The unknown id -1 stands first in both lists, so giving up on it would lose the valid
        // entry behind it. One entry must remain in each.
        balls.UpdateBallItemList([new() { ball_id = -1 }, new() { ball_id = ball, star_level = 1 }]);
        skins.UpdateSkinItemList([new() { skin_id = -1 }, new() { skin_id = skin, star_level = 1, count = 9999 }]);
        Assert.Equal((1, 1, true), (balls.active_attrs_list.Count, skins.valid_attr_list.Count, RedDotManager.GetState("TrainerSkin")));
    }

    [Fact]
    public void The_first_login_of_a_day_is_known_and_a_day_that_begins_meanwhile_is_reported_once()
    {
        SignIn();
        Assert.True(UserComponent.Instance.today_first_login);
        SignIn();
        Assert.False(UserComponent.Instance.today_first_login);

        // Read before the day turns, to compare with afterwards: one request in 4 seconds, one
        // more login day, and the second day of the account.
        var days = Me.Get<Zanpari.Server.Profile>().login_days;
        Server.SkipToNextDay();
        Play(4);
        Assert.Single(Sent(ServerCommon.SERVER_API_MISSION_CHECK_LOGIN));
        Assert.Equal((days + 1, 2), (Me.Get<Zanpari.Server.Profile>().login_days, UserComponent.Instance.GetUserCreatDay()));
    }

    /// <summary>Has no order of its own, like the listeners of windows.</summary>
    public sealed class DotReader : AEvent<UserMoneyChange>
    {
        /// <summary>
        /// Null while no test is recording, in which case events are ignored. It is static and so
        /// shared, which is why the test sets it back to null.
        /// </summary>
        public static List<bool>? Seen;

        protected override Task Run(UserMoneyChange args)
        {
            Seen?.Add(RedDotManager.GetState("HeroLevelUp_New", "3007", "3007"));
            return Task.CompletedTask;
        }
    }
}
