/*
 * Draws one mission row with its progress, first reward and at most the buttons that its status
 * allows. BeforeShow passes the config and the done flag to Show, which works out a status and
 * sets every part of the row from it. Show also stores the config, which both click handlers need
 * later.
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
    [Ref] public GameObjectGroup lock_control;
    [Ref("Award_Container")] public Node award_container;
    [Ref] public Node btn_done;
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
        var status = MissionStatus.Of(config);
        // For a step left behind the status is overridden as full and claimed, whatever is stored:
        // 3 of 10 becomes 10 of 10. This has to come before the lines below, which all read
        // status.
        if (done) status = status with { current = status.target, is_claimed = true };
        self.config = config;
        status.Show(self.text_title, self.text_progress, self.slider_prograss, self.lock_control, self.text_unlock);
        self.btn_done.Active = status.is_claimed;
        self.btn_operation_bg.Active = !status.is_claimed;
        self.btn_operation.Node.Active = status.can_claim;
        self.btn_link.Node.Active = status is { is_under_way: true, has_link: true };
        // The row has room for one reward, so entries after the first are not drawn.
        return self.ui.ReplaceTpls<UIThingTpl>(self.award_container, config.reward.Take(1), "thing");
    }

    /// <summary>
    /// Claims by the id stored in Show. The row does not redraw itself here; that is left to its
    /// window.
    /// </summary>
    public static Task OnClickbtn_operation(this UIMainlineMissionItemTpl self) =>
        MainlineComponent.Instance.GetMissionAward(self.config.id).ChimeOnSuccess();

    public static Task OnClickbtn_link(this UIMainlineMissionItemTpl self) => self.GoToMission(self.config);
}

public sealed partial class UIMainlineMissionItemTplLifeCycle
    : ATutorialLifeCycle<UIMainlineMissionItemTpl, UIMainlineMissionItemTpl.OpenParam>
{
    public override Task BeforeShow(UIMainlineMissionItemTpl self, UIMainlineMissionItemTpl.OpenParam param) =>
        self.Show(param.config, param.done);
}
