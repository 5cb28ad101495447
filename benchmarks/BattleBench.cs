using System.Diagnostics;
using Zanpari.Content;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;
using Room = Zanpari.Model.Room;

namespace Zanpari.Bench;

/// <summary>
/// The simulation alone, on a full field: 40 heroes of all kinds fight 100 monsters, which die as fast as waves bring them.
/// </summary>
public static class BattleBench
{
    private const int MonsterCount = 100;
    private const int HeroesASide = 20;
    private const int Ticks = 3000;

    public static void Run()
    {
        Begin();
        var param = new RoomInitParam(
            BattleMap.Create(), Accounts.Plain("1"), Accounts.Plain("2"), [], OfflineBattleAdapter.Instance, "bench");
        var config = CoopBattle.Rooms.First(room => room.room_param_ref!.dungeon_id == 0);
        RoomFactory.CreateRoom(Game.Scene, config.id, "bench", 1, param).GetAwaiter().GetResult();
        var room = Room.Instance;
        room.GetComponent<BattleWaveComponent>().round_frame = int.MaxValue;
        AddHeroes(room);

        // The monsters' health follows the heroes' damage, so the figure doesn't hang on the balance.
        var statistic = BattleStatisticComponent.Instance!;
        var hp = 10_000L;
        var frames_a_monster = room.monster_summon_intervel_frame / 2.0;
        for (var round = 0; round < 12; round++)
        {
            var kills = Kills();
            Fight(room, hp);
            hp = Math.Max(1, (long)(hp * Math.Clamp((Kills() - kills) * frames_a_monster / Ticks, 0.5, 2)));
        }

        // The quickest run counts: what a busy machine adds isn't the battle's.
        var seconds = double.MaxValue;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var killed = Kills();
        const int runs = 30;
        for (var run = 0; run < runs; run++)
        {
            var start = Stopwatch.GetTimestamp();
            Fight(room, hp);
            seconds = Math.Min(seconds, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        if (room.is_over) throw new InvalidOperationException($"The battle has ended: {room.stage}");

        var heroes = UnitComponent.Instance.hero_count + UnitComponent.Instance.mirror_count;
        Console.WriteLine($"battle_ticks_per_second: {Ticks / seconds:0} with {heroes} heroes");
        Console.WriteLine($"battle_bytes_per_tick: {bytes / (runs * Ticks)} bytes, a kill every {runs * Ticks / (Kills() - killed)} ticks");
        Game.Close();

        int Kills() => statistic.player.total_kill + statistic.mirror.total_kill;
    }

    /// <summary>A world that has the model and its tables, and no view to listen to a battle's events.</summary>
    public static void Begin()
    {
        Game.Close();
        Loop.Start(new NoWindow());
        EventSystem.Instance.Add(typeof(Room).Assembly);
        ConfigLoader.Fetch = (_, path) => Task.FromResult(Assets.Bytes(path));
        ConfigLoader.Load(0).GetAwaiter().GetResult();
    }

    /// <summary>From the rarest downwards, as they are the ones with much to compute; the last come in threes.</summary>
    public static void AddHeroes(Room room)
    {
        var kinds = HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide).OrderByDescending(hero => hero.rare).ToArray();
        foreach (var (side, player) in room.players.Index())
            for (var i = 0; i < HeroesASide; i++)
            {
                var hero = i < HeroesASide - 6 ? kinds[(2 * i + side) % kinds.Length] : kinds[^(1 + i % 2)];
                UnitFactory.CreateHero(new HeroInfo(hero.id, 12, 0, 1, false), player);
            }
    }

    private static void Fight(Room room, long hp)
    {
        for (var tick = 0; tick < Ticks; tick++)
        {
            if (UnitComponent.Instance.monster_count < MonsterCount)
            {
                var numeric = UnitFactory.CreateMonster(room.players[tick % 2].dir, Monsters.Ladyball, 1, []).numeric;
                numeric.Set(NumericType.MaxHpBase, hp, true);
                numeric.Set(NumericType.HpBase, hp, true);
            }
            room.TickFrame();
        }
        Game.Update();
    }
}
