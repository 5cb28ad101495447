/*
 * Shows the chosen egg and the progress of the hatch score. Select sets the tab and calls Update,
 * which redraws the eggs and, unless a hatch window is open, the score. Taps that cost something
 * go through Ask and the one shared request, and redraw when the command is done. HatchOpenEgg
 * opens the hatch window, whose callback then lets the score bar grow. The tabs made in
 * AwakeAfterBinding must be there before any of this.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Opens eggs, one tab a kind. Each adds to a score, which buys further eggs.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIHatchPageSystem), nameof(UIHatchPageSystem.OnMoneyChange))]
[AccountReloadedUI(typeof(UIHatchPageSystem), nameof(UIHatchPageSystem.Update))]
public sealed class UIHatchPage : Entity
{
    [Ref("fx_UI_Money_02")] public Animator fx_ui_money_02;
    [Ref, Click] public Button btn_before;
    [Ref, Click] public Button btn_get;
    [Ref, Click] public Button btn_next;
    [Ref, Click] public Button btn_open;
    [Ref, Click] public Button btn_return;
    [Ref, Click] public Button btn_tip;
    [Ref] public Node tab_panel;
    [Ref] public Node btn_cant_get;
    [Ref] public Node btn_none;
    [Ref] public Image img_progress;
    [Ref] public ImageSwapper img_icon;
    [Ref] public ImageSwapper img_qizi;
    [Ref] public ImageSwapper tip_icon_off;
    [Ref] public ImageSwapper tip_icon_on;
    [Ref] public Node top_ui;
    [Ref("Text_name")] public Text text_name;
    [Ref("Text_score")] public Text text_score;
    [Ref("Text_score_tip")] public Text text_score_tip;
    [Ref] public Text txt_num;
    [Ref] public Text txt_open_tip;
    [Ref] public Text txt_tip;
    [Ref] public Text txt_tip1;

    /// <summary>
    /// Index into tab_tpls. Select keeps it in range, and UpdateEggs and the open button rely on
    /// that without a check.
    /// </summary>
    public int tab;

    /// <summary>Only those that have an egg.</summary>
    public readonly List<UIHatchTabItemTpl> tab_tpls = [];
    public UIUserTopInfoTpl ui_top;

    /// <summary>The hatch score that the bar shows or is on its way to.</summary>
    public long score;

    /// <summary>
    /// Internal because the hatch window's keep button starts its request here as well, so the two
    /// can't overlap.
    /// </summary>
    internal readonly SingleRequest request = new();
}

public static class UIHatchPageSystem
{
    private static HatchComponent Eggs => HatchComponent.Instance;
    /// <summary>
    /// Null if no config belongs to loop_cid; the get button then does nothing, and UpdateScore
    /// leaves the bar alone.
    /// </summary>
    private static HatchLoopConfig? Step => HatchLoopConfigCategory.Instance.Get(Eggs.loop_cid);

    public static Task OnClickbtn_return(this UIHatchPage self) => UIComponent.Instance.Pop();
    public static Task OnClickbtn_tip(this UIHatchPage self) => UIComponent.Instance.Open<UIHatchTipWindow>();
    public static Task OnClickbtn_next(this UIHatchPage self) => self.Select(self.tab + 1);
    public static Task OnClickbtn_before(this UIHatchPage self) => self.Select(self.tab - 1);

    /// <summary>
    /// SingleRequest runs the function at once or not at all, so the tab read inside it is the one
    /// that was tapped.
    /// </summary>
    public static void OnClickbtn_open(this UIHatchPage self) => self.Ask(() => HatchCommand.RequestOpenEgg(self.tab_tpls[self.tab].cid));

    public static void OnClickbtn_get(this UIHatchPage self)
    {
        if (Step is { } step && ThingUtil.CheckMoneyEnoughAndTips(MoneyType.HatchScore, step.score))
            self.Ask(HatchCommand.RequestCostScore, with_score: true);
    }

    public static Task OnMoneyChange(this UIHatchPage self, UserMoneyChange change)
    {
        // Only a fall is drawn here; a rise is left to the other paths, such as the hatch window's
        // callback. With 120 in score, a change to 150 is passed over and one to 20 is drawn.
        if (change.info.TryGetValue(MoneyType.HatchScore, out var amount) && amount < self.score) self.UpdateScore(show_anim: false);
        return Task.CompletedTask;
    }

    public static void Update(this UIHatchPage self)
    {
        self.UpdateEggs();
        // Points of eggs that are just hatching wait for their window to close.
        if (!UIComponent.Instance.IsOpening<UIHatchOpenWindow>()) self.UpdateScore(show_anim: false);
    }

    public static void UpdateEggs(this UIHatchPage self)
    {
        foreach (var tab in self.tab_tpls) tab.Update(tab.index == self.tab);
        var egg = HatchConfigCategory.Instance.Get(self.tab_tpls[self.tab].cid)!;
        var count = Eggs.GetNum(egg.id);
        self.text_name.Value = egg.name;
        self.txt_num.Value = $"x{count}";
        self.txt_tip.Value = egg.desc1;
        self.txt_tip1.Value = egg.desc2;
        self.btn_before.Node.Active = self.tab > 0;
        self.btn_next.Node.Active = self.tab + 1 < self.tab_tpls.Count;
        self.img_icon.Swap(self.tab);
        self.img_qizi.Swap(self.tab);
        // The number that the tip names: with 3 held and a MaxEggs of 10 it would be 3, with 25
        // held it would be 10.
        var hatched = Math.Min(count, HatchCommand.MaxEggs);
        self.txt_open_tip.Value = LocalizeKey.HATCH_OPEN_TIPS.For(hatched).Format(hatched);
        self.btn_none.Active = count < 1;
        self.btn_open.Node.Active = count > 0;
    }

    public static void UpdateScore(this UIHatchPage self, bool show_anim)
    {
        // Set before the bar moves and even without a step, so OnMoneyChange compares with the
        // goal and not with what is drawn.
        var current = self.score = MoneyComponent.Instance.GetCount(MoneyType.HatchScore);
        if (Step is not { } step) return;
        // The cast avoids integer division, which would give 0 for 50 of 200 instead of 0.25. Any
        // surplus is capped at 1.
        var percent = current < step.score ? (float)current / step.score : 1;
        // An earlier fill has to end first, or two tweens would write to the same image.
        Tweens.Kill(self.img_progress, complete: true);
        // With the animation, texts and buttons change only after the bar has filled.
        if (show_anim) self.img_progress.FillTo(percent, 0.5).After(0.5).Then(UpdateView);
        else UpdateView();

        void UpdateView()
        {
            self.img_progress.FillAmount = percent;
            self.text_score.Value = $"{current}/{step.score}";
            self.btn_cant_get.Active = percent < 1;
            self.btn_get.Node.Active = percent >= 1;
            // If the reward isn't an egg, the bar and buttons are already right, but the tip and
            // its icons stay as they were.
            if (HatchConfigCategory.Instance.Get(step.rewards?.GetThingId() ?? 0) is not { } reward) return;
            self.text_score_tip.Value = percent < 1
                ? new LocalizeKey("剩余{0}分可领取{1}").Format(step.score - current, reward.name)
                : new LocalizeKey("点击领取{0}").Format(reward.name);
            // The icons go by tab slot, so a reward egg without a tab leaves them unchanged.
            if (self.tab_tpls.Find(tab => tab.cid == reward.id) is not { index: var slot }) return;
            self.tip_icon_off.Swap(slot);
            self.tip_icon_on.Swap(slot);
        }
    }

    internal static Task Select(this UIHatchPage self, int tab)
    {
        // This is also the guard for the arrows, which pass tab + 1 or tab - 1 unchecked.
        if (tab < 0 || tab >= self.tab_tpls.Count) return Task.CompletedTask;
        self.tab = tab;
        self.Update();
        return Task.CompletedTask;
    }

    /// <summary>The first kind that the player holds, or the first of all.</summary>
    internal static int StartingTab(this UIHatchPage self) => self.tab_tpls.MinBy(tab => (Eggs.GetNum(tab.cid) < 1, tab.cid))!.index;

    /// <summary>
    /// The token is taken before the command, so nothing is redrawn if the page has gone meanwhile.
    /// Opening eggs leaves with_score false, as those points wait for the hatch window. If the
    /// command throws, the redraw is left out.
    /// </summary>
    private static void Ask(this UIHatchPage self, Func<Task> command, bool with_score = false) => self.request.Start(async () =>
    {
        var token = self.ui.token;
        await command();
        if (token.IsCancellationRequested) return;
        self.UpdateEggs();
        if (with_score) self.UpdateScore(show_anim: false);
    });
}

public sealed partial class UIHatchPageLifeCycle : ATutorialLifeCycle<UIHatchPage>
{
    public override async Task AwakeAfterBinding(UIHatchPage self)
    {
        self.ui_top = await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        // The list outlives a single binding, so without this a second one would add the tabs
        // twice.
        self.tab_tpls.Clear();
        // Only eggs without a parent get a tab, and no more than tab_panel has children. The slot
        // is both the child's place and the tab's index.
        var roots = HatchConfigCategory.Instance.GetAll().Values.Where(egg => egg.parent <= 0);
        foreach (var (slot, egg) in roots.Take(self.tab_panel.ChildCount).Index())
        {
            var tab = await self.ui.AddTpl<UIHatchTabItemTpl>(self.tab_panel.Child(slot));
            tab.Bind(new(slot, egg.id, () => self.Select(slot)));
            self.tab_tpls.Add(tab);
        }
    }

    public override Task BeforeShow(UIHatchPage self, IUIParam? param)
    {
        // The HatchAddScore handler leaves the effect active if its wait is cancelled, so each
        // showing starts with it off.
        self.fx_ui_money_02.Node.Active = false;
        // StartingTab needs at least one tab. False sorts before true, so held eggs win, then the
        // lowest cid: with 0, 3 and 5 eggs in order of cid, the second is chosen.
        return self.Select(self.StartingTab());
    }

    public override Task AfterHide(UIHatchPage self)
    {
        // Otherwise a fill still under way could call UpdateView on the hidden page.
        Tweens.Kill(self.img_progress);
        return Task.CompletedTask;
    }
}

public sealed class UIHatchPage_HatchOpenEgg : AUIEvent<UIHatchPage, HatchOpenEgg>
{
    protected override Task Run(UIHatchPage ui, HatchOpenEgg args)
    {
        // Taken now, because the callback runs only after the hatch window has hidden, and the
        // page may be gone by then.
        var token = ui.ui.token;
        // The count drops at once, while the score waits for the callback.
        ui.UpdateEggs();
        return UIComponent.Instance.Open<UIHatchOpenWindow>(new UIHatchOpenWindow.OpenParam(args.cid, args.count, args.things, () =>
        {
            if (!token.IsCancellationRequested) ui.UpdateScore(show_anim: true);
        }));
    }
}

public sealed class UIHatchPage_HatchAddScore : AUIEvent<UIHatchPage, HatchAddScore>
{
    protected override Task Run(UIHatchPage ui, HatchAddScore args)
    {
        var effect = ui.fx_ui_money_02;
        ui.ui.Latest(effect, async token =>
        {
            effect.Node.Active = true;
            await Wait.Seconds(effect.Length, token);
            effect.Node.Active = false;
        }).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}

public sealed class UIHatchPage_HatchCostScore : AUIEvent<UIHatchPage, HatchCostScore>
{
    protected override Task Run(UIHatchPage ui, HatchCostScore args)
    {
        ui.Update();
        return Task.CompletedTask;
    }
}

[UILink(LinkType.Hatch)]
public sealed class UILink_Hatch_Handler : AUILinkHandler
{
    public override Task Handle(LinkTypeParam? param) => UIComponent.Instance.Push<UIHatchPage>();
}
