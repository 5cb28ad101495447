/*
 * Writes the skills of heroes 5009, 5011, 5012, 5013 and 5015, and of 5115, the form that 5015
 * takes. Basic attacks and second skills have one grade here, while the ultimates at place 3 are
 * written once for each of the Grades. Bobo also has a passive at place 4 that answers to its
 * ultimate, and Gugu Egg has no ultimate but a second set of skills under its form's id. Shatter
 * and Bite build effects for the skills above them and return ids, as the helpers in HeroSkills
 * do.
 */
using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

public sealed partial class HeroSkills
{
    /// <summary>The mythic heroes that have a button of their own: see <see cref="SpecialHeroes"/>.</summary>
    private void Special()
    {
        // Bobo.
        Attack(500910, Throw("baseball", 14, Physical(100)));
        // Shares are kept in tenths of a percent: the player reads 40, the row holds 400. The
        // damage goes inside the crit effect, not beside it, so that the bonus belongs to this
        // hit.
        Skill(500920, new("一棒入魂", "baseball", Tag.Crit,
            "有{Chance}%的概率使出全力一棒，造成{Physical}%攻击力的物理伤害，这一棒的暴击率提高{Crit}%"),
            chance: 18,
            Throw("baseball", 18, New(new SkillEffectExtraCritConfig { extra_crit = 10 * Say(Crit, 40), effect = Physical(450) })));
        // The ball hurts an enemy once as it passes, for 900, 1100 or 1300%. Its range and its
        // selector both say 1.2: change them together.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(500930 + grade, new("再见全垒打", "shooting-star", Tag.damage,
                "一记直线球飞过整条路，撞到的敌人都受到{Physical}%攻击力的物理伤害"),
                New(new SkillEffectFlyAOEConfig
                {
                    speed = 9000,
                    duration = Frames(1),
                    interval = 2,
                    range = 1.2f,
                    selector = Everyone(1.2f).Selector,
                    duration_effect = new() { effect_id = Physical(900 + 200 * grade), trigger_count = 1 },
                    path = "baseball",
                }));
        // Two effects on the hero itself: the first adds a trophy as a flag, the second turns the
        // flags into attack, with 2% kept as 20. SkillFieldType.Attack is written in full because
        // the plain name would mean the method Attack of this class.
        var trophy = Own(PassiveSelectType.Self,
            New(new SkillEffectBuffFlagConfig { buff_flag = BuffFlag.Bobo }),
            New(new SkillEffectBuffFlagNumericConfig
            {
                flag = BuffFlag.Bobo,
                direct_multi = true,
                numeric_param = new() { numeric_source = NumericType.AttackPct, param = 10 * Say(SkillFieldType.Attack, 2) },
            }));
        // The limit goes onto the param before After puts it into a row. The {Count} in the text
        // comes from here as well, so the two can't drift apart.
        trophy.max_time = Say(Count, 6);
        // Tied to the slot and not to a group id, so it answers to the ultimate at any grade.
        Passive(500940, new("奖杯柜", "trophy", Tag.Strength,
            "前{Count}次全垒打各赢得一座奖杯。每次领奖时，每座奖杯都让攻击力再提高{Attack}%"),
            After(SkillSlot.Ultimate, trophy));

        // Rexy.
        Attack(501110, Throw("bone", 10, Physical(100)));
        // Four punches of 140% make 560% if all of them land, and the first doesn't wait for the 4
        // frames between them.
        Skill(501120, new("小短手连拳", "oncoming-fist", Tag.damage,
            "有{Chance}%的概率挥舞小短手连打{Count}拳，每拳造成{Physical}%攻击力的物理伤害"),
            chance: 18,
            New(new SkillEffectDelayIntervalConfig
            {
                times = Say(Count, 4),
                interval_frames = 4,
                first_frame_release = true,
                effects = [Physical(140)],
                slot_param = new() { slot = UnitSlot.Strike, path = "oncoming-fist" },
            }));
        // Growth goes to the hero itself, apart from what the enemies get. From the scale of 1
        // that Heroes.Hero sets, steps of 0.04 reach the limit of 1.6 after 15 stomps. The 2.8
        // equals this hero's reach (2.4 + 0.4) but is a number of its own and won't follow a
        // change of Style.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501130 + grade, new("今天练腿", "foot", Tag.Strength,
                "狠狠跺一脚，身边的敌人受到{Physical}%攻击力的物理伤害，晕眩{Stun}秒。每跺一次，它都会长大一点"),
                Around(Self, New(new SkillEffectAddScaleConfig { add = 0.04f, max_scale = 1.6f })),
                Around(Everyone(2.8f), Physical(700 + 150 * grade), Stun(1.5f)));

        // Yina Frost.
        Attack(501210, Throw("snowflake", 9, Physical(100)));
        // Each hit adds a layer that slows. The third one freezes the enemy and clears the layers,
        // so the count starts again. The max_layers must not fall below layer, or the freeze could
        // never come; the text only follows layer.
        Skill(501220, new("冻成冰棍", "ice", Tag.Control,
            "有{Chance}%的概率呼出寒气，造成{Spell}%攻击力的法术伤害，让敌人减速{Slow}%，持续{Duration}秒。叠到{Count}层，敌人就会冻住{Stun}秒"),
            chance: 24,
            Throw("dashing-away", 9, Spell(220), New(new SkillEffectBuffOverlayConfig
            {
                buff_param = new() { duration = Frames(Duration, 5), start_buff = Slow(15).Id },
                max_layers = 3,
                layer = Say(Count, 3),
                layer_buff_id = Freeze(2),
                layer_clear_current = true,
                slot_param = new() { slot = UnitSlot.Foot, path = "snowflake" },
            })));
        // Shatter stands before Freeze, so that it asks about ice from earlier, not from this very
        // cast. At grade 0 a moving enemy takes 500% and a frozen one 900%. The moving case is
        // also the first argument, and so evaluated first, which fits {Spell} and {Spell_2} in the
        // text.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501230 + grade, new("开饭前别动", "fork-and-knife-with-plate", Tag.Control,
                "冻住身边的敌人{Stun}秒，并造成{Spell}%攻击力的法术伤害。敌人已经冻住时，改为{Spell_2}%"),
                Around(Everyone(2.8f), Shatter(Spell(500 + 100 * grade), Spell(900 + 150 * grade)), Freeze(2)));

        // Megavolt.
        Attack(501310, Throw("high-voltage", 14, Physical(100)));
        // The damage is a start_effect, so it comes once; the 0.4 seconds don't multiply it.
        Skill(501320, new("满电出击", "electric-plug", Tag.damage,
            "有{Chance}%的概率放出一束电光，路上被照到的敌人都受到{Spell}%攻击力的法术伤害"),
            chance: 18,
            New(new SkillEffectLaserConfig
            {
                duration = Frames(0.4f),
                target_count = NoLimit,
                start_effect = Spell(260),
                path = "high-voltage",
            }));
        // Four seconds at one strike every 0.5 make about 8 strikes, on 3, 4 or 5 enemies by
        // grade.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501330 + grade, new("别在树下躲雨", "cloud-with-lightning", Tag.damage,
                "召来一片雷云，{Duration}秒内每{Interval}秒劈中{Count}个敌人，每次造成{Spell}%攻击力的法术伤害"),
                Area("cloud-with-lightning", Anywhere(2.4f, Say(Count, 3 + grade)), seconds: 4, every: 0.5f, Spell(220)));

        // Gugu Egg, and the dragon in it.
        var yolk = Physical(100);
        // Both throws share the one damage effect, so the skin changes the picture and not the
        // strength. The root_id must stay the id of this group.
        Attack(501510, New(new SkillEffectSkinStationConfig
        {
            skin = 501501,
            root_id = 501510,
            origin = Throw("cooking", 9, yolk),
            redirect = Throw("candy", 9, yolk),
        }));
        // Bite(2) is kept as 20: an enemy with 10,000 full health loses 200 more.
        Skill(501520, new("鸡蛋碰石头", "rock", Tag.damage,
            "有{Chance}%的概率不顾一切地撞上去，造成{Physical}%攻击力的物理伤害，再扣除敌人生命上限{HpMax}%的生命"),
            chance: 18,
            Throw("egg", 10, Physical(700), Bite(2)));
        // The dragon is hero 5115 and needs groups under that id, since Group and Reach work from
        // it. It aims as a mythic Sniper, 3.6 + 0.4 = 4 units far.
        Attack(511510, Throw("fire", 12, Physical(100)));
        // The field takes a single effect id, so Together joins the two. An enemy hit on both
        // passes takes 2 * 450% and 2 * 1% of its full health.
        Skill(511520, new("会回家的火球", "comet", Tag.damage,
            "有{Chance}%的概率吐出一个认得回家路的火球，碰到的敌人最多被烫两次，每次受到{Spell}%攻击力的法术伤害，再扣除生命上限{HpMax}%的生命"),
            chance: 20,
            New(new SkillEffectFlyBackAOEConfig
            {
                speed = 6000,
                interval = 4,
                stay = 6,
                range = 1.2f,
                selector = Everyone(1.2f).Selector,
                duration_effect = new() { effect_id = Together(Spell(450), Bite(1)), trigger_count = 2 },
                path = "comet",
            }));
    }

    /// <summary>One effect for enemies that move, another one for frozen ones.</summary>
    private int Shatter(int moving, int frozen) =>
        If(new ErrorStateConditionConfig { error_state = UnitErrorState.Frozen }, frozen, moving);

    /// <summary>Takes a share of the target's full health, whatever its defence.</summary>
    private int Bite(int percent) => New(new SkillEffectDamageConfig
    {
        damage_param = new() { numeric_source = NumericType.MaxHp, param = 10 * Say(HpMax, percent) },
    });
}
