using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class ActivityHolidayUtils
{
    /// <summary>Counts down to the end of a tab while its panel is shown. Then the page says so and leaves.</summary>
    public static void StartTimer(this Entity panel, Text label, ActivityHolidayTab tab) =>
        panel.ui.CountDown(label, () => ActivityHolidayConfigManager.GetSingleConfig(tab).end_time, End, CountDownText);

    private static string CountDownText(int seconds) => "活动剩余时间：".Text() + TimeUtil.GetColdDownText(seconds);

    private static Task End()
    {
        UIUtils.AutoAlert(LocalizeKey.Act_End);
        return UIComponent.Instance.PopIfOnTop<UIActivityHolidayPage>();
    }
}
