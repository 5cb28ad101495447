/*
 * Turns events of the battle into alerts. Most handlers derive from AAlertEvent, which drops
 * whatever is replayed after a reconnect, and then pass a window's parameter to
 * UIBattleAlert.Show, where the alert type selects both queue and window. Warnings whose condition
 * can hold for long, or come in bursts, first ask AlertThrottle, which counts in frames of the
 * room and is reset with each new one. The handler for the end of a replay goes the other way and
 * restores a card choice that is still open.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Raises an alert, but not for the frames that are replayed after a reconnect.</summary>
[EventOrder(100)]
public abstract class AAlertEvent<T> : SceneEvent<T> where T : struct
{
    protected abstract void Raise(T args);

    protected sealed override void Show(T args)
    {
        // Sealed here so that no handler can skip the check. Without it a reconnect would queue
        // the alerts of all the frames it catches up on.
        if (!Playback.IsReloading) Raise(args);
    }
}

/// <summary>Keeps a warning from coming again at once.</summary>
internal static class AlertThrottle
{
    /// <summary>The first frame of the room in which each may come again.</summary>
    private static readonly Dictionary<BattleAlertType, long> _frame = [];

    /// <summary>
    /// A successful call also starts the next interval, so ask only once every other condition
    /// holds.
    /// </summary>
    public static bool TryPass(BattleAlertType type, int seconds)
    {
        // A type without an entry counts as 0 and passes. After a pass at frame 900 with 15
        // seconds, frame 1349 is refused and frame 1350 passes.
        if (Room.Instance.frame < _frame.GetValueOrDefault(type)) return false;
        _frame[type] = Room.Instance.frame + seconds * BattleClock.FramesPerSecond;
        return true;
    }

    /// <summary>
    /// A new room counts its frames from 0, so old entries would silence its warnings until it
    /// caught up with them.
    /// </summary>
    public static void Reset() => _frame.Clear();
}

public sealed class BattleWaveCountChange_ShowWaveAlert : AAlertEvent<BattleWaveCountChange>
{
    protected override void Raise(BattleWaveCountChange args)
    {
        // The count is an index from 0, shown as a number from 1. An index past the last wave
        // yields null and raises nothing, and boss waves are left to the alert of the boss itself.
        if (args.count >= 0 && Room.Instance.GetComponent<BattleWaveComponent>().waves.ElementAtOrDefault(args.count) is { is_boss: false })
            UIBattleAlert.Show(new UIBattleWaveStartAlertWindow.OpenParam(BattleAlertType.WaveStart, args.count + 1));
    }
}

public sealed class BattleWaveFrameChange_CheckBossTime : AAlertEvent<BattleWaveFrameChange>
{
    protected override void Raise(BattleWaveFrameChange args)
    {
        // Only the last 900 frames with a boss still alive count. TryPass stands last because it
        // would otherwise use up the interval without showing anything.
        if (args is { stage: BattleWaveStage.BossSpawn, frame: <= 30 * BattleClock.FramesPerSecond } &&
            UnitComponent.Instance.boss_count > 0 && AlertThrottle.TryPass(BattleAlertType.BossTimeup, seconds: 15))
            UIBattleAlert.Show(new UIBattleBossAlertWindow.OpenParam(BattleAlertType.BossTimeup, args.frame));
    }
}

public sealed class UnitCreate_BossSpawn : AAlertEvent<UnitCreate>
{
    protected override void Raise(UnitCreate args)
    {
        if (args.unit is not { in_dungeon: false, unit_type: UnitType.Monster }) return;
        Monster? monster = args.unit.monster;
        // A missing monster fails the comparison as well, so the code below has one. Further
        // bosses within 15 seconds share the first one's alert.
        if (monster?.config.monster_type != MonsterType.Boss || !AlertThrottle.TryPass(BattleAlertType.BossStart, seconds: 15)) return;
        // This window takes seconds, unlike the one for the boss's last seconds, which takes
        // frames.
        UIBattleAlert.Show(new UIBattleBossStartAlertWindow.OpenParam(
            BattleAlertType.BossStart, monster.config.id, Room.Instance.boss_kill_limit_frames / BattleClock.FramesPerSecond,
            Room.Instance.GetComponent<BattleWaveComponent>().cur_wave_index + 1));
    }
}

public sealed class MonsterCountChange_CheckMonsterAlert : AAlertEvent<MonsterCountChange>
{
    protected override void Raise(MonsterCountChange args)
    {
        // The count may stay above the limit for long, so the warning returns at most every 10
        // seconds.
        if (args.count >= Room.Instance.monster_alert_count && AlertThrottle.TryPass(BattleAlertType.MonsterMax, seconds: 10))
            UIBattleAlert.Show(new UIBattleHpAlertWindow.OpenParam(BattleAlertType.MonsterMax));
    }
}

public sealed class MythicSpawn_ShowUI : AAlertEvent<MythicSpawn>
{
    protected override void Raise(MythicSpawn args)
    {
        Hero? hero = args.unit.hero;
        UIBattleAlert.Show(new UIBattleMythicalAlertWindow.OpenParam(BattleAlertType.SpawnMythical, args.unit.config_id, hero!.info.skin));
    }
}

public sealed class SummonHero_ShowUI : AAlertEvent<SummonHero>
{
    /// <summary>
    /// SummonAlert itself drops heroes below rare.
    /// </summary>
    protected override void Raise(SummonHero args) => UIBattleAlert.SummonAlert(args.unit.config_id, args.player.info.name);
}

public sealed class BossFactKill_ShowArchive : AAlertEvent<BossFactKill>
{
    protected override void Raise(BossFactKill args)
    {
        if (!args.in_dungeon) Announce(args, Room.Instance).ForgetLog(nameof(UIBattleAlert));
    }

    /// <summary>
    /// Holds the room by reference, because it may be disposed or over by the time the wait ends.
    /// The bonus is then dropped.
    /// </summary>
    private static async Task Announce(BossFactKill kill, EntityRef<Room> room)
    {
        // Only the first chip entry is announced. Without one the alert still appears, with 0.
        Gain("首领击杀".Text(), InGameMoneyType.Chip, kill.kill_money?.FirstOrDefault(money => money.Type == InGameMoneyType.Chip)?.Count ?? 0);
        await Wait.Frames(20);
        if ((Room?)room is { is_over: false } && kill.fast_money is { } bonus) Gain("快速击杀".Text(), bonus.Type, bonus.Count);
    }

    /// <summary>
    /// Sprites are numbered one below the money type, and the amount loses its fraction: 12.9 reads
    /// 12.
    /// </summary>
    private static void Gain(string title, InGameMoneyType type, float count) =>
        UIBattleAlert.Show(new UIBattleArchiveAlertWindow.OpenParam(
            BattleAlertType.Archive, title, string.Format("<sprite={0}>获得 {1}".Text(), (int)type - 1, (int)count)));
}

public sealed class HeroCardRewards_ShowSelectUI : AAlertEvent<HeroCardRewards>
{
    protected override void Raise(HeroCardRewards args) =>
        UIBattleAlert.Show(new UIBattleSelectWindow.OpenParam(BattleAlertType.CardSelect, args));
}

/// <summary>A choice that has begun during the replay may still be open.</summary>
public sealed class RoomFrameReloadFinish_ShowSelectUI : SceneEvent<RoomFrameReloadFinish>
{
    protected override void Show(RoomFrameReloadFinish args)
    {
        // Cards that nobody took lie there until the next boss, but only the pause after theirs is for choosing.
        var is_pause = Room.Instance is { stage: BattleWaveStage.Prepare } room && room.GetComponent<BattleWaveComponent>().round_frame > 0;
        // Outside that pause, or once the choice has been spent on a wish, there is nothing to
        // reopen.
        if (!is_pause || UIBattleSelectWindowSystem.IsSpentOnWish) return;
        var player = PlayerCurrent.player;
        // One card that can still be taken is enough to bring the whole choice back.
        if (Enumerable.Range(0, player.hero_cards.Count).Any(player.SelectCard_Enable))
            UIBattleAlert.Show(new UIBattleSelectWindow.OpenParam(BattleAlertType.CardSelect, new HeroCardRewards(player.hero_cards)));
    }
}

public sealed class LeadingSkin_ShowLeadingUI : AAlertEvent<LeadingSkinTriggered>
{
    /// <summary>
    /// Each side has its own queue and window, so both skills can be on the screen together. The
    /// two windows share this parameter.
    /// </summary>
    protected override void Raise(LeadingSkinTriggered args) => UIBattleAlert.Show(new UIBattleTrainerSkinSkillMineWindow.OpenParam(
        args.is_mirror ? BattleAlertType.MirrorSkinSkill : BattleAlertType.PlayerSkinSkill, args.config));
}
