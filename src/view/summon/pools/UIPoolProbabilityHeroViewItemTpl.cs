/*
 * Fills one hero cell of a pool's odds list from the hero's config row. The life cycle hands the
 * row to Show, which sets the images, the name and the Mythic effect first and then replaces the
 * fetter templates; the task it returns is the one for those templates.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero that a pool can give, with its element and fetters.</summary>
[UIAlias]
public sealed class UIPoolProbabilityHeroViewItemTpl : Entity
{
    [Ref("fx_UI_icon")] public Node fx_ui_icon;
    [Ref("icon_Element")] public Image icon_element;
    [Ref] public Image img_hero;
    [Ref] public ImageSwapper img_quality;
    [Ref("Text_name")] public Text text_name;
    [Ref] public Node fetter_content;

    public HeroConfig config;

    public sealed record OpenParam(HeroConfig config) : IUIParam;
}

public static class UIPoolProbabilityHeroViewItemTplSystem
{
    public static Task Show(this UIPoolProbabilityHeroViewItemTpl self, HeroConfig config)
    {
        self.config = config;
        // Rarity values count from 1 and the swapper's pictures from 0, so a rare of 3 picks
        // picture 2.
        self.img_quality.Swap((int)config.rare - 1);
        self.fx_ui_icon.Active = config.rare == UnitRare.Mythic;
        self.text_name.Value = config.name;
        self.icon_element.Show(self, GlobalConfigCategory.Single.hero_duty_icon_path + config.DutyIconName());
        self.img_hero.Show(self, config.GetAvatarPath(0));
        // OfType also drops nulls, so a fetter id without a config row is left out and never
        // reaches an OpenParam.
        var fetters = config.fetter.Select(id => FetterBattleConfigCategory.Instance.Get(id)).OfType<FetterBattleConfig>();
        return self.ui.ReplaceTpls<UIHeroFetterItemTpl>(
            self.fetter_content, fetters.Select(fetter => new UIHeroFetterItemTpl.OpenParam(fetter)), "fetters");
    }
}

public sealed partial class UIPoolProbabilityHeroViewItemTplLifeCycle
    : ATutorialLifeCycle<UIPoolProbabilityHeroViewItemTpl, UIPoolProbabilityHeroViewItemTpl.OpenParam>
{
    public override Task BeforeShow(UIPoolProbabilityHeroViewItemTpl self, UIPoolProbabilityHeroViewItemTpl.OpenParam param) =>
        self.Show(param.config);
}
