/*
 * Draws the chain of titles and lets the player look at one step while standing on another. Init
 * builds the medals from the step table. ShowCurrentStep then either goes to the player's step
 * through Show, which highlights, scrolls and refreshes, or keeps the chosen one through Refresh.
 * Refresh picks the visible group and lets OnMissionUpdate fill in the missions. Taps on medals,
 * new player data and mission changes re-enter through the two listeners and the ShowMissionUI
 * attribute, with my_mainline_config and select_config holding the state between calls.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The chain of titles: each step's bonuses and missions, the current one's award, and the way to the next.</summary>
[UIAlias]
[ShowMissionUI(typeof(UIMainlineWindowSystem), nameof(UIMainlineWindowSystem.OnMissionUpdate))]
public sealed class UIMainlineWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Button bg_btn;
    [Ref("Btn_close"), Click] public Button btn_close;
    [Ref, Click] public Button btn_upgrade_disable;
    [Ref, Click] public Button btn_upgrade_enable;
    [Ref, Click] public ButtonWithAttachment btn_step_award;
    [Ref("Content_missions")] public Node content_missions;
    [Ref("Content_steps")] public Node content_steps;
    [Ref("awardEnable_Effect")] public Node awardenable_effect;
    [Ref] public Node img_award_reddot;
    [Ref("Subgroup_Progress")] public Node subgroup_progress;
    [Ref("Group_Done")] public Node group_done;
    [Ref("Group_During")] public Node group_during;
    [Ref("Group_Lock")] public Node group_lock;
    [Ref("Subgroup_Progress_Done")] public Node subgroup_progress_done;
    [Ref("step_ScrollView")] public ScrollView step_scrollview;
    [Ref("Slider_progress")] public Slider slider_progress;
    [Ref] public Slider step_prograss;
    [Ref] public Text text_atk;
    [Ref] public Text text_crit;
    [Ref] public Text text_crit_growth;
    [Ref] public Text text_progress;

    /// <summary>
    /// The medals in chain order. ScrollTo and ShareOfTrack take step n to be at index n - 1, so
    /// the ids must run 1, 2, 3 and so on along the chain.
    /// </summary>
    public UIMainlineStepTpl[] step_tpls = [];
    /// <summary>
    /// The player's own step and the one being looked at. Both are null until Refresh has run,
    /// which ShowCurrentStep takes to mean that nothing has been drawn yet.
    /// </summary>
    public MainlineConfig? my_mainline_config, select_config;

    public int total_step => step_tpls.Length;
}

public static class UIMainlineWindowSystem
{
    private const double ScrollSeconds = 0.3;

    private static MainlineComponent Mainline => MainlineComponent.Instance;

    public static async Task Init(this UIMainlineWindow self)
    {
        var steps = new List<UIMainlineStepTpl.OpenParam>();
        var rows = MainlineConfigCategory.Instance;
        // Follows next from step 1 until the table has no such row; a last step has next 0. A
        // chain that led back to an earlier step would never end here.
        for (var step = rows.Get(1); step != null; step = rows.Get(step.next)) steps.Add(new UIMainlineStepTpl.OpenParam(step));
        if (steps.Count == 0) Log.Error("Mainline 找不到起始 step config");
        // Clearing both makes the following ShowCurrentStep go through Show, so that the new
        // medals get their highlight and the list its position.
        self.my_mainline_config = null;
        self.select_config = null;
        self.step_tpls = await self.ui.ReplaceTpls<UIMainlineStepTpl>(self.content_steps, steps, "step");
    }

    /// <summary>Goes to the player's step when the window opens and whenever he rises. Else he keeps his choice and his place.</summary>
    public static Task ShowCurrentStep(this UIMainlineWindow self)
    {
        if (Mainline.mainline is not { } mainline) return Task.CompletedTask;
        // The patterns fail on a null config, so the first drawing goes to Show. Later, a player
        // still on step 4 who looks at step 2 gets Refresh(2); once he reaches step 5 he is taken
        // there.
        return self is { my_mainline_config.id: var known, select_config.id: var selected } && known == mainline.step
            ? self.Refresh(selected)
            : self.Show(mainline.step, tween: false);
    }

    public static Task Show(this UIMainlineWindow self, int step, bool tween)
    {
        foreach (var tpl in self.step_tpls) tpl.Select(step);
        self.ScrollTo(step, tween);
        return self.Refresh(step);
    }

    private static async Task Refresh(this UIMainlineWindow self, int step)
    {
        if (Mainline.mainline is not { } mainline) return;
        var rows = MainlineConfigCategory.Instance;
        self.my_mainline_config = rows.Get(mainline.step);
        self.select_config = rows.Get(step);
        // An id without a row in the table ends the drawing here, and the window keeps what it
        // showed.
        if (self is not { my_mainline_config: { } mine, select_config: { } selected }) return;

        selected._ShowAttr(self.text_atk, self.text_crit, self.text_crit_growth);
        // The bar follows the player's own step, not the selected one: it ends under his medal, or
        // is full on the last step.
        self.step_prograss.Value = mine.next == 0 ? 1 : self.ShareOfTrack(mine.id);
        // Finished means the last step with its award received, and then group_done hides the
        // other two groups whichever step is selected. Otherwise, for a player on step 4, step 5
        // shows the lock, step 4 its progress and step 3 the done mark.
        var is_finished = mainline.received && mine.next == 0;
        self.group_done.Active = is_finished;
        self.group_lock.Active = !is_finished && step > mine.id;
        self.group_during.Active = !is_finished && step <= mine.id;
        self.subgroup_progress_done.Active = step < mine.id;
        self.subgroup_progress.Active = step == mine.id;
        // This comes last, because OnMissionUpdate tests group_during and the rows read
        // subgroup_progress_done, both set just above.
        await self.OnMissionUpdate();
    }

    public static Task OnMissionUpdate(this UIMainlineWindow self)
    {
        // Mission changes also lead here directly, so it checks for itself that missions are on
        // view and that the selected step has a group of them.
        if (!self.group_during.Active || self.select_config is not { mission_group: not MissionGroup.None } step) return Task.CompletedTask;
        // The progress and the award belong to the player's own step; for another one just the
        // mission rows are drawn.
        if (step == self.my_mainline_config) self._RefreshMissionStepProgress(step);
        return self._RefreshMission(step);
    }

    /// <summary>Writes a step's three bonuses, which the table holds in tenths of a percent.</summary>
    public static void _ShowAttr(this MainlineConfig step, Text atk, Text crit, Text crit_growth)
    {
        atk.Value = Percent(step.atk);
        crit.Value = Percent(step.crit);
        crit_growth.Value = Percent(step.crit_growth);

        // Dividing by a float keeps the tenth, so 125 becomes 12.5%. The invariant culture writes
        // a point whatever the device's language.
        static string Percent(int tenths) => FormattableString.Invariant($"{tenths / 10f:F1}%");
    }

    public static Task OnClickbtn_step_award(this UIMainlineWindow self)
    {
        // The red dot doubles as the flag for an award that is ready, as set in
        // _RefreshMissionStepProgress. Without it the tap previews the selected step's award.
        if (self.img_award_reddot.Active) return Mainline.GetStepAward();
        if (self.select_config is not { } step) return Task.CompletedTask;
        var preview = new UICommonRewardPreviewWindow.OpenParam(step.award, new LocalizeKey("{0}奖励").Format(step.name));
        return UIComponent.Instance.Open<UICommonRewardPreviewWindow>(preview);
    }

    public static Task OnClickbtn_upgrade_enable(this UIMainlineWindow self) => Mainline.NextStep();

    public static void OnClickbtn_upgrade_disable(this UIMainlineWindow self) => UIUtils.AutoAlert("完成所有阶段任务并领取奖励后才可晋升".Text());

    public static Task OnClickBg_Btn(this UIMainlineWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_close(this UIMainlineWindow self) => UIComponent.Instance.Close(self.ui);

    private static Task _RefreshMission(this UIMainlineWindow self, MainlineConfig step) =>
        self.ui.ShowMissions<UIMainlineMissionItemTpl>(
            self.content_missions, step.mission_group, row =>
                new UIMainlineMissionItemTpl.OpenParam(row, self.subgroup_progress_done.Active));

    private static void _RefreshMissionStepProgress(this UIMainlineWindow self, MainlineConfig step)
    {
        // The list is disposed when the method ends, so nothing may hold on to it. The count below
        // is taken at once.
        using var missions = MissionComponent.Instance.GetShowConfigs(step.mission_group);
        var claimed = missions.List.Count(row => MissionComponent.Instance.GetState(row.id) == MissionState.AWARD_RECEIVED);
        // A group without missions counts as complete, which also avoids dividing zero by zero.
        // With 2 of 5 claimed the bar stands at 0.4.
        self.slider_progress.Value = missions.Count == 0 ? 1 : (float)claimed / missions.Count;
        self.text_progress.Value = $"{claimed}/{missions.Count}";

        // Three states follow. With missions still unclaimed, the disabled upgrade button and the
        // award button show; with all claimed and the award waiting, the effect and red dot join
        // them; with the award received, the enabled upgrade button takes their place.
        var all = claimed == missions.Count;
        var received = Mainline.mainline is { received: true };
        self.btn_upgrade_enable.Node.Active = all && received;
        self.btn_upgrade_disable.Node.Active = self.btn_step_award.active = !(all && received);
        self.awardenable_effect.Active = self.img_award_reddot.Active = all && !received;
    }

    private static void ScrollTo(this UIMainlineWindow self, int step, bool tween)
    {
        // The medals are laid out now, so that the scroll position applies to their real width and
        // ShareOfTrack, reached later through Refresh, reads their real places.
        Layout.Rebuild(self.content_steps);
        // A scroll still running would go on moving the list away from the new position.
        Tweens.Kill(self.step_scrollview);
        // Step 1 gives 0 and the last step 1; step 3 of 5 gives 2/4 = 0.5. Max keeps a chain of
        // one step from dividing by zero.
        var position = (step - 1f) / Math.Max(self.total_step - 1, 1);
        if (tween) self.step_scrollview.ScrollTo(new Vector2(position, 0), ScrollSeconds);
        else self.step_scrollview.HorizontalNormalizedPosition = position;
    }

    /// <summary>
    /// Takes the centre of the step's medal, measured from the track's pivot, as a share of the
    /// track's width, and adds the pivot to count from the left edge. With width 1000, pivot 0.5
    /// and a centre at -250 it gives -0.25 + 0.5 = 0.25.
    /// </summary>
    private static float ShareOfTrack(this UIMainlineWindow self, int step)
    {
        var medal = self.step_tpls[step - 1].ui.gameobject;
        var track = self.content_steps;
        return (medal.LocalPosition.X + medal.Rect.Centre.X) / track.Size.X + track.Pivot.X;
    }
}

public sealed partial class UIMainlineWindowLifeCycle : ATutorialLifeCycle<UIMainlineWindow>
{
    public override Task AwakeAfterBinding(UIMainlineWindow self) => self.Init();

    public override Task AfterShow(UIMainlineWindow self, IUIParam? param) =>
        // A load announces itself, and the window listens to that.
        MainlineComponent.Instance is { mainline: null } unknown ? unknown.Load() : self.ShowCurrentStep();
}

public sealed class UIMainlineWindow_MainlineStepSelectEvent_Listener : AUIEvent<UIMainlineWindow, MainlineStepSelectEvent>
{
    /// <summary>
    /// The medals of the promotion window publish the same event, so a selection need not come from
    /// this window's own list.
    /// </summary>
    protected override Task Run(UIMainlineWindow ui, MainlineStepSelectEvent args) => ui.Show(args.step, tween: true);
}

public sealed class UIMainlineWindow_MainlineChangeEvent_Listener : AUIEvent<UIMainlineWindow, MainlineDataUpdateEvent>
{
    protected override Task Run(UIMainlineWindow ui, MainlineDataUpdateEvent args) => ui.ShowCurrentStep();
}
