/*
 * Shows who summoned a rare hero and how likely that was, with a sound of its own. All texts
 * arrive finished from UIBattleAlert.SummonAlert.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A rare hero has been summoned.</summary>
[UIAlias]
public sealed class UIBattleSpawnHeroAlertWindow : Entity
{
    [Ref] public Text user_name;
    [Ref] public Text title_txt;
    [Ref] public Text content_txt;
}

public sealed partial class UIBattleSpawnHeroAlertWindowLifeCycle : ATutorialLifeCycle<UIBattleSpawnHeroAlertWindow, BattleSpawnParam>
{
    public override Task BeforeShow(UIBattleSpawnHeroAlertWindow self, BattleSpawnParam param)
    {
        AudioComponent.Play(SoundType.ingame_summon_popup_hero);
        self.user_name.Value = param.player_name;
        self.title_txt.Value = param.title;
        // The odds as text: a weight of 125 among 1000 gives "12.50" before the percent sign.
        self.content_txt.Value = param.content;
        return Task.CompletedTask;
    }
}
