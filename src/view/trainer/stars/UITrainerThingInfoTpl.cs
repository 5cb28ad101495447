using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The body of both tip windows: an outfit or a ball as an item, with what its first star brings.</summary>
[UIAlias]
public sealed class UITrainerThingInfoTpl : Entity
{
    [Ref] public Image img_icon;
    [Ref] public Image img_icon_quality;
    [Ref] public Image img_skill_icon;
    [Ref] public ImageSwapper img_quality;
    [Ref] public Text txt_attr;
    [Ref] public Text txt_name;
    [Ref] public Text txt_quality;
    [Ref] public Text txt_skill_desc;
}

public static class UITrainerThingInfoTplSystem
{
    /// <summary>All is blank for an item that the tables lack.</summary>
    public static void Show(this UITrainerThingInfoTpl self, string? name, string? icon, QualityType? quality, StarStep? first)
    {
        self.img_icon.Show(self, icon);
        self.img_icon_quality.Show(
            self, quality == null ? null : StringHelper.Format(ResourcePathConfigCategory.Single.quality_path, (int)quality));
        self.img_quality.ShowQuality(quality ?? QualityType.Green);
        self.txt_name.Value = name ?? "";
        self.txt_quality.Value = quality == null ? "" : ThingUtil.LangQuality(quality.Value);
        self.txt_name.Color = self.txt_quality.Color = ThingUtil.GetTextColorByQuality(quality ?? QualityType.Gray);
        self.txt_attr.Value = first?.attr ?? "";
        self.img_skill_icon.Show(self, first?.skill?.icon);
        self.txt_skill_desc.Value = first?.skill?.desc ?? "";
    }
}
