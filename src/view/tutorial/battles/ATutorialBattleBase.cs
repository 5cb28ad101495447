using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// A scripted battle: its set-up, and the steps that scripts chain. A tap on a lifted button only ends its step; the script then acts
/// on the room itself, which it may because the battle is offline. A step cancels the script when the battle has ended or been left.
/// </summary>
public abstract partial class ATutorialBattleBase
{
    protected static UITutorialTop _tutorial;
    protected static UIBattlePage _battle;

    /// <summary>Ends when the battle page is left.</summary>
    protected static CancellationToken _token;

    private static BattleWaveStage _last_stage;

    protected abstract int _room_id { get; }
    protected abstract bool _NeedTutorial();
    protected abstract Task _Run();

    /// <summary>Starts the tutorial if it is due, and returns whether it was.</summary>
    public bool NeedTutorial()
    {
        if (DirectOpen.is_used || !_NeedTutorial()) return false;
        _Init().ForgetLog(GetType().Name);
        return true;
    }

    private async Task _Init()
    {
        _tutorial = await UIComponent.Instance.Open<UITutorialTop>();
        var overlay = _tutorial.ui;
        try
        {
            _tutorial.bg_white.Active = true;
            var player = new PlayerInfo(
                SignedIn.user.uid, "训练家".Text(), SignedIn.user.level, "",
                HeroComponent.Instance.ToBattleDic(), mainline: 1);
            var param = new UIBattleStartPage.OpenParam(
                player, null, _room_id, Guid.NewGuid().ToString("N"), 0, OfflineBattleAdapter.Instance, "tutorial");
            if (await UIComponent.Instance.ResetStack<UIBattlePage>(param) is not { } page) return;

            _battle = page;
            _token = page.ui.token;
            using var left = _token.Register(() => UITutorialTopSystem.Dismiss(overlay));
            await _Play();
        }
        finally
        {
            UITutorialTopSystem.Dismiss(overlay);
        }
    }

    private async Task _Play()
    {
        var page = _battle;
        var shown = _token;
        await Wait.Until(static () => Room.Instance != null, shown);
        (Room.Instance.GetComponent<TutorialMark>() ?? Room.Instance.AddComponent<TutorialMark>()).enable_sell = false;
        _SetActive(
            false, page.speed_btn, page.levelup_btn, page.mythic_btn, page.gamble_btn, page.extra_menu_btn, page.chat_btn, page.pause_btn);
        page.btn_lineup.Node.Active = page.fetter_root.Active = false;
        try
        {
            await _Run();
        }
        finally
        {
            // However the script ends, the battle goes on.
            if (!shown.IsCancellationRequested && Room.Instance is { } room)
            {
                page.btn_lineup.Node.Active = page.fetter_root.Active = true;
                page.tutorial_down_cell = null;
                page.tutorial_move_cell = null;
                if (room.stage == BattleWaveStage.Pause) room.stage = _last_stage;
            }
        }
    }

    /// <summary>The lesson holds the battle in the pause that follows on a boss.</summary>
    protected static bool _is_boss_beaten => _last_stage == BattleWaveStage.Prepare;

    private static Room _Running => Room.Instance is { is_over: false } room ? room : throw new OperationCanceledException();

    private static void _StopIfLeft()
    {
        if (!UIBattlePage.is_shown) throw new OperationCanceledException();
    }

    protected static void _PauseBattle()
    {
        var room = _Running;
        if (room.stage != BattleWaveStage.Pause)
        {
            _last_stage = room.stage;
            room.stage = BattleWaveStage.Pause;
        }
    }

    protected static void _ResumeBattle()
    {
        if (_Running.stage == BattleWaveStage.Pause) Room.Instance.stage = _last_stage;
    }

    /// <summary>Pauses for a lesson, and closes what the player has opened over the field and its buttons.</summary>
    protected static async Task _Interrupt()
    {
        // The battle goes on until a tap has opened its window, a question is answered, and a card taken after a boss.
        await Wait.Until(
            static () => _Running.stage != BattleWaveStage.Prepare && !_battle.ui.is_tap_running
                && !UIComponent.Instance.IsOpening<UIBattleSelectWindow>() && !UIComponent.Instance.IsOpening<UIPopupWindow>(),
            _token);
        _PauseBattle();
        _tutorial.bg_white.Active = true;
        // A touch of this frame still reaches the field.
        await Wait.NextFrame(_token);
        _battle.CloseHeroPanels();
        _battle.ClearDrag();
        // What the battle announces goes by itself.
        await UIComponent.Instance.CloseAll(UILayer.Window, except: static window =>
            window is { open_param: AUIAlertParam } or { component_name: nameof(UITutorialTipWindow) });
        _token.ThrowIfCancellationRequested();
    }

    protected static Task _Wait(int milliseconds) => Wait.Milliseconds(milliseconds, _token);

    /// <summary>Until the wave, counted from 0, has at most so many seconds left, or is over.</summary>
    protected static Task _WaitWaveAndSecond(int wave_index, int second) => _WaitWaves(waves =>
        waves.cur_wave_index > wave_index
            || waves.cur_wave_index == wave_index && waves.round_frame <= second * BattleClock.FramesPerSecond);

    protected static Task _WaitWaveSecond(int second) => _WaitWaves(waves => waves.round_frame <= second * BattleClock.FramesPerSecond);

    protected static Task _WaitWave(int index) => _WaitWaves(waves => waves.cur_wave_index >= index);

