using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// What the level tab and the star tab have in common: a price, the button that pays it, and the flash when it has worked.
/// </summary>
public abstract class ArtifactUpgradePanel : Entity
{
    [Ref("Button_Upgrade"), Click] public Button button_upgrade;
    [Ref] public Node img_reddot;
    [Ref("Obj_Upgrade")] public Node obj_upgrade;
    [Ref] public Node tpl_cost;
    [Ref] public Node tpl_thing_1;
    [Ref] public Node tpl_thing_2;
    [Ref] public Node txt_max_level;
    [Ref] public Node txt_locked;
    [Ref] public Node upgrade;
    [Ref] public ImageSwapper img_glow;

    public UICostThing2Tpl cost_thing_1;
    public UICostThing2Tpl cost_thing_2;
    public int id;

    /// <summary>A request is under way. What it changes is drawn once, when it ends.</summary>
    public bool in_upgrading;

    public ShownArtifact artifact => new(id);
}

public static class ArtifactUpgradePanelSystem
{
    internal static async Task AddCosts(this ArtifactUpgradePanel self)
    {
        self.cost_thing_1 = await self.ui.AddTpl<UICostThing2Tpl>(self.tpl_thing_1);
        self.cost_thing_2 = await self.ui.AddTpl<UICostThing2Tpl>(self.tpl_thing_2);
    }

    internal static void Reset(this ArtifactUpgradePanel self, int id)
    {
        self.id = id;
        self.in_upgrading = false;
        self._HideEffext();
    }

    /// <summary>Offers the next step, unless the artifact is locked or at its top. There is room for two costs.</summary>
    internal static Task ShowOffer(this ArtifactUpgradePanel self, bool is_top, bool can_pay, IEnumerable<ThingParam?> price)
    {
        self.obj_upgrade.Active = self.artifact.is_owned;
        self.txt_locked.Active = !self.artifact.is_owned;
        self.txt_max_level.Active = is_top;
        self.tpl_cost.Active = self.button_upgrade.Node.Active = !is_top;
        self.img_reddot.Active = can_pay;
        self.button_upgrade.ShowGrey(!can_pay);

        var costs = price.OfType<ThingParam>().ToList();
        (self.tpl_thing_1.Active, self.tpl_thing_2.Active) = (costs.Count > 0, costs.Count > 1);
        return Task.WhenAll(
            self.cost_thing_1.UpdateView(costs.ElementAtOrDefault(0)), self.cost_thing_2.UpdateView(costs.ElementAtOrDefault(1)));
    }

    /// <summary>Sends the request, and celebrates if the artifact has grown by it. False if the window was closed meanwhile.</summary>
    internal static async Task<bool> Upgrade(this ArtifactUpgradePanel self, Func<int, Task> request)
    {
        var artifact = self.artifact;
        var before = (artifact.level, artifact.star_level);
        self.in_upgrading = true;
        await request(self.id);
        if (self.IsDisposed) return false;
        self.in_upgrading = false;
        if ((artifact.level, artifact.star_level) == before) return true;

        // Showing it anew restarts its motion and particles.
        self._HideEffext();
        self._ShowEffect(artifact.config!.quality);
        AudioComponent.Play(SoundType.outgame_relic_upgrade);
        return true;
    }

    private static void _HideEffext(this ArtifactUpgradePanel self) => self.upgrade.Active = false;

    private static void _ShowEffect(this ArtifactUpgradePanel self, QualityType quality)
    {
        self.img_glow.Swap((int)quality - 1);
        self.upgrade.Active = true;
    }
}
