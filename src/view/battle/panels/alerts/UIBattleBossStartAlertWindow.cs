/*
 * Presents a boss by name, picture and wave number, together with the time limit for beating it.
 * The texts are set at once and the countdown is left running, while the picture's loading is the
 * task that the caller gets back.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A boss enters, with the time that there is to beat it.</summary>
[UIAlias]
public sealed class UIBattleBossStartAlertWindow : Entity
{
    [Ref("Boss_Icon")] public Image boss_icon;
    [Ref] public Text time_countdown_txt;
    [Ref] public Text title_txt;
    [Ref] public Text wave_count;

    /// <summary>The countdown is in seconds.</summary>
    public sealed record OpenParam(BattleAlertType alert_type, int boss_id, int countdown, int wave_count) : AUIAlertParam(alert_type);
}

public sealed partial class UIBattleBossStartAlertWindowLifeCycle
    : ATutorialLifeCycle<UIBattleBossStartAlertWindow, UIBattleBossStartAlertWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleBossStartAlertWindow self, UIBattleBossStartAlertWindow.OpenParam param)
    {
        var boss = MonsterConfigCategory.Instance.Get(param.boss_id)!;
        self.wave_count.Value = $"WAVE {param.wave_count}";
        self.title_txt.Value = string.Format("{0} Boss 登场".Text(), boss.name);
        // The parameter is in seconds already, so 90 starts at "01:30". The counting stops by
        // itself when the window closes, which is usually well before the limit.
        self.ui.CountSeconds(param.countdown, left => self.time_countdown_txt.Value = BattleClock.Minutes(left)).ForgetLog("[UI]");
        return self.boss_icon.ShowAsync(self, boss.avatar_path);
    }
}
