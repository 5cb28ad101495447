/*
 * Draws a row of heroes joined by plus signs. ShowHeroRow makes one item for each id, in the order
 * given, and tells the first from the rest; BeforeShow then draws the frame, the sign and the
 * avatar. Each id must be in the hero table, because the items read the config unchecked.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One of the heroes that merge into a mythic one, or that make a team.</summary>
[UIAlias]
public sealed class UIHeroComposeNodeTpl : Entity
{
    [Ref] public Node img_add;
    [Ref] public Image img_hero;
    [Ref] public ImageSwapper img_quality;

    public sealed record OpenParam(HeroConfig config, bool first) : IUIParam;
}

public static class UIHeroComposeNodeTplSystem
{
    /// <summary>These heroes, with plus signs between them.</summary>
    public static Task ShowHeroRow(this UIBase ui, Node parent, int[] heroes) => ui.ReplaceTpls<UIHeroComposeNodeTpl>(
        parent,
        heroes.Select((id, place) => new UIHeroComposeNodeTpl.OpenParam(HeroConfigCategory.Instance.Get(id)!, place == 0)),
        "compose");
}

public sealed partial class UIHeroComposeNodeTplLifeCycle : ATutorialLifeCycle<UIHeroComposeNodeTpl, UIHeroComposeNodeTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroComposeNodeTpl self, UIHeroComposeNodeTpl.OpenParam param)
    {
        self.img_quality.Swap((int)param.config.rare - 1);
        // Every item but the first carries a sign, so three heroes get two.
        self.img_add.Active = !param.first;
        return self.img_hero.ShowAsync(self, param.config.GetAvatarPath(0));
    }
}
