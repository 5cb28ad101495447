/*
 * Writes the skills of six heroes, 3001 to 3003 and 3005 to 3007, when HeroSkills.Write calls
 * Rare(). Each hero gets a basic attack at grade 0 and then a second skill in a loop over Grades,
 * so that the upgrades exist as groups of their own. The calls nest: the inner ones give effect
 * ids, which the outer ones put into their rows. Default aims ask Heroes.Reach for the hero's
 * range, which falls back to 1 for an id that Heroes doesn't list.
 */
using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

public sealed partial class HeroSkills
{
    private void Rare()
    {
        // Flamescale.
        Attack(300110, Throw("fire", 9, Physical(100)));
        // Grades 0 to 2 become 300120 to 300122: the sneeze hits for 200, 250 and 300%, and its
        // burn for 40, 50 and 60% a second.
        for (var grade = 0; grade < Grades; grade++)
            Skill(300120 + grade, new("辣椒喷嚏", "hot-pepper", Tag.damage,
                "有{Chance}%的概率打一个火辣辣的喷嚏，造成{Physical}%攻击力的物理伤害，再让敌人每秒受到{Spell}%攻击力的法术伤害，持续{Duration}秒"),
                chance: 18,
                Throw("hot-pepper", 8, Physical(200 + 50 * grade), Burn(4, Spell(40 + 10 * grade))));

        // Bamboozle.
        Melee(300210, "collision", Physical(100));
        // The spin reaches 2.4, farther than the 1.9 at which this Brawler finds a target.
        for (var grade = 0; grade < Grades; grade++)
            Skill(300220 + grade, new("竹棍大风车", "cyclone", Tag.damage,
                "有{Chance}%的概率抡起竹棍转一圈，对身边{Count}个敌人造成{Physical}%攻击力的物理伤害"),
                chance: 18,
                Around(Near(2.4f, Say(Count, 4)), Physical(100 + 25 * grade)));

        // Splash.
        Attack(300310, Throw("droplet", 11, Physical(100)));
        // The slow lasts 1 second but comes anew every 0.3 seconds, so it doesn't lapse between
        // hits of the beam.
        for (var grade = 0; grade < Grades; grade++)
            Skill(300320 + grade, new("高压水枪", "water-pistol", Tag.Slow,
                "有{Chance}%的概率喷水{Duration}秒，每{Interval}秒对水柱里的敌人造成{Spell}%攻击力的法术伤害，并减速{Slow}%"),
                chance: 14,
                New(new SkillEffectLaserConfig
                {
                    duration = Frames(Duration, 1.5f),
                    interval = Frames(Interval, 0.3f),
                    target_count = NoLimit,
                    duration_effect = Together(Spell(75 + 15 * grade), Buff(1, Slow(25))),
                    path = "water-wave",
                }));

        // Lucky Paw.
        Attack(300510, Throw("coin", 10, Physical(100)));
        // Grade 0 earns 3, or 3 * 3 = 9 in waves 5, 10, 15. The amount 3 + grade stands in both
        // branches: change them together.
        for (var grade = 0; grade < Grades; grade++)
            Passive(300520 + grade, new("招招手", "money-bag", Tag.Economy,
                "每{Interval}秒招来{Count}颗幻晶球。波数是{Const}的倍数时，招来{Multi}倍"),
                Every(10, If(
                    new WaveConditionConfig { use_every = true, wave = Say(Const, 5), compare = CompareType.Equal },
                    Earn((3 + grade) * Say(Multi, 3)), Earn(Say(Count, 3 + grade)))));

        // Woolgather.
        Attack(300610, Throw("cloud", 8, Spell(100)));
        // A target that isn't stunned falls asleep; one that is takes 300, 380 or 460% instead.
        for (var grade = 0; grade < Grades; grade++)
            Skill(300620 + grade, new("一只羊，两只羊", "sleeping-face", Tag.dream,
                "有{Chance}%的概率给{Count}个敌人数羊，让它们睡上{Stun}秒。已经晕眩的敌人会做噩梦，受到{Spell}%攻击力的法术伤害"),
                chance: 18, Near(Reach(300620), Say(Count, 3)),
                Throw("zzz", 7,
                    If(new ErrorStateConditionConfig { error_state = UnitErrorState.Stun }, Spell(300 + 80 * grade), Stun(1.5f))));

        // Crackle.
        Attack(300710, Throw("high-voltage", 12, Physical(100)));
        // {Count} tells the jumps, 4 to 6, so the selector's own count of 3 is given without Say.
        for (var grade = 0; grade < Grades; grade++)
            Skill(300720 + grade, new("跳跳闪电", "high-voltage", Tag.damage,
                "有{Chance}%的概率放出一道停不下来的闪电，在敌人之间来回跳{Count}次，每次造成{Spell}%攻击力的法术伤害"),
                chance: 15,
                New(new SkillEffectJumpConfig
                {
                    speed = 12000,
                    jump_chance = Say(Count, 4 + grade),
                    range = 2,
                    selector = Anywhere(2, count: 3).Selector,
                    effect_ids = [Spell(120 + 30 * grade)],
                    path = "high-voltage",
                }));
    }
}
