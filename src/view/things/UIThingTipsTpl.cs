/*
 * Shows a thing's icon with its count; BeforeShow takes the thing out of the open parameter and
 * UpdateView fills both.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One line of <see cref="UIThingListTipsWindow"/>.</summary>
[UIAlias]
public sealed class UIThingTipsTpl : Entity
{
    [Ref] public Image award_icon;
    [Ref] public Text award_text;

    public sealed record OpenParam(ThingParam thing_param) : IUIParam;
}

public static class UIThingTipsTplSystem
{
    public static Task UpdateView(this UIThingTipsTpl self, ThingParam param)
    {
        // The count is written even when it is 1, where UIThingTpl would hide it.
        self.award_text.Value = $"{param.GetCount()}";
        return self.award_icon.ShowAsync(self, param.GetIcon());
    }
}

public sealed partial class UIThingTipsTplLifeCycle : ATutorialLifeCycle<UIThingTipsTpl, UIThingTipsTpl.OpenParam>
{
    public override Task BeforeShow(UIThingTipsTpl self, UIThingTipsTpl.OpenParam param) => self.UpdateView(param.thing_param);
}
