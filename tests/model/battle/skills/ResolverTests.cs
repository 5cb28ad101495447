/*
 * Fires one timed effect per case from a Caster at Dummy monsters and checks when and whom it
 * hits. Fire starts the effect at once, and HitsIn then counts frames from its own call, so frame
 * 0 holds what Fire struck immediately. The damage values 1, 2 and 3 show which phase a hit
 * belongs to, and therefore also the order of phases within one frame. Where timing does not
 * matter, the tests compare lost health or the number of hits.
 */
using Xunit;

namespace Zanpari.Model.Tests;

/// <summary>Effects that take time. In these tests 1 is the damage at the start, 2 that of a pulse and 3 that at the end.</summary>
public sealed class ResolverTests : SkillWorld
{
    private static readonly SkillSelectorParam OnTheCell = Enemies(type: SkillSelectorType.Cell);

    [Fact]
    public void A_projectile_hits_on_arrival_unless_its_target_or_its_caster_is_gone()
    {
        var hero = Caster(cell: new(1, 1));
        var sold = Caster(cell: new(2, 1));
        var monster = Dummy();
        var gone = Dummy();
        var shot = Row(new SkillEffectFlyConfig { speed = 30_000, effect_ids = [Damage(1)] });
        // No frame runs between the shots and the two removals, so all three projectiles are still
        // in flight when a target and a caster vanish. Only the first may land.
        Fire(hero, monster, shot);
        Fire(hero, gone, shot);
        Fire(sold, monster, shot);
        UnitFactory.Destroy(gone);
        UnitFactory.Destroy(sold);
        Assert.Equal("4:1", HitsIn(20));
    }

    [Fact]
    public void An_area_pulses_until_it_ends()
    {
        Fire(Caster(), Dummy(), Row(new SkillEffectAOEConfig
        {
            duration = 4, interval = 2, range = 1, selector = Enemies(),
            start_effect = Damage(1), duration_effect = Damage(2), end_effect = Damage(3),
        }));
        // Pulses come 2 frames apart at 3 and 5. In frame 5 the last pulse strikes before the end
        // effect.
        Assert.Equal("0:1 3:2 5:2 5:3", HitsIn(20));
    }

    [Theory]
    [InlineData(0, 0, 3)]
    [InlineData(500, 0, 4)]
    [InlineData(0, 2, 6)]
    public void A_trail_creeps_along_the_road_and_grows_with_duration_and_marks(int longer, int marks, int cells)
    {
        var hero = Caster();
        // Written to the caster before firing, as the effect takes its extra length from the hero
        // and not from its row.
        hero.numeric.Set(NumericType.SkillDurationBase, longer, true);
        // Two marks lengthen the trail by 2 * buff_flag_multi + buff_flag_fix = 3, from 3 to 6
        // cells. Without marks it stays at 3, so the fixed part needs at least one mark.
        for (var i = 0; i < marks; i++) hero.AddBuffFlag(BuffFlag.Ice);
        var road = Enumerable.Range(0, 8).Select(x => Dummy(x)).ToArray();
        Fire(hero, road[0], Row(new SkillEffectCellAOEConfig
        {
            duration = 10, interval = 1, range = 3, extend_interval = 2, selector = OnTheCell,
            buff_flag = BuffFlag.Ice, buff_flag_multi = 1, buff_flag_fix = 1,
            duration_effects = [new() { effect_id = Damage(2), trigger_count = 2 }],
            end_effects = [new() { effect_id = Damage(3) }],
        }));
        Tick(60);
        // trigger_count = 2 stops the pulses at two for each monster, although the interval of 1
        // would allow more. With the end effect that makes 2 + 2 + 3 = 7 on the cells reached and
        // 0 beyond.
        Assert.Equal(road.Select((_, x) => x < cells ? 2 + 2 + 3L : 0), road.Select(Lost));
    }

