/*
 * Checks how a unit's attributes are worked out from their components, which of them heroes and
 * monsters take, and which changes reach a watcher. Unit hangs a NumericComponent on a bare Probe
 * entity, for a hero or a monster. The tests then change component keys such as MaxHpBase and read
 * the resulting key through Value.
 */
using Xunit;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

public sealed class NumericTests : World
{
    [Fact]
    public void An_attribute_comes_from_its_components()
    {
        var monster = Unit(is_hero: false);
        monster.Set(NumericType.MaxHpBase, 100_000, false);
        monster.Set(NumericType.MaxHpBasePct, 500, false);
        // Percentages are in thousandths and multiply one after the other: 100,000 * 1.5 * 0.8 =
        // 120,000.
        monster.Add(NumericType.MaxHpPct, -200, true);
        Assert.Equal(120_000, Value(monster, NumericType.MaxHp));

        // More room for hit points brings none; less of it takes some, when they next change.
        monster.Add(NumericType.HpBase, 500_000, true);
        // Hp stops at MaxHp, while HpBase keeps the full 500,000.
        Assert.Equal((120_000, 500_000), (Value(monster, NumericType.Hp), Value(monster, NumericType.HpBase)));
        // MaxHp falls to 50,000 * 1.5 * 0.8 = 60,000, but Hp is not worked out again until HpBase
        // changes.
        monster.Add(NumericType.MaxHpBase, -50_000, true);
        Assert.Equal(120_000, Value(monster, NumericType.Hp));
        // 500,000 - 470,000 leaves 30,000, half of the 60,000, so HpLostPctMax reads 500
        // thousandths.
        monster.Add(NumericType.HpBase, -470_000, true);
        Assert.Equal(30_000, Value(monster, NumericType.Hp));
        Assert.True(monster.GetByKey(NumericType.HpLostPctMax, out var lost));
        Assert.Equal(500, lost);
    }

    [Fact]
    public void A_unit_takes_only_what_it_has()
    {
        var hero = Unit(is_hero: true);
        var monster = Unit(is_hero: false);
        foreach (var unit in new[] { hero, monster })
        {
            // The float loses its fraction and is read back in thousandths, as 1000; the int 2000
            // below is read back as it is. The 9000 added straight to Attack does not show in the
            // result.
            unit.Add(NumericType.AttackBase, 1.7f, true);
            unit.Add(NumericType.DefenceBase, 2000, true);
            unit.Add(NumericType.Attack, 9000, true);
            unit.Add(NumericType.CDBase, -500, true);
            unit.Add(NumericType.AttackFrequencyBase, 300, true);
        }
        Assert.Equal((1000, 0), (Value(hero, NumericType.Attack), Value(hero, NumericType.Defence)));
        Assert.Equal((-75, 1000), (Value(hero, NumericType.CD), Value(hero, NumericType.AttackFrequency)));
        Assert.Equal((0, 2000), (Value(monster, NumericType.Attack), Value(monster, NumericType.Defence)));
    }

    [Fact]
    public void Watchers_hear_of_their_attribute()
    {
        var hero = Unit(is_hero: true);
        Game.Scene.AddComponent<NumericWatcherComponent>();
        hero.Add(NumericType.MpBase, 5, true);
        hero.Add(NumericType.AttackBase, 7000, true);
        // With false as the last argument the change is not announced, so the watcher hears only
        // the step from 0 to 7000. The id it gets is that of the entity, not of the component.
        hero.Add(NumericType.AttackBase, 3000, false);
        Assert.Equal([(hero.Parent.InstanceId, 0, 7000)], AttackWatcher.Heard);
    }

    [NumericWatcher(NumericType.Attack)]
    public sealed class AttackWatcher : INumericWatcher
    {
        /// <summary>
        /// Static, since the test holds no watcher object to ask. Nothing empties it, so the exact
        /// comparison needs this to be the one test that announces Attack to watchers.
        /// </summary>
        public static readonly List<(long, long, long)> Heard = [];

        public void Run(long id, long old_value, long new_value) => Heard.Add((id, old_value, new_value));
    }

    public sealed class Probe : Entity;

    public static NumericComponent Unit(bool is_hero) => Game.Scene.AddChild<Probe>().AddComponent<NumericComponent, bool>(is_hero);

    /// <summary>
    /// A missing key reads as 0, so a 0 in an assertion can also mean that the unit has no such
    /// attribute.
    /// </summary>
    private static long Value(NumericComponent unit, NumericType key) => unit.Get(key, out long value) ? value : 0;
}
