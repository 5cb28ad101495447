/*
 * Shows one effect layer of a fetter: its number, its description and a background coloured by
 * that number.
 */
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

public sealed partial class UIHeroFetterTplLifeCycle : ATutorialLifeCycle<UIHeroFetterTpl, UIHeroFetterTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroFetterTpl self, UIHeroFetterTpl.OpenParam param)
    {
        self.text_fetter.Value = $"{param.config.layer}";
        self.text_des.Value = param.config.desc;
        // Layers 2, 3 and 4 have colours of their own. With any other number, such as 1 or 5, the
        // image keeps the colour it has at that moment.
        self.img_bg.Color = param.config.layer switch
        {
            2 => Color.Parse("#F564F7"),
            3 => Color.Parse("#F3D238"),
            4 => Color.Parse("#F9850A"),
            _ => self.img_bg.Color,
        };
        return Task.CompletedTask;
    }
}
