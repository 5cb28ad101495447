using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a hero is good at, on a tag in the colour of that kind: damage, control or support.</summary>
[UIAlias]
public sealed class UIHeroFeatureTpl : Entity
{
    [Ref] public ImageSwapper img_bg;
    [Ref("Text_name")] public Text text_name;

    public sealed record OpenParam(BattleUnitFeature feature) : IUIParam;
}

public sealed partial class UIHeroFeatureTplLifeCycle : ATutorialLifeCycle<UIHeroFeatureTpl, UIHeroFeatureTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroFeatureTpl self, UIHeroFeatureTpl.OpenParam param)
    {
        self.text_name.Value = HeroConfigCategory.Instance.LangFeature(param.feature);
        self.img_bg.Swap((int)param.feature / 100);
        return Task.CompletedTask;
    }
}
