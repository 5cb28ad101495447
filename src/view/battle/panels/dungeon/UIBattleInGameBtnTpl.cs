/*
 * Keeps the dungeon's entry up to date and opens its window through load_window. The update system
 * calls Update, which switches between the running and the finished look, redraws the clock only
 * when HasTicked reports a change, warns of the time, and sets the castle's animation and the
 * boss's health. InGameBossDead shows the reward for a second. HasTicked and ShowClock serve the
 * dungeon's window as well, which passes in a shown value of its own.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The dungeon's entry on the battle page: time, boss, its health, and for a moment the reward of each kill.</summary>
[UIAlias]
public sealed class UIBattleInGameBtnTpl : Entity
{
    [Ref("Ingame_Btn"), Click] public Button ingame_btn;
    [Ref] public Node active_root;
    [Ref] public Node finish_root;
    [Ref] public Text time_txt;
    [Ref] public Text wave_txt;
    [Ref("hp_bar")] public GradientImage hp_gradient;
    [Ref("Reward_Root")] public Node reward_root;
    [Ref] public ImageSwapper reward_icon;
    [Ref] public Text reward_count;
    [Ref] public Animator castle;
    [Ref] public Node extra_root;
    [Ref] public ImageSwapper extra_icon;
    [Ref] public Text extra_count;

    public Func<Task> load_window;

    /// <summary>What the texts show, so that a frame without a change makes none.</summary>
    internal (int seconds, int boss)? shown;

    public sealed record OpenParam(Func<Task> load_window) : IUIParam;
}

public static class UIBattleInGameBtnTplSystem
{
    /// <summary>With so much left the player is told, and from the first on the clock is red.</summary>
    private static readonly int[] WarningSeconds = [240, 120, 60];

    public static void Update(this UIBattleInGameBtnTpl self)
    {
        if (self.ui.state < UILifeCycleState.BeforeShow || InGameDungeonComponent.Instance is not { } dungeon) return;
        self.active_root.Active = !dungeon.has_success;
        self.finish_root.Active = dungeon.has_success;
        // Read before HasTicked overwrites it; null on the first draw.
        var before = self.shown?.seconds;
        if (dungeon.HasTicked(ref self.shown))
        {
            dungeon.ShowClock(self.time_txt, self.wave_txt);
            self.Warn(before, self.shown!.Value.seconds);
        }
        // HasTicked fills shown on its first call, so it can't be null here. With 241 seconds left
        // the castle is calm, with 240 it hurries, unless has_finish is set.
        var state = dungeon.has_finish || self.shown!.Value.seconds > WarningSeconds[0] ? "Calm" : "Hurry";
        // Play is called only for another state, or the animation would start anew each frame.
        if (self.castle.State != state) self.castle.Play(state);
        // Without a boss the bar stays as it was.
        if ((Unit?)dungeon.boss_ref is { numeric: { } numeric })
            self.hp_gradient.SetProgress((float)numeric[NumericType.Hp] / numeric[NumericType.MaxHp]);
    }

    public static Task OnClickIngame_Btn(this UIBattleInGameBtnTpl self) => self.load_window();

    /// <summary>Whoever forgets the dungeon loses the whole battle, so he hears of it while there is time to act.</summary>
    private static void Warn(this UIBattleInGameBtnTpl self, int? before, int now)
    {
        // Warns when a limit is crossed between two draws: 241 to 240 warns, 240 to 239 doesn't. A
        // jump from 130 to 50 crosses two limits and gives two messages. On the first draw before
        // is null, the comparison is false and nothing is said.
        foreach (var limit in WarningSeconds)
            if (before > limit && now <= limit && !Playback.IsReloading)
                UIBattlePage.Instance?.msg_panel.Refuse(string.Format("秘境只剩{0}，打不完就输了".Text(), BattleClock.Minutes(now)));
    }

    /// <summary>Whether the second or the boss is another than the one that is shown.</summary>
    internal static bool HasTicked(this InGameDungeonComponent dungeon, ref (int seconds, int boss)? shown)
    {
        // Whole seconds, so the frames within one second give an equal pair and cause no redraw.
        var now = (dungeon.cur_frame / BattleClock.FramesPerSecond, dungeon.cur_index);
        if (shown == now) return false;
        shown = now;
        return true;
    }

    internal static void ShowClock(this InGameDungeonComponent dungeon, Text time, Text boss)
    {
        var seconds = dungeon.cur_frame / BattleClock.FramesPerSecond;
        var clock = BattleClock.Minutes(seconds);
        time.Value = seconds > WarningSeconds[0] ? clock : $"<color=red>{clock}</color>";
        // The index counts from 0 and is shown from 1: index 0 of 5 reads "1/5".
        boss.Value = $"{dungeon.cur_index + 1}/{dungeon.max_index}";
    }
}

public sealed partial class UIBattleInGameBtnTplLifeCycle : ATutorialLifeCycle<UIBattleInGameBtnTpl, UIBattleInGameBtnTpl.OpenParam>
{
    public override Task BeforeShow(UIBattleInGameBtnTpl self, UIBattleInGameBtnTpl.OpenParam param)
    {
        self.load_window = param.load_window;
        // Makes the next Update draw the texts whatever they showed before, and without a warning
        // for the time already gone.
        self.shown = null;
        self.reward_root.Active = false;
        return Task.CompletedTask;
    }
}

public sealed class UIBattleInGameBtnTplUpdateSystem : UpdateSystem<UIBattleInGameBtnTpl>
{
    protected override void Update(UIBattleInGameBtnTpl self) => self.Update();
}

[EventOrder(100)]
public sealed class InGameBossDead_ShowRewardUI : AUIEvent<UIBattleInGameBtnTpl, InGameBossDead>
{
    protected override Task Run(UIBattleInGameBtnTpl ui, InGameBossDead args) => ui.ui.Latest("reward", async token =>
    {
        if (Playback.IsReloading) return;
        if (args.kill_rewards.ElementAtOrDefault(args.index) is { } reward)
        {
            ui.reward_count.Value = $"{(int)reward.Count}";
            ui.reward_icon.Swap((int)reward.Type);
        }
        // The list may be missing or have nothing at this index. Then the root is hidden, the
        // count is an empty text and Coin merely gives the swapper a valid value.
        var extra = args.extra_rewards?.ElementAtOrDefault(args.index);
        ui.extra_root.Active = extra != null;
        ui.extra_count.Value = $"{(int?)extra?.Count}";
        ui.extra_icon.Swap((int)(extra?.Type ?? InGameMoneyType.Coin));
        ui.reward_root.Active = true;
        await Wait.Seconds(1, token);
        ui.reward_root.Active = false;
    });
}
