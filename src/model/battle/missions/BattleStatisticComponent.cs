/*
 * Holds a BattleStatistic for each side and fills them from battle events. The awake system puts
 * the component in Instance and creates both sides; AStatisticEvent hands that instance to its
 * handlers and drops the event when there is none. A handler finds its side through GetSide, by an
 * is_mirror flag, or through _GetPlayerByUnit, by a unit's direction. AddHeroKill_Events is the
 * exception, as it writes to the hero itself.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The statistics of both sides, and the battle's score.</summary>
public sealed class BattleStatisticComponent : LSEntity
{
    public static BattleStatisticComponent? Instance { get; internal set; }

    public BattleStatistic player;
    public BattleStatistic mirror;
    /// <summary>The points of the waves that have begun, of hunted bosses and of fast kills.</summary>
    public long score;
}

public static class BattleStatisticComponentSystem
{
    public static BattleStatistic GetSide(this BattleStatisticComponent self, bool is_mirror) => is_mirror ? self.mirror : self.player;

    /// <summary>The local side's share of the kills, from 0 to 1.</summary>
    public static float PlayerContributionPct(this BattleStatisticComponent self) =>
        BattleStatistic.Share(self.player.contribution, self.player.contribution + self.mirror.contribution);

    /// <summary>
    /// Taken from the other share so that the two add up to 1: contributions of 150 and 50 give
    /// 0.75 and 0.25.
    /// </summary>
    public static float MirrorContributionPct(this BattleStatisticComponent self) => 1 - self.PlayerContributionPct();

    /// <summary>The points earned so far, and what both sides still own.</summary>
    public static long GetScore(this BattleStatisticComponent self) => self.score + Room.Instance.players.Sum(player => player.GetScore());

    /// <summary>
    /// A unit whose direction is not the local player's counts for the mirror side, so its owner
    /// need not be looked up.
    /// </summary>
    internal static BattleStatistic _GetPlayerByUnit(this BattleStatisticComponent self, Unit unit) =>
        self.GetSide(unit.map_dir != Room.Instance.player_dir);
}

public sealed class BattleStatisticComponentAwakeSystem : AwakeSystem<BattleStatisticComponent>
{
    protected override void Awake(BattleStatisticComponent self)
    {
        BattleStatisticComponent.Instance = self;
        // Both sides must exist before the first event is counted, as GetSide returns them
        // unchecked.
        self.player = self.AddChild<BattleStatistic>();
        self.mirror = self.AddChild<BattleStatistic>();
    }
}

public sealed class BattleStatisticComponentDestroySystem : DestroySystem<BattleStatisticComponent>
{
    protected override void Destroy(BattleStatisticComponent self) => BattleStatisticComponent.Instance = null;
}

/// <summary>A handler of an event that the statistics count.</summary>
public abstract class AStatisticEvent<T> : AEvent<T> where T : struct
{
    protected sealed override Task Run(T args)
    {
        // The pattern tests for null and keeps the instance in one step, so handlers need no check
        // of their own.
        if (BattleStatisticComponent.Instance is { } statistics) Count(statistics, args);
        return Task.CompletedTask;
    }

    protected abstract void Count(BattleStatisticComponent statistics, T args);
}

[EventOrder(30)]
public sealed class AddStatistic_Events : AStatisticEvent<UnitDead>
{
    protected override void Count(BattleStatisticComponent statistics, UnitDead args)
    {
        // A kill goes uncounted if the victim is no monster, or if the killer is missing or
        // already disposed, since the side is read from the killer.
        if (args.to_unit.monster is { } monster && args.from_unit is { IsDisposed: false } killer)
            statistics._GetPlayerByUnit(killer).AddKill(monster.monster_type);
    }
}

/// <summary>
/// Derives from AEvent directly, so heroes keep their own tally even in a battle without
/// statistics. Any dead unit counts here, not just monsters.
/// </summary>
[EventOrder(40)]
public sealed class AddHeroKill_Events : AEvent<UnitDead>
{
    protected override Task Run(UnitDead args)
    {
        if (args.from_unit?.hero is { } hero) hero.total_kill++;
        return Task.CompletedTask;
    }
}

/// <summary>
/// Credits the side of from_unit, which the event must carry, as it is used without a null check.
/// </summary>
[EventOrder(10)]
public sealed class BattleFormulaResult_AddStatistic : AStatisticEvent<BattleFormulaResult>
{
    protected override void Count(BattleStatisticComponent statistics, BattleFormulaResult args) =>
        statistics._GetPlayerByUnit(args.from_unit).damage += args.value;
}

[EventOrder(20)]
public sealed class GambleStatistic_AddGamble : AStatisticEvent<GambleStatistic>
{
    protected override void Count(BattleStatisticComponent statistics, GambleStatistic args) =>
        statistics.GetSide(args.player.is_mirror).AddGamble(args.rare, args.success);
}

[EventOrder(10)]
public sealed class EnhanceSuccess_AddAttackLevel : AStatisticEvent<EnhanceSuccess>
{
    protected override void Count(BattleStatisticComponent statistics, EnhanceSuccess args) =>
        statistics.GetSide(args.is_mirror).attack_level++;
}

[EventOrder(10)]
public sealed class EnhanceSummonSuccess_AddSummonLevel : AStatisticEvent<EnhanceSummonSuccess>
{
    protected override void Count(BattleStatisticComponent statistics, EnhanceSummonSuccess args) =>
        statistics.GetSide(args.is_mirror).summon_level++;
}

[EventOrder(20)]
public sealed class SummonStatistic_AddSummon : AStatisticEvent<SummonStatistic>
{
    protected override void Count(BattleStatisticComponent statistics, SummonStatistic args) =>
        statistics.GetSide(args.player.is_mirror).AddSummonCount(args.rare);
}

/// <summary>
/// Mythic heroes come through their own event, since their tally needs the hero's id and not just a
/// rarity.
/// </summary>
[EventOrder(10)]
public sealed class SummonMythic_AddMythic : AStatisticEvent<MythicSpawn>
{
    protected override void Count(BattleStatisticComponent statistics, MythicSpawn args) =>
        statistics.GetSide(args.player.is_mirror).AddMythicCount(args.unit.config_id);
}

/// <summary>
/// BattleMission publishes this event only after paying a reward, which is why missions without one
/// are missing from the count.
/// </summary>
[EventOrder(10)]
public sealed class BattleMissionComplete_AddMissionCompleteCount : AStatisticEvent<BattleMissionComplete>
{
    protected override void Count(BattleStatisticComponent statistics, BattleMissionComplete args) =>
        statistics.GetSide(args.player.is_mirror).mission_complete_count++;
}
