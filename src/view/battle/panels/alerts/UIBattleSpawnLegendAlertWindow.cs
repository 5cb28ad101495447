/*
 * Fills the alert for a summoned legend: before the window is shown, the life cycle plays the
 * popup sound and copies the player's name, the title and the content from a BattleSpawnParam into
 * the three texts, with nothing awaited.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A legendary hero has been summoned.</summary>
[UIAlias]
public sealed class UIBattleSpawnLegendAlertWindow : Entity
{
    [Ref] public Text user_name;
    [Ref] public Text title_txt;
    [Ref] public Text contnet_txt;
}

public sealed partial class UIBattleSpawnLegendAlertWindowLifeCycle : ATutorialLifeCycle<UIBattleSpawnLegendAlertWindow, BattleSpawnParam>
{
    public override Task BeforeShow(UIBattleSpawnLegendAlertWindow self, BattleSpawnParam param)
    {
        AudioComponent.Play(SoundType.ingame_summon_popup_legend);
        self.user_name.Value = param.player_name;
        self.title_txt.Value = param.title;
        self.contnet_txt.Value = param.content;
        return Task.CompletedTask;
    }
}
