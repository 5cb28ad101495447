/*
 * Fills one row of a chance list: BeforeShow reads name, count, icon and quality from the thing,
 * and UpdateView writes them next to the given percentage.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One outcome in <see cref="UICommonProbabilityTpl"/>.</summary>
[UIAlias]
public sealed class UICommonProbabilityItemTpl : Entity
{
    [Ref] public Image ige_icon;
    [Ref("Txt_Count")] public Text txt_count;
    [Ref("Txt_Name")] public Text txt_name;
    [Ref("Txt_Prob")] public Text txt_prob;

    public sealed record OpenParam(ThingParam thing, float prob_percent) : IUIParam;
}

public static class UICommonProbabilityItemTplSystem
{
    public static Task UpdateView(
        this UICommonProbabilityItemTpl self, string name, long count, float prob_percent, string icon_path, QualityType type)
    {
        self.txt_name.Value = name;
        // A count of 0 or 1 leaves the text empty, while 2 gives "+2".
        self.txt_count.Value = count < 2 ? "" : $"+{count}";
        self.txt_name.Color = self.txt_count.Color = ThingUtil.GetTextColorByQuality(type);
        // The value is a percentage already, so it isn't scaled here. The invariant culture keeps
        // the decimal point whatever the device's language: 12.5 gives "12.5%", never "12,5%".
        self.txt_prob.Value = FormattableString.Invariant($"{prob_percent}%");
        return self.ige_icon.ShowAsync(self, icon_path);
    }
}

public sealed partial class UICommonProbabilityItemTplLifeCycle
    : ATutorialLifeCycle<UICommonProbabilityItemTpl, UICommonProbabilityItemTpl.OpenParam?>
{
    public override Task BeforeShow(UICommonProbabilityItemTpl self, UICommonProbabilityItemTpl.OpenParam? param)
    {
        // The parameter may be null, and then the row is left as it is.
        if (param is not { thing: var thing }) return Task.CompletedTask;
        var name = ThingUtil.GetProbabilityName(thing.thing_type, thing.GetThingId());
        return self.UpdateView(name, thing.GetCount(), param.prob_percent, thing.GetIcon(), thing.GetQuality());
    }
}
