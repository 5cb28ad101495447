/*
 * Registers the skills of the six common heroes, each with a basic attack and one more skill. The
 * effects are put together from the helpers of the class, and a number wrapped in Say is both used
 * in the effect and offered to the braces of the skill's text, so the two can't drift apart.
 */
using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

public sealed partial class HeroSkills
{
    private void Common()
    {
        // Sproutling.
        Attack(100110, Throw("leaf-fluttering-in-wind", 9, Physical(100)));
        Skill(100120, new("落叶纷纷", "fallen-leaf", Tag.damage,
            "有{Chance}%的概率抖落一身叶子，对{Count}个敌人各造成{Physical}%攻击力的物理伤害"),
            chance: 20, Near(Reach(100120), Say(Count, 3)),
            Throw("fallen-leaf", 8, Physical(110)));

        // Prickle.
        Attack(100210, Throw("pushpin", 11, Physical(100)));
        // The text shows 20%, but the row counts in thousandths, hence the factor 10: the chance
        // is stored as 200.
        Passive(100220, new("扎到就是赚到", "orb", Tag.Economy,
            "每击败一个敌人，有{Const}%的概率扎到{Count}颗幻晶球"),
            New(new DeadPassiveSkillConfig
            {
                passive_skill_param = Own(PassiveSelectType.Self, New(new SkillEffectRandomConfig
                {
                    chance = Say(Const, 20) * 10,
                    success = [Earn(Say(Count, 5))],
                })),
            }));

        // Cinder.
        Attack(100310, Throw("fire", 10, Physical(100)));
        Skill(100320, new("烫嘴爆米花", "popcorn", Tag.damage,
            "有{Chance}%的概率吐出一颗爆米花，让敌人每秒受到{Spell}%攻击力的法术伤害，持续{Duration}秒"),
            chance: 15,
            Throw("popcorn", 8, Burn(3, Spell(90))));

        // Pincher.
        Melee(100410, "anger-symbol", Physical(100));
        Counted(100420, new("夹住不放", "pinching-hand", Tag.Control,
            "每攻击{Count}次，就夹住敌人，让它晕眩{Stun}秒"),
            attack: 100410, every: 5, Stun(0.8f));

        // Buzzy.
        Attack(100510, Throw("sparkles", 13, Physical(100)));
        Passive(100520, new("闲不住", "honey-pot", Tag.Speed,
            "上场或移动后，攻击速度提高{AttackFrequency}%，持续{Duration}秒"),
            OnArrivalAndMove(Buff(20, Faster(40))));

        // Dozy Cap.
        Attack(100610, Throw("sparkle", 7, Spell(100)));
        // The cloud pulses every 0.5 seconds and each pulse slows for 0.6, so the slowness doesn't
        // lapse between pulses, yet ends soon after an enemy walks out.
        Skill(100620, new("瞌睡孢子", "zzz", Tag.Slow,
            "有{Chance}%的概率撒下一片孢子，{Duration}秒内走进去的敌人减速{Slow}%"),
            chance: 18,
            Area("zzz", Everyone(1.8f), seconds: Say(Duration, 4), every: 0.5f, Buff(0.6f, Slow(35))));
    }
}
