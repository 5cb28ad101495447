/*
 * Checks single skill effects and conditions: damage factors, marks, killing, becoming another
 * unit, summoning, and a run of all configured heroes. Rows are built in the test and fired
 * directly from a unit at a target, so most tests need no casting and no ticks. Hits and Deaths
 * record the outcome in order, which is why the order of the Fire calls shows up in the expected
 * lists. The last test does the opposite and lets real heroes fight with their own skills.
 */
using Xunit;
using Zanpari.Content;

namespace Zanpari.Model.Tests;

public sealed class EffectTests : SkillWorld
{
    [Fact]
    public void Skills_stunned_targets_and_bosses_each_bring_their_factor()
    {
        var hero = Caster();
        hero.numeric.Set(NumericType.SkillFactorBase, 100, true);
        hero.numeric.Set(NumericType.BossFactorBase, 1000, true);
        Me.AddArtifactKey(ArtifactStoredKeyType.StunFactor, 500);
        var plain = Dummy();
        var stunned = Dummy();
        var boss = Dummy(id: Monsters.DoubleDozer);
        stunned.TryChangeState(UnitErrorState.Stun, hero, 10);
        var hit = Damage(100);
        foreach (var target in new[] { plain, stunned, boss }) Fire(hero, target, hit);
        // The same hit with a passive source instead of a skill shows the damage without the skill
        // factor.
        new SkillEffectParam(hero, plain, 0, 0, SkillEffectSource.Passive, SkillEffectSource.Passive).Fire(hit);
        // Factors are per mille and multiply: 100 * 1.1 = 110 for a skill, 110 * 1.5 = 165 on the
        // stunned target and 110 * 2 = 220 on the boss.
        Assert.Equal([110, 165, 220, 100], Hits.Select(hit => hit.Value));
    }

    [Theory]
    [InlineData(0, 2000)]
    [InlineData(12, 3000)]
    public void Marks_multiply_hits_damage_and_changes(int star, long a_mark)
    {
        var hero = Caster(star: star);
        var monster = Dummy();
        var repeat = Row(new SkillEffectBuffFlagTimesConfig { use_from = true, flag = BuffFlag.Ice, max = 1, effect = Damage(10) });
        // Without a mark the effect repeats zero times.
        Fire(hero, monster, repeat);
        Assert.Empty(Hits);

        var mark = Row(new SkillEffectBuffFlagConfig { buff_flag = BuffFlag.Ice });
        // The marks go on the hero, not the monster, because use_from makes the later effects
        // count them on the caster.
        Fire(hero, hero, Row(new SkillEffectContainerConfig { effects = [mark, mark] }));
        Fire(hero, monster, repeat);
        Fire(hero, monster, Row(new SkillEffectDamageBuffFlagConfig
        {
            use_from = true,
            flag = BuffFlag.Ice,
            damage_type = DamageType.Spell,
            damage_param = new() { numeric_source = NumericType.MaxHp },
        }));
        // Two marks repeat the 10 twice, while the other effect lands as one hit of twice a_mark;
        // the hero's star raises a_mark from 2000 to 3000.
        Assert.Equal([10, 10, 2 * a_mark], Hits.Select(hit => hit.Value));

        var change = new NumericParam { numeric_source = NumericType.BossFactorBase, param = 7 };
        Fire(hero, hero, Row(new SkillEffectBuffFlagNumericConfig { flag = BuffFlag.Ice, numeric_param = change }));
        // With two marks the param of 7 comes to 21, three times 7, so the number of marks is not
        // a plain factor here.
        Assert.Equal(21, hero.numeric[NumericType.BossFactor]);
    }

    [Fact]
    public void Nothing_reaches_a_target_after_the_effect_that_killed_it()
    {
        var monster = Dummy();
        // The kill sits between two damages, so the container goes on with a target that is
        // already dead and the 20 must not land.
        Fire(Caster(), monster,
            Row(new SkillEffectContainerConfig { effects = [Damage(10), Row(new SkillEffectDeadConfig()), Damage(20)] }));
        Assert.Equal([10], Hits.Select(hit => hit.Value));
        Assert.Equal([monster], Deaths);
        Assert.Equal(0, Units.monster_count);
    }

