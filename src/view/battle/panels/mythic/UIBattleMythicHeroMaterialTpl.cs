/*
 * Shows one hero tile with either its yes or its no mark. The caller decides what counts as having
 * the hero, and can call Show again when that changes.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero that a recipe or a mission asks for, and whether the player has it.</summary>
[UIAlias]
public sealed class UIBattleMythicHeroMaterialTpl : Entity
{
    [Ref] public ImageSwapper bg_color;
    [Ref("Img_icon")] public Image img_icon;
    [Ref] public Node img_ok;
    [Ref("Text_no")] public Node text_no;
    [Ref("Text_yes")] public Node text_yes;

    public sealed record OpenParam(int config_id, bool ok) : IUIParam;
}

public static class UIBattleMythicHeroMaterialTplSystem
{
    /// <summary>
    /// The marks are set before the picture's task is returned, so a caller can override them
    /// without awaiting it.
    /// </summary>
    public static Task Show(this UIBattleMythicHeroMaterialTpl self, int config_id, bool ok)
    {
        // The id must be in the hero table, as the row is used without a null check.
        var hero = HeroConfigCategory.Instance.Get(config_id)!;
        self.img_ok.Active = ok;
        self.text_yes.Active = ok;
        self.text_no.Active = !ok;
        self.bg_color.Swap((int)hero.rare);
        // The picture is that of skin 0, not of the skin the player has chosen.
        return self.img_icon.ShowAsync(self, hero.GetAvatarPath(0));
    }
}

public sealed partial class UIBattleMythicHeroMaterialTplLifeCycle
    : ATutorialLifeCycle<UIBattleMythicHeroMaterialTpl, UIBattleMythicHeroMaterialTpl.OpenParam>
{
    public override Task BeforeShow(UIBattleMythicHeroMaterialTpl self, UIBattleMythicHeroMaterialTpl.OpenParam param) =>
        self.Show(param.config_id, param.ok);
}
