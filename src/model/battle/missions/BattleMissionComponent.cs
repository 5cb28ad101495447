/*
 * Feeds battle events into the players' missions. The component's awake system puts it in the
 * static Instance and its destroy system clears it; AMissionEvent looks there first, so without
 * the component an event passes with no effect. Each handler picks the player or players concerned
 * and calls the matching method of their BattleMission.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>While a room has it, the battle's events count for the players' missions.</summary>
public sealed class BattleMissionComponent : LSEntity
{
    public static BattleMissionComponent? Instance { get; internal set; }
}

public sealed class BattleMissionComponentAwakeSystem : AwakeSystem<BattleMissionComponent>
{
    protected override void Awake(BattleMissionComponent self) => BattleMissionComponent.Instance = self;
}

public sealed class BattleMissionComponentDestroySystem : DestroySystem<BattleMissionComponent>
{
    protected override void Destroy(BattleMissionComponent self) => BattleMissionComponent.Instance = null;
}

/// <summary>A handler of an event that counts for missions.</summary>
public abstract class AMissionEvent<T> : AEvent<T> where T : struct
{
    protected sealed override Task Run(T args)
    {
        // Counting runs to its end before Run returns, so the task handed back is already
        // complete.
        if (BattleMissionComponent.Instance != null) Count(args);
        return Task.CompletedTask;
    }

    protected abstract void Count(T args);
}

[EventOrder(10)]
public sealed class UnitCreate_AddMission : AMissionEvent<UnitCreate>
{
    protected override void Count(UnitCreate args)
    {
        // Monsters belong to no collection, and a unit whose ToPlayer gives null is passed over.
        if (args.unit.unit_type != UnitType.Monster) args.unit.ToPlayer()?.mission.AddHero(args.unit.config_id);
    }
}

[EventOrder(10)]
public sealed class UnitRemove_AddMissiton : AMissionEvent<HeroRemove>
{
    protected override void Count(HeroRemove args) => args.player.mission.RemoveHero(args.config_id);
}

[EventOrder(10)]
public sealed class InGameMoneyChange_AddMission : AMissionEvent<InGameMoneyChange4Mission>
{
    // An artifact can pay while the room is set up, before the later players have their missions.
    protected override void Count(InGameMoneyChange4Mission args) => args.player.mission?.MoneyChange(args.type, args.total);
}

[EventOrder(20)]
public sealed class UnitDead_AddMission : AMissionEvent<UnitDead>
{
    protected override void Count(UnitDead args)
    {
        // Only a summoned boss counts, and who killed it does not matter: each player gets the
        // credit, subject to the wave limit in SummonBoss.
        if (args.to_unit.monster is not { monster_type: MonsterType.Summon }) return;
        foreach (var player in Room.Instance.players) player.mission.SummonBoss();
    }
}

/// <summary>
/// Counts the sale alone; the collections follow HeroRemove instead.
/// </summary>
[EventOrder(10)]
public sealed class SellHero_AddMission : AMissionEvent<SellHero>
{
    protected override void Count(SellHero args) => args.player.mission.SellHero();
}

[EventOrder(10)]
public sealed class SummonStatistic_AddMission : AMissionEvent<SummonStatistic>
{
    protected override void Count(SummonStatistic args) => args.player.mission.SummonHero(args.rare);
}

[EventOrder(10)]
public sealed class GambleStatictic_AddMission : AMissionEvent<GambleStatistic>
{
    protected override void Count(GambleStatistic args) => args.player.mission.Gamble(args.rare, args.success);
}

[EventOrder(10)]
public sealed class MonsterCountChange_AddMission : AMissionEvent<MonsterCountChange>
{
    protected override void Count(MonsterCountChange args)
    {
        // The event's number is given to each player alike, not split by side.
        foreach (var player in Room.Instance.players) player.mission.MaxMonster(args.count);
    }
}
