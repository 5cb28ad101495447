/*
 * Shows how many monsters are on the field against the most that the room allows. The parameter
 * carries no count: BeforeShow reads the current one, and from then on MonsterCountChange_SyncUI
 * passes every change to the same Refresh, so the numbers stay right while the alert is up.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>So many monsters are on the field that the battle is nearly lost.</summary>
[UIAlias]
public sealed class UIBattleHpAlertWindow : Entity
{
    [Ref] public Text coundt_txt;

    public sealed record OpenParam(BattleAlertType alert_type) : AUIAlertParam(alert_type);
}

public static class UIBattleHpAlertWindowSystem
{
    /// <summary>
    /// Needs a running room for the limit. 80 of 100 reads "80/ 100".
    /// </summary>
    public static void Refresh(this UIBattleHpAlertWindow self, int count) =>
        self.coundt_txt.Value = $"{count}/ {Room.Instance.max_monster_count}";

    [EventOrder(110)]
    public sealed class MonsterCountChange_SyncUI : ABattleUIEvent<UIBattleHpAlertWindow, MonsterCountChange>
    {
        protected override void Show(UIBattleHpAlertWindow ui, MonsterCountChange args) => ui.Refresh(args.count);
    }
}

public sealed partial class UIBattleHpAlertWindowLifeCycle : ATutorialLifeCycle<UIBattleHpAlertWindow, UIBattleHpAlertWindow.OpenParam>
{
    public override Task BeforeShow(UIBattleHpAlertWindow self, UIBattleHpAlertWindow.OpenParam param)
    {
        // The room may have gone while the window was opening, and Refresh would fail without it.
        if (Room.Instance != null) self.Refresh(UnitComponent.Instance.monster_count);
        return Task.CompletedTask;
    }
}
