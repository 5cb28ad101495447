/*
 * Fills the login cells that already exist in the layout. AwakeAfterBinding wraps each child of
 * the content node once, and _onUpdate then matches these cells with the current activity's days,
 * both on showing and on new holiday info.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The holiday's seven login days.</summary>
[UIAlias]
[ActivityHolidayInfoUI(typeof(UIPanelHolidayLoginTplSystem), nameof(UIPanelHolidayLoginTplSystem._onUpdate))]
public sealed class UIPanelHolidayLoginTpl : Entity
{
    [Ref("Content_days")] public Node content_days;
    [Ref("Text_time_left")] public Text text_time_left;

    public readonly List<UIItemHolidayLoginTpl> _lst_item = [];
}

public static class UIPanelHolidayLoginTplSystem
{
    public static Task _onUpdate(this UIPanelHolidayLoginTpl self)
    {
        // Sorted by day, because cells and days are matched by position alone.
        var days = ActivityHolidayConfigManager.lst_login_config
            .Where(row => row.global_id == ActivityHolidayConfigManager.activity_id).OrderBy(row => row.login_day).ToList();
        // Hides the cells without a day: with 7 cells and 5 days, places 5 and 6 are switched off,
        // and Zip below fills only the first five.
        foreach (var (place, cell) in self._lst_item.Index()) cell.ui.gameobject.Active = place < days.Count;
        return Task.WhenAll(self._lst_item.Zip(days, (cell, day) => cell.InitView(day)));
    }
}

public sealed partial class UIPanelHolidayLoginTplLifeCycle : ATutorialLifeCycle<UIPanelHolidayLoginTpl>
{
    public override async Task AwakeAfterBinding(UIPanelHolidayLoginTpl self)
    {
        // Loops over a copy, so the loop is not disturbed if adding a template changes the
        // children. Awaiting one at a time keeps the cells in layout order.
        foreach (var cell in self.content_days.Children.ToArray()) self._lst_item.Add(await self.ui.AddTpl<UIItemHolidayLoginTpl>(cell));
    }

    public override Task BeforeShow(UIPanelHolidayLoginTpl self, IUIParam? param)
    {
        self.StartTimer(self.text_time_left, ActivityHolidayTab.LOGIN);
        return self._onUpdate();
    }
}
