/*
 * Checks the skill tables of the model: reading packed parameters from bytes, colouring keywords
 * in a text, and naming rows that can't work. The rows under check are made in memory with a
 * category's Of, while ids of existing effects come from the loaded Instance tables, so the two
 * must fit together. TableBuilder.Check returns one message per fault, and AssertFaults compares
 * the whole list in order. A new check that also hits one of these rows therefore breaks its test
 * until the message is added here.
 */
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class SkillTests
{
    [Fact]
    public void A_selector_is_read_column_by_column()
    {
        // The integers are 32 bits with the low byte first: 03000000 is 3 and becomes
        // target_count. The single last byte 01 becomes include_self.
        var selector = Form.Read<SkillSelectorParam>(Bytes("05 01000000 03000000 07000000 02000000 01"))!;
        Assert.Equal(
            (MapCellType.Road, 3, SkillTargetType.AllEnemy, SkillSelectorType.Random, true),
            (selector.cell_type, selector.target_count, selector.target_type, selector.selector_type, selector.include_self));
    }

    [Fact]
    public void Swapped_skills_keep_their_order()
    {
        // After three single bytes, 02000000 is the number of pairs. Then come key 7 with value
        // 0x11 = 17 and key 5 with value 0x12 = 18. Key 7 stands before 5 so that sorting by key
        // would be noticed.
        var param = Form.Read<SkillModifyEffectParam>(Bytes("00 02 01 02000000 07000000 11000000 05000000 12000000"));
        // IsType demands the exact class, so this also proves that the reader picked the right
        // kind of parameter from the bytes.
        var relation = Assert.IsType<SkillModifyEffectEnterParam>(param).relation;
        Assert.Equal([(7, 17), (5, 18)], relation.Select(pair => (pair.Key, pair.Value)));
    }

    [Fact]
    public void Keywords_are_coloured_wherever_they_stand()
    {
        // The initializer sets a keyword through a property of the same name, and Add takes a word
        // at run time. Adding a word that already has a colour replaces it: 晕眩 goes from #f00 to
        // #00f. In the pattern {0} is the colour and {1} the word.
        var colors = new SkillFieldColorConfig { 晕眩 = "#f00" };
        Assert.Equal("让它<color=#f00>晕眩</color>，再<color=#f00>晕眩</color>一次", colors.Replace("让它晕眩，再晕眩一次", "<color={0}>{1}</color>"));
        colors.Add("减速", "#0f0");
        colors.Add("晕眩", "#00f");
        Assert.Equal("#0f0减速#00f晕眩", colors.Replace("减速晕眩", "{0}{1}"));
    }

    /// <summary>In a battle all these would do nothing, or never come to an end.</summary>
    [Fact]
    public void Skills_that_cannot_work_are_found()
    {
        // Takes from the real tables a fly effect that throws a buff effect: fly is the id of the
        // row, buff the id of what it throws. First throws if the tables hold no such pair.
        var (fly, buff) = SkillEffectFlyConfigCategory.Instance.GetAll().Values
            .SelectMany(row => row.effect_ids, (row, effect) => (row.id, effect))
            .First(thrown => SkillEffectBuffOverrideConfigCategory.Instance.Has(thrown.effect));
        // The buff starts fly when it ends, and fly throws the buff again. Giving the made row the
        // id of the existing buff closes this circle.
        var endless = new BuffParam { end_buff = fly };
        AssertFaults(
            SkillEffectBuffOverrideConfigCategory.Of(new SkillEffectBuffOverrideConfig { id = buff, buff_param = endless }),
            $"id, {buff}: leads back to itself");
        // The row borrows an id that belongs to a fly effect, hence the first fault. In the list
        // an effect of 0 passes, while an id without a row is named.
        AssertFaults(
            SkillEffectContainerConfigCategory.Of(new SkillEffectContainerConfig { id = fly, effects = [99900001, 0] }),
            $"id, {fly}: is no id of Container",
            $"effects, {fly}: no SkillEffectType has a row 99900001");

        var enemies = new SkillSelectorParam { target_type = SkillTargetType.AllEnemy, selector_type = SkillSelectorType.Closest };
        // Equal frames lie just on the wrong side of the border: release_frame has to be below
        // motion_frame, not at it.
        AssertFaults(
            SkillConfigCategory.Of(new SkillConfig { id = 1, motion_frame = 5, release_frame = 5, selector = enemies }),
            "range, 1: isn't above 0",
            "release_frame, 1: isn't below motion_frame",
            "selector, 1: finds nobody");
        AssertFaults(
            SkillEffectCellAOEConfigCategory.Of(
                new SkillEffectCellAOEConfig { id = 50100099, duration = 1, range = 1, selector = enemies }),
            "selector, 50100099: finds nobody");

        var attack = new NumericParam { numeric_source = NumericType.Attack };
        var slowness = new NumericParam { self_numeric = true, numeric_source = NumericType.TurtleBase };
        AssertFaults(
            SkillEffectNumericConfigCategory.Of(
                new SkillEffectNumericConfig { id = 10200098, numeric_param = attack },
                new SkillEffectNumericConfig { id = 10200099, numeric_param = slowness }),
            "numeric_param, 10200098: Attack is no component",
            "numeric_param, 10200099: heroes have no TurtleBase");
        AssertFaults(
            SkillEffectHaloConfigCategory.Of(
                new SkillEffectHaloConfig { id = 10900099, target_type = HaloTargetType.Monster, numeric_type = NumericType.AttackPct }),
            "numeric_type, 10900099: no Monster has AttackPct");

        // Both tables below get this same parameter, and each reports another fault: after a death
        // it acts on the dead, at the end of a move it waits for a unit that doesn't exist.
        var victim = new PassiveSkillParam
        {
            max_time = -1,
            condition = new(),
            target_param = new()
            {
                source_type = PassiveSourceType.From,
                target_type = SkillTargetType.AllEnemy,
                act_on = PassiveSelectType.ForceTo,
            },
        };
        AssertFaults(
            DeadPassiveSkillConfigCategory.Of(new DeadPassiveSkillConfig { id = 4000099, passive_skill_param = victim }),
            "passive_skill_param, 4000099: acts on the dead");
        AssertFaults(
            MoveEndPassiveSkillConfigCategory.Of(new MoveEndPassiveSkillConfig { id = 11000099, passive_skill_param = victim }),
            "passive_skill_param, 11000099: waits for a unit that there isn't");
        AssertFaults(
            IntervalTimesPassiveSkillConfigCategory.Of(new IntervalTimesPassiveSkillConfig { id = 6000099, effect_id = fly }),
            $"effect_id, 6000099: {fly} can't be taken back");

        // Showing the group demands texts and an icon, and none is set. The missing skill 9 is
        // reported under 7, the id of the row that holds the nested setting.
        AssertFaults(
            UnitSkillGroupConfigCategory.Of(
                new UnitSkillGroupConfig
                {
                    id = 7, display = true, slot = SkillSlot.Skill, flag_settings = [new() { skill_config_id = 9 }],
                }),
            "display, 7: lacks a name, an icon or a description",
            "skill_config_id, 7: SkillConfigCategory has no row 9");
        // The upgrade has a number for Stun alone, so {Stun} passes and {Slow} is the one named.
        var numbers = new SkillField { info = new() { [SkillFieldType.Stun] = 1 } };
        AssertFaults(
            UnitSkillGroupFieldConfigCategory.Of(
                new UnitSkillGroupFieldConfig { id = 100110, upgrade = numbers, _desc_key = "{Stun} {Slow}" }),
            "_desc_key, 100110: {Slow} has no number");
    }

    /// <summary>
    /// Cuts each message after its first dot, so the expected texts begin with the column. Dots
    /// further on are kept, and a message without any stays whole, because IndexOf then gives -1
    /// and the cut begins at 0.
    /// </summary>
    private static void AssertFaults(ACategory table, params string[] faults) =>
        Assert.Equal(faults, TableBuilder.Check(table).Select(fault => fault[(fault.IndexOf('.') + 1)..]));

    private static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}
