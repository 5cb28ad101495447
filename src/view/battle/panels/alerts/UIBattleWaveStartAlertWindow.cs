/*
 * Announces a wave: the life cycle writes the number from OpenParam into the text before the
 * window is shown.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

[UIAlias]
public sealed class UIBattleWaveStartAlertWindow : Entity
{
    [Ref("Wave_Count_Txt")] public Text wave_count_txt;

    public sealed record OpenParam(BattleAlertType alert_type, int wave) : AUIAlertParam(alert_type);
}

public sealed partial class UIBattleWaveStartAlertWindowLifeCycle
    : ATutorialLifeCycle<UIBattleWaveStartAlertWindow, UIBattleWaveStartAlertWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleWaveStartAlertWindow self, UIBattleWaveStartAlertWindow.OpenParam param)
    {
        // The number is shown as given: 5 reads "WAVE 5", so a caller that counts from 0 has to
        // add the 1.
        self.wave_count_txt.Value = $"WAVE {param.wave}";
        return Task.CompletedTask;
    }
}
