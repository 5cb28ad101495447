/*
 * Fills and closes the window that describes one artifact. Showing it runs BeforeShow, which hands
 * the artifact's id to UpdateView; that reads the artifact's config and its row for star 0, writes
 * the texts and starts loading both pictures. Either close button closes the same window through
 * UIComponent.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What an artifact is and what it does before its first star.</summary>
[UIAlias]
public sealed class UIThingArtifactDetailWindow : Entity
{
    [Ref] public Animator fx_icon;
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref] public Image img_quality;
    [Ref] public ImageSwapper img_tag_quality;
    [Ref("Text_quality")] public Text text_quality;
    [Ref("Txt_Desc")] public Text txt_desc;
    [Ref] public Text txt_effect;
    [Ref("Txt_Name")] public Text txt_name;

    public sealed record OpenParam(int id) : IUIParam;
}

public static class UIThingArtifactDetailWindowSystem
{
    public static Task OnClickBtn_Close(this UIThingArtifactDetailWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_LittleClose(this UIThingArtifactDetailWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task UpdateView(this UIThingArtifactDetailWindow self, UIThingArtifactDetailWindow.OpenParam param)
    {
        // An id without a config ends the fill before anything is written, so the texts and
        // pictures stay as they were.
        if (ArtifactConfigCategory.Instance.Get(param.id) is not { } config) return Task.CompletedTask;
        self.txt_name.Value = config.name;
        self.txt_desc.Value = config.comment;
        // Where star 0 has no row the text becomes null, and the rest of the window still fills.
        self.txt_effect.Value = ArtifactStarLevelConfigCategory.Instance.Get(param.id, 0)?.show_desc;
        self.text_quality.Value = ThingUtil.LangQuality(config.quality);
        // Swap gets the quality's number less one: quality 1 asks for picture 0, quality 3 for
        // picture 2.
        self.img_tag_quality.Swap((int)config.quality - 1);
        self.fx_icon.Node.Active = config.quality == QualityType.Orange;
        return Task.WhenAll(
            self.ige_icon.ShowAsync(self, config.icon),
            self.img_quality.ShowAsync(self, ThingUtil.GetQualityBgPath(ThingType.Artifact, config.quality)));
    }
}

public sealed partial class UIThingArtifactDetailWindowLifeCycle
    : ATutorialLifeCycle<UIThingArtifactDetailWindow, UIThingArtifactDetailWindow.OpenParam>
{
    public override Task BeforeShow(UIThingArtifactDetailWindow self, UIThingArtifactDetailWindow.OpenParam param) =>
        self.UpdateView(param);
}
