/*
 * Shows two tables of the recruit's reward pool, one by weight and one without. Both are made from
 * the same rows when the window is bound, and not again at each showing; the buttons only close
 * the window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>How likely each reward is to set off, and to arrive.</summary>
[UIAlias]
public sealed class UIRecruitProbabilityWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref] public Node prob_area;
    [Ref] public Node weight_area;

    public UICommonProbabilityTpl select_prob_tpl;
    public UICommonProbabilityTpl get_prob_tpl;
}

public static class UIRecruitProbabilityWindowSystem
{
    public static Task OnClickBtn_Close(this UIRecruitProbabilityWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_LittleClose(this UIRecruitProbabilityWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIRecruitProbabilityWindowLifeCycle : ATutorialLifeCycle<UIRecruitProbabilityWindow>
{
    public override async Task AwakeAfterBinding(UIRecruitProbabilityWindow self)
    {
        // The rows come from the single recruit's display pool, and its config row must exist. The
        // tenfold recruit has no table of its own here.
        var rows = RewardPoolConfigCategory.Instance.GetPoolCfgs(RecruitConfigCategory.Instance.Get(RecruitType.One)!.display_pool);
        self.select_prob_tpl = await Add(self.weight_area, use_weight: true);
        self.get_prob_tpl = await Add(self.prob_area, use_weight: false);

        // Both tables go through this one helper and differ only in their area and in use_weight,
        // so a change to the rows reaches both alike.
        Task<UICommonProbabilityTpl> Add(Node area, bool use_weight) =>
            self.ui.AddTpl<UICommonProbabilityTpl>(area, new UICommonProbabilityTpl.OpenParam(rows, use_weight));
    }
}
