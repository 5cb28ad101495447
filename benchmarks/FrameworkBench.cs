/*
 * Compares the event system's update of 2000 entities with a plain loop of virtual calls over as
 * many objects, then counts the bytes that an update and a published event allocate. Run registers
 * the assembly, builds both sets in the same mix and times them in turn through Time. Allocated
 * goes through Time as well, once to warm up and once to count.
 */
using System.Diagnostics;
using Zanpari.Framework;

namespace Zanpari.Bench;

/// <summary>What the framework adds to the work of a frame.</summary>
public static class FrameworkBench
{
    private const int Entities = 2000;
    private const int Passes = 500;

    public static void Run()
    {
        // Nothing here calls the systems and event handlers below by name; they reach the event
        // system only through this assembly.
        Game.EventSystem.Add(typeof(FrameworkBench).Assembly);
        var plain = new Counter[Entities];
        for (var i = 0; i < Entities; i++)
        {
            // Both sets take their kind from i % 3, which gives 667, 667 and 666 of them and
            // changes the kind at each step.
            plain[i] = (i % 3) switch { 0 => new PlainHero(), 1 => new PlainMonster(), _ => new PlainShot() };
            _ = (i % 3) switch
            {
                0 => Game.Scene.AddChild<Hero>(),
                1 => Game.Scene.AddChild<Monster>(),
                _ => (Entity)Game.Scene.AddChild<Shot>(),
            };
        }

        // The loops take turns, and the quickest run of each counts: what a busy machine adds isn't theirs.
        var plain_time = double.MaxValue;
        var update_time = double.MaxValue;
        for (var run = 0; run < 60; run++)
        {
            plain_time = Math.Min(plain_time, Time(() =>
            {
                foreach (var counter in plain)
                    counter.Update();
            }));
            update_time = Math.Min(update_time, Time(Game.EventSystem.Update));
        }

        // Both times cover the same 500 passes, so the quotient needs no scaling: 1.00 would mean
        // that the framework costs no more than the virtual calls.
        Console.WriteLine($"update_ratio: {update_time / plain_time:0.00} x");
        Console.WriteLine($"update_bytes: {Allocated(Game.EventSystem.Update)} bytes");
        Console.WriteLine($"publish_bytes: {Allocated(() => Game.EventSystem.PublishSync(new Wave(1)))} bytes");
        Game.Close();
    }

    /// <summary>
    /// Returns the seconds of all 500 passes together, not of one.
    /// </summary>
    private static double Time(Action pass)
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Passes; i++)
            pass();
        return watch.Elapsed.TotalSeconds;
    }

    /// <summary>What a pass allocates once it has warmed up.</summary>
    private static long Allocated(Action pass)
    {
        Time(pass);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Time(pass);
        // Whole-number division drops a total under 500 bytes, such as the Stopwatch that Time
        // creates. Only this thread's allocations are counted.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / Passes;
    }

    private abstract class Counter
    {
        public int Count;
        public abstract void Update();
    }

    private sealed class PlainHero : Counter
    {
        /// <summary>
        /// The steps 1, 2 and 3 match those of the update systems below. Change them in pairs, or
        /// the ratio compares unequal work.
        /// </summary>
        public override void Update() => Count++;
    }

    private sealed class PlainMonster : Counter
    {
        public override void Update() => Count += 2;
    }

    private sealed class PlainShot : Counter
    {
        public override void Update() => Count += 3;
    }

    private sealed class Hero : Entity
    {
        public int Count;
    }

    private sealed class Monster : Entity
    {
        public int Count;
    }

    private sealed class Shot : Entity
    {
        public int Count;
    }

    private sealed class HeroUpdateSystem : UpdateSystem<Hero>
    {
        protected override void Update(Hero self) => self.Count++;
    }

    private sealed class MonsterUpdateSystem : UpdateSystem<Monster>
    {
        protected override void Update(Monster self) => self.Count += 2;
    }

    private sealed class ShotUpdateSystem : UpdateSystem<Shot>
    {
        protected override void Update(Shot self) => self.Count += 3;
    }

    private readonly record struct Wave(int Number);

    private sealed class WaveMusic : AEvent<Wave>
    {
        protected override Task Run(Wave args) => Task.CompletedTask;
    }

    private sealed class WaveBanner : AEvent<Wave>
    {
        /// <summary>
        /// The awaited task is already complete, so this ends within the call like WaveMusic, but
        /// by way of an async method.
        /// </summary>
        protected override async Task Run(Wave args) => await Task.CompletedTask;
    }

    private sealed class WaveCount : AEvent<Wave>
    {
        protected override async Task Run(Wave args) => await Task.CompletedTask;
    }
}
