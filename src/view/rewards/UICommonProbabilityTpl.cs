/*
 * Lists the outcomes of a pool, one row each, with the chance in percent; BeforeShow stores the
 * configs and the mode in fields, and UpdateView builds the rows from these alone.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The outcomes of a reward pool with their chances.</summary>
[UIAlias]
public sealed class UICommonProbabilityTpl : Entity
{
    [Ref("Scroll_Area")] public ScrollView scroll_area;

    public IReadOnlyList<RewardPoolConfig> cfgs = [];
    public bool use_weight;

    /// <param name="use_weight">Works the chances out from the weights, instead of showing the stored ones.</param>
    public sealed record OpenParam(IReadOnlyList<RewardPoolConfig> cfgs, bool use_weight) : IUIParam;
}

public static class UICommonProbabilityTplSystem
{
    public static Task UpdateView(this UICommonProbabilityTpl self)
    {
        // Rows without a reward count here although they get no line below. The cast to long keeps
        // large weights from overflowing the sum.
        var total = self.cfgs.Sum(row => (long)row.weight);
        // Both modes yield hundredths of a percent. A weight of 1 in a total of 8 gives 10000 / 8
        // = 1250, shown as 12.5; 1 of 3 gives 3333, as the integer division drops the rest. Max
        // avoids a division by zero when the weights add up to 0.
        var rows = from row in self.cfgs
                   where row.reward.Length > 0
                   let hundredths = self.use_weight ? row.weight * 10_000L / Math.Max(1, total) : row.prob
                   select new UICommonProbabilityItemTpl.OpenParam(row.reward[0], hundredths / 100f);
        return self.ui.ReplaceTpls<UICommonProbabilityItemTpl>(self.scroll_area.Content!, rows, nameof(UICommonProbabilityItemTpl));
    }
}

public sealed partial class UICommonProbabilityTplLifeCycle : ATutorialLifeCycle<UICommonProbabilityTpl, UICommonProbabilityTpl.OpenParam>
{
    public override Task BeforeShow(UICommonProbabilityTpl self, UICommonProbabilityTpl.OpenParam param)
    {
        (self.cfgs, self.use_weight) = param;
        return self.UpdateView();
    }
}
