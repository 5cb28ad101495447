/*
 * Shows a promotion as two medals, the step left and the step reached, with their bonuses. The
 * listener at the end opens it on MainlineNextStepEvent. AwakeAfterBinding builds both medals
 * first, and BeforeShow then hands the two configs to Show, which fills the halves.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A promotion: the old title and the new one, each over its bonuses.</summary>
[UIAlias]
public sealed class UIMainlineNextStepSuccessWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Button bg_btn;
    [Ref] public Node step_tpl1;
    [Ref] public Node step_tpl2;
    [Ref] public Text text_atk_before;
    [Ref] public Text text_atk_after;
    [Ref] public Text text_crit_before;
    [Ref] public Text text_crit_after;
    [Ref] public Text text_crit_growth_before;
    [Ref] public Text text_crit_growth_after;

    /// <summary>
    /// Created without a parameter, so both stay unfilled until Show gives them their configs.
    /// </summary>
    public UIMainlineStepTpl tpl1, tpl2;

    public sealed record OpenParam(MainlineConfig from, MainlineConfig to) : IUIParam;
}

public static class UIMainlineNextStepSuccessWindowSystem
{
    public static Task Show(this UIMainlineNextStepSuccessWindow self, MainlineConfig from, MainlineConfig to)
    {
        // _ShowAttr is the extension method from UIMainlineWindowSystem, so a change of format
        // there shows here too.
        from._ShowAttr(self.text_atk_before, self.text_crit_before, self.text_crit_growth_before);
        to._ShowAttr(self.text_atk_after, self.text_crit_after, self.text_crit_growth_after);
        // Both medals load their icons at the same time, and the returned task ends when the
        // slower one is ready.
        return Task.WhenAll(self.tpl1.Show(from), self.tpl2.Show(to));
    }

    public static Task OnClickBg_Btn(this UIMainlineNextStepSuccessWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIMainlineNextStepSuccessWindowLifeCycle
    : ATutorialLifeCycle<UIMainlineNextStepSuccessWindow, UIMainlineNextStepSuccessWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIMainlineNextStepSuccessWindow self)
    {
        self.tpl1 = await self.ui.AddTpl<UIMainlineStepTpl>(self.step_tpl1);
        self.tpl2 = await self.ui.AddTpl<UIMainlineStepTpl>(self.step_tpl2);
    }

    public override Task BeforeShow(UIMainlineNextStepSuccessWindow self, UIMainlineNextStepSuccessWindow.OpenParam param) =>
        self.Show(param.from, param.to);
}

public sealed class MainlineNextStepEvent_Listener : AEvent<MainlineNextStepEvent>
{
    /// <summary>
    /// Without a to_config there is no new title to compare with, so the event passes without
    /// opening anything.
    /// </summary>
    protected override Task Run(MainlineNextStepEvent args) => args.to_config is { } to
        ? UIComponent.Instance.Open<UIMainlineNextStepSuccessWindow>(new UIMainlineNextStepSuccessWindow.OpenParam(args.from_config, to))
        : Task.CompletedTask;
}
