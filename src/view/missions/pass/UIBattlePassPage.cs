/*
 * Shows the season's levels in a looping list, claims what is due and sells the two paid tracks.
 * BeforeShow fills the header and starts the countdown; AfterShow scrolls to the target and has
 * the rows drawn through GetParam and RefreshTpl. Claims and purchases arrive as events at the
 * listeners at the end, so the buy window needs no reference to this page. The player's state
 * lives in BattlePassComponent; the page keeps min_can_get_level, which must be worked out anew
 * before rows are redrawn.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A season of the pass: a row for each level, with a free reward and one for each of the two tracks that are for sale.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UIBattlePassPageSystem), nameof(UIBattlePassPageSystem.ShowAgain))]
public sealed class UIBattlePassPage : Entity
{
    [Ref("Btn_AdvancedBuy"), Click] public Button btn_advancedbuy;
    [Ref("Btn_LuxuryBuy"), Click] public Button btn_luxurybuy;
    [Ref, Click] public Button btn_return;
    [Ref, Click] public Empty4Raycast btn_tips;
    [Ref] public Image ige_progress;
    [Ref] public LoopVerticalScrollRect scroll_view;
    [Ref] public Text txt_advancedcost;
    [Ref] public Text txt_luxurycost;
    [Ref] public Node txt_boughtadvanced;
    [Ref] public Node txt_boughtluxury;
    [Ref] public Node txt_canbuyadvanced;
    [Ref] public Node txt_canbuyluxury;
    [Ref("Txt_endtime")] public Text txt_endtime;
    [Ref("Txt_Level")] public Text txt_level;
    [Ref("Txt_progress")] public Text txt_progress;

    /// <summary>The lowest level with something to claim; 0 without any.</summary>
    public int min_can_get_level;
}

public static class UIBattlePassPageSystem
{
    /// <summary>So many rows are seen below the one that the list is scrolled to.</summary>
    private const int RowsAhead = 3;

    private static BattlePassComponent Pass => BattlePassComponent.Instance;
    private static BattlePassLevelConfigCategory Levels => BattlePassLevelConfigCategory.Instance;

    public static void UpdateView(this UIBattlePassPage self)
    {
        // The cost of a level stands in that level's own row, so progress is read from the next
        // one: at level 4 with 30 exp and 120 asked by level 5, the bar is at 0.25 and the text is
        // 30/120. On the last level there is no next row, and the bar is full without a text.
        var next = Levels.Get(Pass.level + 1);
        self.txt_level.Value = $"{Pass.level}";
        self.ige_progress.FillAmount = next == null ? 1 : (float)Pass.exp / next.level_up_exp;
        self.txt_progress.Value = next == null ? "" : $"{Pass.exp}/{next.level_up_exp}";
        self.txt_advancedcost.Value = BattlePassType.AdvancedBattlePass.PriceText();
        self.txt_luxurycost.Value = BattlePassType.LuxuryBattlePass.PriceText();
        // The list asks GetParam for indexes below this count, so levels must run from 1 without
        // gaps for each to get its row.
        self.scroll_view.totalCount = Levels.GetAll().Count;
        self._UpdateBtnText();
    }

    /// <summary>The list stays where the player has scrolled it.</summary>
    public static Task ShowAgain(this UIBattlePassPage self)
    {
        // The header and min_can_get_level are renewed before the rows, because RefreshTpl
        // compares each row's level with that field.
        self.UpdateView();
        self._UpdateMinCanGetLevel();
        return LoopScrollComponentSystem.RefreshInPlace(self.scroll_view);
    }

    /// <summary>
    /// Gives an empty text when either the pass or its product has no config row, so callers can
    /// show the result as it is.
    /// </summary>
    public static string PriceText(this BattlePassType type) =>
        BattlePassConfigCategory.Instance.Get(type) is { } pass ? IapProductConfigCategory.Instance.Get(pass.iap_id)?.price_text ?? "" : "";

    public static void Timer(this UIBattlePassPage self)
    {
        // The next season's data arrives in the very second in which this one ends.
        var end = Pass.end_time;
        // The countdown gets the end time taken when the page was shown. Reading Pass.end_time
        // anew would move on to the next season's end, and this page would stay open.
        self.ui.CountDown(self.txt_endtime, () => end, async () =>
        {
            // The offer, or the question whether to pay for it: answered later, it would buy a track of the next season.
            await UIComponent.Instance.CloseAll(UILayer.Window);
            await UIComponent.Instance.PopIfOnTop<UIBattlePassPage>();
        });
    }

    /// <summary>
    /// Indexes start at 0 and levels at 1, so index 0 is level 1. An index without a level gives
    /// null, which RefreshTpl passes over.
    /// </summary>
    public static IUIParam? GetParam(this UIBattlePassPage self, int index) =>
        Levels.Get(index + 1) is { } level ? new UIBattlePassRowTpl.OpenParam(level) : null;

    /// <summary>Two lines bracket the rows that have something to claim.</summary>
    public static Task RefreshTpl(this UIBattlePassPage self, Entity ui, IUIParam? p) =>
        ui is UIBattlePassRowTpl row && p is UIBattlePassRowTpl.OpenParam { cfg.level: var level } param
            ? row.UpdateView(param, level == self.min_can_get_level, self.min_can_get_level > 0 && level == Pass.level)
            : Task.CompletedTask;

    /// <summary>Redraws the rows around the first reward to claim, or around the player's level.</summary>
    public static Task ScrollToTarget(this UIBattlePassPage self)
    {
        self._UpdateMinCanGetLevel();
        var target = self.min_can_get_level > 0 ? self.min_can_get_level : Pass.level;
        // The refill counts from the end of the list, so the target is turned round: with 50
        // levels and target 10, 50 - 10 - 3 = 37. Near the end, target 49 would give -2, which Max
        // raises to 0. Targets below 3 take the plain refresh.
        return target < RowsAhead
            ? LoopScrollComponentSystem.Refresh(self.scroll_view)
            : self.scroll_view.RefillCellsFromEnd(Math.Max(0, Levels.GetAll().Count - target - RowsAhead));
    }

    /// <summary>Claims all that is due, on every track.</summary>
    public static async Task GetReward(this UIBattlePassPage self)
    {
        // The rewards are gathered before the claim, because a claim raises the picked levels and
        // Due would then find nothing to show.
        var rewards = ThingParamUtil.Merge(_GetPickRewards(), false);
        var shown = self.ui.token;
        // The second tap of a double one finds everything claimed.
        if (!rewards.Any()) return;
        if (await Pass.PickAward() != "") await ThingUtil.ShowReawrdWindow(rewards);
        // The token was taken before the waits, so a page closed during them is noticed and its
        // list is left alone.
        if (!shown.IsCancellationRequested) await self.ScrollToTarget();
    }

    /// <summary>
    /// Starts the payment and nothing more. The page changes when BuyBattlePassSuccess arrives and
    /// leads to OnBuyBattlePassSucc.
    /// </summary>
    public static Task BuyBattlePass(this UIBattlePassPage self, BattlePassType type) =>
        BattlePassConfigCategory.Instance.Get(type) is { } pass ? DulmoSDKManager.Buy(pass.iap_id, false, (int)type) : Task.CompletedTask;

    public static async Task OnBuyBattlePassSucc(this UIBattlePassPage self)
    {
        var shown = self.ui.token;
        // Fresh data has to be there first, since the button texts and the rows both read the
        // ownership flags from it.
        await Pass.CheckData(false);
        if (shown.IsCancellationRequested) return;
        self._UpdateBtnText();
        // A new track can bring back low levels: a player at level 10 with the free track claimed
        // has nothing due, but a bought track with nothing picked makes level 1 the target.
        await self.ScrollToTarget();
    }

    public static Task OnClickBtn_AdvancedBuy(this UIBattlePassPage self) => Offer(BattlePassType.AdvancedBattlePass);

    public static Task OnClickBtn_LuxuryBuy(this UIBattlePassPage self) => Offer(BattlePassType.LuxuryBattlePass);

    public static Task OnClickbtn_return(this UIBattlePassPage self) => UIComponent.Instance.Pop();

    public static Task OnClickbtn_tips(this UIBattlePassPage self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return ThingUtil.OpenThingDetailWindow(self.ui, ThingType.BattlePassExp, 0);
    }

    /// <summary>
    /// An owned track opens no offer, even if a tap comes before the buttons have been redrawn as
    /// inactive.
    /// </summary>
    private static Task Offer(BattlePassType type) => Pass.IfBattlePassUnlock(type)
        ? Task.CompletedTask
        : UIComponent.Instance.Open<UIBattlePassBuyWindow>(new UIBattlePassBuyWindow.OpenParam(type));

    /// <summary>
    /// DefaultIfEmpty supplies a single 0 when nothing is due, where Min would otherwise throw. At
    /// level 6, with free picked to 5, advanced to 2 and luxury not owned, the free track offers 6
    /// and the advanced one 3 to 6, so the result is 3.
    /// </summary>
    private static void _UpdateMinCanGetLevel(this UIBattlePassPage self) => self.min_can_get_level =
        BattlePassTrack.All().SelectMany(track => track.Due()).Select(row => row.level).DefaultIfEmpty().Min();

    /// <summary>
    /// Each track reads its own reward column, and OfType drops levels that have no reward there.
    /// </summary>
    private static IEnumerable<ThingParam> _GetPickRewards() =>
        BattlePassTrack.All().SelectMany(track => track.Due().Select(track.reward)).OfType<ThingParam>();

    private static void _UpdateBtnText(this UIBattlePassPage self)
    {
        self.txt_boughtadvanced.Active = Pass.if_advanced_unlock;
        self.txt_canbuyadvanced.Active = !Pass.if_advanced_unlock;
        self.txt_boughtluxury.Active = Pass.if_luxury_unlocked;
        self.txt_canbuyluxury.Active = !Pass.if_luxury_unlocked;
        self.btn_advancedbuy.Interactable = !Pass.if_advanced_unlock;
        self.btn_luxurybuy.Interactable = !Pass.if_luxury_unlocked;
    }
}

public sealed partial class UIBattlePassPageLifeCycle : ATutorialLifeCycle<UIBattlePassPage>
{
    public override Task AwakeAfterBinding(UIBattlePassPage self)
    {
        // Hooks up the two callbacks once: GetParam supplies the data for an index, RefreshTpl
        // draws it. No row is filled until AfterShow.
        LoopScrollComponentSystem.Init(self.scroll_view, self.ui, self.GetParam, self.RefreshTpl, typeof(UIBattlePassRowTpl));
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UIBattlePassPage self, IUIParam? param)
    {
        self.UpdateView();
        self.Timer();
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIBattlePassPage self, IUIParam? param) => self.ScrollToTarget();
}

public sealed class GetBattlePassAwardEvent : AUIEvent<UIBattlePassPage, GetBattlePassAward>
{
    /// <summary>
    /// The event's arguments are not used: whichever reward raised it, everything due is claimed
    /// together.
    /// </summary>
    protected override Task Run(UIBattlePassPage ui, GetBattlePassAward args) => ui.GetReward();
}

public sealed class BuyBattlePassEvent : AUIEvent<UIBattlePassPage, BuyBattlePass>
{
    protected override Task Run(UIBattlePassPage ui, BuyBattlePass args) => ui.BuyBattlePass(args.type);
}

public sealed class UIBattlePassPage_BuyBattlePassSucc : AUIEvent<UIBattlePassPage, BuyBattlePassSuccess>
{
    protected override Task Run(UIBattlePassPage ui, BuyBattlePassSuccess args) => ui.OnBuyBattlePassSucc();
}
