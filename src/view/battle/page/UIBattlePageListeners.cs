/*
 * Keeps the battle page in step with the battle: each class takes one kind of event and refreshes
 * the part of the page it touches. Most override the synchronous Show, while the two that hand
 * back a page method's task override Run. The handlers hold no state of their own; they call the
 * page's methods or set its controls directly. Where an event can come from either player, several
 * handlers first check that it isn't the partner's, by is_mirror or by comparing with
 * PlayerCurrent.player.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public sealed class EnhanceSummonSuccess_RefreshBtn : ABattleUIEvent<UIBattlePage, EnhanceSummonSuccess>
{
    protected override void Show(UIBattlePage ui, EnhanceSummonSuccess args) => ui.RefreshSummonTxt();
}

[EventOrder(100)]
public sealed class MythicHeroMerge_UIBattlePageListener : AUIEvent<UIBattlePage, MythicHeroMerge>
{
    protected override Task Run(UIBattlePage ui, MythicHeroMerge args) => ui.CheckMythicButton();
}

public sealed class InGameMoneyChange_UIBattlePageListener : ABattleUIEvent<UIBattlePage, InGameMoneyChange>
{
    protected override void Show(UIBattlePage ui, InGameMoneyChange args)
    {
        // Changes skipped during a replay aren't lost, as the counters are drawn afresh when it
        // finishes.
        if (Playback.IsReloading || args.player.is_mirror) return;
        if (args.reason == MoneyChangeReason.KillMonsterAward) ui.ShowMoneyHud(args.money_type, args.count);
        // These three float a number on the map, just below where the unit stood. Other reasons,
        // apart from a monster's award above, only change the totals.
        if (args.reason is MoneyChangeReason.KillBossAward or MoneyChangeReason.SellHero or MoneyChangeReason.Skill)
        {
            var type = args.money_type == InGameMoneyType.Coin ? HudNumberType.InGameCoin : HudNumberType.InGameChip;
            HudNumberComponent.Instance.AddHudNumber(args.reason_unit_pos.ToVector() - new Vector3(0, 0.2f, 0), type, (long)args.count);
        }
        ui.ShowInGameMoney();
    }
}

/// <summary>What was won and spent during a replay has not been shown.</summary>
[EventOrder(100)]
public sealed class RoomFrameReloadFinish_ShowCounters : AUIEvent<UIBattlePage, RoomFrameReloadFinish>
{
    /// <summary>
    /// The room may be gone by the time this runs, and then there is nothing to count.
    /// </summary>
    protected override Task Run(UIBattlePage ui, RoomFrameReloadFinish args) =>
        Room.Instance == null ? Task.CompletedTask : ui.ShowCounters();
}

public sealed class HeroCountChange_UIBattlePageListener : ABattleUIEvent<UIBattlePage, PlayerHeroCountChange>
{
    protected override void Show(UIBattlePage ui, PlayerHeroCountChange args)
    {
        if (!args.player.is_mirror) ui.ShowHeroCount();
    }
}

public sealed class PlayerMaxHeroCountChange_Refresh : ABattleUIEvent<UIBattlePage, PlayerMaxHeroCountChange>
{
    protected override void Show(UIBattlePage ui, PlayerMaxHeroCountChange args) => ui.ShowHeroCount();
}

public sealed class UnitIndungeonChange_Refresh : ABattleUIEvent<UIBattlePage, UnitIndungeonChange>
{
    // The unit isn't asked for its side: it may be gone by the time the page's lock is free.
    protected override void Show(UIBattlePage ui, UnitIndungeonChange args) => ui.ShowHeroCount();
}

// A new hero may land under the menu, or on its cell.
[EventOrder(110)]
public sealed class SummonHero_DisableUI : ABattleUIEvent<UIBattlePage, SummonHero>
{
    protected override void Show(UIBattlePage ui, SummonHero args)
    {
        if (args.player == PlayerCurrent.player) ui.CloseHeroPanels();
    }
}

public sealed class GambleFinish_DisableUI : ABattleUIEvent<UIBattlePage, GambleFinish>
{
    protected override void Show(UIBattlePage ui, GambleFinish args)
    {
        // A gamble that brought no unit puts nothing on the map, so the panels may stay open.
        if (args.player == PlayerCurrent.player && args.unit != null) ui.CloseHeroPanels();
    }
}

[EventOrder(110)]
public sealed class MythicSpawn_DisableUI : ABattleUIEvent<UIBattlePage, MythicSpawn>
{
    protected override void Show(UIBattlePage ui, MythicSpawn args)
    {
        // The partner's spawn leaves the player's open panels alone.
        if (args.player == PlayerCurrent.player) ui.CloseHeroPanels();
    }
}

[EventOrder(110)]
public sealed class SelectCard_DisableUI : ABattleUIEvent<UIBattlePage, SelectCard>
{
    protected override void Show(UIBattlePage ui, SelectCard args)
    {
        if (args.player == PlayerCurrent.player) ui.CloseHeroPanels();
    }
}

public sealed class TimeScaleChanged_SyncUI : ABattleUIEvent<UIBattlePage, TimeScaleChanged>
{
    protected override void Show(UIBattlePage ui, TimeScaleChanged args)
    {
        // The event has the last word on the speed: it overwrites the flag that the speed button
        // flipped before sending, and only here does the label follow.
        ui.speed_up = args.speed_up;
        ui.speed_txt.Value = args.speed_up ? "x2" : "x1";
    }
}

[EventOrder(120)]
public sealed class MonsterCountChange_CheckRedAlert : ABattleUIEvent<UIBattlePage, MonsterCountChange>
{
    /// <summary>
    /// The alert starts at the limit itself and goes out again below it: with a limit of 80, it is
    /// off at 79 and on at 80.
    /// </summary>
    protected override void Show(UIBattlePage ui, MonsterCountChange args) =>
        ui.redalert_img.Active = args.count >= Room.Instance.monster_alert_count;
}
