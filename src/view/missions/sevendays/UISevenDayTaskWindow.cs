/*
 * Runs the window of the seven days: day tabs, the chosen day's missions and the track of points.
 * AfterShow builds the tabs, picks a default day, draws the points and only then starts the
 * timers. The group field says which day is open; UpdateDay changes it, and RefreshMission reads
 * it. Updates of missions or points redraw just their own part and leave the chosen day alone.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A tab of missions for each of an account's first days, under the track of the points that they pay.</summary>
[UIAlias]
[ShowActiveUI(typeof(UISevenDayTaskWindowSystem), nameof(UISevenDayTaskWindowSystem.OnActiveUpdate))]
[ShowMissionUI(typeof(UISevenDayTaskWindowSystem), nameof(UISevenDayTaskWindowSystem.OnMissionUpdate))]
public sealed class UISevenDayTaskWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref, Click] public Button btn_return;
    [Ref("ActiveItem_Contianer")] public Node activeitem_contianer;
    [Ref("Day_Content")] public Node day_content;
    [Ref("Slider_exp")] public Slider slider_exp;
    [Ref] public Text text_active;
    [Ref] public Text text_time;
    [Ref("Task_Content")] public Node task_content;
    [Ref] public ScrollView day_scroll;
    [Ref] public ScrollView task_scroll;

    public MissionGroup group;
    public UISevenDayTaskDayTpl[] day_tpls = [];
}

public static class UISevenDayTaskWindowSystem
{
    public static async Task InitDay(this UISevenDayTaskWindow self, int create_day)
    {
        var days = SevenDayTaskMissionGroupConfigCategory.Instance.GetAll().Values;
        // The tabs get UpdateDay as their callback, so a tap on an unlocked one comes back to this
        // window with its group.
        self.day_tpls = await self.ui.ReplaceTpls<UISevenDayTaskDayTpl>(
            self.day_content, days.Select(day => new UISevenDayTaskDayTpl.OpenParam(day, self.UpdateDay, create_day)), "days");
    }

    public static Task UpdateDay(this UISevenDayTaskWindow self, MissionGroup group)
    {
        // A tap on the open day ends here, which keeps its scroll position and saves a redraw.
        if (self.group == group) return Task.CompletedTask;
        self.group = group;
        foreach (var tab in self.day_tpls) tab.SetActive(group);
        self.task_scroll.VerticalNormalizedPosition = 1;
        return self.RefreshMission();
    }

    public static void UpdateCreateDay(this UISevenDayTaskWindow self, int create_day)
    {
        foreach (var tab in self.day_tpls) tab.RefreshCreateDay(create_day);
    }

    public static Task OnActiveUpdate(this UISevenDayTaskWindow self) => self.RefreshActive();

    /// <summary>
    /// Goes straight to RefreshMission, since UpdateDay would return at once for the group that is
    /// already open.
    /// </summary>
    public static Task OnMissionUpdate(this UISevenDayTaskWindow self) => self.RefreshMission();

    public static Task RefreshActive(this UISevenDayTaskWindow self) => self.ui.ShowPoints<UISevenDayTaskActiveTpl>(
        ActiveType.SevenDay, self.slider_exp, self.text_active, self.activeitem_contianer, row =>
            new UISevenDayTaskActiveTpl.OpenParam(row));

    public static Task RefreshMission(this UISevenDayTaskWindow self) => self.ui.ShowMissions<UISevenDayTaskItemTpl>(
        self.task_content, self.group, row => new UISevenDayTaskItemTpl.OpenParam(row));

    public static void StartTimer(this UISevenDayTaskWindow self)
    {
        // The day is read again on each tick, so a tab can unlock while the window stays open.
        // Tabs whose day hasn't changed skip the redraw.
        self.ui.EverySecond(() => self.UpdateCreateDay(SevendayMissionHelper.CreateDay));
        self.ui.CountDown(self.text_time, () => SevendayMissionHelper.EndTime, self.OnClickBtn_Close);
    }

    public static Task OnClickBtn_Close(this UISevenDayTaskWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickbtn_return(this UISevenDayTaskWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UISevenDayTaskWindowLifeCycle : ATutorialLifeCycle<UISevenDayTaskWindow>
{
    public override async Task AfterShow(UISevenDayTaskWindow self, IUIParam? param)
    {
        await self.InitDay(SevendayMissionHelper.CreateDay);
        // UpdateDay ignores a group that is already set. One left from an earlier showing could
        // equal the default, and the tabs just built would then stay unmarked. If no day is
        // unlocked the default is None too, and UpdateDay does nothing.
        self.group = MissionGroup.None;
        await self.UpdateDay(SevendayMissionHelper.GetSevenDaysDefaultGroup());
        // The scroll position is a share of the content's width, so the new tabs are laid out
        // before it is set.
        Layout.Rebuild(self.day_content);
        // Goes to one end only: groups before SevenDay5 show the left end of the row, SevenDay5
        // and later the right.
        self.day_scroll.HorizontalNormalizedPosition = self.group < MissionGroup.SevenDay5 ? 0 : 1;
        await self.RefreshActive();
        self.StartTimer();
    }
}
