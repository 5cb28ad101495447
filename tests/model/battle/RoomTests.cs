/*
 * Checks the frame loop of a room and what runs on it: commands, entity updates, timers, cells,
 * unit states, damage and the trace file. Most tests place units, run frames with Tick or Execute,
 * and compare the state or the order of events. Several results are exact to the frame or to the
 * number of random draws, so a change in the order of work shows up here. Probe and ProbeUpdate
 * let a test run its own action as an entity's update.
 */
using Xunit;
using Zanpari.EventType;

namespace Zanpari.Model.Tests;

public sealed class RoomTests : PlayerWorld
{
    [Fact]
    public void A_paused_room_stands_still_and_keeps_its_commands()
    {
        // A paused room neither counts the frame nor drops the queued command, so the one Tick
        // after the pause carries it out.
        Room.stage = BattleWaveStage.Pause;
        Execute(Me, new SummonCommand());
        Assert.Equal((0L, 0), (Room.frame, Me.GetHeroCount()));
        Room.stage = BattleWaveStage.Prepare;
        Tick();
        Assert.Equal((1L, 1), (Room.frame, Me.GetHeroCount()));
    }

    [Fact]
    public void Entities_update_in_the_order_of_their_creation_whatever_fails_or_comes_or_goes()
    {
        var order = "";
        Probe? last = null;
        Add('a', () => throw new InvalidOperationException());
        // In frame 1 it adds d, which is still updated in that frame, after c. From frame 2 on it
        // removes c before c has its turn, and doing so again in frame 3 does no harm.
        Add('b', () =>
        {
            if (Room.frame == 1) Add('d', () => { });
            else last!.Dispose();
        });
        last = Add('c', () => { });
        Tick(3);
        Assert.Equal("abcd" + "abd" + "abd", order);
        Assert.Equal(3, TakeErrors().Count);

        Probe Add(char name, Action action)
        {
            var probe = Room.AddChild<Probe>();
            // The name is added before the action runs, so an entity that throws still leaves its
            // mark, once in each of the three frames.
            probe.update = (() => order += name) + action;
            return probe;
        }
    }

