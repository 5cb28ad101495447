/*
 * Answers the clicks on the battle page: summoning, opening windows, changing speed, the extra
 * menu with its switches, and quitting. A handler is named OnClick plus the node name given in the
 * button's Ref, or the field's own name where Ref gives none, so the two have to be changed
 * together. Summoning and speed are sent through the player, and the page follows the outcome,
 * partly through its event listeners. The in-game window is opened and closed by a pair of methods
 * that undo each other.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The page's buttons.</summary>
public static partial class UIBattlePageSystem
{
    /// <summary>
    /// Opening and closing share this name; if they differed, closing would leave the window
    /// standing.
    /// </summary>
    private const string InGameWindowGroup = "UIBattleInGameWindowTpl";

    public static async Task OnClickSummon_Btn(this UIBattlePage self)
    {
        var player = PlayerCurrent.player;
        AudioComponent.Play(SoundType.ingame_summon_appear);
        if (!player.SummonHero_Enable())
        {
            // The first reason that fits is the one reported: too many heroes, then no free slot.
            // Whatever else forbids summoning shakes the cost text.
            if (player.ReachMaxHeroCount()) EventSystem.Instance.PublishSync(new PopulationFull());
            else if (!player.HasEmptySlot()) EventSystem.Instance.PublishSync(new NoEmptySlot());
            else self.text_summon_cost.Node.Parent!.Get<Animator>()!.Play("Refuse");
            AudioComponent.Play(SoundType.ingame_summon_unable_vox);
        }
        else if (await player.SummonHero_Send())
        {
            AudioComponent.Play(SoundType.ingame_summon_appear_vox);
            // Reached only when the send reports success, so a failed one leaves the shown price
            // as it was.
            self.RefreshSummonTxt();
        }
    }

    public static Task OnClickMythic_Btn(this UIBattlePage self) => OpenPanel<UIBattleMythicHeroWindow>();

    public static Task OnClickGamble_Btn(this UIBattlePage self) => OpenPanel<UIBattleGambleWindow>();

    public static Task OnClickLevelup_Btn(this UIBattlePage self) => OpenPanel<UIBattleEnhanceWindow>();

    public static Task OnClickmission_btn(this UIBattlePage self) => OpenPanel<UIBattleMissionWindow>();

    public static Task OnClickbtn_lineup(this UIBattlePage self) => UIComponent.Instance.Open<UIBattleLineUpWindow>();

    public static Task OnClickstastics_btn(this UIBattlePage self) => UIComponent.Instance.Open<UIBattleStatisticsWindow>();

    public static Task OnClickPause_Btn(this UIBattlePage self) =>
        Room.Instance.is_over ? Task.CompletedTask : UIComponent.Instance.Open<UIBattleStandalonePauseWindow>();

    // These three are hidden and lead nowhere. The chat opens from the map.
    public static void OnClickSummon_Boss_Btn(this UIBattlePage self) { }
    public static void OnClickhero_damage_btn(this UIBattlePage self) { }
    public static void OnClickchat_btn(this UIBattlePage self) { }

    /// <summary>It stays unlocked: a trial that ends must not leave the battle at double speed.</summary>
    public static void UnlockSpeed(this UIBattlePage self)
    {
        // This only ever unlocks. The button is locked again when the page is next shown, before
        // the cards are checked.
        if (MonthCardComponent.Instance.IfMonthCardUnlock(MonthCardType.WelfareCard)) self.speed_btn.State = ButtonExState.ActivateClick;
    }

    public static async Task OnClickSpeed_Btn(this UIBattlePage self)
    {
        // A locked button still takes clicks, so that it can say why nothing happens.
        if (self.speed_btn.State != ButtonExState.ActivateClick)
        {
            self.msg_panel.Show("购买特权卡后解锁".Text());
            return;
        }
        self.speed_up = !self.speed_up;
        await PlayerCurrent.player.SpeedUp_Send(self.speed_up);
    }

    public static void OnClickextra_menu_btn(this UIBattlePage self)
    {
        // The button stays hidden while the menu is open, and closing the menu brings it back.
        self.extra_menu_btn.Node.Active = false;
        self.extra_anim.Play("Show");
    }

    public static void OnClickclose_menu(this UIBattlePage self)
    {
        self.extra_anim.Play("Hide");
        self.extra_menu_btn.Node.Active = true;
    }

    public static void OnClickhud_switch_btn(this UIBattlePage self)
    {
        var settings = UserSettingComponent.Instance;
        settings.open_hud = !settings.open_hud;
        // The HUD switch is stored here by hand, next to the setting in memory.
        LocalData.SetValue(LocalDataKey.Hud, settings.open_hud);
        self.ShowSwitches();
    }

    public static void OnClickbgm_switch_btn(this UIBattlePage self)
    {
        // XOR with true flips the switch: on becomes off, off becomes on.
        AudioComponent.enable_bgm ^= true;
        self.ShowSwitches();
    }

    public static void OnClickfx_switch_btn(this UIBattlePage self)
    {
        AudioComponent.enable_effect ^= true;
        self.ShowSwitches();
    }

    public static async Task OnClickquit_btn(this UIBattlePage self)
    {
        var question = "是否退出".Text();
        // An online battle is told that it can be rejoined, a chapter still running that its
        // reward is lost. In other cases the bare question is asked.
        if (Room.Instance.adapter is OnlineBattleAdapter) question += "\n\n" + "几分钟内可以从“无尽冒险”回到这场战斗，不回来就没有奖励。".Text();
        else if (Room.Instance is { level: BattleWaveLevel.Standalone, is_over: false })
        {
            question += "\n\n" + "这样退出没有奖励。".Text();
            // The second tutorial can't be paused.
            if (self.pause_btn.Node.Active) question += "\n" + "暂停后点“结束战斗”可领奖励。".Text();
        }
        // The battle runs on while the player decides, so the room is looked up again afterwards
        // instead of trusting what held when the question was put together.
        if (!await UIUtils.Popup("提示", question)) return;
        // The result of a chapter that is over is about to be shown.
        if (Room.Instance is { level: BattleWaveLevel.Standalone, is_over: true }) return;
        // Leaving the page is what ends the battle: the room is disposed of once the page is
        // hidden.
        await UIComponent.Instance.ResetStack<UIHomePage>();
    }

    public static Task LoadInGameWindow(this UIBattlePage self)
    {
        // They would lie across the partner's slots.
        self.fetter_root.Active = false;
        EventSystem.Instance.PublishSync(new InGameBattleWindowChange(true));
        // The window is handed the closing method, so that its own close also restores the bonds
        // and publishes the change.
        return self.ui.ReplaceTpls<UIBattleInGameWindowTpl>(
            self.ingamewindow_root, [new UIBattleInGameWindowTpl.OpenParam(self._CloseInGameWindow)], InGameWindowGroup);
    }

    public static Task _CloseInGameWindow(this UIBattlePage self)
    {
        // Mirrors LoadInGameWindow step by step; anything hidden or announced there has to be
        // taken back here.
        self.fetter_root.Active = true;
        EventSystem.Instance.PublishSync(new InGameBattleWindowChange(false));
        return self.ui.DestroyTplByGroupName(InGameWindowGroup);
    }

    internal static void ShowSwitches(this UIBattlePage self)
    {
        // The icons mark what is off, hence the negations. Call this after each change of a
        // switch, as nothing here watches the settings.
        self.hud_disable.Active = !UserSettingComponent.Instance.open_hud;
        self.bgm_disable.Active = !AudioComponent.enable_bgm;
        self.fx_disable.Active = !AudioComponent.enable_effect;
    }

    /// <summary>The battle may end while a panel is still coming, which is no error.</summary>
    private static Task OpenPanel<T>() where T : Entity => UIComponent.Instance.Open<T>().OrCancelled();
}
