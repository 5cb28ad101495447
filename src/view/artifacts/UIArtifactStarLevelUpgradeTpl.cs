/*
 * Runs the star tab: the present and next stars, the price in copies and money, and a ladder with
 * a row for each configured star. Refresh sets the id, draws the offer, builds the ladder and
 * scrolls to the present star. Later changes of money, and upgrades, redraw the offer while the
 * ladder's rows stay and update themselves. show_item_map links a star to its row and is what the
 * scrolling relies on.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The star tab: what the artifact does at each of its stars, and the price of the next.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIArtifactStarLevelUpgradeTplSystem), nameof(UIArtifactStarLevelUpgradeTplSystem.OnMoneyChange))]
public sealed class UIArtifactStarLevelUpgradeTpl : ArtifactUpgradePanel
{
    [Ref] public Node panel_star;
    [Ref] public Node tpl_cur_star;
    [Ref] public Node tpl_next_star;
    [Ref] public Node tpl_full_star;
    [Ref] public ScrollView scroll_stars;
    [Ref] public Node panel_item;

    public UIArtifactStarTpl cur_star_tpl;
    public UIArtifactStarTpl next_star_tpl;
    public UIArtifactStarTpl full_star_tpl;

    /// <summary>The rows of the ladder, by their star.</summary>
    public Dictionary<int, UIArtifactStarLevelItemTpl> show_item_map = [];
}

public static class UIArtifactStarLevelUpgradeTplSystem
{
    /// <summary>
    /// The order matters: _Refresh and BuildLadder read the id that Reset stores, and
    /// UpdateListPosition needs the rows that BuildLadder registers.
    /// </summary>
    public static async Task Refresh(this UIArtifactStarLevelUpgradeTpl self, int id)
    {
        self.Reset(id);
        await self._Refresh();
        await self.BuildLadder();
        self.UpdateListPosition();
    }

    /// <summary>Money decides nothing on the ladder, so that stays as it is.</summary>
    public static Task OnMoneyChange(this UIArtifactStarLevelUpgradeTpl self) => self.in_upgrading ? Task.CompletedTask : self._Refresh();

    public static async Task OnClickButton_Upgrade(this UIArtifactStarLevelUpgradeTpl self)
    {
        if (!self.artifact.can_star_up) UIUtils.AutoAlert(LocalizeKey.ARTIFACT_STAR_MATERIAL_ENOUGHT);
        else if (await self.Upgrade(ShownArtifact.Collection.UpgradeStarLevel))
        {
            // The rows are kept after an upgrade, so moving to the row of the new star is enough.
            // If the panel was disposed meanwhile, Upgrade has returned false and this is skipped.
            self.UpdateListPosition();
            await self._Refresh();
        }
    }

    /// <summary>Brings the row of the present star to the top, as far as the ladder's end allows.</summary>
    public static void UpdateListPosition(this UIArtifactStarLevelUpgradeTpl self) =>
        self.scroll_stars.JumpTo(self.GetShowItem(self.artifact.star_level)?.ui.gameobject);

    /// <summary>
    /// Null for a star without a configured row, and while the ladder is being built.
    /// </summary>
    public static UIArtifactStarLevelItemTpl? GetShowItem(this UIArtifactStarLevelUpgradeTpl self, int star_level) =>
        self.show_item_map.GetValueOrDefault(star_level);

    private static Task _Refresh(this UIArtifactStarLevelUpgradeTpl self)
    {
        var artifact = self.artifact;
        if (artifact.config == null) return Task.CompletedTask;
        self.cur_star_tpl.Refresh(artifact.star_level);
        // With 10 stars this asks for 11, which the star template ignores.
        self.next_star_tpl.Refresh(artifact.star_level + 1);
        self.full_star_tpl.Refresh(artifact.star_level);
        self.tpl_full_star.Active = artifact.is_top_star;
        self.panel_star.Active = !artifact.is_top_star;

        // The alert about missing material comes without a click.
        self.button_upgrade.Silent = !artifact.can_star_up;

        var step = artifact.star_row;
        // A step that takes no copies gives null here, and ShowOffer drops nulls. The money then
        // moves up into the first cost slot instead of leaving a gap.
        var copies = step is { levelup_self: > 0 } ? new ThingArtifactParam(self.id, step.levelup_self) : null;
        return self.ShowOffer(artifact.is_top_star, artifact.can_star_up, [copies, step?.levelup_money]);
    }

    /// <summary>The rows follow the artifact by themselves.</summary>
    private static async Task BuildLadder(this UIArtifactStarLevelUpgradeTpl self)
    {
        // Emptied before the await, so that a lookup during the rebuild finds nothing rather than
        // a replaced row.
        self.show_item_map = [];
        // The highest star depends on the quality. A top of 5 makes stars 0 to 5 candidates, six
        // in all, and those without a configuration row are left out.
        var top = ArtifactStarLevelUpgradeConfigCategory.Instance.GetQualityMaxStarLevel(self.artifact.config?.quality ?? QualityType.None);
        var stars =
            from star in Enumerable.Range(0, top + 1)
            let row = ArtifactStarLevelConfigCategory.Instance.Get(self.id, star)
            where row != null
            select new UIArtifactStarLevelItemTpl.OpenParam(row);
        var rows = await self.ui.ReplaceTpls<UIArtifactStarLevelItemTpl>(self.panel_item, stars, "item");
        // Each row must have its star_config by now, and no star may occur twice, or ToDictionary
        // throws.
        self.show_item_map = rows.ToDictionary(row => row.star_config.star_level);
    }
}

public sealed partial class UIArtifactStarLevelUpgradeTplLifeCycle : ATutorialLifeCycle<UIArtifactStarLevelUpgradeTpl>
{
    public override async Task AwakeAfterBinding(UIArtifactStarLevelUpgradeTpl self)
    {
        self.cur_star_tpl = await self.ui.AddTpl<UIArtifactStarTpl>(self.tpl_cur_star);
        self.next_star_tpl = await self.ui.AddTpl<UIArtifactStarTpl>(self.tpl_next_star);
        self.full_star_tpl = await self.ui.AddTpl<UIArtifactStarTpl>(self.tpl_full_star);
        // Creates the two cost slots that ShowOffer fills, so it must be done before the first
        // Refresh.
        await self.AddCosts();
    }
}
