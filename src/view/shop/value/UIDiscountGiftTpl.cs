/*
 * Draws the free box and two gift sections from ShopChaoZhiComponent. Refresh rebuilds everything
 * at once, and it runs before showing, after the box is claimed and on both gift events.
 * ShowSection serves the daily and the weekly list alike, given the cycle and the nodes to fill.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The day's free box, and the gifts that are restocked every day and every week.</summary>
[UIAlias]
public sealed class UIDiscountGiftTpl : Entity
{
    [Ref, Click] public Button btn_box;
    [Ref] public Node img_rot_node;
    [Ref] public Node box_open;
    [Ref] public Node box_taken;
    [Ref("Daytitle_Node")] public Node daytitle_node;
    [Ref] public Node day_items;
    [Ref("Daytime_Node")] public Node daytime_node;
    [Ref] public Text txt_day_time;
    [Ref("Weektitle_Node")] public Node weektitle_node;
    [Ref] public Node week_items;
    [Ref("Weektime_Node")] public Node weektime_node;
    [Ref] public Text txt_week_time;
}

public static class UIDiscountGiftTplSystem
{
    private const float TakenTilt = 30;

    private static ShopChaoZhiComponent Gifts => ShopChaoZhiComponent.Instance;

    public static Task Refresh(this UIDiscountGiftTpl self)
    {
        var is_taken = Gifts.IsTodayWeekDayFreeReward();
        self.img_rot_node.Angle = is_taken ? TakenTilt : 0;
        self.box_open.Active = !is_taken;
        self.box_taken.Active = is_taken;
        return Task.WhenAll(
            self.ShowSection(RefreshCycle.Daily, self.daytitle_node, self.day_items, self.daytime_node, self.txt_day_time),
            self.ShowSection(RefreshCycle.Weekly, self.weektitle_node, self.week_items, self.weektime_node, self.txt_week_time));
    }

    public static async Task OnClickbtn_box(this UIDiscountGiftTpl self)
    {
        // The box stays clickable after it is taken, so a further tap is dropped here before it
        // becomes a request.
        if (Gifts.IsTodayWeekDayFreeReward()) return;
        await ShopChaoZhiCommand.RequestWeekDayFreeReward();
        // The tab may have been closed while the request was running.
        if (!self.IsDisposed) await self.Refresh();
    }

    private static Task ShowSection(this UIDiscountGiftTpl self, RefreshCycle cycle, Node title, Node list, Node time_row, Text time)
    {
        // The cycle stands in the gift's table row, not in its message. A gift without a row
        // compares null with the cycle and lands in neither section. Of two daily gifts and one
        // without a row, the daily list gets two and the weekly section is hidden.
        var gifts = Gifts.weekday_gift_items.Values
            .Where(gift => WeekDayGiftConfigCategory.Instance.Get(gift.gift_id)?.refresh_cycle == cycle).ToList();
        title.Active = list.Active = time_row.Active = gifts.Count > 0;
        // One countdown stands for the whole section and takes its time from the first gift; an
        // empty section has no gift to take it from.
        if (gifts is [var first, ..]) self.ui.CountDown(time, () => first.next_refresh_time, format: ShopTexts.RefreshesIn);
        // Runs for an empty section too, so that cards from an earlier drawing don't remain in the
        // list.
        return self.ui.ReplaceTpls<UIWeekDayGiftItemTpl>(list, gifts.Select(gift => new UIWeekDayGiftItemTpl.OpenParam(gift)), list.Name);
    }
}

public sealed partial class UIDiscountGiftTplLifeCycle : ATutorialLifeCycle<UIDiscountGiftTpl>
{
    public override Task BeforeShow(UIDiscountGiftTpl self, IUIParam? param) => self.Refresh();
}

public sealed class UIDiscountGiftTpl_ShopNewGiftChange : AUIEvent<UIDiscountGiftTpl, BuyWeekDayGiftSuccess>
{
    protected override Task Run(UIDiscountGiftTpl ui, BuyWeekDayGiftSuccess args) => ui.Refresh();
}

public sealed class UIDiscountGiftTpl_ShopChaoZhiGiftsChange : AUIEvent<UIDiscountGiftTpl, ShopChaoZhiGiftsChange>
{
    protected override Task Run(UIDiscountGiftTpl ui, ShopChaoZhiGiftsChange args) => ui.Refresh();
}