    [Theory]
    [InlineData(0, "0:1 2:2 3:2 3:3")]
    [InlineData(1, "0:1 2:2 3:3")]
    public void A_missile_strikes_on_its_way_as_often_as_it_may(int limit, string hits)
    {
        Fire(Caster(), Dummy(), Row(new SkillEffectFlyAOEConfig
        {
            speed = 3000, duration = 3, interval = 1, range = 2, selector = Enemies(),
            start_effect = Damage(1), duration_effect = new() { effect_id = Damage(2), trigger_count = limit }, end_effect = Damage(3),
        }));
        // A trigger_count of 0 means no limit, so pulses land at 2 and 3. With 1 the second is
        // dropped, while the end damage at 3 still comes.
        Assert.Equal(hits, HitsIn(20));
    }

    [Theory]
    [InlineData(0, "3:3")]
    [InlineData(5, "8:3")]
    public void A_boomerang_waits_before_it_comes_back(int stay, string hits)
    {
        // The empty duration_effect leaves only the end damage, whose frame moves from 3 to 8, by
        // exactly the 5 frames of stay.
        Fire(Caster(), Dummy(), Row(new SkillEffectFlyBackAOEConfig
        {
            speed = 30_000, stay = stay, range = 2, selector = Enemies(), duration_effect = new(), end_effect = Damage(3),
        }));
        Assert.Equal(hits, HitsIn(20));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 5)]
    public void A_chain_jumps_while_there_is_another_target(int monsters, int hits)
    {
        var first = Enumerable.Range(1, monsters).Select(x => Dummy(x)).ToArray()[0];
        Fire(Caster(), first,
            Row(new SkillEffectJumpConfig { speed = 30_000, jump_chance = 5, range = 2, selector = Enemies(2), effect_ids = [Damage(1)] }));
        Tick(40);
        // With two monsters the chain goes back and forth until the 5 of jump_chance are used up.
        // A lone monster takes only 2 hits.
        Assert.Equal(hits, Hits.Count);
    }

    [Fact]
    public void A_laser_strikes_the_nearest_units_on_its_line()
    {
        // The far monsters are created before the near one, so choosing by age instead of distance
        // would fail.
        var behind = Dummy(y: 8);
        var spared = Dummy(y: 8);
        var first = Dummy();
        var beside = Dummy(x: 2);
        Fire(Caster(), first, Row(new SkillEffectLaserConfig
        {
            duration = 4, interval = 2, target_count = 2, start_effect = Damage(1), duration_effect = Damage(2), end_effect = Damage(3),
        }));
        Assert.Equal("0:1 0:1 2:2 2:2 4:2 4:2 4:3 4:3", HitsIn(20));
        // Both struck monsters lose 1 + 2 + 2 + 3 = 8. The one spared stands on the same cell as
        // the one behind but comes third for target_count = 2, and the last is off the line.
        Assert.Equal([8, 8, 0, 0], new[] { first, behind, spared, beside }.Select(Lost));
    }

    [Fact]
    public void A_laser_without_a_direction_ends()
    {
        var hero = Caster();
        // Caster and target are the same unit, so there is no line to aim along. Even the start
        // damage must then stay away.
        Fire(hero, hero, Row(new SkillEffectLaserConfig { duration = 2, target_count = 1, start_effect = Damage(1) }));
        Assert.Equal("", HitsIn(5));
    }

    [Theory]
    [InlineData(false, "5:2 10:2 15:2")]
    [InlineData(true, "1:2 6:2 11:2")]
    public void A_repeated_effect_keeps_its_rhythm(bool at_once, string hits)
    {
        var row =
            new SkillEffectDelayIntervalConfig { times = 3, interval_frames = 5, first_frame_release = at_once, effects = [Damage(2)] };
        Fire(Caster(), Dummy(), Row(row));
        // first_frame_release moves the whole series 4 frames forward and keeps the gaps of 5; the
        // number of hits stays 3.
        Assert.Equal(hits, HitsIn(30));
    }
}
