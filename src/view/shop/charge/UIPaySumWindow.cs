/*
 * Holds a panel for the paid sum and one for the paid days, and shows one of them at a time. The
 * chosen tab is kept in PaySumComponent; a tab click writes it there and calls Refresh, which also
 * runs before the window is shown and after a payment changes the data. Beside this, AfterShow
 * starts a timer that renews the countdown each second and closes the window when the period ends.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The rewards for paying during the running period: for the sum, and for the number of days.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UIPaySumWindowSystem), nameof(UIPaySumWindowSystem.Refresh))]
public sealed class UIPaySumWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref, Click] public ButtonWithAttachment btn_pay_sum;
    [Ref, Click] public ButtonWithAttachment btn_pay_day;
    [Ref] public Node panel_sum;
    [Ref] public Node panel_day;
    [Ref] public Text left_time;

    public UIPaySumPanelTpl sum_tpl;
    public UIPayDayPanelTpl day_tpl;

    /// <summary>The window opens where the player left it.</summary>
    public PaySumTab cur_tab
    {
        get => (PaySumTab)PaySumComponent.Instance.last_tab;
        set => PaySumComponent.Instance.last_tab = (int)value;
    }

    public enum PaySumTab { Sum, Day }
}

public static class UIPaySumWindowSystem
{
    public static async Task Refresh(this UIPaySumWindow self)
    {
        var is_sum = self.cur_tab == UIPaySumWindow.PaySumTab.Sum;
        self.btn_pay_sum.active = is_sum;
        self.btn_pay_day.active = !is_sum;
        // The hidden panel isn't refreshed and may hold old rows. That does no harm, because
        // choosing its tab comes through here and fills it again.
        await Task.WhenAll(self.sum_tpl.SetShown(is_sum), self.day_tpl.SetShown(!is_sum));
        await (is_sum ? self.sum_tpl.Refresh() : self.day_tpl.Refresh());
    }

    public static Task OnClickbtn_pay_sum(this UIPaySumWindow self) => self.ShowTab(UIPaySumWindow.PaySumTab.Sum);

    public static Task OnClickbtn_pay_day(this UIPaySumWindow self) => self.ShowTab(UIPaySumWindow.PaySumTab.Day);

    public static Task OnClickBtn_Close(this UIPaySumWindow self) => UIComponent.Instance.Close(self.ui);

    /// <summary>Counts down, lets today's amount start anew at midnight, and closes the window when the period is over.</summary>
    public static Task Timer(this UIPaySumWindow self) => self.ui.Latest(self.left_time, async token =>
    {
        // The call writes the text as well as testing it, so the end label is already set when the
        // loop stops.
        while (!self._UpdateLeftTime())
        {
            // Runs whichever tab is open, so day_tpl has to exist before the timer starts.
            // AwakeAfterBinding sees to that.
            self.day_tpl.UpdateTodayPayCount();
            await Wait.Seconds(1, token);
        }
        // If the period is already over when the window opens, the loop body never runs. This wait
        // then still puts a frame between the start of the timer in AfterShow and the close.
        await Wait.NextFrame(token);
        await UIComponent.Instance.Close(self.ui);
    });

    /// <summary>Returns whether the period is over.</summary>
    public static bool _UpdateLeftTime(this UIPaySumWindow self)
    {
        // Anything below 1 counts as over: 1 is still counted down, while 0 and negative values
        // show Act_End.
        var left = PaySumComponent.Instance.act_end_time - TimeUtil.Now();
        self.left_time.Value = left < 1 ? LocalizeKey.Act_End : ShopTexts.TimeLeft(left);
        return left < 1;
    }

    private static Task ShowTab(this UIPaySumWindow self, UIPaySumWindow.PaySumTab tab)
    {
        if (self.cur_tab == tab) return Task.CompletedTask;
        self.cur_tab = tab;
        return self.Refresh();
    }
}

public sealed partial class UIPaySumWindowLifeCycle : ATutorialLifeCycle<UIPaySumWindow>
{
    public override async Task AwakeAfterBinding(UIPaySumWindow self)
    {
        self.sum_tpl = await self.ui.AddTpl<UIPaySumPanelTpl>(self.panel_sum);
        self.day_tpl = await self.ui.AddTpl<UIPayDayPanelTpl>(self.panel_day);
    }

    public override Task BeforeShow(UIPaySumWindow self, IUIParam? param) => self.Refresh();

    public override Task AfterShow(UIPaySumWindow self, IUIParam? param)
    {
        // Not awaited, because the timer runs until the period ends or it is cancelled, and
        // AfterShow would not finish before that.
        self.Timer().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}

public sealed class UIPaySumWindow_ShopNewGiftChange : AUIEvent<UIPaySumWindow, PaySumPayChangeEvent>
{
    protected override Task Run(UIPaySumWindow ui, PaySumPayChangeEvent args) => ui.Refresh();
}
