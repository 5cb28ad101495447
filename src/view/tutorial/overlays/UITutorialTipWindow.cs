using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A line of advice that stays until its opener closes it.</summary>
[UIAlias]
public sealed class UITutorialTipWindow : Entity
{
    [Ref("Tip_Txt")] public Text tip_txt;
}

public sealed partial class UITutorialTipWindowLifeCycle : ATutorialLifeCycle<UITutorialTipWindow, OpenParamString>
{
    public override Task BeforeShow(UITutorialTipWindow self, OpenParamString param)
    {
        self.tip_txt.Value = param.value;
        return Task.CompletedTask;
    }
}
