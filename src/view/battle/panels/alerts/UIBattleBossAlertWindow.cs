/*
 * Warns of the boss's time limit with a countdown that starts from the frames handed over and runs
 * on its own while the window is open.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The time to beat the boss runs out.</summary>
[UIAlias]
public sealed class UIBattleBossAlertWindow : Entity
{
    [Ref] public Text countdown_txt;

    /// <summary>The countdown is in frames.</summary>
    public sealed record OpenParam(BattleAlertType alert_type, int countdown) : AUIAlertParam(alert_type);
}

public sealed partial class UIBattleBossAlertWindowLifeCycle
    : ATutorialLifeCycle<UIBattleBossAlertWindow, UIBattleBossAlertWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleBossAlertWindow self, UIBattleBossAlertWindow.OpenParam param)
    {
        // Rounds down: 900 frames give 30 seconds, and fewer than 30 frames give 0, which shows no
        // number at all.
        var seconds = param.countdown / BattleClock.FramesPerSecond;
        // Not awaited, since opening would otherwise last as long as the countdown. The first
        // number is set before the call returns.
        self.ui.CountSeconds(seconds, left => self.countdown_txt.Value = BattleClock.Minutes(left)).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
