/*
 * Measures damage, slowing and coin income for each hero and prints them by rarity. PrintAll
 * derives the monsters' health from the rarity's average, runs Fight twice for each hero, and
 * scales damage to the median of the rarity. Fight opens a fresh room with the same seed each time
 * and advances it frame by frame, while Spawn refills the field.
 */
using Zanpari.Content;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.Bench;

/// <summary>
/// Each hero alone beside the road, first against a crowd and then against a boss. The monsters' health follows the hero's rarity, so
/// the figures of all heroes can be compared.
/// </summary>
public static class HeroTrial
{
    private const int Seconds = 600;
    private const int Star = 6;

    public static void PrintAll()
    {
        Console.WriteLine("hero               crowd   boss  slows by  coins a minute   (damage in % of the rarity's median)");
        foreach (var rarity in HeroConfigCategory.Instance.GetAll().Values.GroupBy(hero => hero.rare))
        {
            var hit = rarity.Average(hero => hero.base_attribute.value[0]) / 1000;
            // An average of 2000 gives a hit of 2, so each monster in the crowd has 50 health and
            // the boss 800.
            var trials = rarity.Select(hero => (
                hero,
                crowd: Fight(hero.id, Monsters.Ladyball, count: 20, (long)(25 * hit)),
                boss: Fight(hero.id, Monsters.DoubleDozer, count: 1, (long)(400 * hit)))).ToList();
            var crowd = Median(trials.Select(trial => trial.crowd.Damage));
            var boss = Median(trials.Select(trial => trial.boss.Damage));
            foreach (var trial in trials)
                Console.WriteLine($"{trial.hero.id} {Heroes.Name(trial.hero.id).English,-13}"
                    + $"{100 * trial.crowd.Damage / crowd,6}{100 * trial.boss.Damage / boss,7}"
                    + $"{trial.crowd.Slow,9:0.0}%{trial.crowd.Coins,16:0}");
        }

        // With an even number of trials this takes the upper of the two middle values: the third
        // of four.
        static long Median(IEnumerable<long> all) => all.Order().ElementAt(all.Count() / 2);
    }

    private static (long Damage, double Slow, double Coins) Fight(int hero, int monster, int count, long hp)
    {
        var room = BalanceBench.Open(Chapters.First, Accounts.Plain("1"), seed: 1);
        var player = room.players[0];
        room.GetComponent<BattleWaveComponent>().round_frame = int.MaxValue;
        UnitFactory.CreateHero(new HeroInfo(hero, Star, 0, 1, false), player);

        var spawned = 0;
        var pace = 0.0;
        var samples = 0;
        var coins = player.GetMoneyCount(InGameMoneyType.Coin);
        var monsters = UnitComponent.Instance.all_monsters;
        var speed = MonsterConfigCategory.Instance.Get(monster)!.base_attribute.value[0];
        for (var frame = 0; frame < Seconds * GameConst.FixUpdate; frame++)
        {
            // Adds one monster every 36 frames at most, and only while the field has room.
            if (frame % 36 == 0 && monsters.Count < count)
            {
                Spawn(player, monster, hp);
                spawned++;
            }
            // A boss's death ends a wave.
            room.GetComponent<BattleWaveComponent>().round_frame = int.MaxValue;
            BalanceBench.Tick();
            foreach (var unit in monsters)
            {
                // A monster that can't move counts as pace 0, so stuns show up as slowing too.
                pace += (unit.HasLimit(UnitLimitFlag.UnMove) ? 0 : unit.FinalMoveSpeed());
                samples++;
            }
        }

        // Damage is all the health ever spawned, less what the living still have. Three monsters
        // of 50, one of them alive with 20, make 130.
        var damage = spawned * hp;
        foreach (var unit in monsters) damage -= unit.numeric[NumericType.Hp];
        // An average pace of three quarters of the base speed is reported as slowed by 25%. Coins
        // are scaled from the whole trial to one minute.
        return (damage, 100 - 100 * pace / samples / speed, (player.GetMoneyCount(InGameMoneyType.Coin) - coins) * 60 / Seconds);
    }

    /// <summary>No element is favoured.</summary>
    private static void Spawn(Player player, int monster, long hp)
    {
        var numeric = UnitFactory.CreateMonster(player.dir, monster, 1, []).numeric;
        numeric.Set(NumericType.MaxHpBase, hp, true);
        numeric.Set(NumericType.HpBase, hp, true);
        // Keys lie 10 apart, and the last one is included.
        for (var key = NumericType.DutyNormalBase; key <= NumericType.DutySuperPowerBase; key += 10) numeric.Set(key, 0, true);
    }
}
