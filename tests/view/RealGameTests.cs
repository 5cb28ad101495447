/*
 * Tests the ground that the other tests of the whole game stand on: login, restart, clock and the
 * comparison with a fresh login. Most set up the server's account through Me, sign in, and then
 * compare the client's numbers with the server's. Whatever decides how the client starts, such as
 * the edition or the date, is set before the login.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class RealGameTests : RealGame
{
    private static long ClientGold => MoneyComponent.Instance.GetCount(MoneyType.Gold);

    [Fact]
    public void A_new_player_passes_all_steps_and_finds_his_account_at_the_next_start()
    {
        SignInAsNewPlayer();
        Assert.True(UserComponent.Instance.is_new);
        // The gold is read and not assumed, as a new account may begin with some.
        var gold = ClientGold;
        Give(Gold(7));
        Assert.Equal(gold + 7, ClientGold);

        Server.Restart();
        SignIn();
        Assert.Equal((false, Me.Uid, gold + 7), (UserComponent.Instance.is_new, UserComponent.Instance.user.uid, ClientGold));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void The_mini_game_edition_goes_home_without_a_tap_on_the_title()
    {
        // The edition must be set before Start. SignIn is not called, since the client has to get
        // home by itself.
        Define.IsWebGL = true;
        Me.Set(Gold(5));
        Start();
        var home = Opened<UIHomePage>();
        Assert.Equal(5, ClientGold);
        Play(3);
        CloseWindows();
        Tap(home, "Btn_Guardian");
        Opened<UIHeroPage>();
        AssertNoFaults(Logged.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void In_both_editions_the_client_follows_the_servers_clock_and_outlives_its_restart(bool mini_game)
    {
        Define.IsWebGL = mini_game;
        Me.Set(Gold(5));
        SignIn();
        Assert.Equal(5, ClientGold);
        Server.Skip(days: 2);
        Play(60);
        Assert.InRange(TimeUtil.Now() - Server.Now, -1, 1);
        AssertNoFaults(Logged.Errors);

        RestartServer();
        Give(Gold(1));
        // 5 + 1 arrives only if the client has reconnected to the restarted server.
        Assert.Equal(6, ClientGold);
    }

    /// <summary>The seconds since 1970 no longer fit into 32 bits, which is what all messages have for them.</summary>
    [Fact]
    public void On_a_machine_whose_clock_says_2100_the_player_gets_in_and_time_goes_on()
    {
        Me.Set(new ThingPowerParam(0));
        Server.Skip(days: 73 * 365);
        SignIn();
        Assert.Equal(0, PowerComponent.Instance.Count);
        Server.Skip(hours: 2);
        Play(60);
        // Two skipped hours are 120 minutes, so 10 points ask for at least one every 12 minutes.
        Assert.True(PowerComponent.Instance.Count >= 10, $"{PowerComponent.Instance.Count}");
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void A_comparison_with_a_fresh_login_names_what_the_client_has_missed()
    {
        Me.UnlockAdventures();
        Me.SetBattleCount(50);
        GoHome();
        Give([.. Things(count: 40)]);
        CloseWindows();
        Play(61);
        AssertLikeFreshLogin();

        // The comparison has just found nothing. Now four things are spoilt on the client alone,
        // and each must be named by the start of some line; further differences are allowed.
        MoneyComponent.Instance.money_dic[MoneyType.Gold]--;
        HatchComponent.Instance.egg_map.Clear();
        RedDotManager.Set("Mail", true, "1");
        Opened<UIHomePage>().menu_luck.Active = false;
        var differences = CompareWithFreshLogin();
        string[] places = ["MoneyComponent.money_dic[Gold]", "HatchComponent.egg_map[", "dot Mail 1", "home menu_luck"];
        Assert.All(places, place => Assert.Contains(differences, line => line.StartsWith(place)));
    }
}
