/*
 * Shows a hero's icon on a frame for its rarity, under a veil while the player lacks the hero.
 * BeforeShow stores the config and then calls UpdateShow, which needs it. The fetter book calls
 * UpdateShow again by itself to renew the veil without loading the icon.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One hero of a fetter, veiled until the player has it.</summary>
[UIAlias]
public sealed class UIHeroFetterNodeTpl : Entity
{
    [Ref] public Image img_hero;
    [Ref] public Node img_unget;
    [Ref] public ImageSwapper img_quality;

    public HeroConfig config;

    public sealed record OpenParam(HeroConfig config) : IUIParam;
}

public static class UIHeroFetterNodeTplSystem
{
    public static void UpdateShow(this UIHeroFetterNodeTpl self) =>
        self.img_unget.Active = ShownHero.Heroes.GetHero(self.config.id) == null;
}

public sealed partial class UIHeroFetterNodeTplLifeCycle : ATutorialLifeCycle<UIHeroFetterNodeTpl, UIHeroFetterNodeTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroFetterNodeTpl self, UIHeroFetterNodeTpl.OpenParam param)
    {
        self.config = param.config;
        // The pictures are counted from 0, so a rarity of 1 takes picture 0.
        self.img_quality.Swap((int)param.config.rare - 1);
        self.UpdateShow();
        return self.img_hero.ShowAsync(self, ThingUtil.GetIconPath(ThingType.Hero, param.config.id));
    }
}