    private static Task _WaitWaves(Func<BattleWaveComponent, bool> condition) =>
        Wait.Until(() => condition(_Running.GetComponent<BattleWaveComponent>()), _token, WaitPhase.FixedStep);

    /// <summary>
    /// Multiplies the health of the wave's boss as he enters, so that he outlasts his lesson. Unguided battles keep the usual one.
    /// </summary>
    protected static async Task _ToughenBoss(int wave_index, int factor)
    {
        await _WaitWave(wave_index);
        var boss_id = _Running.GetComponent<BattleWaveComponent>().waves[wave_index].monster_id;
        await _WaitWaves(waves => waves.cur_wave_index > wave_index || Boss() != null);
        if (Boss() is not { } boss) return;

        var numbers = boss.GetComponent<NumericComponent>();
        foreach (var health in (NumericType[])[NumericType.MaxHpBase, NumericType.HpBase])
            numbers.Add(health, numbers[health] * (factor - 1), true);

        Unit? Boss() => UnitComponent.Instance.GetOneMonsterUnitByID(boss_id);
    }

    /// <summary>Points at a button of a window, or of a template in it, until it is tapped.</summary>
    protected static async Task _ShowHand(
        string ui_name, string btn_name, MapDirection dir, UITplIndexConfig? tpl = null, bool use_source_func = false)
    {
        _StopIfLeft();
        _tutorial.Clear();
        await _tutorial.ShowIndicator(new(ui_name, btn_name, tpl == null ? null : [tpl], use_source_func: use_source_func, dir: dir));
        // The screen stays blocked while the script acts on the tap.
        if (!await _tutorial.WaitUserOperation(auto_clear: true, is_open_withe: true)) _StopIfLeft();
    }

    protected static Task _ShowTxt(string txt, float[] offset, float time)
    {
        _StopIfLeft();
        _tutorial.Clear();
        _tutorial.ShowHand(false);
        return _tutorial.DoText(txt, new Vector2(offset), time, "", edge_close: true);
    }

    /// <summary>Ends a lesson: the player has the battle to himself until the next.</summary>
    protected static void _LetPlay()
    {
        _tutorial.Clear();
        _ResumeBattle();
    }

    /// <summary>A summon whose hero the script chooses.</summary>
    protected static async Task _ClickSummon(int id)
    {
        _PauseBattle();
        await _ShowHand(nameof(UIBattlePage), "Summon_Btn", MapDirection.Up);
        await _SummonHero(id, cost: true);
        _tutorial.Clear();
    }

    /// <summary>Null if the hero has found no place.</summary>
    protected static async Task<Unit?> _SummonHero(int id, bool cost)
    {
        _ResumeBattle();
        var unit = cost ? PlayerCurrent.player.GuideSummonSpecificHero(id) : _CreateHero(id);
        _ShowThrow(unit);
        _tutorial.bg_white.Active = true;
        await _Wait(300);
        return unit;
    }

    protected static Unit? _CreateHero(int id) => UnitFactory.CreateHero(new HeroInfo(id, 1, 0, 1, false), PlayerCurrent.player);

    protected static void _ShowThrow(Unit? unit)
    {
        AudioComponent.Play(SoundType.ingame_summon_appear_vox);
        if (unit is { IsDisposed: false }) RoomKeeper.Instance.data.ShowUnitTrail(unit);
    }

    protected static void _SummonMythic(HeroConfig config)
    {
        foreach (var id in config.compose) UnitFactory.Destroy(UnitComponent.Instance.GetOnePlayerUnitByID(id));
        if (_CreateHero(config.id) is { } unit) EventSystem.Instance.PublishSync(new MythicSpawn(PlayerCurrent.player, unit));
    }

    protected static void _SummonShowAlert(int hero_id) => UIBattleAlert.SummonAlert(hero_id, PlayerCurrent.player.info.name);

    protected static void _Give(InGameMoneyType money, int count) =>
        PlayerCurrent.player.UpdateMoney(money, DataSyncType.Add, count, MoneyChangeReason.Tutorial);

    /// <summary>Shows a hidden button under the banner of the unlock, and flies it to its place.</summary>
    protected static async Task _Unlock(Button button, LocalizeKey caption, int rest_ms = 1100)
    {
        var node = button.Node;
        var dest = node.AnchoredPosition;
        _tutorial.bg_white.Active = true;
        _battle.txt_unlock.Value = caption;
        node.AnchoredPosition = dest + _UnlockBtnStartOffsetPos(node);
        _battle.obj_unlock_area.Active = node.Active = true;
        await _Wait(1000);
        _battle.obj_unlock_area.Active = false;
        node.MoveAnchoredTo(dest, 1).Eased(Ease.Linear);
        await _Wait(rest_ms);
    }

    /// <summary>From the middle of the button to just below the banner's caption.</summary>
    private static Vector2 _UnlockBtnStartOffsetPos(Node btn) =>
        btn.ToLocal(_battle.obj_unlckoroot.Position).AsVector2() - btn.Rect.Centre - new Vector2(0, 1.4f * btn.Size.Y);

    protected static void _SetActive(bool active, params ReadOnlySpan<Component> controls)
    {
        foreach (var control in controls) control.Node.Active = active;
    }

    protected static void _PostEvent(string id)
    {
        const string Step = "db_battle_guide_step";
        TADataSubmitUtils.SendTAEvent(Step, new() { ["step_id"] = id });
        U8SDKManager.PostTAEvent(Step, new Dictionary<string, object?> { ["step_id"] = id });
    }
}
