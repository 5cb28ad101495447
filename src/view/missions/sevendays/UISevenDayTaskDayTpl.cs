/*
 * Draws a day's tab from an OpenParam that it keeps, so the account's day can be replaced later
 * without building the tab again. BeforeShow and RefreshCreateDay both go through Refresh, which
 * stores the param before drawing. A tap on an unlocked day passes its group to on_click; the tab
 * doesn't mark itself, as that is left to SetActive.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The tab of one of the seven days. Before its day has come, it says how long that takes.</summary>
[UIAlias]
public sealed class UISevenDayTaskDayTpl : Entity
{
    [Ref("Button_day"), Click] public ButtonWithAttachment button_day;
    [Ref] public Node image_lock;
    [Ref] public RedDot red_dot;
    [Ref("Text_day")] public Text text_day;

    public OpenParam param;

    public sealed record OpenParam(SevenDayTaskMissionGroupConfig config, Func<MissionGroup, Task> on_click, int create_day) : IUIParam;
}

public static class UISevenDayTaskDayTplSystem
{
    public static void Refresh(this UISevenDayTaskDayTpl self, UISevenDayTaskDayTpl.OpenParam param)
    {
        self.param = param;
        self.text_day.Value = param.config.desc;
        self.image_lock.Active = !param.config.IsUnlock(param.create_day);
        self.red_dot.SetGroup($"{param.config.day}");
    }

    public static void RefreshCreateDay(this UISevenDayTaskDayTpl self, int create_day)
    {
        // The window's timer comes here every second, so an unchanged day must cost nothing. The
        // copy keeps the config and the callback.
        if (create_day != self.param.create_day) self.Refresh(self.param with { create_day = create_day });
    }

    public static void SetActive(this UISevenDayTaskDayTpl self, MissionGroup group) =>
        self.button_day.active = group == self.param.config.group;

    public static async Task OnClickButton_day(this UISevenDayTaskDayTpl self)
    {
        var (config, on_click, create_day) = self.param;
        // Uses the same stored day as the lock image, so both agree. Day 5 tapped on day 3 reports
        // 2 days to wait.
        if (config.IsUnlock(create_day)) await on_click(config.group);
        else UIUtils.AutoAlert(new LocalizeKey("{0}天后解锁").Format(config.day - create_day));
    }
}

public sealed partial class UISevenDayTaskDayTplLifeCycle : ATutorialLifeCycle<UISevenDayTaskDayTpl, UISevenDayTaskDayTpl.OpenParam>
{
    public override Task BeforeShow(UISevenDayTaskDayTpl self, UISevenDayTaskDayTpl.OpenParam param)
    {
        self.Refresh(param);
        return Task.CompletedTask;
    }
}
