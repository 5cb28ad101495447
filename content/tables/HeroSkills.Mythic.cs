/*
 * Registers the skills of the mythic heroes and of the sapling that one of them plants. Ultimates
 * are mostly effects that spread over the cells of the road or change the hero for a time, and
 * their grades raise damage, reach or both. Some skills lean on each other through flags: one lays
 * marks on the hero and another reads them, so the flag has to be the same in both. The members at
 * the end build the parts that need many settings.
 */
using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

public sealed partial class HeroSkills
{
    private void Mythic()
    {
        // Titan. In a rage it swaps its basic attack for one that no hero starts with.
        Melee(500110, "collision", Physical(100));
        Skill(500120, new("长鼻一甩", "leftwards-pushing-hand", Tag.Control,
            "有{Chance}%的概率甩动长鼻，对{Count}个敌人造成{Physical}%攻击力的物理伤害，并让它们晕眩{Stun}秒"),
            chance: 16, Near(Reach(500120), Say(Count, 3)),
            Physical(260), Stun(1));
        for (var grade = 0; grade < Grades; grade++)
        {
            // The attack of the rage has place 5, beyond the four places that HeroGrowth searches
            // for improvements, so no star offers it by itself. Each grade of the ultimate has its
            // own: 500131 swaps in 500151.
            var trample = 500150 + grade;
            var count = 4;
            var percent = 160 + 30 * grade;
            Attack(trample, Near(2.6f, count), Physical(percent));
            // The ultimate's own effect only swaps one attack for another and holds neither
            // number. They are said here by hand, between the two registrations, so that the
            // ultimate's text finds them. Sharing the variables with the attack keeps text and
            // damage equal.
            Say(Count, count);
            Say(SkillFieldType.Physical, percent);
            Ultimate(500130 + grade, new("远古血脉", "titan-mammoth", Tag.Strength,
                "变成猛犸{Duration}秒，每次攻击都踩到{Count}个敌人，造成{Physical}%攻击力的物理伤害"),
                Around(Self, Rage(5, 500110, trample)));
        }

        // Puffball. Its tide reaches everybody and makes nobody an easy target, and neither does the weather.
        Attack(500210, Throw("bubbles", 9, Spell(100)));
        // The first damage is for enemies not slowed and the second for slowed ones. The text
        // follows the same order, with the second number as Spell_2, so swapping the two effects
        // would swap the text's numbers as well.
        Skill(500220, new("专挑慢的扎", "blowfish", Tag.damage,
            "有{Chance}%的概率射出尖刺，造成{Spell}%攻击力的法术伤害。敌人已被其他技能减速时，改为{Spell_2}%"),
            chance: 20,
            Throw("trident-emblem", 12, Unless(SlowedBySkill, Spell(250), Spell(500))));
        // Only the hit grows, from 450% by 100 for each grade. The slowness and the final stun
        // stay the same.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(500230 + grade, new("一肚子海水", "water-wave", Tag.Slow,
                "吐出一道大浪，冲到的敌人受到{Spell}%攻击力的法术伤害，减速{Slow}%，持续{Duration}秒。浪头落下的地方，敌人晕眩{Stun}秒"),
                Surf(Spell(450 + 100 * grade), Buff(5, Slow(40)), Stun(1)));
        Passive(500240, new("涨潮", "droplet", Tag.Slow,
            "只要它在场，所有敌人的移动速度降低{Slow}%"),
            Aura(HaloTargetType.Monster, NumericType.TurtleBase, Slowness(Say(SkillFieldType.Slow, 5))));

        // Elderhorn, and its saplings.
        Attack(500310, Throw("maple-leaf", 9, Physical(100)));
        // The summoned unit 3103 fights with the skills 310310 and 310320 registered below, whose
        // ids begin with its own. A change of the unit needs skills to match.
        Passive(500320, new("走到哪，种到哪", "potted-plant", Tag.Special,
            "每{Interval}秒种下一棵会打架的小树苗，最多种{Count}次。场上没有空位就种不成"),
            Every(15, New(new SkillEffectSummonConfig { unit_id = 3103, spawn_slot = new() { slot = UnitSlot.Foot, path = "herb" } }),
                times: Say(Count, 2)));
        // Both reach and bloom grow: 4 cells and 700% at grade 0, 5 cells and 850% at grade 1. The
        // stun lasts as long as the vines, 1.5 seconds, so whoever is caught at the start is still
        // held when they bloom. Stun and bloom each trigger once.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(500330 + grade, new("此路长草", "herb", Tag.Control,
                "藤蔓沿着道路长出{Count}格，缠住敌人{Stun}秒。{Duration}秒后藤蔓开花，造成{Spell}%攻击力的法术伤害"),
                New(new SkillEffectCellAOEConfig
                {
                    duration = Frames(Duration, 1.5f),
                    interval = Frames(1),
                    range = Say(Count, 4 + grade),
                    extend_interval = 3,
                    selector = OnTheCell,
                    start_effects = [new() { effect_id = Stun(1.5f), trigger_count = 1 }],
                    end_effects = [new() { effect_id = Spell(700 + 150 * grade), trigger_count = 1 }],
                    path = "herb",
                }));
        Attack(310310, Throw("chestnut", 9, Physical(100)));
        // Strength and size go up together. Ten steps of 0.03 add 0.3, which matches the size
        // limit of 1.3, so the sapling stops growing when its strength does. A higher count would
        // need a higher limit to stay visible.
        Passive(310320, new("茁壮成长", "seedling", Tag.Strength,
            "每{Interval}秒长高一点，攻击力提高{Attack}%，最多{Count}次"),
            Every(10, Together(Stronger(10), New(new SkillEffectAddScaleConfig { add = 0.03f, max_scale = 1.3f })), times: Say(Count, 10)));

        // Shadowhop.
        Attack(500610, Throw("dagger", 16, Physical(100)));
        // The extra chance wraps the damage alone, 300 thousandths for the 30% of the text, so the
        // hero's other hits don't gain from it.
        Skill(500620, new("手里剑雨", "eight-pointed-star", Tag.Crit,
            "有{Chance}%的概率向{Count}个敌人掷出手里剑，各造成{Physical}%攻击力的物理伤害，暴击率提高{Crit}%"),
            chance: 22, Anywhere(Reach(500620), Say(Count, 4)),
            Throw("eight-pointed-star", 16,
                New(new SkillEffectExtraCritConfig { extra_crit = 10 * Say(Crit, 30), effect = Physical(280) })));
        // As a buff's damage, the second cut is never critical and can't set itself off.
        for (var grade = 0; grade < Grades; grade++)
            Passive(500630 + grade, new("影子补一刀", "ninja", Tag.Crit,
                "每次打出暴击，它的影子都会再补一刀，造成{Physical}%攻击力的物理伤害"),
                New(new DamageCritPassiveSkillConfig
                {
                    passive_skill_param = Own(PassiveSelectType.ForceTo, New(new SkillEffectBuffConfig
                    {
                        effects = [Physical(400 + 100 * grade)],
                        strike_param = new() { damage_path = "crossed-swords", sound_type = SoundType.ingame_units_ninja_skill_1_hit },
                    })),
                }));
        // Unlike the shuriken's bonus this is a buff on the hero itself, so for 15 seconds it
        // counts for its basic attack as well.
        Passive(500640, new("神出鬼没", "dashing-away", Tag.Crit,
            "上场或移动后，暴击率提高{Crit}%，持续{Duration}秒"),
            OnArrivalAndMove(Buff(15, Change(NumericType.PhysicalCritAdd, 10 * Say(Crit, 25)))));

        // Odette. What a feather takes is the battle's own rule.
        Attack(500710, Throw("feather", 10, Spell(100)));
        // The feather is listed before the throw. The share of health is stored in thousandths as
        // a whole number: 0.2% becomes 2, and 0.25% would be cut to 2 as well, so only steps of
        // 0.1 have an effect. Six feathers take 6 * 0.2 = 1.2% of the enemy's maximum health, as
        // the text counts them.
        Skill(500720, new("冰上旋转", "ice-skate", Tag.damage,
            "有{Chance}%的概率转一个圈，造成{Spell}%攻击力的法术伤害，并结出一片冰羽，最多{Count}片。每片冰羽再扣除敌人生命上限{HpMax}%的生命，12星时多一半"),
            chance: 30,
            Around(Self, Marks(BuffFlag.Ice, "snowflake", 12, Say(Count, 6))),
            Throw("snowflake", 10, Spell(250), New(new SkillEffectDamageBuffFlagConfig
            {
                use_from = true,
                flag = BuffFlag.Ice,
                damage_param = new() { numeric_source = NumericType.MaxHp, param = (int)(10 * Say(HpMax, 0.2f)) },
            })));
        // The ice covers 2 cells and one more for each feather, so 8 with all six. It pulses every
        // 0.5 seconds, and the slowness of 0.6 bridges the gap to the next pulse. Grades raise
        // only the damage, from 50% by 15.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(500730 + grade, new("天鹅湖", "swan", Tag.Slow,
                "道路结冰{Count}格，每片冰羽再加一格。{Duration}秒内，冰上的敌人减速{Slow}%，每{Interval}秒受到{Spell}%攻击力的法术伤害"),
                New(new SkillEffectCellAOEConfig
                {
                    duration = Frames(Duration, 4),
                    interval = Frames(Interval, 0.5f),
                    range = Say(Count, 2),
                    buff_flag = BuffFlag.Ice,
                    buff_flag_multi = 1,
                    extend_interval = 3,
                    selector = OnTheCell,
                    duration_effects = [new() { effect_id = Spell(50 + 15 * grade) }, new() { effect_id = Buff(0.6f, Slow(35)) }],
                    path = "ice",
                }));
        // The condition reads the Ice flag laid by 500720, so without feathers a tick restores
        // nothing. Mana is stored in thousandths: 8 points are 8000.
        Passive(500740, new("谢幕", "rose", Tag.MpRecovery,
            "身上有冰羽时，每{Interval}秒恢复{Count}点魔力"),
            Every(2, If(new BuffFlagConditionConfig { buff_flag = BuffFlag.Ice },
                New(new SkillEffectMpConfig { numeric_param = new(), fixed_value = 1000 * Say(Count, 8) }))));

        // Fenix.
        Attack(501610, Throw("fire", 10, Physical(100)));
        Skill(501620, new("滚烫的拥抱", "heart-on-fire", Tag.Control,
            "有{Chance}%的概率给敌人一个滚烫的拥抱，造成{Physical}%攻击力的物理伤害，并让它晕眩{Stun}秒"),
            chance: 16,
            Throw("heart-on-fire", 8, Physical(320), Stun(1.5f)));
        // Each grade adds a cell and 20% damage: 5 cells and 90% first, then 6 and 110%. Over 5
        // seconds at 0.5 apart, an enemy that stays in the fire is burnt about ten times.
        for (var grade = 0; grade < Grades; grade++)
            Ultimate(501630 + grade, new("火烧一条街", "volcano", Tag.damage,
                "大火沿着道路烧出{Count}格，持续{Duration}秒，每{Interval}秒对踩在火上的敌人造成{Spell}%攻击力的法术伤害"),
                New(new SkillEffectCellAOEConfig
                {
                    duration = Frames(Duration, 5),
                    interval = Frames(Interval, 0.5f),
                    range = Say(Count, 5 + grade),
                    extend_interval = 4,
                    selector = OnTheCell,
                    duration_effects = [new() { effect_id = Spell(90 + 20 * grade) }],
                    path = "fire",
                }));
        // The effect is worth 6% and is applied as often as the condition finds a partner of the
        // Fire duty, so two partners bring 12%.
        Passive(501640, new("抱团取暖", "fire", Tag.Strength,
            "我方场上每有一位火系伙伴陪着它，攻击力提高{Attack}%"),
            New(new IntervalTimesPassiveSkillConfig
            {
                condition = New(new UnitRaceConditionConfig { duty = BattleUnitDuty.Fire }),
                effect_id = Stronger(6),
            }));
    }

    /// <summary>
    /// Picks enemies by the cell they stand on, for the vines, the ice and the fire alike. Each use
    /// makes a new object, so adjusting the selector of one skill leaves the others as they are.
    /// </summary>
    private static SkillSelectorParam OnTheCell => new() { target_type = SkillTargetType.AllEnemy, selector_type = SkillSelectorType.Cell };

    /// <summary>The elephant is a mammoth for a while, with another basic attack.</summary>
    private int Rage(float seconds, int calm, int raging) => New(new SkillEffectBuffOverrideConfig
    {
        buff_param = new()
        {
            duration = Frames(Duration, seconds),
            start_buff = New(new SkillEffectBuffConfig
            {
                effects =
                [
                    New(new SkillEffectModifyConfig { param = new SkillModifyEffectEnterParam { relation = new() { [calm] = raging } } }),
                    New(new SkillEffectChangeModelConfig { path = "titan-mammoth" }),
                    New(new SkillEffectPlayAnimConfig { motion = MotionType.Ultra_1 }),
                ],
            }),
            end_buff = New(new SkillEffectChangeModelConfig()),
        },
    });

    /// <summary>A wave that rolls on for about three cells and breaks. It soaks those who are close at once.</summary>
    private int Surf(int hit, int soak, int end) => New(new SkillEffectFlyAOEConfig
    {
        speed = 4000,
        duration = Frames(0.8f),
        interval = 3,
        range = 1.8f,
        selector = Everyone(1.8f).Selector,
        start_effect = soak,
        duration_effect = new() { effect_id = Together(soak, hit), trigger_count = 1 },
        end_effect = end,
        path = "water-wave",
    });
}
