/*
 * Draws one mainline mission as a row with its progress, first reward and a button that fits its
 * state. BeforeShow passes the parameters to Show, which sets everything once and keeps config for
 * the two click handlers. One handler claims the reward, and the other closes the window around
 * the row and follows the mission's link.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One mission of a mainline step. It is drawn once; its window makes new rows when something changes.</summary>
[UIAlias]
public sealed class UIMainlineMissionItemTpl : Entity
{
    [Ref, Click] public Button btn_link;
    [Ref, Click] public Button btn_operation;
    [Ref] public CanvasGroup canvas_group;
    [Ref] public GameObjectGroup lock_control;
    [Ref("Award_Container")] public Node award_container;
    [Ref] public Image btn_done;
    [Ref] public Node btn_operation_bg;
    [Ref("Slider_prograss")] public Slider slider_prograss;
    [Ref("Text_progress")] public Text text_progress;
    [Ref("Text_title")] public Text text_title;
    [Ref("Text_unlock")] public Text text_unlock;

    public MissionConfig config;

    /// <param name="done">The mission belongs to a step that the player has left behind.</param>
    public sealed record OpenParam(MissionConfig config, bool done) : IUIParam;
}

public static class UIMainlineMissionItemTplSystem
{
    public static Task Show(this UIMainlineMissionItemTpl self, MissionConfig config, bool done)
    {
        var (missions, rules, category) = (MissionComponent.Instance, UnlockRuleComponent.Instance, config.Category());
        var (current, target) = config.Progress();
        // A step left behind always reads as full: a counter at 3 of 10 is shown as 10 of 10.
        if (done) current = target;
        (self.config, self.text_title.Value) = (config, config.Title());
        self.text_progress.Value =
            $"{NewNumberFormatUtil.FromNumber(current, NumberFormatType.UNIT)}/{NumberFormatUtil.FromNumber(target)}";
        // A target of zero counts as full instead of being divided by. The cast keeps the
        // fraction, so 3 of 10 gives 0.3 and not 0.
        self.slider_prograss.Value = target == 0 ? 1 : (float)current / target;
        self.text_unlock.Value = string.Join(',', category.unlock_rule.Where(rule => !rules.Check(rule)).Select(rules.Format));

        // Open means neither claimed nor part of a past step. An open row at 10 of 10 offers the
        // claim button, and at 3 of 10 the link button if its category has a link; a row that
        // isn't open shows only the done mark.
        var open = !done && missions.GetState(config.id) == MissionState.NONE;
        self.lock_control.SetIndex(missions.IfUnlock(config) ? 0 : 1);
        self.btn_done.Node.Active = !open;
        self.btn_operation_bg.Active = open;
        self.btn_operation.Node.Active = open && current >= target;
        self.btn_link.Node.Active = open && current < target && category.link != LinkType.None;
        // However many rewards the config lists, only the first gets a cell.
        return self.ui.ReplaceTpls<UIThingTpl>(self.award_container, config.reward.Take(1), "thing");
    }

    public static async Task OnClickbtn_operation(this UIMainlineMissionItemTpl self)
    {
        // The sound is played only when the claim returns true.
        if (await Game.Scene.GetComponent<MainlineComponent>().GetMissionAward(self.config.id))
            AudioComponent.Play(SoundType.outgame_quest_check);
    }

    public static async Task OnClickbtn_link(this UIMainlineMissionItemTpl self)
    {
        var category = self.config.Category();
        // Tested before the close, so a mission without a link leaves its window open.
        if (category.link == LinkType.None) return;
        await UIComponent.Instance.Close((UIBase)self.ui.Domain);
        await UILinkHelper.Open(category.link, category.link_param);
    }
}

public sealed partial class UIMainlineMissionItemTplLifeCycle
    : ATutorialLifeCycle<UIMainlineMissionItemTpl, UIMainlineMissionItemTpl.OpenParam>
{
    public override Task BeforeShow(UIMainlineMissionItemTpl self, UIMainlineMissionItemTpl.OpenParam param) =>
        self.Show(param.config, param.done);
}
