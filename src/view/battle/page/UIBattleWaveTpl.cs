/*
 * Shows the wave number, the clock, the monster count with its bar, and the chapter's text.
 * AfterShow reads the present state from the room, since the events report later changes; from
 * then on the listeners pass each event to the matching method. Shake runs an endless tween that
 * is held in the shake field, and AfterHide has to end it.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The wave, its clock, and how near the monsters are to their limit.</summary>
[UIAlias]
public sealed class UIBattleWaveTpl : Entity
{
    [Ref("Info_Btn"), Click] public Button info_btn;
    [Ref("Monster_Progress")] public Image monster_progress;
    [Ref("Monster_Count")] public Text monster_count;
    [Ref("Shake_Icon")] public Node shake_icon;
    [Ref("Wave_Title")] public Text wave_title;
    [Ref("Time_Txt")] public Text time_txt;
    [Ref] public Text desc_txt;
    [Ref("Standalone_Root")] public Node standalone_root;
    [Ref("Standalone_Desc")] public Text standalone_desc;

    /// <summary>Null while the icon is still.</summary>
    public Tween? shake;
}

public static class UIBattleWaveTplSystem
{
    /// <summary><paramref name="count"/> is the wave's index. The time before the first wave counts to it.</summary>
    public static void SyncWaveCount(this UIBattleWaveTpl self, int count, int max) =>
        self.wave_title.Value = $"WAVE {Math.Max(count, 0) + 1}/{max}";

    public static void SyncTimeFrame(this UIBattleWaveTpl self, int frame)
    {
        // Turns frames into seconds, with a negative frame counted as 0. 75 seconds read 01:15.
        var seconds = Math.Max(frame, 0) / GameConst.FixUpdate;
        self.time_txt.Value = $"{seconds / 60:00}:{seconds % 60:00}";
    }

    public static void SyncMonsterCount(this UIBattleWaveTpl self, int count)
    {
        var max = Room.Instance.max_monster_count;
        // The maximum is raised to at least 1, so that 0 cannot spoil the division, and the fill
        // stops at 1. At 120 of 100 the bar is full while the text still reads 120/100.
        self.monster_progress.FillAmount = Math.Min((float)count / Math.Max(max, 1), 1);
        self.monster_count.Value = $"{count}/{max}";
    }

    public static void OnClickInfo_Btn(this UIBattleWaveTpl self)
    {
        self.standalone_desc.Value = Room.Instance.config.level_desc;
        // Flips the panel, so a second click on the button closes it.
        self.standalone_root.Active ^= true;
    }

    /// <summary>The chapter's text covers the map, so it goes with the next tap.</summary>
    public static void Update(this UIBattleWaveTpl self)
    {
        // A press on the button itself is left to OnClickInfo_Btn. If the text were closed here
        // too, that click would flip it open again.
        if (self.standalone_root.Active && InputHelper.IsPressedBeside(self.info_btn.Node)) self.standalone_root.Active = false;
    }

    internal static void Shake(this UIBattleWaveTpl self, bool on)
    {
        // A tween that is not null means the icon is shaking. Without this test every further
        // monster above the limit would start the loop afresh.
        if (on == (self.shake != null)) return;
        // The loop may be killed in mid-swing, so the icon is put back to zero as well.
        self.shake?.Kill();
        self.shake_icon.AnchoredPosition = Vector2.Zero;
        self.shake = on ? self.shake_icon.Punch(new Vector2(0, 1.3f), 0.5).Eased(Ease.Linear).Loop() : null;
        self.shake_icon.Get<Animator>()!.Play(on ? "Alert" : "Calm");
    }
}

public sealed partial class UIBattleWaveTplLifeCycle : ATutorialLifeCycle<UIBattleWaveTpl>
{
    public override Task AfterShow(UIBattleWaveTpl self, IUIParam? param)
    {
        var room = Room.Instance;
        // Needs a room that already has its BattleWaveComponent.
        var waves = Room.Instance.GetComponent<BattleWaveComponent>();
        self.desc_txt.Value = room.desc;
        self.SyncMonsterCount(UnitComponent.Instance.monster_count);
        self.SyncWaveCount(waves.cur_wave_index, waves.waves.Count);
        self.SyncTimeFrame(waves.round_frame);
        // In other levels the button is hidden, so no click opens the chapter's text.
        self.info_btn.Node.Active = room.level == BattleWaveLevel.Standalone;
        self.standalone_root.Active = false;
        return Task.CompletedTask;
    }

    public override Task AfterHide(UIBattleWaveTpl self)
    {
        // Ends the loop and clears the field; with the field still set, the next Shake(true) would
        // do nothing.
        self.Shake(false);
        return Task.CompletedTask;
    }
}

public sealed class UIBattleWaveTplUpdateSystem : UpdateSystem<UIBattleWaveTpl>
{
    protected override void Update(UIBattleWaveTpl self)
    {
        if (self.ui.is_active) self.Update();
    }
}

public sealed class BattleWaveCountChange_SyncUI : ABattleUIEvent<UIBattleWaveTpl, BattleWaveCountChange>
{
    protected override void Show(UIBattleWaveTpl ui, BattleWaveCountChange args)
    {
        ui.SyncWaveCount(args.count, args.max);
        // Played here and not in SyncWaveCount, so AfterShow can fill in the title without the
        // animation.
        ui.wave_title.Node.Get<Animator>()!.Play("Next");
    }
}

public sealed class BattleWaveFrameChange_SyncUI : ABattleUIEvent<UIBattleWaveTpl, BattleWaveFrameChange>
{
    protected override void Show(UIBattleWaveTpl ui, BattleWaveFrameChange args) => ui.SyncTimeFrame(args.frame);
}

[EventOrder(130)]
public sealed class MonsterCountChange_SyncUI : ABattleUIEvent<UIBattleWaveTpl, MonsterCountChange>
{
    protected override void Show(UIBattleWaveTpl ui, MonsterCountChange args) => ui.SyncMonsterCount(args.count);
}

[EventOrder(140)]
public sealed class MonsterCountChange_ShakeIcon : ABattleUIEvent<UIBattleWaveTpl, MonsterCountChange>
{
    /// <summary>
    /// The limit itself counts: with an alert count of 80 the icon shakes at 80 and rests at 79.
    /// </summary>
    protected override void Show(UIBattleWaveTpl ui, MonsterCountChange args) => ui.Shake(args.count >= Room.Instance.monster_alert_count);
}
