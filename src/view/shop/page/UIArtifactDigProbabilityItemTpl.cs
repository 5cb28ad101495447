/*
 * Draws one row of the dig's list of chances from an artifact and a percentage that the caller has
 * already worked out.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One artifact of the dig, and its chance.</summary>
[UIAlias]
public sealed class UIArtifactDigProbabilityItemTpl : Entity
{
    [Ref] public ImageSwapper img_quality;
    [Ref] public Image img_icon;
    [Ref("Txt_Name")] public Text txt_name;
    [Ref("Txt_Prob")] public Text txt_prob;

    public sealed record OpenParam(ThingParam artifact, float prob_percent) : IUIParam;
}

public static class UIArtifactDigProbabilityItemTplSystem
{
    public static Task UpdateView(this UIArtifactDigProbabilityItemTpl self, ThingParam artifact, float prob_percent)
    {
        self.txt_name.Value = artifact.GetName();
        // The number is printed as it comes, so the caller has to limit the decimals: 12.34
        // becomes 12.34%.
        self.txt_prob.Value = $"{prob_percent}%";
        // The images are counted from 0 and the qualities from 1, so quality 3 takes image 2. A
        // quality of 0 would ask for image -1.
        self.img_quality.Swap((int)artifact.GetQuality() - 1);
        return self.img_icon.ShowAsync(self, artifact.GetIcon());
    }
}

public sealed partial class UIArtifactDigProbabilityItemTplLifeCycle
    : ATutorialLifeCycle<UIArtifactDigProbabilityItemTpl, UIArtifactDigProbabilityItemTpl.OpenParam>
{
    public override Task BeforeShow(UIArtifactDigProbabilityItemTpl self, UIArtifactDigProbabilityItemTpl.OpenParam param) =>
        self.UpdateView(param.artifact, param.prob_percent);
}
