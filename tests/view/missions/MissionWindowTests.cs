/*
 * Covers the mission window with its daily and main tabs, the chests for activity points, the
 * titles of missions, their links and the red dots on the home page. Do reports deeds to the
 * server and syncs, Row finds a mission by its id, and Claim takes the reward and closes its
 * window. The later tests go beyond this window: one empties each home entry with a dot, one
 * passes chapters on the server, and one follows each kind of link.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class MissionWindowTests : MissionGame
{
    private const int Login = 20001, Chapters = 20002, Summons = 20003, Kills = 20004;

    private UIMissionWindow Open() => Enter<UIMissionWindow>("Menu_Exploer");

    /// <summary>
    /// Single makes this a check as well: it throws if the mission is missing or listed twice.
    /// </summary>
    private static UIMissionItemTpl Row(UIMissionWindow window, int id) =>
        Rows<UIMissionItemTpl>(window).Single(row => row.config.id == id);

    [BothLanguages]
    public void Claimed_missions_wake_a_chest_and_both_stay_claimed_after_a_restart()
    {
        var window = Open();
        DelayLoads();
        // 45 summons are more than the mission asks for, and the text must stop at 30/30. The
        // surplus of a daily mission is not shown.
        Do(MissionConditionType.Summon, 45);
        Do(MissionConditionType.KillMonster, 200);
        Do(MissionConditionType.StandaloneBattle, 2);
        Assert.Equal("30/30", TextOf(Row(window, Summons), "Text_prograss"));
        // Chapters is left unclaimed, so that it can be found at the head of the list when the
        // window is opened again.
        foreach (var id in new[] { Login, Summons, Kills }) Claim(Row(window, id), "btn_operation");
        Assert.Equal("45", TextOf(window, "text_active"));
        Assert.Equal([true, true, false, false, false], Rows<UIMissionActiveTpl>(window).Select(chest => chest.img_reddot.Active));

        var crystals = Me.Count(MoneyType.Gold);
        Claim(Rows<UIMissionActiveTpl>(window)[0], "btn_operation");
        Assert.Equal(crystals + 10, Me.Count(MoneyType.Gold));
        Shot("daily");

        // Enter goes through GoHome and its sign-in again, so from here on the window shows what
        // the server has kept.
        window = Open();
        Play(1);
        // Claimed daily missions stay in the list with their flag, so the number of rows equals
        // the whole group.
        Assert.Equal(MissionConfigCategory.Instance.Get(MissionGroup.Daily)!.GetAll().Count, Rows<UIMissionItemTpl>(window).Count);
        Assert.Equal(Chapters, Rows<UIMissionItemTpl>(window)[0].config.id);
        Assert.True(IsVisible(Row(window, Summons), "flag_done"));
        // The first chest was claimed and is dark, the second still waits, and the others need
        // more than 45 points.
        Assert.Equal([false, true, false, false, false], Rows<UIMissionActiveTpl>(window).Select(chest => chest.img_reddot.Active));
        var last = Rows<UIMissionActiveTpl>(window)[4];
        Tap(last, "btn_tips");
        Assert.Equal(last.config.reward.Length, Rows<UIThingTipsTpl>(Opened<UIThingListTipsWindow>()).Count);
    }

    [Fact]
    public void The_open_window_starts_the_new_day_by_itself()
    {
        Server.SkipToNextDay();
        // This leaves 20 seconds of the day. Opening the window and claiming use up some of them,
        // and Play(20) passes midnight with the window still open.
        Server.Skip(hours: 23, minutes: 59, seconds: 40);
        var window = Open();
        Do(MissionConditionType.Summon, 30);
        Claim(Row(window, Summons), "btn_operation");
        Assert.Equal("15", TextOf(window, "text_active"));
        Play(20);
        Assert.Equal(("0", "0/30"), (TextOf(window, "text_active"), TextOf(Row(window, Summons), "Text_prograss")));
        // The time left is just under 24 hours, so it begins with 23 once the new day has been
        // taken up.
        Assert.StartsWith("23", TextOf(window, "text_time"));
    }

    [BothLanguages]
    public void A_claimed_milestone_gives_way_to_the_next_and_a_link_leaves_the_window()
    {
        var window = Open();
        Tap(window, "Button_main");
        Do(MissionConditionType.Summon, 60);
        Claim(Row(window, 10300), "btn_operation");
        // Progress of a milestone is not reset by its claim: the same 60 summons count towards the
        // 200 of the next one.
        Assert.Equal("60/200", TextOf(Row(window, 10301), "Text_prograss"));
        Shot("main");

        Tap(Row(window, 10600), "btn_link");
        Opened<UIHeroPage>();
        Assert.False(UI.IsOpening<UIMissionWindow>());
    }

    [BothLanguages]
    public void Titles_name_their_room_level_or_count_and_chapters_count_by_their_place()
    {
        Me.PassChapters(3);
        GoHome();
        var rows = MissionConfigCategory.Instance.GetAll();
        // For these missions the target value is the id of a room, and Room turns it into the name
        // that the title must contain.
        var third = rows[10102].target_condition_value;
        var fifth = rows[10104].target_condition_value;
        (int Id, string Title)[] titles =
        [
            (Login, Say("登录1天", "Log in")),
            (30201, Say("登录2天", "Log in for 2 days")),
            (10600, Say("拥有1只10级的精灵", "Raise a sprite to level 10")),
            (10702, Say("拥有5只3星的精灵", "Raise 5 sprites to 3 stars")),
            (10104, Say($"通关“{Room(fifth)}”", $"Clear {Room(fifth)}")),
            (11001, Say($"在“{Room(third)}”通过第20波5次", $"Clear wave 20 in {Room(third)} 5 times")),
        ];
        Assert.Equal(titles, titles.Select(title => (title.Id, rows[title.Id].Title())));
        // Progress cannot use the room id as a number, so it counts by place: three chapters
        // passed out of the five up to this one.
        Assert.Equal((3, 5), rows[10104].Progress());
        // No title may keep a brace or bar of its template, or a plural after one: "1 days"
        // matches the pattern, "11 days" does not, as no word begins at its second 1.
        Assert.All(rows.Values, row => Assert.DoesNotMatch(@"[{|]|\b1 \w+s\b", row.Title()));

        static string Room(int id) => RoomConfigCategory.Instance.Get(id)!.desc;
    }

    [Fact]
    public void The_red_dots_of_the_home_entries_go_out_when_all_is_claimed()
    {
        // The battles, experience and points come before GoHome, so the entries are there and lit
        // at the first look.
        Me.SetBattleCount(50);
        Me.Give(new ThingBattlePassExpParam(250));
        Me.Give(new ThingActiveParam(ActiveType.SevenDay, 100));
        // Enough for the missions of days that are still to come, and for kinds that are still locked.
        foreach (var deed in new[] { MissionConditionType.Summon, MissionConditionType.KillMonster, MissionConditionType.Recruit })
            Me.Report(deed, 700);
        (string Entry, Action ClaimAll)[] screens =
        [
            ("Menu_Exploer", () =>
            {
                var window = Opened<UIMissionWindow>();
                ClaimRows(() => Rows<UIMissionItemTpl>(window), "btn_operation");
                while (Rows<UIMissionActiveTpl>(window).Find(chest => chest.img_reddot.Active) is { } chest) Claim(chest, "btn_operation");
                Tap(window, "Button_main");
                ClaimRows(() => Rows<UIMissionItemTpl>(window), "btn_operation");
            }),
            ("Menu_SevenDayTask", () =>
            {
                var window = Opened<UISevenDayTaskWindow>();
                ClaimRows(() => Rows<UISevenDayTaskItemTpl>(window), "btn_operation");
                Claim(Rows<UISevenDayTaskActiveTpl>(window)[0], "btn_operation");
            }),
            ("Menu_Luck", () => Claim(Opened<UIBattlePassPage>(), "Btn_GetReward")),
            ("Menu_ActivityHoliday", () =>
            {
                var page = Opened<UIActivityHolidayPage>();
                // The page opens on its login tab, so this claim needs no tap on a tab.
                Claim(page, "Button_receive");
                Tap(page, "Button_gift");
                Claim(page, "Button_free");
                Tap(page, "Button_task");
                ClaimRows(() => Rows<UIItemHolidayTaskTpl>(page), "Button_buy");
                // The shop comes after the other tabs because their claims pay candy, which could
                // light its cells again. The loop buys until no cell is lit.
                Tap(page, "Button_summon_shop");
                Play(1);
                while (Rows<UIItemShopChuChuangSummonShopTpl>(page).Find(cell => cell.image_red.Active) is { } cell)
                    Claim(cell, "Button_click");
            }),
        ];
        var home = GoHome();
        foreach (var (entry, claim_all) in screens)
        {
            // A dot that was dark from the start would make the check after the claims worthless.
            Assert.True(IsLit(entry), $"{entry} before");
            TapEntry(home, entry);
            claim_all();
            // Windows lie above the home page, which then is still the top page, so they are
            // closed by layer. The entries that push a page need a Pop instead.
            Finish(UI.Peak() == nameof(UIHomePage) ? UI.CloseAll(UILayer.Window) : UI.Pop());
            Play(1);
            Assert.False(IsLit(entry), $"{entry} after");
        }

        // ActiveInHierarchy leaves out a dot that is itself on but sits below a hidden parent.
        bool IsLit(string entry) => Find(home, entry).GetAllBelow<RedDot>().Any(dot => dot.Node.ActiveInHierarchy);

        // The rows come as a function and are asked for again after each claim, since a claim can
        // reorder the list or bring a new milestone. It ends when no row shows the button.
        static void ClaimRows(Func<IEnumerable<Entity>> rows, string button)
        {
            Play(1);
            while (rows().FirstOrDefault(row => IsVisible(row, button)) is { } row) Claim(row, button);
        }
    }

    [Fact]
    public void A_chapter_lights_the_missions_that_it_unlocks()
    {
        GoHome();
        Do(MissionConditionType.Hatch, 1000);
        var mission = MissionConfigCategory.Instance.GetAll().Values.First(row => row.condition == MissionCondition.Hatch_Mainline);
        // The hatching is done, but the chapter that the condition asks for is missing, so the
        // mission must not light up yet.
        Assert.False(RedDotManager.GetState("MissionMainline", $"{mission.id}"));
        Me.PassChapters(6);
        // PassChapters changes the server only. Loading the battle data alone has to be enough to
        // light the dot.
        Finish(StandaloneComponent.Instance.LoadData());
        Assert.True(RedDotManager.GetState("MissionMainline", $"{mission.id}"));
    }

    [Fact]
    public void Every_link_of_a_mission_leaves_its_window_for_a_page_that_shows()
    {
        Me.PassChapters(8);
        Me.SetBattleCount(50);
        GoHome();
        var linked = MissionConfigCategory.Instance.GetAll().Values.Where(row => row.Category().link != LinkType.None);
        // One mission stands for each kind of link, the first that has it.
        foreach (var mission in linked.DistinctBy(row => row.Category().link))
        {
            // The stack is reset in each round, or the page opened by the last link would count
            // for this one.
            Finish(UI.ResetStack<UIHomePage>());
            var window = Finish(UI.Open<UIMissionWindow>());
            Play(1);
            // The first row is only the host for the call; the mission passed in decides where it
            // leads.
            Finish(Rows<UIMissionItemTpl>(window)[0].GoToMission(mission));
            Play(1);
            Assert.False(UI.IsOpening<UIMissionWindow>());
            // The comparison reads from left to right as (link is Battle) == (home is on top): a
            // battle link must end at home, and any other link must end elsewhere.
            Assert.True(mission.Category().link == LinkType.Battle == (UI.Peak() == nameof(UIHomePage)), $"{mission.Category().link}");
        }
    }
}
