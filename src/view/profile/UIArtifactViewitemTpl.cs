/*
 * Shows an artifact's level, stars, name and picture from a MsgArtifactUnlock. The life cycle
 * creates star_tpl first; BeforeShow then passes the param to Refresh, which stores the message
 * and calls UpdateView. A tap hands the same message to the detail window, so both show the same
 * state of the artifact.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An artifact on a player's card. It shows what it is handed, never the viewer's own collection.</summary>
[UIAlias]
public sealed class UIArtifactViewitemTpl : Entity
{
    [Ref] public Animator fx_icon;
    [Ref("Btn_Bg"), Click] public Button btn_bg;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref] public Node tpl_star;
    [Ref("Txt_Level")] public Text txt_level;
    [Ref("Txt_Name")] public Text txt_name;

    public UIArtifactStarTpl star_tpl;
    public MsgArtifactUnlock data;

    public sealed record OpenParam(MsgArtifactUnlock data) : IUIParam;
}

public static class UIArtifactViewitemTplSystem
{
    public static Task Refresh(this UIArtifactViewitemTpl self, UIArtifactViewitemTpl.OpenParam param)
    {
        self.data = param.data;
        return self.UpdateView();
    }

    public static async Task UpdateView(this UIArtifactViewitemTpl self)
    {
        self.txt_level.Value = $"Lv.{self.data.level}";
        self.star_tpl.Refresh(self.data.star_level);
        // Level and stars come from the message and are already set here. For an id without a
        // config, the name, the effect and both pictures stay as they were.
        if (ArtifactConfigCategory.Instance.Get(self.data.id) is not { } config) return;
        self.txt_name.Value = config.name;
        self.fx_icon.Node.Active = config.quality == QualityType.Orange;
        // The path is filled in with the quality's number, hence the cast from the enum.
        var frame = StringHelper.Format(ResourcePathConfigCategory.Single.artifact_quality_path, (int)config.quality);
        // Neither picture needs the other, so they load side by side, and the task ends when both
        // are done.
        await Task.WhenAll(self.ige_icon.ShowAsync(self, config.icon), self.btn_bg.Picture().ShowAsync(self, frame));
    }

    public static Task OnClickBtn_Bg(this UIArtifactViewitemTpl self) =>
        UIComponent.Instance.Open<UIArtifactViewWindow>(new UIArtifactViewWindow.OpenParam(self.data));
}

public sealed partial class UIArtifactViewitemTplLifeCycle : ATutorialLifeCycle<UIArtifactViewitemTpl, UIArtifactViewitemTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIArtifactViewitemTpl self) =>
        self.star_tpl = await self.ui.AddTpl<UIArtifactStarTpl>(self.tpl_star);

    public override Task BeforeShow(UIArtifactViewitemTpl self, UIArtifactViewitemTpl.OpenParam param) => self.Refresh(param);
}
