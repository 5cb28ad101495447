/*
 * Shows a title and a text that BossFactKill_ShowArchive has already composed, and plays the
 * reward sound. The ordinary chips of a boss kill and the bonus for a fast one both come through
 * here, as separate alerts in the same queue.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a quick kill of a boss has earned.</summary>
[UIAlias]
public sealed class UIBattleArchiveAlertWindow : Entity
{
    [Ref] public Text title_txt;
    [Ref] public Text content_txt;

    public sealed record OpenParam(BattleAlertType alert_type, string title, string content) : AUIAlertParam(alert_type);
}

public sealed partial class UIBattleArchiveAlertWindowLifeCycle
    : ATutorialLifeCycle<UIBattleArchiveAlertWindow, UIBattleArchiveAlertWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleArchiveAlertWindow self, UIBattleArchiveAlertWindow.OpenParam param)
    {
        AudioComponent.Play(SoundType.ingame_ui_reward_appear);
        self.title_txt.Value = param.title;
        self.content_txt.Value = param.content;
        return Task.CompletedTask;
    }
}
