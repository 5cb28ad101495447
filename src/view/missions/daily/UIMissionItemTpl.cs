/*
 * Draws one mission row and answers its two buttons. BeforeShow hands the mission's config to
 * Show, which takes one status reading and sets the texts, slider, lock and state nodes from it.
 * Show also stores the config, and the click handlers work from that stored value, so a tap relies
 * on Show having run first.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One mission of the mission window. It is drawn once; its panel makes new rows when something changes.</summary>
[UIAlias]
public sealed class UIMissionItemTpl : Entity
{
    [Ref, Click] public Button btn_link;
    [Ref, Click] public Button btn_operation;
    [Ref] public GameObjectGroup lock_control;
    [Ref("Award_Container")] public Node award_container;
    [Ref] public Node btn_link_bg;
    [Ref] public Node btn_operation_bg;
    [Ref] public Node flag_done;
    [Ref("Slider_prograss")] public Slider slider_prograss;
    [Ref("Text_prograss")] public Text text_prograss;
    [Ref("Text_title")] public Text text_title;
    [Ref("Text_unlock")] public Text text_unlock;
    [Ref] public Node text_under_way;

    public MissionConfig config;

    public sealed record OpenParam(MissionConfig config) : IUIParam;
}

public static class UIMissionItemTplSystem
{
    public static Task Show(this UIMissionItemTpl self, MissionConfig config)
    {
        var status = MissionStatus.Of(config);
        self.config = config;
        status.Show(self.text_title, self.text_prograss, self.slider_prograss, self.lock_control, self.text_unlock);
        // The claimed mark and the claim button's node follow the status as it was read above;
        // nothing here redraws them after a claim.
        self.flag_done.Active = status.is_claimed;
        self.btn_operation_bg.Active = status.can_claim;
        // For a mission under way, has_link picks between the link button and the plain text, so
        // the two are never shown together; otherwise both are hidden.
        self.btn_link_bg.Active = status is { is_under_way: true, has_link: true };
        self.text_under_way.Active = status is { is_under_way: true, has_link: false };
        // Only the first reward is drawn, and an empty list leaves no reward row to make.
        return self.ui.ReplaceTpls<UIThingTpl>(self.award_container, config.reward.Take(1), "thing");
    }

    public static Task OnClickbtn_operation(this UIMissionItemTpl self) =>
        MissionComponent.Instance.GetAward(self.config.id).ChimeOnSuccess();

    public static Task OnClickbtn_link(this UIMissionItemTpl self) => self.GoToMission(self.config);
}

public sealed partial class UIMissionItemTplLifeCycle : ATutorialLifeCycle<UIMissionItemTpl, UIMissionItemTpl.OpenParam>
{
    public override Task BeforeShow(UIMissionItemTpl self, UIMissionItemTpl.OpenParam param)
    {
        self.Identify("task", param.config.id);
        return self.Show(param.config);
    }
}
