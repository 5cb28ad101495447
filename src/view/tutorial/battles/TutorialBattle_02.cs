/*
 * Scripts a battle in three stages that run strictly one after another: buying summon levels,
 * summoning four set heroes plus a quick mythic, then buying mythic levels. A tip window runs
 * beside them unawaited and closes by its own condition. Within a stage the script shows a hand on
 * a control, waits, and then performs the action itself. Purchases leave the battle paused, so a
 * stage has to set it going again before it ends.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The second battle: summon levels, the quick mythic merge and enhancements. The player ends it alone.</summary>
public sealed class TutorialBattle_02 : ATutorialBattleBase
{
    private const int OwnSummons = 5, Purchases = 3;

    private static TutorialSecondBattleConfig _config => TutorialSecondBattleConfigCategory.Single;

    protected override int _room_id => 100002;

    protected override bool _NeedTutorial() => StandaloneComponent.Instance.cur_id == _room_id;

    protected override async Task _Run()
    {
        _tutorial.Clear();
        Room.Instance.GetComponent<TutorialMark>().enable_sell = true;
        _SetActive(true, _battle.mythic_btn, _battle.gamble_btn, _battle.extra_menu_btn);
        // Not awaited, because the tip closes only at the fifth hero or the end of the room, and
        // the stages must start meanwhile.
        _OpenTip().ForgetLog(nameof(TutorialBattle_02));

        _PostEvent("Battle_Tutorial_02_001");
        await _EnhanceSummon();
        _PostEvent("Battle_Tutorial_02_002");
        await _SummonHeros();
        _PostEvent("Battle_Tutorial_02_003");
        await _EnhanceMythic();
    }

    private static async Task _OpenTip()
    {
        var tip = (await UIComponent.Instance.Open<UITutorialTipWindow>(new OpenParamString(_config.tip_txt))).ui;
        // A missing room counts as over, so the wait also ends when the battle is torn down.
        // Otherwise it ends once hero_count reaches 5.
        await Wait.Until(
            static () => Room.Instance is not { is_over: false } || UnitComponent.Instance.hero_count >= OwnSummons, tip.token);
        await UIComponent.Instance.Close(tip);
    }

    private static async Task _EnhanceSummon()
    {
        await _WaitWaveAndSecond(2, 9);
        await _Interrupt();
        _Give(InGameMoneyType.Coin, 500);
        await _ShowTxt(_config.step_1_enhance_txt, _config.step_1_enhance_offset, _config.step_1_enhance_time);
        await _Unlock(_battle.levelup_btn, LocalizeKey.LevelUp_Unlock, rest_ms: 1200);

        var window = await _OpenEnhance();
        // Three purchases with no check in between, unlike the mythic stage, so they rely on the
        // coins given above.
        for (var i = 0; i < Purchases; i++) await _ClickEnhanceSummon(window);
        await _ShowHand(nameof(UIBattleEnhanceWindow), "Close_Btn", MapDirection.Down);
        await UIComponent.Instance.Close(window.ui);
        _ResumeBattle();
    }

    private static async Task _SummonHeros()
    {
        await _ShowTxt(_config.step_2_summon_txt, _config.step_2_summon_offset, _config.step_2_summon_time);
        foreach (var id in (int[])[_config.step_2_summon_1, _config.step_2_summon_2, _config.step_2_summon_3, _config.step_2_summon_4])
            await _ClickSummon(id);
        _tutorial.bg_white.Active = true;
        await _Wait(300);
        _PauseBattle();

        var quick = _battle.quick_mythic_merge[0];
        // Only the first entry stays visible, so the hand shown below has a single button to point
        // at.
        foreach (var button in _battle.quick_mythic_merge) button.ui.gameobject.Active = button == quick;
        await quick.Set(_config.step_2_summon_mythic_id);
        await Wait.Frames(2, _token);
        await _ShowHand(nameof(UIBattlePage), "btn_quick_mythic_Summon", MapDirection.Right, new(nameof(UIBattleQuickMythicMergeTpl)));
        // The summon is made here once the hand step is over, and the button is then hidden by
        // hand as well.
        _SummonMythic(_config.step_2_summon_mythic_id_ref!);
        quick.ui.gameobject.Active = false;
        _LetPlay();
    }

    private static async Task _EnhanceMythic()
    {
        await _ToughenBoss(4, factor: 6);
        await _WaitWaveAndSecond(4, 55);
        await _Interrupt();
        _Give(InGameMoneyType.Chip, 9);
        await _ShowTxt(_config.step_3_enhance_txt, _config.step_3_enhance_offset, _config.step_3_enhance_time);

        var window = await _OpenEnhance();
        // Whoever has raised them before can't pay all, and the cards come as soon as the boss has fallen.
        for (var i = 0; i < Purchases && !_is_boss_beaten && PlayerCurrent.player.Enhance_Enable(EnhanceType.Legend); i++)
            await _ClickEnhanceMythic(window);
        // Needed after the loop because each purchase ends in a pause.
        _ResumeBattle();
        await UIComponent.Instance.Close(window.ui);
    }

    private static async Task<UIBattleEnhanceWindow> _OpenEnhance()
    {
        await _ShowHand(nameof(UIBattlePage), "Levelup_Btn", MapDirection.Down);
        return await UIComponent.Instance.Open<UIBattleEnhanceWindow>();
    }

    private static async Task _ClickEnhanceSummon(UIBattleEnhanceWindow window)
    {
        await _Wait(300);
        await _Buy("Summon_Btn", window.OnClickSummon_Btn);
    }

    private static Task _ClickEnhanceMythic(UIBattleEnhanceWindow window) => _Buy("Legend_Btn", window.OnClickLegend_Btn);

    /// <summary>A purchase is a command, so the battle runs for a moment to carry it out.</summary>
    private static async Task _Buy(string button, Func<Task> buy)
    {
        await _ShowHand(nameof(UIBattleEnhanceWindow), button, MapDirection.Down);
        _ResumeBattle();
        // Started without waiting for its result, so a failure is only logged. The 300 ms that
        // follow are all the running time the command gets before the pause.
        buy().ForgetLog(nameof(TutorialBattle_02));
        await _Wait(300);
        _PauseBattle();
    }
}
