/*
 * Checks the missions of a new player's first seven days: claims pay points, points open chests,
 * days unlock at dawn, and the window and its home entry vanish after two weeks. Open prepares the
 * player and enters from the home page, and the server clock is then moved while the window stays
 * open. The window must follow by itself, with only a few seconds of Play to do so.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class SevenDaysTests : MissionGame
{
    private UISevenDayTaskWindow Open()
    {
        Me.SetBattleCount(50);
        return Enter<UISevenDayTaskWindow>("Menu_SevenDayTask");
    }

    [BothLanguages]
    public void Missions_of_the_days_that_have_come_pay_points_towards_a_reward()
    {
        // 190 points and the 15 of the claim below make 205, which is enough for the first two
        // chests.
        Me.Give(new ThingActiveParam(ActiveType.SevenDay, 190));
        Server.Skip(days: 2);
        var window = Open();
        DelayLoads();
        // The second login is all that can be claimed after the first day.
        Assert.Equal(MissionGroup.SevenDay2, window.group);
        Claim(Rows<UISevenDayTaskItemTpl>(window)[0], "btn_operation");
        Assert.Equal("205", TextOf(window, "text_active"));
        var crystals = Me.Count(MoneyType.Gold);
        Claim(Rows<UISevenDayTaskActiveTpl>(window)[0], "btn_operation");
        Assert.Equal(crystals + 50, Me.Count(MoneyType.Gold));
        Do(MissionConditionType.KillMonster, 600);
        Do(MissionConditionType.Summon, 40);
        Shot("second-day");
        Assert.Equal([false, true, false, false, false], Rows<UISevenDayTaskActiveTpl>(window).Select(chest => chest.btn_operation.active));
        // Days 1 and 2 have something to claim, while days 3 and 4 stay dark.
        Assert.Equal([true, true, false, false], window.day_tpls[..4].Select(day => day.red_dot.Node.Active));
        Assert.Equal(5, Rows<UISevenDayTaskItemTpl>(window).Count);
    }

    [Fact]
    public void A_day_unlocks_at_dawn_and_the_window_and_its_entry_go_after_two_weeks()
    {
        var window = Open();
        Tap(window.day_tpls[2], "Button_day");
        Assert.Equal("2天后解锁", Alert());
        // A tap on a locked day gives the alert and leaves the chosen day as it was.
        Assert.Equal(MissionGroup.SevenDay1, window.group);

        Server.SkipToNextDay();
        Play(3);
        Assert.Equal([false, false, true], window.day_tpls[..3].Select(day => day.image_lock.Active));
        Tap(window.day_tpls[1], "Button_day");
        Assert.Equal(MissionGroup.SevenDay2, window.group);

        // The player is on day 2, so twelve more days lead to day 14, the last one with the
        // window. The dawn after it begins day 15.
        Server.Skip(days: 12);
        Play(3);
        Assert.True(UI.IsOpening<UISevenDayTaskWindow>());
        Server.SkipToNextDay();
        Play(3);
        Assert.False(UI.IsOpening<UISevenDayTaskWindow>());
        Assert.False(IsVisible(GoHome(), "Menu_SevenDayTask"));
    }
}
