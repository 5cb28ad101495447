/*
 * Lists the gifts of the current holiday and counts down to the end of the tab. BeforeShow starts
 * the timer and draws the list; after that the three attributes name UpdateInfo as their handler,
 * so purchases, holiday info and money changes redraw the list without starting another timer.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The holiday's gifts; those that are sold out come last.</summary>
[UIAlias]
[ActivityHolidayBuyFreeGiftUI(typeof(UIPanelHolidayGiftTplSystem), nameof(UIPanelHolidayGiftTplSystem.UpdateInfo))]
[ActivityHolidayInfoUI(typeof(UIPanelHolidayGiftTplSystem), nameof(UIPanelHolidayGiftTplSystem.UpdateInfo))]
[ShowMoneyUI(typeof(UIPanelHolidayGiftTplSystem), nameof(UIPanelHolidayGiftTplSystem.UpdateInfo))]
public sealed class UIPanelHolidayGiftTpl : Entity
{
    [Ref("Text_count_down")] public Text text_count_down;
    [Ref("Content_gift")] public Node content_gift;
}

public static class UIPanelHolidayGiftTplSystem
{
    /// <summary>
    /// Keeps the cycle and day gifts of the running activity. Sorting by a bool puts false first,
    /// and the sort is stable: gifts with 2, 0 and 1 left come out as 2, 1, 0.
    /// </summary>
    public static Task UpdateInfo(this UIPanelHolidayGiftTpl self) => self.ui.ReplaceTpls<UIItemHolidayGiftTpl>(
        self.content_gift,
        from gift in ActivityHolidayConfigManager.dic__cfg_id__gift_config.Values
        where gift.global_id == ActivityHolidayConfigManager.activity_id
        where (ActivityHolidayGiftType)gift.gift_type is ActivityHolidayGiftType.CYCLE_GIFT or ActivityHolidayGiftType.DAY_GIFT
        let left = ActivityHolidayComponent.Instance.GetGiftsLeft(gift)
        orderby left <= 0
        select new UIItemHolidayGiftTpl.OpenParam(gift, left),
        "thing");
}

public sealed partial class UIPanelHolidayGiftTplLifeCycle : ATutorialLifeCycle<UIPanelHolidayGiftTpl>
{
    public override Task BeforeShow(UIPanelHolidayGiftTpl self, IUIParam? param)
    {
        self.StartTimer(self.text_count_down, ActivityHolidayTab.GIFT);
        return self.UpdateInfo();
    }
}
