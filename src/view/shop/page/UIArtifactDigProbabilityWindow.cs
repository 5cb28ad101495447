/*
 * Lists the artifacts in the dig's reward pool, each with a chance worked out from its weight
 * whenever the window is about to be shown.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a dig can bring, and how likely each artifact is.</summary>
[UIAlias]
public sealed class UIArtifactDigProbabilityWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Scroll_Area")] public ScrollView scroll_area;
}

public static class UIArtifactDigProbabilityWindowSystem
{
    public static Task UpdateView(this UIArtifactDigProbabilityWindow self)
    {
        var pool = RewardPoolConfigCategory.Instance.GetPoolCfgs(GlobalConfigCategory.Single.artifact_reward_pool);
        // Rows without a reward count here although the list leaves them out, so the chances shown
        // can add up to less than 100. A weight of 1 in a total of 3 gives 10000 / 3 = 3333 and so
        // 33.33. The long factor keeps large weights from overflowing, and a total of 0 gives 0
        // instead of a division by zero.
        var total = pool.Sum(row => row.weight);
        // Cut off, not rounded: no chance is shown higher than it is.
        var rows =
            from row in pool
            where row.reward is [_, ..]
            select new UIArtifactDigProbabilityItemTpl.OpenParam(row.reward[0], total == 0 ? 0 : row.weight * 10000L / total / 100f);
        return self.ui.ReplaceTpls<UIArtifactDigProbabilityItemTpl>(
            self.scroll_area.Content!, rows, nameof(UIArtifactDigProbabilityItemTpl));
    }

    public static Task OnClickBtn_Close(this UIArtifactDigProbabilityWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIArtifactDigProbabilityWindowLifeCycle : ATutorialLifeCycle<UIArtifactDigProbabilityWindow>
{
    public override Task BeforeShow(UIArtifactDigProbabilityWindow self, IUIParam? param) => self.UpdateView();
}
