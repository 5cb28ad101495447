/*
 * Shows where the player stands on the mainline and lets him act on it. Refresh takes the first
 * unclaimed mission of the current step, switches on one of four states and stores the step and
 * mission in the entity. The tap handlers work on these stored values, but compare them with the
 * live data before they claim or move on. Claims and steps go through MainlineComponent, and the
 * two listeners at the end call Refresh when missions or the mainline change.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The next thing to do on the mainline: a mission, its reward, the next step, or nothing any more.</summary>
[UIAlias]
public sealed class UIMainlineEntryTpl : Entity
{
    [Ref] public Node state_mission;
    [Ref] public Node state_mission_award;
    [Ref] public Node state_nextstep;
    [Ref] public Node state_complete;
    [Ref("Text_mission_title")] public Text text_mission_title;
    [Ref("Text_mission_progress")] public Text text_mission_progress;
    [Ref] public Node group_has_next;
    [Ref] public Node group_no_next;
    [Ref] public Node next_step_tpl;
    [Ref] public Node group_award;
    [Ref] public Image img_icon;
    [Ref("Text_count")] public Text text_count;
    [Ref, Click] public Button btn_link;
    [Ref, Click] public Button btn_link_tutorial;
    [Ref] public Button btn_tbd;
    [Ref, Click] public Empty4Raycast btn_mission_award;
    [Ref, Click] public Empty4Raycast btn_next_step;
    [Ref, Click] public Empty4Raycast btn_open_window_1;
    [Ref, Click] public Empty4Raycast btn_open_window_2;

    public UIMainlineStepTpl next_step;
    /// <summary>
    /// The step as last drawn, which may lag behind the live state. OnClickbtn_next_step compares
    /// the two.
    /// </summary>
    public MainlineConfig? mainline_config;

    /// <summary>Null when all missions of the step are claimed.</summary>
    public MissionConfig? unreceived_mission_config;
}

public static class UIMainlineEntryTplSystem
{
    private static MainlineComponent Mainline => MainlineComponent.Instance;

    public static async Task Refresh(this UIMainlineEntryTpl self)
    {
        // Without mainline data, or without a config for its step, the entry stays as it was.
        if (Mainline.mainline is not { } state || MainlineConfigCategory.Instance.Get(state.step) is not { } step) return;
        var missions = MissionComponent.Instance;
        // The list is given back when the method ends, so only the row found in it is kept.
        using var shown = missions.GetSortedShowConfigs(step.mission_group);
        var mission = shown.List.Find(row => missions.GetState(row.id) != MissionState.AWARD_RECEIVED);
        var next = MainlineConfigCategory.Instance.Get(step.next);
        // Without a mission both numbers are 0. As 0 >= 0 would look like a finished mission, the
        // states below test for the mission first.
        var (current, target) = mission?.Progress() ?? default;
        self.mainline_config = step;
        self.unreceived_mission_config = mission;

        // Exactly one of the four states is on. Progress 3 of 5 shows the mission, 5 of 5 its
        // award. With all missions claimed it is the next step, unless there is none and the
        // step's award has been received. So the last step stays in that state until its award is
        // claimed.
        self.state_mission.Active = mission != null && current < target;
        self.state_mission_award.Active = mission != null && current >= target;
        self.state_complete.Active = mission == null && next == null && state.received;
        self.state_nextstep.Active = mission == null && !self.state_complete.Active;
        self.group_has_next.Active = next != null;
        self.group_no_next.Active = next == null;
        if (mission != null) self.ShowMission(mission, current, target);
        else if (next != null) await self.next_step.Show(next);

        // Only the first reward is shown, from the mission or, without one, from the step. An
        // empty list gives null, which hides the group and leaves the count blank.
        var award = (mission?.reward ?? step.award).FirstOrDefault();
        self.group_award.Active = award != null && !self.state_complete.Active;
        self.text_count.Value = $"{award?.GetCount()}";
        await self.img_icon.ShowAsync(self, award?.GetIcon());
    }

    /// <summary>
    /// The link is tested before the lock, so a mission that leads nowhere raises no alert about an
    /// unlock rule.
    /// </summary>
    public static Task OnClickbtn_link(this UIMainlineEntryTpl self) =>
        self.unreceived_mission_config?.Category() is { link: not LinkType.None } category && IsUnlockedOrAlert(category)
            ? UILinkHelper.Open(category.link, category.link_param)
            : Task.CompletedTask;

    public static Task OnClickbtn_link_tutorial(this UIMainlineEntryTpl self)
    {
        // It looks for the button on the page, whose lock this tap holds.
        if (self.unreceived_mission_config is { } mission && IsUnlockedOrAlert(mission.Category()))
            self.LeadToMission(mission.tutorial).ForgetLog(nameof(TutorialSoft));
        // Ends the tap at once, while LeadToMission runs on by itself.
        return Task.CompletedTask;
    }

    public static async Task OnClickbtn_mission_award(this UIMainlineEntryTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // While a picture loads, the entry still shows what he has just claimed.
        if (self.unreceived_mission_config is { } mission && MissionComponent.Instance.GetState(mission.id) != MissionState.AWARD_RECEIVED
            && IsUnlockedOrAlert(mission.Category()))
            await Mainline.GetMissionAward(mission.id);
    }

    public static async Task OnClickbtn_next_step(this UIMainlineEntryTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // The same holds for the step that he has just left.
        if (Mainline.mainline?.step != self.mainline_config?.id) return;
        // Moving on without the award would lose it.
        if (Mainline.mainline is { received: false } && !await Mainline.GetStepAward()) return;
        // On the last step the tap only claims the award, since next is not above 0. A missing
        // config fails the comparison as well.
        if (self.mainline_config?.next > 0) await Mainline.NextStep();
    }

    public static Task OnClickbtn_open_window_1(this UIMainlineEntryTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return UIComponent.Instance.Open<UIMainlineWindow>();
    }

    public static Task OnClickbtn_open_window_2(this UIMainlineEntryTpl self) => self.OnClickbtn_open_window_1();

    private static async Task LeadToMission(this UIMainlineEntryTpl self, TutorialGroup lesson)
    {
        // Without a hand to show, the button would do nothing.
        if (!await TutorialSoft.Lead(lesson)) await self.OnClickbtn_link();
    }

    private static void ShowMission(this UIMainlineEntryTpl self, MissionConfig mission, long current, long target)
    {
        // A tutorial goes before a link, and the third button shows only if there is neither. So
        // one of the three is visible at a time.
        var is_guided = mission.tutorial != TutorialGroup.None;
        var has_link = mission.Category().link != LinkType.None;
        self.text_mission_title.Value = mission.Title();
        self.text_mission_progress.Value = $"(<color=red>{current}</color>/{target})";
        self.btn_link_tutorial.Node.Active = is_guided;
        self.btn_link.Node.Active = !is_guided && has_link;
        self.btn_tbd.Node.Active = !is_guided && !has_link;
    }

    private static bool IsUnlockedOrAlert(MissionConditionTypeConfig category)
    {
        var rules = UnlockRuleComponent.Instance;
        // Takes the first rule that isn't met, in the order of the config, and names only that one
        // in the alert. An empty list of rules counts as unlocked.
        if (category.unlock_rule.Where(rule => !rules.Check(rule)).ToArray() is not [var unmet, ..]) return true;
        UIUtils.AutoAlert(rules.Format(unmet));
        return false;
    }
}

public sealed partial class UIMainlineEntryTplLifeCycle : ATutorialLifeCycle<UIMainlineEntryTpl>
{
    public override async Task AwakeAfterBinding(UIMainlineEntryTpl self)
    {
        self.unreceived_mission_config = null;
        self.mainline_config = null;
        // Refresh calls Show on this template when a step has no open mission, so it has to exist
        // before the first Refresh.
        self.next_step = await self.ui.AddTpl<UIMainlineStepTpl>(self.next_step_tpl);
    }

    public override Task BeforeShow(UIMainlineEntryTpl self, IUIParam? param) => self.Refresh();
}

/// <summary>
/// The event's content isn't used, because Refresh reads missions and mainline afresh. The listener
/// below does the same for mainline updates.
/// </summary>
public sealed class UIMainlineEntryTpl_MissionChangeEvent_Listener : AUIEvent<UIMainlineEntryTpl, MissionChangeEvent>
{
    protected override Task Run(UIMainlineEntryTpl ui, MissionChangeEvent args) => ui.Refresh();
}

public sealed class UIMainlineEntryTpl_MainlineChangeEvent_Listener : AUIEvent<UIMainlineEntryTpl, MainlineDataUpdateEvent>
{
    protected override Task Run(UIMainlineEntryTpl ui, MainlineDataUpdateEvent args) => ui.Refresh();
}
