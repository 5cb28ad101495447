/*
 * Draws a mission's progress, state and rewards from a MissionStatus taken afresh on each Show.
 * The state decides which of the claim button, the link button, the incomplete mark and the done
 * flag appear. Points are split from the other rewards and shown as a number. The click handlers
 * work on the config that Show stored.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One mission of the seven days, with the points that it pays beside its other rewards.</summary>
[UIAlias]
public sealed class UISevenDayTaskItemTpl : Entity
{
    [Ref] public Node btn_incomplete;
    [Ref, Click] public Button btn_link;
    [Ref, Click] public Button btn_operation;
    [Ref] public GameObjectGroup lock_control;
    [Ref("Award_Container")] public Node award_container;
    [Ref] public Node flag_done;
    [Ref("Slider_prograss")] public Slider slider_prograss;
    [Ref("Text_point")] public Text text_point;
    [Ref("Text_prograss")] public Text text_prograss;
    [Ref("Text_title")] public Text text_title;
    [Ref("Text_unlock")] public Text text_unlock;

    public MissionConfig config;

    public sealed record OpenParam(MissionConfig config) : IUIParam;
}

public static class UISevenDayTaskItemTplSystem
{
    public static Task Show(this UISevenDayTaskItemTpl self, MissionConfig config)
    {
        var status = MissionStatus.Of(config);
        self.config = config;
        status.Show(self.text_title, self.text_prograss, self.slider_prograss, self.lock_control, self.text_unlock);
        var progress = $"({status.progress_text})";
        // Has to follow status.Show, which is handed the same text, or the brackets and the colour
        // could be overwritten. At 3 of 5 the text keeps its own colour; from 5 of 5 on it is
        // green.
        self.text_prograss.Value = status.current < status.target ? progress : $"<color=green>{progress}</color>";
        self.flag_done.Active = status.is_claimed;
        self.btn_operation.Node.Active = status.can_claim;
        // A mission under way gets exactly one of these two: the link button if there is somewhere
        // to go, otherwise the incomplete mark.
        self.btn_link.Node.Active = status is { is_under_way: true, has_link: true };
        self.btn_incomplete.Active = status is { is_under_way: true, has_link: false };

        // A lookup gives an empty sequence for a missing key, so a mission without points, or with
        // nothing else, needs no check. Without points the text is 0.
        var is_points = config.reward.ToLookup(thing => thing.thing_type == ThingType.Active);
        self.text_point.Value = $"{is_points[true].LastOrDefault()?.GetCount() ?? 0}";
        return self.ui.ReplaceTpls<UIThingTpl>(self.award_container, is_points[false], "thing");
    }

    public static Task OnClickbtn_operation(this UISevenDayTaskItemTpl self) => MissionComponent.Instance.GetAward(self.config.id);

    public static Task OnClickbtn_link(this UISevenDayTaskItemTpl self) => self.GoToMission(self.config);
}

public sealed partial class UISevenDayTaskItemTplLifeCycle : ATutorialLifeCycle<UISevenDayTaskItemTpl, UISevenDayTaskItemTpl.OpenParam>
{
    public override Task BeforeShow(UISevenDayTaskItemTpl self, UISevenDayTaskItemTpl.OpenParam param) => self.Show(param.config);
}
