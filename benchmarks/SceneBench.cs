/*
 * Times a crowded battle twice, first without a picture and then in a window. Measure has Start
 * build a two-player room, lets the battle settle, and times blocks of frames that Play drives
 * through Loop.Tick. The room, the scene and the loop are static and shared, so Start must come
 * before Play, and Stage.Clear ends each measurement before the next one begins.
 */
using System.Diagnostics;
using Zanpari.Content;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;
using Zanpari.View;
using Room = Zanpari.Model.Room;

namespace Zanpari.Bench;

/// <summary>Whole frames of a full battle, with the simulation: 40 heroes, 100 monsters, their effects and their numbers.</summary>
public static class SceneBench
{
    private const int MonsterCount = 100, Frames = 120;

    public static void Run()
    {
        var (times, bytes) = Measure(new NoWindow(), runs: 40);
        // The quickest run counts: what a busy machine adds isn't the battle's.
        Console.WriteLine($"battle_frame_ms: {times.Min():0.00} ms, median {Figures.Median(times):0.00}");
        Console.WriteLine($"battle_frame_bytes: {bytes} bytes");

        // Only the times are kept from the window's runs: the bytes were measured without a
        // picture.
        using var window = new Window("Zanpari");
        (times, _) = Measure(window, runs: 5);
        Console.WriteLine($"battle_fps: {1000 / times.Min():0} frames/s, median {1000 / Figures.Median(times):0}");
    }

    private static (double[] Times, long Bytes) Measure(IBackend backend, int runs)
    {
        Start(backend);
        // The monsters' health follows the heroes' damage, so that two or three die each second, as in a battle.
        var hp = 10_000L;
        // Twelve rounds of 60 frames at 0.1 seconds, thus 6 battle seconds each, fill the field
        // and settle the health before anything is timed.
        for (var round = 0; round < 12; round++)
        {
            var kills = Kills();
            Play(hp, frames: 60, seconds: 0.1);
            // The aim is 15 kills in 6 seconds. Thirty kills double the health and none halve it;
            // the clamp keeps one odd round from throwing it further, and Max keeps it from
            // reaching 0.
            hp = Math.Max(1, (long)(hp * Math.Clamp((Kills() - kills) / 15.0, 0.5, 2)));
        }

        var times = new double[runs];
        // Read after the array of times has been made, so that it isn't counted. The counter
        // covers this thread alone.
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var run = 0; run < runs; run++)
        {
            var start = Stopwatch.GetTimestamp();
            Play(hp, Frames, 1 / 60.0);
            times[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
        }

        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // A finished battle would have less to do, and its frames would look too quick.
        if (Room.Instance.is_over) throw new InvalidOperationException($"The battle has ended: {Room.Instance.stage}");
        Stage.Clear();
        return (times, bytes / (runs * Frames));

        static int Kills() => BattleStatisticComponent.Instance!.player.total_kill + BattleStatisticComponent.Instance.mirror.total_kill;
    }

    private static void Start(IBackend backend)
    {
        BattleBench.Begin();
        Loop.Start(backend);
        Assets.Folder = null;
        Assets.Package.Made = null;
        EventSystem.Instance.Add(typeof(RoomKeeper).Assembly);
        new Node(nameof(GameRunner)).Add<GameRunner>();
        var scene = Game.Scene;
        scene.AddComponent<YooAssetComponent, YooAssetComponentConfig>(YooAssetComponentConfigEx.Default());
        Windows.Wait(YooAssetComponent.InitializeAsync(""));
        scene.AddComponent<NumericWatcherComponent>();
        scene.AddComponent<SpecialHeroDeadComponent>();
        scene.AddComponent<MainCameraComponent>();

        var config = CoopBattle.Rooms.First(room => room.room_param_ref!.dungeon_id == 0);
        var keeper = scene.AddComponent<RoomKeeper>();
        var player = Accounts.Plain("1");
        var mirror = Accounts.Plain("2");
        // ShowInfo and ToMapData work on the keeper's data, so its loading is waited for first.
        // Windows.Wait ticks the loop meanwhile, which is why Loop.Start stands above.
        Windows.Wait(keeper.LoadData(config.res_path));
        keeper.data.ShowInfo(player, mirror);
        var param = new RoomInitParam(keeper.data.ToMapData(), player, mirror, [], OfflineBattleAdapter.Instance, "bench");
        Windows.Wait(RoomFactory.CreateRoom(keeper, config.id, "bench", 1, param));
        Room.Instance.GetComponent<BattleWaveComponent>().round_frame = int.MaxValue;
        BattleBench.AddHeroes(Room.Instance);
    }

    private static void Play(long hp, int frames, double seconds)
    {
        // At most one monster joins per frame, on the two players' sides in turn, so an empty
        // field needs at least 100 frames to fill. Only newcomers get the given health; those
        // already there keep theirs.
        for (var frame = 0; frame < frames; frame++)
        {
            if (UnitComponent.Instance.monster_count < MonsterCount)
            {
                var numeric = UnitFactory.CreateMonster(Room.Instance.players[frame % 2].dir, Monsters.Ladyball, 1, []).numeric;
                numeric.Set(NumericType.MaxHpBase, hp, true);
                numeric.Set(NumericType.HpBase, hp, true);
            }

            Loop.Tick(seconds);
        }
    }
}
