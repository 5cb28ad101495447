/*
 * Shows the name and picture of a mythic hero in the skin it wears. The common summon sound comes
 * first, and the hero's own sound follows once the picture's task has finished.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A mythic hero arrives.</summary>
[UIAlias]
public sealed class UIBattleMythicalAlertWindow : Entity
{
    [Ref] public Image hero_icon;
    [Ref] public Text hero_name;

    public sealed record OpenParam(BattleAlertType alert_type, int hero_id, int skin) : AUIAlertParam(alert_type);
}

public sealed partial class UIBattleMythicalAlertWindowLifeCycle
    : ATutorialLifeCycle<UIBattleMythicalAlertWindow, UIBattleMythicalAlertWindow.OpenParam>
{
    public override async Task BeforeShow(UIBattleMythicalAlertWindow self, UIBattleMythicalAlertWindow.OpenParam param)
    {
        AudioComponent.Play(SoundType.ingame_myth_summon);
        // A hero without a config leaves name and picture untouched, and only the common sound is
        // heard.
        if (HeroConfigCategory.Instance.Get(param.hero_id) is not { } hero) return;
        self.hero_name.Value = hero.name;
        await self.hero_icon.ShowAsync(self, hero.GetAvatarPath(param.skin));
        if (hero.sound_type != SoundType.None) AudioComponent.Play(hero.sound_type);
    }
}
