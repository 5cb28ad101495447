using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class MissionWindowTests : MissionGame
{
    private const int Login = 20001, Chapters = 20002, Summons = 20003, Kills = 20004;

    private UIMissionWindow Open() => Enter<UIMissionWindow>("Menu_Exploer");

    private static UIMissionItemTpl Row(UIMissionWindow window, int id) => Rows<UIMissionItemTpl>(window).Single(row => row.config.id == id);

    [BothLanguages]
    public void Claimed_missions_wake_a_chest_and_both_stay_claimed_after_a_restart()
    {
        var window = Open();
        DelayLoads();
        Do(MissionConditionType.Summon, 45);
        Do(MissionConditionType.KillMonster, 200);
        Do(MissionConditionType.StandaloneBattle, 2);
        Assert.Equal("30/30", TextOf(Row(window, Summons), "Text_prograss"));
        foreach (var id in new[] { Login, Summons, Kills }) Claim(Row(window, id), "btn_operation");
        Assert.Equal("45", TextOf(window, "text_active"));
        Assert.Equal([true, true, false, false, false], Rows<UIMissionActiveTpl>(window).Select(chest => chest.img_reddot.Active));

        var crystals = Me.Count(MoneyType.Gold);
        Claim(Rows<UIMissionActiveTpl>(window)[0], "btn_operation");
        Assert.Equal(crystals + 10, Me.Count(MoneyType.Gold));
        Shot("daily");

        window = Open();
        Play(1);
        Assert.Equal(8, Rows<UIMissionItemTpl>(window).Count);
        Assert.Equal(Chapters, Rows<UIMissionItemTpl>(window)[0].config.id);
        Assert.True(IsVisible(Row(window, Summons), "flag_done"));
        Assert.Equal([false, true, false, false, false], Rows<UIMissionActiveTpl>(window).Select(chest => chest.img_reddot.Active));
        Tap(Rows<UIMissionActiveTpl>(window)[4], "btn_tips");
        Assert.Equal(3, Rows<UIThingTipsTpl>(Opened<UIThingListTipsWindow>()).Count);
    }

    [Fact]
    public void The_open_window_starts_the_new_day_by_itself()
    {
        Server.SkipToNextDay();
        Server.Skip(hours: 23, minutes: 59, seconds: 40);
        var window = Open();
        Do(MissionConditionType.Summon, 30);
        Claim(Row(window, Summons), "btn_operation");
        Assert.Equal("15", TextOf(window, "text_active"));
        Play(20);
        Assert.Equal(("0", "0/30"), (TextOf(window, "text_active"), TextOf(Row(window, Summons), "Text_prograss")));
        Assert.StartsWith("23", TextOf(window, "text_time"));
    }

    [BothLanguages]
    public void A_claimed_milestone_gives_way_to_the_next_and_a_link_leaves_the_window()
    {
        var window = Open();
        Tap(window, "Button_main");
        Do(MissionConditionType.Summon, 60);
        Claim(Row(window, 10300), "btn_operation");
        Assert.Equal("60/200", TextOf(Row(window, 10301), "Text_prograss"));
        Shot("main");

        var locked = Rows<UIMissionItemTpl>(window)[^1];
        Assert.NotEmpty(TextOf(locked, "Text_unlock"));
        Assert.False(IsVisible(locked, "btn_link"));
        Tap(Row(window, 10600), "btn_link");
        Opened<UIHeroPage>();
        Assert.False(UI.IsOpening<UIMissionWindow>());
    }
}
