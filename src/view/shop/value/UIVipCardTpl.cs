/*
 * Draws two month cards with one set of methods, each working on a Card record that bundles the
 * controls of one side. BeforeShow has the card data checked, draws terms and state, and then has
 * the state redrawn every second. The terms come from config tables and are drawn only on showing;
 * the state comes from MonthCardComponent and is also redrawn after a trial request or a purchase.
 * AwakeAfterBinding must have built both records before any of this runs.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The two month cards side by side: what they pay, and whether they are bought, on trial or to be had.</summary>
[UIAlias]
public sealed class UIVipCardTpl : Entity
{
    [Ref("Btn_BuyWelfareCard"), Click] public Button btn_buywelfarecard;
    [Ref("Btn_TryoutWelfareCard"), Click] public Button btn_tryoutwelfarecard;
    [Ref, Click] public Button btn_welfarereward;
    [Ref] public Node txt_boughtwelfare;
    [Ref("Txt_welfareendtime")] public Text txt_welfareendtime;
    [Ref] public Node obj_welfaretryout;
    [Ref] public Node txt_tryouting_welfare;
    [Ref] public Text txt_tryouttime_welfare;
    [Ref] public Text txt_welfareprice;
    [Ref] public Text txt_welfarebuyreward;
    [Ref] public Text txt_welfaredayreward;
    [Ref] public Text txt_welfareallreward;

    [Ref("Btn_BuyVideoCard"), Click] public Button btn_buyvideocard;
    [Ref("Btn_TryoutVideoCard"), Click] public Button btn_tryoutvideocard;
    [Ref, Click] public Button btn_videoreward;
    [Ref] public Node txt_boughtvideo;
    [Ref("Txt_videoendtime")] public Text txt_videoendtime;
    [Ref] public Node obj_videotryout;
    [Ref] public Node txt_tryouting_video;
    [Ref] public Text txt_tryouttime_video;
    [Ref] public Text txt_videoprice;
    [Ref] public Text txt_buyviedeoreward;
    [Ref] public Text txt_viedeodayreward;
    [Ref] public Text txt_viedeoallreward;

    /// <summary>
    /// Both are built from the bound controls in AwakeAfterBinding; the drawing code reaches the
    /// controls only through them.
    /// </summary>
    public Card welfare, video;

    /// <summary>The controls of one card, so that the same code draws both.</summary>
    public sealed record Card(
        MonthCardType type, Button buy, Button try_out, Node bought, Text days_left, Node trial, Node on_trial, Text trial_time,
        Text price, Text buy_reward, Text day_reward, Text all_reward);
}

public static class UIVipCardTplSystem
{
    private static MonthCardComponent Cards => MonthCardComponent.Instance;

    public static void UpdateView(this UIVipCardTpl self)
    {
        ShowTerms(self.welfare);
        ShowTerms(self.video);
        self._UpdateEndTime();
    }

    /// <summary>The state of both cards. It runs every second, so a trial that runs out goes by itself.</summary>
    public static void _UpdateEndTime(this UIVipCardTpl self)
    {
        ShowState(self.welfare, Cards.welfare_card_remain_day);
        ShowState(self.video, Cards.video_card_remain_day);
    }

    public static Task OnClickbtn_welfarereward(this UIVipCardTpl self) => self.ExplainReward();

    public static Task OnClickbtn_videoreward(this UIVipCardTpl self) => self.ExplainReward();

    public static Task OnClickBtn_BuyWelfareCard(this UIVipCardTpl self) => Buy(self.welfare);

    public static Task OnClickBtn_BuyVideoCard(this UIVipCardTpl self) => Buy(self.video);

    /// <summary>
    /// The request is already under way when RedrawAfter gets its task; the card changes its look
    /// only once that task has ended.
    /// </summary>
    public static Task OnClickBtn_TryoutWelfareCard(this UIVipCardTpl self) => self.RedrawAfter(Cards.TryOut(MonthCardType.WelfareCard));

    public static Task OnClickBtn_TryoutVideoCard(this UIVipCardTpl self) => self.RedrawAfter(Cards.TryOut(MonthCardType.VideoCard));

    /// <summary>
    /// Draws at once with what the component knows, again after the data has been checked, and only
    /// then shows the reward. A type without a config row gets no reward window.
    /// </summary>
    public static async Task OnBuySucc(this UIVipCardTpl self, MonthCardType type)
    {
        self._UpdateEndTime();
        await self.RedrawAfter(Cards.CheckData(false));
        if (MonthCardConfigCategory.Instance.Get(type) is { } config) await ThingUtil.ShowReawrdWindow(config.buy_reward);
    }

    private static async Task RedrawAfter(this UIVipCardTpl self, Task request)
    {
        await request;
        // The template may have been disposed of while the request ran, and its controls must not
        // be touched then.
        if (!self.IsDisposed) self._UpdateEndTime();
    }

    private static Task ExplainReward(this UIVipCardTpl self) =>
        ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Money, (int)MoneyType.Gold);

    /// <summary>
    /// The product id comes from the config row of the card's type, which has to exist here. The
    /// type goes along as a number.
    /// </summary>
    private static Task Buy(UIVipCardTpl.Card card) =>
        DulmoSDKManager.Buy(card.buy, MonthCardConfigCategory.Instance.Get(card.type)!.iap_id, false, (int)card.type);

    private static void ShowTerms(UIVipCardTpl.Card card)
    {
        var config = MonthCardConfigCategory.Instance.Get(card.type);
        // Without a config row, or with either reward list empty, the texts stay as they are. Only
        // the first entry of each list is shown, so further rewards don't enter into the sums
        // below.
        if (config is not { buy_reward: [var once, ..], day_reward: [var daily, ..] }) return;
        card.price.Value = IapProductConfigCategory.Instance.Get(config.iap_id)?.price_text;
        card.buy_reward.Value = $"{once.GetCount()}";
        card.day_reward.Value = $"{daily.GetCount()}";
        // The total is the reward on purchase plus the daily one for each of the card's days: with
        // 300 at once, 100 a day and Days at 30 it would be 3300.
        card.all_reward.Value = $"{once.GetCount() + MonthCardComponent.Days * daily.GetCount()}";
    }

    private static void ShowState(UIVipCardTpl.Card card, int days_left)
    {
        var bought = Cards.IfMonthCardBuy(card.type);
        var trial_left = Cards.GetTryOutTime(card.type);
        // The remaining time is in seconds, as the division by 60 for the minute text shows. Less
        // than one second counts as run out.
        var running = trial_left >= 1;
        card.buy.Node.Active = !bought;
        card.bought.Active = bought;
        card.days_left.Value = LocalizeKey.month_card_day_text.Format(days_left);
        // A bought card hides this node even while a trial is running. Otherwise it stays for a
        // trial that runs or can still be started; with neither, it goes.
        card.trial.Active = !bought && (running || Cards.IfMonthCardCanTryout(card.type));
        card.try_out.Node.Active = !running;
        card.on_trial.Active = running;
        card.trial_time.Value = running ? LocalizeKey.month_card_minute_text.Format(trial_left / 60) : LocalizeKey.month_card_try_out_text;
    }
}

public sealed partial class UIVipCardTplLifeCycle : ATutorialLifeCycle<UIVipCardTpl>
{
    public override Task AwakeAfterBinding(UIVipCardTpl self)
    {
        // The controls are passed by position and many neighbours share a type, so two swapped
        // arguments would compile and draw into the wrong control.
        self.welfare = new(
            MonthCardType.WelfareCard, self.btn_buywelfarecard, self.btn_tryoutwelfarecard, self.txt_boughtwelfare, self.txt_welfareendtime,
            self.obj_welfaretryout, self.txt_tryouting_welfare, self.txt_tryouttime_welfare,
            self.txt_welfareprice, self.txt_welfarebuyreward, self.txt_welfaredayreward, self.txt_welfareallreward);
        self.video = new(
            MonthCardType.VideoCard, self.btn_buyvideocard, self.btn_tryoutvideocard, self.txt_boughtvideo, self.txt_videoendtime,
            self.obj_videotryout, self.txt_tryouting_video, self.txt_tryouttime_video,
            self.txt_videoprice, self.txt_buyviedeoreward, self.txt_viedeodayreward, self.txt_viedeoallreward);
        return Task.CompletedTask;
    }

    public override async Task BeforeShow(UIVipCardTpl self, IUIParam? param)
    {
        // The check is awaited before the first drawing, which reads bought state, days and trial
        // time from the same component. The timer starts last, when both cards have been drawn.
        await MonthCardComponent.Instance.CheckData(false);
        self.UpdateView();
        self.ui.EverySecond(self._UpdateEndTime);
    }
}

public sealed class UIVipCardTpl_BuyBattlePassSucc : AUIEvent<UIVipCardTpl, BuyMonthCardSuccess>
{
    protected override Task Run(UIVipCardTpl ui, BuyMonthCardSuccess args) => ui.OnBuySucc(args.type);
}
