/*
 * Checks when heroes cast, which skill they choose and whom they aim at. The casting tests give a
 * hero skills in slots, place dummies, let frames run and compare the recorded hits; at the usual
 * attack rate a cast comes every 30 frames, so waits are written as a number of casts times 30.
 * The selector tests at the end skip casting and call SkillSelector directly through Select, where
 * the order of the result counts as well as its content.
 */
using Xunit;
using Zanpari.Content;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

public sealed class CastingTests : SkillWorld
{
    [Theory]
    [InlineData(1000, 4, "6:10 36:10")]
    [InlineData(1000, 0, "2:10 32:10")]
    // The interval ends before the release frame and forces it.
    [InlineData(2000, 20, "16:10 31:10")]
    public void A_cast_releases_on_its_frame_once_an_interval(int rate, int release, string hits)
    {
        var hero = Caster();
        hero.numeric.Set(NumericType.AttackFrequencyBase, rate, true);
        // With release frame 0 the first hit falls on frame 2, so release frame 4 gives 2 + 4 = 6.
        // Rate 1000 repeats after 30 frames and rate 2000 after 15.
        Give(hero, NewSkill(Damage(10), more: skill => (skill.release_frame, skill.motion_frame) = (release, 25)), SkillSlot.Normal);
        Dummy();
        Assert.Equal(hits, HitsIn(40));
    }

    [Fact]
    public void Attacks_fill_the_mana_and_the_ultimate_spends_it()
    {
        var hero = Caster();
        // The bar holds exactly what two normal attacks restore, so the third cast is the
        // ultimate.
        hero.numeric.Set(NumericType.MaxMpBase, 2 * BattleWaveGlobalConfigCategory.Single.normal_skill_restore_mp, true);
        Give(hero, NewSkill(Damage(10)), SkillSlot.Normal);
        Give(hero, NewSkill(Damage(500)), SkillSlot.Ultimate);
        Dummy();
        Tick(6 * 30);
        // After an ultimate two attacks are needed again, which also shows that the ultimate
        // restores no mana itself.
        Assert.Equal([10, 10, 500, 10, 10, 500], Hits.Select(hit => hit.Value));
    }

    [Theory]
    [InlineData(0, 300, 200)]
    [InlineData(100, 400, 200)]
    public void Chance_skills_share_one_roll_and_a_bonus_widens_the_first(int bonus, int first, int second)
    {
        var hero = Caster();
        Me.AddArtifactKey(ArtifactStoredKeyType.SkillChance, bonus);
        // This rate shortens the interval to a single frame, so nearly every tick yields one
        // sample.
        hero.numeric.Set(NumericType.AttackFrequencyBase, 30_000, true);
        Give(hero, NewSkill(Damage(1), chance: 30), SkillSlot.Skill);
        Give(hero, NewSkill(Damage(2), chance: 20), SkillSlot.Skill);
        Give(hero, NewSkill(Damage(3)), SkillSlot.Normal);
        Dummy();
        // The first tick brings no hit, hence one tick more than the 4000 samples.
        Tick(4001);
        Assert.Equal(4000, Hits.Count);
        // Dividing a count out of 4000 by 4 gives per mille, the unit of the bonus: 30 percent is
        // 300, and a bonus of 100 makes it 400. With separate rolls the second skill would get 0.7
        // * 200 = 140, outside its tolerance of 25.
        Assert.InRange(Hits.Count(hit => hit.Value == 1) / 4, first - 25, first + 25);
        Assert.InRange(Hits.Count(hit => hit.Value == 2) / 4, second - 25, second + 25);
    }

    [Theory]
    [InlineData(false, new long[] { 10, 10, 10, 77, 10 })]
    [InlineData(true, new long[] { 10, 10, 77, 10 })]
    public void Every_third_cast_brings_the_extra_effect(bool alone, long[] hits)
    {
        var extra = Damage(77);
        var skill =
            NewSkill(
                Damage(10), more: row => (row.release_count, row.release_count_only, row.release_count_extra_effect) = (3, alone, extra));
        Give(Caster(), skill, SkillSlot.Normal);
        Dummy();
        Tick(4 * 30);
        // Four casts give four hits when the extra effect replaces the third cast's own damage,
        // and five when it is added after it.
        Assert.Equal(hits, Hits.Select(hit => hit.Value));
    }

    [Fact]
    public void A_lock_ends_a_cast_before_its_release()
    {
        var hero = Caster();
        Give(hero, NewSkill(Damage(10)), SkillSlot.Normal);
        Dummy();
        // Three frames are enough to begin the motion but not to reach the release.
        Tick(3);
        Assert.True(hero.ContainsMotionType(MotionType.Normal_1));
        hero.TryChangeState(UnitErrorState.UnAllSkill, hero, 10);
        // Twenty frames outlast the lock of 10, so the hit is cancelled and not merely delayed.
        Assert.Equal("", HitsIn(20));
        Assert.False(hero.ContainsMotionType(MotionType.Normal_1));
    }

