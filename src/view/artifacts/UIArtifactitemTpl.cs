/*
 * Draws one card of the artifact page and opens the detail window when it is clicked. Refresh ties
 * the card to an artifact and its red dots, then UpdateView draws everything that depends on the
 * account. A data change of that artifact runs UpdateView alone, since the id and the red dot
 * groups stay the same. The progress bar compares the copies held with what the next star takes.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A card of the artifact page, owned or not.</summary>
[UIAlias]
public sealed class UIArtifactitemTpl : Entity
{
    [Ref] public Animator fx_icon;
    [Ref("Btn_Bg"), Click] public Button btn_bg;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref("Ige_ProgressFill")] public Image ige_progressfill;
    [Ref("Ige_StarLevelUpSign")] public Image ige_starlevelupsign;
    [Ref("Ige_LevelUpSign")] public RedDot ige_levelupsign;
    [Ref("Ige_Reddot")] public RedDot ige_reddot;
    [Ref] public Node img_lock;
    [Ref] public Node tpl_star;
    [Ref("Txt_Level")] public Text txt_level;
    [Ref("Txt_Name")] public Text txt_name;
    [Ref("Txt_Progress")] public Text txt_progress;

    public UIArtifactStarTpl star_tpl;
    public int artifact_id;

    public sealed record OpenParam(int Id) : IUIParam;
}

public static class UIArtifactitemTplSystem
{
    private static readonly Color gray_color = Color.Parse("#808080");

    public static Task Refresh(this UIArtifactitemTpl self, UIArtifactitemTpl.OpenParam param)
    {
        // The tutorial finds a card by its artifact.
        self.artifact_id = self.GetParent<UITemplate>().index = param.Id;
        self.ui.gameobject.Name = $"artifacet_{param.Id}";
        // The artifact's id serves as group for both red dots, which ties them to this one
        // artifact.
        self.ige_levelupsign.SetGroup($"{param.Id}");
        self.ige_reddot.SetGroup($"{param.Id}");
        return self.UpdateView();
    }

    public static Task UpdateView(this UIArtifactitemTpl self)
    {
        var artifact = new ShownArtifact(self.artifact_id);
        // The id must have a configuration, as the name, quality and icon below are read without a
        // check.
        var config = artifact.config!;
        self.txt_level.Value = $"Lv.{artifact.level}";
        self.txt_name.Value = config.name;
        self.star_tpl.Refresh(artifact.star_level);
        self.ige_icon.Color = artifact.is_owned ? Color.White : gray_color;
        self.img_lock.Active = !artifact.is_owned;
        self.fx_icon.Node.Active = config.quality == QualityType.Orange;

        // Copies needed for the next star; 0 at the top star, without a row, or when the step
        // takes none. Holding 3 with 5 needed shows progress 3 of 5, while a need of 0 goes on to
        // the two special texts.
        var need = artifact.is_top_star ? 0 : artifact.star_row?.levelup_self ?? 0;
        if (need > 0) self.ige_progressfill.ShowProgress(self.txt_progress, artifact.copies, need);
        else if (artifact.is_top_star)
        {
            self.txt_progress.Value = LocalizeKey.already_max_star_level;
            self.ige_progressfill.FillAmount = 1;
        }
        else
        {
            self.txt_progress.Value = $"{artifact.copies}/--";
            self.ige_progressfill.FillAmount = 0;
        }
        // The need is tested as well, because with 0 any number of copies would count as enough
        // and light the sign at the top star.
        self.ige_starlevelupsign.Node.Active = need > 0 && artifact.copies >= need;

        return Task.WhenAll(
            self.ige_icon.ShowAsync(self, config.icon),
            self.btn_bg.Picture().ShowAsync(self, ThingUtil.GetQualityBgPath(ThingType.Artifact, config.quality)));
    }

    public static async Task OnClickBtn_Bg(this UIArtifactitemTpl self)
    {
        // Read before the await, so that RemoveNew gets the clicked artifact even if the card is
        // given another one meanwhile.
        var id = self.artifact_id;
        await UIComponent.Instance.Open<UIArtifactDetailWindow>(new UIArtifactDetailWindow.OpenParam(id));
        // Runs after the window has been opened and is not awaited, so the click does not wait for
        // it.
        ShownArtifact.Collection.RemoveNew(id).ForgetLog("[UI]");
    }
}

public sealed partial class UIArtifactitemTplLifeCycle : ATutorialLifeCycle<UIArtifactitemTpl, UIArtifactitemTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIArtifactitemTpl self) =>
        self.star_tpl = await self.ui.AddTpl<UIArtifactStarTpl>(self.tpl_star);

    public override Task BeforeShow(UIArtifactitemTpl self, UIArtifactitemTpl.OpenParam param) => self.Refresh(param);
}

public sealed class UIArtifactitemTpl_ArtifactDataChange : AUIEvent<UIArtifactitemTpl, ArtifactDataChange>
{
    /// <summary>
    /// Each card hears of every changed artifact and redraws for its own.
    /// </summary>
    protected override Task Run(UIArtifactitemTpl ui, ArtifactDataChange args) =>
        args.item.config.id == ui.artifact_id ? ui.UpdateView() : Task.CompletedTask;
}
