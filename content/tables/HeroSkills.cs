using Zanpari.Model;
using static Zanpari.Model.DamageType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

/// <summary>
/// What the heroes can do. A skill group's id is the hero's id, then the skill's place (1 is the basic attack), then its grade, which
/// begins at 0 and rises by one with each upgrade: 300721 is what the second skill of hero 3007 becomes first.
/// </summary>
public sealed class HeroSkills() : SkillContent(block: 0)
{
    public static int Group(int hero, int place, int grade = 0) => 100 * hero + 10 * place + grade;

    protected override void Write()
    {
        Add(new SkillFieldColorConfig { 晕眩 = "#c06bff" });

        // A sprout that spits leaves.
        Attack(100110, Near(2.4f), Throw("leaf-fluttering-in-wind", 9, Hit(Physic, 100)));

        // A fish that blows bubbles.
        Attack(200110, Near(2.4f), Throw("droplet", 9, Hit(Physic, 100)));
        Skill(200120, new("粘粘泡泡", "bubbles", Tag.Slow,
            "有{Chance}%的几率吐出一个粘粘的大泡泡，造成{Physical}%攻击力的物理伤害，让敌人慢{Slow}%，持续{Duration}秒"),
            chance: 18, Near(2.4f),
            Throw("bubbles", 6, Hit(Physic, 180), Buff(3, Slow(30))));

        // A mouse with too much electricity.
        Attack(300710, Near(2.4f), Throw("high-voltage", 12, Hit(Physic, 100)));
        for (var grade = 0; grade < 3; grade++)
            Skill(300720 + grade, new("跳跳闪电", "high-voltage", Tag.damage,
                "有{Chance}%的几率放出一道停不下来的闪电，在敌人之间跳{Count}次，每次造成{Spell}%攻击力的法术伤害"),
                chance: 15, Near(2.4f),
                New(new SkillEffectJumpConfig
                {
                    speed = 12000,
                    jump_chance = Say(SkillFieldType.Count, 4 + grade),
                    range = 2,
                    selector = Near(2, count: 3).Selector,
                    effect_ids = [Hit(Spell, 120 + 30 * grade)],
                    path = "high-voltage",
                }));

        // A snowman who sings. Badly.
        Attack(400110, Near(2.6f), Throw("snowflake", 8, Hit(Physic, 110)));
        Skill(400120, new("跑调冰雹", "cloud-with-snow", Tag.Control,
            "有{Chance}%的几率唱来一场冰雹，{Duration}秒内每{Interval}秒对范围内的敌人造成{Spell}%攻击力的法术伤害，最后晕眩{Stun}秒"),
            chance: 14, Near(2.6f),
            Area("cloud-with-snow", Everyone(1.8f), seconds: 3, every: 0.5f, end: Stun(1), Hit(Spell, 70)));
        Passive(400130, new("越唱越嗨", "musical-notes", Tag.Speed,
            "每次打出暴击，攻击速度提高{AttackFrequency}%，持续{Duration}秒"),
            New(new DamageCritPassiveSkillConfig
            {
                passive_skill_param = Own(PassiveSelectType.Self,
                    Buff(4, Change(NumericType.AttackFrequencyPct, Say(SkillFieldType.AttackFrequency, 25) * 10))),
            }));

        // A phoenix that burns the road.
        Attack(501610, Near(2.8f), Throw("fire", 10, Hit(Physic, 120)));
        Skill(501620, new("滚烫的拥抱", "heart-on-fire", Tag.Control,
            "有{Chance}%的几率给敌人一个滚烫的拥抱，造成{Physical}%攻击力的物理伤害，并让它晕眩{Stun}秒"),
            chance: 16, Near(2.8f),
            Throw("heart-on-fire", 8, Hit(Physic, 320), Stun(1.5f)));
        Passive(501630, new("篝火晚会", "fire", Tag.Strength,
            "场上每有一位火系伙伴陪着它，攻击力提高{Attack}%"),
            New(new IntervalTimesPassiveSkillConfig
            {
                condition = New(new UnitRaceConditionConfig { duty = BattleUnitDuty.Fire }),
                effect_id = Change(NumericType.AttackPct, Say(SkillFieldType.Attack, 6) * 10),
            }));
        for (var grade = 0; grade < 3; grade++)
            Ultimate(501640 + grade, new("火烧一条街", "volcano", Tag.damage,
                "大火沿着道路烧出{Count}格，持续{Duration}秒，每{Interval}秒对踩在火上的敌人造成{Spell}%攻击力的法术伤害"),
                Near(2.8f),
                New(new SkillEffectCellAOEConfig
                {
                    duration = Frames(Say(SkillFieldType.Duration, 5f)),
                    interval = Frames(Say(SkillFieldType.Interval, 0.5f)),
                    range = Say(SkillFieldType.Count, 5 + grade),
                    extend_interval = 4,
                    selector = new() { target_type = SkillTargetType.AllEnemy, selector_type = SkillSelectorType.Cell },
                    duration_effects = [new() { effect_id = Hit(Spell, 90 + 20 * grade) }],
                    path = "fire",
                }));
    }
}
