/*
 * Runs the dungeon's window: the clock, the boss, both shares of the damage, the prize, the buff
 * and the buttons that take heroes out. BeforeShow calls Update once, then the update system does
 * so while the window is active. The figures are redrawn only when HasTicked reports another
 * second or boss. The buttons pass their work to the current player or to the close function from
 * OpenParam.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The dungeon's window under its arena: who has hurt the boss more, and the way out for the player's heroes.</summary>
[UIAlias]
public sealed class UIBattleInGameWindowTpl : Entity
{
    [Ref] public Node active_root;
    [Ref] public Node finish_root;
    [Ref("Time_Txt")] public Text time_txt;
    [Ref("Wave_Txt")] public Text wave_txt;
    [Ref("Player_Progress")] public Image player_progress;
    [Ref("Mirror_Progress")] public Image mirror_progress;
    [Ref("Player_Progress_Txt")] public Text player_progress_txt;
    [Ref("Mirror_Progress_Txt")] public Text mirror_progress_txt;
    [Ref] public ImageSwapper prize_icon;
    [Ref] public Text prize_txt;
    [Ref] public Text buff_txt;
    [Ref] public Text buff_detail_txt;
    [Ref] public Node buff_detail_panel;
    [Ref, Click] public Button buff_btn;
    [Ref, Click] public Button buff_detail_root;
    [Ref, Click] public Empty4Raycast player_1_btn;
    [Ref, Click] public Empty4Raycast player_2_btn;
    [Ref, Click] public Empty4Raycast player_3_btn;
    [Ref("OutAll_Btn"), Click] public Button outall_btn;
    [Ref("Close_Btn"), Click] public Button close_btn;

    public Func<Task> close;
    internal (int seconds, int boss)? shown;

    public sealed record OpenParam(Func<Task> close) : IUIParam;
}

public static class UIBattleInGameWindowTplSystem
{
    public static void Update(this UIBattleInGameWindowTpl self)
    {
        if (InGameDungeonComponent.Instance is not { } dungeon) return;
        self.active_root.Active = !dungeon.has_success;
        self.finish_root.Active = dungeon.has_success;
        // Shares, prize and buff are redrawn along with the clock, so a change of player_pct is
        // seen only at the next tick.
        if (dungeon.HasTicked(ref self.shown)) self.RefreshDisplay(dungeon);
        // A press on the button itself is left out, since OnClickbuff_btn toggles the panel and
        // would open again what was closed here.
        if (self.buff_detail_panel.Active && InputHelper.IsPressedBeside(self.buff_btn.Node)) self.buff_detail_panel.Active = false;
    }

    public static Task OnClickOutAll_Btn(this UIBattleInGameWindowTpl self) => PlayerCurrent.player.MoveOutAllDungeon();
    public static Task OnClickplayer_1_btn(this UIBattleInGameWindowTpl self) => MoveOut(0);
    public static Task OnClickplayer_2_btn(this UIBattleInGameWindowTpl self) => MoveOut(1);
    public static Task OnClickplayer_3_btn(this UIBattleInGameWindowTpl self) => MoveOut(2);
    public static Task OnClickClose_Btn(this UIBattleInGameWindowTpl self) => self.close();
    public static void OnClickbuff_btn(this UIBattleInGameWindowTpl self) => self.buff_detail_panel.Active ^= true;
    public static void OnClickbuff_detail_root(this UIBattleInGameWindowTpl self) => self.buff_detail_panel.Active = false;

    /// <summary>
    /// Slots count from 0, so player_1_btn takes out slot 0.
    /// </summary>
    private static Task MoveOut(int slot)
    {
        AudioComponent.Play(SoundType.click_btn);
        return PlayerCurrent.player.MoveOutDungeon(slot);
    }

    private static void RefreshDisplay(this UIBattleInGameWindowTpl self, InGameDungeonComponent dungeon)
    {
        dungeon.ShowClock(self.time_txt, self.wave_txt);
        // A share from 0 to 1, of which the partner gets the rest: 0.625 shows 62.5% here and
        // 37.5% there.
        var own = dungeon.player_pct;
        self.player_progress.FillAmount = own;
        self.player_progress_txt.Value = $"{own:0.0%}";
        self.mirror_progress.FillAmount = 1 - own;
        self.mirror_progress_txt.Value = $"{1 - own:0.0%}";
        // An index below 0 shows the first reward. From 0 on, config.rewards needs an entry for
        // each index reached.
        var prize = dungeon.config.rewards[Math.Max(dungeon.cur_index, 0)];
        self.prize_icon.Swap((int)prize.Type);
        self.prize_txt.Value = $"{(int)prize.Count}";
        // The value is in thousandths, so 250 shows 25.0%; the f keeps the fraction that a
        // division of whole numbers would drop.
        self.buff_txt.Value = $"{dungeon.boss_numeric_value / 1000f:0.0%}";
        // Takes the text written just above, so the two lines can't change places.
        self.buff_detail_txt.Value = string.Format("受到生命百分比伤害减少 {0}".Text(), self.buff_txt.Value);
    }
}

public sealed partial class UIBattleInGameWindowTplLifeCycle
    : ATutorialLifeCycle<UIBattleInGameWindowTpl, UIBattleInGameWindowTpl.OpenParam>
{
    public override Task BeforeShow(UIBattleInGameWindowTpl self, UIBattleInGameWindowTpl.OpenParam param)
    {
        self.close = param.close;
        // Cleared before the Update below, which would otherwise skip the figures if second and
        // boss were the same as at the last show.
        self.shown = null;
        self.buff_detail_panel.Active = false;
        self.Update();
        return Task.CompletedTask;
    }
}

public sealed class UIBattleInGameWindowTplUpdateSystem : UpdateSystem<UIBattleInGameWindowTpl>
{
    protected override void Update(UIBattleInGameWindowTpl self)
    {
        // BeforeShow calls the other Update directly and so fills the window without this check.
        if (self.ui.is_active) self.Update();
    }
}
