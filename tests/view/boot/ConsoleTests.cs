using Xunit;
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
        foreach (var line in new[] { "money 1 5", "money Coin five", "whoisyourdaddy" }) Finish(ConsoleCommands.Run(line, printed.Add));
        Play(2);

        Assert.StartsWith("money <type> <count>", Assert.Single(printed));
        Assert.Equal(coins + 5 + 999999, Data<MoneyComponent>().GetCount(MoneyType.Coin));
        Assert.All(HeroConfigCategory.Instance.GetAll().Values,
            row => Assert.True(row.Hide || Data<HeroComponent>().GetHero(row.id) != null));
        AssertNoFaults(Logged.Errors);
    }
}