    [Fact]
    public void A_hero_only_becomes_another_where_that_one_can_stand()
    {
        var become = Row(new SkillEffectBecomeConfig { unit_id = 5115 });
        var hero = Caster(star: 3);
        var neighbour = Caster();
        var cell = hero.cell;
        Fire(hero, hero, become);
        // While the neighbour stands the change is refused, and a refused change must leave the
        // old hero in place.
        Assert.False(hero.IsDisposed);

        UnitFactory.Destroy(neighbour);
        Fire(hero, hero, become);
        var dragon = Units.GetOnePlayerUnitByID(5115)!;
        // A count of 1 shows that the hero was replaced, not joined; the new one takes over its
        // cell and its star.
        Assert.Equal((1, cell, 3), (Units.hero_count, dragon.cell, dragon.hero!.info.hero_star));
    }

    [Fact]
    public void A_summoning_skill_stops_at_the_limit_of_heroes()
    {
        var hero = Caster();
        var summon = Row(new SkillEffectSummonConfig { unit_id = 3103 });
        // Fifty attempts must exceed the free places for the limit to be reached; the caster
        // occupies one of them.
        for (var i = 0; i < 50; i++) Fire(hero, hero, summon);
        Assert.Equal(Me.hero_count_max, Units.hero_count);
    }

    [Fact]
    public void Conditions_test_their_unit()
    {
        var hero = AddHero(1003);
        var monster = Dummy(hp: 499);
        hero.AddBuffFlag(BuffFlag.Fire);
        monster.TryChangeState(UnitErrorState.Frozen, hero, 10);
        (object Row, bool Hero, bool Monster)[] cases =
        [
            (new NumericValueConditionConfig { numeric = NumericType.Hp, compare = CompareType.GreatEqual, value = 499 }, false, true),
            (new NumericValueConditionConfig { numeric = NumericType.Hp, compare = CompareType.Less, value = 499 }, true, false),
            (new NumericValueConditionConfig { numeric = NumericType.HpPctMax, compare = CompareType.Equal, value = 1000 }, false, true),
            (new BuffFlagConditionConfig { buff_flag = BuffFlag.Fire }, true, false),
            (new UnitRaceConditionConfig { duty = BattleUnitDuty.Fire }, true, false),
            (new UnitRaceConditionConfig { duty = monster.duty }, false, false),
            (new ErrorStateConditionConfig { error_state = UnitErrorState.Frozen }, false, true),
            (new RandomConditionConfig { chance = 999 }, true, true),
        ];
        foreach (var (row, of_hero, of_monster) in cases)
        {
            var id = Row(row);
            // The row stands on both sides of the comparison only so that a failure message names
            // the case.
            Assert.Equal((row, of_hero, of_monster), (row, SkillCondition.Check(hero, id), SkillCondition.Check(monster, id)));
        }

        var third = Row(new WaveConditionConfig { use_every = true, wave = 3, compare = CompareType.Equal });
        // The assignment inside the filter moves the battle to each wave before the check, and its
        // comparison with 0 is always true. Indexes start at 0, so 2, 5 and 8 are waves 3, 6 and
        // 9.
        Assert.Equal([2, 5, 8],
            Enumerable.Range(0, 9).Where(wave => (Waves.cur_wave_index = wave) >= 0 && SkillCondition.Check(hero, third)));
    }

    [Fact]
    public void Every_hero_fights_at_every_grade_without_an_error()
    {
        foreach (var config in HeroConfigCategory.Instance.GetAll().Values)
            foreach (var star in new[] { 0, 6, 12 })
            {
                var hero = AddHero(config.id, star: star);
                // A billion life points let the target survive the whole fight, so the hits are
                // not cut short by its death.
                var monster = Dummy(hp: 1_000_000_000, id: Monsters.Gobbler);
                // A full bar, so that the ultimate comes at once.
                hero.AddMp(long.MaxValue / 2);
                // Hits keeps growing over all heroes and grades, so the new ones are counted from
                // here.
                var before = Hits.Count;
                for (var frame = 0; frame < 300; frame++) Room.TickFrame();
                Assert.True(Hits.Count >= before + 5, $"{config.id} hardly hits at star {star}");
                // Both units go before the next round, so no earlier hero can add hits to it.
                UnitFactory.Destroy(hero);
                UnitFactory.Destroy(monster);
                Frame(1);
            }
    }
}
