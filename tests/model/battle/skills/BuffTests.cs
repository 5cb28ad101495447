/*
 * Checks how independent, overlay and override buffs start, pulse, stack and end, and what happens
 * when their caster or their target is gone. A test builds a buff row from a BuffParam, fires it
 * from a caster at a dummy and then lets frames pass. Results are read from HitsIn, whose text
 * lists frame:damage pairs, from the life lost or from a changed numeric. Timing counts from the
 * moment of firing, so the order of Fire, Destroy and Tick matters in each test.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class BuffTests : SkillWorld
{
    [Fact]
    public void An_independent_buff_starts_pulses_and_ends_beside_its_like()
    {
        var hero = Caster();
        var monster = Dummy();
        var life = new BuffParam { duration = 5, interval = 2, start_buff = Damage(1), duration_buff = Damage(2), end_buff = Damage(3) };
        var buff = Row(new SkillEffectBuffIndependentConfig { buff_param = life });
        Fire(hero, monster, buff);
        // The start effect and the first pulse share frame 1; with interval 2 the pulses follow on
        // 3 and 5, and the last one still lands before the end effect.
        Assert.Equal("1:1 1:2 3:2 5:2 5:3", HitsIn(10));

        for (var i = 0; i < 3; i++) Fire(hero, monster, buff);
        Tick();
        monster.GetComponent<SkillBuffComponent>().RemoveIndependent(buff, count: 2);
        Tick(10);
        // The first buff and the surviving one run in full, 1 + 2 + 2 + 2 + 3 = 10 each. The two
        // removed after one tick have started and pulsed once, and removal still fires their end
        // effect: 1 + 2 + 3 = 6 each, 32 in total.
        Assert.Equal(2 * 10 + 2 * (1 + 2 + 3), Lost(monster));
    }

    [Fact]
    public void An_overlay_buff_stacks_up_to_its_limit_and_takes_all_layers_back()
    {
        var hero = Caster();
        var monster = Dummy();
        // An interval longer than the duration leaves just the pulse on frame 1, which keeps the
        // expected hits short.
        var life = new BuffParam { duration = 5, interval = 9, start_buff = Slow(), duration_buff = Damage(2), end_buff = Damage(3) };
        var buff = Row(new SkillEffectBuffOverlayConfig { buff_param = life, max_layers = 3 });
        for (var i = 0; i < 4; i++) Fire(hero, monster, buff);
        // The fourth layer exceeds the limit of 3 and adds nothing: 3 * 100.
        Assert.Equal(300, Slowness(monster));
        Assert.Equal("1:2 1:2 1:2 5:3 5:3 5:3", HitsIn(10));
        Assert.Equal(0, Slowness(monster));
    }

    [Fact]
    public void The_layers_of_a_caster_who_has_left_go_on_with_the_next()
    {
        var first = Caster();
        var second = Caster();
        var monster = Dummy();
        var life = new BuffParam { duration = 5, interval = 2, duration_buff = Damage(2), end_buff = Damage(3) };
        var buff = Row(new SkillEffectBuffOverlayConfig { buff_param = life, max_layers = 2 });
        Fire(first, monster, buff);
        Fire(first, monster, buff);
        UnitFactory.Destroy(first);
        // Both layers are already taken, so this shot adds none; it gives the existing two a
        // living caster, and they pulse and end as a pair.
        Fire(second, monster, buff);
        Assert.Equal("1:2 1:2 3:2 3:2 5:2 5:2 5:3 5:3", HitsIn(10));
    }

    [Fact]
    public void What_layers_gave_a_caster_who_has_left_is_not_taken_from_the_next()
    {
        var first = Caster();
        var second = Caster();
        var monster = Dummy();
        var life = new BuffParam { duration = 5, start_buff = Change(NumericType.AttackPct, 100, of_caster: true) };
        var buff = Row(new SkillEffectBuffOverlayConfig { buff_param = life, max_layers = 3 });
        Fire(first, monster, buff);
        Fire(first, monster, buff);
        UnitFactory.Destroy(first);
        Fire(second, monster, buff);
        Assert.Equal(100, second.numeric[NumericType.AttackPct]);
        Tick(10);
        // Had the end taken back all three layers from the second caster, this would be 100 - 300
        // = -200.
        Assert.Equal(0, second.numeric[NumericType.AttackPct]);
    }

    [Fact]
    public void The_last_layer_can_set_off_an_effect_and_end_the_buff()
    {
        var hero = Caster();
        var monster = Dummy();
        var buff = Row(new SkillEffectBuffOverlayConfig
        {
            buff_param = new() { duration = 50, start_buff = Slow() },
            max_layers = -1, layer = 2, layer_buff_id = Damage(9), layer_clear_current = true,
        });
        for (var i = 0; i < 5; i++) Fire(hero, monster, buff);
        // Layers 2 and 4 each set off 9 damage and clear the stack, which gives 18; the fifth shot
        // starts again with a single layer of 100.
        Assert.Equal((18, 100), (Lost(monster), Slowness(monster)));
    }

    [Fact]
    public void An_override_buff_only_starts_its_time_anew_and_ends_even_without_its_caster()
    {
        var hero = Caster();
        var monster = Dummy();
        var buff = Row(new SkillEffectBuffOverrideConfig { buff_param = new() { duration = 10, start_buff = Slow() } });
        Fire(hero, monster, buff);
        Tick(8);
        Fire(hero, monster, buff);
        UnitFactory.Destroy(hero);
        Tick(9);
        // By now 17 frames have passed since the first shot but 9 since the second, so the
        // restarted duration of 10 still holds. The value is 100 and not 200 because the second
        // shot did not stack.
        Assert.Equal(100, Slowness(monster));
        Tick();
        Assert.Equal(0, Slowness(monster));
    }

    [Fact]
    public void Death_effects_fire_once_and_may_kill_each_other()
    {
        var hero = Caster();
        var first = Dummy(hp: 5);
        var second = Dummy(hp: 5);
        var bystander = Dummy();
        var blast = Row(new SkillEffectAOEConfig { interval = 9, range = 1, selector = Enemies(), start_effect = Damage(50) });
        var bomb = Row(new SkillEffectBuffOverrideConfig { buff_param = new() { duration = 99, dead_buff = blast } });
        Fire(hero, first, bomb);
        Fire(hero, second, bomb);
        Fire(hero, first, Damage(5));
        Tick(5);
        // The second dummy is listed first: the blast of the dying first one kills it before the
        // first one's own death is recorded.
        Assert.Equal([second, first], Deaths);
        // Two blasts of 50 reach the bystander, one from each bomb, so neither bomb went off
        // twice.
        Assert.Equal(100, Lost(bystander));
    }

    [Fact]
    public void A_kill_goes_to_the_killer_whoever_has_left_a_bomb_on_the_victim()
    {
        var bomber = Caster(Partner);
        var killer = Caster();
        var bomb = Row(new SkillEffectBuffIndependentConfig { buff_param = new() { duration = 99, dead_buff = Damage(50) } });
        // Both ways to kill are tried, by damage and by the effect that kills outright; the bomb's
        // 50 damage then hits a victim that is already dead.
        foreach (var kill in new[] { Damage(5), Row(new SkillEffectDeadConfig()) })
        {
            var victim = Dummy(hp: 5);
            Fire(bomber, victim, bomb);
            Fire(killer, victim, kill);
        }
        Assert.Equal((2, 0), (killer.hero!.total_kill, bomber.hero!.total_kill));
    }

    /// <summary>
    /// Slow changes the base value while Slowness reads the value computed from it, so the tests
    /// also cover that recalculation.
    /// </summary>
    private int Slow() => Change(NumericType.TurtleBase, 100);

    private static long Slowness(Unit monster) => monster.numeric[NumericType.Turtle];
}