    [Fact]
    public void A_hero_keeps_its_target_while_it_lives_and_is_in_range()
    {
        Give(Caster(), NewSkill(Damage(10)), SkillSlot.Normal);
        // Twenty life points last for two hits. The second one still goes to this dummy although a
        // nearer one has appeared, and the third moves on.
        var far = Dummy(x: 3, hp: 20);
        Tick(10);
        var near = Dummy(x: 1);
        Tick(60);
        Assert.Equal([far, far, near], Hits.Select(hit => hit.Target));
    }

    [Fact]
    public void A_buff_swaps_a_skill_for_its_time()
    {
        var hero = Caster();
        var calm = NewSkill(Damage(10));
        var raging = NewSkill(Damage(99));
        Give(hero, calm, SkillSlot.Normal);
        var swap = Row(new SkillEffectModifyConfig { param = new SkillModifyEffectEnterParam { relation = new() { [calm] = raging } } });
        // The swap is the start effect of a buff of 50 frames, which covers the first two casts;
        // when the buff ends, the calm skill is back for the third.
        Fire(hero, hero, Row(new SkillEffectBuffOverrideConfig { buff_param = new() { duration = 50, start_buff = swap } }));
        Dummy();
        Tick(3 * 30);
        Assert.Equal([99, 99, 10], Hits.Select(hit => hit.Value));
    }

    [Fact]
    public void A_swapped_skill_can_swap_itself_back()
    {
        var hero = Caster();
        var swap = new SkillModifyEffectEnterParam();
        var enter = Row(new SkillEffectModifyConfig { param = swap });
        var exit = Row(new SkillEffectModifyConfig { param = new SkillModifyEffectExitParam { parent = enter } });
        // The raging skill is aimed at the monster, but the exit must reach the hero, so this
        // selector turns the target back to the caster.
        var on_itself = Row(new SkillEffectSelectTargetConfig
        {
            selector = new() { target_type = SkillTargetType.Self },
            effect_ids = [exit],
        });
        var calm = NewSkill(Damage(10));
        // The relation is filled in last because the rows form a circle: the raging skill needs
        // exit, exit needs the id of enter, and enter needs the raging skill. This works as long
        // as the row of enter holds this same param object.
        swap.relation[calm] = NewSkill(Row(new SkillEffectContainerConfig { effects = [Damage(99), on_itself] }));
        Give(hero, calm, SkillSlot.Normal);
        Fire(hero, hero, enter);
        Dummy();
        Tick(3 * 30);
        Assert.Equal([99, 10, 10], Hits.Select(hit => hit.Value));
    }

    [Fact]
    public void The_closest_selector_takes_bosses_then_hunted_ones_then_the_nearest()
    {
        var hero = Caster(cell: new(3, 3));
        var far = Dummy(x: 1);
        var near = Dummy(x: 3);
        var beside_boss = Dummy(x: 5);
        var hunted = Dummy(x: 4, id: Monsters.Gobbler);
        var boss = Dummy(x: 5, id: Monsters.DoubleDozer);
        // This one lies beyond the radius of 3.5 that Select uses and must not appear in a result.
        Dummy(x: 7);
        // Behind the boss at x 5 the others follow by their distance from it along x: 0, 1, 2 and
        // 4.
        Assert.Equal([boss, beside_boss, hunted, near, far], Select(hero, Enemies()));
        Assert.Equal([boss, beside_boss], Select(hero, Enemies(2)));
        // The hunted monster counts as a boss here, and the Monster kind below leaves it out.
        Assert.Equal([boss, hunted], Select(hero, Kind(SkillTargetType.Boss)));
        Assert.Equal([beside_boss, near, far], Select(hero, Kind(SkillTargetType.Monster)));
        Assert.Equal([hero], Select(hero, Kind(SkillTargetType.Self)));
    }

    [Fact]
    public void Own_and_other_heroes_are_judged_from_the_side_of_the_caster()
    {
        var mine = Caster(Me, new(1, 3));
        var my_friend = Caster(Me, new(2, 3));
        var theirs = Caster(Partner, new(1, 5));
        var their_friend = Caster(Partner, new(2, 5));
        // The caster itself is not among its own side's heroes.
        Assert.Equal([my_friend], Select(mine, Kind(SkillTargetType.PlayerHero)));
        Assert.Equal([their_friend], Select(theirs, Kind(SkillTargetType.PlayerHero)));
        Assert.Equal([mine, my_friend], Select(theirs, Kind(SkillTargetType.MirrorHero)));
    }

    /// <summary>
    /// A count of 99 exceeds the number of units placed, so nothing is cut off.
    /// </summary>
    private static SkillSelectorParam Kind(SkillTargetType type) =>
        new() { target_count = 99, target_type = type, selector_type = SkillSelectorType.Closest };

    private static Unit[] Select(Unit hero, SkillSelectorParam selector)
    {
        var found = new List<EntityRef<Unit>>();
        SkillSelector.Select(hero, hero.cell, 3.5f, selector, found, false);
        return [.. found.Select(unit => unit.UnWrap!)];
    }
}
