/*
 * Shows an artifact from the id, level and stars in its OpenParam, together with configuration
 * looked up by them. BeforeShow passes the parameter to Refresh, which writes effect and attack
 * bonus and leaves the rest to the shared head. The head is added in AwakeAfterBinding, before
 * Refresh needs it.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An artifact of a player's card, only to look at. It never reads the viewer's own collection.</summary>
[UIAlias]
public sealed class UIArtifactViewWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref] public Node tpl_head;
    [Ref] public Text txt_attack_addon;
    [Ref] public Text txt_effect;

    public UIArtifactHeadTpl head;

    public sealed record OpenParam(int aid, int level, int star_level) : IUIParam
    {
        /// <summary>
        /// A missing message becomes id 0 at level 1 without stars, the same level and stars that a
        /// locked artifact has.
        /// </summary>
        public OpenParam(MsgArtifactUnlock? msg) : this(msg?.id ?? 0, msg?.level ?? 1, msg?.star_level ?? 0) { }
    }
}

public static class UIArtifactViewWindowSystem
{
    public static Task Refresh(this UIArtifactViewWindow self, UIArtifactViewWindow.OpenParam param)
    {
        var (aid, level, star_level) = param;
        // The level rows are keyed by level and quality together, so the quality is needed to find
        // the bonus. An unknown id gives None.
        var quality = ArtifactConfigCategory.Instance.Get(aid)?.quality ?? QualityType.None;
        self.txt_effect.Value = ArtifactStarLevelConfigCategory.Instance.Get(aid, star_level)?.show_desc;
        // Without a matching row the bonus shows as 0%.
        self.txt_attack_addon.Value =
            ShownArtifact.Percent(ArtifactLevelUpgradeConfigCategory.Instance.Get(level, quality)?.attack_addon ?? 0);
        return self.head.Show(aid, level, star_level);
    }

    public static Task OnClickBtn_Close(this UIArtifactViewWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_LittleClose(this UIArtifactViewWindow self) => self.OnClickBtn_Close();
}

public sealed partial class UIArtifactViewWindowLifeCycle : ATutorialLifeCycle<UIArtifactViewWindow, UIArtifactViewWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIArtifactViewWindow self) =>
        self.head = await self.ui.AddTpl<UIArtifactHeadTpl>(self.tpl_head);

    public override Task BeforeShow(UIArtifactViewWindow self, UIArtifactViewWindow.OpenParam param) => self.Refresh(param);
}
