/*
 * Sells levels for three hero groups and for summons. RefreshEnhance redraws the money and the
 * four upgrades from the current player's state: before a show, after a purchase and when his
 * money changes. A click goes through Buy, which awaits the battle's answer, refreshes the window
 * and restarts the effect; the sound, and for summons the odds, follow only if it returns true.
 * _SetBtnDisplay finds its controls by name in the binder, so the names there and the prefixes
 * passed in have to match.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Buys levels for three groups of heroes, and better odds for summons.</summary>
[UIAlias]
public sealed class UIBattleEnhanceWindow : Entity
{
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("Bottom_Close"), Click] public Empty4Raycast bottom_close;
    [Ref("Normal_Btn"), Click] public Button normal_btn;
    [Ref("Rare_Btn"), Click] public Button rare_btn;
    [Ref("Legend_Btn"), Click] public Button legend_btn;
    [Ref("Summon_Btn"), Click] public Button summon_btn;
    [Ref("Summon_Tip_Btn"), Click] public Button summon_tip_btn;
    [Ref("Summon_Tip_Root")] public Node summon_tip_root;
    [Ref("Summon_Tip_Txt")] public Text summon_tip_txt;
    [Ref("Chip_Count")] public Text chip_count;
    [Ref("Coin_Count")] public Text coin_count;
    [Ref] public Node normal_vfx;
    [Ref] public Node rare_vfx;
    [Ref] public Node legend_vfx;
    [Ref] public Node summon_vfx;
}

public static class UIBattleEnhanceWindowSystem
{
    public static void RefreshEnhance(this UIBattleEnhanceWindow self)
    {
        var player = PlayerCurrent.player;
        self.chip_count.Value = $"{(long)player.GetMoneyCount(InGameMoneyType.Chip)}";
        self.coin_count.Value = $"{(long)player.GetMoneyCount(InGameMoneyType.Coin)}";
        foreach (var type in (EnhanceType[])[EnhanceType.Normal, EnhanceType.Rare, EnhanceType.Legend])
        {
            // The stored level counts from 0, also for a group without an entry, and is shown from
            // 1. The row at the stored level holds the cost of the next step. With 5 rows, level 3
            // shows "Lv.4" and the cost of rows[3], while level 4 shows "Lv.5" and has no cost, as
            // it is the last.
            var level = player.enhance_level.GetValueOrDefault(type);
            var rows = BattleEnhanceConfigCategory.Instance.GetByType(type);
            self._SetBtnDisplay($"{type}", level + 1, level + 1 < rows.Count ? rows[level].cost : null);
        }
        // Other than for the groups, summon_level is shown as it is and the cost stands in the row
        // of the next level. No such row means that the last level is reached.
        var next = BattleSummonLevelConfigCategory.Instance.Get(player.summon_level + 1);
        self._SetBtnDisplay("Summon", player.summon_level, next == null ? null : new InGameCoinParam(next.level_up_cost));
    }

    public static Task OnClickNormal_Btn(this UIBattleEnhanceWindow self) => self.Enhance(EnhanceType.Normal, self.normal_vfx);

    public static Task OnClickRare_Btn(this UIBattleEnhanceWindow self) => self.Enhance(EnhanceType.Rare, self.rare_vfx);

    public static Task OnClickLegend_Btn(this UIBattleEnhanceWindow self) => self.Enhance(EnhanceType.Legend, self.legend_vfx);

    public static async Task OnClickSummon_Btn(this UIBattleEnhanceWindow self)
    {
        if (!await self.Buy(PlayerCurrent.player.EnhanceSummon_Send(), self.summon_vfx)) return;
        AudioComponent.Play(SoundType.ingame_ui_reinforce_summon);
        // Opened and not toggled as by the tip button, so the odds stay in view after several
        // purchases in a row.
        self.summon_tip_root.Active = true;
        self._RefreshSumonTip();
    }

    public static void OnClickSummon_Tip_Btn(this UIBattleEnhanceWindow self)
    {
        self.summon_tip_root.Active ^= true;
        self._RefreshSumonTip();
    }

    public static Task OnClickClose_Btn(this UIBattleEnhanceWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBottom_Close(this UIBattleEnhanceWindow self) => self.CloseWithClick();

    private static async Task Enhance(this UIBattleEnhanceWindow self, EnhanceType type, Node effect)
    {
        if (await self.Buy(PlayerCurrent.player.Enhance_Send(type), effect)) AudioComponent.Play(SoundType.outgame_hero_upgrade);
    }

    /// <summary>False too if the window has gone before the battle's answer.</summary>
    private static async Task<bool> Buy(this UIBattleEnhanceWindow self, Task<bool> command, Node effect)
    {
        // Taken before the await, so the check after it concerns the window as it was at the
        // click.
        var shown = self.ui.token;
        if (!await command || shown.IsCancellationRequested) return false;
        self.RefreshEnhance();
        // Off and on again, since an effect still active from the last purchase wouldn't restart
        // by setting true alone.
        effect.Active = false;
        effect.Active = true;
        return true;
    }

    /// <summary>Draws the upgrade whose keys begin with <paramref name="name"/>. Without a cost it is at its last level.</summary>
    private static void _SetBtnDisplay(this UIBattleEnhanceWindow self, string name, int level, InGameMoneyParam? cost)
    {
        Part<Text>("Level").Value = $"Lv.{level}";
        Part<Button>("Btn").Interactable = cost != null;
        Part<Node>("Btn_Max").Active = cost == null;
        Part<ImageSwapper>("btn_icon").Node.Active = cost != null;
        if (cost != null) Part<ImageSwapper>("btn_icon").Swap((int)cost.Type);
        // The last level counts as payable, so its button is disabled but not grey. Interactable
        // depends on there being a cost and not on the money; too little money shows as grey and a
        // red price.
        var can_pay = cost == null || PlayerCurrent.player.IsMoneyEnough(cost);
        Part<Text>("btn_txt").Value = cost == null ? "Max" : can_pay ? $"{cost.Count}" : $"<color=red>{cost.Count}</color>";
        Part<Button>("Btn").ShowGrey(!can_pay);

        // "Normal" and "Btn" give "Normal_Btn". For the groups the first part is the name of the
        // EnhanceType member, so renaming one breaks the lookup.
        T Part<T>(string key) where T : class => self.ui.binder!.GetRefComponent<T>($"{name}_{key}")!;
    }

    private static void _RefreshSumonTip(this UIBattleEnhanceWindow self)
    {
        // These are the odds of the level already bought, not of the next. Without a row for it
        // the text stays as it was.
        if (BattleSummonLevelConfigCategory.Instance.Get(PlayerCurrent.player.summon_level) is not { } odds) return;
        self.summon_tip_txt.Value = $"""
            {UnitRare.Common.LangRare()}: {odds.Percentage(odds.common)}%
            <color=#00A2FF>{UnitRare.Uncommon.LangRare()}</color>: {odds.Percentage(odds.uncommon)}%
            <color=#DD5FFF>{UnitRare.Rare.LangRare()}</color>: {odds.Percentage(odds.rare)}%
            <color=#FFDD00>{UnitRare.Legend.LangRare()}</color>: {odds.Percentage(odds.legend)}%
            """;
    }
}

public sealed partial class UIBattleEnhanceWindowLifeCycle : ATutorialLifeCycle<UIBattleEnhanceWindow>
{
    public override Task BeforeShow(UIBattleEnhanceWindow self, IUIParam? param)
    {
        self.RefreshEnhance();
        self.summon_tip_root.Active = false;
        // Off at the start, or an effect left on by a purchase in an earlier show would be seen
        // again without one.
        self.normal_vfx.Active = self.rare_vfx.Active = self.legend_vfx.Active = self.summon_vfx.Active = false;
        return Task.CompletedTask;
    }
}

[EventOrder(110)]
public sealed class InGameMoneyChange_SyncCoin : ABattleUIEvent<UIBattleEnhanceWindow, InGameMoneyChange>
{
    protected override void Show(UIBattleEnhanceWindow ui, InGameMoneyChange args)
    {
        // The mirror's money is left out, since RefreshEnhance draws PlayerCurrent.player, whoever
        // the event is about.
        if (!args.player.is_mirror) ui.RefreshEnhance();
    }
}

public sealed class UIBattleEnhanceWindowSample : ABattleSample<UIBattleEnhanceWindow>;
