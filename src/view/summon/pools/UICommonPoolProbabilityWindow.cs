using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The chances of the permanent or a rate-up pool, by rarity.</summary>
[UIAlias]
public sealed class UICommonPoolProbabilityWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref] public Node rare_group;

    /// <param name="up_hero">Where there are any, the only mythic heroes of the pool.</param>
    public sealed record OpenParam(int reward_pool_id, IReadOnlyList<int>? up_hero = null) : IUIParam;
}

public static class UICommonPoolProbabilityWindowSystem
{
    public static Task OnClickBtn_Close(this UICommonPoolProbabilityWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_LittleClose(this UICommonPoolProbabilityWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UICommonPoolProbabilityWindowLifeCycle
    : ATutorialLifeCycle<UICommonPoolProbabilityWindow, UICommonPoolProbabilityWindow.OpenParam>
{
    public override Task AfterShow(UICommonPoolProbabilityWindow self, UICommonPoolProbabilityWindow.OpenParam param) =>
        self.ui.ShowPoolOdds(self.rare_group, param.reward_pool_id, param.up_hero);
}
