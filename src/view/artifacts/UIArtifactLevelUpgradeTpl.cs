/*
 * Fills the level tab from two configuration rows, the present level's and the next one's, and
 * sends the level-up request. Refresh sets the id and draws; a click goes through the base panel's
 * Upgrade and then draws again. Changes of things redraw the tab too, except while a request is
 * under way.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The level tab: what the artifact does, and what its next level adds to the attack.</summary>
[UIAlias]
public sealed class UIArtifactLevelUpgradeTpl : ArtifactUpgradePanel
{
    [Ref] public Node level_full;
    [Ref] public Node level_upgrade;
    [Ref] public Text txt_cur_attack_addon;
    [Ref] public Text txt_cur_level;
    [Ref] public Text txt_effect;
    [Ref] public Text txt_full_attack_addon;
    [Ref] public Text txt_full_level;
    [Ref] public Text txt_next_attack_addon;
    [Ref] public Text txt_next_level;
}

public static class UIArtifactLevelUpgradeTplSystem
{
    public static Task Refresh(this UIArtifactLevelUpgradeTpl self, int id)
    {
        self.Reset(id);
        return self._Refresh();
    }

    public static async Task OnClickButton_Upgrade(this UIArtifactLevelUpgradeTpl self)
    {
        // Upgrade returns false when the panel was disposed during the request, and then nothing
        // may be drawn any more.
        if (!self.artifact.can_level_up) UIUtils.AutoAlert(LocalizeKey.ARTIFACT_LEVEL_MATERIAL_ENOUGHT);
        else if (await self.Upgrade(ShownArtifact.Collection.UpgradeLevel)) await self._Refresh();
    }

    internal static Task _Refresh(this UIArtifactLevelUpgradeTpl self)
    {
        var artifact = self.artifact;
        if (artifact.config == null) return Task.CompletedTask;
        // At level 3, row 3 holds the present bonus and the price of level 4, and row 4 the bonus
        // to come. Without a row 4 the artifact is at its top.
        var current = artifact.level_row;
        var next = artifact.next_level_row;
        self.txt_effect.Value = ArtifactStarLevelConfigCategory.Instance.Get(self.id, artifact.star_level)?.show_desc;
        self.level_full.Active = next == null;
        self.level_upgrade.Active = next != null;
        self.txt_cur_level.Value = self.txt_full_level.Value = $"Lv.{artifact.level}";
        // Both the full and the upgrade group get the present values, since just one of them is
        // visible. A missing row reads as 0%.
        self.txt_cur_attack_addon.Value = self.txt_full_attack_addon.Value = ShownArtifact.Percent(current?.attack_addon ?? 0);
        if (next != null)
        {
            self.txt_next_level.Value = $"Lv.{next.level}";
            self.txt_next_attack_addon.Value = ShownArtifact.Percent(next.attack_addon);
        }
        return self.ShowOffer(is_top: next == null, artifact.can_level_up, current?.cost ?? []);
    }
}

public sealed partial class UIArtifactLevelUpgradeTplLifeCycle : ATutorialLifeCycle<UIArtifactLevelUpgradeTpl>
{
    public override Task AwakeAfterBinding(UIArtifactLevelUpgradeTpl self) => self.AddCosts();
}

public sealed class UIArtifactLevelUpgradeTpl_ThingChangeEvent : AUIEvent<UIArtifactLevelUpgradeTpl, ThingChangeEvent>
{
    /// <summary>
    /// During an upgrade the click handler draws once the request has ended, so drawing here would
    /// show the change early.
    /// </summary>
    protected override Task Run(UIArtifactLevelUpgradeTpl ui, ThingChangeEvent args) =>
        ui.in_upgrading ? Task.CompletedTask : ui._Refresh();
}
