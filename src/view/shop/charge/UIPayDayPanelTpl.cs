/*
 * Shows the rewards for days with a payment on two tabs, one for each daily amount. Refresh turns
 * the tab into a PaySumType, gets the number of days for it, and fills both the list of rows and
 * the bar with its extra cells. The chosen tab is kept in PaySumComponent, so a click writes it
 * there before it redraws. UpdateTodayPayCount stands apart so that the window's timer can call it
 * without rebuilding the rows.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The rewards for days on which at least 6, or at least 30, was paid. Three of them have an extra reward on a bar.</summary>
[UIAlias]
public sealed class UIPayDayPanelTpl : Entity
{
    [Ref, Click] public ButtonWithAttachment btn_6;
    [Ref, Click] public ButtonWithAttachment btn_30;
    [Ref] public Image img_extra_fill;
    [Ref] public Node item_extra_1;
    [Ref] public Node item_extra_2;
    [Ref] public Node item_extra_3;
    [Ref] public Text txt_today_pay_count;
    [Ref] public Node panel_item;

    public UIPayDayExtraItemTpl tpl_extra_1, tpl_extra_2, tpl_extra_3;

    /// <summary>The panel opens where the player left it.</summary>
    public PayDayTab cur_tab
    {
        get => (PayDayTab)PaySumComponent.Instance.last_day_tab;
        set => PaySumComponent.Instance.last_day_tab = (int)value;
    }

    public enum PayDayTab { Day6, Day30 }
}

public static class UIPayDayPanelTplSystem
{
    private static PaySumComponent Paid => PaySumComponent.Instance;

    public static Task Refresh(this UIPayDayPanelTpl self)
    {
        var type = self.cur_tab == UIPayDayPanelTpl.PayDayTab.Day6 ? PaySumType.Pay6Day : PaySumType.Pay30Day;
        self.btn_6.active = type == PaySumType.Pay6Day;
        self.btn_30.active = type == PaySumType.Pay30Day;
        self.UpdateTodayPayCount();

        var days = Paid.GetPayDays((int)type);
        UIPayDayExtraItemTpl[] cells = [self.tpl_extra_1, self.tpl_extra_2, self.tpl_extra_3];
        // The rows are taken in the order of the config and not sorted here. As the bar ends at
        // the last one, that order should have rising need_count.
        var extras = PaySumConfigCategory.Instance.GetAll().Values
            .Where(row => row.type == type && row.extra_rewards != null).Take(cells.Length).ToList();
        // The bar is full at the target of the last extra shown: 10 days of 25 give 0.4, and 30
        // days are held at 1. Without extras, or with a target of 0, it stays empty, which also
        // avoids a division by zero.
        self.img_extra_fill.FillAmount = extras is [.., { need_count: > 0 } last] ? Math.Min(1, (float)days / last.need_count) : 0;
        // ElementAtOrDefault gives null when there are fewer extras than cells, and Refresh of the
        // cell then empties it.
        return Task.WhenAll(
        [
            self.ui.ReplaceTpls<UIPaySumItemTpl>(self.panel_item, UIPaySumItemTplSystem.Rows(type, days), "item"),
            .. cells.Select((cell, i) => cell.Refresh(extras.ElementAtOrDefault(i))),
        ]);
    }

    /// <summary>
    /// Shows two decimals at most and no trailing zeros: 6.50 becomes 6.5, and 30 stays 30.
    /// </summary>
    public static void UpdateTodayPayCount(this UIPayDayPanelTpl self) =>
        self.txt_today_pay_count.Value = $"{Paid.GetTodayPayCount():0.##}";

    public static Task OnClickbtn_6(this UIPayDayPanelTpl self) => self.ShowTab(UIPayDayPanelTpl.PayDayTab.Day6);

    public static Task OnClickbtn_30(this UIPayDayPanelTpl self) => self.ShowTab(UIPayDayPanelTpl.PayDayTab.Day30);

    private static Task ShowTab(this UIPayDayPanelTpl self, UIPayDayPanelTpl.PayDayTab tab)
    {
        // A click on the open tab would only rebuild the same rows.
        if (self.cur_tab == tab) return Task.CompletedTask;
        self.cur_tab = tab;
        return self.Refresh();
    }
}

public sealed partial class UIPayDayPanelTplLifeCycle : ATutorialLifeCycle<UIPayDayPanelTpl>
{
    public override async Task AwakeAfterBinding(UIPayDayPanelTpl self)
    {
        self.tpl_extra_1 = await self.ui.AddTpl<UIPayDayExtraItemTpl>(self.item_extra_1);
        self.tpl_extra_2 = await self.ui.AddTpl<UIPayDayExtraItemTpl>(self.item_extra_2);
        self.tpl_extra_3 = await self.ui.AddTpl<UIPayDayExtraItemTpl>(self.item_extra_3);
    }
}
