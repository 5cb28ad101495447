/*
 * Lists the missions of the ActivityHoliday group under a countdown. AfterShow starts the timer
 * and draws the list, and a mission change comes in through OnMissionUpdate; both end in
 * RefreshMissionIfNeeded, so first and later drawings are the same.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The holiday's missions.</summary>
[UIAlias]
[ShowMissionUI(typeof(UIPanelHolidayTaskTplSystem), nameof(UIPanelHolidayTaskTplSystem.OnMissionUpdate))]
public sealed class UIPanelHolidayTaskTpl : Entity
{
    [Ref("Text_time")] public Text text_time;
    [Ref("Content_tasks")] public Node content_tasks;
}

public static class UIPanelHolidayTaskTplSystem
{
    public static Task OnMissionUpdate(this UIPanelHolidayTaskTpl self) => self.RefreshMissionIfNeeded();

    /// <summary>
    /// No condition is tested here: a call hands the whole group to ShowMissions, with a function
    /// that wraps a mission's config for its row.
    /// </summary>
    public static Task RefreshMissionIfNeeded(this UIPanelHolidayTaskTpl self) => self.ui.ShowMissions<UIItemHolidayTaskTpl>(
        self.content_tasks, MissionGroup.ActivityHoliday, row => new UIItemHolidayTaskTpl.OpenParam(row));
}

public sealed partial class UIPanelHolidayTaskTplLifeCycle : ATutorialLifeCycle<UIPanelHolidayTaskTpl>
{
    public override Task AfterShow(UIPanelHolidayTaskTpl self, IUIParam? param)
    {
        self.StartTimer(self.text_time, ActivityHolidayTab.TASK);
        return self.RefreshMissionIfNeeded();
    }
}
