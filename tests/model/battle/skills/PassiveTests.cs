/*
 * Checks when passive skills fire, how often and in which order. Each test writes trigger and
 * effect rows, hands them to a hero through AddPassiveSkill, and then lets the hero cast, kill or
 * move, or simply lets frames pass. The outcome is read from the hits and deaths that SkillWorld
 * records, or from an attribute of the hero that Count's effect raises and Counted reads back.
 * When supplies the settings that the event triggers have in common.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class PassiveTests : SkillWorld
{
    [Theory]
    [InlineData(2, SkillSlot.Normal, 2)]
    [InlineData(-1, SkillSlot.Normal, 4)]
    [InlineData(-1, SkillSlot.Ultimate, 0)]
    public void A_passive_follows_its_owners_casts_while_it_has_uses(int uses, SkillSlot slot, int fired)
    {
        var hero = Caster();
        var other = Caster();
        // The skill's own effect is 0, so the hits counted at the end come from the passive alone.
        var attack = NewSkill(0);
        Give(hero, attack, SkillSlot.Normal);
        // The second hero is a control. The passive's owner gets 4 hits out of 120 frames when
        // uses are unlimited; if the other hero's casts counted too, there would be more.
        Give(other, attack, SkillSlot.Normal);
        var trigger =
            new ReleaseSkillConfig { skill_slots = [slot], passive_skill_param = When(PassiveSelectType.ForceTo, Damage(7), uses) };
        hero.AddPassiveSkill(0, NewPassive(Row(trigger)));
        Dummy();
        Tick(4 * 30);
        Assert.Equal(fired, Hits.Count);
    }

    [Fact]
    public void Passives_fire_in_the_order_in_which_their_heroes_came_whatever_their_side()
    {
        // The sides alternate on purpose: grouping by side would give 2, 1, 3 or 1, 3, 2 instead
        // of 1, 2, 3.
        Unit[] heroes = [Caster(Partner), Caster(Me), Caster(Partner)];
        foreach (var (place, hero) in heroes.Index())
        {
            var param = When(PassiveSelectType.ForceTo, Damage(1 + place));
            // When sets Self, with which a passive answers only its owner's casts. Here the
            // passives of all three heroes must answer the single cast of heroes[1].
            param.target_param.target_type = SkillTargetType.AllEnemy;
            hero.AddPassiveSkill(0,
                NewPassive(Row(new ReleaseSkillConfig { skill_slots = [SkillSlot.Normal], passive_skill_param = param })));
        }
        Give(heroes[1], NewSkill(0), SkillSlot.Normal);
        Dummy();
        Tick(10);
        Assert.Equal([1, 2, 3], Hits.Select(hit => hit.Value));
    }

    [Fact]
    public void A_target_dies_once_when_a_critical_hit_and_its_passive_both_kill()
    {
        var hero = Caster();
        var monster = Dummy(hp: 5);
        // The passive deals its damage through a buff effect, so the second kill takes another
        // path than the first.
        var cut = Row(new SkillEffectBuffConfig { effects = [Damage(50)] });
        hero.AddPassiveSkill(0,
            NewPassive(Row(new DamageCritPassiveSkillConfig { passive_skill_param = When(PassiveSelectType.ForceTo, cut) })));
        // A spell from Damage does not crit by itself. This key together with extra_crit makes the
        // blow critical, which is what sets the passive off.
        Me.AddArtifactKey(ArtifactStoredKeyType.SpellCritFactor, 1);
        Fire(hero, monster, Row(new SkillEffectExtraCritConfig { extra_crit = 1000, effect = Damage(50) }));
        // Either blow of 50 exceeds the 5 health, and both are recorded as hits, yet the death may
        // be published only once.
        Assert.Equal(2, Hits.Count);
        Assert.Equal([monster], Deaths);
    }

    [Fact]
    public void Kills_and_finished_moves_set_passives_off()
    {
        var hero = Caster();
        // The steps 1, 10 and 100 work as decimal digits, so the sum tells which triggers fired:
        // 101 means the kill and the move, but not the Ultimate trigger.
        hero.AddPassiveSkill(0, NewPassive(
            Row(new DeadPassiveSkillConfig { skill_slot = SkillSlot.Skill, passive_skill_param = When(PassiveSelectType.Self, Count(1)) }),
            Row(new DeadPassiveSkillConfig
            {
                skill_slot = SkillSlot.Ultimate,
                passive_skill_param = When(PassiveSelectType.Self, Count(10))
            }),
            Row(new MoveEndPassiveSkillConfig { passive_skill_param = When(PassiveSelectType.Self, Count(100)) })));
        Fire(hero, Dummy(hp: 1), Damage(1));
        Execute(Me, new SwapCommand { from_cell = hero.cell, to_cell = new(5, 1) });
        // Fire marks its damage as coming from a Skill, so only the first trigger answers the
        // kill. The move has merely begun, hence no 100 yet.
        Assert.Equal(1, Counted(hero));
        Tick(90);
        Assert.Equal(101, Counted(hero));
    }

    [Fact]
    public void A_trigger_without_a_row_is_logged_and_the_others_still_work()
    {
        var hero = Caster();
        var passive = NewPassive(1_999_999, Row(new IntervalPassiveSkillConfig { max_time = 1, effect_ids = [Count(1)] }));
        hero.AddPassiveSkill(0, passive);
        // Both errors must be there before any frame runs, since the row is looked up when the
        // passive is added. Assert.Collection also fails on a third error or another order.
        Assert.Collection(TakeErrors(),
            error => Assert.Contains("[Passive] ReleaseSkillConfig.1999999 is null!", error),
            error => Assert.Contains($"id={passive}, effect_id=1999999, timming=ReleaseSkill", error));
        // Two frames pass, but max_time = 1 holds the surviving trigger to one firing.
        Tick(2);
        Assert.Equal(1, Counted(hero));
    }

    [Fact]
    public void A_clock_fires_so_many_times()
    {
        var hero = Caster();
        var clock =
            new IntervalPassiveSkillConfig { init_trigger_frames = 10, interval_frames = 30, max_time = 3, effect_ids = [Count(1)] };
        hero.AddPassiveSkill(0, NewPassive(Row(clock)));
        var fired = new List<int>();
        // Firings are due at 10, 10 + 30 and 10 + 60. The loop runs on to frame 149, so an
        // unwanted fourth one at 100 would show.
        for (var frame = 1; frame < 150; frame++)
        {
            Tick();
            if (Counted(hero) > fired.Count) fired.Add(frame);
        }
        Assert.Equal([10, 40, 70], fired);
    }

    [Fact]
    public void A_bonus_for_each_ally_follows_their_number()
    {
        var hero = Caster();
        var friend = Caster();
        Caster();
        Caster(Partner);
        hero.AddPassiveSkill(0, NewPassive(Row(new IntervalTimesPassiveSkillConfig { effect_id = Count(1) })));
        Tick();
        // Two allies count: the hero itself and the partner's hero are left out.
        Assert.Equal(2, Counted(hero));
        UnitFactory.Destroy(friend);
        // The bonus has to shrink as well as grow, and is expected to have caught up within 30
        // frames.
        Tick(30);
        Assert.Equal(1, Counted(hero));
    }

    /// <summary>
    /// A limit of -1 means no limit, and the empty condition lets the trigger through.
    /// </summary>
    private static PassiveSkillParam When(PassiveSelectType act_on, int effect, int uses = -1) => new()
    {
        max_time = uses,
        condition = new(),
        target_param =
            new() { source_type = PassiveSourceType.From, target_type = SkillTargetType.Self, act_on = act_on, effect_ids = [effect] },
    };

    /// <summary>An attribute that nothing else touches serves as a counter.</summary>
    private int Count(int step) => Change(NumericType.SkillDurationBase, step);

    /// <summary>
    /// Reads the total that follows from SkillDurationBase, the component that Count changes.
    /// </summary>
    private static long Counted(Unit hero) => hero.numeric[NumericType.SkillDuration];
}