    [Fact]
    public void Timers_fire_in_their_frame_and_order_also_behind_one_that_fails()
    {
        var fired = new List<(long, char)>();
        LSTimer.Instance.AddTimer(3, () => fired.Add((Room.frame, 'c')));
        LSTimer.Instance.AddTimer(2, () => throw new InvalidOperationException());
        // The one-frame timer set inside this callback still fires in frame 2, but behind those
        // already waiting, so a comes before b.
        LSTimer.Instance.AddTimer(2, () => LSTimer.Instance.AddTimer(1, () => fired.Add((Room.frame, 'b'))));
        LSTimer.Instance.AddTimer(2, () => fired.Add((Room.frame, 'a')));
        Tick(5);
        Assert.Equal([(2, 'a'), (2, 'b'), (3, 'c')], fired);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Positions_round_to_cells_alike_in_both_halves()
    {
        var half = BattleMap.CellSize / 2;
        // Halves round to the even number, counted from the middle row 4: 0.5 and -0.5 give 4, 1.5
        // gives 6 and -1.5 gives 2. Rounding halves upwards would treat the two sides differently.
        Assert.Equal([4, 4, 6, 2], new[] { 1, -1, 3, -3 }.Select(halves => Room.Position2Cell(new(0, half * halves, 0)).y));
        // A position outside the map still gets the nearest column, so a caller who needs to know
        // must ask InMap.
        Assert.Equal((0, false), (Room.Position2Cell(new(-9, 0, 0)).x, Room.map_data.InMap(new(-9, 0, 0))));
        // A partner's cell has the same index and column as mine and the row mirrored about 4, as
        // 8 - y.
        Assert.All(Me.hero_cells.Zip(Partner.hero_cells), pair => Assert.Equal(new(pair.First.x, 8 - pair.First.y), pair.Second));
        Assert.True(Room.GetNextMirrorPos(Room.mirror_dir, null, out var second) && Room.Position2Cell(second) == Partner.hero_cells[1]);
        Assert.False(Room.GetNextHeroPosition(Room.player_dir, Me.hero_cells[^1], out _));
    }

    [Fact]
    public void A_hero_joins_a_stack_before_it_takes_an_empty_cell_unless_it_is_mythic()
    {
        AddHero(Common, cell: Me.hero_cells[2]);
        // Places count from 1. Two commons fill the stack on place 3 and the third takes place 1;
        // the mythic heroes do not stack and take the next empty places, 2 and 4.
        Assert.Equal([3, 3, 1, 2, 4], AddHeroes(Common, 3).Concat(AddHeroes(Mythic, 2)).Select(hero => Room.map_data.PlaceOf(hero.cell)));
    }

    [Fact]
    public void A_hero_comes_and_goes_with_its_events_in_order()
    {
        Heard.All.Clear();
        UnitFactory.Destroy(AddHero(Common));
        Assert.Equal(
            [
                typeof(PlayerHeroCountChange), typeof(UnitCreate), typeof(HeroCellChange),
                typeof(HeroRemove), typeof(UnitRemove), typeof(PlayerHeroCountChange), typeof(HeroCellChange),
            ],
            Heard.All.Where(heard => heard is not MythicHeroMerge).Select(heard => heard.GetType()));
    }

    [Fact]
    public void Moved_heroes_are_on_their_cell_at_once_and_use_no_skills_until_they_have_walked_there()
    {
        var heroes = AddHeroes(Common, 2);
        var from = Me.hero_cells[0];
        var to = Me.hero_cells[9];
        Tick(10);
        var draws = Room.random.draws;
        Execute(Me, new SwapCommand { from_cell = from, to_cell = to });
        // The cell changes at once, while view_pos follows at walking speed. The move takes four
        // numbers from the room's random sequence, which later results depend on.
        Assert.Equal((2, draws + 4), (Room.GetCellUnits(to).Count, Room.random.draws));
        Assert.True(heroes[1].HasLimit(UnitLimitFlag.UnNormalSkill));

        // The way is three cells long, and the speed is in thousandths per second at 30 frames a
        // second. The 1 added below stands for the frame that Execute has run, and the range
        // leaves room for one frame of rounding.
        var frames = 3 * BattleMap.CellSize.AsFloat() / (heroes[0].FinalMoveSpeed() / 1000f / 30);
        Assert.InRange(1 + TickUntil(() => !heroes[1].HasLimit(UnitLimitFlag.UnNormalSkill)), frames - 0.01f, frames + 1.01f);
        Assert.Equal(to, Room.Position2Cell(heroes[1].view_pos));
        Assert.Equal(new HeroSwapperMenuNotify(Room.Cell2Position(to), heroes[0], from), Assert.Single(Heard.Of<HeroSwapperMenuNotify>()));
    }

    [Fact]
    public void A_hero_who_is_sent_back_in_the_same_frame_arrives_all_the_same()
    {
        var hero = AddHero(Common);
        var from = Me.hero_cells[0];
        var to = Me.hero_cells[9];
        Tick(10);
        // Enqueue runs no frame, so both commands are carried out in the one that Execute runs.
        Me.cmd_queue.Enqueue(new SwapCommand { from_cell = from, to_cell = to });
        Execute(Me, new SwapCommand { from_cell = to, to_cell = from });
        Assert.Equal((from, UnitErrorState.None), (Room.Position2Cell(hero.view_pos), hero.unit_error_state));
    }

    [Fact]
    public void A_stun_is_shortened_by_resistance_never_by_another_and_not_suffered_by_the_unstoppable()
    {
        var monster = AddMonster();
        var start = monster.pos;
        // 250 thousandths take a quarter off the 30 frames: 22.5, cut to 22.
        monster.numeric.Set(NumericType.ErrorStateResistanceBase, 250, true);
        Assert.True(monster.TryChangeState(UnitErrorState.Stun, null, 30));
        // The second stun is shorter than what is left of the first, so it is refused and the
        // first runs its full time.
        Assert.False(monster.TryChangeState(UnitErrorState.Stun, null, 10));
        Assert.Equal(MotionType.Stun, monster.motion_type);
        Assert.Equal(22, TickUntil(() => !monster.HasErrorState(UnitErrorState.Stun)));
        Assert.Equal((start, MotionType.Idle), (monster.pos, monster.motion_type));

        monster.TryChangeState(UnitErrorState.UnStoppable, null, 30);
        Assert.False(monster.TryChangeState(UnitErrorState.Frozen, null, 30));
    }

    /// <summary>
    /// From 10,000 the physical factor of 200 thousandths makes 12,000. Armour of 100 halves that
    /// and -100 adds half. A critical hit with 100 of element gives 12,000 * 1.5 * 1.1 = 19,800.
    /// Spell damage takes no account of factor, armour or critical hits, and an element of -1500
    /// stops at 0 instead of healing.
    /// </summary>
    [Theory]
    [InlineData(DamageType.Physic, 0, 0, 0, 12_000)]
    [InlineData(DamageType.Physic, 100, 0, 0, 6_000)]
    [InlineData(DamageType.Physic, -100, 0, 0, 18_000)]
    [InlineData(DamageType.Physic, 0, 1000, 100, 19_800)]
    [InlineData(DamageType.Spell, 100, 1000, 0, 10_000)]
    [InlineData(DamageType.Spell, 0, 0, -1500, 0)]
    public void A_hit_weighs_armour_critical_hits_and_the_element(DamageType type, int armour, int crit, int element, long damage)
    {
        var hero = AddHero(Common);
        var monster = AddMonster(hp: 100_000);
        hero.duty = BattleUnitDuty.Normal;
        hero.numeric.Set(NumericType.PhysicalFactorBase, 200, true);
        // Whatever the hero brings as an addition is taken off first, so that the growth is 1500
        // in total.
        hero.numeric.Set(NumericType.PhysicalCritGrowthBase, 1500 - hero.numeric[NumericType.PhysicalCritGrowthBaseAdd], true);
        // At a hundred, armour has half its effect.
        monster.numeric.Set(NumericType.DefenceBase, armour * BattleWaveGlobalConfigCategory.Single.defence_const / 300, true);
        monster.numeric.Set(NumericType.DutyNormalBase, element, true);
        // A crit of 0 becomes -1000 and one of 1000 stays 1000, which makes the critical hit
        // impossible or certain whatever the hero's own chance.
        var hit =
            new SkillEffectParam(hero, monster, 0, 0, SkillEffectSource.Skill, SkillEffectSource.Skill) { extra_crit = 2 * crit - 1000 };
        BattleFormula.Instance.Settlement(hit, type, 10_000, out _);
        Assert.Equal(100_000 - damage, monster.numeric[NumericType.Hp]);
    }

    [Fact]
    public void The_trace_reaches_its_file_every_three_seconds_and_stays_in_its_folder()
    {
        var before = Environment.CurrentDirectory;
        // The trace folder is relative to the current directory, which belongs to the whole
        // process, so finally must put the old one back.
        Environment.CurrentDirectory = Directory.CreateTempSubdirectory().FullName;
        try
        {
            // The name tries to climb out with "../", yet both lines must end up in the one file
            // inside DIR. Each Play of 3.2 seconds passes one writing interval.
            LockStepLog.WriteLine(5, "../b1", "unit", AddHero(Common).Print());
            Play(3.2);
            LockStepLog.WriteLine(6, "../b1", "unit", Me.Print());
            Play(3.2);
            var lines = File.ReadAllLines(Assert.Single(Directory.GetFiles(LockStepLog.DIR)));
            Assert.StartsWith($"frame: 5, config_id: {Common} | map_dir: Up | ", lines[0]);
            Assert.StartsWith("frame: 6, all_money: count 2 | ", lines[1]);
        }
        finally
        {
            Environment.CurrentDirectory = before;
        }
    }

    public sealed class Probe : LSEntity
    {
        /// <summary>
        /// Called each frame without a null check, so it must be set before the first tick.
        /// </summary>
        public Action update;
    }

    public sealed class ProbeUpdate : LSUpdateSystem<Probe>
    {
        protected override void Update(Probe self) => self.update();
    }
}
