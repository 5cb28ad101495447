/*
 * Offers three cards and sends the index of the chosen one to the battle. AwakeAfterBinding builds
 * the card templates, BeforeShow resets the state and fills them, and AfterShow starts the
 * countdown. A click on a card arrives as BattleSelectCardIndex and sets select_index. Then the
 * submit button, or the end of the countdown, runs OnClickSubmit_Btn, which closes the window,
 * plays the show of a gamble and sends the choice. These paths share select_index and has_submit.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The choice of one of three cards after a boss. When the time is up, the first is taken.</summary>
[UIAlias]
public sealed class UIBattleSelectWindow : Entity
{
    [Ref("Submit_Btn"), Click] public Button submit_btn;
    [Ref("Hide_Btn"), Click] public ButtonHold hide_btn;
    [Ref] public Image mythic_icon;
    [Ref] public Node mythic_root;
    [Ref("Root_Group")] public CanvasGroup cg;
    [Ref("Card_1")] public Node card_1;
    [Ref("Card_2")] public Node card_2;
    [Ref("Card_3")] public Node card_3;
    [Ref("Time_Countdown")] public Text time_countdown;

    public UIBattleSelectCardTpl[] tpls = [];

    /// <summary>-1 while no card is marked.</summary>
    public int select_index;
    /// <summary>
    /// Set before the first await of a submit, so neither a second click nor the countdown sends
    /// another choice until BeforeShow clears it.
    /// </summary>
    public bool has_submit;

    public sealed record OpenParam(BattleAlertType alert_type, HeroCardRewards rewards) : AUIAlertParam(alert_type);
}

public static class UIBattleSelectWindowSystem
{
    /// <summary>
    /// Battle and wave together, such as "abc/10", so a wish noted for one boss doesn't count for
    /// the next or in another battle.
    /// </summary>
    private static string CurrentChoice => $"{Room.Instance.battle_id}/{Room.Instance.GetComponent<BattleWaveComponent>().cur_wave_index}";

    /// <summary>The player has spent the choice after this boss on a wish. A restart of the game must not bring him another.</summary>
    public static bool IsSpentOnWish => LocalData.GetUIDValue(LocalDataKey.LostWish, out string choice) && choice == CurrentChoice;

    public static void OnCardSelect(this UIBattleSelectWindow self, int index)
    {
        var card = self.tpls[index].data;
        self.select_index = index;
        self.submit_btn.Node.Active = true;
        self.mythic_root.Active = card.is_mythic_merge;
        // The icon changes only if the id has a config; whether it is seen depends on
        // is_mythic_merge alone.
        if (HeroConfigCategory.Instance.Get(card.mythic_merge_id) is { } mythic) self.mythic_icon.Show(self, mythic.GetDressedAvatar());
    }

    /// <summary>Comes again and again while the button is held.</summary>
    public static void OnClickHide_Btn(this UIBattleSelectWindow self)
    {
        // Five calls bring the alpha from 1 to 0. Further ones stop here, without a sound, until
        // OnHideBtnUp sets it back to 1.
        if (self.cg.Alpha <= 0) return;
        AudioComponent.Play(SoundType.ingame_ui_reward_lookoff);
        // Rounded, since five times 0.2 leaves a trace of 1.
        self.cg.Alpha = MathF.Round(self.cg.Alpha - 0.2f, 1);
    }

    public static void OnHideBtnUp(this UIBattleSelectWindow self) => self.cg.Alpha = 1;

    public static async Task UpdateCountdown(this UIBattleSelectWindow self)
    {
        var window = self.ui;
        // A round_frame worth 2.5 seconds shows 2, 1 and 0. Without a room the count is 0 and the
        // loop is skipped.
        var frames = Room.Instance?.GetComponent<BattleWaveComponent>().round_frame ?? 0;
        // While 0 is shown, a part of a second is left.
        for (; frames > 0; frames -= BattleClock.FramesPerSecond)
        {
            self.time_countdown.Value = $"{frames / BattleClock.FramesPerSecond}";
            if (!await window.Stays(1000)) return;
        }
        // A window can't close while it still comes.
        if (await Wait.Until(() => window.is_active, window.token).OrCancelled() || self.has_submit) return;
        // Replaces a card that was marked but not submitted, too.
        self.select_index = 0;
        await self.OnClickSubmit_Btn();
    }

    public static async Task OnClickSubmit_Btn(this UIBattleSelectWindow self)
    {
        if (self.select_index < 0 || self.has_submit) return;
        // Index, card and player are read before the window closes, since the code after the
        // awaits can't count on its state.
        var index = self.select_index;
        var card = self.tpls[self.select_index].data;
        // Held as an EntityRef and checked for IsDisposed at the end, since the player may be gone
        // once the show is over.
        EntityRef<Player> chooser = PlayerCurrent.player;
        self.has_submit = true;
        // The battle never hears of a lost wish.
        if (card.hero == null) LocalData.SetUIDValue(LocalDataKey.LostWish, CurrentChoice);
        UIComponent.Instance.Close(self.ui).ForgetLog(nameof(UIBattleSelectWindow));
        // The early return of an ordinary card passes through finally as well, and that is where
        // its choice is sent.
        try
        {
            if (!card.is_gamble) return;
            var rare = card.type == BattleCardType.GoldGamble ? UnitRare.Legend : UnitRare.Rare;
            var outcome = new UIBattleFullScreenGambleWindow.OpenParam(rare, card.hero != null, card.hero?.id ?? 0);
            await (await UIComponent.Instance.Open<UIBattleFullScreenGambleWindow>(outcome)).Play();
        }
        finally
        {
            // The choice counts whatever has become of its show.
            if ((Player?)chooser is { IsDisposed: false } player) await player.SelectCard_Send(index);
        }
    }
}

public sealed partial class UIBattleSelectWindowLifeCycle : ATutorialLifeCycle<UIBattleSelectWindow, UIBattleSelectWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIBattleSelectWindow self)
    {
        self.tpls =
        [
            await self.ui.AddTpl<UIBattleSelectCardTpl>(self.card_1),
            await self.ui.AddTpl<UIBattleSelectCardTpl>(self.card_2),
            await self.ui.AddTpl<UIBattleSelectCardTpl>(self.card_3),
        ];
        // Added here and not in BeforeShow, which would add it once more at every show.
        self.hide_btn.on_up.Add(self.OnHideBtnUp);
    }

    public override Task BeforeShow(UIBattleSelectWindow self, UIBattleSelectWindow.OpenParam param)
    {
        self.cg.Alpha = 1;
        self.select_index = -1;
        self.has_submit = false;
        self.mythic_root.Active = self.submit_btn.Node.Active = false;
        AudioComponent.Play(SoundType.ingame_ui_reward_select);
        // Each template takes the card at its own index, so rewards.cards needs at least three;
        // the same index is later sent to the battle.
        return Task.WhenAll(self.tpls.Select((tpl, index) => tpl.Show(index, param.rewards.cards[index])));
    }

    public override Task AfterShow(UIBattleSelectWindow self, UIBattleSelectWindow.OpenParam param)
    {
        // Not awaited, or AfterShow would last as long as the countdown.
        self.UpdateCountdown().ForgetLog(nameof(UIBattleSelectWindow));
        return Task.CompletedTask;
    }
}

public sealed class BattleSelectCardIndex_SyncWindow : ABattleUIEvent<UIBattleSelectWindow, BattleSelectCardIndex>
{
    protected override void Show(UIBattleSelectWindow ui, BattleSelectCardIndex args) => ui.OnCardSelect(args.index);
}

[EventOrder(100)]
public sealed class UIBattleSelectWindow_Hide : AUIEvent<UIBattleSelectWindow, SelectCard>
{
    /// <summary>
    /// Choices of other players are passed over, and a window that is no longer active isn't closed
    /// again.
    /// </summary>
    protected override Task Run(UIBattleSelectWindow ui, SelectCard args) =>
        args.player == PlayerCurrent.player && ui.ui.is_active ? UIComponent.Instance.Close(ui.ui) : Task.CompletedTask;
}
