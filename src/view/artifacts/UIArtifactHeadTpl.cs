/*
 * Draws an artifact's head from the id, level and stars that the caller passes in, and looks up
 * the configuration alone. It therefore serves the player's own artifacts as well as those on
 * another player's card. The star template is added in AwakeAfterBinding and must be there before
 * Show runs.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The showcase at the top of an artifact's windows: picture, name, quality, story, level and stars.</summary>
[UIAlias]
public sealed class UIArtifactHeadTpl : Entity
{
    [Ref] public Animator fx_icon;
    [Ref("img_Icon")] public Image img_icon;
    [Ref] public Image img_quality;
    [Ref] public ImageSwapper img_tag_quality;
    [Ref] public Node tpl_star;
    [Ref("Text_quality")] public Text text_quality;
    [Ref("Txt_Desc")] public Text txt_desc;
    [Ref("Txt_Level")] public Text txt_level;
    [Ref("Txt_Name")] public Text txt_name;

    public UIArtifactStarTpl star_tpl;
}

public static class UIArtifactHeadTplSystem
{
    public static Task Show(this UIArtifactHeadTpl self, int id, int level, int star_level)
    {
        self.txt_level.Value = $"Lv.{level}";
        self.star_tpl.Refresh(star_level);
        // An unknown id still gets its level and stars above, while name, texts and pictures keep
        // their former content.
        if (ArtifactConfigCategory.Instance.Get(id) is not { } config) return Task.CompletedTask;
        self.txt_name.Value = config.name;
        self.txt_desc.Value = config.comment;
        self.text_quality.Value = ThingUtil.LangQuality(config.quality);
        // Swap counts from 0 and the qualities used here from 1, so quality 1 takes picture 0.
        self.img_tag_quality.Swap((int)config.quality - 1);
        self.fx_icon.Node.Active = config.quality == QualityType.Orange;
        return Task.WhenAll(
            self.img_icon.ShowAsync(self, config.icon),
            self.img_quality.ShowAsync(self, ThingUtil.GetQualityBgPath(ThingType.Artifact, config.quality)));
    }
}

public sealed partial class UIArtifactHeadTplLifeCycle : ATutorialLifeCycle<UIArtifactHeadTpl>
{
    public override async Task AwakeAfterBinding(UIArtifactHeadTpl self) =>
        self.star_tpl = await self.ui.AddTpl<UIArtifactStarTpl>(self.tpl_star);
}
