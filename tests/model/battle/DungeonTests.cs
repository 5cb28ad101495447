/*
 * Tests the side fight in which heroes leave the map for a dungeon with its own bosses, slots and
 * clock. Each test starts in a quiet co-op battle, one tick old, and moves heroes by commands as a
 * player would. Dungeon and Boss are looked up afresh at each use, so after a kill Boss means the
 * next one.
 */
using Xunit;
using Zanpari.EventType;

namespace Zanpari.Model.Tests;

public sealed class DungeonTests : PlayerWorld
{
    public DungeonTests()
    {
        StartQuiet(CoopRoom(dungeon: true));
        Tick();
    }

    private static InGameDungeonComponent Dungeon => InGameDungeonComponent.Instance!;
    private static Unit Boss => Dungeon.boss_ref.UnWrap!;

    [Theory]
    [InlineData(1, true, false)]
    [InlineData(0, true, true)]
    [InlineData(-1, false, true)]
    public void The_side_that_did_more_gets_the_prize_and_a_tie_pays_both(int lead, bool me, bool partner)
    {
        // Both sides get nearly half of the boss's hit points, and only lead tells them apart.
        // With 101 hit points half is 52, so a lead of 1 makes the hits 51 and 50.
        var half = (Boss.numeric[NumericType.Hp] + 3) / 2;
        Hit(Boss, half - 2 + lead);
        Hit(Boss, half - 2, Partner);
        Boss.unit_state = UnitState.Dead;
        // Emptied before the tick that pays out, so that the coins counted below are the reward
        // and nothing else.
        foreach (var player in Room.players) SetMoney(0, 0, player);
        Tick();
        Assert.Equal(
            [me, partner], Room.players.Select(player => player.GetMoneyCount(InGameMoneyType.Coin) == Dungeon.config.rewards[0].count));
        Assert.Equal(me, Heard.Of<InGameBossDead>().Any(dead => dead.extra_rewards != null));
    }

    [Fact]
    public void Its_bosses_come_one_by_one_and_are_nothing_to_the_waves()
    {
        foreach (var id in Dungeon.config.boss_ids)
        {
            Assert.Equal((id, 0, 0), (Boss.config_id, Units.monster_count, Units.boss_count));
            Hit(Boss);
            Tick(3);
        }
        Assert.True(Dungeon.has_success);
        Assert.Equal((Dungeon.max_frame - Dungeon.max_index, 0, 0), (Dungeon.cur_frame, Units.monster_count, Units.boss_count));
        Assert.Equal((-1, BattleWaveStage.Prepare), (Waves.cur_wave_index, Room.stage));

        // Whoever went in now would only idle there.
        var late = AddHero(Common);
        Execute(Me, new MoveIntoCommand(late.cell));
        Assert.False(late.in_dungeon);
    }

    [Fact]
    public void The_battle_is_lost_when_its_time_is_up()
    {
        // The clock counts down by one a frame, so 5 leaves five frames.
        Dungeon.cur_frame = 5;
        Assert.Equal(5, TickUntil(() => Room.is_over));
        Assert.Equal(BattleWaveStage.InGameTimeoutFailed, Room.stage);
    }

    [Fact]
    public void Three_of_a_kind_share_a_slot_and_a_mythic_hero_has_its_own()
    {
        foreach (var id in new[] { Common, Common, Common, Common, Mythic, Mythic }) Execute(Me, new MoveIntoCommand(AddHero(id).cell));
        // The fourth common hero opens a second slot and the first mythic one takes the third.
        // That leaves none for the other mythic hero, who stays on the map in the first cell.
        Assert.Equal([3, 1, 1], Dungeon.player.Select(slot => slot.Count));
        Assert.Equal(Mythic, Room.GetCellUnitConfigId(Me.hero_cells[0]));

        Execute(Me, new MoveOutCommand(1));
        // An emptied slot keeps its place, so the mythic hero is still at index 2.
        Assert.Equal([3, 0, 1], Dungeon.player.Select(slot => slot.Count));
        Execute(Me, new MoveOutAllCommand());
        // The four common heroes make a cell of three and one left over, and the two mythic ones
        // stand alone, six heroes in all.
        Assert.Equal([1, 3, 1, 1, 0], Me.hero_cells.Take(5).Select(cell => Room.GetCellUnits(cell).Count));
    }

    [Fact]
    public void A_sale_in_the_dungeon_moves_nobody_on_the_map()
    {
        var sold = AddHero(Common);
        Execute(Me, new MoveIntoCommand(sold.cell));
        var others = AddHeroes(Common, 4);
        // The hero in the dungeon still carries the cell they left, which others now hold. The
        // sale must not treat that cell as having lost someone and move the fourth hero up.
        Assert.Equal(sold.cell, others[0].cell);
        Execute(Me, new SellCommand { unit_idx = sold.idx });
        Assert.Equal([3, 1], Me.hero_cells.Take(2).Select(cell => Room.GetCellUnits(cell).Count));
    }

    [Fact]
    public void A_hero_who_finds_no_cell_stays()
    {
        var hero = AddHero(Mythic);
        Execute(Me, new MoveIntoCommand(hero.cell));
        // Filled only after the hero has gone in, so that no cell is left to come back to.
        FillCells(Common);
        Execute(Me, new MoveOutAllCommand());
        Assert.True(hero.in_dungeon);
    }

    [Fact]
    public void A_hero_sent_in_while_walking_stays_there_and_fights()
    {
        var hero = AddHero(Common, Partner);
        // Sets the hero walking to the last cell, and the next command sends them in from there
        // before they arrive. Ninety frames later the walk must not have drawn them back to the
        // map.
        Execute(Partner, new SwapCommand { from_cell = Me.hero_cells[0], to_cell = Me.hero_cells[^1] });
        Execute(Partner, new MoveIntoCommand(Me.hero_cells[^1]));
        Tick(90);
        Assert.True(TSVectorUtil.InDistance(hero.view_pos, Dungeon.map_data.mirror_pos[0], 1));
        Assert.Equal(0, Dungeon.player_pct);
    }

    [Fact]
    public void A_mythic_merge_takes_its_materials_from_the_dungeon_and_the_cells()
    {
        var cells = HeroConfigCategory.Instance.Get(Mythic)!.compose.Select(material => AddHero(material).cell).ToArray();
        Execute(Me, new MoveIntoCommand(cells[0]));
        Assert.NotNull(Me.MythicMergeHero(Mythic));
        Assert.Equal(1, Me.GetHeroCount());
        Assert.Empty(Dungeon.GetSlot(false, 0));
    }
}
