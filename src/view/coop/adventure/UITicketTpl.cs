/*
 * Counts one ticket and the time to its next recovery. The owner's Show keeps the config, starts a
 * tick each second and calls Refresh, which draws count, time and icon. Later ticket changes reach
 * Refresh through the listener, while the tick updates only the time.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The stock of one kind of ticket, and the time until the next comes back. Its owner calls <c>Show</c>.</summary>
[UIAlias]
public sealed class UITicketTpl : Entity
{
    [Ref("Btn_Add"), Click] public Button btn_add;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref("Text_Count")] public Text text_count;
    [Ref("Text_Timer")] public Text text_timer;

    public TicketConfig? config;
}

public static class UITicketTplSystem
{
    public static Task Show(this UITicketTpl self, TicketConfig config)
    {
        self.config = config;
        // The button opens the purchase window, so it appears only if the ticket can be had by
        // advertisement or price.
        self.btn_add.Node.Active = config.ad_limit_count > 0 || config.buy_price is { Length: > 0 };
        self.StartTimer();
        return self.Refresh();
    }

    public static Task Refresh(this UITicketTpl self)
    {
        // A ticket event can arrive before the owner has called Show, and then there is nothing to
        // draw.
        if (self.config is not { } config) return Task.CompletedTask;
        self.text_count.Value = $"{TicketComponent.Instance.Get(config.id)?.count ?? 0}/{config.max_count}";
        self._ShowTime();
        return self.ige_icon.ShowAsync(self, config.icon);
    }

    public static Task OnClickBtn_Add(this UITicketTpl self) => UIComponent.Instance.Open<UITicketBuyWindow>(self.config);

    private static void StartTimer(this UITicketTpl self) => self.ui.EverySecond(self._ShowTime);

    private static void _ShowTime(this UITicketTpl self)
    {
        if (self.config is not { } config) return;
        var ticket = TicketComponent.Instance.Get(config.id);
        // A full stock has nothing to recover, so the timer is hidden. A missing ticket hides it
        // too, since comparing null gives false.
        self.text_timer.Node.Active = ticket?.count < config.max_count;
        // Started at 1000 with a recover_cd of 600, the ticket has 400 left at 1200; past 1600 Max
        // keeps it at 0.
        if (ticket != null)
            self.text_timer.Value = TimeUtil.GetColdDownText(Math.Max(0, ticket.recover_start_time + config.recover_cd - TimeUtil.Now()));
    }
}

public sealed partial class UITicketTplLifeCycle : ATutorialLifeCycle<UITicketTpl>;

public sealed class UITicketTpl_TicketChangeEvent_Listener : AUIEvent<UITicketTpl, TicketChangeEvent>
{
    protected override Task Run(UITicketTpl ui, TicketChangeEvent args) => ui.Refresh();
}
