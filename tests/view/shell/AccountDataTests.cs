using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>What the client works out from the account.</summary>
public sealed class AccountDataTests : RealGame
{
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
        Assert.Equal(skins, Data<HeroComponent>().hero_skin_new.Order());
        Assert.Equal(Me.Count(MoneyType.Gold), Data<MoneyComponent>().GetCount(MoneyType.Gold));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_hero_is_offered_only_the_levels_that_the_coins_pay_for()
    {
        SignIn();
        var hero = Data<HeroComponent>().GetHero(3007)!;
        var steps = Enumerable.Range(1, 2).Select(level => HeroLevelConfigCategory.Instance.Get(hero.config.rare, level)!).ToList();
        Me.Set(Coins(steps.Sum(step => step.GetMoneyCount())));
        Sync();
        Assert.Equal(2, Data<HeroLevelUpComponent>().GetAbleUpLevelMin(hero));
    }

    [Fact]
    public void Features_unlock_with_the_level_and_the_accounts_day()
    {
        SignIn();
        UnlockRuleParam[] conditions =
            [new UnlockRule_Level(1), new UnlockRule_Level(2), new UnlockRule_CreateDays(1), new UnlockRule_CreateDays(2)];
        Assert.Equal([true, false, true, false], conditions.Select(UnlockRuleComponent.Instance.Check));
        Give(new ThingExpParam(LevelConfigCategory.Instance.Get(1)!.exp));
        Server.SkipToNextDay();
        Assert.Equal([true, true, true, true], conditions.Select(UnlockRuleComponent.Instance.Check));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Money_is_asked_for_only_when_the_pay_tickets_were_surely_not_taken(bool is_lost)
    {
        var product = IapProductConfigCategory.Instance.GetAll().Values.First(row => row.pay_ticket > 0);
        Me.Give(new ThingGoodsParam(GameConst.PAY_TICKET, product.pay_ticket));
        SignIn();
        Network.Answers[ServerCommon.SERVER_API_BUY_WITH_PAY_TICKET] = _ =>
            is_lost
                ? throw new HttpRequestException("Connection reset") : Zanpari.Server.Wire.Refusal(ResultCode.PAY_TICKET_NOT_ENOUGH, "No");
        Finish(DulmoSDKManager.Buy(product.id));
        Assert.Equal(!is_lost, Logged.All.Any(line => line.Contains("[DulmoSDKManager] pay")));
    }
}
