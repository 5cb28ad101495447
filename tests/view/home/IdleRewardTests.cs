using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class IdleRewardTests : AtHome
{
    /// <summary>In the fourth chapter.</summary>
    private const int CoinsPerHour = 400, ExpPerHour = 40;

    public IdleRewardTests() => Me.PassChapters(3);

    [BothLanguages]
    public void The_pile_grows_while_the_game_is_closed_and_stops_after_twelve_hours()
    {
        Server.Skip(hours: 3);
        Assert.Equal(3 * CoinsPerHour, Rows<UIThingTpl>(OpenWindow())[0].thing!.count);

        Server.Skip(days: 2);
        var window = OpenWindow();
        Shot("full");
        Assert.Equal("12:00:00", TextOf(window, "afk_time"));
        Assert.Equal(12 * CoinsPerHour, Rows<UIThingTpl>(window)[0].thing!.count);
        var exp = Data<UserComponent>().user.exp;
        Tap(window, "Button_get");
        Until(() => IsVisible(window, "text_not_valid"));
        Play(2);
        Assert.Equal(exp + 12 * ExpPerHour, Data<UserComponent>().user.exp);

        window = OpenWindow();
        Tap(window, "Button_get");
        Opened<UIAutoAlert>();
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
        Assert.Equal(GlobalConfigCategory.Single.max_afk_sweep_reward_free_count, Sent(SERVER_API_AFK_SWEEP_REWARD_GET).Count);
    }

    [BothLanguages]
    public void The_tip_on_month_cards_can_be_declined()
    {
        GoHome();
        var tip = Finish(UI.Open<UIMonthCardBuyTipsWindow>());
        Shot("month-card");
        Tap(tip, "Btn_Cancel");
        Until(() => !UI.IsOpening<UIMonthCardBuyTipsWindow>());
        Assert.Equal(nameof(UIHomePage), UI.Peak());
    }

    private UIAfkRewardWindow OpenWindow()
    {
        Tap(GoHome(), "Btn_afk");
        var window = Opened<UIAfkRewardWindow>();
        Play(1);
        return window;
    }
}
