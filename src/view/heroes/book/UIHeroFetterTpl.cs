using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What so many heroes of a fetter bring.</summary>
[UIAlias]
public sealed class UIHeroFetterTpl : Entity
{
    [Ref] public Image img_bg;
    [Ref("Text_des")] public Text text_des;
    [Ref("Text_fetter")] public Text text_fetter;

    public sealed record OpenParam(FetterEffectLayer config) : IUIParam;
}

public static class UIHeroFetterTplSystem
{
    /// <summary>Gives the disc behind a number of heroes that number's colour.</summary>
    public static void ShowLayer(this Image disc, int layer) => disc.Color = layer switch
    {
        2 => Color.Parse("#F564F7"),
        3 => Color.Parse("#F3D238"),
        4 => Color.Parse("#F9850A"),
        _ => disc.Color,
    };
}

public sealed partial class UIHeroFetterTplLifeCycle : ATutorialLifeCycle<UIHeroFetterTpl, UIHeroFetterTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroFetterTpl self, UIHeroFetterTpl.OpenParam param)
    {
        self.text_fetter.Value = $"{param.config.layer}";
        self.text_des.Value = param.config.desc;
        self.img_bg.ShowLayer(param.config.layer);
        return Task.CompletedTask;
    }
}
