/*
 * Tests the developer console from the typed line to the changed account. Commands are run
 * directly, compared by name with those the server handles, and typed by hand into the console of
 * a debug build. Amounts are read from the server's account before a command and from the game's
 * own components after it.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class ConsoleTests : RealGame
{
    [Fact]
    public void Typed_commands_change_the_account_and_a_wrong_line_prints_help()
    {
        SignIn();
        var printed = new List<string>();
        var coins = Me.Count(MoneyType.Coin);
        // The first line adds 5 coins, the second prints help because "five" is no number, and the
        // third adds 999999 coins and the heroes.
        foreach (var line in new[] { "money 1 5", "money Coin five", "whoisyourdaddy" }) Finish(ConsoleCommands.Run(line, printed.Add));
        Play(2);

        Assert.StartsWith("money <type> <count>", Assert.Single(printed));
        Assert.Equal(coins + 5 + 999999, MoneyComponent.Instance.GetCount(MoneyType.Coin));
        Assert.All(HeroConfigCategory.Instance.GetAll().Values,
            row => Assert.True(row.Hide || HeroComponent.Instance.GetHero(row.id) != null));
        AssertNoFaults(Logged.Errors);
    }

    [Fact]
    public void The_server_knows_every_command_that_the_console_sends()
    {
        // These two have no handler of their name on the server, so they are left out of the
        // comparison.
        string[] local = [nameof(GMCommand.whoisyourdaddy), nameof(GMCommand.server_time)];
        var commands = typeof(GMCommand).GetMethods().Where(method => method.IsDefined(typeof(ConsoleMethodAttribute), false));
        Assert.Equal(commands.Select(method => method.Name).Except(local).Order(), Zanpari.Server.Handler.DevCommands.Keys.Order());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Both_builds_reach_home_and_only_the_debug_build_has_a_console_to_type_into(bool is_debug)
    {
        Define.IsDevelopmentBuild = is_debug;
        // The flag must be set before _Init runs. Both are put back even if the login fails, as
        // the flag is static and would reach other tests.
        SDKSelfInit._Init();
        try
        {
            SignIn();
        }
        finally
        {
            Define.IsDevelopmentBuild = false;
            SDKSelfInit._Init();
        }
        var home = Opened<UIHomePage>();
        Assert.Equal(is_debug, Log.ILog is DebugConsole);
        if (Log.ILog is not DebugConsole console) return;

        var gold = Me.Count(MoneyType.Gold);
        Tap(console.btn_toggle.Node);
        Tap(console.input.Node);
        Hand.Type("money 2 7");
        Hand.Hit(Key.Enter);
        Play(0.5);
        SavePicture("DebugConsole");
        Assert.Equal(gold + 7, MoneyComponent.Instance.GetCount(MoneyType.Gold));
        Assert.Contains("> money 2 7", console.text_log.Value);

        // The console is closed again, and the page behind it must still take taps.
        Tap(console.btn_toggle.Node);
        Tap(home, "Btn_Guardian");
        Opened<UIHeroPage>();
        AssertNoFaults(Logged.Errors);
    }
}
