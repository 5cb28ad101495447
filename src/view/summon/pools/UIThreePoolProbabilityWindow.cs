/*
 * Shows the odds of one pool. The opener passes the pool id in OpenParam, and AfterShow gives it
 * to ShowPoolOdds together with rare_group, the node for the rows. Both buttons close the window
 * in the same way.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The chances with which each slot of the three-pool is dealt, by rarity.</summary>
[UIAlias]
public sealed class UIThreePoolProbabilityWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref] public Node rare_group;

    /// <summary>
    /// The life cycle is typed with this record, so whoever opens the window has to supply the pool
    /// id.
    /// </summary>
    public sealed record OpenParam(int pool_id) : IUIParam;
}

public static class UIThreePoolProbabilityWindowSystem
{
    public static Task OnClickBtn_Close(this UIThreePoolProbabilityWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_LittleClose(this UIThreePoolProbabilityWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIThreePoolProbabilityWindowLifeCycle
    : ATutorialLifeCycle<UIThreePoolProbabilityWindow, UIThreePoolProbabilityWindow.OpenParam>
{
    public override Task AfterShow(UIThreePoolProbabilityWindow self, UIThreePoolProbabilityWindow.OpenParam param) =>
        self.ui.ShowPoolOdds(self.rare_group, param.pool_id);
}
