/*
 * Draws one row of the star ladder, comparing the row's star with the account's present star.
 * Refresh stores the configuration row and paints its stars, which stay fixed; UpdateView works
 * out the part that changes with the account. The event class calls UpdateView when the row's
 * artifact changes, so the ladder need not be rebuilt after an upgrade.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A row of the star ladder: what the artifact does at that star.</summary>
[UIAlias]
public sealed class UIArtifactStarLevelItemTpl : Entity
{
    [Ref] public Image img_lock;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Node tpl_star;
    [Ref] public Text txt_desc;

    public UIArtifactUpgradeStarTpl star_tpl;
    public ArtifactStarLevelConfig star_config;

    public sealed record OpenParam(ArtifactStarLevelConfig star_config) : IUIParam;
}

public static class UIArtifactStarLevelItemTplSystem
{
    /// <summary>
    /// The values are used as picture indexes for img_bg, so their order must match its pictures.
    /// </summary>
    private enum Look { Reached, WithinReach, Locked }

    public static void Refresh(this UIArtifactStarLevelItemTpl self, UIArtifactStarLevelItemTpl.OpenParam param)
    {
        self.star_config = param.star_config;
        self.star_tpl.Refresh(param.star_config.star_level);
        self.UpdateView();
    }

    public static void UpdateView(this UIArtifactStarLevelItemTpl self)
    {
        var artifact = new ShownArtifact(self.star_config.aid);
        var star = self.star_config.star_level;
        // With an owned artifact at star 2, rows 0 to 2 are Reached, row 3 is WithinReach if there
        // are enough copies, and the rest are Locked. Ownership is tested because a locked
        // artifact also reads as star 0 and would otherwise have reached row 0.
        var look = artifact.is_owned && star <= artifact.star_level ? Look.Reached
            : star == artifact.star_level + 1 && artifact.has_copies_for_star ? Look.WithinReach
            : Look.Locked;
        self.txt_desc.Value = self.star_config.show_desc;
        self.img_bg.Swap((int)look);
        self.img_bg.Color = Color.White.WithAlpha(look == Look.Reached ? 0.5f : 1);
        // A row within reach keeps its lock too, until the star is really raised.
        self.img_lock.Node.Active = look != Look.Reached;
    }
}

public sealed partial class UIArtifactStarLevelItemTplLifeCycle
    : ATutorialLifeCycle<UIArtifactStarLevelItemTpl, UIArtifactStarLevelItemTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIArtifactStarLevelItemTpl self) =>
        self.star_tpl = await self.ui.AddTpl<UIArtifactUpgradeStarTpl>(self.tpl_star);

    public override Task BeforeShow(UIArtifactStarLevelItemTpl self, UIArtifactStarLevelItemTpl.OpenParam param)
    {
        self.Refresh(param);
        return Task.CompletedTask;
    }
}

[EventOrder(10)]
public sealed class UIArtifactStarLevelItemTpl_ArtifactDataChange : AUIEvent<UIArtifactStarLevelItemTpl, ArtifactDataChange>
{
    protected override Task Run(UIArtifactStarLevelItemTpl ui, ArtifactDataChange args)
    {
        // star_config is null until the first Refresh; the comparison then fails and the event is
        // ignored.
        if (args.item.config.id == ui.star_config?.aid) ui.UpdateView();
        return Task.CompletedTask;
    }
}
