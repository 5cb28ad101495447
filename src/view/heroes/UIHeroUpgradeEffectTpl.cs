using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The flash of a hero that has grown, in the colour of its rarity.</summary>
[UIAlias]
public sealed class UIHeroUpgradeEffectTpl : Entity
{
    [Ref] public Node upgrade;
    [Ref] public ImageSwapper img_glow;
}

public static class UIHeroUpgradeEffectTplSystem
{
    public static void Play(this UIHeroUpgradeEffectTpl self, UnitRare rare)
    {
        self.img_glow.Swap((int)rare - 1);
        // Showing it anew restarts its motion and particles.
        self.upgrade.Active = false;
        self.upgrade.Active = true;
        AudioComponent.Play(SoundType.outgame_hero_upgrade);
    }
}

public sealed partial class UIHeroUpgradeEffectTplLifeCycle : ATutorialLifeCycle<UIHeroUpgradeEffectTpl>
{
    public override Task BeforeShow(UIHeroUpgradeEffectTpl self, IUIParam? param)
    {
        self.upgrade.Active = false;
        return Task.CompletedTask;
    }
}
